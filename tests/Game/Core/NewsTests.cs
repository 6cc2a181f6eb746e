/*
 * Checks that listeners are told independently of each other and are dropped with their screen.
 * Three screens hear one dispatcher; the first then throws, the second is destroyed and the third
 * is switched off, and the lists of heard coins show who was reached.
 */
namespace Tamberlow.Game.Tests.Core;

[Collection(RunningGame.Name)]
public sealed class NewsTests
{
    /// <summary>A screen that shows coins, unless it is broken.</summary>
    public sealed class CoinScreen : Component
    {
        public List<int> Heard { get; } = [];
        public bool IsBroken { get; set; }

        public void Show(int coins)
        {
            if (IsBroken)
                throw new InvalidOperationException("broken");
            Heard.Add(coins);
        }
    }

    [Fact]
    public void Each_screen_hears_for_itself_and_as_long_as_it_lives()
    {
        using var game = new Headless();
        var network = new NetworkEventDispatcher();
        CoinScreen[] screens = [.. Enumerable.Range(0, 3).Select(i => new SceneObject($"Screen{i}", game.Root).Add<CoinScreen>())];
        foreach (var screen in screens)
            screen.Hear(network.UpdateCoinUpdateEvent, screen.Show);
        // The fault has to be announced before the event is raised. The screens after the broken
        // one still get the 5.
        screens[0].IsBroken = true;
        game.ExpectFault("CoinScreen.Show of Root/Screen0");
        network.UpdateCoinUpdateAction(5);
        Assert.Equal([[], [5], [5]], screens.Select(screen => screen.Heard));

        screens[0].IsBroken = false;
        screens[1].Object.Destroy();
        screens[2].Object.SetActive(false);
        // The 6 goes out before a frame has run, yet the destroyed screen misses it, while the
        // inactive one hears it.
        network.UpdateCoinUpdateAction(6);
        game.RunFrame();
        network.UpdateCoinUpdateAction(7);
        Assert.Equal([[6, 7], [5], [5, 6, 7]], screens.Select(screen => screen.Heard));
        Assert.Equal(2, network.UpdateCoinUpdateEvent.Listeners!.GetInvocationList().Length);
    }
}
