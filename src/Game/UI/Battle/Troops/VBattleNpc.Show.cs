namespace Tamberlow.UI;

// What the soldiers do and how long it takes. Each step, the group is told once that all has been seen.
public sealed partial class VBattleNpc
{
    /// <summary>The longest that a figure hesitates to flinch or fall, and the moment of silence before the last ones do.</summary>
    const float delayDie = 0.14f, Stillness = 0.25f;

    /// <summary>How far a blow pushes a troop back.</summary>
    const float Pushed = 26;

    /// <summary>One in so many leaves his body on the field.</summary>
    const int Traces = 5;

    const int HitsHeardFromMissiles = 3;
    const float BetweenHits = 0.08f;

    /// <summary>What the effects that were just shown ask the next step to wait.</summary>
    public float EffectDealy { get; private set; }

    /// <summary>Blows that began and ended, missiles that left and arrived.</summary>
    int cnt0, cnt, proj0, proj;

    /// <summary>Figures that flinch, and those that have; figures that fall, and those that have.</summary>
    int eff2Cnt1, eff2Cnt2, deadAnimCnt, deadAnimPlayed;

    double projFiredTime, defAnimStartTime;
    bool bSentEvent, bOnAttackTriggered, playedSoundAttack, playedSoundProjectile;
    NPCProjectileManager.ProjectileSet? AllyProjSet, EnemyProjSet;

    /// <summary>Who still waits for a missile: each target gets one before any gets a second.</summary>
    readonly List<VBattleNpc> TargetAllies = [], TargetEnemies = [];

    /// <summary>The death has been seen to its end.</summary>
    public bool IsDeadAnimPlayed { get; private set; }

    /// <summary>Has all who stand do something that nobody waits for.</summary>
    public void SetMood(string trigger)
    {
        foreach (var figure in FindControllers())
            figure.Play(trigger, 0, delayDie);
    }

    /// <summary>Waits no more for what was to be shown.</summary>
    public void GiveUp()
    {
        StopAllTasks();
        bSentEvent = true;
    }

    public bool CheckCanPlayAttack() => HadAttack && IsAlive;

    public void PlayEffectForTiming(EffectTiming timing)
    {
        foreach (var figure in animControllers)
            if (figure.Alive)
                PlayEffect(timing, figure);
    }

    void PlayEffect(EffectTiming timing, AnimDelegateController figure)
    {
        EffectDealy = 0;
        foreach (var effect in SkillEffect?.Effects ?? [])
        {
            if (!effect.IsFor(timing, TargetScope.Unit) || !IsMeant(effect.target))
                continue;
            figure.StartTask(NPCEffectManager.SpawnEffect(effect, figure.Object));
            EffectDealy = Math.Max(EffectDealy, effect.delayNpcAction);
        }
    }

    bool IsMeant(Target target) =>
        (target & (IsAttackNpc ? Target.Self : Target.OtherTarget)) != 0 || IsTargetNpcAlly && (target & Target.Ally) != 0
        || IsTargetNpcEnemy && (target & Target.Enemy) != 0;

    /// <summary>Every soldier strikes. False when nobody can, which in a battle of many shows the defence instead.</summary>
    public bool PlayAttack()
    {
        if (DeferAnimation)
        {
            if (!CheckCanPlayAttack())
            {
                PlayDefence();
                return false;
            }
            HadAttack = false;
            animCounter.Play(true);
        }
        cnt0 = 0;
        cnt = 0;
        proj0 = 0;
        proj = 0;
        projFiredTime = Clock.Now;
        bSentEvent = bOnAttackTriggered = playedSoundAttack = playedSoundProjectile = false;
        AllyProjSet = null;
        EnemyProjSet = null;
        TargetAllies.Clear();
        TargetEnemies.Clear();
        foreach (var figure in animControllers)
            if (figure is { Alive: true, isDeadPlaying: false })
                StartBlow(figure);
        if (cnt0 > 0)
            StartTask(PlayAttackSound(EffectDealy));
        if (cnt0 == 0)
            StartTask(DelayedAttackAction(0));
        else if (npm is null && battleGroup?.GetTarget(this) is { } targets && targets.Exists(target => target.IsEnemy != IsEnemy))
            LeapForward(targets);
        return true;
    }

