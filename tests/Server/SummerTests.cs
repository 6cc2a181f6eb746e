/*
 * Plays summer evenings on a server whose clock the tests move. ComeAsync makes a player,
 * AwaitIslesAsync brings the clock near the opening, SEVENT_JOIN lands him, and only then can
 * PlaceAsync set him on an isle. Replies, messages to the other player and letters in the World
 * are then checked. The test class holds its own TestServer, so restarts and clock changes of one
 * test do not reach another.
 */
using static Tamberlow.Core.Enums.AllResourceType;

namespace Tamberlow.Server.Tests;

/// <summary>An evening on the summer isles: landing, fighting, plunder, skills, and what nine o'clock brings.</summary>
public sealed class SummerTests : IAsyncLifetime
{
    /// <summary>
    /// Nations and isles are both counted from 1, and a nation's number is also that of its home
    /// isle: a player of Auren lands on isle 1. Skills are counted from 0.
    /// </summary>
    const int Level = 40, Auren = 1, Thessel = 2, Varrow = 3, FigBay = 4, Vineyard = 7,
        CinderGate = 10, Oysters = 17, Reserves = 0, FairWind = 1, FireShip = 2, Storm = 3;

    static int Attacks => SummerBattles.Config.DefaultAttackCount;

    readonly TestServer test = new();

    /// <summary>
    /// Looked up at each use, so that code after RestartAsync does not hold on to the world from
    /// before it.
    /// </summary>
    World World => test.Server.World;
    Isles Isles => World.Isles.Single();

    public Task InitializeAsync() => test.InitializeAsync();
    public Task DisposeAsync() => test.DisposeAsync();

    static NetObject One(int value) => new() { { "S1", value } };

    static NetObject At(int skill, int isle) => new() { { "S1", skill }, { "S2", isle } };

    /// <summary>
    /// The strong player has a high level and a huge stock to muster from. The weak one has ten
    /// soldiers and no stock, so he loses and cannot be refilled. Both start with 1000 gold and
    /// 1000 exploits, from which the prices below are counted.
    /// </summary>
    Task<BareGame> ComeAsync(string name, int nation, bool isStrong = true) => test.JoinAsync(name, player =>
    {
        player.Build(Level);
        player.Country = nation;
        player[Point] = 1000;
        player[Exploit] = 1000;
        player.Heroes[0].SetLevel(isStrong ? 60 : 1);
        player[Soldier] = isStrong ? 1_000_000 : 0;
        player.Heroes[0].Soldiers = isStrong ? 0 : 10;
        player.Muster(World);
    });

    /// <summary>Puts somebody on an isle of his nation, and everybody whom the computer plays out of the way.</summary>
    Task PlaceAsync(string name, int isle) => test.Server.Queue.Do(() => World.Change(() =>
    {
        // Computer players go to their home isles, so that an attack on the chosen isle meets the
        // named player and nobody else.
        foreach (var other in World.Players.Where(player => player.IsComputer && player.Landing is not null))
            World.Touch(other).Landing!.Isle = other.Country;
        var player = World.Touch(World.FindPlayer(name)!);
        player.Landing!.Isle = isle;
        // Holders counts from 0 and isles from 1: the holder of Vineyard, isle 7, is at index 6.
        World.Touch(Isles).Holders[isle - 1] = player.Country;
    }));

    /// <summary>
    /// The or belongs to the pattern, so the owner is checked for both kinds of letter. An evening
    /// is paid by one or the other, and their sum shows whether it was paid twice.
    /// </summary>
    int CountShares(BareGame game) => World.Letters.Count(letter => letter.Owner == game.Player && letter.Kind is LetterKind.IslesWon or LetterKind.IslesShare);

