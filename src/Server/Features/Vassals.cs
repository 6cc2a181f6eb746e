namespace Tamberlow.Server;

/// <summary>Lords and those who pay them tribute. A lord can protect one vassal with his own army.</summary>
public sealed class Vassals : Feature
{
    public override Commands Commands => new()
    {
        { "Occupation.INFO", "OCCUPATION_INFO", turn => Describe(turn.World, turn.Player) },
        { "Occupation.LIBERATION", "OCCUPATION_LIBERATION", Release },
        { "Occupation.SELECT", "OCCUPATION_SELECTPROTECT", Protect },
        { "Occupation.RELEASE", "OCCUPATION_RELEASEPROTECT", Forsake },
    };

    /// <summary>Lord and vassals of a player, as his game knows them.</summary>
    public static Allegiance Describe(World world, Player player)
    {
        var lord = world.Players.Find(player.Lord);
        return new()
        {
            Lord = lord is null ? new() { Id = LiegeState.Nobody } : Show(world, lord),
            Vassals = [.. player.GetVassals(world)
                .Select(vassal => Show(world, vassal) with { Tribute = vassal.Tribute.Coin, TributePaid = vassal.Tribute.Paid })],
            Protected = player.Protected, IsProtected = lord?.Protected == player.Id, Tribute = player.Tribute.Coin, TributePaid = player.Tribute.Paid,
        };
    }

    static LiegeState Show(World world, Player player)
    {
        var guild = world.Guilds.Find(player.Guild);
        return new()
        {
            Id = player.Id, Name = player.Name, Level = player.Level, Title = player.Title, City = player.City, Nation = player.Country,
            Guild = guild?.Name ?? "", Mark = guild?.Mark, MarkLevel = guild?.MarkLevel,
        };
    }

    static Player FindVassal(Turn turn) =>
        turn.World.GetPlayer(turn.Double("O1")) is var vassal && vassal.Lord == turn.Player.Id ? vassal : throw new Refusal();

    static NetObject Release(Turn turn)
    {
        var vassal = FindVassal(turn);
        LetGo(turn.World, vassal, turn.Player);
        return new() { { "O1", vassal.Id } };
    }

    /// <summary>The lord asks for no more tribute, and the vassal hears of it.</summary>
    static void LetGo(World world, Player vassal, Player lord)
    {
        SetFree(world, vassal);
        world.Tell(vassal, "OCCUPATION_RELEASE", new VassalReleased { Lord = lord.Id, LordName = lord.Name });
        world.Tell(vassal, "OCCUPATION_INFO", Describe(world, vassal));
        if (!vassal.IsComputer)
            Letters.Write(world, vassal, LetterKind.SetFree, [lord.Name]);
    }

    /// <summary>A vassal has no lord any more.</summary>
    public static void SetFree(World world, Player vassal)
    {
        if (world.Players.Find(vassal.Lord) is { } lord && lord.Protected == vassal.Id)
            world.Touch(lord).Protected = 0;
        world.Touch(vassal).Lord = 0;
        vassal.Tribute = new(0, 0);
        vassal.Miss(world, news => news with { Lord = "" });
    }

    /// <summary>A vassal has beaten his lord, and pays no more.</summary>
    public static void RiseUp(World world, Player vassal, Fight fight)
    {
        var lord = world.Players.Find(vassal.Lord)!;
        SetFree(world, vassal);
        world.Tell(vassal, "OCCUPATION_INFO", Describe(world, vassal));
        TellLoss(world, lord, vassal);
        fight.Report(world, (vassal, LetterKind.LordBeaten, [vassal.Name, lord.Name]), (lord, LetterKind.VassalFree, [vassal.Name, lord.Name]));
    }

    /// <summary>A lord was beaten, and reads over the screen who has gone.</summary>
    public static void TellLoss(World world, Player lord, Player vassal) =>
        world.Tell(lord, "OCCUPATION_LIEGELOST", new VassalLost { Allegiance = Describe(world, lord), Soldiers = lord.Soldiers(world), Vassal = vassal.Name });

    public override void End(World world, Player player) => LeaveAll(world, player);

    /// <summary>Who moves away leaves all of them behind.</summary>
    public static void LeaveAll(World world, Player player)
    {
        if (world.Players.Find(player.Lord) is { } lord)
        {
            SetFree(world, player);
            world.Tell(lord, "OCCUPATION_LIBERATION", new() { { "O1", player.Id } });
            if (!lord.IsComputer)
                Letters.Write(world, lord, LetterKind.VassalFree, [player.Name]);
        }
        foreach (var vassal in player.GetVassals(world))
            LetGo(world, vassal, player);
    }

    static NetObject Protect(Turn turn)
    {
        var vassal = FindVassal(turn);
        Shield(turn, vassal.Id);
        return new() { { "O1", vassal.Id } };
    }

    static NetObject Forsake(Turn turn)
    {
        Shield(turn, 0);
        return [];
    }

    /// <summary>The lord's army stands before another gate, or before none. Both vassals see it.</summary>
    static void Shield(Turn turn, double vassal)
    {
        var before = turn.Player.Protected;
        turn.Player.Protected = vassal;
        foreach (var player in turn.Player.GetVassals(turn.World).Where(player => player.Id == before || player.Id == vassal))
            turn.World.Tell(player, "OCCUPATION_INFO", Describe(turn.World, player));
    }
}

/// <summary>What a vassal has paid to his lord, and when the last time, in server time.</summary>
public sealed record Tribute(int Coin, long Paid);

public sealed partial class Player
{
    /// <summary>Who has conquered the player; 0 for nobody.</summary>
    public double Lord { get; set; }

    public Tribute Tribute { get; set; } = new(0, 0);

    /// <summary>The vassal whom the player's army defends; 0 for none.</summary>
    public double Protected { get; set; }

    public List<Player> GetVassals(World world) => [.. world.Players.Where(player => player.Lord == Id)];
}
