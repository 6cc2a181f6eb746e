namespace Tamberlow.UI;

// The roads of the seasons and the summer isles: which one is seen, when the player hears of it, and who is let in.
public sealed partial class VUIBottomRight
{
    const string IslesOpen = "UI_SUMMER_BEGIN";

    /// <summary>So many levels below, a city already sees the roads of the seasons.</summary>
    const int LevelsAhead = 2;

    static readonly EventBattle
        Winter = new("WINTEREVENT", "UI_EVENTBATTLE_ERROR", "UI_WINTEREvent_OPENERROR5_GL",
            "UI_WINTEREvent_OPENERROR_GL", "UI_WINTEREvent_OPENERROR3_GL", "UI_WINTEREvent_OPENERROR4_GL"),
        Autumn = new("WINTEREVENT", "UI_EVENTBATTLE_ERROR", "ArousalBattleMsg3_GL", "ArousalBattleMsg_GL", "ArousalBattleMsg1_GL", "ArousalBattleMsg2_GL"),
        Seasonal = new("SUMMEREVENT", "EventBattleMessag19", "EventBattleTIP3_GL", "EventBattleTIP_GL", "EventBattleTIP1_GL", "EventBattleTIP2_GL");

    /// <summary>What is told of a battle that cannot be fought now, by text keys.</summary>
    sealed record EventBattle(string Feature, string TooLow, string Closed, string Wait, string Hours, string Minutes);

    /// <summary>What was told of the roads that are open now.</summary>
    readonly HashSet<string> _openRoads = [];

    /// <summary>Only the road that comes next is seen: in spring and on summer days the isles, until their evening is over.</summary>
    void ShowSeasons()
    {
        var areIslesNext = IsNear(Seasonal) && (IsSeason(SeasonIdx.Spring) || (IsSeason(SeasonIdx.Summer) && !IsEveningOver));
        var isWinter = IsSeason(SeasonIdx.Winter);
        var autumnCity = User.Player._autumnFlg > 0 ? User.Player._autmnEventMapID : 0;
        var winterCity = User.Player._winterFlg > 0 ? User.Player._winterEventMapID : 0;
        ShowRoad(_btnSummer, areIslesNext, AreIslesOpen);
        ShowRoad(_btnAutumn, IsNear(Autumn) && !areIslesNext && !isWinter, autumnCity > 0);
        ShowRoad(_btnWinter, IsNear(Winter) && isWinter, winterCity > 0);
        TellOfIsles();
        TellOfRoad(autumnCity, "UI_AUTUMNEvent_BEGIN", "UI_AUTUMNEvent_END");
        TellOfRoad(winterCity, "UI_WINTEREvent_BEGIN", "UI_WINTEREvent_END");
    }

    static bool IsNear(EventBattle battle) => User.Player.GetLevel() + LevelsAhead >= Tables.GetFeatureUnlockLevel(battle.Feature);

    void ShowRoad(UISpriteButton button, bool isSeen, bool isOpen)
    {
        Colour(button, isOpen);
        if (button.Object.ActiveSelf == isSeen)
            return;
        button.Object.SetActive(isSeen);
        _btnsGrid.repositionNow = true;
    }

    /// <summary>Only a city that is old enough for the isles hears that their evening has begun.</summary>
    void TellOfIsles()
    {
        if (!AreIslesOpen)
            _openRoads.Remove(IslesOpen);
        else if (Tables.IsFeatureUnlocked(Seasonal.Feature) && _openRoads.Add(IslesOpen))
            VMController.GetInstance()?.TopMessage(true, L10N.GetLang(IslesOpen), () => AreIslesOpen);
    }

    /// <summary>The player hears when a road opens, and when it closes.</summary>
    /// <param name="city">where the road leads; 0 while it is closed</param>
    void TellOfRoad(int city, string begin, string end)
    {
        var isOpen = city > 0;
        if (isOpen == _openRoads.Contains(begin))
            return;
        if (isOpen)
        {
            _openRoads.Add(begin);
            StartTask(StageGround.Prepare(MapOf(city)));
        }
        else
            _openRoads.Remove(begin);
        VMController.GetInstance()?.TopMessage(true, L10N.GetLang(isOpen ? begin : end), () => _openRoads.Contains(begin) == isOpen);
    }

