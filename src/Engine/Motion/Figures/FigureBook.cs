using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>Where a joint sits on its parent, how it is turned (degrees) and sized at rest; y points down.</summary>
public sealed record FigureJoint(string Name, string? Parent, float X, float Y, float Turn = 0, float Size = 1);

/// <summary>What a joint adds to its rest at a moment. The way to the next key eases in and out, or only speeds up if it is sharp.</summary>
public sealed record FigureKey(float At, float Turn = 0, float X = 0, float Y = 0, float Size = 1, bool Sharp = false);

public sealed record FigureMark(float At, string Name);

public sealed record FigureClip(float Length, bool Loop, Dictionary<string, FigureKey[]> Tracks, FigureMark[] Marks);

public sealed record FigurePart(string Joint, string Sprite);

/// <summary>A soldier or creature: its body, how long its motions last, how it attacks, and its parts from back to front.</summary>
public sealed record FigureData(string Body, float Scale, float Pace, string Attack, FigurePart[] Parts);

/// <summary>All figures: their joints, the motions that they share and the pictures on them.</summary>
public sealed record FigureBook(Dictionary<string, FigureJoint[]> Bodies, Dictionary<string, FigureClip> Clips, Dictionary<string, FigureData> Figures)
{
    const string Attack = "ATTACK", Die = "Die";
    const float BlendSeconds = 0.1f;

    /// <summary>Triggers with the states they lead to. A blow or a hit is played to its end before a figure comes to rest.</summary>
    static readonly (string Trigger, string State, string[] From)[] Ways =
    [
        ("DIE", Die, ["Idle", "Walk", "Stun", "Attack", "Hit"]),
        ("HIT", "Hit", ["Idle", "Walk", "Stun", "Attack", "Hit"]),
        (Attack, "Attack", ["Idle", "Walk", "Stun", "Attack", "Hit"]),
        ("IDLE", "Idle", ["Idle", "Walk", "Stun"]),
        ("STUN", "Stun", ["Idle", "Walk", "Stun"]),
        ("WALK", "Walk", ["Idle", "Walk", "Stun"]),
    ];

    static readonly string[] Start = ["IDLE"];

    readonly Dictionary<string, AnimatorPlan> _plans = [];

    /// <summary>The states Idle, Walk, Stun, Attack, Hit and Die of a figure, reached by triggers of the same names in capitals.</summary>
    public AnimatorPlan PlanOf(string figure)
    {
        if (_plans.TryGetValue(figure, out var known))
            return known;
        var data = Figures[figure];
        var states =
            from way in Ways.OrderBy(way => Start.Contains(way.Trigger) ? 0 : 1)
            let clip = Clips[way.Trigger == Attack ? data.Attack : way.Trigger]
            select new AnimatorState(way.State, Fit(clip, data), clip.Loop || way.State == Die ? null : "Idle", Blend: BlendSeconds);
        var transitions = from way in Ways from state in way.From select new AnimatorTransition(way.Trigger, way.State, state);
        return _plans[figure] = new AnimatorPlan(states, transitions);
    }

    /// <summary>Where a joint's object lies below the figure's own.</summary>
    internal static string PathOf(FigureJoint[] joints, FigureJoint joint) =>
        (Array.Find(joints, other => other.Name == joint.Parent) is { } parent ? PathOf(joints, parent) : Figure.Body) + "/" + joint.Name;

    /// <summary>A shared motion on a certain body: every joint that ever moves is told where to be, so that no pose lingers on.</summary>
    Clip Fit(FigureClip clip, FigureData data)
    {
        var joints = Bodies[data.Body];
        var tracks = new List<Track>();
        foreach (var joint in joints)
        {
            var path = PathOf(joints, joint);
            var keys = clip.Tracks.GetValueOrDefault(joint.Name) ?? [new FigureKey(0)];
            Add("localRotation", key => key.Turn != 0, key => new Vector4(0, 0, -joint.Turn - key.Turn, 0));
            Add("localPosition", key => key.X != 0 || key.Y != 0, key => new Vector4(joint.X + key.X, -joint.Y - key.Y, 0, 0));
            Add("localScale", key => key.Size != 1, key => new Vector4(joint.Size * key.Size, joint.Size * key.Size, 1, 0));

            void Add(string field, Func<FigureKey, bool> moves, Func<FigureKey, Vector4> place)
            {
                if (Clips.Values.Any(other => other.Tracks.GetValueOrDefault(joint.Name)?.Any(moves) == true))
                    tracks.Add(new Track(path, field, [.. keys.Select((key, i) =>
                        new TrackKey(key.At * data.Pace, place(key)) { Curve = i > 0 && keys[i - 1].Sharp ? Curve.EaseIn : Curve.EaseInOut })]));
            }
        }
        return new Clip("", tracks, clip.Marks.Select(mark => new ClipEvent(mark.At * data.Pace, mark.Name)), clip.Length * data.Pace, clip.Loop);
    }
}
