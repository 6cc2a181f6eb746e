/*
 * Plays small groups of players through the colonies of one shared world: entry, moves, attacks,
 * explosives, shops, plunder and the prizes of a season. JoinAsync makes a player with a camp in a
 * chosen colony, One and Target build the requests, and ScoutAsync and HolderAsync read single
 * facts out of the answers. Tests set walls, goods or places directly with ChangeAsync and then
 * check the answer, the news sent to others, the letters or the world itself. The clock and the
 * players outlast each test, so names differ between tests, and those that need a certain hour or
 * season pass time until it comes.
 */
using static Tamberlow.Core.Enums.AllResourceType;

namespace Tamberlow.Server.Tests;

/// <summary>The colonies: who may come, the ways, attacks and charges, the medals, and the season's end.</summary>
public sealed class ColonyTests(TestServer test) : IClassFixture<TestServer>
{
    /// <summary>
    /// Fort, Heartland and Village are numbers of colonies. Heartland can be attacked from Fort,
    /// and Village can be reached from colony 1, but Heartland cannot.
    /// </summary>
    const int Level = 30, Fort = 5, Heartland = 4, Village = 9;

    World World => test.Server.World;

    static NetObject One(int value) => new() { { "C1", value } };

    /// <summary>
    /// The second value depends on the request: for an attack it is the colony where the other camp
    /// is believed to be, for explosives it is their kind, from 1.
    /// </summary>
    static NetObject Target(BareGame other, int second) => new() { { "C1", other.Player }, { "C2", second }, { "C3", 0 } };

    /// <summary>A player with a camp in a colony, whose army is a match for anybody or for nobody.</summary>
    async Task<BareGame> JoinAsync(string name, int nation, int colony, bool isStrong = true)
    {
        // A strong player gets a hero of level 60 and a million soldiers, from which Muster fills
        // his troops. A weak one has ten men at level 1 and no reserve, so Muster has nothing to
        // add.
        var game = await test.JoinAsync(name, player =>
        {
            player.Build(Level);
            player.Country = nation;
            player[Point] = 1000;
            var hero = player.Heroes[0];
            hero.SetLevel(isStrong ? 60 : 1);
            player[Soldier] = isStrong ? 1_000_000 : 0;
            hero.Soldiers = isStrong ? 0 : 10;
            player.Muster(World);
        });
        // This request comes first because the next step needs a camp to move, and a player
        // without one would fail there. The camp is then put into its colony directly, past the
        // rules for neighbours, carts and rest.
        await game.AskAsync("COLONY_INFO", "ColonyCity.INFO");
        await test.ChangeAsync(name, player => player.Camp!.Colony = colony);
        return game;
    }

    [Fact]
    public async Task The_colonies_open_to_grown_cities_with_a_nation_and_are_full_of_people()
    {
        await using var game = await test.JoinAsync("Aquila");
        // The new player lacks both the level and the nation, and the answer names the level. So
        // the level is checked first, and the nation shows only after Build(25).
        Assert.Equal("ERR_COLONY_LEVEL", await game.BeRefusedAsync("ColonyCity.INFO", []));
        await test.ChangeAsync("Aquila", player => player.Build(25));
        Assert.Equal("ERROR_COLONY_NATION", await game.BeRefusedAsync("ColonyCity.INFO", []));
        await test.ChangeAsync("Aquila", player => player.Country = 2);

        var info = await game.AskAsync("COLONY_INFO", "ColonyCity.INFO");
        var camp = NetReciveColony.ConvertPlayerColony(info.Read<ColonyMap>().Camp);
        // A new camp stands at its nation's landing, which has the nation's own number, here 2.
        // Other tests count on these supplies: walls of 100, ten bugles, ten carts and three of
        // the first explosive.
        Assert.Equal((2, 100, 10, 10, 3), (camp.EColonyCityID, camp.Defence, camp.Bugle, camp.Cart, camp.Explosive[0]));
        Assert.Equal([1, 2, 3], info.GetArray("C1").Objects.Take(3).Select(colony => colony.GetInt("C2")));
        Assert.All(info.GetInts("C3"), points => Assert.True(points > 0));
        var near = await game.AskAsync("COLONY_LIST", "ColonyCity.LIST", new() { { "C1", 10 }, { "C2", 0 } });
        Assert.InRange(near.GetArray("C1").Count, 1, 10);
        // C4 is the nation and C6 the odds. Here -1 marks a foreign camp whose odds are not told,
        // and camps of the player's own nation never show it.
        Assert.All(near.GetArray("C1").Objects, other => Assert.Equal(other.GetInt("C4") != 2, other.GetInt("C6") == -1));
    }

