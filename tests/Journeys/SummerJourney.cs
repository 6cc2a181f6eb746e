/*
 * Plays one evening of the summer event through the headless client, from a refused visit before
 * the opening to the letters after the end. The server's clock and the client's are moved on
 * together by WaitAsync, so both agree on the hour. Between taps the test edits the world on the
 * server to put holders and rivals where a landing needs them. The steps build on each other: the
 * isle reached before the server is killed must still be the player's after the restart, and the
 * later landing starts from there.
 */
using Tamberlow.Server;

namespace Tamberlow.Journeys.Tests;

/// <summary>A steward spends a summer evening on the isles: she sails, fights, plunders, loses the line and sees the sun go down.</summary>
[Trait("Category", "Journey")]
public sealed class SummerJourney(CityGame city) : IClassFixture<CityGame>
{
    /// <summary>
    /// Auren and Thessel are numbers of nations, the other names but Level are numbers of isles.
    /// Isles count from one, so Holders is read at the number minus one.
    /// </summary>
    const int Level = 40, Auren = 1, FigBay = 4, Siesta = 6, Vineyard = 7, Thessel = 2;

    static DaoUdSummerEvent Event => User.SummerEvent;

    World World => city.Server.Server.World;

    /// <summary>Lets time go by on the isles, where the game stays.</summary>
    async Task WaitAsync(Headless game, TimeSpan time)
    {
        // Goes in steps of five minutes at most, so that the answers are handled on the way:
        // twelve minutes become 5, 5 and 2. A time of zero or less waits for nothing.
        for (var nap = TimeSpan.FromMinutes(5); time > TimeSpan.Zero; time -= nap)
        {
            nap = time < nap ? time : nap;
            await city.Server.PassAsync(nap);
            game.Stall(nap.TotalSeconds);
            city.AwaitAllAnswers();
        }
    }

    [Fact]
    public async Task An_evening_on_the_summer_isles()
    {
        // Six minutes before the opening the button only brings a message; the seven minutes that
        // pass later lead one minute past it.
        await city.Server.AwaitIslesAsync(minutes: -6);
        var game = city.Enter(player =>
        {
            player.Build(Level);
            player.Country = Auren;
            player[AllResourceType.Soldier] = 100_000;
            player.Heroes[0].SetLevel(90);
        });
        city.Tap("VBtEventBattle");
        Assert.True(game.IsShown("VMMsgPopup")); // not before eight
        city.Tap("Okbtn");

        city.Pass(TimeSpan.FromMinutes(7));
        city.Tap("VBtEventBattle");
        Assert.True(game.IsShown("VMSummerEvent"));
        Assert.False(game.IsShown("VBtBattle"));
        city.Tap($"Isle_{FigBay}"); // its card, then the way there
        city.Tap("Sail");
        Assert.Equal(FigBay, Event.GetEventUser()!.GetCityid());
        var coins = User.Player.GetCoin();
        city.Tap("VBtnPlunder");
        Assert.True(User.Player.GetCoin() >= coins + Level * 10);

        await using var valens = city.Meet("Valens", player => (player.Country, player.Buildings[0]) = (Thessel, Level));
        await valens.AskAsync("SEVENT_JOIN", "SEvent.JOIN");
        await city.Server.ChangeAsync("Valens", player =>
        {
            // Computer players who have landed go to the isle with the number of their own nation,
            // which decides where they stand before Valens is put on Vineyard.
            foreach (var other in World.Players.Where(other => other.IsComputer && other.Landing is not null))
                World.Touch(other).Landing!.Isle = other.Country;
            player.Landing!.Isle = Vineyard;
            World.Touch(World.Isles.Single()).Holders[Vineyard - 1] = Thessel;
        });
        await WaitAsync(game, TimeSpan.FromMinutes(1));
        city.Tap($"Isle_{Vineyard}");
        city.Tap($"Isle_{Vineyard}");
        city.AwaitAllAnswers();
        // Vineyard is held by another nation, so landing there uses up one attack of the default
        // count.
        Assert.Equal((Vineyard, SummerBattles.Config.DefaultAttackCount - 1), (Event.GetEventUser()!.GetCityid(), Event.GetAttackCount()));
        await city.Server.ChangeAsync(User.Player.GetNickName(), player =>
        {
            player.Landing!.Attacks = 0;
            World.Touch(World.Isles.Single()).Holders[Siesta - 1] = Thessel;
        });

        city.KillServer();
        // The client must have noticed the loss and gone to the login by itself before the server
        // returns. Restart then hands back a new game, and the old variable has to be replaced.
        game.Await(() => Scene.Name == "Login");
        city.ReviveServer();
        game = city.Restart();
        city.Tap("VBtEventBattle");
        Assert.Equal(Vineyard, Event.GetEventUser()!.GetCityid());
        game.Back(); // one Escape too many costs no isle
        game.Back();
        city.AwaitAllAnswers();
        Assert.Equal((true, Vineyard), (game.IsShown("VMSummerEvent"), Event.GetEventUser()!.GetCityid()));
        await WaitAsync(game, TimeSpan.FromMinutes(1));
        city.Tap($"Isle_{Siesta}"); // who has no attacks left can land where nobody stands
        city.Tap($"Isle_{Siesta}");
        city.AwaitAllAnswers();
        Assert.Equal(Siesta, Event.GetEventUser()!.GetCityid());
        Assert.Equal(AudioManager.BGM_SOUND.SUMMER, AudioManager.GetCurrentBGM());
        // 20.6 hours are 20:36, and the wait is what is left until then.
        await WaitAsync(game, World.Now.Date.AddHours(20.6) - World.Now.DateTime);
        Assert.Equal(AudioManager.BGM_SOUND.SUMMER_LATE, AudioManager.GetCurrentBGM());
        game.Back(); // a question that has no answer at nine
        await WaitAsync(game, World.Now.Date.AddHours(21) - World.Now.DateTime);
        Assert.True(game.IsShown("SummerEndPopup"));
        city.Tap("Okbtn");
        await WaitAsync(game, TimeSpan.FromMinutes(1));
        city.AwaitAllAnswers();
        Assert.True(game.IsShown("VMCity") && game.IsShown("VBtBattle"));
        // The word or joins the two kinds within the pattern, so the owner has to match for either
        // of them.
        Assert.Contains(World.Letters, letter => letter.Owner == User.Player.GetOwnerPlayerID() && letter.Kind is LetterKind.IslesWon or LetterKind.IslesShare);
    }
}
