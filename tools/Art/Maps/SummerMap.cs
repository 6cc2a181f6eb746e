/*
 * Paints a three-sided board of isles as one bitmap, by evening or at dusk. Paint leads through
 * it: Height and Shore shape the land around Places, Engrave adds glitter, coasts, lanes and
 * lettering, trees are sown where Height and the Near tests allow, the mountain is set in the
 * middle, and the light is laid over the finished map. Places, Lanes and Reach rely on one
 * numbering of the isles, row by row from the southern corner. Places are pixels of the picture,
 * while Height and Shore take ground coordinates and project them first.
 */
using SkiaSharp;

namespace Tamberlow.Art.Maps;

/// <summary>
/// The isles that the three nations fight over on summer evenings: a board of three equal sides, a capital at each of its corners,
/// and a mountain that smokes in the middle.
/// </summary>
public sealed class SummerMap
{
    static readonly View Table = new(2442, 1290, -12000, 12900, 20000, 26000);
    /// <summary>
    /// Six rows of one to six isles make the 21 entries of Places; the two have to agree, or Lanes
    /// would name isles that do not exist.
    /// </summary>
    const int Seed = 61, Rows = 6;

    static readonly Climate Vellum = new(
        Ground: Palette.Olive.Mix(Palette.Wheat, 0.2f).Mix(Palette.Parchment, 0.08f), Meadow: Palette.Olive.Mix(Palette.Wheat, 0.62f),
        Rock: Palette.Sandstone.Mix(Palette.Terracotta, 0.14f), Crest: Palette.UmberLight.Mix(Palette.TerracottaShade, 0.35f), Shore: Palette.Marble,
        Shallow: Palette.AegeanLight.Mix(Palette.Marble, 0.34f), Deep: Palette.Aegean.Mix(Palette.AegeanLight, 0.24f),
        Zenith: Palette.Sky, Haze: Palette.AegeanLight.Mix(Palette.Marble, 0.3f), Cloud: Palette.Marble);

    /// <summary>The smoking mountain, around which the three forts lie.</summary>
    static readonly SKPoint Mountain = new(1228, 694);

    /// <summary>
    /// Has to follow Mountain: Smoking paints the embers 1 left of its foot and 106 above it, and
    /// 1228 - 1 and 694 - 106 give this point.
    /// </summary>
    static readonly SKPoint Crater = new(1227, 588);

    /// <summary>Where the isles lie, from the southern corner up to the northern side, each row from west to east.</summary>
    public SKPoint[] Places { get; } =
    [
        new(1222, 1036),
        new(1008, 898), new(1424, 892),
        new(836, 770), new(1222, 786), new(1612, 764),
        new(658, 640), new(1020, 634), new(1438, 626), new(1800, 648),
        new(486, 484), new(846, 478), new(1226, 470), new(1606, 474), new(1972, 490),
        new(326, 352), new(672, 312), new(1032, 324), new(1418, 316), new(1776, 322), new(2136, 330),
    ];

    /// <summary>
    /// The rows before this one hold row * (row + 1) / 2 isles, so row 5 runs from 15 to 20, the
    /// two northern corners.
    /// </summary>
    static int Index(int row, int number) => row * (row + 1) / 2 + number;

    /// <summary>The isles that one sails between.</summary>
    public static IEnumerable<(int From, int To)> Lanes()
    {
        // Each lane comes once, from the lower index to the higher: to the neighbour on the right
        // and to two isles in the next row, which the last row lacks. Isle 4 gives 5, 7 and 8.
        for (var row = 0; row < Rows; row++)
            for (var number = 0; number <= row; number++)
            {
                if (number < row) yield return (Index(row, number), Index(row, number + 1));
                if (row + 1 == Rows) continue;
                yield return (Index(row, number), Index(row + 1, number));
                yield return (Index(row, number), Index(row + 1, number + 1));
            }
    }

