namespace Tamberlow.Core;

public sealed partial class NetworkEventDispatcher
{
    // Battles and seasonal events

    public delegate void ScBattleAreaInfoDelegate();
    public event ScBattleAreaInfoDelegate? ScBattleAreaInfoEvent;
    public void ScBattleAreaInfoAction() => ScBattleAreaInfoEvent?.Invoke();

    /// <summary>Normal (<c>cnt</c>) and forced (<c>fCnt</c>) attacks made on battle <c>id</c>.</summary>
    public delegate void ScBattleCountDelegate(int id, int cnt, int fCnt);
    public event ScBattleCountDelegate? ScBattleCountEvent;
    public void ScBattleCountAction(int id, int cnt, int fCnt) => ScBattleCountEvent?.Invoke(id, cnt, fCnt);

    public delegate void ScBattleReplayListDelegate(List<VoUdBattleReplayInfo> list);
    public event ScBattleReplayListDelegate? ScBattleReplayListEvent;
    public void ScBattleReplayListAction(List<VoUdBattleReplayInfo> list) => ScBattleReplayListEvent?.Invoke(list);

    public delegate void ScWinterEventCloseDelegate();
    public event ScWinterEventCloseDelegate? ScWinterEventCloseEvent;
    public void ScWinterEventCloseAction() => ScWinterEventCloseEvent?.Invoke();

    public delegate void ScAutmnBattleEventCloseDelegate();
    public event ScAutmnBattleEventCloseDelegate? ScAutmnBattleEventCloseEvent;
    public void ScAutmnBattleEventCloseAction() => ScAutmnBattleEventCloseEvent?.Invoke();

    // Party-raid rooms

    public delegate void ScGuestRoomJoinDelegate();
    public event ScGuestRoomJoinDelegate? ScGuestRoomJoinEvent;
    public void ScGuestRoomJoinAction() => ScGuestRoomJoinEvent?.Invoke();

    public delegate void ScGameRoomJoinDelegate(Room room);
    public event ScGameRoomJoinDelegate? ScGameRoomJoinEvent;
    public void ScGameRoomJoinAction(Room room) => ScGameRoomJoinEvent?.Invoke(room);

    public delegate void ScJoinUserDelegate(User player);
    public event ScJoinUserDelegate? ScJoinUserEvent;
    public void ScJoinUserAction(User player) => ScJoinUserEvent?.Invoke(player);

    public delegate void ScLeaveUserDelegate(User player);
    public event ScLeaveUserDelegate? ScLeaveUserEvent;
    public void ScLeaveUserAction(User player) => ScLeaveUserEvent?.Invoke(player);

    public delegate void ScGameStartDelegate();
    public event ScGameStartDelegate? ScGameStartEvent;
    public void ScGameStartAction() => ScGameStartEvent?.Invoke();

    public delegate void ScLeaveRoomDelegate();
    public event ScLeaveRoomDelegate? ScLeaveRoomEvent;
    public void ScLeaveRoomAction() => ScLeaveRoomEvent?.Invoke();

    public delegate void ScJoinGuestRoomDelegate();
    public event ScJoinGuestRoomDelegate? ScJoinGuestRoomEvent;
    public void ScJoinGuestRoomAction() => ScJoinGuestRoomEvent?.Invoke();

    public delegate void ScAddRoomDelegate(double roomid);
    public event ScAddRoomDelegate? ScAddRoomEvent;
    public void ScAddRoomAction(double roomid) => ScAddRoomEvent?.Invoke(roomid);

    public delegate void ScRemoveGameRoomDelegate(double[] roomid);
    public event ScRemoveGameRoomDelegate? ScRemoveGameRoomEvent;
    public void ScRemoveGameRoomAction(double[] roomid) => ScRemoveGameRoomEvent?.Invoke(roomid);

    public delegate void ScUpdateUserCountDelegate(double roomid);
    public event ScUpdateUserCountDelegate? ScUpdateUserCountEvent;
    public void ScUpdateUserCountAction(double roomid) => ScUpdateUserCountEvent?.Invoke(roomid);

    public delegate void ScUpdateRoomUserDelegate();
    public event ScUpdateRoomUserDelegate? ScUpdateRoomUserEvent;
    public void ScUpdateRoomUserAction() => ScUpdateRoomUserEvent?.Invoke();

    public delegate void ScBreakUpGameRoomDelegate();
    public event ScBreakUpGameRoomDelegate? ScBreakUpGameRoomEvent;
    public void ScBreakUpGameRoomAction() => ScBreakUpGameRoomEvent?.Invoke();

    public delegate void ScGameRoomBannedDelegate();
    public event ScGameRoomBannedDelegate? ScGameRoomBannedEvent;
    public void ScGameRoomBannedAction() => ScGameRoomBannedEvent?.Invoke();

    public delegate void ScGameRoomChangedDelegate();
    public event ScGameRoomChangedDelegate? ScGameRoomChangedEvent;
    public void ScGameRoomChangedAction() => ScGameRoomChangedEvent?.Invoke();

    // Harbour war

    public delegate void ScHarborEnterDelegate();
    public event ScHarborEnterDelegate? ScHarborEnterEvent;
    public void ScHarborEnterAction() => ScHarborEnterEvent?.Invoke();

    public delegate void ScHarborLeaveDelegate();
    public event ScHarborLeaveDelegate? ScHarborLeaveEvent;
    public void ScHarborLeaveAction() => ScHarborLeaveEvent?.Invoke();

    public delegate void ScHarborBuffDelegate(bool isAtkBuff, bool isDefBuff, bool IsSuccessBuff);
    public event ScHarborBuffDelegate? ScHarborBuffEvent;
    public void ScHarborBuffAction(bool isAtkBuff, bool isDefBuff, bool IsSuccessBuff)
        => ScHarborBuffEvent?.Invoke(isAtkBuff, isDefBuff, IsSuccessBuff);

    public delegate void ScHarborBuffUpdateDelegate();
    public event ScHarborBuffUpdateDelegate? ScHarborBuffUpdateEvent;
    public void ScHarborBuffUpdateAction() => ScHarborBuffUpdateEvent?.Invoke();

    public delegate void ScHarborBattleStartDelegate();
    public event ScHarborBattleStartDelegate? ScHarborBattleStartEvent;
    public void ScHarborBattleStartAction() => ScHarborBattleStartEvent?.Invoke();
}
