namespace Tamberlow.Server;

/// <summary>Ranks within a guild: the generous rise, and the master names a successor.</summary>
public sealed class GuildRanks : Feature
{
    public override Commands Commands => new()
    {
        { "Guild.TITLEUPGRADE", "GUILD_TITLEUPGRADE", Rise },
        { "Guild.TRANSMISSION", "GUILD_TRANSMISSION", HandOver },
        { "Guild.STATE", "GUILD_STATE", Introduce },
    };

    /// <summary>
    /// The next rank is for those who have donated most. When all of its places are taken, the holder who has donated least
    /// gives way to whoever has donated more, and takes the other's rank.
    /// </summary>
    static NetObject Rise(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        var guild = Guilds.Of(turn);
        var members = guild.Members(world);
        var old = guild.TitleOf(player);
        if (old >= Guild.Second)
            throw new Refusal("ERROR_50504_01");
        var title = Tables.GetGuildTitle(old + 1)!;
        var holders = members.FindAll(member => guild.TitleOf(member) == title.idx);
        var last = holders.Count >= title.MaxTitleMember ? holders[^1] : null;
        if ((title.NeedRanking > 0 && members.IndexOf(player) + 1 >= title.NeedRanking) || last?.Membership.Donated >= player.Membership.Donated)
            throw new Refusal("ERROR_GUILD_RANK");
        player.Membership.Title = title.idx;
        if (last is not null)
            world.Touch(last).Membership.Title = old;
        var news = new GuildRankChanged { Member = player.Id, Rank = title.idx, Other = last?.Id, OtherRank = last is null ? null : old };
        guild.Tell(world, player, "GUILD_TITLEUPGRADE", _ => news);
        return news;
    }

    static NetObject HandOver(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        var guild = Guilds.Of(turn);
        Guilds.Require(guild.Master == player.Id);
        var successor = Guilds.FellowOf(turn, "G1");
        HandOver(world, guild, player, successor);
        return new GuildHandedOver { Guild = guild.ToWire(world), Master = successor.Id, Rank = Guild.MasterTitle };
    }

    public static void HandOver(World world, Guild guild, Player player, Player successor)
    {
        guild.Master = successor.Id;
        player.Membership.Title = Guild.FirstTitle;
        if (successor.IsAway(world))
            Letters.Write(world, successor, LetterKind.GuildEntrusted, [player.Name, guild.Name]);
        if (world.Players.Any(other => other.Application?.Guild == guild.Id))
            world.Touch(successor).Notify(world, Notices.Guild); // who asks for a place is his to answer now
        guild.Tell(world, player, "GUILD_TITLEUPGRADE", _ => new GuildRankChanged
        {
            Member = successor.Id, Rank = Guild.MasterTitle, Other = player.Id, OtherRank = Guild.FirstTitle,
        });
    }

    static NetObject Introduce(Turn turn)
    {
        var guild = Guilds.Of(turn);
        return new GuildIntroduction
        {
            Founder = guild.Founder, Founded = guild.Founded,
            Ranks = [.. guild.Members(turn.World).Select(member => new GuildRank { Member = member.Id, Name = member.Name, Rank = guild.TitleOf(member) })],
        };
    }
}
