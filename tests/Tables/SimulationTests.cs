namespace Tamberlow.Tables.Tests;

public class SimulationTests : IClassFixture<StageBattleTests.RealTables>
{
    public static TheoryData<int> Habits => [.. Enumerable.Range(0, Habit.All.Length)];

    [Theory, MemberData(nameof(Habits))]
    public void However_somebody_plays_there_is_something_worth_doing(int habit)
    {
        var days = Play(Habit.All[habit]);
        var minutes = days.Sum(day => day.Minutes);
        Assert.InRange(days.Sum(day => day.Idle), 0, minutes / 10);
        Assert.InRange(days.Sum(day => day.Unarmed), 0, minutes / 10);
        Assert.All(days.Zip(days.Skip(1)), pair => Assert.True(pair.Second.Level >= pair.First.Level));
        Assert.InRange(days[^1].Level, 20, 40);
    }

    [Fact]
    public void An_hour_a_day_reaches_the_levels_that_are_meant()
    {
        var days = Play(Habit.All[0]);
        Assert.InRange(days[0].Level, 10, 13);
        Assert.InRange(days[2].Level, 16, 21);
        Assert.InRange(days[9].Level, 27, 32);
    }

    static List<SimulatedDay> Play(Habit habit) => new Simulation(GameDataManager.GetInstance(), habit).Play(10);
}
