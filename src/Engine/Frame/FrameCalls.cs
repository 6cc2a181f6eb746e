/*
 * Sorts components into per-callback lists and runs those lists. Enlist finds out by reflection,
 * once per type, which callbacks a type overrides, and puts the component on the matching lists
 * and among the unstarted. RunFirstFrames sets IsStarted, without which the other runs pass a
 * component over, so it has to come before them. The flags in Component.Listed mirror membership:
 * they keep a component from standing twice in a list, and are cleared when it leaves.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Tamberlow.Engine;

[Flags]
enum FrameCallKinds
{
    None = 0,
    First = 1,
    Frame = 2,
    Late = 4,
    Fixed = 8,
}

/// <summary>
/// Who gets which call in a frame. Components stand in the lists of the callbacks that their type overrides, in the
/// order in which they were first shown; whoever was hidden is dropped when its turn comes.
/// </summary>
static class FrameCalls
{
    static readonly ConcurrentDictionary<Type, FrameCallKinds> KindsByType = new();

    static readonly CallList
        Frames = new(FrameCallKinds.Frame, static component => component.OnFrame()),
        Lates = new(FrameCallKinds.Late, static component => component.OnLateFrame()),
        Fixes = new(FrameCallKinds.Fixed, static component => component.OnFixedStep());

    static readonly List<Component> Unstarted = [];

    public static void Enlist(Component component)
    {
        var kinds = KindsByType.GetOrAdd(component.GetType(), static type => Overridden(type));
        if (kinds == FrameCallKinds.None)
            return;
        // Applies even if only OnFrame is overridden: IsStarted is set in RunFirstFrames alone,
        // and CallList.Run waits for it.
        if (!component.IsStarted && (component.Listed & FrameCallKinds.First) == 0)
        {
            component.Listed |= FrameCallKinds.First;
            Unstarted.Add(component);
        }
        Frames.AddIfIn(kinds, component);
        Lates.AddIfIn(kinds, component);
        Fixes.AddIfIn(kinds, component);
    }

    internal static void Forget() => KindsByType.Clear();

    static FrameCallKinds Overridden(Type type)
    {
        var kinds = FrameCallKinds.None;
        foreach (var (method, kind) in new[]
        {
            (nameof(Component.OnFirstFrame), FrameCallKinds.First),
            (nameof(Component.OnFrame), FrameCallKinds.Frame),
            (nameof(Component.OnLateFrame), FrameCallKinds.Late),
            (nameof(Component.OnFixedStep), FrameCallKinds.Fixed),
        })
            if (type.GetMethod(method, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, [])!.DeclaringType != typeof(Component))
                kinds |= kind;
        return kinds;
    }

    /// <summary>Runs the first frames that are due, also of what they themselves bring into the scene.</summary>
    public static void RunFirstFrames()
    {
        // Count is read anew each time, so what a first frame enlists is appended and still gets
        // its turn in this pass.
        for (var i = 0; i < Unstarted.Count; i++)
        {
            var component = Unstarted[i];
            // Cleared before the check, so that a component hidden now, and thus not started, can
            // be enlisted again later.
            component.Listed &= ~FrameCallKinds.First;
            if (!component.IsShown)
                continue;
            component.IsStarted = true;
            component.Guard(static component => component.OnFirstFrame(), nameof(Component.OnFirstFrame));
        }
        Unstarted.Clear();
    }

    public static void RunFrames() => Frames.Run();
    public static void RunLates() => Lates.Run();
    public static void RunFixes() => Fixes.Run();

    sealed class CallList(FrameCallKinds kind, Action<Component> call)
    {
        readonly List<Component> _components = [];

        public void AddIfIn(FrameCallKinds kinds, Component component)
        {
            if ((kinds & kind) == 0 || (component.Listed & kind) != 0)
                return;
            component.Listed |= kind;
            _components.Add(component);
        }

        public void Run()
        {
            // Whoever is enlisted during the calls lands behind this count and waits for the next
            // run.
            var count = _components.Count;
            var kept = 0;
            for (var i = 0; i < count; i++)
            {
                var component = _components[i];
                if (!component.IsShown)
                {
                    component.Listed &= ~kind;
                    continue;
                }
                // Closes the gaps in place and keeps the order; kept never passes i, so nothing
                // unread is overwritten. Disabled or unstarted components stay listed without
                // being called.
                _components[kept++] = component;
                if (component.Enabled && component.IsStarted)
                    Call(component);
            }
            // Removes only the gap before the newcomers: with 5 counted, 3 kept and 1 added
            // meanwhile, places 3 and 4 go and the newcomer moves from 5 to 3.
            _components.RemoveRange(kept, count - kept);
        }

        void Call(Component component)
        {
            try
            {
                call(component);
            }
            catch (Exception error)
            {
                // The component keeps its place and is called again in the next run.
                Log.Fault($"{component.GetType().Name} of {component.Object.Path}, {kind} call: {error}");
            }
        }
    }
}
