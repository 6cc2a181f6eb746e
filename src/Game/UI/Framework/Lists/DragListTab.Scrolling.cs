using System.Numerics;

namespace Tamberlow.UI;

// Where the list stands and whether the player can move it.
public partial class DragListTab
{
    public Vector4 GetCurrentClipRange() => _drag.Panel!.ClipRange;

    /// <summary>Sets the window, counted from the view's start position.</summary>
    public void SetClip(Vector4 _clipRange)
    {
        _startClip = _clipRange;
        _drag.Panel!.ClipRange = _clipRange with { Y = _clipRange.Y - _drag.Object.Position.Y };
    }

    /// <summary>Takes the present position as the one to return to.</summary>
    public void ResetInitialPosition()
    {
        _startY = (int)_drag.Object.Position.Y;
        _startClip = GetCurrentClipRange();
    }

    public void SetInitialPosition()
    {
        Prepare();
        _drag.Stop();
        _drag.Object.MoveTo(y: _startY);
        _drag.Panel!.ClipRange = _startClip;
    }

    public void TriggerReposition()
    {
        Prepare();
        _drag.Object.MoveTo(y: _targetY);
    }

    public void TriggerToInitialPosition(float time)
    {
        _targetY = _startY + 0.1f;
        CallLater(nameof(TriggerReposition), time);
    }

    public void StopDragging()
    {
        _drag.Stop();
        _drag.Enabled = false;
    }

    public void ResetScroll() => _drag.UpdateScrollBars();

    public void ResetPositionInternal() => _drag.ResetPosition();

    public void SetDragFinishedEvent(Action finEvent) => _drag.DragFinished += finEvent;

    public void FocusToFirstItem() => FocusTo(_baseDragButtonsList.FirstOrDefault(), _baseDragButtonsList);

    public void FocusToLastItem() => FocusTo(_baseDragButtonsList.LastOrDefault(), _baseDragButtonsList);

    /// <summary>Scrolls at once so that a button is in view; one that is not in the list leads to the start.</summary>
    public void FocusTo<T>(T? target, IEnumerable<T> listType) where T : Component
    {
        if (target is not null && IsDragEnabled)
            ScrollTo(target, listType);
    }

    public void FocusToHorizontal<T>(T target) where T : Component => ScrollTo(target, _grid.Object.GetAllBelow<T>());

    /// <summary>Decides whether there is more than fits, so that the list can be dragged.</summary>
    public void UpdateDraggablity(float? additionalSize = null, float? customElementSize = null)
    {
        Prepare();
        var window = GetCurrentClipRange();
        var visible = IsVertical ? window.W : window.Z;
        _drag.Enabled = _alwaysEnableDrag || visible < (customElementSize is > 0 ? customElementSize : ContentLength(additionalSize ?? additionalSizeForDrag));
    }

    protected virtual void OnDragFinished()
    {
        if (_drag.Spring is not { Enabled: true })
            IsDragging = false;
        OnDragFinishedEvent?.Invoke();
    }

    protected virtual void OnSpringFinished() => IsDragging = false;

    protected virtual void OnDragStart()
    {
        IsDragging = true;
        OnDragStartedEvent?.Invoke();
    }

    protected virtual void AddEvent()
    {
        _drag.DragStarted += OnDragStart;
        _drag.DragFinished += OnDragFinished;
        _drag.SpringFinished += OnSpringFinished;
    }

    protected override void OnCreated() => Prepare();

    void ScrollTo<T>(T target, IEnumerable<T> listed) where T : Component
    {
        if (_grid.repositionNow)
            _grid.Reposition(ignoreStarted: true); // a page that opens at a row has had no frame yet
        if (listed.Contains(target))
            _drag.CenterOn(target.Object, atOnce: true);
        else
            _drag.SetRelativePosition(0, 0);
    }

    /// <summary>The rows have their places once the grid has had its frame.</summary>
    protected override void OnLateFrame()
    {
        if (!_barsAreOld)
            return;
        _barsAreOld = false;
        if (_drag.Object.Position.Y > _startY + 1) // rows at the start stay as the page has put them
            _drag.ReturnToEnd();
        ResetScroll();
    }

    /// <summary>A list can be filled before its page was ever shown.</summary>
    void Prepare()
    {
        if (_prepared)
            return;
        _prepared = true;
        ResetInitialPosition();
        AddEvent();
    }

    float ContentLength(float additionalSize)
    {
        if (_grid is Grid4FlexibleSize)
            return dragPanels.Where(row => row.Object.ActiveInHierarchy).Sum(row => IsVertical ? row.GetCurrentSize().Y : row.GetCurrentSize().X);
        var rows = dragPanels.Count(row => row.Object.ActiveSelf);
        return additionalSize + rows * (IsVertical ? _grid.cellHeight : _grid.cellWidth);
    }
}
