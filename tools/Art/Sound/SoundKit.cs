/*
 * Gathers pieces and effect tables into one list of paths, each with a function that records it,
 * then records, encodes and packs them in parallel.
 */
using System.Collections.Concurrent;

namespace Tamberlow.Art.Sound;

/// <summary>Records all music and effects: a folder for each table of clips, a file for each name the game asks for.</summary>
public static class SoundKit
{
    public static void Build(Pack pack)
    {
        // The list holds functions, not recordings, so no sound is made until a worker calls
        // Record. Weapon and battle effects share the folder "combat": a key found in both tables
        // would give two clips the same path.
        IEnumerable<(string Path, Func<Recording> Record)> clips =
        [
            .. Music.Pieces.Select(piece => ($"music/{piece.Name}", (Func<Recording>)(() => Performance.Play(piece)))),
            .. Clips("interface", InterfaceEffects.All, Room.Chamber),
            .. Clips("places", PlaceEffects.All, Room.Hall, distance: 0.8),
            .. Clips("combat", WeaponEffects.All, Room.Courtyard),
            .. Clips("combat", BattleEffects.All, Room.Courtyard),
        ];
        // Without buffering, a worker takes one clip at a time, so short effects do not queue
        // behind a long piece in the same chunk. Workers call pack.Add at the same time and in no
        // fixed order, so it must allow for both.
        Parallel.ForEach(Partitioner.Create(clips, EnumerablePartitionerOptions.NoBuffering), clip =>
            pack.Add($"AudioFx/{clip.Path}.qoa", Qoa.Encode(clip.Record())));
    }

    /// <summary>
    /// Room and distance hold for a whole table, and the key becomes the file name: "Sword_Attack"
    /// in "combat" ends up as AudioFx/combat/Sword_Attack.qoa.
    /// </summary>
    static IEnumerable<(string Path, Func<Recording> Record)> Clips(string folder, Dictionary<string, Cue[]> effects, Room room, double distance = 0.25) =>
        effects.Select(effect => ($"{folder}/{effect.Key}", (Func<Recording>)(() => Effects.Play(effect.Value, room, distance))));
}
