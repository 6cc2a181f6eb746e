/*
 * Adds the detail of a building material to faces that already have their colour. Wall, Tiles,
 * Ring and Foot are the entrances; they read finish, brush and unit from the Solid they are given
 * and draw nothing on a smooth one. A face is handed around as a function from shares of its width
 * and height to canvas points, so Courses, Boards and Cracks work on slanted faces without knowing
 * their corners. Lengths and pen widths are in the site's units, and Line multiplies by Unit to
 * get pixels. Random tints come from Noise.Hash with the caller's seed.
 */
using SkiaSharp;

namespace Tamberlow.Art.Maps;

/// <summary>What walls and roofs are made of. Only who stands near enough sees it; from afar everything is smooth.</summary>
public enum Finish { Smooth, Stone, Planks, Ice }

/// <summary>Draws courses, boards and tiles on faces that are painted already.</summary>
static class Surfaces
{
    /// <summary>A place on a face: across and up, each from 0 to 1.</summary>
    delegate SKPoint Face(float across, float up);

    /// <param name="foot">the lower corners from left to right; the upper ones lie above them</param>
    public static void Wall(Solid site, SKColor tone,
        (SKPoint Left, SKPoint Right) foot, (SKPoint Left, SKPoint Right) top, float length, float height, int seed)
    {
        if (site.Finish == Finish.Smooth) return;
        // Finds the same share along the foot and along the top, then goes up between the two
        // points, so the pattern follows a face whose edges are not parallel.
        SKPoint At(float across, float up) => Between(Between(foot.Left, foot.Right, across), Between(top.Left, top.Right, across), up);
        // A wall of 0.3 or less gets no pattern or stain, only the light edges below.
        if (height > 0.3f)
        {
            // Smooth has already returned, so the last branch is reached by ice alone.
            if (site.Finish == Finish.Stone) Courses(site, tone, At, length, height, seed);
            else if (site.Finish == Finish.Planks) Boards(site, tone, At, height, seed);
            else Cracks(site, tone, At, length, height, seed);
            // Both rises are in units and become shares of the wall. At height 2.1 the stains end
            // at 0.2 and about 0.095, and the lowest strip is darkened twice. The cap at 1 keeps
            // them on walls lower than 0.42.
            foreach (var (rise, dark) in new[] { (0.42f, 0.08f), (0.2f, 0.1f) }) // earth and rain climb up from the foot
                site.Brush.Fill(Quad(At, 0, 0, 1, Math.Min(rise / height, 1)), Brush.Dim(tone, 0.8f), dark);
        }
        Line(site, Brush.Lit(tone, 0.6f), 0.045f, 0.85f, At(0, 1), At(1, 1));
        Line(site, Brush.Lit(tone, 0.5f), 0.03f, 0.5f, At(0.004f, 0), At(0.004f, 1));
    }

