/*
 * Plays one account from its first sign-in to its first research, restarts the server, signs in
 * with a second client and demands the same figures. The helpers work on the client in _game, so
 * that field must hold a running client before one of them is called. They act through the screen,
 * but read their results from the static User classes and wait until the figure they need has
 * moved.
 */
using Tamberlow.Server;

namespace Tamberlow.Journeys.Tests;

/// <summary>A player's first evening with the game, by touch alone, and the next one.</summary>
[Trait("Category", "Journey")]
public sealed class JourneyTests(TestServer test) : IClassFixture<TestServer>, IDisposable
{
    const int CityHall = 1, House = 2, Laboratory = 10, Barracks = 13, SharperSwords = 1;

    readonly OwnComputer _computer = new();
    Headless _game = null!;

    public void Dispose() => _computer.Dispose();

    [Fact]
    public async Task From_the_first_taxes_to_the_first_research_and_all_is_there_the_next_day()
    {
        var service = new FakeSignIn("Marcia");
        (int, int, int, int, int, int, int) evening;
        using (_game = Beginning.Start(test, service))
        {
            _game.SignIn();
            _game.TakeOffice("Marcia");
            _game.FollowTheGuide();
            _game.EndBattle();
            _game.Tap("VBtnCity");
            _game.Settle();
            // ChangeAsync serves to look, not to change: the assertion runs on the server's own
            // player, so the deeds are checked there and not only in the client.
            await test.ChangeAsync("Marcia", player => Assert.Equal((2, 1), (player.Level, player.Deeds[Deed.TaxesCollected])));

            // The player stands at level 2 by now, so the first step asks for 3. Upgrade waits for
            // exactly the level it is given, and one call brings one level.
            for (var level = 3; level <= 6; level++)
                Upgrade(CityHall, level);
            Upgrade(House, 2);
            for (var level = 2; level <= 6; level++)
                Upgrade(Laboratory, level);
            Recruit();
            Research();
            // Read while the first client still runs. The tuple holds plain numbers, so it
            // outlives both the client and the restart.
            evening = Everything();
        }
        await test.RestartAsync();
        using (_game = Beginning.Start(test, service))
        {
            _game.SignIn();
            _game.Await(() => _game.IsShown("VMCity"));
            Assert.Equal(evening, Everything());
        }
    }

    static int Level(int building) => User.Building.GetBuildingLevel(building);

    static (int, int, int, int, int, int, int) Everything() =>
    (
        Level(CityHall), Level(Laboratory), User.Research.GetResearchLevel(SharperSwords), User.Player.GetCoin(), User.Player.GetPoint(),
        User.Player.GetSoldierCount(), User.Tax.GetDayReceiveTaxCount()
    );

    void Open(int building, string tab = "")
    {
        CityEventDispatcher.GetInstance().BuildingClickAction(building, tab);
        _game.Settle();
    }

    /// <summary>Builds a level more; where that takes time, gold ends it.</summary>
    void Upgrade(int building, int level)
    {
        Open(building);
        _game.Tap("Header/UpgradeBtn");
        // Either end will do: the level is there at once, or a build is under way. Waiting for the
        // level alone would hang on a build that takes time.
        _game.Await(() => Level(building) == level || User.WaittingTime.GetWaittingTimeCount((int)Enums.WaittingTimeType.Build) > 0);
        if (Level(building) < level)
        {
            _game.Settle();
            var gold = User.Player.GetPoint();
            // The same button is tapped again while the build runs. This time it leads to a
            // question, and agreeing spends gold.
            _game.Tap("Header/UpgradeBtn");
            _game.Tap("Answers/Okbtn");
            _game.Await(() => Level(building) == level);
            Assert.True(User.Player.GetPoint() < gold);
        }
        _game.Settle();
    }

    void Recruit()
    {
        var soldiers = User.Player.GetSoldierCount();
        Open(Barracks);
        _game.Tap("RecruitBtn");
        _game.Await(() => User.Player.GetSoldierCount() > soldiers);
        _game.Settle();
    }

    void Research()
    {
        Open(Laboratory, "UI_MENU_TECH");
        _game.Tap("Section/UpgradeBtn");
        _game.Await(() => User.Research.GetResearchLevel(SharperSwords) == 1);
        _game.Settle();
    }
}
