/*
 * Holds two pieces as data, each with four themes, a form of six sections and a list of parts. The
 * player has to match them by position: the first level of a part belongs to the first section of
 * the form, the second to the second, and so on. Both pieces use the metre "2222", so their themes
 * and rhythms are all counted in bars of eight steps. Both also move to the Lydian mode for theme
 * D, which stands fifth in either form.
 */
using static Tamberlow.Art.Sound.Orchestra;

namespace Tamberlow.Art.Sound;

/// <summary>The map of the world, and the campaign's.</summary>
public static class TravelMusic
{
    public static readonly Piece[] Pieces =
    [
        new("BGM_LocalDefault", Mode.Hypodorian, "A3", 192, "2222", "A B C A' D B'", Room.Courtyard, 13)
        {
            // The battle map sets no Breath, so it keeps the record's default. In both pieces B
            // has no third string, and the Kithara with Role.Answer has dots in the second and
            // sixth sections, where B stands; give B an answer and those dots need levels. The
            // third string of C opens with a whole bar of dots: all eight are needed, as they hold
            // the place until "..5-8-5-" enters on the third step of the next bar. D carries its
            // own Lift and Mode, which leaves the other themes as they are.
            Breath = 0.03,
            Ends = true,
            Themes = new()
            {
                ['A'] = new("5-5-4-3- 4---1--. 3-3-2-1- 2------.  5-5-4-3- 4---5--. 7-6-5-4- 5------.", "1467 3475",
                    "1------- 6---4--- 8------- 7-4-2-4-  3------- 6---8--- 4------- 2-5-7-5-"),
                ['B'] = new("8---7-5- 6---5--. 4-5-6-4- 5------.  8---7-5- 6---5--. 4-3-2-7,- 1------.", "1643 1671"),
                ['C'] = new("3-5-8-7- 5---3--. 2-4-7-5- 4---2--.  1-3-6-5- 3---1--. 7,-2-5-4- 5------.", "1177 6655",
                    "........ ..5-8-5- ........ ..4-7-4-  ........ ..3-6-3- ........ ..2-5-7-"),
                ['D'] = new("5---3-5- 8---7--. 6---4-6- 9---8--.  7---5-7- 8-7-6-5- 4---5-6- 5------.", "1145 3645",
                    "3------- 5-3-5-3- 4------- 7-5-2-5-  5------- 3------- 1------- 2-5-7-5-") { Lift = 3, Mode = Mode.Lydian },
            },
            Parts =
            [
                new(Aulos, Role.Tune, "6 . . 7 . 6") { Octave = 1, Side = 0.2, Distance = 0.5 },
                new(Lyre, Role.Tune, ". 6 . 5 4 5") { Octave = 1, Side = -0.3, Distance = 0.3 },
                new(Syrinx, Role.Tune, ". . 7 . 6 .") { Octave = 1, Side = 0.1, Distance = 0.6 },
                new(Cornu, Role.Tune, ". . . . 79 .") { Distance = 0.8 },
                new(Cornu, Role.Second, ". . . 4 . 5") { Distance = 0.9 },
                new(Kithara, Role.Answer, "5 . 5 6 6 .") { Side = -0.45, Distance = 0.4 },
                new(Lyre, Role.Chord, "3 3 . 3 3 4", "1.2.3.23 1.2.4.32") { Side = 0.4, Distance = 0.4 },
                new(Harp, Role.Chord, ". . 5 . 4 .", "1-2-3-4-") { Side = 0.4, Distance = 0.5 },
                new(Kithara, Role.Bass, "6 6 4 7 7 6", "1---5---") { Octave = -1, Side = -0.1, Distance = 0.3 },
                new(Choir, Role.Chord, ". 3 4 34 57 5") { Distance = 0.9 },
                new(FrameDrum, Role.Beat, "4 5 . 6 6 5", "8...4... 7..34.3. 8...4... 7.4.5.56") { Octave = -1, Distance = 0.4 },
                new(DrumRim, Role.Beat, ". 3 . 4 4 3", "..3...3. ..3..23.") { Octave = 1, Side = 0.3, Distance = 0.4 },
                new(Cymbal, Role.Beat, ". . . . 4 .", "6".PadRight(64, '.')) { Side = -0.3, Distance = 0.7 },
            ],
        },
        new("BGM_BattleMap", Mode.Dorian, "E4", 176, "2222", "A B A' C D B", Room.Hall, 15)
        {
            Ends = true,
            Themes = new()
            {
                ['A'] = new("1---2-1- 5---4--. 3---4-3- 2------.  1---2-1- 5---6--. 5-4-3-2- 1------.", "11 11 33 22  11 16 32 11",
                    "5------- 3---1--- 5---7--- 4-6-4-2-  3------- 8------- 3------- 5-3-1---"),
                ['B'] = new("1--15--- 4--43--- 2--23-4- 3------.  1--15--- 6--65--- 4-3-2-3- 1------.", "11 43 22 33  11 61 22 11"),
                ['C'] = new("5-8-7-5- 6---4--. 4-7-6-4- 5---3--.  3-6-5-3- 4---2--. 3-2-1-2- 1------.", "1473 6221",
                    "3------- ..1-4-1- 2------- ..7-5-3-  1------- ..6-4-2- 4------- ..3-5-3-"),
                ['D'] = new("1-1-3-5- 5---4--. 4-4-6-8- 7---5--.  6-6-5-4- 5-5-4-3- 4---3-2- 2------.", "1545 4125",
                    "5------- 7-5-2--- 6------- 2-5-7---  1------- 8------- 6------- 7-5-2-5-") { Lift = -4, Mode = Mode.Lydian },
            },
            Parts =
            [
                new(Aulos, Role.Tune, "7 . 7 . 7 7") { Side = 0.2, Distance = 0.6 },
                new(Cornu, Role.Tune, ". 8 3 . 68 6") { Octave = -1, Side = -0.2, Distance = 0.8 },
                new(Lyre, Role.Tune, "3 . 4 . . 4") { Octave = 1, Side = -0.3, Distance = 0.4 },
                new(Syrinx, Role.Tune, ". . . 6 . .") { Octave = 1, Side = 0.1, Distance = 0.7 },
                new(Salpinx, Role.Second, ". . . . 5 4") { Side = 0.3, Distance = 0.7 },
                new(Kithara, Role.Answer, "5 . 6 6 6 .") { Octave = -1, Side = -0.45, Distance = 0.4 },
                new(Lyre, Role.Chord, ". 3 4 . 4 4", "1.3.2.3.") { Side = 0.4, Distance = 0.5 },
                new(Harp, Role.Chord, ". . . 5 . .", "1-2-3-2-") { Side = 0.4, Distance = 0.5 },
                new(Choir, Role.Chord, ". 4 . 46 6 5") { Distance = 0.9 },
                new(LowChoir, Role.Bass, "3 5 5 . 6 6", "1-------") { Octave = -1, Distance = 0.7 },
                new(Kithara, Role.Bass, "5 7 7 4 7 7", "1--11---") { Octave = -2, Distance = 0.3 },
                new(FrameDrum, Role.Beat, "4 6 6 . 67 7", "9..5.... 7..56.4. 9..5.... 7.5.6.78") { Octave = -2, Distance = 0.6 },
                new(DrumRim, Role.Beat, ". 4 4 . 5 5", "....4.22") { Side = 0.3, Distance = 0.5 },
                new(Cymbal, Role.Beat, ". . . . 5 4", "6".PadRight(64, '.')) { Side = -0.3, Distance = 0.7 },
            ],
        },
    ];
}
