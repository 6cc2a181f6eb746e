using Raylib_cs;

namespace Tamberlow.Engine;

/// <summary>
/// Finds the modifiers that were held with each key of a frame. The window library tells the keys in their order, but of a
/// modifier only whether it is down now: in a slow frame a whole chord has come and gone.
/// </summary>
static class Strokes
{
    /// <param name="letters">what was written in the frame; a key that was held with Control wrote nothing</param>
    /// <param name="held">what was down when the frame began</param>
    public static IEnumerable<(KeyboardKey Key, KeyModifiers Modifiers)> Read(KeyboardKey[] keys, IEnumerable<int> letters, KeyModifiers held)
    {
        List<int> left = [.. letters.Select(LetterOf)];
        foreach (var (i, key) in keys.Index())
        {
            held |= MeaningOf(key);
            var presses = keys.Skip(i).Count(later => later == key);
            var hasWritten = !held.HasFlag(KeyModifiers.Control) || left.Count(letter => letter == (int)key) >= presses;
            if (hasWritten)
                left.Remove((int)key);
            yield return (key, hasWritten ? held & ~KeyModifiers.Control : held);
        }
    }

    public static KeyModifiers MeaningOf(KeyboardKey key) => key switch
    {
        KeyboardKey.LeftShift or KeyboardKey.RightShift => KeyModifiers.Shift,
        KeyboardKey.LeftControl or KeyboardKey.RightControl => KeyModifiers.Control,
        KeyboardKey.LeftAlt or KeyboardKey.RightAlt => KeyModifiers.Alt,
        KeyboardKey.LeftSuper or KeyboardKey.RightSuper when OperatingSystem.IsMacOS() => KeyModifiers.Control,
        _ => KeyModifiers.None,
    };

    /// <summary>Keys are called by the capital letter that they write.</summary>
    static int LetterOf(int written) => written is >= 'a' and <= 'z' ? written - 'a' + 'A' : written;
}
