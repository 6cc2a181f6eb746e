/*
 * Handles membership from application to departure. Player.Guild holds the guild's id, or 0 for
 * none, and Player.Application holds the one open request. Applying sets the request and tells the
 * doorkeepers; Accept and Decline end it through TakeIn and TurnDown, and Join and Part are where
 * membership begins and ends. A request must be cleared before TellAnswered runs, since that sends
 * the list of those still waiting. When the last member goes, the remaining applicants are turned
 * down and the guild is removed.
 */
namespace Tamberlow.Server;

/// <summary>Who is in a guild: finding and founding one, asking for a place, answering, leaving and being sent away.</summary>
public sealed class Guilds : Feature
{
    const int OnPage = 20, Emblems = 42;

    /// <summary>
    /// A member who may not answer applications gets an empty list, not a refusal.
    /// </summary>
    public override Commands Commands => new()
    {
        { "Guild.LIST", "GUILD_LIST", List },
        { "Guild.SEARCH", "GUILD_SEARCH", Search },
        { "Guild.CREATE", "GUILD_CREATE", Found },
        { "Guild.REQUEST", "GUILD_REQUEST", Apply },
        { "Guild.REQUESTCANCEL", "GUILD_REQUESTCANCEL", Withdraw },
        { "Guild.REQUESTLIST", "GUILD_REQUESTLIST", turn =>
            new GuildApplications { Applications = IsDoorkeeper(Of(turn), turn.Player) ? Applications(turn.World, Of(turn)) : [] } },
        { "Guild.REQUESTACCEPT", "GUILD_REQUESTACCEPT", Accept },
        { "Guild.REQUESTREFUSE", "GUILD_REQUESTREFUSE", Decline },
        { "Guild.MEMBERLIST", "GUILD_MEMBER", turn => Of(turn).MembersToWire(turn.World) },
        { "Guild.SECESSION", "GUILD_SECESSION", Leave },
        { "Guild.KICK", "GUILD_KICK", SendAway },
    };

    /// <summary>The guild of the player who sends a command.</summary>
    public static Guild Of(Turn turn) => turn.World.Guilds.Find(turn.Player.Guild) is { } guild ? turn.World.Touch(guild) : throw new Refusal("ERROR_20013");

    /// <summary>Another member of the player's guild, by an id that a game has sent.</summary>
    public static Player FellowOf(Turn turn, string key) =>
        turn.World.GetPlayer(turn.Double(key)) is var fellow && fellow != turn.Player && fellow.Guild == turn.Player.Guild
        ? turn.World.Touch(fellow) : throw new Refusal();

    /// <summary>
    /// Turns a missing right into a refusal; the other guild features use it too, and call it
    /// before they change anything.
    /// </summary>
    public static void Require(bool right)
    {
        if (!right)
            throw new Refusal("ERROR_GUILD_RIGHT");
    }

    /// <summary>Tells all members what has become of one of them.</summary>
    public static void Present(World world, Player member)
    {
        // A player without a guild has nobody to tell, so nothing happens.
        if (world.Guilds.Find(member.Guild) is not { } guild)
            return;
        NetObject news = new GuildMembers { Members = [guild.ToWire(world, member)] };
        guild.Tell(world, null, "GUILD_MEMBER", _ => news);
    }

    public override void Describe(World world, Player player, NetObject snapshot)
    {
        // Set before the member's entry is built, so that the snapshot carries the new time.
        player.LastSeen = world.Milliseconds;
        if (world.Guilds.Find(player.Guild) is { } guild)
            snapshot.Add("OwnerGuildMember", guild.ToWire(world, player));
    }

    public override void HalfHours(World world, Player player, int count)
    {
        // Keeps the time fresh during a long stay; for those who are away it stays at the last
        // moment they were seen.
        if (world.Online.ContainsKey(player.Id))
            player.LastSeen = world.Milliseconds;
    }

    static NetObject List(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        var wanted = turn.Read<ListGuilds>();
        if (wanted.Page < 0)
            throw new Refusal();
        // Indexed by country. Place 0 is false because 0 means that no country has been chosen,
        // and ElementAtOrDefault gives false for a number beyond 3.
        bool[] nations = [false, wanted.Nation1, wanted.Nation2, wanted.Nation3];
        var guilds = world.Guilds.Where(guild => nations.ElementAtOrDefault(guild.Country)).OrderByDescending(guild => guild.Level).ToList();
        // Without an application this looks for id 0, which stands for no guild. If the hoped-for
        // guild is not found, the application is left out of the reply as well.
        var hoped = world.Guilds.Find(player.Application?.Guild ?? 0);
        return new GuildsListed
        {
            Guilds = [.. guilds.Skip(wanted.Page * OnPage).Take(OnPage).Select(guild => guild.ToWire(world))], Count = guilds.Count,
            Membership = world.Guilds.Find(player.Guild)?.ToWire(world, player),
            Application = hoped is null ? null : player.ApplicationToWire(), Hoped = hoped?.ToWire(world),
        };
    }

