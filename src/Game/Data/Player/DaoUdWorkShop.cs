/*
 * Keeps the shipyard's state in three groups: artisans offered, visiting or met, looked up in the
 * tables by id; the workers' levels, experience and skills; and the rooms for building ships.
 * Level and the two rates are derived from the workers, so SetLevel has to come before
 * SetWorkerSkill, and WorkerRebirth derives them again. Rooms are listed by RoomID, while
 * CurrentRoom points to the one the player is in. The two are kept separately, so entering a room
 * does not list it, and removing a room has to look after both.
 */
namespace Tamberlow.Data;

/// <summary>The shipyard: artisans, ten workers with their skills, and the rooms where ships are built together.</summary>
public sealed class DaoUdWorkShop : DaoUdBase
{
    /// <summary>
    /// WorkerSkill is one flat row: the worker at index w owns the entries 2w and 2w + 1.
    /// </summary>
    const int Workers = 10, SkillsPerWorker = 2;

    public VoGdArtisan?[] LowDifficulty = new VoGdArtisan?[2];
    public VoGdArtisan?[] NormalDifficulty = new VoGdArtisan?[3];
    public VoGdArtisan?[] HighDifficulty = new VoGdArtisan?[4];
    public VoGdArtisan?[] VisitArtisan = new VoGdArtisan?[3];

    /// <summary>The oldest first.</summary>
    public VoGdArtisan?[] LastMeetArtisan = new VoGdArtisan?[5];

    /// <summary>Each artisan in its place once it has been met.</summary>
    public VoGdArtisan?[] MeetEArtisan = new VoGdArtisan?[12];
    public int VisitCount;
    public List<VoUdMakeShipRoom> ListMakeShipRooms = [];
    public int RoomCount;
    public VoUdMakeShipRoom? CurrentRoom;
    public int MakeCount, BeforePrice, Price;

    /// <summary>The workers' levels together, and what their skills add.</summary>
    public int Level;
    public int HighRate, NormalRate;
    public int RemainTime, IsWait;
    public VoGdShip LastMakeShip = new();
    public int[] Levels = new int[Workers], Exps = new int[Workers], Rebirth = new int[Workers];
    public VoGdShipWorkerSkillType?[] WorkerSkill = new VoGdShipWorkerSkillType?[Workers * SkillsPerWorker];

    /// <summary>
    /// Needs at least nine ids in order of difficulty: entries 0 to 1 are low, 2 to 4 normal, 5 to
    /// 8 high. A shorter array throws; further entries are ignored.
    /// </summary>
    public void SetDifficalty(int[] ids)
    {
        var artisans = ids.Select(Artisan).ToArray();
        LowDifficulty = artisans[..2];
        NormalDifficulty = artisans[2..5];
        HighDifficulty = artisans[5..9];
    }

    public VoGdArtisan?[]? GetDifficalty(int level) => level switch
    {
        1 => LowDifficulty,
        2 => NormalDifficulty,
        3 => HighDifficulty,
        _ => null,
    };

    public void SetLastVisitArtisan(int[] ids) => LastMeetArtisan.Take([.. ids.Select(Artisan)]);

    public void AddLastVisitArtisan(int id)
    {
        // Free places are filled from the front. When all five are taken the oldest falls out: a,
        // b, c, d, e becomes b, c, d, e and the new one. That makes a new array, so one fetched
        // earlier keeps the old row.
        var free = Array.IndexOf(LastMeetArtisan, null);
        if (free < 0)
        {
            LastMeetArtisan = [.. LastMeetArtisan[1..], null];
            free = LastMeetArtisan.Length - 1;
        }
        LastMeetArtisan[free] = Artisan(id);
    }

    public VoGdArtisan?[] GetLastVisitArtisan() => LastMeetArtisan;

