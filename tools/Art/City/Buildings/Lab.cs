/*
 * Draws a place of study on a square lawn with crossing paths. Build picks the hall by growth,
 * then adds the same hedge, trees and figure round it. Pavilion, Study and Academy each set their
 * hall a little back from the middle and build it from the floor up, so each height depends on
 * those beneath it. Sphere tops both Study and Academy, at a size the caller chooses.
 */
using System.Numerics;
using static Tamberlow.Art.City.Figures;
using static Tamberlow.Art.City.Stuff;
using static Tamberlow.Art.Palette;

namespace Tamberlow.Art.City.Buildings;

/// <summary>Where scholars think: under a roof on five posts, in a round room, among columns, and between two towers for the stars.</summary>
public static class Lab
{
    public static void Build(Model plot, Growth growth)
    {
        var court = plot.Court(7.4f, 7.4f, Lawn);
        court.Box(Paving, 1.5f, 7.4f, 0.03f).Box(Paving, 7.4f, 1.5f, 0.03f);
        if (growth == Growth.Humble) Pavilion(court);
        else if (growth == Growth.Grown) Study(court);
        else Academy(court, growth);
        court.At(-2.6f, 2.8f).Hedge(1.6f).At(0, 0.4f).Figure(Citizen with { Long = true }, 0);
        court.At(2.7f, 2.8f).Lathe(White, 12, new(0.5f, 0), new(0.35f, 0.7f), new(0.6f, 0.75f), new(0, 0.8f))
            .Pole(Brass, new(0, 0, 0.75f), new(-0.3f, -0.3f, 1.2f), 0.04f);
        // Each tree is placed from the one before, so the three stand at (3.1, -2.9), (-3.1, -2.6)
        // and (-3.0, 1.8); moving the first moves them all.
        court.At(3.1f, -2.9f).Cypress(2.9f).At(-6.2f, 0.3f).Cypress(2.7f).At(0.1f, 4.4f).Cypress(2.0f);
        court.At(3.0f, 1.0f).Bush(OliveShade).At(-0.1f, -1.9f).Bush(OliveShade, 0.42f);
    }

    static void Pavilion(Model court)
    {
        var hall = court.At(-0.2f, -0.6f);
        hall.Lathe(White, 20, new(1.9f, 0), new(1.9f, 0.2f), new(0, 0.2f));
        // Six posts stand 60 degrees apart; the offset of 0.35, or 31.5 degrees, keeps the front
        // open.
        for (var i = 0; i < 6; i++) hall.At(0, 0, 0.2f, i * 2 / 3f + 0.35f).At(0, 1.5f).Column(1.9f, 0.11f, Wood);
        hall.At(0, 0, 2.1f).Lathe(BlueRoof, 20, new(2.1f, 0), new(0, 1.4f)).At(0, 0, 1.3f).Ball(Gold, 0.18f, 0.4f);
        hall.At(0, -0.4f, 0.2f).Box(Wood, 1.3f, 0.4f, 1.2f).At(0, 0.22f, 0.3f).Windows(3, 1.2f, 0.24f, 0.6f);
        hall.At(0.2f, 0.6f, 0.2f).Figure(new(Skin, Linen, Teal, Arm: 2.2f, Long: true), 0);
        for (var i = 0; i < 4; i++)
            court.At(-1.3f + i * 0.85f, 1.9f + 0.25f * (i % 2), 0, 2).Figure(new(Skin, i % 2 == 0 ? Ochre : Rose, Cream, Size: 0.85f), 0);
    }

    static void Study(Model court)
    {
        var hall = court.At(-0.2f, -0.6f);
        hall.Lathe(White, 24, new(2.3f, 0), new(2.3f, 0.25f), new(0, 0.25f)).At(0, 0, 0.25f).Drum(Ochre, 1.9f, 2.2f);
        // The wall is round and the door flat: 0.4 to either side, half the door's width, a wall
        // of radius 1.9 has curved back to about 1.86, so the door's edges meet it there.
        hall.At(0, 0, 0.25f).At(0, 1.86f).Door(0.8f, 1.5f, Teal);
        foreach (var turn in (ReadOnlySpan<float>)[-0.5f, 0.45f, 0.9f, 1.35f]) hall.At(0, 0, 0.9f, turn).At(0, 1.88f).Window(0.42f, 0.8f);
        hall.At(0, 0, 2.45f).Lathe(BlueRoof, 28, new(2.3f, 0), new(0.5f, 1.3f), new(0, 1.4f)).At(0, 0, 1.3f).Sphere(0.6f);
    }

