namespace Tamberlow.Journeys.Tests;

/// <summary>A year of four days, and what each of them celebrates.</summary>
[Trait("Category", "Journey")]
public sealed class EventJourney(CityGame city) : IClassFixture<CityGame>
{
    [Fact]
    public void Each_morning_brings_the_next_event()
    {
        var game = city.Enter(player =>
        {
            player.Build(40);
            player.Heroes[0].SetLevel(60);
            player[AllResourceType.Soldier] = 50_000;
            player[AllResourceType.MilitaryCommand] = 20;
            player.Muster(city.Server.Server.World);
        });
        var known = CountComingEvents();
        StayInTheShopUntilMorning(game);
        city.Enter();
        var coins = new List<int>();
        for (var day = 0; day < 3; day++)
        {
            coins.Add(DaoUdEventBanner.GetSeasonEvent()!.Coin);
            city.Tap("VBtnShop");
            LookAtTheGoods(game);
            if (city.Server.Server.World.Season == (int)SeasonIdx.Winter)
                FightInTheLongestNight(city.Enter());
            city.Pass(TimeSpan.FromDays(1));
            game.Await(() => game.IsShown("VMCity"));
            game.Run(2); // the day may turn here a moment later than for the server
            city.AwaitAllAnswers();
            Assert.Equal(known, CountComingEvents()); // so that they never end for a game that stays open
        }
        Assert.Equal(3, coins.Distinct().Count());
        city.Tap("VBtBattle");
        Assert.Equal(1, game.Find<VMBattleMap>("VMBattleMap")._eBattleCityId);
    }

    static int CountComingEvents() => User.EventBanner.GetAllEventIcons().Count(icon => icon.endTime > Clock.UtcNow);

    /// <summary>Everything on the event's shelf costs today's coin.</summary>
    void LookAtTheGoods(Headless game)
    {
        city.Tap($"Entries/btn{(int)VShoppingPopup.Category.EventPopup}");
        Assert.Equal(CommonUtil.ConvNumToStr(User.Item.GetCount(DaoUdEventBanner.GetSeasonEvent()!.Coin)), game.TextOf("EventCoin/Amount"));
        var goods = game.Find<VShoppingPopup>("VShoppingPopup").Object.GetAllBelow<ProductButton>();
        Assert.Equal([DaoUdEventBanner.GetSeasonEvent()!.Coin], goods.Select(card => card.Info!.priceID).Distinct());
    }

    /// <summary>Stands at another shelf when the day turns, and has not looked at the event's before.</summary>
    void StayInTheShopUntilMorning(Headless game)
    {
        var ended = DaoUdEventBanner.GetSeasonEvent();
        var world = city.Server.Server.World;
        var moment = TimeSpan.FromMinutes(5); // while the game waits for answers, its clock runs ahead of the server's
        city.Pass(TimeSpan.FromMilliseconds(world.MorningOf(world.Day + 1) - world.Milliseconds) - moment);
        city.Tap("VBtnShop");
        city.Tap($"Entries/btn{(int)VShoppingPopup.Category.Item}");
        city.Server.PassAsync(2 * moment).Wait();
        game.Stall(2 * moment.TotalSeconds);
        game.Run(1);
        city.AwaitAllAnswers();
        Assert.NotEqual(ended, DaoUdEventBanner.GetSeasonEvent());
        LookAtTheGoods(game);
    }

    /// <summary>Stays on the season's road, which closes in the morning.</summary>
    void FightInTheLongestNight(Headless game)
    {
        const int Candles = 100;
        game.Await(() => game.Find<VUIScreenMessage>("Ticker").MainMessage.Text == "UI_WINTEREvent_BEGIN");
        city.Tap("VBtAreaBattle");
        var map = game.Find<VMBattleMap>("VMBattleMap");
        Assert.Equal(Candles, map._eBattleCityId);
        game.Tap(map.Object.GetAllBelow<NPCUnitNode>().First(node => node.IsAvailable).Object);
        game.Await(() => game.IsShown("VBattlePopup"));
        game.Tap("StartBattle");
        game.EndBattle();
        game.Await(() => game.IsShown("VMBattleMap"));
        Assert.Equal(Candles, game.Find<VMBattleMap>("VMBattleMap")._eBattleCityId);
    }
}
