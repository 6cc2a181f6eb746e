/*
 * Relays battle counts, seasonal event endings, raid room changes and harbour war changes to
 * listeners. Each message has a delegate that fixes its arguments, a News object that holds the
 * listeners, and a raiser that passes its arguments on unchanged. Nothing is stored or checked
 * here, so listeners must attach before a raise to hear it. They run one after another in the
 * raiser's call, and an exception from one reaches the caller.
 */
namespace Tamberlow.Core;

public sealed partial class NetworkEventDispatcher
{
    // Battles and seasonal events

    /// <summary>Normal (<c>cnt</c>) and forced (<c>fCnt</c>) attacks made on battle <c>id</c>.</summary>
    public delegate void ScBattleCountDelegate(int id, int cnt, int fCnt);
    public News<ScBattleCountDelegate> ScBattleCountEvent { get; } = new();
    /// <summary>
    /// The two counts stay separate: 3 normal and 1 forced attack arrive as cnt 3 and fCnt 1, and a
    /// listener wanting the total adds them to get 4.
    /// </summary>
    public void ScBattleCountAction(int id, int cnt, int fCnt) => ScBattleCountEvent.Listeners?.Invoke(id, cnt, fCnt);

    public delegate void ScWinterEventCloseDelegate();
    public News<ScWinterEventCloseDelegate> ScWinterEventCloseEvent { get; } = new();
    public void ScWinterEventCloseAction() => ScWinterEventCloseEvent.Listeners?.Invoke();

    public delegate void ScAutmnBattleEventCloseDelegate();
    public News<ScAutmnBattleEventCloseDelegate> ScAutmnBattleEventCloseEvent { get; } = new();
    public void ScAutmnBattleEventCloseAction() => ScAutmnBattleEventCloseEvent.Listeners?.Invoke();

    // Party-raid rooms

    public delegate void ScJoinGuestRoomDelegate();
    public News<ScJoinGuestRoomDelegate> ScJoinGuestRoomEvent { get; } = new();
    public void ScJoinGuestRoomAction() => ScJoinGuestRoomEvent.Listeners?.Invoke();

    public delegate void ScAddRoomDelegate(double roomid);
    public News<ScAddRoomDelegate> ScAddRoomEvent { get; } = new();
    /// <summary>
    /// Passes only the id, so a listener that needs the room's details must look them up.
    /// </summary>
    public void ScAddRoomAction(double roomid) => ScAddRoomEvent.Listeners?.Invoke(roomid);

    public delegate void ScRemoveGameRoomDelegate(double[] roomid);
    public News<ScRemoveGameRoomDelegate> ScRemoveGameRoomEvent { get; } = new();
    /// <summary>
    /// Takes several rooms at once, unlike ScAddRoomAction. The listeners share the caller's array,
    /// so one that sorts or edits it changes what the next one sees. An empty array still raises
    /// the event.
    /// </summary>
    public void ScRemoveGameRoomAction(double[] roomid) => ScRemoveGameRoomEvent.Listeners?.Invoke(roomid);

    public delegate void ScUpdateUserCountDelegate(double roomid);
    public News<ScUpdateUserCountDelegate> ScUpdateUserCountEvent { get; } = new();
    /// <summary>
    /// Names the room concerned, whereas ScUpdateRoomUserAction passes no id and leaves its
    /// listeners to know which room is meant.
    /// </summary>
    public void ScUpdateUserCountAction(double roomid) => ScUpdateUserCountEvent.Listeners?.Invoke(roomid);

    public delegate void ScUpdateRoomUserDelegate();
    public News<ScUpdateRoomUserDelegate> ScUpdateRoomUserEvent { get; } = new();
    public void ScUpdateRoomUserAction() => ScUpdateRoomUserEvent.Listeners?.Invoke();

    public delegate void ScBreakUpGameRoomDelegate();
    public News<ScBreakUpGameRoomDelegate> ScBreakUpGameRoomEvent { get; } = new();
    public void ScBreakUpGameRoomAction() => ScBreakUpGameRoomEvent.Listeners?.Invoke();

    public delegate void ScGameRoomBannedDelegate();
    public News<ScGameRoomBannedDelegate> ScGameRoomBannedEvent { get; } = new();
    public void ScGameRoomBannedAction() => ScGameRoomBannedEvent.Listeners?.Invoke();

    public delegate void ScGameRoomChangedDelegate();
    public News<ScGameRoomChangedDelegate> ScGameRoomChangedEvent { get; } = new();
    public void ScGameRoomChangedAction() => ScGameRoomChangedEvent.Listeners?.Invoke();

    // Harbour war

    public delegate void ScHarborEnterDelegate();
    public News<ScHarborEnterDelegate> ScHarborEnterEvent { get; } = new();
    public void ScHarborEnterAction() => ScHarborEnterEvent.Listeners?.Invoke();

    public delegate void ScHarborLeaveDelegate();
    public News<ScHarborLeaveDelegate> ScHarborLeaveEvent { get; } = new();
    public void ScHarborLeaveAction() => ScHarborLeaveEvent.Listeners?.Invoke();

    public delegate void ScHarborBuffDelegate(bool isAtkBuff, bool isDefBuff, bool IsSuccessBuff);
    public News<ScHarborBuffDelegate> ScHarborBuffEvent { get; } = new();
    /// <summary>
    /// The three flags are passed by position and have the same type, so a swapped pair would still
    /// compile. They are independent: true, false, true reports the first and third buff without
    /// the second.
    /// </summary>
    public void ScHarborBuffAction(bool isAtkBuff, bool isDefBuff, bool IsSuccessBuff)
        => ScHarborBuffEvent.Listeners?.Invoke(isAtkBuff, isDefBuff, IsSuccessBuff);

    public delegate void ScHarborBuffUpdateDelegate();
    public News<ScHarborBuffUpdateDelegate> ScHarborBuffUpdateEvent { get; } = new();
    /// <summary>
    /// Has no flags, so a listener that needs the buff state must read it elsewhere or use
    /// ScHarborBuffEvent.
    /// </summary>
    public void ScHarborBuffUpdateAction() => ScHarborBuffUpdateEvent.Listeners?.Invoke();
}
