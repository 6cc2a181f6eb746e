/*
 * Plays one turn of a ring in two waves, after the rules have settled the whole of it. Decide runs
 * the rules, which report back to Record; that files one entry for each acting figure, with its
 * effect, skill name and targets. PlayAttacks then starts the blows and PlayDefences the
 * reactions, while ShowTurn waits after each until the figures' completion calls have brought a
 * counter down or the deadline passes. The entries last until the next Decide. March brings troops
 * in or out, and its expected end holds back the next turn.
 */
using System.Numerics;
using static Tamberlow.Data.BoardGroup;

namespace Tamberlow.UI;

// How a turn is shown after it was decided.
public sealed partial class VMultiBattleGroup
{
    /// <summary>
    /// Both hold for pace 1 and are divided by Pace where they are used: at pace 2 a march takes
    /// 0.45 and a burial 0.4.
    /// </summary>
    const float MarchTime = 0.9f, BurialTime = 0.8f;

    /// <summary>Longer than the slowest blow. Then what was not seen counts as seen.</summary>
    const double Patience = 4;

    /// <summary>What a unit did in the turn: once or several times, it strikes once.</summary>
    sealed class DelayedSkillDef(VBattleNpc actor)
    {
        public readonly VBattleNpc _actor = actor;
        public readonly List<VBattleNpc> _targets = [];
        public VoGdSkillEffect? _skillEffect;
        /// <summary>
        /// Stays empty unless a spirit attack was chosen, and then no title is shown.
        /// </summary>
        public string _skillName = "";
    }

    readonly List<DelayedSkillDef> _delayedSkillEffects = [];

    /// <summary>Who has already flinched or fallen in this turn.</summary>
    readonly HashSet<VBattleNpc> _defencePlayedNpcs = [];

    /// <summary>
    /// Figures still striking and still reacting. The completion events lower them, and one that
    /// comes after the wait was given up can push a count below zero, so the waits test for less
    /// than 1.
    /// </summary>
    int _attackCnt, _defenceCnt;
    double _deadline, _arrival;

    /// <summary>The ring has not yet shown its share of the turn.</summary>
    public bool IsBusy { get; private set; }

    public override List<VBattleNpc> GetTarget(VBattleNpc actor) => Find(actor)?._targets ?? [];

    /// <summary>Has the rules take the turn, and shows it.</summary>
    public void PlayTurn(MultiBattle battle) => StartTask(ShowTurn(battle));

    IEnumerator<IWait?> ShowTurn(MultiBattle battle)
    {
        IsBusy = true;
        while (Clock.Now < _arrival)
            yield return null;
        Decide(battle);
        PlayAttacks();
        yield return Wait.Until(() => _attackCnt < 1 || IsTooLate("blows"));
        PlayDefences();
        yield return Wait.Until(() => _defenceCnt < 1 || IsTooLate("wounds"));
        // Cleared before the fallen fade, so the fading does not hold up the next turn.
        IsBusy = false;
        if (_isFirst is not null)
            PaleTheFallen();
    }

    /// <summary>In a crowd, whoever lies there must not be taken for one who fights.</summary>
    void PaleTheFallen()
    {
        const float Pale = 0.2f;
        foreach (var unit in PlayerUnitList.Concat(EnemyNpcList))
        {
            // The Panel also marks a figure as already paled, so its fade is not started again
            // after each later turn.
            if (unit.IsAlive || unit.Object.Get<Panel>() is not null)
                continue;
            unit.Object.Add<Panel>();
            TweenAlpha.Begin(unit.Object, BurialTime / Pace, Pale);
        }
    }

    void Decide(MultiBattle battle)
    {
        foreach (var unit in PlayerUnitList)
            unit.ResetForNextTurn(true);
        foreach (var unit in EnemyNpcList)
            unit.ResetForNextTurn(true);
        _delayedSkillEffects.Clear();
        _defencePlayedNpcs.Clear();
        // Record is hooked up only if nothing is yet, and must be in place before PlayTurn, which
        // fills the entries cleared above.
        _group.Battle!.Told ??= Record;
        battle.PlayTurn(_group);
        // One deadline serves both waits and does not shrink with Pace. If the blows use it up,
        // the wait for the wounds ends at once too.
        _deadline = Clock.Now + Patience;
    }

    /// <summary>A unit has chosen what to do: it strikes, strikes back, or goes on.</summary>
    void Record(BattleMoment moment)
    {
        var battle = _group.Battle!;
        if (moment != BattleMoment.Chosen || Find(battle.AttNpc!) is not { } actor)
            return;
        // A figure that acts again adds to its entry: first at X, then at X and Y, gives the
        // targets X, Y and a single strike. The effect is that of the last choice.
        if (Find(actor) is not { } record)
        {
            record = new(actor);
            _delayedSkillEffects.Add(record);
        }
        record._skillEffect = SkillEffectData.Instance.Find(battle.HeroSkill.EffectName);
        if (battle.AttNpc!.IsSpiritAttack)
            record._skillName = L10N.GetLang(battle.HeroSkill.Name);
        actor.ActLater();
        foreach (var unit in battle.Targets)
        {
            if (Find(unit) is not { } target || record._targets.Contains(target))
                continue;
            record._targets.Add(target);
            if (target.IsEnemy == actor.IsEnemy)
                target.SetFriendlyTargetGrid();
            else
                target.SetDefenseTargetGrid();
        }
    }

