/*
 * Builds a large, repeatable player snapshot for measuring the wire format. Snapshot puts the
 * message together from small helpers that fill arrays, lists and numbered keys by plain
 * arithmetic, without chance, so sizes and times can be compared between runs.
 */
namespace Tamberlow.Benchmarks;

/// <summary>The login snapshot of somebody who has played for a year: 200 heroes and 1000 items.</summary>
static class RichPlayer
{
    /// <summary>
    /// Builds a new message on every call. ItemCount repeats the length of OwnerItem, so the two
    /// must be changed together.
    /// </summary>
    public static NetMessage Snapshot() => NetMessage.Command("PLAYER_INFO", new()
    {
        { "Time", 1.7e12 }, { "TimeReference", 1_700_000_000_000 }, { "Update", new bool[17] },
        { "OwnerPlayer", new NetObject
            {
                { "PD", new double[5] }, { "PS", new[] { "Livia", "Legio X", "" } }, { "PL", new long[3] },
                { "PI", Numbers(65, 1_000_000) },
            } },
        { "OwnerBuilding", Object("Building", 30) },
        { "OwnerWaittingTime", List(6, _ => Object("W", 7)) },
        { "OwnerHero", List(200, id => new() { { "H1", Numbers(40, 5000) }, { "H2", new[] { (double)id } } }) },
        { "OwnerBattleFormation", List(12, _ => Object("B", 3)) },
        { "OwnerBattleFormationPreset", List(5, _ => Object("B", 13)) },
        { "OwnerItem", List(1000, Item) },
        { "ItemCount", 1000 },
        { "P2", new NetObject { { "M1", new double[65] } } },
        { "OwnerResearch", Object("R", 23) },
        { "City", List(60, _ => Object("C", 5)) },
    });

    /// <summary>
    /// Spreads the values below largest: Numbers(40, 5000) begins with 2919, 838.
    /// </summary>
    static int[] Numbers(int count, int largest) => [.. Enumerable.Range(1, count).Select(i => i * 7919 % largest)];

    /// <summary>
    /// The ids handed to make start at 1.
    /// </summary>
    static NetArray List(int count, Func<int, NetObject> make) => new(Enumerable.Range(1, count).Select(make));

    static NetObject Object(string key, int count)
    {
        var values = new NetObject();
        // Keys count from 1, as in W1 = 100 up to W7 = 700.
        for (var i = 1; i <= count; i++)
            values.Add($"{key}{i}", i * 100);
        return values;
    }

    static NetObject Item(int id)
    {
        var item = new NetObject { { "F", false }, { "I1", (double)id }, { "I2", id % 200.0 } };
        // I16 and I18 become the fractions 0.16 and 0.18. Because of them the whole expression is
        // a double, so the whole numbers are added as doubles too.
        for (var i = 3; i <= 19; i++)
            item.Add($"I{i}", i is 16 or 18 ? i * 0.01 : id * i % 5000);
        return item;
    }
}
