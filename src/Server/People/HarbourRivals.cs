namespace Tamberlow.Server;

/// <summary>
/// Masters whom the computer plays declare war for a harbour, just before it is too late to. What a guild's fund lacks, its people
/// bring along.
/// </summary>
public static class HarbourRivals
{
    public static void Call(World world, Harbour harbour)
    {
        world.Touch(harbour).HasCalledRivals = true;
        SendGuildsOfPlayers(world, harbour);
        if (harbour.HasPlace)
            SendRival(world, harbour);
    }

    /// <summary>Players whose guild is led by the computer fight for a harbour, too.</summary>
    static void SendGuildsOfPlayers(World world, Harbour harbour)
    {
        var guilds = world.Guilds.Where(guild =>
            HasPlayers(world, guild) && world.Players.Find(guild.Master) is { IsComputer: true } && IsFree(world, guild)).ToList();
        foreach (var guild in guilds)
            if (FindFitting(world, guild) == harbour) // another one, as soon as this one has no place left
                Send(world, guild, harbour);
    }

    /// <summary>Where players have a stake, a guild comes whose members are most like theirs.</summary>
    static void SendRival(World world, Harbour harbour)
    {
        var guilds = harbour.Challengers.Append(harbour.Holder).Select(world.Guilds.Find).OfType<Guild>();
        if (guilds.FirstOrDefault(guild => HasPlayers(world, guild)) is not { } known)
            return;
        var level = LevelOf(world, known);
        var rival = world.Guilds.Where(guild => !HasPlayers(world, guild) && IsFree(world, guild) && harbour.IsFor(world, guild))
            .MinBy(guild => Math.Abs(LevelOf(world, guild) - level));
        if (rival is not null)
            Send(world, rival, harbour);
    }

    static void Send(World world, Guild guild, Harbour harbour)
    {
        world.Touch(guild).Spend(Math.Min(guild.Savings, harbour.Data.BattleCostCoin));
        Harbours.AddChallenger(world, harbour, guild);
    }

    /// <summary>The greatest harbour whose guards are no match for the guild's players, for comrades who are like them come along; else the least.</summary>
    static Harbour? FindFitting(World world, Guild guild)
    {
        var level = guild.Members(world).Where(member => !member.IsComputer).Average(member => member.Level);
        var harbours = world.Harbours.Where(harbour => harbour.HasPlace && harbour.IsFor(world, guild)).OrderBy(GuardsOf).ToList();
        return harbours.FindLast(harbour => GuardsOf(harbour) <= level) ?? harbours.FirstOrDefault();
    }

    /// <summary>The level of the strongest guards.</summary>
    static int GuardsOf(Harbour harbour) => Tables.GetBattleNpcReadonly(Tables.GetHarborNPC((int)harbour.Id)!.ListBattleNPCID[^1])!.NPCLevel;

    static bool IsFree(World world, Guild guild) => Harbours.HeldBy(world, guild.Id) is null && Harbours.ClaimedBy(world, guild.Id) is null;

    static bool HasPlayers(World world, Guild guild) => guild.Members(world).Exists(member => !member.IsComputer);

    static double LevelOf(World world, Guild guild) => guild.Members(world).Average(member => member.Level);
}
