/*
 * Draws three training yards that share one house. Swords, Bows and Horses each call House first,
 * which lays the court and the buildings for the growth and returns the court; they then draw
 * their own yard on it, centred at (1, 1) to stay clear of the wings at the back and left. Below
 * Splendid, Swords and Bows return before their large landmark, and Horses plants a tree where the
 * statue would stand.
 */
using System.Numerics;
using static Tamberlow.Art.City.Figures;
using static Tamberlow.Art.City.Masonry;
using static Tamberlow.Art.City.Stuff;
using static Tamberlow.Art.Palette;

namespace Tamberlow.Art.City.Buildings;

/// <summary>
/// The three schools share their house: a lean-to, one wing, two wings and a tower, a second floor. Each has its own roof,
/// its own yard and its own sign.
/// </summary>
public static class School
{
    public static void Swords(Model plot, Growth growth)
    {
        var court = House(plot, growth, Crimson, Rose, Roof, 4.3f);
        court.At(1, 1).Box(Paints.Leaves(Wheat.Tone(0.35f), 0.4f), 4.8f, 4.8f, 0.04f);
        for (var i = 0; i < 3; i++) court.At(-0.6f + i * 1.5f, -0.4f).Dummy();
        // Two pairs: i / 2 picks the pair and i % 2 the man, so i = 3 stands at (1.9, 2.5) with a
        // half turn, facing his partner at y = 1.7.
        for (var i = 0; i < 4; i++)
            court.At(0.0f + i / 2 * 1.9f, 1.7f + i % 2 * 0.8f, 0, i % 2 * 2).Figure(Guard with { Arm = i < 2 ? 2.2f : 1.2f }, 0.15f * i)
                .At(0.32f, 0.2f, 0.7f).Pole(Steel, Vector3.Zero, new(0, 0.5f, 0.5f), 0.035f);
        if (growth < Growth.Splendid) return;
        // The two passes mirror each other, so the blades cross at half their height, 1.55. The
        // plinth, 0.6 high, hides their lower ends at 0.5.
        foreach (var side in Both(1))
            court.At(3.2f, 3.2f).Pole(Steel, new(-side * 0.6f, 0.6f * side, 0.5f), new(side * 0.6f, -0.6f * side, 2.6f), 0.11f)
                .Pole(Gold, new(-side * 0.65f, 0.3f * side, 1.15f), new(-side * 0.05f, 0.3f * side, 0.75f), 0.1f);
        court.At(3.2f, 3.2f).Box(White, 1.1f, 1.1f, 0.6f);
    }

