namespace Tamberlow.Engine;

/// <summary>Marks what can be pressed; everything on and below it lights up under the mouse and sinks in while it is held.</summary>
public class Button : Control
{
    const float HoverLight = 0.05f, PressShade = -0.15f, PressDepth = 4;

    readonly List<(Widget Widget, float Before, float After)> _shaded = [];
    bool _hovered, _held;
    float? _upright;

    protected internal override void OnHover(bool over)
    {
        _hovered = over;
        Refresh();
    }

    protected internal override void OnPress(bool down)
    {
        _held = down;
        Refresh();
    }

    protected override void OnHidden() => Release();

    protected override void OnEnabledChanged() => Release();

    void Release()
    {
        _hovered = false;
        _held = false;
        Refresh();
    }

    void Refresh()
    {
        Restore();
        if (!_held && !_hovered)
            return;
        foreach (var widget in Object.GetAllBelow<Widget>())
        {
            var before = widget.brightness;
            widget.brightness = before + (_held ? PressShade : HoverLight);
            _shaded.Add((widget, before, widget.brightness));
        }
        if (!_held)
            return;
        _upright = Object.Position.Y;
        Object.Position = Object.Position with { Y = Object.Position.Y - PressDepth };
    }

    /// <summary>Takes the look back, except where somebody has given another one since.</summary>
    void Restore()
    {
        foreach (var (widget, before, after) in _shaded)
            if (widget.brightness == after)
                widget.brightness = before;
        _shaded.Clear();
        if (_upright is { } height && Object.Position.Y == height - PressDepth)
            Object.Position = Object.Position with { Y = height };
        _upright = null;
    }
}
