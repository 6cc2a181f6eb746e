namespace Tamberlow.Simulation;

/// <summary>How somebody plays.</summary>
/// <param name="Sittings">when the sittings of a day begin, and how many minutes they last</param>
/// <param name="City">how often the player thinks of the city, against heroes, war (which takes longer) and trade</param>
/// <param name="FreeDays">days at the end of each week without the game</param>
public sealed record Habit(string Name, (int Hour, int Minutes)[] Sittings, int City = 4, int Heroes = 3, int War = 2, int Trade = 2, int FreeDays = 0)
{
    const int Week = 7;

    /// <summary>What the player never does, by the names of the steward's methods, or "Gold" for what costs any.</summary>
    public IReadOnlyList<string> Shuns { get; init; } = [];

    public static readonly Habit[] All =
    [
        new("Hasty: ten minutes, three times a day", [(7, 10), (12, 10), (19, 10)]),
        new("Daily: an hour every evening", [(19, 60)]),
        new("Weekly: weekends only", [(10, 60), (14, 60), (20, 60)], FreeDays: 5),
        new("Fighter: an hour every evening", [(20, 60)], City: 2, Heroes: 2, War: 4, Trade: 1),
        new("Trader: an hour in two parts", [(12, 20), (19, 40)], City: 3, Heroes: 1, War: 1, Trade: 6),
    ];

    /// <param name="day">from 1</param>
    public (int Hour, int Minutes)[] On(int day) => (day - 1) % Week < Week - FreeDays ? Sittings : [];
}
