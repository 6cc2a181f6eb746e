using static Tamberlow.Art.Sound.Effects;
using static Tamberlow.Art.Sound.Orchestra;
using static Tamberlow.Art.Sound.Props;

namespace Tamberlow.Art.Sound;

/// <summary>What the city and its windows answer with.</summary>
public static class InterfaceEffects
{
    public static readonly Dictionary<string, Cue[]> All = new()
    {
        // pressing, opening, asking
        ["Click_General"] = [Hit(0, Peg, "A5", 0.5), Hit(0, Cord, "D4", 0.25)],
        ["Click_Tab"] = [Rush(0, Paper, "A6", 0.07, 0.25), Hit(0.05, Beam, "A4", 0.35)],
        ["Open_Window"] = [Rush(0, Paper, "D7", 0.14, 0.25), Hit(0.05, Beam, "D4", 0.35), Hit(0.05, Cord, "A3", 0.3)],
        ["Close_Window"] = [Hit(0, Beam, "A3", 0.35), Rush(0.02, Gust, "A6", 0.16, 0.2)],
        ["Open_Building"] = [Hit(0, Beam, "D3", 0.7), Rush(0.02, Creak, "A4", 0.3, 0.25), .. Run(0.12, Lyre, "158", 0.07, 0.5)],
        ["Alarm_Popup_OK_CANCEL"] = [.. Run(0, Lyre, "5.9", 0.055, 0.6)],
        ["Alarm_Popup_Error"] = [.. Run(0, Cord, "3.2", 0.07, 0.8, -1), Hit(0, Body, "D2", 0.4), Hit(0.14, Body, "D2", 0.5)],

        // building
        ["Build_Begin"] = [.. Hits(Beam, "D4", 0.7, 0, 0.17, 0.29), Rush(0.42, Creak, "D5", 0.28, 0.3), Hit(0.72, Stone, "A3", 0.6)],
        ["Build_Done"] = [Hit(0, Stone, "D3", 0.8), Hit(0.14, Stone, "A3", 0.6), .. Run(0.28, Cornu, "1-5-8------", 0.07, 0.6), .. Run(0.42, Lyre, "3589", 0.05, 0.5, 1)],
        ["Build_Hurry"] = [.. Hits(Anvil, "A5", 0.5, 0, 0.09, 0.18, 0.27, 0.36), Rush(0, Rising, "D5", 0.45, 0.4), Hit(0.46, Beam, "D4", 0.7)],
        ["Research_Done"] = [Rush(0, Paper, "A6", 0.3, 0.3), .. Run(0.25, Bells, "5.8.9", 0.08, 0.6, 1), .. Run(0.25, Harp, "1-3-5-----", 0.08, 0.5)],
        ["Training_Done"] = [Hit(0, FrameDrum, "D2", 0.7), Hit(0.12, FrameDrum, "D2", 0.6), .. Run(0.22, Salpinx, "5.58----", 0.07, 0.6)],

        // coins, goods and gems
        ["Click_CollectTax"] = [.. Shower(0, Coin, "E7", 9, 0.45, 0.6), Hit(0.05, Leather, "D3", 0.5)],
        ["Gain_Coin"] = [Hit(0, Coin, "A6", 0.5), Hit(0.07, Coin, "D7", 0.6)],
        ["Spend_Coin"] = [Hit(0, Coin, "D7", 0.5), Hit(0.08, Coin, "G6", 0.4), Hit(0.15, Beam, "D4", 0.45)],
        ["Gain_Gold"] = [.. Shower(0, Coin, "D6", 16, 0.7, 0.6), .. Run(0.1, Lyre, "589 3'", 0.07, 0.6, 1), Hit(0, Leather, "A2", 0.6)],
        ["Gain_Food"] = [Rush(0, Grains, "A7", 0.55, 0.5), Hit(0.04, Leather, "D3", 0.5), Hit(0.42, Body, "A2", 0.4)],
        ["Gain_Iron"] = [Hit(0, Anvil, "D5", 0.6), Hit(0.11, Anvil, "G4", 0.5), Rush(0.02, Rubble, "D6", 0.25, 0.3)],
        ["Gain_Wine"] = [.. Shower(0, Drop, "D5", 8, 0.5, 0.5), Rush(0, Gust, "D5", 0.5, 0.2)],
        ["Mount_Gem"] = [Hit(0, Peg, "D6", 0.4), Hit(0.06, Gem, "D6", 0.6), Hit(0.06, Gem, "A6", 0.4)],
        ["Unmount_Gem"] = [Hit(0, Gem, "A6", 0.5), Hit(0.08, Gem, "D6", 0.4), Hit(0.2, Leather, "D4", 0.4)],
        ["Combine_Gem"] = [Hit(0, Gem, "D6", 0.5), Hit(0.12, Gem, "G6", 0.5), Rush(0.05, Rising, "A5", 0.4, 0.4), Hit(0.46, Gem, "A6", 0.8), Hit(0.46, Gem, "D7", 0.6)],

        // chests, seals, paper
        ["Select_Chest"] = [Hit(0, Blade, "A6", 0.25), Hit(0.05, Beam, "G3", 0.7), Rush(0.07, Creak, "E4", 0.35, 0.35)],
        ["Open_Chest"] = [Hit(0, Anvil, "A6", 0.3), Rush(0.08, Creak, "D4", 0.5, 0.4), Hit(0.6, Beam, "D3", 0.8), .. Run(0.66, Lyre, "1358", 0.05, 0.6, 1)],
        ["Open_Chest_Gold"] =
        [
            Hit(0, Anvil, "D6", 0.4), Rush(0.06, Creak, "A3", 0.6, 0.4), Hit(0.7, Bronze, "D4", 0.6), .. Run(0.74, Harp, "1358 3'5'8'", 0.05, 0.6),
            .. Shower(0.9, Gem, "D7", 9, 0.6, 0.4),
        ],
        ["Press_Seal"] = [Rush(0, Flame, "A6", 0.22, 0.15), Hit(0.2, Leather, "D2", 0.8), Hit(0.2, Stone, "D3", 0.5)],
        ["Break_Seal"] = [Hit(0, Peg, "G4", 0.7), Hit(0.025, Peg, "D5", 0.5), Rush(0.05, Paper, "D7", 0.3, 0.4)],
        ["Open_Letter"] = [Rush(0, Paper, "D6", 0.26, 0.4), Rush(0.2, Paper, "A6", 0.2, 0.35)],
        ["Turn_Page"] = [Rush(0, Paper, "A7", 0.2, 0.4)],
        ["Send_Letter"] = [Rush(0, Paper, "A6", 0.16, 0.4), Rush(0.12, Swing, "D6", 0.3, 0.35), .. Run(0.3, Bells, "8", 0.1, 0.4, 1)],
        ["New_Message"] = [Hit(0, Bells, "A5", 0.5), Hit(0.16, Bells, "D6", 0.55)],

        // equipment and heroes
        ["Select_Equipment"] = [Hit(0, Blade, "D6", 0.4), Hit(0.01, Leather, "A3", 0.5)],
        ["Select_GeneralItem"] = [Hit(0, Leather, "D4", 0.5), Hit(0.05, Cord, "A4", 0.4)],
        ["Equip_Equipment"] = [Hit(0, Leather, "D3", 0.7), Hit(0.07, Blade, "A5", 0.5), Hit(0.16, Beam, "D4", 0.5)],
        ["Unequip_Equipment"] = [Hit(0, Beam, "G4", 0.4), Rush(0.03, Swing, "A6", 0.2, 0.3), Hit(0.2, Leather, "A2", 0.6)],
        ["Enchant_Equipment"] = [.. Hits(Anvil, "A5", 0.85, 0, 0.22, 0.44), .. Run(0.5, Lyre, "589 3'", 0.06, 0.5, 1)],
        ["Enchant_Fail"] = [Hit(0, Anvil, "D5", 0.7), Hit(0.2, Anvil, "B4", 0.6), Rush(0.22, Flame, "D7", 0.5, 0.4), .. Run(0.3, Cord, "21", 0.1, 0.5, -1)],
        ["Recuit_Hero"] = [Hit(0, FrameDrum, "D2", 0.9), .. Run(0, Cornu, "1-3-5-8-----", 0.09, 0.8), .. Run(0.54, Lyre, "3589", 0.05, 0.6, 1)],
        ["Hero_LevelUp"] = [.. Run(0, Harp, "135 8 3'5'", 0.06, 0.7), .. Run(0.3, Choir, "8-----", 0.1, 0.5), Hit(0.3, Tambourine, "D7", 0.4)],
        ["Hero_Rebirth"] = [Rush(0, Rising, "D4", 0.8, 0.5), Hit(0.75, Gong, "D3", 0.8), .. Run(0.75, Choir, "1--------", 0.12, 0.6), .. Run(0.75, Choir, "5--------", 0.12, 0.6)],
        ["City_LevelUp"] =
        [
            .. Run(0, Cornu, "1-5-6-5-8---------", 0.09, 0.8), .. Run(0, Salpinx, "5-8-8-8-9-8-------", 0.09, 0.5), Hit(0, FrameDrum, "D2", 0.7),
            Hit(0.72, FrameDrum, "D2", 0.9), Hit(0.72, Cymbal, "D4", 0.6),
        ],
        ["Quest_Done"] = [.. Run(0, Lyre, "5.3.8", 0.07, 0.7, 1), Hit(0, Tambourine, "D7", 0.3), Hit(0.28, Tambourine, "D7", 0.5)],

        // horns
        ["Horn_Muster"] = [.. Run(0, Cornu, "1--1-5-------", 0.11, 0.8)],
        ["Horn_Alarm"] = [.. Run(0, Salpinx, "5.5.5.8---5.5.5.8-----", 0.075, 0.9)],
        ["Horn_Harbour"] = [.. Run(0, Cornu, "1-------------", 0.12, 0.8, -1), .. Run(0, LowChoir, "1-------------", 0.12, 0.3, -1)],
        ["Horn_Far"] = [.. Run(0, Cornu, "5----8--------", 0.1, 0.35)],

        // battles
        ["Battle_Confirm"] = [Hit(0, FrameDrum, "D2", 0.9), Hit(0.16, FrameDrum, "D2", 0.7), .. Run(0, Cornu, "1-5-----", 0.09, 0.7)],
        ["Battle_Victory"] =
        [
            Hit(0, FrameDrum, "D2", 0.9), .. Run(0, Cornu, "1-5-6-5-8--------", 0.1, 0.9), .. Run(0, Cornu, "1-1-4-3-5--------", 0.1, 0.6),
            Hit(0.8, WarDrum, "D2", 1), Hit(0.8, Cymbal, "D4", 0.8), .. Run(0.8, Lyre, "13589", 0.06, 0.6, 1),
        ],
        ["Battle_Defeat"] =
        [
            Hit(0, FrameDrum, "D2", 0.6), .. Run(0, Aulos, "5--4--3-2-1------", 0.115, 0.7), .. Run(0, LowChoir, "1-----6,---1------", 0.115, 0.6, -1),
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
        ["Roulette_Reward"] = [.. Run(0, Lyre, "13589 3'5'", 0.06, 0.8, 1), Hit(0.3, Tambourine, "D7", 0.7), .. Shower(0.3, Coin, "A6", 12, 0.7, 0.4)],
    };
}
