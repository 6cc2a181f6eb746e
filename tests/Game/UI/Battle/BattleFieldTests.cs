/*
 * Plays staged battles on the single-battle screen in a headless game and compares what is shown
 * with what the rules decide. StagedBattle.Prepare decides a battle and leaves its sides in User,
 * the screen is created and gets one frame, and StagedBattle.Announce sets it going. The tests
 * then move time on with RunUntil and Run, and read the battle group, the result panel or a window
 * that a tap opens. User and Tables are shared state, so a test has to change them before the step
 * that reads them.
 */
using System.Globalization;
using Tamberlow.Art.Maps;
using Rules = Tamberlow.Data.Battle;

namespace Tamberlow.Game.Tests.UI.Battle;

[Collection(RunningGame.Name)]
public sealed class BattleFieldTests : IDisposable
{
    const int Battles = 100;

    /// <summary>Longer than any honest battle, and than one in which every step has to be waited for.</summary>
    const double TooLong = 600;

    readonly Headless _game = FieldContent.Start(framesPerSecond: 6);

    /// <summary>
    /// The pool gets no parent, so it does not hang below a screen and outlasts the screens that a
    /// test destroys.
    /// </summary>
    public BattleFieldTests() => Prefabs.Create("Battle/Effect/EffectsPool", null);

    public void Dispose() => _game.Dispose();

    (VSingleBattle Screen, Rules Decided) Start(int army, int level, int seed)
    {
        // The order matters: the screen is created when User already holds the two sides, and has
        // had a frame of its own before the battle is announced to it.
        var decided = StagedBattle.Prepare(army, level, seed);
        var screen = Prefabs.Create<VSingleBattle>("Battle/BattleType/VMBattlePlay", _game.Root);
        _game.RunFrame();
        StagedBattle.Announce(decided);
        return (screen, decided);
    }

    /// <summary>All that can be known of a battle at a moment.</summary>
    static string Tell(Rules battle) =>
        string.Join(' ', battle.Attackers.Present.Concat(battle.Defenders.Present).Select(unit => $"{unit.Index}:{unit.CurSolderCount}/{unit.FightingSpirit}")
        .Prepend($"{battle.TurnCount} {battle.AttNpc!.Index} {battle.HeroSkill.idx} {battle.Seed} >"));

    /// <summary>
    /// Plays the same battle by the rules alone, from the sides that Prepare left in User and the
    /// same seed, and writes one line for each step told. It must run while User still holds that
    /// battle.
    /// </summary>
    static List<string> TellRules(int seed)
    {
        var battle = new Rules(Tables, BattleSide.Of(Tables, User.BattleInfo.BattleUserData!.Clon(), false),
            BattleSide.Of(Tables, User.Player._BattleArmy!._GameNpcInfo!.Clon()), seed);
        List<string> story = [];
        // What the callback is handed is ignored; the line is read from the battle itself, just as
        // the screen's handler does it, so both lists can be compared as text.
        battle.Play(_ => story.Add(Tell(battle)));
        return story;
    }

    [Fact]
    public void The_screen_shows_step_by_step_what_the_rules_decide()
    {
        var armies = Tables.GetBattleNpc();
        var standstills = 0;
        Log.Written += (_, line) => standstills += line.Contains("stood still", StringComparison.Ordinal) ? 1 : 0;
        for (var seed = 0; seed < Battles; seed++)
        {
            // Steps of 37 spread the seeds over the list: 0, 1 and 2 pick the places 0, 37 and 74,
            // each taken modulo the number of armies.
            var army = armies[seed * 37 % armies.Count];
            // The level falls by 0, 1 or 2 with the seed, and Math.Max keeps it at 1 or above for
            // the weakest armies.
            var (screen, decided) = Start(army.idx, Math.Max(1, army.NPCLevel - seed % 3), seed);
            var group = screen._battleGroup;
            List<string> shown = [];
            // The handler is hung in when a turn is counted, as group.Battle may still be null
            // here. The ??= keeps later turns from replacing it, so a step is written down once.
            group.OnTurnCount += _ => group.Battle!.Told ??= _ => shown.Add(Tell(group.Battle!));
            _game.RunUntil(() => BattleResultPanel.IsOpen, TooLong);
            Assert.Equal(TellRules(seed).Skip(1), shown); // the first moment is over when the turn is counted
            // The count of standstills runs on through the loop, so 0 here speaks for this battle
            // and those before it.
            Assert.Equal((decided.Result, 0), (group.Result, standstills));
            // The old screen has to go before the next battle is announced, or two of them would
            // stand below the same root.
            screen.Object.DestroyNow();
        }
    }

