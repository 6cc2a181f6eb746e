using System.Numerics;

namespace Tamberlow.UI;

/// <summary>A map that the player drags and zooms; it always fills the view.</summary>
public class DragablePanel : Component, IOnClickEventHandler
{
    const float DoubleTapSeconds = 0.2f, WheelZoom = 6;

    /// <summary>How quickly the map comes to the scale that the wheel asks for, and how near counts as there.</summary>
    const float GlideSpeed = 14, Near = 0.001f;

    /// <summary>What is moved and scaled; by default the panel itself.</summary>
    public SceneObject? zoomTarget;

    /// <summary>The map's size: this collider's, or else that of the background.</summary>
    public BoxCollider? BoxColliderToCheckSize;
    public WorldSprite? BGSprite;

    public float _scrollSpeedRatio = 1;

    /// <summary>Seconds that a pinch takes from the smallest to the largest scale.</summary>
    public float _zoomTotalStapTime = 1;
    public float _maxZoomInScale = 2, _maxZoomOutScale = 0.5f;

    /// <summary>Reckons the smallest scale from the map's size, so that it still fills the view.</summary>
    public bool _CalcZoomOutToFit = true;

    /// <summary>The share of the map that the view may reach.</summary>
    public Vector2 _maxPosRatio = new(0.98f, 0.98f);

    /// <summary>How far the view may go beyond the map's upper and lower edge, so that what lies there comes out from under the display.</summary>
    public float _above, _below;
    public float _defaultZoomScale = 1;
    public Vector2 _defaultPos;

    protected bool _isPanelDrag;

    Vector2 _visibleSize, _reachableSize, _zoomedSize, _range, _middle;
    Vector2 _reach;

    /// <summary>The scale that was asked for last. A wide window may need a larger one for as long as it is wide.</summary>
    float _chosenScale;
    float _zoomStep, _stepDelay, _untilNextStep, _fingerDistance;
    double _lastTap = double.NegativeInfinity;
    bool _pinches;
    long _dragEnd;

    /// <summary>Where the wheel leads to: a scale, and the place on the screen that keeps what lies below it.</summary>
    (float Scale, Vector2 Point)? _glide;

    SceneObject Target => zoomTarget ?? Object;

    public virtual void OnClickEvent(SceneObject go)
    {
        var wasDrag = _isPanelDrag;
        _isPanelDrag = false;
        if (wasDrag)
            return;
        AudioManager.Instance.PlayUISound(this, "Click_General");
        OnPlacePressed(go);
    }

    public virtual void OnPressEvent(SceneObject? go, bool press)
    {
        if (press)
            _isPanelDrag = false;
    }

    public void OnDragEvent(SceneObject go, Vector2 value)
    {
        if (!_isPanelDrag)
            SimpleDescPopup.Instance?.Close(0); // the press was meant for the map, and not for what stands there
        _isPanelDrag = true;
        Scroll(value);
    }

    /// <summary>A drag that ends is no tap.</summary>
    public void OnDragPanelPressEvent(SceneObject go, bool ispressed)
    {
        if (ispressed || !_isPanelDrag)
            return;
        _isPanelDrag = false;
        _lastTap = double.NegativeInfinity;
        _dragEnd = Clock.Frame;
    }

    /// <summary>Shows a place of the map at a scale; what is missing is taken from the panel's defaults.</summary>
    public void SetZoomOnPos(Vector2? Pos = null, float? ZoomScale = null)
    {
        _glide = null;
        var scale = ZoomScale ?? Math.Clamp(_defaultZoomScale, _maxZoomOutScale, Math.Max(_maxZoomOutScale, _maxZoomInScale));
        SetZoom(new Vector3(scale, scale, Target.Scale.Z));
        ScrollToPos(new Vector3(Pos ?? _defaultPos, Target.Position.Z));
    }

    public virtual void SetZoom(Vector3 newZoom)
    {
        Target.Scale = newZoom;
        // What only the window's shape demands was not asked for.
        _chosenScale = newZoom.X > _maxZoomOutScale ? newZoom.X : Math.Min(newZoom.X, _defaultZoomScale);
        CalcZoomRange();
    }

    public void CalcZoomRange()
    {
        _zoomedSize = _reachableSize * Target.Scale.X;
        _range = Vector2.Max((_zoomedSize - _visibleSize) / 2, Vector2.Zero);
    }

    /// <summary>Puts the map where asked, as far as it still fills the view, or all that the display leaves free.</summary>
    public virtual void ScrollToPos(Vector3 newPos) =>
        Target.Position = newPos with { X = Math.Clamp(newPos.X, -_range.X, _range.X), Y = Math.Clamp(newPos.Y, -_range.Y - _above, _range.Y + _below) };

    public bool Scroll(Vector2 delta)
    {
        if (_pinches)
            return false;
        ScrollToPos(Target.Position + new Vector3(delta * _scrollSpeedRatio, 0));
        return true;
    }

    /// <summary>A click that was not the end of a drag.</summary>
    protected virtual void OnPlacePressed(SceneObject place) { }

    protected override void OnFirstFrame() => Unfold();

