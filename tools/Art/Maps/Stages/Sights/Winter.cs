/*
 * Paints four winter sights, reached through All, each onto the brush of the Solid it is given.
 * They are put together from blocks, drums and ready-made things such as lanterns and tents,
 * placed with At and Move, and whatever is painted later covers what is there. Candle and Sledge
 * are parts that the quay and the yard repeat at several places. Only the colours and the climate
 * below are shared.
 */
using SkiaSharp;

namespace Tamberlow.Art.Maps.Stages.Sights;

/// <summary>What is found on the road of the longest night, where somebody always keeps a lamp.</summary>
public static class Winter
{
    static readonly SKColor Ice = Palette.AegeanLight.Mix(Palette.Iron, 0.35f),
        Stone = Palette.Iron.Mix(Palette.AegeanDeep, 0.25f), Glow = Palette.BronzeLight.Mix(Palette.Wheat, 0.4f);
    /// <summary>
    /// Static fields are set in the order they are written, so Ice has to stand above this one. The
    /// region's climate is copied with other water colours, and the quay's pool is painted with the
    /// copy.
    /// </summary>
    static readonly Climate Night = Region.Named("winter").Climate with { Shallow = Palette.Sky, Deep = Ice };

    public static readonly Action<Solid>[] All = [CandleQuay, SledgeYard, StarTower, SunCellar];

    /// <summary>Two ships that the frost holds, and the market that grew around them.</summary>
    static void CandleQuay(Solid site)
    {
        Nature.Pool(site, 4.2f, Night, 11, 1.12f);
        // Each crack repeats the same crooked line from its own start, before ships and stalls are
        // set over the ice.
        foreach (var (x, y) in new[] { (-2.6f, 0.2f), (1.8f, 1.6f), (2.6f, -1.8f) })
            site.Brush.Line(Shapes.Curve([site.At(x, y), site.At(x + 0.7f, y + 0.3f), site.At(x + 0.5f, y + 1), site.At(x + 1.2f, y + 1.3f)]),
                Palette.Marble, 4);
        Buildings.Ship(site.Brush, site.At(-2.1f, -1.9f), 128, Palette.Parchment);
        Buildings.Ship(site.Brush, site.At(1.9f, -1.3f), 150, Palette.Oxblood.Mix(Palette.Parchment, 0.25f), leftwards: false);
        foreach (var (x, y, lean) in new[] { (-3.4f, 0.9f, 0.08f), (3.6f, -0.2f, -0.06f) }) Crafts.Lantern(site.Brush, site.At(x, y), 120, Glow, lean);
        Crafts.Stall(site.Move(-1.5f, 1.4f), Palette.Oxblood, 3);
        Crafts.Stall(site.Move(1.4f, 1.8f), Palette.Aegean, 6);
        Crafts.Lantern(site.Brush, site.At(0.2f, 2.6f), 130, Glow);
        // Ten times x, which is -5, 1 and 7, picks the height from a hash: the candles differ, yet
        // need no random source.
        foreach (var x in new[] { -0.5f, 0.1f, 0.7f }) Candle(site.Move(x, 3.3f - x * 0.2f), 0.5f + Noise.Hash((int)(x * 10), 2) * 0.3f);
    }

    static void Candle(Solid foot, float height)
    {
        foot.Drum(0.09f, height, Palette.Parchment);
        // The flame sits at the candle's own height, the top of the drum.
        Nature.Fire(foot.Brush, foot.At(0, 0, height), 16);
    }

    static void SledgeYard(Solid site)
    {
        Nature.Worn(site, 4.3f, Stone);
        Buildings.Tent(site.Move(-2.4f, -2.2f), 2.1f, Palette.Parchment);
        Buildings.Tent(site.Move(1.5f, -2.7f), 1.9f, Palette.Oxblood);
        Crafts.Fence(site, (-4, 0.6f), (-1.4f, -0.6f), (-0.2f, -2.2f));
        foreach (var (x, y, size) in new[] { (-2.9f, 1.1f, 104f), (-1.8f, 0.9f, 116), (3.4f, -0.9f, 108) })
            Creatures.Grazer(site.Brush, site.At(x, y), size, Palette.BronzeShade.Mix(Palette.Sandstone, 0.4f), neck: 0.2f);
        Sledge(site.Move(1.3f, 0.3f), Palette.Oxblood);
        Sledge(site.Move(0.1f, 2.3f), Palette.Aegean);
        Nature.Fire(site.Brush, site.At(-1.2f, 2.8f), 44);
        Crafts.Lantern(site.Brush, site.At(3.3f, 1.1f), 128, Glow, -0.08f);
    }

    /// <summary>
    /// Built upwards from the snow: runners, a bed from 0.26 to 0.42, and the load standing on it.
    /// The runners lie 0.45 to either side because the bed is 0.9 wide.
    /// </summary>
    static void Sledge(Solid site, SKColor cloth)
    {
        site.Brush.Shadow(site.Origin.X, site.Origin.Y, 150, 50);
        foreach (var y in new[] { -0.45f, 0.45f })
            site.Brush.Line(Shapes.Curve([site.At(1.2f, y), site.At(-0.9f, y), site.At(-1.4f, y, 0.2f), site.At(-1.5f, y, 0.6f), site.At(-1.2f, y, 0.72f)]),
                Palette.BronzeShade, 8);
        site.Move(0.1f, 0, 0.26f).Block(2, 0.9f, 0.16f, Crafts.Plank);
        site.Move(0.5f, 0, 0.42f).Block(1, 0.8f, 0.5f, cloth);
        site.Brush.Form(Palette.Parchment, Shapes.Blob(site.At(-0.4f, 0, 0.7f).X, site.At(-0.4f, 0, 0.7f).Y, 26, 19, 4));
    }

