/*
 * Fills the battle window for one chosen place, where either an army or a raid boss waits.
 * InitBattlePopup stores the node and then runs the steps in a fixed order: picture and spoils of
 * the opponent, odds, first reward, exploits, lord, event time and buttons. The steps share the
 * selected node and the attack counts, which are only read here and so must be up to date before
 * the call. UpdateEventTime can be called again later to refresh the countdown, and it asks the
 * server for new counts once an army's rest is over.
 */
using System.Numerics;

namespace Tamberlow.UI;

// What the window tells.
public sealed partial class VBattlePopup
{
    /// <summary>
    /// The grade of each boss, whatever its level; ShowOpponent turns it into the frame and into
    /// the name plate Label_StageFrame_04.
    /// </summary>
    const int Beast = 4;

    /// <summary>So many victories in ten battles are sure, fair or risky odds.</summary>
    public const int Fair = 7;
    /// <summary>
    /// Lowest values that still count, like Fair: 9 is sure, 7 and 8 are fair, 4 to 6 are risky,
    /// and anything below is grim.
    /// </summary>
    const int Sure = 9, Risky = 4;

    static readonly Color Spent = new(0.45f, 0.4f, 0.38f);

    /// <summary>So many spoils have room beside each other; more of them are smaller.</summary>
    const float MostSpoils = 4.4f;

    public Label _lbTitle = null!, _lbLevel = null!, _lbDesc = null!, _lbNormalBattleCount = null!, _lbCashBattleCount = null!;
    public SceneObject _goCashBattleCount = null!, _spNormalBattleCountInfinity = null!, _spIconTitleRaid = null!;
    public Sprite _spCashBattleCountInfinity = null!, _spIconBackground = null!, _spNameBackground = null!, _spIconFrame = null!, _spCity = null!;

    /// <summary>The one who waits there, painted, and soldiers of two kinds at the foot of the picture.</summary>
    public WorldSprite _spIconTitle = null!;
    /// <summary>
    /// The order matters: the first half shows one kind of soldier and the second half the other,
    /// and in each pair the odd index is the inner figure.
    /// </summary>
    public Figure[] _troops = [];
    /// <summary>
    /// For an army, the item it may drop and the coin of the season; for a boss, its two chests.
    /// </summary>
    public PartsItemBox _lbRewardItemBox1 = null!, _lbRewardItemBox2 = null!;
    public Label _lbRewardAwakenA = null!, _lbRewardAwakenB = null!, _lbRewardAwakenC = null!, _lbRewardExploit = null!, _lbEventTimeRemain = null!;
    public SceneObject _goRewards = null!, _goRewardExploitParent = null!, _exploitWarning = null!, _goRewardEventLabelParent = null!;
    public SceneObject[] _goRewardAwakenParent = [];

    /// <summary>What only the first victory brings.</summary>
    public SceneObject _goFirst = null!;
    public Sprite _sprFirst = null!;
    public Label _lbFirst = null!;

    /// <summary>Who may change sides, and how likely.</summary>
    public SceneObject _goLord = null!;
    public Sprite _spLord = null!;
    public Label _lbLord = null!;

    /// <summary>The marching order that a battle takes.</summary>
    public SceneObject _goOrder = null!;
    public Label _lbOrder = null!;

    /// <summary>What scouts think of the enemy.</summary>
    public Label _lbOdds = null!;

    /// <summary>The line-up can be changed before any battle; where soldiers are missing, they are hired first.</summary>
    public UILabelButton _btnLineUp = null!;
    /// <summary>
    /// SetButton chooses among them: the team battle for a boss, the plain start while an army can
    /// be fought freely, and the advertisement or gold afterwards.
    /// </summary>
    public UILabelButton _btnStartBattle = null!, _btnStartBattleCash = null!, _btnStartBattleAd = null!, _btnOpenTeamBattleUI = null!;

    /// <summary>
    /// Null when the city belongs to no event; UpdateEventTime then does nothing at all.
    /// </summary>
    VoUdEventBanner? eventBanner;

    /// <summary>When the armies of a season's road stand up again, and can be fought anew.</summary>
    DateTime _rest;

    /// <summary>Whoever has not been beaten yet can be attacked as often as one likes.</summary>
    bool StillStands => Boss is null && _selectNpcData?.UserArmyInfo?.IsClear != 1;

