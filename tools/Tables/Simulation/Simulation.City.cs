/*
 * Keeps the economy of a simulated player in plain counters and dictionaries that the whole class
 * shares. Moves such as Build, Collect and Study check limits and purse first; on false they leave
 * the state as it was, on true they have paid and booked the result. Build only notes in works
 * when a level will be ready, and Finish raises it once that minute has come. Did counts what was
 * done, IsDone holds those counts against the quests, and ClaimQuests pays out through Earn, Feed
 * and Receive.
 */
namespace Tamberlow.Tables;

// The city: buildings, taxes, the market, research, titles and quests.
public sealed partial class Simulation
{
    /// <summary>
    /// Keys into buildings; they must agree with the Idx values of the game's building table.
    /// </summary>
    const int CityHall = 1, Bank = 3, Storehouse = 9, Laboratory = 10, Market = 11, Barracks = 13, Armoury = 6;
    const int BuildersHourglass = 1005, BookOfDeeds = 1006, DailyQuest = 2, MostOrders = 50;

    /// <summary>Coin for one food at the market, where the price is neither high nor low.</summary>
    const double FoodPrice = 1.1;

    /// <summary>
    /// Level by building, where 0 means not yet opened. The code reads it by index, so a building
    /// without an entry throws.
    /// </summary>
    readonly Dictionary<int, int> buildings;
    /// <summary>
    /// Ready is the minute, on the same count as now, from which Finish may raise the building.
    /// </summary>
    readonly List<(int Building, int Ready)> works = [];
    readonly HashSet<int> claimed = [];
    /// <summary>
    /// Did adds to both: deeds serves lasting quests, today the daily ones.
    /// </summary>
    readonly Dictionary<int, int> deeds = [], today = [];

    /// <summary>
    /// One purse for everything; tradedToday adds up food bought and food sold alike.
    /// </summary>
    int coin, food, exploit, gold, slots, desks, upgradesToday, taxesToday, researchesToday, tradedToday, coolDown;
    double heroExp, fame;

    int Level => buildings[CityHall];
    int HeroLevel => Math.Min(game.GetCurrentLevel((int)heroExp), Level);
    /// <summary>
    /// Takes the last row that fame suffices for, so the table has to be in rising order of fame.
    /// </summary>
    VoGdPlayerTitle Title => game.GetPlayerTitleData().Last(title => title.Fame <= fame);
    VoGdSaveLimit Store(int building) => game.GetSaveLimitData(buildings[building])!;

    int LevelOf(BuildingIdx building) => buildings[(int)building];

    /// <summary>
    /// The bank caps income but takes nothing away. With room for 1000, 900 plus 300 gives 1000,
    /// while 1200 stays 1200. A negative amount changes nothing, so spending must subtract from
    /// coin directly.
    /// </summary>
    void Earn(int amount) => coin = Math.Max(coin, Math.Min(coin + amount, Store(Bank).MaxCoin));
    void Feed(int amount) => food = Math.Max(food, Math.Min(food + amount, Store(Storehouse).MaxFood));

    void Did(int deed, int count = 1)
    {
        deeds[deed] = deeds.GetValueOrDefault(deed) + count;
        today[deed] = today.GetValueOrDefault(deed) + count;
    }

    /// <summary>Farms and mines around the best city that takes the player in.</summary>
    void Harvest(int minutes)
    {
        // Looks at cities 2 to 60; LevelLimit itself is already too high. The city is chosen by
        // food alone, and the mines below use the same one.
        var city = Enumerable.Range(2, 59).Select(id => game.GetCity(id)!).Where(city => city.LevelMinimum <= Level && city.LevelLimit > Level).MaxBy(city => city.FoodProductValue);
        if (city == null || !hasFarms)
            return;
        // Whole spans of ten minutes count: 25 minutes give 2, and fewer than ten give nothing.
        var held = Math.Min(minutes, city.OccupationTime) / 10;
        // Cuts the yield of each kind of site to a whole number before averaging, so small yields
        // may count as 0.
        double Site(Func<VoGdResourceProduct, float> rate, int value) => game.GetResourceProduct().Average(site => (int)(rate(site) * value));
        if (game.IsFeatureUnlocked(FeatureLevelLimit.FARM, Level))
            Feed((int)(Title.FarmCount * Site(site => site.FarmProductPN, city.FoodProductValue) * held));
        if (game.IsFeatureUnlocked(FeatureLevelLimit.MINE, Level))
            Earn((int)(Title.MineCount * Site(site => site.MineProductPN, city.CoinProductValue) * held));
    }

