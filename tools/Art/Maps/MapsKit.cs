/*
 * Gathers the pictures of maps, stages and battle fields under their names, paints them, and
 * writes them to the pack with the atlases and data files that belong to them. The static tables
 * describe what to paint: Charts for maps with places, Fields and Seats for battle fields, and
 * Weather for what moves on them. Build turns the tables into a list of names and painters, runs
 * it on several threads and cuts the vistas from the finished pictures. Only then does it assemble
 * the atlases and write the data, where Describe takes the coordinates from the same maps and
 * layouts that were painted.
 */
using System.Collections.Concurrent;
using SkiaSharp;
using Tamberlow.Art.Maps.Battles;
using Tamberlow.Art.Maps.Rooms;
using Tamberlow.Art.Maps.Stages;

namespace Tamberlow.Art.Maps;

/// <summary>Paints every large picture outside the city, the landmarks that stand on them, and maps.json with all places.</summary>
public static class MapsKit
{
    /// <summary>
    /// Static fields are set from top to bottom, so the order of declarations matters here:
    /// Farmland and Countryside copy Plain, Charts reads both of them and Camps, and Weather reads
    /// Fields and Seats. A table moved above one it reads would find null there.
    /// </summary>
    static readonly Region Plain = Region.Named("plain");

    static readonly Region Farmland = Plain with
    {
        Hills = 30, Peaks = 60, Woods = 0.12f, Details = [Flora.Shrub, Parcel(Palette.Wheat), Parcel(Palette.Olive), Parcel(Palette.Sandstone)],
    };

    /// <summary>Where players live: the plain with more trees and a field here and there.</summary>
    static readonly Region Countryside = Plain with { Woods = 0.5f, Details = [Flora.Shrub, Flora.Rock, Parcel(Palette.Wheat), Parcel(Palette.Olive)] };

    /// <summary>The ten places of a colony stand in three fixed rows, 2.2 times as wide as the game counts them.</summary>
    static readonly SKPoint[][] Camps =
    [
        .. new[] { (-207, new[] { -260, -10, 240 }), (-48, [-374, -124, 126, 376]), (118, [-260, -10, 240]) }
            .Select(row => row.Item2.Select(x => new SKPoint(1221 + x * 2.2f, 590 - row.Item1 * 2.2f)).ToArray()),
    ];

    /// <summary>
    /// Below the places of a region lies the bar that leads through its pages, at their left the menu and the chat, and above
    /// them the icons of shop and events.
    /// </summary>
    const float Bar = 0.135f, Buttons = 0.095f, Icons = 0.27f;

    /// <summary>Below farms and mines stands how long somebody holds them.</summary>
    const float Time = 0.035f;

    /// <summary>
    /// Summer and winter versions share seed, rows and margins, so that a place keeps its position
    /// when the season changes; alter them in pairs. The colony builds its Layout directly, since
    /// its places are the fixed points of Camps instead of rows to be filled.
    /// </summary>
    static readonly (string Name, Region Region, Layout Layout, float Clearing)[] Charts =
    [
        Map("area", Countryside, 41, [4, 4, 4], 125, Bar, Buttons, Icons),
        Map("area_winter", Countryside.InWinter, 41, [4, 4, 4], 125, Bar, Buttons, Icons),
        Map("farms", Farmland, 42, [5, 6, 5], 92, Bar + Time, Buttons),
        Map("farms_winter", Farmland.InWinter, 42, [5, 6, 5], 92, Bar + Time, Buttons),
        Map("mines", Region.Named("mountains"), 43, [5, 6, 5], 92, Bar + Time, Buttons),
        Map("mines_winter", Region.Named("mountains").InWinter, 43, [5, 6, 5], 92, Bar + Time, Buttons),
        ("colony", Region.Named("forest") with { Woods = 0.8f }, new Layout(44, 0.86f, Camps), 118),
        .. Region.InAllSeasons.Select(country => Map($"stage_{country.Region.Name}{country.Season}", country.Region, country.Number + 3, [4, 4, 4], 62)),
    ];

    /// <summary>
    /// The numbers in places are the counts per row: [5, 6, 5] makes 16 places. The defaults for
    /// foot, edge and head serve the stage charts, which pass none of them. The tuple has no names,
    /// so its order must match that of Charts.
    /// </summary>
    static (string, Region, Layout, float) Map(string name, Region region, int seed, int[] places,
        float clearing, float foot = 0.06f, float edge = 0.07f, float head = 0) =>
        (name, region, new Layout(seed, places, region.Span, foot, edge, head), clearing);

    /// <summary>The open fields of the regions.</summary>
    static readonly (string Name, Region Region, int Seed)[] Fields =
        [.. Region.InAllSeasons.Concat(Region.Turning)
            .Select(country => ($"battle_{country.Region.Name}{country.Season}", country.Region, country.Number + 11))];

    /// <summary>The fields before their lords and beasts.</summary>
    static readonly (string Name, Seat Seat, int Seed)[] Seats =
    [
        .. Stronghold.All.SelectMany((seat, i) => InAllSeasons($"battle_{seat.Region}_lord", seat, i + 31)),
        .. Lair.All.SelectMany((seat, i) => InAllSeasons($"battle_{seat.Region}_lair", seat, i + 41)),
    ];