    static DateTime ServerTime => GameTime.GetInstance().GetServerTime();

    void OnPressFirst(SceneObject go, bool press) => SimpleDescPopup.Press(go, press, L10N.GetLang("UI_BATTLE_BOSS_P2EREWARDED"));

    void OnPressLord(SceneObject go, bool press)
    {
        // An obstacle is told first. ObstacleFor gives none for a hero who already serves, so the
        // cousin's text is reached even when the player has no place left.
        if (Army is { } army)
            SimpleDescPopup.Press(go, press,
                Turncoat.ObstacleFor(army)?.Reason ?? Turncoat.Tell(army, Turncoat.Serves(army) ? "UI_BATTLE_COUSIN_DESC" : "UI_BATTLE_LORD_JOINS"));
    }

    void InitBattlePopup(NPCUnitNode.NPCUnitNodeData node)
    {
        // Stored before anything else, because StillStands and the later steps read it.
        _selectNpcData = node;
        normalMaxCount = Army?.MaxBattleCount ?? Boss?.ConutryAttackCount ?? 0;
        ShowCount(_lbNormalBattleCount, normalMaxCount - normalAttackCount, normalMaxCount);
        // The sign of infinity replaces the count only when the free battles are used up and the
        // army is still unbeaten; until then the count is shown as usual.
        var isEndless = StillStands && normalAttackCount >= normalMaxCount;
        _lbNormalBattleCount.Object.SetActive(!isEndless);
        _spNormalBattleCountInfinity.SetActive(isEndless);
        // ShowArmy and ShowBoss only switch boxes on, so without this the spoils of the place
        // shown before would remain.
        _lbRewardItemBox1.Object.SetActive(false);
        _lbRewardItemBox2.Object.SetActive(false);
        if (Boss is { } boss)
            ShowBoss(boss);
        else if (Army is { } army)
            ShowArmy(army);
        ShowOdds();
        ShowFirstReward(node);
        ShowExploit();
        ShowLord();
        // Counts the spoils that are active now, so it has to follow the steps that switch them.
        // Four give 4.4 / 4 = 1.1 and keep full size, six shrink to about 0.73, and none gives
        // infinity, which Min brings back to 1.
        _goRewards.Scale = new Vector3(new Vector2(Math.Min(1, MostSpoils / _goRewards.Children.Count(spoil => spoil.ActiveSelf))), 1);
        // Must come before UpdateEventTime, which reads the banner and the time of rest set here.
        SetupEventTime();
        UpdateEventTime();
        SetButton();
    }

    void ShowArmy(VoGdBattleArmy army)
    {
        ShowOpponent(L10N.GetLang(army.Name), _battleArmyData?._GameNpcInfo, army.ImageName,
            army.GetArmyBackgroundType(), Tables.GetHeroData(army.EHeroID)?.HeroType ?? 0);
        _lbDesc.Text = L10N.GetLang(army.Desc);
        PrepareLandscape(army);
        // The drop rate is a share, so 0.25 becomes 25 for the box, and what is left behind the
        // point is cut off.
        if (army.DropItemRate > 0 && Tables.GetItemData(army.EItemTypeID, army.EItemID) is { } item)
            ShowItem(_lbRewardItemBox1, item, army.EItemTypeID, (int)(army.DropItemRate * 100));
        if (DaoUdEventBanner.GetSeasonEvent() is not { } season || Tables.GetNormalItemData(season.Coin) is not { } coin)
            return;
        ShowItem(_lbRewardItemBox2, coin, (int)AllResourceType.NormalItem, 100);
        // Written after ShowItem, because here the label tells how many coins a victory brings
        // instead of a chance.
        _lbRewardItemBox2.lbItemDropRate.Text = $"{season.CoinsPerVictory}";
    }

    /// <summary>The field is there when the player attacks.</summary>
    static void PrepareLandscape(VoGdBattleArmy army)
    {
        // A region called "stage_x" leads to "battle_x", or to "battle_x_lord" where a lord is
        // fought. A city without a stage group prepares nothing.
        if (StageGroupConfig.Instance.GetFromEBattleCityIdx(army.EBattleCityID, getDefault: false)?.stageGroupBGSprite is { } region)
            Assets.Prepare(Landscape.PathOf(
                $"{region.Name.Replace("stage", "battle", StringComparison.Ordinal)}{(army.EBattleArmyTypeID == VoGdBattleArmy.Lord ? "_lord" : "")}"));
    }

