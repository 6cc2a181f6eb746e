/*
 * Paints two pictures of a soldier or beast, a framed square of the face and a tall one of the
 * whole figure. The public methods supply an extent, a smaller area for the face and a drawing
 * action, and the private Paint fits these into both pictures.
 */
using SkiaSharp;
using Tamberlow.Art.Figures.Beasts;

namespace Tamberlow.Art.Figures.Soldiers;

/// <summary>Portraits of soldier kinds and beasts, cut from their figures.</summary>
public static class UnitPortraits
{
    const int Square = 256, Width = 640, Height = 800;
    static readonly SKColor[] Backdrops = [Palette.Sandstone, Palette.Olive, Palette.Aegean, Tint.Purple];

    public static (SKImage Face, SKImage Full) Paint(Soldier soldier)
    {
        var whole = Barracks.Extent(soldier);
        // Tiers count from 1, so 1 to 4 find a backdrop and other values throw.
        return Paint(soldier.Id, Backdrops[soldier.Tier - 1], whole, Bust(soldier, whole), canvas => Barracks.Draw(canvas, soldier));
    }

    public static (SKImage Face, SKImage Full) Paint(Beast beast) =>
        Paint(beast.Id, beast.Backdrop, BeastPainter.Extent(beast), beast.Face, canvas => BeastPainter.Draw(canvas, beast));

    static (SKImage Face, SKImage Full) Paint(int id, SKColor backdrop, SKRect whole, SKRect bust, Action<SKCanvas> draw)
    {
        return (
            Framing.Framed(Square, backdrop, id, canvas => Fit(canvas, bust, SKRect.Create(12, 12, Square - 24, Square - 12))),
            Picture.Draw(Width, Height, canvas => Fit(canvas, whole, SKRect.Create(20, 30, Width - 40, Height - 50))));

        void Fit(SKCanvas canvas, SKRect part, SKRect place)
        {
            // The smaller ratio keeps the part whole and undistorted. It is centred across and
            // stands on the bottom of its place: the face ends at 12 + 244 = 256, flush with the
            // picture's edge, the full figure at 780 of 800.
            var zoom = Math.Min(place.Width / part.Width, place.Height / part.Height);
            canvas.Translate(place.MidX - part.MidX * zoom, place.Bottom - part.Bottom * zoom);
            canvas.Scale(zoom);
            draw(canvas);
        }
    }

    /// <summary>Men are shown from the belt up, engines without their crew, chariots and beasts as a whole.</summary>
    static SKRect Bust(Soldier soldier, SKRect whole) => soldier.Body switch
    {
        "Foot" => new(whole.Left, whole.Top, Math.Min(whole.Right, 62 * soldier.Scale), -84 * soldier.Scale),
        "Rider" => new(whole.Left + 20, whole.Top, whole.Right, -62 * soldier.Scale),
        "Engine" or "SiegeTower" => new(-86 * soldier.Scale, whole.Top, whole.Right, whole.Bottom),
        _ => whole,
    };
}