    /// <summary>
    /// All versions of a seat keep the same seed and differ by the suffix of their name. A seat
    /// without winter yields just the plain name, so no autumn or snow picture of it is listed.
    /// </summary>
    static (string, Seat, int)[] InAllSeasons(string name, Seat seat, int seed) =>
        seat.HasWinter ? [(name, seat, seed), ($"{name}_autumn", seat.InAutumn, seed), ($"{name}_snow", seat.InWinter, seed)] : [(name, seat, seed)];

    /// <summary>What moves on a battle field, by the name of its picture.</summary>
    public static Dictionary<string, string> Weather { get; } = (((string Field, string? Template)[])
    [
        .. Seats.Select(field => (field.Name, field.Seat.Falling)), .. Fields.Where(field => field.Region.IsSnowy).Select(field => (field.Name, "Snow")),
        .. Port.All.Select((_, i) => ($"battle_harbour_{i + 1}", $"Harbour{i + 1}")),
        .. Port.All.Select((port, i) => ($"battle_harbour_{i + 1}_snow", port.Hour == Hour.Rain ? $"Harbour{i + 1}InSnow" : $"Harbour{i + 1}")),
        ("battle_arena", "Crowd"), ("battle_arena_snow", "CrowdInSnow"), ("battle_arena_night", Hour.Torchlight.Falling),
        ("battle_arena_night_snow", Hour.Torchlight.Falling),
        ("battle_coast", "Coast"), ("battle_coast_autumn", "Coast"), ("battle_volcano", "Embers"),
        .. new[] { "plain", "forest", "mountains", "marsh" }.Select(field => ($"battle_{field}_autumn", "Birds")),
        .. new[] { "plain", "forest", "mountains", "desert", "marsh", "autumn", "city", "farm", "mine", "camp" }.Select(field => ($"battle_{field}", "Birds")),
        .. new[] { "city_snow", "farm_snow", "mine_snow", "harbour_snow" }.Select(field => ($"battle_{field}", "Snow")),
    ]).Where(moving => moving.Template is not null).ToDictionary(moving => moving.Field, moving => moving.Template!);

    public static void Build(Pack pack)
    {
        // One object serves both world pictures and later Describe. The two pictures may be
        // painted at the same time, so WorldMap.Paint must not depend on state that another call
        // changes.
        var world = new WorldMap();
        var island = new IslandMap();
        (string Name, Func<SKBitmap> Paint)[] pictures =
        [
            ("world", () => world.Paint()), ("world_winter", () => world.Paint(winter: true)), ("colonies", island.Paint),
            ("summer", () => new SummerMap().Paint()), ("summer_dusk", () => new SummerMap().Paint(dusk: true)),
            ("title", Bayside.Dawn), ("loading", Bayside.Night), ("logo", Logo.Paint),
            ("battle_arena", () => Arena.Paint()), ("battle_arena_night", () => Arena.Paint(Hour.Torchlight)), ("battle_harbour", () => Quay.Paint()),
            ("battle_arena_snow", () => Arena.Paint(isWinter: true)), ("battle_arena_night_snow", () => Arena.Paint(Hour.Torchlight, isWinter: true)),
            ("battle_harbour_snow", () => Quay.Paint(isWinter: true)),
            .. Each(Port.All, (port, i) => ($"battle_harbour_{i + 1}", () => Quay.Paint(port))),
            .. Each(Port.All, (port, i) => ($"battle_harbour_{i + 1}_snow", () => Quay.Paint(port.InWinter, isWinter: true))),
            .. Each(Fields, (field, _) => (field.Name, () => BattleField.Paint(field.Region, field.Seed))),
            .. Each(Seats, (field, _) => (field.Name, () => field.Seat.Paint(field.Seed))),
            .. Each(Prize.All, (prize, i) => ($"battle_{prize.Name}", () => prize.Seat.Paint(i + 51))),
            .. Each([.. Region.InAllSeasons, .. Region.Turning], (country, _) =>
                ($"stage_{country.Region.Name}_1{country.Season}", () => new Ground(country.Region, country.Number + 60).Paint())),
            .. Each([.. Region.InAllSeasons, .. Region.Turning], (country, _) =>
                ($"stage_{country.Region.Name}_2{country.Season}", () => new Ground(country.Region, country.Number + 80, StageMap.Ford).Paint())),
            .. Charts.Select(chart => (chart.Name, new Func<SKBitmap>(() => new Chart(chart.Region, chart.Layout, chart.Clearing).Paint()))),
        ];
        // Filled from several threads and therefore without a dependable order; the sights below
        // are sorted by name for that reason.
        var vistas = new ConcurrentBag<Sprite>();
        // Nothing has been painted up to here, as the list holds only functions. The limit keeps
        // this loop to four finished pictures in memory at once. AddPicture is called from these
        // threads, so it has to bear parallel calls.
        Parallel.ForEach(pictures, new ParallelOptions { MaxDegreeOfParallelism = 4 }, picture =>
        {
            using var painted = picture.Paint();
            pack.AddPicture($"atlas/MapObject/{picture.Name}", SKImage.FromBitmap(painted));
            // Vistas must be cut here, while the painting still exists; it is disposed at the end
            // of this step. They are found by picture name, so a vista that names no picture of
            // the list is silently left out.
            foreach (var vista in Vista.All.Where(vista => vista.Picture == picture.Name)) vistas.Add(vista.Cut(painted));
        });
        // Ordinal sorting gives the vistas the same order on every run and under every culture,
        // whichever painting was finished first.
        Sprite[] sights =
        [
            .. vistas.OrderBy(vista => vista.Name, StringComparer.Ordinal), .. Room.All(), Desk.Light(),
            Desk.Things(), Drape.Paint(), Feast.Hall(), .. Caravan.Places(),
        ];
        pack.AddAtlas("atlas/View",
        [
            [.. Landmarks.Portraits().Select(landmark => landmark.Paint())],
            [.. Feast.All()],
            [.. Caravan.All()],
            .. sights.Select(sight => new[] { sight }),
        ]);
        Inscription[] names = [Inscription.Sea, Inscription.Gulf, Inscription.Strait, Inscription.Island];
        // The landmarks are painted in parallel, but AsOrdered returns them in the order of the
        // list, with the inscriptions after them.
        pack.AddAtlas("atlas/Map", [.. Landmarks.All().AsParallel().AsOrdered().Select(landmark => landmark.Paint()), .. names.Select(name => name.Shine())]);
        Atlas.Write(pack, "atlas/Breeze", 1, [[.. Breeze.All()], .. Breeze.Roads()]);
        Atlas.Write(pack, "atlas/Stage", Scenery.Detail, Scenery.Paint());
        foreach (var kind in Enumerable.Range(0, 2)) pack.AddPicture($"atlas/MapObject/arena_fans_{kind}", Arena.Fans(kind));
        // The keys are picture names without their folder. Entries without a template are dropped
        // before the dictionary is made; any name left twice would throw. Harbours are numbered by
        // their position in Port.All, here as in Build, so a new order there renumbers both alike.
        // In snow only a harbour with rain changes its template, as from Harbour2 to
        // Harbour2InSnow.
        pack.AddJson("Data/weather.json", Weather);
        pack.AddJson("Data/maps.json", Describe(world, island));
        // Cities are numbered from 1, and StageMap.Of receives that number, not an index from 0.
        pack.AddJson("Data/stages.json", Enumerable.Range(1, Scenery.Cities.Length).ToDictionary(city => city, StageMap.Of));
    }

