/*
 * Describes the sky, light and drifting air of a battle picture as ready-made hours. Over puts the
 * hour's sky colours into a country's climate, Shine draws the night sky behind the land, and Fall
 * tints the finished field and then lays glow and haze on it. Fall must therefore come after the
 * field is painted. The private painters below are plugged in as Air, and their scattered shapes
 * come from hashes of a counter, so they repeat exactly.
 */
using SkiaSharp;

namespace Tamberlow.Art.Maps.Battles;

/// <summary>A time of day or a weather: what it makes of a country's sky, the light it lays over everything, and what drifts.</summary>
public sealed record Hour(SKColor Zenith, SKColor Haze, SKColor Cloud, float Cover, SKColor Light, Action<Brush> Air, SKPoint? Moon = null)
{
    /// <summary>
    /// The order of these fields matters: Afterglow copies Dusk, and Polar and Torchlight copy
    /// Night, so the source must be initialised first. A copy keeps what it does not override, such
    /// as Falling "Night". InWinter compares by value, so a changed copy of Rain or Dusk no longer
    /// matches and is returned as it is.
    /// </summary>
    public static readonly Hour
        Fair = new(Palette.Aegean.Mix(Palette.AegeanLight, 0.6f), Palette.Sky.Mix(Palette.Marble, 0.4f), Palette.Marble, 0.5f, SKColors.White, _ => { }),
        Dusk = new(Palette.Aegean.Mix(Palette.Grades[3], 0.35f), Palette.BronzeLight.Mix(Palette.Terracotta, 0.28f),
            Palette.Terracotta.Mix(Palette.Marble, 0.5f), 0.56f, Palette.BronzeLight.Tone(0.55f), Sunset),
        Afterglow = Dusk with
        {
            Haze = Palette.Terracotta.Tone(0.5f).Mix(Palette.BronzeLight, 0.2f),
            Light = Palette.Terracotta.Mix(Palette.Grades[3], 0.4f).Tone(0.72f), Air = Rosy,
        },
        Mist = new(Palette.Sky, Palette.Marble.Mix(Palette.Sky, 0.5f), Palette.Marble, 0.4f, Palette.Sky.Tone(0.5f), Fog),
        Noon = new(Palette.AegeanLight.Mix(Palette.Aegean, 0.3f), Palette.Parchment, Palette.Marble, 0.26f, Palette.Marble.Tone(0.5f), Glare),
        Rain = new(Palette.Iron.Mix(Palette.AegeanDeep, 0.5f), Palette.Iron.Mix(Palette.Sky, 0.35f),
            Palette.Iron.Mix(Palette.AegeanDeep, 0.12f), 0.86f, Palette.Iron.Tone(0.42f), _ => { }) { Falling = "Rain" },
        Snowfall = new(Palette.Iron.Mix(Palette.Aegean, 0.25f), Palette.Sky.Mix(Palette.Iron, 0.3f), Palette.Iron.Mix(Palette.Marble, 0.4f),
            0.84f, Palette.Sky.Mix(Palette.Iron, 0.35f).Tone(0.15f), _ => { }) { Falling = "Snow" },
        Night = new(Palette.AegeanDeep.Mix(Palette.Aegean, 0.25f), Palette.Aegean.Mix(Palette.Sky, 0.4f), Palette.AegeanLight.Mix(Palette.Iron, 0.5f),
            0.42f, Palette.Sky.Mix(Palette.AegeanDeep, 0.25f).Mix(Palette.Grades[3], 0.15f), _ => { }, new(520, 196)) { Falling = "Night" },
        Polar = Night with { Aurora = true, Moon = new(1840, 96) },
        Torchlight = Night with { Air = Torches, Moon = new(700, 44) },
        Sandstorm = new(Palette.Bronze.Mix(Palette.Sandstone, 0.5f), Palette.Wheat.Mix(Palette.Sandstone, 0.6f),
            Palette.Sandstone.Mix(Palette.Bronze, 0.3f), 0.8f, Palette.BronzeLight.Tone(0.2f), Dust),
        Ashfall = new(Palette.Umber.Mix(Palette.Oxblood, 0.3f), Palette.Terracotta.Mix(Palette.Oxblood, 0.25f),
            Palette.UmberLight.Mix(Palette.Oxblood, 0.3f), 0.75f, Palette.Terracotta.Tone(0.66f), _ => { }) { Falling = "Embers" };

    /// <summary>
    /// Takes effect only together with a Moon, because Shine returns before the curtains when there
    /// is none.
    /// </summary>
    public bool Aurora { get; init; }

    /// <summary>The same hour when snow lies: rain has turned to snow, and what was golden is rosy.</summary>
    public Hour InWinter => this == Rain ? Snowfall : this == Dusk ? Afterglow : this;

    /// <summary>What falls, rises or burns on the field while one looks at it: the name of a template of effects.</summary>
    public string? Falling { get; init; }

