/*
 * Keeps the state of the summer event: VoUdSummerEventCity pairs a city's table row with its
 * country and user count, and VoUdSummerEventUser holds the player's city, timers, buffs and
 * skills. SetEventUser loads a whole state at once, and the small setters change single values
 * afterwards. The timers do not run down by themselves here.
 */
namespace Tamberlow.Data;

public sealed class VoUdSummerEventCity(VoGdSummerEventCity eobj)
{
    public VoGdSummerEventCity ECity = eobj;
    public int ECountryTypeID, UserCount;

    public void SetECountryTypeID(int country) => ECountryTypeID = country;
    public void SetUserCount(int count) => UserCount = count;
    public int GetUserCount() => UserCount;
}

/// <summary>The player in the summer event. Times are seconds until the next plunder, move and scan.</summary>
public sealed class VoUdSummerEventUser
{
    public VoGdSummerEventCity? city;
    public int PlunderTime, MoveTime, ScanTime;
    public int AttackBuff, DefenceBuff, AttackCount;
    public bool[] HaveSkill = new bool[4];

    /// <summary>Skills that are not listed stay as they are.</summary>
    public void SetEventUser(
        int ecityid, int plundertime, int movetime, int attackbuff, int defencebuff, int attackcount, int[] listskillid, int scantime)
    {
        city = Tables.GetSummerEventCity(ecityid);
        PlunderTime = plundertime;
        MoveTime = movetime;
        ScanTime = scantime;
        AttackBuff = attackbuff;
        DefenceBuff = defencebuff;
        AttackCount = attackcount;
        // Only switches skills on, so taking one away needs DisableSkill.
        foreach (var skill in listskillid)
            SetEnableSkill(skill);
    }

    /// <summary>
    /// Gives 0 while no city is set.
    /// </summary>
    public int GetCityid() => city?.idx ?? 0;
    public void SetPlunderTime(int time) => PlunderTime = time;
    public int GetPlunderTime() => PlunderTime;
    public void SetMoveTime(int time) => MoveTime = time;
    public int GetMoveTime() => MoveTime;
    public void SetScanTime(int time) => ScanTime = time;
    public int GetScanTime() => ScanTime;
    public void SetAttackCount(int count) => AttackCount = count;
    public int GetAttackCount() => AttackCount;
    public void SetAttackBuff(int steps) => AttackBuff = steps;
    /// <summary>
    /// The field counts steps, while this returns steps times Step, so 3 steps give three times
    /// Step. Do not pass the result back to SetAttackBuff, which expects steps.
    /// </summary>
    public int GetAttackBuff() => AttackBuff * VoGdSummerEventConfig.Step;
    public void SetDefenceBuff(int steps) => DefenceBuff = steps;
    public int GetDefenceBuff() => DefenceBuff * VoGdSummerEventConfig.Step;
    public void SetEnableSkill(int skill) => SetSkill(skill, true);
    public void DisableSkill(int skill) => SetSkill(skill, false);
    /// <summary>
    /// An index outside the array reads as not owned.
    /// </summary>
    public bool GetEnableSkill(int skill) => HaveSkill.Holds(skill) && HaveSkill[skill];

    /// <summary>
    /// The array has four entries, so indexes 0 to 3 take effect and others are ignored.
    /// </summary>
    void SetSkill(int skill, bool have)
    {
        if (HaveSkill.Holds(skill))
            HaveSkill[skill] = have;
    }
}
