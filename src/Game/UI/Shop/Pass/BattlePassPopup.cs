/*
 * Shows the season pass on two pages, the rewards by level and the comparison of benefits, with
 * goProgressOrDetails telling which is up. Both ways of opening go through Enter, which remembers
 * the starting page, to Show, which asks the server for news if the popup was closed and sets the
 * page. Server events and OnShown lead to Refresh, which redraws the head and the page that is up.
 * Clicks on rewards only send a request; the lists change when the answer is heard.
 */
namespace Tamberlow.UI;

/// <summary>The season pass: the season above, its road of rewards below, and on another page what each pass gives besides.</summary>
public sealed class BattlePassPopup : BasePopup, IOnClickEventHandler
{
    /// <summary>
    /// Steps 1 to 30 are the levels; from 31 on they are the bonuses that repeat.
    /// </summary>
    const int LastLevel = 30, Bonus = LastLevel + 1;
    /// <summary>
    /// Pass types run from 1 to 3, which is how UpdateProgressTab counts them; PassShelf is the
    /// shelf that the shop is asked to open.
    /// </summary>
    const int Free = 1, Passes = 3, PassShelf = 2;

    static BattlePassPopup? _instance;

    /// <summary>On: the rewards. Off: what the passes give.</summary>
    public SwitchToggleGroupSimple goProgressOrDetails = new();
    public Slider sliderProgress = null!, sliderSharedProgress = null!;
    public Label lbPassLevel = null!, lbSharedProgress = null!, lbSeasonTitle = null!, lbRemainTimeForSeason = null!;
    public PassOffer btnKorvantPass = null!, btnP2ePass = null!;
    public UILabelButton btnShop = null!, btnSwitchMenu = null!;
    public DragListTab dragList = null!, dragListDetails = null!;

    /// <summary>Stands at the level that is reached.</summary>
    public Sprite spIndicator = null!;

    /// <summary>
    /// The page at which the popup was opened. OnBack compares the present page with it, so
    /// switching pages must not change it.
    /// </summary>
    bool _cameToProgress;
    /// <summary>
    /// The season for which the rewards were last drawn; a difference makes the list scroll to the
    /// level again.
    /// </summary>
    int _season;

    static DaoUdPlayer Player => User.Player;

    /// <summary>
    /// Looks among inactive objects as well, so the popup is found before it has ever been shown.
    /// Without a controller the result is null, and the static OpenPopup does nothing.
    /// </summary>
    public static BattlePassPopup? Instance =>
        _instance.OrNull() ?? (_instance = VMController.GetInstance()?.Object.GetBelow<BattlePassPopup>(includeInactive: true));

    /// <summary>Opens it at the rewards, or else at what the passes give.</summary>
    public static void OpenPopup(bool isProgress) => Instance?.Enter(isProgress);

    public override void OpenPopup() => Enter(isProgress: true);

    /// <summary>Back to the page at which it was opened, and from there out.</summary>
    public override bool OnBack()
    {
        // Opened at the benefits and switched to the rewards, the first step back returns to the
        // benefits and the second goes to the base class.
        if (goProgressOrDetails.IsToggled == _cameToProgress)
            return base.OnBack();
        Show(_cameToProgress);
        return true;
    }

    public void OnClickEvent(SceneObject go)
    {
        // Passes over clicks on anything that is not a reward, and on rewards that cannot be taken
        // now.
        if (go.Get<ShopBtnBattlePass>() is not { IsAvailable: true, Info: { } reward })
            return;
        AudioManager.Instance.PlayUISound(Object, "Click_General");
        // The request names the pass but not the step; the step only decides between the two
        // requests, 30 still being a level and 31 a bonus.
        if (reward.RewardStep <= LastLevel)
            Server.SendPlayer.CsPassReward((byte)reward.PassType);
        else
            Server.SendPlayer.CsPassRewardBonus((byte)reward.PassType);
    }

    public void OnPressEvent(SceneObject? go, bool press)
    {
        // Letting go passes null as the description.
        if (go?.Get<ShopBtnBattlePass>() is { Info: { } reward })
            SimpleDescPopup.Press(go, press, press ? CommonUtil.GetResourceDesc(reward.RewardType[0], reward.RewardsID[0]) : null);
    }

    protected override void OnCreated()
    {
        _instance = this;
        Object.OnAnyClick(OnButtonClick);
        this.Hear(NetworkEventDispatcher.GetInstance().ScPlayerCityHomeEvent, Refresh);
        this.Hear(NetworkEventDispatcher.GetInstance().ScSeasonPassRewardEvent, Refresh);
        this.Hear(NetworkEventDispatcher.GetInstance().ScShopItemUpdateEvent, Refresh);
        this.Hear(TimerController.OnUpdate, UpdateTimer);
    }

    /// <summary>Also when it comes back from behind news: it hears nothing while it is put aside.</summary>
    protected override void OnShown()
    {
        base.OnShown();
        Refresh();
    }

    void OnButtonClick(SceneObject go)
    {
        if (go.Name == "btnClose")
            ClosePopup(false);
        else if (go == btnSwitchMenu.Object)
            Show(!goProgressOrDetails.IsToggled);
        else if (go == btnShop.Object)
        {
            AnalyticsEvent.EnterBattlepassPage();
            VMController.GetInstance()?.ShowShopPopup(PassShelf, false);
        }
    }

    void Enter(bool isProgress)
    {
        _cameToProgress = isProgress;
        Show(isProgress);
    }

