namespace Tamberlow.UI;

/// <summary>Some objects for the on state and others for the off state; a screen keeps it as a field.</summary>
public abstract class SwitchToggle
{
    public bool IsToggled;

    protected abstract SceneObject?[] On { get; }
    protected abstract SceneObject?[] Off { get; }

    public void Toggle() => Toggle(!IsToggled);

    public void Toggle(bool flag)
    {
        IsToggled = flag;
        Show(Off, !flag);
        Show(On, flag);
    }

    public void ForceOff()
    {
        Show(Off, false);
        Show(On, false);
    }

    internal static void Show(SceneObject?[] objects, bool shown) => Array.ForEach(objects, element => element?.SetActive(shown));
}

/// <summary>One object for each state.</summary>
public sealed class SwitchToggleGroupSimple : SwitchToggle
{
    public SceneObject? elementWhenEnabled, elementWhenDisabled;

    public SceneObject? CurrentObj => IsToggled ? elementWhenEnabled : elementWhenDisabled;

    protected override SceneObject?[] On => [elementWhenEnabled];
    protected override SceneObject?[] Off => [elementWhenDisabled];
}

/// <summary>Several objects for each state.</summary>
public sealed class SwitchToggleGroupArray : SwitchToggle
{
    public SceneObject[] elementWhenEnabled = [], elementWhenDisabled = [];

    protected override SceneObject?[] On => elementWhenEnabled;
    protected override SceneObject?[] Off => elementWhenDisabled;
}

/// <summary>Several toggles that are always in the same state.</summary>
public sealed class SwitchToggleGroupSimplePair
{
    public SwitchToggleGroupSimple[] toggles = [];

    public void Toggle(bool flag) => Array.ForEach(toggles, toggle => toggle.Toggle(flag));
}

/// <summary>A toggle on an object of a template.</summary>
public sealed class SwitchToggleGroup : Component
{
    public SceneObject? elementWhenEnabled, elementWhenDisabled;
    public bool IsToggled;

    public void Toggle(bool flag)
    {
        IsToggled = flag;
        elementWhenDisabled?.SetActive(!flag);
        elementWhenEnabled?.SetActive(flag);
    }

    public void ForceOff() => SwitchToggle.Show([elementWhenDisabled, elementWhenEnabled], false);

    public void ForceOn() => SwitchToggle.Show([elementWhenDisabled, elementWhenEnabled], true);
}
