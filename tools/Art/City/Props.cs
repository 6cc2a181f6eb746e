/*
 * Puts plants, water, furniture, goods and boats into a Model, each built from simple solids and
 * faces around the origin of the place it is given. The methods extend Model and hand a Model
 * back, so calls can be chained. Some return the place they were given, others the result of
 * drawing at a moved place, so a caller that still needs its origin has to keep it. Lathe outlines
 * are pairs of radius and height, starting at the foot. Larger things reuse smaller ones, as
 * Fountain does Basin and Ship does Hull.
 */
using System.Numerics;
using SkiaSharp;
using static Tamberlow.Art.City.Masonry;
using static Tamberlow.Art.City.Stuff;

namespace Tamberlow.Art.City;

/// <summary>The small things that make a place lived in.</summary>
public static class Props
{
    /// <summary>
    /// The crown scales with the height, but the trunk and the lowest leaf ring do not: at 3.2 the
    /// crown is widest, 0.416, at 1.344 up. Below a height of 1 the second ring would fall under
    /// the fixed first one at 0.2.
    /// </summary>
    public static Model Cypress(this Model at, float height = 3.2f, SKColor? leaves = null) => at
        .Pole(DarkWood, Vector3.Zero, new(0, 0, 0.4f), 0.08f)
        .Lathe(Paints.Leaves(leaves ?? Palette.Cypress.Tone(0.12f)), 9, new(0.05f, 0.2f), new(height * 0.12f, height * 0.2f),
            new(height * 0.13f, height * 0.42f), new(height * 0.085f, height * 0.75f), new(0, height));

    /// <summary>A broad tree of several crowns: olives, oaks and blossoming fruit trees.</summary>
    public static Model Tree(this Model at, SKColor leaves, float size = 1, int seed = 0)
    {
        at.Pole(Wood, Vector3.Zero, new(0.1f * size, 0, 0.9f * size), 0.1f * size);
        for (var i = 0; i < 5; i++)
        {
            // A step of 1.26 radians is about a fifth of a circle, so the four outer crowns leave
            // one gap; the seed, added as radians, turns that gap elsewhere.
            var (sin, cos) = MathF.SinCos(i * 1.26f + seed);
            var spread = i == 4 ? 0 : 0.42f * size;
            var radius = size * (0.42f + 0.16f * Noise.Hash(i, seed));
            // The fifth crown sits in the middle at a fixed 1.15 of the size. The others take
            // their height from the hash with its arguments swapped, so that it does not simply
            // follow the radius.
            at.At(cos * spread, sin * spread, size * (i == 4 ? 1.15f : 0.62f + 0.25f * Noise.Hash(seed, i)))
                .Ball(Paints.Leaves(leaves.Tone(0.14f * (Noise.Hash(i, seed, 2) - 0.5f))), radius, radius * 1.7f, 9);
        }
        return at;
    }

    /// <summary>An umbrella pine.</summary>
    public static Model Pine(this Model at, SKColor leaves, float size = 1)
    {
        at.Pole(Wood, Vector3.Zero, new(0.15f * size, 0, 1.9f * size), 0.1f * size);
        // The trunk ends at 1.9 of the size, inside this crown, which begins at 1.65.
        at.At(0.15f * size, 0, 1.65f * size).Ball(Paints.Leaves(leaves), 1.05f * size, 0.75f * size, 12);
        return at.At(0.05f * size, 0.1f, 2.0f * size).Ball(Paints.Leaves(leaves.Tone(0.08f)), 0.7f * size, 0.6f * size, 12);
    }

