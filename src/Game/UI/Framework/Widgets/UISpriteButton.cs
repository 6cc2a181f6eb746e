namespace Tamberlow.UI;

/// <summary>A button without a caption.</summary>
public sealed class UISpriteButton : UIButtonBase
{
    /// <summary>What is dimmed with the button; left empty, only the background changes.</summary>
    public List<Widget> widgets = [];

    public override void SetActive(bool enable)
    {
        SwapBackground(enable);
        foreach (var widget in widgets)
            if (enable)
                widget.colorConfig = ColorTemplateConfig.None;
            else if (widget != _spIconDisabled)
                Dim(widget);
    }

    protected override void Prepare() => FindCollider();
}
