namespace Tamberlow.Server;

/// <summary>
/// The arena: rivals of one's own strength, a ranking, and the prize that it pays once a season. Nobody dies on the sand, so
/// all heroes fight with as many soldiers as they can lead.
/// </summary>
public sealed class Arena : Feature
{
    /// <summary>The average half hours until somebody challenges a player, and how many dare while he is away.</summary>
    const double BetweenChallenges = 12;
    const int MostChallenges = 3;

    /// <summary>The prizes' shares are written in hundredths.</summary>
    const int Whole = 100;

    static VoGdColosseumConfig Config => Tables.ArenaConfig();

    public override Commands Commands => new()
    {
        { "Colosseum.INFO", "COLOSSEUM_INFO", Enter },
        { "Colosseum.BATTLE", Challenge },
        { "Colosseum.REPLAY", "COLOSSEUM_REPLAY", Show },
        { "Colosseum.INITTIME", "COLOSSEUM_INIT", EndRest },
        { "Colosseum.BUYCOUNT", "COLOSSEUM_BUYCOUNT", AddFight },
        { "Colosseum.REQUITAL", "COLOSSEUM_REQUITAL", Claim },
    };

    /// <summary>
    /// A season is over, or more than one: whoever has fought and not fetched the prize gets it by letter. Half of the points
    /// stay, so that nobody is first by getting up early.
    /// </summary>
    public override void NewDay(World world, Player player)
    {
        var arena = player.Arena;
        var season = ArenaRanking.SeasonOf(world);
        if (arena.Season == 0 || arena.Season == season)
            return;
        if (arena.HasFought && !arena.IsPaid && arena.Points >= Config.MinRequitalPoint)
            Letters.Write(world, player, LetterKind.ArenaPrize, [],
                [.. PrizeOf(world, ArenaRanking.PlaceOf(world, player, arena.Season), Tables.ArenaRequitalType()[0])]);
        arena.Begin(season);
    }

    /// <summary>The season that the wrong clock has begun becomes the one that is.</summary>
    public override void EarlierDay(World world, Player player) => player.Arena.Season = Math.Min(player.Arena.Season, ArenaRanking.SeasonOf(world));

    /// <summary>Others come to challenge a player, whether he is there or not.</summary>
    public override void HalfHours(World world, Player player, int count)
    {
        for (var left = Math.Min(count, MostChallenges * (int)BetweenChallenges); left > 0 && player.Arena.Rivals.Length > 0; left--)
            if (world.Dice.NextDouble() < 1 / BetweenChallenges
                && world.Players.Find(player.Arena.Rivals[world.Dice.Next(player.Arena.Rivals.Length)]) is { IsComputer: true } rival)
                new Duel(world, rival, player).Tell(world, (left - 1) * World.HalfHourLength);
    }

    public override void End(World world, Player player) => player.Arena.Fights.ForEach(fight => Forget(world, fight));

    internal static void Forget(World world, ArenaFight fight)
    {
        if (world.Replays.Find(fight.Replay) is { } replay)
            world.Remove(replay);
    }

    static int MostFights(Player player) => Config.BattleCount + player.Today.ArenaFightsBought;

    static NetObject Enter(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        RequireLevel(player);
        if (player.Arena.Season == 0)
            player.Arena.Begin(ArenaRanking.SeasonOf(world));
        if (!player.Today.HasArenaRivals)
        {
            // Heroes have learned overnight, and yesterday's rivals are too weak.
            player.Today.HasArenaRivals = true;
            player.Arena.Rivals = [];
        }
        return Report(world, player);
    }