    static void Academy(Model court, Growth growth)
    {
        var hall = court.At(-0.2f, -0.6f);
        hall.Lathe(White, 28, new(2.9f, 0), new(2.9f, 0.2f), new(2.65f, 0.2f), new(2.65f, 0.4f), new(0, 0.4f));
        hall.At(0, 0, 0.4f).Drum(Ochre, 1.9f, 2.4f);
        for (var i = 0; i < 14; i++)
            hall.At(0, 0, 0.4f, i * 4 / 14f).At(0, 2.35f).Column(2.2f, 0.15f);
        hall.At(0, 0, 0.4f).At(0, 1.86f).Door(0.8f, 1.6f, Teal);
        hall.At(0, 0, 0.4f, 1).At(0, 1.86f, 0.5f).Window(0.5f, 0.9f);
        hall.At(0, 0, 2.6f).Lathe(White, 28, new(2.65f, 0), new(2.65f, 0.25f), new(2.2f, 0.5f), new(0, 0.5f));
        if (growth == Growth.Glorious)
        {
            hall.At(0, 0, 3.05f).Drum(White, 2.0f, 1.5f);
            for (var i = 0; i < 12; i++) hall.At(0, 0, 3.25f, i / 3f + 0.1f).At(0, 2.0f).Arch(0.5f, 0.95f, Gold);
            foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-2.8f, 2.0f), (2.7f, -2.1f)]) Observatory(court.At(x, y));
            court.People((0.4f, 3.2f, 2), (1.0f, 3.3f, 3), (3.3f, 0.2f, 3));
            // Moves the place up by the height of the second drum, so the two roof lines below
            // serve both cases: the dome starts at 3.35, or at 4.85 with the drum.
            hall = hall.At(0, 0, 1.5f);
        }
        hall.At(0, 0, 3.05f).Lathe(BlueRoof, 28, new(2.2f, 0), new(2.2f, 0.3f));
        hall.At(0, 0, 3.35f).Dome(Paints.Ribs(Aegean, 0.8f), 2.05f, 1.35f).At(0, 0, 1.2f).Sphere(growth == Growth.Glorious ? 1.4f : 1);
    }

    static void Observatory(Model at)
    {
        at.Drum(Ochre, 0.8f, 3.0f).At(0, 0.78f).Door(0.5f, 1.1f, Teal);
        at.At(0, 0, 1.8f, 0.5f).At(0, 0.78f).Window(0.3f, 0.6f);
        at.At(0, 0, 3.0f).Dome(Teal, 0.86f, 0.8f).At(0, 0, 0.75f).Ball(Gold, 0.14f, 0.5f);
    }

    /// <summary>The rings of heaven round the earth.</summary>
    static void Sphere(this Model at, float size)
    {
        // The centre goes up by 0.8 of the size, and the axis reaches 0.8 down in the scaled
        // place, so its foot touches the given point at any size.
        var sphere = at.At(0, 0, 0.8f * size, 0, size);
        sphere.Pole(Brass, new(0, 0, -0.8f), new(0, 0, 1.0f), 0.05f).At(0, 0, -0.26f).Ball(Gold, 0.28f, 0.52f);
        for (var ring = 0; ring < 3; ring++)
            for (var i = 0; i < 20; i++)
            {
                // These angles are in radians, not in the quarter turns of At.
                var tilt = Matrix4x4.CreateFromYawPitchRoll(0, ring * 1.05f + 0.4f, ring * 0.9f);
                // 0.31416 is about a twentieth of a full circle, so the end of the last piece,
                // step 20, falls on step 0 and closes the ring.
                Vector3 Rim(int step) => Vector3.Transform(0.85f * new Vector3(MathF.Cos(step * 0.31416f), MathF.Sin(step * 0.31416f), 0), tilt);
                sphere.Pole(ring == 1 ? Gold : Brass, Rim(i), Rim(i + 1), 0.055f);
            }
    }
}
