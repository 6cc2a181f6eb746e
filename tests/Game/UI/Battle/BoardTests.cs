/*
 * Plays raids on a beast and battles between guilds on the board where many rings fight at once.
 * StagedRaid.Prepare decides a raid, StagedRaid.Divide follows where two guilds are to meet, and
 * VMultiBattle.Open starts the telling. The tests then let time run and look at the rings, the
 * lists of troops, the lair and the result. Hear gathers telling lines of the log in _faults
 * during each test, so that a board which strays from the decided battle is noticed.
 */
namespace Tamberlow.Game.Tests.UI.Battle;

[Collection(RunningGame.Name)]
public sealed class BoardTests : IDisposable
{
    const int Raids = 6;
    const double TooLong = 600;

    readonly Headless _game = FieldContent.Start(framesPerSecond: 12);
    readonly List<string> _faults = [];

    public BoardTests()
    {
        Prefabs.Create("Battle/Effect/EffectsPool", null);
        Log.Written += Hear;
    }

    public void Dispose()
    {
        // The log outlives the test, so without this the handler would go on collecting lines
        // written by later ones.
        Log.Written -= Hear;
        _game.Dispose();
    }

    void Hear(LogLevel level, string line)
    {
        // A line counts as a fault if it holds one of these three phrases, in this very spelling.
        // A change to the wording in the log would make the tests deaf to it.
        if (line.Contains("not matching", StringComparison.Ordinal) || line.Contains("in vain", StringComparison.Ordinal)
            || line.Contains("stood still", StringComparison.Ordinal))
            _faults.Add(line);
    }

    (VMultiBattle Screen, MultiBattle Decided) Start(int beast, int players, int seed, int rings = 0)
    {
        // The level handed over is two above that of the beast, so it moves with the tables and is
        // not a fixed number.
        var decided = StagedRaid.Prepare(beast, Tables.GetBattleBoss(beast)!.NPCLevel + 2, players, seed, rings);
        var screen = Prefabs.Create<VMultiBattle>("Battle/BattleType/VMMultiBattlePlay", _game.Root);
        screen.Open(Enums.ScType.NPCMultyBattlePlay);
        return (screen, decided);
    }

    [Fact]
    public void The_board_tells_what_the_server_has_decided()
    {
        for (var seed = 0; seed < Raids; seed++)
        {
            // Beast and players grow with the seed, and odd seeds ask for 4 rings while even ones
            // pass 0. Seed 1, for example, is beast 2 against three players with 4 rings.
            var (screen, decided) = Start(1 + seed, 2 + seed, seed, rings: seed % 2 * 4);
            if (seed == 1)
                User.Reset(); // the line was lost and is back: all is told anew
            _game.RunUntil(() => BattleResultPanel.IsOpen, TooLong);
            var shown = screen.Battle;
            Assert.Empty(_faults);
            // The turn and what is left on both sides must agree at the end, besides the verdict,
            // so a board that reaches the right winner by another way still fails.
            Assert.Equal((decided.CurrentTurn, decided.Score.attackHP, decided.Score.defanceHP),
                (shown.CurrentTurn, shown.Score.attackHP, shown.Score.defanceHP));
            Assert.Equal(decided.Score.Verdict, shown.Score.result);
            screen.Object.DestroyNow();
        }
    }

    /// <summary>The beast's chest lies in its box, and the hammer and the purse beside it are seen too.</summary>
    [Fact]
    public void A_result_shows_all_things_that_a_beast_had()
    {
        // The three lists belong together by position: the first thing is a chest with the lair's
        // own number, the second two hammers, the third a purse. The purse has the same type as
        // the chest, so the number must decide which of them goes into the box.
        const int Purse = 3003, Hammer = 1013, Chest = 3, ThingToUse = 5;
        _ = GameContent.Tables;
        var lair = Tables.GetBattleBoss(1)!;
        (User.BattleResultItemListType, User.BattleResultItemListId, User.BattleResultItemListCount) =
            ([Chest, ThingToUse, Chest], [lair.EItemID[0], Hammer, Purse], [1, 2, 1]);
        var sheet = Prefabs.Create<BattleResultPanel>("Prefabs/Battle/UICombatResult", _game.Root);
        sheet.SetResultPanel("", "", 10, 0, 0, false, false);
        Assert.Equal(lair.EItemID[0], sheet._lbRewardItemBox.ItemGameInfo?.idx);
        // The first button is passed over; after it come the two things that did not go into the
        // box, in the order of the lists.
        Assert.Equal([(Hammer, 2), (Purse, 1)],
            sheet._rewardDragListPlayerSmall.GetButtons().Cast<BattleResultRewardButton>().Skip(1).Select(thing => (thing.Info!.ItemId, thing.Info.count)));
    }

