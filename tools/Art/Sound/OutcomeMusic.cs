/*
 * Holds the pieces for victory and defeat, built once from the shared city tunes. Both start from
 * Tunes.City on D4 but read its degrees in different modes, Lydian and Hypodorian, which is how
 * one tune gives two moods. Each takes a copy by "with" and replaces one property, so the rest
 * still follows the shared theme.
 */
using static Tamberlow.Art.Sound.Orchestra;

namespace Tamberlow.Art.Sound;

/// <summary>What is heard while the victor counts and the loser thinks: the city's tune in the sun, and in the rain.</summary>
public static class OutcomeMusic
{
    /// <summary>
    /// Victory has three sections and defeat two, and each part has as many levels. Defeat does
    /// without cornu, salpinx and cymbal, and its two answering parts take one section each. Its
    /// war drum pattern is 32 steps, four bars, which is all of C.
    /// </summary>
    public static readonly Piece[] Pieces =
    [
        new("BGM_Victory", Mode.Lydian, "D4", 208, "2222", "A B A'", Room.Hall, 25)
        {
            // Only the roots are new here, while the tunes stay shared. A has one root to a bar, B
            // has two, one for each four steps, so a change of length in Tunes would have to be
            // matched in these strings.
            Themes = new()
            {
                ['A'] = Tunes.City with { Roots = "1345 1451" },
                ['B'] = Tunes.CityRising with { Roots = "11 63 21 55  44 33 15 55" },
            },
            Parts =
            [
                new(Cornu, Role.Tune, "7 . 7") { Side = -0.15, Distance = 0.6 },
                new(Salpinx, Role.Tune, ". 6 7") { Side = 0.15, Distance = 0.7 },
                new(Lyre, Role.Tune, ". 7 5") { Octave = 1, Side = -0.3, Distance = 0.3 },
                new(Cornu, Role.Second, "4 5 6") { Side = 0.25, Distance = 0.7 },
                new(Harp, Role.Answer, "6 6 6") { Side = 0.45, Distance = 0.4 },
                new(Choir, Role.Chord, "4 45 6") { Distance = 0.8 },
                new(Lyre, Role.Chord, "3 3 3", "12324323") { Side = 0.4, Distance = 0.3 },
                new(Kithara, Role.Bass, "6 6 7", "1---5-1-") { Octave = -1, Distance = 0.3 },
                new(FrameDrum, Role.Beat, "6 5 7", "9...6.5. 8...6.66 9...6.5. 8.6.6778") { Octave = -2, Distance = 0.5 },
                new(Tambourine, Role.Beat, "3 4 5", "4.3.5.33") { Octave = 4, Side = -0.4, Distance = 0.5 },
                new(Cymbal, Role.Beat, "6 5 7", "7".PadRight(64, '.')) { Side = 0.3, Distance = 0.7 },
            ],
        },
        new("BGM_Defeat", Mode.Hypodorian, "D4", 116, "2222", "A C", Room.Hall, 26)
        {
            Breath = 0.1,
            Themes = new()
            {
                // Here the second call would leap out of tune.
                ['A'] = Tunes.City with { Tune = "1-2-5--- 3-----2- 1-3-6--- 5------.  3-5-8--- 6-----5- 4-3-2--- 1------." },
                ['C'] = new("5---4--- 3------. 4---3-2- 2------.", "14 16 77 55", "1---6--- 3-5-8--- 4------- 7-5-2-5-"),
            },
            Parts =
            [
                new(Harp, Role.Tune, "8 4") { Side = -0.2, Distance = 0.4 },
                new(Aulos, Role.Tune, ". 6") { Side = 0.2, Distance = 0.7 },
                new(Syrinx, Role.Answer, "3 .") { Octave = 1, Side = 0.3, Distance = 0.8 },
                new(Kithara, Role.Answer, ". 6") { Octave = -1, Side = -0.4, Distance = 0.4 },
                new(Harp, Role.Chord, "3 4", "1-2-3-2-") { Octave = -1, Side = 0.4, Distance = 0.5 },
                new(LowChoir, Role.Chord, "35 53") { Octave = -1, Distance = 0.9 },
                new(Kithara, Role.Bass, "5 5", "1-------") { Octave = -1, Distance = 0.3 },
                new(WarDrum, Role.Beat, "3 2", "7............... 5..4............") { Octave = -2, Distance = 0.8 },
            ],
        },
    ];
}