    [Fact]
    public async Task Carts_bring_a_camp_to_its_neighbours_and_then_rest()
    {
        await using var game = await JoinAsync("Blandus", 1, colony: 1);
        Assert.Equal("ERROR_640603", await game.BeRefusedAsync("Colony.MOVE", One(Heartland)));
        var move = await game.AskAsync("COLONY_MOVE", "Colony.MOVE", One(Village));
        // C3 is the rest after a move in seconds: 600, the ten minutes that are passed below.
        Assert.Equal((Village, 600, 1, 1), (move.GetInt("C1"), move.GetInt("C3"), move.GetInt("C4"), move.GetInt("C5")));
        Assert.Equal("ERROR_COLONY_TIRED", await game.BeRefusedAsync("Colony.MOVE", One(10)));
        // Ends the rest at once, so that the next move is accepted. The 9 is one less than the ten
        // carts of a new camp.
        Assert.Equal(9, (await game.AskAsync("COLONY_INITMOVETIME", "Colony.INITMOVETIME")).GetInt("C1"));
        await game.AskAsync("COLONY_MOVE", "Colony.MOVE", One(10));
        // The rest has to be over, or the next refusal would be for tiredness and not for the
        // landing of another nation.
        await test.PassAsync(TimeSpan.FromMinutes(10));
        Assert.Equal("ERROR_COLONY_LANDING", await game.BeRefusedAsync("Colony.MOVE", One(2)));
    }

    [Fact]
    public async Task A_victory_brings_points_and_medals_and_breaks_walls()
    {
        await using var winner = await JoinAsync("Corva", 1, Fort);
        await using var loser = await JoinAsync("Drusus", 2, Heartland, isStrong: false);
        // The odds are wins out of ten, so the strong army is sure to win and the weak one sure to
        // lose. That keeps the result below in the range of victories.
        Assert.Equal((10, 0), (await ScoutAsync(winner, loser, Heartland), await ScoutAsync(loser, winner, Fort)));
        var attack = await winner.AskAsync("COLONY_ATTACK", "Colony.ATTACK", Target(loser, Heartland));
        var code = attack.GetObject("C1").GetInt("B3");
        var state = attack.GetObject("C2");
        var row = Data.GameDataManager.GetInstance().GetColonyBattle(code)!;
        Assert.InRange(code, 6, 10);
        // The outcome varies, so the numbers expected come from the table row that the answer
        // names. Total and gain are equal because this is the first attack, one of the ten bugles
        // is used, and the attacker's own walls suffer as well.
        Assert.Equal((row.ReceivePoint, row.ReceivePoint, 9, 100 - row.PlayerDamege),
            (state.GetInt("CS1"), state.GetInt("CS11"), state.GetInt("CS3"), state.GetInt("CS4")));
        Assert.InRange(state.GetInt("CS10"), row.ReceiveMedal, row.ReceiveMedal + 1);
        // The player had no medals before, so his total equals what this victory brought, with or
        // without the extra one.
        Assert.Equal(state.GetInt("CS2"), state.GetInt("CS10"));
        var heard = (await loser.HearAsync("COLONY_ATTACKED")).Body;
        Assert.Equal((100 - row.EnemyDemage, Heartland, "Corva"), (heard.GetInt("C1"), heard.GetInt("C2"), heard.GetText("C6")));
        Assert.Contains(World.Letters, letter => letter.Owner == loser.Player && letter.Kind == LetterKind.CampAttacked);

        // The loser is in Heartland, not in colony 6. A camp that is not where the attacker
        // believes it to be gives an answer of its own instead of a refusal.
        await winner.AskAsync("COLONY_NONPLAYER", "Colony.ATTACK", Target(loser, 6));
        await test.ChangeAsync("Corva", player => player[Trumpet] = 0);
        Assert.Equal("ERROR_COLONY_TRUMPETS", await winner.BeRefusedAsync("Colony.ATTACK", Target(loser, Heartland)));
        // The trumpets are still at 0 from here on, yet the next refusal is about the place: an
        // attack on a camp at its own landing is turned down before trumpets are counted.
        await test.ChangeAsync("Corva", player => player.Camp!.Colony = 10);
        await test.ChangeAsync("Drusus", player => player.Camp!.Colony = 2);
        Assert.Equal("ERROR_461703", await winner.BeRefusedAsync("Colony.ATTACK", Target(loser, 2)));
        // The same attack on a deleted player is answered like one on a camp that has gone, again
        // before landing and trumpets matter.
        await loser.AskAsync("PLAYER_DELETE", "Player.DELETE");
        await winner.AskAsync("COLONY_NONPLAYER", "Colony.ATTACK", Target(loser, 2));
    }

