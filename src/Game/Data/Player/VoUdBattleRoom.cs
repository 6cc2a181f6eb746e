/*
 * Describes one raid room and keeps the list of its members, who are told apart by OwnerPlayerID.
 * The constructor takes the room's settings and looks up the boss row, while members are added and
 * removed afterwards.
 */
namespace Tamberlow.Data;

/// <summary>A room in which players gather for a raid.</summary>
public sealed class VoUdBattleRoom(
    double roomId, int bossId, string masterNickName, int roomOption, int userCount,
    int limitLevel, bool autoStart, int countryTypeId, double ownerGuildId, bool receiveFirstRequital)
{
    public VoGdBossArmy? eobj = Tables.GetBossArmy(bossId);
    public double RoomID = roomId;
    public string MasterNickName = masterNickName;
    /// <summary>
    /// UserCount keeps the number given at construction; AddUser and RemoveUser leave it alone, and
    /// GetUserSize counts the list instead.
    /// </summary>
    public int RoomOption = roomOption, UserCount = userCount, LimitLevel = limitLevel;
    public bool AutoStart = autoStart;
    public int EConutryTypeID = countryTypeId;
    public double OwnerGuildID = ownerGuildId;
    public bool ReceiveFirstRequital = receiveFirstRequital;
    public List<VoUdBattleUser> listusers = [];

    public void AddUser(VoUdBattleUser user) => listusers.AddOnce(user, member => member.OwnerPlayerID == user.OwnerPlayerID);
    /// <summary>
    /// Throws when the index is not from 0 to GetUserSize() - 1.
    /// </summary>
    public VoUdBattleUser GetBattleUser(int index) => listusers[index];
    public void ClearAllUser() => listusers.Clear();
    public int GetUserSize() => listusers.Count;
    public void RemoveUser(double playerId) => listusers.RemoveAll(member => member.OwnerPlayerID == playerId);
}
