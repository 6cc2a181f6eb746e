namespace Tamberlow.UI;

/// <summary>Opens the help at an entry and page; without an entry it is hidden.</summary>
public sealed class HelpBtn : Component
{
    public string HelpKey = "", PageKey = "";

    public void SetHelp(string? helpKey, string? pageKey)
    {
        HelpKey = helpKey ?? "";
        PageKey = pageKey ?? "";
        Object.SetActive(HelpKey.Length > 0);
    }

    public void SetHelp(HelpBtn? other) => SetHelp(other?.HelpKey, other?.PageKey);

    protected override void OnCreated() => Object.OnClick(OnClickEvent);

    protected override void OnDestroyed() => Object.IgnoreClick(OnClickEvent);

    void OnClickEvent(SceneObject go) => PopupEventDispatcher.GetInstance().OpenHelpPopClickAction(HelpKey, PageKey);
}
