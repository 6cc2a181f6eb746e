/*
 * Merges the listed beasts into a soldiers' FigureBook, so that one set of clips serves both. Join
 * copies the book, then gives each beast an attack clip of its own, tracks in the shared clips, a
 * skeleton and a figure. Tracks, skeleton and parts find each other by the names that Joint makes.
 */
using Tamberlow.Art.Figures.Soldiers;

namespace Tamberlow.Art.Figures.Beasts;

/// <summary>The beasts of the raids, one for each region of the stage map, and how they join the soldiers' book.</summary>
public static class Menagerie
{
    public static readonly Beast[] All =
    [
        LampEater.Beast, OldFurrow.Beast, GrandfatherBramble.Beast, TollKeeper.Beast, FatherNoon.Beast, ReedsSon.Beast, PaleBear.Beast, Ferro.Beast,
    ];

    /// <summary>Adds the beasts' bodies, motions and figures. Their joints bear their body's name, so that no soldier's motion moves them.</summary>
    public static FigureBook Join(FigureBook book)
    {
        // Each clip gets a fresh track table, so that adding beasts doesn't write into the
        // caller's book.
        var joined = new FigureBook(new(book.Bodies),
            book.Clips.ToDictionary(clip => clip.Key, clip => clip.Value with { Tracks = new(clip.Value.Tracks) }), new(book.Figures));
        foreach (var beast in All)
        {
            var moves = beast.Moves;
            var attack = "ATTACK_" + beast.Body.ToUpperInvariant();
            // Must come before the loop below, which looks up every clip by name; the six shared
            // clips have to be in the book already, or the lookup throws.
            joined.Clips[attack] = new(moves.AttackLength, false, [], moves.Marks);
            foreach (var (clip, tracks) in new[]
            {
                ("IDLE", moves.Idle), ("WALK", moves.Walk), ("CHEER", moves.Boast), ("STUN", moves.Stun),
                ("HIT", moves.Hit), ("DIE", moves.Die), (attack, moves.Attack),
            })
                foreach (var (limb, keys) in tracks) joined.Clips[clip].Tracks[Joint(beast, limb)] = keys;
            joined.Bodies[beast.Body] = [.. beast.Limbs.Select(limb => Join(beast, limb))];
            joined.Figures[beast.Sprite] = new(beast.Name, beast.Body, "EXTRALARGE", beast.Scale, beast.Pace, attack,
                [.. BeastPainter.Painted(beast).Select(limb => new Part(Joint(beast, limb.Name), BeastPainter.Name(beast, limb)))]);
        }
        // Runs last, so that the attack clips and added tracks are paced too.
        return joined with { Clips = joined.Clips.ToDictionary(clip => clip.Key, clip => clip.Value.Paced(Clips.PaceOf(clip.Key))) };
    }

    /// <summary>
    /// Turns standing coordinates into offsets from the parent: a shin at -82,-42 under a thigh at
    /// -78,-92 gets -4,50. A parent name that matches no limb yields a joint without parent.
    /// </summary>
    static Joint Join(Beast beast, Limb limb) => Array.Find(beast.Limbs, other => other.Name == limb.Parent) is { } parent
        ? new(Joint(beast, limb.Name), Joint(beast, parent.Name), limb.X - parent.X, limb.Y - parent.Y, 0, limb.Order)
        : new(Joint(beast, limb.Name), null, limb.X, limb.Y);

    static string Joint(Beast beast, string limb) => $"{beast.Body}-{limb}";
}
