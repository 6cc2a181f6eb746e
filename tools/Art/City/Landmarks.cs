/*
 * Builds the monuments a city can earn, each as a method that stacks solids on a Model, and draws
 * doves flat on a canvas. All maps a picture's name to its builder, so a caller needs only the
 * name. Places are relative: At moves, then turns in quarter circles, then scales, and heights are
 * mostly sums of the pieces below, so changing one piece means moving what rests on it. The sides
 * towards the viewer are those of larger x and y, and much decoration is put only there. Horses,
 * Giant and Standard serve as parts or variants of other entries.
 */
using System.Numerics;
using SkiaSharp;
using static Tamberlow.Art.City.Masonry;
using static Tamberlow.Art.City.Stuff;
using static Tamberlow.Art.Palette;

namespace Tamberlow.Art.City;

/// <summary>What a grown city gives itself beside its buildings, one work after the other.</summary>
public static class Landmarks
{
    /// <summary>
    /// Keys ending in _near reuse the same builders, enlarged or set on a tower. Variants differ
    /// only in arguments, so a change to a builder shows in each of its entries.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, Action<Model>> All = new Dictionary<string, Action<Model>>
    {
        ["landmark_Lamps"] = Lamp, ["landmark_Gardens"] = Gardens, ["landmark_Aqueduct"] = Aqueduct, ["landmark_Aqueduct_end"] = CastleOfWater,
        ["landmark_Colossus"] = at => Colossus(at, Paints.Plain(Bronze.Tone(0.1f)), Brass),
        ["landmark_Colossus_gold"] = at => Colossus(at, Gold, Paints.Plain(BronzeLight.Tone(0.35f))),
        ["landmark_Heroes"] = Hero, ["landmark_Theatre"] = Theatre, ["landmark_Sundial"] = Sundial,
        ["landmark_Mausoleum"] = Mausoleum, ["landmark_Terraces"] = HangingGardens, ["landmark_Lions"] = Lion, ["landmark_Helmets"] = Helmet,
        ["landmark_Arch_1"] = at => Arch(at, 1), ["landmark_Arch_2"] = at => Arch(at, 2), ["landmark_Arch_3"] = at => Arch(at, 3),
        ["landmark_Lamps_near"] = at => { Lamp(at.At(0, 0, 0, 0, 3.4f)); Lamp(at.At(-1.5f, -2.6f, 0, 0, 2.4f)); },
        ["landmark_Heroes_near"] = at => Hero(at.At(0, 0, 0, 0, 3.4f)),
        ["landmark_Standards_near"] = at => Standard(at.Tower(Sand, 1.9f, 2.9f), 0.3f),
        ["landmark_Helmets_near"] = at => Helmet(at.Tower(Sand, 1.9f, 2.9f)),
        ["landmark_Lions_near"] = at => Lion(at.At(0, 0, 0, 0, 2)),
    };

    /// <summary>One beat of the wings of a dove that flies to the right, or one step of it.</summary>
    public static void Dove(SKCanvas canvas, float beat)
    {
        // One beat runs from 0 to 1 and ends where it began, so pictures can loop. Lift is 1 at
        // 0.25 and -1 at 0.75.
        var lift = MathF.Sin(MathF.Tau * beat);
        using var body = new SKPaint { Color = Marble.Tone(0.4f), IsAntialias = true };
        using var shade = new SKPaint { Color = MarbleShade.Tone(0.1f), IsAntialias = true };
        void Wing(float x, float reach, SKPaint paint)
        {
            using var outline = new SKPathBuilder();
            outline.MoveTo(x + 5, 0);
            outline.QuadTo(x + 3, -reach * 0.6f, x - 5, -reach);
            outline.QuadTo(x - 8, -reach * 0.35f, x - 6, 1);
            outline.Close();
            using var wing = outline.Detach();
            canvas.DrawPath(wing, paint);
        }
        // The far wing is drawn before the body and the near one after it, which gives depth. On a
        // canvas y grows downwards, so a positive reach lifts the tip: the near wing goes from 16
        // above to 14 below.
        Wing(2, 13 * lift + 2, shade);
        canvas.DrawOval(0, 0, 9, 3.4f, body);
        canvas.DrawCircle(9, -1.8f, 2.8f, body);
        using var tail = new SKPathBuilder();
        tail.MoveTo(-6, -1.5f);
        tail.LineTo(-15, -2.5f);
        tail.LineTo(-14, 2.5f);
        tail.Close();
        using var feathers = tail.Detach();
        canvas.DrawPath(feathers, shade);
        using var beak = new SKPaint { Color = Terracotta, IsAntialias = true };
        canvas.DrawCircle(12, -1.2f, 1.1f, beak);
        Wing(0, 15 * lift + 1, body);
    }

