namespace Tamberlow.Data;

/// <summary>A formation: the research that unlocks it, and the level at which each of its places opens.</summary>
[Strict]
public sealed class VoGdBattleFormaion
{
    public int idx;
    [RowOf("eresearch.csv")] public int EResearchID;
    [Column("OpenSlotIndex{0}")] public int[] OpenSlotIndecies = new int[5];
    [Column("ResearchLevel{0}")] public int[] ResearchLevels = new int[5];
}

/// <summary>A line-up that can be stored: its price, and the level that opens each of its five slots.</summary>
[Strict]
public sealed class VoGdBattlePreset
{
    public int idx, CoinUnlock, PointUnlock, OpenSlotLevel1, OpenSlotLevel2, OpenSlotLevel3, OpenSlotLevel4, OpenSlotLevel5;

    int[] SlotLevels => [OpenSlotLevel1, OpenSlotLevel2, OpenSlotLevel3, OpenSlotLevel4, OpenSlotLevel5];

    public int GetSlots(int level) => Array.FindLastIndex(SlotLevels, needed => level >= needed) + 1;
    public int GetUnlockLevel(int slotCount) => slotCount < 1 ? -1 : SlotLevels[Math.Min(slotCount, 5) - 1];
}

public sealed class DaoGdBattleFormation(TableSource tables)
{
    readonly List<VoGdBattleFormaion> _battleFormationList = tables.Rows<VoGdBattleFormaion>("ebattleformation.csv");
    readonly List<VoGdBattlePreset> _battlePresetList = tables.Rows<VoGdBattlePreset>("ebattleformationpreset.csv");

    public List<VoGdBattleFormaion> GetBattleFormationData() => _battleFormationList;
    public VoGdBattleFormaion? GetBattleFormationData(int formationId) => _battleFormationList.Find(f => f.idx == formationId);
    public List<VoGdBattlePreset> GetBattlePresetData() => _battlePresetList;
    public VoGdBattlePreset? GetBattlePresetData(int formationId) => _battlePresetList.Find(p => p.idx == formationId);
}
