using System.Text.RegularExpressions;

namespace Tamberlow.Game.Tests.Net;

/// <summary>
/// Writes a reply by asking its handler: whatever the handler misses is added, until it has all that it reads. So every
/// command has a sample, and a new one gets its own by itself.
/// </summary>
/// <param name="number">what stands in every number</param>
sealed partial class SampleReply(int number)
{
    const int MostKeys = 500;

    readonly List<NetObject> _objects = [new()];

    /// <summary>Where a key was once put and something else was expected: it may be left out there.</summary>
    readonly HashSet<(int Place, string Key)> _wrong = [];
    string _missing = "";
    int _tried;

    public NetObject Data => _objects[0];

    /// <summary>Hands the reply to its handler until nothing is missing. Any other error is the handler's own.</summary>
    public void Complete(Action<NetObject> handle)
    {
        for (var i = 0; i < MostKeys; i++)
            try
            {
                handle(Data);
                return;
            }
            catch (WireException error) when (Missing().Match(error.Message) is { Success: true } missing)
            {
                Add(missing.Value, missing.Groups[1].Value, Enum.Parse<WireType>(missing.Groups[2].ValueSpan));
            }
            catch (WireException error) when (Mistaken().Match(error.Message) is { Success: true } mistaken && _wrong.Add((_tried, mistaken.Groups[1].Value)))
            {
                _objects.Clear();
                _objects.Add(new());
                _missing = "";
            }
        throw new InvalidOperationException($"The reply does not come to an end: {Data}");
    }

    /// <summary>
    /// Most often the newest object that lacks the key is the one that was read. If the same is missed again, it was one of
    /// those before.
    /// </summary>
    void Add(string missing, string key, WireType type)
    {
        int[] lacking = [.. Enumerable.Range(0, _objects.Count).Where(place => !_objects[place].Has(key) && !_wrong.Contains((place, key)))];
        var before = missing == _missing ? Array.FindLastIndex(lacking, place => place <= _tried) : -1;
        _tried = lacking.Length == 0 ? -1 : before >= 0 ? lacking[before] : lacking[^1];
        _missing = missing;
        if (_tried < 0)
            throw new InvalidOperationException($"{missing}, but nothing lacks it: {Data}");
        _objects[_tried].Add(key, Make(type));
    }

    NetValue Make(WireType type) => type switch
    {
        WireType.Object => NewObject(),
        WireType.Array => new NetArray([NewObject()]),
        _ => SampleValue.Of(type, number),
    };

    NetObject NewObject()
    {
        var made = new NetObject();
        _objects.Add(made);
        return made;
    }

    [GeneratedRegex("^'(.+)' is missing, (.+) expected$")]
    private static partial Regex Missing();

    [GeneratedRegex("^'(.+)' is .+, .+ expected$")]
    private static partial Regex Mistaken();
}
