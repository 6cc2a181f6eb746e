/*
 * Holds three battle pieces as data, together with two themes written once because a piece uses
 * each of them twice. A theme returns at another height through a record copy with a different
 * Lift, so both forms of it follow one text. The raid takes its main themes from Tunes in the same
 * way. None of the three sets Breath or Ends, so the record's defaults hold, unlike in the city
 * and travel pieces.
 */
using static Tamberlow.Art.Sound.Orchestra;

namespace Tamberlow.Art.Sound;

/// <summary>Battles against other players: the raid, the war for a port, and the arena.</summary>
public static class WarMusic
{
    /// <summary>
    /// Written for bars of twelve steps, the metre "3333": "1--1-23--1--" is one bar, and
    /// "4--2--7,--2--" is one too, as its comma takes no step. It would not fit the other two
    /// pieces, whose bars have eight. The second string has sixteen digits for eight bars, two in
    /// each. This field must stay above Pieces, which reads it while the class is being set up.
    /// </summary>
    static readonly Theme Oars = new(
        "1--1-23--1-- 4--4-35----- 6--6-54--3-- 2----------.  1--1-23--1-- 4--4-58----- 7--6-54--2-- 1----------.", "11 41 64 77  11 41 77 11",
        "5----------- 1-----3--5-- 8----------- 4--2--7,--2--  3----------- 6-----5--3-- 2----------- 3--5--8--5--");

    /// <summary>
    /// Counted in bars of eight steps, as "5-5-5-8-", with one digit a bar in the second string:
    /// "1145 1545" covers all eight bars. The arena uses it as A and, with Lift 2, as D, so a
    /// changed note is heard in both. Like the theme above, it must be set before Pieces is, or the
    /// copy would be made from an empty field.
    /// </summary>
    static readonly Theme Fanfare = new(
        "5-5-5-8- 5---3--. 4-4-4-6- 5------.  5-5-5-8- 9---7--. 8-6-5-4- 5------.", "1145 1545",
        "3------- 1-3-5-3- 1------- 2-5-7-5-  3------- 7-5-2-5- 6------- 2-5-7-9-");

