/*
 * Describes stretchable interface pictures as data and paints them. Frames.Table lists the
 * pictures, with shared tones and small factories for families that differ mainly in name and
 * colour; a Frame's Paint then lays lower edge, rim, face and corner hooks over one another. The
 * sprite also carries a Slice, the borders that keep their size while the middle stretches. Corner
 * shapes must fit within these borders, so a change to how they are drawn has to be matched in
 * Border.
 */
using System.Globalization;
using SkiaSharp;
using static Tamberlow.Art.Palette;

namespace Tamberlow.Art.Interface;

/// <summary>A stretchable picture: a plate with an optional metal rim that stands out of the page or lies in it.</summary>
/// <param name="Lift">thickness of a plate that stands out; below zero, the depth of a hollow</param>
/// <param name="Key">size of the meander in every corner</param>
public record Frame(string Name, Tones? Fill, Tones? Rim = null, int Width = 96, int Height = 96, float Radius = 14, float RimWidth = 3,
    float Lift = 0, float Key = 0, bool Handles = false)
{
    /// <summary>Round pictures grow as a whole.</summary>
    Slice? Slice => Radius * 2 >= Math.Max(Width, Height) ? null
        : Handles ? new Slice(Height / 2 + 8, Height / 2 - 4, Height / 2 + 8, Height / 2 - 4)
        : new Slice(Border(Width), Border(Height), Border(Width), Border(Height, Math.Max(0, Lift)));

    /// <summary>
    /// Takes the larger of the rounded corner and the hook, which begins 12 pixels in and is 6
    /// units wide: Panel_popupFull gets max(20 + 4 + 4, 4.5 * 6 + 16) = 43. The cap leaves at least
    /// 4 pixels to stretch: gauge_base, 24 high, asks for 18 at top and bottom and gets 10.
    /// RimWidth counts even where there is no rim.
    /// </summary>
    int Border(int side, float extra = 0) => (int)Math.Min(Math.Max(Radius + RimWidth + 4, Key * 6 + 16) + extra, side / 2 - 2);

    public Sprite Paint() => new(Name, Picture.Draw(Width, Height, canvas =>
    {
        // A raised plate gives up Lift pixels at the bottom for its lower edge. A hollow has a
        // negative Lift and keeps the full height.
        var plate = new SKRect(0, 0, Width, Height - Math.Max(0, Lift));
        // This dark copy lies Lift pixels lower, so a strip of it shows beneath the plate painted
        // over it. Without a fill it would also show through the middle; general_empty therefore
        // clears Lift along with Fill. The colour needs a rim or a fill, or this line throws.
        if (Lift > 0)
            Cover(canvas, new SKRect(0, Lift, Width, Height), Radius, (Rim ?? Fill!).Shade.Tone(-.55f));
        if (Rim is not null)
            PaintRim(canvas, plate);
        // With a rim the face begins at its inner edge, otherwise it covers the whole plate.
        if (Fill is not null)
            PaintFace(canvas, Inset(plate, Rim is null ? 0 : RimWidth));
        if (Key > 0)
            PaintKeys(canvas, plate);
    }), Slice);

    void PaintRim(SKCanvas canvas, SKRect plate)
    {
        using var whole = Shape(plate, Radius);
        // The hole is cut out of the path, not painted over, so a frame without a fill stays
        // transparent inside. Its radius shrinks by the rim's width, which keeps the band equally
        // wide round the corners.
        using var hole = Shape(Inset(plate, RimWidth), Radius - RimWidth);
        using var rim = whole.Op(hole, SKPathOp.Difference);
        using var paint = Downwards(plate, Rim!.Light, Rim.Body, Rim.Shade);
        canvas.DrawPath(rim, paint);
    }

    void PaintFace(SKCanvas canvas, SKRect face)
    {
        using var shape = Shape(face, Radius - (Rim is null ? 0 : RimWidth));
        using var paint = Downwards(face, Fill!.Light, Fill.Body, Fill.Shade);
        canvas.DrawPath(shape, paint);
        // A hollow gets a dark edge as wide as it is deep, hence the minus sign; a level or raised
        // face gets a thin light one.
        if (Lift < 0)
            canvas.Rim(shape, -Lift, Fill.Shade.Tone(-.6f).WithAlpha(150));
        else
            canvas.Rim(shape, 1.6f, Fill.Light.Tone(.5f).WithAlpha(120));
    }

    /// <summary>A meander hook in each corner, drawn once and mirrored.</summary>
    void PaintKeys(SKCanvas canvas, SKRect plate)
    {
        // The hook fills a square of 6 units: an outer angle and an inner line that curls back.
        // Stroke and gradient use the same units and so grow with Key: .62 becomes about 2.8
        // pixels at 4.5.
        using var hook = SKPath.ParseSvgPathData("M0 6V0H6M0 0M2 6V2H6V5H4V4");
        using var metal = new SKPaint
        {
            IsAntialias = true, IsStroke = true, StrokeWidth = .62f, StrokeCap = SKStrokeCap.Square,
            Shader = SKShader.CreateLinearGradient(new(0, 0), new(6, 6), [Bronze, BronzeShade], SKShaderTileMode.Clamp),
        };
        // A sign of -1 mirrors the hook and picks the right or lower side. The corners are those
        // of the plate, not of the picture, so the lower hooks stay clear of a raised edge.
        foreach (var (x, y) in new[] { (1, 1), (-1, 1), (1, -1), (-1, -1) })
        {
            canvas.Save();
            canvas.Translate(x > 0 ? plate.Left : plate.Right, y > 0 ? plate.Top : plate.Bottom);
            canvas.Scale(x * Key, y * Key);
            // Dividing by Key cancels the scale just set, so the hook starts 12 pixels from both
            // sides whatever its size. The mirrored scale also turns this shift inwards in all
            // four corners.
            canvas.Translate(12 / Key, 12 / Key);
            canvas.DrawPath(hook, metal);
            canvas.Restore();
        }
    }

    /// <summary>
    /// Rim, hole and face all take their outline from here, so they keep the same form. Tablets
    /// ignore the radius; for the others it stops at 0 if a rim is wider than its corner. The
    /// caller disposes of the path.
    /// </summary>
    SKPath Shape(SKRect box, float radius)
    {
        using var path = new SKPathBuilder();
        if (Handles)
            path.AddPoly(Tablet(box), true);
        else
            path.AddRoundRect(box, Math.Max(0, radius), Math.Max(0, radius), SKPathDirection.Clockwise);
        return path.Detach();
    }

    /// <summary>An old writing board: a tablet with a dovetail handle on either side.</summary>
    SKPoint[] Tablet(SKRect box)
    {
        // The handle's length comes from the picture's Height, not from the box, so it stays the
        // same when the box is inset for the face. At a height of 80 it is 32, well inside the 48
        // pixels that Slice keeps unstretched at either end.
        var left = box.Left + Height / 2f - 8;
        var right = box.Right - Height / 2f + 8;
        // Half the handle's height where it meets the body, and below it the same at the outer
        // end. A box 80 high gives 12.8 and 28.8, so the handle widens outwards into a dovetail.
        var narrow = box.Height * .16f;
        var wide = box.Height * .36f;
        return
        [
            new(left, box.Top), new(right, box.Top), new(right, box.MidY - narrow), new(box.Right, box.MidY - wide),
            new(box.Right, box.MidY + wide), new(right, box.MidY + narrow), new(right, box.Bottom), new(left, box.Bottom),
            new(left, box.MidY + narrow), new(box.Left, box.MidY + wide), new(box.Left, box.MidY - wide), new(left, box.MidY - narrow),
        ];
    }

    static void Cover(SKCanvas canvas, SKRect box, float radius, SKColor colour)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = colour };
        canvas.DrawRoundRect(box, radius, radius, paint);
    }

    /// <summary>
    /// The amount must stay below half the shorter side, or the edges cross.
    /// </summary>
    static SKRect Inset(SKRect box, float by) => new(box.Left + by, box.Top + by, box.Right - by, box.Bottom - by);

    /// <summary>
    /// The colours are spread evenly from the top to the bottom of the box, so the box must share
    /// the coordinates of the path being filled. The caller disposes of the paint, as it does with
    /// Shape.
    /// </summary>
    static SKPaint Downwards(SKRect box, params SKColor[] colours) => new()
    {
        IsAntialias = true,
        Shader = SKShader.CreateLinearGradient(new(0, box.Top), new(0, box.Bottom), colours, SKShaderTileMode.Clamp),
    };
}

