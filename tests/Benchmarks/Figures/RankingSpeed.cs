/*
 * Times a ranking page in two parts: the answer of an in-process server whose world is filled up
 * to 10,000 players, and then the popup that shows a page on the stage. The server part runs to
 * its end before the window is created, so the two never compete for the machine. Both report
 * through Figure.
 */
using Tamberlow.Server;

namespace Tamberlow.Benchmarks.Figures;

/// <summary>A page of the ranking where 10,000 players are ranked: until the server has answered, and from the reply to the picture.</summary>
sealed class RankingSpeed : IFigure
{
    const int Players = 10_000, Pages = 10;

    public void Measure()
    {
        MeasureServerAsync().GetAwaiter().GetResult();
        var window = Prefabs.Create<VMFullsizePopup>("Prefabs/Popup/VMFullsizePopup.prefab", Stage.Open());
        Samples.Prepare();
        var samples = window.Object.Add<RankingSamples>();
        Figure.PrintMilliseconds("ranking_open_ms", () =>
        {
            samples.Open((int)Enums.TabIdx.Ranking);
            Stage.Frame();
        }, 300);
    }

    static async Task MeasureServerAsync()
    {
        var folder = Directory.CreateTempSubdirectory("tamberlow-ranking-").FullName;
        await using (var server = await GameServer.StartAsync(new(folder, Sheets.Book.Open(Path.Combine(Installation.FindFolder("content")!, "Data")))))
        {
            await server.Queue.Do(() => server.World.Change(() =>
            {
                // Begins at the present count, so players already in the world count towards the
                // 10,000. The multiplier scatters the fame without repeating it: player 1 gets
                // 7919, player 13 gets 102,947 % 100,000 = 2947.
                for (var i = server.World.Players.Count; i < Players; i++)
                    server.World.Add(new Player
                    {
                        Id = server.World.Players.NextId, Name = $"Player {i}", Country = 1 + i % 3, City = 1, Today = new() { Day = server.World.Day },
                        Purse = new() { [Enums.AllResourceType.Fame] = i * 7919 % 100_000 },
                    });
            }));
            await using var game = (await BareGame.JoinAsync(server.Addresses, "Valens")).Game;
            // Counts up with each request, so the pages asked for go round from 0 to 9.
            var page = 0;
            Figure.PrintMilliseconds("ranking_10000_answer_ms",
                () => game.AskAsync("PLAYER_RANKING", "Player.RANKING", new() { { "P1", 0 }, { "P2", 0 }, { "P3", page++ % Pages } })
                    .GetAwaiter().GetResult(), 100);
        }
        Directory.Delete(folder, recursive: true);
    }
}
