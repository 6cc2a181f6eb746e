namespace Tamberlow.Engine;

/// <summary>
/// What an animator does in a state; without a next one it holds the clip's last pose. Fields that the state before moved
/// too glide over within <paramref name="Blend"/> seconds.
/// </summary>
public sealed record AnimatorState(string Name, Clip Clip, string? Next = null, int Layer = 0, float Blend = 0);

/// <summary>The way into a state by a trigger, from one state or from any of the layer.</summary>
public sealed record AnimatorTransition(string Trigger, string To, string? From = null);

/// <summary>The states of an animator and the triggers that lead from one to another. Each layer starts in its first state.</summary>
public sealed class AnimatorPlan
{
    public AnimatorPlan(IEnumerable<AnimatorState> states, IEnumerable<AnimatorTransition> transitions)
    {
        States = [.. states];
        Transitions = [.. transitions];
        Layers = States.Length == 0 ? 0 : States.Max(state => state.Layer) + 1;
    }

    internal AnimatorState[] States { get; }
    internal AnimatorTransition[] Transitions { get; }
    internal int Layers { get; }

    internal AnimatorState? Find(string name, int? layer = null) =>
        Array.Find(States, state => state.Name == name && (layer is null || state.Layer == layer));
}
