using System.Numerics;

namespace Tamberlow.Art.Sound;

/// <summary>A water organ: every key opens several flue pipes, which speak with a puff and then stand without trembling.</summary>
/// <param name="Puff">The noise of the wind before the tone stands, 0 to 1.</param>
/// <param name="Ranks">Pitch and level of each pipe, the pitch as a multiple of the written one.</param>
public sealed record Piped(double Puff, params (double Pitch, double Level)[] Ranks) : Instrument
{
    const double Speaking = 0.035, Closing = 0.09;

    protected override float[] Sound(double hertz, double seconds, double force, Random chance)
    {
        var samples = Silence(seconds + 2 * Closing);
        foreach (var (pitch, level) in Ranks)
            for (var overtone = 1; overtone <= 4 && pitch * overtone * hertz < 0.4 * Recording.Rate; overtone++)
                Speak(samples, hertz * pitch * overtone * (1 + 0.001 * Noise(chance)), level / Math.Pow(overtone, 2.4 - force), seconds, chance);
        Blow(samples, 3 * hertz, chance);
        return samples;
    }

    static void Speak(float[] samples, double hertz, double level, double seconds, Random chance)
    {
        var swing = Complex.FromPolarCoordinates(level, Math.Tau * chance.NextDouble());
        var turn = Complex.FromPolarCoordinates(1, Math.Tau * hertz / Recording.Rate);
        var breath = 0.0;
        for (var i = 0; i < samples.Length; i++, swing *= turn)
        {
            breath += (i < seconds * Recording.Rate ? (1 - breath) / Speaking : -breath / (0.4 * Closing)) / Recording.Rate;
            samples[i] += (float)(breath * swing.Imaginary);
        }
    }

    void Blow(float[] samples, double hertz, Random chance)
    {
        var wind = new Filter(hertz, 2);
        for (var i = 0; i < Math.Min(samples.Length, 0.2 * Recording.Rate); i++)
        {
            wind.Pass(Noise(chance));
            samples[i] += (float)(Puff * wind.Band * Math.Exp(-i / (0.03 * Recording.Rate)));
        }
    }
}
