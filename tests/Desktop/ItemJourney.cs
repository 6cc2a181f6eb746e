/*
 * Takes a player with three chests and two swords through the armoury's bag: the plain sword is
 * sold at once, the fine one only after a question, and chests are opened in a number set by a
 * counter. Each step acts through the page and then waits for the server's answers before the
 * player's data is read.
 */
using Tamberlow.Core;
using Tamberlow.Data;
using Tamberlow.Engine;
using Tamberlow.UI;
using static Tamberlow.Core.Enums;

namespace Tamberlow.Desktop.Tests;

/// <summary>Treasure on its way through the armoury.</summary>
[Trait("Category", "Journey")]
public sealed class ItemJourney(CityGame city) : IClassFixture<CityGame>
{
    /// <summary>A chest, a plain and a fine sword; the fine one has the number of the gem setter's hammer.</summary>
    const int Chest = 2001, Plain = 1011, Fine = 1013;

    /// <summary>
    /// Set by the test before any helper is called, as they all tap or run this game.
    /// </summary>
    Headless _game = null!;

    static UserDataManager User => UserDataManager.GetInstance();

    void Open(string tab)
    {
        VMLargePopup.Instance!.OpenTap((int)BuildingIdx.Armory, tab, false, "");
        Settle();
    }

    void Settle()
    {
        city.AwaitAnswers();
        city.AwaitAnswers();
        _game.Run(0.1);
    }

    void Tap(string name)
    {
        _game.Tap(name);
        Settle();
    }

    void Choose(int kind)
    {
        var list = ItemListPanel.Instance!;
        // Empty slots are passed over before the item is read, and the first slot of the kind is
        // taken.
        _game.Tap(list.GetButtons().OfType<DragItemButton>().First(button => !button.IsEmpty && button.ItemUserInfo!.EItemID == kind).Object);
        Settle();
    }

    [Fact]
    public void Boxes_are_opened_and_pieces_sold_from_the_bag()
    {
        _game = city.Enter(player =>
        {
            player.Build(12);
            player.Give(AllResourceType.BoxItem, Chest, 3);
            player.Give(AllResourceType.PartsItem, Plain, 1);
            player.Give(AllResourceType.PartsItem, Fine, 1);
        });
        Assert.Equal(0, User.Item.GetCraftingToolsCount()); // a sword is no hammer
        Open("UI_MSGBOX_COMMON_BTN_WAREHOUSE");
        Assert.Equal(48, ItemListPanel.Instance!.GetAvailableSlotsCount());
        Choose(Plain);
        // Both are read before the sale, while the sword is still there.
        var (coin, price) = (User.Player.GetCoin(), GameDataManager.GetInstance().GetPartItemData(Plain)!.Price);
        Tap("btnSell");
        Assert.Equal((coin + price, false), (User.Player.GetCoin(), User.Item.dictItemByOwner.Values.Any(item => item.EItemID == Plain)));
        _game.Back(); // the coins

        Choose(Fine);
        Tap("btnSell");
        Assert.Contains(User.Item.dictItemByOwner.Values, item => item.EItemID == Fine); // asks first
        _game.Back();

        Tap("btnBoxes");
        Choose(Chest);
        Tap("btnCounterUp");
        Tap("btnSell");
        // One step up from the counter's start makes it two, so of three chests one is left.
        Assert.Equal(1, User.Item.GetCount(Chest));
        Assert.True(User.Player.GetCoin() > coin + price);
    }
}
