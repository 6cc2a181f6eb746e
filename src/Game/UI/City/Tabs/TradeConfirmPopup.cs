namespace Tamberlow.UI;

/// <summary>Tells what a trade takes and brings before the player agrees.</summary>
public sealed class TradeConfirmPopup : BasePopup
{
    const string Template = "Prefabs/Popup/TradeConfirmPopup.prefab";

    public Label _lbTitle = null!, _lbMerchantNeeded = null!, _lbTradeProfit = null!, _lbDisclaimer = null!;

    /// <summary>Agrees; where gold is needed, the other one does, with the price on it.</summary>
    public UILabelButton _lbButton = null!, _lbGoldNeeded = null!;

    public override bool KeepsNewsWaiting => true;

    /// <summary>Title and words are keys; the button says what the title does.</summary>
    public static void Ask(string title, string words, int merchantNeeded, int tradeProfit, int goldNeeded, Action onConfirm)
    {
        var popup = (TradeConfirmPopup)CreatePopup(Template);
        popup._lbTitle.Text = L10N.GetLang(title);
        popup._lbDisclaimer.Text = L10N.GetLang(words);
        popup._lbButton.Text = L10N.GetLang(title);
        popup.SetData(merchantNeeded, tradeProfit, goldNeeded);
        popup.PopupConfirmEvent += onConfirm;
        popup.OpenPopup();
    }

    public void SetData(int merchantNeeded, int tradeProfit, int goldNeeded)
    {
        _lbMerchantNeeded.Text = CommonUtil.ConvNumToStr(merchantNeeded);
        _lbTradeProfit.Text = CommonUtil.ConvNumToStr(tradeProfit);
        _lbGoldNeeded.Text = CommonUtil.ConvNumToStr(goldNeeded);
        _lbGoldNeeded.Object.SetActive(goldNeeded > 0);
        _lbButton.Object.SetActive(goldNeeded == 0);
    }

    protected override void OnCreated()
    {
        _lbButton.Object.OnClick(Confirm);
        _lbGoldNeeded.Object.OnClick(Confirm);
    }

    void Confirm(SceneObject go)
    {
        PopupConfirmEventAction();
        ClosePopup(false);
    }
}