    /// <param name="dusk">the same isles when the sun has gone down: lamps burn in every town, and the mountain glows</param>
    public SKBitmap Paint(bool dusk = false)
    {
        var scene = new Scene(Table, new Land(Height, Vellum, Seed, 12000, 150)).Paint(4);
        // The engraving comes before trees and mountain, which may cover it. The light waits for
        // the finished map and so tints everything alike. The caller owns the bitmap that is
        // returned.
        scene.Glaze(canvas => Engrave(canvas, scene));
        // Zero keeps trees out. These need a height from 4 to 40, clear of towns and mountain, and
        // noise gathers them into groves; palms take the strip from 0.8 to 3.4, so the two kinds
        // of wood stay apart.
        scene.Sow([Flora.Olive, Flora.Pine, Flora.Pine, Flora.Cypress, Flora.Oak], 32, Seed, (x, depth) =>
            Height(x, depth) is < 4 or > 40 || NearPlace(x, depth) || NearMountain(x, depth) ? 0
            : 4 * Noise.Step(-0.1f, 0.12f, Noise.Rolling(x / 130, depth / 130, Seed + 9)));
        scene.Sow([Flora.Palm], 36, Seed + 2, (x, depth) => Height(x, depth) is < 0.8f or > 3.4f || NearPlace(x, depth) ? 0 : 0.5f);
        scene.Stand((int)Mountain.X, (int)Mountain.Y, (brush, foot, _) => Smoking(brush, foot));
        var map = scene.Finish();
        using var canvas = new SKCanvas(map);
        var brush = new Brush(canvas);
        if (dusk) Nightfall(canvas, brush); else Evening(canvas);
        // Painted last, so that the multiplied shade cannot dull the crater.
        brush.Soft(Crater, 74, 36, Palette.Terracotta.Mix(Palette.BronzeLight, 0.35f), dusk ? 1 : 0.7f);
        return map;
    }

    /// <summary>The sun stands low in the west, and the far side of the sea has gone dark.</summary>
    static void Evening(SKCanvas canvas)
    {
        var whole = new SKRect(0, 0, Table.Width, Table.Height);
        // Multiplying by white changes nothing: within 350 pixels of the centre, 0.2 of the
        // radius, the map keeps its colours, and further out it darkens.
        using var shade = new SKPaint
        {
            BlendMode = SKBlendMode.Multiply,
            Shader = SKShader.CreateRadialGradient(new(780, 520), 1750,
                [SKColors.White, Palette.Marble.Mix(Palette.BronzeLight, 0.12f), Palette.Aegean.Mix(Palette.Sky, 0.3f)],
                [0.2f, 0.5f, 1], SKShaderTileMode.Clamp),
        };
        canvas.DrawRect(whole, shade);
        // Screen only brightens, and the last colour is wholly transparent, so the light ends
        // without an edge.
        using var sun = new SKPaint
        {
            BlendMode = SKBlendMode.Screen,
            Shader = SKShader.CreateRadialGradient(new(-60, 120), 1500,
                [Palette.BronzeLight.WithAlpha(215), Palette.Terracotta.Mix(Palette.BronzeLight, 0.5f).WithAlpha(84), Palette.Terracotta.WithAlpha(0)],
                [0, 0.42f, 1], SKShaderTileMode.Clamp),
        };
        canvas.DrawRect(whole, sun);
    }

    /// <summary>The way that the low sun lays over the waves.</summary>
    static void Glitter(Brush brush, Scene scene)
    {
        for (var wave = 0; wave < 1500; wave++)
        {
            var far = Noise.Hash(wave, 21);
            // Two hashes less one gather around zero: waves crowd along the middle of the track,
            // and the paint fades towards its sides.
            var side = Noise.Hash(wave, 22) + Noise.Hash(wave, 23) - 1;
            var x = 90 + far * 330 + side * (90 + far * 260);
            var y = far * Table.Height;
            var length = 6 + 20 * Noise.Hash(wave, 24) * (0.4f + far);
            // The bounds come first, so the scene is not asked about an x outside the picture.
            // Both ends of a wave have to lie on water.
            if (x < 0 || x + length >= Table.Width || !scene.IsWater((int)x, (int)y) || !scene.IsWater((int)(x + length), (int)y)) continue;
            brush.Line(Shapes.Polygon(new(x, y), new(x + length, y)), Palette.BronzeLight.Tone(0.55f), 2 + far * 1.6f, 0.85f * (1 - MathF.Abs(side)));
        }
    }

