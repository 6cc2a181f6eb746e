using System.Numerics;

namespace Tamberlow.UI;

/// <summary>The places of a map, where cities, harbours, farms and mines are put.</summary>
public sealed class MapLocationList : Component
{
    const float DepthOfRow = 0.01f;

    /// <summary>The painted map whose places these are; they are counted from its upper left corner. Without one, marks lie below the list.</summary>
    public string? _map;

    /// <summary>How large things stand there, beside what the distance makes of them.</summary>
    public float _size = 1;

    public List<MapLocationMark> Marks { get; } = [];

    public void Init()
    {
        if (Marks.Count > 0)
            return;
        foreach (var place in _map is null ? [] : MapBook.PlacesOf(_map))
            Mark(place);
        Marks.AddRange(Object.GetAllBelow<MapLocationMark>(includeInactive: true));
    }

    /// <summary>Moves an object onto the mark with that number; without one it stays where it is.</summary>
    public void PlaceActualObject(int targetIndex, SceneObject actual)
    {
        Init();
        if (Marks.Find(mark => mark._index == targetIndex)?.Object is not { } mark)
        {
            Log.Warning($"{Object.Path} has no place {targetIndex}.");
            return;
        }
        actual.SetParent(mark.Parent);
        actual.Position = mark.Position;
        actual.Scale = mark.Scale;
    }

    protected override void OnShown() => Init();

    /// <summary>What lies farther down stands before the rest.</summary>
    void Mark(MapBook.Place place)
    {
        var mark = new SceneObject($"Place{place.Id}", Object);
        mark.Position = new Vector3(place.X, -place.Y, -place.Y * DepthOfRow);
        mark.Scale = new Vector3(place.Scale * _size, place.Scale * _size, 1);
        mark.Add<MapLocationMark>()._index = place.Id;
    }
}

/// <summary>A place of a map. It is never seen.</summary>
public sealed class MapLocationMark : Component
{
    public int _index;

    protected override void OnCreated() => Object.SetActive(false);
}
