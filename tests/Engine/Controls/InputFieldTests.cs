/*
 * Checks text fields: typing, selection, composing with an input method, scrolling, wrapping and
 * moving on by Tab. The base class builds the demo scene in Start and disposes the game
 * afterwards; tests for several lines begin with StartLetter, which calls Start itself. Keys and
 * text go to the field that has the cursor, so a test taps or focuses a field first. What the
 * field shows is read from its helper objects, such as Written, Caret and Marked.
 */
using System.Numerics;

namespace Tamberlow.Engine.Tests.Controls;

/// <summary>Fields that are written in.</summary>
public sealed class InputFieldTests : DemoGame
{
    /// <summary>A letter of four lines, each with room for ten letters, and the cursor in it.</summary>
    InputField StartLetter()
    {
        Start();
        var field = Game.Find<InputField>("Field");
        field.IsMultiline = true;
        field.CharacterLimit = 0;
        field.Display!.Wrap = 10 * 0.5f * 30;
        // Set after the limit is lifted and the wrap is given. It breaks into "one", an empty
        // line, "four " and "fiveandsix".
        field.Text = "one\n\nfour fiveandsix";
        // This tap also selects the whole text, so tests that need a bare cursor have to press a
        // key such as Home first.
        Game.Tap("Field");
        return field;
    }

    [Theory, InlineData(15), InlineData(60), InlineData(240)]
    public void A_field_takes_what_is_typed(int framesPerSecond)
    {
        Start(framesPerSecond);
        Assert.Equal("Name", Game.TextOf("Written"));
        Game.Type("nobody");
        Game.Tap("Field");
        Game.Type("Cäsar");
        Game.PressKey(Key.Backspace);
        Game.PressKey(Key.A, KeyModifiers.Control);
        Game.PressKey(Key.C, KeyModifiers.Control);
        // Drops the selection made for copying; otherwise the paste would replace the text and
        // leave a single "Cäsa".
        Game.PressKey(Key.End);
        Game.PressKey(Key.V, KeyModifiers.Control);
        Assert.Equal("CäsaCäsa", Game.Find<InputField>("Field").Text);
        Game.PressKey(Key.Left, KeyModifiers.Control | KeyModifiers.Shift);
        Game.Type("too long for it");
        Game.Find<InputField>("Field").Submitted += _ => throw new InvalidOperationException("a listener's own fault");
        // Has to come before Enter, which raises the fault. The listener of DemoScreen was added
        // earlier and has written its entry by then.
        Game.ExpectFault("a listener's own fault");
        Game.PressKey(Key.Enter);
        Assert.Contains("submitted too long", Demo.Take(), StringComparison.Ordinal);
        Assert.Null(InputField.Focused);
    }

    [Fact]
    public void Escape_leaves_a_field_that_was_tapped_and_goes_back_from_one_that_had_the_cursor_by_itself()
    {
        Start();
        var field = Game.Find<InputField>("Field");
        Game.Tap("Field");
        Game.Back();
        // The field uses up the key when the player has tapped it, so a window around it would not
        // close at the same time.
        Assert.Equal((false, false), (Input.BackPressed, field.IsFocused));
        field.Focus(); // as a window that opens with a field to write in
        Game.Back();
        Assert.True(Input.BackPressed);
    }

    [Fact]
    public void A_field_that_is_gone_takes_no_cursor()
    {
        Start();
        var field = Game.Find<InputField>("Field");
        field.Object.Destroy();
        field.Focus(); // as a message that was read after the window had gone
        // Focus on a destroyed field does nothing and does not throw.
        Assert.Null(InputField.Focused);
    }

    [Fact]
    public void What_an_input_method_composes_is_shown_until_it_is_written()
    {
        Start();
        var field = Game.Find<InputField>("Field");
        field.Text = "ab";
        Game.Tap("Field");
        Game.PressKey(Key.End);
        Input.Compose("ni");
        Input.Compose("nihao");
        Game.PressKey(Key.Enter); // chooses one of its offers
        // Enter is left to the input method while it composes: the text stays selected and nothing
        // is submitted.
        Assert.Equal(("abnihao", "nihao", true), (field.Text, field.Selection, field.IsFocused));
        Input.Type("你好");
        Input.Compose("");
        // A composition that is begun and given up must leave the written text as it was.
        Input.Compose("ma");
        Input.Compose("");
        Game.RunFrame();
        Assert.Equal(("ab你好", ""), (field.Text, field.Selection));
    }

    [Fact]
    public void Whoever_goes_on_while_he_composes_has_written_what_he_sees()
    {
        Start();
        var field = Game.Find<InputField>("Field");
        var told = "";
        field.Changed += text => told = text;
        Game.Tap("Field");
        Input.Type("한");
        Input.Compose("글");
        Game.Tap("Field");
        Assert.Equal("글", field.Selection);
        Game.Tap("Plain");
        Input.Compose(""); // the input method is told last
        Game.RunFrame();
        // The listener was last told the same text that the field holds, so the composed part has
        // reached it as well.
        Assert.Equal(("한글", "한글"), (field.Text, told));
    }

