namespace Tamberlow.Server;

/// <summary>Battles on the campaign's map: the server fights them by the game's rules, and the game shows them again from the same chance.</summary>
public sealed class StageBattles : Feature
{
    const int ExploitResearch = 9, ExploitFeature = 7;

    /// <summary>How the game's messages call things to use, which elsewhere have the number 1.</summary>
    const int ThingToUse = 5;

    /// <summary>Where the lamp was made: behind the last lord waits the last beast, with its fire.</summary>
    public static int EndOfTheRoad => Tables.GetBattleBosses().Max(beast => beast.EBattleCityID);

    public override Commands Commands => new()
    {
        { "SBattle.COUNT", "SINGLE_COUNT", turn => Count(turn.World, turn.Player, Find(turn.Int("S1"))) },
        { "SBattle.START", "SINGLE_RESULT", Attack },
        { "SBattle.REWARD_AD", "SINGLE_REWARD_AD", Double },
    };

    public override void Describe(World world, Player player, NetObject snapshot) =>
        snapshot.Add("P2", new CampaignState { Beaten = Array.ConvertAll(VoGdBattleCity.ClearMapCities, city => Beaten(player, city)) });

    /// <summary>A bit for each of a city's armies, and for its beast.</summary>
    static double Beaten(Player player, int city) =>
        Tables.GetArmyDatas(city).Select(army => (army.idx, army.ClearInfoIndex))
            .Concat(Tables.GetBattleBossesToCityID(city).Select(beast => (beast.GetCombatCountKey(), beast.ClearInfoIndex)))
            .Where(place => player.Beaten.Contains(place.Item1)).Sum(place => (double)(1L << place.Item2 - 1));

    static VoGdBattleArmy Find(int army) => Tables.GetBattleArmyData(army) ?? throw new Refusal();

    static NetObject Count(World world, Player player, VoGdBattleArmy army) => new ArmyInfo
    {
        Army = army.idx, Battles = player.Today.Attacks.GetValueOrDefault(army.idx), PaidBattles = player.Today.ForcedAttacks.GetValueOrDefault(army.idx),
        Odds = Scouts.GetOdds(player.GetArmy(world), army.idx),
    };

    static NetObject Attack(Turn turn)
    {
        var player = turn.Player;
        var attack = turn.Read<AttackArmy>();
        var army = Find(attack.Army);
        if (SeasonRoads.IsClosed(player, army.EBattleCityID))
            throw new Refusal("UI_SEASONROAD_CLOSED");
        if (!CanReach(player, army))
            throw new Refusal();
        if (!SeasonRoads.IsOnRoad(army.EBattleCityID))
            player.StageCity = army.EBattleCityID;
        UseAttempt(player, army, attack.IsPaid, attack.IsAdvertised);
        return Tell(turn, army, Fight.Against(turn.World, player, BattleKind.Stage, army.idx));
    }

    /// <summary>The chapter of those who were beaten once and have learned from it.</summary>
    const int OldEnemies = 9;

    static int LastOldEnemy => Tables.GetBattleCity().Where(city => city.CityGroup == OldEnemies).Max(city => city.idx);

    /// <summary>What stands before the army must have fallen.</summary>
    public static bool CanReach(Player player, VoGdBattleArmy army) =>
        Tables.GetBattleCity(army.EBattleCityID) is { } city && (city.EBattleArmyID == 0 || player.Beaten.Contains(city.EBattleArmyID))
        && (city.CityGroup != OldEnemies || player.Level >= Tables.GetFeatureUnlockLevel("HARDMAP"))
        && (army.FrontEBattleArmyID == 0 || Tables.GetArmyDatas(army.EBattleCityID)
            .All(front => front.idx < army.FrontEBattleArmyID || front.idx > army.FrontEBattleArmyIDUpto || player.Beaten.Contains(front.idx)))
        && !SeasonRoads.IsClosed(player, army.EBattleCityID);

    /// <summary>The lords on whom the player marches now.</summary>
    public static HashSet<int> Defenders(Player player) =>
    [
        .. from army in Tables.GetAllBattleArmayData()
           where army.EHeroID > 0 && !player.Beaten.Contains(army.idx) && Tables.GetBattleCity(army.EBattleCityID) is { } city
               && (city.EBattleArmyID == 0 || player.Beaten.Contains(city.EBattleArmyID))
           select army.EHeroID,
    ];

