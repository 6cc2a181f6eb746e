/*
 * Forwards lookups to the table groups that the other part of GameDataManager holds, so that
 * callers need only this one object. Most methods pass their arguments straight on, while some
 * filter a list, join two tables or turn a missing row into a default. GetItemData picks the item
 * table by type: 1 normal, 2 parts, 3 treasure boxes, and null for other types. Results are often
 * the tables' own rows and lists, so callers should treat them as read-only. A nullable result
 * means that a key may have no row, and the caller has to handle that.
 */
namespace Tamberlow.Data;

// One way in to every lookup of the table groups.
public sealed partial class GameDataManager
{
    // Buildings
    public List<VoGdBuilding> GetCreateBuildingData(int val) => _buildingTable.GetCreateBuildingData(val);
    public VoGdBuilding? GetBuilding(int val) => _buildingTable.GetBuilding(val);
    public List<VoGdBuilding> GetAllBuildings() => _buildingTable.GetAllBuildings();
    /// <summary>
    /// Matches the exact level, so it gives what is new at that level and not everything available
    /// by then: a building of level 5 is missing from the answer for 6. FindAll makes a new list,
    /// but the buildings in it are shared.
    /// </summary>
    public List<VoGdBuilding> GetBuildingsUnlocked(int level) => GetAllBuildings().FindAll(b => b.ProductLevel == level);
    /// <summary>
    /// Narrows the same list to buildings that have a sprite name; the length check needs
    /// SpriteName to be non-null.
    /// </summary>
    public List<VoGdBuilding> GetImportantBuildingUnlocked(int level) => GetBuildingsUnlocked(level).FindAll(b => b.SpriteName.Length > 0);
    public int GetBuildingUpgradeCoin(int idx, int level) => _buildingTable.GetBuildingUpgradeCoin(idx, level);
    public int GetBuildingDevTime(int level, int bidx) => _buildingTable.GetBuildingDevTime(level, bidx);
    public VoGdSaveLimit? GetSaveLimitData(int level) => _buildingTable.GetSaveLimitData(level);

    // Taxes, seasons, chat
    public VoGdTaxEvent? GetTaxEventData(int idx) => _taxTable.GetTaxEventData(idx);
    /// <summary>
    /// The same record is returned on each call, so it must not be used as scratch space for one
    /// player's values.
    /// </summary>
    public VoGdTaxTable GetTaxTableData() => _taxTable.GetTaxTableData();
    /// <summary>
    /// GetTaxesADay takes the season's TaxCount from here and counts a season without a row as 0.
    /// </summary>
    public VoGdSeason? GetSessionData(int idx) => _seasonTable.GetSessionData(idx);
    public VoGdTimeLimit? GetTimeLimit(int type) => _chatLimit.GetTimeLimit(type);

    // What a level opens
    public List<VoGdLevelLimit> GetUnlockedFeaturesList(int level) => _levelLimit.GetFeatureLevels().FindAll(f => f.Level == level);
    /// <summary>
    /// Again only what opens at exactly this level, and of that only the features with a sprite
    /// name. An empty list means that there is nothing to show.
    /// </summary>
    public List<VoGdLevelLimit> GetFeaturesUnlocked(int level) => GetUnlockedFeaturesList(level).FindAll(f => f.SpriteName.Length > 0);
    public List<VoGdLevelLimit> GetSights() => _levelLimit.GetFeatureLevels().FindAll(f => f.IsSight);
    /// <summary>
    /// The enum's number is used as the place in the list, not compared with a key. The order of
    /// the rows and the values of FeatureLevelLimit therefore have to stay in step: a row inserted
    /// in the middle shifts every feature after it.
    /// </summary>
    public VoGdLevelLimit? GetFeatureUnlock(FeatureLevelLimit type) => _levelLimit.GetFeatureLevels().At((int)type);
    /// <summary>
    /// A feature without a row counts as level 0. The overload by key does likewise through
    /// DefaultIfEmpty, and otherwise takes the lowest level: features at 12, 5 and 20 under one key
    /// give 5.
    /// </summary>
    public int GetFeatureUnlockLevel(FeatureLevelLimit type) => GetFeatureUnlock(type)?.Level ?? 0;
    /// <summary>A tab opens with the first of its features.</summary>
    public int GetFeatureUnlockLevel(string featureTypeKeyString) =>
        _levelLimit.GetFeatureLevels().Where(f => f.FeatureID == featureTypeKeyString).Select(f => f.Level).DefaultIfEmpty().Min();
    /// <summary>
    /// The level itself is included: a feature of level 10 is open at 10 and closed at 9. Since a
    /// missing row gives 0, such a feature is open from level 0 on.
    /// </summary>
    public bool IsFeatureUnlocked(FeatureLevelLimit type, int level) => level >= GetFeatureUnlockLevel(type);