    /// <summary>
    /// The number of levels in a part follows the form: eight in the raid, six in the port war,
    /// seven in the arena. Two sections hang on one Role.Tune part: D of the raid on the LowChoir
    /// and C of the arena on the Aulos, both at 7. The Cymbal has one stroke in each padded
    /// pattern, whose length is bars times steps: 64 is eight bars of eight, 48 is four bars of
    /// twelve, and 32 is four bars of eight.
    /// </summary>
    public static readonly Piece[] Pieces =
    [
        new("BGM_Battle_Raid", Mode.Phrygian, "D4", 252, "2222", "A B C A' D B' C E", Room.Hall, 19)
        {
            // A and B come from Tunes and fit because this metre, "2222", has the eight steps a
            // bar they are written in. E is a copy of A's theme with Lift 2; the shared theme
            // itself stays unchanged, so A and the winter piece keep their height. C has no third
            // string, and the Pandura with Role.Answer has dots in the third and seventh sections,
            // where C stands. The other two pieces give all their themes a third string, so their
            // answers are free to enter anywhere.
            Themes = new()
            {
                ['A'] = Tunes.City,
                ['B'] = Tunes.CityRising,
                ['C'] = new("8--8--9- 8-7-5--. 7--7--8- 7-6-4--.  6--6--7- 6-5-3--. 4-5-4-3- 2------.", "11 11 77 77  44 43 44 55"),
                ['D'] = new("1------- 5---4--- 3------- 4---2---  1------- 3---4--- 5---7-6- 5------.", "11 14 33 77  11 14 33 55",
                    "..3-5-3- ....8-6- ..5-7-5- ....7-4-  ..3-5-3- ....8-6- 3------- 2-5-7-9-"),
                ['E'] = Tunes.City with { Lift = 2 },
            },
            Parts =
            [
                new(Cornu, Role.Tune, "7 7 . 8 . 7 7 8") { Side = -0.15, Distance = 0.6 },
                new(Salpinx, Role.Tune, ". . 7 . . . 7 7") { Side = 0.15, Distance = 0.6 },
                new(Aulos, Role.Tune, ". 6 . 6 . 7 . 7") { Octave = 1, Side = 0.3, Distance = 0.4 },
                new(LowChoir, Role.Tune, ". . . . 7 . . .") { Octave = -1, Distance = 0.7 },
                new(Cornu, Role.Second, ". 4 5 5 . 5 6 6") { Octave = -1, Side = 0.2, Distance = 0.7 },
                new(Pandura, Role.Answer, "6 5 . 6 6 6 . 6") { Side = -0.45, Distance = 0.3 },
                new(Choir, Role.Chord, ". 4 5 4 46 5 6 7") { Distance = 0.9 },
                new(Lyre, Role.Chord, "3 3 3 3 . 3 3 4", "12324323") { Side = 0.45, Distance = 0.3 },
                new(Kithara, Role.Bass, "6 6 7 6 5 7 7 7", "1--1--5-") { Octave = -1, Side = -0.1, Distance = 0.25 },
                new(FrameDrum, Role.Beat, "6 7 8 7 . 7 8 9", "9..7..6. 9..7.665 9..7..6. 9.6.7789") { Octave = -1, Distance = 0.4 },
                new(WarDrum, Role.Beat, "5 . 6 6 58 . 7 7", "9....... 7..7....") { Octave = -2, Distance = 0.6 },
                new(DrumRim, Role.Beat, "4 5 5 5 . 5 6 6", "4.264.26") { Side = 0.35, Distance = 0.4 },
                new(Tambourine, Role.Beat, ". 3 4 3 . 4 4 5", "3.5.3.52") { Octave = 4, Side = -0.4, Distance = 0.4 },
                new(Cymbal, Role.Beat, "5 6 6 5 3 6 7 8", "8".PadRight(64, '.')) { Side = 0.3, Distance = 0.6 },
            ],
        },
        new("BGM_Battle_PortWar", Mode.Hypodorian, "A4", 300, "3333", "A B C A' D B'", Room.Courtyard, 20)
        {
            Themes = new()
            {
                ['A'] = Oars,
                ['B'] = new("5-----5--6-- 7-----5----- 6-----6--7-- 8----------.  9-----8--7-- 8-----5----- 6--5--4--2-- 1----------.", "3361 7141",
                    "3----------- 5--3--7--5-- 1----------- 5--3--1--3--  4----------- 3-----5--3-- 1----------- 3--5--8--5--"),
                ['C'] = new("3--4--7----- 5--------4-- 3--4--8----- 7----------.  5--7--3'----- 8--------7-- 6--5--4----- 3----------.", "3167 3673",
                    "5----------- ...3--5--3-- 1----------- ...4--2--4--  3----------- ...1--3--1-- 2----------- ...7--5--3--"),
                ['D'] = Oars with { Lift = 5 },
            },
            Parts =
            [
                new(Aulos, Role.Tune, "7 . 6 . 7 7") { Side = 0.25, Distance = 0.4 },
                new(Cornu, Role.Tune, ". 7 . 7 6 7") { Octave = -1, Side = -0.2, Distance = 0.6 },
                new(Salpinx, Role.Tune, ". 5 . . . 6") { Side = 0.1, Distance = 0.7 },
                new(Syrinx, Role.Tune, ". . 6 5 . .") { Side = 0.15, Distance = 0.5 },
                new(Cornu, Role.Second, ". 5 . 4 5 5") { Octave = -1, Side = 0.2, Distance = 0.7 },
                new(LowChoir, Role.Answer, "5 . 7 6 6 .") { Octave = -1, Side = -0.2, Distance = 0.7 },
                new(Kithara, Role.Answer, ". 5 . . . 6") { Octave = -1, Side = -0.45, Distance = 0.3 },
                new(Choir, Role.Chord, ". 5 . . 5 6") { Octave = -1, Distance = 0.9 },
                new(Harp, Role.Chord, ". . 5 . . .", "1--2--3--2--") { Octave = -1, Side = 0.45, Distance = 0.4 },
                new(Lyre, Role.Chord, "3 3 . 3 3 4", "1-23-24-32-3") { Octave = -1, Side = 0.45, Distance = 0.3 },
                new(Kithara, Role.Bass, "6 6 5 7 7 7", "1-----5--1--") { Octave = -2, Distance = 0.25 },
                new(FrameDrum, Role.Beat, "6 7 4 7 7 8", "9.....7..4.5 9.....7..4.5 9.....7..4.5 9..5..7.5678") { Octave = -2, Distance = 0.4 },
                new(WarDrum, Role.Beat, "6 5 . 6 6 7", "9........... 8...........") { Octave = -3, Distance = 0.6 },
                new(Clappers, Role.Beat, "4 4 3 5 5 5", "...4.2...4.2") { Octave = 1, Side = 0.35, Distance = 0.4 },
                new(Tambourine, Role.Beat, ". 3 . 4 4 5", "......6..3.2") { Octave = 3, Side = -0.4, Distance = 0.4 },
                new(Cymbal, Role.Beat, ". 5 4 5 5 6", "7".PadRight(48, '.')) { Side = 0.3, Distance = 0.7 },
            ],
        },
        new("BGM_Arena", Mode.Lydian, "C4", 232, "2222", "A B A' C B' D A", Room.Courtyard, 24)
        {
            Themes = new()
            {
                ['A'] = Fanfare,
                ['B'] = new("3---5-3- 6---5--. 4---6-4- 7---6--.  5---8-7- 6---4--. 2-4-3-2- 1------.", "1645 1451",
                    "1------- 3-1-3-5- 6------- 2-5-7-5-  3------- 8-6-4-6- 7,------- 3-5-8-5-"),
                ['C'] = new("1---1-2- 3---2--. 1---1-2- 4---3--.  5-5-4-3- 4-4-3-2- 3-3-2-1- 2------.", "1314 3765",
                    "..5-5--- ..7-5--- ..5-5--- ..8-6---  7------- 7------- 6------- 7-5-2-5-") { Lift = -3, Mode = Mode.Hypodorian },
                ['D'] = Fanfare with { Lift = 2 },
            },
            Parts =
            [
                new(Salpinx, Role.Tune, "7 . 7 . 5 8 7") { Side = -0.15, Distance = 0.5 },
                new(Cornu, Role.Second, "5 . 5 . 5 7 6") { Side = 0.2, Distance = 0.6 },
                new(WaterOrgan, Role.Tune, ". 6 . . 7 . .") { Octave = 1, Side = 0.1, Distance = 0.5 },
                new(Aulos, Role.Tune, ". . . 7 . . .") { Octave = 1, Side = 0.3, Distance = 0.4 },
                new(WaterOrgan, Role.Chord, "3 2 3 . 3 4 3") { Side = 0.1, Distance = 0.6 },
                new(WaterOrgan, Role.Answer, ". 4 5 3 5 5 .") { Side = 0.15, Distance = 0.5 },
                new(Pandura, Role.Answer, ". . . 7 . . 5") { Side = -0.45, Distance = 0.3 },
                new(Pandura, Role.Chord, ". 4 4 . 5 5 4", "1.32.132") { Side = -0.4, Distance = 0.3 },
                new(Kithara, Role.Bass, "6 6 7 6 7 7 6", "1---5-1-") { Octave = -1, Side = -0.1, Distance = 0.25 },
                new(FrameDrum, Role.Beat, "6 5 7 . 7 8 7", "9...6.66 9...6.6. 9...6.66 9.6.6667") { Octave = -1, Distance = 0.4 },
                new(WarDrum, Role.Beat, ". . 5 57 5 7 6", "9....... 6.....6.") { Octave = -2, Distance = 0.6 },
                new(DrumRim, Role.Beat, ". 4 4 4 5 5 5", "..4.4.43") { Side = 0.35, Distance = 0.4 },
                new(Clappers, Role.Beat, "3 . 4 5 4 5 5", "4...4...") { Octave = 1, Side = -0.4, Distance = 0.7 },
                new(Cymbal, Role.Beat, "5 4 5 . 5 7 6", "8".PadRight(32, '.')) { Side = 0.3, Distance = 0.6 },
            ],
        },
    ];
}
