/*
 * Maps the name of each place to the cues of its background sound, built from animal calls, noises
 * and tools. Four helpers turn a few numbers into many cues: Blows and Calls work from given
 * times, Chirps and Talk work out their own. The spreads run them at once, while the table is
 * being filled. No force goes above 0.34, which keeps places fainter than most effects of the
 * interface.
 */
using static Tamberlow.Art.Sound.Effects;
using static Tamberlow.Art.Sound.Orchestra;
using static Tamberlow.Art.Sound.Props;

namespace Tamberlow.Art.Sound;

/// <summary>What is heard of a place while the music rests, always from some way off.</summary>
public static class PlaceEffects
{
    /// <summary>
    /// Starts at 0.75 of the written pitch, reaches it after a third of the call and falls to 0.62,
    /// below where it began.
    /// </summary>
    static readonly Instrument Gull = new Cry(0.75, 0.62, Rough: 0.9);
    /// <summary>
    /// Ends above the written pitch, so it climbs all the way: A7 runs from 2816 Hz through 3520 to
    /// 4400.
    /// </summary>
    static readonly Instrument Songbird = new Cry(0.8, 1.25);
    static readonly Instrument Owl = new Cry(0.94, 0.9);
    /// <summary>
    /// With a Bleat of 0.7 the loudness swings between full and 0.3, nine times a second.
    /// </summary>
    static readonly Instrument Sheep = new Cry(0.92, 0.85, Rough: 1, Bleat: 0.7);
    /// <summary>
    /// Keeps one pitch, since its notes in Chirps last only 0.028 seconds.
    /// </summary>
    static readonly Instrument Insect = new Cry(1, 1);
    static readonly Instrument Speech = new Blown(0.03, 0.06, 0, 6, 0.3, new(520, 4, 1), new(1150, 6, 0.5)) { Air = 0.1 };
    static readonly Instrument Surf = new Rushing(0.5, 0.5, 0.4);
    static readonly Instrument Rain = new Rushing(0.9, 0.5, 0.5, Grain: 0.45);
    static readonly Instrument Wind = new Rushing(1.35, 1.2, 0.5);

    /// <summary>
    /// Has to follow the instruments, which would still be null if this were filled first. Long
    /// noises overlap so that no gap is heard: the second wave starts at 2.6, before the first ends
    /// at 4.2. The cart's hooves fall at 0, 0.36, 0.62 and 0.98, every other one 0.05 late, for a
    /// limping trot.
    /// </summary>
    public static readonly Dictionary<string, Cue[]> All = new()
    {
        ["Place_Waves"] = [Rush(0, Surf, "A5", 4.2, 0.3), Rush(2.6, Surf, "D6", 4.8, 0.24)],
        ["Place_Wind"] = [Rush(0, Wind, "D5", 5, 0.24), Rush(2.8, Wind, "A4", 4.6, 0.2)],
        ["Place_Rain"] = [Rush(0, Rain, "D7", 5, 0.2), Rush(2.4, Rain, "A6", 5, 0.17), .. Shower(0.6, Drop, "D6", 16, 5, 0.07)],
        ["Place_Birds"] =
        [
            .. Calls(Songbird, "A7", 0.3, 0.07, 0, 0.13, 0.26, 0.5, 0.63), .. Calls(Songbird, "E7", 0.24, 0.16, 1.5, 1.75),
            .. Calls(Songbird, "A7", 0.2, 0.06, 2.6, 2.7, 2.8, 2.9),
        ],
        ["Place_Gulls"] = [.. Calls(Gull, "D6", 0.34, 0.34, 0, 0.42, 0.8, 1.12), .. Calls(Gull, "B5", 0.2, 0.42, 1.9, 2.4)],
        ["Place_Crickets"] = [.. Chirps("C8", 0.2, 9, 0.46), .. Chirps("B7", 0.13, 7, 0.61)],
        ["Place_Cicadas"] = [Rush(0, new Rushing(1, 9, 0.4, Grain: 0.3), "C8", 3.4, 0.2), Rush(1.8, new Rushing(1, 9, 0.6, Grain: 0.3), "A7", 3.6, 0.16)],
        ["Place_Owl"] = [.. Calls(Owl, "F4", 0.24, 0.5, 0, 0.9), .. Calls(Owl, "F4", 0.24, 0.22, 1.18), .. Calls(Owl, "E4", 0.24, 0.7, 1.45)],
        ["Place_Herd"] = [.. Calls(Sheep, "A4", 0.3, 0.6, 0.3), .. Calls(Sheep, "E5", 0.22, 0.45, 1.6), .. Hits(Bells, "A5", 0.12, 0, 0.31, 0.9, 1.42, 2.3)],

        ["Place_Market"] =
        [
            .. Talk("D3", 0.22, 0, 17), .. Talk("G3", 0.2, 0.4, 15), .. Talk("A2", 0.2, 0.9, 13), .. Talk("D4", 0.16, 1.6, 11),
            Rush(0, new Rushing(1, 0.8, 0.5, Grain: 0.2), "A4", 4.5, 0.12), .. Run(1.3, Speech, "5-5-8---5--", 0.13, 0.3, -1),
        ],
        ["Place_Hammers"] = [.. Blows(Anvil, "A5", 0.34, 0, 0.52, 1.06, 1.57, 2.12), .. Blows(Anvil, "D6", 0.16, 0.17, 0.7, 1.23, 1.75)],
        ["Place_Carpenters"] =
        [
            .. Blows(Beam, "D4", 0.24, 0, 0.31, 0.6, 0.88), .. Blows(Beam, "G4", 0.18, 1.5, 1.74, 1.99, 2.22, 2.44), Rush(2.8, Creak, "A5", 0.5, 0.14),
        ],
        ["Place_Cart"] =
        [
            Rush(0, Rubble, "D4", 3.6, 0.2), Rush(0.4, Creak, "A4", 0.9, 0.1), Rush(1.9, Creak, "A4", 0.9, 0.1),
            .. Blows(Hoof, "G3", 0.26, [.. Enumerable.Range(0, 11).Select(i => 0.31 * i + 0.05 * (i % 2))]),
        ],
        ["Place_Bell"] = [.. Blows(Bells, "D4", 0.32, 0, 1.5, 3)],
        ["Place_Harbour"] =
        [
            Rush(0, Creak, "D4", 1.2, 0.2), Rush(0.7, Surf, "D6", 2.2, 0.24), .. Blows(Beam, "D3", 0.16, 1.1, 1.6), .. Calls(Gull, "D6", 0.18, 0.36, 2.2, 2.62),
        ],
        ["Place_Picks"] = [.. Blows(Stone, "D5", 0.2, 0, 0.66, 1.35, 2.01), .. Blows(Stone, "A4", 0.14, 0.3, 0.98, 1.7), Rush(2.1, Rubble, "A5", 1.1, 0.2)],
    };

