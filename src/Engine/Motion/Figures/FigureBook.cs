using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>Where a joint sits on its parent, how it is turned (degrees) and sized at rest; y points down.</summary>
public sealed record FigureJoint(string Name, string? Parent, float X, float Y, float Turn = 0, float Size = 1);

/// <summary>What a joint adds to its rest at a moment. The way to the next key eases in and out, or only speeds up if it is sharp.</summary>
public sealed record FigureKey(float At, float Turn = 0, float X = 0, float Y = 0, float Size = 1, bool Sharp = false);

public sealed record FigureMark(float At, string Name);

public sealed record FigureColor(float At, string Color);

/// <param name="Colors">by "Component.field" on the figure's object, what a motion does to its colours</param>
public sealed record FigureClip(float Length, bool Loop, Dictionary<string, FigureKey[]> Tracks,
    FigureMark[] Marks, Dictionary<string, FigureColor[]>? Colors = null);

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
        ("DIE", Die, ["Idle", "Walk", "Stun", "Attack", "Hit", "Cheer"]),
        ("HIT", "Hit", ["Idle", "Walk", "Stun", "Attack", "Hit", "Cheer"]),
        (Attack, "Attack", ["Idle", "Walk", "Stun", "Attack", "Hit", "Cheer"]),
        ("IDLE", "Idle", ["Idle", "Walk", "Stun", "Cheer"]),
        ("STUN", "Stun", ["Idle", "Walk", "Stun"]),
        ("WALK", "Walk", ["Idle", "Walk", "Stun"]),
        ("CHEER", "Cheer", ["Idle", "Walk", "Stun"]),
    ];

    static readonly string[] Start = ["IDLE"];

    readonly Dictionary<string, FigureModel> _models = [];

    /// <summary>Reads a book and makes all its figures.</summary>
    internal static FigureBook Read(string text, Atlas? atlas)
    {
        var book = Json.Read<FigureBook>(text)!;
        foreach (var figure in book.Figures.Keys)
            book.ModelOf(figure, atlas);
        return book;
    }

    /// <summary>A figure with the states Idle, Walk, Stun, Attack, Hit, Cheer and Die, reached by triggers of the same names in capitals.</summary>
    internal FigureModel ModelOf(string figure, Atlas? atlas)
    {
        if (_models.TryGetValue(figure, out var known))
            return known;
        var data = Figures[figure];
        var joints = Bodies[data.Body];
        var clips = Ways.ToDictionary(way => way.State, way => Clips[way.Trigger == Attack ? data.Attack : way.Trigger]);
        var states =
            from way in Ways.OrderBy(way => Start.Contains(way.Trigger) ? 0 : 1)
            let clip = clips[way.State]
            select new AnimatorState(way.State, Fit(clip, data.Pace), clip.Loop || way.State == Die ? null : "Idle", Blend: BlendSeconds);
        var transitions = from way in Ways from state in way.From select new AnimatorTransition(way.Trigger, way.State, state);
        var motions = clips.ToDictionary(clip => clip.Key,
            clip => new FigureMotion([.. joints.Select(joint => clip.Value.Tracks.GetValueOrDefault(joint.Name))], data.Pace));
        return _models[figure] = new FigureModel(joints, data, atlas, new AnimatorPlan(states, transitions), motions);
    }

    /// <summary>The figure moves its joints itself; what is left are the moments to tell and the colours to change.</summary>
    static Clip Fit(FigureClip clip, float pace) => new("",
        (clip.Colors ?? []).Select(color =>
            new Track("", color.Key, [.. color.Value.Select(key => new TrackKey(key.At * pace, ToNumbers(key.Color)) { Curve = Curve.Linear })])),
        clip.Marks.Select(mark => new ClipEvent(mark.At * pace, mark.Name)), clip.Length * pace, clip.Loop);

    static Vector4 ToNumbers(string color) => Color.TryParse(color, out var parsed) ? new(parsed.R, parsed.G, parsed.B, parsed.A) : default;
}