    void Finish()
    {
        // Levels rise before the next loop asks for Level, so a finished city hall opens its new
        // buildings in the same call.
        foreach (var (building, _) in works.Where(work => work.Ready <= now))
            buildings[building]++;
        works.RemoveAll(work => work.Ready <= now);
        foreach (var open in game.GetCreateBuildingData(Level).Where(b => buildings[b.Idx] == 0))
            buildings[open.Idx] = 1;
    }

    /// <summary>Coin that need not buy food for the soldiers of the next battles.</summary>
    int Spare => coin - (int)(Math.Clamp(Math.Max(orders, 20) * Capacity * PriceOfASoldier / 2 - food, 0, Tradable) * FoodPrice);

    /// <summary>The city hall first, then whatever lags behind it most.</summary>
    bool Build()
    {
        if (works.Count >= slots)
            return false;
        // Others qualify only below the city hall's level, so none overtakes it; the lowest comes
        // first. Buildings at 0 are left to Finish.
        foreach (var (building, level) in buildings.Where(b => b.Value > 0 && (b.Key == CityHall || b.Value < Level)).OrderBy(b => b.Key == CityHall ? 0 : b.Value))
        {
            var price = game.GetBuildingUpgradeCoin(building, level);
            // A building may stand in works only once, or Finish would raise it twice for prices
            // taken at the same level.
            if (works.Exists(work => work.Building == building) || Spare < price)
                continue;
            coin -= price;
            // Each upgrade of the day lengthens the next: at a rate of 0.1 the third takes 1.2
            // times its usual time.
            var minutes = (int)((game.GetWorldConfig().BuildingUpgradeCountIncreaseWaittingTimeRate * upgradesToday++ + 1) * game.GetBuildingDevTime(level, building));
            works.Add((building, now + minutes));
            return true;
        }
        return false;
    }

    /// <summary>Gold and hourglasses end the wait for the city hall when the next level can be paid.</summary>
    bool Hurry()
    {
        var place = works.FindIndex(work => work.Building == CityHall);
        // The running work leads to Level + 1, so the price after it is looked up there. Waits
        // below ten minutes are sat out.
        if (place < 0 || coin < game.GetBuildingUpgradeCoin(CityHall, Level + 1) || works[place].Ready - now < 10)
            return false;
        var price = game.GetCostPointToBuildingUpgrade(works[place].Ready - now);
        if (price > gold)
            return false;
        gold -= price;
        // Only the ready minute changes; the slot stays taken and the level unchanged until Finish
        // runs.
        works[place] = (CityHall, now);
        return true;
    }

    bool Collect()
    {
        // With a full bank Earn would drop the tax, and one of the day's collections would be
        // spent for nothing.
        if (taxesToday >= game.GetSessionData(1)!.TaxCount || coin >= Store(Bank).MaxCoin)
            return false;
        var tax = game.GetTaxTableData();
        // Adds up the levels of the houses, not their number: two at levels 3 and 5 count as 8.
        var houses = game.GetAllBuildings().Where(b => game.GetIdxToBuildingData(b.Idx)!.ObjName.StartsWith("House", StringComparison.Ordinal)).Sum(b => buildings[b.Idx]);
        Earn((int)((tax.PersonCount + tax.LevelProductValue * houses) * (1 + tax.TempleLevelEffect * buildings[16])));
        if (chance.NextDouble() < tax.ReceiveGoldRate + tax.CityLevelReceivePointRate * Level)
            gold += tax.TaxReceivePoint;
        taxesToday++;
        Did(4);
        return true;
    }

