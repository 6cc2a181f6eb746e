/*
 * Plays a harbour war through the game's own windows: declaration, battle, a second round as
 * defenders, and two changes of holder seen from the map. Found makes a player the master of a
 * funded guild and serves both the main player and his rival. The client is driven by the names of
 * its controls, while World reaches straight into the server to prepare or check what the client
 * shows. The steps form one chain, since a step relies on the hour, the open window and the holder
 * left by those before it.
 */
using Tamberlow.Server;

namespace Tamberlow.Journeys.Tests;

/// <summary>A guild's master declares war for a harbour, gathers with his comrades on the quay, and fights.</summary>
[Trait("Category", "Journey")]
public sealed class HarbourJourney(CityGame city) : IClassFixture<CityGame>
{
    const int Level = 30, Title = 12, Harbour = 1, NearHarbours = 3, DayOfDeclarations = 2, Comrades = 4, Fund = 50_000;

    World World => city.Server.Server.World;

    void Found(Player player) => Found(player, "Salt and Oars");

    /// <summary>
    /// The comrades must be computer players of the same country without a guild, so a second call
    /// in the same world passes over those the first has taken.
    /// </summary>
    void Found(Player player, string name)
    {
        player.Build(Level);
        Towns.Settle(World, player, NearHarbours);
        player.Heroes.ForEach(hero => hero.SetLevel(Level));
        player[AllResourceType.Soldier] = 50_000;
        player[AllResourceType.Point] = 1_000;
        player.Title = Title;
        player[AllResourceType.Fame] = Tables.GetPlayerTitleData(Title)!.Fame + 30; // far from the next, whose window would be in the way
        var guild = World.Add(new Guild { Id = World.Guilds.NextId, Name = name, Country = player.Country, Mark = 5, Master = player.Id });
        // Guild.Fund counts from one and is turned into an index here; the Fund on the right is
        // this class's 50,000, from which the test later subtracts the cost of the declaration.
        guild.Donations[Guild.Fund - 1] = Fund;
        player.Guild = guild.Id;
        player.Membership.Joined = World.Milliseconds;
        // ToList ends the search before the loop changes Guild, which the search itself reads.
        foreach (var comrade in World.Players.Where(other => other.IsComputer && other.Country == player.Country && other.Guild == 0).Take(Comrades).ToList())
            World.Touch(comrade).Guild = guild.Id;
    }

