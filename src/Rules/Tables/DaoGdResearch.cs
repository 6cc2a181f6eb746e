/*
 * Holds the technologies, their types, and what raising them costs in exploit and time. A
 * technology is one row of eresearch.csv, while the costs lie in two tables with a row for each
 * level and a column for each research. GetResearchDevExp and GetResearchDevTime find the row by
 * level, then Cell picks the column by the research's id.
 */
namespace Tamberlow.Data;

/// <summary>A technology; one of its effects is set and holds what one level gives.</summary>
[Strict]
public sealed class VoGdResearch
{
    public int idx;
    [Text] public string Name = "";
    public int BuildingLevel, BuildingLevelPN;
    /// <summary>
    /// Filled from the column GuildMemberCount, so look for that header in the table.
    /// </summary>
    [Column("GuildMemberCount")] public int SoldierCount;
    public int NormalAttack, NormalDefence, SkillAttack, SkillDefence, MagicAttack, MagicDefence;
    public float DefaultResist, DefaultCritical, DefaultEavsion, DefaultCounterAttack, NormalAttackRate, SkillAttackRate, MagicAttackRate;
    public float DefenceRate, ExploitRate, RecoveryRate, DefaultFoodConsume, BuildingBreakRate, BuildingDestroyRate, DamageDecreaseRate;
    [Sprite] public string ImageName = "";
    [RowOf("eresearchtype.csv")] public int EResearchTypeID;
    public int MaxLevel;
    [Text] public string ResearchDesc = "";

    /// <summary>
    /// The order decides what GetValue returns, as it stops at the first entry above 0: with
    /// NormalAttack 3 and MagicAttack 5 it gives 3. Zero and negative entries count as not set. The
    /// array is built anew on each read.
    /// </summary>
    float[] Effects =>
    [
        SoldierCount, NormalAttack, NormalDefence, SkillAttack, SkillDefence, MagicAttack, MagicDefence,
        DefaultResist, DefaultCritical, DefaultEavsion, DefaultCounterAttack, NormalAttackRate, SkillAttackRate, MagicAttackRate,
        DefenceRate, ExploitRate, RecoveryRate, DefaultFoodConsume, BuildingBreakRate, DamageDecreaseRate,
    ];

    /// <summary>What one level gives: the first effect that is set, -1 when none is.</summary>
    public float GetValue() => Effects.FirstOrDefault(effect => effect > 0, -1);
}

[Strict]
public sealed class VoGdResearchType
{
    public int idx;
    [Text] public string Name = "";
}

/// <summary>Exploit that raising each research to one level costs; the research's id is the column.</summary>
[Strict]
public sealed class VoGdResearchDevelopExploit
{
    public int idx, Level;
    /// <summary>
    /// Ids start at 1 and the array at 0, so the cost of research 1 is at index 0.
    /// </summary>
    [Column("Research{0}")] public int[] Research = new int[DaoGdResearch.Kinds];
}

/// <summary>Minutes that raising each research to one level takes; the research's id is the column.</summary>
[Strict]
public sealed class VoGdResearchDevelopTime
{
    public int idx, Level;
    [Column("Research{0}")] public int[] Research = new int[DaoGdResearch.Kinds];
}

public sealed class DaoGdResearch(TableSource tables)
{
    /// <summary>
    /// Sets the length of both cost arrays and the highest id that Cell accepts, so a further
    /// research needs it raised along with a new column in both tables.
    /// </summary>
    public const int Kinds = 22;

    readonly List<VoGdResearch> _researchList = tables.Rows<VoGdResearch>("eresearch.csv");
    readonly List<VoGdResearchType> _researchTypeList = tables.Rows<VoGdResearchType>("eresearchtype.csv");
    readonly List<VoGdResearchDevelopExploit> _researchExploitList = tables.Rows<VoGdResearchDevelopExploit>("eresearchdevelopexploit.csv");
    readonly List<VoGdResearchDevelopTime> _researchTimeList = tables.Rows<VoGdResearchDevelopTime>("eresearchdeveloptime.csv");

    public List<VoGdResearch> GetResearchData() => _researchList;
    public VoGdResearch? GetResearchData(int idx) => _researchList.Find(r => r.idx == idx);
    /// <summary>
    /// Lower levels are included: 5 also returns what a building of level 1 opens.
    /// </summary>
    public List<VoGdResearch> GetResearchDataByLevel(int level) => _researchList.FindAll(r => r.BuildingLevel <= level);
    public List<VoGdResearchType> GetResearchTypes() => _researchTypeList;

    public int GetResearchDevExp(int level, int researchIdx) => Cell(_researchExploitList.Find(r => r.Level == level)?.Research, researchIdx);
    public int GetResearchDevTime(int level, int researchIdx) => Cell(_researchTimeList.Find(r => r.Level == level)?.Research, researchIdx);

    /// <summary>
    /// Ids 1 to 22 read indexes 0 to 21. An id of 0 or 23, or a level without a row, gives 0
    /// instead of an exception, so 0 can also mean that nothing was found.
    /// </summary>
    static int Cell(int[]? row, int researchIdx) => row != null && researchIdx is >= 1 and <= Kinds ? row[researchIdx - 1] : 0;
}
