/*
 * Lets a Robot play a fresh CityGame once for each seed, to find presses that break the game. The
 * environment variable ROBOT decides the seeds, the length of play and how a run ends. By default
 * the robot then goes home, and the player's holdings are read before and after a restart and have
 * to agree.
 */
namespace Tamberlow.Desktop.Tests;

/// <summary>Somebody presses everything, in no order. <c>ROBOT=100-200</c> in the environment lets other seeds play, and longer.</summary>
public sealed class RobotTests
{
    const int Steps = 150, LongSteps = 600, Riches = 1_000_000, Pittance = 30;

    /// <summary>Two seeds each: a poor one, and a rich one who has seen the isles.</summary>
    static readonly int[] Levels = [40, 12, 70, 25, 100];

    static readonly string? Wanted = Environment.GetEnvironmentVariable("ROBOT");

    public static TheoryData<int> Seeds
    {
        get
        {
            // The last part is the end, so 1-2 gives seeds 1 and 2, while a lone 7 is both ends
            // and gives just 7.
            var ends = (Wanted ?? "1-2").Split('-').Select(int.Parse).ToArray();
            return [.. Enumerable.Range(ends[0], ends[^1] - ends[0] + 1)];
        }
    }

    [Theory]
    [MemberData(nameof(Seeds))]
    public async Task Whatever_is_pressed_nothing_breaks_and_there_is_a_way_home(int seed)
    {
        using var figures = GameContent.ShowPictures(); // a troop without a figure takes seconds for every blow
        var city = new CityGame();
        await city.InitializeAsync();
        try
        {
            if (seed % 2 == 0)
                await city.Server.AwaitIslesAsync();
            using var robot = new Robot(city, seed) { LosesServer = Wanted is not null };
            // Seeds 1 and 2 share level 40, 3 and 4 share level 12, and 11 starts again at 40. The
            // odd seed of a pair is the poor one.
            var game =
                city.Enter(player => player.OpenAllDoors(city.Server.Server.World, Levels[(seed - 1) / 2 % Levels.Length], seed % 2 == 0 ? Riches : Pittance));
            robot.Play(game, Wanted is null ? Steps : LongSteps);
            // With ROBOT set the run ends here, without the way home and the comparison of the
            // books.
            if (Wanted is null)
                return;
            robot.GoHome(game);
            var known = ReadBooks();
            city.Restart();
            Assert.Equal(ReadBooks(), known);
        }
        finally
        {
            await city.DisposeAsync();
        }
    }

    /// <summary>What the game believes that the player has.</summary>
    static string ReadBooks()
    {
        var player = User.Player;
        // Items and heroes are sorted by owner ID, so that a mere change of their order after the
        // restart does not count as a difference.
        return string.Join('\n',
        [
            $"coin {player.GetCoin()}, food {player.GetFood()}, exploit {player.GetExploit()}, fame {player.GetFame()}, gold {player.GetPoint()}, bought {player.BoughtPoint}",
            $"soldiers {player.GetSoldierCount()}, buildings {string.Join(' ', User.Building.Building.ListBuildingLevel)}, research {string.Join(' ', User.Research.Research.ListResearchLevel)}",
            .. User.Item.dictItemByOwner.Values.OrderBy(item => item.OwnerItemID).Select(item => $"item {item.EItemID}: {item.Count}, level {item.Level}"),
            .. User.Hero.GetAllHero().OrderBy(hero => hero.OwnerHeroID).Select(hero =>
                $"hero {hero.EHeroID}: level {hero.Level}, talents {hero.LeaderShip} {hero.Brave} {hero.Intellect}, soldiers {hero.SoldierCount}"),
        ]);
    }
}
