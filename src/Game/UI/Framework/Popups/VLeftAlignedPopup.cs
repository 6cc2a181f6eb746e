/*
 * Fills the column from _buttonsKey, starts with entry 0 and turns a click on an entry into
 * SelectButton, which moves the switch group, the highlight and the small title together.
 * _buttons, _buttonsKey and groupButtons.Elements are read with the same index, so their order
 * must agree.
 */
namespace Tamberlow.UI;

/// <summary>A popup with a column of entries at its left, each of which shows a page.</summary>
public class VLeftAlignedPopup : BasePopup
{
    /// <summary>Repeats the text of the selected entry.</summary>
    public Label? _smallTitle;
    public UILabelButton[] _buttons = [];

    /// <summary>The entries' texts; there are as many entries as keys.</summary>
    public string[] _buttonsKey = [];
    public SwitchGroupSimple groupButtons = new();
    public string _soundSelect = "Click_General";

    /// <summary>
    /// It is -1 until the first selection, which is therefore silent. Reopening does not reset it.
    /// </summary>
    protected int currentButton { get; private set; } = -1;

    public override void OpenPopup()
    {
        for (var i = 0; i < _buttons.Length; i++)
        {
            _buttons[i].Object.SetActive(i < _buttonsKey.Length);
            if (i >= _buttonsKey.Length)
                continue;
            _buttons[i].Object.Name = $"btn{i}";
            _buttons[i].Text = L10N.GetLang(_buttonsKey[i], true);
            _buttons[i].Selected = false;
        }
        Object.OnAnyClick(OnClickEvent);
        L10N.SetLang(Object, false);
        base.OpenPopup();
        SelectButton(0);
    }

    public void OpenPopup(int idx)
    {
        OpenPopup();
        // Entry 0 is selected by now, so an index out of range leaves that one showing.
        SelectButton(idx);
    }

    public void SelectButton(int buttonIdx)
    {
        if (buttonIdx < 0 || buttonIdx >= groupButtons.Elements.Count)
            return;
        if (currentButton != -1 && buttonIdx != currentButton)
            AudioManager.Instance.PlayUISound(Object, _soundSelect);
        groupButtons.Select(buttonIdx);
        // The old highlight goes off before the new one comes on; in the other order, choosing the
        // same entry again would leave it dark.
        if (currentButton != -1)
            _buttons[currentButton].Selected = false;
        currentButton = buttonIdx;
        _buttons[buttonIdx].Selected = true;
        _smallTitle?.Text = L10N.GetLang(_buttonsKey[buttonIdx], true);
    }

    public virtual void OnClickEvent(SceneObject go)
    {
        var entry = Array.FindIndex(_buttons, button => button.Object == go);
        if (entry >= 0 && entry < _buttonsKey.Length)
            SelectButton(entry);
        else if (go.Name == "CloseBtn")
            ClosePopup(false);
    }
}