    [Fact]
    public void An_arrow_shows_at_whom_a_skill_aims_and_light_how_far_it_reaches()
    {
        var (screen, _) = Start(1706, 17, 0);
        var group = screen._battleGroup;
        (bool, int)[] around = [];
        // Waits for a blow that reaches more than one place, all of them on the side opposite to
        // the attacker. The condition also fills the variable around, which keeps the places of
        // the moment at which the waiting ended. As long as there is no battle the list is empty
        // and the waiting goes on.
        _game.RunUntil(() => (around = [.. group.Battle?.GetPlacesAround() ?? []]).Length > 1
            && around.All(place => place.Item1 != group.Battle!.AttNpc!.IsEnemy), TooLong);

        var battle = group.Battle!;
        var troops = group.GetMyNpcList().Concat(group.GetEnemyNpcList());
        // The troops with a visible arrow have to be the very units in Aims, with none missing and
        // none too many.
        Assert.Equal(battle.Aims, troops.Where(troop => troop.targetArrowHolder.ActiveSelf).Select(troop => troop.Unit!));
        // Targets on the attacker's own side are left out. Union counts a place once even if it is
        // both hit and around the aim: targets at 1 and 2 with places 2 and 3 make three lit
        // cells.
        var reached = battle.Targets.Where(unit => unit.IsEnemy != battle.AttNpc!.IsEnemy).Select(unit => (unit.IsEnemy, unit.Index)).Union(around);
        Assert.Equal(reached.Count(), group.Object.GetAllBelow<GridAnimationController>().Count(cell => cell._OnTarget.ActiveSelf));
    }

    /// <summary>
    /// The forest has a picture of its own for winter and for fall, while the desert keeps its
    /// plain one in winter. The season is set before Start, so that the screen finds it when it
    /// chooses the field.
    /// </summary>
    [Theory]
    [InlineData(SeasonIdx.Winter, 1705, "battle_forest_snow")]
    [InlineData(SeasonIdx.Winter, 1606, "battle_plain_lord_snow")]
    [InlineData(SeasonIdx.Winter, 3305, "battle_desert")]
    [InlineData(SeasonIdx.Fall, 1705, "battle_forest_autumn")]
    [InlineData(SeasonIdx.Spring, 1705, "battle_forest")]
    public void Fields_look_as_the_season_wants_it_where_winter_comes(SeasonIdx season, int army, string field)
    {
        using var pictures = GameContent.ShowPictures();
        User.Player.UpdateESeasonID((int)season);
        Assert.Equal(field, Start(army, 17, 0).Screen.battleZone.BackgroundRenderer.Picture!.Name);
    }

    /// <summary>
    /// Each name in MapsKit.Weather must have a prefab below Prefabs/Effects, so a new kind of
    /// weather needs its template before this passes.
    /// </summary>
    [Fact]
    public void Whatever_moves_on_a_field_has_a_template() =>
        Assert.DoesNotContain(MapsKit.Weather.Values, name => !Prefabs.Exists($"Prefabs/Effects/{name}"));

