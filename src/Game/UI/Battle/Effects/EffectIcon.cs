/*
 * Drives one pooled icon through its life and fills it from the effect table. StartSpawn,
 * OnSpawnedEvent and StartDie set the animator's triggers in turn, and OnDeadEvent gives the icon
 * back to EffectsPool and runs the callback. SetEffect and SetData supply what a press turns into
 * the text of the shared popup.
 */
namespace Tamberlow.UI;

/// <summary>Shows that a status effect is on a troop, and explains it while it is pressed.</summary>
public class EffectIcon : Component
{
    const string Spawn = "SPAWN", Idle = "IDLE", Dying = "DIE";

    public BoxCollider clickArea = null!;
    public Sprite frame = null!, icon = null!;
    public Label count = null!;
    public Animator? animator;

    protected string descBaseL10N = "";

    readonly SimpleDescPopup.Content title = new("", Pivot.Left), body = new("", Pivot.Left);
    /// <summary>
    /// True while this icon has the shared popup open, so that hiding an icon that opened nothing
    /// does not close another's bubble.
    /// </summary>
    bool _explains;

    public VoGdSkillAddEffect? effect { get; private set; }

    /// <summary>For an effect that takes soldiers every turn, how many.</summary>
    public object? data { get; private set; }

    /// <summary>The icon is on its way out.</summary>
    public bool dying { get; private set; }

    /// <summary>Called once, when the icon has gone.</summary>
    public Action? OnDeadAction { get; set; }

    public void StartSpawn()
    {
        // The icon may have been used before, so its old callback, dying mark and pending triggers
        // go before the new start.
        OnDeadAction = null;
        dying = false;
        foreach (var trigger in (ReadOnlySpan<string>)[Spawn, Dying, Idle])
            animator?.ResetTrigger(trigger);
        animator?.SetTrigger(Spawn);
    }

    public void OnSpawnedEvent() => animator?.SetTrigger(Idle);

    public void StartDie()
    {
        // Set at once, not at the end of the animation, so that EffectsManager passes over this
        // icon when the same effect comes back.
        dying = true;
        animator?.SetTrigger(Dying);
    }

    public void OnDeadEvent()
    {
        EffectsPool.Instance?.ReleaseEffectIcon(this);
        dying = false;
        // Cleared before it runs, so that it cannot run twice; the icon is already back in the
        // pool by then.
        var whenDead = OnDeadAction;
        OnDeadAction = null;
        whenDead?.Invoke();
    }

    public void SetEffect(int effectId, int count)
    {
        // An unknown id leaves the icon as it was.
        if (Tables.GetSkillAddEffectData(effectId) is not { } row)
            return;
        effect = row;
        title._text = row.L10NName;
        body._text = "";
        descBaseL10N = row.L10NDesc;
        // A stack type of 0 gets the buff frame too.
        SetFrame(row.StackType == 0 || row.IsStackType(EffectStackType.Buff));
        icon.SpriteName = $"icon_Combat_{row.Name}";
        this.count.Text = $"{count}";
        this.count.Object.SetActive(count > 0);
    }

    public void SetFrame(bool buff) => frame.SpriteName = buff ? "frame_combat_buff" : "frame_combat_debuff";

    public void SetData(object? data) => this.data = data;

    public virtual void OnPressEvent(SceneObject go, bool press)
    {
        if (!press)
            Explain(null, null, 1);
        else if (effect is not null)
        {
            body._text = CommonUtil.ConvTagMsgSafe(descBaseL10N, [.. Numbers(effect)]);
            Explain(body, title);
        }
    }

    public void OnClickEvent(SceneObject go) { }

    /// <summary>Opens the bubble beside the icon, or closes the one that the icon has opened.</summary>
    protected void Explain(SimpleDescPopup.Content? text, SimpleDescPopup.Content? heading, float delay = 0)
    {
        if (text is not null)
            SimpleDescPopup.Instance?.Open(Object, text, heading);
        else if (_explains)
            SimpleDescPopup.Instance?.Close(delay);
        _explains = text is not null;
    }

    protected override void OnCreated() => clickArea.Object.OnPress(OnPressEvent);

    /// <summary>
    /// An icon can go while it is still pressed; this closes the bubble it left open.
    /// </summary>
    protected override void OnHidden() => Explain(null, null, 0.5f);

    IEnumerable<object> Numbers(VoGdSkillAddEffect row)
    {
        // The order is that in which the numbers are handed to the description: data of -1200 with
        // a MaxStack of 3 gives the text for 1200, then 3.
        if (row.IsEffectType(EffectType.DamagePercentageDOT) && data is int damage)
            yield return CommonUtil.ConvNumToStr(Math.Abs(damage));
        if (row.MaxStack > 0)
            yield return row.MaxStack;
    }
}
