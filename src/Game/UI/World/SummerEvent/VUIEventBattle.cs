namespace Tamberlow.UI;

/// <summary>The side panel of the summer battles: strengths, waiting times and four skills. The screen of their map hears its buttons.</summary>
public sealed class VUIEventBattle : Component
{
    const float SlideSeconds = 0.3f, Slide = -302;
    const string Waits = "[FF0000]", Free = "[FFFFFF]";

    /// <summary>Each is called like the text that it shows with a value.</summary>
    public Label txtAttackBuff = null!, txtDefBuff = null!, txtArmyCount = null!, txtDef = null!, txtPlunder = null!, txtMove = null!;

    /// <summary>Slides the panel in and out.</summary>
    public SceneObject btnLeftUI = null!;
    public SceneObject[] _buttons = [];
    public Sprite[] _skills = [];

    /// <summary>What a spent skill costs anew.</summary>
    public SceneObject[] _prices = [];

    /// <summary>Leads to the recruiters, and has a mark while the army lacks soldiers.</summary>
    public SceneObject _btnRecruit = null!, _lacking = null!;

    /// <summary>Without colours while they have to wait; how long, stands on the greater one.</summary>
    public UISpriteButton _btnPlunder = null!, _btnScouts = null!;
    public Label _lbWait = null!;

    float _place;

    public bool IsCloseLeftUI { get; set; }

    static DaoUdSummerEvent Event => User.SummerEvent;

    public void OnReceiveEventBattleJoin()
    {
        if (Event.GetEventUser() is null)
            return;
        var barracks = User.Building.GetBuildingLevel(BuildingIdx.Barracks);
        var most = Tables.GetSaveLimitData(barracks)?.MaxSoldierCount ?? 0;
        Write(txtAttackBuff, "", Event.GetAttackBuff());
        Write(txtDefBuff, "", Event.GetDefenceBuff());
        Write(txtArmyCount, "", CommonUtil.ConvNumToStr(User.Player.GetSoldierCount()), CommonUtil.ConvNumToStr(most));
        Write(txtDef, "", Event.GetAttackCount());
        _lacking.SetActive(RecruitPopup.IsTeamLacking);
        ShowTime(txtPlunder, Event.GetPlunderTime());
        ShowTime(txtMove, Event.GetMoveTime());
        ShowWaits();
        setSkillBtn();
    }

    public void setSkillBtn()
    {
        foreach (var (i, skill) in _skills.Index())
        {
            var isHeld = Event.GetEnableSkill(i);
            skill.SpriteName = (isHeld ? "EventBattleSkill" : "EventBattleDSkill") + (i + 1);
            _prices[i].SetActive(!isHeld);
            _prices[i].GetBelow<Label>(includeInactive: true)!.Text = $"{Tables.GetSummerEventConfig().SkillPrices[i]}";
        }
    }

    public void OnClickBtn(SceneObject go)
    {
        EventBattleEventDispatcher.GetInstance().OnClickEventBattleUIAction(go.Name);
        if (go == btnLeftUI)
            OpenLeftUI();
    }

    public void OpenLeftUI()
    {
        IsCloseLeftUI = !IsCloseLeftUI;
        TweenPosition.Begin(btnLeftUI, SlideSeconds, btnLeftUI.Position with { X = _place + (IsCloseLeftUI ? Slide : 0) });
    }

    protected override void OnCreated()
    {
        _place = btnLeftUI.Position.X;
        var events = EventBattleEventDispatcher.GetInstance();
        this.Hear(events.OnReceiveEventBattleJoin, OnReceiveEventBattleJoin);
        this.Hear(events.OnRefreshEventBattleUI, OnReceiveEventBattleJoin);
        foreach (var button in _buttons)
            button.OnClick(OnClickBtn);
        btnLeftUI.OnClick(OnClickBtn);
        _btnRecruit.OnClick(_ => PopupEventDispatcher.GetInstance().OpenSolderPopupAction());
    }

    /// <summary>The waiting times count down by themselves.</summary>
    protected override void OnFrame()
    {
        if (Event.GetPlunderTime() > 0)
            ShowTime(txtPlunder, Event.GetPlunderTime());
        if (Event.GetMoveTime() > 0)
            ShowTime(txtMove, Event.GetMoveTime());
        ShowWaits();
    }

    void ShowWaits()
    {
        var wait = Event.GetPlunderTime();
        _btnPlunder._spIcon!.grayScale = wait < 1 && Event.GetEventUser()?.city?.BounsRate > 0 ? 0 : 1;
        _btnScouts._spIcon!.grayScale = Event.GetScanTime() < 1 ? 0 : 1;
        _lbWait.Text = wait < 1 ? "" : GameTime.ConvertSecToMin(wait);
    }

    static void ShowTime(Label label, int seconds) => Write(label, seconds > 0 ? Waits : Free, GameTime.ConvertSecToMin(seconds));

    static void Write(Label label, string color, params object[] values) => label.Text = color + CommonUtil.ConvTagMsg(L10N.GetLang(label.Object.Name), values);
}
