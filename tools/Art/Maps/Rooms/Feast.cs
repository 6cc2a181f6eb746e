/*
 * Paints the sprites of a banquet: Hall gives the wide background, All gives the loose pieces that
 * stand before it, namely the table, the guests in their moods and the dishes. Hall works from
 * back to front, so a later step covers the rough ends of an earlier one. The pieces have small
 * canvases with fixed coordinates and, for guests and dishes, a pivot near the foot. Draw builds a
 * guest and leaves the head to Face and the cup to Cup, which Wine uses too. Scattered details
 * take their places from Noise.Hash on loop counters.
 */
using SkiaSharp;

namespace Tamberlow.Art.Maps.Rooms;

/// <summary>The baths in the evening, when the city is invited: the hall with its long table, who sits there, and what is served.</summary>
public static class Feast
{
    /// <summary>Where the water begins.</summary>
    const int Width = 1882, Height = 486, Pool = 436;

    /// <summary>How a guest feels: he waits, drinks, cheers, or has had nothing to celebrate for long.</summary>
    enum Mood { Waits, Drinks, Cheers, Sulks }

    /// <summary>
    /// The flags choose which pieces Face paints. They are independent: a bald guest can keep a
    /// beard, and both hair and beard take the Hair colour.
    /// </summary>
    sealed record Guest(SKColor Cloth, SKColor Skin, SKColor Hair, bool HasBun = false, bool HasBeard = false, bool IsBald = false);

    /// <summary>
    /// These must stay above Guests, because static fields are set in the order they are written.
    /// Moved below it, Fair, Tanned and Dark would still be empty colours when the guests are made.
    /// </summary>
    static readonly SKColor Fair = Palette.Parchment.Mix(Palette.Terracotta, 0.28f),
        Tanned = Palette.Sandstone.Mix(Palette.Terracotta, 0.3f), Dark = Palette.BronzeShade.Mix(Palette.UmberLight, 0.35f),
        Wall = Palette.TerracottaShade.Mix(Palette.Umber, 0.3f), Stone = Palette.Sandstone.Mix(Palette.Marble, 0.4f),
        Linen = Palette.Marble.Mix(Palette.Parchment, 0.5f);

    /// <summary>
    /// The position here is the number in the sprite's name, and the mood's name follows it, as in
    /// guest_00_Waits. Reordering guests or renaming a mood therefore renames sprites. Seven guests
    /// in four moods make 28.
    /// </summary>
    static readonly Guest[] Guests =
    [
        new(Palette.Aegean, Tanned, Palette.Umber), new(Palette.Wheat, Fair, Palette.TerracottaShade, HasBun: true),
        new(Palette.Marble, Tanned, Palette.Iron.Mix(Palette.Marble, 0.4f), HasBeard: true),
        new(Palette.OliveShade, Dark, Palette.Umber), new(Palette.Terracotta, Tanned, Palette.UmberLight, HasBun: true),
        new(Palette.AegeanLight, Fair, Palette.Bronze, HasBeard: true, IsBald: true),
        new(Palette.Grades[3].Mix(Palette.Marble, 0.25f), Dark, Palette.Umber, HasBun: true),
    ];

    /// <summary>
    /// The position is again the number in the name: dish_00 is the roast, dish_06 the grapes. A
    /// new dish at the end leaves the other names as they are.
    /// </summary>
    static readonly Action<Brush>[] Dishes = [Roast, Fruit, Bread, Wine, Fish, Cake, Grapes];