    /// <summary>The flock as it is announced.</summary>
    public static void Doves(SKCanvas canvas)
    {
        ReadOnlySpan<(float, float, float, float)> flock = [(20, 20, 5, 0.2f), (-62, -52, 3.2f, 0.8f), (66, -78, 2.6f, 0.05f), (-70, 60, 2.4f, 0.3f)];
        foreach (var (x, y, size, beat) in flock)
        {
            canvas.Save();
            // Moved before it is scaled, so the offset is not multiplied by the size; Restore then
            // sends the next dove back to the common origin.
            canvas.Translate(x, y);
            canvas.Scale(size);
            Dove(canvas, beat);
            canvas.Restore();
        }
    }

    static void Lamp(Model at)
    {
        at.Box(White, 0.36f, 0.36f, 0.2f).Pole(BronzeDark, new(0, 0, 0.2f), new(0, 0, 1.7f), 0.055f);
        // The bowl starts at 1.65, hiding the end of the pole at 1.7. A lathe takes radius and
        // height pairs, and the last point at radius 0 closes the top. The fire begins 0.04 below
        // the rim.
        at.At(0, 0, 1.65f).Lathe(Brass, 8, new(0.06f, 0), new(0.24f, 0.2f), new(0, 0.2f)).At(0, 0, 0.16f).Fire(0.17f);
    }

    /// <summary>Somebody whom the city has to thank.</summary>
    static void Hero(Model at)
    {
        at.Box(White, 0.72f, 0.72f, 0.16f).At(0, 0, 0.16f).Box(Ashlar, 0.56f, 0.56f, 0.8f).At(0, 0, 0.8f).Box(White, 0.68f, 0.68f, 0.12f)
            .At(0, 0, 0.12f, 0.5f, 1.15f).Figure(new(Gold, Gold, Brass, Arm: 2.4f, Helmet: Gold), 0.2f);
    }

    static void Gardens(Model at)
    {
        const float Size = 9.4f;
        at.Box(Grey, Size, Size, 0.16f, Lawn);
        var lawn = at.At(0, 0, 0.16f);
        // The round plate is 0.01 higher than the two paths, and covers the square where both lie
        // at the same height.
        lawn.Box(Paving, 1.5f, Size - 0.4f, 0.03f).Box(Paving, Size - 0.4f, 1.5f, 0.03f).Lathe(Paving, 28, new(2.5f, 0), new(2.5f, 0.04f), new(0, 0.04f));
        lawn.Fountain(1.5f);
        for (var side = 0; side < 4; side++)
        {
            var corner = lawn.At(0, 0, 0, side);
            // Each hedge is 3.2 long around 2.9, so it runs from 1.3 to 4.5 and leaves the way in
            // open for the path, which is 1.5 wide.
            foreach (var x in Both(1)) corner.At(x * 2.9f, 4.4f).Hedge(3.2f, Cypress.Tone(0.15f));
            // The corner is already turned by side, and turning again makes 0 or 2 quarter turns
            // in effect, so the flower rows run the same way in all four corners.
            corner.At(2.9f, 2.9f, 0, side).Flowers(2.2f, side % 2 == 0 ? Terracotta : Grades[3])
                .At(0, 0.8f).Flowers(2.2f, side % 2 == 0 ? Wheat : Terracotta.Tone(0.4f));
            corner.At(1.15f, 3.6f).Cypress(2.3f).At(-2.3f, 0).Cypress(2.3f);
            // Side 2 is the half turn, which puts its corner at the back; it gets a coloured tree
            // instead of a bench.
            if (side != 2) corner.At(1.95f, 1.95f, 0, 0.5f).Bench();
            corner.At(4.0f, 4.0f).Tree(side == 2 ? Terracotta.Tone(0.55f) : Olive, 1.3f, side);
        }
        foreach (var x in Both(1.1f)) lawn.At(x, 4.45f).Statue(Gold, 0.7f);
        lawn.People((0.2f, 3.2f, 2), (-0.4f, 2.5f, 2.2f), (3.2f, 0.2f, 3), (2.7f, -0.3f, 1), (-3.3f, 0.3f, 1.2f), (0.3f, -3.2f, 0.2f));
    }

    /// <summary>Four arches of the way on which water comes from the hills; one stands beside the other.</summary>
    static void Aqueduct(Model at)
    {
        for (var i = 0; i < 4; i++)
        {
            // Centres at -3.3, -1.1, 1.1 and 3.3 make four spans of 2.2, 8.8 in all, the length of
            // the water above. Pieces set 8.8 apart therefore join without a gap.
            var span = at.At(i * 2.2f - 3.3f, 0);
            span.Span(Sand, 2.2f, 2.6f, 0.8f, 1.5f).At(0, 0, 2.7f - 2.58f).Span(Sand, 2.2f, 1.5f, 0.6f, 1.4f);
        }
        at.At(0, 0, 4.3f).Box(Water, 8.8f, 0.36f, 0.06f);
    }

