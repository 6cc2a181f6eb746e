/*
 * Holds the battle music as data: three pieces, built once when the class is first used, with no
 * code here that plays them. A piece names its order of sections, its themes by letter, and its
 * parts, each with one level for every section. Three themes stand apart as fields, and the pieces
 * take them up by reference or as a changed copy. The lengths have to agree everywhere: a bar has
 * as many steps as the digits of the metre add up to, so 2222 gives 8, 3333 gives 12 and 3322
 * gives 10.
 */
using static Tamberlow.Art.Sound.Orchestra;

namespace Tamberlow.Art.Sound;

/// <summary>Battles against the armies of a stage: ordinary ones, the chosen ones, and a region's lord.</summary>
public static class BattleMusic
{
    /// <summary>
    /// Eight bars of eight steps, for a metre of 2222. A digit, a dash and a dot each fill one
    /// step, while a comma belongs to the digit before it and takes none: "7,-------" is still
    /// eight long. The second string has eight roots, one to a bar. The third moves where the tune
    /// stands still: in the fourth bar the tune holds its 2 while this line walks 7-4-2-4-. The
    /// tune closes on 1 over root 1.
    /// </summary>
    static readonly Theme March = new(
        "1-1-3-4- 5---4-3- 4-4-3-1- 2------.  1-1-3-4- 5---7-5- 4-3-2-3- 1------.", "1347 1371",
        "5------- 3-5-8-7- 6------- 7-4-2-4-  3------- 7---5-3- 7,------- 3-5-8-5-");

    /// <summary>
    /// Here the second string has sixteen roots for eight bars, so the harmony changes every four
    /// steps: in the first bar both halves stand on 6, in the second the root goes from 3 to 7.
    /// Whoever rewrites a bar of the tune has to fit both halves. The last bar rests on 5 over root
    /// 5, not on 1, so the theme leads onward instead of closing. The third string fills that bar
    /// with 2-5-7-5-.
    /// </summary>
    static readonly Theme Charge = new(
        "8---7-6- 5---4--. 6---5-4- 3------.  4-5-6-7- 8---9--. 8-7-6-5- 5------.", "66 37 44 33  44 47 66 55",
        "3------- 7-5-3--- 1------- 5-3-7,---  1------- 4---2--- 3------- 2-5-7-5-");

    /// <summary>
    /// Twelve steps to a bar, so it fits only a piece whose metre adds up to twelve, as 3333 does.
    /// The elite battle uses it twice: as it stands for B, and as a copy with a Lift of 2 for E,
    /// the last section. The copy is made by "with", which leaves this one unchanged, but any edit
    /// here is heard in both. Roots come one to a bar, and the third string moves in bars four and
    /// eight, where the tune holds.
    /// </summary>
    static readonly Theme Crossing = new(
        "8-----7--5-- 6-----5--3-- 4-----5--6-- 5----------.  8-----7--5-- 9-----8--7-- 7--6--4--2-- 1----------.", "1423 1571",
        "3-----5----- 4-----1----- 2-----------  7--5--3--5-- 3----------- 7-----5----- 2----------- 3--5--8--5--");

