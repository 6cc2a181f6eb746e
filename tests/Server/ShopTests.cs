/*
 * Tests the shop from the client's side: purchase limits and their renewal, the price and content
 * of goods, payments made in an outside store, monthly deliveries and offers tied to a level.
 * Products are named by their text id, which Idx turns into the number the commands want;
 * BuyAsync, BeRefusedAsync, ListAsync and LettersAsync wrap the requests. One server and its clock
 * are shared by the class, so days passed in one test have also passed for the next. Shop.IsPaid
 * is static and has to be put back after use.
 */
using System.Globalization;
using static Tamberlow.Core.Enums.AllResourceType;

namespace Tamberlow.Server.Tests;

public sealed class ShopTests(TestServer test) : IClassFixture<TestServer>
{
    /// <summary>
    /// The points are set before the callback, so a test can replace them, as the poor player does
    /// with 10.
    /// </summary>
    Task<BareGame> JoinAsync(string name, Action<Player>? given = null) => test.JoinAsync(name, player =>
    {
        player[Point] = 1_000;
        given?.Invoke(player);
    });

    static int Idx(string product) => Tables.Shop.GetItem(product)!.idx;

    static Task<NetObject> BuyAsync(BareGame game, string product) => game.AskAsync("POINT_BUYITEM", "Point.BUYITEM", new() { { "1", Idx(product) } });

    static Task<string> BeRefusedAsync(BareGame game, string product, string command = "Point.BUYITEM") =>
        game.BeRefusedAsync(command, new() { { "1", Idx(product) } });

    /// <summary>
    /// Maps each product on the shelves to how many of it this player has bought in the current
    /// period. ToDictionary throws on a repeated key, so a product listed twice fails the test.
    /// </summary>
    static async Task<Dictionary<string, int>> ListAsync(BareGame game) =>
        (await game.AskAsync("POINT_PTLIST", "Point.PtList")).GetArray("p1").Objects
            .ToDictionary(product => product.GetText("1"), product => product.GetInt("2"));

    /// <summary>
    /// The request returns letters of different kinds, so the choice by kind is made here, on MS6.
    /// </summary>
    static async Task<NetObject[]> LettersAsync(BareGame game, LetterKind kind) =>
        [.. (await game.AskAsync("MAIL_RECEIVELIST", "Mail.RECEIVELIST", new() { { "M1", 0 }, { "M2", 0 } })).GetArray("M1").Objects
            .Where(letter => letter.GetInt("MS6") == (int)kind)];

    /// <summary>
    /// The numbers are the limit, the price and the days until the shelf is filled again; 0 days
    /// means that it never is.
    /// </summary>
    [Theory]
    [InlineData("purse_1", 3, 30, 1)]
    [InlineData("chest_noon", 2, 100, 7)]
    [InlineData("officers_pack", 1, 90, 31)]
    [InlineData("founders_pack", 1, 100, 0)]
    public async Task A_shelf_is_emptied_and_filled_again(string product, int limit, int price, int days)
    {
        // The first four letters keep the cases apart, as in "B purs" and "B ches", so none starts
        // with another's purchases or points.
        await using var game = await JoinAsync($"B {product[..4]}");
        for (var i = 1; i <= limit; i++)
        {
            var bought = await BuyAsync(game, product);
            // For purse_1 at 30 points the balance goes 970, 940, 910.
            Assert.Equal((1_000 - i * price, 1), (bought.GetInt("1"), bought.GetArray("R").Count));
        }
        Assert.Equal(limit, (await ListAsync(game))[product]);
        Assert.Equal("UI_MSG_SOLDOUT", await BeRefusedAsync(game, product));

        // At least one day passes even for 0, to show that such a shelf stays empty.
        await test.PassAsync(TimeSpan.FromDays(Math.Max(days, 1)));
        Assert.Equal(days == 0 ? limit : 0, (await ListAsync(game))[product]);
    }

