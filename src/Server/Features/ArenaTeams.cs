namespace Tamberlow.Server;

/// <summary>What heroes take to the arena and nowhere else: a line-up, gear that arena points buy, and talents that they try.</summary>
public sealed class ArenaTeams : Feature
{
    const int Locked = -1, Free = 0, Nobody = -1;

    static VoGdColosseumConfig Config => Tables.ArenaConfig();

    public override Commands Commands => new()
    {
        { "Colosseum.HEROINFO", "COLOSSEUM_HEROINFO", List },
        { "Colosseum.BUYITEM", "COLOSSEUM_BUY", Buy },
        { "Colosseum.EQUIP", "COLOSSEUM_EQUIP", PutOn },
        { "Colosseum.RELEASE", "COLOSSEUM_RELEASE", TakeOff },
        { "Colosseum.OEPNSLOT", "COLOSSEUM_OPENSLOT", OpenPlace },
        { "Colosseum.INITSLOT", "COLOSSEUM_INITSLOT", ClosePlaces },
        { "Colosseum.FORMATIONINFO", "COLOSSEUM_FORMATION", ListFormations },
        { "Colosseum.SELECT", "COLOSSEUM_SELECT", Select },
        { "Colosseum.ARRANGE", "COLOSSEUM_ARRANGE", Arrange },
        { "Colosseum.RANDOM", "COLOSSEUM_RANDOM", Try },
        { "Colosseum.SETRANDOMSTAT", "COLOSSEUM_SETRANDOMSTAT", Keep },
    };

    /// <summary>Talents that wait for an answer are told again: the game forgets them when it ends.</summary>
    static NetObject List(Turn turn)
    {
        foreach (var hero in turn.Player.Heroes.Where(hero => hero.ArenaTried is not null))
            turn.Tell("COLOSSEUM_RANDOM", Tried(turn.Player, hero));
        return new() { { "C2", new NetArray(turn.Player.ArenaGear.Select(gear => Gear(turn.Player, gear.Key))) } };
    }

    static NetObject Gear(Player player, int gear) => new() { { "I1", player.Id * 100 + gear }, { "I2", gear }, { "I3", player.ArenaGear[gear] } };

    static NetObject Buy(Turn turn)
    {
        var player = turn.Player;
        Arena.RequireLevel(player);
        var offer = Tables.ArenaShop().Find(offer => offer.idx == turn.Int("C1") && offer.IsVisible == 1) ?? throw new Refusal();
        player.Pay(ColPoint, offer.ColoPoint);
        player.Pay(Point, offer.CashPoint);
        player.Store(offer.SellItemID);
        return new() { { "C1", player[ColPoint] }, { "C2", player[Point] }, { "C3", Gear(player, offer.SellItemID) } };
    }

    static NetObject PutOn(Turn turn)
    {
        var (player, gear, place) = (turn.Player, turn.Int("C2"), turn.Int("C3"));
        var (hero, former) = Find(turn, "C3");
        if (player.ArenaGear.GetValueOrDefault(gear) < 1)
            throw new Refusal();
        player.ArenaGear[gear]--;
        hero.ArenaGear[place - 1] = gear;
        if (former != Free)
            player.Store(former);
        NetObject reply = new() { { "C1", hero.Id }, { "C2", place }, { "C3", gear }, { "C4", player.ArenaGear[gear] } };
        if (former != Free)
        {
            reply.Add("C5", former);
            reply.Add("C6", player.ArenaGear[former]);
        }
        return reply;
    }

    /// <summary>A hero with one of his open places, and what is on it.</summary>
    static (Hero Hero, int Gear) Find(Turn turn, string place)
    {
        var hero = turn.Player.GetHero(turn.Double("C1"));
        return hero.ArenaGear.ElementAtOrDefault(turn.Int(place) - 1) is var gear && gear >= Free && turn.Int(place) >= 1 && turn.Int(place) <= hero.ArenaGear.Length ? (hero, gear) : throw new Refusal();
    }

