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
        return new() { { "C2", turn.Player.ArenaGear.Select(gear => Gear(turn.Player, gear.Key)).ToArray() } };
    }

    static ArenaGearState Gear(Player player, int gear) => new() { Id = player.Id * 100 + gear, Kind = gear, Count = player.ArenaGear[gear] };

    static NetObject Buy(Turn turn)
    {
        var player = turn.Player;
        Arena.RequireLevel(player);
        var offer = Tables.ArenaShop().Find(offer => offer.idx == turn.Int("C1") && offer.IsVisible == 1) ?? throw new Refusal();
        player.Pay(ColPoint, offer.ColoPoint);
        player.Pay(Point, offer.CashPoint);
        player.Store(offer.SellItemID);
        return new ArenaGearBought { ArenaPoints = player[ColPoint], Gold = player[Point], Gear = Gear(player, offer.SellItemID) };
    }

    static NetObject PutOn(Turn turn)
    {
        var player = turn.Player;
        var wish = turn.Read<PutOnArenaGear>();
        var gear = wish.Gear;
        var place = wish.Place;
        var (hero, former) = Find(player, wish.Hero, place);
        if (player.ArenaGear.GetValueOrDefault(gear) < 1)
            throw new Refusal();
        player.ArenaGear[gear]--;
        hero.ArenaGear[place - 1] = gear;
        if (former != Free)
            player.Store(former);
        var changed = new ArenaGearChanged { Hero = hero.Id, Place = place, Gear = gear, Left = player.ArenaGear[gear] };
        return former == Free ? changed : changed with { Former = former, FormerLeft = player.ArenaGear[former] };
    }

    /// <summary>A hero with one of his open places, and what is on it.</summary>
    static (Hero Hero, int Gear) Find(Player player, double id, int place)
    {
        var hero = player.GetHero(id);
        return hero.ArenaGear.ElementAtOrDefault(place - 1) is var gear && gear >= Free && place >= 1 && place <= hero.ArenaGear.Length
            ? (hero, gear) : throw new Refusal();
    }

    static NetObject TakeOff(Turn turn)
    {
        var player = turn.Player;
        var wish = turn.Read<TakeOffArenaGear>();
        var (hero, gear) = Find(player, wish.Hero, wish.Place);
        if (gear == Free)
            throw new Refusal();
        hero.ArenaGear[wish.Place - 1] = Free;
        player.Store(gear);
        return new ArenaGearChanged { Hero = hero.Id, Place = wish.Place, Gear = gear, Left = player.ArenaGear[gear] };
    }

    /// <summary>One place after the other.</summary>
    static NetObject OpenPlace(Turn turn)
    {
        var player = turn.Player;
        var wish = turn.Read<OpenArenaPlace>();
        var hero = player.GetHero(wish.Hero);
        var place = wish.Place;
        if (place < 1 || Array.IndexOf(hero.ArenaGear, Locked) != place - 1)
            throw new Refusal();
        player.Pay(ColPoint, Config.PlacePrices[place - 1]);
        hero.ArenaGear[place - 1] = Free;
        return new ArenaPlaceOpened { Hero = hero.Id, Place = place, ArenaPoints = player[ColPoint] };
    }

    static NetObject ClosePlaces(Turn turn)
    {
        var player = turn.Player;
        var hero = player.GetHero(turn.Double("C1"));
        var gear = ClosePlaces(player, hero);
        return new ArenaPlacesClosed
        {
            Hero = hero.Id, ArenaPoints = player[ColPoint], Gold = player[Point], Gear = gear, Left = Array.ConvertAll(gear, kind => player.ArenaGear[kind]),
        };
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

    static NetObject ListFormations(Turn turn)
    {
        var known = Tables.GetBattleFormationData().Where(row => LineUps.Knows(turn.Player, row));
        return new() { { "C1", known.Select(row => Describe(turn.Player, row.idx)).ToArray() } };
    }

    static ArenaTeamState Describe(Player player, int formation)
    {
        var team = player.GetArenaTeam(formation);
        return new()
        {
            Formation = formation, Hero1 = team[0], Hero2 = team[1], Hero3 = team[2], Hero4 = team[3], Hero5 = team[4],
            IsSelected = formation == player.ArenaFormation ? 1 : 0,
        };
    }

    static int GetFormation(Player player, int formation) =>
        Tables.GetBattleFormationData(formation) is { } row && LineUps.Knows(player, row) ? row.idx : throw new Refusal();

    static NetObject Select(Turn turn)
    {
        turn.Player.ArenaFormation = GetFormation(turn.Player, turn.Int("C1"));
        return new() { { "C1", turn.Player.ArenaFormation } };
    }

    /// <summary>A hero takes a place from 1 to 5 and leaves the one where he was; somebody always stays.</summary>
    static NetObject Arrange(Turn turn)
    {
        var player = turn.Player;
        var wish = turn.Read<ArrangeArenaTeam>();
        var formation = GetFormation(player, wish.Formation);
        var place = wish.Place;
        var team = player.GetArenaTeam(formation);
        if (place < 1 || place > team.Length)
            throw new Refusal();
        var hero = wish.Hero == Nobody ? 0 : player.GetHero(wish.Hero).Id;
        var former = hero > 0 ? Array.IndexOf(team, hero) + 1 : 0;
        if (former > 0)
            team[former - 1] = 0;
        team[place - 1] = hero;
        if (Array.TrueForAll(team, id => id == 0))
            throw new Refusal("ERROR_BF_NOHERO");
        player.ArenaTeams[formation] = team;
        return new ArenaTeamArranged
        {
            Formation = formation, Hero = hero > 0 ? hero : Nobody, Place = place, Former = former > 0 && former != place ? former : Nobody,
        };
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
        hero.ArenaTried = [.. hero.ArenaTalents.Zip(limits,
            (talent, limit) => Math.Clamp(talent + turn.World.Dice.Next(-Config.RandomAddStat, Config.RandomAddStat + 1), 0, limit))];
        return Tried(player, hero);
    }

    static ArenaTalentsTried Tried(Player player, Hero hero) => new()
    {
        Gold = player[Point], TrialsToday = player.Today.ArenaTrials, Hero = hero.Id, Leadership = hero.ArenaTried![0], Courage = hero.ArenaTried[1],
        Intelligence = hero.ArenaTried[2],
    };

    static NetObject Keep(Turn turn)
    {
        var hero = turn.Player.GetHero(turn.Double("C1"));
        hero.ArenaTalents = hero.ArenaTried ?? throw new Refusal();
        hero.ArenaTried = null;
        return new ArenaTalentsKept { Hero = hero.Id, Leadership = hero.ArenaTalents[0], Courage = hero.ArenaTalents[1], Intelligence = hero.ArenaTalents[2] };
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
        var team = new double[LineUp.MostInArena];
        var chosen = ArenaTeams.GetValueOrDefault(formation)?.Select(id => Heroes.Exists(hero => hero.Id == id) ? id : 0).ToArray();
        (chosen is not null && Array.Exists(chosen, id => id > 0) ? chosen : [.. LineUp.Heroes.Where(id => id > 0).Take(team.Length)]).CopyTo(team, 0);
        return team;
    }

    /// <summary>The team for the arena, with all soldiers that it can lead.</summary>
    public BattleUserData GetArenaArmy(World world) => GetArenaArmy(world, ArenaFormation, StandInArena(ArenaFormation));

    /// <summary>An army that could be.</summary>
    /// <param name="heroes">the hero on each place; 0 for none</param>
    public BattleUserData GetArenaArmy(World world, int formation, double[] heroes) =>
        GetArmy(world, formation, heroes, (hero, fighter) => hero.ArmForArena(fighter));

    /// <summary>The hero on each place of a formation; 0 for none.</summary>
    public double[] StandInArena(int formation)
    {
        var heroes = new double[LineUp.Places];
        foreach (var (hero, place) in GetArenaTeam(formation).Zip(Tables.GetBattleFormationData(formation)!.OpenSlotIndecies))
            heroes[place - 1] = hero;
        return heroes;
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
