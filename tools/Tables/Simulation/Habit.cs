namespace Tamberlow.Tables;

/// <summary>How somebody plays.</summary>
/// <param name="Sittings">when the sittings of a day begin, and how many minutes they last</param>
/// <param name="FightsFirst">whether battles come before the city</param>
/// <param name="FreeDays">days at the end of each week without the game</param>
public sealed record Habit(string Name, (int Hour, int Minutes)[] Sittings, bool FightsFirst = false, int FreeDays = 0)
{
    const int Week = 7;

    public static readonly Habit[] All =
    [
        new("An hour every evening", [(19, 60)]),
        new("Ten minutes, three times a day", [(7, 10), (12, 10), (19, 10)]),
        new("Two hours a day", [(12, 45), (19, 75)]),
        new("Weekends only", [(10, 60), (14, 60), (20, 60)], FreeDays: 5),
        new("An hour every evening, battles first", [(19, 60)], FightsFirst: true),
    ];

    /// <param name="day">from 1</param>
    public (int Hour, int Minutes)[] On(int day) => (day - 1) % Week < Week - FreeDays ? Sittings : [];
}