    public static Sprite Hall() => new("view_banquet", Picture.Draw(Width, Height, canvas =>
    {
        var brush = new Brush(canvas);
        brush.Rectangle(Wall, 0, 0, Width, Height);
        // The strokes are centred down to about 330, below the wall; Floor later covers what runs
        // under 318.
        for (var stroke = 0; stroke < 90; stroke++)
            brush.Fill(Shapes.Blob(Noise.Hash(stroke, 1) * Width, Noise.Hash(stroke, 2) * 330, 90, 14, stroke, 0.2f),
                stroke % 2 == 0 ? Brush.Lit(Wall, 0.1f) : Brush.Dim(Wall, 0.14f), 0.5f);
        // The cast in the next line keeps the fraction: 1882 / 7 is 268.86, while whole numbers
        // would give 268 and leave the last column 6 short of the right edge.
        const int Bays = 7;
        const float Bay = Width / (float)Bays;
        for (var bay = 0; bay < Bays; bay++)
            Window(canvas, brush, (bay + 0.5f) * Bay, bay);
        // Seven bays need eight columns, hence the "or equal". The first stands on 0 and the last
        // on 1882, so half of each is cut off by the picture's edge.
        for (var bay = 0; bay <= Bays; bay++)
            Column(brush, bay * Bay);
        // Half a bay less 18 is 116.4, which puts the ends of a garland over the heads of the
        // columns. That is why garlands come after columns.
        for (var bay = 0; bay < Bays; bay++)
            Garland(brush, (bay + 0.5f) * Bay, Bay / 2 - 18);
        // The column feet reach down to 320 and the floor begins at 318, so it has to come after
        // them to give a clean edge.
        Floor(brush);
        for (var bay = 0; bay < Bays; bay++)
            brush.Soft(new((bay + 0.5f) * Bay, 92), 380, 300, Palette.BronzeLight, 0.3f);
    }));

    /// <summary>What comes and goes in the hall, on a page of its own.</summary>
    public static IEnumerable<Sprite> All() =>
    [
        Table(),
        .. Guests.SelectMany((guest, i) => Enum.GetValues<Mood>().Select(mood =>
            new Sprite($"guest_{i:D2}_{mood}", Picture.Draw(150, 190, canvas => Draw(new(canvas), guest, mood)), Pivot: new(75, 184)))),
        .. Dishes.Select((dish, i) => new Sprite($"dish_{i:D2}", Picture.Draw(130, 84, canvas => dish(new(canvas))), Pivot: new(65, 78))),
    ];

    /// <summary>
    /// The seed is the number of the bay and varies stars, hills and roofs from window to window.
    /// The canvas is passed beside the brush because the view has to be clipped.
    /// </summary>
    static void Window(SKCanvas canvas, Brush brush, float x, int seed)
    {
        // The foot stays at 300 while grow widens the arch and raises its top. Painted at 12 and
        // then at 3, it leaves a light frame with a dark inner edge around the opening at 0.
        SKPath Arch(float grow) => Shapes.Arch(x, 88 + grow, 50 - grow, 300, 20);
        brush.Fill(Arch(12), Brush.Lit(Stone, 0.1f));
        brush.Fill(Arch(3), Brush.Dim(Stone, 0.5f));
        canvas.Save();
        using (var open = Arch(0))
            canvas.ClipPath(open, antialias: true);
        brush.Rectangle(Palette.AegeanDeep, x - 100, 0, x + 100, 300);
        // Bands start 13 lower one after the other, yet all reach down to 300, so the thin layers
        // pile up: one lies at height 85, all twelve at 230. This makes the evening glow grow
        // toward the horizon.
        for (var band = 0; band < 12; band++)
            brush.Fill(Shapes.Rectangle(x - 100, 80 + band * 13, x + 100, 300), Palette.Terracotta.Mix(Palette.Wheat, band / 11f), 0.15f);
        for (var star = 0; star < 9; star++)
            brush.Fill(Shapes.Oval(x - 80 + Noise.Hash(star, seed, 1) * 160, 56 + Noise.Hash(star, seed, 2) * 70, 1.8f, 1.8f), Palette.Marble, 0.8f);
        // The two crests shift with the seed by thirds and by halves, so the ridge repeats after
        // six windows: bay 6 has the hills of bay 0.
        brush.Fill(Shapes.Curve([
            new(x - 120, 236), new(x - 50, 212 - seed % 3 * 12), new(x + 20, 226), new(x + 70, 204 + seed % 2 * 14),
            new(x + 120, 232), new(x + 120, 310), new(x - 120, 310),
        ], true), Palette.AegeanDeep.Mix(Palette.Terracotta, 0.35f));
        for (var house = 0; house < 12; house++)
        {
            // Houses stand 17 apart but are 19 wide, so neighbours overlap by 2 and no sky shows
            // between their walls.
            var left = x - 96 + house * 17;
            var roof = 236 + Noise.Hash(house, seed, 3) * 26;
            brush.Face(Palette.AegeanDeep.Mix(Palette.Umber, 0.5f),
                new(left - 2, roof), new(left + 7, roof - 7), new(left + 17, roof), new(left + 17, 300), new(left - 2, 300));
            // Houses 1, 4, 7 and 10 stay dark; the other eight have a lit window.
            if (house % 3 != 1)
                brush.Rectangle(Palette.Wheat, left + 5, roof + 7, left + 9, roof + 13);
        }
        // Ends the clip. Without it, columns, garlands and floor would be painted inside this arch
        // and nowhere else.
        canvas.Restore();
    }

