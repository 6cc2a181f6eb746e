namespace Tamberlow.Core;

/// <summary>Which fonts stand behind those of the labels in each language, so that every text has its own letter shapes.</summary>
public sealed class LanguageFontConfig : SingletonScriptableObject<LanguageFontConfig>
{
    public Font? NormalFont, BoldFont, TitleFont;
    public LanguageFontPair[] normalFonts = [], boldFonts = [], titleFonts = [];

    public void UpdateFontsForLanguage(LanguageType newLanguage)
    {
        Replace(NormalFont, normalFonts, newLanguage);
        Replace(BoldFont, boldFonts, newLanguage);
        Replace(TitleFont, titleFonts, newLanguage);
    }

    static void Replace(Font? font, LanguageFontPair[] fonts, LanguageType language)
    {
        if (font is not null)
            font.Replacement = Array.Find(fonts, pair => pair.language == language)?.font;
    }
}

/// <summary>The font of one language. Languages without one need no other than the label's own.</summary>
public sealed class LanguageFontPair
{
    public LanguageType language = LanguageType.DEFAULT;
    public Font? font;
}
