using Tamberlow.Server;

namespace Tamberlow.Desktop.Tests;

/// <summary>What costs money, where a store is set up.</summary>
public sealed class StoreTests : IClassFixture<CityGame>, IDisposable
{
    readonly CityGame _city;
    readonly IStoreService _before = GamebaseManager.Store;
    readonly StandInStore _store = new();
    readonly Headless _game;

    public StoreTests(CityGame city)
    {
        GamebaseManager.Store = _store;
        Shop.IsPaid = _store.IsPaid;
        _city = city;
        _game = city.Enter(player => player.Build(12));
    }

    static string Name => User.Player.GetNickName();

    public void Dispose()
    {
        GamebaseManager.Store = _before;
        Shop.IsPaid = null;
    }

    void BuyAPouch()
    {
        _city.Tap("VBtnShop");
        _city.Tap($"Entries/btn{(int)VShoppingPopup.Category.Resource}");
        _game.Tap("Row0/Card0/btnPurchase");
    }

    /// <summary>
    /// The count goes through the server's queue, because the world belongs to the server and the
    /// test runs beside it.
    /// </summary>
    Task<int> CountLettersAsync(string name) => _city.Server.Server.Queue.Do(() =>
    {
        var world = _city.Server.Server.World;
        return world.Letters.Count(letter => letter.Kind == LetterKind.Purchase && letter.Owner == world.FindPlayer(name)!.Id);
    });

    [Theory]
    [InlineData(0, 1)]
    [InlineData(StoreError.Cancelled, 0)]
    [InlineData(StoreError.Unavailable, 0)]
    [InlineData(StoreError.PaymentLimit, 0)]
    public async Task Gold_comes_by_letter_when_it_was_paid(int error, int letters)
    {
        // Error 0 stands for a payment that went through and must bring one letter; the three
        // store errors must bring none.
        _store.Error = error;
        BuyAPouch();
        _game.Await(() => _game.IsShown("Answers/Okbtn")); // thanks, or what went wrong
        _city.Tap("Answers/Okbtn");
        Assert.Equal(letters, await CountLettersAsync(Name));
    }

    [Fact]
    public async Task Who_paid_while_the_server_died_gets_it_at_the_next_start()
    {
        // The name is read before the server dies and the game restarts, so that each count asks
        // for the same player.
        var name = Name;
        _store.Paid = _city.KillServer;
        BuyAPouch();
        _city.ReviveServer();
        Assert.Equal(0, await CountLettersAsync(name));
        // The first start must deliver the letter, and the second must not deliver it again: the
        // count is 1 after both.
        for (var start = 0; start < 2; start++)
        {
            _city.Restart();
            Assert.Equal(1, await CountLettersAsync(name));
        }
    }
}
