namespace Tamberlow.UI;

/// <summary>A place in a party: a member under the standard of his guild, or nobody yet.</summary>
public sealed class DragPartyMemberButton : Component
{
    public SceneObject _taken = null!, _free = null!, _btnKick = null!;
    public Sprite _cloth = null!, _sprGuildMark = null!, _sprGuildMarkBg = null!, _sprGuildMarkLevel = null!;
    public Label _lbGuild = null!, _lbLevel = null!, _lbName = null!;

    public VoUdBattleUser? UserInfo { get; private set; }

    /// <param name="canKick">the player leads the party and this is somebody else</param>
    public void UpdateGeneralInfo(VoUdBattleUser? member, bool canKick)
    {
        UserInfo = member;
        _taken.SetActive(member is not null);
        _free.SetActive(member is null);
        _btnKick.SetActive(canKick);
        if (member is null)
            return;
        _lbGuild.Text = Label.Literal(member.GuildName);
        _lbLevel.Text = $"{member.Level}";
        _lbName.Text = Label.Literal(member.NickName);
        _cloth.SpriteName = $"label_pageFaction_{Math.Max(member.ECountryTypeID, 1):D2}";
        GuildEmblem.ShowOrNation(_sprGuildMarkLevel, _sprGuildMark, _sprGuildMarkBg, member.GuildName.Length > 0,
            member.EGuildMarkID, member.MarkLevel, member.ECountryTypeID);
    }
}
