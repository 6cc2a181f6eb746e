/*
 * Lets computer-played neighbours live in a test server and checks how they look, how strong they
 * are and what they do to a human player while time passes. xUnit makes a new instance of the
 * class for each test case, so InitializeAsync and DisposeAsync give each case a server of its
 * own, and no case sees what another changed. Tests that only look read World directly. Changes go
 * through the server's queue or ChangeAsync, and PassAsync moves the time on between a change and
 * the check of its effect.
 */
using Tamberlow.Sheets;
using static Tamberlow.Core.Enums.AllResourceType;

namespace Tamberlow.Server.Tests;

/// <summary>A world full of people whom the computer plays, and who do as they like.</summary>
public sealed class NeighbourTests : IAsyncLifetime
{
    const int Home = 5, Level = 20;

    readonly TestServer _test = new() { Neighbours = 16, AreNeighboursActive = true };

    /// <summary>
    /// Read anew at each use, so a test that restarts the server does not hold on to an earlier
    /// world.
    /// </summary>
    World World => _test.Server.World;

    public Task InitializeAsync() => _test.InitializeAsync();

    public Task DisposeAsync() => _test.DisposeAsync();

    /// <summary>Somebody without a single soldier, who stays in the city all day.</summary>
    Task<BareGame> JoinAsync(string name) => _test.JoinAsync(name, player =>
    {
        player.Build(Level);
        player.Country = 1;
        Towns.Settle(World, player, Home);
        // Soldiers are held both by the heroes and in the store, so both are emptied; either one
        // alone would leave him some.
        player.Heroes.ForEach(hero => hero.Soldiers = 0);
        player[Coin] = 100_000;
        player[Food] = 100_000;
        player[Soldier] = 0;
    });

    /// <summary>
    /// Groups by city and page together: a message may return on another page, but not twice on
    /// one.
    /// </summary>
    [Fact]
    public void No_two_neighbours_on_a_page_say_the_same_of_themselves() =>
        Assert.All(World.Players.Where(player => player.IsComputer).GroupBy(player => (player.City, player.Page)),
            page => Assert.Distinct(page.Select(player => player.Message)));

    [Fact]
    public void Every_page_has_a_fair_target_a_threat_and_a_trade_partner()
    {
        foreach (var city in Tables.GetCities().GetCities().Where(city => city.idx > Towns.LastNeutral))
            foreach (var page in World.Players.Where(player => player.City == city.idx).GroupBy(player => player.Page))
            {
                // With a LevelMinimum of 10 this is 17: a fair target is a foreigner of 14 to 20,
                // a threat a foreigner of 22 or more. The floor of 12 matters only where
                // LevelMinimum is below 8.
                var level = city.LevelMinimum + 7; // of who has lived here for a while
                Assert.Contains(page, other => other.Country != city.ECountryTypeID && Math.Abs(other.Level - level) <= 3 && other.Level >= 12);
                Assert.Contains(page, other => other.Country != city.ECountryTypeID && other.Level >= level + 5);
                Assert.Contains(page, other => other.Country == city.ECountryTypeID && other.LevelOf(BuildingIdx.Trading) > 0);
            }
    }

    /// <summary>In worlds that are older than this rule as well.</summary>
    [Fact]
    public async Task Names_and_faces_belong_together()
    {
        // One kind for everybody's first hero is wrong for either the women's or the men's names,
        // so the check below holds only if the restart gives out faces anew.
        await _test.Server.Queue.Do(() => World.Change(() => World.Players.ToList().ForEach(player => World.Touch(player).Heroes[0].Kind = 397)));
        await _test.RestartAsync();
        foreach (var (name, isWoman) in new[] { ("Felisa", 1), ("Nilsa", 1), ("Corvan", 0), ("Nerio", 0) })
            Assert.All(World.Players.Where(player => player.Name.StartsWith(name, StringComparison.Ordinal)), player =>
            {
                // The face is the first filled place of the line-up, which need not be Heroes[0];
                // places that hold 0 are skipped.
                var face = player.GetHero(player.LineUp.Heroes.First(hero => hero > 0));
                Assert.Equal(isWoman, Tables.GetHeroData(face.Kind)!.IsWoman);
            });
    }

