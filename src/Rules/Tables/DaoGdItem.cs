/*
 * Loads the item tables when DaoGdItem is built and answers lookups from memory. The constructor
 * reads them in turn, and shop offers are joined there to equipment that is already loaded.
 * Afterwards ids lead from table to table: a box names groups, a group lists rewards, and a grade
 * gives slot counts. A lookup that finds nothing returns null, 0 or -1, depending on the method.
 * Getters such as GetShopItemList hand out the loaded list itself, so a change by one caller is
 * seen by the others.
 */
namespace Tamberlow.Data;

/// <summary>What a set grants from 2, 3 and 5 worn pieces.</summary>
public sealed class VoGdSetItem
{
    public int idx;
    [Text] public string Name = "";
    /// <summary>
    /// The number in a name is the count of worn pieces and ties an ability to its amount:
    /// EItemAddAbilityTypeID3 goes with AddValue3.
    /// </summary>
    [RowOf("eitemaddabilitytype.csv")] public int EItemAddAbilityTypeID2, EItemAddAbilityTypeID3, EItemAddAbilityTypeID5;
    public double AddValue2, AddValue3, AddValue5;
}

/// <summary>Equipment that coin buys.</summary>
public sealed class VoGdShopItem
{
    public int idx, Level, EItemTypeID;
    [ItemOf("EItemTypeID")] public int EItemID;
    public int ShowBuildingLevel, NeedCoin;

    /// <summary>
    /// Filled while DaoGdItem reads the shop table; null when GetPartItemData finds no equipment
    /// for EItemID.
    /// </summary>
    public VoGdPartsItem? PartsItem { get; set; }
}

/// <summary>An item that points buy.</summary>
public sealed class VoGdCashShopItem
{
    public int idx, Level, EItemTypeID;
    [ItemOf("EItemTypeID")] public int EItemID;
    public int DayLimitCount, NeedPoint, EVIPID;
}

public sealed class VoGdDailyLoginBonus
{
    public int idx, type, reward_type;
    [ItemOf("reward_type")] public int reward_id;
    public int reward_num;
}

/// <summary>The item catalogue.</summary>
public sealed class DaoGdItem
{
    readonly List<VoGdCashShopItem> _cashShopItemList;
    readonly List<VoGdItemStatType> _itemstattypeList;
    readonly List<VoGdNormalItem> _normalItemList;
    readonly RowsById<VoGdPartsItem> _partsItems;
    readonly List<VoGdPartsType> _partstypeList;
    readonly List<VoGdReinforcement> _reinforcementList;
    readonly List<VoGdTreasureBoxItem> _treasureBoxItemList;
    /// <summary>
    /// Keyed by GroupID, the number by which a box refers to its groups in GroupId.
    /// </summary>
    readonly Dictionary<int, List<VoGdTreasureBoxItemGroup>> _treasureBoxItemGroupList;
    readonly Dictionary<int, List<VoGdDailyLoginBonus>> _dailyLoginBonusDict;
    readonly List<VoGdShopItem> _shopItemList;
    readonly List<VoGdItemGrade> _itemGradeList;
    readonly Dictionary<int, VoGdJewelry> _jewelryDict;
    readonly Dictionary<int, List<int>> _jewelryDictByLevel;
    readonly List<VoGdJewelryGrade> _jewelryGradeList;
    readonly List<VoGdSetItem> _setItemList;
    readonly List<VoGdItemAddAbilityType> _addAbilityTypeList;

    public DaoGdItem(TableSource tables)
    {
        _cashShopItemList = tables.Rows<VoGdCashShopItem>("ecashshopitem.csv");
        _itemstattypeList = tables.Rows<VoGdItemStatType>("eitemstattype.csv");
        _normalItemList = tables.Rows<VoGdNormalItem>("enormalitem.csv");
        // The callback fills ItemDesc from the column Desc, which has another name than the field.
        _partsItems = new(tables.Rows<VoGdPartsItem>("epartsitem.csv", (part, csv) => part.ItemDesc = csv.GetString("Desc")), part => part.idx);
        _partstypeList = tables.Rows<VoGdPartsType>("epartstype.csv");
        _reinforcementList = tables.Rows<VoGdReinforcement>("ereinforcement.csv");
        _treasureBoxItemList = tables.Rows<VoGdTreasureBoxItem>("eboxitem.csv");
        _treasureBoxItemGroupList = tables.Rows<VoGdTreasureBoxItemGroup>("eboxitemgroup.csv").GroupsBy(g => g.GroupID);
        _dailyLoginBonusDict = tables.Rows<VoGdDailyLoginBonus>("eloginbonus.csv").GroupsBy(b => b.type);
        // Must come after _partsItems is set, because the callback looks up the equipment of each
        // offer; any earlier, that field would still be null and the lookup would throw.
        _shopItemList = tables.Rows<VoGdShopItem>("eshopitem.csv", (offer, _) => offer.PartsItem = GetPartItemData(offer.EItemID));
        _itemGradeList = tables.Rows<VoGdItemGrade>("eitemgrade.csv");
        // Kept in a local because two indexes are built from the same rows: one from id to jewel,
        // and one from level to ids in table order.
        var jewels = tables.Rows<VoGdJewelry>("ejewelry.csv");
        _jewelryDict = jewels.ByKey(j => j.idx);
        _jewelryDictByLevel = jewels.GroupBy(j => j.Level).ToDictionary(level => level.Key, level => level.Select(j => j.idx).ToList());
        _jewelryGradeList = tables.Rows<VoGdJewelryGrade>("ejewelrygrade.csv");
        _setItemList = tables.Rows<VoGdSetItem>("esetitem.csv");
        _addAbilityTypeList = tables.Rows<VoGdItemAddAbilityType>("eitemaddabilitytype.csv");
    }

