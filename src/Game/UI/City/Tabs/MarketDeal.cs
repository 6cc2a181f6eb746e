namespace Tamberlow.UI;

/// <summary>One side of the market: the player drags a knob, sees what food and coin would change hands, and agrees.</summary>
public sealed class MarketDeal : Component
{
    public Label _lbCoinCount = null!, _lbFoodCount = null!;

    /// <summary>Why there is nothing to trade, or what is special about the price.</summary>
    public Label _note = null!;
    public Slider _slider = null!;
    public UILabelButton _btn = null!;

    Func<int, int> _coinFor = _ => 0;
    string _refusal = "";
    int _most;

    /// <summary>Told how much food the player agrees to.</summary>
    public Action<int>? Agreed { get; set; }

    int Food => (int)(_most * (double)_slider.Value);

    /// <summary>Begins anew with what can be traded now.</summary>
    /// <param name="coinFor">the coin that so much food costs or brings</param>
    /// <param name="refusal">why there is nothing to trade, else empty</param>
    public void Offer(int most, Func<int, int> coinFor, string refusal, string note)
    {
        _most = most;
        _coinFor = coinFor;
        _refusal = refusal;
        _slider.SetUsable(most > 0);
        _slider.Value = 0;
        _note.Text = refusal.Length > 0 ? refusal : note;
        _note.colorConfig = ColorTemplateConfig.Instance.Get(refusal.Length > 0 ? "Bad" : "None");
        Show(0);
    }

    protected override void OnCreated()
    {
        _slider.Changed += Show;
        _btn.Object.OnClick(_ => Agree());
        _btn.Object.OnPress(Explain);
    }

    void Show(float share)
    {
        var food = Food;
        var coin = _coinFor(Food);
        _lbFoodCount.Text = CommonUtil.ConvNumToStrOnlyComma(food);
        _lbCoinCount.Text = CommonUtil.ConvNumToStrOnlyComma(coin);
        _btn.Selected = coin > 0;
    }

    void Agree()
    {
        if (_btn.Selected)
            Agreed?.Invoke(Food);
    }

    /// <summary>Says why the button is grey.</summary>
    void Explain(SceneObject go, bool press)
    {
        if (press && _btn.Selected)
            return;
        SimpleDescPopup.Press(go, press, _refusal.Length > 0 ? _refusal : L10N.GetLang(Food > 0 ? "ERROR_SALE_TOO_SMALL" : "UI_MARKET_CHOOSE"));
    }
}
