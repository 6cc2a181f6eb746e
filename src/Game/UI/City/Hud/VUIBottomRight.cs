/*
 * Turns clicks on the battle buttons into a screen change, a popup or a request to the server.
 * OnCreated fills a table from object names to handlers, and OnClickEvent looks the clicked object
 * up in it; most handlers check an unlock level first and tell the player when it is not reached.
 * The timer's update keeps the buttons' colours and the season roads current through ShowWays. The
 * harbour state comes by event, and once from the player's data on the first frame, while OnFrame
 * writes the countdown.
 */
namespace Tamberlow.UI;

/// <summary>The ways into battle, and how long the harbour war lasts.</summary>
public sealed partial class VUIBottomRight : Component
{
    const int PortIsOpen = 1, SecondsToPrepare = 3;

    public UISpriteButton _btnPortWar = null!, _btnSummer = null!, _btnAutumn = null!, _btnWinter = null!, _btnArena = null!, _btnColony = null!;

    /// <summary>Tells where wars begin, until one does: then the way into it stands in its place.</summary>
    public UISpriteButton _btnHarbour = null!;
    public Label _lbPortWarTime = null!;
    public Grid _btnsGrid = null!;

    Dictionary<string, Action> _battles = [];
    /// <summary>
    /// No time of 0 or more equals -1, so the first frame with the war button shown writes the
    /// label.
    /// </summary>
    int _shownPortTime = -1;

    public void OnReceivePortOpenEvent(int state)
    {
        _btnPortWar.Object.SetActive(state == PortIsOpen);
        _btnHarbour.Object.SetActive(state != PortIsOpen);
        // Clearing the time matters for the next war: the server is asked for it only while it is
        // 0, so an old rest would suppress the request.
        if (state != PortIsOpen)
            User.Harbor.remaintime = 0;
        else if (User.Harbor.remaintime == 0)
            Server.SendHarbor.CsHarborRemainTime();
        // Buttons have just come or gone, so the grid must close the gaps.
        _btnsGrid.repositionNow = true;
    }

    protected override void OnCreated()
    {
        // The keys are names of scene objects. A button renamed without its key here still clicks
        // audibly, but leads nowhere.
        _battles = new()
        {
            ["VBtBattle"] = OpenCampaign,
            ["VBtnColony"] = OpenColonies,
            ["VBtnArena"] = OpenArena,
            ["VBtAreaBattle"] = EnterWinterBattle,
            ["VBtArousalBattle"] = EnterAutumnBattle,
            ["VBtGuildBattle"] = AskForHarbourWar,
            ["VBtEventBattle"] = EnterSeasonalBattle,
            ["VBtWorldBattle"] = JoinHarbourWar,
        };
        Object.OnAnyClick(OnClickEvent);
        this.Hear(WorldEventDispatcher.GetInstance().OnReceivePortOpenEvent, OnReceivePortOpenEvent);
        this.Hear(TimerController.OnUpdate, ShowWays);
    }

    /// <summary>What the city is too young for has no colours.</summary>
    void ShowWays()
    {
        Colour(_btnArena, Tables.IsFeatureUnlocked("ARENA"));
        Colour(_btnColony, Tables.IsFeatureUnlocked("COLONY"));
        Colour(_btnHarbour, Tables.IsFeatureUnlocked("HARBOURWAR"));
        ShowSeasons();
    }

    static void Colour(UISpriteButton button, bool isOpen) => button._spIcon!.grayScale = isOpen ? 0 : 1;

    protected override void OnFirstFrame()
    {
        // The event tells only of changes from now on, so the state already known is applied by
        // hand.
        OnReceivePortOpenEvent(User.Player._worldFlg);
        ShowWays();
        StartTask(PrepareBattleMap());
    }

    /// <summary>
    /// A city missing from the table gives map 0.
    /// </summary>
    static int MapOf(int city) => Tables.GetBattleCity(city)?.BattleCityBackGroundID ?? 0;

    /// <summary>The road out of the gate is ready before the player takes it.</summary>
    IEnumerator<IWait?> PrepareBattleMap()
    {
        yield return Wait.Seconds(SecondsToPrepare);
        yield return StartTask(Figure.Prepare());
        // Runs the preparation inside this task and passes each of its waits on, after the figures
        // are done.
        for (var steps = StageGround.Prepare(MapOf(User.Player.GetEBattleCityID())); steps.MoveNext();)
            yield return steps.Current;
    }

    protected override void OnFrame()
    {
        var left = User.Harbor.remaintime;
        // The text is built again only when the number has changed and the button is seen.
        if (left == _shownPortTime || !_btnPortWar.Object.ActiveSelf)
            return;
        _shownPortTime = left;
        _lbPortWarTime.Text = left < 1 ? "" : GameTime.ConvertSecToMin(left);
    }

    void OnClickEvent(SceneObject go)
    {
        PopupEventDispatcher.GetInstance().CloseSmallPopEventAction();
        AudioManager.Instance.PlayUISound(this, "Click_General");
        // Must come before the handler: the winter and autumn handlers set the road again, while
        // the campaign has to start without one left from an earlier click.
        GameDataManager.Road = null;
        _battles.GetValueOrDefault(go.Name)?.Invoke();
    }

    /// <summary>The map where something is left to do.</summary>
    static void OpenCampaign()
    {
        // When no next city is found, the present one stays.
        User.Player.StageCity = CampaignRoad.FindNext(User.Player.StageCity)?.idx ?? User.Player.StageCity;
        OpenBattleMap();
    }

    /// <summary>
    /// Callers choose the StageCity or the Road first, since this already asks for the battle
    /// screen.
    /// </summary>
    static void OpenBattleMap()
    {
        Tables.IsOpenNpcClearAlarm = true;
        Tables.ScreenChange = (int)ScType.Battle;
    }

    public static void OpenColonies()
    {
        // Nothing opens here when the level is reached; only the server is asked.
        if (!Tables.IsFeatureUnlocked("COLONY"))
            Notice.ShowText(L10N.GetLang("ERR_COLONY_LEVEL"));
        else
            Server.SendColony.CsColonyInfo();
    }

    static void OpenArena()
    {
        if (IsLargeEnough("ARENA"))
            PopupEventDispatcher.GetInstance().OpenLargePopAction((int)TabIdx.Arena);
    }

    /// <summary>The server says when the player's guild will fight, or where wars begin.</summary>
    public static void AskForHarbourWar()
    {
        if (IsLargeEnough("HARBOURWAR"))
            Server.SendHarbor.CsHarborJoin();
    }

    /// <summary>Whether the city has the level; tells it when not.</summary>
    static bool IsLargeEnough(string feature)
    {
        if (Tables.IsFeatureUnlocked(feature))
            return true;
        // The message names the level needed, taken from the same feature key as the check.
        Notice.ShowText(CommonUtil.ConvTagMsg(L10N.GetLang("UI_MESSAGE_UNLOCK"), L10N.GetLang("UI_GENERAL_USER"), Tables.GetFeatureUnlockLevel(feature)));
        return false;
    }

    static void JoinHarbourWar()
    {
        // Only a player without a joined room sends the request, the same one as the harbour
        // button's; otherwise a notice is shown.
        if (User.ConfederationBattle.CurrentJoinRoom is null)
            AskForHarbourWar();
        else
            Notice.ShowText(L10N.GetLang("ERROR_350211"));
    }
}
