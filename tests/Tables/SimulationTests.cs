using Tamberlow.Simulation;

namespace Tamberlow.Tables.Tests;

/// <summary>Whoever plays, and however, by the server's own rules.</summary>
public class SimulationTests : IClassFixture<StageBattleTests.RealTables>
{
    const int Neighbours = 4;

    public static TheoryData<int> Habits => [.. Enumerable.Range(0, Habit.All.Length)];

    [Theory, MemberData(nameof(Habits))]
    public void However_somebody_plays_there_is_something_worth_doing(int habit)
    {
        using Simulation.Simulation simulation = new(Habit.All[habit], Neighbours);
        var days = simulation.Play(3).Where(day => day.Minutes > 0).ToList();
        var minutes = days.Sum(day => day.Minutes);
        Assert.InRange(days.Sum(day => day.Idle), 0, minutes / 4);
        Assert.InRange(days.Sum(day => day.Unarmed), 0, minutes / 7);
        Assert.All(days, day => Assert.NotEqual(0, day.Goals));
        Assert.InRange(days[^1].Level, 14, 26);
        Assert.Empty(simulation.Faults);
        Assert.Empty(simulation.Steward.Refusals);
    }

    [Fact]
    public void At_the_top_of_the_tables_no_number_overflows()
    {
        using Simulation.Simulation simulation = new(Habit.All[3], Neighbours, Simulation.Simulation.GiveAll);
        var days = simulation.Play(2).ToList();
        Assert.Empty(simulation.Faults);
        Assert.Empty(simulation.Steward.Refusals);
        Assert.All(days[^1].Stock, count => Assert.InRange(count, 0, int.MaxValue / 2));
    }
}
