namespace Tamberlow.Data;

// One action of a unit: what it does, what that does to others, and what follows from it.
public sealed partial class Battle
{
    const int NormalDamage = 1, SkillDamage = 2, NoDamage = 4;

    /// <summary>Numbers that the skill table writes into its columns for spirit and damage.</summary>
    const int OnlyForSelf = 7, Drain = 13, TakeAll = 14, HurtsComrades = 3;

    /// <summary>Skills already used in this turn's chain; none comes twice.</summary>
    readonly List<int> _prevSkillIds = [];

    /// <summary>Who strikes back when the action is over, how many would have done so, and how much harder that makes the blow.</summary>
    BattleUnit? _avenger;
    int _counterAttackCount;
    float _counterAttackPower;

    int _enemiesReached;

    /// <summary>How hard the action has hit so far and how many soldiers that has felled, shared out among the enemies that it reaches.</summary>
    float _averageBlow, _averageFelled;

    /// <summary>Who acts: whose turn it is, or who strikes back.</summary>
    public BattleUnit? AttNpc { get; private set; }
    public VoGdSkill HeroSkill { get; private set; } = new();
    public bool IsCounterAttack { get; private set; }
    public bool IsTargetNpcHasSelf { get; private set; }

    /// <summary>The action succeeds and reaches somebody.</summary>
    public bool HasEffect => AttNpc?.NPCAttackStatus != NPCAttackStatus.AttackFail && Targets.Count > 0;

    /// <summary>The unit chooses its skill and its targets. A hero's skill that reaches nobody gives way to the normal attack.</summary>
    /// <param name="next">the skill that the last one has brought on, if any</param>
    void ChooseAction(BattleUnit acting, VoGdSkill? next = null)
    {
        AttNpc = acting;
        acting.SetAttack();
        HeroSkill = next ?? ChooseSkill(acting);
        FindTargets(acting);
        if (Targets.Count == 0 && acting.IsSpiritAttack)
        {
            acting.IsSpiritAttack = false;
            HeroSkill = acting.heroSkillNormalAttack;
            FindTargets(acting);
        }
        if (Roll() > HeroSkill.SuccessRate)
            acting.NPCAttackStatus = NPCAttackStatus.AttackFail;
    }

    VoGdSkill ChooseSkill(BattleUnit acting)
    {
        acting.IsSpiritAttack = !IsCounterAttack && acting.heroSkill != null && acting.FightingSpirit >= SpiritAttackPrice;
        return acting.IsSpiritAttack ? acting.heroSkill! : acting.heroSkillNormalAttack;
    }

    /// <summary>The attack lands: every target is told what it gets, enemies before comrades.</summary>
    public void ProcessAttack()
    {
        _averageBlow = _averageFelled = 0;
        if (HeroSkill.ArmySpiritUpID is Drain or OnlyForSelf)
            AttNpc!.IncFightingSpirit = HeroSkill.ArmySpiritUpID == Drain ? 0 : HeroSkill.ArmySpiritUpValue;
        foreach (var target in Targets)
            Affect(target, AttNpc!);
        Told?.Invoke(BattleMoment.Landed);
    }

    void Affect(BattleUnit target, BattleUnit acting)
    {
        if (Roll() > HeroSkill.HitRate)
            target.NPCDefanceStatus |= NPCDefanceStatus.Miss;
        else if (target.IsEnemy == acting.IsEnemy)
            Support(target, acting);
        else if (target.Effects.HasEffect(EffectType.Stun) || !Parries(target))
            Strike(target, acting);
    }

    /// <summary>The target may get ready to strike back, and may resist or evade.</summary>
    bool Parries(BattleUnit target)
    {
        if (!IsCounterAttack && Roll() <= target.CountAttackRate)
            PrepareCounterAttack(target);
        var parry = HeroSkill.ESkillTypeID switch
        {
            SkillDamage when Roll() <= target.ResistRate => NPCDefanceStatus.Resist,
            NormalDamage when Roll() <= target.EvasionRate => NPCDefanceStatus.Miss,
            _ => NPCDefanceStatus.None,
        };
        if (parry == NPCDefanceStatus.None)
            return false;
        target.NPCDefanceStatus |= parry;
        target.IncFightingSpirit += _config.SpiritGainOnAttack;
        return true;
    }

    /// <summary>Only one strikes back: the main target if it can, otherwise chance decides.</summary>
    void PrepareCounterAttack(BattleUnit target)
    {
        target.NPCDefanceStatus |= NPCDefanceStatus.CounterAttack;
        _counterAttackCount++;
        if (_avenger == null || _avenger != AttTargetNpc && (target == AttTargetNpc || Draw() % 2 == 1))
            _avenger = target;
    }

    void Strike(BattleUnit target, BattleUnit acting)
    {
        var dealt = HeroSkill.ESkillTypeID == NoDamage ? 0 : DealDamage(target, acting);
        _averageBlow += (float)dealt / _enemiesReached;
        _averageFelled += (float)Math.Min(dealt, target.CurSolderCount) / _enemiesReached;
        TakeSpirit(target, acting);
        if (target.Damage != 0)
            target.NPCDefanceStatus |= NPCDefanceStatus.NormalDefance;
        if (target.DecFightingSpirit != 0)
            target.NPCDefanceStatus |= NPCDefanceStatus.MagicDefance;
        if (HeroSkill.EnemyAddEffectID > 0 && Roll() <= HeroSkill.EnemyAddEffectRate)
            target.Effects.ApplyStatusEffect(false, HeroSkill.EnemyAddEffectID, HeroSkill.EnemyRoundCount, target.Damage);
    }

