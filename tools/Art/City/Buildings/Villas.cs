/*
 * Models three kinds of wealthy homes: Atrium, Mansion and Villa. They place their shapes from a
 * yard frame and a house frame, which stays at ground level, so parts that stand on the steps add
 * the steps' height themselves. Stages are told apart by early returns, and what follows a return
 * belongs to the higher stages. At Glorious, Atrium and Mansion hand the bare plot to Peristyle
 * and Palace, which lay their own court, while Villa keeps its house and adds Lookout. Windows and
 * doors sit on walls facing +x and +y, the sides that the camera sees.
 */
using static Tamberlow.Art.City.Masonry;
using static Tamberlow.Art.City.Stuff;
using static Tamberlow.Art.Palette;

namespace Tamberlow.Art.City.Buildings;

/// <summary>Homes of families who show what they have.</summary>
public static class Villas
{
    public static void Atrium(Model plot, Growth growth)
    {
        // Must leave before a court is laid, because Peristyle lays a larger one on the same plot.
        if (growth == Growth.Glorious)
        {
            Peristyle(plot);
            return;
        }
        var yard = plot.Court(5.6f, 5.6f);
        var house = yard.At(-0.1f, -0.2f);
        var back = growth == Growth.Splendid ? 3.2f : 2.1f;
        house.At(0, -1.7f).Box(Cream, 4.8f, 1.4f, back).At(0, 0, back).Gable(4.8f, 1.4f, 0.6f);
        // The row at 2.2 needs the back wing's Splendid height of 3.2; at the other stages that
        // wing ends at 2.1.
        if (growth == Growth.Splendid) house.At(0, -1.0f, 2.2f).Windows(5, 4.4f, 0.4f, 0.65f);
        house.At(-1.7f, 0.3f).Box(Cream, 1.4f, 3.0f, 1.9f).At(0, 0, 1.9f).GableFront(1.4f, 3.0f, 0.6f);
        house.At(-1.7f, 1.8f, 0.4f).Window(0.5f, 0.9f);
        // Here the right side is still open: well, tree and fence use the ground on which the next
        // stages put a wing.
        if (growth == Growth.Humble)
        {
            house.At(1.0f, 0.3f).Well().At(0.9f, 0.9f).Tree(Olive, 0.9f, 4);
            house.At(0.8f, -1.0f).Door(0.7f, 1.3f, Teal).At(1.0f, 0, 0.5f).Window();
            house.At(0.7f, 2.0f).Fence(3.0f);
            return;
        }
        // This wing is nearer the camera, so it is kept at 1.3 against 1.9 on the left and leaves
        // the pool in view.
        house.At(1.7f, 0.3f).Box(Cream, 1.4f, 3.0f, 1.3f).At(0, 0, 1.3f).GableFront(1.4f, 3.0f, 0.55f);
        house.At(0, 0.2f).Box(Water, 1.3f, 1.6f, 0.1f);
        house.At(0, 1.5f).Colonnade(4, 1.9f, 1.3f, 0.1f).At(0, 0, 1.3f).Box(White, 2.2f, 0.36f, 0.18f);
        house.At(1.7f, 1.8f, 0.3f).Window(0.5f, 0.75f);
        house.At(2.4f, 0.3f, 0.3f, 1).Windows(3, 2.8f, 0.4f, 0.7f);
        yard.At(-2.2f, 2.3f).Bush(OliveShade).At(4.4f, 0).Bush(OliveShade);
    }

