namespace Tamberlow.Engine;

/// <summary>
/// Clears away what was thrown away lately, beside the wait for the next frame. The runtime would do so in the midst of one, and
/// take longer than the game's own work.
/// </summary>
static class YoungMemory
{
    /// <summary>Half of what the runtime lets gather.</summary>
    const long Enough = 8 << 20;

    static long _before;
    static int _clearings;

    /// <summary>To be called when the window is about to rest.</summary>
    public static void ClearBeside()
    {
        var gathered = GC.GetTotalAllocatedBytes();
        if (GC.CollectionCount(0) != _clearings)
        {
            _clearings = GC.CollectionCount(0);
            _before = gathered;
        }
        else if (gathered - _before > Enough)
            Task.Run(static () => GC.Collect(0));
    }
}