    /// <summary>Coin makes good what farms did not bring, as far as the market lets it.</summary>
    bool BuyFood()
    {
        // The added 1 makes up for the fraction cut off. With enough food in store this is 0 or
        // less, and the check on count below refuses.
        var missing = (int)(Missing * PriceOfASoldier) + 1 - food;
        var count = Math.Min(Math.Min(missing, (int)(coin / FoodPrice)), Tradable);
        // Waits until a quarter of the ranks is missing and the purchase would feed at least a
        // tenth of them, which avoids many tiny trades.
        if (Missing < Capacity / 4 || count < Capacity * PriceOfASoldier / 10)
            return false;
        Trade(count);
        return true;
    }

    /// <summary>What would soon spoil outside a full storehouse.</summary>
    bool SellFood()
    {
        // Aims at half a store, within the bank's room and the market's limit. With 900 of 1000 in
        // store it offers 400, and sells if at least 90 of them can go.
        var count = Math.Min(Math.Min(food - Store(Storehouse).MaxFood / 2, (int)((Store(Bank).MaxCoin - coin) / FoodPrice)), Tradable);
        if (food < Store(Storehouse).MaxFood * 0.8 || count < food / 10)
            return false;
        Trade(-count);
        return true;
    }

    int Tradable => buildings[Market] == 0 ? 0 : Math.Max(game.GetMaxTradeValue(buildings[Market]) - tradedToday, 0);

    /// <param name="count">food that is bought, or sold if below 0</param>
    void Trade(int count)
    {
        // A negative count turns both signs: Trade(-100) adds 110 coin and takes 100 food. The
        // caps of Earn and Feed are bypassed, so callers must bound count.
        coin -= (int)(count * FoodPrice);
        food += count;
        tradedToday += Math.Abs(count);
        Did(11);
    }

    bool Study()
    {
        if (buildings[Laboratory] == 0 || coolDown > game.GetWorldConfig().ResearchTime / 60)
            return false;
        // The next level times BuildingLevelPN must not exceed the laboratory's: at 3 per level,
        // going from 2 to 3 needs level 9. The cheapest affordable research wins.
        var next = game.GetResearchDataByLevel(buildings[Laboratory])
            .Where(r => troops.Research[r.idx] < r.MaxLevel && (troops.Research[r.idx] + 1) * r.BuildingLevelPN <= buildings[Laboratory] && Price(r) <= exploit).MinBy(Price);
        if (next == null)
            return false;
        // Must precede the next statement, which raises the level that Price reads.
        exploit -= Price(next);
        coolDown += (int)((game.GetWorldConfig().ResearchUpgradeCountIncreaseWaittingTimeRate * researchesToday++ + 1) * game.GetResearchDevTime(troops.Research[next.idx]++, next.idx));
        Did(8);
        return true;

        int Price(VoGdResearch research) => game.GetResearchDevExp(troops.Research[research.idx], research.idx);
    }

    /// <summary>Room for another building, or for another hero to train.</summary>
    bool BuySlot()
    {
        var start = game.GetPlayerConfig()!;
        // Desks are tried only when no building slot could be bought, so one call buys one thing
        // at most.
        return Buy(ref slots, start.DevelopBuildingCount, price => price.AddDevelopBuildingCountCoin, price => price.AddDevelopBuildingCount) || Buy(ref desks, start.DevelopTrainingCount, price => price.AddDevelopTrainingCountCoin, price => price.AddDevelopTrainingCount);

        bool Buy(ref int room, int first, Func<VoGdSpendTable, int> inCoin, Func<VoGdSpendTable, int> inGold)
        {
            var row = game.GetSpendData(room - first)!;
            var (price, dear) = (inCoin(row), inGold(row));
            // A price in coin takes precedence and must fit into Spare. Without one, gold pays,
            // but only if twice the price is there: 50 needs 100. If both are 0, nothing is for
            // sale.
            if (price > 0 ? Spare < price : dear <= 0 || gold < dear * 2)
                return false;
            if (price > 0)
                coin -= price;
            else
                gold -= dear;
            room++;
            return true;
        }
    }