/// <summary>All stretchable pictures of the game.</summary>
public static class Frames
{
    static readonly Tones Lacquer = new(UmberLight.Tone(-.35f), Umber.Tone(.035f), Umber);
    static readonly Tones Paper = new(Parchment.Tone(.18f), Parchment.Tone(.08f), Parchment);
    static readonly Tones Stone = new(Marble.Tone(.5f), Marble.Tone(.2f), Marble);
    /// <summary>
    /// The steps run from low to high, the reverse of Paper and Stone, so a hollow is darkest under
    /// its upper edge.
    /// </summary>
    static readonly Tones Well = new(Umber.Tone(-.2f), Umber, Umber.Tone(.06f));
    /// <summary>
    /// A colour's position becomes the number in a picture's name, from 01 on. A colour inserted
    /// before the end would hand the later names to other colours.
    /// </summary>
    static readonly SKColor[] ItemGrades = [.. Grades, Terracotta, AegeanLight];

    /// <summary>
    /// The list is built anew at each read. Families with first: 0 put one more colour in front,
    /// which takes 00 and keeps the others in step: the first item grade is 01 in
    /// Frame_StageFrame_01 as well as in Frame_StageFrame_01_bg.
    /// </summary>
    public static IEnumerable<Frame> Table =>
    [
        // Windows, from large to small
        new("Panel_popupFull", Lacquer, Tones.Bronze, 192, 192, 20, 4, Key: 4.5f),
        new("Panel_popupMedium", Lacquer, Tones.Bronze, 160, 160, 18, 4, Key: 4.5f),
        new("Panel_popupMessage", Paper, Tones.Bronze, 160, 160, 18, 4, Key: 4.5f),
        new("Panel_tooltip", Lacquer, Tones.Bronze, 96, 96, 12, 2),
        new("Label_popupTitle", Soft(Oxblood), Tones.Bronze, 240, 80, 6, 4, Handles: true),
        .. Coloured("Label_popupTitle_{0:D2}", [Iron.Tone(-.5f), Oxblood, AegeanDeep, OliveShade.Tone(-.2f)],
            (name, colour) => new(name, Soft(colour), Tones.Bronze, 240, 80, 6, 4, Handles: true), first: 0),
        // Surfaces inside windows
        new("Panel_parchment", Paper, Of(Sandstone), Radius: 12, RimWidth: 2),
        new("Panel_marble", Stone, Of(MarbleShade), Radius: 12, RimWidth: 2),
        new("Panel_textbase02", Flat(Parchment.Tone(-.07f)), Radius: 10),
        new("Panel_listRow", Stone, Of(Sandstone.Tone(.25f)), Radius: 12, RimWidth: 2, Lift: 3),
        new("Panel_listRow_selected", Flat(Wheat.Tone(.78f)), Tones.Gold, Radius: 12, RimWidth: 4, Lift: 3),
        new("Panel_listRow_dark", Flat(UmberLight.Tone(-.3f)), Of(UmberLight), Radius: 12, RimWidth: 2),
        new("Panel_tab_active", Paper, Tones.Bronze, Radius: 12, RimWidth: 3),
        new("Panel_hud", new(Umber.WithAlpha(242), Umber.WithAlpha(242), Umber.WithAlpha(242)), Tones.Bronze, 64, 64, 16, 2),
        new("Panel_slot", Well, Of(BronzeShade), Radius: 12, RimWidth: 2, Lift: -4),
        new("Panel_Attendance_01", Stone, Of(Sandstone), Lift: 3),
        new("Panel_Attendance_02", Soft(Wheat), Tones.Gold, Lift: 3),
        new("Label_caption", Flat(Umber.WithAlpha(216)), null, 48, 40, 14),
        // Bars
        new("gauge_base", Well, Of(BronzeShade), 48, 24, 12, 2, -3),
        Meter("gauge_green", Olive), Meter("gauge_blue", Aegean), Meter("gauge_red", Terracotta), Meter("gauge_gold", Wheat), Meter("gauge_purple", Grades[3]),
        .. Coloured("gauge_korvantHP_meter_{0:D2}", [Aegean, Terracotta], Meter),
        .. Coloured("panel_BattleKorvantList_{0:D2}", [Oxblood, Oxblood.Tone(-.45f), Terracotta, AegeanDeep, AegeanDeep.Tone(-.45f), Aegean],
            (name, colour) => new(name, Soft(colour), Radius: 8)),
        new("Scroll_track", Flat(Sandstone.Tone(.2f)), null, 16, 48, 8),
        new("Scroll_thumb", Tones.Bronze, null, 16, 48, 8),
        // Buttons
        Button("general_yellow", Wheat), Button("general_blue", Aegean.Tone(-.12f)), Button("general_sky", AegeanLight), Button("general_red", Countries[0]),
        Button("general_purple", Grades[3].Tone(-.08f)), Button("general_pink", Terracotta.Tone(.45f)), Button("general_grey", Grades[0].Tone(.1f)),
        Button("general_white", Marble), Button("general_white_Active", Wheat.Tone(.35f)) with { Rim = Tones.Gold, RimWidth = 5 },
        Button("general_empty", Umber) with { Fill = null, Lift = 0 },
        Button("TextButton", UmberLight), Button("TextButton_02", AegeanDeep), Button("TextButtonGold", Wheat),
        Button("TextButton_inactive", UmberLight.Tone(-.3f)), Button("TextButton_02_inactive", AegeanDeep.Tone(-.3f)),
        Button("TextButton_lowR", UmberLight) with { Radius = 8 }, Button("TextButtonGold_lowR", Wheat) with { Radius = 8 },
        new("checkbox", Stone, Tones.Bronze, 56, 56, 12, 3, -3), new("radio", Stone, Tones.Bronze, 56, 56, 28, 3, -3),
        // Heroes
        .. Coloured("Frame_StageFrame_{0:D2}", ItemGrades, (name, colour) => new(name, null, Of(colour), RimWidth: 6)),
        .. Coloured("Frame_StageFrame_{0:D2}_bg", [Iron, .. ItemGrades], (name, colour) => new(name, Soft(colour.Tone(-.25f))), first: 0),
        .. Coloured("Label_StageFrame_{0:D2}", ItemGrades,
            (name, colour) => new(name, Soft(colour.Tone(-.4f)), Of(colour), Height: 48, Radius: 8, RimWidth: 2)),
        .. Coloured("FPhero_decobg{0:D2}", [Iron, Bronze, Wheat], (name, colour) => new(name, null, Of(colour), RimWidth: 6)),
        .. Coloured("Label_Stat_{0:D2}", [TerracottaShade, AegeanDeep, Grades[3].Tone(-.3f)], Strip),
        .. Named("Icon_background_herotype_{0}", (name, colour) => new(name, Of(colour))),
        .. Named("panel_damageType_{0}", (name, colour) => new(name, Soft(colour), Of(colour), RimWidth: 2)),
        // Items
        .. Coloured("Frame_itemBG_{0:D2}", ItemGrades,
            (name, colour) => new(name, new(colour.Tone(-.5f), colour.Tone(-.3f), colour.Tone(-.1f)), Of(colour), Lift: -4)),
        .. Coloured("panel_Equipment_base{0:D2}", ItemGrades, (name, colour) => new(name, Soft(colour.Tone(-.5f)), Of(colour), RimWidth: 2)),
        new("Frame_resource", Well, Tones.Bronze, 96, 96, 48, 3, -4),
        new("Plate_level", Soft(Oxblood), Tones.Bronze, 96, 96, 48, 5),
        new("frame_combat_buff", null, Of(Olive), RimWidth: 5), new("frame_combat_debuff", null, Of(Terracotta), RimWidth: 5),
        // Places and factions
        .. Coloured("Label_LocalName_{0:D2}", [Iron.Tone(-.5f), .. Countries], Strip, first: 0),
        .. Coloured("label_pageFaction_{0:D2}", [Iron.Tone(-.5f), .. Countries], (name, colour) => new(name, Soft(colour), Tones.Bronze, Radius: 10), first: 0),
        .. Coloured("Panel_QueueInfo_list_{0:D2}", [OliveShade, AegeanDeep, Umber, UmberLight], (name, colour) => new(name, Soft(colour), Radius: 10)),
        // Shop
        .. Shop("small_01", Olive), .. Shop("small_02", Grades[3]), .. Shop("small_winter", Aegean),
        new("Shop_button_tall_up_01", Paper, Of(Olive), Radius: 12, Lift: 4), new("Shop_button_tall_up_02", Paper, Of(Grades[3]), Radius: 12, Lift: 4),
    ];

