/*
 * Joins a running server as a rich, built-up player and sends it the table's commands one after
 * another, their fields filled from a single number; any fault that reaches the log meanwhile
 * fails the test.
 */
using System.Collections.Concurrent;

namespace Tamberlow.Server.Tests;

public sealed class EveryCommandTests(TestServer test) : IClassFixture<TestServer>
{
    /// <summary>The same number everywhere, whatever it means there: rules refuse what cannot be, they do not break.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(0)]
    [InlineData(-1)]
    [InlineData(int.MaxValue)]
    public async Task No_command_breaks_a_rule(int number)
    {
        var faults = new ConcurrentQueue<string>();
        Log.Faulted += faults.Enqueue;
        // The rows share one server, so each needs a name of its own. The cast turns -1 into
        // 4294967295, which keeps a minus sign out.
        var name = $"Tester{(uint)number}";
        var game = await test.JoinAsync(name);
        await using var connection = game;
        await test.ChangeAsync(name, player =>
        {
            player.Build(30);
            player[AllResourceType.Coin] = player[AllResourceType.Food] = player[AllResourceType.Point] = 1_000_000;
        });
        foreach (var form in CommandTable.All.Where(form => form.Name is not ("Player.LOGIN" or "Player.DELETE")))
        {
            await game.SendAsync(form.Name, form.Fill([.. form.Keys.Select(key => SampleValue.Of(key.Type ?? WireType.Int, number))]));
            // Commands differ in what they answer; the ping's answer shows when the next one may
            // go.
            await game.SendAsync("Player.PING");
            await game.HearAsync("PLAYER_PING");
        }
        Log.Faulted -= faults.Enqueue;
        Assert.Empty(faults);
    }
}