    /// <summary>Gives exploit to the city as often as it takes it; research comes first.</summary>
    bool Give()
    {
        var gift = game.GetTrainingNeedRes(Level)!.DonationExploit;
        if (now < nextGift || exploit < gift || !game.IsFeatureUnlocked(FeatureLevelLimit.PROMOTION, Level))
            return false;
        exploit -= gift;
        nextGift = now + (int)game.GetWorldConfig().DonationWaittingTime;
        fame += gift * game.GetWorldConfig().DonationFameRate;
        Did(22);
        return true;
    }

    /// <summary>
    /// The minute from which the city takes the next gift; at 0 the first may be given at once.
    /// </summary>
    int nextGift;

    void ClaimQuests()
    {
        // ToArray settles the list before any reward is paid, so a quest that opens through these
        // claims waits for the next call.
        foreach (var quest in game.GetAllEQuest().Where(IsDone).ToArray())
        {
            claimed.Add(quest.idx);
            Earn(quest.Coin);
            exploit += quest.ExploitPN;
            Feed(quest.Food);
            fame += quest.Fame;
            orders += quest.MilitaryCommand;
            gold += quest.Point;
            Receive(quest.EItemTypeID, quest.EItemID, quest.ItemCount);
        }
    }

    void Receive(int kind, int id, int count)
    {
        // Kinds are matched before ids, so the order of the cases matters. An hourglass counts as
        // gold, and what matches no case is dropped.
        switch ((AllResourceType)kind, id)
        {
            case (AllResourceType.Coin, _): Earn(count); break;
            case (AllResourceType.Food, _): Feed(count); break;
            case (AllResourceType.MilitaryCommand, _): orders += count; break;
            case (AllResourceType.Point, _) or (_, BuildersHourglass): gold += count; break;
            // All heroes share one heroExp, so a lesson for one hero is divided among those in
            // battle.
            case (_, BookOfDeeds): heroExp += count * Schools.Lesson(LevelOf) / (double)Heroes.InBattle(Level); break;
            case (AllResourceType.BoxItem, _) when id <= Boxes.Region(8): Open(id - Boxes.Region(0), count); break;
        }
    }

    bool IsDone(VoGdQuest quest)
    {
        // Earlier quests must have been claimed, not merely fulfilled. Negative indices are
        // ignored, and a quest outside the main line passes the last test.
        if (claimed.Contains(quest.idx) || quest.Level > Level || quest.BeforeQuestID > 0 && !claimed.Contains(quest.BeforeQuestID)
            || quest.connectedMainQuest?.preReqIndices.Exists(before => before >= 0 && !claimed.Contains(game.GetMainQuest(before)!.targetQuestIdx)) == true)
            return false;
        // Group 20 is a matter of yes or no: a beaten army yields TargetCount itself, otherwise 0,
        // so the comparison below holds or fails as a whole.
        var count = quest.EQuestTypeID == DailyQuest ? today.GetValueOrDefault(quest.EQuestGroupID) : quest.EQuestGroupID switch
        {
            1 => buildings[quest.TargetID],
            2 => Level,
            7 => HeroLevel,
            9 => troops.Known.Sum(hero => hero.Worn.Count(piece => piece != null)),
            15 => Title.idx,
            20 => beaten.Contains(Stages.ArmyId(quest.TargetCount, Stages.ArmiesACity)) ? quest.TargetCount : 0,
            _ => deeds.GetValueOrDefault(quest.EQuestGroupID),
        };
        return count >= quest.TargetCount && (quest.EQuestTypeID != DailyQuest || !IsOutgrown(quest));
    }

    /// <summary>Of a daily quest for several levels, a player has the last one reached, once a day.</summary>
    bool IsOutgrown(VoGdQuest quest) => game.GetAllEQuest().Exists(other => other.EQuestTypeID == DailyQuest && other.EQuestGroupID == quest.EQuestGroupID && other != quest
        && (other.Level > quest.Level && other.Level <= Level || claimed.Contains(other.idx)));
}