    /// <summary>Where the water arrives, and falls for all to see.</summary>
    static void CastleOfWater(Model at)
    {
        at.Tower(Sand, 2.4f, 4.4f).At(0, 0, 4.56f).Box(Water, 1.7f, 1.7f, 0.08f);
        var basin = at.At(0, 2.2f);
        basin.Box(White, 3.2f, 2.0f, 0.5f).At(0, 0, 0.5f).Box(Water, 2.8f, 1.6f, 0.02f);
        // The fall starts on the basin's water at 0.5, against the tower's face at 2.4 / 2 = 1.2.
        // The linen streak is thicker, 0.17 against 0.14, so that it stands out from the water.
        at.At(0, 1.2f, 0.5f).Panel(Water, 0.14f, new(-0.5f, 0), new(0.5f, 0), new(0.36f, 3.2f), new(-0.36f, 3.2f))
            .Panel(Linen, 0.17f, new(-0.12f, 0), new(0.06f, 0), new(0.02f, 3.2f), new(-0.08f, 3.2f));
        at.At(0, 1.2f, 3.5f).Arch(1.0f, 0.7f, Gold);
    }

    /// <summary>The sun's own likeness, on a rock before the harbour, with a fire in his hand.</summary>
    static void Colossus(Model at, Paint metal, Paint trim)
    {
        for (var i = 0; i < 7; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 7);
            Country.Crag(at.At(cos * 1.5f, sin * 1.5f, -0.1f), 0.9f, 0.7f + 0.4f * Noise.Hash(i, 3), i + 5);
        }
        // Steps, block and slab are 1.0 + 1.1 + 0.16 = 2.26 high, the height at which the giant
        // stands.
        at.Steps(White, 3.0f, 3.0f, 1.0f, 3, 0.2f).At(0, 0, 1.0f).Box(Ashlar, 2.0f, 2.0f, 1.1f).At(0, 0, 1.1f).Box(trim, 2.2f, 2.2f, 0.16f);
        foreach (var turn in (ReadOnlySpan<float>)[0, 1]) at.At(0, 0, 1.25f, turn).At(0, 1.0f).Shield(Teal, 0.34f);
        // Half a quarter turn makes him look out over the corner between the two visible sides,
        // which carry the shields.
        Giant(at.At(0, 0, 2.26f, 0.5f, 1.2f), metal, trim);
    }

    static void Giant(Model body, Paint metal, Paint trim)
    {
        // The folds of the skirt follow the metal, and the test is for Gold itself; any other
        // metal gets bronze folds.
        var pleats = metal == Gold ? Paints.Stripes(BronzeLight, BronzeLight.Tone(0.4f), 0.09f) : Paints.Stripes(Bronze, BronzeShade, 0.09f);
        foreach (var side in Both(1))
        {
            body.At(side * 0.38f, 0.12f).Ball(trim, 0.27f, 0.34f, 12);
            // Shin and thigh overlap between 1.1 and 1.2, so the knee shows no gap where the
            // direction changes.
            body.Pole(metal, new(side * 0.38f, 0, 0.1f), new(side * 0.34f, 0.06f, 1.2f), 0.19f)
                .Pole(metal, new(side * 0.34f, 0.05f, 1.1f), new(side * 0.25f, 0, 2.2f), 0.26f);
            // Follows the shin but is thicker, 0.215 against 0.19, so that it encloses the leg.
            body.Pole(trim, new(side * 0.37f, 0.02f, 0.45f), new(side * 0.345f, 0.07f, 1.2f), 0.215f);
            body.At(side * 0.27f, 0.3f, 3.15f).Ball(metal, 0.33f, 0.5f, 12);
            body.At(side * 0.62f, 0, 3.55f).Ball(trim, 0.28f, 0.5f, 12);
        }
        // Offsets add up: the skirt spans 1.6 to 2.5, the belt starts at 2.46, and the body goes
        // from 2.61 to 4.08, where the neck is already inside it.
        body.At(0, 0, 1.6f).Lathe(pleats, 20, new(0.78f, 0), new(0.58f, 0.9f)).At(0, 0, 0.86f).Lathe(trim, 20, new(0.6f, 0), new(0.6f, 0.2f))
            .Lathe(metal, 20, new(0.55f, 0.15f), new(0.68f, 0.9f), new(0.72f, 1.25f), new(0.5f, 1.5f), new(0.2f, 1.62f), new(0, 1.62f));
        body.Pole(metal, new(0, 0, 4.0f), new(0, 0.03f, 4.5f), 0.2f).At(0, 0.05f, 4.3f).Ball(metal, 0.35f, 0.85f, 16);
        body.At(0, -0.04f, 4.55f).Ball(trim, 0.4f, 0.66f, 14).At(0, 0.43f, -0.04f).Ball(metal, 0.07f, 0.22f, 8);
        body.At(0, 0.24f, 4.28f).Ball(trim, 0.22f, 0.34f, 10);
        for (var ray = 0; ray < 9; ray++)
        {
            // Nine rays take eight steps over half a circle, from one side over the head to the
            // other; ray 4 points straight up.
            var (sin, cos) = MathF.SinCos(ray * MathF.PI / 8);
            body.Pole(Gold, new(cos * 0.34f, 0, 4.86f + sin * 0.3f), new(cos * 0.8f, -0.05f, 4.9f + sin * 0.8f), 0.055f);
        }
        // One hand holds the fire up, the other rests on a spear.
        body.Pole(metal, new(0.62f, 0, 3.85f), new(1.12f, 0.1f, 4.45f), 0.2f).Pole(metal, new(1.12f, 0.1f, 4.4f), new(1.0f, 0.2f, 5.45f), 0.16f);
        body.At(1.0f, 0.2f, 5.4f).Lathe(trim, 12, new(0.12f, 0), new(0.46f, 0.32f), new(0, 0.32f)).At(0, 0, 0.27f).Fire(0.38f);
        body.Pole(metal, new(-0.62f, 0, 3.85f), new(-1.0f, 0.05f, 3.1f), 0.2f).Pole(metal, new(-1.0f, 0.05f, 3.15f), new(-1.13f, 0.35f, 2.5f), 0.15f);
        body.Pole(BronzeDark, new(-1.17f, 0.42f, 0), new(-1.17f, 0.36f, 4.8f), 0.06f).At(-1.17f, 0.36f, 4.75f).Lathe(Gold, 6, new(0.14f, 0), new(0, 0.6f));
        for (var fold = 0; fold < 6; fold++)
        {
            // A height above 3 means the shoulders, where the cloak is 1.3 wide and straight.
            // Below, it widens to 2.1, shifts by 0.15 and hangs further back, with every other
            // step 0.12 deeper, which makes the folds.
            Vector3 Hem(int step, float z) =>
                new((step / 6f - 0.5f) * (z > 3 ? 1.3f : 2.1f) + (z > 3 ? 0 : 0.15f), -0.45f - (z > 3 ? 0 : 0.3f + 0.12f * (step % 2)), z);
            // Neighbouring strips share the points of step fold + 1, so the cloth has no gaps.
            body.Face(Crimson, Hem(fold, 3.95f), Hem(fold + 1, 3.95f), Hem(fold + 1, 0.7f), Hem(fold, 0.7f));
        }
    }

    /// <summary>Half a bowl of seats, with the stage before it.</summary>
    static void Theatre(Model at)
    {
        const int Rows = 7, Sides = 18;
        var bowl = at.At(0, 0, 0, 0.5f, 0.8f);
        Vector3 Rim(int side, float radius, float z)
        {
            // Side 0 lies at (-radius, 0), side 9 at (0, -radius) and side 18 at (radius, 0). The
            // bowl thus fills the half behind the stage, and its open side faces the viewer after
            // the turn of 0.5.
            var (sin, cos) = MathF.SinCos(MathF.PI + MathF.PI * side / Sides);
            return new(cos * radius, sin * radius, z);
        }
        bowl.Lathe(Paints.Leaves(Sandstone.Tone(0.35f), 0.4f), 28, new(4.5f, 0), new(4.5f, 0.06f), new(0, 0.06f));
        for (var row = 0; row < Rows; row++)
            for (var side = 0; side < Sides; side++)
            {
                // Each row is a step: a face rises from low to high at the inner radius, then a
                // seat runs at high to the outer one, where the next row rises. Row 0 spans 1.7 to
                // 2.06 and is 0.38 high.
                var inner = 1.7f + row * 0.36f;
                var outer = 2.06f + row * 0.36f;
                var low = 0.06f + row * 0.32f;
                var high = 0.06f + (row + 1) * 0.32f;
                // Sides 4 and 13 mirror each other and are grey through all rows, even row 2, like
                // two stairs. RedStripes only marks the row here; its seats are painted plain
                // Crimson.
                var seat = side is 4 or 13 ? Grey : row == 2 ? RedStripes : White;
                bowl.Face(White, Rim(side, inner, low), Rim(side + 1, inner, low), Rim(side + 1, inner, high), Rim(side, inner, high));
                bowl.Face(seat == RedStripes ? Crimson : seat,
                    Rim(side, inner, high), Rim(side + 1, inner, high), Rim(side + 1, outer, high), Rim(side, outer, high));
            }
        // Where the last row ends: 4.22 out and 2.3 up. Both follow from Rows, but the steps 0.36
        // and 0.32 are repeated in the loops and must change together.
        const float Edge = 1.7f + Rows * 0.36f, Top = 0.06f + Rows * 0.32f;
        for (var side = 0; side < Sides; side++)
        {
            // The wall behind has three faces per side: the outer one from the ground up, the
            // inner one only above the seats, and a cap that overhangs both by 0.04.
            bowl.Face(Sand, Rim(side, Edge, 0), Rim(side + 1, Edge, 0), Rim(side + 1, Edge, Top + 0.9f), Rim(side, Edge, Top + 0.9f));
            bowl.Face(Sand, Rim(side, Edge - 0.3f, Top), Rim(side + 1, Edge - 0.3f, Top),
                Rim(side + 1, Edge - 0.3f, Top + 0.9f), Rim(side, Edge - 0.3f, Top + 0.9f));
            bowl.Face(White, Rim(side, Edge - 0.34f, Top + 0.9f), Rim(side + 1, Edge - 0.34f, Top + 0.9f),
                Rim(side + 1, Edge + 0.04f, Top + 0.9f), Rim(side, Edge + 0.04f, Top + 0.9f));
            if (side % 3 == 1) bowl.At(Rim(side, Edge - 0.15f, 0).X, Rim(side, Edge - 0.15f, 0).Y, Top + 0.9f).Banner(side % 2 == 0 ? Crimson : Teal, 1.5f);
        }
        foreach (var x in Both(1)) // the ends of the rows
            for (var row = 0; row < Rows; row++)
                bowl.At(x * (1.88f + row * 0.36f), 0.02f).Box(Sand, 0.37f, 0.12f, 0.06f + (row + 1) * 0.32f);
        var stage = bowl.At(0, 1.35f, 0.06f);
        stage.Box(White, 4.6f, 1.5f, 0.4f, Wood);
        foreach (var x in Both(2.1f)) stage.At(x, -0.4f, 0.4f).Column(1.5f, 0.13f).At(0, 0, 1.5f).Ball(Gold, 0.17f, 0.34f);
        stage.At(-0.7f, 0, 0.4f, 1.6f).Figure(new(Skin, Linen, Crimson, Arm: 2.4f, Long: true), 0)
            .At(0, -1.3f).Figure(new(Skin, Gold, Teal, Arm: 1.6f, Long: true), 0.2f);
        for (var guest = 0; guest < 34; guest++)
        {
            var row = guest % Rows;
            // Stays between 0.8 and 17.2 of the 18 sides, which keeps guests off the very ends.
            var along = 0.8f + 16.4f * Noise.Hash(guest, 1, 90);
            var (sin, cos) = MathF.SinCos(MathF.PI + MathF.PI * along / Sides);
            var radius = 1.9f + row * 0.36f;
            // Guests sit at the height of their row's seat: guest 9 is in row 2, at radius 2.62
            // and height 1.02.
            bowl.At(cos * radius, sin * radius, 0.06f + (row + 1) * 0.32f)
                .Ball(guest % 4 == 0 ? Crimson : guest % 4 == 1 ? Teal : guest % 4 == 2 ? Ochre : Rose, 0.13f, 0.34f, 7)
                .At(0, 0, 0.3f).Ball(Skin, 0.09f, 0.18f, 7);
        }
    }

    /// <summary>Flies on a tower of the wall, whose top is as high as this pole's foot; the wind comes again after a phase of 1.</summary>
    public static void Standard(Model at, float phase)
    {
        // The pole stands from 3.0 to 6.9, and the last offset leaves the place at 6.65, where the
        // cloth's upper edge begins.
        var pole = at.At(0, 0, 3.0f).Pole(Brass, default, new(0, 0, 3.9f), 0.06f).At(0, 0, 3.9f).Ball(Gold, 0.14f, 0.3f, 7).At(0, 0, -0.25f);
        for (var i = 0; i < 7; i++)
        {
            // The sway is multiplied by step, so it is 0 at the pole, where the cloth is held, and
            // strongest at the free end. The phase enters only through a full turn of sine and
            // cosine, so 0 and 1 look alike. At step 7 the cloth has narrowed to 51 percent.
            Vector3 Cloth(int step, float z) =>
                new(0.08f + step * 0.27f, 0.035f * step * MathF.Sin(step * 1.1f - MathF.Tau * phase),
                    z * (1 - step * 0.07f) - 0.03f * step + 0.012f * step * MathF.Cos(step * 1.1f - MathF.Tau * phase));
            pole.Face(i == 1 ? Gold : Crimson, Cloth(i, 0), Cloth(i + 1, 0), Cloth(i + 1, -0.95f), Cloth(i, -0.95f));
        }
    }

    /// <summary>A golden roof for a tower of the wall.</summary>
    static void Helmet(Model at) =>
        at.At(0, 0, 3.0f).Box(White, 1.7f, 1.7f, 0.5f).At(0, 0, 0.5f).Hip(1.6f, 1.6f, 1.5f, GoldRoof).At(0, 0, 1.6f).Ball(Gold, 0.17f, 0.55f);

    static void Sundial(Model at)
    {
        // Shrinks all that follows, the people included.
        at = at.At(0, 0, 0, 0, 0.8f);
        at.Lathe(Grey, 30, new(3.0f, 0), new(3.0f, 0.12f), new(0, 0.12f)).At(0, 0, 0.12f).Lathe(Paving, 30, new(2.8f, 0), new(2.8f, 0.03f), new(0, 0.03f));
        // A turn counts quarter circles, so hour / 3 puts the twelve marks 30 degrees apart. Every
        // third is gold and longer.
        for (var hour = 0; hour < 12; hour++)
            at.At(0, 0, 0.14f, hour / 3f).At(0, 2.3f).Box(hour % 3 == 0 ? Gold : Teal, 0.2f, hour % 3 == 0 ? 0.8f : 0.5f, 0.03f);
        var foot = at.At(0, 0, 0.15f).Steps(White, 1.9f, 1.9f, 0.5f, 2, 0.2f).At(0, 0, 0.5f).Box(Ashlar, 1.1f, 1.1f, 0.8f).At(0, 0, 0.8f);
        foreach (var x in Both(0.4f)) foreach (var y in Both(0.4f)) foot.At(x, y).Ball(Gold, 0.13f, 0.24f, 8);
        var needle = foot.At(0, 0, 0.2f);
        needle.Lathe(Paints.Plain(Terracotta.Tone(0.3f)), 4, new(0.58f, 0), new(0.4f, 4.6f), new(0, 4.6f))
            .At(0, 0, 4.6f).Lathe(Gold, 4, new(0.42f, 0), new(0, 0.7f));
        // The plates move in by 0.017 each to stay on the tapering sides: the radius shrinks by
        // 0.18 over 4.6, so by 0.024 per 0.62, and a flat side of a four-cornered shape moves 0.71
        // times as much.
        for (var line = 0; line < 6; line++)
            foreach (var turn in (ReadOnlySpan<float>)[0, 1])
                needle.At(0, 0, 0.7f + line * 0.62f, turn).At(0, 0.4f - line * 0.017f)
                    .Box(line % 2 == 0 ? BronzeDark : Gold, 0.3f - 0.03f * (line % 3), 0.05f, 0.22f);
        at.People((2.0f, 1.4f, 3), (1.2f, 2.2f, 2.3f));
    }

    /// <summary>A house of columns under a pyramid, with four horses on top: for later.</summary>
    static void Mausoleum(Model at)
    {
        at.Box(Grey, 7.2f, 7.2f, 0.16f, Lawn);
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-3.1f, 3.1f), (3.1f, -3.1f), (3.1f, 3.1f), (-3.1f, 0), (0, -3.1f), (3.1f, 0.9f), (3.1f, -1.2f)])
            at.At(x, y, 0.16f).Cypress(2.4f);
        var podium = at.At(-0.3f, -0.3f, 0.16f).Steps(White, 5.8f, 5.8f, 0.5f, 3, 0.15f).At(0, 0, 0.5f).Box(Ashlar, 4.7f, 4.7f, 2.0f);
        // Only the two visible sides get shields, and only the one at turn 0 a door.
        foreach (var turn in (ReadOnlySpan<float>)[0, 1])
        {
            var wall = podium.At(0, 0, 0, turn).At(0, 2.35f);
            for (var i = 0; i < 5; i++) wall.At(-1.7f + i * 0.85f, 0, 1.2f).Shield(i % 2 == 0 ? Crimson : Teal, 0.24f);
            if (turn == 0) wall.Door(0.9f, 1.1f, Gold);
        }
        podium.At(0, 0, 2.0f).Box(Gold, 4.9f, 4.9f, 0.14f);
        var floor = podium.At(0, 0, 2.14f).Box(White, 3.0f, 3.0f, 2.1f);
        foreach (var turn in (ReadOnlySpan<float>)[0, 1, 2, 3]) floor.At(0, 0, 0, turn).At(0, 2.0f).Colonnade(6, 4.0f, 2.1f, 0.14f);
        var roof = floor.At(0, 0, 2.1f).Box(White, 4.7f, 4.7f, 0.25f).At(0, 0, 0.25f);
        // Eight steps of 0.24 end at 1.92, where the horses stand. The last step is 4.3 - 2.8 =
        // 1.5 wide, enough for their base of 2.2 * 0.62 = 1.36.
        for (var i = 0; i < 8; i++) roof.At(0, 0, i * 0.24f).Box(i % 2 == 0 ? White : Ashlar, 4.3f - i * 0.4f, 4.3f - i * 0.4f, 0.24f);
        Horses(roof.At(0, 0, 1.92f), 0.62f);
    }

    /// <summary>Four golden horses and who drives them.</summary>
    static void Horses(Model at, float size)
    {
        at = at.At(0, 0, 0, 0, size).Box(White, 2.2f, 2.2f, 0.2f).At(0, 0, 0.2f);
        for (var i = 0; i < 4; i++) at.At(-0.78f + i * 0.52f, 0.35f).Beast(Gold, Brass, 0.15f + 0.2f * i, 1.1f);
        // The driver starts at half the height of the chariot's box, so his legs are hidden in it.
        at.At(0, -0.75f).Box(Crimson, 0.9f, 0.6f, 0.6f).At(0, 0, 0.3f).Figure(new(Gold, Gold, Red, Arm: 2.5f), 0);
    }

    /// <summary>Four floors of earth and trees, with water running down them.</summary>
    static void HangingGardens(Model at)
    {
        const float Floor = 1.15f;
        SKColor[] leaves = [Olive, Cypress.Tone(0.15f), OliveShade, Terracotta.Tone(0.45f)];
        at.Box(Grey, 8.2f, 7.4f, 0.12f, Lawn);
        for (var level = 0; level < 4; level++)
        {
            var w = 7.4f - level * 1.6f;
            var d = 6.8f - level * 1.5f;
            // Floors shrink and also move back, so the terraces are deep in front and shallow
            // behind: each front edge recedes by 1.2, from 3.4 to 2.2 and on, but each rear edge
            // by only 0.3.
            var floor = at.At(-level * 0.5f, -level * 0.45f, 0.12f + level * Floor);
            floor.Box(Sand, w, d, Floor, Lawn);
            // Arches go only on the two visible walls. The count is cut to a whole number: 7.4 /
            // 1.05 gives 7.
            floor.At(0, d / 2).Arcade((int)(w / 1.05f), w - 0.2f, Floor - 0.2f);
            floor.At(w / 2, 0, 0, 1).Arcade((int)(d / 1.05f), d - 0.2f, Floor - 0.2f);
            var top = floor.At(0, 0, Floor);
            for (var i = 0; i < 26 - level * 5; i++)
            {
                // Even bushes line the front edge and odd ones the right edge. They number 26, 21,
                // 16 and 11 from the lowest floor up, as the edges get shorter.
                var isFront = i % 2 == 0;
                var along = Noise.Hash(i, level, 33) - 0.5f;
                var place = isFront ? top.At(along * w, d / 2 - 0.2f) : top.At(w / 2 - 0.2f, along * d);
                place.At(0, 0, -0.16f).Bush(leaves[(i + level) % 4].Tone(0.1f * (i % 3 - 1)), 0.24f + 0.12f * Noise.Hash(i, 2));
                if (i % 3 != 0) continue;
                // Every third bush also trails over the wall, 0.06 outside its face so that it is
                // not swallowed by it.
                var edge = isFront ? top.At(along * w, d / 2 + 0.06f, -0.55f) : top.At(w / 2 + 0.06f, along * d, -0.55f);
                edge.Ball(Paints.Leaves(leaves[i % 3]), 0.16f, 0.6f, 7);
            }
            if (level == 3) top.At(0, 0).Palm(0, 0, 1.7f).At(0.8f, 0.4f).Tree(Olive, 0.8f, 2).At(-1.4f, 0.2f).Tree(Terracotta.Tone(0.5f), 0.8f, 4);
            else
            {
                top.At(w / 2 - 0.5f, d / 2 - 0.55f).Tree(leaves[level], 0.85f, level);
                // The second cypress is placed from the first: w - 1.0 across and d - 1.0 back
                // lead to the opposite corner, the same 0.5 from the edges.
                top.At(-w / 2 + 0.5f, d / 2 - 0.5f).Cypress(1.7f).At(w - 1.0f, -d + 1.0f).Cypress(1.7f);
            }
            // Each floor has its own fall, as high as the floor, so the four make one stair of
            // water that ends at the basin.
            floor.At(0.15f, d / 2 + 0.1f).Panel(Water, 0.05f, new(-0.24f, 0), new(0.24f, 0), new(0.2f, Floor), new(-0.2f, Floor))
                .Panel(Linen, 0.07f, new(-0.04f, 0), new(0.05f, 0), new(0.03f, Floor), new(-0.02f, Floor));
        }
        at.At(0.15f, 3.6f, 0.12f).Basin(0.6f);
    }

    /// <summary>Keeps a gate, and has never had to get up.</summary>
    static void Lion(Model at)
    {
        at.Box(White, 1.3f, 2.4f, 0.8f).At(0, 0, 0.8f).Box(Brass, 1.4f, 2.5f, 0.1f);
        var lion = at.At(0, 0, 0.88f, 0, 1.3f);
        lion.At(0, -0.5f).Ball(Gold, 0.38f, 0.7f, 12).At(0, 0.4f).Ball(Gold, 0.34f, 0.74f, 12);
        foreach (var x in Both(0.22f))
            lion.Pole(Gold, new(x, 0.1f, 0.14f), new(x, 0.8f, 0.1f), 0.11f).Pole(Gold, new(x * 1.5f, -0.7f, 0.16f), new(x * 1.6f, -0.15f, 0.1f), 0.13f);
        // The variable keeps the end of the chain, which is the face at (0, 0.72, 0.66), not the
        // mane; muzzle, eyes and ears count from there.
        var head = lion.At(0, 0.3f, 0.4f).Ball(Brass, 0.54f, 1.1f, 14).At(0, 0.42f, 0.26f).Ball(Gold, 0.27f, 0.54f, 12);
        head.At(0, 0.24f, 0.06f).Ball(Gold, 0.15f, 0.24f, 8).At(0, 0.12f, 0.13f).Ball(BronzeDark, 0.06f, 0.1f, 6);
        // The ear's offset adds to the eye's, so it sits at 2.5 times x, further out and further
        // back.
        foreach (var x in Both(0.11f)) head.At(x, 0.24f, 0.3f).Ball(BronzeDark, 0.04f, 0.08f, 6).At(x * 1.5f, -0.2f, 0.15f).Ball(Brass, 0.07f, 0.14f, 7);
    }

    /// <summary>For the lords of the campaign: a gate on the road, then their shields in gold, at last four horses.</summary>
    static void Arch(Model at, int glory)
    {
        // The piers are 1.5 wide around 1.75, which leaves 2.0 free for the road.
        foreach (var x in Both(1.75f)) at.At(x, 0).Box(Grey, 1.5f, 2.2f, 0.35f);
        at.At(0, 0, 0.3f).Span(Ashlar, 4.6f, 3.7f, 1.7f, 2.0f);
        var attic = at.At(0, 0, 4.12f);
        // The top lies at 1.0 + 0.18 = 1.18 above the attic's foot; statues, horses and banner are
        // all set at that height.
        attic.Box(Ashlar, 4.6f, 1.7f, 1.0f).At(0, 0, 1.0f).Box(White, 4.9f, 2.0f, 0.18f);
        at.At(0, 0, 4.0f).Box(glory > 1 ? Gold : White, 4.9f, 2.0f, 0.16f);
        foreach (var x in (ReadOnlySpan<float>)[-2.0f, -1.25f, 1.25f, 2.0f])
            at.At(x, 1.0f, 0.3f).Column(3.65f, 0.15f, glory > 1 && MathF.Abs(x) < 1.5f ? Rose : White);
        for (var i = 0; i < 5; i++) attic.At(-1.7f + i * 0.85f, 0.85f, 0.2f).Shield(i % 2 == 0 ? Crimson : Teal, 0.29f);
        foreach (var x in Both(1.62f)) at.At(x, 0.86f, 2.2f).Shield(glory > 1 ? Gold : Crimson, 0.27f);
        at.At(2.3f, 0, 1.2f, 1).Shield(glory > 1 ? Gold : Teal, 0.42f);
        // A glory of 2 or more adds gold shields, a gold band, rose inner columns and these
        // statues.
        if (glory > 1) foreach (var x in Both(2.0f)) attic.At(x, 0.3f, 1.18f).Statue(Gold, 0.62f);
        // The else belongs to this test alone, so a glory of 1 or 2 flies the banner, and the
        // horses of 3 take its place.
        if (glory > 2) Horses(attic.At(0, 0, 1.18f), 0.85f);
        else attic.At(0, 0, 1.18f).Banner(Crimson, 2.0f);
    }
}
