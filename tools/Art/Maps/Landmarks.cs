/*
 * Describes the pictures that are set on the maps and how to paint them. All and Portraits only
 * list landmarks, as a name, a picture size, a foot point and a drawing action; nothing is painted
 * until Paint runs that action on a fresh Brush. InWinterToo and Held wrap an existing action to
 * make a snowy or an occupied variant. The private methods compose a scene from Town, Buildings,
 * Flora, Nature and Crafts, working from back to front because later strokes cover earlier ones.
 */
using SkiaSharp;

namespace Tamberlow.Art.Maps;

/// <summary>A small picture with a transparent ground; what it shows stands at <paramref name="Foot"/>.</summary>
public sealed record Landmark(string Name, int Width, int Height, SKPoint Foot, Action<Brush, SKPoint> Draw)
{
    /// <summary>
    /// The foot serves twice, as the point to draw from and as the sprite's pivot, so variants with
    /// the same foot stay in place when exchanged. Fractions of it are cut off for the pivot.
    /// </summary>
    public Sprite Paint() =>
        new(Name, Picture.Draw(Width, Height, canvas => Draw(new Brush(canvas), Foot)), Pivot: new((int)Foot.X, (int)Foot.Y));
}

/// <summary>Everything that the game sets on the maps: cities, harbours, farms, mines and camps.</summary>
public static class Landmarks
{
    static readonly SKColor Earth = Palette.Sandstone.Mix(Palette.Olive, 0.3f);

    /// <summary>
    /// Wrappers multiply the entries: Held and then InWinterToo turn OBJ_farm01 into itself,
    /// OBJ_farm01_snow, OBJ_farm01_occupied and OBJ_farm01_occupied_snow. Lists that unwrap Owner
    /// with Value count countries from 1, since country 0 has no colour and would throw.
    /// </summary>
    public static IEnumerable<Landmark> All() =>
    [
        .. Enumerable.Range(1, 3).SelectMany(Cities),
        .. Enumerable.Range(0, 4).SelectMany(WorldCities).SelectMany(InWinterToo),
        .. Enumerable.Range(0, 4).SelectMany(country => InWinterToo(new($"harbour_{country:D2}", 190, 160, new(76, 112),
            (brush, foot) => Harbour(brush, foot, Owner(country))))),
        .. Enumerable.Range(1, 3).Select(country => new Landmark($"area_city{country:D2}", 320, 250, new(146, 146),
            (brush, foot) => Colony(brush, foot, Owner(country)!.Value))),
        .. Enumerable.Range(1, 3).SelectMany(kind => Held($"OBJ_farm{kind:D2}", (brush, foot) => Farm(brush, foot, kind))).SelectMany(InWinterToo),
        .. Enumerable.Range(1, 3).SelectMany(kind => Held($"OBJ_mine{kind:D2}", (brush, foot) => Mine(brush, foot, kind))).SelectMany(InWinterToo),
        .. Enumerable.Range(1, 3).Select(tier => new Landmark($"building_NFTmine_{tier:D2}", 270, 190, new(120, 112),
            (brush, foot) => Mine(brush, foot, tier))),
        .. Held("OBJ_camp01", Camp),
        .. Enumerable.Range(0, 4).Select(country => new Landmark($"ship_{country:D2}", 150, 120, new(75, 92),
            (brush, keel) => UnderSail(brush, keel, Owner(country)))),
        .. Enumerable.Range(1, 3).Select(country => new Landmark($"Castle{country}", 260, 224, new(122, 136),
            (brush, foot) => Citadel(brush, foot, Owner(country)!.Value))),
        .. Enumerable.Range(1, 3).Select(country => new Landmark($"areaplag0{country}", 80, 96, new(20, 90),
            (brush, foot) => new Solid(brush, foot, 17).Flag(4.6f, Owner(country)!.Value))),
        new("Territory0", 220, 170, new(100, 102), Hamlet),
        new("Territory1", 220, 170, new(100, 102), (brush, foot) => Town.Draw(new Solid(brush, foot, 18), TownPlan.Ranks[1], 9)),
        new("Territory2", 240, 200, new(112, 124), Fortress),
        new("lamps", 220, 150, new(110, 90), Lamps),
        new("mark_own", 320, 190, new(160, 95), Wreath),
        new("mark_chosen", 320, 190, new(160, 95), (brush, middle) => Choice(brush, middle, Palette.Marble)),
        new("mark_attack", 320, 190, new(160, 95), (brush, middle) => Choice(brush, middle, Palette.Countries[0].Mix(Palette.Terracotta, 0.5f))),
        new("mark_skill", 320, 190, new(160, 95), (brush, middle) => Choice(brush, middle, Palette.BronzeLight)),
    ];

