/*
 * Turns effect, gem and soldier title rows into display text by building L10N keys from their
 * fields and filling in numbers.
 */
namespace Tamberlow.Data;

/// <summary>What the tables' rows say in the player's language.</summary>
public static class RowTexts
{
    /// <summary>Ranks of soldiers that share a name and are told apart by number.</summary>
    const int TitlesAName = 20;

    extension(VoGdSkillAddEffect effect)
    {
        public string L10NName => L10N.GetLang($"BATTLE_STATUS_{effect.Name.ToUpperInvariant()}");
        public string L10NDesc => L10N.GetLang($"BATTLE_STATUS_{effect.Name.ToUpperInvariant()}_DESC");
    }

    public static string GetNameWithLevel(this VoGdJewelry gem) => $"{L10N.GetLang(gem.Name)} {Roman(gem.Level)}";
    public static string GetGemExplainString(this VoGdJewelry gem) =>
        CommonUtil.ConvTagMsg(L10N.GetLang($"ITEM_EFFECT_000{gem.EItemStatTypeID}"), gem.StatValue);
    public static string GetRewardGemString(this VoGdJewelry gem) => $"{L10N.GetLang($"ITEM_EFFECT3_000{gem.EItemStatTypeID}")}+{gem.StatValue}";

    /// <summary>
    /// Titles count from 1 to 20 and start again: idx 20 leaves remainder 0 and shows 20, idx 21
    /// shows 1.
    /// </summary>
    public static string GetTitle(this VoGdSoldierTitle title) =>
        CommonUtil.ConvTagMsg(L10N.GetLang(title.Name), title.idx % TitlesAName is var number and not 0 ? number : TitlesAName);

    /// <summary>
    /// Level 3 gives III and 7 gives V plus two I. A negative level makes the string constructor
    /// throw.
    /// </summary>
    static string Roman(int level) => level switch { 4 => "IV", < 4 => new('I', level), _ => $"V{new string('I', level - 5)}" };
}
