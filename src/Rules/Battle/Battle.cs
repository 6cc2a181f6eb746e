namespace Tamberlow.Data;

/// <summary>The two moments of an action at which there is something to tell.</summary>
public enum BattleMoment
{
    /// <summary>A unit has chosen its skill and its targets.</summary>
    Chosen,
    /// <summary>The blow has landed; nobody has felt it yet.</summary>
    Landed,
}

/// <summary>
/// The rules of a battle. <see cref="Play"/> decides one at once; a screen takes the same steps and shows each before the next.
/// The same records, tables and seed always make the same battle: each chance is the next entry of the table of random numbers.
/// </summary>
/// <param name="seed">the entry to begin with</param>
public sealed partial class Battle(GameDataManager tables, BattleSide attackers, BattleSide defenders, int seed)
{
    public const int Running = 0, AttackerWins = 1, DefenderWins = 2, TurnLimit = 3;

    /// <summary>Longer than so many turns no battle takes.</summary>
    public const int LastTurn = 70;

    const int SpiritAttackPrice = 100;

    /// <summary>Each share of its soldiers that the winner keeps earns another star or skull.</summary>
    static readonly double[] Marks = [0.05, 0.15, 0.5, 0.9];

    readonly VoGdBattleConfig _config = tables.GetBattleConfig() ?? new();
    readonly SingleBattleLogic _logic = new(tables);

    public BattleSide Attackers => attackers;
    public BattleSide Defenders => defenders;

    /// <summary>The next entry of the table.</summary>
    public int Seed { get; private set; } = seed;

    public int Result { get; private set; }
    public int TurnCount { get; private set; }

    /// <summary>After the last turn the side with more soldiers has won, the defenders if both have as many.</summary>
    public bool IsVictory => Result == AttackerWins || Result == TurnLimit && attackers.Soldiers > defenders.Soldiers;

    public int Code => IsVictory ? CodeOf(true, attackers.Soldiers, attackers.Strength) : CodeOf(false, defenders.Soldiers, defenders.Strength);

    /// <summary>A result as the game's messages carry it: 1 to 5 for a defeat with so many skulls, 6 to 10 for a victory with one to five stars.</summary>
    /// <param name="kept">soldiers that the winner still has</param>
    /// <param name="strength">and those that he came with</param>
    public static int CodeOf(bool isVictory, int kept, int strength) => (isVictory ? 6 : 1) + Marks.Count(mark => (double)kept / strength > mark);

    /// <summary>Whose turn it is.</summary>
    public BattleUnit? TurnNpc { get; private set; }

    /// <summary>Hears of every moment, whoever takes the steps.</summary>
    public Action<BattleMoment>? Told { get; set; }

    /// <summary>Decides the battle. A side that has fought before begins again with its first unit.</summary>
    public int Play(Action<BattleMoment>? told = null)
    {
        Told = told ?? Told;
        attackers.Restart();
        defenders.Restart();
        CheckResult();
        for (var side = attackers; Result == Running && side.NextUnit() is { } unit; side = Other(side))
        {
            StartTurn(unit);
            do
            {
                Act();
                CheckResult();
            }
            while (Result == Running && StartExtraAction());
        }
        return Result;
    }

    /// <summary>The unit's turn begins: it chooses what to do, and whom to do it to.</summary>
    public void StartTurn(BattleUnit unit)
    {
        TurnNpc = unit;
        TurnCount++;
        IsCounterAttack = false;
        _avenger = null;
        _counterAttackCount = 0;
        _prevSkillIds.Clear();
        GetReady();
        unit.Effects.ProcessStatus(EffectStackType.ExpireAtTurnStart);
        ChooseAction(unit);
        if (unit.IsSpiritAttack)
            (unit.IncFightingSpirit, unit.DecFightingSpirit) = (0, -SpiritAttackPrice);
        else
            unit.IncFightingSpirit = _config.SpiritGainOnAttack;
        Told?.Invoke(BattleMoment.Chosen);
    }

    /// <summary>Who has fallen leaves. The battle ends when a side is gone, or after its last turn.</summary>
    public int CheckResult()
    {
        defenders.RemoveFallen();
        attackers.RemoveFallen();
        return Result = defenders.Units.Count == 0 ? AttackerWins
            : attackers.Units.Count == 0 ? DefenderWins
            : TurnCount >= LastTurn ? TurnLimit
            : Running;
    }

    /// <summary>Everybody is ready for the next action.</summary>
    void GetReady()
    {
        foreach (var unit in attackers.Present)
            unit.ResetForNextTurn();
        foreach (var unit in defenders.Present)
            unit.ResetForNextTurn();
    }

    void Act()
    {
        var unit = AttNpc!;
        if (!unit.ProcessDamageStatus())
            return;
        if (unit.IsStunned || !HasEffect)
        {
            unit.NpcDefense();
            return;
        }
        ProcessAttack();
        foreach (var target in Targets)
            target.NpcDefense();
        if (!IsTargetNpcHasSelf)
            unit.NpcDefense();
    }

    BattleSide Other(BattleSide side) => side == attackers ? defenders : attackers;
    BattleSide SideOf(BattleUnit unit) => unit.IsEnemy ? defenders : attackers;

    int Draw() => tables.GetRandomIntVal(Seed++);
    float Roll() => tables.GetRandom(Seed++);
}
