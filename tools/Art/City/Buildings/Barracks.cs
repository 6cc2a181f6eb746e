/*
 * Builds the barracks model for one stage of growth. Build lays the court, hands it to Palisade
 * for Humble or to Fort for the later stages, then sets the same guards in either. Parts are
 * placed by chained At calls, each counted from the one before it, with turns in quarter circles.
 * Both layouts pitch their tents through Tent, and Fort calls Quarters once the stage is past
 * Grown. The gate lies on the positive y side, and that side and positive x carry the detail.
 */
using static Tamberlow.Art.City.Figures;
using static Tamberlow.Art.City.Masonry;
using static Tamberlow.Art.City.Stuff;

namespace Tamberlow.Art.City.Buildings;

/// <summary>The barracks: tents behind a palisade, then behind a wall, a fort, and a fort with a keep.</summary>
public static class Barracks
{
    public static void Build(Model plot, Growth growth)
    {
        var court = plot.Court(8.2f, 8.2f, Earth);
        if (growth == Growth.Humble) Palisade(court);
        else Fort(court, growth);
        // Each At starts from the previous guard, so the four stand on a square: (2.4, 1.5), (2.4,
        // 2.2), (1.7, 2.2) and (1.7, 1.5).
        court.At(2.4f, 1.5f).Figure(Guard, 0.1f).At(0, 0.7f).Figure(Guard, 0.1f).At(-0.7f, 0).Figure(Guard, 0.1f).At(0, -0.7f).Figure(Guard, 0.1f);
    }

    static void Palisade(Model court)
    {
        for (var side = 0; side < 4; side++)
            for (var i = 0; i < 25; i++)
            {
                // Leaves the gateway open: stakes 9 to 13 are skipped, so the gap runs from x
                // -1.24 to 0.62, where the gate posts stand.
                if (side == 0 && i is > 8 and < 14) continue;
                // The front and right sides start at 0.9 instead of 1.4, so they hide less of the
                // yard.
                var height = (side is 0 or 1 ? 0.9f : 1.4f) + 0.25f * Noise.Hash(i, side, 4);
                // The first At turns about the middle of the court and the second steps out along
                // the turned axes; one combined At would shift before turning and leave the four
                // sides on one line.
                court.At(0, 0, 0, side).At(-3.72f + i * 0.31f, 3.75f).Lathe(Wood, 6, new(0.15f, 0), new(0.15f, height), new(0, height + 0.3f));
            }
        foreach (var x in (ReadOnlySpan<float>)[-1.25f, 0.65f])
            court.Pole(DarkWood, new(x, 3.75f, 0), new(x, 3.75f, 2.7f), 0.17f).At(x, 3.92f, 0.9f)
                .Panel(Crimson, 0.04f, new(-0.25f, 0.2f), new(0, 0), new(0.25f, 0.2f), new(0.25f, 1.3f), new(-0.25f, 1.3f));
        court.Pole(DarkWood, new(-1.6f, 3.75f, 2.45f), new(1.0f, 3.75f, 2.45f), 0.14f).At(-0.3f, 3.85f, 2.3f).Shield(Crimson, 0.42f);
        for (var i = 0; i < 3; i++) Tent(court.At(-2.1f + i * 2.1f, -2.1f), i == 1 ? Crimson : Linen, 1.35f);
        Tent(court.At(-2.2f, 0.7f), Crimson, 1.2f);
        var post = court.At(2.9f, -2.9f);
        foreach (var x in Both(0.55f)) foreach (var y in Both(0.55f)) post.Pole(Wood, new(x * 1.2f, y * 1.2f, 0), new(x, y, 3.9f), 0.09f);
        // The heights add up along the chain: floor at 2.4, guard at 2.5, roof at 3.9, which is
        // where the four leaning legs end.
        post.At(0, 0, 2.4f).Box(Wood, 1.5f, 1.5f, 0.5f).At(0, 0, 0.1f).Figure(Guard, 0).At(0, 0, 1.4f).Hip(1.3f, 1.3f, 0.8f, Roof);
        court.At(0, 0.5f).Fire(0.28f).At(0.2f, 0, 0).Pole(DarkWood, new(-0.6f, 0, 0.1f), new(0.3f, 0.1f, 0.1f), 0.1f);
        court.At(-0.5f, -0.1f).Banner(Crimson, 3.6f);
        court.At(3.0f, 0.2f).Dummy().At(0, -1.1f).Dummy();
    }

