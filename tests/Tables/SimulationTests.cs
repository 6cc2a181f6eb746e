using Tamberlow.Server;
using Tamberlow.Simulation;

namespace Tamberlow.Sheets.Tests;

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

    /// <summary>
    /// Whoever comes from the guide with one hero wins while he learns, may still take the first city, and needs more than that for the
    /// second: some training makes it an open battle, whomever he has chosen.
    /// </summary>
    [Theory]
    [InlineData(1), InlineData(2), InlineData(3), InlineData(4)]
    public void The_first_battles_are_sure_and_the_second_city_is_not(int office)
    {
        using Simulation.Simulation simulation = new(Habit.All[1], Neighbours);
        var world = simulation.World;
        var newcomer = 0.0;
        world.Change(() => newcomer = Rules.Begin(world, account: 9, "Newcomer", office).Id);
        var player = world.Players.Find(newcomer)!;
        int Odds(int city, int number) => Scouts.GetOdds(player.GetArmy(world, player.LineUp.Heroes, (_, most) => most), Stages.ArmyId(city, number));
        Assert.All([1, 2, 4], number => Assert.InRange(Odds(1, number), 9, 10));
        Assert.All([5, 6], number => Assert.InRange(Odds(1, number), 5, 10));
        Assert.InRange(Odds(2, 1), 0, 4);

        var hero = player.Heroes[0];
        hero.SetLevel(4);
        hero.Leadership = hero.Courage = hero.Intelligence = hero.Level + hero.GetMaxPotential();
        Assert.InRange(Odds(2, 1), 4, 9);
    }

    /// <summary>The story asks for a raid from level 16 on, and sends everybody to the greatest beast that is fair for his city.</summary>
    [Fact]
    public void Whoever_is_sent_to_a_beast_has_a_fair_chance()
    {
        using Simulation.Simulation simulation = new(Habit.All[1], Neighbours);
        var world = simulation.World;
        var player = simulation.Steward.Player;
        List<(int Level, int Odds)> raids = [];
        foreach (var level in Enumerable.Range(3, 18).Select(step => 4 * step))
        {
            Usual.Provide(player, level, nation: 1, new(level));
            var army = player.GetArmy(world, player.LineUp.Heroes, (_, most) => most);
            raids.Add((level, Scouts.GetOdds(army, Raids.InFullParty(world, player, Tables.GetBattleBosses().FindLast(beast => beast.IsFairFor(level))!))));
        }
        Assert.All(raids, raid => Assert.InRange(raid.Odds, raid.Level < 25 ? 8 : 4, 10));
        Assert.InRange(raids.Average(raid => raid.Odds), 7, 10);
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

    /// <summary>Three players of three nations: the isles change hands until nine, and each of them wins about as often as he loses.</summary>
    [Fact]
    public void An_evening_on_the_summer_isles_is_a_race_for_everybody()
    {
        using IslesEvening evening = new(level: 45, players: 3, seed: 1);
        Assert.All(evening.Changes, changes => Assert.InRange(changes, 10, 80));
        foreach (var steward in evening.Stewards)
        {
            var diary = steward.Isles;
            Assert.InRange(diary.Victories + diary.Held, 0.3 * (diary.Attacks + diary.Defences), 0.85 * (diary.Attacks + diary.Defences));
            Assert.InRange(diary.Defences - diary.Held, 0, 15); // driven off every four minutes
            Assert.InRange(evening.ShareOf(steward.Player), 1000, diary.Coins);
            Assert.Empty(steward.Refusals);
        }
        Assert.Empty(evening.Faults);
    }
}
