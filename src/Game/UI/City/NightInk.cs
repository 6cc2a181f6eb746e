namespace Tamberlow.UI;

/// <summary>Has its label, which lies on the land itself, written dark with a light edge by day, and light with a dark one at night.</summary>
public sealed class NightInk : DayAndNight
{
    Color _dark, _light;

    /// <summary>Whether the label tells what keeps the player out.</summary>
    public bool IsBad { get; set; }

    protected override void OnCreated()
    {
        _dark = Object.Get<Label>()!.Ink;
        _light = Object.Get<Label>()!.OutlineColor;
    }

    protected override void Shine()
    {
        var label = Object.Get<Label>()!;
        var isNight = Daylight.IsDark;
        (label.Ink, label.OutlineColor) = isNight ? (_light, _dark) : (_dark, _light);
        label.colorConfig = ColorTemplateConfig.Instance.Get(!IsBad ? "None" : isNight ? "BadOnLacquer" : "Bad");
    }
}
