/*
 * Builds the models for the land around the city, one per season: Build for the wide map and Rocks
 * for the cliff below it, both called through CityKit.Scene. Each step adds its shapes to one
 * shared Model, with At giving a local place and turn. Scattered things take their places from
 * Noise with fixed seeds, not from the season, so trees and crags stay put while colours change.
 * Land and Plan say what is sea, road, field or plot, and the scatter must respect them.
 */
using System.Numerics;
using SkiaSharp;
using static Tamberlow.Art.City.Masonry;
using static Tamberlow.Art.City.Stuff;

namespace Tamberlow.Art.City;

/// <summary>Everything that stands on the land and never changes: wall, aqueduct, groves, crags and boats.</summary>
public static class Country
{
    /// <summary>The line on which the aqueduct runs behind the city.</summary>
    public const float Channel = -33.2f;

    /// <summary>
    /// The index of a field picks both its crop colour and, in Rows, its way of planting, so
    /// reordering Land.Fields changes both.
    /// </summary>
    public static Model Build(Season season)
    {
        var land = new Model();
        Ramparts(land);
        Shrubs(land, season);
        foreach (var plot in Plan.Plots.Where(plot => plot.Name.StartsWith("House", StringComparison.Ordinal))) Hedges(land.At(plot.X, plot.Y), season);
        foreach (var (index, field) in Land.Fields.Index()) Rows(land.At(field.X, field.Y), field, season.Crop(index), index);
        Groves(land, season);
        Mountains(land, season);
        Bay(land);
        Sheep(land);
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-24, 39.5f), (-10, 44), (22, -41), (39, -26.5f), (9, -42.5f)]) Cottage(land.At(x, y));
        return land;
    }

    /// <summary>
    /// Builds one wall along its own x axis and repeats it in four quarter turns. The gate leaves a
    /// gap 1.6 to each side of its middle, which two towers and an arch then fill. On side 2 the
    /// half turn mirrors x, so a middle of -gate ends up on the same street as on side 0.
    /// </summary>
    static void Ramparts(Model land)
    {
        const float Height = 1.7f, Length = Plan.Wall * 2;
        var gate = Plan.Streets[2];
        for (var side = 0; side < 4; side++)
        {
            var wall = land.At(0, 0, 0, side).At(0, Plan.Wall);
            // Two gates lie on each of the streets that lead out of the city.
            var middle = side is 0 or 1 ? gate : -gate;
            foreach (var (from, to) in (ReadOnlySpan<(float, float)>)[(-Length / 2, middle - 1.6f), (middle + 1.6f, Length / 2)])
            {
                var part = wall.At((from + to) / 2, 0);
                part.Box(Sand, to - from, 0.8f, Height, Paving);
                part.At(0, 0.3f, Height).Battlements(Sand, to - from, 0.26f, 0.3f);
            }
            // Only one corner gets a tower here; the one at the other end comes from the
            // neighbouring side.
            foreach (var x in (ReadOnlySpan<float>)[-Length / 2, -15.6f, 15.6f]) wall.At(x, 0).Tower(Sand, 1.9f, 2.9f);
            foreach (var x in Both(1.9f))
            {
                var tower = wall.At(middle + x, 0).Tower(Sand, 1.5f, 3.2f);
                tower.At(0, 0.76f, 1.1f).Panel(Crimson, 0.04f, new(-0.3f, 0.2f), new(0, 0), new(0.3f, 0.2f), new(0.3f, 1.3f), new(-0.3f, 1.3f));
            }
            wall.At(middle, 0).Span(Sand, 2.4f, 2.5f, 0.9f, 1.9f);
        }
    }

    /// <summary>Green at the foot of the two walls that face the viewer, clear of the gates.</summary>
    static void Shrubs(Model land, Season season)
    {
        for (var i = 0; i < 70; i++)
        {
            var along = (Noise.Hash(i, 1, 70) - 0.5f) * 2 * Plan.Wall;
            // Taking the absolute value twice keeps a strip 3 wide free on each side of both
            // +Streets[2] and -Streets[2].
            if (MathF.Abs(MathF.Abs(along) - Plan.Streets[2]) < 3) continue;
            var foot = land.At(0, 0, 0, i % 2).At(along, Plan.Wall + 0.7f);
            foot.Bush(season.Evergreen.Tone(0.25f * Noise.Hash(i, 2)), 0.25f + 0.3f * Noise.Hash(i, 3, 70));
        }
    }

    /// <summary>A wall with a real arch through it.</summary>
    public static Model Span(this Model at, Paint stone, float width, float height, float depth, float opening)
    {
        // The gate shows the sums: with height 2.5 and opening 1.9 the radius is 0.95, the arch
        // springs at 1.2 and its crown is 2.15, which leaves 0.35 of stone above. The piers fill
        // what the opening leaves of the width, here 0.25 each, so the width must exceed the
        // opening.
        var radius = opening / 2;
        var d = depth / 2;
        var spring = height - radius - 0.35f;
        foreach (var side in Both(1))
            at.At(side * (width + opening) / 4, 0).Box(stone, (width - opening) / 2, depth, height);
        // Runs over half a circle in ten steps, from the right pier at step 0 over the crown at 5
        // to the left pier at 10.
        Vector3 Rim(int step, float y)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * step / 10);
            return new Vector3(cos * radius, y, spring + sin * radius);
        }
        for (var i = 0; i < 10; i++)
        {
            Vector3 a = Rim(i, d), b = Rim(i + 1, d);
            // The first face fills the front from the arc up to the top; the second joins front
            // and back rim as the underside of the vault.
            at.Face(stone, a, b, b with { Z = height }, a with { Z = height });
            at.Face(stone, a, b, Rim(i + 1, -d), Rim(i, -d));
        }
        return at.At(0, 0, height - 0.02f).Box(White, width, depth + 0.16f, 0.16f);
    }

    /// <summary>The green border of a quarter of houses, open in the middle of each side, with flowers before it.</summary>
    static void Hedges(Model at, Season season)
    {
        const float Edge = (Plan.Quarter - Plan.Street) / 2 - 0.25f;
        for (var i = 0; i < 8; i++)
        {
            // Whole division by 2 picks the side, the remainder its half. A hedge of length Edge -
            // 1 centred at Edge / 2 + 0.5 reaches from 1 to Edge, which leaves a gap of 2 in the
            // middle.
            var side = at.At(0, 0, 0, i / 2).At(i % 2 == 0 ? -Edge / 2 - 0.5f : Edge / 2 + 0.5f, Edge);
            side.Hedge(Edge - 1, season.Evergreen.Tone(0.08f));
            for (var flower = 0; flower < 7; flower++)
                side.At((flower - 3) * 0.42f, -0.42f - 0.2f * Noise.Hash(flower, i))
                    .Bush(flower % 3 == 0 ? season.Blossom : season.Crops[flower % 2], 0.13f);
        }
    }

    /// <summary>Corn stands in long rows, vines and young trees one by one.</summary>
    static void Rows(Model at, Plot field, SKColor crop, int kind)
    {
        // A field 6 deep gets rows at -2.4, -1.3, -0.2, 0.9 and 2.0. The else belongs to the test
        // of kind, not to the inner loop.
        for (var y = -field.Depth / 2 + 0.6f; y < field.Depth / 2 - 0.4f; y += 1.1f)
            if (kind % 3 == 2)
                for (var x = -field.Width / 2 + 0.6f; x < field.Width / 2 - 0.4f; x += 0.9f) at.At(x, y).Bush(crop.Tone(-0.1f), 0.32f);
            else
                at.At(0, y).Box(Paints.Leaves(crop, 0.12f), field.Width - 0.8f, 0.62f, 0.3f);
    }

    static void Groves(Model land, Season season)
    {
        for (var i = 0; i < 2600; i++)
        {
            // The candidates fill a rectangle that is turned by 45 degrees against the land's
            // axes: across 20 and down 0 give x 10 and y -10.
            float across = (Noise.Hash(i, 1, 11) - 0.5f) * 114, down = (Noise.Hash(i, 2, 11) - 0.5f) * 140;
            var x = (across + down) / 2;
            var y = (down - across) / 2;
            var grove = Noise.Smooth(x / 7, y / 7, 21);
            // Squaring the smooth noise thins out the low places and crowds the high ones: 0.5
            // gives a limit of 0.275, 0.9 one of 0.891. The costlier IsFree is asked only for
            // candidates that pass.
            if (Noise.Hash(i, 3, 11) > grove * grove * 1.1f || !IsFree(x, y)) continue;
            Plant(land.At(x, y), season, grove > 0.62f ? TreeKind.Pine : (TreeKind)(i % 4), 0.85f + 0.4f * Noise.Hash(i, 4), i);
        }
    }

    /// <summary>Whether a tree may grow here: on open land, away from walls, roads, fields and the edge of the rocks.</summary>
    static bool IsFree(float x, float y)
    {
        // The larger of |x| and |y| measures the distance from a square wall. The second look at
        // the sea, 0.8 further on, keeps a margin from the shore. The last of Plan.Plots is picked
        // by its position, so the order of that list matters here.
        var screen = Camera.Screen(new Vector3(x, y, 0));
        return MathF.Max(MathF.Abs(x), MathF.Abs(y)) > Plan.Wall + 2.2f
            && MathF.Abs(y - Channel) > 1.6f
            && screen.Y < Land.Edge(screen.X).Top - 46
            && !Land.IsSea(x, y) && !Land.IsSea(x + 0.8f, y + 0.8f) && !Land.IsRoad(x, y)
            && !Land.Fields.Concat(Plan.Slots).Concat(Plan.Landmarks).Append(Plan.Plots[^1]).Any(plot => plot.Holds(x, y, 1.4f));
    }

    public static Model Plant(Model at, Season season, TreeKind kind, float size, int seed = 1) => kind switch
    {
        TreeKind.Pine => at.Pine(season.Evergreen.Tone(0.12f * Noise.Hash(seed, 5) - 0.02f), size),
        TreeKind.Cypress => at.Cypress(3 * size, season.Evergreen),
        TreeKind.Olive => at.Tree(season.Leaves, size, seed),
        _ => at.Tree(season.Blossom, size * 0.85f, seed),
    };

    static void Mountains(Model land, Season season)
    {
        var turf = Paints.Leaves(season.Meadow.Tone(-0.10f), 0.9f);
        for (var i = 0; i < 80; i++)
        {
            float x = -41 - 12 * Noise.Hash(i, 1, 5), y = -26 + 44 * Noise.Hash(i, 2, 5);
            // Keeps crags at least 2 clear of the slots.
            if (Plan.Slots.Any(slot => slot.Holds(x, y, 2))) continue;
            Crag(land.At(x, y), 1.3f + 1.7f * Noise.Hash(i, 3, 5), 1 + 3.2f * Noise.Hash(i, 4, 5), i, i % 3 == 0 ? turf : null);
        }
        for (var i = 0; i < 40; i++)
        {
            float x = 31 + 14 * Noise.Hash(i, 1, 6), y = -14 + 44 * Noise.Hash(i, 2, 6);
            // Takes a rock only if it stands in the sea while a point 1.6 lower in x does not,
            // which leaves a strip along the shore.
            if (Land.IsSea(x, y) && !Land.IsSea(x - 1.6f, y - 0.4f)) Crag(land.At(x, y), 0.5f + 0.5f * Noise.Hash(i, 3), 0.7f, i);
        }
    }

    /// <summary>A rock of flat facets: pointed when wild, blunt when it carries ground on its head.</summary>
    public static Model Crag(Model at, float radius, float height, int seed, Paint? head = null)
    {
        const int Sides = 8;
        // Blunt lifts the third ring to full height and widens it from 0.55 to 0.88 of the radius.
        // It also switches off the random extra height, so that the head is flat at exactly the
        // given height; Rocks relies on this.
        var blunt = head is null ? 0 : 1;
        var rock = Paints.Leaves(Palette.Sandstone.Mix(Palette.MarbleShade, Noise.Hash(seed, 8)).Tone(-0.06f), 0.8f);
        Vector3 Edge(int ring, int side)
        {
            // Side 8 wraps to side 0 and closes the ring. Neighbouring facets work out their
            // shared corners anew, so the result may depend only on ring and side.
            side %= Sides;
            var (sin, cos) = MathF.SinCos(MathF.Tau * (side + 0.5f * Noise.Hash(ring + 3, side, seed)) / Sides);
            var reach = radius * (ring switch { 0 => 1, 1 => 0.87f, 2 => 0.55f + 0.33f * blunt, _ => 0 }) * (0.8f + 0.4f * Noise.Hash(side, 7, seed));
            var level = ring switch { 0 => 0, 1 => 0.55f + 0.25f * Noise.Hash(side, 4, seed), 2 => 0.9f + 0.1f * blunt, _ => 1 };
            return new Vector3(cos * reach, sin * reach, height * level * (1 + (1 - blunt) * 0.25f * Noise.Hash(ring * 9 + side, 3, seed)));
        }
        for (var ring = 0; ring < 3; ring++)
            for (var side = 0; side < Sides; side++)
            {
                var paint = ring == 2 ? head ?? rock : rock;
                at.Face(paint, Edge(ring, side), Edge(ring, side + 1), Edge(ring + 1, side))
                    .Face(paint, Edge(ring, side + 1), Edge(ring + 1, side + 1), Edge(ring + 1, side));
            }
        return at;
    }

    /// <summary>The rocks that carry the land at its lower edge, down to the sea.</summary>
    public static Model Rocks(Season season)
    {
        var rocks = new Model();
        var turf = Paints.Leaves(season.Meadow.Tone(-0.05f), 0.9f);
        for (var i = 0; i < 240; i++)
        {
            var row = i % 3;
            // Three rows take turns, so rocks of one row are 28.2 pixels apart; the last of the
            // 240 stands at x 406.6.
            var x = -1840 + i * 9.4f;
            var (top, foot) = Land.Edge(x);
            var at = Camera.OnGround(new(x, top + row * 24 + 10 * Noise.Hash(i, 1, 40)));
            var height = MathF.Max(0.3f, (foot - top - row * 20) / Camera.Rise);
            var share = row switch { 0 => 1, 1 => 0.45f + 0.35f * Noise.Hash(i, 2, 40), _ => 0.15f + 0.3f * Noise.Hash(i, 2, 40) };
            var radius = (1.5f - 0.15f * row) * (0.75f + 0.5f * Noise.Hash(i, 5, 40));
            // The foot is sunk by the full height. In row 0 the share is 1, so the flat head comes
            // out at 0, level with the land; the other rows stay lower and form steps.
            Crag(rocks.At(at.X, at.Y, -height), radius, height * share, i, row == 0 || i % 5 == 1 ? turf : Stone);
        }
        return rocks;
    }

    static void Bay(Model land)
    {
        land.At(37.5f, 13, 0, 0.3f).Ship(TealStripes, 1.1f);
        land.At(48, 6, 0, 1.2f).Ship(GoldStripes, 1.0f);
        for (var i = 0; i < 4; i++) land.At(32.6f + i * 0.6f, 4.5f + i * 2.9f, 0, 0.5f + i * 0.3f, 0.45f).Hull();
        var jetty = land.At(31.2f, 8.6f);
        jetty.At(1.5f, 0, 0.2f).Box(Wood, 4.2f, 0.8f, 0.14f);
        for (var i = 0; i < 3; i++) jetty.Pole(DarkWood, new(1 + i * 1.1f, 0.45f, 0), new(1 + i * 1.1f, 0.45f, 0.7f), 0.08f);
    }

    static void Sheep(Model land)
    {
        for (var i = 0; i < 26; i++)
        {
            // Even and odd numbers share the sheep between two pastures.
            var flock = i % 2 == 0 ? land.At(21, -55) : land.At(-10, 31.5f);
            var sheep = flock.At(8 * Noise.Hash(i, 1, 60), 4 * Noise.Hash(i, 2, 60), 0.15f, 4 * Noise.Hash(i, 3)).Ball(Linen, 0.3f, 0.45f, 8);
            sheep.At(0, 0.28f, 0.15f).Ball(DarkWood, 0.12f, 0.24f, 6);
        }
    }

    static void Cottage(Model at)
    {
        // The gable sits at the height of the box. Door and side window stand at half its depth
        // and half its width, flush with the walls.
        at.Box(Cream, 2.6f, 1.9f, 1.3f).At(0, 0, 1.3f).Gable(2.6f, 1.9f, 0.8f);
        at.At(-0.5f, 0.95f).Door(0.55f, 0.95f).At(1.1f, 0, 0.45f).Window(0.4f, 0.5f);
        at.At(1.3f, 0, 0.45f, 1).Window(0.4f, 0.5f);
    }
}
