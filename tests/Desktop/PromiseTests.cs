/*
 * Compares what the client promises before a request with what has changed once the server has
 * answered. A test enters the shared CityGame, usually as a player made rich by Prosper, notes the
 * balance and the promise, then sends the request or taps through the page and checks the
 * difference. Where somebody hesitates, a question is left open while Linger lets hours pass, and
 * its price must have moved or the question must have closed. User and Tables are static, so
 * balances have to be read before the request and again after its answers are in.
 */
using System.Globalization;
using Tamberlow.Server;

namespace Tamberlow.Desktop.Tests;

/// <summary>The game shows a price or a time before the server is asked: it is what the server then takes.</summary>
public sealed class PromiseTests(CityGame city) : IClassFixture<CityGame>
{
    /// <summary>
    /// Research is both the index that Prosper writes in player.Research and the number that goes
    /// to the tables and into the request, so the two must keep counting alike.
    /// </summary>
    const int Level = 40, Research = 1;

    /// <summary>
    /// Works begun earlier today. Each makes the next one a little longer, too little to be seen after one or two, or where a
    /// work takes a few minutes.
    /// </summary>
    const int Begun = 20;

    /// <summary>Seconds that may go by until a test looks; each work of a day takes longer by more than that.</summary>
    const int Moment = 3;

    static SMSendManager Send => SMSendManager.GetInstance();

    /// <summary>
    /// Two different buildings in a row show that the promise follows the day's count: the first is
    /// begun with 20 works behind it, the second with 21.
    /// </summary>
    [Fact]
    public void Each_building_of_a_day_costs_and_takes_what_is_shown()
    {
        city.Enter(Prosper);
        foreach (var (begun, building) in new[] { (int)BuildingIdx.Bank, (int)BuildingIdx.Storehouse }.Index())
        {
            Assert.Equal(Begun + begun, User.Building.GetDayBuildingUpgradeCount());
            // Without a delay the times below would agree even if client and server counted the
            // day's works differently, and the test would prove nothing.
            Assert.True(BuildingWork.Delay(building) > 0, "a morning's building would take as long");
            var coin = User.Player.GetCoin();
            var price = BuildingWork.Price(building);
            var seconds = BuildingWork.Seconds(building);
            Send.RequestBuildingUpgrade(building, -1);
            city.AwaitAllAnswers();
            Assert.Equal(price, coin - User.Player.GetCoin());
            // The wait may already have run for up to three seconds when it is read, but it may
            // never be longer than promised.
            Assert.InRange(BuildingWork.Running(building)!.RemainTime, seconds - Moment, seconds);
        }
    }

    [Fact]
    public void Each_research_of_a_day_takes_what_is_shown()
    {
        city.Enter(Prosper);
        // Both researches run in the one Technical wait, so the second adds its time to what is
        // left of the first. With 600 and 610 seconds, the second round expects between 1,207 and
        // 1,210.
        for (var (tired, done) = (0, 0); done < 2; done++)
        {
            Assert.Equal(Begun + done, User.Research.GetUpgradeCount());
            // Level, price and seconds are taken before the request, because the promise is made
            // for the level the research has at that moment.
            var level = User.Research.GetResearchLevel(Research);
            var exploit = User.Player.GetExploit();
            var price = Tables.GetResearchDevExp(level, Research);
            var seconds = Tables.GetResearchSeconds(Research, level, User.Research.GetUpgradeCount());
            Send.RequestResearchUpgrade(Research);
            city.AwaitAllAnswers();
            tired += seconds;
            Assert.Equal(price, exploit - User.Player.GetExploit());
            Assert.InRange(User.WaittingTime.GetWaittingTime((int)WaittingTimeType.Technical)!.RemainTime, tired - Moment, tired);
        }
    }