    /// <summary>
    /// The name becomes the message of a failed test, and the action is run again and again while
    /// the raid lasts. The last entry ends the tasks of the ring itself, so the board has to get on
    /// without an answer from it.
    /// </summary>
    public static TheoryData<string, Action<VMultiBattleGroup>> Mishaps => new()
    {
        { "a motion without its marks", ring => ring.PlayerUnitList.ForEach(troop => troop.animControllers.ForEach(figure => figure._animator.Plan = null)) },
        { "figures that are not there", ring => ring.EnemyNpcList.ForEach(troop => troop.units.ForEach(unit => unit.Object.Destroy())) },
        { "missiles that are lost", ring => ring.Object.GetAllBelow<BaseBattleProjectile>().ForEach(missile => missile.Object.Destroy()) },
        { "a ring that is gone", ring => ring.StopAllTasks() },
    };

    [Theory]
    [MemberData(nameof(Mishaps))]
    public void Nothing_makes_a_board_wait_for_ever(string mishap, Action<VMultiBattleGroup> happen)
    {
        var (screen, _) = Start(1, 2, 3);
        // The condition harms the first ring it finds each time it is asked, until the result
        // opens. Only the end is demanded here, not the outcome, and the waiting may take four
        // times as long as usual.
        _game.RunUntil(() =>
        {
            if (!BattleResultPanel.IsOpen)
                happen(screen.Object.GetBelow<VMultiBattleGroup>()!);
            return BattleResultPanel.IsOpen;
        }, 4 * TooLong);
        Assert.True(BattleResultPanel.IsOpen, mishap);
    }

    [Fact]
    public void There_is_one_beast_before_its_lair_or_in_its_ring_and_at_last_it_lies_at_home()
    {
        const int Beast = 2, Players = 6;
        VMultiBattle? screen = null;
        // Looks for a seed with which the attackers win, as the beast has to fall for this test. A
        // raid that ends otherwise has its screen destroyed before the next is tried, and the last
        // one started is the one watched.
        for (var seed = 0; screen?.Battle is null || User.CorpBattleIsWin != MultiBattleResult.AttackersWon; seed++)
        {
            screen?.Object.DestroyNow();
            (screen, _) = Start(Beast, Players, seed);
        }
        var name = Tables.GetBattleBoss(Beast)!.imageName;
        HashSet<(bool IsAtHome, bool IsInRing)> places = [];
        var lies = false;
        _game.RunUntil(() =>
        {
            // Nothing is gathered once the result is open, because the lair is hidden by then and
            // would add a pair that does not belong to the fight.
            if (BattleResultPanel.IsOpen)
                return true;
            var inRing = screen.Object.GetAllBelow<VMultiBattleGroup>().SelectMany(ring => ring.EnemyNpcList)
                .Where(unit => unit.heroSoldier.SoldierUnit == name);
            // Each look adds the pair of where the beast is seen, and a figure faded to nothing
            // does not count as being in the ring. The set keeps a pair once, so being in both
            // places or in neither, even for a single look, would remain in it.
            places.Add((screen._lair.Object.GetBelow<Figure>() is not null, inRing.Any(unit => unit.Object.GetBelow<Figure>()!.Color.A > 0)));
            // This is overwritten at each look, so what counts is how the beast lay at the last
            // one before the result.
            lies = screen._lair.Object.GetBelow<Animator>()?.IsInState("Die") == true;
            return false;
        }, TooLong);
        Assert.Equal([(true, false), (false, true)], places);
        Assert.True(lies);
        Assert.False(screen._lair.Object.ActiveInHierarchy); // the result shows it among its own
    }

