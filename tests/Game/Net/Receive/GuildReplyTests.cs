/*
 * Plays replies about guilds and harbours through Receive and checks the lists, screens and events
 * that follow. Small builders make the nested objects, so that a test spells out just the values
 * it is about. The lobby test is one continued story: joining fills both teams and the player's
 * buffs, and the later replies change that same state, so their order matters.
 */
namespace Tamberlow.Game.Tests.Net;

/// <summary>Guilds, and the harbours that they fight for.</summary>
public sealed class GuildReplyTests() : ReplyTests(SmallGame.Table("eharbor.csv", new VoGdHarbor { idx = 2 }))
{
    static NetObject Guild(double id)
    {
        NetObject guild = new() { { "G1", id }, { "G2", $"Guild {id}" } };
        for (var key = 3; key <= 37; key++)
        {
            // G9 and G10 are texts and the others numbers. Keys G31 to G35 are left out, and a
            // guild must be readable without them.
            if (key is 9 or 10)
                guild.Add($"G{key}", "");
            else if (key is < 31 or > 35)
                guild.Add($"G{key}", 0);
        }
        return guild;
    }

    static NetObject Request(double id, double guild) => new()
    {
        { "G1", id }, { "G2", guild }, { "G3", 1 }, { "G4", "Livia" }, { "G5", 1 }, { "G6", 1 }, { "G7", 1 },
    };

    // The query runs anew at each use, so it shows the list as it stands after the latest reply.
    IEnumerable<double> Listed => User.Guild.GetGuildList().Select(guild => guild.OwnerGuildID);

    [Fact]
    public void The_guild_that_matters_to_the_player_stands_first()
    {
        Receive("GUILD_LIST", new() { { "G1", new NetArray([Guild(1), Guild(2), Guild(3)]) }, { "G2", 3 } });
        Assert.Equal([1, 2, 3], Listed);

        // Guild 4 is missing from the list in G1. It comes alone in G5, together with the player's
        // request to it in G4, and must be put in front.
        Receive("GUILD_LIST", new()
        {
            { "G1", new NetArray([Guild(1), Guild(2)]) }, { "G2", 2 }, { "G4", Request(9, 4) }, { "G5", Guild(4) },
        });
        Assert.Equal(4, Listed.First());
        Assert.Equal(9, User.Guild.GetPlayerGuildRequest()?.OwnerGuildRequestID);
    }

    static NetObject Applied(double guild, long start) => new()
    {
        { "1", guild }, { "2", $"Guild {guild}" }, { "3", 1 }, { "4", 1 }, { "5", 1 }, { "6", start },
    };

    [Fact]
    public void Wars_for_a_harbour_are_numbered_by_their_start()
    {
        Receive("HARBOR_INFO", new()
        {
            { "H1", 5 }, { "H2", 1 }, { "H3", -1d }, { "H5", 2 }, { "H6", false }, { "C", new NetArray([Applied(7, 30), Applied(8, 10), Applied(9, 20)]) },
        });

        var harbor = User.Harbor.GetPortData();
        // The starts 30, 10 and 20 give the numbers 3, 1 and 2, but the list itself keeps the
        // order of the reply.
        Assert.Equal([(7, 3), (8, 1), (9, 2)], harbor.appliedList.Select(war => (war.OwnerGuildID, war.Order)));
        Assert.Equal("", User.Harbor.GetPortOwnerName());
    }

    // The first number in S2 is the player's id, by which the lobby later finds who came and who
    // left.
    static NetObject Fighter(double id) => new() { { "S1", $"Player {id}" }, { "S2", new[] { id, 2, 3 } }, { "S3", new int[12] } };

