using SkiaSharp;

namespace Tamberlow.Art.Maps.Stages;

/// <summary>A picture of the stage atlas with the place of its foot, in pixels from the ground's top left corner.</summary>
public sealed record Layer(string Sprite, int X, int Y, float Scale);

/// <summary>Something that moves there: the name of its template, and its place as a layer's.</summary>
public sealed record Sign(string Effect, int X, int Y, float Scale);

/// <summary>
/// The map around one stage city: its region's ground, and on it, from the farthest to the nearest, the sight that
/// the city is known by, two neighbours, woods, rocks, and a bridge where the armies' road meets the river.
/// </summary>
/// <param name="Bends">how much lower than the first army each column of armies stands</param>
public sealed record StageMap(string Ground, IReadOnlyList<Layer> Layers, IReadOnlyList<int> Bends, IReadOnlyList<Sign> Life)
{
    const int Middle = 665, Fork = 225;

    /// <summary>Rivers cross the road halfway between two armies.</summary>
    public const float Ford = 1574;

    /// <summary>The sight stands where no display covers it, above a gap between two armies, so that its track finds a way through.</summary>
    static readonly SKPoint Sight = new(1194, 446);

    /// <summary>Where the columns of armies stand. The second one is a fork.</summary>
    static readonly int[] Columns = [261, 636, 1006, 1397, 1790, 2181];

    /// <summary>The courses that roads take through the country. A bridge is level: where a river may run, both armies stand equally high.</summary>
    static readonly int[][]
        Dry = [[0, 30, 90, 10, -60, 20], [60, 30, -60, 20, 100, 20], [0, 20, 60, 110, 30, -60], [80, 50, 10, -60, 20, 100]],
        Bridged = [[0, 30, 100, -10, -10, 90], [80, 30, -50, 60, 60, -30], [10, 20, 10, 100, 100, 0]];

    /// <summary>Who else lives around a city; two of them on every map.</summary>
    static readonly string[] Neighbours = ["camp", "hamlet", "ruins", "watch"];

    public static StageMap Of(int city)
    {
        var region = Scenery.Cities[city - 1];
        var index = Array.IndexOf(Region.All, region);
        var number = city - Array.IndexOf(Scenery.Cities, region);
        var river = number % 2 == 0 ? Ford : (float?)null;
        var courses = river is null ? Dry : Bridged;
        var bends = courses[(number / 2 + index) % courses.Length];
        var aside = river is null ? number % 4 - 2 : -1;
        var layers = new List<Layer>
        {
            At($"sight_{city:D2}", Sight.X, Sight.Y, 1),
            At($"{Neighbours[number % 4]}_{region.Name}", Sight.X + aside * 260, 1030),
            At($"{Neighbours[(number + 1 + number / 4) % 4]}_{region.Name}", 290, 400),
        };
        if (river is { } bed) layers.Add(At($"bridge_{region.Name}", bed, Middle + HeightAt(bends, bed), 1));
        if (region.Feature == Feature.Sea) layers.Add(At("ship", 1640, 180 + number * 8, 1));
        Plant(layers, region, city, river, Road(bends));
        return new($"stage_{region.Name}_{(river is null ? 1 : 2)}", [At($"road_{region.Name}", Sight.X, 1010, 1), .. layers.OrderBy(layer => layer.Y)], bends,
            [.. layers.SelectMany(Fires), .. river is { } flow ? Glints(flow) : []]);
    }

    /// <summary>Where the road of the armies runs; it is kept free.</summary>
    static (SKPoint From, SKPoint To)[] Road(int[] bends)
    {
        SKPoint Army(int column, int aside = 0) => new(Columns[column], Middle + bends[column] + aside);
        return
        [
            (Army(0), Army(1, -Fork)), (Army(0), Army(1, Fork)), (Army(1, -Fork), Army(2)), (Army(1, Fork), Army(2)),
            .. Enumerable.Range(2, Columns.Length - 3).Select(column => (Army(column), Army(column + 1))),
        ];
    }

