/*
 * Turns drawing actions into cropped sprites that share one foot point. The public Paint makes a
 * group for each region and season: Of lists the named layers of a region, Woods the groves alone,
 * and the private Paint draws a layer on a canvas of 1000 by 1000 units, finds its box with Filled
 * and cuts it out with Thrifty. The remaining methods are the drawings themselves, composed around
 * the Solid they receive. Layers are drawn in parallel, so a drawing action must not lean on
 * shared state that changes.
 */
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Tamberlow.Art.Maps.Stages;

/// <summary>The pictures that stage maps are put together from, each with its foot as its pivot.</summary>
public static class Scenery
{
    /// <summary>Pixels per unit of the view: as fine as most screens can show them.</summary>
    public const float Detail = 0.8f;

    /// <summary>
    /// Woods counts from 1 to this number, and the count is also the size of the wood: Grove plants
    /// 2 + id trees, so 3 to 7.
    /// </summary>
    public const int Groves = 5;

    /// <summary>How large a sight is, and how high it may rise above its foot: displays begin there, and what is higher is painted smaller.</summary>
    const float Grand = 1.14f, Highest = 326;

    /// <summary>
    /// Given in units of the view, not in pixels: times Detail it is pixel (384, 496). Drawings are
    /// laid out around this point, and the sprite's pivot is worked out from it.
    /// </summary>
    static readonly SKPoint Foot = new(480, 620);

    /// <summary>The sights of all stage cities, region by region in the order of the campaign.</summary>
    static readonly Action<Solid>[][] Known =
        [
            Sights.Coast.All, Sights.Plain.All, Sights.Forest.All, Sights.Mountains.All, Sights.Desert.All,
            Sights.Marsh.All, Sights.Snow.All, Sights.Volcano.All, Sights.Winter.All, Sights.Autumn.All,
        ];

    /// <summary>The region of every city, the first city first.</summary>
    public static readonly Region[] Cities = [.. Known.SelectMany((sights, i) => sights.Select(_ => Region.All[i]))];

    /// <summary>One group for each region and season. In autumn only the woods look different.</summary>
    public static Sprite[][] Paint() =>
    [
        .. Region.InAllSeasons.Select(country => Paint(country, Of(country.Region, Known[country.Number]))),
        .. Region.Turning.Select(country => Paint(country, Woods(country.Region))),
    ];

    /// <summary>
    /// AsOrdered keeps the sprites in the order of the layers although they are drawn in parallel.
    /// The season is added to the name here, so layer names have to differ only within one country.
    /// </summary>
    static Sprite[] Paint((Region Region, int Number, string Season) country, IEnumerable<(string Name, float Size, Action<Solid> Draw)> layers) =>
        [.. layers.AsParallel().AsOrdered().Select(layer => Paint(layer.Name + country.Season, country.Region, layer.Size, layer.Draw))];

    static IEnumerable<(string Name, float Size, Action<Solid> Draw)> Of(Region region, Action<Solid>[] sights)
    {
        // Sights are numbered through the whole campaign from 1. Cities lists a region's cities
        // side by side in the order of Known, so the first match plus one is the number of
        // sights[0]: a first city at index 8 gives sight_09, sight_10 and so on.
        var first = Array.FindIndex(Cities, city => city.Name == region.Name) + 1;
        for (var i = 0; i < sights.Length; i++) yield return ($"sight_{first + i:D2}", Grand, sights[i]);
        foreach (var grove in Woods(region)) yield return grove;
        yield return ($"rocks_{region.Name}", 1, site => Scatter(site, region));
        yield return ($"camp_{region.Name}", 1, site => Camp(site, region));
        yield return ($"ruins_{region.Name}", 1, site => Ruins(site, region));
        yield return ($"hamlet_{region.Name}", 1, site => Hamlet(site, region));
        yield return ($"watch_{region.Name}", 1, site => Watch(site, region));
        yield return ($"bridge_{region.Name}", 1, site => Buildings.Bridge(site.Brush, site.Origin, 190, region.Climate.Deep));
        yield return ($"road_{region.Name}", 1, site => Road(site.Brush, region.Climate.Shore));
        // Unlike its neighbours, this name carries no region; beyond the word itself it is told
        // apart by the season alone.
        if (region.Feature == Feature.Sea) yield return ("ship", 1, site => Buildings.Ship(site.Brush, site.Origin, 130, Palette.Parchment));
    }

