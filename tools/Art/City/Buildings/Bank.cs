/*
 * Models the treasury in four stages of growth. Build puts a strongroom or a hall on the court and
 * then adds guards, chests and pillars, more of them the further it has grown. Hall stacks its
 * storeys from the ground up and hands the top of its roof to Riches. Places are relative to the
 * At before them, so heights add up along a chain, and a part that grows taller needs a new offset
 * for what stands on it.
 */
using static Tamberlow.Art.City.Figures;
using static Tamberlow.Art.City.Masonry;
using static Tamberlow.Art.City.Stuff;

namespace Tamberlow.Art.City.Buildings;

/// <summary>The treasury: a strongroom with a table, a hall behind a coin, coins on its roof, and a second floor of them.</summary>
public static class Bank
{
    public static void Build(Model plot, Growth growth)
    {
        var court = plot.Court(7.2f, 7.2f);
        if (growth == Growth.Humble) Strongroom(court);
        else Hall(court, growth);
        // The second guard is placed from the first: -1.3 + 2.6 puts him at 1.3, as far from the
        // middle on the other side.
        court.At(-1.3f, 2.8f).Figure(Guard, 0).At(2.6f, 0).Figure(Guard, 0);
        Chest(court.At(-2.4f, 2.9f));
        // The comparisons rely on Growth being declared in order of size. There is one chest at
        // first, two from Splendid on and three at Glorious.
        if (growth >= Growth.Splendid) Chest(court.At(2.5f, 2.9f));
        if (growth < Growth.Glorious) return;
        foreach (var x in Both(3.1f)) court.At(x, 2.4f).Pillar(1.9f);
        Chest(court.At(0, 3.2f));
    }

    static void Strongroom(Model court)
    {
        var room = court.At(-0.6f, -0.9f);
        room.Box(Rough, 4.0f, 3.6f, 0.6f).At(0, 0, 0.6f).Box(Ashlar, 3.6f, 3.2f, 1.9f).At(0, 0, 1.9f).Hip(3.6f, 3.2f, 0.9f, OldRoof);
        room.At(-0.6f, 1.6f, 0.6f).Door(0.9f, 1.4f, BronzeDark);
        room.At(1.8f, 0, 1.1f, 1).Windows(2, 2.6f, 0.3f, 0.7f);
        room.At(0.95f, 1.62f, 0.95f).Coin(0.55f);
        // The table is turned, so its length runs along y and the step of 0.3 brings it to x 2.5,
        // where the coins are laid at its height of 0.6.
        court.At(2.2f, 1.4f, 0, 1).At(0, 0.3f).Box(Wood, 1.5f, 0.7f, 0.6f).At(0, -0.6f).Awning(GoldStripes, 1.9f, 1.4f, 1.9f);
        // The remainder gives the five piles heights of 0.10, 0.18, 0.26, 0.10 and 0.18.
        for (var i = 0; i < 5; i++)
            court.At(2.5f, 0.95f + i * 0.22f, 0.6f).Lathe(Gold, 8, new(0.09f, 0), new(0.09f, 0.1f + 0.08f * (i % 3)), new(0, 0.1f + 0.08f * (i % 3)));
        court.People((1.5f, 1.4f, 1), (3.3f, 1.5f, 3));
    }