    // Constants
    public VoGdWorldConfig GetWorldConfig() => _worldConfig.GetWorldConfig();
    /// <summary>
    /// The player settings are taken from entry 0 of their table, and unlike the world settings
    /// they can be null.
    /// </summary>
    public VoGdPlayerConfig? GetPlayerConfig() => _playerConfig.GetPlayerConfig(0);
    /// <summary>Points that end a wait of so many minutes.</summary>
    public int GetCostPointToBuildingUpgrade(int min) => this.GetPriceOfEnd(WaittingTimeType.Build, min * 60).Gold;
    /// <summary>
    /// Takes a pass type, and beyond the number of rows falls back to the last row. GetTaxesADay
    /// asks for type 1 to subtract the base account's share: with a season count of 4, rights of 3
    /// and a base of 1, it gives 4 + 3 - 1 = 6.
    /// </summary>
    public VoGdVIP? GetVIPByLevel(int idx) => _vip.GetVIPByLevel(idx);

    /// <summary>How often taxes can be collected on a day of a season, with the passes that a player has.</summary>
    public int GetTaxesADay(int season, VoGdVIP rights) => (GetSessionData(season)?.TaxCount ?? 0) + rights.MaxTaxCount - (GetVIPByLevel(1)?.MaxTaxCount ?? 0);

    // Layout of popups
    public List<VoUiBuilding> GetBuildingUiList() => _uiConfTable.GetBuildingUiList();
    /// <summary>
    /// Finds the first layout with this idx, or null. The layouts come from the xml in document
    /// order, and the number is not a place in that list.
    /// </summary>
    public VoUiBuilding? GetIdxToBuildingData(int idx) => _uiConfTable.GetIdxToBuildingData(idx);
    /// <summary>
    /// Compares with ObjName exactly, so upper and lower case matter and a name with extra spaces
    /// finds nothing.
    /// </summary>
    public VoUiBuilding? GetObjNameToBuildingData(string str) => _uiConfTable.GetObjNameToBuildingData(str);
    /// <summary>
    /// Looks up the page with this idx, then collects all pages of the same Group in table order,
    /// the page itself included. An unknown idx gives an empty list and not null.
    /// </summary>
    public List<VoUiLargePopup> GetLargeBtnGroupData(int idx, int level) => _uiConfTable.GetButtonGroupData(idx, level);
    /// <summary>
    /// Takes the first page with this idx, whereas the group lookup above starts from the last one;
    /// the two agree as long as an idx is not repeated.
    /// </summary>
    public VoUiLargePopup? GetLargePopConfigData(int idx) => _uiConfTable.GetLargePopConfData(idx);

    // Heroes
    public List<VoGdHero> GetHeroData() => _heroTable.GetHeroData();
    public VoGdHero? GetHeroData(int val) => _heroTable.GetHeroData(val);
    public VoGdHeroExp? GetHeroExpData(int level) => _heroExpTable.GetHeroExpData(level);
    public int GetTotalExp(int level) => _heroExpTable.GetTotalExp(level);
    public int GetCurrentExp(int level) => _heroExpTable.GetCurrentExp(level);
    public int GetCurrentLevel(int exp) => _heroExpTable.GetLevel(exp);
    public List<VoGdEHeroResetStat> GetHeroResetStatData() => _heroResetStat.GetHeroResetStatData();

