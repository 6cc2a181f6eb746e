/*
 * Maps the name of each event in the city, its windows and its battles to the cues that make up
 * its sound. A sound is a flat array: Hit and Rush give one cue each, while Run, Joy, Triumph,
 * Shower and Hits give several, which is why those are spread with two dots. Each cue carries its
 * own start in seconds, so the order within an array is free: Gain_Gold lists its blow at 0 last.
 * Layers are brought together only by their numbers, and changing the pace of a tune means moving
 * the blows that belong to it.
 */
using static Tamberlow.Art.Sound.Effects;
using static Tamberlow.Art.Sound.Orchestra;
using static Tamberlow.Art.Sound.Props;

namespace Tamberlow.Art.Sound;

/// <summary>What the city and its windows answer with.</summary>
public static class InterfaceEffects
{
    /// <summary>
    /// Blows are timed to land on a note, at start plus step number times step length. In
    /// City_LevelUp the cornu reaches its 8 on step 8, and 8 * 0.09 = 0.72 is when drum and cymbal
    /// strike. In Battle_Defeat both voices reach their last 1 on step 10, as the comma takes no
    /// step, and 10 * 0.115 = 1.15 is the war drum's time. Battle_Victory meets at 8 * 0.1 = 0.8,
    /// MultiBattle_Start at 4 * 0.1 = 0.4. Names are matched exactly, capitals included, and a name
    /// entered twice would silently keep only its later sound.
    /// </summary>
    public static readonly Dictionary<string, Cue[]> All = new()
    {
        // pressing, asking
        ["Click_General"] = [Hit(0, Peg, "A5", 0.5), Hit(0, Cord, "D4", 0.25)],
        ["Open_Building"] = [Hit(0, Beam, "D3", 0.7), Rush(0.02, Creak, "A4", 0.3, 0.25), .. Run(0.12, Lyre, "158", 0.07, 0.5)],
        ["Alarm_Popup_OK_CANCEL"] = [.. Run(0, Lyre, "5.9", 0.055, 0.6)],
        ["Alarm_Popup_Error"] = [.. Run(0, Lyre, "5.5", 0.055, 0.6)], // says whatever its window says, good or bad: one note, twice

        // building
        ["Build_Begin"] = [.. Hits(Beam, "D4", 0.7, 0, 0.17, 0.29), Rush(0.42, Creak, "D5", 0.28, 0.3), Hit(0.72, Stone, "A3", 0.6)],
        ["Build_Done"] =
        [
            Hit(0, Stone, "D3", 0.8), Hit(0.14, Stone, "A3", 0.6), .. Joy(0.28, Cornu, "1-5-8------", 0.07, 0.6), .. Joy(0.42, Lyre, "3589", 0.05, 0.5, 1),
        ],
        ["Research_Done"] = [Rush(0, Paper, "A6", 0.3, 0.3), .. Joy(0.25, Bells, "5.8.9", 0.08, 0.6, 1), .. Joy(0.25, Harp, "1-3-5-----", 0.08, 0.5)],

        // coins and goods
        ["Click_CollectTax"] = [.. Shower(0, Coin, "E7", 9, 0.45, 0.6), Hit(0.05, Leather, "D3", 0.5)],
        ["Gain_Coin"] = [Hit(0, Coin, "A6", 0.5), Hit(0.07, Coin, "D7", 0.6)],
        ["Gain_Gold"] = [.. Shower(0, Coin, "D6", 16, 0.7, 0.6), .. Joy(0.1, Lyre, "589 3'", 0.07, 0.6, 1), Hit(0, Leather, "A2", 0.6)],
        ["Gain_Food"] = [Rush(0, Grains, "A7", 0.55, 0.5), Hit(0.04, Leather, "D3", 0.5), Hit(0.42, Body, "A2", 0.4)],

        // chests
        ["Select_Chest"] = [Hit(0, Blade, "A6", 0.25), Hit(0.05, Beam, "G3", 0.7), Rush(0.07, Creak, "E4", 0.35, 0.35)],
        ["Open_Chest"] = [Hit(0, Anvil, "A6", 0.3), Rush(0.08, Creak, "D4", 0.5, 0.4), Hit(0.6, Beam, "D3", 0.8), .. Joy(0.66, Lyre, "1358", 0.05, 0.6, 1)],
        ["Open_Chest_Gold"] =
        [
            Hit(0, Anvil, "D6", 0.4), Rush(0.06, Creak, "A3", 0.6, 0.4), Hit(0.7, Bronze, "D4", 0.6), .. Joy(0.74, Harp, "1358 3'5'8'", 0.05, 0.6),
            .. Shower(0.9, Gem, "D7", 9, 0.6, 0.4),
        ],

        // equipment and heroes
        ["Select_Equipment"] = [Hit(0, Blade, "D6", 0.4), Hit(0.01, Leather, "A3", 0.5)],
        ["Select_GeneralItem"] = [Hit(0, Leather, "D4", 0.5), Hit(0.05, Cord, "A4", 0.4)],
        ["Equip_Equipment"] = [Hit(0, Leather, "D3", 0.7), Hit(0.07, Blade, "A5", 0.5), Hit(0.16, Beam, "D4", 0.5)],
        ["Enchant_Equipment"] = [.. Hits(Anvil, "A5", 0.85, 0, 0.22, 0.44), .. Run(0.5, Lyre, "589 3'", 0.06, 0.5, 1)],
        ["Recuit_Hero"] = [Hit(0, FrameDrum, "D2", 0.9), .. Joy(0, Cornu, "1-3-5-8-----", 0.09, 0.8), .. Joy(0.54, Lyre, "3589", 0.05, 0.6, 1)],
        ["Hero_LevelUp"] = [.. Joy(0, Harp, "135 8 3'5'", 0.06, 0.7), .. Joy(0.3, Choir, "8-----", 0.1, 0.5), Hit(0.3, Tambourine, "D7", 0.4)],
        ["Hero_Rebirth"] =
        [
            Rush(0, Rising, "D4", 0.8, 0.5), Hit(0.75, Gong, "D3", 0.8), .. Run(0.75, Choir, "1--------", 0.12, 0.6),
            .. Run(0.75, Choir, "5--------", 0.12, 0.6),
        ],
        ["City_LevelUp"] =
        [
            .. Joy(0, Cornu, "1-2-5-3-8---------", 0.09, 0.8), .. Joy(0, Salpinx, "3-5-8-5-3'--------", 0.09, 0.5), Hit(0, FrameDrum, "D2", 0.7),
            Hit(0.72, FrameDrum, "D2", 0.9), Hit(0.72, Cymbal, "D4", 0.6),
        ],

        // battles
        ["Battle_Confirm"] = [Hit(0, FrameDrum, "D2", 0.9), Hit(0.16, FrameDrum, "D2", 0.7), .. Run(0, Cornu, "1-5-----", 0.09, 0.7)],
        ["Battle_Victory"] =
        [
            Hit(0, FrameDrum, "D2", 0.9), .. Triumph(0, Cornu, "1-2-5-3-8--------", 0.1, 0.9), .. Triumph(0, Cornu, "1-7,-3-1-5--------", 0.1, 0.6),
            Hit(0.8, WarDrum, "D2", 1), Hit(0.8, Cymbal, "D4", 0.8), .. Triumph(0.8, Lyre, "13589", 0.06, 0.6, 1),
        ],
        ["Battle_Defeat"] =
        [
            Hit(0, FrameDrum, "D2", 0.6), .. Run(0, Aulos, "5--4--3-2-1------", 0.115, 0.7), .. Run(0, LowChoir, "1-----7,---1------", 0.115, 0.6, -1),
            Hit(1.15, WarDrum, "D2", 0.8),
        ],
        ["MultiBattle_Start"] =
        [
            .. Hits(WarDrum, "D2", 1, 0, 0.2, 0.4), Hit(0.4, Cymbal, "D4", 0.7),
            .. Run(0, Cornu, "1-1-5---------", 0.1, 0.9), .. Run(0, Cornu, "1-1-1---------", 0.1, 0.7, -1),
        ],
        ["MultiBattle_BuffATK"] = [Rush(0, Rising, "A4", 0.4, 0.5), Hit(0.3, Blade, "D5", 0.9), .. Run(0.3, Salpinx, "5-8---", 0.07, 0.6)],
        ["MultiBattle_BuffDEF"] = [Hit(0, Bronze, "D4", 0.9), Hit(0, Body, "D2", 0.6), .. Run(0.1, Cornu, "5-1---", 0.08, 0.6, -1)],
        ["MultiBattle_BuffFail"] = [Hit(0, Beam, "D3", 0.7), .. Run(0.06, Cord, "321", 0.09, 0.7, -1)],

        // the wheel
        ["Roulette_SpinButton"] = [Hit(0, Beam, "A3", 0.8), Hit(0.07, Peg, "D5", 0.6), Rush(0.03, Swing, "D4", 0.25, 0.3)],
        ["Roulette_Spin"] = [Rush(0, Gust, "A5", 2.3, 0.6), Rush(0, Rubble, "D4", 1.9, 0.3)],
        ["Roulette_ArrowCollision"] = [Hit(0, Beam, "D5", 0.5), Hit(0.015, Peg, "A6", 0.5)],
        ["Roulette_Reward"] = [.. Joy(0, Lyre, "13589 3'5'", 0.06, 0.8, 1), Hit(0.3, Tambourine, "D7", 0.7), .. Shower(0.3, Coin, "A6", 12, 0.7, 0.4)],
    };
}
