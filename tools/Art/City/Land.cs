/*
 * Draws the ground as one bitmap and answers where sea, roads and the cliff's edge are. The static
 * outlines are shared by drawing and by the questions, so what IsSea and IsRoad say follows what
 * Paint shows. Paint lays its layers from the bottom up, switching between Cloud, which recolours
 * pixels directly, and a canvas whose matrix turns ground units into screen pixels. PaintSea
 * starts from the same picture and erases the land. Most shapes are in ground units, while Cliff,
 * Edge and the frames are in screen pixels.
 */
using SkiaSharp;
using static Tamberlow.Art.Palette;

namespace Tamberlow.Art.City;

/// <summary>Paints the flat of the land: meadows, fields, streets, plots and the sea.</summary>
public sealed class Land(Season season)
{
    /// <summary>
    /// X and Y are a field's centre. Its position in this list is the index given to season.Crop,
    /// so a field inserted in the middle changes the crops of those after it.
    /// </summary>
    public static readonly Plot[] Fields =
    [
        new(-17, 34, 9, 9), new(-28, 32, 8, 8), new(-18.5f, 45, 12, 8), new(1, 46, 14, 6), new(-8, 54, 16, 5),
        new(10, -36, 9, 9), new(21, -35, 8, 8), new(33, -33, 10, 9), new(33, -21, 9, 8), new(15, -47, 12, 8),
        new(28, -46, 9, 8), new(-33, 17, 8, 7),
    ];

    /// <summary>The edge of the land under the city, left to right on the screen: x, top and foot of the rocks.</summary>
    public static readonly (float X, float Top, float Foot)[] Cliff =
    [
        (-2000, 960, 1085), (-1500, 985, 1105), (-1000, 955, 1080), (-500, 985, 1090),
        (-120, 970, 1062), (150, 985, 1040), (330, 985, 1008), (416, 976, 978),
    ];

    /// <summary>
    /// Must stay below Cliff, because static fields are set in the order of the text. The outline
    /// follows the shore in ground units, then the feet of the cliff from right to left, converted
    /// from screen to ground, and closes far outside.
    /// </summary>
    static readonly SKPath Sea = Path([(31.4f, -2), (30.6f, 3), (31.2f, 9), (32.5f, 15), (34.2f, 20),
        .. Cliff.Reverse().Select(edge => Camera.OnGround(new(edge.X, edge.Foot))).Select(at => (at.X, at.Y)),
        (60, 200), (220, 60), (120, -30), (46, -14), (42.6f, -8.5f), (40.6f, -4), (40.4f, -2)], 2.2f);

    /// <summary>All paved lines: the streets and the two lanes along the wall.</summary>
    static readonly float[] Crossings = [-Plan.Quarter * 2.5f, .. Plan.Streets, Plan.Quarter * 2.5f];

    static readonly SKPath[] Roads =
    [
        Path([(5.2f, 27), (5.4f, 32), (4.8f, 40), (7, 50), (4, 62)], 4, false), Path([(5.2f, 33), (-6, 40.5f), (-20, 39.5f), (-34, 39)], 4, false),
        Path([(27, -5.2f), (33, -5.2f)], 1, false), Path([(-27, -5.2f), (-31, -5), (-35, -4), (-46, -3)], 3, false),
        Path([(5.2f, -27), (5, -34), (3, -42), (4, -56)], 3, false), Path([(5, -30), (16, -29.8f), (27, -28.6f), (40, -27)], 3, false),
    ];

    /// <summary>
    /// One point per unit of length along each road: a road 35.4 long gives points at 0 to 34.
    /// ToArray is needed, as a lazy query would read the measure after it was disposed. Roads must
    /// be declared above this field.
    /// </summary>
    static readonly SKPoint[] Milestones = [.. Roads.SelectMany(road =>
    {
        using var measure = new SKPathMeasure(road);
        return Enumerable.Range(0, (int)measure.Length).Select(along => measure.GetPosition(along)).ToArray();
    })];

    public static bool IsSea(float x, float y) => Sea.Contains(x, y);

