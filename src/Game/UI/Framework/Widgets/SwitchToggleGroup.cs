namespace Tamberlow.UI;

/// <summary>One object for the on state and another for the off state.</summary>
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

    public void ForceOff() => Force(false);

    public void ForceOn() => Force(true);

    void Force(bool shown)
    {
        elementWhenDisabled?.SetActive(shown);
        elementWhenEnabled?.SetActive(shown);
    }
}

/// <summary>The same as a field of a screen.</summary>
public sealed class SwitchToggleGroupSimple
{
    public SceneObject? elementWhenEnabled, elementWhenDisabled;
    public bool IsToggled;

    public SceneObject? CurrentObj => IsToggled ? elementWhenEnabled : elementWhenDisabled;

    public void Toggle() => Toggle(!IsToggled);

    public void Toggle(bool flag)
    {
        IsToggled = flag;
        elementWhenDisabled?.SetActive(!flag);
        elementWhenEnabled?.SetActive(flag);
    }

    public void ForceOff()
    {
        elementWhenDisabled?.SetActive(false);
        elementWhenEnabled?.SetActive(false);
    }
}

/// <summary>The same with several objects for each state.</summary>
public sealed class SwitchToggleGroupArray
{
    public SceneObject[] elementWhenEnabled = [], elementWhenDisabled = [];
    public bool IsToggled;

    public void Toggle() => Toggle(!IsToggled);

    public void Toggle(bool flag)
    {
        IsToggled = flag;
        Array.ForEach(elementWhenDisabled, element => element.SetActive(!flag));
        Array.ForEach(elementWhenEnabled, element => element.SetActive(flag));
    }

    public void ForceOff()
    {
        Array.ForEach(elementWhenDisabled, element => element.SetActive(false));
        Array.ForEach(elementWhenEnabled, element => element.SetActive(false));
    }
}

/// <summary>Several toggles that are always in the same state.</summary>
public sealed class SwitchToggleGroupSimplePair
{
    public SwitchToggleGroupSimple[] toggles = [];

    public void Toggle(bool flag) => Array.ForEach(toggles, toggle => toggle.Toggle(flag));
}
