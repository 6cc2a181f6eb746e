namespace Tamberlow.UI;

public static class SliderExtensions
{
    /// <summary>Lets the player drag the knob, or greys it.</summary>
    public static void SetUsable(this Slider slider, bool usable)
    {
        slider.Enabled = usable;
        foreach (var part in new[] { slider.Fill, slider.Thumb?.Get<Sprite>() })
            part?.colorConfig = ColorTemplateConfig.Instance.Get(usable ? "None" : "Disable");
    }
}