    static void Hall(Model court, Growth growth)
    {
        court.At(0, -0.5f).Box(Rough, 5.6f, 5.0f, 0.7f);
        var hall = court.At(0, -0.5f, 0.7f);
        hall.Box(Ashlar, 5.2f, 4.6f, 2.3f);
        hall.At(0, 0, 2.3f).Box(White, 5.6f, 5.0f, 0.22f);
        foreach (var x in Both(1.9f))
            hall.At(x, 2.3f, 0.5f).Window(0.5f, 1.0f).At(0, 0.1f, 0.3f).Box(Brass, 0.6f, 0.05f, 0.08f);
        hall.At(2.6f, 0, 0.5f, 1).Windows(3, 4.2f, 0.5f, 1.0f);
        hall.At(0, 2.3f, -0.1f).Coin(1.05f);
        // The wide gap between -1.25 and 1.25 leaves room for the large coin, which is 2.1 across;
        // the windows at 1.9 sit in the outer gaps.
        foreach (var x in (ReadOnlySpan<float>)[-2.45f, -1.25f, 1.25f, 2.45f]) hall.At(x, 2.3f).Box(White, 0.3f, 0.16f, 2.3f);
        foreach (var y in (ReadOnlySpan<float>)[-2.1f, -0.7f, 0.7f, 2.1f]) hall.At(2.6f, y).Box(White, 0.16f, 0.3f, 2.3f);
        // Walls of 2.3 and a ledge of 0.22 make 2.52.
        var roof = hall.At(0, 0, 2.52f);
        if (growth == Growth.Glorious)
        {
            foreach (var x in Both(2.5f)) foreach (var y in Both(2.2f)) roof.At(x, y).Amphora(0.9f, Gold);
            roof.Box(Ashlar, 4.4f, 3.8f, 1.7f).At(0, 1.9f, 0.4f).Windows(5, 4.0f, 0.4f, 0.9f);
            roof.At(2.2f, 0, 0.4f, 1).Windows(4, 3.4f, 0.4f, 0.9f);
            // From here on the roof means the top of the second floor, so that both the hip and
            // the riches land there. What belongs to the floor itself has to be placed before
            // this.
            roof = roof.At(0, 0, 1.7f);
            roof.Hip(4.4f, 3.8f, 0.9f, GoldRoof);
        }
        else roof.Hip(4.9f, 4.3f, 1.0f, OldRoof);
        if (growth >= Growth.Splendid) Riches(roof.At(0, 0, 0.48f));
    }

    /// <summary>Five coins as large as wheels, and one that stands on them.</summary>
    static void Riches(Model top)
    {
        // Set in at 0.48, the block ends 1.03 above the foot of the roof, just over the peak of
        // 1.0 or 0.9, and so gives the coins a level base.
        top.Box(White, 2.1f, 2.1f, 0.55f);
        for (var i = 0; i < 5; i++)
            top.At(0.04f * (i % 2), 0.03f * (i % 3), 0.55f + i * 0.22f)
                .Lathe(i % 2 == 0 ? Gold : Brass, 26, new(0.82f, 0), new(0.82f, 0.2f), new(0, 0.2f));
        // A disc stands on its lowest point, so each smaller one is lifted by the difference of
        // the radii to share the centre: 0.14 + 0.96 = 1.1. The pile ends at 1.63, and the coin at
        // 1.6 sinks in a little.
        var coin = top.At(0, 0, 1.6f, 0.15f).Disc(Brass, 1.1f, 0.24f).At(0, 0.24f, 0.14f).Disc(Gold, 0.96f, 0.04f).At(0, 0.04f, 0.16f)
            .Disc(Brass, 0.8f, 0.03f).At(0, 0.03f, 0.06f).Disc(Gold, 0.74f, 0.03f);
        // Two squares of about the same size, one standing on its corner (0.44 times the root of 2
        // is 0.62), make a star with eight points around height 0.44.
        coin.At(0, 0.03f, 0.28f).Panel(Brass, 0.05f, new(-0.44f, 0), new(0.44f, 0), new(0.44f, 0.88f), new(-0.44f, 0.88f))
            .Panel(Brass, 0.06f, new(0, -0.18f), new(0.62f, 0.44f), new(0, 1.06f), new(-0.62f, 0.44f)).At(0, 0.04f, 0.24f).Disc(Gold, 0.2f);
    }

    /// <summary>The sign on the wall: a coin with a star.</summary>
    static void Coin(this Model at, float radius)
    {
        at.Disc(White, radius, 0.1f).At(0, 0.04f, radius * 0.12f).Disc(Brass, radius * 0.88f, 0.12f).At(0, 0.08f, radius * 0.19f)
            .Disc(Gold, radius * 0.7f, 0.12f);
        for (var i = 0; i < 3; i++)
        {
            // Three bars through the middle, at 0, 60 and 120 degrees, give six points. They lie
            // at 0.26, just before the front of the gold disc at 0.04 + 0.08 + 0.12 = 0.24.
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 3);
            var reach = radius * 0.48f;
            var middle = radius * 0.98f;
            at.Pole(BronzeDark, new(cos * reach, 0.26f, middle + sin * reach), new(-cos * reach, 0.26f, middle - sin * reach), radius * 0.057f);
        }
    }

    static void Chest(Model at)
    {
        // The ball starts below the rim at 0.45, so that it looks like a heap of gold in the
        // chest.
        at.Box(DarkWood, 0.95f, 0.6f, 0.45f, Gold).At(0, 0, 0.4f).Ball(Gold, 0.34f, 0.4f);
        at.At(0, 0.28f, 0.1f).Box(Brass, 0.2f, 0.1f, 0.25f);
    }
}
