/*
 * Holds the account values that the rest of the game reads: identity, level, resources, limits,
 * daily counters and market prices. They sit mainly in _player and _market, with getters to read
 * them and Update methods to store what callers bring. Where screens must follow a value, the
 * method stores it first and then raises an event through the shared dispatcher. Limits and slot
 * prices combine stored values with the row from Tables.GetVIPByLevel. The pass flags and timed
 * values of the other half of this class share the same _player object.
 */
namespace Tamberlow.Data;

/// <summary>The player's own account: who it is, what it has, and what it has used up today.</summary>
public sealed partial class DaoUdPlayer : DaoUdBase
{
    /// <summary>
    /// The item id under which GetExpBook and UpdateExpBook reach the player's item store.
    /// </summary>
    public const int ExperienceBook = 1006;

    public VoUdPlayer _player = new();
    public VoUdMarket _market = new();

    /// <summary>The most military command before what the passes add.</summary>
    public int MaxMilitaryCommand;
    /// <summary>
    /// Kept here and not in _player, unlike the other currencies, so code that works on _player
    /// alone does not see it.
    /// </summary>
    public int p2ePoint;

    /// <summary>Earned today, looted today, exchanged this week.</summary>
    [Daily] public int p2ePointToday, p2ePointLooted;
    public int p2ePointExchanged;

    public int _battleNpcClearId;
    public BattleNpcData? _BattleArmy;

    public VoUdPlayer Player => _player;

    /// <summary>
    /// Fetched on each use and not kept, and used by both halves of the class.
    /// </summary>
    static NetworkEventDispatcher Events => NetworkEventDispatcher.GetInstance();

    public double GetOwnerPlayerID() => _player.OwnerPlayerID;
    public void UpdateOwnerPlayerID(double id) => _player.OwnerPlayerID = id;
    public string GetNickName() => _player.NickName;

    public void UpdateNickName(string name)
    {
        _player.NickName = name;
        // Reported on every call, even when the name is the same, so this method is more than a
        // plain setter.
        FirebaseManager.Instance.UserLoggedIn(name);
    }

    public string GetMessge() => _player.Msg;
    public void UpdateMessge(string msg) => _player.Msg = msg;

    public int GetECityId() => _player.ECityID;
    public void UpdateECityID(int id) => _player.ECityID = id;
    public int GetCurrentPageIndex() => _player.PageIndex;
    public void UpdatePageIndex(int page) => _player.PageIndex = page;
    public int GetCurrentPositionIndex() => _player.EObjectPositionID;
    public void UpdateEObjectPositionID(int id) => _player.EObjectPositionID = id;
    public int GetECountryTypeID() => _player.ECountryTypeID;
    public void UpdateECountryTypeID(int id) => _player.ECountryTypeID = id;
    public int GetCityLoyalty() => _player.CityLoyalty;
    public void UpdateCityLoyalty(int loyalty) => _player.CityLoyalty = loyalty;

    public int GetEPlayerTitleID() => _player.EPlayerTitleID;
    public void UpdateEPlayerTitleID(int id) => _player.EPlayerTitleID = id;
    /// <summary>
    /// Looked up anew on each call, so it follows a changed title id at once. The result can be
    /// null, and callers have to allow for that as GetMaxRecruitHeroCount does.
    /// </summary>
    public VoGdPlayerTitle? GetPlayerTitle() => Tables.GetPlayerTitleData(_player.EPlayerTitleID);

    /// <summary>
    /// GetEVIPID does not return this number; it counts the pass flags, so storing a value here
    /// does not change its result.
    /// </summary>
    public void UpdateEVIPID(int id) => _player.EVIPID = id;

    /// <summary>The number of season passes owned.</summary>
    public int GetEVIPID() => (korvantPass ? 1 : 0) + (p2ePass ? 1 : 0);

    public int GetLevel() => _player.Level;