    static float HeightAt(int[] bends, float x)
    {
        var next = Math.Clamp(Array.FindIndex(Columns, column => column > x), 1, Columns.Length - 1);
        return float.Lerp(bends[next - 1], bends[next], (x - Columns[next - 1]) / (Columns[next] - Columns[next - 1]));
    }

    /// <summary>Smoke over a camp's fire and the hearths of a hamlet, and what lights them at night, as it does a watchman and the sight.</summary>
    static IEnumerable<Sign> Fires(Layer layer)
    {
        (string Effect, int X, int Y, float Size)[] fires = layer.Sprite.Split('_')[0] switch
        {
            "camp" => [("Smoke", -12, 32, 1), ("Firelight", -12, 32, 1)],
            "hamlet" => [("Smoke", 4, -92, 1), ("Smoke", 80, -36, 1), ("Firelight", 0, 0, 1)],
            "watch" => [("Firelight", 0, -120, 0.6f)],
            "sight" => [("Firelight", 0, -40, 1.6f)],
            _ => [],
        };
        return fires.Select(fire =>
            new Sign(fire.Effect, (int)(layer.X + fire.X * layer.Scale), (int)(layer.Y + fire.Y * layer.Scale), layer.Scale * fire.Size));
    }

    /// <summary>Light on the river, from the hills to the foreground.</summary>
    static IEnumerable<Sign> Glints(float ford)
    {
        for (var i = 0; i < 9; i++)
        {
            var y = 330 + i * 112;
            if (MathF.Abs(y - Middle) > 130) yield return new("Glint", (int)Stages.Ground.RiverAt(ford, y), y, MathF.Round(0.6f + i * 0.07f, 2));
        }
    }

    static Layer At(string sprite, float x, float y, float? scale = null) =>
        new(sprite, (int)x, (int)y, scale ?? MathF.Round((y - Stages.Ground.View.Horizon) / (645 - Stages.Ground.View.Horizon), 2));

    static void Plant(List<Layer> layers, Region region, int city, float? river, (SKPoint From, SKPoint To)[] road)
    {
        var taken = layers.Select(layer => (Place: new SKPoint(layer.X, layer.Y + 50), Reach: layer.Sprite == layers[0].Sprite ? 380f : 240)).ToList();
        var wanted = 14 + (int)(region.Woods * 42);
        for (var i = 0; i < 900 && wanted > 0; i++)
        {
            var place = new SKPoint(Noise.Hash(i, city, 1) * 2500 - 30, 90 + Noise.Hash(i, city, 2) * 1290);
            var edge = MathF.Max(MathF.Abs(place.X - 1221) / 1221, MathF.Abs(place.Y - 645) / 645);
            if (Noise.Hash(i, city, 3) > edge * edge * 1.2f || river is { } bed && MathF.Abs(place.X - bed) < 190
                || !IsLand(region, place) || Crosses(road, place)) continue;
            if (taken.Any(other => Away(place, other.Place) < other.Reach)) continue;
            taken.Add((place, 96 / (0.6f + region.Woods * 0.5f)));
            layers.Add(At(i % 6 == 0 ? $"rocks_{region.Name}" : $"grove_{region.Name}_{1 + i % Scenery.Groves}", place.X, place.Y));
            wanted--;
        }
    }

    /// <summary>Distance on the ground, which is seen from above one side.</summary>
    static float Away(SKPoint from, SKPoint to) => MathF.Sqrt(MathF.Pow(from.X - to.X, 2) + MathF.Pow((from.Y - to.Y) * 1.8f, 2));

    static bool IsLand(Region region, SKPoint place) => region.Feature != Feature.Sea || place.Y > 190 + 300 * Noise.Step(700, 2300, place.X);

    /// <summary>Whether something that tall would hide the road, or an army on it, from a foot at this place.</summary>
    static bool Crosses((SKPoint From, SKPoint To)[] way, SKPoint place) => way.Any(stretch =>
    {
        var (from, to) = stretch;
        if (place.X < from.X - 210 || place.X > to.X + 210) return false;
        var road = from.Y + (to.Y - from.Y) * Math.Clamp((place.X - from.X) / (to.X - from.X), 0, 1);
        return place.Y > road - 90 && place.Y < road + 270;
    });
}