    public static void Bows(Model plot, Growth growth)
    {
        var court = House(plot, growth, Teal, Cream, BlueRoof, 4.9f);
        court.At(1, 1).Box(Lawn, 4.8f, 4.8f, 0.04f);
        for (var i = 0; i < 3; i++)
        {
            court.At(-0.7f + i * 1.6f, -0.5f, 0, 0, 1.25f).Target();
            // Each archer shares his target's x, and the half turn faces him towards it. The two
            // poles meet at a height of 0.85 and make a bent bow.
            court.At(-0.7f + i * 1.6f, 2.7f, 0, 2).Figure(new(Skin, Teal, Linen, Arm: 1.4f), 0)
                .Pole(Wood, new(0.35f, 0.25f, 0.4f), new(0.35f, 0.45f, 0.85f), 0.035f)
                .Pole(Wood, new(0.35f, 0.45f, 0.85f), new(0.35f, 0.25f, 1.35f), 0.035f);
        }
        if (growth < Growth.Splendid) return;
        var tower = court.At(3.1f, 3.1f);
        // The legs lean inwards, from 0.69 at the ground to 0.54 at 3.1, which is also where the
        // roof starts: 1.7 + 1.4.
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-0.6f, -0.6f), (0.6f, -0.6f), (-0.6f, 0.6f), (0.6f, 0.6f)])
            tower.Pole(Wood, new(x * 1.15f, y * 1.15f, 0), new(x * 0.9f, y * 0.9f, 3.1f), 0.08f);
        tower.At(0, 0, 1.7f).Box(Wood, 1.5f, 1.5f, 0.5f).At(0, 0, 1.4f).Hip(1.3f, 1.3f, 0.8f, BlueRoof);
    }

    public static void Horses(Model plot, Growth growth)
    {
        var court = House(plot, growth, Gold, Ochre, SunRoof, 4.0f);
        var ring = court.At(1.0f, 1.0f);
        ring.Lathe(Paints.Leaves(Sandstone.Tone(0.4f), 0.4f), 26, new(2.6f, 0), new(2.6f, 0.04f), new(0, 0.04f));
        ring.Lathe(Lawn, 20, new(1.2f, 0.04f), new(1.2f, 0.14f), new(0, 0.14f));
        for (var i = 0; i < 18; i++)
        {
            // Posts stand 20 degrees apart; the last rail asks for step 18, which falls on step 0
            // and closes the fence.
            Vector3 Post(int step, float z) => new(2.55f * MathF.Cos(step * MathF.Tau / 18), 2.55f * MathF.Sin(step * MathF.Tau / 18), z);
            ring.Pole(Linen, Post(i, 0), Post(i, 0.6f), 0.05f).Pole(Linen, Post(i, 0.5f), Post(i + 1, 0.5f), 0.04f);
        }
        if (growth < Growth.Splendid) ring.Tree(Olive, 0.9f, 4);
        else ring.At(0, 0, 0.1f).Box(White, 1.0f, 1.7f, 0.9f).At(0, 0, 0.9f).Beast(growth == Growth.Glorious ? Gold : Brass, Gold, 0.2f, 1.7f);
        for (var i = 0; i < 2; i++)
            ring.At(0, 0, 0, 0.7f + i * 1.5f).At(1.85f, 0).Beast(i == 0 ? DarkWood : Linen, BronzeDark, 0.2f, 1.15f).At(0, -0.05f, 0.62f)
                .Figure(Guard with { Size = 0.85f }, 0);
    }

    /// <summary>Everything round the yard; gives the yard's ground.</summary>
    static Model House(Model plot, Growth growth, Paint sign, Paint wall, Paint roof, float tower)
    {
        var court = plot.Court(7.8f, 7.8f, Earth);
        if (growth == Growth.Humble)
        {
            Shelter(court, sign, roof);
            return court;
        }
        var floors = growth == Growth.Glorious ? 2 : 1;
        Wing(court.At(0, -3.0f), 7.4f, 6, 0.6f, 5.6f, floors, wall, roof);
        if (growth == Growth.Grown)
        {
            court.At(-3.6f, 0.9f, 0, 1).Fence(5.4f);
            Post(court.At(-3.2f, -1.5f), sign);
            return court;
        }
        Wing(court.At(-3.0f, 0.4f, 0, 1), 5.2f, 6, -0.2f, 4.8f, floors, wall, roof);
        var porch = court.At(-3.0f, -3.0f);
        // Wing sets its floors 2.1 apart, so the tower rises by as much: 4.3 becomes 6.4. This
        // must come first, as the roof, shields and statue all measure from the raised value.
        if (floors > 1) tower += 2.1f;
        porch.Box(Cream, 2.2f, 2.2f, tower).At(0, 0, tower).Hip(2.2f, 2.2f, 1.0f, roof);
        porch.At(0, 1.1f, tower - 1.2f).Shield(sign, 0.5f);
        porch.At(1.1f, 0, tower - 1.2f, 1).Shield(sign, 0.5f);
        if (floors > 1) porch.At(0, 0, tower + 1.0f).Statue(Gold, 0.75f);
        return court;
    }

    static void Shelter(Model court, Paint sign, Paint roof)
    {
        var shelter = court.At(0.3f, -2.9f);
        shelter.At(0, -0.6f).Box(Wood, 5.6f, 0.2f, 1.7f);
        for (var i = 0; i < 4; i++) shelter.Pole(Wood, new(-2.6f + i * 1.73f, 0.7f, 0), new(-2.6f + i * 1.73f, 0.7f, 1.6f), 0.1f);
        shelter.At(0, 0, 1.6f).Gable(5.6f, 1.5f, 0.7f, roof, Wood);
        for (var i = 0; i < 3; i++) shelter.At(-1.9f + i * 1.6f, 0.1f).Bench();
        court.At(-3.6f, 0.2f, 0, 1).Fence(7.0f);
        Post(court.At(-3.2f, -2.9f), sign);
    }

    static void Post(Model at, Paint sign) => at.Pole(DarkWood, Vector3.Zero, new(0, 0, 3.4f), 0.11f).At(0, 0.1f, 2.5f).Shield(sign, 0.6f);

    /// <summary>
    /// The shift slides the colonnade along the wall, and row is its length. The back wing runs
    /// from -3.7 to 3.7 but its columns from -2.2 to 3.4, which leaves most of the corner to the
    /// porch.
    /// </summary>
    static void Wing(Model wing, float length, int columns, float shift, float row, int floors, Paint wall, Paint roof)
    {
        for (var floor = 0; floor < floors; floor++)
        {
            var at = wing.At(0, 0, floor * 2.1f);
            at.Box(wall, length, 1.5f, 2.2f);
            at.At(shift, 0.95f).Colonnade(columns, row, floor == 0 ? 2.15f : 2.0f, 0.13f, floor == 0 ? Red : White).At(0, -0.18f, 0.3f)
                .Windows(columns - 1, row - 0.6f, 0.5f, 1.1f);
            if (floor > 0) at.Box(White, length + 0.1f, 2.2f, 0.14f);
        }
        // Floors are 2.1 apart but 2.2 high, so they overlap by 0.1 and the top wall ends at 2.2
        // for one floor and 4.3 for two, where the roof must sit.
        wing.At(0, 0, floors * 2.1f + 0.1f).Gable(length, 1.7f, 0.8f, roof, wall);
    }
}