    /// <summary>So many battles a day are free, and any against an army that still stands; gold or an advertisement bring more.</summary>
    static void UseAttempt(Player player, VoGdBattleArmy army, bool isForced, bool isAdvertised)
    {
        if (isAdvertised)
        {
            player.Watch(AD_REWARD_ID.BATTLE_COUNT); // so many a day, however many were paid for
            return;
        }
        var today = player.Today;
        var forced = player.Today.ForcedAttacks.GetValueOrDefault(army.idx);
        if (!isForced)
        {
            if (today.Attacks.GetValueOrDefault(army.idx) >= army.MaxBattleCount && player.Beaten.Contains(army.idx))
                throw new Refusal("ERROR_240307");
            today.Attacks[army.idx] = today.Attacks.GetValueOrDefault(army.idx) + 1;
            return;
        }
        if (forced >= Tables.GetMostPaidBattles(army.EBattleArmyTypeID))
            throw new Refusal();
        player.Pay(Point, Tables.GetPriceOfBattle(army.EBattleArmyTypeID, forced, today.ForcedBattles));
        today.ForcedAttacks[army.idx] = forced + 1;
        today.ForcedBattles += Tables.GetMostPaidBattles(army.EBattleArmyTypeID) is null ? 1 : 0;
    }

    static NetObject Tell(Turn turn, VoGdBattleArmy army, Fight fight)
    {
        var world = turn.World;
        var player = turn.Player;
        var battle = fight.Tell(turn.World);
        player.LastSpoils = [];
        if (fight.IsWon)
            player.Did(Deed.StageBattlesWon);
        var isFirst = fight.IsWon && player.Beaten.Add(army.idx);
        var thanks = isFirst && Tables.GetArmyDatas(army.EBattleCityID).TrueForAll(other => player.Beaten.Contains(other.idx))
            ? TakeCity(player, Tables.GetBattleCity(army.EBattleCityID)!) : null; // before all else, as the game takes it: the last total of a thing counts
        List<Spoil> things = fight.IsWon ? Search(turn, army) : [];
        var found = things.ConvertAll(thing => player.GiveItem(thing.Kind, thing.Id, thing.Count));
        player.LastSpoils.AddRange(things);
        var comrade = fight.IsWon ? FindComrade(turn, army) : null;
        var reward = isFirst ? RewardFirst(world, player, army) : null;
        return new ArmyAttacked
        {
            Battle = battle, Rest = fight.GetRest(world), Thanks = thanks,
            Spoils = new()
            {
                Army = army.idx, Things = things.Count > 0 ? [.. found] : null, Gone = things.Count > 0 ? [] : null,
                ShownKinds = Show(thing => thing.Kind == NormalItem ? ThingToUse : (int)thing.Kind),
                ShownIds = Show(thing => thing.Id), ShownCounts = Show(thing => thing.Count),
                Hero = comrade, Rewards = reward is null ? null : [reward],
                Exploit = player[Exploit], Orders = player[MilitaryCommand], FreeOrders = player.FreeOrders(world),
                PaidBattles = player.Today.ForcedBattles, Gold = player[Point],
                Insignia = player[AwakenA], InsigniaFound = Found(AwakenA),
                Wine = player[AwakenB], WineFound = Found(AwakenB),
                Bread = player[AwakenC], BreadFound = Found(AwakenC),
            },
        };

        int[]? Show(Func<Spoil, int> what) => things.Count > 0 ? [.. things.Select(what)] : null;
        int Found(AllResourceType kind) => player.LastSpoils.Where(spoil => spoil.Kind == kind).Sum(spoil => spoil.Count); // the city's thanks are told apart
    }

    /// <summary>Exploit and what wakes heroes up goes to the purse; the things that lie there are returned.</summary>
    static List<Spoil> Search(Turn turn, VoGdBattleArmy army)
    {
        var world = turn.World;
        var player = turn.Player;
        var dice = turn.World.Dice;
        var level = Tables.GetBattleNpcReadonly(army.idx)!.NPCLevel;
        var help = player.Research[ExploitResearch] + Hero.CityFeature(world, player, ExploitFeature);
        Gain(Exploit, BattlePay.GetBattleExp(player.Level, level, army.DefaultExploit, help, player.GetGuildHelp(world, GuildTech.Exploits)));
        foreach (var (kind, rate, count) in new[]
        {
            (AwakenA, army.AAwakeningRate, army.AAwakeningCount), (AwakenB, army.BAwakeningRate, army.BAwakeningCount),
            (AwakenC, army.CAwakeningRate, army.CAwakeningCount),
        })
            if (dice.NextDouble() < rate)
                Gain(kind, count);
        List<Spoil> things = [.. SeasonEvents.SpoilsOf(world, player)];
        if (dice.NextDouble() < army.DropItemRate)
            things.Add(new((AllResourceType)army.EItemTypeID, army.EItemID, 1));
        return things;

        void Gain(AllResourceType kind, int count)
        {
            player.Give(kind, 0, count);
            player.LastSpoils.Add(new(kind, 0, count));
        }
    }