    void ShowBoss(VoGdBattleBoss boss)
    {
        ShowOpponent(L10N.GetLang(boss.title), _battleArmyData?._BossNpcList.FirstOrDefault(), boss.imageName, Beast, 0);
        _spCity.SpriteName = Tables.GetBattleCity(boss.EBattleCityID)?.ImageName ?? "";
        _lbDesc.Text = L10N.GetLang($"RAID_{boss.idx}_DESC");
        var isFull = VPartyInfoTab.BringsAll(boss);
        _lbRewardAwakenA.Text = VPartyInfoTab.RangeOf(boss.AAwakeningCount, boss.AMaxAwakeningCount, isFull);
        _lbRewardAwakenB.Text = VPartyInfoTab.RangeOf(boss.BAwakeningCount, boss.BMaxAwakeningCount, isFull);
        _lbRewardAwakenC.Text = VPartyInfoTab.RangeOf(boss.CAwakeningCount, boss.CMaxAwakeningCount, isFull);
        // A boss that does not bring all leaves both chances at 0, and the loop below then shows
        // no chest.
        var (first, second) = isFull ? BattlePay.GetChestChances(User.Player.GetLevel(), boss) : default;
        foreach (var (i, (box, rate)) in new[] { (_lbRewardItemBox1, first), (_lbRewardItemBox2, second) }.Index())
            if (rate > 0 && Tables.GetItemData(boss.EItemType[i], boss.EItemID[i]) is { } item)
                ShowItem(box, item, boss.EItemType[i], rate);
    }

    void ShowOpponent(string name, VoGdBattleNPC? lineUp, string image, int grade, int heroType)
    {
        _lbTitle.Text = name;
        // The boss's own level goes before that of the line-up; with neither, the text is empty.
        _lbLevel.Text = $"{Boss?.NPCLevel ?? lineUp?.NPCLevel}";
        _spIconTitle.Picture = Assets.Load<Picture>($"atlas/UnitPortrait/{image}_full.png");
        _spIconBackground.SpriteName = CommonUtil.GetHeroTypeBackground(heroType);
        _spIconFrame.SpriteName = CommonUtil.GetStageFrame(grade);
        _spNameBackground.SpriteName = $"Label_StageFrame_{grade:D2}";
        _spIconTitleRaid.SetActive(Boss is not null);
        Array.ForEach(_goRewardAwakenParent, part => part.SetActive(Boss is not null));
        var soldiers = lineUp?.GetSoldierUnits() ?? [];
        // With four figures, i * 2 / 4 gives 0, 0, 1, 1, so each pair shares a kind. The remainder
        // leads back to the first kind when the line-up has only one, and an empty line-up is
        // caught before it could divide by zero.
        foreach (var (i, figure) in _troops.Index())
            Place(figure, soldiers.Count == 0 ? "" : soldiers[i * 2 / _troops.Length % soldiers.Count], isInner: i % 2 > 0);
    }

    /// <summary>Two of a kind stand at each corner of the picture. Of what is as long as an engine or an elephant, one fills the corner.</summary>
    static void Place(Figure figure, string soldier, bool isInner)
    {
        const float LongShare = 0.85f, Inner = 244, Corner = 284;
        var (size, isLong) = NPCUnitNode.SizeOf(soldier);
        size *= isLong ? LongShare : 1;
        figure.Unit = soldier;
        // Of a long kind only the inner figure stays, and it moves out to the corner below.
        figure.Object.SetActive(isInner || !isLong);
        // Only the sign of the old scale is kept, so a mirrored figure stays mirrored and repeated
        // calls do not add up.
        figure.Object.Scale = new(size * MathF.Sign(figure.Object.Scale.X), size, 1);
        // Set for both kinds, so that a figure moved to the corner for an engine returns when
        // ordinary soldiers follow.
        if (isInner)
            figure.Object.MoveTo(MathF.Sign(figure.Object.Position.X) * (isLong ? Corner : Inner));
    }

