using System.Text.Json;

namespace Tamberlow.Engine;

/// <summary>
/// Settings by key, saved beside the game after every change. A missing or differently typed key reads as 0 or empty. A change
/// leaves alone what another window has changed meanwhile.
/// </summary>
public static class Preferences
{
    static readonly TwinFile File = new("preferences.json");

    static readonly Lock Gate = new();
    static readonly List<Action<Values>> Unsaved = [];

    static Values? _values;
    static Task _saving = Task.CompletedTask;

    static Preferences()
    {
        DataFolder.Leaving += Finish;
        DataFolder.Moved += Forget;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Finish();
    }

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

    /// <summary>Returns when all changes lie on the disk.</summary>
    public static void Finish() => _saving.Wait();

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

    static void Change(Action<Values> change)
    {
        var known = Current;
        lock (Gate)
        {
            change(known);
            Unsaved.Add(change);
            _saving = _saving.ContinueWith(_ => Save(known), TaskScheduler.Default);
        }
    }

    /// <summary>Changes what is saved; without that, saves all that is known here. What could not be saved is tried again with the next change.</summary>
    static void Save(Values known)
    {
        try
        {
            using var turn = File.Lock();
            var saved = File.Read(Parse);
            byte[] content;
            int count;
            lock (Gate)
            {
                count = Unsaved.Count;
                if (count == 0)
                    return;
                if (saved is not null)
                    Unsaved.ForEach(change => change(saved));
                content = JsonSerializer.SerializeToUtf8Bytes(saved ?? known);
            }
            File.Write(content);
            lock (Gate)
                Unsaved.RemoveRange(0, count);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The settings cannot be saved: {error.Message}");
        }
    }

    static void Forget()
    {
        _values = null;
        Unsaved.Clear();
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
