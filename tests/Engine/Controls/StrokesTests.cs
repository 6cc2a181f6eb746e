/*
 * Checks how Strokes.Read joins the keys that went down in a frame, the text written and the
 * modifiers held into strokes with their own modifiers. KeyOf and Tell translate between keys and
 * the short notation of the cases.
 */
using Raylib_cs;

namespace Tamberlow.Engine.Tests.Controls;

public sealed class StrokesTests
{
    /// <summary>Keys are told by their letters, ^ is Control and ' is Shift.</summary>
    [Theory]
    [InlineData("^A", "", "", "^ ^A")]
    [InlineData("A", "", "^", "^A")]
    [InlineData("^ABC", "bc", "", "^ ^A B C")]
    [InlineData("^CCAT", "cat", "", "^ ^C C A T")]
    [InlineData("C^C", "c", "", "C ^ ^C")]
    [InlineData("A^", "a", "", "A ^")]
    [InlineData("'^A", "", "", "' '^ '^A")]
    public void A_chord_within_one_frame_keeps_its_modifiers(string keys, string written, string held, string expected)
    {
        // Written letters lose their Control: of ^CCAT with cat written, only the first C keeps
        // it. In C^C the written c belongs to the C before Control.
        var strokes = Strokes.Read([.. keys.Select(KeyOf)], written.Select(letter => (int)letter), held == "^" ? KeyModifiers.Control : KeyModifiers.None);
        Assert.Equal(expected, string.Join(' ', strokes.Select(Tell)));
    }

    static KeyboardKey KeyOf(char key) => key switch
    {
        '^' => KeyboardKey.LeftControl,
        '\'' => KeyboardKey.LeftShift,
        _ => (KeyboardKey)key,
    };

    static string Tell((KeyboardKey Key, KeyModifiers Modifiers) stroke)
    {
        var held = (stroke.Modifiers.HasFlag(KeyModifiers.Shift) ? "'" : "") + (stroke.Modifiers.HasFlag(KeyModifiers.Control) ? "^" : "");
        // A modifier key counts itself among those held, so it prints as its marks alone.
        return Strokes.MeaningOf(stroke.Key) == KeyModifiers.None ? held + (char)stroke.Key : held;
    }
}
