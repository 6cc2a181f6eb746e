namespace Tamberlow.Data;

[Strict]
public sealed class VoGdSummerEventCity
{
    public int idx, Level, CityTypeID;
    public float BounsRate;
    [RowOf("esummereventcity.csv")] public int MoveCityID1, MoveCityID2, MoveCityID3, MoveCityID4, MoveCityID5, MoveCityID6;
    public int DefaultValue, xPos, yPos;
}

public sealed class VoGdSummerEventConfig
{
    [Strict] public int idx, ESeasonID, StartTime, EndTime, JoinMinLevel, MoveWaitTime, PlunderWaitTime;
    [Strict] public int AttackSuccessDecreasePlunderTime, AttackSuccessIncreaseMoveTime, AttackFailDecreasePlunderTime, AttackFailIncreaseMoveTime;
    [Strict] public int DefenceFailIncreaseMoveTime, DefaultAttackCount, LevelPN;
    public int ScanPrice, BounsWaitTime, IncreasePlunderSkillTime, ScanTime, FoodPN, ExploitPN, MaxRequitalTime;
    public int SkillPrice1, SkillPrice2, SkillPrice3, SkillPrice4;
}

public sealed class DaoGdSummerEvent(TableSource tables)
{
    readonly List<VoGdSummerEventCity> _cityList = tables.Rows<VoGdSummerEventCity>("esummereventcity.csv");
    readonly VoGdSummerEventConfig _summerEventConfig = tables.Record<VoGdSummerEventConfig>("summereventconfig.csv");

    public int GetSummerEventCitySize() => _cityList.Count;
    public List<VoGdSummerEventCity> GetSummerEventCity() => _cityList;
    public VoGdSummerEventCity? GetSummerEventCity(int id) => _cityList.Find(c => c.idx == id);
    public VoGdSummerEventConfig GetSummerEventConig() => _summerEventConfig;
}
