namespace Tamberlow.UI;

/// <summary>A button with one object for the chosen and one for the other state.</summary>
public sealed class UIShopButton : UILabelButton
{
    public SceneObject? _goButtonEnabled, _goButtonDisabled;

    /// <summary>The caption's copy inside the object for the state that is not chosen.</summary>
    public Label? _lbTextUnselected;

    public override string Text
    {
        get => _lbText?.Text ?? "";
        set
        {
            _lbTextUnselected?.Text = value;
            _lbText?.Text = value;
        }
    }

    public override bool Selected
    {
        get => isSelected;
        set
        {
            if (col is null)
                Prepare();
            if (_spIconDisabled is null)
                return;
            _goButtonEnabled?.SetActive(value);
            _goButtonDisabled?.SetActive(!value);
        }
    }

    protected override void Prepare()
    {
        if (_spIcon is null || _lbText is null)
            return;
        widgets = Object.GetAllBelow<Widget>(includeInactive: true);
        col ??= Object.GetBelow<BoxCollider>(includeInactive: true);
    }
}