    /// <summary>Who strikes with a blade goes up to the nearest enemy that it means, and passes before those who stand in the way.</summary>
    void LeapForward(List<VBattleNpc> targets)
    {
        const float Nearer = -19, Highest = 52, Steepness = 0.1f;
        var reach = DeferAnimation ? 90 : 200;
        var nearest = targets.Where(target => target.IsEnemy != IsEnemy).MinBy(target => (target.Object.Position - Object.Position).LengthSquared())!;
        var way = nearest.Object.Position - Object.Position;
        way.X += IsEnemy ? reach : -reach;
        TroopSet.Position = new(0, 0, Nearer);
        var blow = animControllers.Find(figure => figure.Alive)?.Blow ?? 0;
        var height = IsHeavy ? 0 : Math.Min(Highest, way.Length() * Steepness);
        TroopMove.Charge(this, new(way.X, way.Y), height, blow, battleGroup!.Pace).Finished = () => TroopSet.Position = default;
    }

    /// <summary>Beasts and engines neither leap nor give way.</summary>
    bool IsHeavy => GetUnitTransform()?.type is UnitSizeType.LARGE or UnitSizeType.EXTRALARGE;

    void StartBlow(AnimDelegateController figure)
    {
        figure._onAttack_Projectile = FireProjectile;
        figure._onAttack = OnAttack;
        figure._onEnd = OnAttackEnd;
        PlayEffect(EffectTiming.OnAttackStart, figure);
        if (figure.Play(ATTACK, EffectDealy))
            cnt0++;
    }

    /// <summary>The first weapon comes down for all of them.</summary>
    void OnAttack(AnimDelegateController figure)
    {
        if (bOnAttackTriggered)
            return;
        bOnAttackTriggered = true;
        battleGroup?.PlayEffectForTiming(this, EffectTiming.OnAttack, false);
    }

    void FireProjectile(AnimDelegateController figure, bool alongYAxis)
    {
        if (Unit!.NPCAttackStatus == NPCAttackStatus.AttackFail || npm is null || SkillEffect is null)
            return;
        PlayProjectileSound();
        if (proj0 == 0)
        {
            projFiredTime = Clock.Now;
            AllyProjSet = npm.SetProjectile(SkillEffect.AllyProjectileSet);
            EnemyProjSet = npm.SetProjectile(SkillEffect.EnemyProjectileSet);
        }
        foreach (var component in figure.Object.Components)
        {
            if (component is not NPCProjectileManager launcher)
                continue;
            Shoot(launcher, AllyProjSet, TargetAllies, atEnemies: false, alongYAxis);
            Shoot(launcher, EnemyProjSet, TargetEnemies, atEnemies: true, alongYAxis);
        }
    }

    void Shoot(NPCProjectileManager launcher, NPCProjectileManager.ProjectileSet? missiles, List<VBattleNpc> waiting, bool atEnemies, bool alongYAxis)
    {
        if (missiles is null)
            return;
        if (waiting.Count == 0)
            waiting.AddRange(battleGroup!.GetTarget(this).Where(target => target.IsEnemy != IsEnemy == atEnemies));
        if (waiting.Count == 0)
            return;
        var place = Random.Shared.Next(waiting.Count);
        var figures = waiting[place].animControllers.FindAll(figure => figure.Alive);
        waiting.RemoveAt(place);
        if (figures.Count > 0 && figures[Random.Shared.Next(figures.Count)].Object.GetBelow<Figure>() is { } aim
            && launcher.FireProjectile(this, missiles, aim, alongYAxis) is not null)
            proj0++;
    }

    /// <summary>A missile has arrived, or is lost.</summary>
    public void OnProjectileHit()
    {
        proj++;
        CheckAttackEnd();
    }

    void OnAttackEnd(AnimDelegateController figure)
    {
        cnt++;
        figure._onAttack_Projectile = null;
        figure._onAttack = null;
        figure._onEnd = null;
        PlayEffect(EffectTiming.OnAttackEnd, figure);
        CheckAttackEnd();
    }

    void CheckAttackEnd()
    {
        if (Unit!.IsSpiritAttack)
            SetSpritFullEffect(false);
        if (cnt0 == cnt && proj0 == proj)
            StartTask(DelayedAttackAction((float)(EffectDealy - (Clock.Now - projFiredTime))));
    }

