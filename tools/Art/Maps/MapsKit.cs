using SkiaSharp;

namespace Tamberlow.Art.Maps;

/// <summary>Paints every large picture outside the city, the landmarks that stand on them, and maps.json with all places.</summary>
public static class MapsKit
{
    private static readonly Region Plain = Region.Named("plain");

    private static readonly Region Farmland = Plain with
    {
        Hills = 30, Peaks = 60, Woods = 0.12f, Details = [Flora.Shrub, Parcel(Palette.Wheat), Parcel(Palette.Olive), Parcel(Palette.Sandstone)],
    };

    private static readonly Region Winter = Region.Named("snow") with { Hills = Plain.Hills, Peaks = Plain.Peaks, Woods = Plain.Woods };

    private static readonly (string Name, Region Region, Layout Layout, float Clearing)[] Charts =
    [
        Map("area", Plain, 41, [4, 4, 4], 125),
        Map("area_winter", Winter, 41, [4, 4, 4], 125),
        Map("farms", Farmland, 42, [5, 6, 5], 92),
        Map("mines", Region.Named("mountains"), 43, [5, 6, 5], 92),
        Map("colony", Region.Named("coast"), 44, [3, 3, 3], 130),
        .. Region.All.Select((region, i) => Map($"stage_{region.Name}", region, i + 3, [4, 4, 4], 62)),
    ];

    private static (string, Region, Layout, float) Map(string name, Region region, int seed, int[] places, float clearing) =>
        (name, region, new Layout(seed, places, region.Span), clearing);

    public static void Build(Pack pack)
    {
        var world = new WorldMap();
        (string Name, Func<SKBitmap> Paint)[] pictures =
        [
            ("world", world.Paint), ("title", Bayside.Dawn), ("loading", Bayside.Night), ("logo", Logo.Paint),
            ("battle_arena", Arena.Paint), ("battle_harbour", Quay.Paint),
            .. Region.All.Select((region, i) => ($"battle_{region.Name}", new Func<SKBitmap>(() => BattleField.Paint(region, i + 11)))),
            .. Charts.Select(chart => (chart.Name, new Func<SKBitmap>(() => new Chart(chart.Region, chart.Layout, chart.Clearing).Paint()))),
        ];
        Parallel.ForEach(pictures, new ParallelOptions { MaxDegreeOfParallelism = 4 }, picture =>
        {
            using var painted = picture.Paint();
            pack.AddPicture($"atlas/MapObject/{picture.Name}", SKImage.FromBitmap(painted));
        });
        pack.AddAtlas("atlas/Map", [.. Landmarks.All().AsParallel().AsOrdered().Select(landmark => landmark.Paint())]);
        pack.AddJson("Data/maps.json", Describe(world));
    }

    private static Growth Parcel(SKColor crop) => (brush, foot, size, seed) =>
        Buildings.Field(new(brush, foot, size * 0.9f), crop.Mix(Palette.Olive, Noise.Hash(seed, 1) * 0.4f).Mix(Palette.Sandstone, 0.2f));

    /// <summary>Where cities, harbours and stages lie, in pixels of their map from its top left corner.</summary>
    private static object Describe(WorldMap world) => new
    {
        world = new { cities = world.Cities, harbours = world.Harbours.Select(port => new { port.Id, port.Name, port.X, port.Y }) },
        places = Charts.ToDictionary(chart => chart.Name, chart => chart.Layout.Places.Select(place =>
            new { x = (int)place.X, y = (int)place.Y, scale = MathF.Round(chart.Layout.ScaleAt(place), 2) })),
    };
}