    static void Fort(Model court, Growth growth)
    {
        var isGrown = growth == Growth.Grown;
        // Humble never gets here, so the last arm is Glorious.
        var (height, tower) = growth switch { Growth.Grown => (1.3f, 2.1f), Growth.Splendid => (2.0f, 3.0f), _ => (2.2f, 4.0f) };
        void Wall(float x, float y, float length, float turn)
        {
            var wall = court.At(x, y, 0, turn);
            wall.Box(Rough, length, 0.6f, height, Paving);
            wall.At(0, 0.18f, height).Battlements(Rough, length, 0.34f, 0.3f);
        }
        Wall(0, -3.7f, 7.4f, 0);
        Wall(-3.7f, 0, 7.4f, 1);
        if (isGrown) for (var i = 0; i < 3; i++) Tent(court.At(-2.0f + i * 1.9f, -2.1f), i == 1 ? Crimson : Linen, 1.3f);
        else Quarters(court.At(-0.9f, -2.1f), growth);
        for (var i = 0; i < 3; i++) Tent(court.At(-1.7f + i * 1.6f, 0.75f), i == 1 ? Crimson : Linen, 1);
        // The two front pieces span x 0.3 to 3.7 and -3.6 to -2.2. The gate towers and gatehouse
        // below fill the opening, so their positions must move together.
        Wall(2.0f, 3.7f, 3.4f, 0);
        Wall(-2.9f, 3.7f, 1.4f, 0);
        Wall(3.7f, 0, 7.4f, 1);
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-3.6f, -3.6f), (3.6f, -3.6f), (-3.6f, 3.6f), (3.6f, 3.6f)])
        {
            court.At(x, y).Tower(Rough, 1.3f, tower);
            if (growth == Growth.Glorious)
                court.At(x, y, tower + 0.3f).Box(Rose, 1.0f, 1.0f, 0.7f).At(0, 0, 0.7f).Hip(1.1f, 1.1f, 1.1f).At(0, 0, 1.2f).Ball(Gold, 0.14f, 0.4f);
        }
        foreach (var x in (ReadOnlySpan<float>)[-1.85f, 0.55f])
        {
            // The cloth is 1.5 long and hangs from the height of the corner towers, 0.5 below this
            // tower's top; for Grown it runs from 0.6 to 2.1.
            court.At(x, 3.6f).Tower(Rough, 1.15f, tower + 0.5f).At(0, 0.6f, tower - 1.5f)
                .Panel(Crimson, 0.05f, new(-0.28f, 0.2f), new(0, 0), new(0.28f, 0.2f), new(0.28f, 1.5f), new(-0.28f, 1.5f)).At(0, 0.03f, 0.8f)
                .Disc(Gold, 0.17f);
            court.At(x, 3.6f, tower + 0.5f).Banner(Crimson, 2.2f);
        }
        // The arch stays at least 0.3 below the top of the gatehouse: Grown gets 1.5 under 1.8,
        // while higher walls stop at 1.7.
        court.At(-0.65f, 3.6f).Box(Rough, 1.3f, 0.7f, height + 0.5f).At(0, 0.35f).Arch(0.9f, MathF.Min(1.7f, height + 0.2f));
    }

    static void Quarters(Model house, Growth growth)
    {
        house.Box(Rose, 4.6f, 1.9f, 2.4f).At(0, 0.95f, 0.2f).Windows(5, 4.4f, 0.4f, 1.2f);
        if (growth == Growth.Splendid)
        {
            house.At(0, 0, 2.4f).Hip(4.6f, 1.9f, 1.0f, OldRoof);
            return;
        }
        // The last At undoes the step to the front wall and climbs to 2.4 + 0.4 + 1.1 = 3.9, the
        // top of the second floor, where the keep also starts.
        house.At(0, 0, 2.4f).Box(Rose, 4.6f, 1.9f, 1.5f).At(0, 0.95f, 0.4f).Windows(5, 4.4f, 0.4f, 0.8f).At(0, -0.95f, 1.1f).Hip(4.6f, 1.9f, 1.0f);
        var keep = house.At(-0.6f, -0.1f, 3.9f);
        keep.Box(Ashlar, 1.7f, 1.7f, 2.2f).At(0, 0.85f, 0.9f).Shield(Crimson, 0.5f);
        keep.At(0.85f, 0, 0.9f, 1).Shield(Crimson, 0.5f);
        keep.At(0, 0, 2.2f).Hip(1.7f, 1.7f, 1.2f).At(0, 0, 1.2f).Banner(Crimson, 1.8f);
    }

    static void Tent(Model at, Paint cloth, float size)
    {
        // The size scales all that follows, so the measures below hold for a tent of size 1. The
        // door flap at 0.63 sits just outside half the width of 1.25.
        var tent = at.At(0, 0, 0, 0, size);
        tent.Roof(cloth, Linen, 1.25f, 1.35f, 1.1f, 1.15f).At(0.63f, 0, 0, 1).Panel(DarkWood, 0.02f, new(-0.25f, 0), new(0.25f, 0), new(0, 0.7f));
    }
}