    // Player titles, armistice, jars
    public DaoGdPlayer GetPlayer() => _player;
    public List<VoGdPlayerTitle> GetPlayerTitleData() => _player.GetPlayerTitle();
    public VoGdPlayerTitle? GetPlayerTitleData(int val) => _player.GetPlayerTitle(val);
    public List<VoGdSuspension> GetSuspensionList() => _player.GetSuspensionList();
    /// <summary>
    /// Searches by idx, so the order of the list does not matter; null means that no entry has this
    /// number.
    /// </summary>
    public VoGdSuspension? GetSuspension(int idx) => GetSuspensionList().Find(s => s.idx == idx);
    public VoGdJarTable? GetEJarTable(int idx) => _player.GetEJarTable(idx);

    // Rewards and prices
    public IEnumerable<VoGdBattlePassReward> GetBattlePassRewards(int season) => _battlePassReward.GetRewardsList().Where(r => r.SeasonID == season);
    /// <summary>
    /// Exposes the whole table object instead of forwarding its methods one by one, so callers
    /// depend on DaoGdAdReward directly. GetBattlePassRewards above is a lazy query: it filters
    /// again each time it is enumerated.
    /// </summary>
    public DaoGdAdReward RewardAd => _rewardAd;
    public DaoGdAttendanceReward RewardAttendance => _rewardAttendance;
    public List<VoGdRoulette> GetRoulette(int level) => _player.GetRoulette(level);
    /// <summary>
    /// The index is the place in the table, counted from 0, and is capped at the last row: with 20
    /// rows, 19 and 50 both give the row at 19. The price thus stops rising at the end of the table
    /// instead of running out.
    /// </summary>
    public VoGdSpendTable? GetSpendData(int idx) => _spendTable.GetSpendData(idx);
    /// <summary>
    /// Counts the rows before the first -1 in AddDevelopTrainingCount and ignores what follows it:
    /// 10, 20, -1, 30 gives 2. A table without -1 counts in full.
    /// </summary>
    public int GetMaxTrainingCount() => _spendTable.GetMaxTrainingCount();
    /// <summary>
    /// The place is grade + 3 * level - 1, so grade 1 of level 0 is row 0, grade 3 of level 0 is
    /// row 2 and grade 1 of level 1 is row 3. Grades have to be 1 to 3: a 4 at level 0 would land
    /// on row 3, which belongs to the next level. Rows must keep this order, as Grade and Level are
    /// not compared.
    /// </summary>
    public VoGdSpendTableAscension? GetAscensionSpendData(int grade, int level) => _spendTable.GetAscensionSpendData(grade, level);

    // Skills
    public List<VoGdSkill> GetSkillData() => _skillTable.GetSkillData();
    /// <summary>
    /// Goes through the index by idx, so it costs no search of the list, unlike GetSkillType; an
    /// unknown idx has to be expected as null.
    /// </summary>
    public VoGdSkill? GetSkillData(int val) => _skillTable.GetSkillData(val);
    public List<VoGdSkillAddEffect> GetSkillAddEffectData() => _skillTable.GetSkillAddEffectData();
    public VoGdSkillAddEffect? GetSkillAddEffectData(int val) => _skillTable.GetSkillAddEffectData(val);
    public VoGdSkillType? GetSkillType(int val) => _skillTypeTable.GetSkillType(val);

    // Soldiers and training
    public List<VoGdSoldier> GetSolderData() => _solderTable.GetSolderData();
    /// <summary>
    /// Rows from VoGdSoldier.FirstBeast (101) on are beasts, and this lookup returns them like any
    /// other; a caller that wants only troops for heroes has to check idx itself.
    /// </summary>
    public VoGdSoldier? GetSolderData(int val) => _solderTable.GetSolderData(val);
    public VoGdSoldierTitle? GetSolderTitleData(int val) => _solderTitleTable.GetSolderTitleData(val);
    /// <summary>
    /// Returns -1 for a level without a row. Check for it before multiplying by a number of
    /// recruits, or 100 recruits would cost -100 food.
    /// </summary>
    public float GetConsumeFood(int level) => _solderTable.GetConsumeFood(level);
    /// <summary>
    /// The key is the Level column and not idx, although the parameter is only called val.
    /// </summary>
    public VoGdTrainingExp? GetTrainingExp(int val) => _trainingExp.GetTrainingExp(val);
    /// <summary>
    /// Also found by Level. VoGdTrainingTime.GetPrice relies on the null for a missing level and
    /// then asks for neither coin nor exploit.
    /// </summary>
    public VoGdTrainingNeedResource? GetTrainingNeedRes(int lv) => _trainingNeedResTable.GetTrainingNeedRes(lv);
    public List<VoGdTrainingTime> GetAllTrainingTimeData() => _trainingTimeTable.GetAllTrainingTimeData();
    public VoGdTrainingTime? GetTrainingTimeData(int val) => _trainingTimeTable.GetTrainingTimeData(val);
    public VoGdTrainingType? GetTrainingTypeData(int val) => _trainingTypeTable.GetTrainingTypeData(val);
    /// <summary>
    /// Gives the complete list of intensities without filtering, so a row with a NeedPoint of 0 is
    /// included; callers that want only those paid with gold have to sort them out.
    /// </summary>
    public List<VoGdTrainingType> GetSpendPointTrainingTypeData() => _trainingTypeTable.GetTrainingTypeData();