    static NetObject TakeOff(Turn turn)
    {
        var (hero, gear) = Find(turn, "C2");
        if (gear == Free)
            throw new Refusal();
        hero.ArenaGear[turn.Int("C2") - 1] = Free;
        turn.Player.Store(gear);
        return new() { { "C1", hero.Id }, { "C2", turn.Int("C2") }, { "C3", gear }, { "C4", turn.Player.ArenaGear[gear] } };
    }

    /// <summary>One place after the other.</summary>
    static NetObject OpenPlace(Turn turn)
    {
        var (player, place) = (turn.Player, turn.Int("C2"));
        var hero = player.GetHero(turn.Double("C1"));
        if (place < 1 || Array.IndexOf(hero.ArenaGear, Locked) != place - 1)
            throw new Refusal();
        player.Pay(ColPoint, Config.PlacePrices[place - 1]);
        hero.ArenaGear[place - 1] = Free;
        return new() { { "C1", hero.Id }, { "C2", place }, { "C3", player[ColPoint] } };
    }

    static NetObject ClosePlaces(Turn turn)
    {
        var player = turn.Player;
        var hero = player.GetHero(turn.Double("C1"));
        var gear = ClosePlaces(player, hero);
        return new() { { "C1", hero.Id }, { "C2", player[ColPoint] }, { "C3", player[Point] }, { "C4", gear }, { "C5", Array.ConvertAll(gear, kind => player.ArenaGear[kind]) } };
    }

    /// <summary>All gear goes back to the store, and the points for the places come back.</summary>
    public static int[] ClosePlaces(Player player, Hero hero)
    {
        var gear = Array.FindAll(hero.ArenaGear, gear => gear > Free);
        Array.ForEach(gear, player.Store);
        player.Earn(ColPoint, Config.PlacePrices.Zip(hero.ArenaGear).Where(place => place.Second != Locked).Sum(place => place.First));
        hero.ArenaGear = new Hero().ArenaGear;
        return gear;
    }

    static NetObject ListFormations(Turn turn) => new()
    {
        { "C1", new NetArray(Tables.GetBattleFormationData().FindAll(row => LineUps.Knows(turn.Player, row)).Select(row =>
            {
                var formation = new NetObject { { "C1", row.idx } };
                foreach (var (place, hero) in turn.Player.GetArenaTeam(row.idx).Index())
                    formation.Add($"C{place + 2}", hero);
                formation.Add("C7", row.idx == turn.Player.ArenaFormation ? 1 : 0);
                return formation;
            })) },
    };

    static int GetFormation(Turn turn) =>
        Tables.GetBattleFormationData(turn.Int("C1")) is { } row && LineUps.Knows(turn.Player, row) ? row.idx : throw new Refusal();

    static NetObject Select(Turn turn)
    {
        turn.Player.ArenaFormation = GetFormation(turn);
        return new() { { "C1", turn.Player.ArenaFormation } };
    }

    /// <summary>A hero takes a place from 1 to 5 and leaves the one where he was; somebody always stays.</summary>
    static NetObject Arrange(Turn turn)
    {
        var (player, formation, place) = (turn.Player, GetFormation(turn), turn.Int("C3"));
        var team = player.GetArenaTeam(formation);
        if (place < 1 || place > team.Length)
            throw new Refusal();
        var hero = turn.Double("C2") == Nobody ? 0 : player.GetHero(turn.Double("C2")).Id;
        var former = hero > 0 ? Array.IndexOf(team, hero) + 1 : 0;
        if (former > 0)
            team[former - 1] = 0;
        team[place - 1] = hero;
        if (Array.TrueForAll(team, id => id == 0))
            throw new Refusal("ERROR_BF_NOHERO");
        player.ArenaTeams[formation] = team;
        return new() { { "C1", formation }, { "C2", hero > 0 ? hero : Nobody }, { "C3", place }, { "C4", former > 0 && former != place ? former : Nobody } };
    }

