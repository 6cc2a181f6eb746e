namespace Tamberlow.UI;

/// <summary>A party that still takes people: whom it hunts, who leads it, who may come along and how many have.</summary>
public sealed class VConfederationRoom : ListButton<VoUdBattleRoom>
{
    public Label _lbLevel = null!, _lbTarget = null!, _lbLeader = null!, _lbMembers = null!, _lbRestriction = null!;
    public Sprite _emblem = null!;

    /// <summary>The selection stays with the party while the list is filled anew.</summary>
    public override object? Key => Info?.RoomID;

    protected override void Show(VoUdBattleRoom info)
    {
        if (Tables.GetBattleBoss(info.eobj?.idx ?? 0) is not { } boss)
            return;
        _emblem.SpriteName = Tables.GetBattleCity(boss.EBattleCityID)?.ImageName ?? "";
        _lbTarget.Text = L10N.GetLang(boss.title);
        _lbLevel.Text = $"{boss.NPCLevel}";
        _lbLeader.Text = Label.Literal(info.MasterNickName);
        _lbMembers.Text = $"{info.UserCount}/{boss.MaxPlayerCount}";
        _lbRestriction.Text = VPartyInfoTab.GetRestriction(info);
    }
}