    static void Column(Brush brush, float x)
    {
        void Slab(float half, float top, float low) => Room.Slab(brush, x, half, top, low, Stone, shade: 0.4f);
        Slab(19, 0, 320);
        // The flutes end at 300, and the base, painted afterwards from 298, covers their lower
        // ends.
        foreach (var flute in new[] { -6f, 5 })
            brush.Line(Shapes.Polygon(new(x + flute, 34), new(x + flute, 300)), Brush.Dim(Stone, 0.3f), 2, 0.6f);
        Slab(30, 0, 16);
        Slab(24, 16, 28);
        Slab(27, 298, 320);
    }

    static void Garland(Brush brush, float middle, float half)
    {
        for (var leaf = 0; leaf <= 24; leaf++)
        {
            // Runs from -1 at the left end to 1 at the right. The next line makes a parabola of
            // it: height 22 at both ends, 50.5 halfway down, 60 in the middle.
            var way = leaf / 12f - 1;
            var place = new SKPoint(middle + way * half, 22 + 38 * (1 - way * way));
            brush.Fill(Shapes.Blob(place.X, place.Y, 12, 9, leaf, 0.25f), leaf % 2 == 0 ? Palette.OliveShade : Palette.Cypress.Mix(Palette.Olive, 0.3f));
            // Fruit sits on leaves 0, 3, 6 and so on. As these are even and odd in turn, the two
            // colours alternate.
            if (leaf % 3 == 0)
                brush.Form(leaf % 2 == 0 ? Palette.Terracotta : Palette.Wheat, Shapes.Oval(place.X, place.Y + 3, 7, 7));
        }
        // The lamp hangs from the lowest point of the garland: the chain starts at 58, just above
        // 60, and ends at 84 where the bowl begins.
        brush.Line(Shapes.Polygon(new(middle, 58), new(middle, 84)), Palette.BronzeLight, 2.5f);
        brush.Form(Palette.Bronze,
            Shapes.Curve([new(middle - 24, 88), new(middle, 84), new(middle + 24, 88), new(middle + 10, 106), new(middle - 10, 106)], true));
        foreach (var side in new[] { -20f, 0, 20 })
            brush.Fill(Shapes.Curve([new(middle + side, 68), new(middle + side + 5, 82), new(middle + side, 88), new(middle + side - 5, 82)], true),
                Palette.Wheat.Tone(0.45f));
    }

