using System.Text.Json.Nodes;

namespace Tamberlow.Server;

/// <summary>
/// The times within rows, whichever feature keeps them: every whole number that is too large for anything but milliseconds
/// since 1970.
/// </summary>
static class KeptTimes
{
    /// <summary>March 1973, and far above any id.</summary>
    const long Earliest = 100_000_000_000;

    /// <summary>What tells when the object began that it stands in.</summary>
    static readonly string[] Beginnings = [nameof(Term.Since), nameof(Letter.Sent), nameof(Training.Began)];

    /// <summary>The row with the times moved that a wrong clock has told; null when it has none.</summary>
    public static Row? Move(Row row, Correction correction)
    {
        var json = JsonNode.Parse(row.Saved)!;
        if (!Move(json, correction))
            return null;
        var moved = Store.Read(row.GetType(), System.Text.Encoding.UTF8.GetBytes(json.ToJsonString()));
        moved.Saved = row.Saved;
        return moved;
    }

    static bool Move(JsonNode json, Correction correction)
    {
        if (json is JsonObject whole
            && Array.Exists(Beginnings, name => whole[name] is JsonValue began && began.TryGetValue<long>(out var time) && time < correction.Since))
            return false; // from before, and as it should be
        var parts = json is JsonObject entries ? [.. entries.Select(entry => entry.Value)] : json is JsonArray list ? list.ToArray() : [];
        var hasMoved = false;
        foreach (var part in parts)
            if (part is JsonValue value && value.TryGetValue<long>(out var time) && time > Earliest)
            {
                if (time < correction.Since)
                    continue;
                part.ReplaceWith(time + correction.By);
                hasMoved = true;
            }
            else if (part is not null)
                hasMoved |= Move(part, correction);
        return hasMoved;
    }
}
