using System.Text.Json;

namespace Tamberlow.Engine;

/// <summary>Settings by key, saved at every change. A missing or differently typed key reads as 0 or empty.</summary>
public static class Preferences
{
    const string FileName = "preferences.json";

    static Values? _values;

    static Preferences() => DataFolder.Moved += () => _values = null;

    static Values Current => _values ??= Load();

    public static bool Has(string key) =>
        Current.Ints.ContainsKey(key) || Current.Floats.ContainsKey(key) || Current.Texts.ContainsKey(key);

    public static int GetInt(string key) => Current.Ints.GetValueOrDefault(key);
    public static float GetFloat(string key) => Current.Floats.GetValueOrDefault(key);
    public static string GetText(string key) => Current.Texts.GetValueOrDefault(key, "");

    public static void Set(string key, int value) => Store(Current.Ints, key, value);
    public static void Set(string key, float value) => Store(Current.Floats, key, value);
    public static void Set(string key, string value) => Store(Current.Texts, key, value);

    public static void Remove(string key)
    {
        Forget(key);
        Save();
    }

    static void Store<T>(Dictionary<string, T> values, string key, T value)
    {
        if (values.TryGetValue(key, out var old) && Equals(old, value))
            return;
        Forget(key);
        values[key] = value;
        Save();
    }

    static void Forget(string key)
    {
        Current.Ints.Remove(key);
        Current.Floats.Remove(key);
        Current.Texts.Remove(key);
    }

    static Values Load()
    {
        try
        {
            return DataFolder.Read(FileName) is { } saved ? JsonSerializer.Deserialize<Values>(saved) ?? new() : new();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Error($"The settings cannot be read and start afresh: {error.Message}");
            return new();
        }
    }

    static void Save()
    {
        try
        {
            DataFolder.Write(FileName, JsonSerializer.SerializeToUtf8Bytes(Current));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The settings cannot be saved: {error.Message}");
        }
    }

    sealed record Values
    {
        public Dictionary<string, int> Ints { get; init; } = [];
        public Dictionary<string, float> Floats { get; init; } = [];
        public Dictionary<string, string> Texts { get; init; } = [];
    }
}
