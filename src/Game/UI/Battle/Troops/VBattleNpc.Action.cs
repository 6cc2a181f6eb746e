namespace Tamberlow.UI;

// The unit's share of a step: it tells the rules to take it, and shows what they say.
public sealed partial class VBattleNpc
{
    const float ReportAfterMiss = 0.4f;

    /// <summary>Figures that stand, those that have fallen without being seen to, and of these the ones that fell before their own blow.</summary>
    public int LiveArmyCnt { get; private set; }
    public int DyingArmyCnt { get; private set; }
    public int DyingArmyCntOnAttack { get; private set; }

    public bool IsAttackNpc { get; private set; }
    public bool CanAttack { get; private set; }
    public bool HadAttack { get; private set; }
    public bool IsTargetNpcAlly { get; private set; }
    public bool IsTargetNpcEnemy { get; private set; }

    public VBattleNpc? Attacker { get; set; }
    public VoGdSkillEffect? SkillEffect { get; set; }

    /// <summary>The unit has got its share of the action.</summary>
    public bool HasTakenPart { get; private set; }

    bool bPlayHitAnim;

    public bool IsAlive => LiveArmyCnt > 0;

    /// <summary>Ready for the next action. The rules do the same for their unit.</summary>
    public void ResetForNextTurn(bool resetAnimCounter)
    {
        Attacker = null;
        SkillEffect = null;
        bPlayHitAnim = false;
        HasTakenPart = false;
        ClearAttack();
        ClearTargetGrid();
        effectManager?.OnCounterShow();
        if (resetAnimCounter)
            animCounter.ResetIndex();
    }

    public void SetAttack()
    {
        IsAttackNpc = true;
        CanAttack = true;
        HadAttack = false;
        IsTargetNpcAlly = true;
        _myGrid?.SetMyTurn(true);
        _myPortrait?.SetMyTurn(true);
    }

    public void ClearAttack()
    {
        IsAttackNpc = CanAttack = IsTargetNpcAlly = false;
        _myGrid?.SetMyTurn(false);
        _myPortrait?.SetMyTurn(false);
    }

    public void SetFriendlyTargetGrid()
    {
        IsTargetNpcAlly = true;
        _myGrid?.SetOnFriendlyTarget(true);
        if (!IsAttackNpc)
            _myPortrait?.SetOnFriendlyTarget(true);
    }

    public void SetDefenseTargetGrid()
    {
        IsTargetNpcEnemy = true;
        _myGrid?.SetOnTarget(true);
        _myPortrait?.SetOnTarget(true);
    }

    public void ClearTargetGrid()
    {
        IsTargetNpcAlly = IsTargetNpcEnemy = false;
        _myGrid?.SetOnTarget(false);
        _myGrid?.SetOnFriendlyTarget(false);
        _myPortrait?.SetOnTarget(false);
        targetArrowHolder.SetActive(false);
    }

    public void SetTargetArrow(bool isHostileArrow)
    {
        targetArrow!.SpriteName = isHostileArrow ? "icon_AttackTarget_enemy" : "icon_AttackTarget_ally";
        targetArrowHolder.SetActive(true);
    }

    /// <summary>The moment has come to act, or to feel what another one did.</summary>
    public void DoNpcAction()
    {
        if (CanAttack && IsAttackNpc)
        {
            CanAttack = false;
            NpcAttack();
        }
        else if ((Unit!.NPCDefanceStatus & (NPCDefanceStatus.Miss | NPCDefanceStatus.Resist)) != 0)
            StandBy();
        else
            NpcDefense(false);
    }

    void NpcAttack()
    {
        bSentEvent = false;
        var isAlive = Unit!.ProcessDamageStatus();
        FallBeforeBlow();
        if (!isAlive)
        {
            animCounter.Play();
            if (deadAnimCnt == 0)
                FinishDeath();
        }
        else if (!Unit.IsStunned)
            Strike();
        else
            StandBy();
    }

    /// <summary>Poison and fire may fell some before the unit gets to its blow.</summary>
    void FallBeforeBlow()
    {
        if (DyingArmyCnt == 0)
            return;
        if (IsAlive)
            DyingArmyCntOnAttack = DyingArmyCnt;
        PlayUnitDie(DyingArmyCnt);
    }

