/*
 * Looks for pages that go on showing old figures after a press has changed something on the
 * server. For each page it presses one button of each kind, reads the labels, opens the page anew
 * from the city and reads them again. A label whose text differs between the two readings is noted
 * in stale, and the test fails at the end with the whole list. Open, PressAndWait and the regular
 * expressions also serve the other tests of this class.
 */
using System.Text.RegularExpressions;

namespace Tamberlow.Journeys.Tests;

// What a press has changed is seen at once.
public sealed partial class WalkTests
{
    /// <summary>
    /// Serves as the end of a label's path and, in Read, as the key under which the title of
    /// whichever page is open is found.
    /// </summary>
    const string Title = "TitlePlate/Title";

    /// <summary>These choose somebody whenever they open.</summary>
    static readonly string[] Choosy = ["VDispatchTab", "VMissionTap", "VTrainingTab"];

    /// <summary>Whatever a press lets the server change, the page shows nothing else when it is opened anew.</summary>
    [Fact]
    public void No_page_shows_what_was()
    {
        const int Level = 40, Purse = 1_000_000;
        Speak(LanguageType.English);
        using var guide = new Robot(_city, seed: 1);
        HashSet<string> stale = [];
        var game = _city.Enter(player =>
        {
            player.OpenAllDoors(_city.Server.Server.World, Level, Purse);
            player[AllResourceType.ColPoint] = Purse;
        });
        foreach (var (name, open) in Pages.Of(Level))
            for (HashSet<string> pressed = []; ;)
            {
                // The page is opened afresh for each press, since the one before may have led
                // anywhere.
                Open(game, guide, open);
                // Add sits inside the search on purpose: Find stops at the first button it
                // accepts, so just one new name is marked in a turn. Without their digits, rows of
                // a list share a name and only the first is pressed.
                if (Buttons(game)
                    .Find(button => button.GetAbove<IClosablePopup>() is not null && pressed.Add(Number().Replace(button.Path, ""))) is not { } next)
                    break;
                var path = next.Path;
                var asked = _city.Requests.Count;
                PressAndWait(game, next);
                while (Buttons(game).Find(button => button.Name == "Okbtn") is { } agree)
                    PressAndWait(game, agree);
                if (Tables.IsInBattle())
                    game.EndBattle();
                // Without a command that changes something there is nothing to compare; this holds
                // for a press that sent no command, too, as All is true of an empty list.
                if (ShownPopups.IsEmpty || _city.Requests.Skip(asked).All(command => Question().IsMatch(command)))
                    continue;
                game.Run(2); // numbers count up
                var shown = Read();
                Open(game, guide, open);
                var anew = Read();
                if (shown.GetValueOrDefault(Title) == anew.GetValueOrDefault(Title)) // else the press has led elsewhere
                    stale.UnionWith(from label in shown
                        where anew.TryGetValue(label.Key, out var text) && text != label.Value
                            && !Array.Exists(Choosy, page => label.Key.Contains(page, StringComparison.Ordinal))
                        select $"{name}, {path}: {label.Key} says {label.Value} and then {anew[label.Key]}");
            }
        Assert.True(stale.Count == 0, string.Join('\n', stale));
    }

    void Open(Headless game, Robot guide, Func<Component?> open)
    {
        guide.GoHome(game);
        open();
        _city.AwaitAllAnswers();
        game.Run(0.5);
    }

    void PressAndWait(Headless game, SceneObject button)
    {
        game.Press(button);
        game.Release();
        game.Run(0.3);
        _city.AwaitAllAnswers();
    }

    /// <summary>The words of all open windows, without the time that goes by.</summary>
    static Dictionary<string, string> Read() => Scene.Roots.SelectMany(root => root.GetAllBelow<Label>())
        .Where(label => label.Object.ActiveInHierarchy && label.Object.GetAbove<IClosablePopup>() is not null)
        .GroupBy(label => label.Object.Path.EndsWith(Title, StringComparison.Ordinal) ? Title : label.Object.Path)
        .ToDictionary(labels => labels.Key, labels => Time().Replace(labels.First().Text, ""));

    /// <summary>Commands that only ask.</summary>
    [GeneratedRegex("INFO|LIST|RANKING|LOBBY")]
    private static partial Regex Question();

    /// <summary>
    /// Cuts out clocks and spans, so that 2D 04:10:00 leaves only a blank and a second gone by is
    /// not taken for a change.
    /// </summary>
    [GeneratedRegex(@"\d+(:\d\d)+|\d+ ?[DHMSdhms]\b")]
    private static partial Regex Time();
}