    [Theory]
    [InlineData(WaittingTimeType.Build), InlineData(WaittingTimeType.Strength), InlineData(WaittingTimeType.Technical),
        InlineData(WaittingTimeType.Training), InlineData(WaittingTimeType.Battle)]
    public void Whoever_thinks_for_an_hour_ends_a_wait_for_the_gold_that_is_asked_by_then(WaittingTimeType work)
    {
        var game = city.Enter(player =>
        {
            Prosper(player);
            // The work is started on the server with the same length for each kind: of 7,230
            // seconds, 3,630 are left after the hour. A building is named for Build, and the other
            // kinds pass 0.
            player.Start(city.Server.Server.World, work, 7_230, work == WaittingTimeType.Build ? (int)BuildingIdx.Bank : 0, Level);
        });
        city.Tap("BtnUIWaitOpen");
        // Single fails if the page lists two waits of this kind, so the price read below can't
        // belong to another work.
        game.Tap(game.Find<VUIWaitingTime>("Waiting")._waitingDragPanel.GetButtons().Cast<VStatusLabel>()
            .Single(line => line.TimeData.EWaittingTimeTypeID == (int)work).Object);
        game.RunFrame();
        var first = ReadPrice(game);
        var gold = User.Player.GetPoint();
        city.Linger(TimeSpan.FromHours(1));
        // The price is read anew from the question that is still open, since the last figure the
        // player sees before OK is the one the server has to take.
        var price = ReadPrice(game);
        city.Tap("Answers/Okbtn");
        // The hour must have made it cheaper, yet not free, as half of the wait is still to come.
        Assert.InRange(price, 1, first - 1);
        Assert.Equal(price, gold - User.Player.GetPoint());
    }

    [Fact]
    public void Whoever_thinks_for_an_hour_pays_for_no_marching_orders_that_have_come_by_then()
    {
        var game = city.Enter(player =>
        {
            Prosper(player);
            // Five orders short of the most the player can hold: enough that some are still
            // missing after an hour and a half, or the price would not stay at 1 or more.
            player[AllResourceType.MilitaryCommand] = player.MostCommand - 5;
        });
        Check.GetInstance().BuyMC();
        game.Run(0.1);
        var offered = game.TextOf("Offer2/Price");
        city.Linger(TimeSpan.FromHours(0.5));
        // The offer has to follow the time as well, before it is tapped, and not just the question
        // that it opens.
        game.Await(() => game.TextOf("Offer2/Price") != offered);
        city.Tap("Offer2/Button");
        var first = ReadPrice(game);
        var gold = User.Player.GetPoint();
        city.Linger(TimeSpan.FromHours(1));
        game.Run(1.5);
        var price = ReadPrice(game);
        city.Tap("Answers/Okbtn");
        Assert.InRange(price, 1, first - 1);
        // The pairs check two things at once: the gold spent is the last price shown, and the
        // purchase fills the orders exactly to the maximum, with those that came by themselves
        // counted in.
        Assert.Equal((price, User.Player.GetMaxMilitaryCommand()), (gold - User.Player.GetPoint(), User.Player.GetMilitaryCommand()));
    }

    /// <summary>
    /// Single demands exactly one price in the question. This form of Parse accepts no thousands
    /// separators, so a grouped figure would throw.
    /// </summary>
    static int ReadPrice(Headless game) =>
        int.Parse(game.Find("Prices").GetAllBelow<GeneralResourceCounter>().Single().IconHelper.Text, CultureInfo.InvariantCulture);

