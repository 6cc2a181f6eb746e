/*
 * Plays day after day on the game's tables and writes a line for each day. Play calls NewDay, then
 * Minute for each minute of the session, then Rest for what is left of the day. The clicks are
 * methods that return whether they did something; they share the fields for stocks, counters and
 * levels. The clock now runs on across days, and works hold the minute at which each building is
 * ready, which Finish compares with it.
 */
namespace Tamberlow.Tables;

/// <summary>A sensible player who comes for an hour a day, on the tables alone: what is reached, what is short, what lies idle.</summary>
public sealed class Simulation(GameDataManager game)
{
    const int MinutesADay = 24 * 60, ClicksAMinute = 6;
    const int CityHall = 1, Bank = 3, Storehouse = 9, Laboratory = 10, Barracks = 13, School = 4, Armoury = 6;
    const int PiecesAHero = 6, CoinFactor = 10, BuildersHourglass = 1005;

    /// <summary>What else a day holds from a level on, in minutes: arena, merchants, raids, senate, colonies.</summary>
    static readonly (int Level, int Minutes)[] Pastimes = [(11, 10), (13, 3), (16, 6), (22, 5), (25, 10)];

    /// <summary>
    /// A building starts at level 1 if its ProductLevel is 1 or less; otherwise at 0, which means
    /// not yet open, until Finish raises it.
    /// </summary>
    readonly Dictionary<int, int> buildings = game.GetAllBuildings().ToDictionary(b => b.Idx, b => b.ProductLevel <= 1 ? 1 : 0);
    readonly int[] research = new int[DaoGdResearch.Kinds + 1];
    readonly List<(int Building, int Ready)> works = [];
    readonly HashSet<int> beaten = [], claimed = [];
    /// <summary>
    /// A fixed seed gives the same draws in each run, so that a change in the report comes from the
    /// tables or the rules.
    /// </summary>
    readonly Random chance = new(7);

    /// <summary>
    /// Both coolDown and heat are minutes of waiting that Minute counts down; the counters ending
    /// in Today start afresh in NewDay.
    /// </summary>
    int now, coin, food, exploit, soldiers, command, slots, upgradesToday, taxesToday, draftsToday, battlesWon, taxesCollected, battles, busy, coolDown, heat, enhanced, pastimes, gold;
    double heroExp, fame;

    int Level => buildings[CityHall];
    /// <summary>
    /// Experience above the cap is not lost: the heroes catch up once the city hall rises.
    /// </summary>
    int HeroLevel => Math.Min(game.GetCurrentLevel((int)heroExp), Level);
    int Heroes => Tables.Heroes.InBattle(Level);
    int Capacity => Heroes * Tables.Heroes.Soldiers(2, HeroLevel);
    VoGdSaveLimit Store(int building) => game.GetSaveLimitData(buildings[building])!;

    /// <param name="session">minutes that the player is there each day</param>
    public void Play(int days, int session, TextWriter report)
    {
        var start = game.GetPlayerConfig()!;
        (coin, food, exploit, soldiers, command, slots, gold) = (start.Coin, start.Food, start.Exploit, start.SoldierCount, start.MilitaryCommand, start.DevelopBuildingCount, start.Gold);
        report.WriteLine("day level  hero  city  coin (store)        food (store)      exploit  research  houses  gear  idle  gold  won  new");
        for (var day = 1; day <= days; day++)
        {
            var before = Level;
            NewDay(day);
            busy = 0;
            for (var minute = 0; minute < session; minute++, now++)
                Minute();
            var opened = game.GetAllBuildings().Where(b => b.ProductLevel > before && b.ProductLevel <= Level).Select(b => game.GetIdxToBuildingData(b.Idx)!.ObjName)
                .Concat(game._levelLimit.GetFeatureLevels().Where(f => f.Level > before && f.Level <= Level).Select(f => f.FeatureName.ToLowerInvariant()));
            // Written before Rest, so the stocks are those at the end of the session. Average
            // throws on an empty list, so some building besides the city hall must be open.
            report.WriteLine($"{day,3} {Level,5} {HeroLevel,5} {beaten.Count / Stages.ArmiesACity,5}  {coin,8} ({Store(Bank).MaxCoin,8})  {food,7} ({Store(Storehouse).MaxFood,7})  {exploit,7} {research.Sum(),9} {buildings.Where(b => b.Key != CityHall && b.Value > 0).Average(b => b.Value),7:0.0} {enhanced / (PiecesAHero * Heroes),5} {session - busy,5} {gold,5} {battlesWon,4}/{battles,-4}  {string.Join(' ', opened)}");
            Rest(MinutesADay - session);
        }
    }

