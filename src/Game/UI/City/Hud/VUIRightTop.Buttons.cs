/*
 * Handles the buttons under the resource counters, the event icons and the tips on the counters.
 * PrepareButtons, called from OnCreated, builds two dictionaries keyed by scene object and
 * subscribes their keys, so OnButtonClick and OnPressTip need only a lookup. Which buttons are
 * visible depends on the notification flag, the limited offers, the guild and the season; these
 * switches go through ShowButton, which closes the gaps in the row. UpdateEventIcons runs again
 * with the regular refresh in OnFrame.
 */
namespace Tamberlow.UI;

// The row of buttons below the counters, and what the counters tell while they are pressed.
public sealed partial class VUIRightTop
{
    /// <summary>
    /// RouletteBit and AttendanceBit are bits of the notification flag, so 48 carries both.
    /// PortWarHour is the hour of day at which the harbour war's span begins and ends.
    /// </summary>
    const int RouletteBit = 16, AttendanceBit = 32, PortWarHour = 20;

    public SceneObject _btnShop = null!, _btnBattlePass = null!, _btnLimitPackage = null!, _btnAttendance = null!, _btnRoulette = null!, _btnPortwar = null!,
        _btnUpdateNotice = null!;

    /// <summary>Places for the icons of events.</summary>
    public SceneObject[] _btnEvents = [];
    public Grid _gridButtons = null!;
    public Sprite _spPass01 = null!, _spPass02 = null!, _spPass03 = null!;

    /// <summary>
    /// Keyed by the object itself and not by its name, so renaming a button in the scene breaks
    /// nothing here.
    /// </summary>
    Dictionary<SceneObject, Action> _actions = [];
    Dictionary<SceneObject, Func<string>> _tips = [];
    ShopLimitPurchasePanel? _offer;

    /// <summary>
    /// Looks for the panel only while none is remembered, and includes inactive ones because it may
    /// be closed. Stays null as long as there is no VMController, so callers must allow for that.
    /// </summary>
    ShopLimitPurchasePanel? Offer => _offer = _offer.OrNull() ?? VMController.GetInstance()?.Object.GetBelow<ShopLimitPurchasePanel>(includeInactive: true);

    public void HideRouletteButton() => ShowButton(_btnRoulette, false);

    /// <summary>
    /// If there is no panel, the comparison with null yields false and the button is hidden.
    /// </summary>
    public void RefreshLimitPackageButton() => ShowButton(_btnLimitPackage, Offer?.GetAvailableLimitedPackages().Count > 0);

    public void OnNotificationsChange(int flag)
    {
        // The bit alone is not enough: with no offering left the roulette button stays hidden even
        // if the flag says 16.
        ShowButton(_btnRoulette, (flag & RouletteBit) != 0 && User.Player.GetOffering() > 0);
        ShowButton(_btnAttendance, (flag & AttendanceBit) != 0);
    }

    /// <summary>Shows the passes that the player has, the best in front.</summary>
    public void UpdatePassInfo()
    {
        const string free = "icon_battlePass_free", guild = "icon_battlePass_Korvant", points = "icon_battlePass_P2E";
        var hasGuild = User.Player.korvantPass;
        var hasPoints = User.Player.p2ePass;
        // The third sprite is the front one and gets a pass the player owns, so its colour is
        // never changed here. Owning only the guild pass gives free, points, guild: free is plain,
        // points greyed, guild in front. Owning neither puts free in front of two greyed ones.
        var (first, second, third) = hasPoints ? (free, guild, points) : hasGuild ? (free, points, guild) : (guild, points, free);
        _spPass01.SpriteName = first;
        _spPass02.SpriteName = second;
        _spPass03.SpriteName = third;
        _spPass01.colorConfig = Look(hasPoints || hasGuild);
        _spPass02.colorConfig = Look(hasPoints && hasGuild);
    }

    /// <summary>Puts the visible events into their places, each into one. An icon that still belongs to its place stays.</summary>
    public void UpdateEventIcons()
    {
        var level = User.Player.GetLevel();
        // Lower uiOrder comes first, and place i takes banner i. Banners beyond the number of
        // places are not shown.
        var banners = User.EventBanner.GetAllEventIcons().Where(banner => banner.IsVisible(level)).OrderBy(banner => banner.uiOrder).ToList();
        for (var i = 0; i < _btnEvents.Length; i++)
        {
            // Null once the banners run out, which empties the remaining places: with 2 banners
            // and 3 places, the third loses its icon.
            var banner = banners.ElementAtOrDefault(i);
            var icon = _btnEvents[i].GetBelow<EventIconBase>(includeInactive: true);
            if (banner is not null && icon?.targetEvent?.IsSame(banner) == true)
                continue;
            // Removed before the new icon is made, so the place does not hold two and the next
            // GetBelow finds the current one. A banner without a target or prefab leaves the place
            // empty.
            icon?.Object.DestroyNow();
            if (banner is { target.Length: > 0 } && Prefabs.Exists(banner.target))
                Prefabs.Create<EventIconBase>(banner.target, _btnEvents[i]).SetEvent(banner);
        }
        // Needs both a guild and the right time. The time is right when the summer moment has
        // passed and the autumn one is still ahead; without a SeasonTimer it counts as wrong.
        ShowButton(_btnPortwar, User.Player.GetOwnerGuildID() > 0 && IsPortWarTime());
    }