    /// <summary>
    /// The cast gives the lambda a type, without which Select could not infer the tuple.
    /// </summary>
    static IEnumerable<(string Name, float Size, Action<Solid> Draw)> Woods(Region region) =>
        Enumerable.Range(1, Groves).Select(id => ($"grove_{region.Name}_{id}", 1f, (Action<Solid>)(site => Grove(site, region, id))));

    static Sprite Paint(string name, Region region, float size, Action<Solid> draw)
    {
        using var picture = Picture.Draw((int)(1000 * Detail), (int)(1000 * Detail), canvas =>
        {
            canvas.Scale(Detail);
            // Scaling around the foot leaves that point where it is whatever the size, so the
            // pivot needs no correction for size.
            canvas.Scale(size, size, Foot.X, Foot.Y);
            draw(new(new Brush(canvas) { Haze = region.Climate.Haze, Snow = region.IsSnowy }, Foot, 46) { Finish = Finish.Stone });
        });
        var box = Filled(picture);
        // A sight that rises too high is painted again rather than shrunk as a picture. With
        // box.Top at 156 the height is 620 - 195 = 425, and the new size is 1.14 * 326 / 425,
        // about 0.87. That no longer equals Grand, so there is one repeat at most; layers of size
        // 1 skip the test however high they are.
        if (size == Grand && Foot.Y - box.Top / Detail is var height and > Highest)
            return Paint(name, region, size * Highest / height, draw);
        // The pivot is counted from the corner of the cropped box: with the box starting at (100,
        // 156) it is (284, 340).
        return new(name, Thrifty(picture, box), Pivot: new((int)(Foot.X * Detail) - box.Left, (int)(Foot.Y * Detail) - box.Top));
    }

    /// <summary>The smallest box around everything that was painted.</summary>
    static SKRectI Filled(SKImage picture)
    {
        using var pixels = picture.PeekPixels();
        var dots = pixels.GetPixelSpan<uint>();
        // The box starts inside out, so the first dot found sets all four sides. Dots with an
        // alpha of 3 or less don't count, and right and bottom lie one past the last dot. If
        // nothing counts the box stays inside out and has no usable size, so a layer must paint
        // something.
        var box = new SKRectI(picture.Width, picture.Height, 0, 0);
        for (var y = 0; y < picture.Height; y++)
            for (var x = 0; x < picture.Width; x++)
                if (dots[y * picture.Width + x] >> 24 > 3)
                    box = new(Math.Min(box.Left, x), Math.Min(box.Top, y), Math.Max(box.Right, x + 1), Math.Max(box.Bottom, y + 1));
        return box;
    }

