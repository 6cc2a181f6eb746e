/*
 * Maps the name of a battle event to the cues that make up its sound. The part of a name before
 * the first underscore sorts it: Combat for the course of a fight, Beast for a creature's moves,
 * Skill for what is cast and Status for an effect that takes hold. A status name with _Again at
 * its end is the shorter sound for a repeat, and its cues stand apart from those of the first
 * sound. The class only holds this table; the static imports let the entries name helpers and
 * instruments without their classes.
 */
using static Tamberlow.Art.Sound.Effects;
using static Tamberlow.Art.Sound.Orchestra;
using static Tamberlow.Art.Sound.Props;

namespace Tamberlow.Art.Sound;

/// <summary>
/// What happens to whole troops: the rules' own sounds, one for every kind of skill in the table, and one for every status
/// effect when it begins; those that go on working have a shorter one for each time they do.
/// </summary>
public static class BattleEffects
{
    /// <summary>
    /// The whole table is built once, when the field is initialised, and later readers share the
    /// same arrays. Entries are set by index, so a name written twice would not fail: the later one
    /// would silently replace the earlier. Names are matched exactly, case included, and reading a
    /// missing one by index throws. Not every status has an _Again entry: Status_Burn has one,
    /// Status_Weakness has none, so look such names up with TryGetValue. Hit and Rush give one cue
    /// each, while Run, Hits and Shower give several and need the two dots to be spread into the
    /// array.
    /// </summary>
    public static readonly Dictionary<string, Cue[]> All = new()
    {
        ["Combat_Fail"] = [Hit(0, Body, "D2", 0.5), .. Run(0.02, Cord, "2.1.", 0.1, 0.6, -1), .. Run(0.3, Aulos, "1--", 0.1, 0.3, -1)],
        ["Combat_Miss"] = [Rush(0, Gust, "D7", 0.28, 0.5), Hit(0.2, Leather, "D4", 0.25)],
        ["Combat_Block"] = [Hit(0, Bronze, "A4", 0.8), Hit(0, Beam, "D3", 0.8)],
        ["Combat_Counter"] = [Hit(0, Blade, "E5", 0.8), Rush(0.06, Swing, "E5", 0.22, 0.6), Hit(0.22, Blade, "A5", 0.9)],
        ["Combat_SpritUp"] = [Rush(0, Rising, "D5", 0.5, 0.3), .. Run(0, Lyre, "1589", 0.07, 0.7, 1)],
        ["Combat_SpritDown"] = [Rush(0, Gust, "A5", 0.5, 0.3), .. Run(0, Lyre, "8531", 0.08, 0.6)],
        ["Combat_Global_Skill"] =
        [
            Rush(0, Rising, "D4", 0.45, 0.6), Hit(0.4, WarDrum, "D2", 1), Hit(0.4, Cymbal, "D4", 0.8), .. Run(0.4, Cornu, "8-------", 0.08, 0.7),
            .. Run(0.4, Cornu, "5-------", 0.08, 0.6),
        ],

        ["Beast_Boast"] =
        [
            Rush(0, Growl, "D2", 1.2, 1), Rush(0.05, Growl, "A2", 1, 0.7),
            Rush(0, new Cry(0.7, 0.55, Rough: 1, Bleat: 0.25), "D3", 1.1, 0.6), Rush(0.1, Rubble, "D4", 0.9, 0.3),
        ],
        ["Beast_Leap"] = [Hit(0, Body, "D2", 0.5), Rush(0, Rubble, "A4", 0.3, 0.4), Rush(0.04, Swing, "D4", 0.6, 0.8)],
        ["Beast_Land"] = [Hit(0, WarDrum, "D2", 1), Hit(0, Body, "A1", 1), Rush(0.02, Rubble, "D5", 0.9, 0.7), .. Shower(0.1, Stone, "D4", 6, 0.6, 0.35)],

        ["Skill_Charge"] =
        [
            .. Run(0, Salpinx, "5.5.8---", 0.07, 0.7), Rush(0.2, Rubble, "D4", 0.7, 0.5), Hit(0.6, WarDrum, "D2", 1), Hit(0.62, Blade, "D5", 0.6),
        ],
        ["Skill_Shot"] = [.. Shower(0, Cord, "D3", 9, 0.35, 0.7), Rush(0.1, Flight, "A6", 0.6, 0.5), Rush(0.2, Flight, "D6", 0.6, 0.5)],
        ["Skill_Stones"] = [Hit(0, Stone, "D3", 0.9), .. Shower(0.05, Stone, "A2", 11, 0.9, 0.9), Rush(0, Rubble, "D5", 1.1, 0.6)],
        ["Skill_Fire"] = [Rush(0, Rising, "D5", 0.35, 0.5), Rush(0.3, Flame, "D6", 1.2, 1), Hit(0.32, Body, "A1", 0.9)],
        ["Skill_Frost"] = [Rush(0, Sinking, "A7", 0.5, 0.5), .. Shower(0.3, Gem, "A6", 10, 0.7, 0.6), Hit(0.3, Anvil, "A6", 0.4)],
        ["Skill_Storm"] = [Rush(0, Gust, "A6", 0.5, 0.6), Hit(0.35, Blade, "D4", 0.6), Hit(0.35, WarDrum, "A1", 1), Rush(0.36, Rubble, "D4", 1.6, 0.9)],
        ["Skill_Poison"] = [.. Shower(0, Drop, "D4", 12, 0.9, 0.7), Rush(0, Grains, "D7", 0.8, 0.4), .. Run(0.05, Cord, "32", 0.15, 0.4, -1)],
        ["Skill_Drain"] = [.. Run(0, LowChoir, "5-4-3-2-1-----", 0.08, 0.8, -1), Rush(0, Sinking, "A5", 0.9, 0.5), Hit(0.8, Body, "D2", 0.8)],
        ["Skill_Fear"] = [Hit(0, Gong, "B2", 0.7), .. Run(0.05, LowChoir, "1----------", 0.1, 0.8, -1), .. Run(0.05, LowChoir, "2----------", 0.1, 0.7, -1)],
        ["Skill_Rally"] =
        [
            .. Hits(FrameDrum, "D2", 0.8, 0, 0.12, 0.24), .. Run(0.24, Cornu, "1-3-5------", 0.08, 0.8), .. Run(0.4, LowChoir, "5------", 0.1, 0.6),
        ],
        ["Skill_Shield"] = [.. Hits(Bronze, "D4", 0.8, 0, 0.1, 0.2), .. Hits(Beam, "D3", 0.8, 0, 0.1, 0.2), .. Run(0.3, Harp, "15", 0.06, 0.5)],
        ["Skill_Heal"] = [.. Run(0, Choir, "8-------", 0.12, 0.5), .. Run(0, Choir, "5-------", 0.12, 0.5), .. Run(0.1, Harp, "3589", 0.09, 0.7, 1)],
        ["Skill_Cleanse"] = [Rush(0, Gust, "A7", 0.9, 0.4), .. Run(0, Bells, "9.8.5", 0.09, 0.6, 1), .. Shower(0.2, Drop, "D6", 6, 0.5, 0.4)],

        ["Status_Stun"] = [Hit(0, Body, "D2", 0.8), .. Run(0.06, Bells, "8.9.8.9.8", 0.06, 0.5, 1)],
        ["Status_Stun_Again"] = [.. Run(0, Bells, "9.8.9", 0.06, 0.35, 1)],
        ["Status_Bleed"] = [Hit(0, Blade, "D7", 0.4), Hit(0.03, Leather, "D3", 0.7), .. Hits(Drop, "D5", 0.5, 0.16, 0.3)],
        ["Status_Bleed_Again"] = [.. Hits(Drop, "A4", 0.5, 0, 0.1, 0.24)],
        ["Status_Venom"] = [Rush(0, Grains, "A6", 0.6, 0.7), .. Run(0.05, Cord, "32", 0.12, 0.5)],
        ["Status_Venom_Again"] = [Rush(0, Grains, "D7", 0.2, 0.3), .. Hits(Drop, "D4", 0.45, 0.1, 0.2)],
        ["Status_Poison"] = [.. Shower(0, Drop, "D4", 9, 0.6, 0.6), Rush(0, Gust, "D5", 0.6, 0.4)],
        ["Status_Poison_Again"] = [.. Shower(0, Drop, "G3", 5, 0.35, 0.55)],
        ["Status_Burn"] = [Rush(0, Flame, "D6", 0.9, 0.9), Rush(0, Gust, "D5", 0.4, 0.5)],
        ["Status_Burn_Again"] = [Rush(0, Flame, "A5", 0.4, 0.4), .. Shower(0, Peg, "D6", 6, 0.35, 0.4)],
        ["Status_Frozen"] = [.. Shower(0, Coin, "A7", 14, 0.4, 0.5), Hit(0, Blade, "D7", 0.6), Rush(0, Rubble, "D8", 0.5, 0.4)],
        ["Status_Frozen_Again"] = [Rush(0, Creak, "A6", 0.3, 0.4), Hit(0.2, Gem, "D7", 0.3)],
        ["Status_Weakness"] = [.. Run(0, Aulos, "5-3-2-", 0.09, 0.5), Hit(0.3, Leather, "D2", 0.6)],
        ["Status_Block"] = [Hit(0, Bronze, "D4", 0.9), .. Run(0.05, Lyre, "15", 0.06, 0.5)],
        ["Status_Block_Again"] = [Hit(0, Bronze, "A5", 0.6)],
        ["Status_Absorb"] = [Rush(0, Rising, "D4", 0.5, 0.7), Hit(0.42, Body, "D3", 0.6)],
        ["Status_Absorb_Again"] = [Rush(0, Sinking, "D6", 0.3, 0.5), Hit(0.12, Drop, "D3", 0.6)],
        ["Status_AttackUp"] = [Rush(0, Swing, "A5", 0.2, 0.4), Hit(0.14, Anvil, "D5", 0.6), .. Run(0.14, Salpinx, "8--", 0.08, 0.5)],
        ["Status_AttackDown"] = [Hit(0, Anvil, "G4", 0.5), .. Run(0.06, Cornu, "5-2---", 0.07, 0.5, -1)],
        ["Status_DefenceUp"] = [.. Hits(Beam, "A3", 0.6, 0, 0.08), Hit(0.16, Bronze, "G4", 0.7)],
        ["Status_DefenceDown"] = [Hit(0, Bronze, "D5", 0.5), Hit(0.08, Beam, "G3", 0.6), Rush(0.08, Rubble, "A5", 0.4, 0.5)],
        ["Status_Cleanse"] = [Rush(0, Gust, "A6", 0.7, 0.3), .. Run(0, Lyre, "5'3'985", 0.07, 0.6, 1)],
        ["Status_Frenzy"] = [Rush(0, Growl, "A2", 0.5, 0.8), .. Hits(FrameDrum, "D2", 1, 0, 0.15, 0.3)],
    };
}
