/*
 * Binds to one troop at a time and follows its status effects. Init subscribes to the troop's
 * effects and to its counter; OnChanged then sends the words to the counter at once and queues the
 * visible part in effectSets. OnCounterShow runs that queue and tints the troop. Glows and icons
 * are borrowed from EffectsPool, and Reset gives them back and lets go of the troop.
 */
using System.Numerics;

namespace Tamberlow.UI;

/// <summary>
/// Shows the status effects of a troop: icons over it, what glows on it, its tint and its sounds. What changes is shown
/// when the words that tell of it have popped up.
/// </summary>
public sealed class EffectsManager : Component
{
    /// <summary>
    /// How far the icons and the glows stand in front of the troop; a smaller Z is nearer.
    /// </summary>
    const float IconsNearer = 6, VisualsNearer = 2;

    public Grid IconListHolder = null!;

    /// <summary>
    /// The glows now borrowed from the pool, by effect name, one for each name at most.
    /// </summary>
    readonly Dictionary<string, SceneObject> Effects = [];
    /// <summary>
    /// Changes waiting for the counter, run in the order in which they came.
    /// </summary>
    readonly List<Action> effectSets = [];

    VBattleNpc? target;

    /// <summary>What is on the troop as far as it was told, in the order in which it came.</summary>
    readonly List<VoGdSkillAddEffect> _shown = [];

    /// <summary>
    /// The troop must have its Unit by now. Reset comes first, so that the handlers on an earlier
    /// troop are taken off before new ones are added.
    /// </summary>
    public void Init(VBattleNpc _target)
    {
        Reset();
        target = _target;
        _target.animCounter.OnCounterShow += OnCounterShow;
        _target.Unit!.Effects.Changed += OnChanged;
        var icons = IconListHolder.Object;
        // World depth is set first and the local step taken from there; the other way round, the
        // depth would overwrite the step.
        icons.WorldPosition = icons.WorldPosition with { Z = _target.MinTroopSetZ };
        icons.Position -= Vector3.UnitZ * IconsNearer;
        Object.SetActive(true);
    }

    /// <summary>
    /// Also works with no troop bound. The target is cleared last, because Forget needs it to
    /// unsubscribe, and icons go back at once without their dying animation.
    /// </summary>
    public void Reset()
    {
        if (target.OrNull() is { } troop)
        {
            AudioManager.Instance.StopAll(troop);
            troop.SetEffectColor(NPCAddEffect.None.ToString());
        }
        Forget();
        foreach (var icon in Icons())
            EffectsPool.Instance?.ReleaseEffectIcon(icon);
        ReleaseVisuals();
        _shown.Clear();
        effectSets.Clear();
        Object.SetActive(false);
        target = null;
    }

    /// <summary>The troop has fallen.</summary>
    public void OnDead()
    {
        // Unlike Reset, this keeps the target and lets the icons play their end; each returns to
        // the pool in its own OnDeadEvent.
        AudioManager.Instance.StopAll(target);
        Forget();
        effectSets.Clear();
        foreach (var icon in Icons())
            icon.StartDie();
        ReleaseVisuals();
    }

    /// <summary>Shows or hides what glows on the troop.</summary>
    public void SetEffect(string name, bool bActive)
    {
        // Nothing to do when the look is already as asked. Without this check, showing a name
        // twice would borrow a second look and lose track of the first.
        if (EffectsPool.Instance is not { } pool || target is null || bActive == Effects.ContainsKey(name))
            return;
        if (!bActive)
        {
            pool.ReleaseEffect(name, Effects[name]);
            Effects.Remove(name);
        }
        else if (pool.GetEffect(name) is { } visual)
        {
            Effects[name] = visual;
            visual.SetParent(Object);
            visual.WorldPosition = visual.WorldPosition with { Z = target.MinTroopSetZ };
            visual.Position -= Vector3.UnitZ * VisualsNearer;
        }
    }

    /// <summary>
    /// No change may be queued while the loop runs, since adding to the list would break the
    /// enumeration. The tint is worked out once, after all changes are in.
    /// </summary>
    public void OnCounterShow()
    {
        foreach (var show in effectSets)
            show();
        effectSets.Clear();
        UpdateUnitColor();
    }

    /// <summary>
    /// The troop's events would otherwise go on calling a destroyed manager.
    /// </summary>
    protected override void OnDestroyed() => Forget();