    /// <summary>
    /// Must stay below the themes above, since static fields are filled from top to bottom and
    /// these would still be unset. Every level string needs one entry per section: eight, eight and
    /// six. In each piece section D drops the frame drum and leaves the tune to one instrument.
    /// Parts with Role.Answer rest wherever the theme has no third string, as in C. Padded cymbal
    /// and gong patterns strike once in a whole number of bars: 64 steps are eight bars of 8, 96
    /// are eight of 12, 40 are four of 10.
    /// </summary>
    public static readonly Piece[] Pieces =
    [
        new("Battle_PvE_Normal", Mode.Hypodorian, "D4", 264, "2222", "A B A' C D A B C", Room.Courtyard, 16)
        {
            Themes = new()
            {
                ['A'] = March,
                ['B'] = Charge,
                ['C'] = new("1-1-5-4- 3---1--. 7,-7,-4-3- 2---7,--.  6,-6,-3-2- 1---6,--. 7,-1-2-3- 5------.", "1177 6675"),
                ['D'] = new("1------- 3---2--- 4------- 3---2---  1------- 5---4--- 6------- 5------.", "11 37 44 37  66 37 44 55",
                    "..5-3-5- ....4-2- ..6-4-6- ....7-4-  ..3-1-3- ....7-4- ..8-6-4- 2-5-7-9-"),
            },
            Parts =
            [
                new(Aulos, Role.Tune, "6 7 7 . . 7 7 6") { Octave = 1, Side = 0.25, Distance = 0.4 },
                new(Cornu, Role.Tune, ". 4 6 6 . 5 7 7") { Side = -0.2, Distance = 0.6 },
                new(Salpinx, Role.Tune, ". . . . . . 6 .") { Side = 0.1, Distance = 0.7 },
                new(LowChoir, Role.Tune, ". . . . 9 . . .") { Octave = -1, Distance = 0.7 },
                new(Pandura, Role.Answer, "5 . 5 . 6 6 . .") { Side = -0.45, Distance = 0.3 },
                new(Cornu, Role.Second, ". . . 4 . 4 5 4") { Octave = -1, Side = 0.1, Distance = 0.7 },
                new(Lyre, Role.Chord, "3 3 3 . . 3 4 3", "12312312") { Side = 0.45, Distance = 0.3 },
                new(Pandura, Role.Chord, ". . 3 4 . 3 4 4", "1.2.1.22") { Octave = -1, Side = 0.4, Distance = 0.3 },
                new(Kithara, Role.Bass, "5 6 6 6 5 6 6 6", "11.11.1.") { Octave = -1, Side = -0.1, Distance = 0.25 },
                new(Choir, Role.Chord, ". 4 . . 35 . 6 5") { Distance = 0.9 },
                new(FrameDrum, Role.Beat, "5 7 7 7 . 7 8 8", "9..6..5. 9..6.664 9..6..5. 9.6.6778") { Octave = -1, Distance = 0.4 },
                new(WarDrum, Role.Beat, ". . . 5 47 5 6 7", "9....... 6...7...") { Octave = -2, Distance = 0.6 },
                new(DrumRim, Role.Beat, "4 5 5 6 24 5 6 6", "..52.452") { Side = 0.35, Distance = 0.4 },
                new(Cymbal, Role.Beat, ". 5 . 5 3 5 6 5", "7".PadRight(64, '.')) { Side = 0.3, Distance = 0.6 },
            ],
        },
        new("Battle_PvE_Elite", Mode.Phrygian, "G3", 378, "3333", "A B A' C D B C E", Room.Courtyard, 17)
        {
            Themes = new()
            {
                ['A'] = new("1--1-23--5-- 6--5-43----- 4--4-56--4-- 5----------.  1--1-23--5-- 7--6-45----- 4--3-24--2-- 1----------.",
                    "11 41 22 55  11 33 77 11",
                    "3----------- 1-----3--5-- 6----------- 7--5--2--5--  3----------- 5-----7--3-- 7,----------- 3--5--8--5--"),
                ['B'] = Crossing,
                ['C'] = new("1--1--5--4-- 3--2-31----- 7,--7,--4--3-- 2--1-27,-----  1--1--5--6-- 7--6-75----- 4--3--2--7,-- 1----------.", "1177 1371"),
                ['D'] = new("5----------- 4-----3----- 4----------- 2-----3-----  5----------- 7-----6----- 4-----5--6-- 5----------.",
                    "11 73 44 71  11 34 77 55",
                    "......8--5-- 4--2--...... ......6--4-- 4--2--......  ......8--5-- 5--3--...... 2----------- 2--5--7--9--"),
                ['E'] = Crossing with { Lift = 2 },
            },
            Parts =
            [
                new(Salpinx, Role.Tune, "6 . 6 . . 6 . 7") { Octave = 1, Side = 0.2, Distance = 0.6 },
                new(Cornu, Role.Tune, "5 6 7 6 . 7 7 8") { Side = -0.2, Distance = 0.6 },
                new(Aulos, Role.Tune, ". 7 . 7 . 7 . 7") { Octave = 1, Side = 0.3, Distance = 0.4 },
                new(Syrinx, Role.Tune, ". . . . 7 . . .") { Octave = 1, Side = 0.1, Distance = 0.5 },
                new(Cornu, Role.Second, ". 4 . 4 . 5 5 6") { Octave = -1, Side = 0.2, Distance = 0.7 },
                new(Pandura, Role.Answer, "5 . 6 . 6 . . .") { Side = -0.45, Distance = 0.3 },
                new(Kithara, Role.Answer, ". 6 . . . 6 . 7") { Side = -0.4, Distance = 0.3 },
                new(Lyre, Role.Chord, "3 3 3 3 . 3 3 4", "1-23-21-23-2") { Side = 0.4, Distance = 0.3 },
                new(Harp, Role.Chord, ". . . . 5 . . .", "1--2--3--2--") { Side = 0.4, Distance = 0.4 },
                new(Kithara, Role.Bass, "6 6 6 7 4 7 7 7", "1--1-11--5--") { Octave = -1, Distance = 0.25 },
                new(Choir, Role.Chord, ". 4 . . 46 5 5 7") { Distance = 0.9 },
                new(FrameDrum, Role.Beat, "6 7 7 8 . 7 8 8", "9..5.48..5.4 9..5.48.68.6 9..5.48..5.4 9..5.4678789") { Octave = -1, Distance = 0.4 },
                new(WarDrum, Role.Beat, ". . 5 6 36 5 7 7", "9........... 9.....7.....") { Octave = -2, Distance = 0.6 },
                new(Tambourine, Role.Beat, ". 4 4 5 . 4 5 6", "4.25.24.25.2") { Octave = 3, Side = 0.4, Distance = 0.5 },
                new(Cymbal, Role.Beat, "5 5 5 5 3 5 6 7", "7".PadRight(96, '.')) { Side = -0.3, Distance = 0.6 },
            ],
        },
        new("Battle_PvE_Boss", Mode.Dorian, "E4", 240, "3322", "A B C D A' B'", Room.Hall, 18)
        {
            Themes = new()
            {
                ['A'] = new("1--2--1-7,- 1--------. 3--4--3-2- 1--------.  5--6--5-4- 5--------. 4--3--2-3- 1--------.", "1136 1321",
                    "......5-3- 5--3--2-1- ......7-5- 6--5--3-1-  ......8-5- 7--5--3-5- 6--------- 5--3--2-1-"),
                ['B'] = new("1--2-15--- 3--------. 1--2-16--- 5--------.  3--5--8--- 6-----5--- 4--3--2--- 1--------.", "11 16 44 33  11 43 27 11",
                    "3--------- ...8--6-8- 4--------- ...3--5-7-  5--------- ...1--3-3- 6,-----7,--- ...5--3-5-"),
                ['C'] = new("1--1--1-2- 1--1--1-3- 1--1--1-4- 3--2--3-2-  5--5--5-6- 5--5--5-7- 8--7--6-5- 5--------.", "1146 3363"),
                ['D'] = new("1--------- 2--------- 3-----4-3- 2--------.  1--------- 6,--------- 7,-----1-2- 1--------.", "1232 1671",
                    "..5-6-5--- ..6-7-6--- ..7-8-7--- ..6-4-2---  ..5-6-5--- ..3-4-3--- ..4-5-4--- ..5-6-5---"),
            },
            Parts =
            [
                new(Cornu, Role.Tune, "7 6 8 . 8 8") { Octave = -1, Side = -0.1, Distance = 0.6 },
                new(Choir, Role.Tune, ". 9 . . 9 9") { Distance = 0.8 },
                new(LowChoir, Role.Tune, "5 . 7 9 . 8") { Octave = -1, Distance = 0.7 },
                new(Aulos, Role.Tune, ". . 6 . 7 .") { Octave = 1, Side = 0.3, Distance = 0.5 },
                new(Salpinx, Role.Tune, ". . . . 5 7") { Side = 0.2, Distance = 0.7 },
                new(Bells, Role.Answer, ". . . 4 . .") { Octave = 1, Side = 0.4, Distance = 0.6 },
                new(Aulos, Role.Answer, "5 5 . . . .") { Octave = 1, Side = 0.35, Distance = 0.6 },
                new(Pandura, Role.Answer, ". 5 . 4 7 .") { Side = -0.45, Distance = 0.4 },
                new(LowChoir, Role.Chord, "4 4 5 35 5 6") { Octave = -1, Distance = 0.9 },
                new(Kithara, Role.Bass, "6 6 7 4 7 7", "11.11.1.1.") { Octave = -2, Distance = 0.25 },
                new(Pandura, Role.Chord, ". 3 3 . 4 4", "1231231232") { Side = 0.4, Distance = 0.4 },
                new(FrameDrum, Role.Beat, "7 7 8 . 8 9", "9..7..6.6. 9..7..8.75 9..7..6.6. 9.67.678.9") { Octave = -1, Distance = 0.5 },
                new(WarDrum, Role.Beat, "5 5 7 58 7 8", "9......... 7..7..8...") { Octave = -2, Distance = 0.6 },
                new(DrumRim, Role.Beat, ". 4 6 . 6 7", "..4.24.4.4") { Side = 0.35, Distance = 0.5 },
                new(Cymbal, Role.Beat, ". 6 6 . 7 7", "8".PadRight(40, '.')) { Side = 0.3, Distance = 0.7 },
                new(Gong, Role.Beat, "7 . . 7 7 .", "8".PadRight(80, '.')) { Octave = -1, Side = -0.3, Distance = 0.8 },
            ],
        },
    ];
}
