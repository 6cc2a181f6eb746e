using System.Globalization;

namespace Tamberlow.UI;

/// <summary>Who a guild is: its sign and name on the colour of its nation, and what one asks first.</summary>
public sealed class VGuildInfoSection : Component
{
    public Sprite _spNation = null!, _spEmblem = null!, _spEmblemBG = null!, _spEmblemFrame = null!;
    public Label _lbGuildName = null!;
    public Label? _lbFaction, _lbFounder, _lbDate, _lbLevel, _lbMembers;

    public void UpdateInfo(VoUdGuild guild)
    {
        SetEmblem(guild.EGuildMarkID, guild.ECountryTypeID, guild.MarkLevel);
        _lbGuildName.Text = Label.Literal(guild.GuildName);
        _lbFaction?.Text = L10N.GetCountryName(guild.ECountryTypeID);
        _lbFounder?.Text = Label.Literal(guild.MasterNickName.Length > 0 ? guild.MasterNickName : User.Player.GetNickName());
        _lbDate?.Text = GameTime.ConvertJavaMiliSecondToDateTimeUTC(guild.CreateTime).ToLocalTime().ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);
        _lbLevel?.Text = $"{guild.Level}";
        _lbMembers?.Text = $"{CountMembers(guild)} / {guild.MaxMemberCount}";
    }

    public void SetEmblem(int mark, int country, int markLevel)
    {
        GuildEmblem.Show(_spEmblemFrame, _spEmblem, _spEmblemBG, mark, markLevel, country);
        _spNation.SpriteName = $"label_pageFaction_{country:D2}";
    }

    /// <summary>The player's own guild is counted by its list, which hears of everybody who comes and goes.</summary>
    public static int CountMembers(VoUdGuild guild) =>
        guild.OwnerGuildID == User.Player.GetOwnerGuildID() && User.Guild.GetGuildMember() is { Count: > 0 } members ? members.Count : guild.MemberCount;
}
