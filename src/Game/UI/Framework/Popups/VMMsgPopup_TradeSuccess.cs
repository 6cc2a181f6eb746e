namespace Tamberlow.UI;

/// <summary>Tells of a trade that went through; its second answer leads to the trading post, where that is possible.</summary>
public sealed class VMMsgPopup_TradeSuccess : VMMsgPopup
{
    static readonly int[] ScreensWithoutTrade =
        [(int)ScType.SingleBattlePlay, (int)ScType.NPCMultyBattlePlay, (int)ScType.HarborBattleWaitting, (int)ScType.HarborBattleStart];

    /// <summary>The way to the trading post stands in the callback that was set before opening.</summary>
    public override void OpenPopup()
    {
        var leadsToTrade = CallBackFuncOnCancel;
        base.OpenPopup();
        CallBackFuncOnCancel = leadsToTrade;
        var screen = Tables.ScreenChange;
        _btnCancel.Object.SetActive(!ScreensWithoutTrade.Contains(screen) && !TradeTab.Instance.IsAlive());
    }
}
