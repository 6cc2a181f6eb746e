/*
 * Holds one dance and a later, faster version derived from it. The second is a record copy of the
 * first with some properties replaced, so whatever it does not name, such as the key, the metre
 * and the room, follows the first when that is edited. Its themes are the dance's own plus one
 * more, while its parts are written out anew because its form is longer.
 */
using static Tamberlow.Art.Sound.Orchestra;

namespace Tamberlow.Art.Sound;

/// <summary>The evening of the three nations: a dance of quick pairs with a long last foot, which leaves the minor for every refrain.</summary>
public static class SummerMusic
{
    /// <summary>
    /// Must stay above Pieces: static fields are set in the order they are written, and Pieces
    /// reads this one. The metre "2223" makes 2 + 2 + 2 + 3 = 9 steps, so each bar has nine, as
    /// "1-2-5-3--"; in "7,-7,-7,-123" the commas do not count. The second string has three digits a
    /// bar in A, B and C, but one in D. C has no third string, and the Harp with Role.Answer has
    /// dots in both C sections, the third and the seventh.
    /// </summary>
    static readonly Piece Dance = new("BGM_Summer", Mode.Hypodorian, "A4", 318, "2223", "A B C A' D B' C A'", Room.Courtyard, 27)
    {
        Themes = new()
        {
            ['A'] = new("1-2-5-3-- 1-3-6-5-- 3-5-8-6-- 5-434-2--  1-2-5-3-- 1-3-6-5-- 3-5-8-6-- 4-323-1--", "111 661 116 337  111 661 116 771",
                "3-----5-6 8-----7-5 5-----4-6 7-----4-2  3-----5-6 8-----7-5 5-----4-6 7-----5-3"),
            ['B'] = new("5-5-6-8-- 7-5-6-5-- 4-4-5-6-- 5-3-2----  5-5-6-8-- 9-8-7-6-- 5-4-3-2-- 1-----...", "114 551 444 155  114 552 335 111",
                "3-----4-6 5-----3-5 6-----8-6 3---4-2--  3-----4-6 5-----4-6 3-----7,-5 1-35-8---") { Lift = 3, Mode = Mode.Lydian },
            ['C'] = new("1-1-1-234 5-4-1-3-- 7,-7,-7,-123 4-3-7,-2--  1-1-1-234 5-6-7-8-- 7-5-4-2-- 5-------.", "111 111 777 777  111 336 777 555"),
            ['D'] = new("1-----2-- 5-------- 3-----2-- 1-------.  1-----3-- 6-------- 5-------- 5-------.", "1364 1635",
                "..5-3-5-- ..7-5-3-- ..8-6-4-- ..6-4-1--  ..5-3-5-- ..8-6-3-- ..7-5-3-- ..7-5-2--"),
        },
        Parts =
        [
            new(Pandura, Role.Tune, "8 . 8 7 . 6 7 8") { Side = -0.2, Distance = 0.25 },
            new(Aulos, Role.Tune, ". 7 . 6 . 7 5 7") { Side = 0.25, Distance = 0.4 },
            new(Syrinx, Role.Tune, ". 4 . . 8 6 . 5") { Side = 0.1, Distance = 0.5 },
            new(Lyre, Role.Second, ". 5 . 4 . 5 . 5") { Side = 0.05, Distance = 0.35 },
            new(Harp, Role.Answer, "4 4 . 4 6 4 . 5") { Octave = -1, Side = -0.45, Distance = 0.35 },
            new(Lyre, Role.Chord, "3 4 4 4 . 4 4 5", "1.3.2.323") { Octave = -1, Side = 0.45, Distance = 0.35 },
            new(Kithara, Role.Bass, "6 6 7 6 4 7 7 7", "1---5-1--") { Octave = -2, Distance = 0.25 },
            new(LowChoir, Role.Chord, ". . . . 46 . . 4") { Octave = -1, Distance = 0.9 },
            new(FrameDrum, Role.Beat, "5 6 7 6 3 7 7 7", "9...6.8.4 9.4.6.8.5 9...6.8.4 9.4.6.876") { Octave = -2, Side = -0.1, Distance = 0.4 },
            new(Clappers, Role.Beat, "4 4 5 4 . 5 5 5", "..5.3.6.4") { Octave = 2, Side = 0.4, Distance = 0.5 },
            new(Tambourine, Role.Beat, ". 5 4 4 3 5 5 5", "5.3.4.734") { Octave = 3, Side = -0.45, Distance = 0.5 },
        ],
    };

    /// <summary>
    /// The late version copies the theme dictionary before adding 'E'; adding it to Dance.Themes
    /// itself would change the dance as well. E is a copy of B with Lift 5 for 3, and it keeps B's
    /// Lydian mode. The form grows from eight sections to nine, so each part needs nine levels and
    /// the dance's parts would be one short. Pace rises from 318 to 392, about 1.23 times. The
    /// Cymbal's pattern is padded to 72 steps, 9 steps by 8 bars, which is one stroke at the head
    /// of a whole theme.
    /// </summary>
    public static readonly Piece[] Pieces =
    [
        Dance,

        // After half past eight: the same feet, a quarter faster, and whoever has a drum or a horn joins in.
        Dance with
        {
            Name = "BGM_SummerLate", Pace = 392, Form = "A B C A' B' D C A' E", Seed = 28,
            Themes = new(Dance.Themes) { ['E'] = Dance.Themes['B'] with { Lift = 5 } },
            Parts =
            [
                new(Pandura, Role.Tune, "7 6 8 6 6 . 8 7 7") { Side = -0.2, Distance = 0.25 },
                new(Aulos, Role.Tune, "6 8 . 7 8 . 7 8 9") { Side = 0.25, Distance = 0.4 },
                new(Syrinx, Role.Tune, ". . . . 6 8 . . 6") { Side = 0.1, Distance = 0.5 },
                new(Cornu, Role.Tune, ". . . . 5 46 . 7 7") { Octave = -1, Side = -0.1, Distance = 0.7 },
                new(Lyre, Role.Second, ". 5 . 5 5 . . 5 6") { Side = 0.05, Distance = 0.35 },
                new(Harp, Role.Answer, "4 4 . 5 4 6 . 5 4") { Octave = -1, Side = -0.45, Distance = 0.35 },
                new(Lyre, Role.Chord, "4 4 5 4 5 3 5 5 5", "123212323") { Octave = -1, Side = 0.45, Distance = 0.35 },
                new(Kithara, Role.Bass, "7 7 7 7 7 5 8 8 8", "1-1-5-1-1") { Octave = -2, Distance = 0.25 },
                new(Choir, Role.Chord, ". 3 . . 4 46 . 5 6") { Octave = -1, Distance = 0.9 },
                new(FrameDrum, Role.Beat, "7 7 8 7 8 4 8 8 9", "9.4.6.845 9.4.6.8.6 9.4.6.845 9.4567876") { Octave = -2, Side = -0.1, Distance = 0.4 },
                new(WarDrum, Role.Beat, ". 4 5 . 5 57 6 6 7", "9........ 7.....8..") { Octave = -3, Distance = 0.6 },
                new(Clappers, Role.Beat, "5 5 6 5 6 4 6 6 6", "..5.3.634") { Octave = 2, Side = 0.4, Distance = 0.5 },
                new(Tambourine, Role.Beat, "4 5 5 5 6 4 6 6 7", "5.34437.4") { Octave = 3, Side = -0.45, Distance = 0.5 },
                new(Cymbal, Role.Beat, ". 4 . . 4 . 4 4 6", "7".PadRight(72, '.')) { Side = 0.3, Distance = 0.7 },
            ],
        },
    ];
}
