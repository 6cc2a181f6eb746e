/*
 * Plays the arena by touch against the server of the CityGame fixture: fights, replay, prize,
 * gear, line-up and talents. Each test calls city.Enter first, which prepares the player on the
 * server and sets _game; the helpers below need it. Open leads from the city to the challengers,
 * Fight taps one of them, Watch waits for the result and Leave closes it. What the game believes
 * is read from User.Colosseum and ArenaSetting, and a restart shows what the server has kept. The
 * fixture is one object for the whole class, so the tests share it.
 */
namespace Tamberlow.Journeys.Tests;

/// <summary>A steward's heroes go to the arena.</summary>
[Trait("Category", "Journey")]
public sealed class ArenaJourney(CityGame city) : IClassFixture<CityGame>
{
    const int Level = 20, Hero = 21;

    Headless _game = null!;

    static VoUdColosseumPlayer Own => User.Colosseum._playerColosseum;

    [Fact]
    public async Task From_the_first_fight_to_the_prize()
    {
        _game = city.Enter(player =>
        {
            player.Build(Level);
            player.Recruit(Hero);
            player.Heroes.ForEach(hero => hero.SetLevel(Level));
            player[AllResourceType.Point] = 100;
        });
        city.Tap("VBtnLocal"); // who comes from the region returns to the sand, too
        PopupEventDispatcher.GetInstance().OpenLargePopAction((int)Enums.TabIdx.Arena);
        city.AwaitAllAnswers();
        Assert.Contains("(Lv.", _game.TextOf("Prize3"), StringComparison.Ordinal); // which gem it is, chance decides
        // Noted before the fight, to be compared with the name the battle log gives afterwards.
        var shown = _game.TextOf("Challenger1/ChallengeBtn/PlayerName");
        Fight("Challenger1");
        Assert.True(_game.IsShown("ArenaBattle(Clone)")); // back on the sand
        Assert.Equal((1, true), (Own.BattleCountOfDay, Own.RemainBattleTime > 0));
        Assert.Equal(shown, _game.Find<VBtnColosseumReplayData>("BattleLog").Info!.DefenceNickName);

        city.Tap("Fight");
        _game.Await(() => _game.IsShown("VMBattlePlay"));
        city.Tap("btn_skip"); // it was seen before
        Leave();
        Assert.Equal(1, Own.BattleCountOfDay); // it was only watched

        city.Tap("Challenger0/ChallengeBtn"); // the heroes rest
        // Agreeing costs one of the 100 points given at the start and ends the rest, but starts no
        // fight, so Fight has to tap the same challenger again.
        city.Tap("Answers/Okbtn");
        Assert.Equal((0, 99), (Own.RemainBattleTime, User.Player.GetPoint()));
        Fight("Challenger0");
        _game.Stall(Own.RemainBattleTime); // the heroes rest while the computer sleeps
        Assert.Equal(0, Own.RemainBattleTime);

        city.Tap("AWARDBTN"); // not yet
        city.Tap("Answers/Okbtn");
        // The points change on the server behind the running game's back, so it is restarted
        // before RankingPoint is read. The count of 2 then holds the two real fights and not the
        // replay.
        await city.Server.ChangeAsync(User.Player.GetNickName(), player => player.Arena.Points = 200);
        city.Restart();
        Open();
        Assert.Equal((2, 200), (Own.BattleCountOfDay, Own.RankingPoint));
        var coin = User.Player.GetCoin();
        city.Tap("AWARDBTN");
        city.Tap("OkBtn");
        Assert.True(User.Player.GetCoin() > coin);
        city.Tap("Answers/Okbtn");
        Assert.False(_game.Find<UILabelButton>("AWARDBTN").isEnabled);
        // The day sets the fights back to 0 and the points from 200 to 100, and the prize button,
        // locked by the claim, can be used again.
        city.Pass(TimeSpan.FromDays(1)); // a new season
        Open();
        Assert.Equal((0, 100, true), (Own.BattleCountOfDay, Own.RankingPoint, _game.Find<UILabelButton>("AWARDBTN").isEnabled));
    }

    [Fact]
    public async Task Whoever_has_lost_without_his_best_heroes_is_led_to_his_team()
    {
        _game = city.Enter(player =>
        {
            player.Build(Level);
            player.Recruit(Hero);
            player.Heroes.ForEach(hero => hero.SetLevel(Level));
        });
        Open();
        await city.Server.ChangeAsync(User.Player.GetNickName(), player =>
        {
            player.Heroes[0].SetLevel(1);
            // The line-up has nine places: the id of the hero just set to level 1, then eight
            // zeros, so no stronger hero is named in it.
            player.LineUp.Heroes = [player.Heroes[0].Id, .. new double[8]];
        });
        city.Tap("Challenger0/ChallengeBtn");
        // Watch alone and not Fight, because Leave would close the result panel on which Remedy
        // stands.
        Watch();
        city.Tap("Remedy");
        city.AwaitAllAnswers();
        Assert.Equal((true, false), (_game.IsShown("Tap3"), BattleResultPanel.IsOpen));
    }

