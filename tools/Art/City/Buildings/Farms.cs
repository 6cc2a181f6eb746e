/*
 * Builds three kinds of country homes, each from a public method that lays a yard slightly larger
 * with each stage and then fills it. Reed and Farmhouse add parts in order and return once a stage
 * has what it needs, so code further down is reached by later stages only; Thatched switches
 * between whole layouts instead. Catalogue wraps all three to draw them at 1.17 times the size, so
 * the measures here are those before scaling.
 */
using static Tamberlow.Art.City.Stuff;
using static Tamberlow.Art.Palette;

namespace Tamberlow.Art.City.Buildings;

/// <summary>Homes of country people. They grow broad rather than high, and never give up their roofs of reed and straw.</summary>
public static class Farms
{
    public static void Reed(Model plot, Growth growth)
    {
        var size = 4.8f + 0.3f * (int)growth;
        var yard = plot.Court(size, size, Earth);
        if (growth < Growth.Glorious) yard.Garden(size);
        yard.At(1.5f, 0.9f).Pole(DarkWood, new(-0.4f, 0, 0.1f), new(0.4f, 0.1f, 0.1f), 0.1f)
            .Pole(DarkWood, new(-0.3f, 0.2f, 0.1f), new(0.4f, -0.1f, 0.2f), 0.1f).At(0, 0, 0.15f).Fire(0.2f);
        var walls = Paints.Planks(Sandstone.Tone(0.2f));
        if (growth == Growth.Humble)
        {
            yard.At(-0.3f, -0.5f).Hut(walls, 1.35f, 1.2f);
            return;
        }
        if (growth == Growth.Grown)
        {
            yard.At(-0.7f, -0.6f).Hut(walls, 1.45f, 1.4f);
            yard.At(1.5f, -1.4f).Hut(walls, 0.8f, 0.9f);
            return;
        }
        var hall = yard.At(-0.5f, -0.6f);
        hall.Lathe(Rough, 20, new(2.1f, 0), new(2.1f, 0.3f), new(0, 0.3f)).At(0, 0, 0.3f).Hut(growth == Growth.Glorious ? Cream : Ochre, 1.65f, 1.9f);
        // The band is 0.02 wider than the wall, so it shows, and ends at 1.82, below the eaves at
        // 2.05.
        hall.At(0, 0, 1.6f).Lathe(growth == Growth.Glorious ? Teal : Red, 20, new(1.67f, 0), new(1.67f, 0.22f));
        yard.At(1.9f, -1.8f).Hut(walls, 0.8f, 1.0f);
        if (growth == Growth.Splendid) return;
        // The upper hut starts inside the lower cap, whose tip at about 4.61 vanishes under the
        // upper cap. Hut returns its own foot, so the ball's 1.9 counts from 3.5 and lands at the
        // new tip.
        hall.At(0, 0, 3.5f).Hut(Cream, 0.75f, 0.9f).At(0, 0, 1.9f).Ball(Gold, 0.2f, 0.6f);
        yard.At(-2.2f, 1.9f).Hut(Cream, 0.6f, 0.8f);
        yard.At(0.6f, 2.4f).Flowers(2.4f, Terracotta).At(1.8f, -0.9f, 0, 1).Flowers(1.8f, Grades[3]);
        yard.People((0.4f, 1.5f, 1), (-0.9f, 2.2f, 0.3f));
    }

    /// <summary>A round room under a cap of reed.</summary>
    static Model Hut(this Model at, Paint wall, float radius, float height)
    {
        // The cap starts 0.15 below the wall top so no gap shows at the eaves. Its size follows
        // the radius alone: at 1.35 it is about 1.8 wide from the middle and 2.09 high, however
        // tall the wall is.
        at.Lathe(wall, 16, new(radius, 0), new(radius, height)).At(0, 0, height - 0.15f)
            .Lathe(Straw, 18, new(radius * 1.33f, 0), new(radius * 0.74f, radius * 0.74f), new(radius * 0.09f, radius * 1.48f),
                new(0, radius * 1.55f));
        at.At(0, radius * 0.96f).Door(radius * 0.44f, height * 0.83f, Paints.Recess(1));
        // Gives back the foot of the hut, not the cap, so callers can go on placing parts from the
        // ground up.
        return at;
    }

