namespace Tamberlow.Engine;

/// <summary>A button that shows another sprite while the mouse is over it and while it is held.</summary>
public class ImageButton : Control
{
    /// <summary>The sprite that changes; by default the first one on the object or below.</summary>
    public Sprite? Target;

    /// <summary>Sprite names; an empty one leaves the normal picture.</summary>
    public string Normal = "", Hover = "", Pressed = "";

    bool _hovered, _held;

    protected override void OnCreated()
    {
        Target ??= Object.GetBelow<Sprite>(includeInactive: true);
        if (Normal.Length == 0)
            Normal = Target?.SpriteName ?? "";
    }

    protected override void OnShown() => Refresh();

    protected override void OnHidden() => (_hovered, _held) = (false, false);

    protected override void OnEnabledChanged()
    {
        (_hovered, _held) = (false, false);
        Refresh();
    }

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

    /// <summary>Shows the sprite of the present state, as after a change of the names.</summary>
    public void Refresh()
    {
        var name = _held ? Pressed : _hovered ? Hover : Normal;
        if (Target is not null)
            Target.SpriteName = name.Length > 0 ? name : Normal;
    }
}
