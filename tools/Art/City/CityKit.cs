/*
 * Renders the city's pictures from code and hands them to a Pack, with a JSON description of where
 * they stand. Build runs the jobs listed by Jobs in parallel; a job builds a Model or draws flat,
 * and returns Sprites whose names carry kind, growth, season and snow. Those names then steer the
 * rest: IsGround, Shelf, HouseKinds and Halve all decide by prefix or suffix, so a renamed sprite
 * may land on another page or lose its treatment. Describe repeats the same name stems beside
 * positions from Plan, so both sides must change together.
 */
using System.Numerics;
using SkiaSharp;
using Tamberlow.Art.City.Buildings;

namespace Tamberlow.Art.City;

/// <summary>Draws the city: ground, plots, buildings as they rise, people, weather, and the plan that puts them together.</summary>
public static class CityKit
{
    /// <summary>
    /// The rectangles are in pixels with the city's middle as origin, hence the negative left and
    /// top. Map and Cliff share left edge and width, so that the two pictures line up.
    /// </summary>
    static readonly SKRectI Map = SKRectI.Create(-Plan.MapWidth / 2, -1080, Plan.MapWidth, Plan.MapHeight);
    static readonly SKRectI Cliff = SKRectI.Create(-Plan.MapWidth / 2, 930, Plan.MapWidth, 420);
    /// <summary>
    /// One fixed frame for all walkers: 88 pixels left and 96 above the origin, 96 right and 48
    /// below. A figure that outgrows it would be cut off.
    /// </summary>
    static readonly SKRectI Stride = SKRectI.Create(-88, -96, 184, 144);

    public static void Build(Pack pack)
    {
        // The query is not ordered, so sprites may arrive in a different order on each run;
        // nothing below may depend on it. ToArray renders everything once, before the results are
        // filtered several times.
        var sprites = Jobs().AsParallel().WithExecutionMode(ParallelExecutionMode.ForceParallelism).SelectMany(job => job()).ToArray();
        var grounds = sprites.Where(IsGround).ToArray();
        // A copy under a second name, beside the original and not instead of it. A key that
        // matches no sprite simply yields no copy.
        var kinds = sprites.Where(sprite => HouseKinds.ContainsKey(sprite.Name)).Select(sprite => sprite with { Name = HouseKinds[sprite.Name] });
        // Grounds stay out of the atlases and become pictures of their own. Sorting by shelf name
        // gives the pages a fixed order although the sprites have none.
        Sprite[][] shelves = [.. sprites.Except(grounds).Concat(kinds).GroupBy(Shelf).OrderBy(shelf => shelf.Key, StringComparer.Ordinal)
            .Select(shelf => shelf.ToArray())];
        // The three branches run at once and all write to the same pack. Halving is unordered too,
        // so the two atlases need not list a shelf in the same order.
        Parallel.Invoke(
            () => Parallel.ForEach(grounds, ground => pack.AddPicture($"atlas/MapObject/{ground.Name}", ground.Picture)),
            () => Atlas.Write(pack, "atlas/City", 1, shelves),
            () => Atlas.Write(pack, "atlas/City_LowEnd", 0.5f, [.. shelves.Select(shelf => shelf.AsParallel().Select(Halve).ToArray())]));
        pack.AddPicture("atlas/MapObject/city_clouds", Clouds.Paint());
        pack.AddJson("Data/city.json", Describe());
    }

    /// <summary>What the list of houses shows for small, middling and large ones.</summary>
    static readonly Dictionary<string, string> HouseKinds = new()
    {
        ["building_House2_humble"] = "building_house02", ["building_House5_grown"] = "building_house01", ["building_House7"] = "building_house03",
    };

    /// <summary>
    /// What is seldom seen together lies on pages of its own: a young city needs no golden roofs, a summer no snow, a day no
    /// lamps. Doves also fly over the campaign.
    /// </summary>
    static string Shelf(Sprite sprite)
    {
        bool Is(string start) => sprite.Name.StartsWith(start, StringComparison.Ordinal);
        // Commons are shelved by season: a name that ends in "_02" goes to the shelf "_02". This
        // relies on season numbers of one digit. The snow variants made by Still end in a letter
        // and pass on to the rules below.
        if (Is("plot_") && char.IsDigit(sprite.Name[^1])) return sprite.Name[^3..];
        // The longest suffix found in the name wins, so an empty or shorter one cannot hide a
        // fuller match. If none is found all score -1, and MaxBy returns the first growth.
        var growth = Enum.GetValues<Growth>()
            .MaxBy(growth => sprite.Name.Contains(Catalogue.Suffix(growth), StringComparison.Ordinal) ? Catalogue.Suffix(growth).Length : -1);
        var snow = sprite.Name.EndsWith("_snow", StringComparison.Ordinal) ? " in snow" : "";
        // The order of the tests matters little, as the prefixes exclude each other, but
        // "landmark_Doves_0" takes in only the numbered frames; "landmark_Doves_near" stays with
        // the landmarks.
        var shelf = Is("lamps_") ? $"{growth} at night"
            : Is("building_") || Is("forum") ? $"{growth}"
            : Is("landmark_") && !Is("landmark_Doves_0") ? "Landmarks"
            : "Always";
        return shelf + snow;
    }

