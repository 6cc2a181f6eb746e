/*
 * Works the controls of the demo page with a simulated pointer and checks their look, their values
 * and the events they report. Boxes and the slider are tried at 15, 60 and 240 frames a second,
 * because the outcome must not depend on the frame rate.
 */
namespace Tamberlow.Engine.Tests.Controls;

/// <summary>Buttons, boxes and sliders.</summary>
public sealed class ButtonTests : DemoGame
{
    [Fact]
    public void Buttons_answer_hover_and_press_by_their_look()
    {
        Start();
        var plain = Game.Find("Plain");
        var other = Game.Find("Other");
        var height = plain.Position.Y;
        Game.Press(plain);
        Assert.True(plain.Get<Sprite>()!.brightness < 0 && plain.Position.Y < height);
        Game.Release();
        Game.MoveTo(other);
        // Moving on to another button must undo both the darkening and the shift of the one
        // pressed before.
        Assert.Equal((0f, height), (plain.Get<Sprite>()!.brightness, plain.Position.Y));
        Assert.True(other.Get<Sprite>()!.brightness > 0);
    }

    [Theory, InlineData(15), InlineData(60), InlineData(240)]
    public void Boxes_change_before_the_click_and_a_radio_group_has_one_choice(int framesPerSecond)
    {
        Start(framesPerSecond);
        Game.Tap("Check");
        // The box starts out checked, so one tap clears it. A listener to the click already sees
        // the new state.
        Assert.Equal("Check down, Check up, Check unchecked, Check click", Demo.Take());
        Assert.False(Game.IsShown("Tick"));
        Game.Tap("Radio0");
        Game.Tap("Radio2");
        // Tapping the chosen radio button again changes nothing and reports nothing.
        Game.Tap("Radio2");
        Assert.Equal("Radio0 checked, Radio0 unchecked, Radio2 checked",
            string.Join(", ", Demo.Events.Where(line => line.Contains("checked", StringComparison.Ordinal))));
        // Code may clear the choice, which a tap cannot do.
        Game.Find<CheckBox>("Radio2").IsChecked = false;
        Assert.False(Game.Find<CheckBox>("Radio2").IsChecked);
    }

    [Theory, InlineData(15), InlineData(60), InlineData(240)]
    public void A_slider_follows_the_pointer_between_its_limits(int framesPerSecond)
    {
        Start(framesPerSecond);
        var slider = Game.Find<Slider>("Volume");
        Game.Tap("Volume");
        Assert.Equal(0.5f, slider.Value, 3);
        slider.Highest = 0.8f;
        // The track is 400 wide, so 100 to the right is a quarter: 0.5 becomes 0.75.
        Game.Drag(slider.Object, 100, 0);
        Assert.Equal(0.75f, slider.Value, 2);
        Game.Drag(slider.Object, 190, 0);
        Assert.Equal(0.8f, slider.Value, 3);
        // At 0.8 the fill is 0.8 × 400 = 320 wide. The knob's place is counted from the middle:
        // 320 - 200 = 120.
        Assert.Equal((320f, 120f), (MathF.Round(Game.Find("VolumeFill").Scale.X), MathF.Round(Game.Find("Knob").Position.X)));
        slider.Enabled = false;
        // A tap in the middle would set 0.5 if the slider still listened.
        Game.Tap("Volume");
        Assert.Equal(0.8f, slider.Value, 3);
    }
}
