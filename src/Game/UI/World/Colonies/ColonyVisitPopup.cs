namespace Tamberlow.UI;

/// <summary>A neighbouring colony: move the camp there, or only see who lives there.</summary>
public sealed class ColonyVisitPopup : BasePopup
{
    public Label _lbName = null!, _lbType = null!;
    public SceneObject _btnGo = null!, _btnLook = null!;

    /// <summary>Whoever goes there can no longer attack whom he finds there.</summary>
    public SceneObject _reach = null!;

    public static void Ask(VoGdColonyCity colony, Action go, Action look)
    {
        var popup = (ColonyVisitPopup)CreatePopup("Prefabs/Popup/ColonyVisitPopup.prefab");
        popup._lbName.Text = L10N.GetLang(colony.Name);
        popup._lbType.Text = L10N.GetLang(Tables.GetColonyCityType(colony.EColonyTypeID)?.Name);
        popup._reach.SetActive(colony.idx > VColonyListPopup.LastLanding);
        popup._btnGo.OnClick(_ => popup.Answer(go));
        popup._btnLook.OnClick(_ => popup.Answer(look));
        popup.OpenPopup();
    }

    protected override void OnCreated()
    {
        this.Hear(TimerController.OnUpdate, ShowRest);
        ShowRest();
    }

    /// <summary>The way is grey as long as the carts rest; a press tells why.</summary>
    void ShowRest() => _btnGo.Get<UIButtonBase>()!.Selected = User.Colony.GetPlayerMoveWaitTime() <= 0;

    void Answer(Action answer)
    {
        AudioManager.Instance.PlayUISound(this, "Click_General");
        ClosePopup(false);
        answer();
    }
}
