namespace Tamberlow.UI;

/// <summary>Starts a figure's motions and tells whoever listens what happens in them.</summary>
public sealed class AnimDelegateController : Component
{
    const string Death = "Die";

    /// <summary>Nobody is quite as quick as the next man.</summary>
    const float Unevenness = 0.06f;

    public Animator _animator = null!;

    public Action<AnimDelegateController>? _onAttack, _onHit, _onEnd, _onDie, _onSkill;

    /// <summary>A missile leaves, along the figure's Y axis or not.</summary>
    public Action<AnimDelegateController, bool>? _onAttack_Projectile;
    public Action<AnimDelegateController, string>? _playSound;

    float _hurry = 1;

    /// <summary>How many times faster than usual it moves, as runners do.</summary>
    public float Hurry
    {
        get => _hurry;
        set
        {
            _animator.Speed *= value / _hurry;
            _hurry = value;
        }
    }

    /// <summary>The figure is falling.</summary>
    public bool isDeadPlaying;

    public bool Alive => Enabled && !_animator.IsInState(Death);

    /// <summary>When its blow lands at the usual speed, in seconds after it has begun.</summary>
    public float Blow => _animator.MomentOf("Attack", name => name.StartsWith("OnAttack", StringComparison.Ordinal));

    /// <summary>The same at its own speed.</summary>
    public float BlowTime => Blow / _animator.Speed;

    /// <summary>Starts a motion, later if asked to. False for the dead.</summary>
    public bool Play(string trigger, float delay = 0)
    {
        if (!Alive)
            return false;
        if (delay > 0)
            StartTask(PlayLater(trigger, delay));
        else
            _animator.SetTrigger(trigger);
        return true;
    }

    /// <summary>Starts a motion at some moment between two; at once when the later one is not after now.</summary>
    public bool Play(string trigger, float delayMin, float delayMax) =>
        Play(trigger, delayMax > 0 ? delayMin + (delayMax - delayMin) * Random.Shared.NextSingle() : 0);

    public void Die()
    {
        StopAllTasks();
        Enabled = false;
    }

    // What the clips call.
    public void OnAttackEvent() => _onAttack?.Invoke(this);
    public void OnAttackProjectileAlongXAxisEvent() => _onAttack_Projectile?.Invoke(this, false);
    public void OnAttackProjectileAlongYAxisEvent() => _onAttack_Projectile?.Invoke(this, true);
    public void OnHitEvent() => _onHit?.Invoke(this);
    public void PlaySoundEvent(string sound) => _playSound?.Invoke(this, sound);
    public void OnEndEvent() => _onEnd?.Invoke(this);
    public void OnDieEvent() => _onDie?.Invoke(this);
    public void OnSkill() => _onSkill?.Invoke(this);

    protected override void OnCreated() => _animator.Speed = 1 + Unevenness * (2 * Random.Shared.NextSingle() - 1);

    IEnumerator<IWait?> PlayLater(string trigger, float delay)
    {
        yield return Wait.Seconds(delay);
        _animator.SetTrigger(trigger);
    }
}
