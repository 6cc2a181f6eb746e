/*
 * Plays the game's own client code against a running server. Requests leave through game.Send, and
 * the answers show up in the static User state, which the tests read once UntilAsync has seen the
 * expected change. The class fixture gives both tests the same server, so each joins under a name
 * of its own.
 */
namespace Tamberlow.Server.Tests;

public sealed class PlayTests(TestServer test) : IClassFixture<TestServer>
{
    const int CityHall = 1, House = 2, HouseQuest = 2;

    static DaoUdPlayer Player => User.Player;

    [Fact]
    public async Task The_first_minutes_in_the_city()
    {
        using var game = await RealGame.JoinAsync(test.Server.Addresses, "Orsin");
        // Joining does not mean that all is loaded: quests and taxes must both be there before the
        // values below are read.
        await game.UntilAsync(() => User.Quest.GetQuest(1) is not null && User.Tax.GetTaxCoin > 0);
        Assert.Equal(("Orsin", 1, 2000, 300), (Player.GetNickName(), Player.GetLevel(), Player.GetCoin(), Player.GetPoint()));
        Assert.Equal(User.Hero.GetAllHero()[0].GetMaxSoldierCount(false), User.Hero.GetAllHero()[0].SoldierCount);
        Assert.Equal(Tables.GetTaxTableData().PersonCount + Tables.GetTaxTableData().LevelProductValue, User.Tax.GetTaxCoin);

        game.Send.SendBuilding.CsBuildingUpgrade(CityHall, -1);
        await game.UntilAsync(() => Player.GetLevel() == 2);
        game.Send.SendBuilding.CsBuildingUpgrade(House, -1);
        await game.UntilAsync(() => User.Building.GetBuildingLevel(House) == 2 && User.Quest.GetQuest(HouseQuest)!.count == 2);
        Assert.True(Player.GetCoin() < 2000);

        // The points are changed on the server behind the client's back, so the client has to ask
        // for its data again before it can show them.
        var points = Player.CurrentPassPoint;
        await test.ChangeAsync("Orsin", player => player[Enums.AllResourceType.PassPoint] += 150);
        game.Send.AfterLoginNeededInfos();
        await game.UntilAsync(() => Player.CurrentPassPoint == points + 150);

        var coin = Player.GetCoin();
        // This count runs down: it falls by one when a tax is received.
        var taxes = User.Tax.GetDayReceiveTaxCount();
        game.Send.SendTax.CsTaxReceive(false);
        await game.UntilAsync(() => User.Tax.GetDayReceiveTaxCount() == taxes - 1);
        Assert.True(Player.GetCoin() > coin);
    }

    [Fact]
    public async Task Every_request_of_the_city_is_answered_so_that_the_game_understands()
    {
        using var game = await RealGame.JoinAsync(test.Server.Addresses, "Ilva");
        var answered = 0;
        // Counts the closing of the loading screen, which serves here as the sign that a request
        // was answered.
        NetworkEventDispatcher.GetInstance().LoadingCloseEvent.Add(_ => answered++);
        Action[] requests =
        [
            game.Send.SendPlayer.CsPlayerHome, game.Send.SendTrade.CsTradeInfo, game.Send.SendQuest.CsQuestInfo, game.Send.SendResearch.CsResearchInfo,
            () => game.Send.SendItem.CsEquipItemList(0, 1000), game.Send.SendPlayer.CsNotificationUpdate, () => game.Send.SendPlayer.CsSendReadNotification(1),
            () => game.Send.SendPlayer.CsChangeMessage("Mind the step."), () => game.Send.SendPlayer.CsTutorialIndex(3, false),
            () => game.Send.SendPlayer.CsSavePushOption(5), game.Send.SendConsription.CsConsriptionInfo,
            () => game.Send.SendColosseum.CsColosseumReturnHeroStat(0, 0), // has no rule: answered all the same
        ];
        foreach (var request in requests)
        {
            // Taken before each request, so that the requests go out one by one and an earlier
            // answer cannot pass for a later one.
            var before = answered;
            request();
            await game.UntilAsync(() => answered > before);
        }
        Assert.Equal(("Mind the step.", 8), (Player.GetMessge(), Player.GetTutorialIndex()));
    }
}
