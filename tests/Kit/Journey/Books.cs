using System.Collections;
using System.Globalization;
using System.Reflection;

namespace Tamberlow.Kit;

/// <summary>All that the game knows of its player, field by field, to be held against what a new login tells.</summary>
public sealed class Books
{
    const string Nothing = "nothing", Learned = ".Exp";
    const double Tolerance = 30;
    const BindingFlags Fields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>The first of these that an entry of a list has is what the list knows it by.</summary>
    static readonly string[] Ids = ["OwnerItemID", "OwnerHeroID", "OwnerWaittingTimeID", "OwnerPlayerID", "OwnerFarmID", "OwnerMineID", "idx"];

    readonly SortedDictionary<string, string> _entries = new(StringComparer.Ordinal);
    readonly double _time = Clock.RealNow;

    public Books()
    {
        foreach (var store in typeof(UserDataManager).GetFields())
            if (store.GetValue(User) is DaoUdBase books)
                Read(store.Name, books, []);
    }

    /// <summary>
    /// What differs, as "Player._player.Coin: 120, after a login 100". Only what a login tells is compared: the rest is empty after
    /// one, and asked for when a page opens.
    /// </summary>
    /// <param name="earlier">another login of the same player, which tells what has become nothing since</param>
    public IEnumerable<string> Compare(Books earlier, Books login) =>
        from entry in _entries.Keys.Union(login._entries.Keys).Order(StringComparer.Ordinal)
        let shown = _entries.GetValueOrDefault(entry, Nothing)
        let told = login._entries.GetValueOrDefault(entry, Nothing)
        where shown != told && (told != Nothing || earlier._entries.ContainsKey(entry)) && !IsMoment(entry, shown, told, Math.Abs(login._time - _time))
        select $"{entry}: {shown}, after a login {told}";

    /// <summary>Seconds that are left go on while the login comes, or went by in a test's game while its server's clock stood; and heroes learn on.</summary>
    bool IsMoment(string entry, string shown, string told, double wait) =>
        (entry.Contains("Time", StringComparison.Ordinal) && !entry.EndsWith("ID", StringComparison.Ordinal)
            && Math.Abs(Seconds(shown) - Seconds(told)) < Tolerance + wait)
        || (entry.EndsWith(Learned, StringComparison.Ordinal) && _entries.ContainsKey(entry.Replace(Learned, ".RemainTime", StringComparison.Ordinal)));

    static double Seconds(string value) => value == Nothing ? 0 : double.TryParse(value, CultureInfo.InvariantCulture, out var seconds) ? seconds : double.NaN;

    void Read(string path, object? value, HashSet<object> above)
    {
        if (value is null or Delegate or VoUdQuestObject { eobj.EQuestGroupID: (int)Deed.MinutesTrained }) // goes on while the login comes
            return;
        var type = value.GetType();
        if (value is IConvertible or TimeSpan)
        {
            if (Convert.ToString(value, CultureInfo.InvariantCulture) is var text and not ("" or "0" or "-1" or "False"))
                _entries[path] = text!;
        }
        else if (value is IDictionary map)
            foreach (DictionaryEntry entry in map)
                Read($"{path}[{entry.Key}]", entry.Value, above);
        else if (value is IEnumerable list)
            foreach (var (place, entry) in list.Cast<object?>().Index())
                Read($"{path}[{IdOf(entry) ?? place}]", entry, above);
        else if (!type.Name.StartsWith("VoGd", StringComparison.Ordinal) && above.Add(value)) // a row of a table is the same for all
        {
            for (var level = type; level is not null; level = level.BaseType)
                foreach (var field in level.GetFields(Fields))
                    Read($"{path}.{field.Name}", field.GetValue(value), above);
            above.Remove(value);
        }
    }

    static object? IdOf(object? entry) =>
        entry is VoUdQuestObject quest
        ? quest.eobj.idx : Ids.Select(name => entry?.GetType().GetField(name)?.GetValue(entry)).FirstOrDefault(id => id is not null);
}