    [Fact]
    public void A_beast_that_fell_does_not_stand_among_the_winners()
    {
        const int Beast = 1, Players = 2, Level = 13;
        var seed = 0;
        // Looks for a raid that the defenders win although the last of their troops has fallen.
        // The loop stops right after the Prepare that fits, so the screen opened below shows that
        // raid.
        while (StagedRaid.Prepare(Beast, Level, Players, seed) is var raid
            && (raid.Score.Verdict != MultiBattleResult.DefendersWon || raid.Troops[BoardGroup.Defending][^1].IsStanding))
            seed++;
        var screen = Prefabs.Create<VMultiBattle>("Battle/BattleType/VMMultiBattlePlay", _game.Root);
        screen.Open(Enums.ScType.NPCMultyBattlePlay);
        _game.RunUntil(() => BattleResultPanel.IsOpen, TooLong);
        var name = Tables.GetBattleBoss(Beast)!.imageName;
        // Without a figure on the screen the next check would pass for nothing.
        Assert.NotEmpty(screen.Object.GetAllBelow<UnitTransform>());
        Assert.DoesNotContain(screen.Object.GetAllBelow<UnitTransform>(), unit => unit.Object.Name.StartsWith(name, StringComparison.Ordinal));
    }

    [Fact]
    public void A_guild_that_has_won_is_shown_by_somebody_who_still_stands()
    {
        StagedRaid.Prepare(1, 36, players: 22, seed: 0, rings: 9);
        StagedRaid.Divide();
        var screen = Prefabs.Create<VMultiBattle>("Battle/BattleType/VMMultiBattlePlay", _game.Root);
        screen.Open(Enums.ScType.HarborBattleStart);
        _game.RunUntil(() => BattleResultPanel.IsOpen, TooLong);
        // The figures on the result get time to take their poses before their state is read.
        _game.Run(4);
        Assert.Equal(MultiBattleResult.AttackersWon, screen.Battle.Score.result);
        Assert.Contains(screen.Object.GetBelow<BattleResultPanel>()!.Object.GetAllBelow<VBattleNpc>(), troop =>
            troop.Object.Name.StartsWith("Player", StringComparison.Ordinal) && !troop.Object.GetBelow<Animator>()!.IsInState("Die"));
    }

    [Fact]
    public void In_a_crowd_the_players_own_fight_is_the_largest_and_the_only_one_that_speaks()
    {
        StagedRaid.Prepare(1, 36, players: 22, seed: 0, rings: 9);
        StagedRaid.Divide();
        var screen = Prefabs.Create<VMultiBattle>("Battle/BattleType/VMMultiBattlePlay", _game.Root);
        screen.Open(Enums.ScType.HarborBattleStart);
        var player = User.Player.GetOwnerPlayerID();
        var rings = screen.Object.GetAllBelow<VMultiBattleGroup>();
        // The ring is looked up anew at each call, because the player's troop can move to another
        // one or be gone. Null means that he stands in no ring.
        VMultiBattleGroup? FindOwn() =>
            rings.Find(ring => Array.Exists(screen.Battle.Groups[ring.GroupNo].Troops, troop => troop?.Player?.OwnerPlayerID == player));
        _game.Run(2);
        Assert.Equal(FindOwn(), rings.MaxBy(ring => ring.Object.Scale.X));
        Assert.Equal([FindOwn()], rings.Where(ring => !ring.IsSilent));
        _game.RunUntil(() => FindOwn() is null, TooLong);
        _game.Run(0.2);
        // Once he is out, exactly one ring may still speak, or Single throws, and it has to be one
        // with a fight going on.
        Assert.True(rings.Single(ring => !ring.IsSilent).IsFighting); // he looks at the others
    }

