using SkiaSharp;

namespace Tamberlow.Art.Maps;

/// <summary>A small picture with a transparent ground; what it shows stands at <paramref name="Foot"/>.</summary>
public sealed record Landmark(string Name, int Width, int Height, SKPoint Foot, Action<Brush, SKPoint> Draw)
{
    public Sprite Paint() =>
        new(Name, Picture.Draw(Width, Height, canvas => Draw(new Brush(canvas), Foot)), Pivot: new((int)Foot.X, (int)Foot.Y));
}

/// <summary>Everything that the game sets on the maps: cities, harbours, farms, mines, camps and stage marks.</summary>
public static class Landmarks
{
    private static readonly SKColor Earth = Palette.Sandstone.Mix(Palette.Olive, 0.3f);

    public static IEnumerable<Landmark> All() =>
    [
        .. Enumerable.Range(1, 5).SelectMany(Cities),
        .. Enumerable.Range(0, 4).SelectMany(WorldCities),
        .. Enumerable.Range(0, 4).Select(country => new Landmark($"harbour_{country:D2}", 190, 160, new(76, 112), (brush, foot) => Harbour(brush, foot, Owner(country)))),
        .. Enumerable.Range(1, 3).Select(country => new Landmark($"area_city{country:D2}", 320, 250, new(146, 146), (brush, foot) => Colony(brush, foot, Owner(country)!.Value))),
        .. Enumerable.Range(1, 3).SelectMany(kind => Held($"OBJ_farm{kind:D2}", (brush, foot) => Farm(brush, foot, kind))),
        .. Enumerable.Range(1, 3).SelectMany(kind => Held($"OBJ_mine{kind:D2}", (brush, foot) => Mine(brush, foot, kind))),
        .. Enumerable.Range(1, 3).Select(tier => new Landmark($"building_NFTmine_{tier:D2}", 270, 190, new(120, 112), (brush, foot) => Mine(brush, foot, tier))),
        .. Held("OBJ_camp01", Camp),
        .. Nodes.Select(node => new Landmark($"node_{node.Name}", 140, 136, new(64, 62), (brush, middle) => Medal(brush, middle, node.Icon, node.Field, node.Rim))),
    ];

    private static SKColor? Owner(int country) => country == 0 ? null : Palette.Countries[country - 1];

    /// <summary>A player's city by rank: free, then under each country's colours.</summary>
    private static IEnumerable<Landmark> Cities(int rank)
    {
        var unit = new[] { 30f, 25, 21, 19, 17 }[rank - 1];
        return Enumerable.Range(0, 4).Select(country => new Landmark($"Object_City{rank:D2}" + (country == 0 ? "" : $"_{country:D2}"), 336, 250, new(154, 148),
            (brush, foot) => Town.Draw(new Solid(brush, foot, unit), TownPlan.Ranks[rank - 1], rank + 2, Owner(country))));
    }

    /// <summary>A city of the world map in four sizes; the name without a size shows the second.</summary>
    private static IEnumerable<Landmark> WorldCities(int country) =>
        new[] { ("", 2), ("_1", 1), ("_2", 2), ("_3", 3), ("_4", 4) }.Select(mark =>
        {
            var (suffix, size) = mark;
            return new Landmark($"icon_localButton_{country:D2}{suffix}", 220, 170, new(100, 102),
                (brush, foot) => Town.Draw(new Solid(brush, foot, 15.5f - size * 1.1f), TownPlan.Ranks[size], size + 6, Owner(country)));
        });

    /// <summary>The same site twice: free, and with the camp of whoever holds it.</summary>
    private static IEnumerable<Landmark> Held(string name, Action<Brush, SKPoint> draw)
    {
        yield return new(name, 270, 190, new(120, 112), draw);
        yield return new(name + "_occupied", 270, 190, new(120, 112), (brush, foot) =>
        {
            draw(brush, foot);
            var camp = new Solid(brush, foot, 24);
            Buildings.Tent(camp.Move(1.9f, 0.7f), 1.1f, Palette.Oxblood.Mix(Palette.Terracotta, 0.4f));
            camp.Move(2.2f, -0.5f).Flag(3, Palette.Oxblood.Mix(Palette.Terracotta, 0.5f));
        });
    }

