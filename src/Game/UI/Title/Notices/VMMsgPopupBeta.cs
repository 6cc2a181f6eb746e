/*
 * Fills its two labels once and answers clicks with a sound; the community button leaves the popup
 * open, while the okay button sets GameConfig.CheckBetaPopup and hides it.
 */
namespace Tamberlow.UI;

/// <summary>Tells of a trial period, and where its players meet.</summary>
public sealed class VMMsgPopupBeta : Component
{
    static readonly string[] Icons = ["icon_victory", "icon_victory"];

    public HelperLabelMultiIcon _lbCbtPeriord = null!, _lbImportantNotice = null!;

    protected override void OnCreated()
    {
        _lbCbtPeriord.Set([L10N.GetLang("UI_EVENT_BETA_BETAPERIOD")], Icons);
        _lbImportantNotice.Set([L10N.GetLang("UI_EVENT_BETA_IMPORTANTNOTICE")], Icons);
        Object.OnAnyClick(OnClickEvent);
    }

    void OnClickEvent(SceneObject go)
    {
        AudioManager.Instance.PlayUISound(Object, "Click_General");
        // Buttons are told apart by object name, so renaming one in the layout disconnects its
        // action.
        if (go.Name == "Btn_Facebook")
            Browser.Open(Config.CommunityURL);
        else if (go.Name == "Btn_Okay")
        {
            GameConfig.CheckBetaPopup = true;
            Object.SetActive(false);
        }
    }
}