    static void ShowItem(PartsItemBox box, VoGdItemBase item, int kind, int rate)
    {
        box.Object.SetActive(true);
        box.UpdateInfo(item, kind, rate);
    }

    void ShowOdds()
    {
        var odds = Odds;
        _lbOdds.Object.SetActive(odds is not null);
        // The first match wins: gaps go before any number, then the bounds fall, so 7 is fair and
        // 3 is grim. Missing odds end in the last case, but their label is hidden.
        var text = odds switch
        {
            not null when Check.HasGaps(odds) => "UI_BATTLE_ODDS_GAPS",
            >= Sure => "UI_BATTLE_ODDS_EASY",
            >= Fair => "UI_BATTLE_ODDS_FAIR",
            >= Risky => "UI_BATTLE_ODDS_RISKY",
            _ => "UI_BATTLE_ODDS_GRIM",
        };
        _btnLineUp.Text = L10N.GetLang(Check.ArmyHelp);
        _lbOdds.Text = CommonUtil.ConvTagMsg(L10N.GetLang(text), odds);
        _lbOdds.colorConfig = LookOf(odds);
    }

    /// <summary>Writes on the card of a place what scouts think of it.</summary>
    /// <param name="odds">victories in ten battles; nothing where nobody would fight</param>
    public static void ShowOdds(Label label, int? odds) => ShowOdds(label, Check.HasGaps(odds) ? "UI_AREA_WINS_GAPS" : "UI_AREA_WINS", odds);

    /// <param name="others">what else the text tells</param>
    public static void ShowOdds(Label label, string text, int? odds, params object[] others)
    {
        // The odds fill the first place in the sentence and the others follow. Without odds the
        // text is emptied, so a reused card keeps nothing old.
        label.Text = odds is null ? "" : CommonUtil.ConvTagMsg(L10N.GetLang(text), [odds, .. others]);
        label.colorConfig = LookOf(odds);
    }

    /// <summary>
    /// Coarser than the texts: everything from 4 to 8 looks the same, and missing odds count as
    /// bad.
    /// </summary>
    static ColorTemplate? LookOf(int? odds) => ColorTemplateConfig.Instance.Get(odds switch { >= Sure => "Good", >= Risky => "SoSo", _ => "Bad" });

    void ShowFirstReward(NPCUnitNode.NPCUnitNodeData node)
    {
        // Nothing is promised once the army has been beaten, nor where there is no army; 0 hides
        // the reward.
        var reward = node.UserArmyInfo?.IsClear == 1 ? 0 : Army?.RewardType ?? 0;
        _goFirst.SetActive(reward > 0);
        _sprFirst.SpriteName = NPCUnitNode.GetRewardIcon(reward);
        _lbFirst.Text = CommonUtil.ConvNumToStr(Army?.RewardNum ?? 0);
    }

    /// <summary>Whether a lord joins, or what keeps him from it. Nobody is to think that his own hero stands there.</summary>
    void ShowLord()
    {
        var isCousin = Army is not null && Turncoat.Serves(Army);
        // Decided before the return below, so that the lord of an earlier place disappears when a
        // boss is shown. A cousin is shown even if his rate is 0.
        _goLord.SetActive(isCousin || Army is { DropHeroRate: > 0 });
        if (Army is not { } army)
            return;
        var obstacle = Turncoat.ObstacleFor(army);
        _spLord.SpriteName = Tables.GetHeroData(army.EHeroID)?.GetImageName() ?? "";
        _spLord.grayScale = obstacle is null ? 0 : 1;
        // The cousin's word goes first, then the count that is in the way, then the chance: a rate
        // of 0.05 reads 5%.
        _lbLord.Text = isCousin ? L10N.GetLang("UI_BATTLE_COUSIN") : obstacle?.Count ?? $"{MathF.Round(army.DropHeroRate * 100)}%";
    }

    /// <summary>Exploits are green against the strong, and warn where they are hardly worth the way.</summary>
    void ShowExploit()
    {
        var expected = GetBattleExp();
        _goRewardExploitParent.SetActive(expected.Amount > 0);
        // A boss that does not bring all yields half; the look and the warning still come from the
        // full expectation.
        _lbRewardExploit.Text = CommonUtil.ConvNumToStr(Boss is null || VPartyInfoTab.BringsAll(Boss) ? expected.Amount : expected.Amount / 2);
        _lbRewardExploit.colorConfig = expected.Look;
        _exploitWarning.SetActive(expected.Ratio < 1);
        expected.Explain(_goRewardExploitParent);
    }