    [Fact]
    public async Task A_morning_comes_for_the_poor_as_well()
    {
        await _test.Server.Queue.Do(() => World.Change(() => World.Players.ToList().ForEach(player => World.Touch(player)[Coin] = 0)));
        await _test.PassAsync(TimeSpan.FromDays(1));
        Assert.All(World.Players, player => Assert.Equal(World.Day, player.Today.Day));
    }

    /// <summary>
    /// The levels count from the attacker: against a neighbour of level 40, -5 sends an attacker of
    /// 45 and 10 one of 30. The bounds are percentages of victories.
    /// </summary>
    [Theory]
    [InlineData(-5, 75, 100)]
    [InlineData(0, 25, 75)]
    [InlineData(5, 0, 45)]
    [InlineData(10, 0, 10)]
    public void Who_is_as_great_is_a_match_and_who_is_greater_is_a_threat(int greater, int least, int most)
    {
        var wins = 0;
        var others = World.Players.Where(other => other.Level is >= 30 and <= 45).ToList();
        foreach (var (i, other) in others.Index())
        {
            // Seeded by the index, so each opponent meets the same line-up in every run.
            var own = BattleSide.Of(Tables, FairPlayer.LineUp(Tables, other.Level - greater, new Random(i)), isEnemy: false);
            var battle = new Battle(Tables, own, BattleSide.Of(Tables, other.GetDefence(World), isEnemy: true), i * 50);
            battle.Play();
            wins += battle.IsVictory ? 1 : 0;
        }
        // Whole-number percentage: 7 wins of 16 give 43. At least one neighbour must be of level
        // 30 to 45, or this divides by zero.
        Assert.InRange(100 * wins / others.Count, least, most);
    }

    [Fact]
    public async Task The_worst_day_of_a_careless_player_leaves_most_of_the_stores()
    {
        await using var game = await JoinAsync("Otho");
        while (World.Season != (int)SeasonIdx.Spring)
            await _test.PassAsync(TimeSpan.FromDays(1));
        // The stores are filled again because the days spent waiting for spring may have changed
        // them.
        await _test.ChangeAsync("Otho", player => (player[Coin], player[Food]) = (100_000, 100_000));
        // Gathers the different values of CalmUntil. The first is the one before the day begins,
        // so three values in the set mean two marches.
        HashSet<long> marches = [await _test.Server.Queue.Do(() => World.FindPlayer("Otho")!.CalmUntil)];
        Dictionary<Holding, int> greater = [];
        for (var minutes = 0; minutes < 24 * 60; minutes += 10)
        {
            await _test.PassAsync(TimeSpan.FromMinutes(10));
            await _test.Server.Queue.Do(() =>
            {
                marches.Add(World.FindPlayer("Otho")!.CalmUntil);
                var held = World.Players.Where(player => player.City == Home)
                    .SelectMany(player => player.Holdings, (player, holding) => (player, holding)).ToList();
                Assert.InRange(held.Count, 0, 14); // of 16 farms and 16 mines
                // TryAdd keeps the difference from when a holding was first seen taken; later
                // sightings do not replace it.
                held.ForEach(one => greater.TryAdd(one.holding, one.player.Heroes[0].Level - Site.Find(one.holding)!.Guard.NPCLevel)); // heroes grow later
            });
        }
        Assert.InRange(marches.Count - 1, 1, 3); // his lord may have beaten one off, which no letter tells him
        await _test.ChangeAsync("Otho", player =>
        {
            Assert.InRange(player[Coin], 70_000, 100_000);
            Assert.InRange(player[Food], 70_000, 100_000);
        });
        Assert.NotEmpty(greater);
        Assert.All(greater.Values, levels => Assert.InRange(levels, 0, 3)); // what beginners can win is left to them
    }

    [Fact]
    public async Task A_neighbour_lets_his_vassal_go_after_two_days()
    {
        await using var game = await JoinAsync("Pansa");
        await _test.ChangeAsync("Pansa",
            player => (player.Lord, player.Sworn) = (World.Players.First(other => other.IsComputer && other.City == Home).Id, World.Milliseconds));
        // 47 hours and then one more enclose the limit: still a vassal just before two days, free
        // when they are full.
        await _test.PassAsync(TimeSpan.FromHours(47));
        await _test.ChangeAsync("Pansa", player => Assert.NotEqual(0, player.Lord));
        await _test.PassAsync(TimeSpan.FromHours(1));
        await game.HearAsync("OCCUPATION_RELEASE");
        await _test.ChangeAsync("Pansa", player => Assert.Equal(0, player.Lord));
    }
}
