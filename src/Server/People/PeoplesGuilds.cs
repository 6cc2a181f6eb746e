namespace Tamberlow.Server;

/// <summary>
/// Guilds and those whom the computer plays: they have founded some, take newcomers in, donate, write on the board, and ask
/// for a place where a player leads.
/// </summary>
public sealed class PeoplesGuilds : Feature
{
    const int Count = 12, FirstMembers = 15, FirstSayings = 2, Marks = 20, MostWaiting = 2;

    /// <summary>How long a master thinks about a newcomer, in milliseconds.</summary>
    const int Thinking = 20_000;

    /// <summary>What a member gives in a day at most, and the chances that it gives, and writes something.</summary>
    const int MostGiven = 2500;
    const double Generosity = 0.6, Eloquence = 0.04;

    static readonly string[] Sayings = People.Said("BOARD");

    /// <summary>How they present themselves, in the order of their names.</summary>
    static readonly string[] Messages = People.Said("GUILD");

    static readonly string[] Known =
    [
        "Lamplighters", "Salt Road", "Ninth Wharf", "Iron Orchard", "The Long Table", "Quiet Oars",
        "Red Tiles", "Hill Wardens", "Broken Seal", "Harbour Cats", "First Frost", "Old Coin",
    ];

    public static void Settle(World world)
    {
        for (var i = 0; i < Count; i++)
        {
            var country = 1 + i % 3;
            var members = world.Players.Where(player => player.Country == country && player.Guild == 0)
                .OrderBy(_ => world.Dice.Next()).Take(FirstMembers).ToList();
            var master = members.MaxBy(player => player.Level)!;
            var guild = world.Add(new Guild
            {
                Id = world.Guilds.NextId, Name = Known[i], Message = Messages[i], Country = country, Mark = 1 + world.Dice.Next(Marks), Master = master.Id,
                Founder = master.Name, Founded = world.Milliseconds,
            });
            foreach (var player in members)
            {
                player.Guild = guild.Id;
                player.Membership.Joined = world.Milliseconds;
            }
            for (var n = 0; n < FirstSayings; n++)
                GuildBoard.Write(world, guild, members[n], "", Sayings[(i * FirstSayings + n) % Sayings.Length]);
        }
    }

    public override void NewDay(World world, Player player)
    {
        if (!player.IsComputer || world.Guilds.Find(player.Guild) is not { } guild)
            return;
        if (world.Dice.NextDouble() < Generosity)
            Give(world, world.Touch(guild), player);
        if (world.Dice.NextDouble() < Eloquence)
            GuildBoard.Write(world, world.Touch(guild), player, "", Sayings[world.Dice.Next(Sayings.Length)]);
    }

    /// <summary>To the guild's level half of the time, or else to any research that is open.</summary>
    static void Give(World world, Guild guild, Player player)
    {
        var open = Tables.GetGuildTechList().FindAll(research => GuildResearch.IsOpen(guild, research));
        var coin = Math.Min(player[Coin], world.Dice.Next(MostGiven / 10, MostGiven));
        if (open.Count > 0 && coin > 0)
            GuildResearch.Donate(world, guild, player, world.Dice.Next(2) == 0 ? open[0].idx : open[world.Dice.Next(open.Count)].idx, coin);
    }

    public override void Second(World world)
    {
        foreach (var player in world.Players.Where(player => player.Application is { } application
            && world.Milliseconds - application.Sent >= Thinking).ToList())
            if (world.Guilds.Find(player.Application!.Guild) is { } guild && world.Players.Find(guild.Master) is { IsComputer: true } master)
                if (guild.HasRoom(world))
                    Guilds.TakeIn(world, guild, player, by: master);
                else
                    Guilds.TurnDown(world, guild, player, by: master);
        foreach (var player in world.Playing)
            if (world.Guilds.Find(player.Guild) is { } guild && guild.Master == player.Id)
                Interest(world, guild);
    }

    /// <summary>Somebody asks for a place: in a small guild within minutes, in a large one once in a while.</summary>
    static void Interest(World world, Guild guild)
    {
        if (world.Dice.NextDouble() > 1.0 / (60 * guild.Members(world).Count) || !guild.HasRoom(world)
            || world.Players.Count(player => player.Application?.Guild == guild.Id) >= MostWaiting)
            return;
        var free = world.Players.Where(player => player.IsComputer && player.Country == guild.Country)
            .Where(player => player.Guild == 0 && player.Application is null).ToList();
        if (free.Count > 0)
            Guilds.Apply(world, guild, world.Touch(free[world.Dice.Next(free.Count)]));
    }
}
