/*
 * Turns JSON text into objects and back through two shared option sets, which differ only in
 * whether a member unknown to the type is skipped or refused.
 */
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tamberlow;

public static class Json
{
    static readonly JsonSerializerOptions Lenient = Options(JsonUnmappedMemberHandling.Skip);
    static readonly JsonSerializerOptions Strict = Options(JsonUnmappedMemberHandling.Disallow);

    /// <summary>Reads a text into an object; a <see cref="FormatException"/> says where it does not fit.</summary>
    public static T? Read<T>(string text, bool rejectUnknown = false)
    {
        try
        {
            // An empty text fails here like any malformed one, but the text "null" raises nothing
            // and gives null for a class.
            return JsonSerializer.Deserialize<T>(text, rejectUnknown ? Strict : Lenient);
        }
        catch (JsonException error)
        {
            throw new FormatException(error.Message, error);
        }
    }

    /// <summary>
    /// Either set would write the same, as the handling of unknown members matters only in reading.
    /// </summary>
    public static string Write<T>(T value) => JsonSerializer.Serialize(value, Lenient);

    static JsonSerializerOptions Options(JsonUnmappedMemberHandling unknown) => new()
    {
        IncludeFields = true,
        PropertyNameCaseInsensitive = true,
        UnmappedMemberHandling = unknown,
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };
}
