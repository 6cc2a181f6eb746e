using System.Numerics;

namespace Tamberlow.UI;

/// <summary>A map with places to press. A ring lies around the one whose card is open, and Escape leads home.</summary>
public abstract class PlaceMap : DragablePanel, IBackableUI
{
    public SceneObject _chosen = null!;

    bool? _isWinter;

    /// <summary>The screen that Escape leads to.</summary>
    protected virtual ScType Home => ScType.City;

    public virtual bool OnBack()
    {
        Tables.ScreenChange = (int)Home;
        return true;
    }

    protected override void OnCreated()
    {
        var ground = BoxColliderToCheckSize!.Object;
        PointerListener.Of(ground).Dragged = OnDragEvent;
        ground.OnPress(OnDragPanelPressEvent);
        this.Hear(UIEventDispatcher.GetInstance().HighlightScreenEvent, ShowAll);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (_chosen.ActiveSelf && ShownPopups.IsEmpty)
            _chosen.SetActive(false);
    }

    /// <summary>Lets a place be pressed; a drag on it moves the map.</summary>
    protected void ListenTo(SceneObject place)
    {
        PointerListener.Of(place).Dragged = OnDragEvent;
        place.OnPress(OnPressEvent);
        place.OnClick(OnClickEvent);
    }

    /// <summary>Lays the ring around a place. What the player owns has a wreath instead, at the same spot.</summary>
    protected void Choose(SceneObject place, SceneObject wreath)
    {
        _chosen.SetParent(place);
        _chosen.Position = wreath.Position;
        _chosen.Scale = wreath.Scale;
        _chosen.SetActive(!wreath.ActiveSelf);
    }

    /// <summary>Shows the land with or without its snow. When the season turns before the player's eyes, snow comes and melts little by little.</summary>
    /// <param name="green">what the snow covers; it needs no room while nobody sees it</param>
    /// <param name="places">what stands there, and may look different from now on</param>
    protected void ShowSnow(SceneObject[] snow, SceneObject? green, IEnumerable<WorldSprite> places)
    {
        var before = _isWinter;
        var isWinter = User.Player.IsWinter;
        _isWinter = isWinter;
        if (before is null)
            Settle(snow, green, isWinter);
        else if (before != isWinter)
            StartTask(TurnSeason(snow, green, isWinter, [.. places.Select(Landscape.Keep)]));
    }

    static void Settle(SceneObject[] snow, SceneObject? green, bool isWinter)
    {
        Array.ForEach(snow, cover => cover.SetActive(isWinter));
        green?.SetActive(!isWinter);
    }

    IEnumerator<IWait?> TurnSeason(SceneObject[] snow, SceneObject? green, bool isWinter, WorldSprite[] past)
    {
        var covers = Array.ConvertAll(snow, cover => cover.Get<Panel>()!);
        green?.SetActive(true);
        foreach (var cover in covers)
        {
            cover.Alpha = isWinter ? 0 : 1;
            cover.Object.SetActive(true);
        }
        yield return StartTask(Scene.UntilSeen());
        var start = Clock.Now;
        for (var share = 0f; share < 1; )
        {
            share = Math.Min((float)(Clock.Now - start) / Landscape.TurnSeconds, 1);
            Array.ForEach(covers, cover => cover.Alpha = isWinter ? share : 1 - share);
            Array.ForEach(past, look => look.Color = look.Color with { A = 1 - share });
            yield return null;
        }
        Array.ForEach(past, look => look.Object.Destroy());
        Array.ForEach(covers, cover => cover.Alpha = 1);
        Settle(snow, green, isWinter);
    }

    void ShowAll() => SetZoomOnPos(Vector2.Zero, _maxZoomOutScale);
}
