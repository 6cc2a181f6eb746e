namespace Tamberlow.UI;

/// <summary>A button of a list: it shows one piece of data, or an empty slot.</summary>
public class BaseDragButton : Component
{
    public Sprite? _spIcon;

    /// <summary>Shows whether the button is selected.</summary>
    public CheckBox? itemSelected;

    protected bool isSelected { get; private set; }
    protected bool isEmpty { get; set; }

    /// <summary>By what a list knows the button's data again when it is filled anew: an id, or the data itself.</summary>
    public virtual object? Key => null;

    public MultiButtonsDragPanel? DragPanel { get; set; }
    public bool IsEmpty => isEmpty;

    public virtual void Select() => SetSelected(true);

    public virtual void UnSelect() => SetSelected(false);

    public virtual void SetIcon(string spIconName, object? additionalInfo) => _spIcon?.SpriteName = spIconName;

    /// <summary>Shows a piece of the list's data.</summary>
    public virtual void UpdateGeneralInfo(object info) { }

    public virtual void SetEmptySlot() => Object.SetActive(false);

    public virtual bool IsSame(object info) => false;

    public virtual int GetButtonHeight() => 0;

    public virtual int GetButtonWidth() => 0;

    void SetSelected(bool selected)
    {
        itemSelected?.IsChecked = selected;
        isSelected = selected;
    }
}

/// <summary>A list button that shows data of one type.</summary>
public abstract class ListButton<T> : BaseDragButton
{
    public T? Info { get; private set; }
    public override object? Key => Info;

    public sealed override void UpdateGeneralInfo(object info)
    {
        Info = (T)info;
        isEmpty = false;
        Show(Info);
    }

    public override bool IsSame(object info) => Equals(Info, info);

    protected abstract void Show(T info);
}
