namespace Tamberlow.UI;

/// <summary>Tells what a trade takes and brings before the player agrees.</summary>
public sealed class TradeConfirmPopup : BasePopup
{
    const string Template = "Prefabs/Popup/TradeConfirmPopup.prefab";

    public Label _lbTitle = null!, _lbMerchantNeeded = null!, _lbTradeProfit = null!, _lbDisclaimer = null!;

    /// <summary>Agrees; where gold is needed, the other one does, with the price on it.</summary>
    public UILabelButton _lbButton = null!, _lbGoldNeeded = null!;

    public override bool KeepsNewsWaiting => true;

    Func<(int Merchants, int Profit)?> _getOffer = () => null;
    (int, int)? _shown;
    int _price;

    /// <summary>Title and words are keys; the button says what the title does.</summary>
    /// <param name="getOffer">what the player agrees to, as it stands now; null when there is nothing left to ask</param>
    public static void Ask(string title, string words, Func<(int Merchants, int Profit)?> getOffer, int goldNeeded, Action onConfirm)
    {
        var popup = (TradeConfirmPopup)CreatePopup(Template);
        popup._lbTitle.Text = L10N.GetLang(title);
        popup._lbDisclaimer.Text = L10N.GetLang(words);
        popup._lbButton.Text = L10N.GetLang(title);
        popup._getOffer = getOffer;
        popup._price = goldNeeded;
        popup.Renew();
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

    /// <summary>The other side may change its mind before the player has made up his.</summary>
    protected override void OnFrame() => Renew();

    void Renew()
    {
        var offer = _getOffer();
        if (offer == _shown)
            return;
        _shown = offer;
        if (offer is (var merchants, var profit))
            SetData(merchants, profit, _price);
        else
            Vanish();
    }

    void Confirm(SceneObject go)
    {
        PopupConfirmEventAction();
        ClosePopup(false);
    }
}
