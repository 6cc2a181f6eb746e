/*
 * Keeps a guild's message, its notice and its board of opinions, along with the words members say
 * of themselves. Commands find the sender's guild through Guilds.Of, check rights and lengths,
 * change the guild or the membership, and then pass the news on with guild.Tell while the sender
 * gets a reply. Opinions are stored oldest first, and Page turns them round for reading. The
 * public Write puts an opinion on the board without checking its text, so its callers must do
 * that.
 */
namespace Tamberlow.Server;

/// <summary>What guilds and their members say: the guild's message to the world, the master's notice, and opinions.</summary>
public sealed class GuildBoard : Feature
{
    const int LongestMessage = 100, LongestNotice = 550, LongestTitle = 40, LongestOpinion = 200, MostOpinions = 100;
    const string TooLong = "UI_GUILD_MESSAGE_LEN_ERR";

    public override Commands Commands => new()
    {
        { "Guild.NOTICE", "GUILD_NOTICE", Present },
        { "Guild.MMESSAGE", "GUILD_MMESSAGE", SayOfOneself },
        { "Guild.NEWNOTICE", "GUILD_NEWNOTICE", Announce },
        { "Guild.GUILDNOTICE", "GUILD_GUILDNOTICE", Read },
        { "Guild.OPINIONLIST", "GUILD_OPINIONLIST", List },
        { "Guild.NEWOPINION", "GUILD_NEWOPINION", Write },
        { "Guild.DELETEOPINION", "GUILD_DELETEOPINION", Erase },
    };

    /// <summary>How a guild presents itself in the list.</summary>
    public static string Words(string said) =>
        Turn.Said(said, Tables.GetWorldConfig().MaxLengthMailContent, TooLong) is { Length: > 0 } words ? words : throw new Refusal("ERROR_50005");

    static NetObject Present(Turn turn)
    {
        // The right is checked before the text is read; Words then refuses a message that is
        // empty.
        var guild = Guilds.Of(turn);
        Guilds.Require(guild.RightsOf(turn.Player).IsChangeMessage == 1);
        guild.Message = Words(turn.Data.GetText("G1"));
        return ToAll(turn, guild, "GUILD_NOTICE", new() { { "G1", guild.Message } });
    }

    static NetObject SayOfOneself(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        var guild = Guilds.Of(turn);
        player.Membership.Message = turn.Text("G1", LongestMessage, TooLong);
        // Built after the message is stored, so members receive the sender's whole entry with the
        // new words, while the sender's own reply is only the text.
        ToAll(turn, guild, "GUILD_MEMBER", new GuildMembers { Members = [guild.ToWire(world, player)] });
        return new() { { "G1", player.Membership.Message } };
    }

    static NetObject Announce(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        var guild = Guilds.Of(turn);
        // Only the master may do this; the rights of a rank are not consulted.
        Guilds.Require(guild.Master == player.Id);
        guild.Notice = turn.Text("G1", LongestNotice, TooLong);
        guild.NoticeWriter = player.Name;
        guild.NoticeTime = world.Milliseconds;
        // The master knows of the notice already, and computer players are passed over.
        foreach (var member in guild.Members(world).Where(member => member != player && !member.IsComputer))
            world.Touch(member).Notify(world, Notices.Guild);
        return ToAll(turn, guild, "GUILD_NEWNOTICE", new GuildNoticePosted { Notice = guild.Notice, Writer = guild.NoticeWriter, Time = guild.NoticeTime });
    }

    static NetObject Read(Turn turn)
    {
        var guild = Guilds.Of(turn);
        // Sends the whole board in stored order, oldest first, unlike Page.
        return new GuildBoardState
        {
            Guild = guild.ToWire(turn.World), Opinions = [.. guild.Opinions.Select(opinion => opinion.ToWire())], Count = guild.Opinions.Count,
        };
    }

    static NetObject List(Turn turn)
    {
        var wanted = turn.Read<ListOpinions>();
        return new OpinionsListed { Opinions = Page(Guilds.Of(turn), wanted.Offset, wanted.Count) };
    }

    static NetObject Write(Turn turn)
    {
        var guild = Guilds.Of(turn);
        var wanted = turn.Read<WriteOpinion>();
        var title = Turn.Said(wanted.Title, LongestTitle, TooLong);
        var text = Turn.Said(wanted.Text, LongestOpinion, TooLong);
        // An opinion needs a text, but its title may be empty.
        if (text.Length == 0)
            throw new Refusal("ERROR_100012");
        var opinion = Write(turn.World, guild, turn.Player, title, text);
        return new OpinionWritten { Opinion = opinion, Page = Page(guild, wanted.Offset, wanted.Count), Count = guild.Opinions.Count };
    }

    /// <summary>Puts a member's opinion on the board, and returns it as games read it.</summary>
    public static GuildOpinion Write(World world, Guild guild, Player member, string title, string text)
    {
        // The counter only grows, so an id is not used again after its opinion is erased or pushed
        // out.
        guild.LastOpinion++;
        var opinion = new Opinion(guild.LastOpinion, member.Id, member.Name, title, text, world.Milliseconds);
        guild.Opinions.Add(opinion);
        // One opinion is added at a time, so removing one is enough: the 101st pushes out the
        // oldest, at place 0.
        if (guild.Opinions.Count > MostOpinions)
            guild.Opinions.RemoveAt(0);
        // Members get the opinion and the new count with an empty page; only the writer's command
        // replies with a page.
        guild.Tell(world, member, "GUILD_NEWOPINION", _ => new OpinionWritten { Opinion = opinion.ToWire(), Page = [], Count = guild.Opinions.Count });
        return opinion.ToWire();
    }

    static NetObject Erase(Turn turn)
    {
        var player = turn.Player;
        var guild = Guilds.Of(turn);
        var wanted = turn.Read<EraseOpinion>();
        var opinion = guild.Opinions.Find(opinion => opinion.Id == wanted.Opinion) ?? throw new Refusal();
        // The writer may erase what is his own; others need the right. When a player leaves the
        // world, Guilds.End sets the writer to 0, and then only the right helps.
        Guilds.Require(opinion.Writer == player.Id || guild.RightsOf(player).ManageOpinion == 1);
        guild.Opinions.Remove(opinion);
        // The page is cut after the removal, by the offset and count of whoever erased, and the
        // same page goes out to the members.
        return ToAll(turn, guild, "GUILD_DELETEOPINION",
            new OpinionErased { Opinion = opinion.Id, Page = Page(guild, wanted.Offset, wanted.Count), Count = guild.Opinions.Count });
    }

    /// <summary>Some opinions, the newest first.</summary>
    static GuildOpinion[] Page(Guild guild, int offset, int count) =>
        [.. Enumerable.Reverse(guild.Opinions).Skip(offset).Take(count).Select(opinion => opinion.ToWire())];

    /// <summary>
    /// Builds the news once: the object given to the members is also returned as the sender's
    /// reply.
    /// </summary>
    static NetObject ToAll(Turn turn, Guild guild, string reply, NetObject news)
    {
        guild.Tell(turn.World, turn.Player, reply, _ => news);
        return news;
    }
}
