using System.Numerics;

namespace Tamberlow.UI;

// The one control that the player can press; four dark strips cover the rest.
public sealed partial class TutorialPopup
{
    const float DefaultMargin = 30, PointerRoom = 150;

    public SceneObject _highlight = null!, _highlightTargetArea = null!;

    /// <summary>The frame around the control.</summary>
    public Sprite _highlightCenter = null!;

    /// <summary>Points at the control from above, or from below what stands at the upper edge.</summary>
    public SceneObject _pointer = null!;

    /// <summary>The strips are as large as the view and more.</summary>
    public SceneObject _highlightL = null!, _highlightR = null!, _highlightT = null!, _highlightB = null!;

    /// <summary>All but the control is dark.</summary>
    public bool HasShade => _highlight.ActiveSelf;

    SceneObject? _target;
    float _margin;

    protected override void OnLateFrame()
    {
        if (_target is null)
            return;
        if (_target is { ActiveInHierarchy: true, IsDestroyed: false })
            Cover(_target);
        else
            ClearHighlight();
    }

    void ShowHighlight(SceneObject control, float margin, bool hasFrame)
    {
        _target = control;
        _margin = margin;
        OfferToSkip();
        _highlight.SetActive(true);
        _highlightCenter.Object.SetActive(hasFrame);
        Cover(control);
        ShowDisplay(control.GetAbove<DragablePanel>() is null);
    }

    void ClearHighlight()
    {
        _target = null;
        _highlight.SetActive(false);
        ShowDisplay(true);
    }

    /// <summary>What stands on a map may lie below the display, whose words would be lit with it.</summary>
    static void ShowDisplay(bool isShown)
    {
        const float Time = 0.2f;
        if (VMMainUI.Instance is { } display)
            TweenAlpha.Begin(display.Object, Time, isShown ? 1 : 0);
    }

    /// <summary>The press goes to the control itself.</summary>
    void PressTarget()
    {
        var target = _target;
        ClearHighlight();
        if (target is { ActiveInHierarchy: true })
            PointerListener.Of(target).Click();
    }

    /// <summary>Follows the control, which may move while its window opens.</summary>
    void Cover(SceneObject control)
    {
        var (center, size) = Measure(control);
        var hole = size + new Vector2(2 * _margin);
        Place(_highlightTargetArea, center, hole); // all that is lit looks as if it could be pressed
        Place(_highlightCenter.Object, center, hole);
        var strip = _highlightL.Scale;
        var half = hole / 2;
        var hangs = center.Y + half.Y + PointerRoom > Tamberlow.Engine.Screen.DesignHeight / 2;
        _pointer.MoveTo(center.X, center.Y + (hangs ? -half.Y : half.Y));
        _pointer.Scale = new Vector3(1, hangs ? -1 : 1, 1);
        _highlightL.MoveTo(center.X - half.X - strip.X / 2, center.Y);
        _highlightR.MoveTo(center.X + half.X + strip.X / 2, center.Y);
        _highlightT.Scale = _highlightB.Scale = new Vector3(hole.X, strip.Y, 1);
        _highlightT.MoveTo(center.X, center.Y + half.Y + strip.Y / 2);
        _highlightB.MoveTo(center.X, center.Y - half.Y - strip.Y / 2);
    }

    /// <summary>The control's middle and size in the highlight's own space: of what the pointer can hit, else of its picture.</summary>
    (Vector2 Center, Vector2 Size) Measure(SceneObject control)
    {
        var collider = control.Get<BoxCollider>();
        var (center, size) = collider is null ? (default, Vector3.One) : (collider.Center, collider.Size);
        var low = Local(center - size / 2);
        var high = Local(center + size / 2);
        return ((low + high) / 2, Vector2.Abs(high - low));

        Vector2 Local(Vector3 point)
        {
            var place = _highlight.ToLocal(control.ToWorld(point));
            return new Vector2(place.X, place.Y);
        }
    }

    static void Place(SceneObject target, Vector2 center, Vector2 size)
    {
        target.MoveTo(center.X, center.Y);
        target.Scale = new Vector3(size, 1);
    }
}
