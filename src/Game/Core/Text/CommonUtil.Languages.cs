namespace Tamberlow.Core;

// Texts by language, as the packs hold them.
public static partial class CommonUtil
{
    static readonly Dictionary<LanguageType, string> LanguageFiles = new()
    {
        [LanguageType.Japanese] = "lang_ja", [LanguageType.Thai] = "lang_th",
        [LanguageType.Chinese_Simple] = "lang_cn_s", [LanguageType.Chinese_Traditional] = "lang_cn_t",
    };

    /// <summary>The texts of a <see cref="LanguageType"/>; a language that the game does not speak reads English.</summary>
    public static Dictionary<string, string> getLangTxt(int LType) =>
        GetLangAssset(LanguageFiles.GetValueOrDefault((LanguageType)LType, "lang_en")) is { } asset ? ReadTexts(asset) : [];

    public static Dictionary<string, string> getDefaultLangTxt() => getLangTxt((int)LanguageType.DEFAULT);

    public static TextAsset? GetLangAssset(string name) => Assets.Load<TextAsset>($"Data/assetbundle/lang/{name}.txt");

    /// <summary>One "key|text" a line, with "&amp;n" for a line break in the text.</summary>
    static Dictionary<string, string> ReadTexts(TextAsset asset)
    {
        Dictionary<string, string> texts = [];
        var lines = asset.Text.Split('\n');
        for (var i = 0; i < lines.Length; i++)
            if (lines[i].IndexOf('|') is var separator and >= 0)
                texts[lines[i][..separator]] = lines[i][(separator + 1)..].TrimEnd().Replace("&n", "\n", StringComparison.Ordinal);
            else if (i < lines.Length - 1)
                Log.Error($"{asset.Name}] at Line {i + 1} : could not find seperator, check if the line is {(lines[i].Trim().Length == 0 ? "empty" : "not correct")} : {lines[i]}");
        return texts;
    }
}
