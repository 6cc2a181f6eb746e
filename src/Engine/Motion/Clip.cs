namespace Tamberlow.Engine;

/// <summary>A moment of a clip at which a method is called by name on the animated object, with a text or without.</summary>
public sealed record ClipEvent(float At, string Method, string Text = "");

/// <summary>A motion of an object and the parts below it, with the moments that the game wants to know about.</summary>
public sealed class Clip
{
    internal Clip(string name, IEnumerable<Track> tracks, IEnumerable<ClipEvent> events, float length = 0, bool loops = false)
    {
        Name = name;
        Loops = loops;
        Tracks = [.. tracks];
        Events = [.. events.OrderBy(moment => moment.At)];
        Length = length > 0 ? length : Math.Max(Tracks.Max(track => (float?)track.End) ?? 0, Events.Max(moment => (float?)moment.At) ?? 0);
    }

    public string Name { get; }

    /// <summary>Seconds from the beginning to the last key or event.</summary>
    public float Length { get; }

    /// <summary>Whether it begins anew at its end instead of holding its last pose.</summary>
    public bool Loops { get; }

    public IReadOnlyList<ClipEvent> Events { get; }

    internal Track[] Tracks { get; }
}