    /// <summary>Ships bring other merchants, others come to the school, and a new day brings free fights and free turns.</summary>
    [Theory]
    [InlineData("merchants", 2), InlineData("heroes", 6), InlineData("arena", 24), InlineData("battle", 24), InlineData("wheel", 24)]
    public void Nobody_is_asked_any_more_for_the_gold_of_what_has_come_by_itself(string wish, int hours)
    {
        const int Army = 101, Hero = 21;
        var game = city.Enter(player =>
        {
            Prosper(player);
            player.Recruit(Hero);
            player.Beaten.Add(Army);
            // With the day's attacks and arena fights at 100 and no Offering left, the pages ask
            // for gold instead of granting a free turn.
            player.Today.Attacks[Army] = 100;
            player.Today.ArenaFights = 100;
            player[AllResourceType.Offering] = 0;
        });
        switch (wish)
        {
            case "merchants":
                Open(() => VMLargePopup.Instance!.OpenTap((int)BuildingIdx.Trading, "UI_MENU_Merchant", false, ""), "NewBtn");
                break;
            case "heroes":
                Open(() => VMLargePopup.Instance!.OpenTap((int)BuildingIdx.TrainingSchool1, "UI_MENU_GETHERO", false, ""), "BtnReset");
                break;
            case "arena":
                Open(() => PopupEventDispatcher.GetInstance().OpenLargePopAction((int)TabIdx.Arena), "Challenger0/ChallengeBtn");
                break;
            case "wheel":
                Open(() => VMController.GetInstance()!.ShowRoulettePopup(), "BtnGold");
                break;
            // This is the "battle" case. The map has to be shown and settled before the army's
            // node can be found and tapped.
            default:
                Tables.ScreenChange = (int)ScType.Battle;
                game.Await(() => game.IsShown("VMBattleMap"));
                game.Settle();
                Open(() => game.Tap(game.Find("VMBattleMap").GetAllBelow<NPCUnitNode>().Find(node => node.GameArmyInfo?.idx == Army)!.Object),
                    "StartBattleCash");
                break;
        }
        // The question must be seen first, or the wait for its disappearance would succeed at once
        // without one ever having been asked.
        Assert.True(game.IsShown("VMMsgPopup/Contents/Prices"));
        city.Linger(TimeSpan.FromHours(hours));
        game.Await(() => !game.IsShown("VMMsgPopup/Contents/Prices"));

        void Open(Action open, string button)
        {
            open();
            game.Run(0.5);
            city.AwaitAllAnswers();
            city.Tap(button);
        }
    }

    [Fact]
    public async Task Nobody_is_asked_for_the_gold_of_an_armistice_when_an_attack_has_brought_peace()
    {
        var game = city.Enter(Prosper);
        city.Tap("VBtnLocal");
        city.Tap(game.Find("VMArea(Clone)").GetAllBelow<VBtnArea>().Find(button => button.isMyCity)!.Object.Name);
        // The first round has the question for gold open when peace comes, the second just the
        // page before it; both must close.
        foreach (var isAsked in new[] { true, false })
        {
            city.Tap("btnTruce");
            if (isAsked)
                city.Tap("btnConfirm");
            await TellPeaceAsync(hours: 1);
            game.Await(() => !game.IsShown("VMMsgPopup/Contents/Prices") && !game.IsShown("Armistice"));
            // Zero hours takes the peace back, so that the next round can open the page again.
            await TellPeaceAsync(hours: 0);
        }

        // No attack is fought: the server merely sends the news of peace, with the hours turned
        // into seconds, so 1 becomes 3,600.
        async Task TellPeaceAsync(int hours)
        {
            await city.Server.ChangeAsync(User.Player.GetNickName(),
                player => city.Server.Server.World.Tell(player, "PLAYER_SUSPENSION", new() { { "P1", hours * 3600 } }));
            city.AwaitAllAnswers();
        }
    }

