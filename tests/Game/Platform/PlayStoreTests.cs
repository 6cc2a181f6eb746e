/*
 * Checks the store that asks the player with a popup and keeps the receipts itself. A purchase
 * leaves a receipt if the player agrees, and it waits there until the game server reports the
 * goods as handed out. Answer plays the player and replies as soon as the question opens, so
 * Agrees must be set before the purchase.
 */
using Tamberlow.Core;
using Tamberlow.Data;
using Tamberlow.Engine;
using Tamberlow.Net;
using Tamberlow.Platform;

namespace Tamberlow.Game.Tests.Platform;

[Collection(RunningGame.Name)]
public sealed class PlayStoreTests : IDisposable
{
    readonly Headless _game = new();
    readonly List<Receipt> _receipts = [];

    public PlayStoreTests()
    {
        SmallGame.Start(SmallGame.Table("epoint.csv",
            new VoGdPurchasableItem { idx = 1, productid = "purse", price = 0, price_en = "4.99" }, new VoGdPurchasableItem { idx = 2, productid = "wine", price = 20 }));
        // The receipts live in the preferences and not in the store object, so those of an earlier
        // test have to be removed.
        Preferences.Remove("receipts");
        PopupEventDispatcher.GetInstance().OpenMsgPopupEvent.Add(Answer);
    }

    /// <summary>What the player says to the store's question.</summary>
    bool Agrees { get; set; }

    void Answer(int type, string text, string title, OnClickOK? ok, OnClickCancel? cancel, (int, int)[] resources)
    {
        if (Agrees)
            ok?.Invoke();
        else
            cancel?.Invoke();
    }

    public void Dispose()
    {
        PopupEventDispatcher.GetInstance().OpenMsgPopupEvent.Remove(Answer);
        _game.Dispose();
    }

    [Theory]
    [InlineData(true, 0, 1)]
    [InlineData(false, PlayStore.Cancelled, 0)]
    public void What_is_bought_waits_until_the_game_server_has_handed_it_out(bool agrees, int result, int receipts)
    {
        var store = new PlayStore();
        // The wine is missing from the list: of the two items, the purse alone has a price in
        // money.
        store.GetProducts((_, products) => Assert.Equal(new("purse", "4.99", true), Assert.Single(products)));
        Agrees = agrees;
        store.Purchase("purse", "1,12", error => Assert.Equal(result, error));
        store.GetReceipts((_, kept) => _receipts.AddRange(kept));
        Assert.Equal(receipts, _receipts.Count(receipt => receipt is { ProductId: "purse", Payload: "1,12" }));

        // The server's word that the purse was handed out clears its receipt. After a refusal
        // there was none, and the list stays empty.
        NetworkEventDispatcher.GetInstance().ScShopItemPurchaseAction("purse");
        store.GetReceipts((_, kept) => Assert.Empty(kept));
    }

    [Theory]
    [InlineData(3, 0)]
    [InlineData(5, 0)]
    [InlineData(4, 1)]
    [InlineData(6, 1)]
    [InlineData(7, 0)]
    [InlineData(8, 1)]
    [InlineData(9, 1)]
    [InlineData(10, 1)]
    [InlineData(12, 0)]
    public void Nobody_pays_for_what_still_lasts(int type, int receipts)
    {
        var player = UserDataManager.GetInstance().Player;
        (player.korvantPass, player.p2ePass, player.LoginBonusType1, player.LoginBonusType2) = (true, false, 1, 0);
        (player.TimeAdFreePackExpire, player.TimeRaidPackExpire) = (SmallGame.Today.AddDays(-1).ToUnixTimeMilliseconds(), Clock.UtcNow.AddDays(1));
        var product = GameDataManager.GetInstance().Shop.GetItem("purse")!;
        product.type = type;
        // The player would pay, so a missing receipt means that the game did not let the purchase
        // begin.
        Agrees = true;
        NetSendShop.CsBuyWithCash(product);
        // A new store finds the receipts of another, as they are not kept in the object.
        new PlayStore().GetReceipts((_, kept) => Assert.Equal(receipts, kept.Count));
    }
}
