/*
 * Holds four finished pieces as data: tunes, levels and rhythms are strings for a player to read,
 * and nothing is computed here beyond the padding of one pattern. Each piece keeps its themes
 * under letters, strings those letters into a form, and gives its instruments a level for each
 * section of that form. The notations depend on one another: the metre fixes the steps in a bar,
 * the form fixes how many levels a part needs, and each letter in the form must be a key among the
 * themes. Winter borrows its first theme from Tunes, so a change there is heard here too.
 */
using static Tamberlow.Art.Sound.Orchestra;

namespace Tamberlow.Art.Sound;

/// <summary>The city from spring to winter.</summary>
public static class SeasonMusic
{
    /// <summary>
    /// A part has as many levels as the form has sections, both parted by spaces: "A B A' C D B' C'
    /// A" has eight, and so has "7 5 6 . . 5 . 8", with a dot where there is no level. A pair such
    /// as 42 is one entry, so a stray space would shift all that follows. A section added to a form
    /// needs an entry in every part. Each section has at least one Role.Tune part with a level; in
    /// D of the first piece that is the Syrinx alone, at 8, so a dot there would leave D without
    /// its tune.
    /// </summary>
    public static readonly Piece[] Pieces =
    [
        new("BGM_CityDefault", Mode.Hypophrygian, "G4", 200, "33", "A B A' C D B' C' A", Room.Courtyard, 12)
        {
            // Spaces aside, each bar of a theme fills the metre: "33" gives 3 + 3 = 6 steps, as in
            // "1-25--", and "2222" gives eight. A comma belongs to the note before it and takes no
            // step, so "2--7,--" is still six steps long. The second string has one digit a bar,
            // as "1645 1471" for eight bars, or two, as "11 41 26 55  44 55 17 55". B has no third
            // string, and the Harp with Role.Answer has a dot in both B sections; keep these in
            // step. Rhythm patterns fill one bar or four.
            Breath = 0.04,
            Ends = true,
            Themes = new()
            {
                ['A'] = new("1-25-- 3----2 1-26-- 5----.  3-58-- 6----5 4-32-- 1----.", "1645 1471",
                    "3----- ..5-3- 4----- ..2-45  1----- ..4-3- 2--7,-- ..1-25"),
                ['B'] = new("8--7-5 6--5-3 4--3-1 2----.  4--5-6 5--6-7 8--9-7 5----.", "11 41 26 55  44 55 17 55"),
                ['C'] = new("5--4-1 3----. 6--5-2 4----.  5--6-8 7--6-4 5--4-2 1----.", "1642 1571",
                    "3----- ..5-3- 4----- ..6-4-  3----- 2----- 7,----- ..3-5-"),
                ['D'] = new("8--9-8 6----. 6--8-6 5----.  3--5-6 8----. 9--8-7 5-----", "6425 6475",
                    "3----- 4--3-4 2----- 7,-2-5-  1----- 4--5-6 4----- 2-5-7-"),
            },
            Parts =
            [
                new(Lyre, Role.Tune, "7 5 6 . . 5 . 8") { Side = -0.25, Distance = 0.25 },
                new(Syrinx, Role.Tune, ". . 6 . 8 . 8 7") { Side = 0.15, Distance = 0.45 },
                new(Aulos, Role.Tune, ". 5 . 6 . 7 . .") { Side = 0.3, Distance = 0.45 },
                new(Lyre, Role.Second, ". 4 . . . 4 4 .") { Side = 0.1, Distance = 0.35 },
                new(Harp, Role.Answer, ". . 4 5 4 . 5 4") { Octave = -1, Side = -0.45, Distance = 0.4 },
                new(Kithara, Role.Chord, "4 4 4 . . 5 5 5", "1-3-23") { Octave = -1, Side = 0.45, Distance = 0.4 },
                new(Harp, Role.Chord, ". . . 4 5 . . .", "123456") { Octave = -1, Side = 0.4, Distance = 0.5 },
                new(Kithara, Role.Bass, "5 6 6 5 4 7 6 6", "1--5--") { Octave = -2, Distance = 0.3 },
                new(Choir, Role.Chord, ". . . 3 45 3 42 .") { Octave = -1, Distance = 0.9 },
                new(FrameDrum, Role.Beat, ". 4 5 . . 6 4 5", "7..4.2 6.24.. 7..4.2 6.3456") { Octave = -2, Side = -0.1, Distance = 0.4 },
                new(Tambourine, Role.Beat, ". 3 3 . . 4 . 4", "4.26.2") { Octave = 3, Side = 0.5, Distance = 0.5 },
                new(Clappers, Role.Beat, ". . . . . 4 . 3", "..5.35") { Octave = 2, Side = -0.5, Distance = 0.5 },
            ],
        },
        new("BGM_CitySummer", Mode.Hypolydian, "F4", 168, "2222", "A B C B' A'", Room.Courtyard, 21)
        {
            Breath = 0.05,
            Ends = true,
            Themes = new()
            {
                ['A'] = new("5--6--5- 3------. 2--3--5- 2------.  5--6--8- 7--6--5- 4--3--2- 1------.", "11 66 22 55  11 33 25 11",
                    "1------- 8--6--5- 4-----2- 5--7--5-  3------- 5------- 6-----7- 5--3--1-"),
                ['B'] = new("8---7-8- 6------. 7---6-7- 5------.  6---5-6- 4--5--3- 2---3-4- 5------.", "6231 6255",
                    "3------- 4-3-2--- 5------- 3-2-1---  1------- 2------- 7,------- 2-3-5---"),
                ['C'] = new("1--2--5- 3-----2- 1--2--6- 5------.  3--5--8- 6-----5- 4--3--2- 1------.", "11 66 22 55  11 66 25 11",
                    "3------- ..6,-1-6,- 6,------- ..7-5-2-  1------- ..3-1-3- 6,-----7,- ..3-5-3-"),
            },
            Parts =
            [
                new(Pandura, Role.Tune, "8 3 . 5 4") { Side = -0.2, Distance = 0.25 },
                new(Aulos, Role.Tune, ". 7 . 7 8") { Side = 0.25, Distance = 0.5 },
                new(Syrinx, Role.Tune, "5 . 7 . .") { Side = 0.1, Distance = 0.5 },
                new(Lyre, Role.Second, ". . . 4 4") { Side = -0.35, Distance = 0.35 },
                new(Harp, Role.Answer, "4 5 . 6 5") { Octave = -1, Side = 0.45, Distance = 0.4 },
                new(Pandura, Role.Chord, "3 4 . 4 4", "..1..2.3") { Side = 0.4, Distance = 0.4 },
                new(Harp, Role.Chord, ". . 5 . .", "1-2-3-5-") { Octave = -1, Side = -0.4, Distance = 0.5 },
                new(Kithara, Role.Bass, "6 6 4 6 6", "1--5--3-") { Octave = -1, Distance = 0.3 },
                new(LowChoir, Role.Chord, ". . 4 3 2") { Octave = -1, Distance = 0.9 },
                new(FrameDrum, Role.Beat, "3 5 . 6 5", "7..3..5. 6..3.24. 7..3..5. 6..34.45") { Octave = -2, Side = -0.1, Distance = 0.4 },
                new(Tambourine, Role.Beat, ". 3 2 4 3", "2.3.5.32") { Octave = 3, Side = 0.5, Distance = 0.6 },
            ],
        },
        new("BGM_CityAutumn", Mode.Hypodorian, "A4", 160, "33", "A B A' C B C' A'", Room.Courtyard, 22)
        {
            Breath = 0.08,
            Ends = true,
            Themes = new()
            {
                ['A'] = new("5--4-3 5----. 4--3-2 4----.  3--2-1 3--4-5 4--3-2 1----.", "1374 6371",
                    "1----- 7--5-3 7,----- 1--4-6  6----- 5----- 7,----- 3--5-3"),
                ['B'] = new("8--7-5 6----. 7--6-4 5----.  6--5-3 4--5-6 5--4-2 3-----", "1473 6476",
                    "3----- 4--6-4 2----- 3--5-3  1----- 8----- 7----- 6--5-3"),
                ['C'] = new("1--2-5 3----. 1--3-6 5----.  3--5-8 6---5- 4--3-2 1----.", "1163 1471",
                    "3----- ..5-3- 8----- ..7-5-  5----- ..4-1- 7----- ..5-3-"),
            },
            Parts =
            [
                new(Harp, Role.Tune, "7 . 5 . 5 . 64") { Side = -0.2, Distance = 0.3 },
                new(Aulos, Role.Tune, ". 6 6 . 6 7 .") { Octave = -1, Side = 0.3, Distance = 0.5 },
                new(Syrinx, Role.Tune, ". . . 6 . 6 4") { Side = 0.1, Distance = 0.6 },
                new(Lyre, Role.Second, ". 4 . . 5 4 .") { Side = -0.4, Distance = 0.4 },
                new(Kithara, Role.Answer, "5 5 6 6 6 6 5") { Octave = -1, Side = 0.4, Distance = 0.35 },
                new(Harp, Role.Chord, "3 4 4 5 5 5 3", "1-2-3-") { Octave = -1, Side = -0.45, Distance = 0.45 },
                new(Kithara, Role.Bass, ". 5 5 6 6 6 4", "1-----") { Octave = -2, Distance = 0.3 },
                new(LowChoir, Role.Chord, ". . 23 4 . 54 3") { Octave = -1, Distance = 0.9 },
                new(Choir, Role.Chord, ". . . 3 . 45 .") { Octave = -1, Distance = 0.9 },
                new(FrameDrum, Role.Beat, ". . . 4 5 5 .", "7...3. 5..23. 7...3. 5.3.45") { Octave = -2, Distance = 0.5 },
            ],
        },
        new("BGM_CityWinter", Mode.Phrygian, "D4", 120, "2222", "A B C A'", Room.Hall, 23)
        {
            Breath = 0.08,
            Ends = true,
            Themes = new()
            {
                ['A'] = Tunes.City,
                ['B'] = new("5------- 3---4-5- 4------- 2---3-4-  3------- 5---6-7- 8---7-5- 5------.", "1377 3145",
                    "1-3-5-3- 5------- 2-4-7-4- 7-------  5-7-3-5- 3------- 4------- 2-5-7-5-"),
                ['C'] = new("1---2--- 5------- 3-----2- 1------.  1---2--- 6------- 5------- 5------.", "17 33 11 44  47 44 33 55",
                    "....4-7- ..3-5-7- ....5--- ..4-6-4-  ....4-7- ..4-6-8- ..5-7-5- ..2-5-7-"),
            },
            Parts =
            [
                new(Lyre, Role.Tune, "8 . . 8") { Octave = 1, Side = -0.2, Distance = 0.4 },
                new(Syrinx, Role.Tune, ". 7 8 4") { Octave = 1, Side = 0.2, Distance = 0.6 },
                new(Choir, Role.Tune, ". . 9 .") { Octave = 1, Distance = 0.8 },
                new(Bells, Role.Answer, ". 3 4 4") { Octave = 2, Side = 0.45, Distance = 0.7 },
                new(Harp, Role.Answer, "4 5 4 5") { Side = -0.45, Distance = 0.4 },
                new(Harp, Role.Chord, "3 3 4 4", "1-2-3-2-") { Side = 0.35, Distance = 0.4 },
                new(Harp, Role.Chord, ". . 3 3", ".4.5.6.5") { Side = 0.1, Distance = 0.6 },
                new(LowChoir, Role.Chord, "23 34 3 43") { Octave = -1, Distance = 0.9 },
                new(Kithara, Role.Bass, "4 5 6 6", "1-------") { Octave = -1, Distance = 0.3 },
                new(FrameDrum, Role.Beat, ". . 4 4", "6....... 4...3...") { Octave = -2, Distance = 0.7 },
                new(Bells, Role.Beat, "6 6 6 6", "5".PadRight(16, '.') + "3".PadRight(16, '.')) { Octave = 3, Side = -0.3, Distance = 0.8 },
            ],
        },
    ];
}