    /// <summary>Soft edges in few steps: nobody sees them, and the file is a quarter smaller.</summary>
    static SKImage Thrifty(SKImage picture, SKRectI box)
    {
        using var copy = new SKBitmap(new SKImageInfo(box.Width, box.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        picture.ReadPixels(copy.Info, copy.GetPixels(), copy.RowBytes, box.Left, box.Top);
        // Alpha sits in the top byte. Below 248 it drops its two lowest bits, and the colours keep
        // their upper four and get 8, the middle of the step: alpha 130 becomes 128, and a colour
        // of 0x5B becomes 0x58. Nearly opaque dots stay exact.
        foreach (ref var dot in MemoryMarshal.Cast<byte, uint>(copy.GetPixelSpan()))
            if (dot >> 24 < 248) dot = dot & 0xFCF0F0F0 | 0x00080808;
        return SKImage.FromBitmap(copy);
    }

    static void Grove(Solid site, Region region, int id)
    {
        // The area grows with the id along with the trees, from 94 by 35 for the first grove to
        // 230 by 95 for the fifth. Keying the hash by both numbers gives each grove its own
        // layout.
        var trees = Enumerable.Range(0, 2 + id)
            .Select(i => (X: (Noise.Hash(i, id, 3) - 0.5f) * (60 + id * 34), Y: (Noise.Hash(id, i, 5) - 0.5f) * (20 + id * 15), Id: i * 13 + id));
        // Sorted by height in the picture, so trees further down are painted last and stand in
        // front.
        foreach (var (x, y, tree) in trees.OrderBy(tree => tree.Y))
            region.Trees[tree % region.Trees.Length](site.Brush, new(site.Origin.X + x, site.Origin.Y + y), 112 + Noise.Hash(tree, 8) * 44, tree);
    }

    static void Scatter(Solid site, Region region)
    {
        // Rows lie 10 apart from 26 above the foot to 24 below it, painted from back to front; the
        // region's details take turns when there are fewer than six.
        for (var i = 0; i < 6; i++)
            region.Details[i % region.Details.Length](site.Brush,
                new(site.Origin.X + (Noise.Hash(i, 4) - 0.5f) * 170, site.Origin.Y - 26 + i * 10), 30 + Noise.Hash(i, 6) * 34, i);
    }

    /// <summary>A track that winds down from a sight, over the armies' road and out of the picture.</summary>
    static void Road(Brush brush, SKColor soil)
    {
        // The way starts 560 above the foot, far over Highest, which is possible because its layer
        // has size 1 and is not shrunk.
        SKPoint[] way =
        [
            new(Foot.X, 60), new(Foot.X - 38, 150), new(Foot.X + 30, 270), new(Foot.X + 6, 400), new(Foot.X - 70, 540),
            new(Foot.X - 20, 700), new(Foot.X + 54, 840), new(Foot.X + 30, 990),
        ];
        // Wide and faint first, narrow and strong last, for a soft border: where the three
        // overlap, the soil covers about 1 - 0.7 * 0.5 * 0.4 = 0.86.
        foreach (var (width, opacity) in new[] { (44f, 0.3f), (34, 0.5f), (24, 0.6f) }) brush.Line(Shapes.Curve(way), soil, width, opacity);
    }

    /// <summary>Where somebody's soldiers sleep.</summary>
    static void Camp(Solid site, Region region)
    {
        Nature.Worn(site, 2.8f, region.Climate.Shore);
        for (var stake = 0; stake < 22; stake++)
        {
            // Eleven stakes run along the back, then eleven down the left side. The second row
            // counts from 1, so the corner isn't staked twice.
            var (x, y) = stake < 11 ? (-2.4f + stake * 0.46f, -2.3f) : (-2.5f, -2.3f + (stake - 10) * 0.46f);
            Crafts.Beam(site.Brush, site.At(x, y), site.At(x - 0.1f, y - 0.1f, 0.8f), 6);
        }
        site.Move(0, -2).Flag(2.8f, Palette.Oxblood);
        foreach (var (x, y, cloth) in new[] { (-1.3f, -1f, Palette.Parchment), (1.2f, -1, Palette.Oxblood), (-1.3f, 1.2f, Palette.Parchment) })
            Buildings.Tent(site.Move(x, y), 1.25f, cloth);
        Nature.Fire(site.Brush, site.At(0.7f, 1), 26);
    }

    /// <summary>A few people who would rather be left alone.</summary>
    static void Hamlet(Solid site, Region region)
    {
        Nature.Worn(site, 2.9f, region.Climate.Shore);
        Crafts.Fence(site, (-2.6f, -1.6f), (0.2f, -2.6f));
        foreach (var (x, y, id) in new[] { (-0.9f, -1f, 4), (1.5f, -0.5f, 7), (-0.2f, 1.3f, 13) })
        {
            // Move runs before the unit changes, so the plots are spaced in the site's units while
            // the houses are built in their own.
            var plot = site.Move(x, y) with { Unit = 62 };
            if (region.Name is "forest" or "marsh") Buildings.Hut(plot with { Unit = 96 }, id);
            else if (region.Name == "desert") FlatHouse(plot, id);
            else Buildings.House(plot, id);
        }
        for (var sheaf = 0; sheaf < 3; sheaf++)
            Crafts.Sheaf(site.Brush, site.At(1.5f + sheaf * 0.45f, 1.5f - sheaf * 0.3f), 34, Palette.Wheat.Mix(Palette.Sandstone, 0.3f));
    }

    static void FlatHouse(Solid site, int seed)
    {
        var clay = Palette.Sandstone.Mix(Palette.Marble, 0.3f + Noise.Hash(seed, 2) * 0.3f);
        site.Block(1.2f, 1, 0.8f, clay);
        site.Move(-0.2f, -0.15f, 0.8f).Block(0.6f, 0.5f, 0.4f, clay);
        // The door lies at 0.5, half the depth of the block, and so on its front wall.
        site.Brush.Face(Palette.UmberLight, site.At(-0.1f, 0.5f), site.At(0.14f, 0.5f), site.At(0.14f, 0.5f, 0.44f), site.At(-0.1f, 0.5f, 0.44f));
    }

    /// <summary>A timber tower, and somebody on it who has seen you.</summary>
    static void Watch(Solid site, Region region)
    {
        Nature.Worn(site, 2, region.Climate.Shore);
        // The legs lean inwards to 0.7 of their spread and end at 2.6, within the deck that fills
        // 2.5 to 2.66. Deck, posts, roof and flag follow from the bottom up.
        foreach (var (x, y) in new[] { (-0.8f, -0.8f), (0.8f, -0.8f), (-0.8f, 0.8f), (0.8f, 0.8f) })
            Crafts.Beam(site.Brush, site.At(x, y), site.At(x * 0.7f, y * 0.7f, 2.6f), 9);
        foreach (var (from, to) in new[] { (0.3f, 1.4f), (1.4f, 0.3f) }) Crafts.Beam(site.Brush, site.At(-0.76f, 0.76f, from), site.At(0.76f, 0.76f, to), 5);
        var deck = site.Move(0, 0, 2.5f);
        deck.Block(1.7f, 1.7f, 0.16f, Crafts.Plank);
        foreach (var (x, y) in new[] { (-0.7f, -0.7f), (0.7f, -0.7f), (-0.7f, 0.7f), (0.7f, 0.7f) })
            Crafts.Beam(site.Brush, deck.At(x, y), deck.At(x, y, 1.1f), 6);
        deck.Move(0, 0, 1.1f).Cap(2, 0.8f, Palette.Terracotta);
        deck.Move(0, 0, 1.9f).Flag(1.4f, Palette.Oxblood);
        Crafts.Logs(site.Move(1.6f, 0.9f) with { Unit = 34 }, 2);
    }

    /// <summary>Columns of somebody older than the three nations.</summary>
    static void Ruins(Solid site, Region region)
    {
        var stone = Palette.MarbleShade.Mix(region.Climate.Rock, 0.25f);
        Nature.Worn(site, 2.4f, region.Climate.Shore);
        site.Block(3.4f, 2.6f, 0.2f, stone);
        foreach (var (x, y, height) in new[]
        {
            (-1.4f, -1f, 2.1f), (-0.4f, -1, 2.1f), (0.6f, -1, 1.2f), (1.4f, -1, 0.5f), (-1.4f, 0, 1.6f), (-1.4f, 1, 0.7f), (1.4f, 0.9f, 1),
        })
            site.Move(x, y, 0.2f).Drum(0.2f, height, stone);
        // The lintel lies at 2.3, the floor's 0.2 plus the 2.1 of the two tall columns, and spans
        // x -1.65 to -0.15, over both of them at -1.4 and -0.4.
        site.Move(-0.9f, -1, 2.3f).Block(1.5f, 0.5f, 0.26f, stone);
        site.Move(0.5f, 0.4f, 0.2f).Block(1.2f, 0.4f, 0.3f, stone);
    }
}