    [Fact]
    public async Task An_evening_on_the_isles()
    {
        await using var winner = await ComeAsync("Aestas", Auren);
        await using var loser = await ComeAsync("Boreas", Thessel, isStrong: false);
        // A minute before the opening joining is still refused. The next minute opens the isles.
        await test.AwaitIslesAsync(minutes: -1);
        Assert.Equal("ERROR_SUMMER_OVER", await winner.BeRefusedAsync("SEvent.JOIN", []));
        await test.PassAsync(TimeSpan.FromMinutes(1));
        await winner.HearAsync("SEVENT_OPEN");

        var join = await winner.AskAsync("SEVENT_JOIN", "SEvent.JOIN");
        Assert.Equal((Auren, Attacks, 21), (join.GetObject("S1").GetInt("S1"), join.GetObject("S1").GetInt("S6"), join.GetInts("S2").Length));
        await loser.AskAsync("SEVENT_JOIN", "SEvent.JOIN");
        Assert.Equal("UI_SUMMER_FAR", await winner.BeRefusedAsync("SEvent.MOVE", One(Vineyard)));
        await winner.AskAsync("SEVENT_MOVE", "SEvent.MOVE", One(FigBay));
        // From FigBay the Vineyard is near enough, so the refusal is now for rest and no longer
        // for distance. Thirty seconds later the same move is allowed.
        Assert.Equal("UI_SUMMER_REST", await winner.BeRefusedAsync("SEvent.MOVE", One(Vineyard)));

        await PlaceAsync("Boreas", Vineyard);
        await test.PassAsync(TimeSpan.FromSeconds(30));
        // The request is a plain move. It is answered as an attack because an enemy stands on the
        // isle.
        var attack = await winner.AskAsync("SEVENT_ATTACK", "SEvent.MOVE", One(Vineyard));
        Assert.InRange(attack.GetInt("S3"), 6, 10);
        // The winner stands on the isle, has one attack fewer and his nation holds it. S9 is -1
        // because no skill was used; a fire ship puts its number there.
        Assert.Equal((Vineyard, Attacks - 1, -1, "Boreas", Auren),
            (attack.GetObject("S4").GetInt("S1"), attack.GetInt("S7"), attack.GetInt("S9"), attack.GetText("S8"), attack.GetInts("S5")[Vineyard - 1]));
        Assert.Equal(4, attack.GetObject("S4").GetInts("S7").Length);
        var heard = (await loser.HearAsync("SEVENT_ATTACKED")).Body;
        // The beaten player is back on isle 2, the home of his nation.
        Assert.Equal((Thessel, "Aestas"), (heard.GetObject("S4").GetInt("S1"), heard.GetText("S7")));

        var plunder = await winner.AskAsync("SEVENT_PLUNDER", "SEvent.PLUNDER");
        // Chance multiplies the plunder, so 960, 1920, 3840 and 7680 are all right and nothing
        // between them.
        Assert.Contains(plunder.GetInt("S3") / 960.0, new[] { 1.0, 2, 4, 8 });
        Assert.Equal("UI_SUMMER_PLUNDERED", await winner.BeRefusedAsync("SEvent.PLUNDER", []));

        await test.PassAsync(TimeSpan.FromHours(1));
        await winner.HearAsync("SEVENT_END");
        Assert.Equal("ERROR_SUMMER_OVER", await winner.BeRefusedAsync("SEvent.PLUNDER", []));
        Assert.Equal(1, CountShares(winner));
        await test.PassAsync(TimeSpan.FromMinutes(1));
        await winner.HearAsync("SEVENT_CLOSE");
    }