    /// <summary>Ribs from the ridge to the eaves, and the rows in which the tiles overlap.</summary>
    public static void Tiles(Solid site, SKColor tone,
        (SKPoint Left, SKPoint Right) eaves, (SKPoint Left, SKPoint Right) ridge, float length, float slope, int seed)
    {
        if (site.Finish == Finish.Smooth) return;
        // Ice has no tiles: one bright stroke replaces ribs and rows. Stone and planks both go on
        // to the tiled roof.
        if (site.Finish == Finish.Ice)
        {
            Line(site, Palette.Marble.Tone(0.5f), 0.035f, 0.7f, eaves.Left, ridge.Left, eaves.Right);
            return;
        }
        SKPoint Foot(float across) => Between(eaves.Left, eaves.Right, across);
        // A ridge that is shorter than the eaves leaves hips, at which the outer ribs end.
        var (from, to) = (Share(ridge.Left), Share(ridge.Right));
        // Between from and to a rib reaches the ridge; outside, its reach falls evenly to 0 at the
        // corner of the eaves, which puts its end on the hip. With from 0.25, a rib at 0.1 goes
        // 0.4 of the way. The divisions are safe from zero, since across lies within 0 to 1.
        // Math.Clamp throws if from exceeds to, so the ridge must run the same way as the eaves.
        SKPoint Head(float across)
        {
            var reach = across < from ? across / from : across > to ? (1 - across) / (1 - to) : 1;
            // A ridge that is nearly a point, as on a pyramid, uses its middle, because dividing
            // by to - from would blow up.
            var up = Between(ridge.Left, ridge.Right, to - from < 0.01f ? 0.5f : Math.Clamp((across - from) / (to - from), 0, 1))
                - Foot(Math.Clamp(across, from, to));
            var foot = Foot(across);
            return new(foot.X + up.X * reach, foot.Y + up.Y * reach);
        }
        SKPoint At(float across, float up) => Between(Foot(across), Head(across), up);
        // Counts are cut down to whole ribs and rows but kept above a minimum. Length 3 and slope
        // 1.5 give 17 ribs and 5 rows; length 0.3 would give 1 rib and is raised to 3.
        var ribs = Math.Max(3, (int)(length / 0.17f));
        var rows = Math.Max(2, (int)(slope / 0.26f));
        for (var rib = 0; rib < ribs; rib++)
        {
            float near = rib / (float)ribs, far = (rib + 1f) / ribs;
            // Only tiles with a chance under 0.24 are darkened and those over 0.76 lightened; the
            // rest keep the roof's own tone.
            for (var row = 0; row < rows; row++)
                if (Noise.Hash(rib, row, seed) is var chance && MathF.Abs(chance - 0.5f) > 0.26f)
                    site.Brush.Fill(Quad(At, near, row / (float)rows, far, (row + 1f) / rows),
                        chance > 0.5f ? Brush.Lit(tone, 0.3f) : Brush.Dim(tone, 0.28f), 0.5f);
            Line(site, Brush.Dim(tone, 0.5f), 0.028f, 0.6f, At(near, 0), At(near, 1));
            Line(site, Brush.Lit(tone, 0.4f), 0.026f, 0.5f, At(near + 0.35f / ribs, 0), At(near + 0.35f / ribs, 1));
        }
        // Thirteen points let the line bend at the hips, where a straight stroke would cut across.
        // Row 0 is left out because the eaves get a heavier line afterwards.
        for (var row = 1; row < rows; row++)
            Line(site, Brush.Dim(tone, 0.5f), 0.02f, 0.34f, [.. Enumerable.Range(0, 13).Select(i => At(i / 12f, row / (float)rows))]);
        Line(site, Brush.Dim(tone, 0.6f), 0.06f, 0.8f, At(0, 0), At(1, 0));
        Line(site, Brush.Lit(tone, 0.55f), 0.07f, 1, ridge.Left, ridge.Right);

        // Projects the point onto the eaves and returns where it falls, from 0 at the left to 1 at
        // the right. A ridge that overhangs is cut to that range. The eaves need a length above
        // zero, since its square is the divisor.
        float Share(SKPoint point)
        {
            var way = eaves.Right - eaves.Left;
            return Math.Clamp(((point.X - eaves.Left.X) * way.X + (point.Y - eaves.Left.Y) * way.Y) / (way.X * way.X + way.Y * way.Y), 0, 1);
        }
    }

    /// <summary>Rings of stones around a drum whose front half is seen, from its left edge to its right one.</summary>
    public static void Ring(Solid site, SKColor tone, Func<float, float, SKPoint> at, float radius, float height)
    {
        if (site.Finish != Finish.Stone || height < 0.4f) return;
        var rows = Math.Max(2, (int)MathF.Round(height / 0.26f));
        // Stones are counted along half the circumference, the visible part. Radius 1 gives 3.14 /
        // 0.55, cut to 5.
        var stones = Math.Max(4, (int)(radius * MathF.PI / 0.55f));
        for (var row = 0; row < rows; row++)
        {
            float low = row / (float)rows, high = (row + 1f) / rows;
            // The course is curved, so it is drawn through 41 points; the joints below are short
            // enough for a straight stroke.
            if (row > 0) Line(site, Brush.Dim(tone, 0.5f), 0.024f, 0.5f, [.. Enumerable.Range(0, 41).Select(i => at(i / 40f, low))]);
            for (var stone = 1; stone < stones; stone++)
            {
                // Odd rows move their joints by half a stone. With five stones they stand at 0.2,
                // 0.4, 0.6 and 0.8 in even rows and at 0.3, 0.5, 0.7 and 0.9 in odd ones.
                var joint = (stone + row % 2 * 0.5f) / stones;
                if (joint < 1) Line(site, Brush.Dim(tone, 0.5f), 0.02f, 0.45f, at(joint, low), at(joint, high));
            }
        }
        Line(site, Brush.Lit(tone, 0.6f), 0.05f, 0.8f, [.. Enumerable.Range(0, 41).Select(i => at(i / 40f, 1))]);
    }

    /// <summary>The soft dark line where a wall meets the ground.</summary>
    public static void Foot(Solid site, (float X, float Y) from, (float X, float Y) to, float width)
    {
        if (site.Finish == Finish.Smooth) return;
        // Steps are about one width long and there is at least one, so the division by spots holds
        // even when both ends coincide. A wall of 2 with width 0.5 gets 4 steps and 5 shadows,
        // each 1.7 wide, which merge into one line.
        var spots = Math.Max(1, (int)(MathF.Sqrt(MathF.Pow(to.X - from.X, 2) + MathF.Pow(to.Y - from.Y, 2)) / width));
        for (var spot = 0; spot <= spots; spot++)
        {
            var foot = site.At(from.X + (to.X - from.X) * spot / spots, from.Y + (to.Y - from.Y) * spot / spots);
            site.Brush.Shadow(foot.X, foot.Y, width * 3.4f * site.Unit, width * 1.1f * site.Unit);
        }
    }