    /// <summary>Soft light keeps all its tones.</summary>
    static Sprite Halve(Sprite sprite) => Effects.IsLight(sprite.Name) ? sprite.Half() : sprite.Half().Coarse();

    static bool IsGround(Sprite sprite) => sprite.Name.StartsWith("Map_", StringComparison.Ordinal);

    /// <summary>
    /// Yields work, not results: nothing is drawn until Build calls the delegate on a worker
    /// thread. Each pass of a foreach has its own variables, so the lambdas may capture them.
    /// </summary>
    static IEnumerable<Func<IEnumerable<Sprite>>> Jobs()
    {
        yield return () => Scene(Map, "Map_CityBase_0", Country.Build, season => new Land(season).Paint(Map));
        yield return () => Scene(Cliff, "Map_CityBase_Terrain_cliff_0", Country.Rocks, season => new Land(season).PaintSea(Cliff, Map.Bottom));
        foreach (var (name, build) in Catalogue.All)
        {
            yield return () => Still($"building_{name}", build);
            yield return () => [Lamplight.Shoot($"lamps_{name}", build)];
        }
        foreach (var growth in Enum.GetValues<Growth>())
            yield return () => Still("forum" + Catalogue.Suffix(growth), at => Buildings.Forum.Build(at, growth));
        foreach (var (name, build) in Slots.All.Concat(Scaffold.All).Concat(Landmarks.All)) yield return () => Still(name, build);
        foreach (var (name, build) in Commons.All)
        {
            // Two jobs because Looks takes one frame from the first season it is given. The last
            // season is framed by its own model.
            yield return () => Common(name, build, Season.All[..^1]);
            yield return () => Common(name, build, Season.All[^1..]);
        }
        foreach (var kind in Enum.GetValues<TreeKind>())
            yield return () => Looks([.. Season.All.Select(season =>
                ($"tree_{kind}_0{season.Number}", new Look(Built(at => Country.Plant(at, season, kind, 1)), Snow: season.Snow)))]);
        foreach (var (name, build) in Walkers.All)
        {
            yield return () => Walk($"walker_{name}_down", build, 1);
            yield return () => Walk($"walker_{name}_up", build, 2);
        }
        yield return () => Film("landmark_Standards", 8, Landmarks.Standard);
        yield return () => Picture.Series("landmark_Doves", 6, 44, (canvas, frame) => Landmarks.Dove(canvas, frame / 6f)).Append(
            new Sprite("landmark_Doves_near", Picture.Draw(320, 320, canvas => { canvas.Translate(160, 160); Landmarks.Doves(canvas); })));
        foreach (var (name, draw) in Effects.Drifting) yield return () => Effects.Drift(name, draw);
        yield return Effects.Smoke;
        yield return Effects.Glint;
        yield return Effects.LevelUp;
    }

    static Model Built(Action<Model> build)
    {
        var model = new Model();
        build(model);
        return model;
    }

    /// <summary>
    /// Both looks use one model and one frame, so the snowy sprite can replace the bare one without
    /// a shift.
    /// </summary>
    static IEnumerable<Sprite> Still(string name, Action<Model> build)
    {
        var model = Built(build);
        return Looks((name, new Look(model)), ($"{name}_snow", new Look(model, Snow: true)));
    }

    /// <summary>In winter the neighbours have other things to do, so that only the green seasons share their shape.</summary>
    static IEnumerable<Sprite> Common(string name, Action<Model, Season> build, Season[] seasons) =>
        Looks([.. seasons.Select(season => ($"plot_{name}_0{season.Number}", new Look(Built(at => build(at, season)), Snow: season.Snow)))]);