    [Fact]
    public async Task Skills_and_strength_are_spent_once_and_bought_for_the_price_that_is_told()
    {
        await using var strong = await ComeAsync("Aestas", Auren);
        await using var weak = await ComeAsync("Boreas", Thessel, isStrong: false);
        await test.AwaitIslesAsync(minutes: 5);
        await strong.AskAsync("SEVENT_JOIN", "SEvent.JOIN");
        await weak.AskAsync("SEVENT_JOIN", "SEvent.JOIN");
        await PlaceAsync("Boreas", Vineyard);
        await PlaceAsync("Aestas", FigBay);

        var storm = await strong.AskAsync("SEVENT_FTATTACKSKILL", "SEvent.SKILL", At(Storm, Vineyard));
        Assert.Equal((Storm, "Boreas"), (storm.GetInt("S1"), storm.GetText("S2")));
        Assert.Equal(60, (await weak.HearAsync("SEVENT_FTATTACKEDSKILL")).Body.GetInt("S1"));
        var fire = await strong.AskAsync("SEVENT_ATTACK", "SEvent.SKILL", At(FireShip, Vineyard));
        Assert.Equal((FireShip, Vineyard), (fire.GetInt("S9"), fire.GetObject("S4").GetInt("S1")));
        await test.PassAsync(TimeSpan.FromMinutes(1));
        // The wind carries him back to FigBay, which PlaceAsync has given to his nation.
        Assert.Equal(FigBay, (await strong.AskAsync("SEVENT_MOVESKILL", "SEvent.SKILL", At(FairWind, FigBay))).GetObject("S2").GetInt("S1"));
        var left = (await strong.AskAsync("SEVENT_JOIN", "SEvent.JOIN")).GetObject("S1").GetInts("S7");
        // Storm, fire ship and wind are spent after one use each, so only the reserves remain.
        Assert.Equal([Reserves], left);
        var missing = Soldiers.Room(World, World.FindPlayer("Boreas")!);
        await weak.AskAsync("SEVENT_SCSKILL", "SEvent.SKILL", At(Reserves, 0));
        // Reserves fill half of what is missing, rounded down: of 7 missing, 3 come and 4 are
        // still missing.
        Assert.Equal(missing - missing / 2, Soldiers.Room(World, World.FindPlayer("Boreas")!));

        // A storm costs 10 of the 1000 gold.
        Assert.Equal(990, (await strong.AskAsync("SEVENT_BUYSKILL", "SEvent.BUYSKILL", One(Storm))).GetInt("S2"));
        await strong.AskAsync("SEVENT_FAILSKILL", "SEvent.SKILL", At(Storm, Oysters)); // nobody is there
        // The storm that found nobody is spent all the same, so a second one is refused.
        await strong.BeRefusedAsync("SEvent.SKILL", At(Storm, Oysters));
        await strong.AskAsync("SEVENT_BUYSKILL", "SEvent.BUYSKILL", One(FairWind));
        Assert.Equal("UI_SUMMER_TAKEN", await strong.BeRefusedAsync("SEvent.SKILL", At(FairWind, Oysters)));
        Assert.Equal(21, (await strong.AskAsync("SEVENT_SCAN", "SEvent.SCAN")).GetInts("S3").Length);

        // Read only now, because the skills bought above have already taken gold.
        int gold = World.FindPlayer("Aestas")![Point], exploits = World.FindPlayer("Aestas")![Exploit];
        var feast = await strong.AskAsync("SEVENT_BUFF", "SEvent.BUFF", One(1));
        Assert.Equal((gold - VoGdSummerEventConfig.GetFeastPrice(0, 0), 1, 1), (feast.GetInt("S2"), feast.GetInt("S3"), feast.GetInt("S4")));
        // Sets the local number together with the player's, so the check below counts from 10,000.
        await test.ChangeAsync("Aestas", player => player[Exploit] = exploits = 10_000);
        var drill = await strong.AskAsync("SEVENT_BUFF", "SEvent.BUFF", One(2));
        // S3 runs on over both purchases, 1 and then 2, while S4 begins at 1 again for the drill.
        Assert.Equal((exploits - VoGdSummerEventConfig.GetDrillPrice(Level, 1, 1), 2, 1), (drill.GetInt("S1"), drill.GetInt("S3"), drill.GetInt("S4")));
    }

