/*
 * Keeps one element of a group selected, whether the choice starts at the group or at the element.
 * The group unselects the others, notes the new one in current and calls its Select, which calls
 * back into the group. That call ends at once because current is already set.
 */
namespace Tamberlow.UI;

/// <summary>Elements of which one at a time is selected.</summary>
public sealed class SwitchGroup : Component
{
    public List<SwitchElement> elements = [];

    public SwitchElement? current { get; private set; }

    public void AddElement(SwitchElement element) => elements.Add(element);

    public void Select(SwitchElement element)
    {
        if (element == current)
            return;
        foreach (var other in elements)
            if (other != element)
                other.Unselect();
        // Set before the call below, whose way back through currentGroup would otherwise never
        // end.
        current = element;
        element.Select();
    }

    public void Select(int index)
    {
        // An index outside the list, such as -1, leaves the selection as it is.
        if (index >= 0 && index < elements.Count)
            Select(elements[index]);
    }
}

/// <summary>One alternative of a <see cref="SwitchGroup"/>, shown while it is selected.</summary>
public class SwitchElement : Component
{
    public SwitchGroup? currentGroup;

    public virtual void Select()
    {
        Object.SetActive(true);
        currentGroup?.Select(this);
    }

    public virtual void Unselect() => Object.SetActive(false);
}

/// <summary>A sort button: selected again, it turns the order round.</summary>
public sealed class SortSwitchElement : SwitchElement
{
    public UILabelButton btn = null!;
    public Sprite? iconToFlip;
    public bool isSelected, isDecendingOrder;

    public override void Select()
    {
        if (isSelected)
        {
            // Reached by the element's own Select; the group returns early for its current
            // element.
            Turn(!isDecendingOrder);
            return;
        }
        isSelected = true;
        btn.Selected = true;
        Turn(isDecendingOrder);
        currentGroup?.Select(this);
    }

    public override void Unselect()
    {
        // Cleared before Turn, which shows the arrow only while isSelected is true.
        isSelected = false;
        Turn(descending: true);
        btn.Selected = false;
    }

    public void SetOrder(bool descending)
    {
        if (!isSelected)
            Select();
        // Comes last, as Select may turn the order itself.
        Turn(descending);
    }

    protected override void OnCreated()
    {
        if (isSelected)
            Select();
        else
            Unselect();
    }

    void Turn(bool descending)
    {
        isDecendingOrder = descending;
        iconToFlip?.SpriteName = descending ? "icon_Arrow_Down" : "icon_Arrow_Up";
        iconToFlip?.Object.SetActive(isSelected);
    }
}
