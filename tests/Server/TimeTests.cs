/*
 * Checks what the server does when time passes: waits that end, tasks that cannot end, and the
 * second in which a wait is over. Both tests share the fixture's server and its stopped clock,
 * prepare players through the world and then let PassAsync move time on. What they find is read
 * from the log, from replies to commands or from the players themselves.
 */
using static Tamberlow.Core.Enums.AllResourceType;

namespace Tamberlow.Server.Tests;

public sealed class TimeTests(TestServer test) : IClassFixture<TestServer>
{
    const int Unknown = 999_999;

    /// <summary>A table has lost a product, a building and a farm that players still have something of.</summary>
    [Fact]
    public async Task What_cannot_come_to_its_end_holds_nobody_and_nothing_else_up()
    {
        await using var unlucky = await test.JoinAsync("Infelix");
        await using var other = await test.JoinAsync("Alius");
        var world = test.Server.World;
        await test.ChangeAsync("Alius", player => player[Offering] = 0);
        await test.ChangeAsync("Infelix", player =>
        {
            player[Offering] = 0;
            player.Deliveries[Unknown] = new(world.Day, 5);
            player.Start(world, WaittingTimeType.Build, 1, Unknown, 2);
            player.Start(world, WaittingTimeType.Build, 1, (int)BuildingIdx.House1, 2);
            player.Holdings.Add(new(IsMine: false, Unknown, world.Milliseconds, world.Milliseconds));
        });
        List<string> faults = [];
        Log.Faulted += faults.Add;
        try
        {
            await test.PassAsync(TimeSpan.FromDays(1));
            // One fault each for the delivery, the building and the farm with the unknown number.
            // The count stays 3 a second later, so a broken entry is reported once and not tried
            // again.
            Assert.Equal(3, faults.Count);
            await test.PassAsync(TimeSpan.FromSeconds(1));
            Assert.Equal(3, faults.Count);
        }
        finally
        {
            // The event is static and would go on filling this list.
            Log.Faulted -= faults.Add;
        }
        foreach (var name in (string[])["Infelix", "Alius"])
            await test.ChangeAsync(name,
                player => Assert.Equal((world.Day, world.HalfHour, Tables.GetPlayerConfig()!.Offering), (player.Today.Day, player.HalfHour, player[Offering])));
        await test.ChangeAsync("Infelix", player => Assert.Equal(2, player.LevelOf(BuildingIdx.House1)));
    }

    /// <summary>Games count whole seconds, and a quick hand is there in the moment in which they reach 0.</summary>
    [Theory]
    [InlineData("Building.FREE", "CONSCRIPTION_FREE", 10)]
    [InlineData("Promotion.DONATION", "PROMOTION_DONATION", 20)]
    public async Task Who_has_waited_is_not_refused_for_a_second(string command, string reply, int minutes)
    {
        await using var game = await test.JoinAsync($"Patiens{minutes}", player =>
        {
            player.Build(20);
            player[Exploit] = 1_000_000;
            player[Soldier] = 0;
        });
        await game.AskAsync(reply, command);
        await test.PassAsync(TimeSpan.FromMinutes(minutes) - TimeSpan.FromSeconds(10));
        // For 10 minutes: 590 seconds have passed here and the command is refused; 9 more make
        // 599, one short of 600, and it is accepted.
        await game.BeRefusedAsync(command);
        await test.PassAsync(TimeSpan.FromSeconds(9));
        await game.AskAsync(reply, command);
    }
}
