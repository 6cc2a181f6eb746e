using System.Numerics;
using static System.MathF;
using static Tamberlow.Art.Interface.Items.Solids;

namespace Tamberlow.Art.Interface.Items;

/// <summary>Coins as they have fallen.</summary>
public static class Coins
{
    public static readonly Stuff Gold = Stuff.Metal(Palette.Wheat.Tone(.06f));

    static readonly Matrix4x4[] Scattered = [.. Enumerable.Range(0, 26).Select(Drop)];

    /// <summary>A heap as wide, high and deep as asked for, with its middle at zero.</summary>
    public static void Heap(Sculpture work, Vector3 size)
    {
        work.Add(Gold.Toned(.8f), p => Egg(p, default, size * .94f));
        work.Add(Gold, p => Scattered.Min(coin => Coin(Vector3.Transform(p / size, coin))) * size.Y);
    }

    /// <summary>Coins on one another, not quite in line.</summary>
    public static void Pile(Sculpture work, int count) => work.Add(Gold, p =>
    {
        var nearest = 9f;
        for (var i = 0; i < count; i++)
            nearest = Min(nearest, Drum(p - V(.025f * Sin(i * 4), i * .085f, .02f * Cos(i * 5)), .24f, .036f, .012f));
        return nearest;
    });

    static float Coin(Vector3 p) => Max(Drum(p, .3f, .07f, .02f), -Drum(p - V(0, .09f), .2f, .05f, .01f));

    /// <summary>Each lies somewhere on a dome, leaning outwards.</summary>
    static Matrix4x4 Drop(int i)
    {
        var round = i * 2.4f;
        var away = Sqrt((i + .5f) / 26) * 1.25f;
        var place = Matrix4x4.CreateRotationX(.35f * Sin(i * 7)) * Matrix4x4.CreateRotationZ(-away * .9f) * Matrix4x4.CreateRotationY(round)
            * Matrix4x4.CreateTranslation(V(Sin(away) * Cos(round), Cos(away), -Sin(away) * Sin(round)));
        return Matrix4x4.Invert(place, out var back) ? back : place;
    }
}