    /// <summary>
    /// Returns the place it was given, unmoved, so palms can be chained with each x and y counted
    /// from the same origin.
    /// </summary>
    public static Model Palm(this Model at, float x, float y, float height)
    {
        var palm = at.At(x, y).Pole(Wood, Vector3.Zero, new(0.15f, 0, height), 0.09f);
        for (var i = 0; i < 9; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 9);
            // Turns a point of the leaf, given as distance outward and sideways, into the
            // direction of this leaf; 0.15 is where the leaning trunk ends. For the first leaf the
            // tip is (1.4, 0, height - 0.3).
            Vector3 Leaf(float out_, float drop, float side) => new(0.15f + cos * out_ - sin * side, sin * out_ + cos * side, height + drop);
            palm.Face(Paints.Leaves(Palette.OliveShade), Leaf(0, 0, 0), Leaf(0.6f, 0.25f, 0.16f), Leaf(1.25f, -0.3f, 0), Leaf(0.6f, 0.25f, -0.16f));
        }
        return at;
    }

    /// <summary>
    /// Sinks three tenths of its size into the ground, so that no round underside shows.
    /// </summary>
    public static Model Bush(this Model at, SKColor leaves, float size = 0.35f) =>
        at.At(0, 0, -size * 0.3f).Ball(Paints.Leaves(leaves), size, size * 1.7f, 8);

    public static Model Hedge(this Model at, float length, SKColor? leaves = null) =>
        at.Box(Paints.Leaves(leaves ?? Palette.OliveShade), length, 0.32f, 0.36f);

    public static Model Basin(this Model at, float radius)
    {
        at.Lathe(White, 24, new(radius, 0), new(radius, 0.42f), new(radius * 0.86f, 0.42f), new(radius * 0.86f, 0.3f));
        // The water is a little wider than the inner wall, 0.87 against 0.86 of the radius, so its
        // edge disappears in the stone and leaves no gap.
        return at.At(0, 0, 0.3f).Lathe(Water, 24, new(radius * 0.87f, 0), new(0, 0.02f));
    }

    public static Model Fountain(this Model at, float radius = 1.1f)
    {
        // The result of Basin is dropped on purpose: it comes from a place 0.3 up, while the
        // heights below count from the ground.
        at.Basin(radius);
        at.Lathe(White, 12, new(0.16f, 0.3f), new(0.12f, 0.95f), new(radius * 0.45f, 1.15f), new(radius * 0.45f, 1.2f));
        // Lies 0.01 under the rim of the upper bowl at 1.2. Only widths follow the radius; heights
        // stay the same for any fountain.
        at.At(0, 0, 1.19f).Lathe(Water, 14, new(radius * 0.42f, 0), new(0.1f, 0.06f), new(0.05f, 0.5f), new(0, 0.55f));
        return at;
    }

    /// <summary>A bed of flowers, as long as the place is wide.</summary>
    public static Model Flowers(this Model at, float length, SKColor blossom)
    {
        at.Box(Paints.Leaves(Palette.OliveShade), length, 0.56f, 0.16f);
        // Two blossoms stand in each column. A length of 1.6 gives 5 columns 0.32 apart, the first
        // at -0.64; below 0.3 there are none and only the green bed remains.
        var count = (int)(length / 0.3f);
        for (var i = 0; i < count * 2; i++)
            at.At(length * ((i / 2 + 0.5f) / count - 0.5f), i % 2 * 0.26f - 0.13f, 0.08f)
                .Ball(Paints.Leaves(i % 5 == 0 ? Palette.Marble : blossom.Tone(0.2f * (i % 3 - 1))), 0.14f, 0.26f, 7);
        return at;
    }

    public static Model Bench(this Model at)
    {
        foreach (var x in Both(0.45f)) at.At(x, 0).Box(White, 0.16f, 0.34f, 0.28f);
        return at.At(0, 0, 0.28f).Box(White, 1.25f, 0.42f, 0.1f);
    }

    /// <summary>Posts and two rails along x.</summary>
    public static Model Fence(this Model at, float length)
    {
        // Needs a length of at least 0.75, since the positions divide by count - 1. A length of 2
        // gives three posts, at -1, 0 and 1: the ends always have one, and the spacing stretches
        // to fit.
        var count = (int)(length / 0.75f) + 1;
        for (var i = 0; i < count; i++)
            at.Pole(Wood, new(length * (i / (count - 1f) - 0.5f), 0, 0), new(length * (i / (count - 1f) - 0.5f), 0, 0.68f), 0.06f);
        foreach (var height in (ReadOnlySpan<float>)[0.3f, 0.56f])
            at.Pole(Wood, new(-length / 2, 0, height), new(length / 2, 0, height), 0.04f);
        return at;
    }

    public static Model Well(this Model at)
    {
        at.Lathe(Rough, 14, new(0.62f, 0), new(0.62f, 0.55f), new(0.46f, 0.55f), new(0.46f, 0.3f)).At(0, 0, 0.3f)
            .Lathe(Water, 14, new(0.47f, 0), new(0, 0.01f));
        // The posts start at 0.4, inside the thickness of the wall, which reaches from 0.46 to
        // 0.62 and up to 0.55.
        foreach (var x in Both(0.55f)) at.Pole(Wood, new(x, 0, 0.4f), new(x, 0, 1.7f), 0.07f);
        return at.Pole(Wood, new(-0.55f, 0, 1.35f), new(0.55f, 0, 1.35f), 0.06f).At(0, 0, 1.65f).Hip(1.2f, 0.9f, 0.5f);
    }

    /// <summary>A column that carries a golden figure.</summary>
    public static Model Pillar(this Model at, float height)
    {
        at.Box(White, 0.8f, 0.8f, 0.3f).At(0, 0, 0.3f).Column(height, 0.2f);
        return at.At(0, 0, height + 0.3f).Figure(new(Gold, Gold, Gold, Arm: 2.4f), 0);
    }

    public static Model Statue(this Model at, Paint? metal = null, float scale = 1)
    {
        var paint = metal ?? Brass;
        // The plinth is drawn in the unscaled place, so its sizes are multiplied by hand; the
        // figure gets the scale through At.
        at.Box(White, 0.75f * scale, 0.75f * scale, 0.7f * scale);
        return at.At(0, 0, 0.7f * scale, 0, scale).Figure(new Dress(paint, paint, paint, Arm: 2.4f), 0);
    }

    public static Model Brazier(this Model at, float height = 0.9f)
    {
        // The height must stay above 0.3, or the top of the stem at height - 0.2 falls below the
        // foot ring at 0.1.
        at.Lathe(Brass, 8, new(0.2f, 0), new(0.06f, 0.1f), new(0.06f, height - 0.2f), new(0.3f, height), new(0, height));
        return at.At(0, 0, height - 0.05f).Fire(0.24f);
    }

    public static Model Fire(this Model at, float size)
    {
        at.Lathe(Flame, 9, new(size * 0.7f, 0), new(size, size * 0.8f), new(size * 0.55f, size * 1.9f), new(0, size * 3.2f));
        // Shifted off the middle so that the ember bulges out of the flame instead of vanishing
        // inside it.
        return at.At(size * 0.5f, size * 0.6f).Lathe(Ember, 8, new(size * 0.4f, 0), new(size * 0.55f, size * 0.5f), new(0, size * 1.8f));
    }

    /// <summary>
    /// Everything follows the height: at 2.3 the belly has a radius of 0.69 at 1.15 up. The outline
    /// ends at the lip, so the mouth stays open.
    /// </summary>
    public static Model Amphora(this Model at, float height = 0.7f, Paint? clay = null) => at.Lathe(clay ?? Clay, 9,
        new(height * 0.1f, 0), new(height * 0.3f, height * 0.5f), new(height * 0.24f, height * 0.72f),
        new(height * 0.1f, height * 0.84f), new(height * 0.16f, height));

    public static Model Crate(this Model at, float size = 0.55f) => at.Box(Wood, size, size, size * 0.85f);

    public static Model Sack(this Model at, float size = 0.3f) => at.Ball(Cream, size, size * 1.7f, 8);

    /// <summary>A trestle of goods under a striped cloth.</summary>
    public static Model Stall(this Model at, Paint cloth, SKColor goods)
    {
        at.At(0, 0.35f).Box(Wood, 1.5f, 0.7f, 0.55f);
        // Two rows of four, set at 0.5 and so slightly sunk into the table, whose top is at 0.55.
        for (var i = 0; i < 8; i++)
            at.At(-0.55f + i % 4 * 0.36f, 0.2f + i / 4 * 0.3f, 0.5f).Ball(Paints.Plain(goods.Tone(0.2f * (i % 3 - 1))), 0.16f, 0.28f, 7);
        foreach (var x in Both(0.8f))
            at.Pole(Wood, new(x, -0.25f, 0), new(x, -0.25f, 1.75f), 0.05f);
        return at.At(0, -0.3f).Awning(cloth, 1.8f, 1.35f, 1.8f);
    }

    public static Model Target(this Model at)
    {
        at.Pole(Wood, new(0, -0.4f, 0), new(0, 0, 1.3f), 0.06f);
        // A disc stands on its lowest point, so height plus radius must agree for the rings to
        // share a centre: 0.35 + 0.5, 0.52 + 0.33 and 0.71 + 0.14 all give 0.85. Each is 0.03
        // thicker than the last and so shows in front of it.
        at.At(0, 0, 0.35f).Disc(Cream, 0.5f, 0.1f);
        at.At(0, 0, 0.52f).Disc(Crimson, 0.33f, 0.13f);
        return at.At(0, 0, 0.71f).Disc(Gold, 0.14f, 0.16f);
    }

    public static Model Dummy(this Model at)
    {
        at.Pole(Wood, Vector3.Zero, new(0, 0, 1.5f), 0.07f).Pole(Wood, new(-0.5f, 0, 1.0f), new(0.5f, 0, 1.0f), 0.05f);
        at.At(0, 0, 0.6f).Ball(Straw, 0.24f, 0.6f, 8).At(0, 0, 0.6f).Ball(Straw, 0.16f, 0.32f, 8);
        return at.At(0.42f, 0.05f, 0.7f).Shield(Crimson, 0.24f);
    }

    /// <summary>An open boat, bow along the turn; it lies in the water up to its wales.</summary>
    public static Model Hull(this Model ship)
    {
        // t runs from -1 at the stern to 1 at the bow. The width follows an ellipse and the fourth
        // power lifts just the ends: at 0 the half width is 0.95 with no lift, at 1 it is 0 with
        // 0.55. Max keeps rounding from putting a negative number under the root.
        Vector3 Rib(float t, float side, float height) =>
            new(side * 0.95f * MathF.Sqrt(MathF.Max(0, 1 - t * t)), t * 2.6f, height + 0.55f * t * t * t * t);
        for (var i = -6; i < 6; i++)
        {
            var from = i / 6f;
            var to = (i + 1) / 6f;
            foreach (var side in Both(1))
            {
                ship.Face(Wood, Rib(from, side * 0.85f, 0), Rib(to, side * 0.85f, 0), Rib(to, side, 0.5f), Rib(from, side, 0.5f));
                ship.Face(Crimson, Rib(from, side, 0.5f), Rib(to, side, 0.5f), Rib(to, side, 0.68f), Rib(from, side, 0.68f));
            }
            ship.Face(Straw, Rib(from, -1, 0.5f), Rib(from, 1, 0.5f), Rib(to, 1, 0.5f), Rib(to, -1, 0.5f));
        }
        return ship;
    }

    /// <summary>A merchant ship under sail.</summary>
    public static Model Ship(this Model at, Paint sail, float scale = 1)
    {
        var ship = at.At(0, 0, 0, 0, scale).Hull();
        ship.Pole(Wood, new(0, 2.5f, 0.9f), new(0, 3.1f, 1.7f), 0.1f).Pole(Wood, new(0, -2.5f, 0.9f), new(0, -2.9f, 1.9f), 0.12f);
        ship.At(0, -1.7f, 0.5f).Box(Cream, 1.0f, 0.9f, 0.6f, RedStripes);
        ship.Pole(Wood, new(0, 0.3f, 0.4f), new(0, 0.3f, 4.1f), 0.08f).Pole(Wood, new(-1.5f, 0.35f, 3.7f), new(1.5f, 0.35f, 3.7f), 0.06f);
        for (var i = 0; i < 6; i++)
        {
            // Row 0 is at the yard, row 6 at the foot: the half width shrinks from 1.45 to 0.73,
            // and the sine bellies the cloth forward from 0.4 to 1.15 at row 3.
            Vector3 Cloth(int row, float side) =>
                new(side * (1.45f - 0.02f * row * row), 0.4f + 0.75f * MathF.Sin(row / 6f * MathF.PI), 3.65f - row * 0.42f);
            ship.Face(sail, Cloth(i, -1), Cloth(i, 1), Cloth(i + 1, 1), Cloth(i + 1, -1));
        }
        ship.Pole(Linen, new(0, 0.3f, 4.0f), new(0, 3.0f, 1.5f), 0.02f).Pole(Linen, new(0, 0.3f, 4.0f), new(0, -2.8f, 1.7f), 0.02f);
        // Gives back the unscaled place, so the scale of the ship does not reach what the caller
        // draws next.
        return at;
    }
}
