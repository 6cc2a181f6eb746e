namespace Tamberlow.UI;

/// <summary>A page with a list of items and a section about the selected one. One at a time is current.</summary>
public abstract class BaseInfoPanel : BaseTab
{
    static BaseInfoPanel? _instance;

    protected DragItemButton? selectedItemButton;
    protected VoUdItem? selectedItemInfo;

    public static DragItemButton? SelectedItemButton => Instance?.selectedItemButton;

    public static VoUdItem? SelectedItemButtonInfo => Instance?.selectedItemInfo;

    /// <summary>A new current page takes over which item is selected, but not its button.</summary>
    public static BaseInfoPanel? Instance
    {
        get => _instance.OrNull();
        set
        {
            if (value is not null && _instance is not null)
                value.selectedItemInfo = _instance.selectedItemInfo;
            _instance = value;
        }
    }

    public static void SelectItem(DragItemButton? newSelect) => Instance?.SelectItemInternal(newSelect);

    /// <summary>Redraws the section about the selected item.</summary>
    public virtual void UpdateUI(bool forceUpdate) { }

    public virtual void SelectItemInternal(DragItemButton? newSelect)
    {
        if (Instance is not { } current)
            return;
        var old = selectedItemButton;
        old.OrNull()?.UnSelect();
        selectedItemButton = newSelect;
        newSelect?.Select();
        selectedItemInfo = newSelect?.ItemUserInfo;
        if (newSelect != old)
            current.UpdateUI(false);
    }
}