    /// <summary>The rules have changed an effect: it is told at once, and shown when the words are there.</summary>
    void OnChanged(StatusChange change)
    {
        var effect = change.Effect;
        var isCleanse = effect.IsEffectType(EffectType.Cleanse);
        // Rounds of 2 means that the effect comes, with words and its apply sound; 0 that it works
        // or ends, with its effect sound; -1 that it was washed off, with neither. A cleanse
        // counts as coming even at 0.
        var comes = change.Rounds > 0 || isCleanse;
        var washedOff = change.Rounds < 0;
        if (!washedOff && !IsHidden(effect))
            Tell(change, comes);
        // This reads target only when it runs, so Reset and OnDead empty the queue when the troop
        // is let go.
        effectSets.Add(() =>
        {
            // A cleanse gets no glow, icon or tint of its own.
            if (!isCleanse)
                SetEffect(effect, change.Count, comes ? change.Data : null);
            var sound = washedOff ? null : comes ? EffectsPool.Instance?.GetOnApplySound(effect.idx) : EffectsPool.Instance?.GetOnEffectSound(effect.idx);
            if (!string.IsNullOrEmpty(sound))
                AudioManager.Instance.PlayCombatSound(target!, sound);
        });
    }

    /// <summary>What takes soldiers is told as a loss already.</summary>
    void Tell(StatusChange change, bool comes)
    {
        // A Before of 0 is passed on as -1, and 2 as 2.
        if (comes)
            target!.animCounter.SetTurnAndNumberText(change.Effect.Name, change.Before > 0 ? change.Before : -1, "", change.Rounds);
        else if ((EffectType)change.Effect.EffectType is not (EffectType.MaxHealthPercentageDOT or EffectType.DamagePercentageDOT))
            target!.animCounter.SetTurnAndNumberText(change.Effect.Name, change.Count, change.Data is { } data ? CommonUtil.ConvNumToStr(data) : "", 0);
    }

    /// <summary>
    /// This holds back the words only; glow, icon and sound are still queued. The second flag
    /// counts just while the troop defers its animation.
    /// </summary>
    bool IsHidden(VoGdSkillAddEffect effect) => effect.IsInvisible(EffectVisibility.InvisibleDamageText)
        || target!.DeferAnimation && effect.IsInvisible(EffectVisibility.InvisibleDamageTextMulti);

    void SetEffect(VoGdSkillAddEffect effect, int count, int? data)
    {
        // Taking it out and adding it again moves a changed effect to the end. MinBy takes the
        // first of equals, so on equal priority the tint stays with the effect that changed
        // longest ago.
        _shown.Remove(effect);
        if (count > 0)
            _shown.Add(effect);
        // The list above is kept even for a deferring troop, so its tint still follows.
        if (target!.DeferAnimation)
            return;
        if (!effect.IsInvisible(EffectVisibility.InvisibleEffect))
            SetEffect(effect.Name, count > 0);
        if (!effect.IsInvisible(EffectVisibility.InvisibleIcon))
            ShowIcon(effect, count, data);
    }

    void ShowIcon(VoGdSkillAddEffect effect, int count, int? data)
    {
        // A dying icon does not count, so an effect that returns meanwhile gets a new one.
        var icon = Icons().FindLast(icon => icon.effect == effect && !icon.dying);
        if (count < 1)
        {
            if (icon is null)
                return;
            icon.StartDie();
            // The row closes up only when the icon has left it for the pool.
            icon.OnDeadAction = () => IconListHolder.Reposition();
            return;
        }
        if (icon is null && EffectsPool.Instance is { } pool)
        {
            icon = pool.GetEffectIcon();
            icon.Object.SetParent(IconListHolder.Object);
            icon.Object.Position = default;
            icon.Object.SetActive(true);
            IconListHolder.Reposition();
            icon.StartSpawn();
        }
        icon?.SetEffect(effect.idx, count);
        // Without new data the icon keeps the last number it was given.
        if (data is not null)
            icon?.SetData(data);
    }

    /// <summary>The most important effect gives the soldiers its colour.</summary>
    void UpdateUnitColor() =>
        target.OrNull()?.SetEffectColor(_shown.MinBy(effect => effect.Priority)?.Name ?? NPCAddEffect.None.ToString());

    /// <summary>
    /// Inactive ones count too, so that icons are also found while this object is switched off.
    /// </summary>
    List<EffectIcon> Icons() => IconListHolder.Object.GetAllBelow<EffectIcon>(includeInactive: true);

    void ReleaseVisuals()
    {
        foreach (var (name, visual) in Effects)
            EffectsPool.Instance?.ReleaseEffect(name, visual);
        Effects.Clear();
    }

    /// <summary>
    /// May be called again for the same troop, as when Reset follows OnDead: removing a handler
    /// that is not there does nothing.
    /// </summary>
    void Forget()
    {
        if (target is null)
            return;
        target.animCounter.OnCounterShow -= OnCounterShow;
        if (target.Unit is { } unit)
            unit.Effects.Changed -= OnChanged;
    }
}