    [Theory]
    [InlineData(4, 4)]
    [InlineData(10, 9)]
    [InlineData(18, 9)]
    [InlineData(50, 25)]
    public void Nobody_fights_below_a_list_folded_or_open(int players, int rings)
    {
        // Places are measured from the middle of the window, so its edges lie at minus and plus
        // HalfWindow. HalfRing is half the width of a ring at scale 1.
        const float HalfWindow = UIRoot.TargetWidth / 2f, HalfRing = 250;
        StagedRaid.Prepare(1, 12, players, seed: 3, rings);
        StagedRaid.Divide();
        var screen = Prefabs.Create<VMultiBattle>("Battle/BattleType/VMMultiBattlePlay", _game.Root);
        screen.Open(Enums.ScType.HarborBattleStart);
        _game.Run(2);
        var nearness = screen._field.Scale.X;
        AssertFree();
        screen._attackerList.Fold(false);
        _game.Run(1);
        AssertFree();
        // An open list takes more room, so the field has to shrink to keep the rings clear of it.
        Assert.True(screen._field.Scale.X < nearness);

        void AssertFree()
        {
            // A ring without players is passed over, as nobody of theirs could be hidden there.
            foreach (var ring in screen.Object.GetAllBelow<VMultiBattleGroup>().Where(ring => ring.PlayerUnitList.Count > 0))
            {
                // A ring lies on the field, so its place and its size are both multiplied by the
                // field's scale. At a field scale of 0.8 and a ring scale of 1, half a ring is 200
                // wide.
                var place = screen._field.Position.X + ring.Object.Position.X * screen._field.Scale.X;
                var half = HalfRing * ring.Object.Scale.X * screen._field.Scale.X;
                // The left edge has to stay clear of the attackers' list and the right edge,
                // below, of the defenders' list.
                Assert.InRange(place - half, screen._attackerList.Room - HalfWindow, HalfWindow);
                Assert.InRange(place + half, -HalfWindow, HalfWindow - screen._defenderList.Room);
            }
        }
    }

    [Theory]
    [InlineData(2, 2)]
    [InlineData(3, 1)]
    [InlineData(5, 1)]
    public void Who_has_nobody_to_fight_waits_behind_the_others_in_the_middle_of_his_place(int players, int waiting)
    {
        var (screen, _) = Start(2, players, 3);
        // The rings are read when the first of them is busy, for by then the troops have marched
        // up.
        _game.RunUntil(() => screen.Object.GetAllBelow<VMultiBattleGroup>().Exists(ring => ring.IsBusy), TooLong);
        var rings = screen.Object.GetAllBelow<VMultiBattleGroup>();
        // A ring that has an enemy but no fight holds a troop that waits for its turn.
        var alone = rings.FindAll(ring => !ring.IsFighting && ring.EnemyNpcList.Count > 0);
        var fights = rings.FindAll(ring => ring.IsFighting);
        Assert.Equal((waiting, players), (alone.Count, fights.Count));
        foreach (var bar in alone.ConvertAll(ring => ring._enemyComponent))
        {
            // Whoever waits has to be in line with one of the fights, to within one unit across.
            Assert.Contains(fights, fight => MathF.Abs(fight.Object.WorldPosition.X - bar.Object.WorldPosition.X) < 1);
            Assert.True(bar._standard.Object.ActiveInHierarchy);
        }
        // The lowest of those waiting may not be below the highest fight, with 1 allowed for
        // rounding. A standard is shown over those who wait and not over the players who fight.
        Assert.True(alone.Min(ring => ring.Object.Position.Y) >= fights.Max(ring => ring.Object.Position.Y) - 1);
        Assert.DoesNotContain(fights, ring => ring._myComponent._standard.Object.ActiveInHierarchy);
    }

    [Fact]
    public void Whoever_is_left_in_a_row_comes_to_its_middle()
    {
        var (screen, _) = Start(2, 3, 3);
        var rings = screen.Object.GetAllBelow<VMultiBattleGroup>();
        var farthest = rings.Max(ring => ring.Foot.Z);
        // The test needs two rings in the farthest row, so that one can be emptied and the other
        // is left alone in it.
        Assert.Equal(2, rings.Count(ring => ring.Foot.Z == farthest));
        // The waiting ends with an empty ring in that row after the first turn, or with the
        // result, as && binds before ||. The check below rules out the second ending.
        _game.RunUntil(() => rings.Exists(ring => ring.PlayerUnitList.Count + ring.EnemyNpcList.Count == 0 && ring.Foot.Z == farthest)
            && screen.Battle.CurrentTurn > 1 || BattleResultPanel.IsOpen, TooLong);
        Assert.False(BattleResultPanel.IsOpen);
        // Only X and Z are laid down, X = 0 being the middle of the row; the height is taken from
        // the ring itself.
        Assert.Contains(rings, ring => ring.Foot == ring.Foot with { X = 0, Z = farthest });
    }

