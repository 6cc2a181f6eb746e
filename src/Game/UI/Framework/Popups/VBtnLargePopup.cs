namespace Tamberlow.UI;

/// <summary>A tab button of the full-size popup and of the building popup.</summary>
public sealed class VBtnLargePopup : Component
{
    public Sprite _icon = null!;

    /// <summary>Shown in the icon's place while the tab is locked.</summary>
    public Sprite _iconLocked = null!;
    public HelpBtn? _helpBtn;

    /// <summary>Its selected state means that the tab can be used.</summary>
    public UILabelButton _labelBtn = null!;
    public SceneObject? notificiationObj;

    /// <summary>Marks the open tab; without it the background does.</summary>
    public SceneObject? fxGlow;

    /// <summary>The colour of the open tab's text; white is the text's own.</summary>
    public Color OpenText = Color.White;

    /// <summary>The row that the button stands for in the building popup.</summary>
    public TabInfo? Data { get; set; }

    /// <summary>The row that it stands for in the full-size popup.</summary>
    public VoUiLargePopup? tempData { get; set; }

    public void SetNotification(bool active) => notificiationObj?.SetActive(active);

    public void SetAvailable(bool available)
    {
        SetButtonActive(available);
        _icon.Object.SetActive(available);
        _iconLocked.Object.SetActive(!available);
    }

    public bool IsAvailable() => _labelBtn.Selected;

    public bool IsButtonActive() => _labelBtn.Selected;

    public void SetButtonActive(bool enable) => _labelBtn.Selected = enable;

    public void BtnSelected(bool flg)
    {
        if (fxGlow is not null)
            fxGlow.SetActive(flg);
        else
            _labelBtn.SetBg(flg ? "Button_general_white_Active" : "Button_general_white");
        _labelBtn._lbText?.Color = flg ? OpenText : Color.White;
    }

    public void ChangeIcon(string name) => _icon.SpriteName = name;

    public void SetLabel(string text) => _labelBtn.Text = text;

    public void SetHelp(string helpKey, string pageKey) => _helpBtn?.SetHelp(helpKey, pageKey);

    protected override void OnCreated() => SetNotification(false);
}
