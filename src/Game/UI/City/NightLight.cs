namespace Tamberlow.UI;

/// <summary>A light that burns at night.</summary>
public sealed class NightLight : DayAndNight
{
    /// <summary>Whether it is lit all at once: what shines a little over dark letters would only hide them.</summary>
    public bool _isSudden;

    protected override void Shine()
    {
        var light = Object.Get<WorldSprite>()!;
        var strength = !_isSudden ? Daylight.Darkness : Daylight.IsDark ? 1 : 0;
        light.Color = light.Color with { A = strength };
        light.Enabled = strength > 0;
    }
}
