namespace Tamberlow.Data;

// What an action does to a unit: the battle writes the outcomes, the unit takes them.
public sealed partial class BattleUnit
{
    readonly int _came;

    public int CurSolderCount { get; private set; }

    /// <summary>How many of those who came still stand.</summary>
    public int Survivors => Math.Min(_came, CurSolderCount);

    public float CurSoldierPercent { get; private set; }
    public int FightingSpirit { get; internal set; }
    public StatusEffects Effects { get; }

    /// <summary>Somebody still stands. Who has fallen stays down, even when healed.</summary>
    public bool IsAlive { get; private set; } = true;

    /// <summary>The unit has fallen and is about to leave its side.</summary>
    public bool IsDeadAnimPlayed { get; set; }

    public bool IsAttackNpc { get; private set; }

    /// <summary>Stunned now, or when the action began.</summary>
    public bool IsStunned => Effects.HadEffect(EffectType.Stun) || Effects.HasEffect(EffectType.Stun);

    /// <summary>The action is the hero's own skill, which costs spirit.</summary>
    public bool IsSpiritAttack { get; internal set; }

    public NPCAttackStatus NPCAttackStatus { get; internal set; }
    public NPCDefanceStatus NPCDefanceStatus { get; internal set; }
    public int Damage { get; private set; }
    public int Heal { get; set; }
    public int IncFightingSpirit { get; internal set; }
    public int DecFightingSpirit { get; internal set; }

    /// <summary>Soldiers fall or come back: why, how many should, how many really do, and how often an effect will still do so (-1 for none).</summary>
    public event Action<string, int, int, int>? HealthChanged;
    public event Action<int>? SpiritChanged;

    public void ResetForNextTurn()
    {
        NPCAttackStatus = NPCAttackStatus.None;
        NPCDefanceStatus = NPCDefanceStatus.None;
        Damage = Heal = 0;
        IsAttackNpc = false;
        Effects.Resolve();
    }

    public void SetAttack() => IsAttackNpc = true;

    /// <summary>Effects strike before the unit does; false when nobody is left to act.</summary>
    public bool ProcessDamageStatus()
    {
        Effects.ProcessStatus(EffectStackType.ExpireAtActionStart);
        IsDeadAnimPlayed |= !IsAlive;
        return IsAlive;
    }

    /// <summary>Takes a blow and returns how hard it is after the unit's effects.</summary>
    public int SetDamage(int DamageType, int inDamage)
    {
        Damage = (int)MathF.Floor(Effects.GetEffectFactor(EffectType.DamageTakenMulti, DamageType) * inDamage);
        if (inDamage < 1)
            return Damage;
        if (Damage == 0)
            Damage = 1;
        Effects.ProcessStatus(EffectStackType.ExpireAtHit);
        return Damage;
    }

    /// <summary>Settles what the action brought: soldiers, spirit, and for who acted the effects that end with it.</summary>
    public void NpcDefense()
    {
        SettleHealth();
        SettleSpirit();
        if (IsAttackNpc)
            Effects.ProcessStatus(EffectStackType.ExpireAtActionEnd);
    }

    void SettleHealth()
    {
        var net = Heal - Damage;
        if (net > 0)
        {
            Damage = Heal = 0;
            ModifyHealth("Heal", net);
        }
        else if (net < 0)
        {
            Damage = -net;
            Heal = 0;
            ModifyHealth((NPCDefanceStatus & NPCDefanceStatus.Critical) != 0 ? "Critical" : "Attack", net);
            IsDeadAnimPlayed |= !IsAlive;
        }
    }

    void SettleSpirit()
    {
        var change = IncFightingSpirit + DecFightingSpirit;
        if (Damage > 0)
        {
            var gain = (int)MathF.Floor(_config.SpiritGainPerHealthLoss * ((float)Damage / MaxSolderCount * 100));
            change += gain < _config.MinSpiritGainOnHealthLoss ? _config.MinSpiritGainOnHealthLoss : Math.Min(gain, _config.MaxSpiritGainOnHealthLoss);
        }
        FightingSpirit = Math.Min(Math.Max(FightingSpirit + change, _config.MinSpirit), _config.MaxSpirit);
        IncFightingSpirit = DecFightingSpirit = 0;
        if (change != 0)
            SpiritChanged?.Invoke(change);
    }

    public void ModifyHealth(string cause, int healthDt, int turnCount = -1)
    {
        var count = (int)Math.Max(Math.Min((long)CurSolderCount + healthDt, MaxSolderCount), 0);
        var delta = count - CurSolderCount;
        BattleHeroData.SolderCount = CurSolderCount = count;
        CurSoldierPercent = Share(count);
        if (BattleNpcHeroData != null)
            BattleNpcHeroData.CurSolderCount = count;
        if (healthDt < 0 && count == 0)
            IsAlive = false;
        HealthChanged?.Invoke(cause, healthDt, delta, turnCount);
    }

    float Share(int count) => MaxSolderCount > 0 ? (float)count / MaxSolderCount : 0;
}