    /// <summary>What shines from a town at night, to be laid over it as light.</summary>
    static void Lamps(Brush brush, SKPoint foot)
    {
        // One wide glow lies beneath the single lamps and ties them together.
        brush.Soft(foot, 210, 120, Palette.Bronze, 0.42f);
        for (var lamp = 0; lamp < 15; lamp++)
        {
            // A turn of 2.4 radians, about 137 degrees, keeps successive lamps from lining up.
            // With the square root for the distance they spread evenly over the oval: lamp 0 is in
            // the middle, lamp 14 at 0.97 of the way out.
            var (sin, cos) = MathF.SinCos(lamp * 2.4f);
            var away = MathF.Sqrt(lamp / 15f);
            SKPoint at = new(foot.X + cos * away * 72, foot.Y - 6 + sin * away * 32);
            brush.Soft(at, 20, 15, Palette.BronzeLight, 0.6f);
            brush.Soft(at, 6, 5, Palette.Marble);
        }
    }

    /// <summary>
    /// Country 0 is free and has no colour; country 1 takes the first entry of Palette.Countries.
    /// </summary>
    static SKColor? Owner(int country) => country == 0 ? null : Palette.Countries[country - 1];

    /// <summary>A player's city, small, great and mighty: free, then under each country's colours, and all of them once more in winter.</summary>
    static IEnumerable<Landmark> Cities(int size)
    {
        // Size must be 1 to 3. The unit shrinks from 25 to 17 as the rank rises, while the picture
        // keeps its 336 by 250 pixels.
        var (rank, unit) = new[] { (1, 25f), (2, 21), (4, 17) }[size - 1];
        // Size 2 under country 3 is Object_City02_03; a free city has no second number.
        string Name(int country) => $"Object_City{size:D2}" + (country == 0 ? "" : $"_{country:D2}");
        return Enumerable.Range(0, 4).SelectMany(country => InWinterToo(new(Name(country), 336, 250, new(154, 148),
            (brush, foot) => Town.Draw(new Solid(brush, foot, unit), TownPlan.Ranks[rank], rank + 3, Owner(country)))));
    }

    /// <summary>A landmark as it is, and once more under snow.</summary>
    static IEnumerable<Landmark> InWinterToo(Landmark landmark) =>
    [
        landmark,
        landmark with
        {
            Name = landmark.Name + "_snow",
            Draw = (brush, foot) =>
            {
                // Snow has to be set before the inner action draws. Paint makes a new Brush for
                // each picture, so the flag does not reach the summer version.
                brush.Snow = true;
                landmark.Draw(brush, foot);
            },
        },
    ];

    /// <summary>A city of the world map in four sizes.</summary>
    static IEnumerable<Landmark> WorldCities(int country) =>
        Enumerable.Range(1, 4).Select(size => new Landmark($"icon_localButton_{country:D2}_{size}", 220, 170, new(100, 102),
            (brush, foot) => Town.Draw(new Solid(brush, foot, 15.5f - size * 1.1f), TownPlan.Ranks[size], size + 6, Owner(country))));

    /// <summary>A city of the world map large, for the card that tells about it.</summary>
    public static IEnumerable<Landmark> Portraits() =>
        Enumerable.Range(0, 4).SelectMany(country => InWinterToo(new($"icon_localButton_{country:D2}", 396, 306, new(180, 184),
            (brush, foot) => Town.Draw(new Solid(brush, foot, 24), TownPlan.Ranks[2], 8, Owner(country)))));