    [Fact]
    public void The_lobby_of_a_war_follows_who_comes_buys_and_goes()
    {
        // The id has to be set before joining, since it marks Fighter(1) as the player himself.
        // The buffs of 2 and 3 expected below are the numbers after the id in his S2.
        Player.UpdateOwnerPlayerID(1);
        Receive("HARBOR_JOIN", new()
        {
            { "H1", 2 }, { "H2", -1 }, { "H3", 7d }, { "H4", "Owls" }, { "H5", 1 }, { "H22", 1 }, { "H6", 1 }, { "H7", new NetArray([Fighter(1)]) },
            { "H20", 1 }, { "H24", 0 }, { "H26", 0 }, { "H8", 8d }, { "H9", "Foxes" }, { "H10", 1 }, { "H23", 1 }, { "H11", 1 }, { "H12", new NetArray() },
            { "H21", 2 }, { "H25", 0 }, { "H27", 0 }, { "H13", new NetObject { { "HP1", 60 }, { "HP2", new NetArray() }, { "HP3", 1 } } }, { "H14", 300 },
        });
        Assert.Equal((int)ScType.HarborBattleWaitting, Tables.CurrentScreen);
        Assert.Equal((2, 3), (Player.AttBuff, Player.DefBuff));

        List<(bool Attack, bool Defence, bool Team)> told = [];
        void Listen(bool attack, bool defence, bool team) => told.Add((attack, defence, team));
        Events.ScHarborBuffEvent.Add(Listen);
        Receive("HARBOR_BUFF", new()
        {
            { "H1", 5 }, { "H2", 6 }, { "H3", 4 }, { "H4", 3 }, { "H5", 1d }, { "H6", 7d }, { "H7", false }, { "H8", 0 }, { "H9", 0 }, { "H10", 9 },
        });
        Events.ScHarborBuffEvent.Remove(Listen);
        // One reply must raise one event, here with the attack flag alone.
        Assert.Equal([(true, false, false)], told);

        // Guild 8 is the away team and guild 7 the home team, as HARBOR_JOIN named them. Player 5
        // joins the one and player 1 leaves the other, which empties it.
        Receive("HARBOR_ENTER", new() { { "H1", 8d }, { "H2", Fighter(5) } });
        Receive("HARBOR_LEAVE", new() { { "H1", 1d }, { "H2", 7d } });
        Assert.Empty(User.Harbor.GetHomeTeamBattleDataList()!);
        Assert.Equal([5], User.Harbor.GetAwayTeamBattleDataList()!.Select(player => player.OwnerPlayerID));
    }

    [Theory]
    [InlineData(ScType.HarborBattleWaitting, ScType.City)]
    [InlineData(ScType.HarborBattleStart, ScType.HarborBattleStart)]
    [InlineData(ScType.World, ScType.World)] // he was sent home before he had answered
    public void Nobody_leaves_a_war_that_has_begun(ScType from, ScType to)
    {
        // City is entered first so that there is a screen to return to. Leaving the waiting room
        // leads back there, while the other two screens must stay.
        Tables.ScreenChange = (int)ScType.City;
        Tables.ScreenChange = (int)from;
        Receive("HARBOR_EXIT", []);
        Assert.Equal(to, (ScType)Tables.CurrentScreen);
    }

    [Fact]
    public void A_transport_tells_what_came_and_what_went()
    {
        Player.UpdateFood(50);
        string? told = null;
        void Listen(int food, int coin, int exploit, int fame, int points, int partnerPoints) => told = $"{food} {coin} {points}";
        WorldEventDispatcher.GetInstance().OnReceivePortTransPort.Add(Listen);

        // H2 is the new total of food, so the event tells 40 - 50 = -10: a transport can cost as
        // well as bring.
        Receive("HARBOR_TRANSPORT", new() { { "H1", 1 }, { "H2", 40 }, { "H3", 30 }, { "H4", 0 }, { "H5", 0 }, { "H6", 2 }, { "H7", 0 } });

        WorldEventDispatcher.GetInstance().OnReceivePortTransPort.Remove(Listen);
        Assert.Equal("-10 30 2", told);
    }
}