    /// <summary>With <paramref name="trigger"/> set, a new level is announced with what it opens.</summary>
    public void UpdateLevel(int v, int trigger)
    {
        // Compared before the store, since afterwards the old level is gone.
        var changed = _player.Level != v;
        // Level 0 means that no level has been stored yet. The first one, such as 0 to 12 at
        // loading, is therefore not reported as a level gained, while 12 to 13 is.
        if (changed && _player.Level != 0)
            AnalyticsEvent.PlayerLevel(v);
        _player.Level = v;
        // Has to follow the store, because AnnounceLevel reads the level from _player. Unlike the
        // analytics, it also runs for a change from 0 when the trigger is set.
        if (changed && trigger != 0)
            AnnounceLevel();
        // Runs on every call, changed or not, so the custom data is filled from the first load on.
        FirebaseManager.Instance.SetCustomData("PlayerLevel", $"{v}");
    }

    void AnnounceLevel()
    {
        Events.UpdateUserLevelAction(_player.Level);
        // When the check answers true, the new level is only marked in GameConfig and TellNewLevel
        // is not called. Otherwise the controller tells of it, provided one exists.
        if (TutorialChecker.CheckStartAny())
            GameConfig.GetInstance().IsBuildingUpgraded = true;
        else
            VMController.GetInstance()?.TellNewLevel();
    }

    public int GetFood() => _player.Food;
    public int GetMaxFood() => _player.MaxFood;
    public int GetCoin() => _player.Coin;
    public int GetMaxCoin() => _player.MaxCoin;
    public int GetSoldierCount() => _player.SoldierCount;
    public int GetMaxSolderCount() => _player.MaxSoldierCount;
    public int GetExploit() => _player.Exploit;
    public int GetFame() => _player.Fame;
    public int GetOldFame() => _player.OldFame;
    public int GetPoint() => _player.Point;
    public int GetFreePoint() => _player.FreePoint;
    public int GetP2EPoint() => p2ePoint;
    public int GetMilitaryCommand() => _player.MilitaryCommand;

    /// <summary>
    /// An amount equal to the stored one returns early, so screens are not refreshed for nothing.
    /// UpdateCoin and UpdateExploit work the same way.
    /// </summary>
    public void UpdateFood(int v)
    {
        if (v == _player.Food)
            return;
        _player.Food = v;
        Events.UpdateFoodUpdateAction(v);
    }

    public void UpdateCoin(int v)
    {
        if (v == _player.Coin)
            return;
        _player.Coin = v;
        Events.UpdateCoinUpdateAction(v);
    }

    public void UpdateExploit(int v)
    {
        if (v == _player.Exploit)
            return;
        _player.Exploit = v;
        Events.UpdateExploitAction(v);
    }

    /// <summary>What is left of points that were paid for. Whatever else brings points gives them.</summary>
    public int BoughtPoint { get; set; }

    /// <summary>Points that were given are spent before those that were bought.</summary>
    public void UpdatePoint(int v)
    {
        // An unchanged total ends here, before the split into bought and free points is worked out
        // again. A purchase therefore has to raise BoughtPoint before the new total comes in;
        // otherwise its points are counted as free.
        if (v == _player.Point)
            return;
        // Bought points only shrink once the free ones are gone. With 100 points of which 30 are
        // bought, a new total of 50 leaves 30 bought and 20 free, and a total of 20 leaves 20
        // bought and 0 free. Capping first keeps FreePoint from falling below zero.
        BoughtPoint = Math.Min(BoughtPoint, v);
        _player.Point = v;
        _player.FreePoint = v - BoughtPoint;
        Events.UpdatePointAction(v);
    }

    public void AddFood(int d)
    {
        _player.Food += d;
        Events.UpdateFoodUpdateAction(d);
    }

    public void AddCoin(int d)
    {
        _player.Coin += d;
        Events.UpdateCoinUpdateAction(d);
    }

    public void AddExploit(int d)
    {
        _player.Exploit += d;
        Events.UpdateExploitAction(d);
    }

    public void AddPoint(int d)
    {
        _player.Point += d;
        Events.UpdatePointAction(d);
    }

    public void ReducePoint(int d)
    {
        _player.Point -= d;
        Events.UpdatePointAction(d);
    }

    /// <summary>
    /// Sets the free share alone. The next UpdatePoint with a different total overwrites it with
    /// the total less BoughtPoint.
    /// </summary>
    public void UpdateFreePoint(int v) => _player.FreePoint = v;