    /// <summary>
    /// The boss's values go before the army's, and what is missing counts as 0.
    /// </summary>
    public ExpectedExploit GetBattleExp() =>
        new(Boss?.NPCLevel ?? _battleArmyData?._GameNpcInfo?.NPCLevel ?? 0, Boss?.RequitalExploit ?? Army?.DefaultExploit ?? 0);

    void SetupEventTime()
    {
        var city = Boss?.EBattleCityID ?? Army?.EBattleCityID ?? 0;
        var reqEvent = StageGroupConfig.Instance.GetFromEBattleCityIdx(city, getDefault: false)?.reqEvent ?? 0;
        eventBanner = reqEvent > 0 ? User.EventBanner.GetEventBanner(reqEvent) : null;
        _goRewardEventLabelParent.SetActive(eventBanner is not null);
        // A reset that is already past becomes the latest date there is, so UpdateEventTime does
        // not ask for it.
        _rest = Tables.BattleArmyResetTime is var next && next > ServerTime ? next : DateTime.MaxValue;
    }

    void UpdateEventTime()
    {
        if (_selectNpcData is null || eventBanner is null)
            return;
        _lbEventTimeRemain.Text = CommonUtil.SecondsToStringFlexible(eventBanner.endTime - Clock.UtcNow, "Day");
        if (ServerTime < _rest || Army is not { } army)
            return;
        // Put out of reach before asking, so that further calls do not repeat the request;
        // SetupEventTime sets it anew.
        _rest = DateTime.MaxValue;
        if (Object.ActiveInHierarchy)
            Server.SendSingleBattle.CsBattleCount(army.idx);
    }

    /// <summary>
    /// One free battle after the other; then one for an advertisement or for gold. Whoever still stands in the way can always be
    /// attacked.
    /// </summary>
    void SetButton()
    {
        // After 3 of 3 battles a beaten army is spent, while an unbeaten one keeps its free start
        // button. A boss is never spent here.
        var isSpent = Boss is null && normalAttackCount >= normalMaxCount && !StillStands;
        // Null when forced battles have no limit; the sign of infinity then stands in place of the
        // count.
        var forcedLeft = ForceMaxCount - forceAttackCount;
        _goCashBattleCount.SetActive(Boss is null);
        _lbCashBattleCount.Object.SetActive(forcedLeft is not null);
        _spCashBattleCountInfinity.Object.SetActive(forcedLeft is null);
        if (forcedLeft is { } left)
            ShowCount(_lbCashBattleCount, left, ForceMaxCount!.Value);
        _goOrder.SetActive(Boss is null && !isSpent);
        _lbOrder.Text = Check.PriceOfMarch(Check.Stage);
        _btnStartBattleCash.Text = $"{Tables.GetPriceOfBattle(Army?.EBattleArmyTypeID ?? 0, forceAttackCount, User.Player.GetDayForceBattleCount())}";
        _btnStartBattleAd.Text = WatchAdsButton.TellLeft(AD_REWARD_ID.BATTLE_COUNT);
        _btnStartBattle.Object.SetActive(Boss is null && !isSpent);
        _btnStartBattleAd.Object.SetActive(isSpent);
        _btnStartBattleAd.Object.Get<WatchAdsButton>()!.UpdateAd();
        // The pattern reads as "null or above 0", and both cases need the free battles to be
        // spent: gold buys a battle when there is no limit or some are left.
        _btnStartBattleCash.Object.SetActive(isSpent && forcedLeft is null or > 0);
        _btnOpenTeamBattleUI.Object.SetActive(Boss is not null);
        _btnOpenTeamBattleUI.isEnabled = normalAttackCount < normalMaxCount;
    }

    static void ShowCount(Label label, int left, int most)
    {
        // More attacks than allowed still read as 0, so 4 of 3 shows "0/3" in the dull colour.
        label.Text = $"{Math.Max(left, 0)}/{most}";
        label.Color = left < 1 ? Spent : Color.White;
    }
}
