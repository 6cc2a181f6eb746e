namespace Tamberlow.Engine;

/// <summary>The system's clipboard; without a window, one of the game's own.</summary>
public static class Clipboard
{
    static string _text = "";

    internal static Func<string> Read { get; set; } = () => _text;
    internal static Action<string> Write { get; set; } = text => _text = text;

    public static string Text
    {
        get => Read();
        set => Write(value);
    }
}