    /// <summary>All that the arena's page shows.</summary>
    internal static ArenaInfo Report(World world, Player player)
    {
        var arena = player.Arena;
        if (arena.Rivals.Length == 0 || Array.Exists(arena.Rivals, id => world.Players.Find(id) is null))
            arena.Rivals = ArenaRivals.Find(world, player);
        return new()
        {
            Own = new()
            {
                Numbers = new()
                {
                    Points = arena.Points, ArenaPoints = player[ColPoint], FightsToday = player.Today.ArenaFights, MostFights = MostFights(player),
                    Rest = world.SecondsUntil(arena.RestEnds), Place = ArenaRanking.PlaceOf(world, player, arena.Season),
                    TrialsToday = player.Today.ArenaTrials,
                },
                IsPaid = arena.IsPaid,
            },
            Rivals = Rivals(world, player), Fights = [.. arena.Fights.Select(fight => fight.ToWire())],
        };
    }

    internal static void RequireLevel(Player player)
    {
        if (player.Level < Config.JoinLevel)
            throw new Refusal();
    }

    static Lazy<RivalState[]> Rivals(World world, Player player)
    {
        var army = player.GetArenaArmy(world);
        var rivals = player.Arena.Rivals.Select(world.GetPlayer).Select(rival => (State: Introduce(rival), Army: rival.GetArenaArmy(world))).ToArray();
        return Scouts.Imagine(() => rivals.Select(rival => rival.State with { Odds = Scouts.GetOdds(army, rival.Army) })
            .OrderByDescending(rival => rival.Odds).ToArray());

        static RivalState Introduce(Player rival)
        {
            var hero = ArenaRivals.Leader(rival);
            return new() { Id = rival.Id, Name = rival.Name, Hero = hero.Kind, Level = hero.Level };
        }
    }

    static NetMessage Challenge(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        var arena = turn.Player.Arena;
        if (world.Players.Find(turn.Double("C1")) is not { } rival)
        {
            turn.Tell("ERROR", new() { { "Message", "ERROR_PLAYER_GONE" } });
            return NetMessage.Command("COLOSSEUM_INFO", Enter(turn)); // somebody else has come
        }
        if (!arena.Rivals.Contains(rival.Id) || player.Today.ArenaFights >= MostFights(player) || !world.IsOver(arena.RestEnds))
            throw new Refusal();
        var duel = new Duel(world, player, rival);
        var prize = duel.IsWon ? Config.GetPointsOfVictory(ArenaRivals.Scout(world, duel.Attackers, rival)) : Config.LoserPoint;
        duel.Tell(world);
        Endings.Keep(world, player, rival.Name, duel.IsWon);
        player.Today.ArenaFights++;
        player.Did(Deed.ArenaFights);
        arena.HasFought = true;
        arena.Points += prize;
        arena.RestEnds = world.Milliseconds + Config.WaittingTime * 60_000L;
        arena.Rivals = ArenaRivals.Find(world, player);
        return NetMessage.Command("COLOSSEUM_BATTLE", new RivalFought
        {
            Attackers = ArmyState.Of(duel.Attackers), Defenders = ArmyState.Of(duel.Defenders), Result = duel.Battle.Code,
            AttackersLeft = duel.Battle.Attackers.Survivors, DefendersLeft = duel.Battle.Defenders.Survivors, Seed = duel.Seed,
            Rest = world.SecondsUntil(arena.RestEnds), Rivals = Rivals(world, player), Points = arena.Points, ArenaPoints = player[ColPoint],
            FightsToday = player.Today.ArenaFights, Place = ArenaRanking.PlaceOf(world, player, arena.Season),
            Lesson = duel.IsWon ? null : Hindsight.Later(duel.Learn(world)),
        });
    }

    static NetObject Show(Turn turn)
    {
        if (turn.Player.Arena.Fights.Find(fight => fight.Replay == turn.Double("C1")) is not { } fight
            || turn.World.Replays.Find(fight.Replay) is not { } replay)
            throw new Refusal();
        var told = replay.ToWire().Read<ArenaReplay>();
        var (seed, battle) = Replay.Repeat(told.Attackers, told.Defenders, told.Outcome.Seed, told.Outcome.Result);
        var outcome = told.Outcome with { Seed = seed, AttackersLeft = battle.Attackers.Survivors, DefendersLeft = battle.Defenders.Survivors };
        return told with { Outcome = outcome };
    }

