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

    readonly float[] _coming = new float[2 * Foresight];
    int _at, _hold;
    float _gain = 1, _needed = 1, _volume = 1;

    /// <summary>How loud everything is to be, 1 being as it comes. It changes softly.</summary>
    public volatile float Volume = 1;

    /// <param name="samples">Left and right in turn.</param>
    public void Press(Span<float> samples)
    {
        for (var i = 0; i + 1 < samples.Length; i += 2)
        {
            _volume += (Volume - _volume) * Recovering;
            var (left, right) = (samples[i] * _volume, samples[i + 1] * _volume);
            Foresee(Math.Max(Math.Abs(left), Math.Abs(right)));
            _gain += (_needed - _gain) * Sinking;
            samples[i] = Math.Clamp(_coming[_at] * _gain, -Ceiling, Ceiling);
            samples[i + 1] = Math.Clamp(_coming[_at + 1] * _gain, -Ceiling, Ceiling);
            (_coming[_at], _coming[_at + 1]) = (left, right);
            _at = (_at + 2) % _coming.Length;
        }
    }

    /// <summary>Nothing recovers before the last peak has been heard.</summary>
    void Foresee(float peak)
    {
        var needed = Ceiling / Math.Max(Ceiling, peak);
        if (needed <= _needed)
            (_needed, _hold) = (needed, 2 * Foresight);
        else if (--_hold < 0)
            _needed += (1 - _needed) * Recovering;
    }
}
