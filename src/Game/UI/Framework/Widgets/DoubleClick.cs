namespace Tamberlow.UI;

/// <summary>
/// Some buttons mean the opposite once they were pressed, and others make room for their neighbours: there the second half of
/// a double click would undo what the first has done, or do it to somebody else.
/// </summary>
public sealed class DoubleClick
{
    const double Seconds = 0.3;

    double _last = double.NegativeInfinity;

    /// <summary>Whether a click follows the last one so soon that it belongs to it.</summary>
    public bool IsSecond()
    {
        var isSecond = Clock.RealNow - _last < Seconds;
        if (!isSecond)
            _last = Clock.RealNow;
        return isSecond;
    }
}