    /// <summary>
    /// Each entry pairs a name, which becomes the message of a failed test, with the harm to be
    /// done. The harm is repeated while the battle runs, so an action has to bear being run on a
    /// group that it has already damaged.
    /// </summary>
    public static TheoryData<string, Action<VBattleGroup>> Mishaps => new()
    {
        { "a motion without its marks", group => group.PlayerUnitList.Concat(group.EnemyNpcList)
            .First().animControllers.ForEach(figure => figure._animator.Plan = null) },
        { "figures that are not there", group => group.EnemyNpcList.ForEach(troop => troop.units.ForEach(unit => unit.Object.Destroy())) },
        { "missiles that are lost", group => group.Object.GetAllBelow<BaseBattleProjectile>().ForEach(missile => missile.Object.Destroy()) },
    };

    [Theory]
    [MemberData(nameof(Mishaps))]
    public void Nothing_that_is_shown_holds_a_battle_up(string mishap, Action<VBattleGroup> happen)
    {
        var (screen, decided) = Start(1706, 17, 3);
        // The condition is also the hook that does the harm. It strikes whenever RunUntil asks, so
        // figures and missiles that appear later are hit as well, and it stops once the result is
        // open.
        _game.RunUntil(() =>
        {
            if (!BattleResultPanel.IsOpen)
                happen(screen._battleGroup);
            return BattleResultPanel.IsOpen;
        }, TooLong);
        Assert.True(decided.Result == screen._battleGroup.Result, mishap);
        // The same winner is not enough: the soldiers left on both sides must also be those that
        // the rules reckoned, though the figures showing the blows were broken.
        Assert.Equal((decided.Attackers.Soldiers, decided.Defenders.Soldiers), (screen._battleGroup.CurrentAttackHP, screen._battleGroup.CurrentDefanceHP));
    }

    [Fact]
    public void A_line_that_was_lost_in_the_middle_takes_nothing_from_the_result()
    {
        var (screen, decided) = Start(1706, 24, 0);
        // The battle must be under way when User is emptied, so that the screen has to finish with
        // what it already holds.
        _game.RunUntil(() => screen._battleGroup.Battle?.TurnCount == 2, TooLong);
        User.Reset(); // as when all is told anew
        _game.RunUntil(() => BattleResultPanel.IsOpen, TooLong);
        _game.Run(4);
        // Code less 5 is the number of stars: a Code of 8 asks for three shown among Star0 to
        // Star4.
        Assert.Equal(decided.Code - 5, Enumerable.Range(0, 5).Count(i => _game.IsShown($"Star{i}")));
    }

    [Fact]
    public void Whoever_was_attacked_sees_how_it_ended_for_him()
    {
        // Start cannot be used here, because the sides have to be changed after Prepare has filled
        // them and before the screen is created.
        var decided = StagedBattle.Prepare(1706, 24, 0);
        var sides = User.BattleInfo;
        // The player's data goes to the enemy's seat before the attacker is renamed; in the other
        // order the player would be called Livia too.
        sides.BattleEnemyData = sides.BattleUserData!.Clon();
        sides.BattleUserData.PlayerName = "Livia";
        Prefabs.Create<VSingleBattle>("Battle/BattleType/VMBattlePlay", _game.Root);
        _game.RunFrame();
        StagedBattle.Announce(decided); // she has won
        _game.RunUntil(() => BattleResultPanel.IsOpen, TooLong);
        _game.Run(4);
        // The attacker's victory is counted in skulls by the same reckoning as stars, and no star
        // may be seen beside them.
        Assert.Equal((decided.Code - 5, false), (Enumerable.Range(0, 5).Count(i => _game.IsShown($"Skull{i}")), _game.IsShown("Star0")));
    }

