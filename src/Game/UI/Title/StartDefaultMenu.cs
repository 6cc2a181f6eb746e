/*
 * Runs the title screen. OnCreated hides its parts and collects the units, GameStart shows the
 * parts, and OnFrame then switches the units on one at a time in random order. The login state,
 * taken from two events and once from GameStart, decides whether the logout button can be used.
 */
namespace Tamberlow.UI;

/// <summary>The title behind the login screens: the game's name, its version, the soldiers on the shore, and a few quiet buttons.</summary>
public sealed class StartDefaultMenu : Component
{
    public SceneObject ButtonPanel = null!, Logout = null!, Language = null!, Setting = null!, Logo = null!, UnitPanel = null!;
    public Label Version = null!;

    /// <summary>The pause between two soldiers, in seconds.</summary>
    public float UnitFallMinInterval, UnitFallMaxInterval = 0.3f;

    /// <summary>
    /// Holds the units still to come; each is removed when shown, so a later GameStart does not
    /// repeat them.
    /// </summary>
    readonly List<SceneObject> Units = [];
    float UnitFallInterval;

    public void GameStart()
    {
        foreach (var part in (SceneObject[])[ButtonPanel, Logo, UnitPanel])
            part.SetActive(true);
        UpdateVersion();
        // Takes the state as it stands now, without waiting for the next event.
        OnLoginStateChanged((int)AWSLambdaLogin.iLoginState);
        UnitFallInterval = 0;
    }

    public void ShowButtons(bool show) => ButtonPanel.SetActive(show);

    public void UpdateVersion() => Version.Text = Config.GetFullVersion();

    protected override void OnCreated()
    {
        L10N.SetLang(Object, true);
        this.Hear(SmartFoxConnection_Login.OnLoginStateChangedEvent, OnLoginStateChanged);
        this.Hear(AWSLambdaLogin.OnLoginStateChangedEvent, OnLoginStateChanged);
        Object.OnAnyClick(OnClickEvent);
        ChangeAvailablity(Logout, false);
        foreach (var unit in UnitPanel.Children)
            Units.Add(unit);
        // The units are switched off one by one as well, or they would all appear together with
        // UnitPanel.
        foreach (var part in (SceneObject[])[ButtonPanel, Logo, UnitPanel, .. Units])
            part.SetActive(false);
        UpdateVersion();
    }

    protected override void OnFrame()
    {
        if (!UnitPanel.ActiveInHierarchy || Units.Count == 0)
            return;
        UnitFallInterval -= Clock.Delta;
        // Catches up after a long frame: at -0.45 with pauses of 0.2 drawn, three units appear and
        // the countdown ends at 0.15. What is left over carries into the next frame. The check on
        // Count ends the loop even if the pauses are 0.
        while (UnitFallInterval < 0 && Units.Count > 0)
        {
            var next = Random.Shared.Next(Units.Count);
            Units[next].SetActive(true);
            Units.RemoveAt(next);
            UnitFallInterval += float.Lerp(UnitFallMinInterval, UnitFallMaxInterval, Random.Shared.NextSingle());
        }
    }

    void OnLoginStateChanged(int value)
    {
        // Logging out is possible in state 2 alone. In states 0 and 3 a Gamebase login that is
        // still open is ended too, if the login server version is 2.
        ChangeAvailablity(Logout, value == 2);
        if (value is 0 or 3 && Config.LoginServerVersion == 2 && GamebaseManager.Instance.isLoggedInGamebase)
            GamebaseManager.Instance.Logout();
    }

    static void ChangeAvailablity(SceneObject target, bool enable)
    {
        foreach (var sprite in target.GetAllBelow<Sprite>(includeInactive: true))
            sprite.colorConfig = ColorTemplateConfig.Instance.Get(enable ? "None" : "Disable");
        // Colour alone would not stop clicks, so the colliders are switched as well.
        foreach (var collider in target.GetAllBelow<BoxCollider>(includeInactive: true))
            collider.Enabled = enable;
    }

    void OnClickEvent(SceneObject go)
    {
        // The object clicked is a child of the button, hence the look at its parent. Logout is
        // ignored while a VLogin is found beneath this menu's own parent.
        if (go.Parent == Logout && Object.Parent!.GetBelow<VLogin>() is null)
            CommonUtil.Logout();
        else if (go.Parent == Language)
            BasePopup.CreatePopup("Prefabs/login/SelectLanguagePopup.prefab").OpenPopup();
        else if (go.Parent == Setting)
            ((VOptionPopup)BasePopup.CreatePopup("Prefabs/login/OptionPopup.prefab")).OpenPopupSelected(VOptionPopup.SettingMenu.Sound);
    }
}
