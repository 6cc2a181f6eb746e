/*
 * Shows the player's arena standing, the challengers, the last fights and the prize for the
 * present place. The data is asked for when the tab is initialised and again after a daily reset,
 * a title change or a hero check; infoEvent then fills the whole tab from User.Colosseum. Between
 * answers the timer events only lower RemainBattleTime and redraw the standing. HasPrize ties the
 * award button to its press: ShowStanding colours the button by it, and Collect tests it again
 * before opening the popup.
 */
namespace Tamberlow.UI;

/// <summary>The arena: those whom one can challenge, how the last fights went, and what one's place is worth.</summary>
public sealed class ArenaBattle : BaseTab
{
    public VBtnChallenger[] _challengerBtn = [];
    public DragListTab _battleLogPanel = null!;
    public UILabelButton _awardBtn = null!;
    public FirstReply _reply = null!;
    public Label _lbName = null!, _lbRanking = null!, _statpointLabel = null!, _lbChallenges = null!,
        _timeLabel = null!, _lbPlace = null!, _lbReset = null!, _lbNoFights = null!;

    /// <summary>Coins, fame, arena points and gems.</summary>
    public GeneralResourceCounter[] _prize = [];

    /// <summary>Leads to the heroes' gear, which counts here alone.</summary>
    public SceneObject _btnTeam = null!;

    /// <summary>
    /// Read anew at each use, so an answer that replaces the player's record is picked up without
    /// further ado.
    /// </summary>
    static VoUdColosseumPlayer Own => User.Colosseum._playerColosseum;

    public override void Initialize(bool changeTab, TabInfo tabInfo, string[]? additionalInfos) => _reply.Ask(Server.SendColosseum.CsColosseumInfo);

    public override void OnClickEvent(SceneObject go)
    {
        // Clicks that do not come from a row with a fight end here, without sound or request.
        if (go.GetAbove<VBtnColosseumReplayData>()?.Info is not { } fight)
            return;
        AudioManager.Instance.PlayUISound(Object, "Click_General");
        Server.SendColosseum.CsColosseumReplay(fight.OwnerColosseumReplayID);
    }

    protected override void OnCreated()
    {
        var events = ArenaEventDispatcher.GetInstance();
        this.Hear(events.OnBattleArenaIinfoEvent, infoEvent);
        // These two redraw the standing alone; challengers, fights and prize stay as infoEvent
        // left them.
        this.Hear(events.OnColosseumRequital, ShowStanding);
        this.Hear(events.OnColosseumInitTime, ShowStanding);
        var network = NetworkEventDispatcher.GetInstance();
        this.Hear(network.DailyResetEvent, Server.SendColosseum.CsColosseumInfo);
        this.Hear(network.UpdateEPlayerTitleIDEvent, Server.SendColosseum.CsColosseumInfo); // who has become stronger gets less for a victory
        this.Hear(network.ScHeroCheckEvent, Server.SendColosseum.CsColosseumInfo);
        this.Hear(TimerController.OnUpdate, () => Rest(1));
        // Skipped hands over its number of seconds, so a leap in time is taken off in one step.
        this.Hear(TimerController.Skipped, Rest);
        _awardBtn.Object.OnClick(_ => Collect());
        _btnTeam.OnClick(_ => PopupEventDispatcher.GetInstance().OpenLargePopAction((int)TabIdx.ArenaTeam));
    }

    void infoEvent()
    {
        _reply.Show(isThereAnything: true);
        // Buttons and players are matched by position. With three players and five buttons, the
        // last two get the default value and so lose whoever they showed before.
        foreach (var (i, button) in _challengerBtn.Index())
            button.SetChallengerData(User.Colosseum._otherPlayers.ElementAtOrDefault(i));
        _battleLogPanel.ShowAll(User.Colosseum._listreplay, "List_UI_TIGER_ARENA_WORLD_TIPS", "Fight", this);
        _battleLogPanel.Object.SetActive(User.Colosseum._listreplay.Count > 0);
        _lbNoFights.Object.SetActive(User.Colosseum._listreplay.Count == 0);
        ShowStanding();
        ShowPrize();
    }