    void Strike()
    {
        HadAttack = true;
        animCounter.Play();
        if (Unit!.IsSpiritAttack)
            SetSpritFullEffect(false);
        PlayAttack();
    }

    /// <summary>The rules let the unit act in a turn that is shown when it is over.</summary>
    public void ActLater()
    {
        SetAttack();
        HadAttack = !Unit!.IsStunned;
    }

    /// <summary>Nothing happens to the unit, which takes a moment to see.</summary>
    void StandBy()
    {
        NpcDefense(true);
        StartTask(PlayWaitAni(Config.BattleNPCActionDelay));
        StartTask(DelayedDefenseAction(ReportAfterMiss));
    }

    /// <summary>Takes what the action brought.</summary>
    /// <param name="skipAction">the soldiers do not react</param>
    public void NpcDefense(bool skipAction)
    {
        bSentEvent = false;
        HasTakenPart = true;
        var unit = Unit!;
        bPlayHitAnim = (unit.NPCDefanceStatus & NPCDefanceStatus.NormalDefance) != 0 || unit.Damage > unit.Heal;
        unit.NpcDefense();
        SetStatus();
        if (animCounter.IsEmpty && !IsAttackNpc)
            animCounter.SetNumberText("Attack", "0");
        animCounter.Play();
        if (!skipAction)
            PlayHitAnimation();
    }

    /// <summary>Says in a word what has become of the action.</summary>
    void SetStatus()
    {
        var defence = Unit!.NPCDefanceStatus;
        if (Unit.NPCAttackStatus == NPCAttackStatus.AttackFail)
            Say("Fail", "Combat_Fail");
        if ((defence & NPCDefanceStatus.Miss) != 0)
            Say("Miss", "Combat_Miss");
        if ((defence & NPCDefanceStatus.Resist) != 0)
            Say("Resist", "Combat_Block");
        if ((defence & NPCDefanceStatus.CounterAttack) != 0)
            Say("Counter", "Combat_Counter");

        void Say(string word, string sound)
        {
            animCounter.SetSimpleStatusText(word);
            AudioManager.Instance.PlayCombatSound(this, sound);
        }
    }

    public void SetSpritFullEffect(bool flg)
    {
        if (!DeferAnimation)
            effectManager?.SetEffect("SpiritFull", flg);
    }

    public void SetEffectColor(string effect)
    {
        if (ColorTemplateConfig.Instance.Get($"AddEffect_{effect}") is not { } template)
            return;
        foreach (var figure in animControllers)
            if (figure.Alive)
                figure.Object.Get<UnitEffectMaterialController>()?.SetBaseColor(template.Color);
    }

    void Listen()
    {
        Forget();
        Unit!.HealthChanged += OnHealthChanged;
        Unit.SpiritChanged += OnSpiritChanged;
    }

    void Forget()
    {
        if (Unit is null)
            return;
        Unit.HealthChanged -= OnHealthChanged;
        Unit.SpiritChanged -= OnSpiritChanged;
    }

    void OnHealthChanged(string cause, int healthDt, int delta, int turnCount)
    {
        OnHpChangeEvent?.Invoke(CurSoldierPercent, delta);
        animCounter.SetTurnAndNumberText(cause, turnCount, CommonUtil.ConvNumToStr(Math.Abs(healthDt)), 0);
        if (healthDt >= 0)
            return;
        UnitDieCheck();
        bPlayHitAnim |= DeferAnimation;
        if (!DeferAnimation && cause is "Attack" or "Critical")
            PlayUnitDie(DyingArmyCnt);
    }

    /// <summary>Figures fall as the troop shrinks, the last first. Nobody gets up again.</summary>
    void UnitDieCheck()
    {
        var alive = (int)MathF.Ceiling(CurSoldierPercent * units.Count);
        var fallen = Math.Max(0, LiveArmyCnt - alive);
        LiveArmyCnt -= fallen;
        DyingArmyCnt += fallen;
    }

    void OnSpiritChanged(int change)
    {
        OnSpiritChangeEvent?.Invoke(FightingSpirit / 100f);
        if (DeferAnimation)
            return;
        animCounter.SetNumberText("Spirit", change > 0 ? $"+{change}" : $"{change}");
        if (heroSkill is not null)
            SetSpritFullEffect(FightingSpirit > 99);
    }
}