    static IEnumerable<Sprite> Looks(params (string Name, Look Look)[] looks)
    {
        // Only the first model is measured; the others must fit its frame. The pivot is where the
        // model's origin falls in the picture: a frame that starts at -50 gives a pivot of 50.
        // Pictures and names are paired by position, and an empty list fails here.
        var frame = Camera.Frame(looks[0].Look.Model);
        return Camera.Shoot(frame, 3, 48, [.. looks.Select(look => look.Look)])
            .Zip(looks, (picture, look) => new Sprite(look.Name, SKImage.FromBitmap(picture), Pivot: new(-frame.Left, -frame.Top)));
    }

    static IEnumerable<Sprite> Scene(SKRectI frame, string name, Func<Season, Model> build, Func<Season, SKBitmap> paint)
    {
        // AsOrdered is needed, since the pictures are matched with Season.All by position below.
        // Without it a season could get another's name.
        var looks = Season.All.AsParallel().AsOrdered().Select(season => new Look(build(season), paint(season), season.Snow)).ToArray();
        return Camera.Shoot(frame, 2, 20, looks)
            .Zip(Season.All, (picture, season) => new Sprite($"{name}{season.Number}", SKImage.FromBitmap(picture), Pivot: new(-frame.Left, -frame.Top)));
    }

    static IEnumerable<Sprite> Walk(string name, Action<Model, float> build, float turn) => Enumerable.Range(0, Walkers.Steps).Select(step =>
    {
        // The phase runs from 0 up to, but not including, 1, so that the last step leads into the
        // first without a doubled frame. The turn counts quarter turns.
        var model = Built(at => build(at.At(0, 0, 0, turn), step / (float)Walkers.Steps));
        return new Sprite($"{name}_{step:D2}", SKImage.FromBitmap(Camera.Shoot(Stride, 3, 48, new Look(model))[0]), Pivot: new(-Stride.Left, -Stride.Top));
    });

    /// <summary>A motion that comes again and hardly leaves its place.</summary>
    static IEnumerable<Sprite> Film(string name, int count, Action<Model, float> build)
    {
        // Measured at phase 0 only; the 8 pixels added on each side leave room for the later
        // steps. The frame must be inflated before the lambda uses it for both picture and pivot.
        var frame = Camera.Frame(Built(at => build(at, 0)));
        frame.Inflate(8, 8);
        return Enumerable.Range(0, count).Select(step =>
            new Sprite($"{name}_{step:D2}", SKImage.FromBitmap(Camera.Shoot(frame, 3, 48, new Look(Built(at => build(at, step / (float)count))))[0]),
                Pivot: new(-frame.Left, -frame.Top)));
    }

    /// <summary>Where everything stands, in pixels from the middle of the city, right and down.</summary>
    static object Describe()
    {
        // Sprite names are stems: trees and commons lack the season ending, the forum its growth.
        // The property names become part of the data, and crossings are nested by y first, then x.
        return new
        {
            map = Box(Map),
            cliff = Box(Cliff),
            buildings = Plan.Plots.Select(plot => Place(plot, $"building_{plot.Name}")),
            commons = Plan.Commons.ToDictionary(common => common.Key, common => $"plot_{common.Value}"),
            forum = Place(Plan.Forum, "forum"),
            slots = Plan.Slots.Select(slot => Place(slot, slot.Name.StartsWith("Farm", StringComparison.Ordinal) ? "obj_signFarm" : "obj_signMine")),
            landmarks = Plan.Landmarks.Select(plot => Place(plot, $"landmark_{plot.Name}")),
            chimneys = Plan.Chimneys.Select(chimney => new { building = chimney.Building, mouth = Screen(chimney.Mouth) }),
            trees = Plan.Trees.Select(tree => new { sprite = $"tree_{tree.Kind}", place = Screen(new(tree.X, tree.Y, 0)) }),
            crossings = Plan.Streets.Select(y => Plan.Streets.Select(x => Screen(new(x, y, 0)))),
        };

        // Position is in pixels, while the footprint is the plot's size times Camera.Pace, not
        // projected to the screen.
        static object Place(Plot plot, string sprite) =>
            new { name = plot.Name, sprite, place = Screen(new(plot.X, plot.Y, 0)), footprint = new[] { plot.Width * Camera.Pace, plot.Depth * Camera.Pace } };
        // The pattern matches every value and only serves to name the result, so the empty list is
        // not reached. The casts cut towards zero: -3.7 becomes -3.
        static int[] Screen(Vector3 point) => Camera.Screen(point) is var at ? [(int)at.X, (int)at.Y] : [];
        static int[] Box(SKRectI box) => [box.Left, box.Top, box.Width, box.Height];
    }
}