    [Fact]
    public void What_arena_points_buy_is_worn_there_and_kept()
    {
        const double Points = 100;
        _game = city.Enter(player =>
        {
            player.Build(Level);
            player.Recruit(Hero);
            player[AllResourceType.ColPoint] = (int)Points;
        });
        Open();
        city.Tap("TeamBtn");
        city.Tap("btnHero1/BtnHero/Step"); // another column of heroes opens over this one
        _game.Back();
        Assert.Equal(User.Hero.GetAllActiveHeros()[1], ArenaSetting.CurHero);
        city.Tap("btnHero0/BtnHero");
        BeRefused("BtnPutOn", "ERROR_ARENA_NO_GEAR");
        BeRefused("BtnTakeOff", "ERROR_ARENA_PLACE_FREE");
        city.Tap("BtnBuy");
        city.Tap("BtnPutOn");
        city.Tap("BtnTakeOff");
        city.Tap("BtnPutOn");
        // One piece costs 30; putting it on, taking it off and putting it on again cost nothing.
        Assert.Equal(Points - 30, User.Colosseum.GetStatPoint());
        city.Tap("Place2"); // is opened first
        city.Tap("Answers/Okbtn");
        // Opening the place and buying this piece together take 50 of the 70 points left, which is
        // why the next purchase fails with 20.
        city.Tap("BtnBuy");
        city.Tap("Place2");
        city.Tap("BtnPutOn");
        city.Tap("BtnBuy");
        city.Tap("Answers/Okbtn"); // 20 points are too few

        city.Tap("ARENATabbtn2");
        var lineUp = _game.Find<ArenaLineUpTab>("Tap3");
        // The first visible place without a hero; an owner below zero means that nobody stands
        // there.
        var place = Array.Find(lineUp._places, place => place.Object.ActiveInHierarchy && place.GetOwnerHeroId() < 0)!;
        city.Tap(place.Object.Name);
        var hero = HeroSelectPanel.SelectedButton!.UserHeroData!.OwnerHeroID;
        var slot = place.SlotIndex;
        Assert.Equal(hero, place.GetOwnerHeroId());
        var other = Array.Find(lineUp._places, other => other != place && other.Object.ActiveInHierarchy)!;
        // The hero is carried away and back again, so slot still tells his place when it is
        // checked after the restart.
        Carry(place, other);
        Carry(other, place);

        city.Tap("ARENATabbtn3");
        city.Tap("NomalChangeBtn");
        city.Tap("BtnKeep");
        Assert.Null(ArenaSetting.CurHero!.ColoTried);
        // Taken once the first change has been kept. The second one stays undecided, so after the
        // restart these numbers must be the same while ColoTried is set.
        var talents = Talents();
        city.Tap("NomalChangeBtn"); // still waits for an answer when the game ends
        _game.Back();
        Assert.True(_game.IsShown("ArenaBattle(Clone)"));

        city.Restart();
        Open();
        city.Tap("TeamBtn");
        Assert.Equal((talents, 11, 11), (Talents(), ArenaSetting.CurHero!.EColosseumItemID[0], ArenaSetting.CurHero!.EColosseumItemID[1]));
        Assert.NotNull(ArenaSetting.CurHero!.ColoTried);
        city.Tap("BtnGiveBack");
        city.Tap("Answers/Okbtn");
        city.Tap("Answers/Okbtn"); // tells the points
        // Giving the gear back returns 20 points to the 20 that were left, hence 100 - 60 = 40.
        // The first place then reads 0, and the second, which had to be opened, -1.
        Assert.Equal((Points - 60, 0, -1),
            (User.Colosseum.GetStatPoint(), ArenaSetting.CurHero!.EColosseumItemID[0], ArenaSetting.CurHero!.EColosseumItemID[1]));
        city.Tap("ARENATabbtn2");
        // SlotIndex counts from one and _places from zero.
        Assert.Equal(hero, _game.Find<ArenaLineUpTab>("Tap3")._places[slot - 1].GetOwnerHeroId());

        // No EQUIP or RELEASE may be among the requests, so the refusal has to come from the game
        // itself and not from the server.
        void BeRefused(string button, string reason)
        {
            city.Tap(button);
            Assert.Equal(L10N.GetLang(reason), SimpleDescPopup.Instance!._desc.Text);
            Assert.DoesNotContain(city.Requests, request => request is "Colosseum.EQUIP" or "Colosseum.RELEASE");
        }

        // The distance in the world divided by the root's scale is the way to drag: at a scale of
        // 0.5 a gap of 100 becomes 200. Afterwards from must be empty, so a drop that made two
        // heroes change places would not satisfy the wait.
        void Carry(VBtnHeroFormationPosition from, VBtnHeroFormationPosition to)
        {
            var way = (to.Object.WorldPosition - from.Object.WorldPosition) / Screen.RootScale;
            _game.Drag(from.Object, way.X, way.Y);
            _game.Await(() => from.IsEmpty && to.GetOwnerHeroId() == hero);
        }

        static (int, int, int) Talents() => (ArenaSetting.CurHero!.ColoLeaderShip, ArenaSetting.CurHero!.ColoBrave, ArenaSetting.CurHero!.ColoIntellect);
    }

    void Open()
    {
        city.Tap("VBtnArena");
        Assert.True(_game.IsShown("ArenaBattle(Clone)/Challengers"));
    }

    void Fight(string challenger)
    {
        city.Tap($"{challenger}/ChallengeBtn");
        EndFight();
    }

    void EndFight()
    {
        Watch();
        Leave();
    }

    /// <summary>
    /// Waits for the battle to appear before it waits for the result, and leaves the result panel
    /// open for the caller to use.
    /// </summary>
    void Watch()
    {
        _game.Await(() => _game.IsShown("VMBattlePlay"));
        _game.RunUntil(() => BattleResultPanel.IsOpen, 3_000); // no figure moves here: the field waits for each in vain
    }

    void Leave()
    {
        // The game runs on before the check, since a reward that had not appeared yet would pass
        // for one that is absent.
        _game.Run(5);
        Assert.False(_game.IsShown("Sheet/Reward0")); // nobody has died
        _game.Tap("btnExit");
        city.AwaitAllAnswers();
    }
}
