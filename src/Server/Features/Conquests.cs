namespace Tamberlow.Server;

/// <summary>Neighbours who were beaten swear an oath and pay tribute, until they beat their lord or somebody else does.</summary>
public sealed class Conquests : Feature
{
    /// <summary>The part of a tax collection that a vassal pays every half hour: one of a day's collections.</summary>
    const double Tithe = 1 / 48.0;

    /// <summary>
    /// However long somebody was away, the collectors come for one day, and leave nine coins of ten; neighbours whom the computer
    /// plays earn more than they spend, and keep half.
    /// </summary>
    const int Day = 48, Part = 10, PartOfNeighbours = 2;

    public override Commands Commands => new() { { "Area.OCCUPATION", "AREA_OCCUPATION", Conquer } };

    /// <summary>Vassals of the computer have no half hours of their own: their lord's collectors come to them.</summary>
    public override void HalfHours(World world, Player player, int count)
    {
        if (world.Players.Find(player.Lord) is { } lord)
            Pay(world, player, lord, count);
        foreach (var vassal in player.GetVassals(world).Where(vassal => vassal.IsComputer))
        {
            People.CatchUp(world, vassal);
            Pay(world, vassal, player, count);
        }
    }

    /// <summary>What somebody would pay a lord in a day.</summary>
    public static int GetTribute(World world, Player vassal) => (int)(Taxes.Yield(world, vassal) * Tithe * Day);

    /// <summary>How many times the legions can still march for conquest today.</summary>
    public static int GetLeft(Player player) => Math.Max(0, Tables.GetWorldConfig().DayConquestCount - player.Today.Conquests);

    /// <summary>Whoever would conquer a vassal meets his lord, protected or not.</summary>
    public static Player FindDefender(World world, Player player, Player other) =>
        player.Lord != other.Id && world.Players.Find(other.Lord) is { } lord && lord != player ? lord : other;

    static void Pay(World world, Player vassal, Player lord, int count)
    {
        var tribute = (int)Math.Min(vassal[Coin] / (vassal.IsComputer ? PartOfNeighbours : Part), Taxes.Yield(world, vassal) * Tithe * Math.Min(count, Day));
        world.Touch(vassal).Earn(Coin, -tribute);
        world.Touch(lord).Earn(Coin, tribute);
        vassal.Tribute = new(vassal.Tribute.Coin + tribute, world.Milliseconds);
        foreach (var player in new[] { vassal, lord })
        {
            world.Tell(player, "OCCUPATION_BRIBES", new() { { "O1", player[Coin] } });
            world.Tell(player, "OCCUPATION_INFO", Vassals.Describe(world, player)); // what was paid, and when
        }
    }

    static NetObject Conquer(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        var other = turn.World.GetPlayer(turn.Double("A1"));
        Attacks.RequireWar(world, player, other);
        var isRising = player.Lord == other.Id;
        if (!isRising)
            RequireRight(world, player, other);
        var lord = world.Players.Find(other.Lord);
        var fight = Fight.Against(world, player, BattleKind.Conquest, FindDefender(world, player, other));
        player.Did(Deed.BattlesAgainstPlayers);
        player.Today.Conquests += isRising ? 0 : 1;
        Armistices.Break(turn);

        if (isRising && fight.IsWon)
        {
            other.Miss(world, news => news.AfterDefence(isHeld: false));
            Vassals.RiseUp(world, player, fight);
        }
        else if (fight.IsWon)
        {
            Subdue(world, player, other, lord, fight);
            if (lord?.Id == player.Lord)
                Vassals.RiseUp(world, player, fight);
        }
        else
            Hold(world, player, other, isRising ? null : lord, fight);
        return new ConquestTried
        {
            Battle = fight.Tell(world), Rest = fight.GetRest(world),
            Totals = new() { Orders = player[MilitaryCommand], Allegiance = Vassals.Describe(world, player), FreeOrders = player.FreeOrders(world) },
        };
    }

    /// <summary>Only great cities rule others, only neighbours, and only as many as the title allows.</summary>
    static void RequireRight(World world, Player player, Player other)
    {
        if (other.City != player.City)
            throw new Refusal("ERROR_CONQUEST_TOO_FAR");
        if (!Tables.IsFeatureUnlocked(FeatureLevelLimit.CONQUER, player.Level))
            throw new Refusal("ERROR_240507");
        if (!Tables.IsFeatureUnlocked(FeatureLevelLimit.CONQUER, other.Level))
            throw new Refusal("ERROR_240508");
        if (other.Lord == player.Id)
            throw new Refusal("ERROR_240506");
        if (player.GetVassals(world).Count >= Tables.GetPlayerTitleData(player.Title)!.PartsCityCount)
            throw new Refusal("ERROR_240505");
        if (GetLeft(player) < 1)
            throw new Refusal("ERROR_CONQUESTS_TODAY");
    }

    static void Subdue(World world, Player player, Player vassal, Player? oldLord, Fight fight)
    {
        Vassals.SetFree(world, vassal);
        vassal.Lord = player.Id;
        vassal.Sworn = world.Milliseconds;
        player.Did(Deed.VassalsSworn);
        vassal.Miss(world, news => news.AfterDefence(isHeld: false) with { Lord = player.Name });
        world.Tell(vassal, "AREA_OCCUPATIONED", new CityConquered { Soldiers = vassal.Soldiers(world), Allegiance = Vassals.Describe(world, vassal) });
        if (oldLord is null)
        {
            vassal.Protect(world, Attacks.Peace);
            world.Tell(vassal, "PLAYER_SUSPENSION", new() { { "P1", vassal.ProtectedFor(world) } });
            fight.Report(world, (player, LetterKind.CityConquered, [player.Name, vassal.Name]),
                (vassal, LetterKind.OwnCityConquered, [player.Name, vassal.Name]));
            return;
        }
        oldLord.Miss(world, news => news.AfterDefence(isHeld: false));
        Vassals.TellLoss(world, oldLord, vassal);
        string[] names = [player.Name, vassal.Name, oldLord.Name];
        fight.Report(world, (player, LetterKind.VassalTakenOver, [vassal.Name, oldLord.Name]),
            (oldLord, LetterKind.VassalLost, names), (vassal, LetterKind.OwnCityConquered, names));
    }

    /// <summary>The attack was beaten off, by the lord if there is one.</summary>
    static void Hold(World world, Player player, Player other, Player? lord, Fight fight)
    {
        var defender = lord ?? other;
        Attacks.Alarm(world, player, other);
        if (lord is not null)
            Attacks.Alarm(world, player, lord, other.Name);
        world.Tell(defender, lord is null ? "OCCUPATION_DEFENCE" : "OCCUPATION_LIEGEDEFENCE", new() { { "O1", defender.Soldiers(world) } });
        defender.Miss(world, news => news.AfterDefence(isHeld: true));
        string[] names = [player.Name, defender.Name];
        fight.Report(world, (player, LetterKind.AttackLost, names), (defender, LetterKind.DefenceWon, names));
    }
}

public sealed partial class Today
{
    /// <summary>Marches to make somebody a vassal.</summary>
    public int Conquests { get; set; }
}
