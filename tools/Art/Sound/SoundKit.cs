using System.Collections.Concurrent;

namespace Tamberlow.Art.Sound;

/// <summary>Records all music and effects: a folder for each table of clips, a file for each name the game asks for.</summary>
public static class SoundKit
{
    public static void Build(Pack pack)
    {
        IEnumerable<(string Path, Func<Recording> Record)> clips =
        [
            .. Music.Pieces.Select(piece => ($"music/{piece.Name}", (Func<Recording>)(() => Performance.Play(piece)))),
            .. Effects.Interface.Select(clip => ($"interface/{clip.Key}", (Func<Recording>)(() => Effects.Play(clip.Value, Room.Chamber)))),
            .. Effects.Combat.Select(clip => ($"combat/{clip.Key}", (Func<Recording>)(() => Effects.Play(clip.Value, Room.Courtyard)))),
        ];
        Parallel.ForEach(Partitioner.Create(clips, EnumerablePartitionerOptions.NoBuffering), clip =>
            pack.Add($"AudioFx/{clip.Path}.qoa", Qoa.Encode(clip.Record())));
    }
}
