namespace Tamberlow.Tables;

/// <summary>What a day has come to.</summary>
/// <param name="Idle">minutes in which nothing was worth doing</param>
/// <param name="Unarmed">minutes in which there were orders and an enemy, but no soldiers</param>
/// <param name="Full">minutes in which the bank or the storehouse was full</param>
public readonly record struct SimulatedDay(int Day, int Level, int HeroLevel, int Minutes, int Idle, int Unarmed, int Full, int Title, int Battles, int Won);

/// <summary>
/// A sensible player on the tables alone, who pays for everything by the server's rules: what is reached, what is short, what
/// lies idle.
/// </summary>
public sealed partial class Simulation
{
    const int MinutesADay = 24 * 60, ClicksAMinute = 6, Morning = 5;

    /// <summary>What else a day holds from a level on, in minutes: the guild, the arena, merchants, gems, raids, awakenings, colonies, the harbour war, the senate.</summary>
    static readonly (int Level, int Minutes)[] Pastimes = [(9, 5), (11, 10), (13, 3), (14, 5), (16, 6), (19, 5), (25, 10), (26, 10), (27, 5)];

    /// <summary>What those minutes count as: caravans, merchants, farms and mines, the guild, the arena, gems, awakenings, banquets, raids, other players.</summary>
    static readonly int[] PastimeDeeds = [12, 13, 14, 16, 17, 18, 19, 21, 23, 24];

    readonly GameDataManager game;
    readonly Habit habit;
    readonly bool hasFarms;
    readonly Random chance = new(7);
    readonly Func<bool>[] cityFirst, warFirst;

    /// <summary>Minutes since five in the morning of the first day.</summary>
    int now;
    int day, pastimes, idle, unarmed, full;

    /// <param name="hasFarms">whether the world around the city is open, with its farms and mines</param>
    public Simulation(GameDataManager game, Habit habit, bool hasFarms)
    {
        (this.game, this.habit, this.hasFarms, troops) = (game, habit, hasFarms, new(game));
        Func<bool>[] city = [Build, Hurry, Collect, SellFood, BuySlot, Study, Give], war = [Hire, Recruit, BuyFood, Equip, Forge, BuyOrders];
        (cityFirst, warFirst) = ([.. city, .. war], [.. war, .. city]);
        var start = game.GetPlayerConfig()!;
        (coin, food, exploit, soldiers, orders, gold, slots, desks) = (start.Coin, start.Food, start.Exploit, start.SoldierCount, start.MilitaryCommand, start.Gold, start.DevelopBuildingCount, start.DevelopTrainingCount);
        buildings = game.GetAllBuildings().ToDictionary(b => b.Idx, b => b.ProductLevel <= 1 ? 1 : 0);
        troops.Known.Add(new(game.GetHeroData(Stages.Starters[1])!));
    }

    public List<SimulatedDay> Play(int days, TextWriter? report = null)
    {
        report?.WriteLine("day level hero title city  coin (store)        food (store)      exploit  gold research houses heroes gear  idle  no army  full  won");
        return [.. Enumerable.Range(1, days).Select(day => Day(day, report))];
    }

    SimulatedDay Day(int number, TextWriter? report)
    {
        day = number;
        NewDay();
        (idle, unarmed, full, battles, battlesWon) = (0, 0, 0, 0, 0);
        var sittings = habit.On(day);
        foreach (var (hour, minutes) in sittings)
        {
            Rest((day - 1) * MinutesADay + (hour - Morning) * 60 - now);
            MeetHeroes();
            for (var minute = 0; minute < minutes; minute++, now++)
                Minute();
        }
        SimulatedDay result = new(day, Level, HeroLevel, sittings.Sum(sitting => sitting.Minutes), idle, unarmed, full, Title.idx, battles, battlesWon);
        if (result.Minutes > 0)
            report?.WriteLine($"{day,3} {Level,5} {HeroLevel,4} {Title.idx,5} {beaten.Count / Stages.ArmiesACity,4}  {coin,8} ({Store(Bank).MaxCoin,8})  {food,7} ({Store(Storehouse).MaxFood,7})  {exploit,7} {gold,5} {troops.Research.Sum(),8} {buildings.Where(b => b.Key != CityHall && b.Value > 0).Average(b => b.Value),6:0.0} {troops.Known.Count,3}/{troops.Known.Max(hero => hero.Row.Grade)} {Gear,5:0.0} {idle,5} {unarmed,8} {full,5}  {battlesWon}/{battles}");
        Rest(day * MinutesADay - now);
        return result;
    }

    void NewDay()
    {
        (upgradesToday, taxesToday, draftsToday, researchesToday, tradedToday, boughtOrders) = (0, 0, 0, 0, 0, 0);
        foughtToday.Clear();
        today.Clear();
        pastimes = Pastimes.Where(pastime => pastime.Level <= Level).Sum(pastime => pastime.Minutes);
        claimed.RemoveWhere(id => game.GetEQuest(id)!.EQuestTypeID == DailyQuest);
        if (day > 1)
            fame = Math.Max(fame - Title.DailyDownFame, Title.Fame);
        if (habit.On(day).Length == 0)
            return;
        Earn(Title.Pay);
        foreach (var gift in game.RewardAttendance.GetRewardData((day - 1) % 7 + 1))
            Receive(gift.RewardType, gift.RewardID, gift.RewardNum);
    }

    /// <summary>A minute holds a battle or a few clicks, the most useful ones first. Who was beaten or has no army left arms before he builds.</summary>
    void Minute()
    {
        Train(1);
        Cool(1);
        isUnarmed = false;
        if ((habit.FightsFirst || now % 3 == 0) && Fight())
            return;
        var clicked = 0;
        var clicks = habit.FightsFirst || beatenWith > 0 || soldiers < Capacity / 2 ? warFirst : cityFirst;
        do
        {
            Finish();
            ClaimQuests();
        }
        while (clicks.Any(click => click()) && ++clicked < ClicksAMinute);
        if (clicked < ClicksAMinute && !Fight() && clicked == 0 && !PassTime())
            idle++;
        full += coin >= Store(Bank).MaxCoin || food >= Store(Storehouse).MaxFood ? 1 : 0;
        unarmed += isUnarmed && soldiers < Capacity / 2 ? 1 : 0;
    }

    bool PassTime()
    {
        if (pastimes < 1)
            return false;
        pastimes--;
        foreach (var deed in PastimeDeeds)
            Did(deed);
        return true;
    }

    /// <summary>Builders, farms, mines, heroes and couriers go on without the player.</summary>
    void Rest(int minutes)
    {
        if (minutes < 1)
            return;
        Harvest(minutes);
        Train(minutes);
        var couriers = Couriers(now + minutes) - Couriers(now);
        orders = Math.Max(orders, Math.Min(orders + couriers * game.GetSessionData(1)!.MilitaryCommandCount, MostOrders));
        now += minutes;
        Cool(minutes);
        Finish();
    }

    void Cool(int minutes)
    {
        (coolDown, heat) = (Math.Max(coolDown - minutes, 0), Math.Max(heat - minutes, 0));
        isHot &= heat > 0;
    }

    /// <summary>How often marching orders have come until then.</summary>
    int Couriers(int then)
    {
        var season = game.GetSessionData(1)!;
        int[] hours = [season.MilitaryCommandResetTime1, season.MilitaryCommandResetTime2, season.MilitaryCommandResetTime3];
        return then / MinutesADay * hours.Length + hours.Count(hour => (hour - Morning) * 60 <= then % MinutesADay);
    }
}
