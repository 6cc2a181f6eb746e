using static Tamberlow.Core.Enums.AllResourceType;

namespace Tamberlow.Server.Tests;

/// <summary>An evening on the summer isles: landing, fighting, plunder, skills, and what nine o'clock brings.</summary>
public sealed class SummerTests(TestServer test) : IClassFixture<TestServer>
{
    const int Level = 40, Thessel = 2, Auren = 1, Oysters = 17, Vineyard = 7, FigBay = 4, Reserves = 0, Storm = 3;

    World World => test.Server.World;
    Isles Isles => World.Isles.Single();

    static NetObject One(int value) => new() { { "S1", value } };

    /// <summary>So many minutes after eight on the next summer day.</summary>
    async Task AwaitAsync(int minutes)
    {
        while (World.Season != (int)Core.Enums.SeasonIdx.Summer)
            await test.PassAsync(TimeSpan.FromHours(6));
        await test.PassAsync(World.Now.Date.AddHours(20).AddMinutes(minutes) - World.Now.DateTime);
    }

    async Task<BareGame> ComeAsync(string name, int nation, bool isStrong = true)
    {
        var game = (await BareGame.JoinAsync(test.Server.Addresses, name)).Game;
        await test.ChangeAsync(name, player =>
        {
            player.Build(Level);
            (player.Country, player[Point]) = (nation, 1000);
            player.Heroes[0].SetLevel(isStrong ? 60 : 1);
            player[Soldier] = isStrong ? 1_000_000 : 0;
            player.Heroes[0].Soldiers = isStrong ? 0 : 10;
            player.Muster(World);
        });
        return game;
    }

    [Fact]
    public async Task An_evening_on_the_isles()
    {
        await using var winner = await ComeAsync("Aestas", Auren);
        await using var loser = await ComeAsync("Boreas", Thessel, isStrong: false);
        await AwaitAsync(minutes: -1);
        Assert.Equal("ERROR_SUMMER_OVER", await winner.BeRefusedAsync("SEvent.JOIN", []));
        await test.PassAsync(TimeSpan.FromMinutes(1));
        await winner.HearAsync("SEVENT_OPEN");

        var join = await winner.AskAsync("SEVENT_JOIN", "SEvent.JOIN");
        Assert.Equal((Auren, 20, 21), (join.GetObject("S1").GetInt("S1"), join.GetObject("S1").GetInt("S6"), join.GetInts("S2").Length));
        await loser.AskAsync("SEVENT_JOIN", "SEvent.JOIN");
        Assert.Equal("UI_SUMMER_FAR", await winner.BeRefusedAsync("SEvent.MOVE", One(Vineyard)));
        await winner.AskAsync("SEVENT_MOVE", "SEvent.MOVE", One(FigBay));
        Assert.Equal("UI_SUMMER_REST", await winner.BeRefusedAsync("SEvent.MOVE", One(Vineyard)));

        await test.Server.Queue.Do(() => World.Change(() =>
        {
            foreach (var other in World.Players.Where(player => player.IsComputer && player.Landing is not null))
                World.Touch(other).Landing!.Isle = other.Country; // nobody disturbs the two
            World.Touch(World.FindPlayer("Boreas")!).Landing!.Isle = Vineyard;
            World.Touch(Isles).Holders[Vineyard - 1] = Thessel;
        }));
        await test.PassAsync(TimeSpan.FromSeconds(30));
        var attack = await winner.AskAsync("SEVENT_ATTACK", "SEvent.MOVE", One(Vineyard));
        Assert.InRange(attack.GetInt("S3"), 6, 10);
        Assert.Equal((Vineyard, 19, -1, "Boreas", Auren), (attack.GetObject("S4").GetInt("S1"), attack.GetInt("S7"), attack.GetInt("S9"), attack.GetText("S8"), attack.GetInts("S5")[Vineyard - 1]));
        Assert.Equal(4, attack.GetObject("S4").GetInts("S7").Length);
        var heard = (await loser.HearAsync("SEVENT_ATTACKED")).Body;
        Assert.Equal((Thessel, "Aestas"), (heard.GetObject("S4").GetInt("S1"), heard.GetText("S7")));

        var plunder = await winner.AskAsync("SEVENT_PLUNDER", "SEvent.PLUNDER");
        Assert.Contains(plunder.GetInt("S3") / 480, new[] { 1, 2, 4, 8 });
        await winner.BeRefusedAsync("SEvent.PLUNDER", []);

        await test.PassAsync(TimeSpan.FromSeconds(30));
        await winner.AskAsync("SEVENT_FAILSKILL", "SEvent.SKILL", new() { { "S1", Storm }, { "S2", Oysters } });
        await winner.BeRefusedAsync("SEvent.SKILL", new() { { "S1", Storm }, { "S2", Oysters } });
        Assert.Equal(990, (await winner.AskAsync("SEVENT_BUYSKILL", "SEvent.BUYSKILL", One(Storm))).GetInt("S2"));
        await loser.AskAsync("SEVENT_SCSKILL", "SEvent.SKILL", new() { { "S1", Reserves }, { "S2", 0 } });
        Assert.Equal(21, (await winner.AskAsync("SEVENT_SCAN", "SEvent.SCAN")).GetInts("S3").Length);
        Assert.Equal(1, (await winner.AskAsync("SEVENT_BUFF", "SEvent.BUFF", One(1))).GetInt("S3"));

        await test.PassAsync(TimeSpan.FromMinutes(59));
        await winner.HearAsync("SEVENT_END");
        Assert.Equal("ERROR_SUMMER_OVER", await winner.BeRefusedAsync("SEvent.PLUNDER", []));
        Assert.Single(World.Letters, letter => letter.Owner == winner.Player && letter.Kind is LetterKind.IslesWon or LetterKind.IslesShare);
        await test.PassAsync(TimeSpan.FromMinutes(1));
        await winner.HearAsync("SEVENT_CLOSE");
    }

    /// <summary>An hour in which the player only stands there: the others fight until the end, and leave him alone most of the time.</summary>
    [Fact]
    public async Task The_neighbours_keep_an_evening_alive_until_nine()
    {
        var lively = new TestServer { Neighbours = 12, AreNeighboursActive = true };
        await lively.InitializeAsync();
        var world = lively.Server.World;
        while (world.Season != (int)Core.Enums.SeasonIdx.Summer)
            await lively.PassAsync(TimeSpan.FromHours(6));
        await using var game = (await BareGame.JoinAsync(lively.Server.Addresses, "Solus")).Game;
        await lively.ChangeAsync("Solus", player =>
        {
            player.Build(Level);
            player.Country = Auren;
        });
        await lively.PassAsync(world.Now.Date.AddHours(20) - world.Now.DateTime);
        await game.AskAsync("SEVENT_JOIN", "SEvent.JOIN");

        var (isles, losses) = (world.Isles.Single(), 0);
        for (var part = 0; part < 5; part++)
        {
            var changes = 0;
            for (var second = 0; second < 700; second += 2)
            {
                await lively.ChangeAsync("Solus", player => player.Landing!.Isle = Vineyard);
                var before = isles.Holders.ToArray();
                await lively.PassAsync(TimeSpan.FromSeconds(2));
                changes += isles.Holders.Zip(before).Count(pair => pair.First != pair.Second);
                losses += world.FindPlayer("Solus")!.Landing!.Isle == Auren ? 1 : 0;
            }
            Assert.InRange(changes, 10, 200);
        }
        Assert.InRange(losses, 0, 15);
        await lively.DisposeAsync();
    }
}
