/*
 * Checks Headless, the harness that runs a game without a player: it taps objects by name, reads
 * labels, lets time pass and turns errors in callbacks into failed tests. Small scenes are built
 * from a template in the text or from objects set up by hand.
 */
namespace Tamberlow.Engine.Tests.Frame;

public class HeadlessTests
{
    /// <summary>Opens a chest at the third knock.</summary>
    public sealed class Chest : Component
    {
        public Label _lbKnocks = null!;

        int _knocks;

        protected override void OnCreated() => PointerListener.Of(Object).Clicked += _ => Knock();

        void Knock()
        {
            _knocks++;
            _lbKnocks.Text = $"{_knocks}";
            // Equality lets the chest open only once: a fourth knock within the second of waiting
            // starts no second task.
            if (_knocks == 3)
                StartTask(Open());
        }

        IEnumerator<IWait?> Open()
        {
            yield return Wait.Seconds(1);
            Object.Destroy();
        }
    }

    [Fact]
    public void A_game_is_played_as_a_player_would()
    {
        using var game = new Headless();
        // The library is static and shared, so it is swapped only while the chest is shown and
        // then put back.
        var before = TemplateLibrary.Main;
        TemplateLibrary.Main = new TemplateLibrary(path => path == "Popup/Chest"
            ? """<Object Component="BoxCollider, Chest" Size="200 200" _lbKnocks="@Knocks"><Label Name="Knocks"/></Object>"""
            : null);
        game.Show("Popup/Chest");
        TemplateLibrary.Main = before;
        for (var i = 0; i < 3; i++)
            game.Tap("Chest");
        Assert.Equal("3", game.TextOf("Chest/Knocks"));
        game.Run(seconds: 1);
        Assert.False(game.IsShown("Chest"));
        Assert.Throws<TimeoutException>(() => game.RunUntil(() => game.IsShown("Chest"), seconds: 1));
    }

    /// <summary>The game gives a server up that is silent for a quarter of a minute, by its own clock.</summary>
    [Fact]
    public void Time_does_not_run_away_from_a_server_that_is_slow()
    {
        using var game = new Headless();
        var asked = Clock.Now;
        // The delay runs on real time while Await plays frames. The game's clock may move on by 10
        // seconds at most in these 1.5.
        var answer = Task.Delay(1_500);
        game.Await(() => answer.IsCompleted);
        Assert.InRange(Clock.Now - asked, 0, 10);
    }

    [Fact]
    public void A_callback_that_throws_fails_the_test_unless_it_is_expected()
    {
        // There is no using here, because Dispose is under test: it throws when an announced fault
        // has not come.
        var game = new Headless();
        var button = new SceneObject("Button", game.Root);
        button.Add<BoxCollider>().Size = new(100, 100, 0);
        PointerListener.Of(button).Clicked += _ => throw new InvalidOperationException("no such ship");
        Assert.Contains("no such ship", Assert.Throws<InvalidOperationException>(() => game.Tap("Button")).Message, StringComparison.Ordinal);
        game.ExpectFault("no such ship");
        game.Tap("Button");
        game.ExpectFault("no such harbour");
        Assert.Contains("no such harbour", Assert.Throws<InvalidOperationException>(game.Dispose).Message, StringComparison.Ordinal);
    }

    [Fact]
    public void What_cannot_be_pressed_says_why()
    {
        using var game = new Headless();
        var below = new SceneObject("below", game.Root);
        below.Add<BoxCollider>().Size = new(100, 100, 0);
        var above = new SceneObject("above", game.Root);
        above.Add<BoxCollider>().Size = new(500, 500, 0);
        Assert.Contains("above is in the way", Assert.Throws<InvalidOperationException>(() => game.Tap("below")).Message, StringComparison.Ordinal);
        above.SetActive(false);
        Assert.Contains("above is hidden", Assert.Throws<InvalidOperationException>(() => game.Tap("above")).Message, StringComparison.Ordinal);
        // Once above is hidden it blocks nothing; the tap passes if it does not throw.
        game.Tap("below");
    }
}