    void NewDay(int day)
    {
        (upgradesToday, taxesToday, draftsToday, coolDown, heat) = (0, 0, 0, 0, 0);
        // At level 16 this gives 10 + 3 + 6 = 19 minutes for the day.
        pastimes = Pastimes.Where(pastime => pastime.Level <= Level).Sum(pastime => pastime.Minutes);
        claimed.RemoveWhere(id => game.GetEQuest(id)!.EQuestTypeID == 2);
        // Orders fill up to 50, but the outer Max keeps a greater stock: 62 stays 62 instead of
        // falling to 50.
        if (day > 1)
            command = Math.Max(command, Math.Min(command + 3 * game.GetSessionData(1)!.MilitaryCommandCount, 50));
        // Last picks the highest title reached only if the titles are sorted by rising fame.
        Earn(game.GetPlayerTitleData().Last(title => title.Fame <= fame).Pay);
        // The gifts go round by the week, so day 8 brings the first again. An hourglass counts as
        // one gold, because Hurry pays out of gold alone.
        foreach (var gift in game.RewardAttendance.GetRewardData((day - 1) % 7 + 1))
            gold += gift.RewardType == (int)AllResourceType.Point || gift.RewardID == BuildersHourglass ? gift.RewardNum : 0;
    }

    /// <summary>A minute holds a battle or a few clicks, the most useful ones first.</summary>
    void Minute()
    {
        Train(1);
        (coolDown, heat) = (Math.Max(coolDown - 1, 0), Math.Max(heat - 1, 0));
        // The order is the priority. Any stops at the first click that succeeds, so each pass
        // makes one click and the next pass begins with Build again.
        Func<bool>[] clicks = [Build, Hurry, Collect, Recruit, Study, BuySlot, Forge, Give];
        var clicked = 0;
        // Finish and ClaimQuests come before each click, so a level gained by Hurry or the coin of
        // a quest can be used within the same minute.
        do
        {
            Finish();
            ClaimQuests();
        }
        while (clicks.Any(click => click()) && ++clicked < ClicksAMinute);
        // A fight or pastime is tried only if fewer than six clicks were made, and Fight goes
        // first. On idle minutes pastimes falls below zero, which still means that none is left.
        if (clicked < ClicksAMinute && (Fight() || pastimes-- > 0) || clicked > 0)
            busy++;
    }

    /// <summary>Builders, farms, mines and heroes go on without the player.</summary>
    void Rest(int minutes)
    {
        // The last city whose range holds the level, with LevelLimit itself outside it; Last
        // throws if there is none.
        var city = game.GetCity(Enumerable.Range(1, 60).Last(id => game.GetCity(id)!.LevelMinimum <= Level && game.GetCity(id)!.LevelLimit > Level))!;
        var title = game.GetPlayerTitleData().Last(t => t.Fame <= fame);
        // Whole spans of ten minutes, as the division drops the rest: 95 minutes count as 9.
        var held = Math.Min(minutes, city.OccupationTime) / 10;
        if (game.IsFeatureUnlocked(FeatureLevelLimit.FARM, Level))
            food = Math.Min(food + title.FarmCount * city.FoodProductValue * 2 * held, Store(Storehouse).MaxFood);
        if (game.IsFeatureUnlocked(FeatureLevelLimit.MINE, Level))
            Earn(title.MineCount * city.CoinProductValue * 2 * held);
        // Training is reckoned before Finish, so the whole rest counts at the school's present
        // level, even if a better school is ready within it.
        Train(minutes);
        now += minutes;
        Finish();
    }

    /// <summary>Three heroes train at a time.</summary>
    void Train(int minutes) => heroExp += game.GetTrainingExp(buildings[School])!.DefaultExp * minutes / 60.0 * Math.Min(1, 3.0 / Heroes);

    void Finish()
    {
        // Levels rise before the works are removed, since a list must not change while it is
        // walked. What the city hall's new level opens is then looked up in the same call.
        foreach (var (building, _) in works.Where(work => work.Ready <= now))
            buildings[building]++;
        works.RemoveAll(work => work.Ready <= now);
        foreach (var open in game.GetCreateBuildingData(Level).Where(b => buildings[b.Idx] == 0))
            buildings[open.Idx] = 1;
    }

