using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>Lays a picture over a rectangle in an object's plane. Shares run from (0, 0) at the lower left to (1, 1).</summary>
readonly struct SpriteShape(Picture picture, Rect area, Axes axes, bool flipX, bool flipY, Tone tone)
{
    /// <summary>How many of its pixels a stretchable picture shows at most where it has room for one.</summary>
    const float MostPressed = 2;

    /// <summary>A turned picture takes a transparent pixel along on each side, which makes its edges smooth.</summary>
    public void Draw(QuadList quads)
    {
        var edge = axes.X.Y == 0 && axes.Y.X == 0 ? Vector2.Zero : new Vector2(1 / picture.Area.Z, 1 / picture.Area.W);
        AddPart(quads, -edge, Vector2.One + edge);
    }

    /// <summary>Keeps the border's size as far as there is room.</summary>
    /// <param name="quads">Where the corners go.</param>
    /// <param name="size">The rectangle's size in units.</param>
    public void DrawSliced(QuadList quads, Vector2 size)
    {
        var border = picture.Border;
        var pixels = new Vector2(picture.Area.Z, picture.Area.W);
        var (left, right) = Fit(border.X, border.Z, size.X * picture.Scale);
        var (bottom, top) = Fit(border.W, border.Y, size.Y * picture.Scale);
        var (middleLeft, middleRight) = Middle(border.X, border.Z, pixels.X, size.X * picture.Scale);
        var (middleBottom, middleTop) = Middle(border.W, border.Y, pixels.Y, size.Y * picture.Scale);
        ReadOnlySpan<float> x = [0, left, 1 - right, 1], y = [0, bottom, 1 - top, 1];
        ReadOnlySpan<float> uFrom = [0, middleLeft, 1 - border.Z / pixels.X], uTo = [border.X / pixels.X, middleRight, 1];
        ReadOnlySpan<float> vFrom = [0, middleBottom, 1 - border.Y / pixels.Y], vTo = [border.W / pixels.Y, middleTop, 1];
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
                if (x[column + 1] > x[column] && y[row + 1] > y[row])
                    AddQuad(quads, new(x[column], y[row]), new(x[column + 1], y[row + 1]), new(uFrom[column], vFrom[row]), new(uTo[column], vTo[row]));
    }

    /// <summary>What is shown between the borders. Much that is pressed into little room would be taken from a blurred copy, and be seen as a line.</summary>
    static (float From, float To) Middle(float first, float last, float pixels, float length)
    {
        var all = pixels - first - last;
        var hidden = (all - Math.Clamp(MostPressed * (length - first - last), 0, all)) / 2;
        return ((first + hidden) / pixels, 1 - (last + hidden) / pixels);
    }

    static (float First, float Last) Fit(float first, float last, float length)
    {
        var room = Math.Max(length, first + last);
        return room <= 0 ? default : (first / room, last / room);
    }

    public void DrawFilled(QuadList quads, FillDirection direction, float amount, bool inverted)
    {
        if (amount <= 0)
            return;
        if (direction is FillDirection.Horizontal or FillDirection.Vertical)
        {
            var end = direction == FillDirection.Horizontal ? new Vector2(amount, 1) : new Vector2(1, amount);
            AddPart(quads, inverted ? Vector2.One - end : Vector2.Zero, inverted ? Vector2.One : end);
            return;
        }
        AddFan(quads, Dials[direction], amount, inverted);
    }

    /// <summary>A hand that turns clockwise. All is counted in turns; on its way it passes the rectangle's corners.</summary>
    sealed record Dial(Vector2 Center, float Start, float Sweep, float[] Corners);

    static readonly Dictionary<FillDirection, Dial> Dials = new()
    {
        [FillDirection.Radial90] = new(Vector2.Zero, 0.25f, 0.25f, [0.125f]),
        [FillDirection.Radial180] = new(new(0.5f, 0), 0.5f, 0.5f, [0.17621f, 0.32379f]),
        [FillDirection.Radial360] = new(new(0.5f), 0.25f, 1, [0.125f, 0.375f, 0.625f, 0.875f]),
    };

    void AddFan(QuadList quads, Dial dial, float amount, bool mirrored)
    {
        var done = 0f;
        var end = dial.Sweep * amount;
        foreach (var corner in dial.Corners)
            if (corner < end)
                done = AddPiece(quads, dial, done, corner, mirrored);
        AddPiece(quads, dial, done, end, mirrored);
    }

    float AddPiece(QuadList quads, Dial dial, float from, float to, bool mirrored)
    {
        var a = dial.Center;
        var b = Edge(dial.Center, dial.Start - from);
        var c = Edge(dial.Center, dial.Start - to);
        if (mirrored)
            (a.X, b.X, c.X) = (1 - a.X, 1 - b.X, 1 - c.X);
        quads.Add(picture.Texture, tone, CornerAt(a, a), CornerAt(b, b), CornerAt(c, c), CornerAt(c, c));
        return to;
    }

    /// <summary>Where a ray from a point of the rectangle meets its edge.</summary>
    static Vector2 Edge(Vector2 from, float turn)
    {
        var (sine, cosine) = MathF.SinCos(turn * MathF.Tau);
        var x = MathF.Abs(cosine) < 1e-5f ? float.MaxValue : ((cosine > 0 ? 1 : 0) - from.X) / cosine;
        var y = MathF.Abs(sine) < 1e-5f ? float.MaxValue : ((sine > 0 ? 1 : 0) - from.Y) / sine;
        return Vector2.Clamp(from + new Vector2(cosine, sine) * Math.Min(x, y), Vector2.Zero, Vector2.One);
    }

    void AddPart(QuadList quads, Vector2 low, Vector2 high) => AddQuad(quads, low, high, low, high);

    void AddQuad(QuadList quads, Vector2 low, Vector2 high, Vector2 pictureLow, Vector2 pictureHigh) => quads.Add(picture.Texture, tone,
        CornerAt(low, pictureLow),
        CornerAt(new(high.X, low.Y), new(pictureHigh.X, pictureLow.Y)),
        CornerAt(high, pictureHigh),
        CornerAt(new(low.X, high.Y), new(pictureLow.X, pictureHigh.Y)));

    Corner CornerAt(Vector2 share, Vector2 pictureShare)
    {
        var texture = picture.Area;
        return new Corner(
            axes.At(area.X + area.Width * share.X, area.Y + area.Height * share.Y),
            new Vector2(
                texture.X + texture.Z * (flipX ? 1 - pictureShare.X : pictureShare.X),
                texture.Y + texture.W * (flipY ? pictureShare.Y : 1 - pictureShare.Y)));
    }
}
