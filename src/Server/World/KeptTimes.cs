using System.Text.Json.Nodes;

namespace Tamberlow.Server;

/// <summary>
/// The times within rows, whichever feature keeps them: every whole number that is too large for anything but milliseconds
/// since 1970.
/// </summary>
static class KeptTimes
{
    /// <summary>September 2001, and far above any id.</summary>
    const long Earliest = 1_000_000_000_000;

    /// <summary>The row with all of its times moved; null when it has none.</summary>
    public static Row? Move(Row row, long by)
    {
        var json = JsonNode.Parse(row.Saved)!;
        if (!Move(json, by))
            return null;
        var moved = Store.Read(row.GetType(), System.Text.Encoding.UTF8.GetBytes(json.ToJsonString()));
        moved.Saved = row.Saved;
        return moved;
    }

    static bool Move(JsonNode json, long by)
    {
        var parts = json is JsonObject entries ? [.. entries.Select(entry => entry.Value)] : json is JsonArray list ? list.ToArray() : [];
        var hasMoved = false;
        foreach (var part in parts)
            if (part is JsonValue value && value.TryGetValue<long>(out var time) && time > Earliest)
            {
                part.ReplaceWith(time + by);
                hasMoved = true;
            }
            else if (part is not null)
                hasMoved |= Move(part, by);
        return hasMoved;
    }
}
