using System.Globalization;

namespace Tamberlow.UI;

/// <summary>One of the effects of a skill, with its name or strength, outside of battle.</summary>
public sealed class EffectIconUI : EffectIcon
{
    public Label? effectName, effectRate;

    /// <param name="share">of the healer's elemental attack, which grows with him, so that no number of soldiers would be true
    /// for long; or of the soldiers</param>
    public void SetHeal(float share)
    {
        SetEffectRate(share);
        Show("icon_Combat_Heal", share > 0);
    }

    public void SetEffectRate(float rate) => SetRateText(string.Create(CultureInfo.InvariantCulture, $"{MathF.Round(rate * 100, 1)}%"));
    public void SetEffectValue(int rate) => SetRateText(rate < 1 ? $"{rate}" : $"+{rate}");

    public void SetEffectName(string effectname)
    {
        if (effectName is not null)
            effectName.Text = effectname;
    }

    public void SetSpirit(bool buff) => Show(buff ? "icon_Combat_SpiritUp" : "icon_Combat_SpiritDown", buff);

    public override void OnPressEvent(SceneObject go, bool press)
    {
        if (!press)
            Explain(null, null, 1);
        else if (effect is not null)
            Explain(new(descBaseL10N, Pivot.Left), null);
    }

    void Show(string sprite, bool buff)
    {
        icon.SpriteName = sprite;
        SetFrame(buff);
        count.Object.SetActive(false);
    }

    void SetRateText(string text)
    {
        if (effectRate is not null)
            effectRate.Text = text;
    }
}