    // Market, trade, production
    public int GetMaxTradeValue(int val) => _marketTable.GetMaxTradeValue(val);
    public VoGdExchangeRate? GetRates(int resourceType) => _marketTable.GetRates(resourceType);
    public VoGdDispatchDealer? GetDispatchDealer(int idx) => _dispatchdealer.GetDispatchData(idx);
    /// <summary>
    /// May give null, unlike the overload with a city below. That one takes the last suitable
    /// dealer, so the order of the dealers decides, and Last throws if none suits. A dealer without
    /// items suits every city, because TrueForAll holds for an empty array.
    /// </summary>
    public VoGdDispatchDealer? GetDispatchDealer(int typeId, int level) => _dispatchdealer.GetDispatchData(typeId, level);

    /// <summary>The merchant who comes to a city of this level: of his trade and rank the one with the newest pieces that it may wear.</summary>
    public VoGdDispatchDealer GetDispatchDealer(int typeId, int level, int city) =>
        _dispatchdealer.GetDealers(typeId, level).Last(dealer => IsFor(dealer, city));

    /// <summary>A city of this level may wear all that he finds.</summary>
    public bool IsFor(VoGdDispatchDealer dealer, int city) => Array.TrueForAll(dealer.Items, item => GetPartItemData(item.Id)!.WearLevel <= city);

    public List<VoGdResourceProduct> GetResourceProduct() => _resourceProduct.GetResourceProduct();
    public VoGdResourceProduct? GetResourceProduct(int idx) => _resourceProduct.GetResourceProduct(idx);
    /// <summary>
    /// The level of the trading post is compared with idx, so each level needs a row with its own
    /// number; without one the result is null.
    /// </summary>
    public VoGdTrade? GetTrade(int level) => _trade.GetTrade(level);

    // Formations and research
    public List<VoGdBattleFormaion> GetBattleFormationData() => _battleformation.GetBattleFormationData();
    public VoGdBattleFormaion? GetBattleFormationData(int formationId) => _battleformation.GetBattleFormationData(formationId);
    public List<VoGdBattlePreset> GetBattlePresetList() => _battleformation.GetBattlePresetData();
    public VoGdBattlePreset? GetBattlePresetData(int formationId) => _battleformation.GetBattlePresetData(formationId);
    public DaoGdResearch Research => _research;
    public List<VoGdResearch> GetResearchData() => _research.GetResearchData();
    public VoGdResearch? GetResearchData(int idx) => _research.GetResearchData(idx);
    public List<VoGdResearch> GetResearchDataByLevel(int level) => _research.GetResearchDataByLevel(level);
    public int GetResearchDevExp(int level, int researchIdx) => _research.GetResearchDevExp(level, researchIdx);
    public int GetResearchDevTime(int level, int researchIdx) => _research.GetResearchDevTime(level, researchIdx);

