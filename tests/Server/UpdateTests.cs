/*
 * Checks that a saved world which no longer fits the tables still loads. Each test writes such
 * values into the running world, restarts the server on the same folder and looks at what loading
 * has made of them: unknown cities, titles and heroes are replaced, and experience or donations
 * are fitted to the level. A restart brings a new World, so players and guilds are fetched again
 * after it.
 */
namespace Tamberlow.Server.Tests;

public sealed class UpdateTests(TestServer test) : IClassFixture<TestServer>
{
    const int Gone = 99_999, Awakened = 1000;

    [Fact]
    public async Task What_an_update_has_no_place_for_is_replaced_by_the_nearest_and_told_once()
    {
        var soldiers = 0;
        await using (await BareGame.SignUpAsync(test.Server.Addresses, "Livia"))
            await test.ChangeAsync("Livia", player =>
            {
                player.Build(20);
                (player.City, player.Country, player.Title) = (Gone, 2, Gone);
                var hero = player.Recruit(135);
                (hero.Kind, hero.Level, soldiers) = (Awakened + 999, 20, hero.SoldierKind);
            });
        await test.RestartAsync();
        await using var game = await test.JoinAsync("Livia", player =>
        {
            var hero = player.Heroes[^1];
            Assert.Equal((2, true), (test.Server.World.Towns.Find(player.City)!.Country, Tables.GetCity(player.City)!.LevelLimit > 20));
            Assert.Equal(Tables.GetPlayerTitleData()[^1].idx, player.Title);
            // Kind 1999 stands for a hero that the tables lack; 1999 / 1000 = 1, and its
            // replacement must again be awakened, with the same soldiers and level.
            Assert.Equal((soldiers, 20, 1), (Tables.GetHeroData(hero.Kind)!.ESoldierID, hero.Level, hero.Kind / Awakened));
        });
        await game.AskAsync("PLAYER_HOME", "Player.HOME");
        Assert.Equal("ERROR_REPLACED", (await game.HearAsync("ERROR")).Body.GetText("Message"));
        await game.AskAsync("PLAYER_HOME", "Player.HOME");
        await game.AskAsync("PLAYER_PING", "Player.PING");
        Assert.DoesNotContain(game.News, news => news.Name == "ERROR");
    }

    [Fact]
    public async Task Heroes_keep_their_level_when_it_takes_something_else_now()
    {
        await using (await test.JoinAsync("Marcia", player =>
        {
            player.Build(20);
            player.Recruit(135).Level = 20;
            player.Recruit(135).Level = 20;
            (player.Heroes[^1].Exp, player.Heroes[^2].Exp) = (Tables.GetTotalExp(25), Tables.GetTotalExp(15));
        }))
            await test.RestartAsync();
        // The last hero had the experience of level 25 and the one before it that of 15; both
        // levels stay 20 and the experience moves to fit.
        Assert.All(await test.SeeAsync("Marcia", player => player.Heroes[^2..]),
            hero => Assert.Equal((20, 20), (hero.Level, Tables.GetCurrentLevel(hero.Exp))));
    }

    [Fact]
    public async Task Research_that_costs_something_else_now_keeps_its_level_or_rises()
    {
        const GuildTech Cheaper = GuildTech.Raids;
        int Sum(GuildTech research, int level) => Tables.GetPriceOfGuildLevel(research, level);
        Guild Find() => test.Server.World.Guilds.First();
        await test.Server.Queue.Do(() => test.Server.World.Change(() =>
        {
            var guild = test.Server.World.Touch(Find());
            (guild.Levels[0], guild.Donations[0]) = (5, Sum(GuildTech.Level, 4) - 1);
            (guild.Levels[1], guild.Donations[1]) = (1, Sum(Cheaper, 1) + 1);
        }));
        await test.RestartAsync();
        // Level 5 needs the sum up to 4, so the one that is missing is made up and the level
        // stays. Level 1 with more than the sum up to 1 rises to 2 and keeps its donations.
        Assert.Equal((5, Sum(GuildTech.Level, 4)), (Find().Levels[0], Find().Donations[0]));
        Assert.Equal((2, Sum(Cheaper, 1) + 1), (Find().Levels[1], Find().Donations[1]));
    }
}
