using System.Numerics;

namespace Tamberlow.UI;

/// <summary>A map with places to press. A ring lies around the one whose card is open, and Escape leads home.</summary>
public abstract class PlaceMap : DragablePanel, IBackableUI
{
    public SceneObject _chosen = null!;

    /// <summary>The screen that Escape leads to.</summary>
    protected virtual ScType Home => ScType.City;

    public virtual bool OnBack()
    {
        GameDataManager.GetInstance().ScreenChange = (int)Home;
        return true;
    }

    public override void OnClickEvent(SceneObject go)
    {
        var wasDrag = _isPanelDrag;
        base.OnClickEvent(go);
        if (wasDrag)
            return;
        AudioManager.Instance.PlayUISound(this, "Click_General");
        OnPlacePressed(go);
    }

    protected abstract void OnPlacePressed(SceneObject place);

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
        (_chosen.Position, _chosen.Scale) = (wreath.Position, wreath.Scale);
        _chosen.SetActive(!wreath.ActiveSelf);
    }

    void ShowAll() => SetZoomOnPos(Vector2.Zero, _maxZoomOutScale);
}