    /// <summary>
    /// Its signature gives the lambdas inside the tuples their type; with a bare Select the
    /// compiler could not infer it, which is why Charts spells out new Func.
    /// </summary>
    static IEnumerable<(string, Func<SKBitmap>)> Each<T>(T[] kinds, Func<T, int, (string, Func<SKBitmap>)> picture) => kinds.Select(picture);

    /// <summary>
    /// Returns a painter that can be used for many parcels. The seed decides how far the crop leans
    /// towards olive, so neighbours differ in tone while the same seed repeats the same field.
    /// </summary>
    static Growth Parcel(SKColor crop) => (brush, foot, size, seed) =>
        Buildings.Field(new(brush, foot, size * 0.9f), crop.Mix(Palette.Olive, Noise.Hash(seed, 1) * 0.4f).Mix(Palette.Sandstone, 0.2f));

    /// <summary>Where cities, harbours and stages lie, in pixels of their map from its top left corner.</summary>
    static object Describe(WorldMap world, IslandMap island) => new
    {
        world = new { cities = world.Cities, harbours = world.Harbours.Select(port => new { port.Id, port.Name, port.X, port.Y }) },
        colonies = island.Places.Select((place, i) => new { id = i + 1, x = (int)place.X, y = (int)place.Y }),
        places = Charts.ToDictionary(chart => chart.Name, chart => Spread(chart.Layout.Places).Select(place =>
            new { x = (int)place.X, y = (int)place.Y, scale = MathF.Round(chart.Layout.ScaleAt(place), 2) })),
    };

    /// <summary>From the middle on, and then always as far as possible from all places before: a few cities do not crowd into a corner of their land.</summary>
    static IEnumerable<SKPoint> Spread(SKPoint[] places)
    {
        // In the colony the first place is (948, 696), nearest to the middle, and the second
        // (2048, 696), 1100 pixels away. Each later one is the place whose nearest taken neighbour
        // is farthest, so any number of places from the start of the list is well spread. The
        // places carry no id in maps.json, so this order is all that tells them apart. An empty
        // array gives an empty list.
        var left = places.ToList();
        var taken = new List<SKPoint>();
        while (left.Count > 0)
        {
            var next = taken.Count > 0
                ? left.MaxBy(place => taken.Min(other => SKPoint.Distance(place, other)))
                : left.MinBy(place => SKPoint.Distance(place, new(1221, 645)));
            left.Remove(next);
            taken.Add(next);
        }
        return taken;
    }
}
