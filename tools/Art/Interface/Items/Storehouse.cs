/*
 * Paints the catalogue and packs it twice, at full and at half size, each time with page images
 * and a JSON index of where pictures lie. Fill paints in parallel and groups the results by tray
 * number; Write gives each size a fresh Storehouse, in which Lay makes one sheet per tray and Hang
 * one page per large picture. Both record places under the page's number in the list, so a place
 * must be noted before its page is added.
 */
using SkiaSharp;

namespace Tamberlow.Art.Interface.Items;

/// <summary>Brings all items into one atlas: small pictures lie on trays by smithy or kind, each large one is a page of its own.</summary>
public sealed class Storehouse
{
    const string Atlas = "atlas/UI/Atlas_item";
    const int Padding = 2;

    /// <summary>Where a picture lies.</summary>
    sealed record Place(int Page, int[] Rect);

    readonly List<(string Path, SKImage Picture)> pages = [];
    /// <summary>
    /// Ordinal sorting makes the order of the index independent of culture and of the order of
    /// painting. Add throws if two pictures share a name.
    /// </summary>
    readonly SortedDictionary<string, Place> places = new(StringComparer.Ordinal);

    public static void Fill(Pack pack)
    {
        // Painting runs on many threads, but AsOrdered keeps the catalogue's order, on which the
        // positions within a tray depend.
        var items = Catalogue.Trays.SelectMany((tray, number) => tray.Select(item => (number, item))).ToArray()
            .AsParallel().AsOrdered().Select(entry => (entry.number, Pictures: entry.item.Paint())).ToArray();
        Write(pack, "_HighEnd", 1, items.ToLookup(item => item.number, item => item.Pictures));
        Write(pack, "_LowEnd", .5f,
            items.AsParallel().AsOrdered().Select(item => (item.number, Pictures: (item.Pictures.Small.Half(), item.Pictures.Large.Half())))
                .ToLookup(item => item.number, item => item.Pictures));
        pack.AddJson(Atlas + ".atlas", new { replacement = Atlas + "_HighEnd" });
    }

    static void Write(Pack pack, string ending, float scale, ILookup<int, (Sprite Small, Sprite Large)> trays)
    {
        var house = new Storehouse();
        foreach (var tray in trays)
        {
            house.Lay($"{Atlas}{ending}_{tray.Key}.png", [.. tray.Select(item => item.Small)]);
            foreach (var (_, large) in tray)
                house.Hang($"atlas/Item/{large.Name}{ending}.png", large.Name, large.Picture);
        }
        // Examples get no pixels of their own but share the place of an existing picture. This has
        // to follow the loop above, since a picture that has no place yet throws, as does one
        // without a large version named with _full.
        foreach (var (name, picture) in Catalogue.Examples)
            (house.places[name], house.places[name + "_full"]) = (house.places[picture], house.places[picture + "_full"]);
        // Pack.Add is called from several threads here, in no fixed order.
        Parallel.ForEach(house.pages, page => pack.Add(page.Path, ThriftyPng.Write(page.Picture)));
        pack.AddJson($"{Atlas}{ending}.atlas", new { pages = house.pages.Select(page => "/" + page.Path), scale, sprites = house.places });
    }

    void Hang(string path, string name, SKImage picture)
    {
        places.Add(name, new(pages.Count, [0, 0, picture.Width, picture.Height]));
        pages.Add((path, picture));
    }

    /// <summary>Small pictures are all of one size: rows and columns hold them.</summary>
    void Lay(string path, Sprite[] tray)
    {
        var size = tray[0].Picture.Width;
        // The nearest grid to a square: 10 pictures give 4 columns and 3 rows. With pictures of 64
        // the cell is 66, and number 5 lies at 66, 66.
        var columns = (int)Math.Ceiling(Math.Sqrt(tray.Length));
        var cell = size + Padding;
        var rows = (tray.Length + columns - 1) / columns;
        foreach (var (i, small) in tray.Index())
            places.Add(small.Name, new(pages.Count, [i % columns * cell, i / columns * cell, size, size]));
        pages.Add((path, Picture.Draw(columns * cell, rows * cell, canvas =>
        {
            foreach (var (i, small) in tray.Index())
                canvas.DrawImage(small.Picture, i % columns * cell, i / columns * cell, SKSamplingOptions.Default);
        })));
    }
}
