namespace Tamberlow.Engine;

/// <summary>A box that is checked or not. Boxes with one <see cref="RadioRoot"/> are a group of which one is checked.</summary>
public class CheckBox : Control
{
    /// <summary>The state it takes at its first frame, unless code has set one before.</summary>
    public bool StartsChecked;

    /// <summary>Shown while the box is checked.</summary>
    public SceneObject? Mark;

    /// <summary>The object above all boxes of a radio group.</summary>
    public SceneObject? RadioRoot;

    /// <summary>Told the new state at every change, before any click listener.</summary>
    public Action<bool>? Changed;

    bool _checked, _wasSet;

    public bool IsChecked
    {
        get => _checked;
        set
        {
            _wasSet = true;
            if (_checked == value)
                return;
            if (value)
                UncheckOthers();
            _checked = value;
            ShowMark();
            Changed?.Invoke(value);
            OnSet();
        }
    }

    /// <summary>Runs after <see cref="Changed"/>, whichever state the box took.</summary>
    protected virtual void OnSet() { }

    protected override void OnCreated() => ShowMark();

    protected internal override void OnFirstFrame()
    {
        if (!_wasSet)
            IsChecked = StartsChecked;
    }

    protected internal override void OnClick() => IsChecked = RadioRoot.IsAlive() || !IsChecked;

    void ShowMark() => Mark?.SetActive(_checked);

    void UncheckOthers()
    {
        if (RadioRoot is not { IsDestroyed: false } root)
            return;
        foreach (var box in root.GetAllBelow<CheckBox>(includeInactive: true))
            if (box != this && box.RadioRoot == root)
                box.IsChecked = false;
    }
}