    void PlayAttacks()
    {
        _attackCnt = 0;
        // Reset here and not in PlayDefences, because a figure that cannot strike reacts already
        // in the loop below and is counted then.
        _defenceCnt = 0;
        foreach (var record in _delayedSkillEffects)
        {
            var actor = record._actor;
            if (record._skillName.Length > 0 && !IsSilent)
                (actor.IsEnemy ? _enemySkillNameAction : _skillNameAction).ShowPersonal(actor.IsEnemy, record._skillName);
            if (record._skillEffect is { } effect)
                NPCEffectManager.SetEffect(effect, actor);
            actor.SkillEffect = record._skillEffect;
            if (actor.CheckCanPlayAttack())
            {
                _attackCnt++;
                actor.PlayAttack();
            }
            else
                PlayDefence(actor, record._skillEffect);
        }
    }

    /// <summary>
    /// If A hits X and Y, and B hits X, the effect is played three times, but X, Y, A and B react
    /// once each, so four completions are awaited.
    /// </summary>
    void PlayDefences()
    {
        foreach (var record in _delayedSkillEffects)
        {
            record._actor.PlayHitSound();
            foreach (var target in record._targets)
            {
                PlayEffect(record._actor, EffectTiming.OnHitStart, target);
                PlayDefence(target, record._skillEffect);
            }
            PlayDefence(record._actor, record._skillEffect);
        }
        for (var side = Attacking; side <= Defending; side++)
        {
            // The rules changed the soldiers back in Decide; the bars and the listeners of HpShown
            // learn of it only now, when the blows have been seen. An empty side is passed over.
            if (_troops[side] is not { } troop)
                continue;
            (side == Attacking ? _myComponent : _enemyComponent).SetHP(troop);
            HpShown?.Invoke(troop);
        }
    }

    void PlayDefence(VBattleNpc unit, VoGdSkillEffect? effect)
    {
        // The first call in a turn wins, and its effect is the one the figure keeps; later calls
        // neither replay nor count.
        if (!_defencePlayedNpcs.Add(unit))
            return;
        _defenceCnt++;
        unit.SkillEffect = effect;
        unit.PlayDefence();
    }

    public override void OnNpcAtkComplateEvent(VBattleNpc npc) => _attackCnt--;

    public override void OnNpcDefenseComplateEvent(VBattleNpc attacker) => _defenceCnt--;

    /// <summary>Shows what belongs to the record of who acts.</summary>
    public override void PlayEffect(VBattleNpc actor, EffectTiming timing, VBattleNpc target)
    {
        // Many act in the same turn, so the inherited field is set to this actor's effect just
        // before the base method runs.
        _skillEffect = Find(actor)?._skillEffect;
        base.PlayEffect(actor, timing, target);
    }

    /// <summary>A motion without its marks or a missile that is lost holds nobody up.</summary>
    bool IsTooLate(string what)
    {
        if (Clock.Now < _deadline)
            return false;
        Log.Warning($"Ring {GroupNo} of the board has waited in vain for {what}.");
        // Asked only while a count is still open; besides answering, it makes every figure of the
        // ring give up its motion.
        foreach (var unit in PlayerUnitList.Concat(EnemyNpcList))
            unit.GiveUp();
        return true;
    }

    /// <summary>Comes up to the ring, or goes away from it and is seen no more.</summary>
    IEnumerator<IWait?> March(List<VBattleNpc> units, Vector2 way, bool leaves)
    {
        var start = Clock.Now;
        var troops = units.ToArray();
        // Only an arriving troop delays the next turn; one that leaves walks off while the fight
        // goes on.
        _arrival = leaves ? _arrival : start + MarchTime / Pace;
        foreach (var unit in troops)
            unit.SetMood("WALK");
        for (var share = 0f; share < 1; )
        {
            // Capped at 1, so the last step puts an arriving figure exactly on its place, whatever
            // the frame rate.
            share = Math.Min((float)(Clock.Now - start) * Pace / MarchTime, 1);
            var left = leaves ? share : 1 - share;
            foreach (var unit in troops)
                unit.TroopSet.Position = new Vector3(way * left, 0) / unit.Object.Scale.X;
            yield return null;
        }
        foreach (var unit in troops)
        {
            if (leaves)
                Remove(unit);
            else
                unit.SetMood("IDLE");
        }
    }

    DelayedSkillDef? Find(VBattleNpc actor)
    {
        foreach (var record in _delayedSkillEffects)
        {
            if (record._actor == actor)
                return record;
        }
        return null;
    }

    /// <summary>
    /// Looks only on the unit's own side, and gives null if no figure stands for it; Record then
    /// leaves that unit out.
    /// </summary>
    VBattleNpc? Find(BattleUnit unit)
    {
        foreach (var troop in unit.IsEnemy ? EnemyNpcList : PlayerUnitList)
        {
            if (troop.Unit == unit)
                return troop;
        }
        return null;
    }

    /// <summary>The board watches over its rings itself.</summary>
    protected override void OnFrame() { }
}
