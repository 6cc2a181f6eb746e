namespace Tamberlow.Data;

[Strict]
public sealed class VoGdSummerEventCity
{
    public int idx, Level, CityTypeID;
    public float BounsRate;
    [RowOf("esummereventcity.csv")] public int MoveCityID1, MoveCityID2, MoveCityID3, MoveCityID4, MoveCityID5, MoveCityID6;
    public int DefaultValue, xPos, yPos;

    const int Castle = 1;

    /// <summary>The seat of a nation: nobody can take it, and it counts nothing.</summary>
    public bool IsCapital => CityTypeID == Castle;

    /// <summary>What the isle counts for the nation that holds it.</summary>
    public int Worth => IsCapital ? 0 : Level;

    /// <summary>Where one can sail from here.</summary>
    public int[] Neighbours => Array.FindAll([MoveCityID1, MoveCityID2, MoveCityID3, MoveCityID4, MoveCityID5, MoveCityID6], isle => isle > 0);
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

    /// <summary>How often attack and defence can be raised for an evening.</summary>
    public const int MostSteps = 4;

    const int Feast = 10, Drill = 12;

    /// <summary>The gold for another use of each skill.</summary>
    public int[] SkillPrices => [SkillPrice1, SkillPrice2, SkillPrice3, SkillPrice4];

    /// <summary>
    /// The gold for a feast, which raises both by a step, and the exploits for a drill, which raises the weaker one: the more was
    /// done, the dearer.
    /// </summary>
    public static int GetFeastPrice(int attack, int defence) => Feast * (Math.Min(attack, defence) + 1);
    public static int GetDrillPrice(int level, int attack, int defence) => Drill * level * (attack + defence + 1);

    /// <summary>The coins of a plunder, from which food and exploits are reckoned.</summary>
    /// <param name="bonus">the isles that pay twice and four times as much</param>
    public int GetPlunder(int level, VoGdSummerEventCity isle, int[] bonus) =>
        (int)(level * LevelPN * isle.BounsRate) * (isle.idx == bonus[0] ? 2 : 1) * (isle.idx == bonus[1] ? 4 : 1);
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
