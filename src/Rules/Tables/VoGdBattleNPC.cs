/*
 * Describes an army of nine places together with the state it has in a battle. The fields hold its
 * base values, and the properties hold numbers worked out or changed later. Clon gives a copy with
 * places of its own, so that a battle can change them without touching the source.
 */
namespace Tamberlow.Data;

/// <summary>A computer army's line-up.</summary>
public sealed class VoGdBattleNPC
{
    public int idx;
    [Text] public string Name = "";
    [Sprite] public string? ImageName = "";
    public int NPCLevel, AddHp, AddNormalAttack, AddNormalDefence, AddSkillAttack, AddSkillDefence, AddMagicAttack, AddMagicDefence;
    [RowOf("esoldiertitle.csv")] public int ESoldierTitleID;
    /// <summary>
    /// The array starts with nine nulls; each place must be filled before Clon, GetSoldierUnits or
    /// GetTotalHp runs, as they read all of them.
    /// </summary>
    public VoGdBattleNPCInfo[] ListBattleNPCInfo = new VoGdBattleNPCInfo[9];

    public bool IsBattlePlayData { get; set; }
    public int WinCount { get; set; }
    public int TotalHP { get; set; }

    /// <summary>A copy whose slots can be changed.</summary>
    public VoGdBattleNPC Clon()
    {
        // This copies only the reference to the array, so the places must be replaced next, or
        // both armies would share them.
        var copy = (VoGdBattleNPC)MemberwiseClone();
        copy.ListBattleNPCInfo = Array.ConvertAll(ListBattleNPCInfo, slot => slot.Copy());
        return copy;
    }

    /// <summary>Its kinds of soldiers, as their figures are called, those in front first.</summary>
    public List<string> GetSoldierUnits() =>
        [.. ListBattleNPCInfo.Select(slot => Tables.GetSolderData(slot.ESoldierID)?.SoldierUnit).OfType<string>().Distinct()];

    /// <summary>Soldiers of all slots, counted once.</summary>
    public int GetTotalHp()
    {
        // 0 means not counted yet. Later losses in CurSolderCount do not change the stored sum,
        // and Clon takes it along.
        if (TotalHP == 0)
            TotalHP = ListBattleNPCInfo.Sum(slot => slot.CurSolderCount);
        return TotalHP;
    }

    /// <summary>
    /// Nine separate places without heroes, so the methods above work on it.
    /// </summary>
    public static VoGdBattleNPC CreateDummy() => new()
    {
        ImageName = null,
        WinCount = 1,
        ListBattleNPCInfo = [.. Enumerable.Range(0, 9).Select(_ => new VoGdBattleNPCInfo { NPCLevel = 1 })],
    };
}

/// <summary>One of the nine places of a line-up; empty without a hero.</summary>
public sealed class VoGdBattleNPCInfo
{
    [RowOf("ehero.csv")] public int EHeroID;
    [RowOf("esoldier.csv")] public int ESoldierID;
    [RowOf("eskill.csv")] public int ESkillID;
    public int DefaultLeaderShip, DefaultBrave, DefaultIntellect, AddLeaderShip, AddBrave, AddIntellect;

    public int FightingSpirit { get; set; }
    public int MaxSolderCount { get; set; }
    public int CurSolderCount { get; set; }
    public int SumNormalAttack { get; set; }
    public int SumNormalDefence { get; set; }
    public int SumSkillAttack { get; set; }
    public int SumSkillDefence { get; set; }
    public int SumMagicAttack { get; set; }
    public int SumMagicDefence { get; set; }
    public int ESoldierTitleID { get; set; }
    public int NPCLevel { get; set; }

    /// <summary>
    /// A shallow copy is enough, since a place holds nothing but integers.
    /// </summary>
    public VoGdBattleNPCInfo Copy() => (VoGdBattleNPCInfo)MemberwiseClone();
}
