using System.Globalization;

namespace Tamberlow.UI;

/// <summary>How far a hero is within his level.</summary>
/// <param name="Exp">below 0 for somebody else's hero, of whom only the level is known</param>
public readonly record struct HeroProgress(int Exp, int Span)
{
    const string Unknown = "???";

    public float Share => Span > 0 ? Math.Clamp((float)Exp / Span, 0, 1) : 0;

    /// <summary>Who is as high as the city stops a hair below the next level.</summary>
    public bool IsFull => Exp >= Span - 1;

    public string Percent => Exp < 0 ? Unknown : string.Create(CultureInfo.InvariantCulture, $"{Exp * 100f / Span:F1}%");

    public string Text => $"{(Exp < 0 ? Unknown : Short(Exp))} / {Short(Span)}";

    public static HeroProgress Of(VoUdHero hero) => Of(hero.Level, hero.Exp);

    public static HeroProgress Of(int level, int exp)
    {
        var before = Tables.GetTotalExp(level - 1);
        return new(level == 1 ? exp : exp - before, Tables.GetTotalExp(level) - before);
    }

    public static string LevelText(int level) => CommonUtil.ConvTagMsgSafe(L10N.GetLang("UI_HERO_LEVEL"), CommonUtil.ConvNumToStr(level));

    static string Short(int value) => CommonUtil.ConvNumToStr1(value, 10_000, false);
}