    // Stages and battle
    public List<VoGdBattleCity> GetBattleCity() => _battleinfoTable.GetBattleCity();
    public VoGdBattleCity? GetBattleCity(int val) => _battleinfoTable.GetBattleCity(val);
    public List<VoGdBattleCity> GetNextBattleCities(int eBattleCityId) => _battleinfoTable.GetNextBattleCities(eBattleCityId);
    public List<VoGdBattleCity> GetBackBattleCity(int eBattleCityId) => _battleinfoTable.GetBackBattleCity(eBattleCityId);
    public List<VoGdBattleArmy> GetArmyDatas(int eCityId) => _battleinfoTable.GetArmyDatas(eCityId);
    public VoGdBattleArmy? GetArmyData(int armyIdx) => _battleinfoTable.GetArmyData(armyIdx);
    public VoGdBattleArmy? GetLastArmyData(int eCityId) => _battleinfoTable.GetLastArmyData(eCityId);
    public VoGdBattleArmy? GetBattleArmyData(int idx) => _battleinfoTable.GetBattleArmy(idx);
    public List<VoGdBattleArmy> GetBattleArmyList() => _battleinfoTable.GetBattleArmyList();
    public List<VoGdBattleArmy> GetAllBattleArmayData() => _battleinfoTable.GetAllBattleArmayData();
    public int GetEBattleArmyID(int ebattlecityid, int clearIdx) => _battleinfoTable.GetEBattleArmyID(ebattlecityid, clearIdx);
    public List<VoGdBattleBoss> GetBattleBosses() => _battleinfoTable.GetBattleBosses();
    public VoGdBattleBoss? GetBattleBoss(int val) => _battleinfoTable.GetBattleBoss(val);
    public VoGdBattleBoss? GetBattleBossToCityID(int val) => _battleinfoTable.GetBattleBossToCityID(val);
    public List<VoGdBattleBoss> GetBattleBossesToCityID(int val) => _battleinfoTable.GetBattleBossesToCityID(val);
    public VoGdBossArmy? GetBossArmy(int val) => _battleinfoTable.GetBossArmy(val);
    public List<VoGdBattleNPC> GetBattleNpc() => _battleinfoTable.GetBattleNpc();
    /// <summary>
    /// For callers that want to change the army's values: the row is passed through Clon first. A
    /// missing row stays null, since the clone is only called on a row that was found.
    /// </summary>
    public VoGdBattleNPC? GetBattleNpcCopy(int val) => GetBattleNpcReadonly(val)?.Clon();
    /// <summary>
    /// Skips the Clon step, so the result is for reading only; use GetBattleNpcCopy before changing
    /// anything.
    /// </summary>
    public VoGdBattleNPC? GetBattleNpcReadonly(int val) => _battleinfoTable.GetBattleNpc(val);
    public VoGdBattleConfig? GetBattleConfig() => _battleinfoTable.GetBattleConfig();
    /// <summary>
    /// Uses the size of the difference, so 5 and -5 give the same ratio and the caller must know
    /// which side is ahead. Differences past the table take its last row: with 101 rows, 250 gives
    /// row 100. The value is widened to long before Abs, which would throw for the smallest int.
    /// Without a row the ratio is 1, which leaves damage unchanged.
    /// </summary>
    public float GetStatDamageRatio(int statDiff) => _statDamage.GetDamageRatio(statDiff);
    /// <summary>
    /// Draws nothing by itself: the same s always gives the same number, so the caller has to
    /// advance s. Past the end it starts over, as with 1000 numbers 1003 gives entry 3. A negative
    /// s or an empty table gives 0.
    /// </summary>
    public int GetRandomIntVal(int s) => _rndTable.GetRandomIntVal(s);
    /// <summary>
    /// Scales the same entry by 0.0001, so 2500 becomes 0.25. Calling both methods with one s uses
    /// one and the same roll.
    /// </summary>
    public float GetRandom(int s) => _rndTable.GetRandom(s);

