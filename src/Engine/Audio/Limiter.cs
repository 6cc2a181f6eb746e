namespace Tamberlow.Engine;

/// <summary>
/// The last hand on all that is heard at once. The level sinks shortly before a peak that no device could play, and recovers
/// after it, so that a battle of forty soldiers does not crackle.
/// </summary>
sealed class Limiter
{
    /// <summary>Frames by which a peak is known before it is heard, some four thousandths of a second.</summary>
    public const int Foresight = 192;

    public const float Ceiling = 0.95f;

    const float Sinking = 5f / Foresight, Recovering = 1f / 6000;

    /// <summary>What is about to be heard, for as many channels as a device may have.</summary>
    readonly float[] _coming = new float[8 * Foresight];
    int _at, _hold;
    float _gain = 1, _needed = 1, _volume = 1;

    /// <summary>How loud everything is to be, 1 being as it comes. It changes softly.</summary>
    public volatile float Volume = 1;

    /// <param name="samples">Those of all channels in turn.</param>
    /// <param name="channels">Two, or more around a player.</param>
    public void Press(Span<float> samples, int channels)
    {
        for (; samples.Length >= channels; samples = samples[channels..])
        {
            var coming = _coming.AsSpan(_at * channels, channels);
            _volume += (Volume - _volume) * Recovering;
            var peak = 0f;
            for (var i = 0; i < channels; i++)
            {
                samples[i] *= _volume;
                peak = Math.Max(peak, Math.Abs(samples[i]));
            }
            Foresee(peak);
            _gain += (_needed - _gain) * Sinking;
            for (var i = 0; i < channels; i++)
                (samples[i], coming[i]) = (Math.Clamp(coming[i] * _gain, -Ceiling, Ceiling), samples[i]);
            _at = (_at + 1) % Foresight;
        }
    }

    /// <summary>Nothing recovers before the last peak has been heard.</summary>
    void Foresee(float peak)
    {
        var needed = Ceiling / Math.Max(Ceiling, peak);
        _hold--;
        if (needed <= _needed)
        {
            _needed = needed;
            _hold = 2 * Foresight;
        }
        else if (_hold < 0)
            _needed += (1 - _needed) * Recovering;
    }
}
