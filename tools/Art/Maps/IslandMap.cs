/*
 * Builds the painted map of the island from a height function and a table of colonies. Paint
 * drives it: the scene calls back into Height for the ground, Engrave then draws ways, rose and
 * name over it, and trees are sown last. Places holds the colonies in canvas pixels, and Height,
 * Shore and NearPlace project ground points into the same pixels before measuring, so land, ways
 * and clearings move together when Counted or Ways changes.
 */
using SkiaSharp;

namespace Tamberlow.Art.Maps;

/// <summary>The island that the three nations settle: one landing for each, a ring of villages, forts, and the heartland in the middle.</summary>
public sealed class IslandMap
{
    static readonly View Table = new(2442, 1290, -12000, 12900, 20000, 26000);
    const int Seed = 23;

    static readonly Climate Vellum = new(
        Ground: Palette.Olive.Mix(Palette.Parchment, 0.3f), Meadow: Palette.Parchment.Mix(Palette.Wheat, 0.3f).Mix(Palette.Olive, 0.24f),
        Rock: Palette.Sandstone.Mix(Palette.BronzeShade, 0.12f), Crest: Palette.Marble, Shore: Palette.Parchment,
        Shallow: Palette.AegeanLight.Mix(Palette.Parchment, 0.25f), Deep: Palette.Aegean.Mix(Palette.Parchment, 0.22f),
        Zenith: Palette.Sky, Haze: Palette.Parchment, Cloud: Palette.Marble);

    /// <summary>Where the colonies lie in the table, counted from the middle of the island, upwards and to the right.</summary>
    public static readonly (int X, int Y)[] Counted =
    [
        (0, -450), (779, 225), (-779, 225), (0, 0), (290, -95), (0, 185), (-290, -95), (-399, -237), (399, -237), (640, -40),
        (340, 291), (-340, 291), (-640, -40),
    ];

    /// <summary>The colonies that one can move between.</summary>
    public static readonly (int From, int To)[] Ways =
    [
        (1, 8), (1, 9), (2, 10), (2, 11), (3, 12), (3, 13), (4, 5), (4, 6), (4, 7), (5, 9), (5, 10), (6, 11), (6, 12), (7, 8),
        (7, 13), (8, 9), (8, 13), (9, 10), (10, 11), (11, 12), (12, 13),
    ];

    /// <summary>The three landings lie a little farther out, where ships can reach them.</summary>
    public SKPoint[] Places { get; } = [.. Counted.Select((place, i) => (place, Out: i < 3 ? 1.05f : 1))
        .Select(colony => new SKPoint(1221 + colony.place.X * 1.06f * colony.Out, 668 - (colony.place.Y * colony.Out + 70) * 1.16f))];

    public SKBitmap Paint()
    {
        var scene = new Scene(Table, new Land(Height, Vellum, Seed, 12000, 110)).Paint(4);
        scene.Glaze(canvas => Engrave(canvas, scene));
        // Trees get a density of 0 on ground lower than 9 or higher than 60 and around the
        // colonies; elsewhere noise gathers them into woods.
        scene.Sow([Flora.Oak, Flora.Pine, Flora.Cypress], 30, Seed, (x, depth) =>
            Height(x, depth) is < 9 or > 60 || NearPlace(x, depth) ? 0 : 2 * Noise.Step(0.04f, 0.24f, Noise.Rolling(x / 160, depth / 160, Seed + 9)));
        return scene.Finish();
    }

    void Engrave(SKCanvas canvas, Scene scene)
    {
        var brush = new Brush(canvas);
        // Coast lines go first so that ways, rose and name lie over them.
        Engraving.Coasts(canvas, scene, Table);
        using var dashes = SKPathEffect.CreateDash([15, 11], 0);
        // Ways counts colonies from 1 and Places from 0, so (1, 8) joins Places[0] and Places[7].
        // The seed from * 31 + to gives each way its own bends, which stay the same from run to
        // run.
        foreach (var (from, to) in Ways)
            brush.Line(Shapes.Winding([Places[from - 1], Places[to - 1]], from * 31 + to, 0.14f),
                Palette.BronzeShade.Mix(Palette.Umber, 0.25f), 5, 0.8f, dashes);
        Engraving.Rose(brush, new(2260, 700), 108);
        Inscription.Island.Write(canvas);
    }

    bool NearPlace(float x, float depth)
    {
        // Clears a box in canvas pixels: 110 to either side, 70 above and 90 below the colony.
        var point = Table.Project(x, depth, 6);
        return Places.Any(place => MathF.Abs(point.X - place.X) < 110 && point.Y - place.Y is > -70 and < 90);
    }

    float Height(float x, float depth)
    {
        // A negative shore is sea and becomes depth: -0.5 gives -35.
        var shore = Shore(x, depth);
        if (shore < 0) return shore * 70;
        // Projects at height 0, because the real height is only now being worked out.
        var away = Places.Min(place => SKPoint.Distance(place, Table.Project(x, depth, 0)));
        var wild = Noise.Step(95, 150, away);
        // Land starts at about 3 and climbs quickly to a plain: the shore term reaches its limit
        // of 9 at 0.225, and noise adds gentle swells.
        var height = 3 + MathF.Min(shore * 40, 9) + Noise.Rolling(x / 90, depth / 90, Seed + 4, 3) * 4;
        // Mountains are a product, so any factor of 0 flattens them. They stay away from colonies,
        // through wild, and from the coast, and rise only where the broad noise allows.
        return height + wild * Noise.Step(0.1f, 0.4f, shore) * Noise.Step(-0.05f, 0.3f, Noise.Rolling(x / 260, depth / 260, Seed + 6, 2))
            * Noise.Ridged(x / 170, depth / 170, Seed + 5) * 150;
    }

    /// <summary>Land lies around every colony and along the ways between them; the coast is frayed.</summary>
    float Shore(float x, float depth)
    {
        var place = Table.Project(x, depth, 0);
        // Distance in pixels to the nearest way. Every colony is an end of some way, so this
        // covers the colonies too.
        var near = Ways.Min(way => Beside(place, Places[way.From - 1], Places[way.To - 1]));
        // Lone isles need strong noise, and past 330 pixels from the ways they become ever rarer:
        // at 830 the penalty is a full 1.
        var isles = Noise.Rolling(x / 130, depth / 130, Seed + 30, 3) - 0.4f - MathF.Max(near - 330, 0) / 500;
        // Without noise the coast would lie 92 pixels from a way. Taking the larger value means
        // that isles can add land but never remove it.
        return MathF.Max(1 - near / 92 + Noise.Rolling(x / 190, depth / 190, Seed, 4) * 1.3f, isles);
    }

    /// <summary>
    /// Distance to a stretch of line, not to the endless line: along is held between 0 and 1. From
    /// (0, 0) to (10, 0), the point (14, 3) is measured to the end (10, 0) and gives 5. The two
    /// ends must differ, or the divisor is zero.
    /// </summary>
    static float Beside(SKPoint point, SKPoint from, SKPoint to)
    {
        var way = to - from;
        var along = Math.Clamp(((point.X - from.X) * way.X + (point.Y - from.Y) * way.Y) / (way.X * way.X + way.Y * way.Y), 0, 1);
        return SKPoint.Distance(point, new(from.X + way.X * along, from.Y + way.Y * along));
    }
}