    /// <summary>The last light lies in the west, and everything else turns blue.</summary>
    void Nightfall(SKCanvas canvas, Brush brush)
    {
        var whole = new SKRect(0, 0, Table.Width, Table.Height);
        SKColor[] dusk =
        [
            Palette.Terracotta.Mix(Palette.Marble, 0.55f),
            Palette.Grades[3].Mix(Palette.Marble, 0.44f),
            Palette.AegeanDeep.Mix(Palette.Grades[3], 0.34f).Mix(Palette.Sky, 0.2f),
        ];
        // The night is multiplied in before the lamps are lit; the other way round it would darken
        // them with the land.
        using var night = new SKPaint
        {
            BlendMode = SKBlendMode.Multiply,
            Shader = SKShader.CreateLinearGradient(new(0, 900), new(Table.Width, 200), dusk, [0, 0.42f, 1], SKShaderTileMode.Clamp),
        };
        canvas.DrawRect(whole, night);
        using var evening = new SKPaint
        {
            BlendMode = SKBlendMode.Screen,
            Shader = SKShader.CreateRadialGradient(new(-160, 700), 1500,
                [Palette.Terracotta.Mix(Palette.BronzeLight, 0.35f), Palette.Terracotta.WithAlpha(130), Palette.Grades[3].WithAlpha(0)],
                [0, 0.4f, 1], SKShaderTileMode.Clamp),
        };
        canvas.DrawRect(whole, evening);
        foreach (var place in Places)
        {
            brush.Soft(new(place.X, place.Y - 4), 250, 150, Palette.BronzeLight, 0.42f);
            brush.Soft(new(place.X, place.Y), 130, 80, Palette.BronzeLight.Tone(0.3f), 0.5f);
        }
        brush.Soft(Crater, 420, 260, Palette.Terracotta, 0.55f);
    }

    /// <summary>A mountain of ash with a burning mouth, and the last stream of fire gone black on its flank.</summary>
    static void Smoking(Brush brush, SKPoint foot)
    {
        var ash = Palette.UmberLight.Mix(Palette.Sandstone, 0.34f);
        var ember = Palette.Terracotta.Mix(Palette.BronzeLight, 0.3f);
        SKPoint At(float x, float y) => new(foot.X + x, foot.Y - y);
        brush.Shadow(foot.X + 10, foot.Y + 4, 270, 64);
        brush.Fill(Shapes.Curve([
            At(-118, -6), At(-84, 16), At(-52, 62), At(-29, 108), At(28, 110), At(54, 60), At(88, 14),
            At(122, -8), At(84, -20), At(44, -17), At(6, -27), At(-40, -19), At(-80, -22),
        ], true), ash);
        // The faces share corners with each other and with the outline, such as At(-14, 105) and
        // At(28, 110); a corner has to be moved wherever it occurs, or a gap opens.
        brush.Face(Brush.Lit(ash, 0.36f), At(-112, -6), At(-76, 22), At(-47, 68), At(-29, 108), At(-14, 105), At(-28, 58), At(-38, 18), At(-70, -18));
        brush.Face(Brush.Lit(ash, 0.16f), At(-70, -18), At(-38, 18), At(-28, 58), At(-14, 105), At(2, 105), At(-4, 46), At(-16, -20));
        brush.Face(Brush.Dim(ash, 0.4f), At(28, 110), At(54, 60), At(88, 14), At(116, -7), At(70, -16), At(46, 20), At(30, 58), At(16, 105));
        foreach (var (x, low) in new[] { (-62f, 8f), (24, 0), (72, 6) })
            brush.Face(Brush.Dim(ash, 0.3f), At(x * 0.36f, 90), At(x - 9, low + 22), At(x, low - 14), At(x + 12, low + 14));
        brush.Fill(Shapes.Curve([At(-4, 102), At(-11, 66), At(4, 40), At(-8, 8), At(5, -14), At(13, 14), At(15, 44), At(4, 68), At(12, 102)], true),
            Palette.Umber.Mix(Palette.Oxblood, 0.4f));
        brush.Line(Shapes.Curve([At(3, 100), At(-2, 68), At(9, 42), At(2, 16)]), ember, 4, 0.9f);
        brush.Fill(Shapes.Oval(foot.X - 1, foot.Y - 108, 30, 9), Palette.Umber);
        brush.Fill(Shapes.Oval(foot.X - 1, foot.Y - 106, 23, 6), ember);
        brush.Fill(Shapes.Oval(foot.X - 1, foot.Y - 105, 13, 3.4f), Palette.BronzeLight.Tone(0.3f));
        // Plants and rocks hide the seam between mountain and ground. The sine bends their row 14
        // lower in the middle, and the remainder by three deals out shrub, pine and basalt in
        // turn.
        for (var i = 0; i < 15; i++)
        {
            var at = At(-122 + i * 17 + Noise.Hash(i, 1) * 10, -12 - MathF.Sin(i * MathF.PI / 14) * 14 - Noise.Hash(i, 2) * 6);
            if (i % 3 == 1) Flora.Pine(brush, at, 34, i);
            else if (i % 3 == 0) Flora.Shrub(brush, at, 26, i);
            else Flora.Basalt(brush, at, 20 + Noise.Hash(i, 3) * 12, i);
        }
    }