    public void SetMeetArtisanInfo(int mask)
    {
        // Bit i stands for the artisan with id i + 1: a mask of 5 has bits 0 and 2 set, which
        // means artisans 1 and 3. Each place is written, so a cleared bit removes an artisan
        // entered before.
        for (var i = 0; i < MeetEArtisan.Length; i++)
            MeetEArtisan[i] = (mask >> i & 1) == 1 ? Artisan(i + 1) : null;
    }

    public void SetEmployArtisan(int id) => AddMeetArtisan(id);

    public void AddMeetArtisan(int id)
    {
        // Ids begin at 1 and places at 0; an id without a place is ignored.
        if (MeetEArtisan.Holds(id - 1))
            MeetEArtisan[id - 1] = Artisan(id);
    }

    public VoGdArtisan?[] GetMeetArtisanInfor() => MeetEArtisan;
    public void SetVisitArtisan(int[] ids) => VisitArtisan.Take([.. ids.Select(Artisan)]);
    public VoGdArtisan?[] GetVisitArtisan() => VisitArtisan;

    public void SetVisitCount(int count) => VisitCount = count;
    public int GetVisitCount() => VisitCount;
    public void SetWaittingTime(int seconds) => RemainTime = seconds;
    public int GetWaittingTime() => RemainTime;
    /// <summary>
    /// Writes the same field as SetWaittingTime, so the later call wins.
    /// </summary>
    public void SetRemainTime(int seconds) => RemainTime = seconds;
    public void SetIsWait(int isWait) => IsWait = isWait;
    public void InitRemainTime() => RemainTime = IsWait = 0;
    public void SetMakeCount(int count) => MakeCount = count;
    public int GetMakeCount() => MakeCount;
    public void SetMakeShipPrice(int price) => Price = price;
    public int GetMakeShipPrice() => Price;
    public void SetBeforeMakeShipPrice(int price) => BeforePrice = price;
    public int GettBeforeMakeShipPrice() => BeforePrice;
    /// <summary>
    /// An unknown id gives an empty ship instead of null, so callers of GetLastShip need no check.
    /// </summary>
    public void SetLastMakeShip(int shipId) => LastMakeShip = Tables.GetEShip(shipId) ?? new VoGdShip();
    public VoGdShip GetLastShip() => LastMakeShip;

    /// <summary>
    /// Level restarts from the plain sum, without what skills had added, until the skills are
    /// applied again. The array itself is held, and WorkerRebirth writes into it.
    /// </summary>
    public void SetLevel(int[] levels)
    {
        Levels = levels;
        Level = levels.Sum();
    }

    public int[] GetWorkerLevels() => Levels;
    public int GetTotalLevel() => Level;
    public int GetLevel(int index) => Levels[index];
    public void SetExp(int[] exps) => Exps = exps;
    public int GetExp(int index) => Exps[index];
    public void SetRebirth(int[] rebirth) => Rebirth = rebirth;
    public bool GetReBorn(int index) => Rebirth.Holds(index) && Rebirth[index] == 1;

    /// <summary>Set the levels first: skills may add to them.</summary>
    public void SetWorkerSkill(int[] skillIds)
    {
        WorkerSkill.Take([.. skillIds.Select(id => Tables.GetShipWorkerSkillType(id))]);
        ApplySkills();
    }

    public int GetNormalRate() => NormalRate;
    public int GetHighRate() => HighRate;
    public VoGdShipWorkerSkillType? GetWorkerSkill(int index) => WorkerSkill[index];

    /// <summary>A worker, numbered from 1, begins anew.</summary>
    public void WorkerRebirth(int number)
    {
        var worker = number - 1;
        if (!Levels.Holds(worker))
            return;
        Levels[worker] = 1;
        Rebirth[worker] = 1;
        Exps[worker] = 0;
        // Clears both skills of this worker: number 3 is index 2, whose entries are 4 and 5.
        Array.Clear(WorkerSkill, worker * SkillsPerWorker, SkillsPerWorker);
        // The sum must be renewed before ApplySkills, which adds to it.
        Level = Levels.Sum();
        ApplySkills();
    }

