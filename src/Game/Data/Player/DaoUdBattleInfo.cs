namespace Tamberlow.Data;

/// <summary>What is beaten on the stage map, today's attacks, and the battle that is about to be shown.</summary>
public sealed class DaoUdBattleInfo : DaoUdBase
{
    public Dictionary<int, List<VoUdBattleInfo>> _htbattleinfo = [];

    /// <summary>By army, and by the negative number of a boss.</summary>
    [Daily] public Dictionary<int, int> _htArmyAttackCount = [], _htArmyForceAttackCount = [];

    public BattleUserData? BattleUserData, BattleEnemyData;
    public int ResultSeed, SimultaneousBattleCount;
    public List<BattleUserData>? NPCBattleMultiUserData;

    /// <summary>How many of ten battles against the army that was asked about last the player would win; none if nobody knows.</summary>
    public int? Odds;

    /// <summary>How many of ten raids so many players would win against the beast that was asked about last.</summary>
    public (int Beast, int? Odds, int Players) RaidOdds;

    /// <summary>What the last battle has taught; nothing after a victory.</summary>
    public BattleLesson? Lesson;

    /// <summary>The beaten lord who has changed sides in the last battle.</summary>
    public VoUdHero? Comrade;

    /// <summary>How far the arch for beaten lords has come that the player has seen; nothing before he has seen it.</summary>
    public int? ArchStep;

    /// <summary>The farm or mine that the last battle has won.</summary>
    public ProductionSite? Place;

    /// <summary>The neighbour who has sworn an oath to the player after the last battle.</summary>
    public VoUdOccupationPlayer? Vassal;

    /// <summary>The lord whom the player had when the last battle against a neighbour began.</summary>
    public VoUdOccupationPlayer? Lord;

    /// <summary>The battle being started goes beyond the day's free attacks.</summary>
    public bool isForceAttack;
    [Daily] public bool IsConfederationBattleCountLoaded;

    public void AddBattleInfoList(int battleCityId, List<VoUdBattleInfo> list) => _htbattleinfo[battleCityId] = list;
    public Dictionary<int, List<VoUdBattleInfo>> GetAreaInfo() => _htbattleinfo;

    public bool GetBattleClear(int id)
    {
        if (id == 0)
            return true;
        var city = GetBattleCityOf(id);
        if (_htbattleinfo.TryGetValue(city, out var list))
            return list.Find(info => info.EBattleArmyID == id)?.IsClear == 1;
        FirebaseManager.Instance.SendException($"GetBattleClear : _htbattleinfo do not has {city}");
        return false;
    }

    /// <summary>1 when every army from the first to the last is beaten.</summary>
    public int GetBattleNpcClear(int first, int last)
    {
        if (first == 0)
            return 1;
        if (!_htbattleinfo.TryGetValue(GetBattleCityOf(first), out var list))
            return 0;
        last = last < 1 ? first : last;
        return list.Where(info => info.EBattleArmyID >= first && info.EBattleArmyID <= last)
            .Select(info => info.IsClear).DefaultIfEmpty().Min();
    }

    /// <summary>Returns whether the army was beaten before.</summary>
    public bool UpdateBattleClear(int id, int value)
    {
        var wasClear = false;
        if (!_htbattleinfo.TryGetValue(GetBattleCityOf(id), out var list))
            return wasClear;
        foreach (var info in list.Where(info => info.EBattleArmyID == id))
        {
            wasClear = info.IsClear == 1;
            info.IsClear = value;
        }
        return wasClear;
    }

    /// <summary>For bosses of the summer city, which are kept under their own numbers.</summary>
    public bool UpdateBattleClear(VoGdBattleBoss boss, int value)
    {
        if (!_htbattleinfo.TryGetValue(boss.EBattleCityID, out var list)
            || list.Find(info => info.EBattleArmyID == boss.idx) is not { } stored)
            return false;
        var wasClear = stored.IsClear == 1;
        stored.IsClear = value;
        return wasClear;
    }

    public void SetArmyAttackCount(int key, int count) => _htArmyAttackCount[key] = count;
    public void SetArmyForceCount(int key, int count) => _htArmyForceAttackCount[key] = count;
    public int GetArmyAttackCount(int key) => _htArmyAttackCount.GetValueOrDefault(key, -1);
    public int GetArmyForceCount(int key) => _htArmyForceAttackCount.GetValueOrDefault(key, -1);

    /// <summary>Counts an attack, as a forced one when the free ones are used up.</summary>
    public void UpdateArmyAttackCount(int armyId)
    {
        if (!_htArmyAttackCount.TryGetValue(armyId, out var count))
            return;
        if (count < Tables.GetBattleArmyData(armyId)?.MaxBattleCount)
            _htArmyAttackCount[armyId] = count + 1;
        else
            _htArmyForceAttackCount[armyId] = _htArmyForceAttackCount.GetValueOrDefault(armyId) + 1;
    }

    public void UpdateArmyForceCount(int armyId)
    {
        if (_htArmyForceAttackCount.TryGetValue(armyId, out var count))
            _htArmyForceAttackCount[armyId] = count + 1;
    }

    static int GetBattleCityOf(int id) =>
        (id < 0 ? Tables.GetBattleBoss(-id)?.EBattleCityID : Tables.GetBattleArmyData(id)?.EBattleCityID) ?? 0;
}