    public void UpdateFame(int v)
    {
        // The old value is kept for the event, which carries both: AddFame(30) on a fame of 120
        // reports 120 and 150. It is raised even when nothing has changed. OldFame is a separate
        // value that only UpdateOldFame sets here.
        var old = _player.Fame;
        _player.Fame = v;
        PlayerEventDispatcher.GetInstance().FameUpdatedAction(old, v);
    }

    public void AddFame(int d) => UpdateFame(_player.Fame + d);
    public void UpdateOldFame(int v) => _player.OldFame = v;

    /// <summary>
    /// Raises the event on every call, even for the same value, unlike food and coin.
    /// </summary>
    public void UpdateMilitaryCommand(int v)
    {
        _player.MilitaryCommand = v;
        Events.UpdateCommendAction(v);
    }

    /// <summary>
    /// Goes through UpdateMilitaryCommand, so listeners get the new total: 40 and 5 more report 45.
    /// </summary>
    public void AddMilitaryCommand(int d) => UpdateMilitaryCommand(_player.MilitaryCommand + d);
    /// <summary>
    /// MaxMilitaryCommand is only the base, so a check against the limit has to use this method and
    /// not the field.
    /// </summary>
    public int GetMaxMilitaryCommand() => MaxMilitaryCommand + Tables.GetVIPByLevel().MaxBuyMilitaryCommand;

    public void UpdateSoldierCount(int v)
    {
        _player.SoldierCount = v;
        Events.UpdateSolderAction(v);
    }

    /// <summary>
    /// This event carries no value, nor do those for food and soldier limits. Listeners have to
    /// read the limit back, which is why it is stored first.
    /// </summary>
    public void UpdateMaxCoin(int v)
    {
        _player.MaxCoin = v;
        Events.UpdateMaxCoinUpdateAction();
    }

    public void UpdateMaxFood(int v)
    {
        _player.MaxFood = v;
        Events.UpdateMaxFoodUpdateAction();
    }

    public void UpdateMaxSoldierCount(int v)
    {
        _player.MaxSoldierCount = v;
        Events.UpdateMaxSolderAction();
    }

    public void UpdateP2EPoint(int v)
    {
        p2ePoint = v;
        Events.UpdateP2EPointUpdateAction(v);
    }

    /// <summary>
    /// A limit of 0 in the table means no limit and becomes int.MaxValue, so callers can compare
    /// without a special case: 500 stays 500, while 0 never stops anyone.
    /// </summary>
    public int GetP2EMaxLimit() => Tables.GetVIPByLevel().MaxP2EPoint is var limit and not 0 ? limit : int.MaxValue;
    public int GetTodayP2EPoint() => p2ePointToday;
    public void SetTodayP2EPoint(int v) => p2ePointToday = v;
    public int GetLootingP2EPoint() => p2ePointLooted;
    public void SetLootingP2EPoint(int v) => p2ePointLooted = v;
    public int GetExchangeNFTPoint() => p2ePointExchanged;
    public void SetExchangeNFTPoint(int v) => p2ePointExchanged = v;

    public int GetCurDevelopBuildingCount() => _player.CurDevelopBuildingCount;
    public void UpdateCurDevelopBuildingCount(int count) => _player.CurDevelopBuildingCount = count;
    public int GetMaxDevelopBuildingCount() => _player.MaxDevelopBuildingCount;
    public void UpdateMaxDevelopBuildingCount(int count) => _player.MaxDevelopBuildingCount = count;

    /// <summary>
    /// Counts the heroes in training again before answering, so a number stored through
    /// UpdateCurHeroTrainingCount(int) lasts only until the next call of this getter.
    /// </summary>
    public int GetCurHeroTrainingCount()
    {
        UpdateCurHeroTrainingCount();
        return _player.CurHeroTrainingCount;
    }

    public void UpdateCurHeroTrainingCount() => UpdateCurHeroTrainingCount(User.Hero.GetCountTrainHero());
    public void UpdateCurHeroTrainingCount(int count) => _player.CurHeroTrainingCount = count;
    public int GetMaxHeroTrainingCount() => _player.MaxHeroTrainingCount;
    public void UpdateMaxHeroTrainingCount(int count) => _player.MaxHeroTrainingCount = count;
    public void UpdateTrainingBoostCount(int count) => _player.CurrentTrainingBoostUsed = count;

