namespace Tamberlow.Core;

// What the screens ask for by events.
public sealed partial class VMController
{
    /// <summary>The errors that ask for a nation first.</summary>
    static readonly string[] NeedNation = ["ERROR_COLONY_NATION", "ERROR_SUMMER_NATION", "ERROR_50004"];

    /// <summary>The player has read an error that nobody else waits for.</summary>
    public event OnClickOK? OnErrorPopupCloseEvent;

    /// <summary>An error is shown; told with its key.</summary>
    public event OnClickOKWithMsg? OnErrorPopupOpenEvent;

    void AddEvent()
    {
        var popups = PopupEventDispatcher.GetInstance();
        var screens = UIEventDispatcher.GetInstance();
        var network = NetworkEventDispatcher.GetInstance();
        this.Hear(popups.OpenSmallPopEvent, OnSPopOpenEvent);
        this.Hear(popups.CloseSmallPopEvent, OnSPopCloseEvent);
        this.Hear(popups.OpenMsgPopupEvent, OnMsgPopOpenEvent);
        this.Hear(popups.CloseMsgPopupEvent, OnMsgPopCloseEvent);
        this.Hear(popups.OpenErrorPopupEvent, OnErrorPopOpenEvent);
        this.Hear(popups.OpenLargePopEvent, OnLargePopOpenEvent);
        this.Hear(popups.CloseLargePopEvent, OnLargePopCloseEvent);
        this.Hear(popups.OpenAlarmResourceEvent, OnOpenAlarmResourceEvent);
        this.Hear(popups.OpenBoxEvent, BoxOpenPopup.Open);
        this.Hear(popups.OpenInputMsgPopupEvent, OnInputMsgPopupEvent);
        this.Hear(popups.CloseInputMsgPopupEvent, OnCloseMsgInputPopup);
        this.Hear(popups.OpenSolderPoupEvent, OnOpenSoldierPopup);
        this.Hear(popups.OpenHelpPopEvent, OnOpenHelpPopup);
        this.Hear(popups.OpenOptionPopEvent, OnOpenOptions);
        this.Hear(popups.CloseOptionPopEvent, OnCloseOptions);
        this.Hear(screens.HighlightScreenEvent, OnHighlightScreenEvent);
        this.Hear(screens.OpenTutoPopEvent, OnOpenTutorial);
        this.Hear(screens.OnTutorialCompleteEvent, OnTutorialComplete);
        this.Hear(screens.OnShowSendMailPopup, OnShowSendMailPopup);
        this.Hear(network.LoadingOpenEvent, OnOpenLoadingEvent);
        this.Hear(network.LoadingCloseEvent, OnCloseLoadingEvent);
        this.Hear(network.ScHeroRecruitEvent, OnHeroRecruitEvent);
        this.Hear(network.ScTradeSendAccept, OnResultTradeSuccessful);
        this.Hear(network.ScTradeReceiveAccept, OnResultTradeSuccessful);
        this.Hear(network.ScTradeSendRefuse, OnTradeRefused);
        this.Hear(network.OnReconnectToGameServerEvent, OnReconnectToGameServer);
        App.Paused += OnPaused;
        AtDestruction(() => App.Paused -= OnPaused);
        this.Hear(screens.ChangeScreenEvent, OnChangeScreenEvent);
        this.Hear(screens.OnShowLoadChangeScene, OnChangeScene);
        this.Hear(ColonyEventDispatcher.GetInstance().OnReciveColonyInfor, OnReciveColonyInforData);
        this.Hear(EventBattleEventDispatcher.GetInstance().OnReceiveEventBattleJoin, OnReceiveEventBattleJoin);
        this.Hear(MailEventDispatcher.GetInstance().OnReplayMail, OnChangeFullscreenPopupMail);
        this.Hear(ArenaEventDispatcher.GetInstance().OnColosseumBattle, OnChangeFullscreenPopup);
        this.Hear(GuildEventDispatcher.GetInstance().OnReciveGuildRequestExit, OnResultGuildExit);
        this.Hear(GuildEventDispatcher.GetInstance().OnReciveGuildBanned, OnBannedGuild);
        this.Hear(WorldEventDispatcher.GetInstance().OnReceivePortCall, OnHarbourCall);
    }

    void OnSPopOpenEvent(object? selectedInfo) => GoVmSmallPopup?.OpenSmallPopup(selectedInfo);

    /// <summary>The guild's pages have closed with the guild's loss. Who has left by himself may look for another one.</summary>
    void OnResultGuildExit() => OnLargePopOpenEvent((int)TabIdx.GuildJoin);

    /// <summary>The page where he was hired may have closed meanwhile.</summary>
    static void OnHeroRecruitEvent(double heroId)
    {
        LineUpPlaces.PutIntoNextBattle(heroId);
        if (User.Hero.GetHero(heroId) is { } hero)
            WelcomePopup.Open(hero);
    }

