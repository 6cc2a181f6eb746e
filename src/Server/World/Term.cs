using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tamberlow.Server;

/// <summary>
/// Time that a player has bought. It is never thrown away, only over as long as the clock says so: one that was wrong costs
/// nothing of it.
/// </summary>
/// <param name="Since">when it was bought, in server time; 0 when that is not known</param>
/// <param name="Until">when it is over</param>
/// <param name="Before">when the term was over that was bought before this one</param>
[JsonConverter(typeof(Reader))]
public readonly record struct Term(long Since, long Until, long Before = 0)
{
    public bool IsOver(World world) => Until <= world.Milliseconds;

    /// <summary>Time that is bought now, in the place of this term.</summary>
    public Term Renew(World world, TimeSpan length) => new(world.Milliseconds, world.Milliseconds + (long)length.TotalMilliseconds, IsOver(world) ? Until : 0);

    /// <summary>The clock was wrong: when the term before this one was not over at all, both last one after the other.</summary>
    public Term Join() => Before > Since ? new(Since, Until + Before - Since) : this;

    /// <summary>Reads the bare end too, which is what was kept at first.</summary>
    internal sealed class Reader : JsonConverter<Term>
    {
        public override Term Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            if (reader.TokenType == JsonTokenType.Number)
                return new(0, reader.GetInt64());
            using var term = JsonDocument.ParseValue(ref reader);
            return term.RootElement.ValueKind == JsonValueKind.Object && term.RootElement.TryGetProperty(nameof(Since), out var since)
                && term.RootElement.TryGetProperty(nameof(Until), out var until)
                ? new(since.GetInt64(), until.GetInt64(), term.RootElement.TryGetProperty(nameof(Before), out var before) ? before.GetInt64() : 0)
                : throw new JsonException("it is no term");
        }

        public override void Write(Utf8JsonWriter writer, Term term, JsonSerializerOptions options)
        {
            writer.WriteStartObject();
            writer.WriteNumber(nameof(Since), term.Since);
            writer.WriteNumber(nameof(Until), term.Until);
            if (term.Before > 0)
                writer.WriteNumber(nameof(Before), term.Before);
            writer.WriteEndObject();
        }
    }
}
