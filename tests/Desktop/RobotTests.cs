using Tamberlow.Kit;
using Tamberlow.Server;
using static Tamberlow.Core.Enums;

namespace Tamberlow.Desktop.Tests;

/// <summary>Somebody presses everything, in no order. <c>ROBOT=100-200</c> in the environment lets other seeds play, and longer.</summary>
public sealed class RobotTests
{
    const int Level = 40, Steps = 150, LongSteps = 600, Riches = 1_000_000, Pittance = 30;

    static readonly string? Wanted = Environment.GetEnvironmentVariable("ROBOT");

    public static TheoryData<int> Seeds
    {
        get
        {
            var ends = (Wanted ?? "1-2").Split('-').Select(int.Parse).ToArray();
            return [.. Enumerable.Range(ends[0], ends[^1] - ends[0] + 1)];
        }
    }

    [Theory]
    [MemberData(nameof(Seeds))]
    public async Task Whatever_is_pressed_nothing_breaks_and_there_is_a_way_home(int seed)
    {
        var city = new CityGame();
        await city.InitializeAsync();
        try
        {
            using var robot = new Robot(city, seed) { LosesServer = Wanted is not null };
            robot.Play(city.Enter(player => player.OpenAllDoors(city.Server.Server.World, Level, seed % 2 == 0 ? Riches : Pittance)), Wanted is null ? Steps : LongSteps);
        }
        finally
        {
            await city.DisposeAsync();
        }
    }
}