    static void EnterWinterBattle()
    {
        if (!CanEnter(Winter, User.Player._winterFlg, UntilArmies, SeasonIdx.Winter))
            return;
        GameDataManager.Road = SeasonIdx.Winter;
        OpenBattleMap();
    }

    static void EnterAutumnBattle()
    {
        if (!CanEnter(Autumn, User.Player._autumnFlg, UntilArmies, SeasonIdx.Fall))
            return;
        GameDataManager.Road = SeasonIdx.Fall;
        OpenBattleMap();
    }

    public static void EnterSeasonalBattle()
    {
        if (CanEnter(Seasonal, User.Player._eventFlg, UntilEvent, SeasonIdx.Summer, IsEveningOver))
            UIEventDispatcher.GetInstance().OnShowLoadChangeSceneAction((int)ScType.SummerBattleEvent);
    }

    static TimeSpan UntilEvent => GameTime.GetInstance().GetTargetServerDailyResetRemainingTime(Tables.GetSummerEventConfig().StartTime, 0);

    static TimeSpan UntilArmies => Tables.BattleArmyResetTime - GameTime.GetInstance().GetServerTime();

    static int Hour => GameTime.GetInstance().GetServerTime().Hour;

    /// <summary>After a long sleep the server's word that the evening is over can still be on its way.</summary>
    static bool AreIslesOpen => User.Player._eventFlg > 0 && Hour < Tables.GetSummerEventConfig().EndTime;

    /// <summary>Until the next morning it is still summer, but its one evening has passed.</summary>
    static bool IsEveningOver => Hour < GameDay.Hour || Hour >= Tables.GetSummerEventConfig().EndTime;

    static bool IsSeason(SeasonIdx season) => User.Player.GetESeasonID() == (int)season;

    /// <summary>Whether the battle is open; tells the player when it is not.</summary>
    /// <param name="season">in which alone it is fought</param>
    static bool CanEnter(EventBattle battle, int isOpen, TimeSpan left, SeasonIdx season, bool isOver = false)
    {
        if (!Tables.IsFeatureUnlocked(battle.Feature))
            Notice.ShowText(L10N.GetLang(battle.TooLow));
        else if (isOpen >= 1)
            return true;
        else if (isOver || !IsSeason(season))
            Notice.ShowText($"{L10N.GetLang(battle.Closed)}\n{TellNextDay(season)}".TrimEnd('\n'));
        else if (left.Hours < 0 || left.Minutes < 0)
            Notice.ShowText(L10N.GetLang(battle.Closed));
        else
            Notice.ShowText(CommonUtil.ConvTagMsg(L10N.GetLang(battle.Wait), Describe(battle, left)));
        return false;
    }

    /// <summary>When the next day of a season opens its battle: the roads in the morning, the isles in the evening.</summary>
    static string TellNextDay(SeasonIdx season)
    {
        if (User.EventBanner.GetNextEvent((int)season) is not { } next)
            return "";
        var hour = season == SeasonIdx.Summer ? Tables.GetSummerEventConfig().StartTime : GameDay.Hour;
        var left = next.startTime.AddHours(hour - GameDay.Hour) - Clock.UtcNow;
        return CommonUtil.ConvTagMsg(L10N.GetLang("UI_GENERAL_NOTEVENTPERIOD"), CommonUtil.SecondsToStringFlexible(left, ""));
    }

    /// <summary>Hours and minutes, without those that are 0; a minute at least.</summary>
    static string Describe(EventBattle battle, TimeSpan left)
    {
        List<string> parts = [];
        if (left.Hours > 0)
            parts.Add(CommonUtil.ConvTagMsg(L10N.GetLang(battle.Hours), left.Hours));
        if (left.Minutes > 0 || left.Hours == 0)
            parts.Add(CommonUtil.ConvTagMsg(L10N.GetLang(battle.Minutes), Math.Max(left.Minutes, 1)));
        return string.Join(" ", parts);
    }
}
