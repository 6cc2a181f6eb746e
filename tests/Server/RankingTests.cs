using static Tamberlow.Core.Enums.AllResourceType;

namespace Tamberlow.Server.Tests;

public sealed class RankingTests(TestServer test) : IClassFixture<TestServer>
{
    const int ByFame = 0, ByLevel = 1, All = 0, League = 2;

    Task<BareGame> JoinAsync(string name, int country) => test.JoinAsync(name, player => player.Country = country);

    static Task<NetObject> ListAsync(BareGame game, int type, int country, int page = 0) =>
        game.AskAsync("PLAYER_RANKING", "Player.RANKING", new() { { "P1", type }, { "P2", country }, { "P3", page } });

    static Task<NetObject> FameAsync(BareGame game, int country) => game.AskAsync("PLAYER_FAMERANKING", "Player.FAMERANKING", new() { { "P1", country } });

    [Fact]
    public async Task Fame_and_level_lead_up_the_lists_of_a_nation_and_of_all()
    {
        await using var game = await JoinAsync("Belisar", 0);
        var list = await ListAsync(game, ByFame, All);
        Assert.Equal((10, -1), (list.GetArray("P1").Count, list.GetDouble("P4"))); // no nation, no place
        await test.ChangeAsync("Belisar", player => (player.Country, player[Fame]) = (League, int.MaxValue));
        foreach (var country in new[] { All, League })
        {
            list = await ListAsync(game, ByFame, country);
            Assert.Equal((1, "Belisar"), (list.GetDouble("P4"), list.GetArray("P1").GetObject(0).GetText("P3")));
        }
        Assert.Equal(-1, (await ListAsync(game, ByFame, 3)).GetDouble("P4"));
        var levels = (await ListAsync(game, ByLevel, All)).GetArray("P1").Objects.Select(player => player.GetInt("P5")).ToList();
        Assert.Equal(levels.OrderDescending(), levels);

        var names = new HashSet<string>();
        var page = 0;
        for (var next = list; next.GetInt("P3") >= 0; next = await ListAsync(game, ByFame, League, ++page))
            Assert.All(next.GetArray("P1").Objects, player => Assert.True(names.Add(player.GetText("P3"))));
        Assert.Equal(test.Server.World.Players.Count(player => player.Country == League), names.Count);
    }

    [Fact]
    public async Task Players_are_found_by_name_and_show_their_line_up()
    {
        await using var game = await JoinAsync("Casmir", League);
        await using var other = await JoinAsync("Demara", League);
        var found = await game.AskAsync("PLAYER_RRESEARCH", "Player.RRESEARCH", new() { { "P1", ByFame }, { "P2", " demara" } });
        Assert.Equal((other.Player, "Demara"), (found.GetDouble("P1"), found.GetText("P3")));
        Assert.Equal(found.GetInt("P11"), (await ListAsync(other, ByFame, All)).GetDouble("P4"));
        Assert.Equal("ERROR_RANKING_UNKNOWN", await game.BeRefusedAsync("Player.RRESEARCH", new() { { "P1", ByFame }, { "P2", "Nobody Here" } }));
        var squad = (await game.AskAsync("PLAYER_RINFO", "Player.RINFO", new() { { "P1", other.Player } })).GetArray("P7");
        Assert.Equal(test.Server.World.FindPlayer("Demara")!.Heroes[0].Kind, Assert.Single(squad.Objects).GetInt("PR1"));
    }

    [Fact]
    public async Task Winter_pays_for_the_fame_of_a_season_once_and_spring_brings_what_was_forgotten()
    {
        await using var collector = await JoinAsync("Fadro", League);
        await using var sleeper = await JoinAsync("Gavino", League);
        await using var stranger = await JoinAsync("Hostia", 0);
        await UntilAsync(Enums.SeasonIdx.Fall);
        await test.ChangeAsync("Fadro", player => player.Earn(Fame, 100_000));
        await test.ChangeAsync("Gavino", player => player.Earn(Fame, 50_000));
        await test.ChangeAsync("Hostia", player => player.Earn(Fame, 50_000));
        await collector.BeRefusedAsync("Player.RANKINGREQUITAL"); // not yet
        await UntilAsync(Enums.SeasonIdx.Winter);
        var gold = test.Server.World.FindPlayer("Fadro")![Point];
        var prize = await collector.AskAsync("PLAYER_RANKINGREQUITAL", "Player.RANKINGREQUITAL");
        Assert.Equal(gold + 100, prize.GetArray("R").GetObject(0).GetInt("4"));
        await collector.BeRefusedAsync("Player.RANKINGREQUITAL");
        var fame = await FameAsync(collector, League);
        Assert.Equal(("Fadro", true, 100_000),
            (fame.GetArray("P1").GetObject(0).GetText("P3"), fame.GetArray("P1").GetObject(0).GetBool("P7"), fame.GetInt("P3")));

        await UntilAsync(Enums.SeasonIdx.Spring);
        Assert.Equal(0, (await FameAsync(collector, League)).GetInt("P3"));
        var letters = Prizes("Gavino");
        var others = Prizes("Fadro");
        Assert.Equal(71, Assert.Single(letters).Gifts[0].Amount);
        Assert.Empty(others);
        Assert.Empty(Prizes("Hostia")); // no nation, no place
    }

    /// <summary>A player's fame fades too.</summary>
    [Fact]
    public async Task Nobody_whom_the_computer_plays_is_out_of_reach_after_some_months()
    {
        const int Unheard = 1_000_000;
        var name = test.Server.World.Players.First(player => player.IsComputer).Name;
        await test.ChangeAsync(name, player => player[Fame] = Unheard);
        for (var day = 0; day < 30; day++)
            await test.PassAsync(TimeSpan.FromDays(1));
        Assert.InRange(test.Server.World.FindPlayer(name)![Fame], 1, Unheard * 2 / 3);
    }

    List<Letter> Prizes(string name) =>
        [.. test.Server.World.Letters.Where(letter => letter.Kind == LetterKind.RankingPrize && letter.Owner == test.Server.World.FindPlayer(name)!.Id)];

    async Task UntilAsync(Enums.SeasonIdx season)
    {
        while (test.Server.World.Season != (int)season)
            await test.PassAsync(TimeSpan.FromDays(1));
    }
}
