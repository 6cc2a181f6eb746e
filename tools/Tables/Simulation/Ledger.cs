using Tamberlow.Server;

namespace Tamberlow.Simulation;

/// <summary>What came in and went out, by where it came from.</summary>
public sealed class Ledger
{
    /// <summary>All that can pile up: what is counted, and things to use.</summary>
    static readonly (string Name, Func<Player, long> Count)[] Things =
    [
        ("coin", player => player[AllResourceType.Coin]), ("food", player => player[AllResourceType.Food]), ("exploit", player => player[AllResourceType.Exploit]),
        ("fame", player => player[AllResourceType.Fame]), ("gold", player => player[AllResourceType.Point]), ("orders", player => player[AllResourceType.MilitaryCommand]),
        ("insignia", player => player[AllResourceType.AwakenA]), ("wine", player => player[AllResourceType.AwakenB]), ("bread", player => player[AllResourceType.AwakenC]),
        ("laurels", player => player[AllResourceType.NFTPoint]), ("arena points", player => player[AllResourceType.ColPoint]), ("medals", player => player[AllResourceType.Medal]),
        ("trumpets", player => player[AllResourceType.Trumpet]), ("carts", player => player[AllResourceType.Cart]), ("charges", player => player[AllResourceType.ExplosiveA] + player[AllResourceType.ExplosiveB] + player[AllResourceType.ExplosiveC]),
        ("pass points", player => player[AllResourceType.PassPoint]),
        ("battle glass", Stack(1001)), ("scholar glass", Stack(1002)), ("drill glass", Stack(1003)), ("smith glass", Stack(1004)), ("builder glass", Stack(1005)),
        ("books", Stack(1006)), ("hammers", Stack(1013)),
        ("event coins", player => Enumerable.Range(1201, 4).Sum(coin => Stack(coin)(player))),
        ("gems", player => player.Gems.Values.Sum()), ("chests", player => player.Items.Where(item => item.Type == (int)AllResourceType.BoxItem).Sum(item => item.Count)),
    ];

    readonly Dictionary<(string Thing, string Source, bool IsIncome), long> _entries = [];

    public static IEnumerable<string> Names => Things.Select(thing => thing.Name);

    public static long[] Count(Player player) => Array.ConvertAll(Things, thing => thing.Count(player));

    static Func<Player, long> Stack(int item) => player => player.FindStack(AllResourceType.NormalItem, item)?.Count ?? 0;

    public void Note(string source, long[] before, long[] after)
    {
        for (var i = 0; i < Things.Length; i++)
            if (after[i] - before[i] is not 0 and var change)
                _entries[(Things[i].Name, source, change > 0)] = _entries.GetValueOrDefault((Things[i].Name, source, change > 0)) + change;
    }

    public long Income(string thing) => Of(thing).Where(entry => entry.Amount > 0).Sum(entry => entry.Amount);

    public long Spending(string thing) => -Of(thing).Where(entry => entry.Amount < 0).Sum(entry => entry.Amount);

    /// <summary>Where a thing came from and what it went for, the largest amounts first.</summary>
    public IEnumerable<(string Source, long Amount)> Of(string thing) =>
        _entries.Where(entry => entry.Key.Thing == thing).Select(entry => (entry.Key.Source, entry.Value)).OrderByDescending(entry => Math.Abs(entry.Value));
}
