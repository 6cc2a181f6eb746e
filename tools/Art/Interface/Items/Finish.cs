using System.Numerics;
using SkiaSharp;
using static System.MathF;
using static Tamberlow.Art.Palette;

namespace Tamberlow.Art.Interface.Items;

/// <summary>How richly a smithy works a piece, from grade 0, worn and bare, to grade 6, with a light of its own.</summary>
public sealed class Finish
{
    /// <summary>What one sees inside a hollow.</summary>
    public static readonly Stuff Dark = Stuff.Cloth(Umber);

    /// <summary>Bowstrings, shafts and fur.</summary>
    public static readonly Stuff Thread = Stuff.Cloth(Marble);

    readonly Smithy smithy;
    readonly Stuff vein;

    public Finish(Mark mark, int grade)
    {
        (Mark, Grade, smithy) = (mark, grade, Smithy.Of(mark));
        Metal = grade switch
        {
            0 => Stuff.Metal(smithy.Metal.Mix(UmberLight, .45f), .65f),
            1 => Stuff.Metal(smithy.Metal.Mix(UmberLight, .12f), .8f),
            _ => Stuff.Metal(smithy.Metal.Tone(grade * .03f)),
        };
        Trim = grade switch
        {
            < 2 => Stuff.Metal(Iron.Mix(UmberLight, grade == 0 ? .6f : .35f), .7f),
            < 4 => Stuff.Metal(Bronze.Tone(grade == 2 ? -.1f : .06f)),
            _ => Stuff.Metal(Wheat.Tone(.1f)),
        };
        Cloth = Stuff.Cloth(grade switch { 0 => smithy.Cloth.Mix(Sandstone.Tone(-.3f), .7f), 1 => smithy.Cloth.Mix(Sandstone, .25f), _ => smithy.Cloth });
        Leather = Stuff.Leather(grade == 0 ? smithy.Leather.Mix(UmberLight, .4f) : smithy.Leather);
        Stone = grade == 6 ? Stuff.Light(smithy.Stone, .65f) : Stuff.Jewel(smithy.Stone);
        vein = mark == Mark.Ferro && grade > 2 ? Stuff.Light(smithy.Veins.Colour, .06f) : Stuff.Metal(smithy.Veins.Colour, .6f);
    }

    public Mark Mark { get; }
    public int Grade { get; }
    public Stuff Metal { get; }
    public Stuff Trim { get; }
    public Stuff Cloth { get; }
    public Stuff Leather { get; }
    public Stuff Stone { get; }
    public Stencil Emblem => Stencil.OfHalf(smithy.Emblem);

    /// <summary>From grade 3 on, the smithy signs with its emblem.</summary>
    public bool IsSigned => Grade >= 3;

    /// <summary>From grade 4 on, a piece belongs to a set and bears a stone.</summary>
    public bool HasStone => Grade >= 4;

    /// <summary>From grade 5 on, ornaments stand out of the outline.</summary>
    public bool IsCrowned => Grade >= 5;

    public SKColor? Aura => Grade == 6 ? smithy.Stone.Tone(.3f) : null;

    /// <summary>One of eight things that stand in the order of the smithies.</summary>
    public T Choose<T>(T[] things) => things[(int)Mark];

    /// <summary>The metal as the smithy leaves it, with its rust, patina, frost or fire.</summary>
    public Stuff Forged(Vector3 p)
    {
        var q = p * smithy.Veins.Fineness;
        var wave = (Sin(q.X * 1.7f + 2.1f * Sin(q.Y * 1.3f + q.Z)) + Sin(q.Y * 2.3f + 1.7f * Sin(q.Z * 1.9f + q.X * .7f))) / 2;
        return Grade > 0 && wave > smithy.Veins.From && wave < smithy.Veins.To ? vein : Metal;
    }
}