    /// <summary>Four wings round a garden that guests are to see.</summary>
    static void Peristyle(Model plot)
    {
        var yard = plot.Court(6.2f, 6.2f);
        // The chain steps forward 0.75 to the front wall for the windows, then back 0.75 and up
        // from 2.2 to 3.4, so that the gable sits centred on the wall's top.
        yard.At(0, -2.2f).Box(Ashlar, 5.8f, 1.5f, 3.4f).At(0, 0.75f, 2.2f).Windows(6, 5.4f, 0.4f, 0.8f).At(0, -0.75f, 1.2f).Gable(5.8f, 1.5f, 0.8f);
        yard.At(-2.2f, 0.5f).Box(Ashlar, 1.4f, 4.2f, 2.2f).At(0, 0, 2.2f).GableFront(1.4f, 4.2f, 0.6f);
        yard.At(2.3f, 0.5f).Box(Ashlar, 1.2f, 4.2f, 1.2f).At(0, 0, 1.2f).GableFront(1.2f, 4.2f, 0.5f);
        yard.At(2.9f, 0.5f, 0.3f, 1).Windows(5, 4.0f, 0.4f, 0.65f);
        yard.At(-2.2f, 2.6f, 0.4f).Window(0.6f, 1.1f).At(4.5f, 0, -0.1f).Window(0.5f, 0.7f);
        yard.At(0, -1.35f).Colonnade(6, 3.2f, 1.9f, 0.12f).At(0, 0, 1.9f).Box(White, 3.5f, 0.4f, 0.18f);
        yard.At(0.1f, 2.5f).Colonnade(4, 2.8f, 1.5f, 0.12f).At(0, 0, 1.5f).Box(White, 3.1f, 0.4f, 0.2f).At(0, 0, 0.2f).Statue(Gold, 0.5f);
        // The bushes go round the fountain corner by corner: (-1.1, -0.3), (1.3, -0.3), (1.3, 1.3)
        // and (-1.1, 1.3) in the yard. Changing one step shifts those after it.
        yard.At(0.1f, 0.5f).Box(Lawn, 3.2f, 2.8f, 0.04f).Fountain(0.85f).At(-1.2f, -0.8f).Bush(Terracotta.Tone(0.3f), 0.3f).At(2.4f, 0)
            .Bush(Terracotta.Tone(0.3f), 0.3f)
            .At(0, 1.6f).Bush(Grades[3], 0.3f).At(-2.4f, 0).Bush(Grades[3], 0.3f);
        // The wing's 3.4 and the gable's 0.8 make 4.2, the height of the ridge.
        foreach (var x in Both(2.4f)) yard.At(x, -2.2f, 4.2f).Ball(Gold, 0.16f, 0.4f);
    }

    public static void Mansion(Model plot, Growth growth)
    {
        if (growth == Growth.Glorious)
        {
            Palace(plot);
            return;
        }
        var yard = plot.Court(6, 6, Lawn);
        yard.At(0, 1.5f).Box(Paving, 1.3f, 3, 0.03f);
        var house = yard.At(0, -0.9f);
        var height = growth == Growth.Humble ? 1.7f : 2.8f;
        house.Steps(White, 5.2f, 3.6f, 0.3f, 2).At(0, 0, 0.3f).Box(Ochre, 4.6f, 2.6f, height).At(0, 0, height).Hip(4.6f, 2.6f, 1.0f, SunRoof);
        // The door stays at least 0.3 below the top of the wall: 1.4 high in the low house of 1.7,
        // and the full 1.5 in the one of 2.8.
        house.At(0, 1.3f, 0.3f).Door(0.8f, MathF.Min(1.5f, height - 0.3f), Red);
        house.At(2.3f, 0, 0.7f, 1).Windows(3, 2.4f, 0.4f, 0.7f);
        // Hedges 1.8 long, centred on x 2.0 and -2.0, begin 1.1 from the middle and leave the
        // path, 0.65 to either side, free.
        yard.At(1.4f + 0.6f, 2.7f).Hedge(1.8f).At(-4.0f, 0).Hedge(1.8f);
        yard.At(2.6f, 0.4f).Cypress(2.5f).At(-5.2f, 0.3f).Cypress(2.5f);
        if (growth == Growth.Humble)
        {
            foreach (var x in Both(1.5f)) house.At(x, 1.3f, 0.75f).Windows(2, 1.4f, 0.4f, 0.7f);
            return;
        }
        // This upper row needs the height of 2.8, so Humble has to return before it.
        house.At(0, 1.3f, 2.2f).Windows(5, 4.2f, 0.4f, 0.6f);
        house.At(2.3f, 0, 2.0f, 1).Windows(3, 2.4f, 0.4f, 0.6f);
        if (growth == Growth.Grown)
        {
            foreach (var x in Both(1.5f)) house.At(x, 1.3f, 0.75f).Windows(2, 1.4f, 0.4f, 0.7f);
            house.At(0, 1.3f).Awning(RedStripes, 1.6f, 0.9f, 2.1f);
            return;
        }
        // Splendid has a porch where Grown has an awning. The slab lies on the columns at 0.3 +
        // 1.8 = 2.1, and nine small columns along its front edge make a railing at 2.3.
        house.At(0, 1.75f, 0.3f).Colonnade(5, 3.0f, 1.8f, 0.12f).At(0, -0.1f, 1.8f).Box(White, 3.4f, 0.9f, 0.2f).At(0, 0.35f, 0.2f)
            .Colonnade(9, 3.2f, 0.36f, 0.05f);
        yard.At(1.9f, 1.9f).Fountain(0.65f).At(-3.9f, 0.1f).Statue(scale: 0.75f);
    }

