/*
 * Sums up how a player's goods change, by thing, source and direction. A caller takes Count before
 * and after an act and hands both arrays to Note; Income, Spending and Of then read the sums. The
 * order of Things settles the place of each number in those arrays, and Names follows the same
 * order.
 */
using Tamberlow.Server;

namespace Tamberlow.Simulation;

/// <summary>What came in and went out, by where it came from.</summary>
public sealed class Ledger
{
    /// <summary>All that can pile up: what is counted, and things to use.</summary>
    static readonly (string Name, Func<Player, long> Count)[] Things =
    [
        ("coin", player => player[Coin]), ("food", player => player[Food]), ("exploit", player => player[Exploit]),
        ("fame", player => player[Fame]), ("gold", player => player[Point]), ("orders", player => player[MilitaryCommand]),
        ("insignia", player => player[AwakenA]), ("wine", player => player[AwakenB]), ("bread", player => player[AwakenC]),
        ("laurels", player => player[NFTPoint]), ("arena points", player => player[ColPoint]), ("medals", player => player[Medal]),
        ("trumpets", player => player[Trumpet]), ("carts", player => player[Cart]),
        ("charges", player => player[ExplosiveA] + player[ExplosiveB] + player[ExplosiveC]),
        ("pass points", player => player[PassPoint]),
        ("battle glass", Stack(1001)), ("scholar glass", Stack(1002)), ("drill glass", Stack(1003)),
        ("smith glass", Stack(1004)), ("builder glass", Stack(1005)),
        ("books", Stack(1006)), ("hammers", Stack(1013)),
        ("event coins", player => Enumerable.Range(1201, 4).Sum(coin => Stack(coin)(player))),
        ("gems", player => player.Gems.Values.Sum()), ("chests", player => player.Items.Where(item => item.Type == (int)BoxItem).Sum(item => item.Count)),
    ];

    /// <summary>
    /// With the direction in the key, 50 gained and 20 lost through one source stay two entries
    /// instead of one of 30.
    /// </summary>
    readonly Dictionary<(string Thing, string Source, bool IsIncome), long> _entries = [];

    public static IEnumerable<string> Names => Things.Select(thing => thing.Name);

    /// <summary>
    /// Each call makes a new array, so an earlier count stays as it was while play goes on.
    /// </summary>
    public static long[] Count(Player player) => Array.ConvertAll(Things, thing => thing.Count(player));

    /// <summary>
    /// A player without such a stack has 0.
    /// </summary>
    static Func<Player, long> Stack(int item) => player => player.FindStack(NormalItem, item)?.Count ?? 0;

    public void Note(string source, long[] before, long[] after)
    {
        // Only the net change between the counts is seen. From 100 to 70, -30 is added to the
        // entry for spending; no change makes no entry.
        for (var i = 0; i < Things.Length; i++)
            if (after[i] - before[i] is not 0 and var change)
                _entries[(Things[i].Name, source, change > 0)] = _entries.GetValueOrDefault((Things[i].Name, source, change > 0)) + change;
    }

    public long Income(string thing) => Of(thing).Where(entry => entry.Amount > 0).Sum(entry => entry.Amount);

    /// <summary>
    /// Spending is stored below zero and returned above it.
    /// </summary>
    public long Spending(string thing) => -Of(thing).Where(entry => entry.Amount < 0).Sum(entry => entry.Amount);

    /// <summary>Where a thing came from and what it went for, the largest amounts first.</summary>
    public IEnumerable<(string Source, long Amount)> Of(string thing) =>
        _entries.Where(entry => entry.Key.Thing == thing).Select(entry => (entry.Key.Source, entry.Value)).OrderByDescending(entry => Math.Abs(entry.Value));
}
