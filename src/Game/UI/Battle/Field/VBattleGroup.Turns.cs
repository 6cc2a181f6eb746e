/*
 * Leads each action of the battle from its announcement to its end. MyAttack or EnemyAttack picks
 * a unit, TurnAttack has the rules begin its turn, and after the opening effects DelayedNpcAction
 * lets it strike. OnNpcAtkComplateEvent then starts the reactions; reports to
 * OnNpcDefenseComplateEvent lower _defenceCnt, and at 0 FinishAction settles the result. If the
 * battle goes on, a coroutine starts an extra action or hands over to the other side. The steps
 * share _attNpc and _skillTargetNpcList, so InitNpc must empty the list before InitAttackTarget
 * fills it.
 */
namespace Tamberlow.UI;

// How a turn is taken and shown.
public partial class VBattleGroup
{
    const float BeforeTitle = 0.1f, TitleTime = 1.2f;

    protected bool _isMyTurn = true;

    /// <summary>Who acts, and whom the action reaches.</summary>
    protected VBattleNpc? _attNpc;
    protected readonly List<VBattleNpc> _skillTargetNpcList = [];

    /// <summary>Troops that have not yet been seen to the end of the action.</summary>
    int _defenceCnt;

    /// <summary>What the effects that were just shown ask for, and what the next action waits because of them.</summary>
    protected float _effectDealy, timeDelayedCurrentTurn;

    protected VoGdSkillEffect? _skillEffect { get; set; }

    public virtual List<VBattleNpc> GetTarget(VBattleNpc actor) => _skillTargetNpcList;

    /// <summary>The next unit of the left side takes its turn.</summary>
    protected virtual void MyAttack()
    {
        _isMyTurn = true;
        StartTurnOf(Attackers!, PlayerUnitList);
    }

    protected virtual void EnemyAttack()
    {
        _isMyTurn = false;
        StartTurnOf(Defenders!, EnemyNpcList);
    }

    void StartTurnOf(BattleSide side, List<VBattleNpc> troops)
    {
        if (Result != Battle.Running)
            return;
        // What the last effects ask for is spent once: it is added here and then cleared, so that
        // a later turn does not wait for it again.
        var delay = Config.BattleTurnDelay + timeDelayedCurrentTurn;
        timeDelayedCurrentTurn = 0;
        // A side with no unit to move still goes through FinishAction, so the result is checked
        // and the battle does not stop here.
        if (side.NextUnit() is { } unit)
            StartTask(TurnAttack(troops.Find(troop => troop.Unit == unit)!, delay));
        else
            FinishAction();
    }

    protected virtual IEnumerator<IWait?> TurnAttack(VBattleNpc npc, float time)
    {
        if (IsOpenResultPanel)
            yield break;
        yield return Wait.Seconds(time / Pace);
        InitNpc(true);
        // The rules must begin the turn first, since InitAttackTarget reads the actor, the targets
        // and the skill from Battle.
        Battle!.StartTurn(npc.Unit!);
        OnTurnCount?.Invoke(Battle.TurnCount);
        InitAttackTarget();
        // A stunned unit gets no title, even for a spirit attack, and goes straight to its opening
        // effects.
        if (npc.Unit!.IsSpiritAttack && !npc.Unit.Effects.HadEffect(EffectType.Stun))
            StartTask(PlaySkillTitle(npc));
        else
            PlayEffectForTiming(_attNpc!, EffectTiming.OnAttackStart, true);
    }

    IEnumerator<IWait?> PlaySkillTitle(VBattleNpc npc)
    {
        yield return Wait.Seconds(BeforeTitle / Pace);
        // Restarts the count of the watch without changing the step, so the time before the title
        // is not added to the title's own.
        Progress();
        _skillNameAction.ShowFullscreen(npc.IsEnemy, L10N.GetLang(Battle!.HeroSkill.Name), npc.HeroImgName, npc.GetUnitSpriteName());
        yield return Wait.Seconds(TitleTime / Pace);
        if (!IsOpenResultPanel)
            PlayEffectForTiming(_attNpc!, EffectTiming.OnAttackStart, true);
    }

    /// <summary>Everybody is ready for the next action.</summary>
    protected void InitNpc(bool resetAnimCounter)
    {
        Progress();
        ClearAttackTargetList();
        foreach (var unit in GetMyNpcList())
            unit.ResetForNextTurn(resetAnimCounter);
        foreach (var unit in GetEnemyNpcList())
            unit.ResetForNextTurn(resetAnimCounter);
    }

    protected void ClearAttackTargetList()
    {
        foreach (var target in _skillTargetNpcList)
            target.OrNull()?.ClearTargetGrid();
        foreach (var cell in gridListPlayer.Concat(gridListEnemy))
        {
            cell.SetOnTarget(false);
            cell.SetOnFriendlyTarget(false);
        }
        _skillTargetNpcList.Clear();
    }

