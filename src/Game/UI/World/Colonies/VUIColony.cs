/*
 * Keeps the labels of the player's supplies and the nations' points up to date over the colony
 * map, and leads to the pages opened from there. OnCreated joins the events to two refreshers,
 * SetColonyInfo for the player's own holdings and SetCPointInfo for the points; showing the
 * display and receiving the colony info run both. Clicks are looked up by object name in _ways,
 * which opens a page, goes back to the city or slides a panel.
 */
using System.Numerics;

namespace Tamberlow.UI;

/// <summary>The display over the colonies: what the player carries, how the nations stand, and the ways on. Its two panels slide to the edge.</summary>
public sealed class VUIColony : Component
{
    const float SlideSeconds = 0.3f, SlideLeft = -302, SlideRight = 176;
    const int Ranking = 31, MedalStore = 32, Chat = 43, Supplies = 44, Countries = 47;

    public SceneObject _leftInfo = null!, _topLeftInfo = null!;

    public Label _lb_UI_SETTLEMENT_ATTACK_HAVE = null!, _lb_UI_SETTLEMENT_CARRIAGE_HAVE = null!,
        _lb_UI_SETTLEMENT_DEFENSE_HAVE = null!, _lb_UI_SETTLEMENT_TEAM_MADELCOUNT = null!,
        _lb_UI_SETTLEMENT_TEAM_SCORECOUNT = null!, _lb_UI_SETTLEMENT_TEAM_TOKEN1_HAVE = null!,
        _lb_UI_SETTLEMENT_TEAM_TOKEN2_HAVE = null!, _lb_UI_SETTLEMENT_TEAM_TOKEN3_HAVE = null!;

    /// <summary>The nations' points of the season and of today.</summary>
    public Label[] _totalPoints = [], _dayPoints = [];

    Dictionary<string, Action> _ways = [];
    Vector3 _left, _topLeft;

    static DaoUdColony Colony => User.Colony;

    public bool IsCloseLeftUI { get; private set; }
    public bool IsCloseTopLeftUI { get; private set; }

    protected override void OnCreated()
    {
        L10N.SetLang(Object, false);
        // Taken before any slide, as the open position; the targets are reckoned from it and not
        // from where the panel is, so presses in the middle of a slide do not let it drift.
        _left = _leftInfo.Position;
        _topLeft = _topLeftInfo.Position;
        // The keys are the names of the objects in the scene, so renaming one there without
        // changing it here makes its click do nothing.
        _ways = new()
        {
            ["VBtnCity"] = GoHome,
            ["VBtnCountryRanking"] = () => Open(Countries),
            ["VBtnRanking"] = () => Open(Ranking),
            ["VBtnChat"] = () => Open(Chat),
            ["VBtnColonyShop"] = () => Open(MedalStore),
            ["VBtnSupplies"] = () => Open(Supplies),
            ["UIColonyLeft"] = OpenLeftUI,
            ["PointPanel"] = OpenTopLeftUI,
        };
        Object.OnAnyClick(OnClickEvent);
        var events = ColonyEventDispatcher.GetInstance();
        this.Hear(events.OnReciveColonyInfor, OnShown);
        this.Hear(events.OnReciveColonyUpdate, SetColonyInfo);
        this.Hear(events.OnReciveColonyMove, SetColonyInfo);
        this.Hear(events.OnReciveColonyMoveTime, SetColonyInfo);
        this.Hear(events.OnReciveColonyAttacked, (_, _, _) => SetColonyInfo());
        this.Hear(events.OnReciveColonyBombAttacked, (_, _, _) => SetColonyInfo());
        this.Hear(NetworkEventDispatcher.GetInstance().ScBuyColonyItemEvent, SetColonyInfo);
        this.Hear(NetworkEventDispatcher.GetInstance().ScBuyMedalShopItemEvent, SetColonyInfo);
        this.Hear(NetworkEventDispatcher.GetInstance().ScColonyPointUpdateEvent, SetCPointInfo);
    }