    /// <summary>The same site twice: free, and with the camp of whoever holds it.</summary>
    static IEnumerable<Landmark> Held(string name, Action<Brush, SKPoint> draw)
    {
        yield return new(name, 270, 190, new(120, 112), draw);
        // Same picture size and foot as the free site, so the two can be exchanged without a jump.
        yield return new(name + "_occupied", 270, 190, new(120, 112), (brush, foot) =>
        {
            // The site is drawn first, and tent and flag then stand in front of it.
            draw(brush, foot);
            var camp = new Solid(brush, foot, 24);
            Buildings.Tent(camp.Move(2.9f, -0.1f), 1.1f, Palette.Oxblood.Mix(Palette.Terracotta, 0.4f));
            camp.Move(3.1f, -1.1f).Flag(3, Palette.Oxblood.Mix(Palette.Terracotta, 0.5f));
        });
    }

    /// <summary>
    /// Lays the plate of ground that farms, mines, camps and citadels stand on, and returns a Solid
    /// at the same foot for building on it. Width and height are full extents in pixels; the blobs
    /// take halves.
    /// </summary>
    static Solid Site(Brush brush, SKPoint foot, float unit, float width, float height, SKColor ground)
    {
        ground = brush.Open(ground);
        brush.Shadow(foot.X - 8, foot.Y + 8, width, height * 1.1f);
        brush.Fill(Shapes.Blob(foot.X, foot.Y, width / 2, height / 2, 4, 0.07f), Brush.Dim(ground, 0.2f));
        // The lighter top is smaller and 3 pixels higher than the dark blob, so a rim shows below
        // like the edge of a slab. Both share their last two arguments, which keeps the outlines
        // alike.
        brush.Fill(Shapes.Blob(foot.X, foot.Y - 3, width / 2 - 3, height / 2 - 2, 4, 0.07f), ground);
        return new(brush, foot, unit);
    }

    static void Harbour(Brush brush, SKPoint foot, SKColor? owner)
    {
        // Water goes down first, so the quay stands in it.
        brush.Fill(Shapes.Blob(foot.X + 6, foot.Y + 4, 70, 36, 3, 0.06f), Palette.AegeanLight, 0.55f);
        var quay = new Solid(brush, foot, 17);
        quay.Block(4.4f, 2.2f, 0.4f, Palette.Sandstone);
        // Heights of 0.3 and 0.4 set the buildings on the quay, which is 0.4 high. The smaller
        // unit shrinks only the lighthouse.
        Buildings.Lighthouse(quay.Move(-1.3f, -0.2f, 0.3f) with { Unit = 14 });
        Buildings.House(quay.Move(0.2f, -0.1f, 0.4f), 3, 1.2f);
        Buildings.House(quay.Move(1.4f, 0, 0.4f), 6);
        Buildings.Ship(brush, quay.At(2.2f, -2.1f), 34, owner ?? Palette.Parchment);
        // A free harbour has no flag, and its ship above carries parchment in place of a country's
        // colour.
        if (owner is { } colour) quay.Move(1.8f, 0.7f, 0.4f).Flag(2.8f, colour);
    }

    /// <summary>A ship on its way to the left, with the wake behind it.</summary>
    static void UnderSail(Brush brush, SKPoint keel, SKColor? owner)
    {
        // The wake trails to the right, since the ship sails left, and is painted first so that
        // the hull covers its start. The first line runs from 26 to 72 pixels behind the keel.
        foreach (var (y, length) in new[] { (3f, 58f), (9, 40), (-3, 30) })
            brush.Line(Shapes.Curve([
                new(keel.X + 26, keel.Y + y * 0.5f), new(keel.X + 26 + length * 0.5f, keel.Y + y), new(keel.X + 14 + length, keel.Y + y * 1.3f),
            ]), Palette.Marble, 2.4f, 0.75f);
        Buildings.Ship(brush, keel, 72, owner is { } colour ? Brush.Lit(colour, 0.2f) : Palette.Parchment);
    }

