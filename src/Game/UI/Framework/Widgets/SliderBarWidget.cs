/*
 * Turns a value and its maximum into captions and the share of a bar. Both setters store their
 * number, write its caption and end in UpdateBar. The maximum goes first, since a value is capped
 * by the maximum of that moment.
 */
using System.Globalization;

namespace Tamberlow.UI;

/// <summary>A bar with a value, its maximum and three captions.</summary>
public sealed class SliderBarWidget : Component
{
    public Label _lbMiddle = null!, _lbLeft = null!, _lbRight = null!;
    public Slider _sliderCooltime = null!;

    /// <summary>A second bar behind the first.</summary>
    public Slider? _sliderDouble;
    public Label? _lbCurrentValue, _lbMaxValue;

    public int currentValue { get; private set; }
    public int maxValue { get; private set; }

    public void SetTitle(string text) => _lbMiddle.Text = text;

    public void SetLeftText(string text) => _lbLeft.Text = text;

    public void SetRightText(string text) => _lbRight.Text = text;

    public void SetCurrentValue(int value)
    {
        // With maxValue still 0, a value of 5 is kept as 0.
        currentValue = Math.Min(value, maxValue);
        _lbCurrentValue?.Text = currentValue.ToString(CultureInfo.InvariantCulture);
        UpdateBar();
    }

    public void SetMaxValue(int value)
    {
        maxValue = value;
        _lbMaxValue?.Text = value.ToString(CultureInfo.InvariantCulture);
        UpdateBar();
    }

    public void SetSlider(float share) => _sliderCooltime.Value = share;

    public void SetDoubleSlider(float share) => _sliderDouble?.Value = share;

    public void SetSliderMinimum(float share) => _sliderCooltime.Lowest = share;

    public void SetSliderMaximum(float share) => _sliderCooltime.Highest = share;

    public void SetValueChangeDelegate(Action<float> changed)
    {
        // Removed first, so that a handler given twice is called once.
        _sliderCooltime.Changed -= changed;
        _sliderCooltime.Changed += changed;
    }

    /// <summary>
    /// The cast avoids whole-number division: 3 of 4 gives 0.75, not 0. Without a positive maximum
    /// the share is 0.
    /// </summary>
    void UpdateBar() => SetSlider(maxValue > 0 ? (float)currentValue / maxValue : 0);
}
