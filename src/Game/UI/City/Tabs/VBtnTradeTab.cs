namespace Tamberlow.UI;

/// <summary>Somebody whose caravan waits at the gate.</summary>
public sealed class VBtnTradeTab : ListButton<VoUdTradeDealer>
{
    public Label _lbLevel = null!, _lbName = null!, _lbProfit = null!;

    /// <summary>Let one in, and send one away.</summary>
    public SceneObject AcceptButton = null!, RejectButton = null!;

    public override object? Key => Info?.OwnerTradeStateID;

    protected override void Show(VoUdTradeDealer info)
    {
        _lbLevel.Text = $"{info.PlayerLevel}";
        _lbName.Text = Label.Literal(info.playerNickname);
        _lbProfit.Text = CommonUtil.ConvNumToStr(info.TradeProfit);
    }
}
