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
            using var robot = new Robot(city, seed);
            robot.Play(city.Enter(player => Provide(city.Server.Server.World, player, seed % 2 == 0 ? Riches : Pittance)), Wanted is null ? Steps : LongSteps);
        }
        finally
        {
            await city.DisposeAsync();
        }
    }

    /// <summary>A city in which no door stays closed. Who has little is refused more often.</summary>
    static void Provide(World world, Player player, int purse)
    {
        player.Build(Level);
        foreach (var kind in (AllResourceType[])[AllResourceType.Coin, AllResourceType.Food, AllResourceType.Exploit, AllResourceType.Soldier, AllResourceType.Point, AllResourceType.Medal])
            player[kind] = purse;
        for (var other = 0; other < 3; other++)
            player.Recruit(135);
        player.Heroes.ForEach(hero => hero.SetLevel(Level));
        foreach (var (kind, item) in ((AllResourceType, int)[])[(AllResourceType.NormalItem, 1005), (AllResourceType.NormalItem, 1013), (AllResourceType.BoxItem, 2001), (AllResourceType.PartsItem, 1011), (AllResourceType.PartsItem, 1017), (AllResourceType.Jewerly, 4001)])
            player.Give(kind, item, 6);
        var guild = world.Add(new Guild { Id = world.Guilds.NextId, Name = "Salt and Oars", Country = player.Country, Mark = 5, Master = player.Id });
        (player.Guild, player.Membership.Joined) = (guild.Id, world.Milliseconds);
    }
}