    /// <summary>
    /// Takes the first cliff point to the right of screenX and interpolates from the one before it,
    /// which needs Cliff sorted by X. At 240, halfway between 150 and 330, the top is 985 and the
    /// foot 1024.
    /// </summary>
    public static (float Top, float Foot) Edge(float screenX)
    {
        var next = Math.Clamp(Array.FindIndex(Cliff, edge => edge.X > screenX), 1, Cliff.Length - 1);
        var ((fromX, fromTop, fromFoot), (toX, toTop, toFoot)) = (Cliff[next - 1], Cliff[next]);
        var t = (screenX - fromX) / (toX - fromX);
        return (float.Lerp(fromTop, toTop, t), float.Lerp(fromFoot, toFoot, t));
    }

    /// <summary>
    /// With stones one unit apart, circles of radius 2 merge into a band that still reaches 1.94 to
    /// each side midway between two stones.
    /// </summary>
    public static bool IsRoad(float x, float y) => Milestones.Any(stone => SKPoint.Distance(stone, new SKPoint(x, y)) < 2);

    public SKBitmap Paint(SKRectI frame)
    {
        var picture = new SKBitmap(new SKImageInfo(frame.Width, frame.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        // The colour underneath is ignored here, because nothing has been painted yet; the second
        // call, for snow, mixes with it.
        Cloud(picture, frame, (_, cloud) => season.Meadow.Tone(cloud * (season.Snow ? 0.10f : 0.26f)));
        using var canvas = new SKCanvas(picture);
        // Ground (x, y) lands at Pace * (x - y) across and Pace / 2 * (x + y) down, less the
        // frame's corner. Ground point (4, 2) is thus 2 paces to the right and 3 down.
        canvas.SetMatrix(new SKMatrix(Camera.Pace, -Camera.Pace, -frame.Left, Camera.Pace / 2, Camera.Pace / 2, -frame.Top, 0, 0, 1));
        foreach (var (index, field) in Fields.Index()) Furrows(canvas, field, season.Crop(index));
        foreach (var road in Roads) Road(canvas, road);
        Town(canvas);
        // Comes after fields, roads and plots so that snow covers them too, and before streets and
        // water, which it must not touch: Cobble mixes in its own snow. The limits keep every
        // point between 15 and 90 percent covered.
        if (season.Snow) Cloud(picture, frame, (under, cloud) => under.Mix(season.Meadow, Math.Clamp(0.55f + cloud * 1.6f, 0.15f, 0.9f)));
        foreach (var street in Crossings) Pavement(canvas, street);
        Water(canvas);
        return picture;
    }

    /// <summary>The open sea under the land's edge; above it the picture stays empty.</summary>
    public SKBitmap PaintSea(SKRectI frame, float mapBottom)
    {
        var picture = Paint(frame);
        using var canvas = new SKCanvas(picture);
        canvas.Translate(-frame.Left, -frame.Top);
        using var outline = new SKPathBuilder();
        outline.MoveTo(frame.Left, frame.Top);
        // The cut runs between top and foot of the rocks, at most 14 below the top: 974 for the
        // first point, 977 for the last. Some sea therefore remains above the foot of the rocks.
        foreach (var (x, top, foot) in Cliff) outline.LineTo(x, MathF.Min((top + foot) / 2, top + 14));
        outline.LineTo(Cliff[^1].X, mapBottom);
        outline.LineTo(frame.Right, mapBottom);
        outline.LineTo(frame.Right, frame.Top);
        using var land = outline.Detach();
        // Clear turns what it covers transparent, whatever its own colour. This canvas is only
        // shifted by the frame, since the outline is in screen pixels.
        using var eraser = new SKPaint { BlendMode = SKBlendMode.Clear };
        canvas.DrawPath(land, eraser);
        return picture;
    }

    /// <summary>Recolours every point by the soft stepped patches of a large brush.</summary>
    static void Cloud(SKBitmap picture, SKRectI frame, Func<SKColor, float, SKColor> mix) => Parallel.For(0, frame.Height, row =>
    {
        // Each row touches only its own slice, which lets the rows run in parallel. The span is
        // fetched in here because a lambda cannot capture one.
        var pixels = Camera.Pixels(picture).Slice(row * frame.Width, frame.Width);
        for (var column = 0; column < pixels.Length; column++)
        {
            var at = Camera.OnGround(new(column + frame.Left, row + frame.Top));
            var x = at.X;
            var y = at.Y;
            var broad = 0.55f * Noise.Smooth(x / 6, y / 6, 1) + 0.3f * Noise.Smooth(x / 1.9f, y / 1.9f, 2);
            var rough = broad + 0.15f * Noise.Smooth(x * 2.1f, y * 2.1f, 3);
            var step = MathF.Floor(rough * 9);
            // Nine flat steps with short ramps between them: the ramp fills the part from 0.4 to
            // 0.6 of each step. A rough value of 0.5 gives 4.5, so step 4 and half a ramp, and a
            // cloud of 4.5 / 9 - 0.52 = -0.02.
            var cloud = (step + Math.Clamp((rough * 9 - step - 0.4f) * 5, 0, 1)) / 9 - 0.52f;
            var under = new SKColor((byte)pixels[column], (byte)(pixels[column] >> 8), (byte)(pixels[column] >> 16));
            var colour = mix(under, cloud);
            // Red sits in the lowest byte, as it was read above, and the point becomes opaque.
            pixels[column] = colour.Red | (uint)colour.Green << 8 | (uint)colour.Blue << 16 | 0xFF000000;
        }
    });

    static void Furrows(SKCanvas canvas, Plot field, SKColor crop)
    {
        using var brush = Brush(crop);
        var left = field.X - field.Width / 2;
        var top = field.Y - field.Depth / 2;
        var right = field.X + field.Width / 2;
        canvas.DrawRoundRect(left, top, field.Width, field.Depth, 0.5f, 0.5f, brush);
        for (var i = 0.4f; i < field.Depth - 0.2f; i += 0.55f)
        {
            // Dark and light furrows alternate: 0.4 is dark, 0.95 light, and 1.5 leaves 0.4 again.
            // Values stay 0.15 away from the limits, so summed rounding errors do not flip a
            // colour.
            using var line = Brush(crop.Tone(i % 1.1f < 0.55f ? -0.16f : 0.18f), 0.2f);
            canvas.DrawLine(left + 0.3f, top + i, right - 0.3f, top + i, line);
        }
    }

    void Road(SKCanvas canvas, SKPath road)
    {
        // From wide to narrow, since each stroke covers the middle of the last and leaves its rim
        // as a darker edge.
        foreach (var (width, tone) in (ReadOnlySpan<(float, float)>)[(2.3f, -0.04f), (1.9f, 0.10f), (0.9f, 0.2f)])
        {
            using var line = Brush(season.Snow ? Sandstone.Tone(tone + 0.25f) : Sandstone.Tone(tone), width);
            canvas.DrawPath(road, line);
        }
    }

    void Town(SKCanvas canvas)
    {
        var edge = Plan.Wall;
        var lawn = season.Meadow.Tone(0.04f);
        // This reaches 0.8 beyond the wall on each side and shows through wherever no plot is
        // filled, as under the streets.
        Fill(canvas, new Plot(0, 0, edge * 2 + 1.6f, edge * 2 + 1.6f), Sandstone.Mix(MarbleShade, 0.4f).Tone(-0.10f));
        foreach (var plot in Plan.Plots.Append(Plan.Forum))
        {
            var quarter = new Plot(plot.X, plot.Y, Plan.Quarter - Plan.Street, Plan.Quarter - Plan.Street);
            if (plot.Name != "Harbor") Fill(canvas, quarter, plot == Plan.Forum ? MarbleShade.Mix(Iron, 0.06f) : lawn, 0.25f);
            if (plot == Plan.Forum) Mosaic(canvas, plot);
            else if (plot.Name != "Harbor" && !season.Snow) Grass(canvas, quarter, lawn);
        }
    }

    /// <summary>Grass has been trodden here and grows high there, with flowers for whoever comes near.</summary>
    void Grass(SKCanvas canvas, Plot quarter, SKColor lawn)
    {
        const int Patches = 26, Tufts = 420;
        // Made from the plot's place, so a plot gets the same grass in every picture, and
        // neighbours get different grass.
        var seed = (int)(quarter.X * 31 + quarter.Y * 7);
        canvas.Save();
        var inside = SKRect.Create(quarter.X - quarter.Width / 2 + 0.1f, quarter.Y - quarter.Depth / 2 + 0.1f, quarter.Width - 0.2f, quarter.Depth - 0.2f);
        canvas.ClipRect(inside, antialias: true);
        for (var i = 0; i < Patches; i++)
        {
            var at = Spot(i, 1);
            var shade = Noise.Hash(seed, i, 4) - 0.5f;
            using var patch = Brush(lawn.Tone(shade * 0.36f).WithAlpha(64));
            // Three shrinking ovals of a quarter opacity add up to a soft edge: about 25 percent
            // at the rim and 58 in the middle.
            for (var ring = 0; ring < 3; ring++)
                canvas.DrawOval(at.X, at.Y, (1.1f + Noise.Hash(seed, i, 5)) * (1 - 0.22f * ring), (0.7f + Noise.Hash(seed, i, 6)) * (1 - 0.22f * ring), patch);
        }
        for (var i = 0; i < Tufts; i++)
        {
            var at = Spot(i, 2);
            var kind = Noise.Hash(seed, i, 7);
            var height = 0.1f + 0.1f * Noise.Hash(seed, i, 8);
            using var blade = Brush(lawn.Tone(kind < 0.6f ? -0.2f : 0.2f).WithAlpha(190), 0.035f);
            // Taking the same amount from x and y moves straight up on the screen, so the blade
            // looks upright although it is drawn on the ground. The lean moves x and y against
            // each other, which is purely sideways.
            for (var lean = -1; lean <= 1; lean++)
                canvas.DrawLine(at.X, at.Y, at.X - height + lean * 0.07f, at.Y - height - lean * 0.07f, blade);
            if (kind < 0.94f) continue;
            using var flower = Brush(i % 2 == 0 ? Marble : season.Blossom);
            canvas.DrawCircle(at.X - height, at.Y - height, 0.07f, flower);
        }
        canvas.Restore();

        SKPoint Spot(int i, int kind) =>
            new(quarter.X + (Noise.Hash(seed + kind, i, 1) - 0.5f) * quarter.Width, quarter.Y + (Noise.Hash(seed + kind, i, 2) - 0.5f) * quarter.Depth);
    }

    static void Mosaic(SKCanvas canvas, Plot square)
    {
        var red = Terracotta.Tone(0.35f);
        var white = Marble.Tone(-0.03f);
        var teal = AegeanLight.Tone(0.1f);
        // Each disc hides the middle of the one before, so the order from large to small makes the
        // rings: red from 3.65 to 3.9, white inside it, teal from 2.6 to 2.9, then white again.
        foreach (var (radius, colour) in (ReadOnlySpan<(float, SKColor)>)[(3.9f, red), (3.65f, white), (2.9f, teal), (2.6f, white)])
        {
            using var brush = Brush(colour);
            canvas.DrawCircle(square.X, square.Y, radius, brush);
        }
        for (var ray = 0; ray < 16; ray++)
        {
            using var brush = Brush(ray % 2 == 0 ? Terracotta.Tone(0.45f) : Aegean.Tone(0.4f), 0.16f);
            var (sin, cos) = MathF.SinCos(ray * MathF.Tau / 16);
            canvas.DrawLine(square.X + cos * 1.4f, square.Y + sin * 1.4f, square.X + cos * 2.4f, square.Y + sin * 2.4f, brush);
        }
    }

    /// <summary>
    /// Lays two streets at once, one along x at y = street and its mirror along y at x = street.
    /// </summary>
    void Pavement(SKCanvas canvas, float street)
    {
        const float Stone = 0.6f;
        var count = (int)(Plan.Wall * 2 / Stone);
        for (var i = 0; i < count; i++)
            for (var lane = 0; lane < 3; lane++)
            {
                // The middle lane is shifted by half a stone, so that joints do not line up across
                // the street.
                var along = -Plan.Wall + (i + 0.5f + lane % 2 * 0.5f) * Stone;
                var across = street + (lane - 1) * Stone;
                using var brush = Brush(Cobble(along, across, Noise.Hash(i, lane, (int)street)));
                canvas.DrawRoundRect(along - 0.27f, across - 0.27f, 0.54f, 0.54f, 0.1f, 0.1f, brush);
                // Near a crossing the stones along y are left out, because the street along x has
                // its own there. Three lanes reach 0.9 from the middle, so a distance of 1 covers
                // the crossing.
                if (Crossings.Any(other => MathF.Abs(other - along) < 1)) continue;
                canvas.DrawRoundRect(across - 0.27f, along - 0.27f, 0.54f, 0.54f, 0.1f, 0.1f, brush);
            }
    }

    /// <summary>One stone of a street; in winter snow lies on most of them.</summary>
    SKColor Cobble(float along, float across, float shade)
    {
        var stone = MarbleShade.Mix(Iron, 0.1f).Mix(Sandstone, 0.42f - 0.4f * shade).Tone(0.04f);
        // Dividing along by 2.5 stretches the noise, so drifts run over several stones. A noise of
        // 0.4 gives a snow share of 0.61, and the limits leave some stone and some snow
        // everywhere.
        return season.Snow ? stone.Mix(season.Meadow, Math.Clamp(2.4f * Noise.Smooth(along / 2.5f, across, 12) - 0.35f, 0.3f, 0.92f)) : stone;
    }

    void Water(SKCanvas canvas)
    {
        canvas.Save();
        // Strokes are centred on the outline, and the clip hides their landward half. The bands
        // below thus reach from 7.5 down to 0.9 inwards, lighter towards the shore; waves that
        // fall on land vanish as well.
        canvas.ClipPath(Sea, antialias: true);
        canvas.DrawColor(Aegean.Mix(AegeanDeep, 0.25f));
        for (var band = 0; band < 7; band++)
        {
            using var shallow = Brush(Aegean.Mix(AegeanLight, 0.1f + band * 0.13f), 15 - band * 2.2f);
            canvas.DrawPath(Sea, shallow);
        }
        foreach (var (width, tone) in (ReadOnlySpan<(float, float)>)[(1.1f, 0.35f), (0.45f, 0.85f)])
        {
            using var foam = Brush(AegeanLight.Tone(tone), width);
            canvas.DrawPath(Sea, foam);
        }
        for (var i = 0; i < 900; i++)
        {
            float x = 30 + 60 * Noise.Hash(i, 1, 31), y = -20 + 80 * Noise.Hash(i, 2, 31), length = 0.5f + Noise.Hash(i, 3, 31);
            using var wave = Brush(AegeanLight.Tone(0.3f).WithAlpha((byte)(60 + 110 * Noise.Hash(i, 4, 31))), 0.09f);
            // The ends lie at the same x + y, so a wave is level on the screen, with a slight bend
            // in the middle.
            using var path = Path([(x - length, y + length), (x, y - 0.2f), (x + length, y - length)], 1, false);
            canvas.DrawPath(path, wave);
        }
        canvas.Restore();
    }

    static void Fill(SKCanvas canvas, Plot plot, SKColor colour, float round = 0)
    {
        using var brush = Brush(colour);
        canvas.DrawRoundRect(plot.X - plot.Width / 2, plot.Y - plot.Depth / 2, plot.Width, plot.Depth, round, round, brush);
    }

    /// <summary>
    /// A width of 0 fills shapes; anything above it strokes lines. The caller has to dispose the
    /// paint.
    /// </summary>
    static SKPaint Brush(SKColor colour, float width = 0) => new()
    {
        Color = colour, IsAntialias = true, StrokeWidth = width, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round,
        Style = width > 0 ? SKPaintStyle.Stroke : SKPaintStyle.Fill,
    };

    /// <summary>A line through the points with its corners rounded off.</summary>
    static SKPath Path(ReadOnlySpan<(float X, float Y)> points, float round, bool closed = true)
    {
        using var corners = new SKPathBuilder();
        corners.MoveTo(points[0].X, points[0].Y);
        foreach (var (x, y) in points[1..]) corners.LineTo(x, y);
        if (closed) corners.Close();
        using var path = corners.Detach();
        using var rounding = SKPathEffect.CreateCorner(round);
        using var brush = new SKPaint { PathEffect = rounding, Style = SKPaintStyle.Fill };
        // GetFillPath yields the outline with the corner effect applied. If it yields nothing, a
        // copy of the sharp path is returned, since path itself is disposed on leaving.
        return brush.GetFillPath(path) ?? new SKPath(path);
    }
}