    /// <summary>All that lies in the bag and is not worn.</summary>
    public IEnumerable<VoGdItemBase> GetGoodsAndBoxes() => [.. _normalItemList, .. _treasureBoxItemList];

    public VoGdNormalItem? GetNormalItemData(int idx) => _normalItemList.Find(i => i.idx == idx);
    public List<VoGdPartsItem> GetPartItemData() => _partsItems.All;
    public VoGdPartsItem? GetPartItemData(int idx) => _partsItems[idx];
    /// <summary>The piece of which the part is made.</summary>
    public VoGdPartsItem? GetCompositionItemData(int idx) => _partsItems.All.Find(p => p.CompositionEItemID == idx);
    public VoGdItemStatType? GetEItemStatType(int type) => _itemstattypeList.Find(t => t.idx == type);
    public List<VoGdItemAddAbilityType> GetItemAddAbilityTypeData() => _addAbilityTypeList;
    public VoGdItemAddAbilityType? GetItemAddAbilityTypeData(int idx) => _addAbilityTypeList.Find(t => t.idx == idx);

    /// <summary>
    /// A level below 1 takes the first row instead of looking for a match. From 1 on, the level
    /// needs a row of its own, or the result is -1.
    /// </summary>
    public int GetReinforcementPN(int level) =>
        (level < 1 ? _reinforcementList.FirstOrDefault() : _reinforcementList.Find(r => r.Level == level))?.PNValue ?? -1;

    /// <summary>
    /// The grade is a zero-based place in _listgrade: with five entries, 0 to 4 give a value. A
    /// grade of 5, a negative one, an unknown type or a type without a list gives -1.
    /// </summary>
    public int GetEPartsTypeReinforcemetPN(int epartstypeid, int egradeid) =>
        _partstypeList.Find(t => t.idx == epartstypeid)?._listgrade is { } grades && egradeid >= 0 && egradeid < grades.Length ? grades[egradeid] : -1;

    /// <summary>
    /// Goes by place in the list and not by idx, so the order of rows in eitemgrade.csv counts.
    /// Both slot counts below depend on this and turn a missing grade into 0 slots.
    /// </summary>
    public VoGdItemGrade? GetItemGradeData(int itemgrade) => _itemGradeList.At(itemgrade);
    public int GetAddAbilitySlotCount(int grade) => GetItemGradeData(grade)?.AddAbilityCount ?? 0;
    public int GetJewelrySlotCnt(int idx) => GetItemGradeData(idx)?.OpenJewelrySlot ?? 0;

    public VoGdJewelry? GetJewelry(int ejewelryid) => _jewelryDict.GetValueOrDefault(ejewelryid);
    /// <summary>
    /// A level without jewels gives null, not an empty list.
    /// </summary>
    public List<int>? GetJewelryByLevel(int level) => _jewelryDictByLevel.GetValueOrDefault(level);
    public Dictionary<int, VoGdJewelry> GetJewelryList() => _jewelryDict;
    public VoGdJewelryGrade? GetJewelGrade(int grade) => _jewelryGradeList.Find(g => g.idx == grade);
    public VoGdSetItem? GetSetItemData(int idx) => _setItemList.Find(s => s.idx == idx);

    public VoGdTreasureBoxItem? GetTreasureBoxItemIData(int idx) => _treasureBoxItemList.Find(b => b.idx == idx);
    /// <summary>
    /// An unknown group gives null, which FindBoxWith takes as not holding the thing it seeks.
    /// </summary>
    public List<VoGdTreasureBoxItemGroup>? GetItemGroupByIndex(int id) => _treasureBoxItemGroupList.GetValueOrDefault(id);

    /// <summary>The first box in which a thing may lie.</summary>
    public VoGdTreasureBoxItem? FindBoxWith(int type, int id) => _treasureBoxItemList.Find(box =>
        box.GroupId.Any(group => GetItemGroupByIndex(group)?.Exists(thing => thing.RewardType == type && thing.RewardID == id) == true));

    public List<VoGdShopItem> GetShopItemList() => _shopItemList;
    /// <summary>
    /// Searches by the item sold and not by the offer's idx; when several offers sell it, the first
    /// in the table is returned.
    /// </summary>
    public VoGdCashShopItem? GetCashItem(int eitemid) => _cashShopItemList.Find(i => i.EItemID == eitemid);
    /// <summary>
    /// Just the first row of the type counts, and only its reward id is returned, without kind or
    /// number; -1 means that the type has no rows.
    /// </summary>
    public int GetDailyLoginBonusData(int type) => _dailyLoginBonusDict.GetValueOrDefault(type)?[0].reward_id ?? -1;
}