    protected override void OnShown()
    {
        SetColonyInfo();
        SetCPointInfo();
    }

    public void SetColonyInfo()
    {
        // Without a camp the labels keep their last text.
        if (Colony.GetPlayerColony() is not { } camp)
            return;
        Show(_lb_UI_SETTLEMENT_ATTACK_HAVE, "UI_SETTLEMENT_ATTACK_HAVE", camp.Bugle);
        Show(_lb_UI_SETTLEMENT_CARRIAGE_HAVE, "UI_SETTLEMENT_CARRIAGE_HAVE", camp.Cart);
        Show(_lb_UI_SETTLEMENT_DEFENSE_HAVE, "UI_SETTLEMENT_DEFENSE_HAVE", camp.Defence);
        Show(_lb_UI_SETTLEMENT_TEAM_MADELCOUNT, "UI_SETTLEMENT_TEAM_MADELCOUNT", camp.Medal);
        Show(_lb_UI_SETTLEMENT_TEAM_SCORECOUNT, "UI_SETTLEMENT_TEAM_SCORECOUNT", camp.ColonyPoint);
        // The first explosive is told together with its limit, so its text takes two numbers and
        // does not go through Show.
        _lb_UI_SETTLEMENT_TEAM_TOKEN1_HAVE.Text = CommonUtil.ConvTagMsg(
            L10N.GetLang("UI_SETTLEMENT_TEAM_TOKEN1_HAVE"), camp.Explosive[0], Tables.GetColonyConfig().MaxEExplosiveID1);
        Show(_lb_UI_SETTLEMENT_TEAM_TOKEN2_HAVE, "UI_SETTLEMENT_TEAM_TOKEN2_HAVE", camp.Explosive[1]);
        Show(_lb_UI_SETTLEMENT_TEAM_TOKEN3_HAVE, "UI_SETTLEMENT_TEAM_TOKEN3_HAVE", camp.Explosive[2]);
    }

    static void Show(Label label, string text, int amount) => label.Text = CommonUtil.ConvTagMsg(L10N.GetLang(text), CommonUtil.ConvNumToStr(amount));

    public void SetCPointInfo()
    {
        // Nations are numbered from 1, the arrays from 0: index 0 holds nation 1. _dayPoints has
        // to be at least as long as _totalPoints, whose length sets the loop.
        for (var i = 0; i < _totalPoints.Length; i++)
        {
            _totalPoints[i].Text = CommonUtil.ConvNumToStrOnlyComma(Colony.GetTotalPoint(i + 1));
            _dayPoints[i].Text = $"+{CommonUtil.ConvNumToStrOnlyComma(Colony.GetDayPoint(i + 1))}";
        }
    }

    void OnClickEvent(SceneObject go)
    {
        if (!_ways.TryGetValue(go.Name, out var way))
            return;
        AudioManager.Instance.PlayUISound(this, "Click_General");
        way();
    }

    static void Open(int page) => VMFullsizePopup.Instance?.OpenLargePopup(page);

    static void GoHome()
    {
        Server.SendColony.CsColonyExit();
        Tables.ScreenChange = (int)ScType.City;
    }

    public void OpenLeftUI()
    {
        // The flag is flipped first, so it already names the state the panel is sliding to: closed
        // gives the stored X minus 302, open the stored X itself.
        IsCloseLeftUI = !IsCloseLeftUI;
        TweenPosition.Begin(_leftInfo, SlideSeconds, _left with { X = _left.X + (IsCloseLeftUI ? SlideLeft : 0) });
    }

    public void OpenTopLeftUI()
    {
        IsCloseTopLeftUI = !IsCloseTopLeftUI;
        // Slides the other way: closed lies 176 to the right of the stored X.
        TweenPosition.Begin(_topLeftInfo, SlideSeconds, _topLeft with { X = _topLeft.X + (IsCloseTopLeftUI ? SlideRight : 0) });
    }
}
