/*
 * Checks the replies about purchases, season pass rewards, exchanges, rankings and chat. The tests
 * send them through Receive, often several in a row, because much depends on what an earlier reply
 * has left behind: a pass already owned, a count already exchanged, a page already shown. The
 * tables give the second pass type one building slot more and list three products, of which only
 * "daily" has a limit.
 */
namespace Tamberlow.Game.Tests.Net;

/// <summary>The shop, the season pass, the wallet, and where the player stands among others.</summary>
public sealed class ShopReplyTests() : ReplyTests(
    SmallGame.Table("evip.csv", new VoGdVIP { PassType = 1 }, new VoGdVIP { PassType = 2, BuildingProgressCount = 1, TrainingProgressCount = 2 }),
    SmallGame.Table("epoint.csv",
        new VoGdPurchasableItem { idx = 1, productid = "pass", type = (int)SHOP_ITEMTYPE.KORVANT_PASS1 },
        new VoGdPurchasableItem { idx = 2, productid = "gold" },
        new VoGdPurchasableItem { idx = 3, productid = "daily", limit_type = 1, limit_num = 2 }))
{
    [Fact]
    public void A_pass_opens_its_slots_once()
    {
        // One slot plus the one of the pass makes 2. The second purchase must not add another,
        // though its message is shown again.
        Player.UpdateMaxDevelopBuildingCount(1);

        Receive("POINT_BUYPT", new PurchaseMade { Product = "pass", Ends = 0 });
        Receive("POINT_BUYPT", new PurchaseMade { Product = "pass", Ends = 0 });

        Assert.Equal((true, 2, 2), (Player.korvantPass, Player.GetMaxDevelopBuildingCount(), Messages));
    }

    [Fact]
    public void The_server_decides_what_is_on_sale()
    {
        var shop = Tables.Shop;

        // Only "gold" is in the list, so "pass" is no longer available. The empty list below takes
        // "gold" away too and sets its count back to 0.
        Receive("POINT_PTLIST", new() { { "p1", new NetArray([new() { { "1", "gold" }, { "2", 3 } }]) } });
        Assert.Equal((false, true, 3), (shop.GetItem("pass")!.sAvailable, shop.GetItem("gold")!.sAvailable, shop.GetItem("gold")!.countPurchased));

        Receive("POINT_PTLIST", new() { { "p1", new NetArray() } });
        Assert.Equal((false, 0), (shop.GetItem("gold")!.sAvailable, shop.GetItem("gold")!.countPurchased));
    }

    [Fact]
    public void What_is_sold_out_for_today_comes_back_while_the_shop_is_open()
    {
        // The limit of 2 is reached by the count in the reply, so the product is sold out.
        var daily = Tables.Shop.GetItem("daily")!;
        Receive("POINT_PTLIST", new() { { "p1", new NetArray([new() { { "1", "daily" }, { "2", 2 } }]) } });
        Assert.True(daily.IsSoldOut);

        // The clock stands exactly at the next purchase date, which already counts as past it. No
        // new reply comes, so IsSoldOut and Left must follow the clock when they are read.
        Clock.Source = new ManualTime(new DateTimeOffset(daily.nextPurchableDate, TimeSpan.Zero));
        Assert.Equal((false, 2), (daily.IsSoldOut, daily.Left));
    }

    // Key 1 names the pass. Only its own mark may move to 4, and the other two stay at 0.
    [Theory]
    [InlineData(1, 4, 0, 0)]
    [InlineData(2, 0, 4, 0)]
    [InlineData(3, 0, 0, 4)]
    public void Every_pass_remembers_its_own_rewards(byte pass, int free, int korvant, int partner)
    {
        Receive("SEASONPASS_REWARD", new() { { "1", pass }, { "3", 4 }, { "4", new NetArray([Reward(AllResourceType.Coin, 0, 5, 5)]) } });

        Assert.Equal((free, korvant, partner), (Player.freePassRewarded, Player.korvantPassRewarded, Player.p2ePassRewarded));
        Assert.Equal(["5 Coin"], Gains);
    }

    [Fact]
    public void Every_exchange_takes_what_it_adds_to_the_count()
    {
        Player.UpdateP2EPoint(100);

        // Key 2 is the total exchanged so far, not the amount of this exchange. The replies take
        // 30 and then 45 - 30 = 15, which leaves 100 - 45 = 55. The coins are set to key 4 as
        // sent.
        Receive("BANK_EXCHANGE_QIRO", new() { { "1", 1 }, { "2", 30 }, { "3", 9L }, { "4", 500 } });
        Receive("BANK_EXCHANGE_QIRO", new() { { "1", 1 }, { "2", 45 }, { "3", 9L }, { "4", 600 } });

        Assert.Equal((55, 45, 600), (Player.GetP2EPoint(), Player.GetExchangeNFTPoint(), Player.GetCoin()));
    }

    // P3 at the top is the group of the ranking. Inside a player P1 is the id, and the other
    // values are fillers.
    static NetObject Page(int group, params double[] players) => new()
    {
        { "P1", new NetArray(players.Select(id => new NetObject
        {
            { "P1", id }, { "P2", 1 }, { "P3", "" }, { "P4", "" }, { "P5", 1 }, { "P6", 1 }, { "P7", 1 }, { "P8", 1 }, { "P9", 1 }, { "P10", 1 },
        })) },
        { "P2", 0 }, { "P3", group }, { "P4", 5d },
    };

    [Fact]
    public void Pages_of_a_ranking_add_up_until_it_begins_anew()
    {
        // The page of group 4 must not mix with group 0, which holds 1, 2 and 3 after its second
        // page. When the first page comes again below, the list is replaced, so 3 is gone.
        Receive("PLAYER_RANKING", Page(0, 1, 2));
        Receive("PLAYER_RANKING", Page(0, 3));
        Receive("PLAYER_RANKING", Page(4, 9));
        Assert.Equal([1, 2, 3], Player.GetTotalRanking(0).Select(player => player.OwnerPlayerID));

        Receive("PLAYER_RANKING", Page(0, 1, 2));
        Assert.Equal([1, 2], Player.GetTotalRanking(0).Select(player => player.OwnerPlayerID));
    }

    [Theory]
    [InlineData("Brun", 4, 1)]
    [InlineData("Livia", 4, 0)]
    [InlineData("Brun", 1, 0)]
    public void Whispers_of_others_are_counted_until_read(string sender, int type, int unread)
    {
        // Type 4 from someone else counts as an unread whisper. The player's own lines are told
        // apart by the nickname, so it is set first.
        Player.UpdateNickName("Livia");
        // Fills the list to 50 lines. The new line must push one out and stand last, so the count
        // stays at 50.
        for (var line = 0; line < 50; line++)
            User.ChatMsgList.AddLast(new VoUdChatMsg());

        Receive("CHATMSG", new() { { "cht01", new[] { "Hello" } }, { "cht02", type }, { "cht03", sender }, { "cht05", -1 } });

        Assert.Equal((50, unread), (User.ChatMsgList.Count, User.countWhisperNotChecked));
        Assert.Equal(["Hello"], User.ChatMsgList.Last!.Value.ChatMsg);
    }
}
