using System.Text.Json.Serialization;

namespace Tamberlow.Server;

/// <summary>Players of one nation who stand together.</summary>
public sealed class Guild : Row
{
    /// <summary>The ranks that everybody begins with, that donations can reach, and that only one member has.</summary>
    public const int FirstTitle = VoGdGuildTitle.First, Second = VoGdGuildTitle.Second, MasterTitle = VoGdGuildTitle.Master;

    /// <summary>The last of the researches only collects.</summary>
    public const int Fund = (int)GuildTech.Fund;

    public string Name { get; set; } = "";
    public string Message { get; set; } = "";
    public int Country { get; set; }

    /// <summary>The picture of its sign, and the sign's level.</summary>
    public int Mark { get; set; }
    public int MarkLevel { get; set; } = 1;

    /// <summary>The player who leads it.</summary>
    public double Master { get; set; }

    public string Founder { get; set; } = "";
    public long Founded { get; set; }

    /// <summary>What the master has written on the board, and when.</summary>
    public string Notice { get; set; } = "";
    public string NoticeWriter { get; set; } = "";
    public long NoticeTime { get; set; }

    /// <summary>What members have written below it, the oldest first.</summary>
    public List<Opinion> Opinions { get; set; } = [];
    public int LastOpinion { get; set; }

    /// <summary>Level of each research, and the coin that it was given in all.</summary>
    public int[] Levels { get; set; } = [.. Enumerable.Repeat(1, Fund - 1), 0];
    public int[] Donations { get; set; } = new int[Fund];

    [JsonIgnore]
    public int Level => LevelOf(GuildTech.Level);

    /// <summary>How many members it can have.</summary>
    [JsonIgnore]
    public int Places => (int)GetHelp(GuildTech.Places) + (Tables.GetGuildMarkUpgradeInfor(MarkLevel)?.IncreaseCount ?? 0);

    /// <summary>The coin in its fund.</summary>
    [JsonIgnore]
    public int Savings => Donations[Fund - 1];

    public void Spend(int coin) => Donations[Fund - 1] -= coin;

    public int LevelOf(GuildTech research) => Levels[(int)research - 1];

    /// <summary>What a research gives the members.</summary>
    public float GetHelp(GuildTech research) => Tables.GetGuildHelp(research, Level, LevelOf(research));

    /// <summary>The members; who has donated most comes first.</summary>
    public List<Player> Members(World world) =>
        [.. world.Players.Where(player => player.Guild == Id).OrderByDescending(player => player.Membership.Donated)
            .ThenBy(player => player.Membership.Joined)];

    public bool HasRoom(World world) => Members(world).Count < Places;

    public int TitleOf(Player member) => member.Id == Master ? MasterTitle : member.Membership.Title;

    /// <summary>What a member may do.</summary>
    public VoGdGuildTitle RightsOf(Player member) => Tables.GetGuildTitle(TitleOf(member))!;

    /// <summary>Tells the members who are there, but for the one who knows already.</summary>
    public void Tell(World world, Player? but, string reply, Func<Player, NetObject?> about)
    {
        foreach (var member in Members(world).Where(member => member != but && !member.IsComputer))
            if (about(member) is { } news)
                world.Tell(member, reply, news);
    }

    public GuildInfo ToWire(World world) => new()
    {
        Id = Id, Name = Name, Level = Level, Emblem = Mark, EmblemLevel = MarkLevel, Nation = Country, Members = Members(world).Count, Places = Places,
        Master = world.Players.Find(Master)?.Name ?? "", Words = Message, Notice = Notice, NoticeWriter = NoticeWriter, NoticeTime = NoticeTime,
        Founder = Founder, Founded = Founded, FundLevel = Levels[Fund - 1], Fund = Savings, Research = ResearchToWire()[..^1],
    };

    public GuildResearchState[] ResearchToWire() => [.. Levels.Zip(Donations, (level, coin) => new GuildResearchState { Level = level, Coin = coin })];

    /// <summary>The members in their order, or some of them, by their places from 0 on.</summary>
    public GuildMembers MembersToWire(World world, int first = 0, int last = int.MaxValue) => new()
    {
        Members = [.. Members(world).Select((member, i) => (member, i)).Where(one => one.i >= first && one.i <= last)
            .Select(one => ToWire(world, one.member, one.i + 1))],
    };

    public GuildMember ToWire(World world, Player member) => ToWire(world, member, Members(world).IndexOf(member) + 1);

    /// <summary>Those whom the computer plays look in every few hours, each at times of his own.</summary>
    static long LastVisit(World world, Player member)
    {
        const long Hour = 3_600_000;
        var id = (long)member.Id;
        return world.Milliseconds - (world.Milliseconds + id * Hour / 7) % ((2 + id % 9) * Hour);
    }

    GuildMember ToWire(World world, Player member, int place) => new()
    {
        Id = member.Id, Guild = Id, Name = member.Name, City = member.City, Level = member.Level, Title = member.Title, Rank = TitleOf(member), Place = place,
        Donated = member.Membership.Donated, DonatedToday = member.Today.Donated, Words = member.IsComputer ? member.Message : member.Membership.Message,
        Seen = world.Online.ContainsKey(member.Id) ? world.Milliseconds : member.IsComputer ? LastVisit(world, member) : member.LastSeen,
        Left = member.LastSeen, Joined = member.Membership.Joined,
    };
}

/// <summary>A few words on a guild's board.</summary>
/// <param name="Writer">the player who wrote them</param>
/// <param name="Written">server time in milliseconds</param>
public sealed record Opinion(double Id, double Writer, string Name, string Title, string Text, long Written)
{
    public GuildOpinion ToWire() => new() { Id = Id, Writer = Writer, Name = Name, Title = Title, Text = Text, Written = Written };
}

/// <summary>A player's place in a guild. Another guild brings a new one.</summary>
public sealed class Membership
{
    public int Title { get; set; } = Guild.FirstTitle;

    /// <summary>What the other members read beside the name.</summary>
    public string Message { get; set; } = "";

    /// <summary>The coin that the player has given to this guild.</summary>
    public int Donated { get; set; }

    public long Joined { get; set; }
}

/// <summary>A player waits for a guild's answer.</summary>
/// <param name="Sent">server time in milliseconds</param>
public sealed record Application(double Guild, long Sent);

public sealed partial class Player
{
    /// <summary>The player's guild; 0 for none.</summary>
    public double Guild { get; set; }

    public Membership Membership { get; set; } = new();

    public Application? Application { get; set; }

    /// <summary>What a research of the player's guild gives him.</summary>
    public float GetGuildHelp(World world, GuildTech research) => world.Guilds.Find(Guild)?.GetHelp(research) ?? 0;

    /// <summary>When the player was last here, to the half hour.</summary>
    public long LastSeen { get; set; }

    /// <summary>The application as the guild reads it. A player has one at a time, so it has the player's id.</summary>
    public GuildApplication ApplicationToWire() => new()
    {
        Id = Id, Guild = Application!.Guild, Level = Level, Name = Name, City = City, Place = Place, Title = Title, Words = Message,
    };
}
