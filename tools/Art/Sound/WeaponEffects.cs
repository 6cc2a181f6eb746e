/*
 * Describes weapon sounds as lists of timed cues; nothing is played until SoundKit hands a list to
 * Effects.Play. Seventeen kinds of weapon have three entries each, 51 in all, and the key becomes
 * the file name in the folder "combat". Each cue has its own start within the clip, so cues
 * overlap freely and their order in the list need not follow time. Every "_Hit" entry has a cue at
 * 0, so that the impact is heard at once, while an "_Attack" entry builds up to its blow first.
 */
using static Tamberlow.Art.Sound.Effects;
using static Tamberlow.Art.Sound.Orchestra;
using static Tamberlow.Art.Sound.Props;

namespace Tamberlow.Art.Sound;

/// <summary>
/// Three sounds for every kind of weapon: the blow, the hit, and what is heard while something flies. Soldiers who fight
/// hand to hand throw their weapon, or leap, when a skill lets them reach further. A blow begins with the figure's motion and
/// is loudest just before the weapon lands or leaves: after 0.28 seconds, 0.3 for a bow, 0.38 for staffs and engines.
/// </summary>
public static class WeaponEffects
{
    /// <summary>
    /// Hit and Rush begin with the start time, but Hits begins with the sound and ends with the
    /// times: in Hits(Hoof, "G3", 0.5, 0, 0.08, 0.16) the 0.5 is no time, and three strokes follow.
    /// Hits, Whirl, Shower and Run give several cues, hence the two dots that spread them into the
    /// list. Starts are tied together: in Bow_Attack the Creak runs from 0 for 0.29, and Cord and
    /// Flight both start at 0.29, so move all three together. A key written twice raises no error
    /// here; the later entry replaces the earlier.
    /// </summary>
    public static readonly Dictionary<string, Cue[]> All = new()
    {
        ["Sword_Attack"] = [Rush(0.13, Swing, "D6", 0.2, 0.52), Hit(0.1, Blade, "A6", 0.2)],
        ["Sword_Hit"] = [Hit(0, Blade, "G5", 0.8), Hit(0, Body, "A2", 0.8)],
        ["Sword_Projectile"] = [.. Whirl(Swing, "A6", 4, 0.11, 0.33), Hit(0, Blade, "D7", 0.08)],
        ["Spear_Attack"] = [Rush(0.14, Swing, "A5", 0.2, 0.52), Hit(0.05, Leather, "D4", 0.13)],
        ["Spear_Hit"] = [Hit(0, Body, "D3", 0.9), Rush(0, Creak, "A5", 0.18, 0.5), Hit(0.17, Leather, "D3", 0.7)],
        ["Spear_Projectile"] = [Rush(0, Flight, "A5", 0.55, 0.39), .. Hits(Cord, "D2", 0.08, 0.1, 0.16, 0.22)],
        ["Axe_Attack"] = [Rush(0.06, Swing, "D5", 0.32, 0.59), Hit(0.12, Blade, "D5", 0.15)],
        ["Axe_Hit"] = [Hit(0, Blade, "D5", 0.5), Hit(0, Beam, "A3", 0.8), Hit(0.01, Body, "D2", 0.9)],
        ["Axe_Projectile"] = [.. Whirl(Swing, "D5", 5, 0.13, 0.39)],
        ["Trident_Attack"] = [Rush(0, Grains, "D7", 0.3, 0.33), Rush(0.14, Swing, "A5", 0.2, 0.52)],
        ["Trident_Hit"] = [.. Hits(Blade, "D6", 0.5, 0, 0.025, 0.05), Hit(0.05, Body, "E3", 0.9)],
        ["Trident_Projectile"] = [Rush(0, Grains, "D6", 0.5, 0.33), .. Shower(0.1, Peg, "A6", 9, 0.45, 0.28)],

        ["Bow_Attack"] = [Rush(0, Creak, "A4", 0.29, 0.13), Hit(0.29, Cord, "D3", 0.59), Rush(0.29, Flight, "A6", 0.2, 0.13)],
        ["Bow_Hit"] = [Hit(0, Peg, "D5", 0.9), Hit(0, Leather, "A3", 0.8), .. Hits(Peg, "D4", 0.4, 0.05, 0.09, 0.12)],
        ["Bow_Projectile"] = [Rush(0, Flight, "D7", 0.55, 0.39)],
        ["Sling_Attack"] =
        [
            Rush(0, Swing, "D5", 0.13, 0.33), Rush(0.08, Swing, "E5", 0.13, 0.45), Rush(0.17, Swing, "A5", 0.16, 0.59), Hit(0.27, Leather, "D4", 0.3),
        ],
        ["Sling_Hit"] = [Hit(0, Stone, "D5", 0.9), Hit(0, Body, "D3", 0.6), Rush(0.04, Sinking, "A7", 0.3, 0.6)],
        ["Sling_Projectile"] = [.. Whirl(Sinking, "A7", 6, 0.06, 0.39)],
        ["Javelin_Attack"] = [Rush(0.08, Swing, "D5", 0.28, 0.59), Hit(0.06, Leather, "D3", 0.26)],
        ["Javelin_Hit"] = [Hit(0, Beam, "D4", 0.9), Hit(0, Body, "D2", 0.6), .. Hits(Cord, "D3", 0.9, 0.05, 0.1, 0.15, 0.2)],
        ["Javelin_Projectile"] = [.. Whirl(Flight, "D6", 3, 0.16, 0.39), Rush(0, Gust, "A4", 0.5, 0.22)],
        ["Ballista_Attack"] =
        [
            .. Hits(Peg, "A4", 0.33, 0, 0.07, 0.14, 0.21), Hit(0.34, Cord, "D2", 0.65), Hit(0.34, Beam, "G2", 0.59), Rush(0.35, Flight, "A5", 0.3, 0.26),
        ],
        ["Ballista_Hit"] = [Hit(0, Beam, "D3", 1), Hit(0.02, Beam, "G4", 0.7), .. Shower(0.06, Beam, "A4", 6, 0.45, 0.6)],
        ["Ballista_Projectile"] = [Rush(0, Flight, "D5", 0.5, 0.44), Rush(0, Flight, "A5", 0.45, 0.22)],
        ["Catapult_Attack"] = [Rush(0, Creak, "D4", 0.38, 0.2), Hit(0.37, Beam, "D2", 0.65), Hit(0.37, Cord, "D2", 0.52), Rush(0.37, Swing, "D4", 0.5, 0.4)],
        ["Catapult_Hit"] = [Hit(0, Body, "A1", 1), Rush(0, Rubble, "A5", 1.2, 0.9), Hit(0.03, Stone, "A2", 0.7)],
        ["Catapult_Projectile"] = [Rush(0, Gust, "D5", 0.8, 0.44)],
        ["Staff_Attack"] = [Rush(0, Rising, "A5", 0.45, 0.39), .. Run(0.26, Lyre, "589", 0.06, 0.33, 1)],
        ["Staff_Hit"] = [Hit(0, Bells, "A5", 0.6), Rush(0, Gust, "A6", 0.5, 0.7), Hit(0, Body, "D3", 0.6)],
        ["Staff_Projectile"] = [Rush(0, Rising, "D6", 0.5, 0.33), .. Shower(0, Gem, "D7", 5, 0.4, 0.17)],

        ["Horse_Attack"] = [.. Hits(Hoof, "G3", 0.5, 0, 0.08, 0.16), Rush(0.08, Swing, "A4", 0.33, 0.5)],
        ["Horse_Hit"] = [Hit(0, Body, "D2", 1), Hit(0.02, Bronze, "D5", 0.5), Hit(0.08, Hoof, "D3", 0.6)],
        ["Horse_Projectile"] = [.. Hits(Hoof, "A3", 0.39, 0, 0.08, 0.16, 0.32, 0.4, 0.48), Rush(0, Gust, "D6", 0.6, 0.22)],
        ["Lance_Attack"] = [.. Hits(Hoof, "D3", 0.46, 0, 0.07, 0.14), Hit(0.08, Blade, "A5", 0.13), Rush(0.11, Swing, "A5", 0.26, 0.5)],
        ["Lance_Hit"] = [Hit(0, Bronze, "A4", 0.7), Hit(0.01, Beam, "D5", 0.9), Rush(0.02, Rubble, "A6", 0.3, 0.6), Hit(0.02, Body, "G2", 0.9)],
        ["Lance_Projectile"] = [Hit(0, Blade, "A4", 0.17), Rush(0, Swing, "D5", 0.5, 0.28), Rush(0.1, Flight, "G5", 0.4, 0.39)],
        ["Chariot_Attack"] = [Rush(0, Rubble, "D4", 0.6, 0.39), .. Hits(Hoof, "D4", 0.4, 0.02, 0.1, 0.18), Hit(0.26, Cord, "D3", 0.45)],
        ["Chariot_Hit"] = [Hit(0, Beam, "A2", 1), Hit(0.09, Anvil, "D4", 0.4), .. Hits(Beam, "E3", 0.7, 0.12, 0.22)],
        ["Chariot_Projectile"] = [Rush(0, Rubble, "A4", 0.7, 0.33), .. Whirl(Creak, "A5", 4, 0.16, 0.17)],
        ["Elephant_Attack"] = [.. Run(0, Trunk, "58--", 0.07, 0.59), Hit(0.25, Body, "A1", 0.65)],
        ["Elephant_Hit"] = [Hit(0, WarDrum, "A1", 1), Hit(0.16, Body, "D2", 0.7), Rush(0, Rubble, "D5", 0.5, 0.4)],
        ["Elephant_Projectile"] = [.. Hits(Body, "A1", 0.55, 0, 0.24, 0.48)],
        ["Ram_Attack"] = [Rush(0, Creak, "A3", 0.42, 0.3), Rush(0.18, Swing, "D4", 0.35, 0.45)],
        ["Ram_Hit"] = [Hit(0, WarDrum, "D2", 1), Hit(0, Beam, "D2", 1), .. Hits(Beam, "A3", 0.6, 0.06, 0.15), Rush(0.05, Rubble, "A6", 0.6, 0.5)],
        ["Ram_Projectile"] = [Rush(0, Rubble, "D3", 0.9, 0.39), Rush(0, Creak, "D4", 0.8, 0.17)],
        ["Colossus_Attack"] = [Rush(0, Creak, "D5", 0.2, 0.26), Hit(0, Bronze, "A2", 0.25), Rush(0.03, Swing, "D4", 0.42, 0.59)],
        ["Colossus_Hit"] = [Hit(0, Gong, "D3", 0.9), Hit(0, Body, "A1", 1)],
        ["Colossus_Projectile"] = [.. Hits(Bronze, "D3", 0.44, 0, 0.35), .. Hits(Body, "D2", 0.44, 0, 0.35)],
        ["Beast_Attack"] = [Rush(0, Growl, "D2", 0.45, 0.59), Rush(0.25, Swing, "D5", 0.25, 0.33)],
        ["Beast_Hit"] = [.. Hits(Leather, "D3", 0.9, 0, 0.07, 0.13), Rush(0.1, Growl, "A2", 0.25, 0.6)],
        ["Beast_Projectile"] = [Rush(0, Growl, "A2", 0.3, 0.39), Rush(0.1, Gust, "D6", 0.3, 0.28)],
    };
}
