namespace Tamberlow.Data;

/// <summary>The lobby of the party raids: its rooms, and the one that the player has joined.</summary>
public sealed class DaoUdConfederatonBattle : DaoUdBase
{
    public List<VoUdBattleRoom> listrooms = [];
    public VoUdBattleRoom? CurrentJoinRoom;

    public void Reset()
    {
        listrooms = [];
        CurrentJoinRoom = null;
    }

    public List<VoUdBattleRoom> GetBattleRoomList() => listrooms;
    public void AddRoom(VoUdBattleRoom room) => listrooms.Add(room);

    public void RemoveRoom(double roomId)
    {
        if (CurrentJoinRoom?.RoomID == roomId)
            ClearCurrentJoinRoom();
        listrooms.RemoveAll(room => room.RoomID == roomId);
    }

    public void RemoveRooms(double[] roomIds)
    {
        foreach (var roomId in roomIds)
            RemoveRoom(roomId);
    }

    public VoUdBattleRoom? GetBattleRoom(double roomId) => listrooms.Find(room => room.RoomID == roomId);
    public void ClearGameRoom() => listrooms.Clear();
    public void UpdateUserCount(double roomId, int count) => GetBattleRoom(roomId)?.UserCount = count;

    public void SetCurrentJoinRoom(double roomId)
    {
        if (GetBattleRoom(roomId) is { } room)
            SetCurrentJoinRoom(room);
    }

    public void SetCurrentJoinRoom(VoUdBattleRoom? room)
    {
        if (room == CurrentJoinRoom)
            return;
        CurrentJoinRoom = room;
        NetworkEventDispatcher.GetInstance().ScGameRoomChangedAction();
    }

    public void ClearCurrentJoinRoom() => SetCurrentJoinRoom(null);
    public VoUdBattleRoom? GetCurrentJoinRoom() => CurrentJoinRoom;
}