    /// <summary>
    /// Of the 80 pixels in height the plate takes 75 and the lower edge 5. The borders come to 16 +
    /// 3 + 4 = 23, and to 28 at the bottom, where the edge is added. Table changes single buttons
    /// using with, which keeps the name made here.
    /// </summary>
    static Frame Button(string name, SKColor colour) => new($"Button_{name}", Soft(colour), Tones.Bronze, 96, 80, 16, 3, 5);

    /// <summary>
    /// The radius is half the height, so the ends are round. The width is more than twice the
    /// radius, so the bar is still sliced, with 17 pixels kept at either end.
    /// </summary>
    static Frame Meter(string name, SKColor colour) => new(name, Of(colour), null, 40, 20, 10);

    /// <summary>
    /// The parameters match what Coloured expects of its frame function, so this method can be
    /// handed over by name, as Meter is.
    /// </summary>
    static Frame Strip(string name, SKColor colour) => new(name, Soft(colour), Height: 48, Radius: 8);

    /// <summary>
    /// The header's name is the body's with an ending, and its fill is a deeper tone of the colour
    /// that rims the body.
    /// </summary>
    static Frame[] Shop(string name, SKColor colour) =>
    [
        new($"Shop_button_{name}", Paper, Of(colour), Radius: 12, Lift: 4),
        new($"Shop_button_{name}_header", Soft(colour.Tone(-.25f)), Height: 48, Radius: 10),
    ];