    /// <summary>A year has four days, and each of them has goods of its own.</summary>
    [Fact]
    public async Task Everything_that_is_not_for_money_can_be_bought_in_some_city_and_is_what_the_card_says()
    {
        var shop = Tables.Shop;
        // Shared by all the collectors, so a product is bought only by the first who sees it and
        // the end can tell what nobody was offered.
        var bought = new HashSet<VoGdPurchasableItem>();
        foreach (var level in new[] { 11, 12, 20, 30 })
        {
            await using var game = await JoinAsync($"Collector {level}", player =>
            {
                player.Build(level);
                player[Point] = 10_000;
                player[NFTPoint] = 10_000;
                // Coins of all four seasons, because the loop below passes through each of them.
                for (var season = 1; season <= 4; season++)
                    player.Give(NormalItem, Tables.GetSeasonEvent(season)!.Coin, 1_000);
            });
            // The clock moves after each round, the last included, so every collector leaves the
            // calendar in the season where it began.
            for (var day = 1; day <= 4; day++, await test.PassAsync(TimeSpan.FromDays(1)))
                foreach (var product in (await ListAsync(game)).Keys.Select(id => shop.GetItem(id)!).Where(bought.Add).ToArray())
                {
                    await test.ChangeAsync($"Collector {level}", player => player.HasKorvantPass = player.HasP2EPass = false); // nobody can buy a pass twice
                    // Goods priced in NFTPoint have a command of their own; the ordinary one
                    // refuses them.
                    var command = product.priceID == (int)NFTPoint ? "BUYP2E" : "BUYITEM";
                    var goods = (await game.AskAsync($"POINT_{command}", $"Point.{command}", new() { { "1", product.idx } })).GetArray("R").Objects.ToArray();
                    // These come by letter.
                    if (product.reward_num > 0 && product.type is not ((int)Enums.SHOP_ITEMTYPE.LOGIN_VALUE or (int)Enums.SHOP_ITEMTYPE.LOGIN_PREMIUM))
                        Assert.Equal((product.reward_type, product.reward_id, product.reward_num),
                            goods.Select(thing => ((int)thing.GetByte("1"), thing.GetInt("2"), thing.GetInt("3"))).Single());
                }
            Assert.Equal(level == 20, (await ListAsync(game)).ContainsKey("purse")); // greater cities get more for the same price
        }
        // Goods for real money are left out, as no point command sells them. The ids are selected
        // so that a failure names the products that were missed.
        Assert.Empty(shop.GetAllData().Where(product => !product.IsForMoney).Except(bought).Select(product => product.productid));
    }

    [Fact]
    public async Task Each_shelf_takes_its_own_coin_and_nothing_is_free()
    {
        await using var game = await JoinAsync("Vesna", player => player[NFTPoint] = 100);
        Assert.Equal("ERROR_150102", await BeRefusedAsync(await JoinAsync("Poor", player => player[Point] = 10), "purse_1"));
        // The player has enough of both currencies here, so these two refusals come from using the
        // wrong command for the price.
        await BeRefusedAsync(game, "laurel_insignia");
        await BeRefusedAsync(game, "purse_1", "Point.BUYP2E");
        await BeRefusedAsync(game, "gold_pouch");
        Assert.Equal("UI_MSG_NOTENOUGH_P2EPOINT", await BeRefusedAsync(game, "laurel_noon", "Point.BUYP2E"));
        var bought = await game.AskAsync("POINT_BUYP2E", "Point.BUYP2E", new() { { "1", Idx("laurel_insignia") } });
        // Of 100 points 20 are left, so the price was 80; the other 20 is the amount of goods
        // received.
        Assert.Equal((20, 20), (bought.GetInt("1"), bought.GetArray("R").Objects.Single().GetInt("3")));
    }

    [Fact]
    public async Task What_was_paid_in_the_store_comes_once_whatever_happens()
    {
        var store = new StandInStore();
        await using var game = await JoinAsync("Payer");
        store.Purchase("gold_casket", "", _ => { });
        var receipt = store.Receipts.Single();
        // Product, sequence and token together identify the payment. The same object is sent again
        // and again below, as a client would that never got its answer.
        var payment = new NetObject { { "1", receipt.ProductId }, { "2", receipt.PaymentSequence }, { "3", receipt.PurchaseToken } };

        // With no check set in Shop.IsPaid, goods for money are neither listed nor accepted as
        // paid.
        Assert.DoesNotContain("gold_casket", (await ListAsync(game)).Keys);
        Assert.Equal("ERROR_PURCHASE_FAILED", await game.BeRefusedAsync("Point.BuyPt", payment));
        // The check is static and would outlive this test, hence the finally block that sets it to
        // null even after a failed assertion.
        Shop.IsPaid = store.IsPaid;
        try
        {
            Assert.Contains("gold_casket", (await ListAsync(game)).Keys);
            // Paid for less.
            await game.BeRefusedAsync("Point.BuyPt", new() { { "1", "gold_strongbox" }, { "2", receipt.PaymentSequence }, { "3", receipt.PurchaseToken } });
            // Sent without waiting for the answer, so the restart may come before or after the
            // payment is booked; the test has to hold in both cases.
            await game.SendAsync("Point.BuyPt", payment);
            await test.RestartAsync(); // the answer is lost
            await using var again = await test.JoinAsync("Payer");
            await again.SendAsync("Point.BuyPt", payment);
            await again.HearAsync("POINT_BUYPT", "MESSAGE"); // depends on who was faster, the payment or the end
            // By now the payment is surely booked, so only MESSAGE will do as an answer, and the
            // single letter below shows that it was delivered once.
            await again.AskAsync("MESSAGE", "Point.BuyPt", payment);
            var letter = Assert.Single(await LettersAsync(again, LetterKind.Purchase));
            Assert.Equal((500, 50), (letter.GetInt("MN1"), letter.GetInt("MN2")));
        }
        finally
        {
            Shop.IsPaid = null;
        }
    }

