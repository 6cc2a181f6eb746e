/*
 * Shows six counters for what the player owns and keeps them current. OnCreated subscribes to the
 * events and prepares the buttons, and OnFirstFrame draws everything once. A changed amount goes
 * through OnChanged, which compares it with valueBeforeUpdate and starts Blink; InitUserData then
 * redraws the counters from User.Player. A changed maximum redraws them without blinking. OnFrame
 * renews the limited offer and the event icons once per RefreshSeconds.
 */
namespace Tamberlow.UI;

/// <summary>What the player owns. A value that changes blinks; one that nears its limit changes its colour.</summary>
public sealed partial class VUIRightTop : Component
{
    /// <summary>
    /// SoldiersWithoutBarracks is the limit at barracks level 0, and also when the table has no row
    /// for the level.
    /// </summary>
    const int Threshold = 1_000_000, SoldiersWithoutBarracks = 10;
    const float BlinkSeconds = 0.1f, RefreshSeconds = 60;

    public Label _lb_UIArmy = null!, _lb_UICoin = null!, _lb_UIFood = null!, _lb_UIPoint = null!, _lb_UIPublicly = null!, _lb_UIP2EPoint = null!;
    public Color _colorDefault = Color.White, _colorDecrease, _colorIncrease, _colorExceededLimit, _colorCloseToLimit;

    /// <summary>What each counter showed when it last stopped blinking: coin, food, exploit, soldiers, gold, P2E points.</summary>
    readonly int[] valueBeforeUpdate = new int[6];

    float _untilRefresh = RefreshSeconds;

    static int MaxSoldiers => User.Building.GetBuildingLevel(BuildingIdx.Barracks) is var level and > 0
        ? Tables.GetSaveLimitData(level)?.MaxSoldierCount ?? SoldiersWithoutBarracks : SoldiersWithoutBarracks;

    /// <summary>
    /// Redraws all six from User.Player and not from an event's argument, so the player's data must
    /// be up to date before an event is raised. Exploit and points have no limit of their own and
    /// get int.MaxValue.
    /// </summary>
    public void InitUserData()
    {
        var player = User.Player;
        Show(_lb_UIArmy, player.GetSoldierCount(), MaxSoldiers);
        Show(_lb_UICoin, player.GetCoin(), player.GetMaxCoin());
        Show(_lb_UIFood, player.GetFood(), player.GetMaxFood());
        Show(_lb_UIPublicly, player.GetExploit(), int.MaxValue);
        Show(_lb_UIPoint, player.GetPoint(), int.MaxValue);
        Show(_lb_UIP2EPoint, player.p2ePoint, player.GetP2EMaxLimit(), inThousands: true);
    }

    /// <summary>Where a kind of thing is counted.</summary>
    public Label? CounterOf(AllResourceType kind) => kind switch
    {
        AllResourceType.Soldier => _lb_UIArmy,
        AllResourceType.Coin => _lb_UICoin,
        AllResourceType.Food => _lb_UIFood,
        AllResourceType.Exploit => _lb_UIPublicly,
        AllResourceType.Point => _lb_UIPoint,
        AllResourceType.NFTPoint => _lb_UIP2EPoint,
        _ => null,
    };

    protected override void OnCreated()
    {
        AddEvent();
        PrepareButtons();
    }

    /// <summary>
    /// Drawing waits for the first frame, while the events are already heard from OnCreated on.
    /// </summary>
    protected override void OnFirstFrame()
    {
        InitUserData();
        UpdateEventIcons();
        UpdatePassInfo();
        RefreshLimitPackageButton();
    }

    protected override void OnFrame()
    {
        _untilRefresh -= Clock.Delta;
        if (_untilRefresh > 0)
            return;
        _untilRefresh = RefreshSeconds;
        // Only checks whether a visible offer has run out. A hidden button is brought back by
        // ScShopLimitPackageEvent.
        if (_btnLimitPackage.ActiveSelf)
            RefreshLimitPackageButton();
        UpdateEventIcons();
    }

    void Show(Label label, int value, int maximum, bool inThousands = false)
    {
        label.Text = CommonUtil.ConvNumToStr1(value, Threshold, inThousands);
        // With a maximum of 1000, 700 still has the default colour, 701 to 999 the one for a near
        // limit, and 1000 or more the one for a full store. A maximum of 0 counts as full even at
        // 0.
        label.Color = value >= maximum ? _colorExceededLimit : value > 0.7 * maximum ? _colorCloseToLimit : _colorDefault;
    }