    [Fact]
    public void Who_is_out_stands_below_all_others_in_the_list()
    {
        var (screen, _) = Start(3, 5, 3);
        _game.RunUntil(() =>
        {
            foreach (var list in (TroopList[])[screen._attackerList, screen._defenderList])
            {
                // False sorts before true, so a list equal to its sorted self has its dead marks
                // at the bottom. This is checked at each look and for both sides, not just at the
                // end.
                var rows = list.Object.GetAllBelow<MultiBattleTroopUI>().ConvertAll(row => row.deadMark.ActiveSelf);
                Assert.Equal(rows.Order(), rows);
            }
            return BattleResultPanel.IsOpen;
        }, TooLong);
        Assert.True(BattleResultPanel.IsOpen);
    }

    [Fact]
    public void Nobody_strikes_before_all_have_marched_up()
    {
        var (screen, _) = Start(1, 9, 3);
        // Right after Open no troop is there yet, so the ones found later have marched up in the
        // meantime.
        Assert.Empty(screen.Object.GetAllBelow<VBattleNpc>());
        _game.RunUntil(() => screen.Object.GetAllBelow<VMultiBattleGroup>().Exists(ring => ring.IsBusy), TooLong);
        // At the first blow each of the nine players must have a ring which no longer expects
        // anybody on either side.
        Assert.Equal(9, screen.Object.GetAllBelow<VMultiBattleGroup>()
            .Count(ring => ring.PlayerUnitList.Count > 0 && !ring.Expects(BoardGroup.Attacking) && !ring.Expects(BoardGroup.Defending)));
    }

    [Fact]
    public void A_log_that_tells_otherwise_is_reported_and_followed()
    {
        var (screen, _) = Start(1, 2, 3);
        // Each entry of the log gets a seed that the staged raid did not have, before a pairing
        // has ended.
        User.BattleLog.ForEach(entry => entry.Seed = 77);
        var seeds = new List<int>();
        screen.Battle.PairingEnded += ring => seeds.Add(ring.rndSeedIndex);
        _game.RunUntil(() => seeds.Count > 0, TooLong);
        // The ring ends with the seed of the log and not its own, so the log is followed. The
        // report gets into _faults because its line also holds one of the phrases that Hear
        // listens for.
        Assert.Equal(77, seeds[0]);
        Assert.Contains("Data miss match", _faults[0], StringComparison.Ordinal);
    }

    [Fact]
    public void Two_guilds_meet_and_the_player_sees_his_own_side_in_blue()
    {
        StagedRaid.Prepare(1, 12, 6, 3, rings: 4);
        StagedRaid.Divide();
        var screen = Prefabs.Create<VMultiBattle>("Battle/BattleType/VMMultiBattlePlay", _game.Root);
        // The screen is opened twice, first to wait and then to fight, and the Hud must not be
        // seen while it waits.
        screen.Open(Enums.ScType.HarborBattleWaitting);
        Assert.False(_game.IsShown("Hud"));
        screen.Open(Enums.ScType.HarborBattleStart);
        _game.Run(2);
        Assert.Equal(("Owls of Varrow", "Harbour Watch"), (screen._attackers._name.Text, screen._defenders._name.Text));
        Assert.Equal("gauge_korvantHP_meter_01", ((Sprite)screen._defenders._hpBar.Fill!).SpriteName);
        // Four rings were asked for, but six players in two guilds make three pairs, so three are
        // ready.
        Assert.Equal(3, screen.Battle.Groups.Count(ring => ring.IsBattleReady));
    }
}
