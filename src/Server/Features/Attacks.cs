namespace Tamberlow.Server;

/// <summary>Attacks on the cities of others, for a part of their stores and for fame. Whoever was beaten has peace for a while.</summary>
public sealed class Attacks : Feature
{
    /// <summary>Hours without another attack after a lost defence.</summary>
    public const int Peace = 8;

    /// <summary>Hours until there is fame to be won from the same player again.</summary>
    const int FameRest = 12;

    /// <summary>What an attack adds to the quarrel with a nation.</summary>
    const int Insult = 5;

    /// <summary>The kind of news that somebody has attacked the player's city.</summary>
    const int Attacked = 10;

    public override Commands Commands => new() { { "Area.ATTACK", "AREA_ATTACK", Attack } };

    /// <summary>Nations forget a little every morning.</summary>
    public override void NewDay(World world, Player player) => player.Quarrels = Array.ConvertAll(player.Quarrels, quarrel => quarrel * 4 / 5);

    /// <summary>Whom nobody may march against, and why.</summary>
    public static void RequireWar(World world, Player player, Player other)
    {
        if (other == player)
            throw new Refusal();
        if (world.Season == (int)SeasonIdx.Winter)
            throw new Refusal("ERROR_240502");
        if (other.ProtectedFor(world) > 0)
            throw new Refusal("ERROR_240404");
    }

    /// <summary>A lord can stand before one of his vassals.</summary>
    public static Player FindDefender(World world, Player attacker, Player other) =>
        world.Players.Find(other.Lord) is { } lord && lord.Protected == other.Id && lord != attacker ? lord : other;

    /// <summary>They never attack each other.</summary>
    public static bool AreCompatriots(Player player, Player other) => player.Country == other.Country && player.Country != 0;

    static NetObject Attack(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        var other = turn.World.GetPlayer(turn.Double("A1"));
        RequireWar(world, player, other);
        if (!Tables.IsFeatureUnlocked(FeatureLevelLimit.ATTACK, player.Level))
            throw new Refusal("ERROR_ATTACK_TOO_EARLY");
        if (!Tables.IsFeatureUnlocked(FeatureLevelLimit.ATTACK, other.Level))
            throw new Refusal("ERROR_ATTACK_TOO_SMALL");
        if (AreCompatriots(player, other))
            throw new Refusal("ERROR_240504");

        var defender = FindDefender(world, player, other);
        var fight = Fight.Against(world, player, BattleKind.City, defender);
        var (lost, won) = fight.IsWon ? Plunder(world, player, other) : (Spoils.None, Spoils.None);
        Armistices.Break(turn);
        player.Did(Deed.BattlesAgainstPlayers);
        if (other.Country > 0)
            player.Quarrels[other.Country] += Insult;

        var reply = new CityAttacked
        {
            Battle = fight.Tell(world), Rest = fight.GetRest(world),
            Totals = new()
            {
                Orders = player[MilitaryCommand], Fame = player[Fame], FreeOrders = player.FreeOrders(world), Coin = player[Coin], Food = player[Food],
                Laurels = player[NFTPoint], LaurelsToday = player.Today.Laurels,
            },
            Finds = fight.IsWon ? Find(world, player, other) : null,
        };
        TellDefenders(world, player, other, defender);
        Player[] defenders = defender == other ? [other] : [other, defender];
        foreach (var one in defenders)
            one.Miss(world, news => news.AfterDefence(isHeld: !fight.IsWon));
        other.Miss(world, news => news with { Coin = news.Coin + lost.Coin, Food = news.Food + lost.Food });
        Report(world, fight, player, other, defenders, lost, won);
        if (fight.IsWon && defenders.Any(one => one.Id == player.Lord))
            Vassals.RiseUp(world, player, fight);
        return reply;
    }

    /// <summary>All who were there read how it ended, and what it has cost or brought them.</summary>
    static void Report(World world, Fight fight, Player player, Player other, Player[] defenders, Spoils lost, Spoils won)
    {
        string[] names = [player.Name, other.Name];
        if (fight.IsWon)
            fight.Report(world, [
                (player, LetterKind.AttackWon, Tell(won)), .. defenders.Select(one => (one, LetterKind.DefenceLost, Tell(one == other ? lost : Spoils.None))),
            ]);
        else
            fight.Report(world, [(player, LetterKind.AttackLost, names), .. defenders.Select(one => (one, LetterKind.DefenceWon, names))]);

        string[] Tell(Spoils spoils) => [.. names, $"{spoils.Coin},{spoils.Food},{spoils.Laurels}"];
    }

