namespace Tamberlow.UI;

/// <summary>The popup of a building with its tabs.</summary>
public sealed partial class VMLargePopup : Component, IClosablePopup, IBackableUI
{
    static VMLargePopup? _instance;

    int _building = -1;

    public static VMLargePopup? Instance => _instance.OrNull();

    public bool IsOpen(int idx) => Object.ActiveInHierarchy && _building == idx;

    public void OpenLargePopup(int idx, string tapName, bool savePreviousPopup, string menuName)
    {
        _building = idx;
        Object.SetActive(true);
    }

    public void ClosePopup(bool ondestroy) => Object.SetActive(false);

    public bool OnBack()
    {
        ClosePopup(false);
        return true;
    }

    protected override void OnCreated() => _instance = this;
}