    /// <summary>
    /// Finds one guild by its whole name, not by a part of it.
    /// </summary>
    static NetObject Search(Turn turn) =>
        new() { { "G1", (Find(turn.World, Names.Trim(turn.Data.GetText("G1"))) ?? throw new Refusal("ERROR_GUILD_UNKNOWN")).ToWire(turn.World) } };

    /// <summary>
    /// Case is ignored, so "Rose" and "ROSE" are the same name, both in a search and when NewName
    /// asks whether a name is taken.
    /// </summary>
    static Guild? Find(World world, string name) => world.Guilds.FirstOrDefault(guild => guild.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    static NetObject Found(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        var charter = turn.Read<FoundGuild>();
        var costs = Tables.GetWorldConfig();
        if (player.Guild > 0 || charter.Emblem is < 1 or > Emblems)
            throw new Refusal();
        if (player.Country == 0)
            throw new Refusal("ERROR_50004");
        // Name and words are checked before the payment, so a charter refused for either costs
        // nothing.
        var name = NewName(world, charter.Name);
        var message = GuildBoard.Words(charter.Words);
        if (charter.ForGold)
            player.Pay(Point, costs.GuildCreateCostGold);
        else
            player.Pay(Coin, costs.GuildCreateCostCoin);
        // Must come before Join, which clears the application: Withdraw would then refuse, and the
        // doorkeepers of the other guild would not hear that the request is gone.
        if (player.Application is not null)
            turn.Tell("GUILD_REQUESTCANCEL", Withdraw(turn));
        var guild = world.Add(new Guild
        {
            Id = world.Guilds.NextId, Name = name, Message = message, Country = player.Country, Mark = charter.Emblem, Master = player.Id,
            Founder = player.Name, Founded = world.Milliseconds,
        });
        // The founder joins like anyone else, with a fresh membership; what makes him master is
        // the guild's Master field, set above.
        Join(world, guild, player);
        return new GuildFounded { Guild = guild.ToWire(world), Exploit = player[Exploit], Gold = player[Point], Coin = player[Coin] };
    }

    static string NewName(World world, string wanted)
    {
        var name = Names.Trim(wanted);
        // Fit takes its text by reference, so it is given a copy, and the name that is returned is
        // the trimmed one as the player wrote it.
        var cut = name;
        var size = Names.Fit(ref cut, NAME_MINIMUM_LENGTH, NAME_MAX_LENGTH, NAME_MAX_BYTE);
        // Anything but 0 means that the name does not fit. An empty name has its own error, and
        // the sign of the result chooses between the other two.
        if (size != 0)
            throw new Refusal(name.Length == 0 ? "UI_Region_ERROR2_GL" : size < 0 ? "ERROR_50008" : "ERROR_50007");
        if (Names.HasHiddenSigns(name) || Tables.CheckHasPWords(name) || Find(world, name) is not null)
            throw new Refusal("ERROR_GUILD_NAME");
        return name;
    }

    static void Join(World world, Guild guild, Player player)
    {
        player.Guild = guild.Id;
        player.Application = null;
        // A new membership replaces the old one, so rank, donations and words from an earlier
        // guild do not carry over.
        player.Membership = new() { Joined = world.Milliseconds };
        player.Did(Deed.GuildJoined);
    }

    static NetObject Apply(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        if (player.Country == 0)
            throw new Refusal("ERROR_50004");
        // The guild must exist and belong to the player's own country, and the player must not be
        // in a guild yet.
        if (player.Guild > 0 || world.Guilds.Find(turn.Double("G1")) is not { } guild || guild.Country != player.Country)
            throw new Refusal();
        // One application at a time: the player has to withdraw the first before asking elsewhere.
        if (player.Application is not null)
            throw new Refusal("ERROR_GUILD_APPLIED");
        RequireRoom(world, guild);
        return new() { { "G1", Apply(world, guild, player) } };
    }

    /// <summary>Asks for a place, and returns the application as games read it.</summary>
    public static GuildApplication Apply(World world, Guild guild, Player player)
    {
        // Stored first, because ApplicationToWire reads it from the player. Nothing is checked
        // here: country, room and an earlier application are the caller's concern.
        player.Application = new(guild.Id, world.Milliseconds);
        var application = player.ApplicationToWire();
        foreach (var member in Doorkeepers(world, guild))
        {
            world.Touch(member).Notify(world, Notices.Guild);
            world.Tell(member, "GUILD_REQUESTLIST", new GuildApplications { Applications = [application] });
        }
        return application;
    }

    /// <summary>
    /// Checked when a player applies and again when he is accepted, because the guild may have
    /// filled up in between.
    /// </summary>
    static void RequireRoom(World world, Guild guild)
    {
        if (!guild.HasRoom(world))
            throw new Refusal("ERROR_GUILD_FULL");
    }

    static NetObject Withdraw(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        if (player.Application is not { } application)
            throw new Refusal();
        // Cleared before the doorkeepers are told, so that the list they receive no longer holds
        // this player.
        player.Application = null;
        // If the guild is not found, there is nobody to tell and only the application goes.
        if (world.Guilds.Find(application.Guild) is { } guild)
            TellAnswered(world, guild, player, by: player);
        return new() { { "G1", player.Id } };
    }

    static bool IsDoorkeeper(Guild guild, Player member) => guild.RightsOf(member).IsRequestAccept == 1;

    /// <summary>
    /// Computer players are left out even if their rank has the right, so they get neither notices
    /// nor lists.
    /// </summary>
    static List<Player> Doorkeepers(World world, Guild guild) => guild.Members(world).FindAll(member => !member.IsComputer && IsDoorkeeper(guild, member));

    /// <summary>
    /// Searches all players, as a guild keeps no list of its own; whoever asked first stands first.
    /// </summary>
    static GuildApplication[] Applications(World world, Guild guild) =>
        [.. world.Players.Where(player => player.Application?.Guild == guild.Id)
            .OrderBy(player => player.Application!.Sent).Select(player => player.ApplicationToWire())];

    /// <summary>Takes an application that is gone from the lists of those who could have answered it.</summary>
    static void TellAnswered(World world, Guild guild, Player applicant, Player by)
    {
        // The same message serves for accepted, declined and withdrawn applications. Whoever acted
        // is passed over, as his own command replies to him.
        foreach (var member in Doorkeepers(world, guild).Where(member => member != by))
            world.Tell(member, "GUILD_REQUESTREFUSE", new ApplicationAnswered { Applicant = applicant.Id, Left = Applications(world, guild) });
    }

    static Player ApplicantOf(Turn turn, Guild guild)
    {
        // The right is checked first, so that a member without it learns nothing about who has
        // applied.
        Require(IsDoorkeeper(guild, turn.Player));
        // The application must still be for this guild; one that was withdrawn or answered
        // meanwhile is refused.
        return turn.World.Players.Find(turn.Double("G1")) is { } applicant && applicant.Application?.Guild == guild.Id
            ? applicant : throw new Refusal("ERROR_GUILD_APPLICANT");
    }

    static NetObject Accept(Turn turn)
    {
        var world = turn.World;
        var guild = Of(turn);
        var applicant = ApplicantOf(turn, guild);
        RequireRoom(world, guild);
        TakeIn(world, guild, applicant, by: turn.Player);
        return new ApplicantAccepted { Applicant = applicant.Id, Member = guild.ToWire(world, applicant), Left = Applications(world, guild) };
    }

    /// <summary>
    /// Does not check for room, so callers must do so beforehand, as Accept does.
    /// </summary>
    public static void TakeIn(World world, Guild guild, Player applicant, Player by)
    {
        // Join comes first, so that the entry built next shows the applicant as a member and the
        // list of those waiting no longer has him.
        Join(world, guild, world.Touch(applicant));
        var member = guild.ToWire(world, applicant);
        world.Tell(applicant, "GUILD_JOIN", new GuildJoined { Guild = guild.ToWire(world), Member = member });
        if (!applicant.IsComputer)
            Letters.Write(world, applicant, LetterKind.GuildAccepts, [guild.Name]);
        TellAnswered(world, guild, applicant, by);
        NetObject news = new GuildMembers { Members = [member] };
        // The newcomer has just received the whole guild with his own entry, so he gets null in
        // place of this news.
        guild.Tell(world, by, "GUILD_MEMBER", other => other == applicant ? null : news);
    }

    static NetObject Decline(Turn turn)
    {
        var world = turn.World;
        var guild = Of(turn);
        var applicant = ApplicantOf(turn, guild);
        TurnDown(world, guild, applicant, by: turn.Player);
        return new ApplicationAnswered { Applicant = applicant.Id, Left = Applications(world, guild) };
    }

    /// <summary>
    /// Serves a doorkeeper's answer and also the end of a guild, when all who still wait are turned
    /// down.
    /// </summary>
    public static void TurnDown(World world, Guild guild, Player applicant, Player by)
    {
        world.Touch(applicant).Application = null;
        world.Tell(applicant, "GUILD_REFUSED", new() { { "G1", applicant.Id } });
        if (!applicant.IsComputer)
            Letters.Write(world, applicant, LetterKind.GuildDeclines, [guild.Name]);
        TellAnswered(world, guild, applicant, by);
    }

    /// <summary>A guild keeps its master, until he is the last member.</summary>
    static NetObject Leave(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        var guild = Of(turn);
        // A master with fellows must first hand the guild over; alone he may go, and the guild
        // ends with him.
        if (guild.Master == player.Id && guild.Members(world).Count > 1)
            throw new Refusal("ERROR_GUILD_MASTER");
        Leave(world, player, guild);
        // The guild object is still at hand for its id, even if it has just been removed from the
        // world.
        return new() { { "G1", guild.Id } };
    }

    /// <summary>A master who leaves the world is followed by whoever has donated most, before all whom the computer plays.</summary>
    public override void End(World world, Player player)
    {
        // An open application is withdrawn first, so that no doorkeeper is left with a request
        // from a player who is gone.
        if (player.Application is { } application && world.Guilds.Find(application.Guild) is { } hoped)
        {
            player.Application = null;
            TellAnswered(world, hoped, player, by: player);
        }
        // The opinions stay on the board, but their writer becomes 0, so they no longer point to
        // this player. ConvertAll makes a new list, and "with" copies the opinions that change.
        foreach (var guild in world.Guilds.Where(guild => guild.Opinions.Exists(opinion => opinion.Writer == player.Id)))
            world.Touch(guild).Opinions = guild.Opinions.ConvertAll(opinion => opinion.Writer == player.Id ? opinion with { Writer = 0 } : opinion);
        if (world.Guilds.Find(player.Guild) is not { } own)
            return;
        // False sorts before true, and among equals MinBy keeps the first, so the order of the
        // members decides: a person who gave 10 comes before a computer player who gave 1000. With
        // nobody else left it gives null, and the guild ends in Leave.
        if (own.Master == player.Id && own.Members(world).Where(member => member != player).MinBy(member => member.IsComputer) is { } successor)
            GuildRanks.HandOver(world, world.Touch(own), player, successor);
        // Comes after the handover, so that the guild has its new master before the old one is
        // taken out.
        Leave(world, player, own);
    }

    /// <summary>A guild ends with its last member.</summary>
    static void Leave(World world, Player player, Guild guild)
    {
        // Must be read before Part, after which the player no longer counts among the members.
        var isLast = guild.Members(world).Count == 1;
        Part(world, guild, player, by: player);
        if (isLast)
        {
            // ToList fixes the applicants first, because TurnDown clears the very field that the
            // filter reads.
            foreach (var applicant in world.Players.Where(other => other.Application?.Guild == guild.Id).ToList())
                TurnDown(world, guild, applicant, by: player);
            Harbours.Forget(world, guild);
            // Comes last, as the steps above still work with the guild.
            world.Remove(guild);
        }
    }

    static NetObject SendAway(Turn turn)
    {
        var world = turn.World;
        var guild = Of(turn);
        Require(guild.Master == turn.Player.Id);
        // FellowOf refuses the sender himself, so a master cannot send himself away.
        var member = FellowOf(turn, "G1");
        Part(world, guild, member, by: turn.Player);
        // Whoever is online hears at once, a person who is away gets a letter, and an absent
        // computer player gets nothing.
        if (world.Online.ContainsKey(member.Id))
            world.Tell(member, "GUILD_KICKED", new() { { "G1", guild.Id } });
        else if (!member.IsComputer)
            Letters.Write(world, member, LetterKind.SentAway, [guild.Name]);
        return new() { { "G1", member.Id } };
    }

    /// <summary>Whoever has donated less than the one who goes moves up.</summary>
    static void Part(World world, Guild guild, Player member, Player by)
    {
        // The place must be read before Guild becomes 0; afterwards the member would not be found
        // and IndexOf would give -1.
        var place = guild.Members(world).IndexOf(member);
        member.Guild = 0;
        member.Membership = new();
        guild.Tell(world, by, "GUILD_KICK", _ => new() { { "G1", member.Id } });
        // Those behind the gap move up by one: if place 2 of 5 goes, the members from places 3 and
        // 4 now stand at 2 and 3, so the list is sent from place 2 on.
        NetObject moved = guild.MembersToWire(world, place);
        guild.Tell(world, by, "GUILD_MEMBER", _ => moved);
    }
}