    public void OnButtonClick(SceneObject go)
    {
        AudioManager.Instance.PlayUISound(this, "Click_General");
        _actions.GetValueOrDefault(go)?.Invoke();
    }

    /// <summary>
    /// The text is made only on the press, so it shows the amounts of that moment; a release passes
    /// null. The direct index is sound because only keys of _tips are subscribed to this method.
    /// </summary>
    public void OnPressTip(SceneObject go, bool pressed) => SimpleDescPopup.Press(go, pressed, pressed ? _tips[go]() : null);

    static ColorTemplate? Look(bool owned) => owned ? ColorTemplateConfig.None : ColorTemplateConfig.Instance.Get("Lock");

    /// <summary>From the evening of the summer day to that of the autumn day.</summary>
    static bool IsPortWarTime() => SeasonTimer.GetInstance() is { } timer
        && timer.GetRemainTimeUntilSeason((int)SeasonIdx.Summer, PortWarHour, true) < TimeSpan.Zero
        && timer.GetRemainTimeUntilSeason((int)SeasonIdx.Fall, PortWarHour, true) > TimeSpan.Zero;

    void PrepareButtons()
    {
        _actions = new()
        {
            [_btnShop] = OpenShop,
            [_btnBattlePass] = () => BattlePassPopup.OpenPopup(isProgress: true),
            [_btnLimitPackage] = () => Offer?.OpenPopup(),
            [_btnAttendance] = OpenAttendance,
            [_btnRoulette] = () => VMController.GetInstance()?.ShowRoulettePopup(),
            [_btnPortwar] = () => VUIBottomLeft.GoTo(ScType.World),
            [_btnUpdateNotice] = () => VMController.GetInstance()?.ShowUpdateNoticePopup(),
        };
        _tips = new()
        {
            [_lb_UICoin.Object] = ExplainCoin,
            [_lb_UIFood.Object] = () => Tip("MAIN_UI_DESP2", OutOf(User.Player.GetFood(), User.Player.GetMaxFood())),
            [_lb_UIPublicly.Object] = () => L10N.GetLang("MAIN_UI_DESP3"),
            [_lb_UIArmy.Object] = () => Tip("MAIN_UI_DESP4", OutOf(User.Player.GetSoldierCount(), User.Player.GetMaxSolderCount())),
            [_lb_UIPoint.Object] = () =>
                $"{L10N.GetLang("MAIN_UI_DESP5")}\n({L10N.GetLang("UI_GENERAL_PURCHASED")}: {CommonUtil.ConvNumToStr(User.Player.BoughtPoint)})",
            [_lb_UIP2EPoint.Object] = ExplainP2EPoints,
        };
        // Subscribes whatever the dictionaries hold, so they must be filled before this point; a
        // button added to _actions needs no further wiring.
        foreach (var button in _actions.Keys)
            button.OnClick(OnButtonClick);
        foreach (var label in _tips.Keys)
            label.OnPress(OnPressTip);
        // Hidden until RefreshLimitPackageButton has found an offer, which OnFirstFrame asks for.
        ShowButton(_btnLimitPackage, false);
        foreach (var place in _btnEvents)
            place.SetActive(true);
    }

    static string Tip(string key, string value) => CommonUtil.ConvTagMsg(L10N.GetLang(key), value);

    static string OutOf(int held, int most) => $"{CommonUtil.ConvNumToStrOnlyComma(held)}/{CommonUtil.ConvNumToStrOnlyComma(most)}";

    public static string ExplainCoin() => Tip("MAIN_UI_DESP1", OutOf(User.Player.GetCoin(), User.Player.GetMaxCoin()));

    public static string ExplainP2EPoints()
    {
        var held = User.Player.p2ePoint;
        var most = Tables.GetVIPByLevel().MaxP2EPoint;
        // A maximum of 0 or less means no limit, and the translated word for unlimited then stands
        // behind the slash.
        var amount = most > 0 ? OutOf(held, most) : $"{CommonUtil.ConvNumToStrOnlyComma(held)}/{L10N.GetLang("UI_P2E_POINT_UNLIMITED")}";
        var today = CommonUtil.ConvTagMsgSafe(L10N.GetLang("MAIN_UI_DESP6_EXTRA"), User.Player.p2ePointToday);
        return Tip("MAIN_UI_DESP6", $"{amount} \n {today}");
    }

    void ShowButton(SceneObject button, bool shown)
    {
        // The grid is laid out again after the switch, so the row closes up or makes room at once.
        button.SetActive(shown);
        _gridButtons.Reposition();
    }

    static void OpenShop()
    {
        AnalyticsEvent.EnterShop();
        VMController.GetInstance()?.ShowShopPopup(0, false);
    }

    static void OpenAttendance()
    {
        Server.SendPlayer.CsCheckAttendance();
        VMController.GetInstance()?.ShowAttendancePopup();
    }
}