    /// <summary>
    /// Any addTitle other than 0 adds the heroes of the current title; a title that is not in the
    /// table adds none. A base of 20 and a title worth 3 give 23.
    /// </summary>
    public int GetMaxRecruitHeroCount(int addTitle) =>
        _player.MaxRecruitHeroCount + (addTitle != 0 ? GetPlayerTitle()?.HeroCount ?? 0 : 0);

    public void UpdateMaxRecruitHeroCount(int count) => _player.MaxRecruitHeroCount = count;

    /// <summary>
    /// Without a row for the next slot the price is null, which Price turns into -1, as it does
    /// with a price of 0. Callers must test for -1 before charging or showing it. The three prices
    /// below follow the same rule.
    /// </summary>
    public int GetAddBuildingCountPointPrice() => Price(GetBuildingSlotSpend()?.AddDevelopBuildingCount);
    public int GetAddBuildingCountCoinPrice() => Price(GetBuildingSlotSpend()?.AddDevelopBuildingCountCoin);
    public int GetAddTrainingCountPointPrice() => Price(GetTrainingSlotSpend()?.AddDevelopTrainingCount);
    public int GetAddTrainingCountCoinPrice() => Price(GetTrainingSlotSpend()?.AddDevelopTrainingCountCoin);

    /// <summary>
    /// The slots that the VIP row grants are taken off first, so that they do not push the player
    /// to a later price. With a maximum of 4 of which 1 is granted, the row is looked up for 3.
    /// </summary>
    VoGdSpendTable? GetBuildingSlotSpend() => Tables.GetNextBuilders(_player.MaxDevelopBuildingCount - Tables.GetVIPByLevel().BuildingProgressCount);
    /// <summary>
    /// Same reckoning as for building slots, with the training numbers.
    /// </summary>
    VoGdSpendTable? GetTrainingSlotSpend() => Tables.GetNextTrainers(_player.MaxHeroTrainingCount - Tables.GetVIPByLevel().TrainingProgressCount);

    /// <summary>-1 for what cannot be bought.</summary>
    static int Price(int? price) => price is > 0 ? price.Value : -1;

    public int GetESeasonID() => _player.ESeasonID;
    public bool IsWinter => _player.ESeasonID == (int)SeasonIdx.Winter;
    public bool IsAutumn => _player.ESeasonID == (int)SeasonIdx.Fall;

    public void UpdateESeasonID(int v)
    {
        // Both ends are included. Any other number is reported and the season before it stays, so
        // IsWinter, IsAutumn and ResetGameBuff go on with a known season.
        if (v is >= (int)SeasonIdx.Spring and <= (int)SeasonIdx.Winter)
            _player.ESeasonID = v;
        else
            FirebaseManager.Instance.SendException($"UpdateESeasonID {v} out of bound");
    }

    public int GetETempSeasonID() => _player.ETempSeasonID;
    /// <summary>
    /// Stored without the range check of UpdateESeasonID, so readers cannot count on a known season
    /// here.
    /// </summary>
    public void UpdateETempSeasonID(int v) => _player.ETempSeasonID = v;

    public int GetEBattleCityID() => _player.EBattleCityID;
    public void UpdateEBattleCityID(int id) => _player.EBattleCityID = id;
    public int GetLastCBattleID() => _player.LastBattleCityID;
    public void UpdateLastCBattleID(int id) => _player.LastBattleCityID = id;
    public int GetLastBattleArmyID() => _player.LastBattleArmyID;
    public void UpdateLastBattleArmyID(int id) => _player.LastBattleArmyID = id;
    public int GetDayBattleCount() => _player.DayBattleCount;
    public void UpdateDayBattleCount(int count) => _player.DayBattleCount = count;
    public int GetDayForceBattleCount() => _player.DayForceBattleCount;
    public void UpdateDayForceBattleCount(int count) => _player.DayForceBattleCount = count;
    public int GetBattleNpcClearId() => _battleNpcClearId;
    public void UpdatetBattleNpcClearId(int id) => _battleNpcClearId = id;
    public BattleNpcData? GetPlayBattleEArmyData() => _BattleArmy;
    public void SetPlayBattleEArmyData(BattleNpcData? army) => _BattleArmy = army;

