namespace Tamberlow.Engine;

/// <summary>
/// Takes the colours out of a text: "[RRGGBB]" starts one and "[-]" ends the last; any other bracket stays.
/// The result is valid until the next call.
/// </summary>
sealed class Markup
{
    readonly List<char> _letters = [];
    readonly List<Color?> _colors = [];
    readonly Stack<Color?> _open = [];

    public static Markup Shared { get; } = new();

    public ReadOnlySpan<char> Letters => System.Runtime.InteropServices.CollectionsMarshal.AsSpan(_letters);

    /// <summary>The colour of a letter, null for the label's own.</summary>
    public Color? ColorAt(int letter) => _colors[letter];

    public void Read(string text)
    {
        _letters.Clear();
        _colors.Clear();
        _open.Clear();
        Color? color = null;
        for (var i = 0; i < text.Length; i++)
        {
            var rest = text.AsSpan(i);
            if (rest.StartsWith("[-]"))
            {
                color = _open.TryPop(out var outer) ? outer : null;
                i += 2;
            }
            else if (rest is ['[', _, _, _, _, _, _, ']', ..] && Color.TryParse(rest[1..7], out var started))
            {
                _open.Push(color);
                color = started;
                i += 7;
            }
            else if (text[i] != '\r')
            {
                _letters.Add(text[i]);
                _colors.Add(color);
            }
        }
    }
}