    private static Solid Site(Brush brush, SKPoint foot, float unit, float width, float height, SKColor ground)
    {
        brush.Shadow(foot.X - 8, foot.Y + 8, width, height * 1.1f);
        brush.Fill(Shapes.Blob(foot.X, foot.Y, width / 2, height / 2, 4, 0.07f), Brush.Dim(ground, 0.2f));
        brush.Fill(Shapes.Blob(foot.X, foot.Y - 3, width / 2 - 3, height / 2 - 2, 4, 0.07f), ground);
        return new(brush, foot, unit);
    }

    private static void Harbour(Brush brush, SKPoint foot, SKColor? owner)
    {
        brush.Fill(Shapes.Blob(foot.X + 6, foot.Y + 4, 70, 36, 3, 0.06f), Palette.AegeanLight, 0.55f);
        var quay = new Solid(brush, foot, 17);
        quay.Block(4.4f, 2.2f, 0.4f, Palette.Sandstone);
        Buildings.Lighthouse(quay.Move(-1.3f, -0.2f, 0.3f) with { Unit = 14 });
        Buildings.House(quay.Move(0.2f, -0.1f, 0.4f), 3, 1.2f);
        Buildings.House(quay.Move(1.4f, 0, 0.4f), 6);
        Buildings.Ship(brush, quay.At(2.2f, -2.1f), 34, owner ?? Palette.Parchment);
        if (owner is { } colour) quay.Move(1.8f, 0.7f, 0.4f).Flag(2.8f, colour);
    }