    /// <summary>A lost camp begins anew at its nation's landing, where it may have stood.</summary>
    [Theory]
    [InlineData(1, true), InlineData(100, false)]
    public async Task Whoever_loses_his_camp_by_attacking_from_his_landing_hears_so(int walls, bool isLost)
    {
        const int Landing = 1;
        // Both cases run in the same world, so the number of walls is part of the names and each
        // case gets new players.
        await using var raider = await JoinAsync($"Sextus{walls}", Landing, Landing);
        await using var other = await JoinAsync($"Titus{walls}", 2, Village, isStrong: false);
        await test.ChangeAsync($"Sextus{walls}", player => player.Camp!.Defence = walls);
        var totals = (await raider.AskAsync("COLONY_ATTACK", "Colony.ATTACK", Target(other, Village))).Read<CampAttacked>().Totals;
        // The camp is at its landing in both cases, so the colony alone cannot tell a loss. With
        // one wall left the damage of the attack itself destroys the camp and IsLost has to say
        // so; with 100 it stands.
        Assert.Equal((isLost, Landing), (totals.IsLost, totals.Colony));
    }

    /// <summary>How many of ten attacks would be won; nobody looks at camps that cannot be attacked.</summary>
    async Task<int?> ScoutAsync(BareGame game, BareGame other, int colony)
    {
        var camps = (await game.AskAsync("COLONY_LIST", "ColonyCity.LIST", new() { { "C1", colony }, { "C2", 0 } })).Read<CampPage>().Camps;
        Assert.All(camps, camp => Assert.Equal(camp.Nation != World.GetPlayer(game.Player).Country, camp.Odds is not null));
        // Single throws unless the other camp is in this answer exactly once, so both players must
        // already be in the colonies that are asked about.
        return camps.Single(camp => camp.Id == other.Player).Odds;
    }

    [Fact]
    public async Task Charges_drive_a_camp_back_to_its_landing_and_the_colony_changes_hands()
    {
        await using var game = await JoinAsync("Egnatia", 3, 12);
        await using var other = await JoinAsync("Festus", 2, 11);
        // Walls this high outweigh whatever else stands in colony 11, so that nation 2 is sure to
        // hold it.
        await test.ChangeAsync("Festus", player => player.Camp!.Defence = 10_000);
        await test.ChangeAsync("Egnatia", player => player[ExplosiveC] = 1);
        Assert.Equal(2, await HolderAsync(game, 11));
        await test.ChangeAsync("Festus", player => player.Camp!.Defence = 110);
        await game.AskAsync("COLONY_EXPLOSIVE", "Colony.EXPLOSIVE", Target(other, 3));
        // The third kind takes 100 from the walls: 110 leaves 10, and the camp stays. Only one was
        // given, so the second request is refused.
        Assert.Equal((10, 11), (World.GetPlayer(other.Player).Camp!.Defence, World.GetPlayer(other.Player).Camp!.Colony));
        Assert.Equal("ERROR_641305", await game.BeRefusedAsync("Colony.EXPLOSIVE", Target(other, 3)));
        var blast = await game.AskAsync("COLONY_EXPLOSIVE", "Colony.EXPLOSIVE", Target(other, 1));
        Assert.Equal((2, 0), (blast.GetInt("C1"), blast.GetInt("C3")));
        // The first kind is enough for the last 10. The lost camp begins again with walls of 100
        // at landing 2, and MovesAt lies ahead, so it has to rest before it can move.
        Assert.Equal((100, 2, true),
            (World.GetPlayer(other.Player).Camp!.Defence, World.GetPlayer(other.Player).Camp!.Colony,
                World.GetPlayer(other.Player).Camp!.MovesAt > World.Milliseconds));
        Assert.Contains(World.Letters, letter => letter.Owner == other.Player && letter.Kind == LetterKind.CampLost);
        Assert.Equal("ERROR_641302", await game.BeRefusedAsync("Colony.EXPLOSIVE", Target(other, 1))); // it has sailed home
    }

