namespace Tamberlow.UI;

/// <summary>A merchant's place on the quay, behind the plate with his rank. Who has sailed leaves it empty.</summary>
public sealed class VBtnDispatchDealer : Component
{
    const float LeavingSeconds = 1.8f;

    public Label _lbTitle = null!;
    public Sprite _btnBG = null!;
    public BoxCollider _boxcollider = null!;
    public CheckBox _checkbox = null!;
    public string highestActiveSprite = "", activeSprite = "", inactiveSprite = "";

    /// <summary>He himself, with all who go along; Away is where they go when he is sent.</summary>
    public SceneObject Walker = null!;
    public float Away;

    VoGdDispatchDealer? _dealer;
    ColorTemplate? originalColor;
    float _place;
    Routine? _leaving;

    public bool IsActive { get; private set; }

    public bool GetIsActive() => IsActive;

    public VoGdDispatchDealer? GetDispatchDealer() => _dealer;

    /// <summary>Shows whether he is here, and whether a better one is too.</summary>
    public bool SetData(VoGdDispatchDealer? dealer, int status, bool higher)
    {
        _dealer = dealer;
        SetActive(status > 0, higher);
        _btnBG.colorConfig = IsActive ? ColorTemplateConfig.None : ColorTemplateConfig.Instance.Get("Disable");
        _lbTitle.colorConfig = IsActive ? originalColor : ColorTemplateConfig.Instance.Get("Disable");
        return IsActive;
    }

    public void SetActive(bool active, bool higher)
    {
        IsActive = active;
        _btnBG.SpriteName = !active ? inactiveSprite : higher ? activeSprite : highestActiveSprite;
        _boxcollider.Enabled = active;
        if (_leaving is null)
            Walker.SetActive(active);
    }

    public void UpdateSelect(bool selected) => _checkbox.IsChecked = selected && IsActive;

    /// <summary>He walks out of the picture. The pedlar is soon back.</summary>
    public void Leave()
    {
        _leaving?.Stop();
        _leaving = StartTask(WalkAway());
    }

    protected override void OnCreated()
    {
        originalColor = _lbTitle.colorConfig;
        _place = Walker.Position.X;
        Walk(false);
        SetData(null, 0, false);
    }

    IEnumerator<IWait?> WalkAway()
    {
        Walk(true);
        TweenPosition.Begin(Walker, LeavingSeconds, Walker.Position with { X = _place + Away });
        yield return Wait.Seconds(LeavingSeconds);
        Walk(false);
        Walker.MoveTo(x: _place);
        _leaving = null;
        Walker.SetActive(IsActive);
    }

    /// <summary>Feet and wheels move, or rest.</summary>
    void Walk(bool walks) =>
        Walker.GetAllBelow<Component>(includeInactive: true).FindAll(part => part is SpriteAnimation or TweenRotation).ForEach(part => part.Enabled = walks);
}
