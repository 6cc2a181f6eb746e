using SkiaSharp;

namespace Tamberlow.Art.Maps.Battles;

/// <summary>A battle field before the seat of a lord or of a beast, at an hour of its own.</summary>
/// <param name="Build">sets it up on a site a good way behind the armies</param>
/// <param name="Size">the site's unit in the units of the land</param>
public sealed record Seat(string Region, Hour Hour, Action<Solid, Lights> Build, float Size = 7.4f)
{
    const float Depth = 185;

    /// <summary>The same seat on a winter's day.</summary>
    public Seat InWinter => this with { Hour = Hour.InWinter, IsWinter = true };

    /// <summary>The same seat when the leaves have turned.</summary>
    public Seat InAutumn => this with { IsTurned = true };

    bool IsWinter { get; init; } = Hour == Hour.Snowfall;
    bool IsTurned { get; init; }

    /// <summary>Winter changes it.</summary>
    public bool HasWinter => !IsWinter && Maps.Region.Named(Region).HasWinter;

    /// <summary>What moves there: the name of a template of effects.</summary>
    public string? Falling => Hour.Falling ?? (IsWinter ? "Snow" : null);

    public SKBitmap Paint(int seed)
    {
        var country = Maps.Region.Named(Region);
        var lights = new Lights();
        if (IsWinter) country = country.InWinter;
        if (IsTurned) country = country.InAutumn;
        var field = BattleField.Paint(country with { Climate = Hour.Over(country.Climate) }, seed, scene =>
        {
            scene.IsSnowy = country.IsSnowy;
            Hour.Shine(scene);
            BattleField.Grow(scene, country, seed, (x, depth) => depth is > 80 and < 900 && MathF.Abs(x / depth) < 0.46f);
            scene.Place(3, Depth, (brush, foot, scale) => Build(new(brush, foot, scale * Size, 0.125f) { Finish = Finish.Stone }, lights));
        });
        using var canvas = new SKCanvas(field);
        Hour.Fall(canvas);
        lights.Shine(canvas);
        return field;
    }
}