    /// <summary>Marks who acts and whom the rules have chosen.</summary>
    protected virtual void InitAttackTarget()
    {
        _attNpc = Find(Battle!.AttNpc!)!;
        // One report ends the action if the blow has no effect; otherwise OnNpcAtkComplateEvent
        // sets the real number.
        _defenceCnt = 1;
        _skillEffect = SkillEffectData.Instance.Find(Battle.HeroSkill.EffectName);
        _attNpc.SkillEffect = _skillEffect;
        _attNpc.SetAttack();
        foreach (var unit in Battle.Targets)
        {
            // A target without a troop is passed over, while the actor must have one.
            if (Find(unit) is not { } target)
                continue;
            _skillTargetNpcList.Add(target);
            if (target.IsEnemy == _attNpc.IsEnemy)
                target.SetFriendlyTargetGrid();
            else
                target.SetDefenseTargetGrid();
            target.Attacker = _attNpc;
            target.SkillEffect = _skillEffect;
        }
        if (detailedGrid)
            ShowAim();
        if (_skillEffect is not null)
            NPCEffectManager.SetEffect(_skillEffect, _attNpc);
    }

    /// <summary>An arrow hangs over whom the action aims at, and the ground is lit as far as it reaches.</summary>
    void ShowAim()
    {
        foreach (var unit in Battle!.Aims)
            Find(unit)?.SetTargetArrow(unit.IsEnemy != _attNpc!.IsEnemy);
        foreach (var (isEnemy, place) in Battle.GetPlacesAround())
        {
            // Places count from 1 and cells from 0, so place 1 is cell 0.
            var cell = (isEnemy ? gridListEnemy : gridListPlayer)[place - 1];
            if (isEnemy == _attNpc!.IsEnemy)
                cell.SetOnFriendlyTarget(true);
            else
                cell.SetOnTarget(true);
        }
    }

    VBattleNpc? Find(BattleUnit unit) => (unit.IsEnemy ? GetEnemyNpcList() : GetMyNpcList()).Find(troop => troop.Unit == unit);

    /// <summary>Shows what belongs to a moment of the action on everybody whom it reaches, and on who acts.</summary>
    /// <param name="DoAction">who acts begins then</param>
    public virtual void PlayEffectForTiming(VBattleNpc actor, EffectTiming timing, bool DoAction)
    {
        var delay = 0f;
        foreach (var target in GetTarget(actor))
            Show(target);
        // An actor among its own targets was already shown in the loop, and must not be shown
        // twice.
        if (!GetTarget(actor).Contains(actor))
            Show(actor);
        if (DoAction)
            StartTask(DelayedNpcAction(delay, _attNpc!));

        void Show(VBattleNpc target)
        {
            PlayEffect(actor, timing, target);
            // PlayEffect overwrites _effectDealy at each call, so the actor's value is kept at
            // once; the delays of the others do not hold up the blow.
            if (target == actor)
                delay = _effectDealy;
            target.PlayEffectForTiming(timing);
        }
    }

    /// <summary>Shows what a skill does to a whole troop at a moment.</summary>
    public virtual void PlayEffect(VBattleNpc actor, EffectTiming timing, VBattleNpc target)
    {
        _effectDealy = 0;
        // The actor counts as Self and Ally, a foe as OtherTarget and Enemy. One shared flag is
        // enough below, so an effect meant for Ally also shows on the actor.
        var meant = (target == actor ? Target.Self : Target.OtherTarget) | (target.IsEnemy == actor.IsEnemy ? Target.Ally : Target.Enemy);
        foreach (var effect in _skillEffect?.Effects ?? [])
        {
            if (!effect.IsFor(timing, TargetScope.Group) || (effect.target & meant) == 0)
                continue;
            StartTask(NPCEffectManager.SpawnEffect(effect, target.Object));
            // The longest delay counts, not the sum: 0.2 and 0.5 give 0.5.
            _effectDealy = Math.Max(_effectDealy, effect.delayNpcAction);
        }
    }

    void PlayEffectAndAction(VBattleNpc actor, EffectTiming timing, VBattleNpc target)
    {
        PlayEffect(actor, timing, target);
        StartTask(DelayedNpcAction(_effectDealy, target));
    }

    protected virtual IEnumerator<IWait?> DelayedNpcAction(float time, VBattleNpc npc)
    {
        if (time > 0)
            yield return Wait.Seconds(time / Pace);
        if (IsOpenResultPanel)
            yield break;
        // The step tells GoOn what to make up for after a standstill. A troop that cannot attack
        // leaves it as it was and only restarts the count.
        Progress(npc.CanAttack ? Step.Striking : _step);
        npc.DoNpcAction();
    }

