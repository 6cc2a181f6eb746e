/*
 * Shows today's season and a line of the seasons that follow. Open and Close only switch the
 * object that Instance finds; the filling happens in OnShown and in the handlers that OnCreated
 * registers. ShowSeason stores the season number in _sId and ends with ShowTime, which the timer
 * also calls alone and which counts the steps from that stored number.
 */
namespace Tamberlow.UI;

/// <summary>The season of the day: what it changes, and when the others come.</summary>
public sealed class VSeasonPopup : Component, IClosablePopup, IBackableUI
{
    const int Seasons = 4;

    public Label lb_UI_SEASON_1 = null!, lb_UI_SEASON_DESP1 = null!;
    public SceneObject _closeBtn = null!;
    public Sprite _spView = null!, _spTablet = null!;

    /// <summary>What drifts over the picture, by season.</summary>
    public SceneObject[] _airs = [];
    public Label _lbTaxes = null!, _lbHarvest = null!, _lbFreeBattles = null!;

    /// <summary>The seasons in the order in which they come; the first is today's.</summary>
    public SeasonStep[] _steps = [];

    /// <summary>The way to tomorrow, one third of the line.</summary>
    public Slider _day = null!;

    int _sId;

    /// <summary>
    /// Looks among inactive objects too, as the popup is inactive while closed. Without a
    /// controller or a popup the result is null, and Open and Close do nothing.
    /// </summary>
    static VSeasonPopup? Instance => VMController.GetInstance()?.Object.GetBelow<VSeasonPopup>(includeInactive: true);

    public static void Open() => Instance?.Object.SetActive(true);

    public static void Close() => Instance?.Object.SetActive(false);

    public static string GetSeasonSpriteName(int season) => season switch
    {
        1 => "icon_Season_Spring",
        2 => "icon_Season_Summer",
        3 => "icon_Season_Fall",
        4 => "icon_Season_Winter",
        _ => "",
    };

    /// <summary>Its name and what it brings.</summary>
    public static string Describe(int season) => CommonUtil.WithColon(L10N.GetLang($"UI_SEASON_{season}"), L10N.GetLang($"UI_SEASON_DESP{season}"));

    public bool OnBack()
    {
        Object.SetActive(false);
        return true;
    }

    public void ClosePopup(bool ondestroy) => OnBack();

    protected override void OnCreated()
    {
        _closeBtn.OnClick(_ => OnBack());
        this.Hear(TimerController.OnUpdate, ShowTime);
        this.Hear(NetworkEventDispatcher.GetInstance().DailyResetEvent, ShowSeason);
        this.Hear(NetworkEventDispatcher.GetInstance().ScSeasonPassRewardEvent, ShowSeason); // a pass adds taxes
    }

    protected override void OnShown()
    {
        ShownPopups.Enter(Object);
        ShowSeason();
    }

    protected override void OnHidden() => ShownPopups.Leave(Object);

    void ShowSeason()
    {
        _sId = User.Player.GetESeasonID();
        lb_UI_SEASON_1.Text = L10N.GetLang($"UI_SEASON_{_sId}");
        // Only the first letter is raised; an empty or null text does not fit the pattern and
        // gives "".
        lb_UI_SEASON_DESP1.Text = L10N.GetLang($"UI_SEASON_DESP{_sId}") is [var first, .. var rest] ? char.ToUpperInvariant(first) + rest : "";
        _spView.SpriteName = $"view_season_{_sId}";
        _spTablet.SpriteName = (SeasonIdx)_sId switch
        {
            SeasonIdx.Spring => "Label_popupTitle_03",
            SeasonIdx.Winter => "Label_popupTitle_02",
            _ => "Label_popupTitle_01",
        };
        // Seasons count from 1 and the array from 0, so season 3 switches on _airs[2] and the
        // others off.
        foreach (var (i, air) in _airs.Index())
            air.SetActive(i == _sId - 1);
        // Without a row for the season, the three labels keep their former text.
        if (Tables.GetSessionData(_sId) is { } season)
        {
            _lbTaxes.Text = CommonUtil.ConvNumToStr(Tables.GetTaxesADay(_sId, Tables.GetVIPByLevel()));
            _lbHarvest.Text = $"{season.FoodProductRate * 100:F0}%";
            _lbFreeBattles.Text = CommonUtil.ConvNumToStr(season.FreeBattles);
        }
        ShowTime();
    }

    /// <summary>"in 3 h", or "now".</summary>
    public static string TellWhen(TimeSpan left)
    {
        // The first case that fits wins. 40 seconds have 0 whole minutes and are told as 1; 5 h 50
        // min become 5 hours, as hours are cut off; 1 day 14 h become 2 days, as days are rounded.
        var (key, count) = left switch
        {
            { Ticks: 0 } => ("UI_SEASON_NOW", 0),
            { TotalHours: < 1 } => ("UI_SEASON_IN_MINUTES", Math.Max(left.Minutes, 1)),
            { TotalDays: < 1 } => ("UI_SEASON_IN_HOURS", left.Hours),
            _ => ("UI_SEASON_IN_DAYS", (int)Math.Round(left.TotalDays)),
        };
        return CommonUtil.ConvTagMsg(L10N.GetLang(key), count);
    }

    void ShowTime()
    {
        // Step 0 is now, step 1 comes at the daily reset, and each later one a day after. The
        // remainder wraps the seasons: from season 4, step 1 gives (4 - 1 + 1) % 4 + 1 = 1.
        var tomorrow = GameTime.GetInstance().GetTargetServerDailyResetRemainingTime(GameDay.Hour, 0);
        foreach (var (i, step) in _steps.Index())
            step.Show((_sId - 1 + i) % Seasons + 1, i == 0 ? TimeSpan.Zero : tomorrow + TimeSpan.FromDays(i - 1));
        // With 6 hours left, 0.75 of the day is gone; four steps have three gaps, so the slider
        // stands at 0.25. It takes at least two steps to have a gap.
        _day.Value = (float)(1 - tomorrow.TotalDays) / (_steps.Length - 1);
    }
}

/// <summary>A season on the line of time: its sign, its name and when it comes.</summary>
public sealed class SeasonStep : Component
{
    public Sprite _seasonSprite = null!;
    public Label _lbName = null!, _lbWhen = null!;

    public void Show(int season, TimeSpan left)
    {
        _seasonSprite.SpriteName = VSeasonPopup.GetSeasonSpriteName(season);
        _lbName.Text = L10N.GetLang($"UI_SEASON_{season}");
        _lbWhen.Text = VSeasonPopup.TellWhen(left);
    }
}
