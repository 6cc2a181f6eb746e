/*
 * Gathers a city's armies and bosses from the tables once, in the constructor, while the records
 * of what is beaten are looked up at each call in the dictionary shared with User.BattleInfo.
 * Armies and bosses have one list of records per city, told apart by the sign of EBattleArmyID.
 */
namespace Tamberlow.Data;

/// <summary>A city of the stage map with its armies and bosses, and who of them is beaten.</summary>
public sealed class BattleMapData
{
    public int _eBattleCityId;
    public VoGdBattleCity? _battleCity;
    public List<VoGdBattleArmy> _gdArmyList;
    public List<VoGdBattleBoss> _battleBossList;

    /// <summary>What is beaten, by city; shared with the player's record.</summary>
    public Dictionary<int, List<VoUdBattleInfo>> _udAllArmyList = User.BattleInfo._htbattleinfo;

    public BattleMapData(int EBattleCityId)
    {
        _eBattleCityId = EBattleCityId;
        _battleCity = Tables.GetBattleCity(EBattleCityId);
        _gdArmyList = Tables.GetArmyDatas(EBattleCityId);
        // The boss is looked up by the army's idx; armies without a boss row drop out here.
        _battleBossList = [.. _gdArmyList.Where(army => army.NPCTypeID > 0).Select(army => Tables.GetBattleBoss(army.idx)).OfType<VoGdBattleBoss>()];
        // The city's own boss is asked for only if no army has brought one.
        if (_battleBossList.Count == 0 && Tables.GetBattleBossToCityID(EBattleCityId) is { } boss)
            _battleBossList.Add(boss);
    }

    public VoGdBattleCity? GetBattleMapData() => _battleCity;
    public List<VoGdBattleArmy> GetBaseNpcData() => _gdArmyList;
    public List<VoGdBattleBoss> GetBattleBossData() => _battleBossList;

    /// <summary>
    /// Boss 7 is recorded as -7, army 7 as 7.
    /// </summary>
    public VoUdBattleInfo? GetNpcClearData(VoGdBattleBoss boss) => RecordsOf(boss.EBattleCityID)?.Find(record => record.EBattleArmyID == -boss.idx);
    public VoUdBattleInfo? GetNpcClearData(VoGdBattleArmy army) => RecordsOf(army.EBattleCityID)?.Find(record => record.EBattleArmyID == army.idx);
    public List<VoUdBattleInfo>? GetNpcClearData() => RecordsOf(_eBattleCityId);
    public VoUdBattleInfo? GetLastClear(int eBattleCityId) => RecordsOf(eBattleCityId)?.FindLast(record => record.IsClear > 0);

    public Dictionary<int, List<VoUdBattleInfo>> GetAllNpcClearHashData() => _udAllArmyList;
    /// <summary>
    /// Needed once User.BattleInfo holds another dictionary, since the field would still point to
    /// the old one.
    /// </summary>
    public void UpdateAllNpcClearHashData() => _udAllArmyList = User.BattleInfo._htbattleinfo;

    List<VoUdBattleInfo>? RecordsOf(int city) => _udAllArmyList.GetValueOrDefault(city);
}
