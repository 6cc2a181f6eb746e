using System.Numerics;

namespace Tamberlow.UI;

/// <summary>The side panel of the summer battles: strengths, waiting times and four skills. The screen of their map hears its buttons.</summary>
public sealed class VUIEventBattle : Component
{
    const float SlideSeconds = 0.3f;
    const string Waits = "[FF0000]", Free = "[FFFFFF]";

    static readonly Vector3 Open = new(310, 0, -1), Closed = new(470, 0, -1);

    /// <summary>Each is called like the text that it shows with a value.</summary>
    public Label txtAttackBuff = null!, txtDefBuff = null!, txtArmyCount = null!, txtDef = null!, txtPlunder = null!, txtMove = null!;

    /// <summary>Slides the panel in and out.</summary>
    public SceneObject btnLeftUI = null!;
    public SceneObject[] _buttons = [];
    public Sprite[] _skills = [];

    public bool IsCloseLeftUI { get; set; }

    static UserDataManager User => UserDataManager.GetInstance();
    static DaoUdSummerEvent Event => User.SummerEvent;

    public void OnReceiveEventBattleJoin()
    {
        if (Event.GetEventUser() is null)
            return;
        var barracks = User.Building.GetBuildingLevel(BuildingIdx.Barracks);
        var most = GameDataManager.GetInstance().GetSaveLimitData(barracks)?.MaxSoldierCount ?? 0;
        Write(txtAttackBuff, "", Event.GetAttackBuff());
        Write(txtDefBuff, "", Event.GetDefenceBuff());
        Write(txtArmyCount, "", CommonUtil.ConvNumToStr(User.Player.GetSoldierCount()), CommonUtil.ConvNumToStr(most));
        Write(txtDef, "", Event.GetAttackCount());
        ShowTime(txtPlunder, Event.GetPlunderTime());
        ShowTime(txtMove, Event.GetMoveTime());
        setSkillBtn();
    }

    public void setSkillBtn()
    {
        foreach (var (i, skill) in _skills.Index())
            skill.SpriteName = (Event.GetEnableSkill(i) ? "EventBattleSkill" : "EventBattleDSkill") + (i + 1);
    }

    public void OnClickBtn(SceneObject go)
    {
        EventBattleEventDispatcher.GetInstance().OnClickEventBattleUIAction(go.Name);
        if (go == btnLeftUI)
            OpenLeftUI();
    }

    public void OpenLeftUI()
    {
        TweenPosition.Begin(btnLeftUI, SlideSeconds, IsCloseLeftUI ? Closed : Open);
        IsCloseLeftUI = !IsCloseLeftUI;
    }

    protected override void OnCreated()
    {
        var events = EventBattleEventDispatcher.GetInstance();
        this.Hear(events.OnReceiveEventBattleJoin, OnReceiveEventBattleJoin);
        this.Hear(events.OnRefreshEventBattleUI, OnReceiveEventBattleJoin);
        foreach (var button in _buttons)
            button.OnClick(OnClickBtn);
        btnLeftUI.OnClick(OnClickBtn);
    }

    /// <summary>The waiting times count down by themselves.</summary>
    protected override void OnFrame()
    {
        if (Event.GetPlunderTime() > 0)
            ShowTime(txtPlunder, Event.GetPlunderTime());
        if (Event.GetMoveTime() > 0)
            ShowTime(txtMove, Event.GetMoveTime());
    }

    static void ShowTime(Label label, int seconds) => Write(label, seconds > 0 ? Waits : Free, GameTime.ConvertSecToMin(seconds));

    static void Write(Label label, string color, params object[] values) => label.Text = color + CommonUtil.ConvTagMsg(L10N.GetLang(label.Object.Name), values);
}
