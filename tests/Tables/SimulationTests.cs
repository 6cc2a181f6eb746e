namespace Tamberlow.Tables.Tests;

public class SimulationTests : IClassFixture<StageBattleTests.RealTables>
{
    public static TheoryData<int, bool> Games
    {
        get
        {
            TheoryData<int, bool> games = new();
            for (var habit = 0; habit < Habit.All.Length; habit++)
            {
                games.Add(habit, true);
                games.Add(habit, false);
            }
            return games;
        }
    }

    [Theory, MemberData(nameof(Games))]
    public void However_somebody_plays_there_is_something_worth_doing(int habit, bool hasFarms)
    {
        var days = Play(Habit.All[habit], hasFarms);
        var minutes = days.Sum(day => day.Minutes);
        Assert.InRange(days.Sum(day => day.Idle), 0, minutes / (hasFarms ? 10 : 5));
        Assert.All(days, day => Assert.InRange(day.Unarmed, 0, day.Minutes / 4));
        Assert.DoesNotContain(days, day => day.Minutes > 0 && day.Full == day.Minutes);
        Assert.All(days.Zip(days.Skip(1)), pair => Assert.True(pair.Second.Level >= pair.First.Level));
        Assert.InRange(days[^1].Level, 20, 40);
    }

    [Fact]
    public void An_hour_a_day_reaches_the_levels_that_are_meant()
    {
        var days = Play(Habit.All[0], true);
        Assert.InRange(days[0].Level, 10, 14);
        Assert.InRange(days[2].Level, 16, 21);
        Assert.InRange(days[9].Level, 27, 32);
    }

    static List<SimulatedDay> Play(Habit habit, bool hasFarms) => new Simulation(GameDataManager.GetInstance(), habit, hasFarms).Play(10);
}
