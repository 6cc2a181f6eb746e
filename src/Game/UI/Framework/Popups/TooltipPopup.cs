using System.Numerics;

namespace Tamberlow.UI;

/// <summary>
/// A tooltip of which there is one. It goes some time after it is asked to, or as soon as what it explains disappears or is
/// scrolled away.
/// </summary>
public abstract class TooltipPopup<T> : Component where T : TooltipPopup<T>
{
    /// <summary>The part that moves beside the finger.</summary>
    public SceneObject _offset = null!;

    static T? _instance;

    /// <summary>How far a list may move below it.</summary>
    const float LongestWay = 24;

    SceneObject? _explained, _list;
    Vector3 _listPlace;
    Routine? _closing;

    public static T? Instance => _instance.OrNull();

    public void Close(float delay)
    {
        if (!Object.ActiveInHierarchy)
            return;
        _closing?.Stop();
        if (delay > 0)
            _closing = StartTask(CloseAfter(delay));
        else
            CloseInternal();
    }

    public void CloseInternal()
    {
        _closing?.Stop();
        _explained = _list = null;
        Object.SetActive(false);
        OnClosed();
    }

    protected void Remember(SceneObject? explained)
    {
        _explained = explained;
        _list = explained?.GetAbove<ScrollView>()?.Object;
        _listPlace = _list?.Position ?? default;
    }

    protected void StopClosing() => _closing?.Stop();

    /// <summary>Shows the tooltip and lets the other one go.</summary>
    protected void Appear()
    {
        StopClosing();
        Object.SetActive(true);
        CloseOther();
    }

    protected abstract void CloseOther();

    protected virtual void OnClosed() { }

    protected override void OnCreated()
    {
        _instance = (T)this;
        Object.SetActive(false);
    }

    protected override void OnFixedStep()
    {
        if (_explained is { IsDestroyed: true } or { ActiveInHierarchy: false }
            || (_list is { } list && Vector3.Distance(list.Position, _listPlace) > LongestWay))
            CloseInternal();
    }

    protected void PlaceBesideTouch(Vector2 distance)
    {
        if (Camera.Main is not { } camera)
            return;
        var touch = camera.ToWorld(Input.Pointer);
        var middle = camera.ToWorld(camera.PixelRect.Center);
        var place = Object.ToLocal(touch);
        _offset.MoveTo(
            place.X + (touch.X < middle.X ? distance.X : -distance.X),
            place.Y + (touch.Y < middle.Y ? distance.Y : -distance.Y));
    }

    IEnumerator<IWait?> CloseAfter(float delay)
    {
        yield return Wait.Seconds(delay);
        CloseInternal();
    }
}
