/*
 * Models a caravan rest that grows from two tents among palms into a walled court with domed
 * towers. Build adds Wing and Turret by stage, then places the tents and guests that are there
 * from the start. Palms, basin and fountain come last and depend on which ground the walls leave
 * free. The helpers draw around the frame they are given, so position and turn are the caller's
 * business.
 */
using static Tamberlow.Art.City.Stuff;
using static Tamberlow.Art.Palette;

namespace Tamberlow.Art.City.Buildings;

/// <summary>The caravans' rest: two tents, a wall behind them, domes on the wall, and gold round the domes.</summary>
public static class Trading
{
    public static void Build(Model plot, Growth growth)
    {
        var court = plot.Court(8, 8, Earth);
        if (growth >= Growth.Grown) Wing(court.At(0, -3.1f), 7.4f, 1.5f, 6);
        if (growth >= Growth.Splendid)
        {
            // The turn of 1 runs this wing along the y side, so that it meets the back wing in the
            // corner at (-3.1, -3.1).
            Wing(court.At(-3.1f, 0.4f, 0, 1), 5.5f, 1.5f, 4);
            var isGlorious = growth == Growth.Glorious;
            // Turrets start at 2.3, the height of the box in Wing; the two numbers must change
            // together.
            Turret(court.At(-3.1f, -3.1f, 2.3f), isGlorious ? 3.4f : 1.4f, isGlorious);
            Turret(court.At(3.0f, -3.1f, 2.3f), isGlorious ? 1.7f : 0.9f, isGlorious);
            if (isGlorious) Turret(court.At(-3.1f, 3.0f, 2.3f), 0.9f, isGlorious);
        }
        Tent(court.At(-0.9f, -0.7f), GoldStripes, growth == Growth.Humble ? 1.3f : 1);
        Tent(court.At(2.3f, -0.5f), TealStripes, 1);
        Guests(court);
        if (growth < Growth.Glorious) court.Palm(-3.2f, 3.5f, 3.0f).Palm(0.8f, 0.9f, 2.6f);
        // From Grown on, the back wing covers y -3.85 to -2.35, where these palms and the basin
        // stand.
        if (growth == Growth.Humble) court.Palm(-3.0f, -2.6f, 3.2f).Palm(-2.2f, -3.2f, 2.5f).At(1.2f, -2.9f).Basin(0.9f);
        // The fountain takes the place of the palm at (0.8, 0.9), which is left out at this stage.
        if (growth == Growth.Glorious) court.At(0.7f, 1.0f).Fountain(0.8f);
    }

    static void Wing(Model wing, float length, float depth, int arches)
    {
        wing.Box(Ochre, length, depth, 2.3f).At(0, 0, 2.3f).Battlements(Ochre, length, depth, 0.28f);
        wing.At(0, depth / 2).Arcade(arches, length - 0.4f, 1.75f, Rose);
    }

    static void Turret(Model at, float height, bool isGolden)
    {
        at.Box(Ochre, 1.5f, 1.5f, height).At(0, 0, height).Dome(Teal, 0.78f, 0.95f).At(0, 0, 0.9f).Ball(Gold, 0.14f, 0.4f);
        if (!isGolden) return;
        // Arches go on the two faces turned towards the camera, +y and +x.
        at.At(0, 0.75f, height - 0.85f).Arch(0.6f, 0.65f, Gold);
        at.At(0.75f, 0, height - 0.85f, 1).Arch(0.6f, 0.65f, Gold);
        at.At(0, 0, height - 1.05f).Box(Gold, 1.6f, 1.6f, 0.12f);
        // The ring's inner radius of 0.78 is the dome's own, so it closes round the foot of the
        // dome.
        at.At(0, 0, height).Lathe(Gold, 16, new(0.86f, 0), new(0.86f, 0.16f), new(0.78f, 0.16f)).At(0, 0, 1.1f).Ball(Gold, 0.22f, 0.36f);
    }

    static void Tent(Model at, Paint cloth, float size)
    {
        // Scaling the frame makes cloth, opening and ball grow together: at 1.3 the 1.7 wide tent
        // becomes 2.21.
        var tent = at.At(0, 0, 0, 0, size);
        tent.Box(Linen, 1.7f, 1.7f, 0.95f).At(0, 0, 0.95f).Roof(cloth, cloth, 2.1f, 2.1f, 1.15f, 0).At(0, 0, 1.1f).Ball(Gold, 0.12f, 0.3f);
        // The wall ends at 1.7 / 2 = 0.85; the dark opening lies 0.01 before it so that it is not
        // swallowed.
        tent.At(0, 0.86f).Panel(Paints.Recess(0.9f), 0.02f, new(-0.4f, 0), new(0.4f, 0), new(0, 0.9f));
    }

    static void Guests(Model court)
    {
        for (var i = 0; i < 3; i++)
            court.At(-1.5f + i * 1.3f, 2.5f).Box(i == 1 ? TealStripes : i == 0 ? RedStripes : GoldStripes, 0.95f, 1.5f, 0.06f);
        court.At(2.7f, 2.0f, 0, 0.6f).Beast(Paints.Plain(Sandstone), DarkWood, 0.1f, 1.25f).At(0, 0, 0.85f).Box(Crimson, 0.6f, 0.6f, 0.25f);
        court.At(3.1f, 3.2f, 0, 0.4f).Beast(Paints.Plain(MarbleShade.Tone(-0.25f)), DarkWood, 0.4f, 1.1f).At(0, 0, 0.8f).Box(Gold, 0.55f, 0.6f, 0.3f);
        // Offsets add up along the chain: the goods stand at (-1.4, 2.2), (-1.1, 2.7), (-0.1, 2.4)
        // and (1.2, 2.6).
        court.At(-1.4f, 2.2f).Amphora().At(0.3f, 0.5f).Amphora(0.5f, Teal).At(1.0f, -0.3f).Crate(0.45f).At(1.3f, 0.2f).Sack(0.22f);
        court.At(1.5f, 3.3f, 0, 0.3f).Figure(new(Skin, Gold, Crimson, Helmet: Linen, Long: true), 0).At(-1.7f, 0.1f, 0, 3)
            .Figure(new(Skin, Teal, Ochre, Helmet: Crimson, Long: true), 0);
    }
}
