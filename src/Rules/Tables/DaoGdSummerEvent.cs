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

    /// <summary>
    /// What a step of strength adds, in percent. Of ten battles between equals 5 percent more wins seven, 10 wins eight and 20 wins
    /// nine.
    /// </summary>
    public const int Step = 5;

    /// <summary>Gold for another use of each skill.</summary>
    public int[] SkillPrices => [SkillPrice1, SkillPrice2, SkillPrice3, SkillPrice4];

    /// <summary>The coin that the people of an isle have to give. Food and exploits are reckoned from it.</summary>
    /// <param name="isRich">the first of the evening's two bonuses lies there</param>
    /// <param name="isVeryRich">the second one does</param>
    public int GetSpoils(VoGdSummerEventCity isle, int level, bool isRich, bool isVeryRich) =>
        (int)(level * LevelPN * isle.BounsRate) * (isRich ? 2 : 1) * (isVeryRich ? 4 : 1);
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