    static NetObject EndRest(Turn turn)
    {
        var player = turn.Player;
        var left = turn.World.SecondsToPay(turn.Player.Arena.RestEnds);
        if (left > 0)
            player.Pay(Point, Config.GetPriceOfRest(left));
        player.Arena.RestEnds = 0;
        return new() { { "C1", player[Point] } };
    }

    static NetObject AddFight(Turn turn)
    {
        var player = turn.Player;
        RequireLevel(player);
        player.Pay(Point, Config.AddCountNeedPoint);
        player.Today.ArenaFightsBought++;
        return new ArenaFightAdded { MostFights = MostFights(player), Gold = player[Point] };
    }

    static NetObject Claim(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        var arena = turn.Player.Arena;
        if (arena.IsPaid || arena.Points < Config.MinRequitalPoint || Tables.ArenaRequitalType().ElementAtOrDefault(turn.Int("C1")) is not { } kind)
            throw new Refusal();
        player.Pay(Point, kind.NeedPoint);
        arena.IsPaid = true;
        var prize = PrizeOf(world, ArenaRanking.PlaceOf(world, player, arena.Season), kind);
        foreach (var gift in prize)
            player.Give(gift.Kind, gift.Id, gift.Amount);
        var gem = prize.Find(gift => gift.Kind == Jewerly);
        return new ArenaPrizeTaken
        {
            Coin = player[Coin], Fame = player[Fame], ArenaPoints = player[ColPoint], Gold = player[Point], Gem = gem?.Id, Gems = gem?.Amount,
        };
    }

    /// <summary>What a place is worth, as many times as gold was added for; no gem is halved.</summary>
    static List<Gift> PrizeOf(World world, int place, VoGdColosseumRequitalType kind)
    {
        var row = Tables.ArenaRequital().Find(row => row.idx == place) ?? Tables.LastArenaRequital()!;
        List<Gift> prize =
        [
            new(Coin, 0, row.Coin * kind.RequitalRate / Whole), new(Fame, 0, row.Fame * kind.FameValue / Whole),
            new(ColPoint, 0, (int)(row.ColPoint * kind.PointValue)),
        ];
        var gems = Tables._item.GetJewelryList().Values.Where(gem => gem.Level == row.EJewelryGradeID).ToList();
        if (gems.Count > 0)
            prize.Add(new(Jewerly, gems[world.Dice.Next(gems.Count)].idx, row.JewelryCount * kind.RequitalRate / Whole));
        return prize;
    }
}

/// <summary>A player's place in the arena.</summary>
public sealed class ArenaStanding
{
    /// <summary>The number of the season that the points are about; 0 before the first visit.</summary>
    public int Season { get; set; }
    public int Points { get; set; }

    /// <summary>The points at the end of the season before.</summary>
    public int PointsBefore { get; set; }

    /// <summary>In this season.</summary>
    public bool HasFought { get; set; }
    public bool IsPaid { get; set; }

    /// <summary>Until then the heroes rest, in server time.</summary>
    public long RestEnds { get; set; }

    /// <summary>Whom the player can challenge now.</summary>
    public double[] Rivals { get; set; } = [];

    /// <summary>The last fights, the newest first.</summary>
    public List<ArenaFight> Fights { get; set; } = [];

    public void Begin(int season)
    {
        var halvings = Math.Clamp(season - Season, 1, 31);
        (PointsBefore, Points) = (Points >> (halvings - 1), Points >> halvings);
        Season = season;
        HasFought = false;
        IsPaid = false;
    }
}

public sealed partial class Player
{
    public ArenaStanding Arena { get; set; } = new();
}

public sealed partial class Today
{
    public int ArenaFights { get; set; }
    public int ArenaFightsBought { get; set; }

    /// <summary>Somebody has been chosen for today: whoever only looks in again finds the same.</summary>
    public bool HasArenaRivals { get; set; }

    /// <summary>How often heroes have tried for other talents.</summary>
    public int ArenaTrials { get; set; }
}
