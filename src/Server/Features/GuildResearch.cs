/*
 * Lets members pay for guild research from their coin and for the guild's mark from their gold.
 * Donations are summed per research in guild.Donations and never spent, so a level is reached when
 * the sum meets that level's total price. Research ids start at 1, and both Donations and Levels
 * are indexed by id - 1. Donate checks, takes the coin, adds it to the day, the member and the
 * research, lets Grow raise levels, and then tells the guild.
 */
namespace Tamberlow.Server;

/// <summary>What members pay for together: the guild's research from coin, and its sign from gold.</summary>
public sealed class GuildResearch : Feature
{
    /// <summary>The coin that a member may donate in a day, and again for each advertisement that the member hears.</summary>
    const int DailyLimit = 8400;

    public override Commands Commands => new()
    {
        { "Guild.RESEARCH", "GUILD_RESEARCH", turn => new GuildResearches { MostADay = LimitOf(turn.Player), Research = Guilds.Of(turn).ResearchToWire() } },
        { "Guild.DONATION", "GUILD_DONATION", Donate },
        { "Guild.DONATION_RESET", "GUILD_DONATION_REST", AllowMore },
        { "Guild.MARKUPGRADE", "GUILD_MARK", RaiseMark },
    };

    /// <summary>
    /// With no advertisement heard the limit is 8400; with two it is 8400 * 3 = 25200.
    /// </summary>
    public static int LimitOf(Player player) => DailyLimit * (1 + player.Today.Watched.GetValueOrDefault(AD_REWARD_ID.GUILDDONATION));

    static NetObject Donate(Turn turn)
    {
        var player = turn.Player;
        var guild = Guilds.Of(turn);
        var gift = turn.Read<DonateToGuild>();
        Donate(turn.World, guild, player, gift.Research, Turn.Count(gift.Coin));
        return Report(guild, gift.Research, player);
    }

    public static void Donate(World world, Guild guild, Player player, int id, int coin)
    {
        // An unknown id is refused here, before it is used as an index into the guild's arrays.
        var research = Tables.GetGuildTech(id) ?? throw new Refusal();
        if (!CanGrow(guild, id))
            throw new Refusal("MSG_GENERAL_MAXREACHED");
        if (guild.Level < research.NeedGuildLevel)
            throw new Refusal("ERROR_50704");
        // With a limit of 8400 and 8000 already given, 400 is accepted and 401 refused.
        if (coin > LimitOf(player) - player.Today.Donated)
            throw new Refusal("ERROR_50701");
        player.Pay(Coin, coin);
        // The place must be read before the donation counts, because the members' order depends on
        // what they have donated.
        var place = guild.Members(world).IndexOf(player);
        player.Today.Donated += coin;
        player.Membership.Donated += coin;
        guild.Donations[id - 1] += coin;
        Grow(guild, id);
        guild.Tell(world, player, "GUILD_DONATION", member => Report(guild, id, member));
        // Only the stretch between the new place and the old one has shifted, so only that is sent
        // again.
        NetObject overtaken = guild.MembersToWire(world, guild.Members(world).IndexOf(player), place);
        guild.Tell(world, null, "GUILD_MEMBER", _ => overtaken);
    }

    static void Grow(Guild guild, int id)
    {
        // A large gift may pay for several levels: with total prices of 100 and then 250, a sum of
        // 260 raises two. A price of 0 or less means there is no further level.
        while (NextPrice(guild, id) is > 0 and var price && guild.Donations[id - 1] >= price)
            guild.Levels[id - 1]++;
    }

    /// <summary>After an update research may cost something else: nobody loses a level, and what is paid for comes.</summary>
    public static void FollowPrices(Guild guild)
    {
        for (var id = 1; id < Guild.Fund; id++)
        {
            // The price one level down is what the present level took. If that rose from 500 to
            // 700, a sum of 500 is lifted to 700 and the level stands; if prices fell, Grow adds
            // the levels now covered.
            guild.Donations[id - 1] = Math.Max(guild.Donations[id - 1], Tables.GetPriceOfGuildLevel((GuildTech)id, guild.Levels[id - 1] - 1));
            Grow(guild, id);
        }
    }

    public static GuildDonation Report(Guild guild, int id, Player member) => new()
    {
        Research = id, Level = guild.Levels[id - 1], Collected = guild.Donations[id - 1], Coin = member[Coin], Donated = member.Membership.Donated,
        DonatedToday = member.Today.Donated,
    };

    /// <summary>Whether a research takes coin now.</summary>
    public static bool IsOpen(Guild guild, VoGdGuildResearch research) => guild.Level >= research.NeedGuildLevel && CanGrow(guild, research.idx);

    /// <summary>
    /// The fund takes coin whatever its price; other research closes when no next price is left.
    /// </summary>
    static bool CanGrow(Guild guild, int id) => id == Guild.Fund || NextPrice(guild, id) > 0;

    static int NextPrice(Guild guild, int id) => Tables.GetPriceOfGuildLevel((GuildTech)id, guild.Levels[id - 1]);

    static NetObject AllowMore(Turn turn)
    {
        // Called only for its refusal: a player without a guild is stopped before the
        // advertisement counts.
        Guilds.Of(turn);
        turn.Player.Watch(AD_REWARD_ID.GUILDDONATION);
        return new() { { "1", LimitOf(turn.Player) } };
    }

    static NetObject RaiseMark(Turn turn)
    {
        var player = turn.Player;
        var guild = Guilds.Of(turn);
        // The price is that of the next mark level, and a missing row means the highest is
        // reached, which is refused before anything is paid.
        player.Pay(Point, (Tables.GetGuildMarkUpgradeInfor(guild.MarkLevel + 1) ?? throw new Refusal()).NeedPoint);
        guild.MarkLevel++;
        guild.Tell(turn.World, player, "GUILD_MARK", Report);
        return Report(player);

        // Run for each member told, after the level has risen, so that each reads his own gold.
        NetObject Report(Player member) => new GuildEmblemRaised { Level = guild.MarkLevel, Gold = member[Point], Places = guild.Places };
    }
}

public sealed partial class Today
{
    /// <summary>The coin that the player has given to guilds.</summary>
    public int Donated { get; set; }
}
