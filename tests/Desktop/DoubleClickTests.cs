/*
 * Checks what the second half of a double click does once the server has answered the first and
 * the page has changed under the pointer. Each test prepares a page on which a repeated click
 * could sell, pay, send or exchange something more, and then counts what really happened. Enter
 * gives the usual player, and DoubleClick plays both halves with the answer in between. One test
 * wants the opposite: two clicks that equip two different pieces must both count.
 */
namespace Tamberlow.Desktop.Tests;

/// <summary>The second half of a double click comes when the first has been answered, and must not do the same to what lies there now.</summary>
public sealed class DoubleClickTests(CityGame city) : IClassFixture<CityGame>
{
    const int Level = 30, Sword = 1011, Shield = 1041;

    Headless _game = null!;

    [Fact]
    public void A_piece_is_sold_without_its_neighbour()
    {
        Enter();
        VMLargePopup.Instance!.OpenTap((int)BuildingIdx.Armory, "UI_MSGBOX_COMMON_BTN_WAREHOUSE", false, "");
        city.AwaitAllAnswers();
        var list = ItemListPanel.Instance!;
        _game.Tap(list.GetButtons().OfType<DragItemButton>().First(button => button.ItemUserInfo?.EItemID == Sword).Object);
        DoubleClick("btnSell");
        // Enter gives two swords, so one must be left; a second sale would leave none.
        Assert.Single(User.Item.GetPartsItem(), piece => piece.EItemID == Sword);
    }

    [Fact]
    public void New_talents_are_seen_before_others_are_paid_for()
    {
        Enter();
        Awaken_OptimizeStatPopup.Open(User.Hero.GetAllActiveHeros()[0]);
        _game.Run(1);
        _game.Tap("BtnFirst");
        city.AwaitAllAnswers();
        _game.Run(1);
        // The cost of one change, level times the first row's ExploitPN. It is worked out after
        // the first change, so only the double click is measured.
        var price = User.Player.GetLevel() * Tables.GetHeroResetStatData()[0].ExploitPN;
        var exploit = User.Player.GetExploit();
        DoubleClick("BtnAgain");
        Assert.Equal(exploit - price, User.Player.GetExploit());
    }

    [Fact]
    public void Talents_for_the_arena_are_seen_before_others_are_tried()
    {
        Enter();
        PopupEventDispatcher.GetInstance().OpenLargePopAction((int)Enums.TabIdx.Arena);
        city.AwaitAllAnswers();
        city.Tap("TeamBtn");
        city.Tap("ARENATabbtn3");
        _game.Run(1);
        // Forgets earlier commands, so that Single counts only what the double click sends.
        city.Requests.Clear();
        DoubleClick("NomalChangeBtn");
        Assert.Single(city.Requests, request => request == "Colosseum.RANDOM");
    }

    [Fact]
    public async Task A_caravan_is_sent_away_without_the_next_one()
    {
        Enter();
        // Two caravans are needed, so that another can move up to where the first was sent away.
        foreach (var name in new[] { "Valens", "Tansy" })
        {
            await using var sender = city.Meet(name, player =>
            {
                player.Build(Level);
                player.Country = 1;
            });
            await sender.AskAsync("TRADE_SEND", "Trade.SEND", new() { { "T1", User.Player.GetOwnerPlayerID() } });
        }
        VMLargePopup.Instance!.OpenTap((int)BuildingIdx.Trading, "UI_MENU_Trading", false, "");
        city.AwaitAllAnswers();
        // Of two caravans one must remain; none would mean that the second click sent the next
        // away.
        DoubleClick("Trade0/Left/SendAway");
        Assert.Equal(1, User.Trade.GetReceiveDealerCount());
    }

    /// <summary>The page goes on to the next free place by itself.</summary>
    [Fact]
    public void Two_quick_clicks_dress_a_hero_in_two_pieces()
    {
        // The hero starts with nothing on and the bag holds one sword and one shield, so each
        // click has a different piece to put on.
        _game = city.Enter(player =>
        {
            player.Build(Level);
            player.Heroes[0].SetLevel(Level);
            player.Give(AllResourceType.PartsItem, Sword, 1);
            player.Give(AllResourceType.PartsItem, Shield, 1);
        });
        VMLargePopup.Instance!.OpenTap((int)BuildingIdx.Armory, "UI_GENERAL_TEXT_EQIUPMENT", false, "");
        city.AwaitAllAnswers();
        DoubleClick("btnEquip");
        Assert.Equal(2, User.Item.GetPartsItem().Count(piece => piece.OwnerHeroID > 0));
    }

    /// <summary>The page offers the better one at once.</summary>
    [Fact]
    public void A_plain_sword_that_was_chosen_is_not_exchanged_for_a_better_one()
    {
        // Of the two swords the last is raised to level 5 and the other stays at 0, so a better
        // one is at hand.
        Enter(player => player.Items.FindLast(piece => piece.Kind == Sword)!.SetLevel(5));
        VMLargePopup.Instance!.OpenTap((int)BuildingIdx.Armory, "UI_GENERAL_TEXT_EQIUPMENT", false, "");
        city.AwaitAllAnswers();
        _game.Tap(ItemListPanel.Instance!.GetButtons().OfType<DragItemButton>().First(button => button.ItemUserInfo is { EItemID: Sword, Level: 0 }).Object);
        DoubleClick("btnEquip");
        // Single also proves that only one piece is worn, and level 0 that it is the one tapped.
        Assert.Equal(0, Assert.Single(User.Item.GetPartsItem(), piece => piece.OwnerHeroID > 0).Level);
    }

    [Fact]
    public async Task An_isle_is_read_about_before_anybody_sails_there()
    {
        // The isles must exist on the server before the player enters and opens their map.
        await city.Server.AwaitIslesAsync();
        Enter();
        city.Tap("VBtEventBattle");
        DoubleClick("Isle_4");
        Assert.True(_game.IsShown("Sail"));
        // The first click may open the window with Sail, but the second must not set off from it.
        Assert.DoesNotContain("SEvent.MOVE", city.Requests);
    }

    /// <summary>
    /// The test's own changes run last, so they can alter the pieces given here, as the test with
    /// the better sword does.
    /// </summary>
    void Enter(Action<Server.Player>? given = null) => _game = city.Enter(player =>
    {
        player.Build(Level);
        player.Heroes[0].SetLevel(Level);
        player[AllResourceType.Exploit] = 100_000;
        player.Give(AllResourceType.PartsItem, Sword, 1);
        player.Give(AllResourceType.PartsItem, Sword, 1);
        given?.Invoke(player);
    });

    /// <summary>The server answers while the game's time stands, so that the second half comes soon enough on a busy computer, too.</summary>
    void DoubleClick(string button)
    {
        _game.Tap(button);
        // Real time passes for the server, but no frame runs, so the game's clock does not move.
        Thread.Sleep(100);
        // Now the answer is taken in and the page changes, at a cost of only 0.1 of game time
        // between the clicks.
        _game.Run(0.1);
        // Pressed where the pointer already is, not by name, so it meets whatever lies there now.
        Input.Press(Input.MousePosition);
        // A frame between press and release lets the game notice the press.
        _game.RunFrame();
        _game.Release();
        // Whatever the second click sent must be answered before the test counts, or a wrong
        // command could go unseen.
        _game.AwaitAnswers();
    }
}
