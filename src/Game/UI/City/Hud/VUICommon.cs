/*
 * Fills the part of the city screen that shows level, name, season, command points, battle buffs
 * and server time. OnCreated hides the buff popup, subscribes to clicks, presses, network events
 * and the timer, and draws the buffs; OnShown then fills in the player's data and the clock.
 * Later, network events redraw single labels, while TimerController.OnUpdate drives
 * SetRechargeTime. The values come from User.Player, and the popup's starting position is kept
 * here so that a press can restore it.
 */
using System.Numerics;

namespace Tamberlow.UI;

/// <summary>Who the player is, which season it is, what helps the city just now, and the command points.</summary>
public sealed class VUICommon : Component
{
    const int Threshold = 1_000_000, RechargeMinutes = 30;

    public Label _lb_UILevel = null!, _lb_UInickname = null!, _lbSeason = null!, _serverTime = null!;
    public GeneralResourceCounter _lbMilitaryCommand = null!;

    /// <summary>By season.</summary>
    public string[] seasonSpritesArray = [];
    public Sprite[] _spSeasons = [];

    /// <summary>The kinds of battle that can be fought without command points.</summary>
    public UISpritePair[] _buffSprites = [];
    public Label[] _buffCount = [];
    public SceneObject _buffPopup = null!;

    /// <summary>On while command points come back.</summary>
    public SwitchToggleGroupSimple _militaryCommandCharging = new();
    public HelperLabelWithIcon _timeLeftForNextCharge = null!;

    Vector3 _buffOrigin;

    static DaoUdPlayer Player => User.Player;

    public void InitUserData()
    {
        UpdateUserLevelEvent(Player.GetLevel());
        UpdateCommendEvent(Player.GetMilitaryCommand());
        _lb_UInickname.Text = Label.Literal(Player.GetNickName());
        // Without session data the season label and pictures keep what they had; level, points and
        // name are set by then.
        if (Tables.GetSessionData(Player.GetESeasonID()) is not { } season)
            return;
        _lbSeason.Text = VSeasonPopup.Describe(season.idx);
        // season.idx counts from 1 and the array from 0, so season 2 takes seasonSpritesArray[1].
        // The array needs a name for each season, or the index runs past its end.
        foreach (var picture in _spSeasons)
            picture.SpriteName = seasonSpritesArray[season.idx - 1];
    }

    public void UpdateUserLevelEvent(int level) => _lb_UILevel.Text = CommonUtil.ConvNumToStr1(level, Threshold, false);

    public void UpdateCommendEvent(int value) => _lbMilitaryCommand.Set(
        (int)AllResourceType.MilitaryCommand, $"{CommonUtil.ConvNumToStr1(value, Threshold, false)}/{Player.GetMaxMilitaryCommand()}");

    public void UpdateGameBuffEvent() => SetBuff();

    public void SetBuff()
    {
        for (var i = 0; i < _buffSprites.Length; i++)
        {
            // The index is at once the kind of buff and the place in both arrays, so _buffCount
            // must be at least as long as _buffSprites.
            var count = Player.GetGameBuff(i);
            _buffSprites[i].colorConfig = count > 0 ? ColorTemplateConfig.None : ColorTemplateConfig.Instance.Get("Lock");
            _buffCount[i].Text = count > 0 ? $"x{count}" : "-";
        }
    }

    public void SetRechargeTime()
    {
        var isCharging = Player.GetMilitaryCommand() < Player.GetMaxMilitaryCommand();
        _militaryCommandCharging.Toggle(isCharging);
        if (isCharging)
        {
            // Only the minutes part of the span is used; the hours can be dropped because 60 is a
            // multiple of RechargeMinutes. After 1 h 47 min, 47 % 30 is 17 and the label says 13;
            // after exactly 30 min it starts again at 30.
            var minutes = (Clock.UtcNow - Player.TimeRemainMilitaryCommandRecharge).Minutes;
            _timeLeftForNextCharge.Setup(CommonUtil.ConvTagMsg(L10N.GetLang("Minutes"), RechargeMinutes - minutes % RechargeMinutes));
        }
        var now = GameTime.GetInstance().GetServerTime();
        _serverTime.Text = $"{now.Hour:D2}:{now.Minute:D2}:{now.Second:D2}";
    }

    public void OnButtonClick(SceneObject go)
    {
        AudioManager.Instance.PlayUISound(this, "Click_General");
        if (go.Name == "CommandAddBtn")
            Check.GetInstance().BuyMC();
        else if (go.Name == "SeasonBtn")
            VSeasonPopup.Open();
    }

    public void OnPress(SceneObject go, bool pressed)
    {
        if (go.Name is not ("VBuff" or "TipBoxCollider"))
            return;
        _buffPopup.Position = _buffOrigin;
        _buffPopup.SetActive(pressed);
    }

    protected override void OnCreated()
    {
        // Must be noted before the first press, because OnPress moves the popup back to this
        // place.
        _buffOrigin = _buffPopup.Position;
        _buffPopup.SetActive(false);
        Object.OnAnyClick(OnButtonClick);
        Object.OnAnyPress(OnPress);
        this.Hear(NetworkEventDispatcher.GetInstance().UpdateUserLevelEvent, UpdateUserLevelEvent);
        this.Hear(NetworkEventDispatcher.GetInstance().UpdateGameBuffEvent, UpdateGameBuffEvent);
        this.Hear(NetworkEventDispatcher.GetInstance().UpdateCommendEvent, UpdateCommendEvent);
        this.Hear(TimerController.OnUpdate, SetRechargeTime);
        L10N.SetLang(Object, false);
        SetBuff();
    }

    protected override void OnShown()
    {
        InitUserData();
        SetRechargeTime();
    }
}
