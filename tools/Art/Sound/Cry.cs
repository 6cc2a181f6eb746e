namespace Tamberlow.Art.Sound;

/// <summary>The call of an animal: a tone that glides up to its height and down again, pure like a whistle or rough like a throat.</summary>
/// <param name="From">The first pitch, as a multiple of the written one, which is reached after a third of the time.</param>
/// <param name="To">The last pitch.</param>
/// <param name="Rough">0 for a whistle, 1 for all overtones.</param>
/// <param name="Bleat">How deep the voice shakes, 0 to 1.</param>
public sealed record Cry(double From, double To, double Rough = 0, double Bleat = 0) : Instrument
{
    const double Crest = 1 / 3.0, Shaking = 9;

    protected override float[] Sound(double hertz, double seconds, double force, Random chance)
    {
        var samples = Silence(seconds);
        var throat = new Filter(2.4 * hertz, 1.5);
        var phase = 0.0;
        for (var i = 0; i < samples.Length; i++)
        {
            var time = (double)i / samples.Length;
            phase += hertz * (time < Crest ? Glide(From, 1, time / Crest) : Glide(1, To, (time - Crest) / (1 - Crest))) / Recording.Rate;
            var tone = 0.0;
            for (var overtone = 1; overtone <= (Rough > 0 ? 7 : 1) && overtone * hertz < 0.4 * Recording.Rate; overtone++)
                tone += (overtone == 1 ? 1 : Rough) / overtone * Math.Sin(Math.Tau * overtone * phase);
            throat.Pass(tone + 0.15 * Rough * Noise(chance));
            var shake = 1 - Bleat * (0.5 + 0.5 * Math.Sin(Math.Tau * Shaking * time * seconds));
            samples[i] = (float)(shake * Math.Sqrt(Math.Sin(Math.PI * time)) * (tone + 2 * Rough * throat.Band));
        }
        return samples;
    }

    static double Glide(double from, double to, double way) => from * Math.Pow(to / from, way);
}
