namespace Tamberlow.UI;

/// <summary>Offers up to three ways to more of a resource: one unit or the rest for gold, or some for an advertisement.</summary>
public sealed class TwoPurchaseOptionPopup : BasePopup, IAdsRewardHandler
{
    public Sprite _bg = null!;

    /// <summary>The background's width where fewer offers are shown.</summary>
    public float _bgSizeSmall;
    public Label _lbTitle = null!;
    public UILabelButton _btnOption1 = null!, _btnOption2 = null!, _btnOptionAd = null!;

    /// <summary>What the offers cost and what they give.</summary>
    public GeneralResourceCounter _resourceTemplate1 = null!, _resourceTemplate2 = null!;
    public GeneralResourceCounter _rewardTemplate1 = null!, _rewardTemplate2 = null!, _rewardTemplateAd = null!;
    public SceneObject _btnX = null!;

    float _bgSizeDefault, _closeInset;

    public OnClickOK? CallBackFunc1 { get; set; }
    public OnClickOK? CallBackFunc2 { get; set; }
    public OnClickOK? CallBackFuncAd { get; set; }
    public OnClickCancel? CallBackFuncOnCancel { get; set; }

    public override bool KeepsNewsWaiting => true;

    protected override float Kind => ShownPopups.Questions;

    public override void OpenPopup()
    {
        base.OpenPopup();
        _btnOption1.Object.Parent!.SetActive(false);
        _btnOption2.Object.Parent!.SetActive(false);
        _btnOptionAd.Object.SetActive(false);
    }

    public void SetTitle(string text) => _lbTitle.Text = text.Length == 0 ? L10N.GetLang("UI_GENERAL_NOTIFICATION", true).ToUpperInvariant() : text;

    public void SetFirstOption(int cost, int count, AllResourceType rewardType, OnClickOK? func)
    {
        CallBackFunc1 = func;
        Offer(_btnOption1, _resourceTemplate1, _rewardTemplate1, cost, count, rewardType);
    }

    public void SetSecondOption(int cost, int count, AllResourceType rewardType, OnClickOK? func)
    {
        CallBackFunc2 = func;
        Offer(_btnOption2, _resourceTemplate2, _rewardTemplate2, cost, count, rewardType);
    }

    public void SetAdReward(int count, AllResourceType rewardType, OnClickOK? adCallback)
    {
        CallBackFuncAd = adCallback;
        _btnOptionAd.Object.SetActive(true);
        _btnOptionAd.Object.Get<WatchAdsButton>()?.UpdateAd();
        _rewardTemplateAd.Set((int)rewardType, count, checkSufficient: false);
    }

    /// <summary>The close button stays in its corner.</summary>
    public void SetBackgroundSize(bool small)
    {
        var width = small ? _bgSizeSmall : _bgSizeDefault;
        _bg.Object.Scale = _bg.Object.Scale with { X = width };
        _btnX.MoveTo(width / 2 - _closeInset);
    }

    public override void AddEvent()
    {
        foreach (var button in new[] { _btnOption1.Object, _btnOption2.Object, _btnOptionAd.Object, _btnX })
            button.OnClick(OnClickEvent);
    }

    public void OnCancle()
    {
        ClosePopup(false);
        CallBackFuncOnCancel?.Invoke();
    }

    /// <summary>The advertisement was watched to its end, which may be long after the popup has closed.</summary>
    public void OnReward(AdReward reward)
    {
        ClosePopup(false);
        CallBackFuncAd?.Invoke();
    }

    public void OnWatchFailed(string error, bool noMoreAds) { }

    protected override void OnCreated()
    {
        _bgSizeDefault = _bg.Object.Scale.X;
        _closeInset = _bgSizeDefault / 2 - _btnX.Position.X;
        this.Hear(NetworkEventDispatcher.GetInstance().DailyResetEvent, Renew);
        this.Hear(NetworkEventDispatcher.GetInstance().UpdateCommendEvent, _ => Renew());
    }

    /// <summary>Marching orders come by themselves, and in the morning they cost less again. It stays open, for news waits for its end.</summary>
    void Renew()
    {
        if (!Object.ActiveInHierarchy)
            return;
        if (Check.MissingOrders > 0)
            Check.GetInstance().BuyMC();
        else
            Vanish();
    }

    protected override void OnFirstFrame()
    {
        AddEvent();
        base.OnFirstFrame();
    }

    static void Offer(UILabelButton button, GeneralResourceCounter price, GeneralResourceCounter reward, int cost, int count, AllResourceType rewardType)
    {
        button.Object.Parent!.SetActive(true);
        price.Set((int)AllResourceType.Point, cost, checkSufficient: true);
        reward.Set((int)rewardType, count, checkSufficient: false);
    }

    /// <summary>The popup is closed before the callback runs; the advertisement is started by its own button, which stays while it is grey.</summary>
    void OnClickEvent(SceneObject go)
    {
        if (go == _btnOptionAd.Object && !_btnOptionAd.Selected)
            return;
        AudioManager.Instance.PlayUISound(Object, "Click_General");
        if (go == _btnX)
        {
            OnCancle();
            return;
        }
        ClosePopup(false);
        if (go == _btnOption1.Object)
            CallBackFunc1?.Invoke();
        else if (go == _btnOption2.Object)
            CallBackFunc2?.Invoke();
    }
}
