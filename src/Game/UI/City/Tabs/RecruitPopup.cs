/*
 * Lets the player recruit soldiers for food or draft some for nothing, either as a popup or, with
 * _asContent, as a page of the barracks. Initialize and the events heard in OnCreated lead to
 * UpdateArmy, which works out the numbers and sets the slider; moving the slider updates the
 * offer. A click on either button sends a request and changes no counts itself.
 */
namespace Tamberlow.UI;

/// <summary>Soldiers for food, as many as the player wants, and a few for nothing several times a day.</summary>
public sealed partial class RecruitPopup : BasePopup
{
    const string Badge = "UI_MENU_Draft";

    /// <summary>It is a page of the barracks, not a popup.</summary>
    public bool _asContent;
    public SceneObject? PopupBackgrounds, _btnX;

    /// <summary>Tells where food comes from, as long as there is too little for the heroes' ranks.</summary>
    public SceneObject _hungry = null!;
    public Label _lbSoldierCount = null!, _lbMaxSoldierCount = null!, _lbTeamLackingSoldierCount = null!, _lbLackingSoldierCount = null!;
    public Label _lbDraftSoldierGain = null!, _lbFoodConsumption = null!, _lbSoldierGain = null!, _lbRemainingDrafts = null!, _lbDraftCooldown = null!;
    public Slider _sliderSoldier = null!;
    public UILabelButton _btnRecruit = null!, _btnDraft = null!;

    public override void OpenPopup()
    {
        base.OpenPopup();
        Initialize();
    }

    public void Initialize()
    {
        // Also runs after each soldier update, as that event calls Initialize; the other events
        // call UpdateArmy and send no notice.
        if (User.Player.GetSoldierCount() > 0)
            Server.SendPlayer.CsBuildingUiNotification(Badge);
        UpdateArmy();
    }

    public override bool OnBack() => !_asContent && base.OnBack();

    protected override void OnCreated()
    {
        PopupBackgrounds?.SetActive(!_asContent);
        _sliderSoldier.Changed += UpdateRecruitValue;
        foreach (var button in new[] { _btnX, _btnRecruit.Object, _btnDraft.Object })
            button?.OnClick(OnClickEvent);
        _btnRecruit.Object.OnPress(OnPressEvent);
        _btnDraft.Object.OnPress(OnPressEvent);
        // ShowRecruits puts the slider to its end, so without KeepShare each update would undo the
        // player's choice.
        this.Hear(NetworkEventDispatcher.GetInstance().UpdateSoldierEvent, _ => _sliderSoldier.KeepShare(Initialize));
        this.Hear(NetworkEventDispatcher.GetInstance().UpdateMaxSoldierEvent, () => _sliderSoldier.KeepShare(UpdateArmy));
        this.Hear(NetworkEventDispatcher.GetInstance().UpdateFoodUpdateEvent, _ => _sliderSoldier.KeepShare(UpdateArmy));
        this.Hear(NetworkEventDispatcher.GetInstance().ScHeroCheckEvent, () => _sliderSoldier.KeepShare(UpdateArmy)); // a new level leads more of them
        this.Hear(TimerController.OnUpdate, ShowDrafts);
    }

    protected override void OnFirstFrame()
    {
        if (!_asContent)
            base.OnFirstFrame();
    }

    protected override void OnShown()
    {
        base.OnShown();
        SimpleDescPopup.Instance?.Close(0);
    }

    protected override void OnHidden()
    {
        base.OnHidden();
        SimpleDescPopup.Instance?.Close(0);
    }

    void OnClickEvent(SceneObject go)
    {
        // Draft runs only for its own button, and a click that sent nothing leaves the popup open.
        var isSent = go == _btnRecruit.Object ? Recruit() : go == _btnDraft.Object && Draft();
        if (go == _btnX || (isSent && !_asContent))
            ClosePopup(false);
    }

    bool Recruit()
    {
        // Worked out again from the slider, and before it is moved below; the server is told the
        // soldiers but not the food.
        var (soldiers, _) = Offer(_sliderSoldier.Value);
        if (soldiers < 1)
            return false;
        Server.SendConsription.CsConsriptionBuy(soldiers);
        _sliderSoldier.Value = 1; // the next choice begins anew
        return true;
    }

    bool Draft()
    {
        // A grey button still gets clicks; ShowDrafts selects it only with drafts left, no wait
        // and room.
        if (!_btnDraft.Selected)
            return false;
        Server.SendConsription.CsConsriptionFree();
        return true;
    }

    void OnPressEvent(SceneObject go, bool press)
    {
        // Without food nothing can be recruited either, so food is checked first to give the
        // nearer reason.
        var reason = go == _btnDraft.Object ? WhyNoDraft() : User.Player.GetFood() < 1 ? "ERROR_290032" : _maxRecruitable <= 0 ? "ERROR_290005" : "";
        SimpleDescPopup.Press(go, press, L10N.GetLang(reason));
    }

    /// <summary>
    /// If there is room, the draft must be held up by the wait or by having none left today.
    /// </summary>
    string WhyNoDraft() => _btnDraft.Selected ? "" : Room > 0 ? "lb_DraftText" : "ERROR_290005";
}