    /// <summary>
    /// The pattern must hold a place for the number, which D2 pads to two digits: the second colour
    /// of gauge_korvantHP_meter_{0:D2} yields gauge_korvantHP_meter_02. The invariant culture keeps
    /// names alike on all machines.
    /// </summary>
    static IEnumerable<Frame> Coloured(string pattern, SKColor[] colours, Func<string, SKColor, Frame> frame, int first = 1) =>
        colours.Select((colour, i) => frame(string.Format(CultureInfo.InvariantCulture, pattern, first + i), colour));

    /// <summary>One frame for each way of fighting.</summary>
    static IEnumerable<Frame> Named(string pattern, Func<string, SKColor, Frame> frame) =>
        new[] { ("normal", TerracottaShade), ("skill", AegeanDeep), ("elemental", Grades[3].Tone(-.3f)), ("none", UmberLight) }
            .Select(kind => frame(string.Format(CultureInfo.InvariantCulture, pattern, kind.Item1), kind.Item2));

    static Tones Of(SKColor colour) => Tones.Of(colour);
    /// <summary>
    /// Three equal tones turn the gradient into one plain colour.
    /// </summary>
    static Tones Flat(SKColor colour) => new(colour, colour, colour);
    /// <summary>
    /// Unequal steps of .16 and -.13 round the same body colour give a slight fall of light from
    /// top to bottom.
    /// </summary>
    static Tones Soft(SKColor colour) => new(colour.Tone(.16f), colour, colour.Tone(-.13f));
}