    /// <summary>
    /// The number is the counter's place in valueBeforeUpdate and must stay unique, or two counters
    /// would compare themselves with each other's amounts.
    /// </summary>
    void UpdateCoinEvent(int val) => OnChanged(0, _lb_UICoin, val);
    void UpdateFoodEvent(int val) => OnChanged(1, _lb_UIFood, val);
    void UpdateExploitEvent(int val) => OnChanged(2, _lb_UIPublicly, val);
    void UpdateSolderEvent(int val) => OnChanged(3, _lb_UIArmy, val);
    void UpdatePointEvent(int val) => OnChanged(4, _lb_UIPoint, val);
    void UpdateP2EPointEvent(int val) => OnChanged(5, _lb_UIP2EPoint, val);

    /// <summary>
    /// The new amount serves only to tell a rise from a fall; the text comes from InitUserData.
    /// While the object is hidden the counters are redrawn without blinking and valueBeforeUpdate
    /// stays as it was. As that array starts with zeros, a first amount of 500 counts as a rise.
    /// </summary>
    void OnChanged(int index, Label label, int val)
    {
        if (!Object.ActiveInHierarchy)
            InitUserData();
        else if (valueBeforeUpdate[index] < val)
            StartTask(Blink(label, index, val, _colorDefault, _colorDecrease));
        else if (valueBeforeUpdate[index] > val)
            StartTask(Blink(label, index, val, label.Color, _colorIncrease));
        else
            InitUserData(); // the label may show what the value was meanwhile, or before the first blink
    }

    /// <summary>
    /// Goes first, second, first, second, first at 0.1 s each, so about half a second passes before
    /// the new number replaces the old one, unless something else redraws the counters earlier. The
    /// colour is then chosen anew by Show, and only now is the amount remembered.
    /// </summary>
    IEnumerator<IWait?> Blink(Label label, int index, int val, Color first, Color second)
    {
        for (var step = 0; step < 5; step++)
        {
            label.Color = step % 2 == 0 ? first : second;
            yield return Wait.Seconds(BlinkSeconds);
        }
        InitUserData();
        valueBeforeUpdate[index] = val;
    }

    /// <summary>
    /// The screen's number does not matter; any change of screen redraws the counters.
    /// </summary>
    void OnChangeScreenEvent(int screen) => InitUserData();

    /// <summary>
    /// ScSeasonPassRewardEvent is heard twice, once for the counters and once for the pass icons,
    /// as a reward can change both.
    /// </summary>
    void AddEvent()
    {
        var network = NetworkEventDispatcher.GetInstance();
        this.Hear(network.UpdateCoinUpdateEvent, UpdateCoinEvent);
        this.Hear(network.UpdateFoodUpdateEvent, UpdateFoodEvent);
        this.Hear(network.UpdatePubliclyEvent, UpdateExploitEvent);
        this.Hear(network.UpdateSoldierEvent, UpdateSolderEvent);
        this.Hear(network.UpdatePointEvent, UpdatePointEvent);
        this.Hear(network.UpdateP2EPointUpdateEvent, UpdateP2EPointEvent);
        this.Hear(network.UpdateMaxCoinUpdateEvent, InitUserData);
        this.Hear(network.UpdateMaxFoodUpdateEvent, InitUserData);
        this.Hear(network.UpdateMaxSoldierEvent, InitUserData);
        this.Hear(network.ScSeasonPassRewardEvent, InitUserData); // a pass has room for more laurels
        this.Hear(network.ScShopLimitPackageEvent, RefreshLimitPackageButton);
        this.Hear(network.DailyResetEvent, UpdateEventIcons);
        this.Hear(network.ScPlayerCityHomeEvent, UpdatePassInfo);
        this.Hear(network.ScSeasonPassRewardEvent, UpdatePassInfo);
        this.Hear(network.ScHomeNotificationsEvent, OnNotificationsChange);
        this.Hear(UIEventDispatcher.GetInstance().ChangeScreenEvent, OnChangeScreenEvent);
    }
}
