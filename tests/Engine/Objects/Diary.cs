/*
 * Records life cycle callbacks as text, so that a test can compare their order with one string.
 * The list is static: instances in a process share it, and lines stand in the order the calls
 * came. A test clears it, acts, then calls Take, which empties it for the next step.
 */
namespace Tamberlow.Engine.Tests.Objects;

/// <summary>Writes down every call it gets.</summary>
public class Diary : Component
{
    public static List<string> Lines { get; } = [];

    public Action? WhenCreated, WhenShown, WhenDestroyed;

    protected override void OnCreated()
    {
        // The line is written before the hook runs, so it stays even when the hook throws, and
        // whatever the hook causes is listed after it.
        Write("created");
        WhenCreated?.Invoke();
    }

    protected override void OnShown()
    {
        Write("shown");
        WhenShown?.Invoke();
    }

    protected internal override void OnFirstFrame() => Write("first");
    protected internal override void OnFrame() => Write("frame");
    protected internal override void OnLateFrame() => Write("late");
    protected override void OnParentChanged() => Write("moved");
    protected override void OnHidden() => Write("hidden");

    protected override void OnDestroyed()
    {
        Write("destroyed");
        WhenDestroyed?.Invoke();
    }

    void Write(string what) => Lines.Add($"{Object.Name} {what}");

    public static string Take()
    {
        var lines = string.Join(", ", Lines);
        Lines.Clear();
        return lines;
    }
}
