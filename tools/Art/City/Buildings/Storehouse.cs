/*
 * Models a storehouse that gains barns, goods and gear as it grows. Build sets the barns side by
 * side in a loop, props the outer wall of the last one, then has Goods fill the yard and picks
 * Barnyard, Silo or Crane by stage. The helpers add to the court's model and return nothing. Their
 * places are fixed numbers in the court's frame, so moving a barn means checking them too.
 */
using static Tamberlow.Art.City.Stuff;

namespace Tamberlow.Art.City.Buildings;

/// <summary>The stores: one barn, two, three with a crane, and three high ones with silos.</summary>
public static class Storehouse
{
    public static void Build(Model plot, Growth growth)
    {
        var court = plot.Court(7.4f, 7.4f, Earth);
        // With stages numbered 0 to 3 this gives 1, 2, 3 and 3 barns: Glorious builds higher
        // instead of wider.
        var aisles = Math.Min((int)growth + 1, 3);
        for (var i = 0; i < aisles; i++)
        {
            var height = growth < Growth.Glorious ? 2.0f : i == 1 ? 4.4f : 3.1f;
            // Barns are 2.16 wide at a pitch of 2.2, which leaves a seam of 0.04 between
            // neighbours.
            var aisle = court.At(-2.2f + i * 2.2f, -0.9f);
            aisle.Box(growth == Growth.Humble ? Wood : Sand, 2.16f, 4.6f, height).At(0, 0, height)
                .GableFront(1.9f, 4.6f, 1.0f, growth == Growth.Humble ? Straw : i == 1 ? SunRoof : OldRoof, Ochre);
            aisle.At(0, 2.3f).Arch(1.1f, 1.55f).At(0, 0.15f, height + 0.35f).Disc(DarkWood, 0.2f, 0.06f);
            if (growth == Growth.Humble) continue;
            aisle.At(1.1f, 2.4f).Box(Rough, 0.3f, 0.4f, height - 0.1f);
            if (growth < Growth.Glorious) continue;
            aisle.At(0, 2.3f, 2.1f).Windows(2, 1.5f, 0.36f, 0.7f);
            aisle.At(0, 2.6f, height + 1.1f).Ball(Gold, 0.16f, 0.4f);
            // The middle barn is 4.4 high beside neighbours of 3.1, so its side windows at 3.2 +
            // 0.1 = 3.3 clear their walls. The second At steps back from the front wall to the
            // side wall, 2.16 / 2 = 1.08 from the centre.
            if (i == 1) aisle.At(0, 2.3f, 3.2f).Windows(2, 1.5f, 0.36f, 0.7f).At(1.08f, -2.3f, 0.1f, 1).Windows(4, 4.2f, 0.36f, 0.7f);
        }
        // This is the free side of the last barn: x 1.1 with two barns, 3.3 with three.
        var wall = court.At(-1.1f + (aisles - 1) * 2.2f, 0);
        for (var i = 0; i < 3 && growth > Growth.Humble; i++)
            wall.At(0, -2.3f + i * 1.5f).Box(Rough, 0.35f, 0.35f, growth == Growth.Glorious ? 2.7f : 1.6f);
        Goods(court, growth);
        if (growth == Growth.Humble) Barnyard(court);
        // From Splendid on, the third barn takes this ground.
        if (growth == Growth.Grown) Silo(court.At(2.5f, -1.6f), Straw, 2.4f);
        if (growth >= Growth.Splendid) Crane(court);
        if (growth == Growth.Glorious) court.People((0.4f, 3.4f, 2.5f), (1.0f, 3.5f, 1), (-1.4f, 2.2f, 0.4f));
    }

    static void Goods(Model court, Growth growth)
    {
        // Integer division picks the row and the remainder the column: sack 7 lies in column 1,
        // row 2.
        for (var i = 0; i < 9; i++) court.At(-3.1f + i % 3 * 0.5f, 2.2f + i / 3 * 0.42f).Sack(0.26f);
        if (growth == Growth.Humble) return;
        for (var i = 0; i < 4; i++) court.At(-2.9f + i % 2 * 0.5f, 2.4f + i / 2 * 0.4f, 0.4f).Sack(0.26f);
        for (var i = 0; i < 8; i++) court.At(-0.5f + i % 4 * 0.42f, 2.4f + i / 4 * 0.45f).Amphora(0.85f);
        if (growth == Growth.Grown) return;
        // Four crates fill a square of two by two; the fifth comes round to the first place again
        // and is lifted by 0.47 to stand on top.
        for (var i = 0; i < 5; i++) court.At(2.0f + i % 2 * 0.62f, 2.1f + i / 2 % 2 * 0.62f, i == 4 ? 0.47f : 0).Crate();
    }

    static void Barnyard(Model court)
    {
        for (var i = 0; i < 6; i++)
            court.At(0.6f + i % 3 * 0.9f, -2.4f + i / 3 * 0.9f).Lathe(Straw, 10, new(0.42f, 0), new(0.42f, 0.6f), new(0, 0.95f));
        court.At(1.6f, 1.2f, 0, 0.6f).Cart(0.1f).At(0, 1.6f).Beast(Paints.Plain(Palette.MarbleShade.Tone(-0.25f)), DarkWood, 0.1f, 1.1f);
        court.At(0.2f, 2.6f, 0, 2.6f).Figure(new(Skin, Ochre, Teal, Arm: 1.4f), 0.2f);
    }

    static void Silo(Model at, Paint roof, float height) =>
        at.Lathe(Sand, 16, new(1.1f, 0), new(1.1f, height)).At(0, 0, height).Lathe(roof, 16, new(1.4f, -0.1f), new(0, 1.3f)).At(0, 0, 1.2f)
            .Ball(Gold, 0.14f, 0.3f);

    /// <summary>
    /// The poles meet at (3.0, 2.7, 3.0), and the rope hangs from the jib's tip at (1.7, 3.1, 3.5).
    /// These points are repeated, so a move must change each copy, and the crate below as well.
    /// </summary>
    static void Crane(Model court) => court
        .Pole(Wood, new(3.3f, 3.1f, 0), new(3.0f, 2.7f, 3.0f), 0.08f).Pole(Wood, new(2.6f, 3.2f, 0), new(3.0f, 2.7f, 3.0f), 0.08f)
        .Pole(Wood, new(3.0f, 2.7f, 3.0f), new(1.7f, 3.1f, 3.5f), 0.07f).Pole(Linen, new(1.7f, 3.1f, 3.5f), new(1.7f, 3.1f, 1.9f), 0.025f)
        .At(1.7f, 3.1f, 1.5f).Crate(0.5f);
}
