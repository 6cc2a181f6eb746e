/*
 * Remembers the checked radio button in currentSelected until the player confirms or cancels.
 * SetupRadioButton must run for an option before its changes reach OnSelectionChange. Both buttons
 * end in OnClickEvent, which closes the popup.
 */
namespace Tamberlow.UI;

/// <summary>Lets the player choose one of several options; the confirmation goes to the listeners of the popup.</summary>
public class StandardSelectPopup : BasePopup
{
    public RadioButtonDefault[] _selectOptions = [];
    public UILabelButton _btnCancel = null!, _btnConfirm = null!;

    public RadioButtonDefault? currentSelected { get; private set; }

    public virtual void OnSelectionChange(RadioButtonDefault button)
    {
        // A button that gets unchecked changes nothing here, so currentSelected is null only until
        // a first option is checked.
        if (button.IsChecked)
            currentSelected = button;
    }

    public virtual void SetupRadioButton(int idx, string[] texts, Action<RadioButtonDefault> onSelectionChange)
    {
        var option = _selectOptions[idx];
        option.Setup(option.Object.Parent!, idx, texts, onSelectionChange);
        // Removing the handler first leaves one subscription when an option is set up again.
        option.OnSelectionChangeAction -= OnSelectionChange;
        option.OnSelectionChangeAction += OnSelectionChange;
    }

    public virtual void OnClickEvent(SceneObject go)
    {
        // Confirming runs its action before the popup closes, even with nothing selected.
        if (go.Name == _btnConfirm.Object.Name)
            PopupConfirmEventAction();
        else if (go.Name != _btnCancel.Object.Name)
            return;
        ClosePopup(false);
    }

    protected override void OnCreated()
    {
        L10N.SetLang(Object, false);
        _btnCancel.Object.OnClick(OnClickEvent);
        _btnConfirm.Object.OnClick(OnClickEvent);
    }
}
