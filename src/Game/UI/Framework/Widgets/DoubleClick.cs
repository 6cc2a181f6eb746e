namespace Tamberlow.UI;

/// <summary>
/// Some buttons mean the opposite once they were pressed, and others make room for their neighbours: there the second half of
/// a double click would undo what the first has done, or do it to somebody else.
/// </summary>
public sealed class DoubleClick
{
    Haste.Moment? _last;

    /// <summary>Whether a click follows the last one so soon that it belongs to it.</summary>
    public bool IsSecond()
    {
        var isSecond = _last is { IsRecent: true };
        if (!isSecond)
            _last = Haste.Moment.Now;
        return isSecond;
    }
}