    [Fact]
    public async Task From_the_declaration_to_the_fight()
    {
        // Whole days leave the hour as it was, and the sums below count from that hour.
        while (World.Season != DayOfDeclarations)
            city.Server.Clock.Pass(TimeSpan.FromDays(1));
        var game = city.Enter(Found);
        // Noon and 7.9 hours make 19:54, when the button must still be hidden; twelve minutes more
        // make 20:06, when it must appear.
        city.Pass(TimeSpan.FromHours(7.9)); // it was noon
        city.Tap("VBtnWorld");
        city.Tap("HARBOUR_1_NAME");
        Assert.False(game.IsShown("btnApplyPortWar"));
        var wait = TimeSpan.FromMinutes(12);
        await city.Server.PassAsync(wait);
        game.Stall(wait.TotalSeconds);
        game.Await(() => game.IsShown("btnApplyPortWar")); // and the window asks who has been faster
        city.Tap("btnApplyPortWar");
        city.Tap("Okbtn");
        Assert.Equal(Fund - Tables.GetHarbor(Harbour)!.BattleCostCoin, User.Guild.GetFund());
        city.Tap("Okbtn"); // the war is declared
        Assert.Contains("Salt and Oars", game.TextOf("Applicant0/Guild"));
        Assert.False(game.IsShown("btnApplyPortWar"));
        // The rival declares by a bare request, without windows, so his entry can reach the open
        // window only as news from the server.
        await using (var rival = city.Meet("Valens", player => Found(player, "Late Gulls")))
            await rival.AskAsync("HRBOR_CONQUEST", new DeclareWar { Harbour = Harbour, PaysGold = false, IsTest = false });
        city.AwaitAllAnswers();
        Assert.Contains("Late Gulls", game.TextOf("Applicant1/Guild")); // while one looks

        game = city.Restart();
        city.Tap("VBtnWorld");
        city.Tap("HARBOUR_2_NAME"); // the game has not seen the first one again
        Assert.False(game.IsShown("btnApplyPortWar"));

        // 20:06 and 39.9 hours make noon two days later; the 8.01 hours further down lead to just
        // after 20:00, when the lobby opens.
        city.Server.Clock.Pass(TimeSpan.FromHours(39.9)); // to the fourth noon
        game = city.Restart();
        city.Tap("VBtGuildBattle");
        Assert.Contains("UI_PORTWAR_TIP_GL", game.TextOf("VMMsgPopup"), StringComparison.Ordinal);
        city.Tap("Okbtn");
        city.Pass(TimeSpan.FromHours(8.01));
        city.Tap("VBtWorldBattle");
        Assert.True(game.IsShown("HarborBattleLobby"));
        city.Tap("btnAtkupgrade");
        Assert.Equal("+1%", game.TextOf("Attackers/AttackValue"));
        await city.Server.PassAsync(TimeSpan.FromMinutes(10));
        game.Await(() => Tables.ScreenChange == (int)ScType.HarborBattleStart);
        game.RunUntil(() => BattleResultPanel.IsOpen, 3_000);
        game.Run(5);
        game.Tap("btnExit");
        game.Run(1);
        Assert.Equal(((int)ScType.City, false), (Tables.ScreenChange, User.Harbor.IsEnterHarborBattle(User.Player.GetOwnerPlayerID())));
        // The battle may end either way. Client and server must only agree: both sides of the
        // comparison are true after a victory and both false after a defeat.
        Assert.Equal(User.HarborBattleWin == MultiBattleResult.AttackersWon, World.Harbours.Find(Harbour)!.Holder == OwnGuild);

        World.Harbours.Find(Harbour)!.Holder = OwnGuild; // whoever has won; a rival comes next
        await city.Server.PassAsync(TimeSpan.FromMinutes(20));
        game.Await(() => game.IsShown("VBtWorldBattle"));
        VMController.GetInstance()!.ForceCloseAllBackableUI(); // fame may have brought a title
        city.Tap("VBtWorldBattle");
        Assert.Equal("Salt and Oars", game.TextOf("Defenders/GuildName"));
        city.Tap("Attackers/btnOpenTroop");
        Assert.True(game.IsShown("UI_HARBOUR_NOBODY"));
        game.Back();
        Assert.False(game.IsShown("UI_HARBOUR_NOBODY"));

        SMSendManager.GetInstance().RequestHarborExit(); // and looks on from afar
        city.AwaitAllAnswers();
        city.Tap("VBtnWorld");
        city.Tap("HARBOUR_1_NAME");
        Assert.Equal("Salt and Oars", game.TextOf("Korvant"));
        var fight = TimeSpan.FromMinutes(11);
        await city.Server.PassAsync(fight);
        // Without this the wait below could last for ever, as the guild may have defended its
        // harbour and its name would stay.
        World.Harbours.Find(Harbour)!.Holder = 0; // whoever has won
        game.Stall(fight.TotalSeconds);
        game.Await(() => game.TextOf("Korvant") != "Salt and Oars");

        game.Back(); // to the map, which hears the news
        game.Await(() => !game.TextOf("HARBOUR_1_NAME").Contains("Salt and Oars", StringComparison.Ordinal));
        await city.Server.ChangeAsync(User.Player.GetNickName(), player =>
        {
            // The holder changes before the announcement, so whoever asks on hearing the news
            // finds the new one.
            World.Harbours.Find(Harbour)!.Holder = player.Guild;
            Chat.Announce(World, 7, $"{Harbour}", $"{World.Milliseconds}", "Salt and Oars");
        });
        game.Await(() => game.TextOf("HARBOUR_1_NAME").Contains("Salt and Oars", StringComparison.Ordinal));
    }

    /// <summary>
    /// Looks the player up on the server by the nickname the client knows, and fails if there is
    /// none.
    /// </summary>
    double OwnGuild => World.FindPlayer(User.Player.GetNickName())!.Guild;
}