    /// <summary>Mosaic, and at its front the pool with the lights of the hall in it.</summary>
    static void Floor(Brush brush)
    {
        var tiles = Palette.Sandstone.Mix(Palette.Terracotta, 0.2f);
        brush.Rectangle(tiles, 0, 318, Width, Pool);
        // Joints are 60 apart at the back and 96 at the pool, spreading from 941, the middle,
        // which gives the floor its depth. With 24 to a side they pass the edge even at the back:
        // 941 - 24 * 60 is -499.
        for (var joint = -24; joint <= 24; joint++)
            brush.Line(Shapes.Polygon(new(941 + joint * 60, 318), new(941 + joint * 96, Pool)), Brush.Dim(tiles, 0.35f), 2.4f, 0.6f);
        // The gaps grow toward the viewer, 24, 32 and 38 from the wall's foot, to match the
        // spreading joints.
        foreach (var y in new[] { 342f, 374, 412 })
            brush.Line(Shapes.Polygon(new(0, y), new(Width, y)), Brush.Dim(tiles, 0.35f), 2.4f, 0.6f);
        brush.Rectangle(Palette.Marble, 0, Pool - 6, Width, Pool + 8);
        brush.Rectangle(Palette.AegeanDeep, 0, Pool + 8, Width, Height);
        // The shadow of the marble rim on the water; it goes over the pool's colour and under the
        // gleams.
        brush.Rectangle(Brush.Dim(Palette.AegeanDeep, 0.4f), 0, Pool + 8, Width, Pool + 15);
        for (var gleam = 0; gleam < 130; gleam++)
        {
            // The middle of a bay, where the lamp hangs: gleam 0 gives 134.4, as Hall does for bay
            // 0. The sevens stand for Bays and must change with it, or the reflections leave their
            // lamps.
            var lamp = (gleam % 7 + 0.5f) * Width / 7f;
            brush.Fill(Shapes.Oval(lamp + (Noise.Hash(gleam, 5) - 0.5f) * 180, Pool + 18 + Noise.Hash(gleam, 6) * 30, 10 + Noise.Hash(gleam, 9) * 30, 2.2f),
                gleam % 3 == 0 ? Palette.AegeanLight : Palette.BronzeLight, 0.6f);
        }
    }

    /// <summary>It hides the guests from the waist down.</summary>
    static Sprite Table() => new("banquet_table", Picture.Draw(1730, 120, canvas =>
    {
        const int Left = 20, Right = 1710, Top = 30, Foot = 106, Swags = 12;
        const float Swag = (Right - Left) / (float)Swags;
        var brush = new Brush(canvas);
        brush.Shadow(800, Foot + 2, Right - Left - 40, 22);
        brush.Face(Brush.Dim(Linen, 0.1f), new(Left, Top), new(Right, Top), new(Right - 6, Foot), new(Left + 6, Foot));
        for (var fold = 0; fold < 40; fold++)
        {
            var x = Left + 22 + fold * 42.4f;
            brush.Fill(Shapes.Polygon(new(x, Top + 2), new(x + 7, Top + 2), new(x + 13, Foot), new(x - 5, Foot)), Brush.Dim(Linen, 0.32f), 0.45f);
        }
        for (var swag = 0; swag < Swags; swag++)
        {
            // Measures across one swag from 0 to 1 and down from the table's edge. Way 1 of a swag
            // is way 0 of the next, so they join: swag 3 at 0.5 lies at 20 + 3.5 * 140.83, about
            // 513.
            SKPoint At(float way, float sag) => new(Left + (swag + way) * Swag, Top + sag);
            brush.Fill(Shapes.Curve([At(0, 0), At(0.5f, 2), At(1, 0), At(0.8f, 22), At(0.5f, 30), At(0.2f, 22)], true), Palette.Oxblood);
            brush.Line(Shapes.Curve([At(0, 2), At(0.2f, 22), At(0.5f, 30), At(0.8f, 22), At(1, 2)]), Palette.BronzeLight, 4);
        }
        // The top and its bronze edge come last, because they cover the upper rims of folds and
        // swags.
        brush.Face(Brush.Lit(Linen, 0.4f), new(Left + 16, 4), new(Right - 16, 4), new(Right, Top - 2), new(Left, Top - 2));
        brush.Rectangle(Palette.Bronze, Left, Top - 2, Right, Top + 4);
    }));

