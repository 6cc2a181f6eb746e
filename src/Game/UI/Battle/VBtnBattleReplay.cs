namespace Tamberlow.UI;

/// <summary>A row of a list of battles that can be seen again: who the other one was.</summary>
public sealed class VBtnBattleReplay : Component
{
    const double NoReplay = -1;

    public Label _lb_nickName = null!, _lb_level = null!;

    public double Ownerbattlereplayid { get; private set; } = NoReplay;
    public int NpcId { get; private set; }

    public void SetData(VoUdBattleReplayInfo? info)
    {
        Ownerbattlereplayid = info?.Ownerbattlereplayid ?? NoReplay;
        NpcId = info?.Ebattlearmyid ?? 0;
        foreach (var label in Object.GetAllBelow<Label>(includeInactive: true))
            label.Text = "";
        if (info is not null)
        {
            _lb_nickName.Text = Label.Literal(info.Nickname);
            _lb_level.Text = CommonUtil.ConvTagMsg(L10N.GetLang("UI_BATTLE_REPLAY_USER_LEVEL"), info.Playerlevel);
        }
    }
}
