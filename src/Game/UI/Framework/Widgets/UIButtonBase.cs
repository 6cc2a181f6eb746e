using System.Numerics;

namespace Tamberlow.UI;

/// <summary>
/// The common feel of the game's buttons: the click sound, a background that sizes the touch area, and the greyed look.
/// What a click does is the screen's business.
/// </summary>
public abstract class UIButtonBase : Component
{
    public Sprite? _spIcon;

    /// <summary>Takes the background's place while the button is disabled.</summary>
    public Sprite? _spIconDisabled;

    /// <summary>
    /// How much wider and higher the touch area is than the background, for words that belong to the button. Its centre says on
    /// which side they stand.
    /// </summary>
    public Vector2 Words;

    /// <summary>Empty for the usual click, "none" for silence.</summary>
    public string soundName = "";

    protected BoxCollider? col;
    protected bool isSelected = true;

    public virtual bool Selected
    {
        get => isSelected;
        set
        {
            Prepare();
            SetActive(value);
            isSelected = value;
        }
    }

    /// <summary>Whoever presses the button while it is grey reads why.</summary>
    public void TellWhyNot(string key) => Object.OnPress((go, press) => SimpleDescPopup.Press(go, press, Selected ? "" : L10N.GetLang(key)));

    /// <summary>Whether the button looks and feels alive.</summary>
    public bool isEnabled
    {
        get => isEnabledCollision;
        set
        {
            Prepare();
            SetActive(value);
            col?.Enabled = value;
        }
    }

    /// <summary>Whether the pointer can hit the button; its look stays.</summary>
    public bool isEnabledCollision
    {
        get
        {
            if (col is null)
                Prepare();
            return col is { Enabled: true };
        }
        set
        {
            Prepare();
            col?.Enabled = value;
        }
    }

    public virtual void SetBg(string spriteName) => _spIcon?.SpriteName = spriteName;

    public void Reset() => Prepare();

    /// <summary>Shows the normal or the disabled look.</summary>
    public abstract void SetActive(bool enable);

    /// <summary>Settles what depends on the template; runs whenever the button is shown and before its state changes.</summary>
    protected abstract void Prepare();

    protected override void OnCreated() => Object.OnClick(PlaySound);

    protected override void OnShown() => Prepare();

    protected void FindCollider()
    {
        if (col is not null || _spIcon is null)
            return;
        col = Object.GetBelow<BoxCollider>(includeInactive: true);
        if (col is null)
            return;
        col.Size = _spIcon.Object.Scale + new Vector3(Words, 0);
        _spIconDisabled?.Object.Scale = _spIcon.Object.Scale;
    }

    protected void SwapBackground(bool enable)
    {
        if (_spIconDisabled is null)
            return;
        _spIconDisabled.Object.SetActive(!enable);
        _spIcon?.Object.SetActive(enable);
    }

    /// <summary>
    /// The look of everything on a disabled button, from the named colour templates. White without its colours is still white, so
    /// it darkens too.
    /// </summary>
    protected static void Dim(Widget widget) => widget.colorConfig = ColorTemplateConfig.Instance.Get(widget switch
    {
        Sprite { SpriteName: "Button_general_white" } => "Disabled_White",
        Sprite => "Disabled_Icons",
        _ => "Disabled_Text",
    });

    void PlaySound(SceneObject go)
    {
        if (!soundName.Equals("none", StringComparison.OrdinalIgnoreCase))
            AudioManager.Instance.PlayUISound(Object, soundName.Length == 0 ? "Click_General" : soundName);
    }
}