    static void Colony(Brush brush, SKPoint foot, SKColor owner)
    {
        var rock = Palette.Sandstone.Mix(Palette.Iron, 0.3f);
        brush.Shadow(foot.X, foot.Y + 24, 244, 120);
        for (var i = 0; i < 11; i++)
        {
            // Half a turn in ten steps sets the rocks along the front of an oval: i = 0 is 104
            // pixels to the left, i = 5 is lowest in the middle, i = 10 is to the right.
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 10);
            Flora.Rock(brush, new(foot.X - cos * 104, foot.Y + 18 + sin * 42), 46, i);
        }
        // Covers the inner halves of the rocks, which leaves them as a cliff around a level top.
        // It must come after them and before the town.
        brush.Fill(Shapes.Blob(foot.X, foot.Y + 8, 112, 56, 8, 0.06f), Brush.Lit(rock, 0.25f));
        Town.Draw(new Solid(brush, foot, 21), TownPlan.Ranks[2], 12, owner);
    }

    /// <summary>The seat of a nation among the summer isles: walls, towers under its colours, and a keep above all of them.</summary>
    static void Citadel(Brush brush, SKPoint foot, SKColor owner)
    {
        var site = Site(brush, foot, 17, 226, 122, Earth);
        // Fort receives the inside of the stronghold as an action, so that it decides when the
        // buildings are drawn in relation to its walls.
        Town.Fort(site, 4.3f, 1.1f, 8, Palette.Sandstone.Mix(Palette.Marble, 0.6f), owner, heart =>
        {
            // Houses behind the keep are drawn before it, those in front after it. The number for
            // each house comes from its position: (-2.2, -1.6) gives -20 + 40 = 20.
            foreach (var (x, y) in new[] { (-2.2f, -1.6f), (-0.6f, -2.6f), (1.3f, -2.2f), (-2.5f, 0.4f) })
                Buildings.House(heart.Move(x, y), (int)(x * 7 + y * 3) + 40, 1.5f);
            // The block is 0.7 high and the tower starts at 0.7, on top of it. The flag at 4.7
            // clears the tower, whose 2.9 end at 3.6.
            heart.Block(2.6f, 2.2f, 0.7f, Palette.Sandstone);
            Buildings.Tower(heart.Move(-0.1f, -0.1f, 0.7f), 1.5f, 2.9f, Palette.Marble, owner);
            foreach (var (x, y) in new[] { (2.2f, -0.4f), (-1.2f, 1.9f), (0.6f, 2.2f), (2, 1.4f) })
                Buildings.House(heart.Move(x, y), (int)(x * 5 + y * 9) + 60, 1.3f);
            heart.Move(0, -0.1f, 4.7f).Flag(2.2f, owner);
        });
    }

    /// <summary>Fishermen's huts, a boat ashore and their nets.</summary>
    static void Hamlet(Brush brush, SKPoint foot)
    {
        // The pale blob is larger than the water laid over it, so a rim of beach remains. Huts
        // stand 8 pixels higher and the boats come last, in front.
        brush.Fill(Shapes.Blob(foot.X - 4, foot.Y + 30, 84, 21, 3, 0.08f), Palette.Marble);
        brush.Fill(Shapes.Blob(foot.X - 4, foot.Y + 33, 78, 16, 5, 0.08f), Palette.AegeanLight);
        Town.Draw(new Solid(brush, new(foot.X, foot.Y - 8), 21), TownPlan.Ranks[0], 4);
        Crafts.Boat(brush, new(foot.X - 48, foot.Y + 36), 46, Palette.Terracotta.Mix(Palette.BronzeShade, 0.3f));
        Crafts.Boat(brush, new(foot.X + 42, foot.Y + 40), 50, Palette.Aegean, mast: true);
    }

    /// <summary>A stronghold on its rock, with the beacon that calls the isles to arms.</summary>
    static void Fortress(Brush brush, SKPoint foot)
    {
        var rock = Palette.Sandstone.Mix(Palette.Terracotta, 0.12f);
        brush.Shadow(foot.X - 4, foot.Y + 12, 196, 100);
        for (var i = 0; i < 9; i++)
        {
            // Nine rocks in a half oval along the front, as in Colony but with a smaller radius;
            // the plate below then hides their inner sides.
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 8);
            Flora.Rock(brush, new(foot.X - cos * 78, foot.Y + 14 + sin * 32), 34, i);
        }
        brush.Fill(Shapes.Blob(foot.X, foot.Y + 6, 84, 44, 8, 0.06f), Brush.Lit(rock, 0.2f));
        Town.Fort(new Solid(brush, foot, 19), 2.9f, 1, 6, Palette.Sandstone.Mix(Palette.Marble, 0.35f), Palette.TerracottaShade, heart =>
        {
            Buildings.House(heart.Move(-1.1f, -0.9f), 12, 1.3f);
            Buildings.House(heart.Move(1.1f, -1), 17, 1.2f);
            // The keep comes after the two houses behind it and before the one at (-0.6, 1.4),
            // which overlaps its foot.
            Buildings.Tower(heart, 1.1f, 2.5f, Palette.Sandstone.Mix(Palette.Marble, 0.5f));
            Buildings.House(heart.Move(-0.6f, 1.4f), 3, 1.1f);
        });
    }

    static void Farm(Brush brush, SKPoint foot, int kind)
    {
        var site = Site(brush, foot, 24, 216, 116, Earth);
        // The path is drawn before the fields and buildings, so they cover its edges.
        brush.Line(Shapes.Winding([site.At(0.5f, -0.4f), site.At(-0.05f, 0.5f), site.At(0.1f, 3.4f)], 3, 0.2f),
            Palette.Parchment.Mix(Palette.Sandstone, 0.4f), 9, 0.9f);
        foreach (var (x, y) in new[] { (-1.5f, -0.7f), (-1.25f, 1.55f), (1.25f, 1.25f) }) Plot(site.Move(x, y), kind);

        // From here on things are listed by rising x + y, from -2.4 to 2.35, so that the nearer
        // ones cover the farther. Anything added belongs at its place in that order.
        Flora.Cypress(brush, site.At(0.5f, -2.9f), 50, 3);
        Store(site.Move(-0.45f, -1.95f), kind);
        Flora.Cypress(brush, site.At(1.75f, -2.3f), 44, 5);
        // Both houses get a unit larger than the site's 24, which makes them stand out against
        // fields and trees.
        Buildings.House(site.Move(1.25f, -1.2f) with { Unit = 31 }, 7, 1.35f);
        Buildings.House(site.Move(0.95f, -0.15f) with { Unit = 27 }, 2);
        Flora.Oak(brush, site.At(2.7f, -0.35f), 42, 8);
    }

    /// <summary>A field of one crop: wheat, vines or olive trees.</summary>
    static void Plot(Solid plot, int kind)
    {
        // Kind 1 is wheat, 2 vines and 3 olive trees. Wheat needs nothing more than the field; the
        // others are planted on top of it.
        var crop = kind switch { 1 => Palette.Wheat, 2 => Palette.Olive.Mix(Palette.Sandstone, 0.2f), _ => Palette.Sandstone.Mix(Palette.Olive, 0.45f) };
        Buildings.Field(plot with { Unit = plot.Unit * 1.12f }, crop);
        if (kind == 2)
            for (var vine = 0; vine < 20; vine++)
            {
                // Five vines to a row in four rows, centred on the plot: vine 7 is column 2 of row
                // 1 and stands at (0, -0.25).
                var at = plot.At(vine % 5 * 0.46f - 0.92f, vine / 5 * 0.5f - 0.75f, 0.16f);
                plot.Brush.Form(Palette.OliveShade.Mix(Palette.Olive, 0.3f), Shapes.Blob(at.X, at.Y, 5.4f, 4.6f, vine));
                // Grapes hang on every second vine only.
                if (vine % 2 == 0) plot.Brush.Fill(Shapes.Oval(at.X + 1.5f, at.Y + 2.4f, 2.1f, 2.4f), Palette.Grades[3].Mix(Palette.Oxblood, 0.25f));
            }
        // Two rows of three trees, at x -0.74, 0 and 0.74 and y -0.4 and 0.5, the farther row
        // first.
        if (kind == 3)
            for (var tree = 0; tree < 6; tree++) Flora.Olive(plot.Brush, plot.At(tree % 3 * 0.74f - 0.74f, tree / 3 * 0.9f - 0.4f), plot.Unit * 1.15f, tree);
    }

    /// <summary>Where the harvest goes: into a thatched granary, or into jars under the open sky.</summary>
    static void Store(Solid site, int kind)
    {
        if (kind == 1)
        {
            site.Drum(0.55f, 0.8f, Palette.Parchment);
            // The thatch starts at 0.78, just below the top of the 0.8 drum, so no gap opens
            // between them.
            site.Move(0, 0, 0.78f).Cap(1.6f, 0.85f, Palette.Wheat.Mix(Palette.BronzeShade, 0.25f));
            return;
        }
        site.Block(1.5f, 1.1f, 0.16f, Palette.Sandstone);
        for (var jar = 0; jar < 6; jar++)
        {
            // Two rows of three jars, set at 0.2, just above the 0.16 slab.
            var at = site.At(jar % 3 * 0.42f - 0.42f, jar / 3 * 0.42f - 0.2f, 0.2f);
            site.Brush.Form(Palette.Terracotta, Shapes.Blob(at.X, at.Y - 7, 4.6f, 7, jar, 0.05f));
            // The lid tells the harvest: grape colour for kind 2, olive for the other.
            site.Brush.Line(Shapes.Polygon(new(at.X - 2.6f, at.Y - 14), new(at.X + 2.6f, at.Y - 14)), kind == 2 ? Palette.Grades[3] : Palette.OliveShade, 2.6f);
        }
    }

    static void Mine(Brush brush, SKPoint foot, int kind)
    {
        // The kind sets the ore, and with it the crags, the heap and the load of the cart. Any
        // kind other than 1 or 2 takes the light bronze.
        var ore = kind switch { 1 => Palette.Terracotta, 2 => Palette.Iron.Tone(0.35f), _ => Palette.BronzeLight };
        var site = Site(brush, foot, 24, 216, 112, Earth.Mix(Palette.Sandstone, 0.35f));
        Flora.Fir(brush, new(foot.X - 88, foot.Y - 8), 44, 2);
        Flora.Fir(brush, new(foot.X + 74, foot.Y - 24), 50, 5);
        // Low lifts a crag on the canvas and falls from 8 to -6 along the list, so the farthest is
        // painted first. The two firs above end up behind the rock, the one below in front.
        foreach (var (x, rise, half, low) in new[] { (40f, 62f, 46f, 8f), (-46, 58, 44, 2), (4, 92, 58, 0), (62, 36, 30, -2), (-66, 30, 26, -6) })
            Nature.Crag(brush, new(foot.X + x, foot.Y - low), rise, half, (int)x, Palette.Sandstone.Mix(Palette.Iron, 0.3f), ore);
        Flora.Fir(brush, new(foot.X + 92, foot.Y + 4), 38, 7);

        // Rails, opening, glow and beams are all placed from this point, so moving it moves the
        // whole entrance. The cart hangs on it as well.
        var mouth = new SKPoint(foot.X - 14, foot.Y + 9);
        brush.Line(Shapes.Curve([new(mouth.X - 5, mouth.Y - 4), new(mouth.X - 16, mouth.Y + 16), new(mouth.X - 36, mouth.Y + 36)]), Palette.BronzeShade, 3);
        brush.Line(Shapes.Curve([new(mouth.X + 8, mouth.Y - 4), new(mouth.X - 2, mouth.Y + 18), new(mouth.X - 22, mouth.Y + 40)]), Palette.BronzeShade, 3);
        // Painted after the rails, so the dark opening swallows their first pixels and they seem
        // to come out of it.
        brush.Fill(Shapes.Curve([
            new(mouth.X - 21, mouth.Y), new(mouth.X - 19, mouth.Y - 28), new(mouth.X, mouth.Y - 42),
            new(mouth.X + 19, mouth.Y - 28), new(mouth.X + 21, mouth.Y),
        ], true), Palette.Umber);
        brush.Fill(Shapes.Oval(mouth.X + 2, mouth.Y - 14, 9, 9), Palette.BronzeLight, 0.35f);
        // Posts lean inwards, from 22 pixels off the middle at the foot to 19.8 at the top, and
        // the crossbeam then covers their upper ends.
        foreach (var post in new[] { -22f, 22f }) Crafts.Beam(brush, new(mouth.X + post, mouth.Y + 2), new(mouth.X + post * 0.9f, mouth.Y - 37), 7);
        Crafts.Beam(brush, new(mouth.X - 30, mouth.Y - 38), new(mouth.X + 30, mouth.Y - 38), 8);

        // Only kinds 2 and 3 have a hoist.
        if (kind > 1) Hoist(brush, new(foot.X + 52, foot.Y + 20));
        for (var lump = 0; lump < 14; lump++)
        {
            // Rows of five, five and four; each row is 8 pixels higher and 5 further right. Lump
            // 12 is column 2 of row 2, at 42 right of the foot and 22 below it. Painting upwards
            // lets the upper lumps rest on the lower.
            var x = foot.X + 14 + lump % 5 * 9 + lump / 5 * 5;
            var y = foot.Y + 38 - lump / 5 * 8;
            brush.Form(ore.Mix(Palette.Sandstone, Noise.Hash(lump, 4) * 0.25f), Shapes.Blob(x, y, 8, 7, lump));
        }
        // Placed in pixels between the lower ends of the rails, with a unit of its own. Load and
        // wheels follow its origin, but their offsets are pixels and do not grow with the unit.
        var cart = site with { Origin = new(mouth.X - 30, mouth.Y + 32), Unit = 27 };
        cart.Move(0, 0, 0.12f).Block(0.95f, 0.66f, 0.42f, Palette.BronzeShade, Palette.Umber);
        for (var lump = 0; lump < 5; lump++) brush.Form(ore, Shapes.Blob(cart.Origin.X - 10 + lump * 5, cart.Origin.Y - 17 - lump % 2 * 4, 6, 5, lump + 3));
        foreach (var wheel in new[] { -11f, 5f }) brush.Fill(Shapes.Oval(cart.Origin.X + wheel, cart.Origin.Y + 5, 4.6f, 5), Palette.Umber);
    }

    /// <summary>Three legs, a wheel and a rope.</summary>
    public static void Hoist(Brush brush, SKPoint foot)
    {
        // The three legs meet here, 62 pixels above the foot, and rope and wheel hang from the
        // same point.
        var head = new SKPoint(foot.X, foot.Y - 62);
        foreach (var (x, y) in new[] { (6f, -12f), (-20, 2), (22, 4) }) Crafts.Beam(brush, new(foot.X + x, foot.Y + y), head, 5);
        brush.Line(Shapes.Polygon(new(head.X, head.Y + 8), new(head.X, foot.Y - 12)), Palette.Parchment, 1.6f);
        // Three discs of falling size leave a rim, a face and a hub; in another order the largest
        // would hide the rest.
        brush.Fill(Shapes.Oval(head.X, head.Y + 4, 10, 10), Palette.BronzeShade);
        brush.Fill(Shapes.Oval(head.X, head.Y + 4, 7, 7), Palette.Sandstone);
        brush.Fill(Shapes.Oval(head.X, head.Y + 4, 2.6f, 2.6f), Palette.Umber);
        // Hides the lower end of the rope, which stops within it.
        brush.Form(Palette.Terracotta.Mix(Palette.BronzeShade, 0.5f), Shapes.Blob(head.X, foot.Y - 10, 7, 6, 4));
    }

    /// <summary>A wreath of gold on the ground around what is the player's own.</summary>
    static void Wreath(Brush brush, SKPoint middle)
    {
        const float wide = 136, high = 74;
        // Five faint ovals, each smaller than the last, build a glow that is strongest in the
        // middle: one layer covers 0.11, all five together about 0.44.
        for (var ring = 0; ring < 5; ring++) brush.Fill(Shapes.Oval(middle.X, middle.Y, wide - 6 - ring * 9, high - 4 - ring * 5), Palette.BronzeLight, 0.11f);
        // Turn starts at the bottom of the oval, nearest the viewer, and grows towards the top.
        // The sign of side mirrors it into the left and right branch.
        SKPoint At(float turn, float away) => new(middle.X + MathF.Sin(turn) * wide * away, middle.Y + MathF.Cos(turn) * high * away);
        foreach (var side in new[] { -1f, 1f })
        {
            // The stem runs from 0.16 to 2.96, short of half a turn at 3.14, so the wreath stays
            // open at the bottom and the top.
            brush.Line(Shapes.Curve([.. Enumerable.Range(0, 15).Select(i => At(side * (0.16f + i * 0.2f), 1))]), Palette.BronzeShade, 4);
            // Counting down starts at the far end, so each leaf overlaps the one behind it. Tips
            // alternate between outside and inside the stem.
            for (var leaf = 28; leaf >= 0; leaf--)
            {
                var turn = side * (0.2f + leaf * 0.099f);
                var from = At(turn, 1);
                var tip = At(turn + side * 0.17f, leaf % 2 == 0 ? 1.1f : 0.89f);
                var middleOfLeaf = new SKPoint((from.X + tip.X) / 2, (from.Y + tip.Y) / 2);
                // X and y stand at right angles to the leaf and set its half width at 0.26 of its
                // length. A leaf from (0, 0) to (20, 0) gets y = -5.2 and is guided through points
                // 10.4 apart.
                var x = (tip.Y - from.Y) * 0.26f;
                var y = (from.X - tip.X) * 0.26f;
                // The same leaf moved down by 2 pixels, as a shade that must lie beneath the
                // bright one.
                brush.Fill(Shapes.Curve([from, middleOfLeaf + new SKPoint(x, y + 2), tip, middleOfLeaf - new SKPoint(x, y - 2)], true), Palette.BronzeShade);
                brush.Fill(Shapes.Curve([from, middleOfLeaf + new SKPoint(x, y), tip, middleOfLeaf - new SKPoint(x, y)], true),
                    leaf % 2 == 0 ? Palette.BronzeLight : Palette.Wheat);
            }
        }
    }

    /// <summary>A bright ring on the ground around what is chosen.</summary>
    static void Choice(Brush brush, SKPoint middle, SKColor colour)
    {
        for (var ring = 0; ring < 5; ring++) brush.Fill(Shapes.Oval(middle.X, middle.Y, 132 - ring * 9, 72 - ring * 5), colour, 0.09f);
        // The dark ring is wider and 2 pixels lower than the coloured one drawn over it, which
        // sets it off from any ground.
        brush.Line(Shapes.Oval(middle.X, middle.Y + 2, 132, 72), Palette.Umber, 9, 0.5f);
        brush.Line(Shapes.Oval(middle.X, middle.Y, 132, 72), colour, 6);
        // Four pointers cross the ring and aim outwards. For (1, 0) the corners are (118, -8),
        // (146, 0) and (118, 8) from the middle; for (0, 1) they are (-13, 60), (0, 82) and (13,
        // 60).
        foreach (var (x, y) in new[] { (-1f, 0f), (1, 0), (0, -1), (0, 1) })
            brush.Fill(Shapes.Polygon(new(middle.X + x * 118 - y * 13, middle.Y + y * 60 - x * 8),
                new(middle.X + x * 146, middle.Y + y * 82), new(middle.X + x * 118 + y * 13, middle.Y + y * 60 + x * 8)), colour);
    }

    static void Camp(Brush brush, SKPoint foot)
    {
        var site = Site(brush, foot, 24, 196, 104, Earth);
        // Tents are listed by rising x + y, so nearer ones cover those behind.
        foreach (var (x, y) in new[] { (-1.4f, -1.2f), (0.4f, -1.5f), (-1.6f, 0.6f), (0, 0), (0.2f, 1.6f) })
            Buildings.Tent(site.Move(x, y), 1.15f, Palette.Parchment.Mix(Palette.Sandstone, 0.2f));
        // Fifteen stakes follow the front half of an oval, from 92 pixels left over the lowest
        // point at stake 7 to 92 right. They come last because they stand before the tents. The
        // first eight are lighter than the rest, as if lit from the left.
        for (var stake = 0; stake < 15; stake++)
        {
            var (sin, cos) = MathF.SinCos(stake * MathF.PI / 14);
            var at = new SKPoint(foot.X - cos * 92, foot.Y + sin * 44);
            brush.Line(Shapes.Polygon(at, new(at.X, at.Y - 17)), stake < 8 ? Palette.Bronze.Mix(Palette.BronzeShade, 0.5f) : Palette.BronzeShade, 5);
        }
    }
}
