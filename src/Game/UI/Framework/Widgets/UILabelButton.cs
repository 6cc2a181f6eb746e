/*
 * Shows a caption on a button and keeps its colours in step with the button's state. Captions
 * arrive through Text, from code or from ResetString's lookup, and go to the label or to
 * _iconHelper when there is one. Prepare gathers the widgets below the object, and SetActive later
 * dims or restores that list before it swaps the background.
 */
namespace Tamberlow.UI;

/// <summary>A button with a caption.</summary>
public class UILabelButton : UIButtonBase
{
    static readonly Color DisabledBackground = new(222 / 255f, 222 / 255f, 222 / 255f);
    static readonly Color White = new(1, 1, 1), Umber = new(44 / 255f, 28 / 255f, 24 / 255f);

    public Label? _lbText;
    public string textToLocalize = "";

    /// <summary>A caption with an icon; once set, every caption goes through it.</summary>
    public HelperLabelWithIcon? _iconHelper;

    /// <summary>
    /// Null until Prepare has run with both the icon and the label present; SetActive then finds
    /// nothing to dim. Subclasses read and fill it too.
    /// </summary>
    protected List<Widget>? widgets;

    /// <summary>
    /// Reading asks the label even when _iconHelper did the writing. Without a helper, an empty
    /// value is logged but still written, so it does clear the caption.
    /// </summary>
    public virtual string Text
    {
        get => _lbText?.Text ?? "";
        set
        {
            if (_iconHelper is not null)
            {
                _iconHelper.Setup(value);
                return;
            }
            if (string.IsNullOrEmpty(value))
                Log.Warning($"invalid string:{Object.Name}");
            _lbText?.Text = value;
        }
    }

    public virtual ColorTemplate? Color
    {
        get => _lbText?.colorConfig;
        set => _lbText?.colorConfig = value;
    }

    /// <summary>What changes its colour changes its ink: white on the dark ones.</summary>
    public override void SetBg(string spriteName)
    {
        base.SetBg(spriteName);
        if (spriteName is "Button_general_blue" or "Button_general_red" or "Button_general_purple")
            _lbText?.Ink = White;
        else if (spriteName is "Button_general_yellow" or "Button_general_sky" or "Button_general_white" or "Button_TextButtonGold")
            _lbText?.Ink = Umber;
    }

    /// <summary>
    /// Without a helper the text is dropped along with the icon. Unless both scales are above zero,
    /// the icon's scale is not set here.
    /// </summary>
    public void SetupIconWithText(string text, string icon, float scaleX, float scaleY)
    {
        if (_iconHelper is null)
            return;
        if (scaleX > 0 && scaleY > 0)
            _iconHelper.SetIconScale(scaleX, scaleY);
        _iconHelper.Setup(text, icon);
    }

    /// <summary>Looks the caption up again, after the language or the key changed.</summary>
    public void ResetString()
    {
        if (textToLocalize.Length == 0)
            return;
        // A key without a translation is logged and leaves the present caption standing.
        var text = L10N.GetLang(textToLocalize, false);
        if (string.IsNullOrEmpty(text))
            Log.Warning($"missing label:{textToLocalize}");
        else
            Text = text;
    }

    public override void SetActive(bool enable)
    {
        foreach (var widget in widgets ?? [])
            if (enable)
                widget.colorConfig = ColorTemplateConfig.None;
            else if (widget == _spIconDisabled)
                widget.Color = DisabledBackground;
            else
                Dim(widget);
        SwapBackground(enable);
    }

    protected override void Prepare()
    {
        if (_spIcon is null || _lbText is null)
            return;
        // Gathered once: widgets added below the object afterwards are not dimmed with it.
        widgets ??= Object.GetAllBelow<Widget>(includeInactive: true);
        FindCollider();
        ResetString();
    }
}