    [Fact]
    public async Task What_was_bought_for_a_month_comes_every_morning()
    {
        await using var game = await JoinAsync("Subscriber");
        await BuyAsync(game, "monthly_bread");
        await game.HearAsync("POINT_BUYPT");
        Assert.Single(await LettersAsync(game, LetterKind.PackageDelivery));
        await BeRefusedAsync(game, "monthly_bread");

        await test.PassAsync(TimeSpan.FromDays(1));
        // One delivery came with the purchase and one this morning, which leaves 28 of 30.
        Assert.Equal(2, await CountDeliveriesAsync());
        await test.ChangeAsync("Subscriber", player => Assert.Equal(28, player.DeliveriesLeft(Enums.SHOP_ITEMTYPE.LOGIN_VALUE)));
        // 40 days are more than the 28 still due, so the total must stop at 30 and not reach 42.
        await test.PassAsync(TimeSpan.FromDays(40)); // nobody was there, and nothing is lost
        await test.ChangeAsync("Subscriber", player => Assert.Empty(player.Deliveries));
        Assert.Equal(30, await CountDeliveriesAsync());
        await game.AskAsync("MAIL_REWARD", "Mail.REWARD", new() { { "M1", Array.Empty<double>() }, { "M2", true } });
        // The letter and its count outlast the reward; it is gone only after the further 30 days
        // below.
        Assert.Equal(30, await CountDeliveriesAsync());
        await test.PassAsync(TimeSpan.FromDays(30));
        Assert.Empty(await LettersAsync(game, LetterKind.PackageDelivery)); // else they would be hundreds in a year
        await BuyAsync(game, "monthly_bread");

        // Deliveries are added up in one letter, so the number is read from its text and not from
        // the number of letters. A second letter would make Assert.Single fail.
        async Task<int> CountDeliveriesAsync()
        {
            var letter = Assert.Single(await LettersAsync(game, LetterKind.PackageDelivery)); // not one for each morning
            return int.Parse(letter.GetTexts("MS7")[2], CultureInfo.InvariantCulture);
        }
    }

    [Theory]
    [InlineData("quiet_month")]
    [InlineData("raid_pass")]
    public async Task What_holds_for_a_month_is_sold_once_a_month(string product)
    {
        await using var game = await JoinAsync($"Holder {product[..4]}", player => player.Build(11));
        await BuyAsync(game, product);
        // 30L makes the product a long: 2,592,000,000 milliseconds do not fit into an int. The
        // comparison is exact, so it needs a clock that stands still between purchase and check.
        Assert.Equal(test.Server.World.Milliseconds + 30L * 86_400_000, (await game.HearAsync("POINT_BUYPT")).Body.GetLong("3"));
        Assert.Equal("ERROR_STILL_YOURS", await BeRefusedAsync(game, product));
        // Exactly 30 days are enough, so the last moment no longer counts as owned.
        await test.PassAsync(TimeSpan.FromDays(30));
        await BuyAsync(game, product);
    }

    [Fact]
    public async Task A_level_brings_its_offer_for_three_days()
    {
        await using var game = await JoinAsync("Riser", player => player.Build(10));
        await ListAsync(game); // any command lets the server notice the level
        var offer = (await game.HearAsync("SHOW_LIMIT_SHOP")).Body;
        Assert.Equal("offer_10", offer.GetText("1"));
        await game.HearAsync("POINT_PTLIST"); // the shelves follow by themselves
        Assert.Contains("offer_10", (await ListAsync(game)).Keys);
        // After exactly three days the offer is already over. It must be both missing from the
        // list and refused, since a client could still send its number.
        await test.PassAsync(TimeSpan.FromDays(3));
        Assert.DoesNotContain("offer_10", (await ListAsync(game)).Keys);
        await BeRefusedAsync(game, "offer_10");
    }
}