    IEnumerator<IWait?> DelayedAttackAction(float delay)
    {
        if (bSentEvent)
            yield break;
        bSentEvent = true;
        yield return delay > 0 ? Wait.Seconds(delay) : null;
        battleGroup?.OnNpcAtkComplateEvent(this);
    }

    IEnumerator<IWait?> DelayedDefenseAction(float delay)
    {
        if (bSentEvent)
            yield break;
        bSentEvent = true;
        yield return delay > 0 ? Wait.Seconds(delay) : null;
        battleGroup?.OnNpcDefenseComplateEvent(Attacker ?? this);
    }

    /// <summary>Who was struck flinches. Whose last soldiers fall is seen to by their death.</summary>
    void PlayHitAnimation()
    {
        var standing = animControllers.FindAll(figure => figure is { Alive: true, isDeadPlaying: false });
        if (!bPlayHitAnim)
        {
            foreach (var figure in standing)
                PlayEffect(EffectTiming.OnHitStart, figure);
            StartTask(PlayWaitAni(EffectDealy));
            StartTask(DelayedDefenseAction(EffectDealy + Config.BattleNPCActionDelay));
            return;
        }
        bPlayHitAnim = false;
        eff2Cnt1 = 0;
        eff2Cnt2 = 0;
        defAnimStartTime = Clock.Now;
        foreach (var figure in standing)
        {
            figure._onHit = OnDefHitDone;
            PlayEffect(EffectTiming.OnHitStart, figure);
            if (figure.Play(DEFENSE, EffectDealy, EffectDealy + delayDie))
                eff2Cnt1++;
        }
        if (Attacker is not null && Attacker != this && !IsHeavy)
            TroopMove.Yield(this, new(IsEnemy ? Pushed : -Pushed, 0), battleGroup?.Pace ?? 1);
        if (eff2Cnt1 == 0 && deadAnimCnt == 0)
            StartTask(DelayedDefenseAction(EffectDealy));
    }

    void OnDefHitDone(AnimDelegateController figure)
    {
        eff2Cnt2++;
        figure._onHit = null;
        PlayEffect(EffectTiming.OnHitEnd, figure);
        StartTask(PlayWaitAni(figure, EffectDealy));
        if (eff2Cnt1 == eff2Cnt2)
            StartTask(DelayedDefenseAction((float)(EffectDealy - (Clock.Now - defAnimStartTime))));
    }

    /// <summary>The last ones who stood fall.</summary>
    void PlayUnitDie(int deadUnitCount)
    {
        if (deadUnitCount < 1)
            return;
        DyingArmyCnt -= deadUnitCount;
        var stillness = IsAlive ? 0 : Stillness;
        for (var i = LiveArmyCnt; i < LiveArmyCnt + deadUnitCount && i < units.Count; i++)
        {
            LeaveBehind(units[i].Object);
            foreach (var figure in units[i].Object.GetAllBelow<AnimDelegateController>())
            {
                if (!figure.Play(DIE, stillness, stillness + delayDie))
                    continue;
                figure.isDeadPlaying = true;
                figure._onDie = CompleteDieDoing;
                deadAnimCnt++;
                if (stillness == 0)
                    continue;
                PlayEffect(EffectTiming.OnHitStart, figure); // the last blow is felt before they fall
                figure.Play(DEFENSE);
            }
        }
    }

    /// <summary>Who has fallen lies where he fell, wherever the others go.</summary>
    void LeaveBehind(SceneObject figure)
    {
        _fallen.Scale = TroopSet.Scale;
        figure.SetParent(_fallen);
        figure.Position += TroopSet.Position / TroopSet.Scale;
    }

    void CompleteDieDoing(AnimDelegateController figure)
    {
        deadAnimPlayed++;
        figure._onDie = null;
        figure.isDeadPlaying = false;
        figure.Die();
        if (!DeferAnimation && animControllers.IndexOf(figure) % Traces != 0)
            figure.Object.Get<Figure>()?.StartTask(FadeAway(figure.Object));
        if (deadAnimCnt != deadAnimPlayed)
            return;
        if (!IsAlive && DyingArmyCnt == 0)
            FinishDeath();
        deadAnimCnt = deadAnimPlayed = DyingArmyCntOnAttack = 0;
    }