    static async Task<int> HolderAsync(BareGame game, int colony) =>
        (await game.AskAsync("COLONY_INFO", "ColonyCity.INFO")).GetArray("C1").Objects.First(city => city.GetInt("C1") == colony).GetInt("C2");

    [Fact]
    public async Task Medals_buy_from_a_stock_that_is_new_at_five_in_the_morning_and_in_the_afternoon()
    {
        await using var game = await JoinAsync("Galba", 1, 1);
        // Stops in the hour before five in the afternoon, so that a single hour more brings the
        // new stock.
        while (World.Now.Hour != 16)
            await test.PassAsync(TimeSpan.FromHours(1));
        Assert.Equal("ERROR_461701", await game.BeRefusedAsync("ColonyShop.BUY", One(4)));
        await test.ChangeAsync("Galba", player => player[Medal] = 130);
        var bought = await game.AskAsync("COLONYSHOP_BUY", "ColonyShop.BUY", One(4));
        // 130 medals less a price of 30 leave 100, and C4 shows that none of this thing is left.
        // The next refusal is therefore about the stock and not about medals.
        Assert.Equal((2007, 100, 0), (bought.GetObject("C1").GetInt("I3"), bought.GetInt("C2"), bought.GetInt("C4")));
        await game.BeRefusedAsync("ColonyShop.BUY", One(4));
        await test.PassAsync(TimeSpan.FromHours(1));
        // Things are numbered from 1, so thing 4 is at index 3. Its stock is back to 1 after the
        // hour.
        Assert.Equal(1, (await game.AskAsync("COLONYSHOP_LIST", "ColonyShop.LIST", One(1))).GetArray("List").Objects.ElementAt(3).GetInt("C2"));
    }

    [Fact]
    public async Task Supplies_are_bought_up_to_what_can_be_carried()
    {
        await using var game = await JoinAsync("Hosidia", 1, 1);
        Assert.Equal("ERROR_COLONY_FULL", await game.BeRefusedAsync("Colony.BUYITEM", One(5)));
        var bought = await game.AskAsync("COLONY_BUYITEM", "Colony.BUYITEM", One(2));
        // The 1000 points from JoinAsync less 45 leave 955, and the supply of ten has grown to 20.
        Assert.Equal((20, 955), (bought.GetInt("C2"), bought.GetInt("C3")));
    }