    /// <summary>Somebody has counted the nights here for forty years and is sure that one is missing.</summary>
    static void StarTower(Solid site)
    {
        // Each part starts where the one below it ends: the base at 0.4, the shaft at 3.3, the
        // gallery at 3.5. A new height for one needs new offsets for those above it.
        site.Drum(2.7f, 0.4f, Stone);
        site.Move(0, 0, 0.4f).Drum(1.35f, 2.9f, Palette.MarbleShade);
        for (var window = 0; window < 4; window++)
        {
            // The windows climb around the shaft: each is 0.42 further right, 0.1 further back and
            // 0.5 higher, from 1.1 up to 2.6.
            var at = site.At(-0.75f + window * 0.42f, 0.95f - window * 0.1f, 1.1f + window * 0.5f);
            site.Brush.Soft(at, 90, 90, Glow, 0.7f);
            site.Brush.Fill(Shapes.Oval(at.X, at.Y, 8, 13), Palette.Wheat);
        }
        site.Move(0, 0, 3.3f).Drum(1.6f, 0.2f, Stone);
        site.Move(0, 0, 3.5f).Drum(1.15f, 0.3f, Palette.MarbleShade, Palette.Bronze.Mix(Palette.AegeanDeep, 0.2f));
        var eye = site.At(0.1f, 0.5f, 4.5f);
        // From the eye on, the tube is measured in pixels; the lens sits 2 beyond its end and has
        // to move with it.
        Crafts.Beam(site.Brush, eye, new(eye.X + 104, eye.Y - 74), 17);
        site.Brush.Fill(Shapes.Oval(eye.X + 106, eye.Y - 76, 10, 13), Palette.Sky);
        foreach (var (x, y) in new[] { (-2.6f, 1.7f), (2.9f, 0.1f) }) Crafts.Lantern(site.Brush, site.At(x, y), 124, Glow);
        site.Move(0.9f, 2.4f).Block(0.9f, 0.7f, 0.6f, Crafts.Plank);
        // The scrolls lie at 0.72, just above the crate's top of 0.6, and inside its width, which
        // runs from 0.45 to 1.35.
        foreach (var scroll in new[] { 0.6f, 0.9f, 1.2f })
            site.Brush.Line(Shapes.Polygon(site.At(scroll, 2.2f, 0.72f), site.At(scroll, 2.7f, 0.72f)), Palette.Parchment, 11);
    }

    /// <summary>A door in a hill. What shines below it was last seen in the sky.</summary>
    static void SunCellar(Solid site)
    {
        var hill = site.At(0, -0.4f);
        SKPoint At(float x, float y) => new(hill.X + x, hill.Y - y);
        site.Brush.Shadow(hill.X, hill.Y, 560, 170);
        site.Brush.Fill(Shapes.Curve([At(-258, -12), At(-214, 94), At(-110, 196), At(10, 232), At(132, 186), At(226, 82), At(262, -10), At(0, -62)], true),
            Brush.Fallen.Mix(Palette.AegeanDeep, 0.22f));
        // The first four points are those of the hill's right edge, so that the shaded side ends
        // on the outline.
        site.Brush.Fill(Shapes.Curve([At(10, 232), At(132, 186), At(226, 82), At(262, -10), At(60, -52), At(96, 96)], true), Brush.Dim(Brush.Fallen, 0.5f));
        foreach (var (x, y, size) in new[] { (-170f, 120f, 150f), (150, 150, 130), (-60, 205, 120) }) Flora.SnowFir(site.Brush, At(x, y), size, (int)size);
        // This wide glow falls on the hill before the doorway is painted, and so does not wash out
        // the frame. Frame, door and lights are centred on x -26 and have to move together.
        site.Brush.Soft(At(-26, 20), 620, 460, Glow, 0.75f);
        site.Brush.Fill(Shapes.Curve([At(-104, -50), At(-104, 60), At(-26, 122), At(52, 60), At(52, -50)], true), Stone);
        site.Brush.Fill(Shapes.Curve([At(-78, -48), At(-78, 50), At(-26, 92), At(26, 50), At(26, -48)], true), Palette.Terracotta);
        site.Brush.Fill(Shapes.Curve([At(-62, -47), At(-60, 38), At(-26, 72), At(10, 38), At(10, -47)], true), Palette.Wheat);
        site.Brush.Soft(At(-26, 4), 150, 150, Palette.Marble);
        site.Brush.Soft(At(-26, -84), 460, 150, Glow, 0.5f);
        // A flag needs a Solid, while the hill is measured in pixels: the copy gets a new origin
        // and the site stays as it was.
        foreach (var x in new[] { -160f, 112 }) (site with { Origin = At(x, -40) }).Flag(2.4f, Palette.Oxblood);
        Crafts.Lantern(site.Brush, At(190, -62), 118, Glow);
    }
}
