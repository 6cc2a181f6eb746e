/*
 * Tells the player of a new title and offers the way to the promotion tab. OpenPopupConditionally
 * creates the popup, then queues it or, while MustWait holds, sets it aside as delayed. OpenPopup
 * reads nation, title and fame when it runs, so nothing is filled in at creation. From OnCreated
 * on, fame events go to FameUpdated and the three buttons share OnClickEvent.
 */
namespace Tamberlow.UI;

/// <summary>Celebrates a new title.</summary>
public sealed class PromotionMsgPopup : BasePopup
{
    const string Template = "Prefabs/Popup/PromotionMsgPopup.prefab", Tab = "UI_PROMOTION_TITLE_PROMOTION";

    public Sprite[] flags = [];
    public Label Heading = null!, message = null!;
    public HelperLabelWithIcon currentFame = null!;
    public BoxCollider btnClose = null!, btnOkay = null!, btnPromote = null!;

    static DaoUdPlayer Player => User.Player;

    /// <summary>Whether a battle or a map would be disturbed.</summary>
    static bool MustWait => Tables.IsInBattle()
        || (ScType)Tables.ScreenChange is ScType.HarborBattleWaitting
        || ((ScType)Tables.ScreenChange is ScType.Local && VMFullsizePopup.Instance?.Object.ActiveInHierarchy != true);

    /// <summary>Opens the popup now, or when the player has come back from a battle.</summary>
    public static void OpenPopupConditionally()
    {
        // Without the prefab or a controller it returns before anything is created, and nothing is
        // kept for later.
        if (!Prefabs.Exists(Template) || VMControllerBase.GetInstance() is null)
            return;
        var popup = CreatePopup(Template);
        if (MustWait)
            SetDelayedPopup(popup);
        else
            OpenPopupQueued(popup);
    }

    public override void OpenPopup()
    {
        base.OpenPopup();
        var nation = Player.GetECountryTypeID();
        foreach (var flag in flags)
        {
            flag.SpriteName = CommonUtil.GetFactionBanner(nation);
            flag.Object.SetActive(nation > 0);
        }
        var row = Player.GetPlayerTitle();
        var title = L10N.GetLang(row?.Name);
        Heading.Text = title;
        // The key takes the index with two digits: title 7 reads TITLE_07_WORDS.
        message.Text = CommonUtil.ConvTagMsg(L10N.GetLang("UI_ADVANCEMENT_EXPLAIN"), title, L10N.GetLang($"TITLE_{row?.idx:D2}_WORDS"));
        // FameUpdated ignores the old value, so 0 will do.
        FameUpdated(0, Player.GetFame());
        // A missing large popup counts as not open, since null differs from true.
        btnPromote.Object.SetActive(Tables.IsFeatureUnlocked(Tab) && VMLargePopup.Instance?.IsOpen((int)BuildingIdx.Cityhall, Tab) != true);
    }

    public void FameUpdated(int old, int fame) => currentFame.Setup(CommonUtil.ConvNumToStr(fame));

    protected override void OnCreated()
    {
        L10N.SetLang(Object, false);
        foreach (var button in new[] { btnClose, btnOkay, btnPromote })
            button.Object.OnClick(OnClickEvent);
        this.Hear(PlayerEventDispatcher.GetInstance().FameUpdatedEvent, FameUpdated);
    }

    void OnClickEvent(SceneObject go)
    {
        // Each of the buttons closes the popup; only btnPromote goes on to open the city hall,
        // after the other closing calls.
        ClosePopup(false);
        if (go != btnPromote.Object)
            return;
        VMController.GetInstance()?.ClosePopups(); // what the news has interrupted
        VMControllerBase.GetInstance()?.ForceCloseAllBackableUI();
        VMLargePopup.Instance?.OpenLargePopup((int)BuildingIdx.Cityhall, Tab, false, "");
    }
}
