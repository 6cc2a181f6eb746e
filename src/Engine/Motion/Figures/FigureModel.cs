using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>Where a motion puts the joints of one kind of body over time. A joint without keys rests.</summary>
sealed class FigureMotion(FigureKey[]?[] keys, float pace)
{
    readonly (float At, Vector4 Pose, bool Sharp)[]?[] _keys =
        [.. keys.Select(track => track?.Select(key => (key.At * pace, new Vector4(key.X, -key.Y, -key.Turn, key.Size), key.Sharp)).ToArray())];

    public Vector4 At(int joint, float time)
    {
        if (_keys[joint] is not { } track)
            return FigureModel.Rest;
        var next = 0;
        while (next < track.Length && track[next].At <= time)
            next++;
        if (next == 0)
            return track[0].Pose;
        if (next == track.Length)
            return track[^1].Pose;
        ref var from = ref track[next - 1];
        ref var to = ref track[next];
        var share = (time - from.At) / (to.At - from.At);
        return Vector4.Lerp(from.Pose, to.Pose, share * share * (from.Sharp ? 1 : 3 - 2 * share));
    }
}

/// <summary>
/// What all figures of a kind share: their joints, the pictures on them, and their motions. What a pose holds for a joint
/// is added to its rest: the way along x and y, the turn in degrees, and the factor on its size.
/// </summary>
sealed class FigureModel
{
    public static readonly Vector4 Rest = new(0, 0, 0, 1);

    readonly record struct Joint(string Name, int Parent, Vector2 Place, float Turn, float Size);

    readonly record struct Part(int Joint, Picture Picture, Rect Area);

    readonly Joint[] _joints;
    readonly Part[] _parts;
    readonly float _scale;
    readonly Matrix3x2[] _places;
    readonly Dictionary<string, FigureMotion> _motions;

    public FigureModel(FigureJoint[] body, FigureData data, Atlas? atlas, AnimatorPlan plan, Dictionary<string, FigureMotion> motions)
    {
        Plan = plan;
        _motions = motions;
        _scale = data.Scale;
        _places = new Matrix3x2[body.Length];
        _joints = [.. body.Select(joint =>
            new Joint(joint.Name, Array.FindIndex(body, other => other.Name == joint.Parent), new Vector2(joint.X, -joint.Y), -joint.Turn, joint.Size))];
        _parts = [.. from part in data.Parts let picture = atlas?.Find(part.Sprite) where picture is not null
                     select new Part(Array.FindIndex(body, joint => joint.Name == part.Joint), picture,
                         new Rect(-picture.Anchor.X * picture.Size.X, -picture.Anchor.Y * picture.Size.Y, picture.Size.X, picture.Size.Y))];
        Bounds = FindBounds();
    }

    public AnimatorPlan Plan { get; }

    public Vector4[] RestingPose() => [.. _joints.Select(_ => Rest)];

    /// <summary>Room for everything that the figure may do.</summary>
    public Rect Bounds { get; }

    public FigureMotion MotionOf(string state) => _motions[state];

    public string AnyJoint() => _joints[_parts.Length == 0 ? 0 : _parts[Random.Shared.Next(_parts.Length)].Joint].Name;

    /// <param name="before">the pose to come from</param>
    /// <param name="share">how far the way from it is done; 1 is all</param>
    public void Pose(FigureMotion motion, float time, Vector4[] before, float share, Vector4[] pose)
    {
        for (var i = 0; i < pose.Length; i++)
            pose[i] = share < 1 ? Vector4.Lerp(before[i], motion.At(i, time), share) : motion.At(i, time);
    }

    public Vector2 PlaceOf(string joint, Vector4[] pose)
    {
        Place(Matrix3x2.Identity, pose);
        return _places[Math.Max(0, Array.FindIndex(_joints, other => other.Name == joint))].Translation;
    }

    public void Draw(QuadList quads, in Axes axes, Vector4[] pose, in Tone tone)
    {
        Place(new Matrix3x2(axes.X.X, axes.X.Y, axes.Y.X, axes.Y.Y, axes.Origin.X, axes.Origin.Y), pose);
        foreach (ref readonly var part in _parts.AsSpan())
        {
            ref var place = ref _places[part.Joint];
            var x = new Vector2(place.M11, place.M12);
            var y = new Vector2(place.M21, place.M22);
            if (x != Vector2.Zero)
                new SpriteShape(part.Picture, part.Area, new Axes(place.Translation, x / _scale, y / _scale), false, false, tone).Draw(quads);
        }
    }

    /// <summary>Finds all joints for a pose; parents stand before their children.</summary>
    void Place(Matrix3x2 root, Vector4[] pose)
    {
        root = Matrix3x2.CreateScale(_scale) * root;
        for (var i = 0; i < _joints.Length; i++)
        {
            ref readonly var joint = ref _joints[i];
            var added = pose[i];
            var (sine, cosine) = MathF.SinCos((joint.Turn + added.Z) * (MathF.PI / 180));
            var size = joint.Size * added.W;
            _places[i] = new Matrix3x2(cosine * size, sine * size, -sine * size, cosine * size, joint.Place.X + added.X, joint.Place.Y + added.Y)
                * (joint.Parent < 0 ? root : _places[joint.Parent]);
        }
    }

    /// <summary>Around the figure at rest, and as far again on every side: it strikes out, leaps and falls.</summary>
    Rect FindBounds()
    {
        Place(Matrix3x2.Identity, RestingPose());
        var low = Vector2.Zero;
        var high = Vector2.Zero;
        foreach (var part in _parts)
        {
            var place = _places[part.Joint].Translation;
            var reach = new Vector2(part.Area.Width, part.Area.Height).Length();
            low = Vector2.Min(low, place - new Vector2(reach));
            high = Vector2.Max(high, place + new Vector2(reach));
        }
        var size = high - low;
        return new Rect(low.X - size.X / 2, low.Y - size.Y / 2, size.X * 2, size.Y * 2);
    }
}