    // Items
    public VoGdItemBase? GetItemData(int type, int idx) => type switch
    {
        1 => GetNormalItemData(idx),
        2 => GetPartItemData(idx),
        3 => GetTreasureBoxItemIData(idx),
        _ => null,
    };
    public VoGdNormalItem? GetNormalItemData(int idx) => _item.GetNormalItemData(idx);
    /// <summary>
    /// IsFor reads WearLevel from this result without a null check, so each item id that a dealer
    /// carries must have a row among the parts.
    /// </summary>
    public VoGdPartsItem? GetPartItemData(int idx) => _item.GetPartItemData(idx);
    public VoGdPartsItem? GetCompositionItem(int idx) => _item.GetCompositionItemData(idx);
    public VoGdTreasureBoxItem? GetTreasureBoxItemIData(int idx) => _item.GetTreasureBoxItemIData(idx);
    public VoGdCashShopItem? GetCashItem(int eitemid) => _item.GetCashItem(eitemid);
    public List<VoGdShopItem> GetShopItemList() => _item.GetShopItemList();
    public VoGdItemStatType? GetEItemStatType(int type) => _item.GetEItemStatType(type);
    public int GetReinforcementPN(int level) => _item.GetReinforcementPN(level);
    public int GetEPartsTypeReinforcemetPN(int epartstypeid, int egradeid) => _item.GetEPartsTypeReinforcemetPN(epartstypeid, egradeid);
    public VoGdSetItem? GetESetItemData(int idx) => _item.GetSetItemData(idx);
    public List<VoGdItemAddAbilityType> GetEItemAbilityTypeData() => _item.GetItemAddAbilityTypeData();
    public VoGdItemAddAbilityType? GetEItemAbilityTypeData(int idx) => _item.GetItemAddAbilityTypeData(idx);
    public int GetAddAbilitySlotCount(int grade) => _item.GetAddAbilitySlotCount(grade);
    public int GetJewelrySlotCnt(int idx) => _item.GetJewelrySlotCnt(idx);
    public VoGdJewelry? GetJewelry(int ejewelryid) => _item.GetJewelry(ejewelryid);
    /// <summary>
    /// Resolves the jewel ids listed for the level one after another and stops at the first whose
    /// stat type matches, so the order of the ids decides between equals. Ids without a row are
    /// passed over, and a level without a list gives null, as does a stat that no jewel has.
    /// </summary>
    public VoGdJewelry? GetJewelry(int Enums_StatType, int level) =>
        _item.GetJewelryByLevel(level)?.Select(id => GetJewelry(id)).FirstOrDefault(j => j?.EItemStatTypeID == Enums_StatType);
    public VoGdJewelryGrade? GetJewelGrade(int grade) => _item.GetJewelGrade(grade);

    // World
    public DaoGdCity GetCities() => _city;
    public VoGdCity? GetCity(int idx) => _city.GetCity(idx);
    public VoGdCityType? GetCityType(int type) => _city.GetCityType(type);
    public VoGdHarbor? GetHarbor(int id) => _harbor.GetHarbor(id);
    public List<VoGdHarbor> GetHarborList() => _harbor.GetHarborList();
    public VoGdHarborNPC? GetHarborNPC(int id) => _harbor.GetHarborNPC(id);

    // Guilds
    public VoGdGuildTitle? GetGuildTitle(int index) => _guild.GetTitle(index);
    public VoGdGuildTitle[] GetGuildTitleList() => _guild.GetTitleList();
    public VoGdGuildResearch? GetGuildTech(int index) => _guild.GetTech(index);
    public List<VoGdGuildResearch> GetGuildTechList() => _guild.GetTechList();
    public VoGdGuildResearchDevelopCoin? GetGuildTechUpgradeInfor(int level) => _guild.GetTechInfor(level);
    public int GetGuildMaxTechLevel(int idx) => _guild.GetMaxTechLevel(idx);
    public VoGdGuildMarkLevel? GetGuildMarkUpgradeInfor(int level) => _guild.GetGuildMarkLevelUp(level);

    // Colonies
    public List<VoGdColonyItem> GetColonyItemAll() => _colony.GetColonyItemAll();
    public VoGdColonyItem? GetColonyItem(int id) => _colony.GetColonyItem(id);
    public VoGdColonyCity? GetColonyCity(int index) => _colony.GetColonyCity(index);
    public VoGdColonyBattle? GetColonyBattle(int tpye) => _colony.GetColonyBattle(tpye);
    public VoGdColonyType? GetColonyCityType(int index) => _colony.GetColonyCityType(index);
    public VoGdColonyConfig GetColonyConfig() => _colony.GetColonyConfig();
    public VoGdPlunderType? GetPlunderType(int id) => _colony.GetPlunderType(id);
    public VoGdExplosive? GetBombData(int index) => _colony.GetBombData(index);
    public VoGdColonyRanking? GetColonyRankRequital(int rank) => _colony.GetColonyRankRequital(rank);
    public List<VoGdMedalShopItem> GetMedalShopItem() => _colony.GetMedalShopItem();

