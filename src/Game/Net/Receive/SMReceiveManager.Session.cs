/*
 * Handles refusals, seasonal events and other session matters. The constructor joins `OwnReplies`
 * with the handlers' `Commands` into one table, so a name used twice would make `ToDictionary`
 * throw. `OnExtensionResponse` looks there before it tries the registered callbacks.
 */
namespace Tamberlow.Net;

// The replies that belong to no feature but to the session itself.
public sealed partial class SMReceiveManager
{
    static DaoUdPlayer Player => User.Player;

    /// <summary>
    /// The empty handlers keep their replies from being logged as unheard; they also keep callbacks
    /// registered under those names from running.
    /// </summary>
    Replies OwnReplies => new()
    {
        ["ERROR"] = data => ShowRefusal(data.GetText("Message")),
        ["ERRORMESSAGE"] = data => ShowError(data.GetText("Message"), data.GetText("Message")),
        ["MESSAGE"] = _ => { },
        ["PLAYER_PING"] = _ => { },
        ["WAITTINGTIME_LIST"] = _ => { },
        [LoginSnapshot] = TakeSnapshot,
        ["EVENT_BANNER"] = ReadEvents,
        ["ZERO_SOLDIER"] = data => TellWhoIsMissing(hasNoHero: data.GetInt("isnohero") == 1),
        ["AEVENT_OPEN"] = data =>
        {
            Player._autumnFlg = 1;
            Player._autmnEventMapID = data.GetInt("A1");
        },
        ["AEVENT_CLOSE"] = _ => CloseAutumnEvent(),
        ["WEVENT_OPEN"] = data =>
        {
            Player._winterFlg = 1;
            Player._winterEventMapID = data.GetInt("W1");
        },
        ["WEVENT_CLOSE"] = _ => CloseWinterEvent(),
        ["PLAYER_READ_BUILDING_NOTI"] = data =>
            User.UpdateBuildingUINotification(data.Has("B_NOTI") ? data.GetTexts("B_NOTI") : null),
        ["PLAYER_DELETE"] = _ => GamebaseManager.Instance.DeleteAccount(SmartFoxConnection.getInstance().BackToLogin, null),
    };

    static void TellWhoIsMissing(bool hasNoHero)
    {
        // Without a hero the player is only told so; otherwise the question offers to buy
        // soldiers.
        if (hasNoHero)
            Notice.Show("ERROR_BF_NOHERO");
        else
            Notice.Ask("ERROR_340203", "lb_RecruitBtn", onOk: Check.GetInstance().BuySolder);
    }

    static void CloseRoad(SeasonIdx season)
    {
        // Only the road of the closing season is cleared, so the end of autumn leaves a player on
        // the winter road alone.
        if (GameDataManager.Road == season)
            GameDataManager.Road = null;
    }

    static void CloseAutumnEvent()
    {
        // The map ID stays; only the flag tells that the event is over.
        Player._autumnFlg = 0;
        CloseRoad(SeasonIdx.Fall);
        NetworkEventDispatcher.GetInstance().ScAutmnBattleEventCloseAction();
    }

    static void CloseWinterEvent()
    {
        Player._winterFlg = 0;
        CloseRoad(SeasonIdx.Winter);
        NetworkEventDispatcher.GetInstance().ScWinterEventCloseAction();
    }
}
