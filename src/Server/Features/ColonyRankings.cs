namespace Tamberlow.Server;

/// <summary>Who has won most for the nation in the colonies. Winter pays for it, and spring begins anew.</summary>
public sealed class ColonyRankings : Feature
{
    const int Listed = 50;

    /// <summary>What somebody whom the computer plays wins in a day at most.</summary>
    const int Diligence = 60;

    public override Commands Commands => new()
    {
        { "Colony.RANKING", "COLONY_RANKING", turn => List(turn.World, turn.Int("C1")) },
        { "Colony.RANKINGREQUITAL", "COLONY_RANKINGREQITAL", Claim },
    };

    /// <summary>The points of the three nations in this year, then those of today.</summary>
    public static int[] GetPoints(World world)
    {
        var points = new int[2 * Nations.Count];
        var year = world.Year;
        foreach (var player in world.Players)
            if (player is { Camp: { } camp, Country: > 0 and var nation })
            {
                var ahead = GetPointsAhead(world, player);
                points[nation - 1] += camp.PointsIn(year) - ahead;
                points[nation - 1 + Nations.Count] += player.Today.Day == world.Day ? player.Today.ColonyPoints - ahead : 0;
            }
        return points;
    }

    /// <summary>Those whom the computer plays get the day's points in the morning, but win some in every half hour: so many are still to come.</summary>
    static int GetPointsAhead(World world, Player player)
    {
        if (!player.IsComputer || player.Today.Day != world.Day)
            return 0;
        var dawn = world.MorningOf(world.Day);
        var end = world.MorningOf(world.Day + 1);
        return (int)(player.Today.ColonyPoints * ((end - world.Milliseconds - 1) / World.HalfHourLength) / ((end - dawn) / World.HalfHourLength));
    }

    static int GetPoints(World world, Player player, int year) =>
        player.Camp!.PointsIn(year) - (year == world.Year ? GetPointsAhead(world, player) : 0);

    public static void Earn(Player player, int points)
    {
        player.Camp!.Score.Points += points;
        player.Today.ColonyPoints += points;
    }

    /// <summary>Somebody whom the computer plays has fought a little while nobody looked, the last of these days today.</summary>
    public static void Strive(World world, Player player, int days)
    {
        for (; days > 1; days--)
            player.Camp!.Score.Points += world.Dice.Next(Diligence);
        Earn(player, world.Dice.Next(Diligence));
    }

    /// <summary>Whoever has not fetched the prize of the old year gets it by letter.</summary>
    public override void NewDay(World world, Player player)
    {
        if (player.Camp is not { } camp)
            return;
        if (camp.Score.Year != world.Year)
        {
            if (!player.IsComputer && !camp.Score.IsPaid && PrizeOf(world, player) is { } prize)
                Letters.Write(world, player, LetterKind.ColonyPrize, [], [.. GiftsOf(prize)]);
            camp.LastScore = camp.Score;
            camp.Score = new() { Year = world.Year };
        }
        if (player.IsComputer)
            Strive(world, player, days: 1);
    }

    /// <summary>A map that stays open shows what the nations have won meanwhile.</summary>
    public override void HalfHour(World world) => Colonies.TellAll(world, Colonies.GetHolders(world));

    /// <summary>The year that the wrong clock has begun becomes the one that is.</summary>
    public override void EarlierDay(World world, Player player)
    {
        if (player.Camp is { } camp)
            camp.Score.Year = Math.Min(camp.Score.Year, world.Year);
    }

    static List<Player> Best(World world, int nation, int year) =>
        [.. world.Players.Where(player => player.Country == nation && player.Camp?.PointsIn(year) > 0)
            .OrderByDescending(player => GetPoints(world, player, year)).ThenBy(player => player.Id).Take(Listed)];

    static NetObject List(World world, int nation)
    {
        if (nation is < 1 or > Nations.Count)
            throw new Refusal();
        return new ColonyRanking
        {
            Nation = nation,
            Best = [.. Best(world, nation, world.Year).Select((player, i) => new ColonistRank
            {
                Place = i + 1, Id = player.Id, Name = player.Name, Level = player.Level, Points = GetPoints(world, player, world.Year),
                IsPaid = player.Camp!.Score.IsPaid,
            })],
        };
    }

    static VoGdColonyRanking? PrizeOf(World world, Player player) =>
        Tables.GetColonyRankRequital(1 + Best(world, player.Country, player.Camp!.Score.Year).IndexOf(player));

    static IEnumerable<Gift> GiftsOf(VoGdColonyRanking prize) =>
    [
        new(Medal, 0, prize.MedalCount), new(ChargeOf(prize.EExplosiveID), 0, prize.ExplosiveCount),
        new((AllResourceType)prize.EItemTypeID, prize.EItemID, prize.ItemCount),
    ];

    /// <summary>Charges of the three kinds, from 1.</summary>
    public static AllResourceType ChargeOf(int kind) => ExplosiveA + kind - 1;

    static NetObject Claim(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        var camp = Colonies.CampOf(turn.Player);
        if (world.Season != (int)SeasonIdx.Winter || camp.Score.IsPaid || PrizeOf(world, player) is not { } prize)
            throw new Refusal();
        camp.Score.IsPaid = true;
        foreach (var gift in GiftsOf(prize))
            player.Give(gift.Kind, gift.Id, gift.Amount);
        return new ColonyPrizeTaken
        {
            Charges1 = player[ExplosiveA], Charges2 = player[ExplosiveB], Charges3 = player[ExplosiveC], Medals = player[Medal],
            Thing = player.FindStack((AllResourceType)prize.EItemTypeID, prize.EItemID)?.ToWire(),
        };
    }
}
