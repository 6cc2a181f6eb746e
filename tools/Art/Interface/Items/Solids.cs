using System.Numerics;
using static System.MathF;

namespace Tamberlow.Art.Interface.Items;

/// <summary>Distances to simple solids, and ways to put them together.</summary>
public static class Solids
{
    public static Vector3 V(float x, float y, float z = 0) => new(x, y, z);

    public static float Ball(Vector3 p, Vector3 centre, float radius) => Vector3.Distance(p, centre) - radius;

    public static float Egg(Vector3 p, Vector3 centre, Vector3 radii)
    {
        var q = (p - centre) / radii;
        var length = q.Length();
        return length * (length - 1) / Max((q / radii).Length(), 1e-4f);
    }

    /// <summary>A rod between two points that may taper.</summary>
    public static float Rod(Vector3 p, Vector3 from, Vector3 to, float thick, float thin)
    {
        var axis = to - from;
        var t = Math.Clamp(Vector3.Dot(p - from, axis) / axis.LengthSquared(), 0, 1);
        return Vector3.Distance(p, from + axis * t) - (thick + (thin - thick) * t);
    }

    public static float Block(Vector3 p, Vector3 half, float round = .02f)
    {
        var q = Vector3.Abs(p) - half + new Vector3(round);
        return Vector3.Max(q, default).Length() + Min(Max(q.X, Max(q.Y, q.Z)), 0) - round;
    }

    /// <summary>An upright drum around the y axis.</summary>
    public static float Drum(Vector3 p, float radius, float half, float round = .02f)
    {
        var q = new Vector2(new Vector2(p.X, p.Z).Length() - radius, Abs(p.Y) - half) + new Vector2(round);
        return Vector2.Max(q, default).Length() + Min(Max(q.X, q.Y), 0) - round;
    }

    /// <summary>A hoop that lies around the y axis.</summary>
    public static float Hoop(Vector3 p, float radius, float thick) =>
        new Vector2(new Vector2(p.X, p.Z).Length() - radius, p.Y).Length() - thick;

    /// <summary>A hoop that faces the viewer.</summary>
    public static float Loop(Vector3 p, float radius, float thick) =>
        new Vector2(new Vector2(p.X, p.Y).Length() - radius, p.Z).Length() - thick;

    /// <summary>Joins two solids with a soft seam.</summary>
    public static float Join(float a, float b, float seam)
    {
        var h = Max(seam - Abs(a - b), 0) / seam;
        return Min(a, b) - h * h * seam * .25f;
    }

    public static float Carve(float from, float tool, float seam) => -Join(-from, tool, seam);

    public static float Meet(float a, float b, float seam) => -Join(-a, -b, seam);

    public static Vector3 Mirror(Vector3 p) => p with { X = Abs(p.X) };

    /// <summary>Folds space around the z axis so that one solid stands there several times.</summary>
    public static Vector3 Spokes(Vector3 p, int count)
    {
        var step = Tau / count;
        var angle = Atan2(p.X, p.Y);
        var turn = angle - Round(angle / step) * step;
        var (sin, cos) = SinCos(turn);
        var away = Sqrt(p.X * p.X + p.Y * p.Y);
        return V(away * sin, away * cos, p.Z);
    }

    /// <summary>How far the nearest of evenly spaced marks is.</summary>
    public static float Repeat(float x, float every) => x - every * Round(x / every);

    /// <summary>Rises from 0 to 1 and falls back at once, like scales and slates.</summary>
    public static float Scales(float x) => x - Floor(x);

    public static float Smooth(float from, float to, float x)
    {
        var t = Math.Clamp((x - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }
}
