namespace Tamberlow.UI;

/// <summary>What the end of a harbour war says beside the common result: which harbour it was, and who holds it now.</summary>
public sealed class HarborBattleResultPanel : Component
{
    public Label lbPortName = null!, lbBattleResultMessage = null!;

    /// <param name="winner">the guild, or the harbour's garrison</param>
    public void Show(BattleResultPanel panel, string winner, bool isPlayerDefender)
    {
        var harbour = UserDataManager.GetInstance().Harbor;
        panel.SetSpoils(harbour.rewards, isPlayerDefender);
        lbPortName.Text = L10N.GetLang(harbour.GetPortData().EHarbor?.Name);
        lbBattleResultMessage.Text = CommonUtil.ConvTagMsg(L10N.GetLang("UI_RAID_CONQUERED_TEAM"), winner);
    }
}