    static void Draw(Brush brush, Guest guest, Mood mood)
    {
        // Measures from between the guest's feet, with y going up. The point 75, 184 is also the
        // pivot given in All, so both must move together.
        SKPoint At(float x, float y) => new(75 + x, 184 - y);
        // Lowers shoulders and head for a sulking guest and lifts them for a cheering one: the
        // neck, at 92, comes to 86 or 96. The arms below have their own numbers for each mood and
        // don't use it.
        var sinks = mood switch { Mood.Sulks => 6, Mood.Cheers => -4, _ => 0 };
        (SKPoint[] Left, SKPoint[] Right, SKPoint? Cup) arms = mood switch
        {
            Mood.Waits => ([At(-30, 70), At(-42, 40), At(-16, 24)], [At(30, 70), At(42, 40), At(16, 24)], null),
            Mood.Drinks => ([At(-30, 70), At(-42, 40), At(-18, 24)], [At(30, 72), At(50, 62), At(42, 96)], At(42, 108)),
            Mood.Cheers => ([At(-27, 78), At(-48, 92), At(-52, 132)], [At(27, 78), At(48, 96), At(50, 136)], At(52, 148)),
            _ => ([At(-30, 64), At(-40, 36), At(14, 44)], [At(30, 64), At(40, 32), At(-14, 36)], null),
        };
        // Raised arms go behind body and head, the others in front, where hands are folded or a
        // cup is held. So Arms runs once, either here or at the end.
        if (mood == Mood.Cheers)
            Arms();
        brush.Form(guest.Cloth,
            Shapes.Curve([At(-36, 0), At(-38, 50), At(-30, 80 - sinks), At(0, 92 - sinks), At(30, 80 - sinks), At(38, 50), At(36, 0)], true));
        brush.Line(Shapes.Curve([At(-24, 86 - sinks), At(4, 54), At(30, 30)]), Brush.Dim(guest.Cloth, 0.3f), 6);
        brush.Line(Shapes.Curve([At(-14, 88 - sinks), At(0, 74 - sinks), At(14, 88 - sinks)]), Palette.BronzeLight, 4);
        Face(brush, At(0, 114 - sinks), guest, mood);
        if (mood != Mood.Cheers)
            Arms();

        void Arms()
        {
            foreach (var arm in new[] { arms.Left, arms.Right })
            {
                brush.Line(Shapes.Curve(arm), guest.Skin, 11);
                // The sleeve covers the first third from shoulder to elbow: for a waiting guest's
                // left arm, from -30, 70 to -34, 60. Being wider than the arm, it hides the arm's
                // upper end.
                brush.Line(Shapes.Polygon(arm[0], new((arm[0].X * 2 + arm[1].X) / 3, (arm[0].Y * 2 + arm[1].Y) / 3)), Brush.Dim(guest.Cloth, 0.1f), 16);
                brush.Fill(Shapes.Oval(arm[2], 7, 7), Brush.Lit(guest.Skin, 0.1f));
            }
            // Waiting and sulking guests have no cup. Where there is one, it follows both arms and
            // so lies over the hand.
            if (arms.Cup is { } cup)
                Cup(brush, cup);
        }
    }