    void Rest(int seconds)
    {
        // This changes the user's own record, not a copy. It stops at zero: 5 seconds left and 60
        // skipped give 0, which ShowStanding shows as ready.
        Own.RemainBattleTime = Math.Max(0, Own.RemainBattleTime - seconds);
        ShowStanding();
    }

    void ShowStanding()
    {
        _lbName.Text = Label.Literal(User.Player.GetNickName());
        _lbRanking.Text = Tell("UI_TIGER_ARENA_MY_RANKING", Own.Ranking);
        _statpointLabel.Text = Tell("UI_TIGER_ARENA_MYRANKING_DESP8", CommonUtil.ConvNumToStr(Own.RankingPoint));
        _lbChallenges.Text = Tell("UI_TIGER_ARENA_TODAY_CAN_CHALLENGE", Own.MaxBattleCount - Own.BattleCountOfDay);
        _timeLabel.Text = Own.RemainBattleTime > 0
            ? Tell("UI_TIGER_ARENA_MYRANKING_DESP7", CommonUtil.SecondToString(Own.RemainBattleTime)) : L10N.GetLang("UI_ARENA_READY");
        // Worked out from the game's clock at each redraw, so Rest need not count it down.
        var untilReset = GameTime.GetInstance().GetTargetServerDailyResetRemainingTime(GameDay.Hour, 0);
        _lbReset.Text = Tell("UI_TIGER_ARENA_MYRANKING_DESP6_GL", CommonUtil.ConvTimeSpanUniversal(untilReset));
        _awardBtn.Text = L10N.GetLang(Own.ReceiveRequital ? "UI_GENERAL_COLLECTED" : "UI_TIGER_ARENA_AWARD");
        _awardBtn.Selected = HasPrize; // grey; a press tells what is missing
        // Only a prize already collected blocks the press. With too few points the button stays
        // grey but can be pressed, and Collect names the points held and the points needed.
        _awardBtn.isEnabledCollision = !Own.ReceiveRequital;
        foreach (var button in _challengerBtn)
            button.ShowReadiness();
    }

    /// <summary>
    /// Reaching the minimum is enough: if it were 100, then 100 points would do and 99 would not.
    /// </summary>
    static bool HasPrize => !Own.ReceiveRequital && Own.RankingPoint >= Tables.ArenaConfig().MinRequitalPoint;

    static string Tell(string key, object value) => CommonUtil.ConvTagMsg(L10N.GetLang(key), value);

    void ShowPrize()
    {
        // A place without a row of its own gets the last prize: if the rows ended at 100, place
        // 250 would get that one. Without any row the labels keep their text.
        if ((Tables.ArenaRequital().Find(row => row.idx == Own.Ranking) ?? Tables.LastArenaRequital()) is not { } prize)
            return;
        _lbPlace.Text = Tell("UI_ARENA_PLACE_PRIZE", Own.Ranking);
        _prize[0].SetContentsOnly((int)AllResourceType.Coin, CommonUtil.ConvNumToStr(prize.Coin));
        _prize[1].SetContentsOnly((int)AllResourceType.Fame, CommonUtil.ConvNumToStr(prize.Fame));
        _prize[2].SetContentsOnly((int)AllResourceType.ColPoint, CommonUtil.ConvNumToStr(prize.ColPoint));
        // Hidden if gems are switched off or the prize has no grade. The text is set either way;
        // two gems of grade 3 read "2 (Lv.3)".
        _prize[3].Object.SetActive(Config.Update_Jewelry && prize.EJewelryGradeID > 0);
        _prize[3].SetContentsOnly((int)AllResourceType.Jewerly, $"{prize.JewelryCount} (Lv.{prize.EJewelryGradeID})"); // of any kind
    }

    void Collect()
    {
        AudioManager.Instance.PlayUISound(Object, "Click_General");
        if (!HasPrize)
            Notice.ShowText(CommonUtil.ConvTagMsg(L10N.GetLang("ERROR_280407"), Own.RankingPoint, Tables.ArenaConfig().MinRequitalPoint));
        else
            ((VArenaReqPopup)BasePopup.CreatePopup("Prefabs/Popup/ArenaPrizePopup.prefab")).OnShow();
    }
}
