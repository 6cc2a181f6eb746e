namespace Tamberlow.Server;

/// <summary>A battle that can be watched again, for as long as a letter tells of it.</summary>
public sealed class Replay : Row
{
    /// <summary>Results from here on are the attacker's victories.</summary>
    const int Victory = 6;

    /// <summary>The reply that shows it, as it is sent.</summary>
    public byte[] Message { get; set; } = [];

    public static Replay Of(double id, NetObject battle)
    {
        var frame = new WireWriter().Write(NetMessage.Command("MAIL_REPLAY", battle));
        return new() { Id = id, Message = frame[sizeof(int)..].ToArray() };
    }

    public NetObject ToWire() => WireReader.Read(Message).Body;

    /// <summary>
    /// Where chance begins for whoever watches a battle, and how it ends then. An update may have changed what soldiers are worth since it
    /// was fought: then it begins elsewhere, where these two end as they did, for else the loser would be seen to win.
    /// </summary>
    public static (int Seed, Battle Battle) Repeat(ArmyState attackers, ArmyState defenders, int seed, int result)
    {
        const int Tries = 200;
        var own = attackers.ToArmy();
        var other = defenders.ToArmy();
        var battles = Enumerable.Range(0, Tries).Select(trial => (seed + trial * Fight.Chances / Tries) % Fight.Chances)
            .Select(chance => (Seed: chance, Battle: Duel.Play(own, other, chance)));
        return battles.Where(fought => fought.Battle.Code == result)
            .Concat(battles.Where(fought => fought.Battle.IsVictory == result >= Victory))
            .Concat(battles).First();
    }
}
