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
        { "SBattle.COUNT", "SINGLE_COUNT", turn => Count(turn.World, turn.Player, Find(turn)) },
        { "SBattle.START", "SINGLE_RESULT", Attack },
        { "SBattle.REWARD_AD", "SINGLE_REWARD_AD", Double },
    };

    public override void Describe(World world, Player player, NetObject snapshot) =>
        snapshot.Add("P2", new NetObject { { "M1", Array.ConvertAll(VoGdBattleCity.ClearMapCities, city => Beaten(player, city)) } });

    /// <summary>A bit for each of a city's armies, and for its beast.</summary>
    static double Beaten(Player player, int city) =>
        Tables.GetArmyDatas(city).Select(army => (army.idx, army.ClearInfoIndex)).Concat(Tables.GetBattleBossesToCityID(city).Select(beast => (beast.GetCombatCountKey(), beast.ClearInfoIndex)))
            .Where(place => player.Beaten.Contains(place.Item1)).Sum(place => (double)(1L << place.Item2 - 1));

    static VoGdBattleArmy Find(Turn turn) => Tables.GetBattleArmyData(turn.Int("S1")) ?? throw new Refusal();

    static NetObject Count(World world, Player player, VoGdBattleArmy army) => new()
    {
        { "B1", army.idx }, { "B2", player.Today.Attacks.GetValueOrDefault(army.idx) }, { "B3", player.Today.ForcedAttacks.GetValueOrDefault(army.idx) },
        { "B4", Fight.Scout(player.GetArmy(world), army.idx) },
    };

    static NetObject Attack(Turn turn)
    {
        var (player, army) = (turn.Player, Find(turn));
        if (SeasonRoads.IsClosed(player, army.EBattleCityID))
            throw new Refusal("UI_SEASONROAD_CLOSED");
        if (!CanReach(player, army))
            throw new Refusal();
        if (!SeasonRoads.IsOnRoad(army.EBattleCityID))
            player.StageCity = army.EBattleCityID;
        UseAttempt(player, army, turn.Bool("S2"), turn.Bool("AD"));
        return Tell(turn, army, Fight.Against(turn.World, player, BattleKind.Stage, army.idx));
    }

    /// <summary>The chapter of those who were beaten once and have learned from it.</summary>
    const int OldEnemies = 9;

    /// <summary>What stands before the army must have fallen.</summary>
    public static bool CanReach(Player player, VoGdBattleArmy army) =>
        Tables.GetBattleCity(army.EBattleCityID) is { } city && (city.EBattleArmyID == 0 || player.Beaten.Contains(city.EBattleArmyID))
        && (city.CityGroup != OldEnemies || player.Level >= Tables.GetFeatureUnlockLevel("HARDMAP"))
        && (army.FrontEBattleArmyID == 0 || Tables.GetArmyDatas(army.EBattleCityID).All(front => front.idx < army.FrontEBattleArmyID || front.idx > army.FrontEBattleArmyIDUpto || player.Beaten.Contains(front.idx)))
        && !SeasonRoads.IsClosed(player, army.EBattleCityID);

    /// <summary>The lords on whom the player marches now.</summary>
    public static HashSet<int> Defenders(Player player) =>
    [
        .. from army in Tables.GetAllBattleArmayData()
           where army.EHeroID > 0 && !player.Beaten.Contains(army.idx) && Tables.GetBattleCity(army.EBattleCityID) is { } city && (city.EBattleArmyID == 0 || player.Beaten.Contains(city.EBattleArmyID))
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
        var (today, forced) = (player.Today, player.Today.ForcedAttacks.GetValueOrDefault(army.idx));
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
        var (world, player) = (turn.World, turn.Player);
        var spoils = new NetObject { { "S1", army.idx } };
        var reply = fight.AddTo(world, [], "S1", "S2");
        player.LastSpoils = [];
        if (fight.IsWon)
            Reward(turn, army, spoils, reply);
        spoils.Add("S4", player[Exploit]);
        spoils.Add("S5", player[MilitaryCommand]);
        spoils.Add("S6", player.FreeOrders(world));
        spoils.Add("S7", player.Today.ForcedBattles);
        spoils.Add("S8", player[Point]);
        foreach (var (i, kind) in ((AllResourceType[])[AwakenA, AwakenB, AwakenC]).Index())
        {
            spoils.Add($"S{9 + i}", player[kind]);
            spoils.Add($"S{12 + i}", player.LastSpoils.Where(spoil => spoil.Kind == kind).Sum(spoil => spoil.Count)); // the city's thanks are told apart
        }
        reply.Add("S3", spoils);
        return reply;
    }

    static void Reward(Turn turn, VoGdBattleArmy army, NetObject spoils, NetObject reply)
    {
        var (world, player, dice) = (turn.World, turn.Player, turn.World.Dice);
        var level = Tables.GetBattleNpcReadonly(army.idx)!.NPCLevel;
        player.Did(Deed.StageBattlesWon);
        var isFirst = player.Beaten.Add(army.idx);
        if (isFirst && Tables.GetArmyDatas(army.EBattleCityID).TrueForAll(other => player.Beaten.Contains(other.idx)))
            reply.Add("S5", TakeCity(player, Tables.GetBattleCity(army.EBattleCityID)!)); // before all else, as the game takes it: the last total of a thing counts
        var help = player.Research[ExploitResearch] + Hero.CityFeature(world, player, ExploitFeature);
        Gain(Exploit, 0, BattlePay.GetBattleExp(player.Level, level, army.DefaultExploit, help, player.GetGuildHelp(world, GuildTech.Exploits)));
        foreach (var (kind, rate, count) in new[] { (AwakenA, army.AAwakeningRate, army.AAwakeningCount), (AwakenB, army.BAwakeningRate, army.BAwakeningCount), (AwakenC, army.CAwakeningRate, army.CAwakeningCount) })
            if (dice.NextDouble() < rate)
                Gain(kind, 0, count);
        List<Spoil> things = [.. SeasonEvents.SpoilsOf(world, player)];
        if (dice.NextDouble() < army.DropItemRate)
            things.Add(new((AllResourceType)army.EItemTypeID, army.EItemID, 1));
        if (things.Count > 0)
        {
            spoils.Add("SI", new NetArray(things.Select(thing => player.GiveItem(thing.Kind, thing.Id, thing.Count))));
            player.LastSpoils.AddRange(things);
            spoils.Add("SDI", Array.Empty<double>());
            spoils.Add("SII", things.Select(thing => thing.Id).ToArray());
            spoils.Add("SIT", things.Select(thing => thing.Kind == NormalItem ? ThingToUse : (int)thing.Kind).ToArray());
            spoils.Add("SIC", things.Select(thing => thing.Count).ToArray());
        }
        if (dice.NextDouble() < army.DropHeroRate && player.Heroes.Count < player.HeroPlaces && !Recruiting.Serves(player, army.EHeroID))
            spoils.Add("S3", player.Recruit(army.EHeroID, isFirst: true).ToWire(world, player));
        if (!isFirst)
            return;
        if (army.RewardNum > 0)
            spoils.Add("R", new NetArray([player.Give((AllResourceType)army.RewardType, army.RewardID, army.RewardNum)]));
        if (army.EBattleArmyTypeID == VoGdBattleArmy.Lord)
            player.Took(army.EBattleCityID);
        if (army.EBattleArmyTypeID == VoGdBattleArmy.Lord && army.EBattleCityID == EndOfTheRoad)
            Letters.Write(world, player, LetterKind.LampHome, []);

        void Gain(AllResourceType kind, int id, int count)
        {
            player.Give(kind, id, count);
            player.LastSpoils.Add(new(kind, id, count));
        }
    }

    /// <summary>Nobody stands in the city any more: its people thank the player.</summary>
    static NetObject TakeCity(Player player, VoGdBattleCity city)
    {
        var thanks = new NetObject { { "R1", player.GiveItem((AllResourceType)city.EItemTypeID, city.EItemID) } };
        foreach (var (i, (kind, count)) in new[] { (AwakenA, city.AAwakeningCount), (AwakenB, city.BAwakeningCount), (AwakenC, city.CAwakeningCount) }.Index())
        {
            player.Earn(kind, count);
            thanks.Add($"R{2 + i}", player[kind]);
            thanks.Add($"R{5 + i}", count);
        }
        return thanks;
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

    int FreeOrders(World world, int kind) => Math.Max(0, (GameDataManager.GetInstance().GetSessionData(world.Season)?.FreeBattles ?? 1) - Today.FreeOrdersUsed[kind]);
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
