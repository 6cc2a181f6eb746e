namespace Tamberlow.UI;

/// <summary>Offers a reward for an advertisement. The screen that owns it gives the reward; an ad-free pass gives it at once.</summary>
public sealed class WatchAdsButton : Component, IAdsRewardHandler
{
    public delegate bool Condition();

    /// <summary>The object that hears how it went.</summary>
    public SceneObject? callbackReceiverObj;
    public AdsUnit targetAdsToShow;
    public AD_REWARD_ID targetAdId;

    UILabelButton? targetButton;
    SwitchToggleGroup? watchAdsImageGroup;
    bool isWatchingAds, isAdsAvailable = true;

    /// <summary>Whether the screen offers the reward now, and whether it still does when the button is clicked.</summary>
    public event Condition? PreConditionEvent, PostConditionEvent;

    static bool HasFreePass => GameTime.ConvertJavaMiliSecondToDateTimeUTC(User.Player.TimeAdFreePackExpire) > Clock.UtcNow;

    static bool IsInRaidRoom => User.ConfederationBattle.CurrentJoinRoom is not null;

    bool CanWatch => targetButton is { Selected: true } && !isWatchingAds;

    IAdsRewardHandler? Receiver => callbackReceiverObj?.Get<IAdsRewardHandler>();

    /// <summary>Words for a button that also tell how often the herald can still be heard today.</summary>
    public static string TellLeft(AD_REWARD_ID reward) => L10N.GetLang("UI_WATCH_AD")
        + (Tables.RewardAd.GetRewardData((int)reward) is { } offer ? $" ({offer.DailyMax - User.AdCount.GetCount(offer.idx)}/{offer.DailyMax})" : "");

    public void ChangeAd(AD_REWARD_ID newTargetAdId)
    {
        targetAdId = newTargetAdId;
        UpdateAd();
    }

    public void ChangeAd(AD_REWARD_ID newTargetAdId, Condition? additionalCondition, Condition? postCondition)
    {
        targetAdId = newTargetAdId;
        SetAdditionalCondition(additionalCondition, postCondition);
    }

    public void SetAdditionalCondition(Condition? additionalCondition, Condition? postCondition)
    {
        PreConditionEvent = additionalCondition;
        PostConditionEvent = postCondition;
        UpdateAd();
    }

    public void UpdateAd()
    {
        if (targetButton is null)
            return;
        var isOffer = targetAdId is > AD_REWARD_ID.NONE and < AD_REWARD_ID.SIZE;
        isAdsAvailable = !isOffer || User.AdCount.IsAvailable(targetAdId);
        targetButton.Selected = isOffer && isAdsAvailable && !IsInRaidRoom && PreConditionEvent?.Invoke() != false;
        watchAdsImageGroup?.Toggle(!HasFreePass);
    }

    public void OnReward(AdReward reward)
    {
        isWatchingAds = false;
        var isStillOffered = PreConditionEvent?.Invoke() != false; // what comes by itself meanwhile costs nothing
        if (isStillOffered)
            User.AdCount.AddCount((int)targetAdId);
        UpdateAd();
        if (isStillOffered)
            Receiver?.OnReward(reward);
    }

    public void OnWatchFailed(string error, bool noMoreAds)
    {
        Receiver?.OnWatchFailed(error, noMoreAds);
        isWatchingAds = false;
        if (noMoreAds)
            targetButton?.Selected = false;
    }

    protected override void OnCreated()
    {
        targetButton = Object.Get<UILabelButton>();
        watchAdsImageGroup = Object.Get<SwitchToggleGroup>();
        this.Hear(NetworkEventDispatcher.GetInstance().ScGameRoomChangedEvent, UpdateAd);
        this.Hear(NetworkEventDispatcher.GetInstance().DailyResetEvent, UpdateAd);
        Object.OnClick(OnClick);
        Object.OnPress(OnPress);
        UpdateAd();
    }

    protected override void OnDestroyed()
    {
        AdsManager.Instance.CancelReward(AdsManager.UnitOf(targetAdsToShow), this);
    }

    /// <summary>Says what the button wants, for some show only how often, or why it is off; that the day's share is used up needs no words.</summary>
    void OnPress(SceneObject go, bool press) => SimpleDescPopup.Press(go, press, targetButton is not { Selected: false } ? L10N.GetLang("UI_WATCH_AD")
        : !isAdsAvailable ? "" : L10N.GetLang(IsInRaidRoom ? "ERROR_NOTAVAILABLE_WHILE_PARTYRAID" : "MSG_ERROR_NOADS"));

    void OnClick(SceneObject go)
    {
        if (CanWatch && PostConditionEvent?.Invoke() != false)
            Watch();
    }

    /// <summary>What a click does at once, unless the screen has a question first.</summary>
    public void Watch()
    {
        if (!CanWatch)
            return;
        if (HasFreePass)
        {
            OnReward(new("Free Pass", 0));
            return;
        }
        isWatchingAds = true;
        AdsManager.Instance.ShowReward(AdsManager.UnitOf(targetAdsToShow), this);
    }
}
