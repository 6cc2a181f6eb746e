/*
 * Holds the state of the summer event: a fixed list of cities and, once the player takes part, a
 * record of his own. The cities are built once from the tables; SetEventCity and SetUserSize then
 * refresh their country and user count by position. SetEventUser creates the player's record and
 * DeleteEventUser drops it. Between those calls the other player methods pass through to it;
 * without it, setters do nothing and getters return a default.
 */
namespace Tamberlow.Data;

/// <summary>The summer event, in which the countries fight for the cities of a map of its own.</summary>
public sealed class DaoUdSummerEvent : DaoUdBase
{
    /// <summary>In the order of their ids.</summary>
    public List<VoUdSummerEventCity> ListCity;

    /// <summary>None before the player has joined.</summary>
    public VoUdSummerEventUser? EventPlayer;
    public int[] EBounsCityID = [-1, -1];

    public DaoUdSummerEvent()
    {
        // City ids must run from 1 to the table's size without a gap, because the city with id n
        // has to stand at index n - 1 for the updates by position.
        ListCity = [.. Enumerable.Range(1, Tables.GetSummerEventCitySize()).Select(id => new VoUdSummerEventCity(Tables.GetSummerEventCity(id)!))];
    }

    public VoUdSummerEventUser? GetEventUser() => EventPlayer;

    public void SetEventUser(
        int ecityid, int plundertime, int movetime, int attackbuff, int defencebuff, int attackcount, int[] listskillid, int scantime) =>
        (EventPlayer ??= new VoUdSummerEventUser())
            .SetEventUser(ecityid, plundertime, movetime, attackbuff, defencebuff, attackcount, listskillid, scantime);

    public void DeleteEventUser() => EventPlayer = null;

    public void SetEventCity(int[] listcity)
    {
        // Pairing ends with the shorter list: [2, 1] gives city 1 country 2 and city 2 country 1,
        // and leaves the others as they were.
        foreach (var (city, country) in ListCity.Zip(listcity))
            city.SetECountryTypeID(country);
    }

    public void SetUserSize(int[] listusercount)
    {
        foreach (var (city, count) in ListCity.Zip(listusercount))
            city.SetUserCount(count);
    }

    public List<VoUdSummerEventCity> GetEventCity() => ListCity;
    public void SetBounsCityID(int[] ids) => EBounsCityID = ids;
    public int[] GetBounsCityID() => EBounsCityID;

    /// <summary>
    /// Times answer -1 without a player record, so that 0 can still mean a time that has run out;
    /// counts and buffs answer 0.
    /// </summary>
    public int GetPlunderTime() => EventPlayer?.GetPlunderTime() ?? -1;
    public int GetMoveTime() => EventPlayer?.GetMoveTime() ?? -1;
    public int GetScanTime() => EventPlayer?.GetScanTime() ?? -1;
    public void SetPlunderTime(int time) => EventPlayer?.SetPlunderTime(time);
    public void SetMoveTime(int time) => EventPlayer?.SetMoveTime(time);
    public void SetScanTime(int time) => EventPlayer?.SetScanTime(time);
    public void SetAttackCount(int count) => EventPlayer?.SetAttackCount(count);
    public int GetAttackCount() => EventPlayer?.GetAttackCount() ?? 0;
    public void SetAttackBuff(int steps) => EventPlayer?.SetAttackBuff(steps);
    public int GetAttackBuff() => EventPlayer?.GetAttackBuff() ?? 0;
    public void SetDefenceBuff(int steps) => EventPlayer?.SetDefenceBuff(steps);
    public int GetDefenceBuff() => EventPlayer?.GetDefenceBuff() ?? 0;
    public void DisableSkill(int skillid) => EventPlayer?.DisableSkill(skillid);
    public bool GetEnableSkill(int index) => EventPlayer?.GetEnableSkill(index) ?? false;
    public void GetSetEnableSkill(int index) => EventPlayer?.SetEnableSkill(index);
}
