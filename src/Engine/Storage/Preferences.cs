using System.Text.Json;

namespace Tamberlow.Engine;

/// <summary>
/// Settings by key, saved at every change. A missing or differently typed key reads as 0 or empty. A change leaves alone what
/// another window has changed meanwhile.
/// </summary>
public static class Preferences
{
    static readonly TwinFile File = new("preferences.json");

    static Values? _values;

    static Preferences() => DataFolder.Moved += () => _values = null;

    static Values Current => _values ??= Load();

    public static bool Has(string key) =>
        Current.Ints.ContainsKey(key) || Current.Floats.ContainsKey(key) || Current.Texts.ContainsKey(key);

    public static int GetInt(string key) => Current.Ints.GetValueOrDefault(key);
    public static float GetFloat(string key) => Current.Floats.GetValueOrDefault(key);
    public static string GetText(string key) => Current.Texts.GetValueOrDefault(key, "");

    public static void Set(string key, int value) => Store(values => values.Ints, key, value);
    public static void Set(string key, float value) => Store(values => values.Floats, key, value);
    public static void Set(string key, string value) => Store(values => values.Texts, key, value);

    public static void Remove(string key) => Change(values => values.Forget(key));

    static void Store<T>(Func<Values, Dictionary<string, T>> kind, string key, T value)
    {
        if (kind(Current).TryGetValue(key, out var old) && Equals(old, value))
            return;
        Change(values =>
        {
            values.Forget(key);
            kind(values)[key] = value;
        });
    }

    /// <summary>Changes what is saved, and what is known here, which is more when nothing could be saved before.</summary>
    static void Change(Action<Values> change)
    {
        change(Current);
        try
        {
            using var turn = File.Lock();
            var saved = File.Read(Parse) ?? Current;
            change(saved);
            File.Write(JsonSerializer.SerializeToUtf8Bytes(saved));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The settings cannot be saved: {error.Message}");
        }
    }

    static Values Load()
    {
        try
        {
            if (File.Read(Parse) is { } saved)
                return saved;
            if (File.Exists)
                Log.Error("The settings cannot be read and start afresh.");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The settings cannot be read: {error.Message}");
        }
        return new();
    }

    static Values? Parse(byte[] content)
    {
        try
        {
            return JsonSerializer.Deserialize<Values>(content, Strict);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    static readonly JsonSerializerOptions Strict = new() { RespectNullableAnnotations = true };

    sealed record Values
    {
        public Dictionary<string, int> Ints { get; init; } = [];
        public Dictionary<string, float> Floats { get; init; } = [];
        public Dictionary<string, string> Texts { get; init; } = [];

        public void Forget(string key)
        {
            Ints.Remove(key);
            Floats.Remove(key);
            Texts.Remove(key);
        }
    }
}