    /// <summary>
    /// Strength goes round in threes, 1, 0.85 and 0.7 of the force, so that a row of blows does not
    /// sound mechanical.
    /// </summary>
    static IEnumerable<Cue> Blows(Instrument tool, string pitch, double force, params double[] times) =>
        times.Select((at, i) => Hit(at, tool, pitch, force * (1 - 0.15 * (i % 3))));

    /// <summary>
    /// Each call is shorter and weaker than the one before: the fifth has 0.76 of the length and
    /// 0.68 of the force. Keep the lists short, as the force would turn negative at the fourteenth.
    /// </summary>
    static IEnumerable<Cue> Calls(Instrument animal, string pitch, double force, double seconds, params double[] times) =>
        times.Select((at, i) => Rush(at, animal, pitch, seconds * (1 - 0.06 * i), force * (1 - 0.08 * i)));

    /// <summary>Three strokes of the wings, again and again.</summary>
    static IEnumerable<Cue> Chirps(string pitch, double force, int count, double pause) =>
        Enumerable.Range(0, 3 * count).Select(i => Rush(i / 3 * pause + i % 3 * 0.04, Insect, pitch, 0.028, force));

    /// <summary>Somebody who speaks: quick syllables that sink towards the end of each sentence.</summary>
    static IEnumerable<Cue> Talk(string pitch, double force, double at, int syllables)
    {
        // The count is also the seed, so a voice is the same in every run, but two voices with
        // equal counts would speak in step.
        var chance = new Random(syllables);
        for (var i = 0; i < syllables; i++)
        {
            // From 0.08 to 0.18 seconds. The draws share one sequence, so reordering them changes
            // every voice.
            var seconds = 0.08 + 0.1 * chance.NextDouble();
            // The shift is 0 to 4 for the first syllable of a sentence and -5 to -1 for the sixth.
            yield return new Cue(at, Speech, Pitch.Of(pitch, chance.Next(5) - i % 6), seconds, force * (0.6 + 0.4 * chance.NextDouble()));
            // Moves the clock past this syllable, with a pause of 0.4 after every sixth.
            at += seconds + (i % 6 == 5 ? 0.4 : 0.03);
        }
    }
}
