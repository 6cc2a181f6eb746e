/*
 * Gathers what a computer's side needs for a fight: its table rows, its groups with soldiers
 * filled in, and the reward. An army's single group goes to _GameNpcInfo, while the groups of a
 * boss or a harbour go to _BossNpcList in the order of their ids. All of them pass through
 * CopyGroup, which sets soldiers and values from the group and hero tables. A harbour sets no
 * reward.
 */
namespace Tamberlow.Data;

/// <summary>A computer's side in a battle: a stage army, the armies of a boss, or a harbour's defence.</summary>
public sealed class BattleNpcData
{
    const int NoArmy = -1;

    public VoGdBattleArmy? _GameArmyData;
    public VoGdBattleNPC? _GameNpcInfo;

    /// <summary>The groups that are beaten one after another.</summary>
    public List<VoGdBattleNPC> _BossNpcList = [];
    public VoGdBattleBoss? _mapBossData;
    public VoGdBossArmy? _battleBossData;
    public VoGdHarborNPC? _harborNPCData;

    /// <summary>The reward, of one of the three kinds.</summary>
    public VoGdPartsItem? pItem;
    public VoGdNormalItem? nItem;
    public VoGdTreasureBoxItem? tItem;
    public int EItemTypeID;

    /// <summary>A battle of the past is shown again.</summary>
    public bool IsBattleReport;

    public BattleNpcData() { }

    /// <summary>
    /// Either part may be left out, with -1 for no army and null for no boss. The boss comes
    /// second, so with both given his reward replaces the army's, while the army's group stays in
    /// _GameNpcInfo.
    /// </summary>
    public BattleNpcData(int eBattleArmyId, VoGdBattleBoss? boss)
    {
        if (eBattleArmyId > NoArmy)
            SetArmy(eBattleArmyId);
        if (boss is not null)
            SetBoss(boss);
    }

    public BattleNpcData(VoGdHarborNPC? eobj)
    {
        _harborNPCData = eobj;
        // Ids without a group give null and are dropped here, so the list can be shorter than the
        // ids; without a harbour it is empty.
        _BossNpcList = [.. (eobj?.ListBattleNPCID ?? []).Select(CopyGroup).OfType<VoGdBattleNPC>()];
    }

    public VoGdBattleArmy? GetBaseArmyData() => _GameArmyData;
    public VoGdBattleNPC? GetArmyData() => _GameNpcInfo;
    public VoGdBattleBoss? GetBattleBossData() => _mapBossData;

    /// <summary>Copies for one fight.</summary>
    public List<VoGdBattleNPC> GetBossNpcListClone() => [.. _BossNpcList.Select(group => group.Clon())];

    void SetArmy(int eBattleArmyId)
    {
        _GameArmyData = Tables.GetBattleArmyData(eBattleArmyId);
        if (_GameArmyData is not null)
            SetReward(_GameArmyData.EItemTypeID, _GameArmyData.EItemID);
        // The same id finds both the army's row and its group, and either can be missing without
        // the other.
        _GameNpcInfo = CopyGroup(eBattleArmyId);
    }

    void SetBoss(VoGdBattleBoss boss)
    {
        _mapBossData = boss;
        _battleBossData = Tables.GetBossArmy(boss.idx);
        _BossNpcList = [.. (_battleBossData?.listbattleamryid ?? []).Select(CopyGroup).OfType<VoGdBattleNPC>()];
        // Only the first entry of each list counts, so both need at least one.
        SetReward(boss.EItemType[0], boss.EItemID[0]);
    }

    /// <summary>
    /// All three fields are written each time, so nothing of an earlier reward remains; an unknown
    /// item leaves them null.
    /// </summary>
    void SetReward(int type, int id)
    {
        EItemTypeID = type;
        var item = Tables.GetItemData(type, id);
        pItem = item as VoGdPartsItem;
        nItem = pItem is null ? item as VoGdNormalItem : null;
        tItem = item as VoGdTreasureBoxItem;
    }

    /// <summary>A group of its own to fight with: its heroes get their soldiers and the group's values.</summary>
    static VoGdBattleNPC? CopyGroup(int id)
    {
        if (Tables.GetBattleNpcCopy(id) is not { } group)
            return null;
        group.WinCount = 0;
        foreach (var slot in group.ListBattleNPCInfo.Where(slot => slot.EHeroID > 0))
        {
            var hero = Tables.GetHeroData(slot.EHeroID)!;
            slot.FightingSpirit = 0;
            // Level 1 adds nothing: with AddHp 100, SoldierCount 500, SoldierAddCount 20 and level
            // 5 it is 100 + 500 + 20 * 4 = 680.
            slot.MaxSolderCount = slot.CurSolderCount = group.AddHp + hero.SoldierCount + hero.SoldierAddCount * (group.NPCLevel - 1);
            slot.SumNormalAttack = group.AddNormalAttack;
            slot.SumNormalDefence = group.AddNormalDefence;
            slot.SumSkillAttack = group.AddSkillAttack;
            slot.SumSkillDefence = group.AddSkillDefence;
            slot.SumMagicAttack = group.AddMagicAttack;
            slot.SumMagicDefence = group.AddMagicDefence;
            slot.ESoldierTitleID = group.ESoldierTitleID;
            slot.NPCLevel = group.NPCLevel;
        }
        return group;
    }
}