    /// <summary>Shows the map as it opens, also when another one takes its place.</summary>
    protected void Unfold()
    {
        Measure();
        SetZoomOnPos();
    }

    /// <summary>How far the map can be seen and moved, which changes with the window's shape.</summary>
    void Measure()
    {
        _reach = Camera.Main?.Reach ?? new Vector2(UIRoot.TargetWidth, UIRoot.TargetHeight) * Tamberlow.Engine.Screen.RootScale;
        _visibleSize = _reach / Tamberlow.Engine.Screen.RootScale;
        _reachableSize = MapSize() * _maxPosRatio;
        if (_CalcZoomOutToFit)
            _maxZoomOutScale = Math.Max(_visibleSize.X / _reachableSize.X, _visibleSize.Y / _reachableSize.Y);
        _zoomStep = (_maxZoomInScale - _maxZoomOutScale) / (_zoomTotalStapTime * Tamberlow.Engine.Screen.TargetFrameRate);
        _stepDelay = Math.Min(_zoomTotalStapTime, 1) / Tamberlow.Engine.Screen.TargetFrameRate;
    }

    protected override void OnFrame()
    {
        if (Camera.Main is { } camera && camera.Reach != _reach)
        {
            Measure();
            var chosen = _chosenScale;
            Zoom(chosen - Target.Scale.X, Middle());
            _chosenScale = chosen;
        }
        if (Input.Touches.Count > 1)
            _glide = null;
        else if (Input.Pinch is { } wheel && IsOnMap(wheel.Target))
            _glide = (Fit((_glide?.Scale ?? Target.Scale.X) + wheel.Amount * _zoomStep * WheelZoom), wheel.Center);
        if (_glide is { } way)
            Glide(Fit(way.Scale), way.Point);
        if (Input.Touches.Count == 0)
            return;
        if (!IsOnMap(Camera.Main?.Pick(Input.Position)?.Object))
            return;
        if (!_isPanelDrag && _dragEnd != Clock.Frame && Input.Touches is [{ HasEnded: true }])
            Tap();
        Pinch(Input.Touches);
    }

    Vector2 MapSize()
    {
        var area = BoxColliderToCheckSize ?? BGSprite?.Object.Get<BoxCollider>() ?? BGSprite?.Object.Add<BoxCollider>();
        if (area is null)
            return _visibleSize;
        return new Vector2(area.Size.X * area.Object.Scale.X, area.Size.Y * area.Object.Scale.Y);
    }

    /// <summary>A touch on a popup or a display is none of the map's business.</summary>
    static bool IsOnMap(SceneObject? hit) => hit is null || hit.GetAbove<DragablePanel>() is not null;

    void Tap()
    {
        if (Clock.RealNow - _lastTap >= DoubleTapSeconds)
        {
            _lastTap = Clock.RealNow;
            return;
        }
        var point = Target.ToLocal(Camera.Main!.ToWorld(Input.Position));
        VMController.GetInstance()?.GrowOutOfLast(0.25f);
        SetZoomOnPos(new Vector2(-point.X, -point.Y), Target.Scale.X == _maxZoomOutScale ? _maxZoomInScale : _maxZoomOutScale);
    }

    void Pinch(IReadOnlyList<Touch> touches)
    {
        var began = !_pinches;
        _pinches = touches.Count > 1;
        if (!_pinches)
        {
            _untilNextStep = 0;
            return;
        }
        if (_untilNextStep > 0)
        {
            _untilNextStep -= Clock.UnscaledDelta;
            return;
        }
        var distance = Vector2.Distance(touches[0].Position, touches[1].Position);
        if (began)
            _middle = Middle();
        else if (distance != _fingerDistance)
            Zoom(distance > _fingerDistance ? _zoomStep : -_zoomStep, _middle);
        _fingerDistance = distance;
        _untilNextStep += _stepDelay;
    }

    /// <summary>The point of the map in the middle of the view, as a share of its size.</summary>
    Vector2 Middle() => -new Vector2(Target.Position.X, Target.Position.Y) / _zoomedSize;

    float Fit(float scale) => Math.Clamp(scale, _maxZoomOutScale, Math.Max(_maxZoomOutScale, _maxZoomInScale));

    void Zoom(float step, Vector2 middle)
    {
        var scale = Fit(Target.Scale.X + step);
        SetZoom(new Vector3(scale, scale, Target.Scale.Z));
        ScrollToPos(new Vector3(-middle * _zoomedSize, Target.Position.Z));
    }

    /// <summary>Comes nearer to a scale, so that the point below the mouse stays below it.</summary>
    void Glide(float scale, Vector2 mouse)
    {
        var left = scale - Target.Scale.X;
        if (Math.Abs(left) < Near)
            _glide = null;
        else
            left *= 1 - MathF.Exp(-GlideSpeed * Clock.UnscaledDelta);
        var point = Camera.Main!.ToWorld(mouse);
        var onMap = Target.ToLocal(point);
        Zoom(left, Middle());
        var now = Target.ToLocal(point);
        Scroll(new Vector2(now.X - onMap.X, now.Y - onMap.Y) * Target.Scale.X);
    }
}
