namespace Tamberlow.Core;

/// <summary>Ticks every frame for a time, or until it is stopped, and then removes itself.</summary>
public sealed class UpdateObject : Component
{
    const float Endless = -1;

    public delegate void OnFinishedUpdate();
    public delegate void OnTick(float time);

    public event OnFinishedUpdate? onFinishedUpdate;
    public event OnTick? onTick;

    public float totalTime = Endless;
    public float currentTime;

    bool _inFrame, _inLateFrame;

    public void StartUpdate() => StartUpdate(Endless);

    public void StartUpdate(float time)
    {
        Begin(time);
        _inFrame = true;
    }

    public void StartLateUpdate() => StartLateUpdate(Endless);

    /// <summary>Ticks after everything else of the frame.</summary>
    public void StartLateUpdate(float time)
    {
        Begin(time);
        _inLateFrame = true;
    }

    public void StartUpdateCoroutine() => StartUpdateCoroutine(Endless);

    /// <summary>Ticks as a task, which goes on while the object is hidden.</summary>
    public void StartUpdateCoroutine(float time)
    {
        Begin(time);
        StartTask(TickEachFrame());
    }

    public void StopUpdate()
    {
        onFinishedUpdate?.Invoke();
        Destroy();
    }

    public void tick(float time)
    {
        currentTime += time;
        if (totalTime == Endless || currentTime < totalTime)
        {
            onTick?.Invoke(time);
            return;
        }
        StopUpdate();
        onFinishedUpdate = null;
        onTick = null;
    }

    protected override void OnFrame()
    {
        if (_inFrame)
            tick(Clock.Delta);
    }

    protected override void OnLateFrame()
    {
        if (_inLateFrame)
            tick(Clock.Delta);
    }

    void Begin(float time)
    {
        totalTime = time;
        currentTime = 0;
    }

    IEnumerator<IWait?> TickEachFrame()
    {
        while (!IsDestroyed)
        {
            yield return null;
            tick(Clock.Delta);
        }
    }
}