    public static void Thatched(Model plot, Growth growth)
    {
        var size = 4.8f + 0.3f * (int)growth;
        var yard = plot.Court(size, size, Earth);
        yard.Garden(size);
        switch (growth)
        {
            case Growth.Humble:
                yard.At(-0.4f, -0.6f).House(Cream, 3.0f, 2.4f, 1.5f, Straw);
                yard.At(1.6f, 0.2f).Tree(Olive, 0.8f, 2);
                break;
            case Growth.Grown:
                yard.At(-0.6f, -0.7f).House(Cream, 3.2f, 2.6f, 1.9f, Straw);
                yard.At(1.7f, -1.0f).Box(Wood, 1.3f, 1.8f, 1.1f).At(0, 0, 1.1f).Gable(1.3f, 1.8f, 0.7f, Straw, Wood);
                yard.At(1.9f, 0.9f).Tree(Olive, 0.9f, 2);
                break;
            // Serves Splendid and Glorious, which share a plan and differ in height, colour and
            // the number of wings.
            default:
                var wall = growth == Growth.Glorious ? Rose : Cream;
                var height = growth == Growth.Glorious ? 3.4f : 2.5f;
                yard.At(-0.2f, -1.0f).House(wall, 4.4f, 2.5f, height, Straw);
                var gables = growth == Growth.Glorious ? new[] { -1.3f, 1.1f } : [-1.1f];
                foreach (var x in gables)
                {
                    // Each wing runs 0.4 into the house, whose front is at y 0.25, so the two join
                    // without a seam.
                    var wing = yard.At(x, 0.5f);
                    wing.Box(wall, 1.5f, 1.3f, height - 0.5f).At(0, 0, height - 0.5f).GableFront(1.5f, 1.5f, 1.0f, Straw, wall);
                    // The window rises with the wall: for Splendid it starts at 1.15, just over
                    // the door's 1.1, and for Glorious at 2.05.
                    wing.At(0, 0.65f).Door(0.62f, 1.1f, Teal).At(0, 0, height - 1.35f).Window();
                }
                yard.At(2.2f, 1.3f).Tree(growth == Growth.Glorious ? Terracotta.Tone(0.5f) : Olive, 0.9f, 2);
                if (growth == Growth.Glorious) yard.At(-0.2f, -1.0f, height + 1.1f).Banner(Teal, 1.5f);
                break;
        }
    }

    public static void Farmhouse(Model plot, Growth growth)
    {
        var size = 5.0f + 0.3f * (int)growth;
        var yard = plot.Court(size, size, Earth);
        yard.Garden(size);
        // Three heaps in a zigzag: (1.3, 1.0), (1.7, 1.4) and (2.1, 1.0).
        for (var i = 0; i < 3; i++) yard.At(1.3f + i * 0.4f, 1.0f + i % 2 * 0.4f).Ball(Straw, 0.35f, 0.6f);
        // From Grown on the house moves left and narrows to make room for the barn, whose left
        // wall is at x 0.95: the Humble house reaches x 1.4, the Grown one only 0.8.
        var (x, height) = growth switch { Growth.Humble => (-0.3f, 1.7f), Growth.Grown => (-0.8f, 1.9f), Growth.Splendid => (-0.9f, 2.9f), _ =>
            (-0.9f, 3.2f) };
        yard.At(x, -0.8f).House(Ochre, growth == Growth.Humble ? 3.4f : 3.2f, 2.3f, height, SunRoof);
        // Follows the house in x and height, so the chimney keeps its place on the back slope at
        // every stage.
        yard.At(x - 1.0f, -1.6f, height + 0.5f).Box(Sand, 0.45f, 0.45f, 1.2f);
        if (growth == Growth.Humble) return;
        var barn = yard.At(1.8f, -1.3f);
        // The last At comes back down from the roof to the ground at the front wall, where the
        // arch belongs.
        barn.Box(Wood, 1.7f, 2.4f, 1.5f).At(0, 0, 1.5f).GableFront(1.7f, 2.4f, 0.9f, OldRoof, Wood).At(0, 1.2f, -1.5f).Arch(0.9f, 1.1f);
        if (growth == Growth.Grown) return;
        yard.At(-2.2f, 1.0f).Lathe(Sand, 14, new(0.55f, 0), new(0.55f, 1.6f)).At(0, 0, 1.6f).Lathe(Straw, 14, new(0.75f, 0), new(0, 0.8f));
        yard.At(0.5f, 1.4f, 0, 1.2f).Beast(Paints.Plain(BronzeShade.Tone(-0.1f)), DarkWood, 0.1f, 1.0f);
        if (growth == Growth.Splendid) return;
        var dovecote = yard.At(0.85f, -1.9f);
        // The second pair of windows steps from the front wall back to the middle of the right
        // wall and turns a quarter to face outward.
        dovecote.Box(Cream, 1.3f, 1.3f, 4.6f).At(0, 0.65f, 3.6f).Windows(2, 1.0f, 0.24f, 0.4f).At(0.65f, -0.65f, 0, 1).Windows(2, 1.0f, 0.24f, 0.4f);
        dovecote.At(0, 0, 4.6f).Hip(1.3f, 1.3f, 0.9f).At(0, 0, 0.95f).Ball(Gold, 0.14f, 0.4f);
        yard.People((1.2f, 2.2f, 2.6f), (-0.6f, 1.5f, 0.7f));
    }
}
