namespace Tamberlow.Server;

/// <summary>A fight in the arena: decided at once, and kept for both sides to be watched again.</summary>
public sealed class Duel
{
    readonly Player _attacker, _defender;

    public Duel(World world, Player attacker, Player defender)
    {
        _attacker = attacker;
        _defender = defender;
        Attackers = attacker.GetArenaArmy(world);
        Defenders = defender.GetArenaArmy(world);
        Seed = world.Dice.Next(Fight.Chances);
        if (Attackers.TotalHp < 1)
            throw new Refusal("ERROR_BF_NOHERO");
        Battle = Play(Attackers, Defenders, Seed);
    }

    /// <summary>As they were before the fight.</summary>
    public BattleUserData Attackers { get; }
    public BattleUserData Defenders { get; }

    public Battle Battle { get; }

    /// <summary>Where its chance began.</summary>
    public int Seed { get; }

    public bool IsWon => Battle.IsVictory;

    /// <summary>Finds what would have won it, at any time.</summary>
    public Func<BattleLesson> Learn(World world) =>
        new Hindsight(_attacker, Team.InArena(world, _attacker), Attackers, Fight.Muster(Defenders)).Learn;

    /// <summary>Decides a fight of these two and leaves both as they were.</summary>
    public static Battle Play(BattleUserData attackers, BattleUserData defenders, int seed) =>
        Fight.Play(attackers.Clon(), BattleSide.Of(Tables, defenders.Clon(), isEnemy: true), seed);

    /// <summary>Writes it into the list of those who play.</summary>
    /// <param name="ago">how long ago it was, in milliseconds: time may have gone by without a server</param>
    public void Tell(World world, long ago = 0)
    {
        foreach (var player in (Player[])[_attacker, _defender])
            if (!player.IsComputer)
                Tell(world, world.Touch(player).Arena.Fights, world.Milliseconds - ago);
        if (_defender.Arena.Season > 0 && world.Online.ContainsKey(_defender.Id))
            world.Tell(_defender, "COLOSSEUM_INFO", Arena.Report(world, _defender)); // whose page may be open
    }

    void Tell(World world, List<ArenaFight> fights, long time)
    {
        var replay = world.Add(Replay.Of(world.Replays.NextId, new ArenaReplay
        {
            Outcome = new() { Seed = Seed, AttackersLeft = Battle.Attackers.Survivors, DefendersLeft = Battle.Defenders.Survivors, Result = Battle.Code },
            Attackers = ArmyState.Of(Attackers), Defenders = ArmyState.Of(Defenders),
        }));
        fights.Insert(0, new(replay.Id, time, _attacker.Name, _attacker.Id, _defender.Name, _defender.Id, Battle.Code));
        foreach (var old in fights.Skip(Tables.ArenaConfig().ReplayCount).ToList())
        {
            Arena.Forget(world, old);
            fights.Remove(old);
        }
    }
}

/// <summary>A line in the list of fights.</summary>
/// <param name="Time">in server time</param>
/// <param name="Code">the result, from 6 on a victory of the attacker</param>
public sealed record ArenaFight(double Replay, long Time, string Attacker, double AttackerId, string Defender, double DefenderId, int Code)
{
    public ArenaFightState ToWire() => new()
    {
        Id = Replay, Time = Time, Attacker = Attacker, AttackerId = AttackerId, Defender = Defender, DefenderId = DefenderId, Result = Code,
    };
}