    [Fact]
    public async Task Plunder_and_scouts_take_their_time()
    {
        await using var game = await JoinAsync("Iulla", 3, Fort);
        // The coins are noted before the plunder, since a new player already has some and only the
        // gain of 3000 is fixed.
        var coin = World.GetPlayer(game.Player)[Coin];
        var plunder = await game.AskAsync("COLONY_PLUNDER", "Colony.PLUNDER", new() { { "C1", Fort }, { "C2", 1 } });
        Assert.Equal((3000, 1800), (plunder.GetInt("C5") - coin, plunder.GetInt("C3")));
        // The books must be among the things sent, in the number that C7 tells.
        Assert.Contains(plunder.GetArray("C8").Objects, thing => (thing.GetInt("I3"), thing.GetInt("I8")) == (Schooling.ExperienceBook, plunder.GetInt("C7")));
        await game.BeRefusedAsync("Colony.PLUNDER", new() { { "C1", Fort }, { "C2", 1 } });
        await game.AskAsync("COLONY_SCAN", "Colony.SCAN", One(Heartland));
        var camps = await game.AskAsync("COLONY_LIST", "ColonyCity.LIST", new() { { "C1", Heartland }, { "C2", 0 } });
        // A scout's report lasts an hour, given in seconds, and while it does no camp in that
        // colony hides its odds.
        Assert.Equal(3600, camps.GetInt("C4"));
        Assert.DoesNotContain(camps.GetArray("C1").Objects, camp => camp.GetInt("C6") == -1);
    }

    [Fact]
    public async Task Nations_win_points_all_day_long()
    {
        await using var game = await JoinAsync("Horatia", 3, 3);
        // Goes to one hour after the next morning, whatever the time was before, so that both
        // readings fall on the same day with eight hours between them.
        await test.PassAsync(TimeSpan.FromMilliseconds(World.MorningOf(World.Day + 1) - World.Milliseconds) + TimeSpan.FromHours(1));
        var morning = (await game.AskAsync("COLONY_INFO", "ColonyCity.INFO")).GetInts("C3");
        await test.PassAsync(TimeSpan.FromHours(8));
        var afternoon = (await game.AskAsync("COLONY_INFO", "ColonyCity.INFO")).GetInts("C3");
        // Zip pairs the points of each nation with its own later ones, so every nation has to gain
        // and not just their sum.
        Assert.All(morning.Zip(afternoon), points => Assert.True(points.First < points.Second, $"{points}"));
        Assert.Equal(afternoon, game.News.Last(news => news.Name == "COLONY_POINT").Body.GetInts("C1")); // a map that stayed open shows them, too
    }

    /// <summary>Winter pays who asks; who was away, and even the server, gets a letter in spring.</summary>
    [Fact]
    public async Task A_season_ends_with_prizes_although_no_server_ran()
    {
        // The block ends the connection before the season does, so that the prize has to come as a
        // letter.
        await using (var game = await JoinAsync("Kaeso", 2, 2))
        {
            await test.ChangeAsync("Kaeso", player => player.Camp!.Score.Points = 10_000);
            var best = (await game.AskAsync("COLONY_RANKING", "Colony.RANKING", One(2))).GetArray("C2").Objects.First();
            Assert.Equal(("Kaeso", 10_000), (best.GetText("P3"), best.GetInt("P5")));
        }
        // The server is stopped while four days pass, so the season ends with nobody there to
        // count. On its start it has to settle that once, which is why exactly one letter is
        // expected and the new score is 0.
        await test.RestartAsync(() => test.Clock.Pass(TimeSpan.FromDays(4)));
        await using var back = await test.JoinAsync("Kaeso");
        var prize = Assert.Single(World.Letters, letter => letter.Owner == back.Player && letter.Kind == LetterKind.ColonyPrize);
        Assert.Contains(prize.Gifts, gift => gift.Kind == Medal && gift.Amount > 0);
        Assert.Equal(0, NetReciveColony.ConvertPlayerColony((await back.AskAsync("COLONY_INFO", "ColonyCity.INFO")).Read<ColonyMap>().Camp).ColonyPoint);

        // Now the server runs through to winter, the season in which a player can ask for the
        // prize himself. It is paid once, and a second request is refused.
        while (World.Season != (int)SeasonIdx.Winter)
            await test.PassAsync(TimeSpan.FromDays(1));
        await test.ChangeAsync("Kaeso", player => player.Camp!.Score.Points = 10_000);
        var medals = World.GetPlayer(back.Player)[Medal];
        Assert.True((await back.AskAsync("COLONY_RANKINGREQITAL", "Colony.RANKINGREQUITAL")).GetInt("C7") > medals);
        await back.BeRefusedAsync("Colony.RANKINGREQUITAL", []);
    }
}
