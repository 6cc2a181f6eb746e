namespace Tamberlow.Core;

/// <summary>The top object of the main scene: it owns the popups that every screen may ask for.</summary>
public sealed partial class VMController : VMControllerBase
{
    const string TradeSuccessPath = "Prefabs/Popup/SysPopup/VMMsgPopup_TradeSuccess.prefab", RecruitPath = "Prefabs/Popup/RecruitPopup.prefab";

    public UISpriteKeyframeAnim? Highlight { get; private set; }
    public VMSmallPopup? GoVmSmallPopup { get; private set; }
    public VMMsgPopup GoVmMsgPopup { get; private set; } = null!;
    public TwoPurchaseOptionPopup? GoTwoPurchasePopup { get; private set; }
    public DisclaimerPopup? GoDisclaimerPopup { get; private set; }
    public VMFullsizePopup? GoVMFullScreenPopup { get; private set; }

    /// <summary>The player looks at the pages of the raids, his party's own among them.</summary>
    public bool AreRaidsOpen => GoVMFullScreenPopup?.IsOpen(TabGroup.TeamRaid) == true;
    public ResourceListPopup? GoAlarmPopup { get; private set; }
    public VMLoading? GoVmLoading { get; private set; }
    public VInputMsgPopup? GoInputMsgPopup { get; private set; }
    public VMMainUI? GoVmMainUI { get; private set; }
    public UpdateNoticePopup? UpdateNoticePopup { get; private set; }
    public VOptionPopup? GoOptionPopup { get; private set; }

    public static new VMController? GetInstance() => GetInstance<VMController>();

    /// <summary>Clears the view for something else. Popups that survive it say so themselves.</summary>
    public void ClosePopups()
    {
        GoVmSmallPopup?.CloseSmallPopup();
        GoInputMsgPopup?.CloseMsgPopup();
        VSeasonPopup.Close();
        BasePopup.CloseAll();
        GoVmMainUI?.CloseAllSubPanels();
        GoVMFullScreenPopup?.CloseLargePopup();
        VMLargePopup.Instance?.ClosePopup(false);
    }

    public void CloseGuildPages()
    {
        if (GoVMFullScreenPopup is { } window && window.IsOpen(TabGroup.Guild))
            window.CloseLargePopup();
    }

    /// <summary>Shows the next waiting message and the next waiting popup, as after a battle.</summary>
    public void OpenDelayedPopup()
    {
        GoVmMsgPopup.OpenDelayedMsgPopup();
        BasePopup.OpenDelayedPopup();
    }

    public void OnMsgPopOpenEvent(
        int type, string msg, string title, OnClickOK? func, OnClickCancel? onClickCancel, (int Type, int Amount)[] resources) =>
        ShowOrQueue(new(title, msg, type, func, onClickCancel, resources));

    /// <summary>A message whose answers have texts and colours of their own; the primary answer stands in the Cancel button's place.</summary>
    public void OpenMsgPopupCustomized(
        int type, string msg, string title, string lbPrimary, string lbSecondary,
        OnClickCancel? onClickPrimary, OnClickOK? onClickSecondary, string? spPrimary = null, string? spSecondary = null) =>
        ShowOrQueue(new(title, msg, type, onClickSecondary, onClickPrimary, null) { buttons = new(lbPrimary, lbSecondary, spPrimary, spSecondary) });

    public void OpenDisclaimerPopup(string msg, string title, OnClickOK? func)
    {
        if (GoDisclaimerPopup is not { } popup)
            return;
        popup.OpenPopup();
        popup.CallBackFunc = func;
        popup.SetMessage(msg);
        popup.SetTitle(title);
    }

    public void OnOpenInputMsgPopup(string title, string msg, OnClickOKWithMsg? onclick)
    {
        if (GoInputMsgPopup is not { } popup)
            return;
        popup.OpenMsgPopup();
        popup.SetTitle(title);
        popup.SetMessage(msg);
        popup.CallBackFunc = onclick;
    }

    /// <summary>Offers one unit, as many as are missing, and an advertisement; an offer of nothing is left out.</summary>
    public void OpenTwoOptionsPurchasePopup(
        string title, OnClickOK? func1, OnClickOK? func2, int point1, int point2, int count2, AllResourceType rewardType, OnClickOK? funcAd, int adReward)
    {
        if (GoTwoPurchasePopup is not { } popup)
            return;
        popup.OpenPopup();
        popup.SetTitle(title);
        popup.SetFirstOption(point1, 1, rewardType, func1);
        if (count2 > 1)
            popup.SetSecondOption(point2, count2, rewardType, func2);
        if (adReward > 0)
            popup.SetAdReward(adReward, rewardType, funcAd);
        popup.SetBackgroundSize(small: adReward == 0 || count2 < 2);
    }