    /// <summary>
    /// The winner carries home a part of what lies in the stores, as much as their locks let him and his own have room for, and
    /// his nation gains a little of the city around.
    /// </summary>
    static (Spoils Lost, Spoils Won) Plunder(World world, Player player, Player other)
    {
        var bank = other.Room(BuildingIdx.Bank);
        var storehouse = other.Room(BuildingIdx.Storehouse);
        Spoils lost = new(Math.Min((int)(other[Coin] * bank.CoinLootingRate), bank.MaxCoinLootingLose),
            Math.Min((int)(other[Food] * storehouse.FoodLootingRate), storehouse.MaxFoodLootingLose));
        world.Touch(other).Earn(Coin, -lost.Coin); // it may have been his lord who fought
        other.Earn(Food, -lost.Food);
        var help = player.GetGuildHelp(world, GuildTech.Raids);
        var laurels = player.WinLaurels(other.Level);
        Spoils won = new(
            Math.Min((int)(lost.Coin * (Bonus(player, pass => pass.PvpRaidCoinBonus) + help)), player.Room(BuildingIdx.Bank).MaxCoinLooting),
            Math.Min((int)(lost.Food * (Bonus(player, pass => pass.PvpRaidFoodBonus) + help)), player.Room(BuildingIdx.Storehouse).MaxFoodLooting),
            laurels);
        player.Earn(Coin, won.Coin);
        player.Earn(Food, won.Food);
        WinFame(world, player, other);
        other.Protect(world, Peace);
        Towns.Sway(world, world.Towns.Find(other.City)!, player.Country, 1, kind => kind.BattleOccupancyRate);
        return (lost, won);
    }

    /// <summary>In every kitchen there is bread, and in some cellars wine, for which heroes wake up.</summary>
    static AttackFinds Find(World world, Player player, Player other)
    {
        var most = 2 + other.Level / 10;
        player.Earn(AwakenC, world.Dice.Next(1, most));
        player.Earn(AwakenB, Math.Max(0, world.Dice.Next(-most, most)));
        return new() { Insignia = player[AwakenA], Wine = player[AwakenB], Bread = player[AwakenC] };
    }

    static void WinFame(World world, Player player, Player other)
    {
        if (player.FameRests.GetValueOrDefault(other.Id) > world.Milliseconds)
            return;
        player.Earn(Fame, GetFame(player, other));
        player.FameRests = player.FameRests.Where(earlier => earlier.Value > world.Milliseconds).ToDictionary();
        player.FameRests[other.Id] = world.Milliseconds + FameRest * 3_600_000L;
    }

    /// <summary>The strong earn more of it, and those with whom there is a quarrel.</summary>
    static int GetFame(Player player, Player other)
    {
        var quarrel = Tables.GetCities().GetHostilities().Find(row => row.idx == other.GetHostility(player.Country));
        return (int)(Math.Max(1, other.Level / 4 + (other.Level - player.Level) / 2) * (quarrel?.FamePN ?? 1));
    }

    /// <summary>Each pass adds what its bonus has above 1.</summary>
    static float Bonus(Player player, Func<VoGdVIP, float> of) =>
        1 + (player.HasKorvantPass ? of(Tables.GetVIPByLevel(2)!) - 1 : 0) + (player.HasP2EPass ? of(Tables.GetVIPByLevel(3)!) - 1 : 0);

    /// <summary>Who is attacked, or has to defend a vassal, reads over the screen by whom, and what is left.</summary>
    public static void Alarm(World world, Player attacker, Player other, string vassal = "") =>
        world.Tell(other, "CHATMSG",
            Chat.Message([attacker.Name, $"{attacker.Country}", vassal, $"{other[Food]}", $"{other[Coin]}", $"{other[NFTPoint]}"], Chat.News, "", Attacked));

    static void TellDefenders(World world, Player attacker, Player other, Player defender)
    {
        Alarm(world, attacker, other);
        world.Tell(other, "AREA_ATTACKED", new CityDefended
        {
            Soldiers = other.Soldiers(world), Peace = other.ProtectedFor(world), Coin = other[Coin], Food = other[Food], Laurels = other[NFTPoint],
        });
        if (defender == other)
            return;
        Alarm(world, attacker, defender, other.Name);
        world.Tell(defender, "AREA_ATTACKEDLIEGE", new CityDefended { Soldiers = defender.Soldiers(world) });
    }

    sealed record Spoils(int Coin, int Food, int Laurels = 0)
    {
        public static readonly Spoils None = new(0, 0);
    }
}
