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

    /// <summary>Lets the player go on with the share that was chosen, where a change begins a choice anew.</summary>
    public static void KeepShare(this Slider slider, Action change)
    {
        var share = slider.Value;
        change();
        if (share > 0 && slider.Enabled)
            slider.Value = share;
    }
}