    [Fact]
    public void A_click_on_a_troop_tells_about_it()
    {
        var (screen, _) = Start(1704, 17, 3);
        _game.RunUntil(() => screen._battleGroup.Battle?.TurnCount == 2, TooLong);
        // One troop of each side is tapped, since both must answer with a page that ends in their
        // own full number of soldiers.
        foreach (var troop in (VBattleNpc[])[screen._battleGroup.PlayerUnitList[0], screen._battleGroup.EnemyNpcList[0]])
        {
            _game.Tap(troop.Object.Name);
            var page = _game.Find<HeroBattleInfoPopup>("HeroBattleInfoPopup");
            Assert.EndsWith($" {troop.Unit!.MaxSolderCount}", page.heroInfoSection._lbHeroSoldier.Text, StringComparison.Ordinal);
            page.ClosePopup(false);
            // The closed page gets a second to leave before the next troop is tapped.
            _game.Run(1);
        }
        // This window is left open on purpose while the battle runs to its end, for the result has
        // to clear away whatever popup is still shown.
        var reader = screen._battleGroup.PlayerUnitList[0];
        HeroSoldierPopup.Open(reader.hero, reader.heroSoldier.idx, 0, startsWithSkill: false);
        Assert.True(_game.IsShown("HeroSoldierPopup"));
        _game.RunUntil(() => BattleResultPanel.IsOpen, TooLong);
        Assert.True(ShownPopups.IsEmpty);
    }

    [Fact]
    public void The_window_about_a_troop_follows_the_fight()
    {
        var (screen, _) = Start(1704, 17, 3);
        _game.RunUntil(() => screen._battleGroup.Battle?.TurnCount == 2, TooLong);
        var troop = screen._battleGroup.EnemyNpcList[0];
        _game.Tap(troop.Object.Name);
        // This keeps the label and not its text, so the last line reads what the window shows by
        // then, without its having been opened anew.
        var soldiers = _game.Find<HeroBattleInfoPopup>("HeroBattleInfoPopup").heroInfoSection._lbHeroSoldier;
        var before = soldiers.Text;
        _game.RunUntil(() => troop._myPortrait!._hpBG.FillAmount > 0.5f, TooLong);
        Assert.NotEqual(before, soldiers.Text);
    }

    [Fact]
    public void A_battle_can_be_ended_as_soon_as_enough_was_seen()
    {
        var (screen, decided) = Start(1704, 17, 3);
        // The limit is the last turn without the button: in that turn the countdown reads 1, and
        // one turn later btn_skip can be tapped.
        var limit = Tables.GetVIPByLevel().PveBattleSkipNormal;
        _game.RunUntil(() => screen._battleGroup.Battle?.TurnCount == limit, TooLong);
        Assert.Equal(("1", false), (screen._btnSkipCountdown.Text, _game.IsShown("btn_skip")));
        _game.RunUntil(() => screen._battleGroup.Battle?.TurnCount > limit, TooLong);
        _game.Tap("btn_skip");
        _game.Run(0.5);
        Assert.True(BattleResultPanel.IsOpen);

        _game.Run(4);
        var winners = screen._resultPanel.Object.GetAllBelow<VBattleNpc>()
            .Where(troop => troop.Object.Name.StartsWith("EnemyNPC", StringComparison.Ordinal)).ToArray();
        // The comparison below says something only if some defenders fell and some still stand, so
        // this first makes sure that the seed gives such a battle.
        Assert.InRange(decided.Defenders.Units.Count, 1, winners.Length - 1);
        // Those who fell are on the result as well, but lie in the state "Die"; the ones not in it
        // must be as many as the units the rules left.
        Assert.Equal(decided.Defenders.Units.Count, winners.Count(troop => !troop.Object.GetBelow<Animator>()!.IsInState("Die")));
    }