    /// <summary>The trading post tells it itself; wherever else the player is, he reads it over the screen, unless he has sent another caravan.</summary>
    void OnTradeRefused()
    {
        if (!TradeTab.Instance.IsAlive())
            TopMessage(true, L10N.GetLang("UI_TRADE_REFUSE"), () => User.Trade.GetSendDeler() is null);
    }

    static void OnBannedGuild() => Notice.Show("UI_BANNED_GUILD");

    /// <summary>Whoever comes back to the game after the fight is not called to it any more.</summary>
    static void OnHarbourCall(string text, string title) =>
        new WaitOffer(() => User.Player._worldFlg > 0 ? new(text) : null, _ => { }).Open(title, isNews: true);

    /// <summary>Whoever sees to his army in a building finds the enemy again whose card lies behind it.</summary>
    void OnSPopCloseEvent()
    {
        if (VMLargePopup.Instance is not { Object.ActiveInHierarchy: true })
            GoVmSmallPopup?.CloseSmallPopup();
    }

    void OnMsgPopCloseEvent() => GoVmMsgPopup.ClosePopup(false);

    /// <summary>Guilds and rankings are a nation's affair, whatever leads there. Players choose theirs when guilds open.</summary>
    void OnLargePopOpenEvent(int idx)
    {
        if (User.Player.GetECountryTypeID() == 0 && (TabGroup?)Tables.GetLargePopConfigData(idx)?.Group is TabGroup.Guild or TabGroup.Ranking)
        {
            Notice.ShowText(CommonUtil.ConvTagMsg(L10N.GetLang("UI_LOCKED_NEED_FACTION"), Tables.GetFeatureUnlockLevel(FeatureLevelLimit.KORVANT)),
                onOk: AskForNation);
            return;
        }
        GoVmMainUI?.CloseAllSubPanels();
        GoVMFullScreenPopup?.OpenLargePopup(idx);
    }

    /// <summary>A battle hides the page from which it was started, and brings it back at its end.</summary>
    void OnChangeFullscreenPopup(bool scActive) => GoVMFullScreenPopup?.Object.SetActive(scActive);

    void OnChangeFullscreenPopupMail(bool scActive)
    {
        if (scActive || GoVMFullScreenPopup?.IsOpen(TabGroup.Mail) == true)
            OnChangeFullscreenPopup(scActive);
    }

    void OnLargePopCloseEvent() => VMLargePopup.Instance?.ClosePopup(false);

    void OnOpenAlarmResourceEvent(ResourcePair[] pairs, string rewardString) => GoAlarmPopup?.ResourceListPopupOpen(pairs, rewardString);

    void OnInputMsgPopupEvent(string msg, string title, OnClickOKWithMsg? onclick) => OnOpenInputMsgPopup(title, msg, onclick);

    void OnCloseMsgInputPopup() => GoInputMsgPopup?.CloseMsgPopup();

    static void OnOpenSoldierPopup() => BasePopup.CreatePopup(RecruitPath).OpenPopup();

    /// <summary>Opens the settings on a page, by the numbers of <see cref="VOptionPopup.SettingMenu"/>.</summary>
    public void ShowOptionPopup(int page) => GoOptionPopup?.OpenPopupSelected((VOptionPopup.SettingMenu)page);

    void OnOpenOptions() => GoOptionPopup?.OpenPopup();

    void OnCloseOptions() => GoOptionPopup?.ClosePopup(false);

    void OnOpenHelpPopup(string helpKey, string pageKey) => Object.GetBelow<VHelpPopup>(includeInactive: true)?.OpenPopup(helpKey, pageKey);

    void OnOpenTutorial(int idx) => Object.GetBelow<TutorialPopup>(includeInactive: true)?.OpenTutorial(idx);

    static void OnShowSendMailPopup(string to, string title, string msg) => SendMailPopup.WriteTo(to);

    static void OnTutorialComplete(int idx, bool skip)
    {
        if (Tables.Tutorial(idx) is { } tutorial)
            User.UpdateTutorialProgress(tutorial, skip ? 1 : 0);
    }

    void OnHighlightScreenEvent() => Highlight?.Play(false);

    void OnOpenLoadingEvent(string? overrideString) => GoVmLoading?.OpenLoading(overrideString);

    void OnCloseLoadingEvent(bool forceClose) => GoVmLoading?.CloseLoading(forceClose);

    /// <summary>Errors are shown at once, even during a battle and over another message. Whoever is told to choose a nation first can do it at once.</summary>
    void OnErrorPopOpenEvent(string error_msg, int type, string msg, string title, OnClickOK? func)
    {
        OnErrorPopupOpenEvent?.Invoke(error_msg);
        GoVmMsgPopup.Show(new(title, msg, type, func ?? (NeedNation.Contains(error_msg) ? AskForNation : () => OnErrorPopupCloseEvent?.Invoke()), null, null));
    }
}
