namespace Tamberlow.UI;

/// <summary>A share that slides to its next value. A new goal on the way changes where it goes, not when it arrives.</summary>
public struct SlidingShare(float start)
{
    const float Time = 0.3f;

    float currentPercentage = start, percentageUpdateTime = -1;

    public float targetPercentage { get; private set; } = start;

    public readonly bool IsMoving => percentageUpdateTime > 0;

    public void GoTo(float share)
    {
        targetPercentage = share;
        if (!IsMoving && share != currentPercentage)
            percentageUpdateTime = Time;
    }

    /// <summary>What to show after so many seconds more.</summary>
    public float Advance(float seconds)
    {
        percentageUpdateTime -= seconds;
        return IsMoving ? targetPercentage + (currentPercentage - targetPercentage) * (percentageUpdateTime / Time) : Settle();
    }

    public float Settle()
    {
        percentageUpdateTime = -1;
        currentPercentage = targetPercentage;
        return currentPercentage;
    }
}
