/*
 * Describes a shipbuilding room and the workers in it. SetRoom refreshes the room's own data,
 * while the worker list changes through AddWorker and DeleteWorker. MemberCount is a separate
 * number that these do not touch, so ResetMemberCount must follow when it should match the list.
 */
namespace Tamberlow.Data;

/// <summary>A room in which players build a ship together.</summary>
public sealed class VoUdMakeShipRoom
{
    public double RoomID;
    public string NickName = "";
    public VoGdShip? ship;
    public int NormalRate, HighRate;
    public double OwnerGuildID;
    public int LimitLevel;
    public List<VoUdMakeShipWorker> Workers = [];
    public int MemberCount;

    /// <summary>The workers stay.</summary>
    public void SetRoom(VoUdMakeShipRoom other)
    {
        RoomID = other.RoomID;
        NickName = other.NickName;
        ship = other.ship;
        NormalRate = other.NormalRate;
        HighRate = other.HighRate;
        OwnerGuildID = other.OwnerGuildID;
        LimitLevel = other.LimitLevel;
    }

    public void AddWorker(VoUdMakeShipWorker worker) => Workers.Add(worker);
    /// <summary>
    /// Removes each entry with this player id; without a match the list stays as it is.
    /// </summary>
    public void DeleteWorker(double playerId) => Workers.RemoveAll(worker => worker.OwnerPlayerID == playerId);
    public void ResetMemberCount() => MemberCount = Workers.Count;

    public void SetRates(int normalRate, int highRate)
    {
        NormalRate = normalRate;
        HighRate = highRate;
    }
}

public sealed class VoUdMakeShipWorker
{
    public double OwnerPlayerID;
    public string NickName = "";
    public int Level;
    public VoGdShipMakeMode? MakeMode;
}