    /// <summary>Somebody comes at ten past eight, does something every few minutes until the server dies, or until the evening ends.</summary>
    [Theory]
    [InlineData("dies at 20:59 and comes back the next noon", 49, 9, 50)]
    [InlineData("dies at 20:59 and comes back the next noon", 49, 48, 12)] // she was away in between
    [InlineData("is there at nine, when the clock turns out to be half an hour fast", 50, 9, 50)]
    [InlineData("is there at half past eight, when the clock turns out to be four days fast", 20, 9, 29)] // another summer evening goes on without her
    public async Task An_evening_is_paid_once_whatever_happens(string server, int minutes, int pause, int earned)
    {
        // Goes four days ahead first, so that the case which turns the clock back as far does not
        // end before the test began.
        await test.PassAsync(TimeSpan.FromDays(4));
        await using var early = await ComeAsync("Aestas", Auren);
        await test.AwaitIslesAsync(minutes: 10);
        await early.AskAsync("SEVENT_JOIN", "SEvent.JOIN");
        // Stops a minute short, as one more passes below. With 49 and 9 the waits are 9, 9, 9, 9,
        // 9 and 3, then 1, which leads from 20:10 to 20:59.
        for (var left = minutes - 1; left > 0; left -= pause)
        {
            await test.PassAsync(TimeSpan.FromMinutes(Math.Min(left, pause)));
            await early.AskAsync("SEVENT_JOIN", "SEvent.JOIN"); // whoever sleeps earns nothing
        }
        await test.PassAsync(TimeSpan.FromMinutes(1));
        if (server.StartsWith("dies", StringComparison.Ordinal))
            await test.RestartAsync(() => test.Clock.Pass(TimeSpan.FromHours(15)));
        else
            await test.PassAsync(minutes == 50 ? TimeSpan.FromMinutes(-30) : TimeSpan.FromDays(-4));
        var (late, snapshot) = await BareGame.JoinAsync(test.Server.Addresses, "Aestas");
        await using var _ = late;
        // Six quarters of an hour lead from 20:30 to 22:00, so a clock that was turned back passes
        // nine o'clock again and a second payment would show.
        for (var hour = 0; hour < 6; hour++)
            await test.PassAsync(TimeSpan.FromMinutes(15));
        // Only the case of 20 minutes comes back into an evening that is still going on.
        Assert.Equal(minutes == 20 ? 1 : 0, snapshot.GetInts("State")[1]);
        Assert.Equal(1, CountShares(late));
        var news = World.Letters.Single(letter => letter.Owner == late.Player && letter.Kind is LetterKind.IslesWon or LetterKind.IslesShare);
        var share = news.Gifts.Where(gift => gift.Kind == Coin).Sum(gift => gift.Amount); // her nation may have lost its last isle
        // The pay for a full hour, doubled when no nation's isles are worth more than hers; a tie
        // counts as well. If hers are worth nothing while another's are, both whole and share are
        // 0 and the range still holds.
        var whole = Level * SummerBattles.Config.LevelPN * 2 * Isles.WorthOf(Auren)
            * (Enumerable.Range(1, Varrow).Max(Isles.WorthOf) == Isles.WorthOf(Auren) ? 2 : 1);
        // Pay goes by minutes of sixty, with one minute of tolerance: 50 earned allows 49/60 to
        // 50/60 of the whole.
        Assert.InRange(share, whole * (earned - 1) / 60.0, whole * earned / 60.0);
    }

    /// <summary>While nobody plays there is no battle, but whoever comes late finds a war, and nobody's isle was taken behind his back.</summary>
    [Fact]
    public async Task The_war_goes_on_while_no_player_is_there()
    {
        await using var player = await ComeAsync("Aestas", Auren);
        await test.AwaitIslesAsync(minutes: 0);
        await player.AskAsync("SEVENT_JOIN", "SEvent.JOIN");
        await PlaceAsync("Aestas", CinderGate);
        // Copied before the restart, to be compared with the holders afterwards.
        var before = Isles.Holders.ToArray();
        await test.RestartAsync(() => test.Clock.Pass(TimeSpan.FromMinutes(40)));
        await using var late = await test.JoinAsync("Aestas");
        await test.PassAsync(TimeSpan.FromSeconds(1));
        var join = await late.AskAsync("SEVENT_JOIN", "SEvent.JOIN");
        Assert.Equal((CinderGate, Auren), (join.GetObject("S1").GetInt("S1"), join.GetInts("S2")[CinderGate - 1]));
        // Pairs each isle's old holder with the new one. At least one of the 21 must have changed
        // hands and at least four must not.
        Assert.InRange(join.GetInts("S2").Zip(before).Count(isle => isle.First != isle.Second), 1, 17);
        // The bonus must end a whole number of waiting times after the beginning, even though the
        // server was away meanwhile. The times are in milliseconds and the setting in seconds,
        // hence the factor.
        Assert.Equal(0, (Isles.BonusEnds - Isles.Begins) % (SummerBattles.Config.BounsWaitTime * 1000L)); // as the clock above the map tells
    }
}
