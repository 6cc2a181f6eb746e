namespace Tamberlow.Server;

/// <summary>What guilds and their members say: the guild's message to the world, the master's notice, and opinions.</summary>
public sealed class GuildBoard : Feature
{
    const int LongestMessage = 100, LongestNotice = 550, LongestTitle = 40, LongestOpinion = 200, MostOpinions = 100;

    public override Commands Commands => new()
    {
        { "Guild.NOTICE", "GUILD_NOTICE", Present },
        { "Guild.MMESSAGE", "GUILD_MMESSAGE", SayOfOneself },
        { "Guild.NEWNOTICE", "GUILD_NEWNOTICE", Announce },
        { "Guild.GUILDNOTICE", "GUILD_GUILDNOTICE", Read },
        { "Guild.OPINIONLIST", "GUILD_OPINIONLIST", turn => new() { { "List", Page(turn, Guilds.Of(turn), "G1", "G2") } } },
        { "Guild.NEWOPINION", "GUILD_NEWOPINION", Write },
        { "Guild.DELETEOPINION", "GUILD_DELETEOPINION", Erase },
    };

    /// <summary>How a guild presents itself in the list.</summary>
    public static string Words(Turn turn, string key, string none) =>
        turn.Text(key, Tables.GetWorldConfig().MaxLengthMailContent, "UI_GUILD_MESSAGE_LEN_ERR") is { Length: > 0 } words ? words : throw new Refusal(none);

    static NetObject Present(Turn turn)
    {
        var guild = Guilds.Of(turn);
        Guilds.Require(guild.RightsOf(turn.Player).IsChangeMessage == 1);
        guild.Message = Words(turn, "G1", "ERROR_50005");
        return ToAll(turn, guild, "GUILD_NOTICE", new() { { "G1", guild.Message } });
    }

    static NetObject SayOfOneself(Turn turn)
    {
        var (world, player, guild) = (turn.World, turn.Player, Guilds.Of(turn));
        player.Membership.Message = turn.Text("G1", LongestMessage, "UI_GUILD_MESSAGE_LEN_ERR");
        ToAll(turn, guild, "GUILD_MEMBER", new() { { "List", new NetArray([guild.ToWire(world, player)]) } });
        return new() { { "G1", player.Membership.Message } };
    }

    static NetObject Announce(Turn turn)
    {
        var (world, player, guild) = (turn.World, turn.Player, Guilds.Of(turn));
        Guilds.Require(guild.Master == player.Id);
        (guild.Notice, guild.NoticeWriter, guild.NoticeTime) = (turn.Text("G1", LongestNotice, "UI_GUILD_MESSAGE_LEN_ERR"), player.Name, world.Milliseconds);
        foreach (var member in guild.Members(world).Where(member => member != player && !member.IsComputer))
            world.Touch(member).Notify(world, Notices.Guild);
        return ToAll(turn, guild, "GUILD_NEWNOTICE", new() { { "G1", guild.Notice }, { "G2", guild.NoticeWriter }, { "G3", (double)guild.NoticeTime } });
    }

    static NetObject Read(Turn turn)
    {
        var guild = Guilds.Of(turn);
        return new() { { "G1", guild.ToWire(turn.World) }, { "G2", new NetArray(guild.Opinions.Select(opinion => opinion.ToWire())) }, { "G3", guild.Opinions.Count } };
    }

    static NetObject Write(Turn turn)
    {
        var guild = Guilds.Of(turn);
        var (title, text) = (turn.Text("G1", LongestTitle, "UI_GUILD_MESSAGE_LEN_ERR"), turn.Text("G2", LongestOpinion, "UI_GUILD_MESSAGE_LEN_ERR"));
        if (text.Length == 0)
            throw new Refusal("ERROR_100012");
        var opinion = Write(turn.World, guild, turn.Player, title, text);
        return new() { { "G1", opinion }, { "G2", Page(turn, guild, "G3", "G4") }, { "G3", guild.Opinions.Count } };
    }

    /// <summary>Puts a member's opinion on the board, and returns it as games read it.</summary>
    public static NetObject Write(World world, Guild guild, Player member, string title, string text)
    {
        var opinion = new Opinion(++guild.LastOpinion, member.Id, member.Name, title, text, world.Milliseconds);
        guild.Opinions.Add(opinion);
        if (guild.Opinions.Count > MostOpinions)
            guild.Opinions.RemoveAt(0);
        guild.Tell(world, member, "GUILD_NEWOPINION", _ => new() { { "G1", opinion.ToWire() }, { "G2", new NetArray() }, { "G3", guild.Opinions.Count } });
        return opinion.ToWire();
    }

    static NetObject Erase(Turn turn)
    {
        var (player, guild) = (turn.Player, Guilds.Of(turn));
        var opinion = guild.Opinions.Find(opinion => opinion.Id == turn.Double("G1")) ?? throw new Refusal();
        Guilds.Require(opinion.Writer == player.Id || guild.RightsOf(player).ManageOpinion == 1);
        guild.Opinions.Remove(opinion);
        return ToAll(turn, guild, "GUILD_DELETEOPINION", new() { { "G1", opinion.Id }, { "G2", Page(turn, guild, "G2", "G3") }, { "G3", guild.Opinions.Count } });
    }

    /// <summary>Some opinions, the newest first.</summary>
    static NetArray Page(Turn turn, Guild guild, string offset, string count) =>
        new(Enumerable.Reverse(guild.Opinions).Skip(turn.Int(offset)).Take(turn.Int(count)).Select(opinion => opinion.ToWire()));

    static NetObject ToAll(Turn turn, Guild guild, string reply, NetObject news)
    {
        guild.Tell(turn.World, turn.Player, reply, _ => news);
        return news;
    }
}
