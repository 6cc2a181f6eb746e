using Tamberlow.Server;
using Tamberlow.Simulation;

namespace Tamberlow.Sheets.Tests;

public class StoryTests : IClassFixture<StageBattleTests.RealTables>
{
    /// <summary>Whoever comes late, when all cities are taken, and has neither gold nor a guild, is led through it all the same.</summary>
    [Fact]
    public void The_story_can_be_played_to_its_end_by_everybody()
    {
        const int Level = 92, People = 16, Away = 7 * 3600, Longest = 4 * 24 * 3600 / Away; // comes at all hours, and in each season, which lasts a day
        using Simulation.Simulation simulation = new(Habit.All[1] with { Shuns = ["Gold"] }, People, player =>
        {
            Usual.Provide(player, Level, nation: 1, new(1));
            player.Beaten.UnionWith(Tables.GetBattleArmyList().Select(army => army.idx));
            player.CitiesTaken.UnionWith(Tables.GetBattleCity().Select(city => city.idx));
        });
        var steward = simulation.Steward;
        while (steward.Mission is { } mission)
        {
            var deed = (Deed)mission.EQuestGroupID;
            for (var waits = 0; steward.Mission == mission; waits++)
            {
                Assert.True(waits < Longest, $"{deed} {mission.TargetCount} cannot be done");
                simulation.World.Change(() =>
                {
                    var player = simulation.World.Touch(steward.Player);
                    player[Point] = 0;
                    // All but the last time.
                    player.Deeds[deed] = Math.Max(player.Deeds.GetValueOrDefault(deed),
                        player.TasksSince.GetValueOrDefault(mission.idx) + mission.TargetCount - 1);
                });
                steward.Enter();
                while (steward.Mission == mission && steward.Act() > 0)
                    simulation.Pass(1);
                steward.Leave();
                simulation.Pass(Away);
            }
        }
        Assert.Empty(simulation.Faults);
    }
}
