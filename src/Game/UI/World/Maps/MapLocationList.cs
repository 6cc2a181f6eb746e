namespace Tamberlow.UI;

/// <summary>The places of a map, where cities, harbours, farms and mines are put.</summary>
public sealed class MapLocationList : Component
{
    public List<MapLocationMark> Marks { get; } = [];

    public void Init()
    {
        if (Marks.Count == 0)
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
        (actual.Position, actual.Scale) = (mark.Position, mark.Scale);
    }

    protected override void OnShown() => Init();
}

/// <summary>A place of a map. It is never seen.</summary>
public sealed class MapLocationMark : Component
{
    public int _index;

    protected override void OnCreated() => Object.SetActive(false);
}
