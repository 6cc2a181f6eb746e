namespace Tamberlow.UI;

/// <summary>Dims the city from dusk to dawn, and lights its windows, its lamps, and the walls and streets around them.</summary>
public sealed class Nightfall : Component
{
    /// <summary>The hours in which day and night begin; each takes one.</summary>
    const int Dawn = 6, Dusk = 20;

    /// <summary>Dusk falls in so many steps, for with each the whole city is drawn anew.</summary>
    const int Steps = 60;

    const float Flicker = 0.12f;

    public Panel _city = null!;

    /// <summary>Signs of the interface that stand in the country.</summary>
    public Sprite[] _signs = [];

    /// <summary>What windows, or the fire of a lamp, throw on what is around them.</summary>
    public Template _window = null!, _lamp = null!;

    /// <summary>The light of dusk and dawn, and that of the moon.</summary>
    public Color _twilight, _night;

    readonly List<(SceneObject Source, WorldSprite Light)> _lights = [];

    /// <summary>From 0 by day to 1 at night.</summary>
    static float Darkness => Clock.LocalNow.TimeOfDay.TotalHours is var hour ? 1 - (float)Math.Clamp(Math.Min(hour - Dawn, Dusk + 1 - hour), 0, 1) : 0;

    public void LightUp(IEnumerable<SceneObject> buildings, IEnumerable<SceneObject> lamps)
    {
        foreach (var (source, template) in buildings.Select(building => (building, _window)).Concat(lamps.Select(lamp => (lamp, _lamp))))
        {
            var light = template.Instantiate(Object);
            light.Position += Object.ToLocal(source.WorldPosition); // what stands before it hides its light
            _lights.Add((source, light.Get<WorldSprite>()!));
            if (source.Get<Building>()?.windows is { } windows)
                _lights.Add((source, windows.Object.Get<WorldSprite>()!));
        }
    }

    protected override void OnFirstFrame() => Shine();

    protected override void OnFrame()
    {
        if (Beat.IsNow)
            Shine();
    }

    void Shine()
    {
        var darkness = MathF.Round(Darkness * Steps) / Steps;
        _city.Light = darkness < 0.5f ? Color.Lerp(Color.White, _twilight, darkness * 2) : Color.Lerp(_twilight, _night, darkness * 2 - 1);
        foreach (var sign in _signs)
            sign.Color = _city.Light;
        for (var i = 0; i < _lights.Count; i++)
        {
            var (source, light) = _lights[i];
            light.Object.SetActive(darkness > 0 && source.ActiveInHierarchy);
            if (light.Object.ActiveSelf)
                light.Color = light.Color with { A = darkness * (1 - Flicker + Flicker * MathF.Sin((float)Clock.Now * (3 + i % 5) + i)) };
        }
    }
}