    /// <summary>The blow lands: the rules say what it does, and everybody takes it.</summary>
    public virtual void OnNpcAtkComplateEvent(VBattleNpc npc)
    {
        if (IsOpenResultPanel)
            return;
        Progress(Step.Reacting);
        // Without an effect only the actor is sent on, which fits the single report set in
        // InitAttackTarget.
        if (!Battle!.HasEffect)
        {
            npc.NpcDefense(false);
            return;
        }
        foreach (var target in _skillTargetNpcList)
            PlayEffect(npc, EffectTiming.OnAttackEnd, target);
        npc.PlayHitSound();
        if (!Battle.IsTargetNpcHasSelf)
            PlayEffect(npc, EffectTiming.OnAttackEnd, npc);
        PlaySpiritSounds(Battle.HeroSkill);
        if (WeightOf(npc) is > 0 and var weight)
            OnHeavyBlowEvent?.Invoke(weight);
        Battle.ProcessAttack();

        VBattleNpc[] reacting = Battle.IsTargetNpcHasSelf ? [.. _skillTargetNpcList] : [.. _skillTargetNpcList, npc];
        // Set before any reaction starts, so that no report is taken from the old count. Three
        // targets and an actor outside them make 4.
        _defenceCnt = reacting.Length;
        foreach (var unit in reacting)
            PlayEffectAndAction(npc, EffectTiming.OnHitStart, unit);
    }

    void PlaySpiritSounds(VoGdSkill skill)
    {
        // At most one of the two sounds plays, because this one needs a value below 0 and the
        // other needs the same value to be exactly 0.
        if (skill.EnemySpiritDownID != 0 && skill.EnemySpiritDownValue < 0)
            AudioManager.Instance.PlayCombatSound(this, "Combat_SpritDown");
        if (skill.ArmySpiritUpID != 0 && skill.ArmySpiritUpValue > 0 && skill.EnemySpiritDownValue == 0)
            AudioManager.Instance.PlayCombatSound(this, "Combat_SpritUp");
    }

    /// <summary>A troop has been seen to the end of the action.</summary>
    public virtual void OnNpcDefenseComplateEvent(VBattleNpc attacker)
    {
        if (IsOpenResultPanel)
            return;
        Progress();
        _defenceCnt--;
        // Only exactly 0 finishes the action. GoOn sets the count to 0 when it gives up waiting,
        // so a report that comes late makes it -1 and does not finish the same action twice.
        if (_defenceCnt == 0)
            FinishAction();
    }

    /// <summary>Who has fallen leaves; the battle goes on, or is decided.</summary>
    void FinishAction()
    {
        // From here on a standstill makes GoOn reset the counter instead of finishing the action a
        // second time.
        Progress(Step.Telling);
        if (CheckResult() == Battle.Running)
            StartTask(OnNpcDefenseComplateEventCorutine(_attNpc!));
        else
            OnBattleResultAction();
    }

    /// <summary>
    /// Asking for the result also takes the fallen off both lists. Once Result is no longer
    /// Running, StartTurnOf begins no more turns.
    /// </summary>
    public int CheckResult()
    {
        Result = Battle!.CheckResult();
        Leave(EnemyNpcList, Defenders!);
        Leave(PlayerUnitList, Attackers!);
        return Result;
    }

    static void Leave(List<VBattleNpc> troops, BattleSide side)
    {
        foreach (var troop in troops)
            if (!side.Units.Contains(troop.Unit!))
                troop.CleanupBeforeDestroy();
        // Removed only after the loop, since a list may not change while it is being walked
        // through.
        troops.RemoveAll(troop => !side.Units.Contains(troop.Unit!));
    }

    /// <summary>When all words are told, the turn goes on with another action or ends.</summary>
    protected virtual IEnumerator<IWait?> OnNpcDefenseComplateEventCorutine(VBattleNpc attacker)
    {
        while (!CounterAnimator.CanProceed())
            yield return Wait.EndOfFrame;
        timeDelayedCurrentTurn = 0;
        // Distinct keeps an actor that is its own target from showing its effect twice. The
        // longest delay among them all is kept for the next action.
        foreach (var unit in _skillTargetNpcList.Append(attacker).Distinct())
        {
            PlayEffect(attacker, EffectTiming.OnHitEnd, unit);
            timeDelayedCurrentTurn = Math.Max(timeDelayedCurrentTurn, _effectDealy);
        }
        // On false the extra action is already planned, and passing the turn on as well would set
        // two actions going at once.
        if (!OnNpcDefenseComplateEventResolution())
            yield break;
        while (!CounterAnimator.CanProceed())
            yield return Wait.EndOfFrame;
        if (_isMyTurn)
            EnemyAttack();
        else
            MyAttack();
    }

    /// <summary>True when the turn is over; false when somebody strikes back or a skill brings on the next.</summary>
    protected virtual bool OnNpcDefenseComplateEventResolution()
    {
        if (!Battle!.StartExtraAction())
            return true;
        // The extra action belongs to the same turn: targets are cleared and marked anew, but the
        // title and the OnAttackStart effects are left out.
        InitNpc(false);
        InitAttackTarget();
        if (!Battle.IsCounterAttack && !_attNpc!.DeferAnimation)
            _attNpc.animCounter.SetSimpleStatusText("Combo");
        // The sum is taken before the next line clears the delay; DelayedNpcAction divides it by
        // Pace.
        StartTask(DelayedNpcAction(Config.BattleCounterDelay + timeDelayedCurrentTurn, _attNpc!));
        timeDelayedCurrentTurn = 0;
        return false;
    }
}