    void Show(bool isProgress)
    {
        // Has to be read before base.OpenPopup, which makes the popup active.
        var isOpen = Object.ActiveInHierarchy;
        if (!isOpen)
        {
            Server.SendPlayer.CsPassInfo();
            GamebaseManager.Instance.UpdateProductList(false);
            Server.SendShop.CsShopItemList(); // what the other passes cost
        }
        // Set before the popup opens, because Refresh reads the toggle to know which page to fill.
        goProgressOrDetails.Toggle(isProgress);
        btnSwitchMenu.Text = L10N.GetLang(isProgress ? "UI_BATTLEPASS_TO_DETAILS" : "UI_BATTLEPASS_TO_REWARDS");
        // The base method on purpose: this class's own OpenPopup comes back here through Enter and
        // would never end.
        base.OpenPopup();
        btnShop.Object.SetActive(Scene.Get<VShoppingPopup>() is null);
        // Switching pages in an open popup needs a redraw of its own; one that was closed gets it
        // from OnShown.
        if (isOpen)
            Refresh();
        if (isProgress)
            FocusOnLevel();
    }

    void Refresh()
    {
        // Events arrive while the popup is hidden too. What is skipped here is made up for by
        // OnShown.
        if (!Object.ActiveInHierarchy)
            return;
        var level = Player.GetCurrentBattlePassLevel();
        lbPassLevel.Text = CommonUtil.ConvNumToStr(level);
        sliderSharedProgress.Value = Player.GetCurrentBattlePassPerDay();
        lbSharedProgress.Text = $"{Player.GetCurrentBattlePassDaysValue()} / 100";
        btnKorvantPass.Refresh();
        btnP2ePass.Refresh();
        UpdateTimer();
        if (goProgressOrDetails.IsToggled)
            UpdateProgressTab();
        else
            dragListDetails.ShowAll(BtnBattlePassBenefit.Benefits, "BattlePassDetailContents", "Benefit", null);
    }

    void UpdateTimer()
    {
        if (!Object.ActiveInHierarchy || User.BattlePassSeason.GetCurrentSeason() is not { } season)
            return;
        // The number shown is one below the id, so the season with id 5 is called 4.
        lbSeasonTitle.Text = $"{L10N.GetLang("UI_SEASON_Title")} {season.seasonID - 1}";
        lbRemainTimeForSeason.Text = CommonUtil.SecondsToStringDHM(GameTime.ConvertJavaMiliSecondToDateTimeUTC(season.endTime) - Clock.UtcNow, false);
    }

    /// <summary>A column for each level, with a reward of each pass; behind the last level stand those that come again and again.</summary>
    void UpdateProgressTab()
    {
        // The list is built once from two templates, levels first and bonuses behind them, and
        // afterwards overridden with new data. Both ways must keep that order, so that bonuses go
        // on meeting the buttons made for them.
        var rewards = Tables.GetBattlePassRewards(Player.CurrentSeasonIdx).ToList();
        var levels = rewards.Where(reward => reward.RewardStep < Bonus).OrderBy(reward => reward.RewardStep).ThenBy(reward => reward.PassType).ToList();
        // At most one bonus for each pass; a pass without any is dropped by OfType.
        var bonuses = Enumerable.Range(Free, Passes).Select(NextBonus).OfType<VoGdBattlePassReward>().ToList();
        if (dragList.GetCurrentlyActiveButtonsCount() > 0)
            dragList.Override([.. levels, .. bonuses], emptyOrDisable: false);
        else
        {
            dragList.CreateTab(levels, "DragPanelBattlePassRewards", "AdsFree", this);
            dragList.Append(bonuses, "DragPanelBattlePassRewards_Repeat", "Monthly", this);
        }
        // A level is 100 points and the road is 31 columns long, less the half before the first
        // middle. 1500 points give 14.5 / 30.5, about 0.48; below 50 points the value would be
        // negative and is held at 0.
        sliderProgress.Value = Math.Max(0, (Player.CurrentPassPoint / 100f - 0.5f) / (Bonus - 0.5f)); // a level stands in the middle of its column
        var level = Player.GetCurrentBattlePassLevel();
        spIndicator.Object.SetActive(level > 0);
        // Level 1 stands at 0 and level 30 at 29 cells; higher levels stay there.
        spIndicator.Object.MoveTo(x: (Math.Min(level, LastLevel) - 1) * dragList._grid.cellWidth);
        if (_season != Player.CurrentSeasonIdx)
            FocusOnLevel(); // a new season has begun while the page was open
        _season = Player.CurrentSeasonIdx;

        VoGdBattlePassReward? NextBonus(int pass) // where all are taken, the last one stays
        {
            // A negative step means that no bonus is left to take. FindLast then picks the pass's
            // last row in the table's order.
            var next = Player.GetFirstBonusPassRewardIndex(pass);
            return rewards.FindLast(reward => reward.PassType == pass && (next < 0 || reward.RewardStep == next));
        }
    }

    void FocusOnLevel()
    {
        // Columns count from 0, so level 12 is column 11 and everything from level 30 on is column
        // 29. Level 0 gives -1, and the list goes back to its start.
        var column = Math.Min(Player.GetCurrentBattlePassLevel(), LastLevel) - 1;
        if (column >= 0 && dragList.GetFirstItemFromColumn(column) is { } button)
            dragList.FocusToHorizontal(button);
        else
            dragList.ResetPositionInternal();
    }
}
