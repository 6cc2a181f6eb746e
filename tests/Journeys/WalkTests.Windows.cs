/*
 * Checks that a window still shows the server's answer when the page that opened it is gone. It
 * presses its way through the large pages, and when a new window appears, tries its buttons twice
 * with ShowsAnswer: once over its page, and once after the market has taken that page's place and
 * been closed. A button that changes the window's words in the first case but not in the second is
 * noted in deaf.
 */
namespace Tamberlow.Journeys.Tests;

// What is asked in a window is answered there.
public sealed partial class WalkTests
{
    /// <summary>A window can lead to the market, which takes the place of the page behind it.</summary>
    [Fact]
    public void No_window_needs_the_page_from_which_it_came()
    {
        const int Level = 40, Purse = 1_000_000, Plans = 1001;
        Speak(LanguageType.English);
        using var guide = new Robot(_city, seed: 1);
        HashSet<string> windows = [], deaf = [];
        var game = _city.Enter(player =>
        {
            player.OpenAllDoors(_city.Server.Server.World, Level, Purse);
            player.Give(AllResourceType.NormalItem, Plans, 99); // for other soldiers
        });
        foreach (var (name, open) in Pages.Of(Level))
            for (HashSet<string> pressed = []; ;)
            {
                Open(game, guide, open);
                if (Buttons(game).Find(button => button.GetAbove<VMLargePopup>() is not null && pressed.Add(Number().Replace(button.Path, ""))) is not { } next)
                    break;
                var way = next.Path;
                PressAndWait(game, next);
                // A window is tried once, under the first button that leads to it.
                if (Window() is not { } window || !windows.Add(window.Object.Name))
                    continue;
                // Paths are kept instead of objects, because ShowsAnswer opens the page anew and
                // has to find each button again.
                string[] buttons = [.. Buttons(game).Where(button => button.GetAbove<BasePopup>() == window).Select(button => button.Path)];
                deaf.UnionWith(from button in buttons
                    where ShowsAnswer(open, way, button, isAlone: false) == true && ShowsAnswer(open, way, button, isAlone: true) == false
                    select $"{name}, {way}: {button}");
            }
        Assert.True(deaf.Count == 0, string.Join('\n', deaf));

        static BasePopup? Window() =>
            ShownPopups.Popups.LastOrDefault(popup => popup is not (VMMsgPopup or ResourceListPopup) && popup.Object.GetAbove<VMLargePopup>() is null);

        // Null where the server was asked nothing.
        bool? ShowsAnswer(Func<Component?> open, string way, string button, bool isAlone)
        {
            Open(game, guide, open);
            Press(way);
            if (Window() is not { } window)
                return null;
            // Opening the market replaces the page behind the window, and closing it leaves the
            // window without either.
            if (isAlone)
            {
                VMLargePopup.Instance!.OpenLargePopup((int)BuildingIdx.Market, "", false, "");
                _city.AwaitAllAnswers();
                VMLargePopup.Instance.CloseLargePopup();
                game.Run(0.5);
            }
            // Read after the detour by the market, so that only the button can account for a
            // difference.
            var before = WordsOf(window);
            var asked = _city.Requests.Count;
            Press(button);
            while (Buttons(game).Find(answer => answer.Name is "Okbtn" or "BtnConfirm") is { } agree)
                PressAndWait(game, agree);
            game.Run(2); // numbers count up
            return _city.Requests.Skip(asked).All(command => Question().IsMatch(command)) ? null : WordsOf(window) != before;
        }

        void Press(string path)
        {
            // A path that is not there now is passed over; nothing is asked then, and ShowsAnswer
            // returns null.
            if (Buttons(game).Find(button => button.Path == path) is { } button)
                PressAndWait(game, button);
        }

        static string WordsOf(BasePopup window) => string.Join('\n', Read().Where(label => label.Key.StartsWith(window.Object.Path, StringComparison.Ordinal)));
    }
}
