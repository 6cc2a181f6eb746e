using System.Numerics;
using static System.MathF;
using static Tamberlow.Art.Interface.Items.Solids;

namespace Tamberlow.Art.Interface.Items;

/// <summary>The light of the heroes' portraits: a warm sun at the upper left, a cool sky, and a window behind.</summary>
public static class Lamp
{
    public static readonly Vector3 Sun = Vector3.Normalize(V(-.55f, .62f, .62f));

    static readonly Vector3 Window = Vector3.Normalize(V(.9f, .15f, -.35f)), Glint = Vector3.Normalize(Sun + Vector3.UnitZ);
    static readonly Vector3 Warm = V(1.42f, 1.3f, 1.12f), Cool = V(.42f, .5f, .62f), Half = V(.8f, .76f, .76f);

    /// <summary>What throws small lights into cut stones.</summary>
    static readonly Vector3[] Candles =
        [
            Vector3.Normalize(V(-.5f, .3f, .8f)), Vector3.Normalize(V(.3f, .65f, .7f)),
            Vector3.Normalize(V(.62f, -.3f, .72f)), Vector3.Normalize(V(-.25f, -.6f, .76f)),
        ];

    /// <summary>The colour that a place shows.</summary>
    /// <param name="open">how much of the sky it sees, 0 to 1</param>
    /// <param name="sunlit">how much of the sun</param>
    public static Vector3 Shine(Stuff stuff, Vector3 p, Vector3 normal, float open, float sunlit)
    {
        var colour = stuff.Colour * stuff.Colour;
        if (stuff.Sheen == Sheen.Light)
            return Finished(Vector3.Lerp(colour * 1.15f, colour * 1.5f + V(.5f, .4f, .25f), stuff.Gloss * Pow(Math.Clamp(normal.Z, 0, 1), 5)));

        var sun = (Vector3.Dot(normal, Sun) * .5f + .5f) * (.6f + .4f * sunlit);
        var tone = Vector3.Lerp(Vector3.Lerp(Cool, Half, Smooth(.3f, .58f, sun)), Warm, Smooth(.62f, .9f, sun));
        tone = stuff.Sheen switch
        {
            Sheen.Metal => tone * Mirrored(normal, p),
            Sheen.Jewel => tone * Refracted(normal),
            _ => tone + V(.24f, .07f, .02f) * Smooth(.14f, 0, Abs(sun - .5f)),
        };
        var shine = Pow(Max(0, Vector3.Dot(normal, Glint)), 8 + 40 * stuff.Gloss) * stuff.Gloss * (.3f + .7f * sunlit);
        var edge = Pow(1 - Math.Clamp(normal.Z, 0, 1), 3) * Max(0, Vector3.Dot(normal, Window));
        return Finished(colour * tone * (.3f + .7f * open) + (colour * .8f + V(.22f, .2f, .16f)) * shine + V(.18f, .25f, .26f) * edge);
    }

    /// <summary>From light to paint, with a little more depth in the shadows.</summary>
    static Vector3 Finished(Vector3 light)
    {
        var paint = Vector3.SquareRoot(Vector3.Clamp(light, default, Vector3.One));
        return Vector3.Lerp(paint, paint * paint * (new Vector3(3) - 2 * paint), .45f);
    }

    /// <summary>What polished metal shows: bright sky, dark horizon, warm ground.</summary>
    static Vector3 Mirrored(Vector3 normal, Vector3 p)
    {
        var up = 2 * normal.Z * normal.Y + .12f * normal.X + .22f * (p.Y - p.X) + .1f;
        var sky = Vector3.Lerp(V(.46f, .44f, .47f), V(1.3f, 1.3f, 1.25f), Smooth(-.05f, .55f, up));
        return Vector3.Lerp(sky, V(1.05f, .85f, .62f), Smooth(-.15f, -.6f, up));
    }

    /// <summary>A cut stone is dark where light enters and glows where it leaves; some facets throw back a candle.</summary>
    static float Refracted(Vector3 normal)
    {
        var light = .5f + 1.2f * Smooth(-.9f, .9f, Vector3.Dot(normal, V(.6f, -.7f, .2f)));
        foreach (var candle in Candles)
            light += .8f * Smooth(.9f, .98f, Vector3.Dot(normal, candle));
        return light;
    }
}
