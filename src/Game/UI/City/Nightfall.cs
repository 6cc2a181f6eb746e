namespace Tamberlow.UI;

/// <summary>Lights the city's windows and lamps at night, and the walls and streets around them.</summary>
public sealed class Nightfall : DayAndNight
{
    const float Flicker = 0.12f;

    /// <summary>What windows, or the fire of a lamp, throw on what is around them.</summary>
    public Template _window = null!, _lamp = null!;

    readonly List<(SceneObject Source, WorldSprite Light)> _lights = [];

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

    protected override void Shine()
    {
        var darkness = Daylight.Darkness;
        for (var i = 0; i < _lights.Count; i++)
        {
            var (source, light) = _lights[i];
            light.Object.SetActive(darkness > 0 && source.ActiveInHierarchy);
            if (light.Object.ActiveSelf)
                light.Color = light.Color with { A = darkness * (1 - Flicker + Flicker * MathF.Sin((float)Clock.Now * (3 + i % 5) + i)) };
        }
    }
}