    /// <summary>Dice offer other talents for the arena; the first trials of a day are free.</summary>
    static NetObject Try(Turn turn)
    {
        var player = turn.Player;
        var hero = player.GetHero(turn.Double("C1"));
        Arena.RequireLevel(player);
        if (player.Today.ArenaTrials >= Config.DefaultRandomCount)
            player.Pay(Point, Config.AddCountNeedPoint);
        player.Today.ArenaTrials++;
        int[] limits = [Config.LimitLeadershipPoint, Config.LimitBravePoint, Config.LimitIntellectPoint];
        hero.ArenaTried = [.. hero.ArenaTalents.Zip(limits, (talent, limit) => Math.Clamp(talent + turn.World.Dice.Next(-Config.RandomAddStat, Config.RandomAddStat + 1), 0, limit))];
        return Tried(player, hero);
    }

    static NetObject Tried(Player player, Hero hero) => new()
    {
        { "C1", player[Point] }, { "C2", 0 }, { "C3", player.Today.ArenaTrials }, { "C4", hero.Id }, { "C5", hero.ArenaTried![0] }, { "C6", hero.ArenaTried[1] }, { "C7", hero.ArenaTried[2] },
    };

    static NetObject Keep(Turn turn)
    {
        var hero = turn.Player.GetHero(turn.Double("C1"));
        (hero.ArenaTalents, hero.ArenaTried) = (hero.ArenaTried ?? throw new Refusal(), null);
        return new()
        {
            { "C1", hero.Id }, { "C2", hero.ArenaTalents[0] }, { "C3", hero.ArenaTalents[1] }, { "C4", hero.ArenaTalents[2] }, { "C5", 0 }, { "C6", 0 }, { "C7", 0 },
        };
    }
}

public sealed partial class Player
{
    /// <summary>Arena gear that nobody wears, by its row.</summary>
    public Dictionary<int, int> ArenaGear { get; set; } = [];

    /// <summary>The formation in which heroes enter the arena, and who stands on the places of each that was arranged.</summary>
    public int ArenaFormation { get; set; } = 1;
    public Dictionary<int, double[]> ArenaTeams { get; set; } = [];

    public void Store(int gear) => ArenaGear[gear] = ArenaGear.GetValueOrDefault(gear) + 1;

    /// <summary>Who stands on the five places; as long as nobody has chosen, those who go to battle.</summary>
    public double[] GetArenaTeam(int formation)
    {
        var team = new double[5];
        var chosen = ArenaTeams.GetValueOrDefault(formation)?.Select(id => Heroes.Exists(hero => hero.Id == id) ? id : 0).ToArray();
        (chosen is not null && Array.Exists(chosen, id => id > 0) ? chosen : [.. LineUp.Heroes.Where(id => id > 0).Take(team.Length)]).CopyTo(team, 0);
        return team;
    }

    /// <summary>The team for the arena, with all soldiers that it can lead.</summary>
    public BattleUserData GetArenaArmy(World world)
    {
        var (heroes, places) = (new double[LineUp.Places], GameDataManager.GetInstance().GetBattleFormationData(ArenaFormation)!.OpenSlotIndecies);
        foreach (var (hero, place) in GetArenaTeam(ArenaFormation).Zip(places))
            heroes[place - 1] = hero;
        return GetArmy(world, ArenaFormation, heroes, (hero, fighter) => hero.ArmForArena(fighter));
    }
}

public sealed partial class Hero
{
    /// <summary>What the hero wears in the arena: a row of its gear on each place, 0 on a free one, -1 on a closed one.</summary>
    public int[] ArenaGear { get; set; } = [0, -1, -1, -1, -1];

    /// <summary>Leadership, courage and intelligence that the hero has only there, and others that wait for the player's choice.</summary>
    public int[] ArenaTalents { get; set; } = new int[3];
    public int[]? ArenaTried { get; set; }

    public void ArmForArena(BattleHeroData fighter)
    {
        var gear = Array.FindAll(ArenaGear, gear => gear > 0).Select(gear => GameDataManager.GetInstance().ArenaItem(gear)!).ToList();
        fighter.SolderCount = fighter.MaxSolderCount += gear.Sum(piece => piece.SoldierCount);
        fighter.SumLeaderShip += ArenaTalents[0] + gear.Sum(piece => piece.LeaderShip);
        fighter.SumBrave += ArenaTalents[1] + gear.Sum(piece => piece.Brave);
        fighter.SumIntellect += ArenaTalents[2] + gear.Sum(piece => piece.Intellect);
    }
}
