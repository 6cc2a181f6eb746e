using SkiaSharp;
using Tamberlow.Art.Maps.Rooms;

namespace Tamberlow.Art.Maps;

/// <summary>A cutting of a painted map or field, as the heading of what is told about a place.</summary>
/// <param name="Picture">the painted picture that it is cut from</param>
/// <param name="Middle">the point of that picture which comes to lie in the middle</param>
/// <param name="Span">how much of the picture's width is shown</param>
public sealed record Vista(string Name, string Picture, SKPoint Middle, float Span, int Width = 704, int Height = 288, SKColorFilter? Light = null)
{
    /// <summary>Green turns to gold, and the sky to evening.</summary>
    static readonly SKColorFilter Autumn = SKColorFilter.CreateColorMatrix(
    [
        0.95f, 0.34f, -0.14f, 0, 0,
        0.06f, 0.82f, 0.04f, 0, 0,
        0.06f, 0.02f, 0.74f, 0, 0,
        0, 0, 0, 1, 0,
    ]);

    public static readonly Vista[] All =
    [
        new("view_city", "area", new(1619, 602), 860),
        new("view_city_snow", "area_winter", new(1619, 602), 860),
        new("view_farm", "farms", new(1510, 688), 800),
        new("view_farm_snow", "farms_winter", new(1510, 688), 800),
        new("view_mine", "mines", new(1553, 664), 800),
        new("view_mine_snow", "mines_winter", new(1553, 664), 800),
        new("view_colony", "colony", new(1498, 700), 900),
        new("view_port", "battle_harbour", new(1221, 360), 2380, 1560, 280),
        new("view_port_snow", "battle_harbour_snow", new(1221, 360), 2380, 1560, 280),
        new("view_parade", "battle_city", new(1221, 380), 2430, 1560, 280),
        new("view_parade_snow", "battle_city_snow", new(1221, 380), 2430, 1560, 280),
        new("view_desk", "loading", new(1080, 560), 1300, Desk.Width, Desk.Height) { Foreground = Desk.Draw },
        new("view_season_1", "battle_plain", new(700, 330), 1300, 880, 344),
        new("view_season_2", "battle_coast", new(1000, 330), 1300, 880, 344),
        new("view_season_3", "battle_forest", new(620, 330), 1200, 880, 344, Autumn),
        new("view_season_4", "battle_snow", new(1300, 330), 1300, 880, 344),
        new("view_nation_1", "battle_arena", new(1221, 540), 1000, 560, 600),
        new("view_nation_2", "battle_harbour", new(1290, 486), 900, 560, 600),
        new("view_nation_3", "battle_forest", new(560, 512), 950, 560, 600),
    ];

    /// <summary>Stands before the view, drawn in pixels of the cutting.</summary>
    public Action<SKCanvas>? Foreground { get; init; }

    public Sprite Cut(SKBitmap picture)
    {
        var scale = Width / Span;
        return new(Name, Art.Picture.Draw(Width, Height, canvas =>
        {
            using var edge = new SKRoundRect(new SKRect(0, 0, Width, Height), 12);
            using var image = SKImage.FromBitmap(picture);
            using var paint = new SKPaint { ColorFilter = Light };
            canvas.ClipRoundRect(edge, antialias: true);
            canvas.Save();
            canvas.Translate(Width / 2f, Height / 2f);
            canvas.Scale(scale);
            canvas.DrawImage(image, -Middle.X, -Middle.Y, Art.Picture.Smooth, paint);
            canvas.Restore();
            Foreground?.Invoke(canvas);
        }));
    }
}