    /// <summary>
    /// Replaces four values and leaves the rest of the country's climate alone; Light, Moon and Air
    /// act later, through Shine and Fall.
    /// </summary>
    public Climate Over(Climate climate) => climate with { Zenith = Zenith, Haze = Haze, Cloud = Cloud, Cover = Cover };

    /// <summary>Stars, the moon and the lights of the north stand behind everything that rises into the sky.</summary>
    public void Shine(Scene scene)
    {
        // The moon also decides whether there are stars: an hour without one adds nothing here.
        if (Moon is not { } moon) return;
        scene.Glaze(canvas =>
        {
            using var sky = scene.Sky();
            // The clip holds stars, curtains and halo inside the sky's outline, so they cannot
            // spill onto the land.
            canvas.ClipPath(sky, antialias: true);
            var brush = new Brush(canvas);
            for (var star = 0; star < 260; star++)
            {
                // The fifth power keeps most stars tiny: a hash of 0.5 gives 1.08, 0.9 gives 2.54
                // and 1 gives 3.6.
                var size = 1 + MathF.Pow(Noise.Hash(star, 3), 5) * 2.6f;
                brush.Fill(Shapes.Oval(Noise.Hash(star, 1) * BattleField.View.Width, Noise.Hash(star, 2) * 380, size, size), Palette.Marble, 0.8f);
            }
            if (Aurora) Curtains(brush);
            brush.Soft(moon, 620, 620, Palette.Sky, 0.5f);
            brush.Fill(Shapes.Oval(moon.X, moon.Y, 46, 46), Palette.Marble.Tone(0.6f));
            brush.Fill(Shapes.Blob(moon.X + 10, moon.Y + 8, 22, 17, 4), Palette.MarbleShade, 0.5f);
        });
    }

    static void Curtains(Brush brush)
    {
        // The folds stand 23 apart but are 54 wide, so they run together into one curtain. The
        // last stands at 109 * 23 = 2507, past the 2442 over which fog and dust are spread.
        for (var fold = 0; fold < 110; fold++)
        {
            var x = fold * 23f;
            var height = 170 + Noise.Rolling(fold / 4f, 3, 5, 2) * 260;
            // Two waves of different length keep the hem from looking regular; it swings between
            // 134 and 286. Each fold is centred half its height above the hem, so it hangs down to
            // it.
            var hem = 210 + MathF.Sin(x / 230) * 60 + MathF.Sin(x / 71) * 16;
            brush.Soft(new(x, hem - height / 2), 54, height * 1.2f, Palette.AegeanLight.Mix(Palette.Olive, 0.35f).Tone(0.35f), 0.5f);
        }
    }

    /// <summary>Lays the light of the hour over a finished field, then what drifts before it.</summary>
    public void Fall(SKCanvas canvas)
    {
        // Multiplying by white changes nothing, which is how Fair stays untinted; other colours
        // darken and tint. The moon's glow and the air follow so that they are not dimmed too.
        canvas.DrawColor(Light, SKBlendMode.Multiply);
        var brush = new Brush(canvas);
        if (Moon is { } moon) brush.Soft(moon, 240, 240, Palette.Marble, 0.5f);
        Air(brush);
    }

    static void Torches(Brush brush) => brush.Soft(new(1221, 520), 3000, 1150, Palette.BronzeLight.Mix(Palette.Terracotta, 0.25f), 0.34f);

    static void Sunset(Brush brush) => brush.Soft(new(240, 330), 2600, 900, Palette.BronzeLight, 0.42f);

    static void Rosy(Brush brush) => brush.Soft(new(240, 330), 2600, 440, Palette.BronzeLight.Mix(Palette.Terracotta, 0.3f), 0.42f);

    static void Glare(Brush brush)
    {
        // Two glows share one centre: a broad one for the glare and a small bright one for the sun
        // itself.
        brush.Soft(new(900, 40), 1900, 700, Palette.Marble, 0.55f);
        brush.Soft(new(900, 40), 300, 300, Palette.Marble.Tone(0.8f));
    }

    static void Fog(Brush brush)
    {
        // The banks are faint, at 0.2, and build up where they overlap, so their number sets the
        // density as much as the opacity does.
        for (var bank = 0; bank < 26; bank++)
            brush.Soft(new(Noise.Hash(bank, 1) * 2442, 330 + Noise.Hash(bank, 2) * 260), 1300 + Noise.Hash(bank, 3) * 1300,
                130 + Noise.Hash(bank, 4) * 150, Palette.Marble.Mix(Palette.Sky, 0.3f), 0.2f);
    }

    static void Dust(Brush brush)
    {
        for (var gust = 0; gust < 34; gust++)
            brush.Soft(new(Noise.Hash(gust, 1) * 2442, 120 + Noise.Hash(gust, 2) * 900), 1000 + Noise.Hash(gust, 3) * 1200,
                40 + Noise.Hash(gust, 4) * 90, Palette.Wheat.Mix(Palette.Sandstone, 0.6f), 0.26f);
    }
}