    /// <summary>
    /// Counts the turns to wait with no pass, with one and with both, against an army and against a
    /// player.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Each_pass_spares_turns_whoever_the_enemy_is(bool isPlayer)
    {
        List<int> turns = [];
        foreach (var (first, second) in new[] { (false, false), (true, false), (true, true) })
        {
            User.Player.korvantPass = first;
            User.Player.p2ePass = second;
            var decided = StagedBattle.Prepare(1704, 17, 3);
            // With BattleEnemyData filled and _BattleArmy empty the enemy is a player. This has to
            // be done before the screen is created.
            if (isPlayer)
            {
                User.BattleInfo.BattleEnemyData = User.BattleInfo.BattleUserData!.Clon();
                User.Player._BattleArmy = null;
            }
            var screen = Prefabs.Create<VSingleBattle>("Battle/BattleType/VMBattlePlay", _game.Root);
            _game.RunFrame();
            StagedBattle.Announce(decided);
            // A button that is there at once counts as 0 turns; otherwise the countdown tells how
            // many are left.
            turns.Add(_game.IsShown("btn_skip") ? 0 : int.Parse(screen._btnSkipCountdown.Text, CultureInfo.InvariantCulture));
            screen.Object.DestroyNow();
        }
        // The numbers may not rise from one row to the next: 5, 3, 3 would pass and 3, 5, 0 would
        // not. The next line asks besides that the first pass spares at least one turn.
        Assert.Equal(turns.Order().Reverse(), turns);
        Assert.True(turns[0] > turns[1]);
    }

    /// <summary>The left-overs of a battle must not get into the next one, however soon or late the player goes on.</summary>
    [Theory]
    [InlineData(0.2)]
    [InlineData(6)]
    public void A_battle_that_was_left_is_seen_again_from_its_first_blow(double rest)
    {
        const int Seed = 3;
        var (screen, _) = Start(1704, 17, Seed);
        var group = screen._battleGroup;
        var limit = Tables.GetVIPByLevel().PveBattleSkipNormal;
        _game.RunUntil(() => group.Battle?.TurnCount > limit, TooLong);
        _game.Tap("btn_skip");
        _game.Run(rest);
        WatchAgain();
        _game.Run(0.2);
        _game.Tap("btn_skip"); // before anybody has struck
        _game.Run(rest);

        List<string> shown = [];
        // The handler is hung in after two battles were broken off, and goes to a Battle without
        // one. A step left over from either of them would add a line that TellRules does not have.
        group.OnTurnCount += _ => group.Battle!.Told ??= _ => shown.Add(Tell(group.Battle!));
        WatchAgain();
        // Waits for the decision and not for the panel, because the steps below need the time
        // between the two, when the winners cheer.
        _game.RunUntil(() => group.Result != Rules.Running, TooLong);
        Assert.Equal(TellRules(Seed).Skip(1), shown);

        _game.Run(0.2);
        _game.Tap("btn_skip"); // while the winners cheer
        _game.Run(0.2);
        WatchAgain();
        _game.Run(3);
        // Had the cheer that was cut short gone on by itself, it would have opened the result over
        // the battle now being watched.
        Assert.False(BattleResultPanel.IsOpen);
    }

    [Fact]
    public void Who_beats_the_last_army_of_a_city_is_told_what_its_people_give()
    {
        var told = Array.Empty<ResourcePair>();
        PopupEventDispatcher.GetInstance().OpenAlarmResourceEvent.Add((rewards, _) => told = rewards);
        Start(106, 30, 3);
        // The rewards are put in place while the battle runs, before the result reads them. Coins
        // from both lists are added up, 10 + 5 = 15, and the 2 of AwakenA follow on their own.
        User.FirstReward = [new(10, Enums.AllResourceType.Coin, 0)];
        Tables.isNpcAllClaerAlarm = true;
        Tables.NpcAllClearBonus = [new(2, Enums.AllResourceType.AwakenA), new(5, Enums.AllResourceType.Coin, 0)];
        _game.RunUntil(() => BattleResultPanel.IsOpen, TooLong);
        _game.Tap("btnExit");
        Assert.Equal([(Enums.AllResourceType.Coin, 15), (Enums.AllResourceType.AwakenA, 2)], told.Select(reward => (reward.resourceType, reward.count)));
        // The alarm has to be off after the telling, so that it does not come again with the next
        // battle.
        Assert.False(Tables.isNpcAllClaerAlarm);
    }

