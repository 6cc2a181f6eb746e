/*
 * Presents one research of the guild as a button, and answers what VBtnTechTab asks about it:
 * texts, icon, levels and effects. UpdateGeneralInfo has to run first, because the other overrides
 * read the GuildResearchData that it sets. Level and donations are read afresh from the player's
 * guild, and are 0 without one; techLevel keeps the level of the last update, for the label and
 * the flash.
 */
using System.Globalization;

namespace Tamberlow.UI;

/// <summary>A research of the guild: its level, or the guild's level that opens it. A new level lights it up once.</summary>
public sealed class VBtnGuildTech : VBtnTechTab
{
    public UISpriteKeyframeAnim _flash = null!;

    public VoGdGuildResearch GuildResearchData { get; private set; } = null!;
    public override object? Key => GuildResearchData;

    static VoUdGuild? Guild => User.Guild.GetPlayerGuild();

    /// <summary>All that the members have ever given for it.</summary>
    public int Donations => Guild?._DonationList[GetTechIndex() - 1] ?? 0;

    public override void UpdateGeneralInfo(object info)
    {
        // The old research and level are kept before both are overwritten. Going from 3 to 4
        // flashes; a button that is given another research with a higher level does not, nor does
        // the first update.
        var before = GuildResearchData;
        var level = techLevel;
        GuildResearchData = (VoGdGuildResearch)info;
        techLevel = GetTechLevel();
        if (before == GuildResearchData && techLevel > level)
            _flash.Play(true);
        // Without a guild the comparison with null is false, so nothing is locked.
        SetSkillLock(Guild?.Level < GetBuildingLevelPN());
        SetTechText(L10N.GetLang(GetTechName()));
        SetIcon(GetImageName(), null);
    }

    public override void SetTechText(string name)
    {
        _lbTechName!.Text = name;
        // A locked research shows the guild level it needs, the fund shows the sum donated instead
        // of a level, and the others show their level.
        _lbTechLevel.Text = !IsUnlocked() ? CommonUtil.ConvTagMsg(L10N.GetLang("UI_GUILD_LEVEL"), GetBuildingLevelPN())
            : GetTechIndex() == (int)GuildTech.Fund ? CommonUtil.ConvNumToStr(Donations)
            : CommonUtil.ConvTagMsg(L10N.GetLang("UI_MSGBOX_COMMON_LEVEL"), techLevel);
    }

    /// <summary>
    /// The research's idx counts from 1 and the list from 0, so idx 1 reads the first entry.
    /// </summary>
    public override int GetTechLevel() => Guild?._levelList[GetTechIndex() - 1] ?? 0;

    public override string GetTechName() => GuildResearchData.Name;

    public override string GetTechDesc() => GuildResearchData.Description;

    public override string GetImageName() => $"icon_gskill{GetTechIndex():D2}";

    public override int GetTechIndex() => GuildResearchData.idx;

    public override int GetMaxLevel() => Tables.GetGuildMaxTechLevel(GetTechIndex());

    public override int GetBuildingLevelPN() => GuildResearchData.NeedGuildLevel;

    /// <summary>A locked research has a level too, but gives nothing yet.</summary>
    public override string GetCurrentValueText() => Effect("UI_GENERAL_TEXT_CURRENT", IsUnlocked() ? GetTechLevel() : 0);

    /// <summary>
    /// At level 3 an open research shows the effects of 3 and 4; a locked one shows those of 0 and
    /// 3, as opening it brings level 3 into force.
    /// </summary>
    public override string GetNextValueText() => Effect("UI_GENERAL_NEXT", GetTechLevel() + (IsUnlocked() ? 1 : 0));

    static int PlacesOfMark => Tables.GetGuildMarkUpgradeInfor(Guild?.MarkLevel ?? 0)?.IncreaseCount ?? 0;

    string Effect(string key, int level)
    {
        var value = GuildResearchData.GetEffect(level);
        // The value's meaning depends on the research: 0.125 becomes 12.5% in the last case, while
        // 5 places with 3 from the frame become 8.
        var amount = (GuildTech)GetTechIndex() switch
        {
            GuildTech.Level or GuildTech.Taxes => value.ToString(CultureInfo.InvariantCulture),
            GuildTech.Places => $"{(int)value + PlacesOfMark}", // as the hall counts them
            GuildTech.Treaties => CommonUtil.ConvTagMsg(L10N.GetLang("Minutes"), value),
            _ => string.Create(CultureInfo.InvariantCulture, $"{value * 100:F1}%"),
        };
        return $"{L10N.GetLang(key)}: {amount}";
    }
}