    private static void Colony(Brush brush, SKPoint foot, SKColor owner)
    {
        var rock = Palette.Sandstone.Mix(Palette.Iron, 0.3f);
        brush.Shadow(foot.X, foot.Y + 24, 244, 120);
        for (var i = 0; i < 11; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 10);
            Flora.Rock(brush, new(foot.X - cos * 104, foot.Y + 18 + sin * 42), 46, i);
        }
        brush.Fill(Shapes.Blob(foot.X, foot.Y + 8, 112, 56, 8, 0.06f), Brush.Lit(rock, 0.25f));
        Town.Draw(new Solid(brush, foot, 21), TownPlan.Ranks[2], 12, owner);
    }

    private static void Farm(Brush brush, SKPoint foot, int kind)
    {
        var site = Site(brush, foot, 24, 200, 108, Earth);
        var crop = kind switch { 1 => Palette.Wheat, 2 => Palette.Olive, _ => Palette.OliveShade };
        foreach (var (x, y) in new[] { (-1.3f, -0.9f), (1.1f, -1.3f), (-1, 1.35f), (1.3f, 1) })
            if (kind == 3) Orchard(site.Move(x, y));
            else Buildings.Field(site.Move(x, y), crop.Mix(Palette.Wheat, Noise.Hash((int)(x * 9), 2) * 0.3f));
        Buildings.House(site.Move(0, 0), 7, 1.3f);
        Buildings.House(site.Move(0.5f, 0.95f), 2);
    }

    private static void Orchard(Solid plot)
    {
        for (var i = 0; i < 6; i++) Flora.Olive(plot.Brush, plot.At(i % 3 * 0.7f - 0.7f, i / 3 * 0.8f - 0.4f), plot.Unit * 1.05f, i);
    }

    private static void Mine(Brush brush, SKPoint foot, int kind)
    {
        var ore = kind switch { 1 => Palette.Terracotta, 2 => Palette.Iron.Tone(0.2f), _ => Palette.BronzeLight };
        var site = Site(brush, foot, 24, 200, 104, Earth.Mix(Palette.Iron, 0.3f));
        Flora.Rock(brush, new(foot.X + 34, foot.Y - 18), 92, 3);
        Flora.Rock(brush, new(foot.X - 30, foot.Y - 4), 120, 6);
        var mouth = new SKPoint(foot.X - 24, foot.Y + 2);
        brush.Fill(Shapes.Polygon(new(mouth.X - 19, mouth.Y), new(mouth.X - 15, mouth.Y - 34), new(mouth.X + 15, mouth.Y - 34), new(mouth.X + 19, mouth.Y)), Palette.Umber);
        foreach (var post in new[] { -18f, 18f }) brush.Line(Shapes.Polygon(new(mouth.X + post, mouth.Y), new(mouth.X + post * 0.82f, mouth.Y - 36)), Palette.BronzeShade, 6);
        brush.Line(Shapes.Polygon(new(mouth.X - 23, mouth.Y - 36), new(mouth.X + 23, mouth.Y - 36)), Palette.Bronze.Mix(Palette.BronzeShade, 0.5f), 7);
        for (var lump = 0; lump < 9; lump++)
        {
            var at = site.At(0.6f + lump % 3 * 0.42f, 0.9f + lump / 3 * 0.3f);
            brush.Form(ore, Shapes.Blob(at.X + 12, at.Y - (lump % 3 == 1 ? 10 : 4), 8, 7, lump));
        }
        var cart = site.Move(-0.5f, 1.7f);
        cart.Move(0, 0, 0.15f).Block(0.9f, 0.6f, 0.4f, Palette.BronzeShade, ore);
    }

    private static void Camp(Brush brush, SKPoint foot)
    {
        var site = Site(brush, foot, 24, 196, 104, Earth);
        foreach (var (x, y) in new[] { (-1.4f, -1.2f), (0.4f, -1.5f), (-1.6f, 0.6f), (0, 0), (0.2f, 1.6f) }) Buildings.Tent(site.Move(x, y), 1.15f, Palette.Parchment.Mix(Palette.Sandstone, 0.2f));
        for (var stake = 0; stake < 15; stake++)
        {
            var (sin, cos) = MathF.SinCos(stake * MathF.PI / 14);
            var at = new SKPoint(foot.X - cos * 92, foot.Y + sin * 44);
            brush.Line(Shapes.Polygon(at, new(at.X, at.Y - 17)), stake < 8 ? Palette.Bronze.Mix(Palette.BronzeShade, 0.5f) : Palette.BronzeShade, 5);
        }
    }

    private static readonly (string Name, string Icon, SKColor Field, SKColor Rim)[] Nodes =
    [
        ("army", "crossed-swords", Palette.Aegean, Palette.Bronze),
        ("elite", "centurion-helmet", Palette.Grades[3], Palette.Bronze),
        ("boss", "crowned-skull", Palette.Oxblood, Palette.BronzeLight),
        ("locked", "padlock", Palette.Iron.Mix(Palette.UmberLight, 0.3f), Palette.Iron),
        ("cleared", "laurels", Palette.Olive, Palette.Bronze),
    ];

    private static void Medal(Brush brush, SKPoint middle, string icon, SKColor field, SKColor rim)
    {
        void Disc(float radius, SKColor colour, float lift = 0) => brush.Fill(Shapes.Oval(middle.X, middle.Y - lift, radius, radius), colour);
        brush.Shadow(middle.X - 6, middle.Y + 46, 108, 42);
        Disc(55, Brush.Dim(rim, 0.5f), -4);
        Disc(55, rim);
        Disc(53, Brush.Lit(rim, 0.5f), 1);
        Disc(51, rim);
        Disc(45, Brush.Dim(rim, 0.55f));
        Disc(42, Brush.Dim(field, 0.3f));
        Disc(41, field, -2);
        brush.Fill(Shapes.Blob(middle.X - 8, middle.Y - 12, 29, 24, 2, 0.05f), Brush.Lit(field, 0.3f), 0.35f);
        foreach (var (shift, colour) in new[] { (2.5f, Brush.Dim(field, 0.7f)), (0, Palette.Marble) })
        {
            using var outline = SKPath.ParseSvgPathData(Sources.Outline(icon));
            outline.Transform(SKMatrix.CreateScaleTranslation(0.112f, 0.112f, middle.X - 28.7f + shift, middle.Y - 28.7f + shift));
            brush.Fill(new SKPath(outline), colour);
        }
    }
}
