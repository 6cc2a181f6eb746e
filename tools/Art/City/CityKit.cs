using System.Numerics;
using SkiaSharp;

namespace Tamberlow.Art.City;

/// <summary>Draws the city: ground, buildings, slots, people, weather, and the plan that puts them together.</summary>
public static class CityKit
{
    private static readonly SKRectI Map = SKRectI.Create(-Plan.MapWidth / 2, -1080, Plan.MapWidth, Plan.MapHeight);
    private static readonly SKRectI Cliff = SKRectI.Create(-Plan.MapWidth / 2, 930, Plan.MapWidth, 420);
    private static readonly SKRectI Stride = SKRectI.Create(-88, -96, 184, 144);

    public static void Build(Pack pack)
    {
        var sprites = Jobs().AsParallel().WithExecutionMode(ParallelExecutionMode.ForceParallelism).SelectMany(job => job()).ToArray();
        var grounds = sprites.Where(IsGround).ToArray();
        var winter = sprites.Where(sprite => sprite.Name.EndsWith("_snow", StringComparison.Ordinal)).ToArray();
        var kinds = sprites.Where(sprite => HouseKinds.ContainsKey(sprite.Name)).Select(sprite => sprite with { Name = HouseKinds[sprite.Name] });
        Parallel.Invoke(
            () => Parallel.ForEach(grounds, ground => pack.AddPicture($"atlas/MapObject/{ground.Name}", ground.Picture)),
            () => pack.AddAtlas("atlas/City", [.. sprites.Except(grounds).Except(winter), .. kinds], winter));
        pack.AddJson("Data/city.json", Describe());
    }

    /// <summary>What the list of houses shows for small, middling and large ones.</summary>
    private static readonly Dictionary<string, string> HouseKinds = new()
    {
        ["building_House2"] = "building_house02", ["building_House5"] = "building_house01", ["building_House7"] = "building_house03",
    };


    private static bool IsGround(Sprite sprite) => sprite.Name.StartsWith("Map_", StringComparison.Ordinal);

    private static IEnumerable<Func<IEnumerable<Sprite>>> Jobs()
    {
        yield return () => Scene(Map, "Map_CityBase_0", Country.Build, season => new Land(season).Paint(Map));
        yield return () => Scene(Cliff, "Map_CityBase_Terrain_cliff_0", Country.Rocks, season => new Land(season).PaintSea(Cliff, Map.Bottom));
        foreach (var (name, build) in Buildings.All) yield return () => Still($"building_{name}", build);
        foreach (var (name, build) in Slots.All) yield return () => Still(name, build);
        foreach (var kind in Enum.GetValues<TreeKind>())
            yield return () => Looks([.. Season.All.Select(season =>
                ($"tree_{kind}_0{season.Number}", new Look(Built(at => Country.Plant(at, season, kind, 1)), Snow: season.Snow)))]);
        foreach (var (name, build) in Walkers.All)
        {
            yield return () => Walk($"walker_{name}_down", build, 1);
            yield return () => Walk($"walker_{name}_up", build, 2);
        }
        foreach (var (name, draw) in Effects.Drifting) yield return () => Effects.Drift(name, draw);
        yield return Effects.Smoke;
        yield return Effects.LevelUp;
    }

    private static Model Built(Action<Model> build)
    {
        var model = new Model();
        build(model);
        return model;
    }

    private static IEnumerable<Sprite> Still(string name, Action<Model> build)
    {
        var model = Built(build);
        return Looks((name, new Look(model)), ($"{name}_snow", new Look(model, Snow: true)));
    }

    private static IEnumerable<Sprite> Looks(params (string Name, Look Look)[] looks)
    {
        var frame = Camera.Frame(looks[0].Look.Model);
        return Camera.Shoot(frame, 3, 48, [.. looks.Select(look => look.Look)])
            .Zip(looks, (picture, look) => new Sprite(look.Name, SKImage.FromBitmap(picture), Pivot: new(-frame.Left, -frame.Top)));
    }

    private static IEnumerable<Sprite> Scene(SKRectI frame, string name, Func<Season, Model> build, Func<Season, SKBitmap> paint)
    {
        var looks = Season.All.AsParallel().AsOrdered().Select(season => new Look(build(season), paint(season), season.Snow)).ToArray();
        return Camera.Shoot(frame, 2, 20, looks)
            .Zip(Season.All, (picture, season) => new Sprite($"{name}{season.Number}", SKImage.FromBitmap(picture), Pivot: new(-frame.Left, -frame.Top)));
    }

    private static IEnumerable<Sprite> Walk(string name, Action<Model, float> build, float turn) => Enumerable.Range(0, Walkers.Steps).Select(step =>
    {
        var model = Built(at => build(at.At(0, 0, 0, turn), step / (float)Walkers.Steps));
        return new Sprite($"{name}_{step:D2}", SKImage.FromBitmap(Camera.Shoot(Stride, 3, 48, new Look(model))[0]), Pivot: new(-Stride.Left, -Stride.Top));
    });

    /// <summary>Where everything stands, in pixels from the middle of the city, right and down.</summary>
    private static object Describe()
    {
        return new
        {
            map = Box(Map),
            cliff = Box(Cliff),
            buildings = Plan.Plots.Select(plot => Place(plot, $"building_{plot.Name}")),
            forum = Place(Plan.Forum, "forum"),
            slots = Plan.Slots.Select(slot => Place(slot, slot.Name.StartsWith("Farm", StringComparison.Ordinal) ? "obj_signFarm" : "obj_signMine")),
            chimneys = Plan.Chimneys.Select(chimney => new { building = chimney.Building, mouth = Screen(chimney.Mouth) }),
            trees = Plan.Trees.Select(tree => new { sprite = $"tree_{tree.Kind}", place = Screen(new(tree.X, tree.Y, 0)) }),
            crossings = Plan.Streets.Select(y => Plan.Streets.Select(x => Screen(new(x, y, 0)))),
        };

        static object Place(Plot plot, string sprite) =>
            new { name = plot.Name, sprite, place = Screen(new(plot.X, plot.Y, 0)), footprint = new[] { plot.Width * Camera.Pace, plot.Depth * Camera.Pace } };
        static int[] Screen(Vector3 point) => Camera.Screen(point) is var at ? [(int)at.X, (int)at.Y] : [];
        static int[] Box(SKRectI box) => [box.Left, box.Top, box.Width, box.Height];
    }
}
