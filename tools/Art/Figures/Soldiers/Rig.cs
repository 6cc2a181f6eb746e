using System.Numerics;

namespace Tamberlow.Art.Figures.Soldiers;

/// <summary>Where a joint sits on its parent, how it is turned (degrees) and sized at rest. Higher orders are drawn in front.</summary>
public record Joint(string Name, string? Parent, float X, float Y, float Turn = 0, int Order = 0, float Size = 1);

/// <summary>What a joint adds to its rest at a moment. The way to the next key eases in and out, or only speeds up if it is sharp.</summary>
public record Key(float At, float Turn = 0, float X = 0, float Y = 0, float Size = 1, bool Sharp = false);

/// <summary>A moment of a clip that the game wants to know about.</summary>
public record Mark(float At, string Name);

public record Clip(float Length, bool Loop, Dictionary<string, Key[]> Tracks, Mark[] Marks);

public record Part(string Joint, string Sprite);

public record FigureData(string Name, string Body, string Size, float Scale, float Pace, string Attack, Part[] Parts);

/// <summary>All that a game needs to play figures, as it stands in figures.json.</summary>
public record FigureBook(Dictionary<string, Joint[]> Bodies, Dictionary<string, Clip> Clips, Dictionary<string, FigureData> Figures);

/// <summary>A part of a figure and the way from its pivot to the figure's space, whose origin is the ground under its feet.</summary>
public readonly record struct PlacedPart(Part Part, Matrix3x2 Place);

/// <summary>Plays the clips of one figure. Ask for any moment, in any order.</summary>
public class FigurePlayer
{
    readonly FigureBook book;
    readonly FigureData data;
    readonly Joint[] joints;
    readonly int[] parents;
    readonly (int Joint, Part Part)[] parts;
    readonly Matrix3x2[] places;

    public FigurePlayer(FigureBook book, string figure)
    {
        (this.book, data) = (book, book.Figures[figure]);
        joints = book.Bodies[data.Body];
        parents = [.. joints.Select(j => Index(j.Parent))];
        parts = [.. data.Parts.Select(p => (Index(p.Joint), p))];
        places = new Matrix3x2[joints.Length];

        int Index(string? joint) => Array.FindIndex(joints, j => j.Name == joint);
    }

    /// <summary>The clip that answers a battle trigger such as IDLE, ATTACK, HIT, DIE, STUN or WALK.</summary>
    public Clip Clip(string trigger) => book.Clips[trigger == "ATTACK" ? data.Attack : trigger];

    public float Length(string trigger) => Clip(trigger).Length * data.Pace;

    /// <summary>The marks passed after one moment and up to another.</summary>
    public IEnumerable<string> Marks(string trigger, float after, float upTo) =>
        Clip(trigger).Marks.Where(m => m.At * data.Pace > after && m.At * data.Pace <= upTo).Select(m => m.Name);

    /// <summary>The figure's parts at a moment, back to front. A clip that does not loop holds its last pose.</summary>
    public PlacedPart[] Pose(string trigger, float time)
    {
        var clip = Clip(trigger);
        time /= data.Pace;
        time = clip.Loop ? time % clip.Length : Math.Clamp(time, 0, clip.Length);
        for (var i = 0; i < joints.Length; i++)
        {
            var joint = joints[i];
            var key = clip.Tracks.TryGetValue(joint.Name, out var keys) ? Between(keys, time) : new Key(0);
            places[i] = Matrix3x2.CreateScale(key.Size * joint.Size)
                * Matrix3x2.CreateRotation((joint.Turn + key.Turn) * MathF.PI / 180)
                * Matrix3x2.CreateTranslation(joint.X + key.X, joint.Y + key.Y)
                * (parents[i] < 0 ? Matrix3x2.CreateScale(data.Scale) : places[parents[i]]);
        }
        return Array.ConvertAll(parts, p => new PlacedPart(p.Part, Matrix3x2.CreateScale(1 / data.Scale) * places[p.Joint]));
    }

    static Key Between(Key[] keys, float time)
    {
        var next = Array.FindIndex(keys, k => k.At > time);
        if (next <= 0) return next == 0 ? keys[0] : keys[^1];
        var (a, b) = (keys[next - 1], keys[next]);
        var t = (time - a.At) / (b.At - a.At);
        t = a.Sharp ? t * t : t * t * (3 - 2 * t);
        float Mix(float from, float to) => from + (to - from) * t;
        return new(time, Mix(a.Turn, b.Turn), Mix(a.X, b.X), Mix(a.Y, b.Y), Mix(a.Size, b.Size));
    }
}