    static void Face(Brush brush, SKPoint middle, Guest guest, Mood mood)
    {
        SKPoint At(float x, float y) => new(middle.X + x, middle.Y - y);
        var hair = guest.Hair;
        var isMerry = mood is Mood.Drinks or Mood.Cheers;
        // Bun and back hair come before the skin, so the face covers their middle and leaves a rim
        // of hair at the sides.
        if (guest.HasBun)
        {
            brush.Form(hair, Shapes.Oval(middle.X, middle.Y - 26, 11, 10));
            brush.Form(hair, Shapes.Oval(middle.X, middle.Y - 5, 24, 23));
        }
        brush.Form(guest.Skin, Shapes.Oval(middle, 20, 24));
        if (!guest.IsBald)
            brush.Form(hair, Shapes.Curve([At(-22, -2), At(-22, 16), At(0, 29), At(22, 16), At(22, -2), At(14, 12), At(0, 16), At(-14, 12)], true));
        // The beard begins at 7 below the middle and the mouth lies at 11, so the mouth is painted
        // later to stay visible on it.
        if (guest.HasBeard)
            brush.Form(hair, Shapes.Curve([At(-19, 0), At(-16, -18), At(0, -30), At(16, -18), At(19, 0), At(10, -7), At(-10, -7)], true));
        for (var leaf = 0; leaf < 7; leaf++)
        {
            // Seven leaves over half a circle in steps of 30 degrees: leaf 0 at the left temple,
            // leaf 3 on top, leaf 6 at the right.
            var (sin, cos) = MathF.SinCos(leaf * MathF.PI / 6);
            brush.Fill(Shapes.Oval(middle.X - cos * 21, middle.Y - 8 - sin * 13, 5, 4), leaf % 2 == 0 ? Palette.Olive : Palette.BronzeLight);
        }
        foreach (var side in new[] { -1, 1 })
        {
            if (mood == Mood.Cheers)
                brush.Line(Shapes.Curve([At(side * 8 - 4, 3), At(side * 8, 6), At(side * 8 + 4, 3)]), Palette.Umber, 2.6f);
            else
                brush.Fill(Shapes.Oval(middle.X + side * 8, middle.Y - 4, 2.6f, 3.2f), Palette.Umber);
            // The inner end of the brow is lower, 7 against 11, and the side mirrors it, which
            // makes the frown.
            if (mood == Mood.Sulks)
                brush.Line(Shapes.Polygon(At(side * 4, 7), At(side * 12, 11)), Palette.Umber, 2.4f);
            if (isMerry)
                brush.Fill(Shapes.Oval(middle.X + side * 12, middle.Y + 4, 4, 3), Palette.Terracotta, 0.5f);
        }
        if (mood == Mood.Cheers)
            brush.Fill(Shapes.Curve([At(-7, -8), At(7, -8), At(5, -15), At(-5, -15)], true), Palette.Oxblood);
        else
        {
            // Height of the mouth's middle against its corners: 3 lifts it, so the corners hang,
            // while -4 and -2 drop it to a smile. A cheering guest has an open mouth and doesn't
            // come here, so -4 goes to the drinking one.
            var curl = mood == Mood.Sulks ? 3 : isMerry ? -4 : -2;
            brush.Line(Shapes.Curve([At(-6, -11), At(0, -11 + curl), At(6, -11)]), Palette.Oxblood, 2.8f);
        }
    }

    /// <summary>
    /// The middle lies 9 below the rim and 6 above the foot; Wine therefore passes 71 to set its
    /// cups down at 77.
    /// </summary>
    static void Cup(Brush brush, SKPoint middle)
    {
        brush.Form(Palette.BronzeLight,
            Shapes.Polygon(new(middle.X - 10, middle.Y - 9), new(middle.X + 10, middle.Y - 9),
                new(middle.X + 6, middle.Y + 6), new(middle.X - 6, middle.Y + 6)));
        brush.Fill(Shapes.Oval(middle.X, middle.Y - 9, 10, 3.4f), Palette.Oxblood);
    }

    /// <summary>
    /// Lies around 65, the middle of the 130 wide page and its pivot. Dishes that use it call it
    /// first, since the food has to cover it.
    /// </summary>
    static void Platter(Brush brush, float half = 56)
    {
        brush.Shadow(65, 76, half * 2.3f, 14);
        brush.Form(Palette.Bronze.Mix(Palette.BronzeLight, 0.5f), Shapes.Oval(65, 71, half, 9));
    }

    static void Roast(Brush brush)
    {
        Platter(brush);
        brush.Form(Palette.BronzeShade.Mix(Palette.Terracotta, 0.4f),
            Shapes.Curve([new(26, 64), new(34, 40), new(64, 30), new(94, 42), new(102, 64), new(64, 70)], true), Shapes.Oval(100, 44, 13, 9));
        brush.Line(Shapes.Polygon(new(108, 42), new(120, 34)), Palette.Marble, 5);
        foreach (var x in new[] { 24f, 42, 62, 84, 104 })
            brush.Fill(Shapes.Oval(x, 68, 10, 5), Palette.Olive);
    }