    /// <summary>Only some of the fallen stay on the field, so that those who still fight are not lost among them.</summary>
    static IEnumerator<IWait?> FadeAway(SceneObject fallen)
    {
        const float Lies = 0.9f, Fades = 0.35f;
        yield return Wait.Seconds(Lies);
        var figure = fallen.Get<Figure>()!;
        var start = Clock.Now;
        for (var share = 0f; share < 1; share = (float)(Clock.Now - start) / Fades)
        {
            figure.Color = figure.Color with { A = 1 - share };
            yield return null;
        }
        fallen.SetActive(false);
    }

    void FinishDeath()
    {
        CheckAndProcessDead();
        StartTask(DelayedDefenseAction(0));
    }

    void CheckAndProcessDead()
    {
        if (IsAlive)
            return;
        effectManager?.OnDead();
        standard?.Object.SetActive(false);
        IsDeadAnimPlayed = true;
        ClearAttack();
        ClearTargetGrid();
    }

    /// <summary>Shows a defence that was decided before.</summary>
    public void PlayDefence()
    {
        bSentEvent = false;
        if (DeferAnimation)
            animCounter.Play(true);
        DyingArmyCntOnAttack = 0;
        PlayUnitDie(DyingArmyCnt);
        if (IsAlive)
            PlayHitAnimation();
        else if (deadAnimCnt == 0)
            FinishDeath();
    }

    IEnumerator<IWait?> PlayWaitAni(float delay)
    {
        yield return delay > 0 ? Wait.Seconds(delay) : null;
        var isStunned = Unit!.Effects.HasEffect(EffectType.Stun);
        if (isStunned && !IsAlive)
            yield break;
        foreach (var figure in animControllers)
            figure.Play(isStunned ? STUN : IDLE);
    }

    IEnumerator<IWait?> PlayWaitAni(AnimDelegateController figure, float delay)
    {
        yield return delay > 0 ? Wait.Seconds(delay) : null;
        figure.Play(Unit!.Effects.HasEffect(EffectType.Stun) ? STUN : IDLE);
    }

    /// <summary>
    /// The weapon is heard on its way, and lands when it is seen to: for a slow beast the sound begins later, and in a long
    /// battle, which is told faster, its beginning is left out.
    /// </summary>
    IEnumerator<IWait?> PlayAttackSound(float delay)
    {
        if (playedSoundAttack || !StrikesWithOwnWeapon || animControllers.Find(figure => figure.Alive) is not { } first)
            yield break;
        playedSoundAttack = true;
        var sounds = nem!._soundEffectSet.SetName;
        var ahead = first.BlowTime - AudioSeqenceData.Instance.GetMoment(sounds);
        if (delay + ahead > 0)
            yield return Wait.Seconds(delay + Math.Max(0, ahead));
        AudioManager.Instance.PlayCombatSoundAttack(Voice(this), sounds, from: -ahead);
    }

    void PlayProjectileSound()
    {
        if (playedSoundProjectile || !StrikesWithOwnWeapon)
            return;
        playedSoundProjectile = true;
        AudioManager.Instance.PlayCombatSoundProjectile(this, nem!._soundEffectSet.SetName);
    }

    /// <summary>The attack lands; many missiles are heard one after the other.</summary>
    public void PlayHitSound()
    {
        if (SkillEffect is not null)
            StartTask(PlayHitSounds(SkillEffect, npm is null || SkillEffect.Effects is [{ target: Target.Ally }, ..] ? 1 : HitsHeardFromMissiles));
    }

    IEnumerator<IWait?> PlayHitSounds(VoGdSkillEffect effect, int times)
    {
        for (var i = 0; i < times; i++)
        {
            var source = Voice(i < units.Count ? units[i] : this);
            if (effect.EffectName == VoGdSkillEffect.BasicAttack && nem is not null)
                AudioManager.Instance.PlayCombatSoundHit(source, nem._soundEffectSet.SetName);
            else if (effect.GlobalSkillSound.Length > 0)
                AudioManager.Instance.PlayCombatSound(source, effect.GlobalSkillSound);
            if (i < times - 1)
                yield return Wait.Seconds(BetweenHits);
        }
    }

    /// <summary>Where many fight, all who make the same sound share one voice.</summary>
    object Voice(object own) => DeferAnimation ? "" : own;

    bool StrikesWithOwnWeapon => SkillEffect?.EffectName == VoGdSkillEffect.BasicAttack && nem is not null;
}