    int DealDamage(BattleUnit target, BattleUnit acting)
    {
        var damage = RollDamage(target, acting);
        if (IsCounterAttack)
            damage *= _counterAttackPower;
        if (Roll() <= acting.CriticalRate)
        {
            damage *= 1.5f;
            acting.NPCAttackStatus = NPCAttackStatus.Critical;
            target.NPCDefanceStatus |= NPCDefanceStatus.Critical;
        }
        return target.SetDamage(HeroSkill.ESkillTypeID, Floor(damage));
    }

    float RollDamage(BattleUnit target, BattleUnit acting)
    {
        var damage = _logic.GetSkillAttDemage(acting, target, Seed++) * HeroSkill.SkillDamage
            + _logic.GetPhysicalAttDemage(acting, target, Seed++) * HeroSkill.NormalDamage
            + _logic.GetElementAttDemage(acting, target, Seed++) * HeroSkill.MagicDamage;
        damage *= HeroSkill.PerMissingHealthFactor * ((1 - acting.CurSoldierPercent) * 100) + 1;
        return damage * acting.Effects.GetEffectFactor(EffectType.IncreaseDamage, HeroSkill.ESkillTypeID);
    }

    void TakeSpirit(BattleUnit target, BattleUnit acting)
    {
        var change = HeroSkill.EnemySpiritDownID == TakeAll ? -target.FightingSpirit : 0;
        if (HeroSkill.ArmySpiritUpID == Drain)
        {
            var drained = target.FightingSpirit / _enemiesReached;
            acting.IncFightingSpirit += drained;
            change -= drained;
        }
        target.DecFightingSpirit = change + (HeroSkill.EnemySpiritDownID != 0 ? HeroSkill.EnemySpiritDownValue : 0);
    }

    void Support(BattleUnit target, BattleUnit acting)
    {
        if (HeroSkill.EnemyDamageID == HurtsComrades)
            target.SetDamage(HeroSkill.ESkillTypeID, HeroSkill.ESkillTypeID == NoDamage ? 0 : Floor(RollDamage(target, acting)));
        if (HeroSkill.ArmyAddEffectID > 0 && Roll() <= HeroSkill.ArmyAddEffectRate)
            target.Effects.ApplyStatusEffect(true, HeroSkill.ArmyAddEffectID, HeroSkill.ArmyRoundCount, Floor(_averageBlow));
        if (target.IsSpirit && HeroSkill.ArmySpiritUpID is not (0 or OnlyForSelf))
            target.IncFightingSpirit += HeroSkill.ArmySpiritUpValue;
        if (HeroSkill.ArmySoldierCountUpID > 0)
        {
            target.NPCDefanceStatus |= NPCDefanceStatus.Heal;
            target.Heal = Floor(HealingOf(target, acting));
        }
        if (target.Damage != 0)
            target.NPCDefanceStatus |= NPCDefanceStatus.NormalDefance;
    }

    float HealingOf(BattleUnit target, BattleUnit acting) => HeroSkill.ArmySoldierCountUpFactor * (NPCHealType)HeroSkill.ArmySoldierCountUpID switch
    {
        NPCHealType.NORMAL => _logic.GetHealAmount(acting, Seed++),
        NPCHealType.MAX_SOLDIER => target.MaxSolderCount,
        NPCHealType.DAMAGE_DEALT => _averageFelled,
        NPCHealType.CURRENT_SOLDIER => target.CurSolderCount,
        NPCHealType.DAMAGE_RECEIVED => _averageBlow,
        _ => 0,
    };

    /// <summary>A blow may be answered, and a skill may bring on the next, all within one turn. False when the turn is over.</summary>
    public bool StartExtraAction()
    {
        if (!AttNpc!.IsAlive || IsCounterAttack)
            return false;
        if (_avenger is { IsAlive: true })
        {
            _counterAttackPower = _enemiesReached > 1 ? _counterAttackCount * 0.5f / 3 + 1 : 1;
            IsCounterAttack = true;
            StartAction(_avenger);
            return true;
        }
        if (FollowUp() is not { } next)
            return false;
        StartAction(AttNpc, next);
        return true;
    }

    void StartAction(BattleUnit acting, VoGdSkill? next = null)
    {
        GetReady();
        ChooseAction(acting, next);
        Told?.Invoke(BattleMoment.Chosen);
    }

    VoGdSkill? FollowUp()
    {
        var next = HeroSkill.NextSkillID;
        if (next < 1 || TurnNpc!.IsStunned || _prevSkillIds.Contains(next) || Roll() > HeroSkill.NextSkillChance)
            return null;
        if (_prevSkillIds.Count == 0)
            _prevSkillIds.Add(HeroSkill.idx);
        _prevSkillIds.Add(next);
        return tables.GetSkillData(next);
    }

    static int Floor(float value) => (int)MathF.Floor(value);
}