    static void Courses(Solid site, SKColor tone, Face at, float length, float height, int seed)
    {
        var rows = Math.Max(2, (int)MathF.Round(height / 0.24f));
        var stones = Math.Max(1, (int)MathF.Round(length / 0.5f));
        for (var row = 0; row < rows; row++)
        {
            float low = row / (float)rows, high = (row + 1f) / rows, shift = row % 2 * 0.5f;
            // Starting at -1 fills the half gap at the left of odd rows. With four stones an odd
            // row runs 0 to 0.125, 0.125 to 0.375 and so on, ending with a half stone from 0.875
            // to 1. In even rows stone -1 has no width and is skipped.
            for (var stone = -1; stone < stones; stone++)
            {
                float left = Math.Max(0, (stone + shift) / stones), right = Math.Min(1, (stone + 1 + shift) / stones);
                if (right <= left) continue;
                var chance = Noise.Hash(stone, row, seed);
                if (MathF.Abs(chance - 0.5f) > 0.2f)
                    site.Brush.Fill(Quad(at, left, low, right, high), chance > 0.5f ? Brush.Lit(tone, 0.26f) : Brush.Dim(tone, 0.22f), 0.55f);
                // A stone at the left edge gets no joint, for the wall ends there.
                if (left > 0) Line(site, Brush.Dim(tone, 0.45f), 0.022f, 0.55f, at(left, low), at(left, high));
            }
            if (row == 0) continue;
            Line(site, Brush.Dim(tone, 0.45f), 0.024f, 0.6f, at(0, low), at(1, low));
            // A light line just under the dark one gives the joint depth. Dividing by height turns
            // the offset from units into a share of the wall.
            Line(site, Brush.Lit(tone, 0.4f), 0.016f, 0.45f, at(0, low - 0.022f / height), at(1, low - 0.022f / height));
        }
    }

    static void Boards(Solid site, SKColor tone, Face at, float height, int seed)
    {
        // Boards lie flat and run the whole length, so only height sets their number: height 1
        // gives 5.
        var boards = Math.Max(2, (int)MathF.Round(height / 0.2f));
        for (var board = 0; board < boards; board++)
        {
            float low = board / (float)boards, high = (board + 1f) / boards;
            site.Brush.Fill(Quad(at, 0, low, 1, high), Noise.Hash(board, seed) > 0.5f ? Brush.Lit(tone, 0.24f) : Brush.Dim(tone, 0.22f), 0.4f);
            Line(site, Brush.Dim(tone, 0.6f), 0.026f, 0.6f, at(0, low), at(1, low));
        }
    }

    /// <summary>Light that is caught in ice.</summary>
    static void Cracks(Solid site, SKColor tone, Face at, float length, float height, int seed)
    {
        // The number grows with the area: a wall 3 long and 1 high gets 5 glints. Every third one,
        // beginning with the first, is dark.
        for (var glint = 0; glint < 2 + length * height; glint++)
        {
            var x = Noise.Hash(glint, 1, seed);
            var y = Noise.Hash(glint, 2, seed);
            var size = 0.1f + 0.24f * Noise.Hash(glint, 3, seed);
            // Dividing by length and height keeps a glint's proportions on any wall, and the floor
            // of 0.6 stops it from spreading across a very narrow one. Clamping holds it inside
            // the face.
            SKPoint In(float across, float up) => at(Math.Clamp(x + across * size / MathF.Max(length, 0.6f), 0, 1), Math.Clamp(y + up * size / height, 0, 1));
            site.Brush.Fill(Shapes.Polygon(In(-1, -1.6f), In(-0.4f, -1.7f), In(1, 1.6f), In(0.5f, 1.8f)),
                glint % 3 == 0 ? Brush.Dim(tone, 0.3f) : Palette.Marble.Tone(0.5f), 0.34f);
        }
    }

    /// <summary>
    /// Corners must go round the face in turn; swapping the last two would cross the edges.
    /// </summary>
    static SKPath Quad(Face at, float left, float low, float right, float high) =>
        Shapes.Polygon(at(left, low), at(right, low), at(right, high), at(left, high));

    /// <summary>
    /// The points stay an open stroke, with no edge from the last back to the first.
    /// </summary>
    static void Line(Solid site, SKColor colour, float width, float opacity, params SKPoint[] points)
    {
        using var path = new SKPathBuilder();
        path.AddPoly(points, false);
        site.Brush.Line(path.Detach(), colour, width * site.Unit, opacity);
    }

    static SKPoint Between(SKPoint from, SKPoint to, float share) => new(from.X + (to.X - from.X) * share, from.Y + (to.Y - from.Y) * share);
}