    /// <summary>The house of a family that has given the city three stewards.</summary>
    static void Palace(Model plot)
    {
        var yard = plot.Court(6.4f, 6.4f, Lawn);
        yard.At(0, 2.2f).Box(Paving, 1.6f, 1.9f, 0.03f);
        var house = yard.At(0, -1.0f);
        house.Steps(White, 6.2f, 4.1f, 0.5f, 3).At(0, 0, 0.5f).Box(Ochre, 3.8f, 2.7f, 3.4f).At(0, 0, 3.4f).Hip(3.8f, 2.7f, 0.9f, SunRoof);
        // The wings reach inwards to 2.2 - 0.7 = 1.5, inside the main block's half width of 1.9,
        // so no gap opens between them.
        foreach (var x in Both(2.2f))
        {
            var wing = house.At(x, 0, 0.5f);
            wing.Box(Ochre, 1.4f, 3.1f, 2.3f).At(0, 0, 2.3f).Box(White, 1.6f, 3.3f, 0.14f).Dome(Gold, 0.78f, 0.8f).At(0, 0, 0.75f)
                .Ball(White, 0.12f, 0.35f);
            wing.At(0, 1.55f, 0.5f).Window(0.6f, 1.2f).At(0.7f, -1.55f, 0, 1).Windows(3, 2.7f, 0.42f, 1.2f);
        }
        house.At(0, 1.9f, 0.5f).Colonnade(4, 2.6f, 3.0f, 0.17f).At(0, -0.3f, 3.0f).Pediment(2.9f, 1.3f, 0.9f).At(0, 0.6f, 1.0f).Statue(Gold, 0.45f);
        house.At(0, 1.35f, 0.5f).Door(0.9f, 1.9f, Gold);
        // The sign in side mirrors the chain: fountains at 1.8, cypresses at 1.8 + 0.85 = 2.65 and
        // flowers at 2.65 - 1.4 = 1.25, left and right alike.
        foreach (var side in Both(1))
            yard.At(side * 1.8f, 2.1f).Fountain(0.6f).At(side * 0.85f, 0.5f).Cypress(1.9f).At(-side * 1.4f, 0.3f).Flowers(1.4f, Terracotta);
    }

