namespace Tamberlow.UI;

/// <summary>Lays the dark over the city from dusk to dawn, and a light before every building and every lamp that stands.</summary>
public sealed class Nightfall : Component
{
    /// <summary>The hours in which day and night begin; each takes one.</summary>
    const int Dawn = 6, Dusk = 20;

    const float Flicker = 0.12f;

    /// <summary>Covers all the land; its own colour is the deepest of the night.</summary>
    public WorldSprite _dark = null!;

    /// <summary>What windows, or the fire of a lamp, throw on what is around them.</summary>
    public Template _window = null!, _lamp = null!;

    /// <summary>The colour of the first and the last light.</summary>
    public Color _twilight;

    readonly List<(SceneObject Source, WorldSprite Light)> _lights = [];
    Color _night;

    /// <summary>From 0 by day to 1 at night.</summary>
    static float Darkness => Clock.LocalNow.TimeOfDay.TotalHours is var hour ? 1 - (float)Math.Clamp(Math.Min(hour - Dawn, Dusk + 1 - hour), 0, 1) : 0;

    public void LightUp(IEnumerable<SceneObject> buildings, IEnumerable<SceneObject> lamps)
    {
        foreach (var (source, template) in buildings.Select(building => (building, _window)).Concat(lamps.Select(lamp => (lamp, _lamp))))
        {
            var light = template.Instantiate(Object);
            var place = Object.ToLocal(source.WorldPosition);
            light.Position += template == _lamp ? place : place with { Z = 0 }; // what stands before a lamp hides its light
            _lights.Add((source, light.Get<WorldSprite>()!));
        }
    }

    protected override void OnCreated() => _night = _dark.Color;

    protected override void OnFirstFrame() => Shine();

    protected override void OnFrame()
    {
        if (Beat.IsNow)
            Shine();
    }

    void Shine()
    {
        var darkness = Darkness;
        _dark.Object.SetActive(darkness > 0);
        _dark.Color = Color.Lerp(_twilight, _night, darkness) with { A = _night.A * MathF.Sqrt(darkness) };
        for (var i = 0; i < _lights.Count; i++)
        {
            var (source, light) = _lights[i];
            light.Object.SetActive(darkness > 0 && source.ActiveInHierarchy);
            if (light.Object.ActiveSelf)
                light.Color = light.Color with { A = darkness * (1 - Flicker + Flicker * MathF.Sin((float)Clock.Now * (3 + i % 5) + i)) };
        }
    }
}
