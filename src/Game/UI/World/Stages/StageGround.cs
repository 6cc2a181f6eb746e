using System.Numerics;

namespace Tamberlow.UI;

/// <summary>The land around a stage city: its region's ground, with all that stands on it.</summary>
public sealed class StageGround : Component
{
    const string BookPath = "Data/stages", Scenery = "atlas/Stage";
    const float Step = 0.2f;

    static Dictionary<int, Map>? _book;

    readonly List<WorldSprite> _layers = [];
    readonly List<SceneObject> _life = [];

    Map? _map;

    /// <summary>The picture of the region, whose upper left corner the places are counted from.</summary>
    public WorldSprite _picture = null!;

    /// <summary>The shadows of clouds. Where snow lies, there is no sun to throw them.</summary>
    public SceneObject? Clouds;

    static StageGround() => Assets.Replaced += () => _book = null;

    static Map? Find(int map)
    {
        _book ??= Assets.Load<TextAsset>(BookPath) is { } text ? Json.Read<Dictionary<int, Map>>(text.Text) : [];
        return _book?.GetValueOrDefault(map);
    }

    /// <summary>Has a map's pictures decoded while the player is still elsewhere, a little in each frame.</summary>
    public static IEnumerator<IWait?> Prepare(int map)
    {
        var finding = Task.Run(() => Find(map)); // the book takes longer to read than a frame may
        yield return Wait.Until(() => finding.IsCompleted);
        if (finding.Result is not { } plan)
            yield break;
        string[] pictures = [PictureOf(plan), Landscape.InSeason($"{Scenery}/{plan.Layers[0].Sprite}"), "atlas/UI/Atlas_HeroPortrait", "atlas/Battle"];
        foreach (var picture in pictures)
        {
            yield return null;
            Assets.Prepare(picture);
        }
    }

    public void Show(int map)
    {
        if (Find(map) is not { } plan)
        {
            Log.Warning($"There is no stage map {map}.");
            return;
        }
        _map = plan;
        Show(plan);
        ShowLife(plan);
    }

    /// <summary>Snow comes and melts in a morning.</summary>
    public void ShowSeason()
    {
        if (_map is not { } plan || _picture.Picture == Assets.Load<Picture>(PictureOf(plan)))
            return;
        VMController.GetInstance()?.GrowOutOfLast(0.45f);
        Show(plan);
    }

    void Show(Map plan)
    {
        var before = _picture.Picture;
        var ground = PictureOf(plan);
        _picture.Picture = Assets.Load<Picture>(ground);
        if (before != _picture.Picture)
            Assets.Unload(before);
        for (var i = 0; i < plan.Layers.Length; i++)
        {
            if (i == _layers.Count)
                _layers.Add(new SceneObject($"Layer{i}", Object).Add<WorldSprite>());
            var layer = plan.Layers[i];
            var sprite = _layers[i];
            sprite.ShowLand(layer.Sprite, Scenery);
            sprite.Object.Position = PlaceOf(layer.X, layer.Y, i + 1);
            sprite.Object.Scale = new Vector3(layer.Scale, layer.Scale, 1);
        }
        for (var i = 0; i < _layers.Count; i++)
            _layers[i].Object.SetActive(i < plan.Layers.Length);
        Clouds?.SetActive(!ground.Contains("snow", StringComparison.Ordinal) && !ground.Contains("winter", StringComparison.Ordinal));
    }

    /// <summary>How much lower than the first army those of a column stand.</summary>
    public float BendAt(int column) => _map?.Bends is { Length: > 0 } bends ? bends[Math.Min(column, bends.Length - 1)] : 0;

    /// <summary>Fires smoke and water glitters, before all that is painted.</summary>
    void ShowLife(Map plan)
    {
        _life.ForEach(sign => sign.Destroy());
        _life.Clear();
        foreach (var sign in plan.Life)
        {
            var effect = Prefabs.Create($"Prefabs/Effects/{sign.Effect}", Object);
            effect.Position = PlaceOf(sign.X, sign.Y, plan.Layers.Length + 1);
            effect.Scale = new Vector3(sign.Scale, sign.Scale, 1);
            _life.Add(effect);
        }
    }

    Vector3 PlaceOf(int x, int y, int layer) => new(x - _picture.Size.X / 2, _picture.Size.Y / 2 - y, -Step * layer);

    static string PictureOf(Map plan) => Landscape.PathOf(plan.Ground);

    sealed record Map(string Ground, Layer[] Layers, int[] Bends, Sign[] Life);

    /// <summary>Something that moves, by the name of its template.</summary>
    sealed record Sign(string Effect, int X, int Y, float Scale);

    /// <summary>A picture that stands with its foot on a place.</summary>
    sealed record Layer(string Sprite, int X, int Y, float Scale);
}