    /// <summary>Heroes ask more of a larger city, and ships take away who was not hired.</summary>
    [Fact]
    public async Task Whoever_thinks_about_a_hero_pays_what_he_asks_by_then_and_nobody_is_asked_about_one_who_has_left()
    {
        const string Question = "HeroInfoConfirmPopup(Clone)";
        var game = city.Enter(Prosper);
        VMLargePopup.Instance!.OpenTap((int)BuildingIdx.TrainingSchool1, "UI_MENU_GETHERO", false, "");
        city.AwaitAllAnswers();
        city.Tap("BtnHire");
        // Six hours bring other heroes to the school, and the question about the one who left must
        // close by itself.
        city.Linger(TimeSpan.FromHours(6));
        game.Await(() => !game.IsShown(Question));

        city.AwaitAllAnswers();
        city.Tap("BtnHire");
        var first = ReadPrice();
        // A work of one second takes the city hall from 40 to 41 while the question stays open.
        // Two seconds are let pass to finish it, and the client must have heard of the new level
        // before the price is read again.
        await city.Server.ChangeAsync(User.Player.GetNickName(),
            player => player.Start(city.Server.Server.World, WaittingTimeType.Build, 1, (int)BuildingIdx.Cityhall, Level + 1));
        await city.Server.PassAsync(TimeSpan.FromSeconds(2));
        game.Await(() => User.Player.GetLevel() > Level);
        var price = ReadPrice();
        var coin = User.Player.GetCoin();
        city.Tap("BtnConfirm");
        Assert.InRange(price, first + 1, int.MaxValue);
        Assert.Equal(price, coin - User.Player.GetCoin());

        // Hides the ReadPrice of the class: the cost stands in a label of the hero's own window
        // and may be written with thousands separators.
        int ReadPrice() => int.Parse(game.TextOf($"{Question}/Window/Cost"), NumberStyles.AllowThousands, CultureInfo.InvariantCulture);
    }

    [Fact]
    public void A_city_moves_again_for_the_gold_that_is_asked()
    {
        city.Enter(player =>
        {
            Prosper(player);
            // The next move is two hours away, counted in milliseconds, so there is a wait to buy
            // off.
            player.NextMove = city.Server.Server.World.Milliseconds + 7_200_000;
        });
        var gold = User.Player.GetPoint();
        var price = Tables.GetPriceOfMove(User.Player.GetMigrationTime());
        Send.ReqeustInitMigrationTime();
        city.AwaitAllAnswers();
        Assert.Equal(price, gold - User.Player.GetPoint());
    }

    [Fact]
    public void Whoever_comes_home_finds_everything_in_its_place()
    {
        // The order must match that of the getters below. Each kind gets an amount of its own,
        // from 100 for Coin to 111 for NFTPoint, so two values that were swapped on the way would
        // show.
        AllResourceType[] purse =
        [
            AllResourceType.Coin, AllResourceType.Food, AllResourceType.Exploit, AllResourceType.Fame, AllResourceType.Point, AllResourceType.MilitaryCommand,
            AllResourceType.AwakenA, AllResourceType.AwakenB, AllResourceType.AwakenC,
            AllResourceType.Offering, AllResourceType.HighOffering, AllResourceType.NFTPoint,
        ];
        city.Enter(player =>
        {
            player.Build(Level);
            foreach (var (i, kind) in purse.Index())
                player[kind] = 100 + i;
        });
        var own = User.Player;
        Assert.Equal(Enumerable.Range(100, purse.Length),
        [
            own.GetCoin(), own.GetFood(), own.GetExploit(), own.GetFame(), own.GetPoint(),
            own.GetMilitaryCommand(), own.GetAwakeningCount_A(), own.GetAwakeningCount_B(),
            own.GetAwakeningCount_C(), own.GetOffering(), own.GetHighOffering(), own.p2ePoint,
        ]);
    }

    /// <summary>
    /// Leaves the city hall at 40, one level above what Build gives the city. The client reports
    /// the hall's level as the player's own, which the test of the hero's price relies on.
    /// </summary>
    static void Prosper(Player player)
    {
        player.Build(Level - 1);
        player.Raise(BuildingIdx.Cityhall, Level);
        player.Research[Research] = 8;
        // Buildings and researches are counted apart, and both start at 20, so the first work of
        // either kind already takes longer.
        player.Today.Upgrades = player.Today.Researches = Begun;
        foreach (var kind in (AllResourceType[])[AllResourceType.Coin, AllResourceType.Exploit, AllResourceType.Point])
            player[kind] = 1_000_000;
    }
}
