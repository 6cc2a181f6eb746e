namespace Tamberlow.UI;

// The one button of the list that is selected. It is remembered by its data, so that it outlasts a list that is filled anew.
public partial class DragListTab
{
    object? _selected;

    /// <summary>None when nothing is selected, or when the selected thing is no longer listed.</summary>
    public BaseDragButton? SelectedButton => _selected is null ? null : _baseDragButtonsList.Find(IsSelected);

    public void Select(BaseDragButton? button)
    {
        SelectedButton?.UnSelect();
        _selected = button?.Key;
        button?.Select();
    }

    bool IsSelected(BaseDragButton button) => button is { IsEmpty: false, Object.ActiveSelf: true } && Equals(button.Key, _selected);

    /// <summary>Marks a button that shows something else than before. Lists without a selection leave that to their page.</summary>
    void MarkSelected(BaseDragButton button)
    {
        if (_selected is null)
            return;
        if (IsSelected(button))
            button.Select();
        else
            button.UnSelect();
    }
}