    [Fact]
    public void The_cursor_stands_where_the_pointer_put_it_and_long_lines_scroll()
    {
        Start();
        var field = Game.Find<InputField>("Field");
        field.CharacterLimit = 0;
        field.Text = "0123456789";
        Game.Tap("Field");
        Game.Tap("Field");
        // The second tap turns the selection of the first into a cursor, here behind the last
        // character, where "|" is then written.
        Assert.Equal("", field.Selection);
        Game.Type("|");
        Assert.EndsWith("|", field.Text, StringComparison.Ordinal);
        Game.Drag(field.Object, -190, 0);
        Assert.Equal(field.Text, field.Selection);
        // The mark is as wide as the displayed text, whose relative size is scaled by 30.
        Assert.Equal(MathF.Round(field.Display!.RelativeSize.X * 30, 1), MathF.Round(Game.Find("Marked").Scale.X, 1));

        field.Text = new string('m', 100);
        Game.PressKey(Key.End);
        Assert.InRange(Game.TextOf("Written").Length, 5, 99);
        Assert.InRange(Game.Find("Caret").Position.X, 100, 200);
        Game.PressKey(Key.Home);
        Assert.Equal(-190, Game.Find("Caret").Position.X, 1);
    }

    [Fact]
    public void Whoever_takes_back_the_end_of_a_long_line_sees_what_is_left()
    {
        Start();
        var field = Game.Find<InputField>("Field");
        field.CharacterLimit = 0;
        field.Text = new string('m', 100);
        Game.Tap("Field");
        Game.PressKey(Key.End);
        // The number of letters that fit, measured with the cursor at the end of the overlong
        // line.
        var room = Game.TextOf("Written").Length;
        for (var left = 99; left >= 0; left--)
        {
            Game.PressKey(Key.Backspace);
            // The view has to scroll back as the text shrinks. While more letters are left than
            // fit, the field stays full; below that all of them show, so three left give "mmm". An
            // empty field shows its hint "Name".
            Assert.Equal(left == 0 ? "Name" : new string('m', Math.Min(left, room)), Game.TextOf("Written"));
        }
    }

    [Fact]
    public void A_selection_over_several_lines_is_marked_line_by_line()
    {
        var field = StartLetter();
        SceneObject[] Marks() => [.. field.Object.Children.Where(child => child.ActiveSelf && child.Name.StartsWith("Marked", StringComparison.Ordinal))];
        // One mark per line, 15 units for each letter: 45 for "one", 0 for the empty line, 75 for
        // "four " with its space and 150 for "fiveandsix".
        Assert.Equal([3 * 15, 0, 5 * 15, 10 * 15], Marks().Select(mark => (int)MathF.Round(mark.Scale.X)));
        Assert.Equal([45, 15, -15, -45], Marks().Select(mark => (int)MathF.Round(mark.Position.Y)));

        Game.PressKey(Key.Home, KeyModifiers.Control);
        for (var i = 0; i < "one\n\nfour f".Length; i++)
            Game.PressKey(Key.Right);
        // Line middles lie 30 apart around 0, so the fourth is at -45. The cursor stands one
        // letter of 15 units from the left edge at -190.
        Assert.Equal((-190 + 15, -45), ((int)Game.Find("Caret").Position.X, (int)Game.Find("Caret").Position.Y));
        Assert.Empty(Marks());
    }

    [Theory, InlineData("one", "one"), InlineData("one\n\nfo", "four"), InlineData("one\n\nfour five", "fiveandsix"), InlineData("one\n", "")]
    public void Home_and_End_stay_on_their_line(string before, string line)
    {
        var field = StartLetter();
        Game.PressKey(Key.Home, KeyModifiers.Control);
        foreach (var _ in before)
            Game.PressKey(Key.Right);
        // Home goes to the start of the wrapped line and not of the paragraph, so "one\n\nfour
        // five" selects "fiveandsix" alone.
        Game.PressKey(Key.Home);
        Game.PressKey(Key.End, KeyModifiers.Shift);
        Assert.Equal(line, field.Selection);
    }

    [Fact]
    public void Tab_goes_to_the_next_field_that_can_be_pressed()
    {
        Start();
        var first = Game.Find("Field");
        SceneObject[] others = [.. Enumerable.Range(0, 3).Select(_ => first.Copy(first.Parent))];
        // The copies are set 100, 200 and 300 units below the original, which gives Tab a clear
        // order from top to bottom.
        for (var i = 0; i < others.Length; i++)
            others[i].Position += new Vector3(0, -100 * (i + 1), 0);
        others[0].Get<InputField>()!.Enabled = false;
        new SceneObject("cover", first.Parent) { Position = others[1].Position + new Vector3(0, 0, -1) }.Add<BoxCollider>().Size = new(500, 60, 0);

        Game.Tap(first);
        Game.PressKey(Key.Tab);
        Assert.Equal(others[2], InputField.Focused!.Object);
        // After the last field Tab starts again at the first, and Shift goes the same round
        // backwards.
        Game.PressKey(Key.Tab);
        Assert.Equal(first, InputField.Focused.Object);
        Game.PressKey(Key.Tab, KeyModifiers.Shift);
        Assert.Equal(others[2], InputField.Focused.Object);
    }
}
