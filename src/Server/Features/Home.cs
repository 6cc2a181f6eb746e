namespace Tamberlow.Server;

/// <summary>What has changed when the player comes home, red dots, and the clock.</summary>
public sealed class Home : Feature
{
    public override Commands Commands => new()
    {
        { "Player.HOME", "PLAYER_HOME", Arrive },
        { "Player.PING", "PLAYER_PING", _ => [] },
        { "Player.SERVERTIME", "PLAYER_SERVERTIME", turn => new() { { "P1", turn.World.Milliseconds } } },
        { "Player.NOTI_INFO", "PLAYER_NOTI_INFO", turn => new() { { "NOTI", (int)turn.Player.Notices } } },
        { "Player.READ_NOTI", "PLAYER_READ_NOTI", ReadNotice },
        { "Player.READ_BUILDING_NOTI", "PLAYER_READ_BUILDING_NOTI", ReadBadge },
    };

    public override void Begin(World world, Player player) => player.Badges.Add(Badge.Taxes);

    public override void NewDay(World world, Player player) => player.Badges.Add(Badge.Taxes);

    public override void Describe(World world, Player player, NetObject snapshot) => snapshot.Add("OwnerInfoBoard", Array.Empty<string>());

    /// <summary>Buildings that were finished while nobody looked are told once.</summary>
    public override void Finish(World world, Player player, Countdown countdown)
    {
        if (countdown.Type == WaittingTimeType.Build && player.IsAway(world))
            player.BuiltMeanwhile[countdown.Subject] = countdown.Value;
    }

    static NetObject Arrive(Turn turn)
    {
        var player = turn.Player;
        Endings.Tell(turn.World, player);
        var home = new Homecoming
        {
            Seasons = SeasonPass.GetSeasons(turn.World, player), HasFirstPass = (byte)(player.HasKorvantPass ? 1 : 0),
            HasSecondPass = (byte)(player.HasP2EPass ? 1 : 0), Offers = [.. Shop.GetOffers(turn.World, player)],
            Advertisements = [.. player.Today.Watched.Select(seen => new SeenAdvertisements { Kind = (int)seen.Key, Count = seen.Value })],
            Notices = (int)player.Notices, Badges = [.. player.Badges],
            Absence = player.BuiltMeanwhile.Count + player.TrainedMeanwhile.Count > 0 || player.Meanwhile != new Absence() ? Summary(player) : null,
        };
        player.BuiltMeanwhile.Clear();
        player.TrainedMeanwhile.Clear();
        player.Meanwhile = new();
        if (player.IsRenewed)
            turn.Tell("ERROR", new() { { "Message", "ERROR_REPLACED" } });
        player.IsRenewed = false;
        if (turn.World.TellsLoss(player))
            turn.Tell("ERROR", new() { { "Message", "ERROR_WORLD_DAMAGED" } });
        return home;
    }

    static AbsenceReport Summary(Player player) => new()
    {
        Won = player.Meanwhile.Won, Lost = player.Meanwhile.Lost, Coin = player.Meanwhile.Coin, Food = player.Meanwhile.Food,
        Lord = player.Meanwhile.Lord, Mined = player.Meanwhile.Mined, Grown = player.Meanwhile.Grown,
        Buildings = [.. player.BuiltMeanwhile.Select(built => new FinishedBuilding { Building = built.Key, Level = built.Value })],
        Heroes = [.. player.TrainedMeanwhile
            .Select(trained => new TrainedHero { Hero = trained.Key, Before = trained.Value, Now = player.GetHero(trained.Key).Exp })],
    };

    /// <summary>A notice is named by its place among them, from 1.</summary>
    static NetObject ReadNotice(Turn turn)
    {
        if (turn.Int("1") is not (>= 1 and <= 31 and var place))
            throw new Refusal();
        turn.Player.Notices &= ~(Notices)(1 << (place - 1));
        return new() { { "1", (int)turn.Player.Notices } };
    }

    static NetObject ReadBadge(Turn turn)
    {
        turn.Player.Badges.Remove(turn.Data.GetText("1"));
        return new() { { "B_NOTI", turn.Player.Badges.ToArray() } };
    }
}

/// <summary>What happened to a city while its steward was away.</summary>
/// <param name="Won">attacks that were beaten off</param>
/// <param name="Lost">those that were not, and what they have cost</param>
/// <param name="Lord">who has conquered the city</param>
/// <param name="Mined">coin from mines, and food from farms, which wait in letters</param>
public sealed record Absence(int Won = 0, int Lost = 0, int Coin = 0, int Food = 0, string Lord = "", int Mined = 0, int Grown = 0)
{
    public Absence AfterDefence(bool isHeld) => isHeld ? this with { Won = Won + 1 } : this with { Lost = Lost + 1 };
}

/// <summary>Red dots on the menus.</summary>
[Flags]
public enum Notices { None = 0, Mail = 1, Guild = 2, DailyQuest = 4, Wheel = 16, Attendance = 32 }

/// <summary>Tabs of buildings and of the mailbox that can carry a badge.</summary>
public static class Badge
{
    public const string Taxes = "UI_GENERAL_COLLECT", Recruits = "UI_MENU_GETHERO", Pay = "UI_PROMOTION_TITLE_PROMOTION", Caravans = "UI_MENU_Trading",
        Merchants = "UI_MENU_Merchant", Letters = "UI_MAIL_SYSTEM", Friends = "UI_MAIL_INBOX", Battles = "UI_MAIL_BATTLEREPORT";
}

public sealed partial class Player
{
    public void Notify(World world, Notices notice)
    {
        Notices |= notice;
        world.Tell(this, "PLAYER_NOTI_INFO", new() { { "NOTI", (int)Notices } });
    }

    /// <summary>What waits to be looked at.</summary>
    public Notices Notices { get; set; }

    /// <summary>Puts a badge on a tab, and tells the player.</summary>
    public void Mark(World world, string badge)
    {
        Badges.Add(badge);
        world.Tell(this, "PLAYER_READ_BUILDING_NOTI", new() { { "B_NOTI", Badges.ToArray() } });
    }

    /// <summary>Tabs with something new.</summary>
    public SortedSet<string> Badges { get; set; } = [];

    public Absence Meanwhile { get; set; } = new();

    /// <summary>Nobody sees what happens to this player now. Those whom the computer plays are never away.</summary>
    public bool IsAway(World world) => !IsComputer && !world.Online.ContainsKey(Id);

    /// <summary>Keeps what happens to a player who is not there, to be told once.</summary>
    public void Miss(World world, Func<Absence, Absence> happened)
    {
        if (IsAway(world))
            world.Touch(this).Meanwhile = happened(Meanwhile);
    }

    /// <summary>Buildings that were finished in the player's absence, with their levels.</summary>
    public Dictionary<int, int> BuiltMeanwhile { get; set; } = [];
}
