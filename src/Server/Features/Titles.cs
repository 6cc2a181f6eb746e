namespace Tamberlow.Server;

/// <summary>Fame earns titles, and a title is paid every day. Who gives exploit to the city becomes famous.</summary>
public sealed class Titles : Feature
{
    public override Commands Commands => new()
    {
        { "Promotion.INFO", "PROMOTION_INFO", turn =>
            new TitlePay { IsWaiting = !turn.Player.Today.IsPaid, GiftWait = turn.Player.SecondsToGift(turn.World) } },
        { "Promotion.PAY", "PROMOTION_PAY", Pay },
        { "Promotion.DONATION", "PROMOTION_DONATION", Donate },
    };

    /// <summary>The first pay waits from the first day on.</summary>
    public override void Begin(World world, Player player) => player.Badges.Add(Badge.Pay);

    /// <summary>The great must do something every day to stay so.</summary>
    public override void NewDay(World world, Player player)
    {
        if (player.IsComputer)
            return;
        player.Earn(Fame, -Tables.GetPlayerTitleData(player.Title)!.DailyDownFame);
        Notice(world, player);
        player.Mark(world, Badge.Pay);
    }

    /// <summary>Titles come and go with fame. A small city makes nobody great, but takes nothing from those who are.</summary>
    public override void Notice(World world, Player player)
    {
        var title = player.Title;
        var highest = Tables.GetCity(player.City)!.MaxTitleID;
        while (title < highest && Tables.GetPlayerTitleData(title + 1)?.Fame <= player[Fame])
            title++;
        while (title > 1 && Tables.GetPlayerTitleData(title)!.Fame > player[Fame])
            title--;
        if (title == player.Title)
            return;
        world.Touch(player).Title = title;
        player.QuestLevel = 0; // there may be other quests now
        world.Tell(player, "PLAYER_TITLE", new TitleChanged { Title = title });
    }

    /// <summary>Whether the player has the highest title of the city.</summary>
    public static bool IsAsGreatAsTheCity(Player player) => player.Title >= Tables.GetCity(player.City)!.MaxTitleID;

    static NetObject Pay(Turn turn)
    {
        var player = turn.Player;
        if (player.Today.IsPaid)
            throw new Refusal();
        player.Today.IsPaid = true;
        player.Earn(Coin, Tables.GetPlayerTitleData(player.Title)!.Pay);
        return new() { { "Pm1", player[Coin] } };
    }

    static NetObject Donate(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        var rules = Tables.GetWorldConfig();
        if (IsAsGreatAsTheCity(player))
            throw new Refusal("UI_FAME_LIMITED");
        if (!world.IsOver(player.NextGift))
            throw new Refusal();
        var gift = Tables.GetTrainingNeedRes(player.Level)!.DonationExploit;
        player.Pay(Exploit, gift);
        player.Earn(Fame, (int)(gift * rules.DonationFameRate));
        player.NextGift = world.Milliseconds + rules.DonationWaittingTime * 60_000L;
        player.Did(Deed.GiftsToTheCity);
        return new ExploitGiven { Wait = player.SecondsToGift(world), Exploit = player[Exploit], Fame = player[Fame] };
    }
}

public sealed partial class Player
{
    /// <summary>When the city takes another gift, in server time.</summary>
    public long NextGift { get; set; }

    public int SecondsToGift(World world) => world.SecondsUntil(NextGift);
}

public sealed partial class Today
{
    /// <summary>The title was paid.</summary>
    public bool IsPaid { get; set; }
}
