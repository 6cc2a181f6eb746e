namespace Tamberlow.UI;

/// <summary>The landscape in which a battle is fought.</summary>
public sealed class BattleZoneBackground : Component
{
    public WorldSprite BackgroundRenderer = null!;

    /// <summary>The paths of the pictures.</summary>
    public string[] Backgrounds = [];

    /// <summary>Before it falls what falls there: rain, snow or sparks. Without it the picture is still.</summary>
    public SceneObject? Air;

    /// <summary>The shadows of clouds, where the sun throws any.</summary>
    public SceneObject? Clouds;

    static readonly string[] Sunless = ["snow", "winter", "volcano", "marsh", "arena"];

    static Dictionary<string, string>? _weather;

    string? _shown;

    /// <summary>Shows a landscape by its number, as the season wants it; the first one for a number that there is not.</summary>
    public void SetBackground(int index) => SetBackground(Landscape.InSeason(Backgrounds[index >= 0 && index < Backgrounds.Length ? index : 0]));

    public void SetBackground(string path)
    {
        if (path == _shown || Assets.Load<Picture>(path) is not { } picture)
            return;
        Release();
        BackgroundRenderer.Picture = picture;
        _shown = path;
        _weather ??= Assets.Load<TextAsset>("Data/weather") is { } text ? Json.Read<Dictionary<string, string>>(text.Text) : null;
        Clouds?.SetActive(!Array.Exists(Sunless, path.Contains));
        if (Air is not null && _weather?.GetValueOrDefault(path[(path.LastIndexOf('/') + 1)..]) is { } falling)
            Prefabs.Create($"Prefabs/Effects/{falling}", Air);
    }

    protected override void OnDestroyed() => Release();

    /// <summary>Shows nothing, and needs no memory for it.</summary>
    public void Release()
    {
        if (_shown is null)
            return;
        var picture = BackgroundRenderer.Picture;
        BackgroundRenderer.Picture = null;
        Assets.Unload(picture);
        _shown = null;
        foreach (var falling in Air?.Children.ToArray() ?? [])
            falling.Destroy();
    }
}