    static void Fruit(Brush brush)
    {
        // Fruit comes before the bowl: the lower ones reach down to 61, and the bowl from 52 on
        // hides that part so they seem to lie in it.
        foreach (var (x, y, colour) in new[]
        {
            (48f, 36f, Palette.Terracotta), (68, 28, Palette.Wheat), (86, 38, Palette.Olive), (36, 48, Palette.Wheat),
            (58, 46, Palette.Oxblood), (78, 48, Palette.Terracotta), (96, 48, Palette.Wheat),
        })
            brush.Form(colour, Shapes.Oval(x, y, 13, 13));
        brush.Shadow(65, 77, 90, 12);
        brush.Form(Palette.Aegean, Shapes.Curve([new(20, 52), new(110, 52), new(92, 72), new(65, 78), new(38, 72)], true));
        brush.Line(Shapes.Polygon(new(21, 53), new(109, 53)), Palette.BronzeLight, 4);
    }

    static void Bread(Brush brush)
    {
        Platter(brush, 50);
        // The loaf on top is last in the list, so it covers the two beneath it.
        foreach (var (x, y) in new[] { (42f, 60f), (88, 60), (65, 44) })
        {
            brush.Form(Palette.Bronze.Mix(Palette.Wheat, 0.35f), Shapes.Oval(x, y, 24, 14));
            foreach (var cut in new[] { -9f, 0, 9 })
                brush.Line(Shapes.Polygon(new(x + cut - 3, y + 4), new(x + cut + 3, y - 8)), Palette.Parchment, 3);
        }
    }

    static void Wine(Brush brush)
    {
        Crafts.Jar(brush, new(56, 78), 70, Palette.Terracotta);
        brush.Line(Shapes.Polygon(new(36, 42), new(76, 42)), Palette.Umber, 4, 0.7f);
        Cup(brush, new(98, 71));
        Cup(brush, new(18, 71));
    }

    static void Fish(Brush brush)
    {
        Platter(brush);
        var scales = Palette.Iron.Mix(Palette.AegeanLight, 0.4f);
        brush.Form(scales, Shapes.Curve([new(22, 58), new(52, 44), new(90, 54), new(112, 44), new(108, 66), new(88, 62), new(52, 70)], true));
        brush.Fill(Shapes.Oval(36, 56, 3, 3), Palette.Umber);
        foreach (var x in new[] { 52f, 66, 80 })
            brush.Form(Palette.Wheat, Shapes.Oval(x, 66, 8, 5));
    }

    static void Cake(Brush brush)
    {
        Platter(brush, 46);
        // The lower tier comes first, and the upper one, from 26 to 48, overlaps its top at 46 by
        // 2 so that no gap opens.
        foreach (var (half, top, colour) in new[] { (38f, 46f, Palette.Parchment), (26, 26, Palette.Terracotta.Mix(Palette.Parchment, 0.5f)) })
        {
            brush.Form(colour, Shapes.Rectangle(65 - half, top, 65 + half, top + 22));
            // Six drops, a third of half apart and a sixth of half in radius, touch one another
            // and fill the tier's whole width.
            for (var drop = 0; drop < 6; drop++)
                brush.Fill(Shapes.Oval(65 - half + (drop + 0.5f) * half / 3, top + 2, half / 6, 6), Palette.Marble);
        }
        brush.Form(Palette.Oxblood, Shapes.Oval(65, 19, 7, 7));
    }

    static void Grapes(Brush brush)
    {
        Platter(brush, 48);
        for (var grape = 0; grape < 19; grape++)
        {
            // Rows of five, each 11 higher and 5 further right; the nineteenth grape ends the
            // fourth row at 96, 31, so that row has four.
            var row = grape / 5;
            brush.Form(grape % 2 == 0 ? Palette.Grades[3] : Palette.Grades[3].Mix(Palette.Oxblood, 0.5f),
                Shapes.Oval(30 + grape % 5 * 17 + row * 5, 64 - row * 11, 9, 9));
        }
        brush.Fill(Shapes.Curve([new(66, 26), new(84, 14), new(102, 24), new(88, 34)], true), Palette.Olive);
    }
}