    /// <summary>Somebody from the other side who would rather serve the player.</summary>
    static HeroState? FindComrade(Turn turn, VoGdBattleArmy army)
    {
        var world = turn.World;
        var player = turn.Player;
        return world.Dice.NextDouble() < army.DropHeroRate && player.Heroes.Count >= HeroRules.Company
            && player.Heroes.Count < player.HeroPlaces && !Recruiting.Serves(player, army.EHeroID)
            ? player.Recruit(army.EHeroID, isFirst: true).ToWire(world, player) : null;
    }

    static Reward? RewardFirst(World world, Player player, VoGdBattleArmy army)
    {
        var reward = army.RewardNum > 0 ? player.Give((AllResourceType)army.RewardType, army.RewardID, army.RewardNum) : null;
        if (army.EBattleArmyTypeID != VoGdBattleArmy.Lord)
        {
            if (reward is not null)
                player.LastSpoils.Add(new((AllResourceType)army.RewardType, army.RewardID, army.RewardNum)); // it lies among them
            return reward;
        }
        player.Took(army.EBattleCityID);
        if (army.EBattleCityID == EndOfTheRoad)
            Letters.Write(world, player, LetterKind.LampHome, []);
        else if (army.EBattleCityID == LastOldEnemy)
            Letters.Write(world, player, LetterKind.NobodyLeft, []);
        return reward;
    }

    /// <summary>Nobody stands in the city any more: its people thank the player.</summary>
    static CityThanks TakeCity(Player player, VoGdBattleCity city)
    {
        var thing = player.GiveItem((AllResourceType)city.EItemTypeID, city.EItemID);
        player.Earn(AwakenA, city.AAwakeningCount);
        player.Earn(AwakenB, city.BAwakeningCount);
        player.Earn(AwakenC, city.CAwakeningCount);
        return new()
        {
            Thing = thing,
            Insignia = player[AwakenA], InsigniaFound = city.AAwakeningCount,
            Wine = player[AwakenB], WineFound = city.BAwakeningCount,
            Bread = player[AwakenC], BreadFound = city.CAwakeningCount,
        };
    }

    /// <summary>The last victory's spoils once more, for an advertisement, some times a day.</summary>
    static NetObject Double(Turn turn)
    {
        var player = turn.Player;
        if (!turn.Bool("AD") || player.LastSpoils.Count == 0)
            throw new Refusal();
        player.Watch(AD_REWARD_ID.BATTLE_REWARD);
        var spoils = player.LastSpoils.Select(spoil => player.Give(spoil.Kind, spoil.Id, spoil.Count)).ToArray();
        player.LastSpoils = [];
        return new() { { "R", new NetArray(spoils) } };
    }
}

/// <summary>Something that a battle brought.</summary>
public sealed record Spoil(AllResourceType Kind, int Id, int Count);

public sealed partial class Player
{
    const int KindsOfBattles = 5;

    /// <summary>The armies of the campaign that the player has beaten, and beasts with their numbers below 0.</summary>
    public HashSet<int> Beaten { get; set; } = [];

    /// <summary>Where the player fought last on the campaign's road.</summary>
    public int StageCity { get; set; } = 1;

    /// <summary>What the last victory brought, as long as it can be doubled.</summary>
    public List<Spoil> LastSpoils { get; set; } = [];

    /// <summary>Battles of each kind that need no marching order today, three bits each.</summary>
    public int FreeOrders(World world) => Enumerable.Range(0, KindsOfBattles).Sum(kind => FreeOrders(world, kind) << 3 * kind);

    /// <summary>Takes a marching order for a battle, unless one of its kind is free.</summary>
    public void UseOrder(World world, BattleKind kind)
    {
        if (kind == BattleKind.Colony)
            Pay(Trumpet, 1);
        else if (FreeOrders(world, (int)kind) > 0)
            Today.FreeOrdersUsed[(int)kind]++;
        else
            Pay(MilitaryCommand, 1);
    }

    int FreeOrders(World world, int kind) => Math.Max(0, (Tables.GetSessionData(world.Season)?.FreeBattles ?? 1) - Today.FreeOrdersUsed[kind]);
}

public sealed partial class Today
{
    /// <summary>Battles against each army, and those that were paid for.</summary>
    public Dictionary<int, int> Attacks { get; set; } = [];
    public Dictionary<int, int> ForcedAttacks { get; set; } = [];

    /// <summary>Paid battles against common armies, which get dearer together.</summary>
    public int ForcedBattles { get; set; }

    public int[] FreeOrdersUsed { get; set; } = new int[5];
}