    /// <summary>The city hall first, then whatever lags behind it most.</summary>
    bool Build()
    {
        if (works.Count >= slots)
            return false;
        // The city hall sorts as 0 and so comes first; the others follow from the lowest level up,
        // and only while they are below the city hall.
        foreach (var (building, level) in buildings.Where(b => b.Value > 0 && (b.Key == CityHall || b.Value < Level)).OrderBy(b => b.Key == CityHall ? 0 : b.Value))
        {
            var price = game.GetBuildingUpgradeCoin(building, level);
            // What is under way or too dear is passed over rather than waited for, so a cheaper
            // building can start while the city hall is out of reach.
            if (works.Exists(work => work.Building == building) || coin <= price)
                continue;
            coin -= price;
            // Each upgrade begun today lengthens the next: at a rate of 0.1 the third takes 0.1 *
            // 2 + 1 = 1.2 times as long.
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
        // The running work leads to Level + 1, so the price to have ready is that of the step
        // after it. Waits under 30 minutes are left to run out.
        if (place < 0 || coin <= game.GetBuildingUpgradeCoin(CityHall, Level + 1) || works[place].Ready - now < 30)
            return false;
        var price = game.GetCostPointToBuildingUpgrade(works[place].Ready - now);
        if (price > gold)
            return false;
        gold -= price;
        // The work is only made due; the next Finish raises the level and frees the slot.
        works[place] = (CityHall, now);
        return true;
    }

    bool Collect()
    {
        if (taxesToday >= game.GetSessionData(1)!.TaxCount || coin >= Store(Bank).MaxCoin)
            return false;
        var tax = game.GetTaxTableData();
        var houses = game.GetAllBuildings().Where(b => game.GetIdxToBuildingData(b.Idx)!.ObjName.StartsWith("House", StringComparison.Ordinal)).Sum(b => buildings[b.Idx]);
        Earn((int)((tax.PersonCount + tax.LevelProductValue * houses) * (1 + tax.TempleLevelEffect * buildings[16])));
        // The chance of gold grows with the city's level. The draw comes from the same generator
        // as the battles, so another tax also changes later fights.
        if (chance.NextDouble() < tax.ReceiveGoldRate + tax.CityLevelReceivePointRate * Level)
            gold += tax.TaxReceivePoint;
        taxesToday++;
        taxesCollected++;
        return true;
    }

    bool Recruit()
    {
        var missing = Capacity - soldiers;
        // Less than a quarter missing is not worth a click: with room for 1000, recruiting starts
        // at 750 soldiers or fewer.
        if (missing < Capacity / 4)
            return false;
        if (draftsToday < game.GetWorldConfig().DailyFreeDraftCount)
        {
            draftsToday++;
            soldiers += Math.Min(missing, Store(Barracks).FreeSoliderCount);
            return true;
        }
        var price = game.GetConsumeFood(buildings[Barracks]) / 100;
        // With too little food for one soldier bought is 0, and the false returned below lets the
        // next click have its turn.
        var bought = Math.Min(missing, (int)(food / price));
        food -= (int)(bought * price);
        soldiers += bought;
        return bought > 0;
    }

    bool Study()
    {
        if (buildings[Laboratory] == 0 || coolDown > game.GetWorldConfig().ResearchTime / 60)
            return false;
        // With BuildingLevelPN 2 a laboratory of level 10 allows research up to level 5. Of what
        // can be paid the cheapest is taken, and MinBy gives null if nothing is left.
        var next = game.GetResearchDataByLevel(buildings[Laboratory])
            .Where(r => research[r.idx] < r.MaxLevel && (research[r.idx] + 1) * r.BuildingLevelPN <= buildings[Laboratory] && game.GetResearchDevExp(research[r.idx], r.idx) <= exploit)
            .MinBy(r => game.GetResearchDevExp(research[r.idx], r.idx));
        if (next == null)
            return false;
        exploit -= game.GetResearchDevExp(research[next.idx], next.idx);
        // The increment comes after the price is taken and hands on the old level, so price and
        // time belong to the same step.
        coolDown += game.GetResearchDevTime(research[next.idx]++, next.idx);
        return true;
    }

    bool Fight()
    {
        // The first unbeaten army whose forerunner is beaten, or that has none.
        var army = game.GetBattleArmyList().Find(a => !beaten.Contains(a.idx) && (a.FrontEBattleArmyID == 0 || beaten.Contains(a.FrontEBattleArmyIDUpto)));
        if (army == null || command == 0 || soldiers < Capacity / 2)
            return false;
        // An army more than one level above the player is put off, and the last beaten one in the
        // list is fought again for exploit.
        if (game.GetBattleNpcReadonly(army.idx)!.NPCLevel > Math.Min(Level, HeroLevel) + 1)
            army = game.GetBattleArmyList().Last(a => beaten.Contains(a.idx));
        command--;
        // A lost battle also costs an order and the minute, hence true.
        if (!Wins(army))
            return true;
        battlesWon++;
        exploit += army.DefaultExploit;
        // Add must stand first: it records the victory whatever the reward, and is true only the
        // first time, so the coin is paid once.
        if (beaten.Add(army.idx) && army.RewardType == (int)AllResourceType.Coin)
            Earn(army.RewardNum);
        return true;
    }

    /// <summary>A real battle with the soldiers that there are.</summary>
    bool Wins(VoGdBattleArmy army)
    {
        var player = FairPlayer.LineUp(game, Math.Min(Level, HeroLevel), chance);
        var manned = Math.Min((double)soldiers / Capacity, 1);
        foreach (var hero in player.HeroDataList)
            hero.SolderCount = (int)(hero.MaxSolderCount * manned);
        var battle = new Battle(game, BattleSide.Of(game, player, false), BattleSide.Of(game, new BattleNpcData(army.idx, null).GetArmyData()!), chance.Next());
        battle.Play();
        // Losses are the share of strength that the attackers lost: with a capacity of 1000,
        // manned at 0.8, a quarter lost costs 200 soldiers.
        soldiers -= (int)(Capacity * manned * (1 - (double)battle.Attackers.Soldiers / battle.Attackers.Strength));
        battles++;
        return battle.IsVictory;
    }

    bool BuySlot()
    {
        var price = game.GetSpendData(slots - game.GetPlayerConfig()!.DevelopBuildingCount)!.AddDevelopBuildingCountCoin;
        // A price of 0 means that there is no slot to buy. Twice the price is asked for, so that
        // at least half of the coin stays for building.
        if (price == 0 || coin < price * 2)
            return false;
        coin -= price;
        slots++;
        return true;
    }

    /// <summary>Enhances equipment as far as the armoury and the smith's rest allow.</summary>
    bool Forge()
    {
        // The level that all pieces have reached: 5 heroes wear 30 pieces, so 65 enhancements make
        // level 2. More heroes lower it again.
        var level = enhanced / (PiecesAHero * Heroes);
        var price = game.GetReinforcementPN(level) * CoinFactor;
        if (level >= buildings[Armoury] || heat >= game.GetWorldConfig().ReinforcmentTime / 60 || coin < price * 5)
            return false;
        coin -= price;
        heat += game.GetWorldConfig().ReinforcementWaittingTime;
        enhanced++;
        return true;
    }

    /// <summary>Gives exploit to the city once an hour; research comes first.</summary>
    bool Give()
    {
        var gift = game.GetTrainingNeedRes(Level)!.DonationExploit;
        if (now % game.GetWorldConfig().DonationWaittingTime != 0 || exploit < gift)
            return false;
        exploit -= gift;
        fame += gift * game.GetWorldConfig().DonationFameRate;
        return true;
    }

    void ClaimQuests()
    {
        // ToArray settles the list before rewards change what IsDone reads; a quest opened by a
        // claim made here waits for the next call.
        foreach (var quest in game.GetAllEQuest().Where(q => q.Level <= Level && !claimed.Contains(q.idx) && IsDone(q)).ToArray())
        {
            claimed.Add(quest.idx);
            Earn(quest.Coin);
            exploit += quest.ExploitPN;
            food = Math.Min(food + quest.Food, Store(Storehouse).MaxFood);
            fame += quest.Fame;
            command += quest.MilitaryCommand;
            gold += quest.Point + (quest.EItemID == BuildersHourglass ? quest.ItemCount : 0);
        }
    }

    /// <summary>
    /// The first two arms hold for every group and must stay on top: they bar a quest until those
    /// before it are claimed. Groups without an arm of their own count as done.
    /// </summary>
    bool IsDone(VoGdQuest quest) => quest.EQuestGroupID switch
    {
        _ when quest.connectedMainQuest?.preReqIndices.Exists(before => before >= 0 && !claimed.Contains(game.GetMainQuest(before)!.targetQuestIdx)) == true => false,
        _ when quest.BeforeQuestID > 0 && !claimed.Contains(quest.BeforeQuestID) => false,
        1 => buildings[quest.TargetID] >= quest.TargetCount,
        2 => Level >= quest.TargetCount,
        3 => battlesWon >= quest.TargetCount,
        4 => taxesCollected >= quest.TargetCount,
        7 => HeroLevel >= quest.TargetCount,
        8 => research.Sum() >= quest.TargetCount,
        20 => beaten.Contains(Stages.ArmyId(quest.TargetCount, Stages.ArmiesACity)),
        _ => true,
    };

    /// <summary>
    /// What the bank can't hold is lost, but a stock above its limit is kept: with a limit of 1000,
    /// 900 + 300 gives 1000, while 1200 stays 1200.
    /// </summary>
    void Earn(int amount) => coin = Math.Max(coin, Math.Min(coin + amount, Store(Bank).MaxCoin));
}