    public static void Villa(Model plot, Growth growth)
    {
        var yard = plot.Court(6.8f, 6.8f, Lawn);
        var house = yard.At(0, -1.3f);
        var wall = growth == Growth.Humble ? Cream : Ashlar;
        house.Steps(White, 6.4f, 3.4f, 0.35f, 2).At(0, 0, 0.35f).Box(wall, 5.6f, 2.4f, 2.2f).At(0, 0, 2.2f).Hip(5.6f, 2.4f, 0.8f);
        house.At(2.8f, 0, 0.8f, 1).Windows(3, 2.3f, 0.45f, 1.0f);
        house.At(0, 1.2f, 0.7f).Windows(7, 5.4f, 0.4f, 1.1f);
        yard.Palm(-2.8f, 1.0f, 2.4f).At(-2.8f, 2.8f).Hedge(0.9f).At(2.9f, 0.1f).Hedge(3.2f).At(2.9f, -0.2f).Bush(Terracotta.Tone(0.2f));
        yard.At(3.0f, 0.6f).Cypress(2.6f).At(0, -0.9f).Cypress(2.4f);
        if (growth == Growth.Humble)
        {
            house.At(0.7f, 1.2f, 0.35f).Door(0.9f, 1.5f, Red).At(0, 0, 0.1f).Awning(TealStripes, 2.0f, 1.0f, 1.9f);
            yard.At(0.4f, 1.9f).Basin(0.8f);
            return;
        }
        house.At(0.7f, 1.35f, 0.35f).Colonnade(5, 2.8f, 2.2f, 0.13f).At(0, 0, 2.2f).Pediment(3.1f, 1.1f, 0.8f);
        // The pool fills the spot where Humble has its basin, and its frame also carries the
        // statues at either end.
        var pool = yard.At(0.4f, 1.9f);
        pool.Box(White, 3.6f, 1.6f, 0.12f).At(0, 0, 0.12f).Box(Water, 3.2f, 1.2f, 0.02f);
        if (growth == Growth.Grown) return;
        foreach (var x in (ReadOnlySpan<float>)[-2.2f, 2.3f]) pool.At(x, 0.1f).Statue(Gold, 0.7f);
        // Both towers start on the steps at 0.35 and stand through the house, whose walls are 2.2
        // high from there; the windows begin above that, at 2.5 or at 3.9 - 1.2 = 2.7.
        if (growth == Growth.Glorious) Lookout(house.At(-2.1f, 0, 0.35f));
        else house.At(-2.1f, 0, 0.35f).Box(Rose, 1.8f, 2.0f, 3.9f).At(0, 0, 3.9f).Hip(1.8f, 2.0f, 0.8f).At(0, 1.0f, -1.2f)
            .Windows(2, 1.5f, 0.36f, 0.7f).At(0.9f, -1.0f, 0, 1).Windows(2, 1.5f, 0.36f, 0.7f);
    }

    /// <summary>A tower from which one sees one's ships come home.</summary>
    static void Lookout(Model tower)
    {
        tower.Box(Rose, 1.9f, 2.0f, 4.8f).At(0, 0, 4.8f).Box(White, 2.2f, 2.3f, 0.16f);
        for (var floor = 0; floor < 2; floor++)
            tower.At(0, 1.0f, 2.5f + floor * 1.2f).Windows(2, 1.5f, 0.36f, 0.7f).At(0.95f, -1.0f, 0, 1).Windows(2, 1.5f, 0.36f, 0.7f);
        // The deck lies at 4.8 + 0.16 = 4.96, and columns of 1.2 carry the roof at 6.16. A change
        // to the tower's height must be carried into these sums by hand, and into the figure's
        // place too.
        foreach (var x in Both(0.8f)) foreach (var y in Both(0.85f)) tower.At(x, y, 4.96f).Column(1.2f, 0.12f);
        tower.At(0, 0, 6.16f).Hip(1.9f, 2.0f, 0.9f, BlueRoof).At(0, 0, 0.95f).Ball(Gold, 0.16f, 0.4f);
        tower.At(0, 0, 4.96f).Figure(new(Skin, Linen, Crimson, Long: true), 0);
    }
}