    void Engrave(SKCanvas canvas, Scene scene)
    {
        var brush = new Brush(canvas);
        Glitter(brush, scene);
        Engraving.Coasts(canvas, scene, Table);
        // A dot every 15 pixels, left out where the lane crosses land. As no index reaches 31,
        // from * 31 + to differs for each lane: 4 and 7 give 131.
        foreach (var (from, to) in Lanes())
            using (var lane = Shapes.Winding([Places[from], Places[to]], from * 31 + to, 0.1f))
            using (var course = new SKPathMeasure(lane))
                for (var way = 0f; way < course.Length; way += 15)
                    if (course.GetPosition(way, out var buoy) && scene.IsWater((int)buoy.X, (int)buoy.Y))
                        brush.Fill(Shapes.Oval(buoy.X, buoy.Y, 3, 3), Palette.Marble, 0.95f);
        Engraving.Rose(brush, new(1880, 930), 84);
        Engraving.Write(canvas, "INSULAE AESTATIS", 44, 8, Palette.AegeanDeep, new(420, 700), new(590, 920), new(880, 1090));
    }

    /// <summary>
    /// A box on the picture, 96 to either side of a town, 62 above and 84 below. It reaches further
    /// down because a tree rooted there rises towards the town.
    /// </summary>
    bool NearPlace(float x, float depth)
    {
        var point = Table.Project(x, depth, 6);
        return Places.Any(place => MathF.Abs(point.X - place.X) < 96 && point.Y - place.Y is > -62 and < 84);
    }

    static bool NearMountain(float x, float depth) => Away(Table.Project(x, depth, 0), Mountain) < 120;

    /// <summary>
    /// Negative under water: a shore of -0.5 gives -17. Land begins at 0.6, a small step above the
    /// sea.
    /// </summary>
    float Height(float x, float depth)
    {
        var shore = Shore(x, depth);
        if (shore < 0) return shore * 34;
        var place = Table.Project(x, depth, 0);
        var height = 0.6f + shore * 12 + Noise.Step(0.1f, 0.4f, shore) * (5 + Noise.Rolling(x / 90, depth / 90, Seed + 4, 3) * 5);
        var away = Places.Min(other => Away(place, other)) + Noise.Rolling(x / 70, depth / 70, Seed + 11, 3) * 70;
        // The ridges are a product, so one factor near zero is enough to keep the ground low:
        // close to a town, to the mountain or to the coast.
        height += Noise.Step(70, 120, away) * Noise.Step(90, 130, Away(Mountain, place))
            * Noise.Step(0.14f, 0.5f, shore) * Noise.Ridged(x / 150, depth / 150, Seed + 5) * 50;
        return height;
    }

    float Shore(float x, float depth)
    {
        var place = Table.Project(x, depth, 0);
        place += new SKPoint(Noise.Rolling(x / 210, depth / 210, Seed + 40, 2) * 70, Noise.Rolling(x / 210, depth / 210, Seed + 50, 2) * 60);
        // Each isle falls from 1 at its place to 0 at its reach, and the greatest value wins, so
        // isles that overlap join. Eighty pixels beside a capital, whose reach is 160, this gives
        // 0.5 before the noise.
        var isle = Places.Select((other, i) => 1 - Away(place, other) / Reach(i)).Max();
        var heart = 1 - Away(place, Mountain) / 128;
        // Only peaks of noise above 0.66 come out of the water as islets.
        var islets = Noise.Rolling(x / 90, depth / 90, Seed + 30, 3) - 0.66f;
        return MathF.Max(MathF.Max(isle, heart) + Noise.Rolling(x / 120, depth / 120, Seed, 5) * 0.9f, islets);
    }

    /// <summary>Capitals have the greatest isles; no two others are alike.</summary>
    static float Reach(int place) => place is 0 or 15 or 20 ? 160 : 102 + Noise.Hash(place, 3, Seed) * 34;

    /// <summary>
    /// The ground is seen at a slant, so vertical distance counts for more: 100 pixels down weigh
    /// as much as about 152 across, by the root of 2.3.
    /// </summary>
    static float Away(SKPoint from, SKPoint to)
    {
        var way = from - to;
        return MathF.Sqrt(way.X * way.X + way.Y * way.Y * 2.3f);
    }
}