    /// <summary>
    /// The rates restart from 0 here but Level does not, so Level must be the plain sum beforehand.
    /// Skills 1, 3 and 5 together give a NormalRate of 5 and one more Level. Empty places match no
    /// case and add nothing.
    /// </summary>
    void ApplySkills()
    {
        NormalRate = HighRate = 0;
        foreach (var skill in WorkerSkill)
        {
            switch (skill?.idx)
            {
                case 1:
                    NormalRate += 2;
                    break;
                case 2:
                    HighRate += 2;
                    break;
                case 3:
                    NormalRate += 3;
                    break;
                case 4:
                    HighRate += 3;
                    break;
                case 5:
                    Level++;
                    break;
            }
        }
    }

    public void AddRoom(VoUdMakeShipRoom room) =>
        ListMakeShipRooms.Merge(room, listed => listed.RoomID == room.RoomID, listed => listed.SetRoom(room));

    public List<VoUdMakeShipRoom> GetRoomList() => ListMakeShipRooms;
    public VoUdMakeShipRoom? GetMakeRoom(double roomId) => ListMakeShipRooms.Find(room => room.RoomID == roomId);
    /// <summary>
    /// The count is told from outside and not taken from ListMakeShipRooms, so the two may differ.
    /// </summary>
    public void MakeShipCount(int count) => RoomCount = count;
    public int GetRoomCount() => RoomCount;

    public void SetPlayerRoom(VoUdMakeShipRoom room)
    {
        CurrentRoom = room;
        room.ResetMemberCount();
    }

    public void SetPlayerRoom(double roomId, List<VoUdMakeShipWorker> workers, int normalRate, int highRate)
    {
        // Only a listed room can be entered by id; for an unknown one the current room stays as it
        // is.
        if (GetMakeRoom(roomId) is not { } room)
            return;
        room.Workers = workers;
        room.SetRates(normalRate, highRate);
        SetPlayerRoom(room);
    }

    public VoUdMakeShipRoom? GetCurrentRoom() => CurrentRoom;
    public void ClearCurrentRoom() => CurrentRoom = null;
    public void AddWorker(VoUdMakeShipWorker worker) => CurrentRoom?.AddWorker(worker);

    public void AddWorker(double roomId, VoUdMakeShipWorker worker, int normalRate, int highRate)
    {
        // Also true when there is no current room, since null differs from any id; below this line
        // CurrentRoom is therefore set.
        if (CurrentRoom?.RoomID != roomId)
            return;
        CurrentRoom.AddWorker(worker);
        CurrentRoom.ResetMemberCount();
        CurrentRoom.SetRates(normalRate, highRate);
    }

    public void LeaveWorker(double playerId, int normalRate, int highRate)
    {
        CurrentRoom?.DeleteWorker(playerId);
        CurrentRoom?.ResetMemberCount();
        CurrentRoom?.SetRates(normalRate, highRate);
    }

    public void UpdateMemberCount(double roomId, int count) => GetMakeRoom(roomId)?.MemberCount = count;

    public void DeleteRoomUser(double roomId, double playerId)
    {
        if (GetMakeRoom(roomId) is not { } room)
            return;
        room.DeleteWorker(playerId);
        room.ResetMemberCount();
        if (room == CurrentRoom)
            ClearCurrentRoom();
    }

    public void RemoveCurrentRoom()
    {
        if (CurrentRoom is not null)
            RemoveRoom(CurrentRoom.RoomID);
    }

    public void RemoveRoom(double roomId)
    {
        // The current room is cleared separately because it may be one that was never listed, and
        // must not outlive its removal.
        if (CurrentRoom?.RoomID == roomId)
            ClearCurrentRoom();
        ListMakeShipRooms.RemoveLast(room => room.RoomID == roomId);
    }

    /// <summary>
    /// The room the player is in stays listed; without one the list is emptied.
    /// </summary>
    public void RemoveAllRoom() => ListMakeShipRooms.RemoveAll(room => room != CurrentRoom);

    static VoGdArtisan? Artisan(int id) => Tables.GetEArtisan(id);
}