    // Quests, mail, guidance
    public List<VoGdQuest> GetAllEQuest() => _quest.GetAllEQuest();
    /// <summary>The rows of a daily task, each for a range of levels.</summary>
    public IEnumerable<VoGdQuest> GetDailyQuests(int task) => _quest.GetDailyQuests(task);
    public VoGdQuest? GetEQuest(int id) => _quest.GetEQuest(id);
    /// <summary>
    /// The season number serves as the key of the event, so a season has at most one event here:
    /// the first row with that idx, or null.
    /// </summary>
    public VoGdSeasonEvent? GetSeasonEvent(int season) => _seasonTable.Events.Find(e => e.idx == season);
    public VoGdSenateQuest? GetSenateQuest(int id) => _quest.GetSenateQuest(id);
    public VoGdQuestConfig GetQuestConfig() => _quest.GetQuestConfig();
    public VoGdMainQuest? GetMainQuest(int id) => _quest.GetMainQuest(id);
    /// <summary>
    /// The tables know nothing of a player's progress; the caller supplies it through isClaimed,
    /// which answers for a given quest whether it is claimed.
    /// </summary>
    public bool IsItsTurn(VoGdQuest quest, Func<VoGdQuest, bool> isClaimed) => _quest.IsItsTurn(quest, isClaimed);
    public VoGdMailEventType? GetMailEventType(int id) => _mail.GetMailEventType(id);
    public string? GetMailTitle(int id) => _mail.GetMailTitle(id);
    public string? GetMailDesc(int id) => _mail.GetMailDesc(id);
    public List<VoGdTutorial> GetAllTutorial() => _tutorial.GetAllTutoData();
    /// <summary>
    /// Finds a step by its id and not by saveId, which is -1 for steps that are not saved and so
    /// cannot tell them apart.
    /// </summary>
    public VoGdTutorial? Tutorial(int val) => _tutorial.GetTuto(val);
    public List<VoGdHelp> RootHelps() => _help.GetRootHelps();
    public VoGdHelp? Help(string fullkeyPath) => _help.GetHelp(fullkeyPath);

    // Events and the arena
    public int GetSummerEventCitySize() => _summerEvent.GetSummerEventCitySize();
    /// <summary>
    /// One record for the whole event, never a list, so its prices and waiting times are the same
    /// object for all callers.
    /// </summary>
    public VoGdSummerEventConfig GetSummerEventConfig() => _summerEvent.GetSummerEventConig();
    /// <summary>
    /// This is the table's own list. Sorting or removing isles in it would change what
    /// GetSummerEventCitySize and the lookup by id find, so copy it before rearranging.
    /// </summary>
    public List<VoGdSummerEventCity> GetSummerEventCity() => _summerEvent.GetSummerEventCity();
    /// <summary>
    /// Searches by idx, the number that an isle's Neighbours hold as well, so a neighbour's number
    /// can be passed in directly. The result is null if no isle has it.
    /// </summary>
    public VoGdSummerEventCity? GetSummerEventCity(int id) => _summerEvent.GetSummerEventCity(id);
    public VoGdColosseumConfig ArenaConfig() => _arena.GetArenaConfig();
    public List<VoGdColosseumRequital> ArenaRequital() => _arena.GetArenaRequital();
    public VoGdColosseumRequital? LastArenaRequital() => _arena.LastArenaRequital();
    public List<VoGdColosseumItem> ArenaItemList() => _arena.GetArenaItemList();
    public VoGdColosseumItem? ArenaItem(int idx) => _arena.GetArenaItem(idx);
    public List<VoGdColosseumShopItem> ArenaShop() => _arena.GetArenaShop();
    public List<VoGdColosseumRequitalType> ArenaRequitalType() => _arena.GetArenaRequitalType();
    public List<VoGdColosseumReturnType> ArenaReturn() => _arena.GetArenaReturn();

    // The shipyard
    public VoGdArtisan? GetEArtisan(int id) => _workShop.GetArtisan(id);
    /// <summary>
    /// The key is the ship's idx and not its Level, and an id without a row gives null, as with the
    /// other two lookups of the yard.
    /// </summary>
    public VoGdShip? GetEShip(int id) => _workShop.GetShip(id);
    public VoGdShipWorkerSkillType? GetShipWorkerSkillType(int id) => _workShop.GetWorkerSkillType(id);
}
