/*
 * Holds two pieces as data, one for the login and one for the shop, built once when the class is
 * first used. The login piece takes its A and B from the shared Tunes, so a change there is heard
 * here as well, and writes its opening, middle and ending itself. The shop piece writes all four
 * of its themes here. In both, the order string sets how many levels each part needs, and the
 * metre sets how many steps each bar needs.
 */
using static Tamberlow.Art.Sound.Orchestra;

namespace Tamberlow.Art.Sound;

/// <summary>The city gate and the shop.</summary>
public static class CityMusic
{
    /// <summary>
    /// The login has six sections and the shop ten, so a section added to either order needs one
    /// more level in every part of that piece. The shop's metre of 322 gives seven steps, as in
    /// "3--3-4-", and its patterns are seven long or a multiple: the frame drum has four bars, 28
    /// steps. Its themes C and D end on 2 and 5, A and B on 1, so the closing B brings the piece to
    /// rest.
    /// </summary>
    public static readonly Piece[] Pieces =
    [
        new("BGM_Login", Mode.Phrygian, "D4", 144, "2222", "I A B C A' E", Room.Hall, 11)
        {
            Breath = 0.06,
            Themes = new()
            {
                ['I'] = new("5------- 3------. 6------- 5------.", "1345"),
                ['E'] = new("5------- 3------. 4-----2- 1------.", "1371"),
                ['A'] = Tunes.City,
                ['B'] = Tunes.CityRising,
                ['C'] = new("5---3-4- 6---8--. 7---5-6- 5------.  4---2-3- 3---6--. 5-4-3-2- 2------.", "1653 2655",
                    "1------- 3---1--- 2------- 3-5-7-5-  2------- 1---3--- 7,------- 5,-7,-2-5-") { Lift = 3, Mode = Mode.Hypolydian },
            },
            Parts =
            [
                new(Lyre, Role.Tune, "8 8 5 . 6 7") { Octave = 1, Side = -0.2, Distance = 0.3 },
                new(Syrinx, Role.Tune, ". . . 8 . 4") { Side = 0.2, Distance = 0.5 },
                new(Aulos, Role.Tune, ". . 57 . 6 .") { Octave = 1, Side = 0.25, Distance = 0.5 },
                new(Cornu, Role.Tune, ". . . . 68 .") { Distance = 0.8 },
                new(Cornu, Role.Second, ". . 35 . 4 .") { Distance = 0.8 },
                new(Aulos, Role.Answer, ". 3 . 4 . .") { Side = 0.35, Distance = 0.6 },
                new(Kithara, Role.Answer, ". . 5 . 6 .") { Side = -0.4, Distance = 0.4 },
                new(Choir, Role.Chord, "24 3 46 5 67 53") { Distance = 0.8 },
                new(Harp, Role.Chord, "3 4 . 5 . 4", "1-2-4-5-") { Side = 0.4, Distance = 0.4 },
                new(Lyre, Role.Chord, ". . 3 . 3 .", "12324323") { Side = 0.45, Distance = 0.4 },
                new(Kithara, Role.Bass, "5 6 7 5 7 5", "1-----5-") { Octave = -1, Side = 0.1, Distance = 0.3 },
                new(LowChoir, Role.Bass, ". 3 . . 6 4", "1-------") { Octave = -1, Distance = 0.7 },
                new(LowChoir, Role.Bass, ". . 5 . . .", "1---1---") { Octave = -1, Distance = 0.7 },
                new(FrameDrum, Role.Beat, ". . 46 . 67 .", "8.....3. 6...3... 8.....3. 6..35.46") { Octave = -2, Distance = 0.5 },
                new(Cymbal, Role.Beat, ". . 4 3 5 .", "6".PadRight(64, '.')) { Side = 0.3, Distance = 0.7 },
            ],
        },
        new("BGM_Shop", Mode.Lydian, "C4", 300, "322", "A B A' C B' D A C' D B", Room.Chamber, 14)
        {
            Themes = new()
            {
                ['A'] = new("3--3-4- 5--3-1- 2--2-3- 4--2-7,-  3--3-4- 5--3-1- 2-32-7,- 1----..", "1125 1151",
                    "1----5- 3----5- 4----2- 7,----2-  5----1- 3----5- 4------ 3--5-3-"),
                ['B'] = new("5--5-6- 5--4-3- 4--4-5- 4--3-2-  3--3-4- 3--2-1- 2-34-2- 1----..", "1142 1651"),
                ['C'] = new("6--8-7- 6--5-3- 4--6-5- 3----..  4--6-5- 4--3-1- 2-12-3- 2----..", "6641 4425",
                    "3------ 1----3- 1------ 5--3-1-  6------ 1----6,- 4----2- 7--5-2-"),
                ['D'] = new("6--5-6- 8----6- 5--4-5- 6----3-  4--3-4- 6----4- 2-32-7,- 5----..", "6616 4255",
                    "1------ 3--1-3- 3--1--- 1--3-1-  1------ 2--4-2- 5------ 7--5-2-"),
            },
            Parts =
            [
                new(Pandura, Role.Tune, "7 . 6 . . 7 7 . 6 7") { Octave = 1, Side = -0.25, Distance = 0.25 },
                new(Lyre, Role.Tune, ". 8 . . 7 . 5 6 . 6") { Octave = 1, Side = -0.1, Distance = 0.25 },
                new(Aulos, Role.Tune, ". . 6 6 . . . 6 . 6") { Octave = 1, Side = 0.3, Distance = 0.4 },
                new(Syrinx, Role.Tune, ". . . . 5 5 . . 6 .") { Octave = 1, Side = 0.15, Distance = 0.45 },
                new(Lyre, Role.Second, ". 4 . . 4 . 4 . . 4") { Octave = 1, Side = 0.05, Distance = 0.3 },
                new(Harp, Role.Answer, ". . 5 5 . 5 5 5 5 .") { Side = -0.45, Distance = 0.35 },
                new(Kithara, Role.Chord, "4 5 5 . 5 . 5 5 . 5", "..82.3.") { Side = 0.45, Distance = 0.3 },
                new(Harp, Role.Chord, ". . . 4 . 5 . . 5 .", "1-23-5-") { Side = 0.4, Distance = 0.35 },
                new(Kithara, Role.Bass, "6 6 6 5 6 4 6 6 6 7", "1--5-1-") { Octave = -1, Distance = 0.25 },
                new(FrameDrum, Role.Beat, ". 5 5 . 5 3 5 5 4 6", "8..4.4. 8..4.4. 8..4.4. 8.45.56") { Octave = -2, Side = -0.15, Distance = 0.3 },
                new(Clappers, Role.Beat, "3 3 4 . 4 . 4 4 4 5", "..4.3.5") { Octave = 2, Side = 0.5, Distance = 0.4 },
                new(Tambourine, Role.Beat, ". . 4 . 4 . 4 5 . 5", "3.25.52") { Octave = 4, Side = -0.5, Distance = 0.4 },
            ],
        },
    ];
}
