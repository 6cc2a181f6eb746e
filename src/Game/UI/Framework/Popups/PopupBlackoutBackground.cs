using System.Numerics;

namespace Tamberlow.UI;

/// <summary>Covers all that lies behind a popup; a click on it closes the popup. The view is darkened once, behind the front-most.</summary>
public sealed class PopupBlackoutBackground : Component
{
    static readonly Color BlackOut = new(0, 0, 0, 0.72f), Transparent = new(0, 0, 0, 0);
    static readonly List<PopupBlackoutBackground> Shown = [];

    /// <summary>So long it takes to grow dark or bright.</summary>
    const float Seconds = 0.15f;

    /// <summary>How much of the dark has fallen, from 0 to 1. From one window to the next it stays.</summary>
    static float _fallen;

    public enum BackgroundType
    {
        BlackOut,

        /// <summary>Still keeps clicks from what lies behind.</summary>
        Transparent,
        UseImageColor,
    }

    public BackgroundType _backgroundType = BackgroundType.Transparent;
    public bool _bClosePopupOnClickOutside = true;

    /// <summary>The depths of the picture and of the touch area's centre.</summary>
    public float _imageZOffset = 1, _colliderZOffset = -1;
    public Sprite? _image;

    IClosablePopup? _targetToClose;
    BoxCollider? _collider;

    protected override void OnShown()
    {
        ChangeAmongWindows();
        Shown.Add(this);
    }

    protected override void OnHidden()
    {
        Shown.Remove(this);
        if (!IsBlackOut(this) || ChangeAmongWindows())
            return;
        VMController.GetInstance()?.Brighten(_fallen * BlackOut.A);
        _fallen = 0;
    }

    /// <summary>A window before which another comes or goes turns dark or bright gently.</summary>
    bool ChangeAmongWindows()
    {
        if (!IsBlackOut(this) || !Shown.Exists(IsBlackOut))
            return false;
        VMController.GetInstance()?.GrowOutOfLast(Seconds);
        return true;
    }

    protected override void OnLateFrame()
    {
        if (IsDarkest)
            _fallen = Math.Min(_fallen + Clock.UnscaledDelta / Seconds, 1);
        Dim();
    }

    void Dim()
    {
        if (_backgroundType != BackgroundType.UseImageColor)
            _image?.Color = IsDarkest ? BlackOut : Transparent;
        Object.Get<Panel>()?.Alpha = _fallen;
    }

    bool IsDarkest => IsBlackOut(this) && !Shown.Exists(other => IsBlackOut(other) && other.Object.WorldPosition.Z < Object.WorldPosition.Z);

    static bool IsBlackOut(PopupBlackoutBackground shade) => shade._backgroundType == BackgroundType.BlackOut;

    protected override void OnFirstFrame()
    {
        Dim(); // it may be drawn before its first late frame
        _targetToClose = Object.GetAbove<IClosablePopup>();
        _collider = Object.GetBelow<BoxCollider>(includeInactive: true) ?? (_image?.Object ?? Object).Add<BoxCollider>();
        if (_image is not null)
            Cover(_image.Object, _imageZOffset);
        if (_collider.Object != _image?.Object)
            Cover(_collider.Object, 0);
        _collider.Center = new Vector3(0, 0, _colliderZOffset);
        _collider.Size = Vector3.One;
        if (_bClosePopupOnClickOutside)
            _collider.Object.OnClick(OnClickEvent);
    }

    /// <summary>Covers a window of any shape, wherever the displays stand in it.</summary>
    static void Cover(SceneObject target, float z)
    {
        target.Scale = new Vector3(UIRoot.TargetWidth * 4, UIRoot.TargetWidth * 4, 1);
        target.WorldPosition = (Camera.Main?.Object.WorldPosition ?? default) with { Z = 0 };
        target.Position = target.Position with { Z = z };
    }

    void OnClickEvent(SceneObject go)
    {
        if (go == _collider?.Object)
            _targetToClose?.ClosePopup(false);
    }
}
