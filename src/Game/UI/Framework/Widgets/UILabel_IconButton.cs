/*
 * Swaps the background sprite by name instead of painting it grey. Setting Selected calls Prepare
 * first while col is null, because SetActive needs the widget list and both sprite names that
 * Prepare fills in.
 */
namespace Tamberlow.UI;

/// <summary>A button whose background shows another picture while it is disabled.</summary>
public sealed class UILabel_IconButton : UILabelButton
{
    public string _defaultSprite = "", _disabledSprite = "";

    public override bool Selected
    {
        get => isSelected;
        set
        {
            if (col is null)
                Prepare();
            SetActive(value);
            isSelected = value;
        }
    }

    public override void SetActive(bool enable)
    {
        foreach (var widget in widgets ?? [])
            if (enable)
                widget.colorConfig = ColorTemplateConfig.None;
            else if (widget != _spIcon)
                Dim(widget);
        SetBg(enable ? _defaultSprite : _disabledSprite);
    }

    protected override void Prepare()
    {
        if (_spIcon is null || _lbText is null)
            return;
        base.Prepare();
        if (_disabledSprite.Length == 0)
            _disabledSprite = "Button_general_grey";
        // Takes the sprite on show as the enabled one, replacing any preset name, unless it is the
        // disabled picture; otherwise enabling would bring the grey one back.
        if (_spIcon.SpriteName != _disabledSprite)
            _defaultSprite = _spIcon.SpriteName;
    }
}