    public void OnResultTradeSuccessful(int coin, string player)
    {
        var mustWait = BasePopup.IsPlayerBusy; // asked before there is this message, which would count, too
        var popup = (VMMsgPopup)BasePopup.CreatePopup(TradeSuccessPath);
        popup.SetMessage(CommonUtil.ConvTagMsg(L10N.GetLang("UI_TRADE_SUCCESS", true), CommonUtil.ConvNumToStr(coin), Label.Literal(player)));
        popup.SetTitle(L10N.GetLang("UI_GENERAL_NOTIFICATION", true));
        popup.CallBackFuncOnCancel = () =>
        {
            Tables.ScreenChange = (int)ScType.City;
            VMLargePopup.Instance?.OpenLargePopup((int)BuildingIdx.Trading, "UI_MENU_Trading", false, "");
        };
        if (mustWait)
            BasePopup.SetDelayedPopup(popup);
        else
            popup.OpenPopup();
    }

    protected override void OnCreated()
    {
        GameDataManager.Road = null; // whoever comes in has taken no season's road yet
        FindPopups();
        HidePopups();
        AddEvent();
        TimerController.GetInstance();
        HeroExpTimerController.GetInstance();
        SeasonTimer.GetInstance();
        if (ToldLevel == 0)
            ToldLevel = User.Player.GetLevel();
        GameConfig.GetInstance().IsBuildingUpgraded = ToldLevel < User.Player.GetLevel(); // it may have been said of another player
        AskForNews();
        ScheduleReminder();
        _lastView.Prepare();
        _ = (SkillEffectData.Instance, StatTemplateConfig.Instance, StageGroupConfig.Instance); // else the first battle or page would wait for them
        GC.Collect();
    }

    protected override void OnShown()
    {
        base.OnShown();
        ChangeScreen(ScType.City);
        OutputTimeEvent();
    }

    static void AskForNews()
    {
        if (User.Player.GetOwnerGuildID() > 0)
        {
            Server.SendGuild.CsGuildMemeberList(0);
            Server.SendGuild.CsGetGuildNotice();
        }
        Server.SendTrade.CsTradeInfo();
    }

    /// <summary>Tells what an event of the season has brought.</summary>
    static void OutputTimeEvent()
    {
        if (User.Player.GetTimeEventMsgList().TryPop(out var reward) && reward.Length > 0)
            Notice.ShowText(CommonUtil.ConvTagMsg(L10N.GetLang("TIMEEVENTMESSAGE"), reward), "TIMEEVENTTITLE");
    }

    /// <summary>A message waits until the player has written what he is writing, or seen what he has found or how a battle ended.</summary>
    bool _letsFinish;

    static bool CannotListen => BasePopup.IsPlayerWriting || Tables.IsBattleShown() || ShownPopups.Popups.Any(popup => popup is BoxOpenPopup);

    bool MustWait => GoVmMsgPopup.Object.ActiveInHierarchy || Tables.IsInBattle();

    void ShowOrQueue(VMMsgPopup.MsgPopupInfo message)
    {
        var interrupts = SMReceiveManager.GetInstance().IsReceiving && CannotListen;
        _letsFinish |= interrupts;
        if (MustWait || interrupts)
            GoVmMsgPopup.SetNextMsg(message);
        else
            GoVmMsgPopup.Show(message);
    }

    void FindPopups()
    {
        Highlight = Object.GetBelow<UISpriteKeyframeAnim>(includeInactive: true);
        GoVmSmallPopup = Object.GetBelow<VMSmallPopup>(includeInactive: true);
        GoVmMsgPopup = Object.GetBelow<VMMsgPopup>(includeInactive: true)!;
        GoTwoPurchasePopup = Object.GetBelow<TwoPurchaseOptionPopup>(includeInactive: true);
        GoDisclaimerPopup = Object.GetBelow<DisclaimerPopup>(includeInactive: true);
        GoVMFullScreenPopup = Object.GetBelow<VMFullsizePopup>(includeInactive: true);
        GoAlarmPopup = Object.GetBelow<ResourceListPopup>(includeInactive: true);
        GoVmLoading = Object.GetBelow<VMLoading>(includeInactive: true);
        GoInputMsgPopup = Object.GetBelow<VInputMsgPopup>(includeInactive: true);
        GoVmMainUI = Object.GetBelow<VMMainUI>(includeInactive: true);
        UpdateNoticePopup = Object.GetBelow<UpdateNoticePopup>(includeInactive: true);
        GoOptionPopup = Object.GetBelow<VOptionPopup>(includeInactive: true);
    }

    void HidePopups()
    {
        GoVmSmallPopup?.Object.SetActive(true);
        foreach (var popup in new Component?[]
            {
                VMLargePopup.Instance, GoVMFullScreenPopup, GoVmMsgPopup, GoTwoPurchasePopup, GoDisclaimerPopup,
                GoAlarmPopup, GoInputMsgPopup, UpdateNoticePopup, GoOptionPopup,
            })
            popup?.Object.SetActive(false);
    }
}