    [Fact]
    public void What_a_first_victory_brings_is_read_as_often_as_it_is_watched()
    {
        Start(106, 30, 3);
        // The reward is set once and read twice, so the panel must leave it in User for the second
        // showing.
        User.FirstReward = [new(110, Enums.AllResourceType.Coin)];
        List<ResourcePair[]> read = [];
        for (var times = 0; times < 2; times++)
        {
            _game.RunUntil(() => BattleResultPanel.IsOpen, TooLong);
            read.Add([.. _game.Find<BattleResultPanel>("ResultPopUp")._rewardDragListPlayer.GetButtons().Cast<BattleResultRewardButton>()
                .Select(spoil => spoil.Info)]);
            WatchAgain();
            _game.Run(0.5);
        }
        Assert.Contains(read[0], spoil => spoil is { count: 110, resourceType: Enums.AllResourceType.Coin });
        Assert.Equal(read[0], read[1]);
    }

    [Fact]
    public void The_herald_marks_all_that_he_doubles()
    {
        Start(101, 30, 3);
        User.receiveExploit = 20;
        User.FirstReward = [new(110, Enums.AllResourceType.Coin)];
        _game.RunUntil(() => BattleResultPanel.IsOpen, TooLong);
        var panel = _game.Find<BattleResultPanel>("ResultPopUp");
        // The button is pressed and not released, as the marks have to appear while the finger is
        // still down.
        PointerListener.Of(panel._btnWatchAdForDoubleReward.Object).Press(true);
        var marked = panel._rewardDragListPlayer.GetButtons().Cast<BattleResultRewardButton>().Where(amount => amount._twice.ActiveSelf);
        Assert.Equal([Enums.AllResourceType.Exploit, Enums.AllResourceType.Coin], marked.Select(amount => amount.Info.resourceType));
    }

    [Fact]
    public void Who_is_let_go_by_his_lord_while_he_beats_somebody_else_reads_of_no_victory_over_him()
    {
        Start(101, 30, 3);
        // The same lord stands in the battle and in the occupation, and the release names him by
        // his number 7. It arrives between the start and the result, which then has to leave out
        // the place.
        User.BattleInfo.Lord = new() { OwnerPlayerID = 7 };
        User.Occupation.AddPlayerOccupation(new() { _lordPlayer = User.BattleInfo.Lord });
        SMReceiveManager.GetInstance().netReciveOccupation.ScOccupationRelease(new VassalReleased { Lord = 7, LordName = "Orsin" });
        _game.RunUntil(() => BattleResultPanel.IsOpen, TooLong);
        Assert.False(_game.Find<BattleResultPanel>("ResultPopUp")._place.Object.ActiveSelf);
    }

    [Fact]
    public void The_find_comes_after_all_amounts_each_time_that_a_battle_is_watched()
    {
        const int Part = 2, Sword = 1013;
        Start(106, 30, 3);
        (User.receiveCoin, User.BattleResultItemListId, User.BattleResultItemListType, User.BattleResultItemListCount) = (50, [Sword], [Part], [1]);
        for (var times = 0; times < 2; times++)
        {
            _game.RunUntil(() => BattleResultPanel.IsOpen, TooLong);
            var panel = _game.Find<BattleResultPanel>("ResultPopUp");
            var amounts = panel._rewardDragListPlayerSmall.GetButtons();
            Assert.NotEmpty(amounts);
            // When the result opens, the box with the find must still be hidden. The second round
            // proves that watching again hides it once more, though it was already seen.
            Assert.False(panel._lbRewardItemBox.Object.ActiveInHierarchy);
            _game.RunUntil(() => panel._lbRewardItemBox.Object.ActiveInHierarchy, TooLong);
            Assert.All(amounts, amount => Assert.True(amount.Object.ActiveInHierarchy));
            WatchAgain();
            _game.Run(0.5);
        }
    }

    /// <summary>
    /// Needs a result panel that can be found, so a battle must have been brought to its result
    /// before this is called.
    /// </summary>
    void WatchAgain() => _game.Tap(_game.Find<BattleResultPanel>("ResultPopUp")._btnReplay.Name);
}
