namespace Tamberlow.Art.City.Buildings;

/// <summary>Every look of every building a player can raise, by the name of its sprite. Each covers its own plot.</summary>
public static class Catalogue
{
    static readonly Dictionary<string, Action<Model, Growth>> Builders = new()
    {
        ["Cityhall"] = Cityhall.Build, ["Bank"] = Bank.Build, ["Lab"] = Lab.Build, ["Temple"] = Temple.Build, ["Opera"] = Baths.Build,
        ["Storehouse"] = Storehouse.Build, ["Market"] = Market.Build, ["Trading"] = Trading.Build, ["Harbor"] = Harbor.Build,
        ["Pottery"] = Pottery.Build, ["Armory"] = Armory.Build, ["Barracks"] = Barracks.Build,
        ["TrainingSchool1"] = School.Swords, ["TrainingSchool2"] = School.Bows, ["TrainingSchool3"] = School.Horses,
        ["House1"] = Enlarged(Farms.Reed), ["House2"] = Enlarged(Farms.Thatched), ["House3"] = Enlarged(Farms.Farmhouse),
        ["House4"] = Enlarged(Shops.Baker), ["House5"] = Enlarged(Blocks.Terrace), ["House6"] = Enlarged(Shops.Weaver),
        ["House7"] = Enlarged(Blocks.Tenement), ["House8"] = Enlarged(Villas.Atrium), ["House9"] = Enlarged(Villas.Mansion),
        ["House10"] = Enlarged(Villas.Villa),
    };

    public static readonly IReadOnlyDictionary<string, Action<Model>> All = Builders.SelectMany(builder => Enum.GetValues<Growth>()
        .Select(growth => (builder.Key + Suffix(growth), Raise(builder.Key, builder.Value, growth)))).ToDictionary();

    /// <summary>What a look adds to the building's name. The splendid one has the plain name: lists show it.</summary>
    public static string Suffix(Growth growth) => growth == Growth.Splendid ? "" : $"_{growth.ToString().ToLowerInvariant()}";

    static Action<Model> Raise(string name, Action<Model, Growth> build, Growth growth) => plot =>
    {
        var at = plot;
        if (growth > Growth.Glorious && name != "Harbor")
        {
            var size = Plan.Plots.Single(place => place.Name == name);
            at = Heights.Terrace(plot, size.Width, size.Depth, growth);
        }
        build(at, growth < Growth.Glorious ? growth : Growth.Glorious);
        if (growth >= Growth.Glorious) plot.Repaint(Stuff.Ridge, Stuff.Gold);
        if (growth > Growth.Glorious) Heights.Crown(at, name, growth);
        if (growth == Growth.Eternal)
        {
            plot.Repaint(Stuff.Roof, Stuff.GoldRoof);
            plot.Repaint(Stuff.SunRoof, Stuff.GoldRoof);
            plot.Repaint(Stuff.OldRoof, Stuff.BlueRoof);
        }
    };

    /// <summary>Homes are drawn a little larger than life, or they would be lost between the halls.</summary>
    static Action<Model, Growth> Enlarged(Action<Model, Growth> home) => (plot, growth) => home(plot.At(0, 0, 0, 0, 1.17f), growth);
}
