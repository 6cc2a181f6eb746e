namespace Tamberlow.UI;

/// <summary>What looks different by day and at night.</summary>
public abstract class DayAndNight : Component
{
    /// <summary>Looks as the hour wants it, which goes by slowly.</summary>
    protected abstract void Shine();

    protected override void OnFirstFrame() => Shine();

    protected override void OnFrame()
    {
        if (Beat.IsNow)
            Shine();
    }
}
