namespace Tamberlow.UI;

/// <summary>Where things lie on the painted maps, in pixels from the upper left corner.</summary>
public static class MapBook
{
    const string Path = "Data/maps";

    static Book? _book;

    static MapBook() => Assets.Replaced += () => _book = null;

    /// <summary>Has the book read beside the game, before the player opens a map.</summary>
    public static void Prepare() => Task.Run(Open);

    static Book? Open() => _book ??= Assets.Load<TextAsset>(Path) is { } text ? Json.Read<Book>(text.Text) : null;

    /// <summary>The "cities" and "harbours" of the world and its "colonies" by their ids; those of other maps ("farms", "area") from 0 on.</summary>
    public static Place[] PlacesOf(string map)
    {
        if (Open() is not { } book)
            return [];
        if (map == "colonies")
            return book.Colonies;
        if (book.World.TryGetValue(map, out var numbered))
            return numbered;
        return [.. book.Places.GetValueOrDefault(map, []).Select((place, i) => place with { Id = i })];
    }

    public sealed record Place(int Id, int X, int Y, float Scale = 1);

    sealed record Book(Dictionary<string, Place[]> World, Place[] Colonies, Dictionary<string, Place[]> Places);
}
