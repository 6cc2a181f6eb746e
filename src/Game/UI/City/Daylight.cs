namespace Tamberlow.UI;

/// <summary>Gives its panel the light of the hour: a warm one at dusk and dawn, and the moon's at night.</summary>
public sealed class Daylight : DayAndNight
{
    /// <summary>The hours in which day and night begin; each takes one.</summary>
    const int Dawn = 6, Dusk = 20;

    /// <summary>Dusk falls in so many steps, for with each all is drawn anew.</summary>
    const int Steps = 60;

    static readonly Color Twilight = new(0.96f, 0.69f, 0.55f), Moonlight = new(0.31f, 0.39f, 0.62f);

    /// <summary>How much of the dark is seen: on a map one still has to tell one thing from another.</summary>
    public float _depth = 1;

    /// <summary>From 0 by day to 1 at night.</summary>
    public static float Darkness
    {
        get
        {
            var hour = Clock.LocalNow.TimeOfDay.TotalHours;
            var light = (float)Math.Clamp(Math.Min(hour - Dawn, Dusk + 1 - hour), 0, 1);
            return MathF.Round(Steps * (1 - light)) / Steps;
        }
    }

    /// <summary>Whether dark letters can hardly be read on the land.</summary>
    public static bool IsDark => Darkness > 0.65f;

    static Color Now =>
        Darkness is var darkness && darkness < 0.5f ? Color.Lerp(Color.White, Twilight, darkness * 2) : Color.Lerp(Twilight, Moonlight, darkness * 2 - 1);

    protected override void Shine() => Object.Get<Panel>()!.Light = Color.Lerp(Color.White, Now, _depth);
}