    public int GetTutorialIndex() => _player.TutorialIndex;
    public void UpdateTutorialIndex(int index) => _player.TutorialIndex = index;
    public int GetTutorialChar() => _player.TutorialChar;
    public void UpdateTutorialChar(int id) => _player.TutorialChar = id;

    public void UpdateHostilityValue1(int v) => _player.HostilityValue1 = v;
    public void UpdateHostilityValue2(int v) => _player.HostilityValue2 = v;
    public void UpdateHostilityValue3(int v) => _player.HostilityValue3 = v;
    public void UpdateEHostilityID1(int id) => _player.EHostilityID1 = id;
    public void UpdateEHostilityID2(int id) => _player.EHostilityID2 = id;
    public void UpdateEHostilityID3(int id) => _player.EHostilityID3 = id;

    public int GetTreasureBox() => _player.TreasureBox;
    public void UpdateTreasureBox(int count) => _player.TreasureBox = count;
    public int GetTreasureBoxBuyCount() => _player.TreasureBoxBuyCount;
    public void UpdateTreasureBoxBuyCount(int count) => _player.TreasureBoxBuyCount = count;
    public int GetOffering() => _player.Offering;
    public void UpdateOffering(int count) => _player.Offering = count;
    public int GetHighOffering() => _player.HighOffering;
    public void UpdateHighOffering(int count) => _player.HighOffering = count;
    public int GetMCBuyCount() => _player.MCBuyCount;
    public void UpdateMCBuyCount(int count) => _player.MCBuyCount = count;
    public int GetFreeResetHeroStat() => _player.FreeResetHeroStat;
    public void UpdateFreeResetHeroStat(int count) => _player.FreeResetHeroStat = count;
    public int GetItemResetCount() => _player.ItemResetCount;
    public void UpdateItemResetCount(int count) => _player.ItemResetCount = count;
    public int GetDayBanquetCount() => _player.DayBanquetCount;
    public void UpdateDayBanquet(int count) => _player.DayBanquetCount = count;
    public void UpdatePushOption(int option) => _player.PushOption = option;
    public double GetSumPoint() => _player.SumPoint;
    public void UpdateSumPoint(double point) => _player.SumPoint = point;
    public bool GetFirstPurchase() => _player.bFirstPurchase;
    public void UpdateFirstPurchase(bool isFirst) => _player.bFirstPurchase = isFirst;

    /// <summary>
    /// The books are counted among the items and not in _player, so a change made through the item
    /// store shows here at once.
    /// </summary>
    public int GetExpBook() => User.Item.GetCount(ExperienceBook);
    public void UpdateExpBook(int v) => User.Item.SetCount(ExperienceBook, v);

    public void UpdateAwakeningCount(int a, int b, int c)
    {
        _player.AAwakeningItem = a;
        _player.BAwakeningItem = b;
        _player.CAwakeningItem = c;
    }

    /// <summary>How much the player has of insignia, wine or bread.</summary>
    public int GetAwakeningCount(AllResourceType kind) => kind switch
    {
        AllResourceType.AwakenA => _player.AAwakeningItem,
        AllResourceType.AwakenB => _player.BAwakeningItem,
        _ => _player.CAwakeningItem,
    };

    public int GetAwakeningCount_A() => _player.AAwakeningItem;
    public void UpdateAwakeningCount_A(int count) => _player.AAwakeningItem = count;
    public int GetAwakeningCount_B() => _player.BAwakeningItem;
    public void UpdateAwakeningCount_B(int count) => _player.BAwakeningItem = count;
    public int GetAwakeningCount_C() => _player.CAwakeningItem;
    public void UpdateAwakeningCount_C(int count) => _player.CAwakeningItem = count;

    public double GetPrevPrices() => _market.PrevPrice;
    public double GetCurrentPrices() => _market.CurrentPrice;

    /// <summary>
    /// Both prices come from the caller. The current one is not moved to PrevPrice by itself, so a
    /// caller has to pass the two that belong together.
    /// </summary>
    public void UpdatePrices(double prev, double current)
    {
        _market.PrevPrice = prev;
        _market.CurrentPrice = current;
    }

    public int GetTradeValue() => _market.TradeValue;
    public void UpdateTradeValue(int v) => _market.TradeValue = v;
}
