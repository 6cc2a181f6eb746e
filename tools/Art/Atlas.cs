/*
 * Packs sprites onto PNG pages and writes a JSON index that says where each one lies. Both Add
 * methods end in Write, once at full and once at half size. Write lets Arrange choose page and
 * corner for each group, Paint draws the pages, and Describe makes the entries of the index. Page
 * numbers link the two: an entry's page is a position in the index's list of pages.
 */
using SkiaSharp;

namespace Tamberlow.Art;

/// <summary>Lays sprites on few pages and notes where each one is.</summary>
public static class Atlas
{
    /// <summary>
    /// Padding is added to the right of and below each sprite, so that neighbours do not touch. The
    /// largest picture that fits is therefore 2046 pixels wide or high.
    /// </summary>
    const int PageSize = 2048, Padding = 2;

    sealed record Place(Sprite Sprite, int Page, SKPointI Corner);

    /// <summary>Adds an atlas and its half-sized twin for weak graphics cards.</summary>
    /// <param name="groups">each starts a page of its own: whoever shows something of it loads no others</param>
    public static void AddAtlas(this Pack pack, string path, params Sprite[][] groups)
    {
        Write(pack, path, 1, groups);
        // The halved sprites are packed anew, so a sprite's page and corner here need not match
        // those in the full atlas.
        Write(pack, path + "_LowEnd", .5f, [.. groups.Select(group => group.AsParallel().AsOrdered().Select(sprite => sprite.Half()).ToArray())]);
    }

    /// <summary>Adds an atlas for the interface: code asks for the plain name, which stands for the one that suits the machine.</summary>
    public static void AddInterfaceAtlas(this Pack pack, string path, Sprite[] sprites)
    {
        Write(pack, path + "_HighEnd", 1, [sprites]);
        Write(pack, path + "_LowEnd", .5f, [[.. sprites.AsParallel().AsOrdered().Select(sprite => sprite.Half())]]);
        pack.AddJson(path + ".atlas", new { replacement = path + "_HighEnd" });
    }

    /// <param name="loose">large sprites that stay files of their own, by path</param>
    public static void Write(Pack pack, string path, float scale, Sprite[][] groups, params (string Path, Sprite Sprite)[] loose)
    {
        var places = new List<Place>();
        // A group starts behind the highest page so far: if the first fills pages 0 and 1, the
        // second begins at 2. Max would throw on the empty list, hence the case for the first
        // group.
        foreach (var group in groups)
            places.AddRange(Arrange(group, places.Count == 0 ? 0 : places.Max(place => place.Page) + 1));
        var pages = places.GroupBy(place => place.Page).OrderBy(page => page.Key).ToArray();
        // Pages are painted side by side, so pack.Add is called from several threads at once.
        Parallel.ForEach(pages, page => pack.Add($"{path}_{page.Key}.png", Paint(page).ToPng()));
        // Page numbers run from 0 without gaps, so loose sprites count on from pages.Length:
        // behind three pages the first is page 3, just where its path stands in the list. Names
        // have to be unique over all groups and loose sprites, or ToDictionary throws.
        pack.AddJson(path + ".atlas", new
        {
            pages = pages.Select(page => $"{Path.GetFileName(path)}_{page.Key}.png").Concat(loose.Select(single => "/" + single.Path)),
            scale,
            sprites = places.Concat(loose.Select((single, i) => new Place(single.Sprite, pages.Length + i, default)))
                .OrderBy(place => place.Sprite.Name, StringComparer.Ordinal).ToDictionary(place => place.Sprite.Name, Describe),
        });
    }

    static Dictionary<string, object> Describe(Place place)
    {
        // The rectangle leaves out the bleed on all four sides: a picture 104 wide with a bleed of
        // 2 at corner 10 is noted as starting at 12 and 100 wide.
        var (_, picture, slice, pivot, bleed) = place.Sprite;
        var entry = new Dictionary<string, object>
        {
            ["page"] = place.Page, ["rect"] = new[] { place.Corner.X + bleed, place.Corner.Y + bleed, picture.Width - 2 * bleed, picture.Height - 2 * bleed },
        };
        if (slice is { } border)
            entry["border"] = new[] { border.Left, border.Top, border.Right, border.Bottom };
        if (pivot is { } point)
            entry["pivot"] = new[] { point.X, point.Y };
        return entry;
    }

    static List<Place> Arrange(Sprite[] sprites, int firstPage)
    {
        var skylines = new List<Skyline>();
        var places = new List<Place>();
        // Tall sprites go first, so that the lower ones can fill what is left. The name settles
        // ties, which keeps the layout the same whatever order the sprites come in.
        foreach (var sprite in sprites.OrderByDescending(s => s.Picture.Height)
            .ThenByDescending(s => s.Picture.Width).ThenBy(s => s.Name, StringComparer.Ordinal))
        {
            int width = sprite.Picture.Width + Padding, height = sprite.Picture.Height + Padding;
            if (Math.Max(width, height) > PageSize)
                throw new ArgumentException($"{sprite.Name} is larger than a page");
            // The first page with room wins, so a small sprite may still land on an early page
            // after later ones were opened.
            var page = skylines.FindIndex(skyline => skyline.Fits(width, height));
            if (page < 0)
            {
                page = skylines.Count;
                skylines.Add(new Skyline(PageSize));
            }
            places.Add(new Place(sprite, firstPage + page, skylines[page].Add(width, height)));
        }
        return places;
    }

    static SKImage Paint(IEnumerable<Place> page)
    {
        // A page is only as large as its sprites reach, without the padding at its right and lower
        // edge.
        var width = page.Max(place => place.Corner.X + place.Sprite.Picture.Width);
        var height = page.Max(place => place.Corner.Y + place.Sprite.Picture.Height);
        return Picture.Draw(width, height, canvas =>
        {
            foreach (var place in page)
                canvas.DrawImage(place.Sprite.Picture, place.Corner.X, place.Corner.Y, SKSamplingOptions.Default);
        });
    }
}
