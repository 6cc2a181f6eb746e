/*
 * Picks the next step in running a simulated player's city: moving, taxes, building, waits, extra
 * slots, research, gifts and guild. An action reads Player, Tables and _world, gives up with false
 * when a condition fails, and otherwise returns true only when Ask has returned true. Coin outlays
 * are mostly held against Spare and gold outlays against IsWorth, so the actions compete for the
 * same purse. OpenResearch links two of them: Study picks from it, and ChooseBuilding favours the
 * laboratory when it is empty.
 */
using Tamberlow.Net;
using Tamberlow.Server;

namespace Tamberlow.Simulation;

// The city, its scholars and its guild.
public sealed partial class Steward
{
    /// <summary>What ends the wait of each kind.</summary>
    static readonly Dictionary<WaittingTimeType, int> Hourglasses = new()
    {
        [WaittingTimeType.Battle] = 1001, [WaittingTimeType.Technical] = 1002, [WaittingTimeType.Training] = 1003,
        [WaittingTimeType.Strength] = 1004, [WaittingTimeType.Build] = 1005,
    };

    /// <summary>Chooses a nation, and later moves to the richest lands that take in somebody of this size.</summary>
    bool Settle()
    {
        if (Player.Country == 0)
            return IsOpen(Player, FeatureLevelLimit.KORVANT) && Ask("City.SELECT_COUNTRYTYPEID", new() { { "C1", 99 } });
        var home = Tables.GetCity(Player.City)!;
        // And binds tighter than or: a running delay stops every move, while the level condition
        // holds only when this is not the first move.
        if (Player.SecondsToMove(_world) > 0 || !IsFirstTime("move") && Player.Level < home.LevelLimit)
            return false;
        // Whoever has reached the level or title limit of his home may go to a city he barely
        // qualifies for. Others need five levels to spare: at level 20 the city's minimum may be
        // 15 at most, and its limit must be at least 22 either way.
        var isPressed = Player.Level >= home.LevelLimit || Player.Title >= home.MaxTitleID;
        var best = Tables.GetCities().GetCities()
            .FindAll(city => city.LevelMinimum + (isPressed ? 0 : 5) <= Player.Level && city.LevelLimit > Player.Level + 1
                && _world.Towns.Find(city.idx)!.Country == Player.Country)
            .MaxBy(city => city.FoodProductValue);
        // MaxBy gives null when no city passes. The gain must be strict, or he would move between
        // equally rich cities, and he must have no holdings.
        return best is not null && best.FoodProductValue > home.FoodProductValue
            && Player.Holdings.Count == 0 && Ask("City.MIGRATION", new() { { "C1", best.idx } });
    }

    /// <summary>Nobody lets the bank run over while it can still grow.</summary>
    bool CollectTaxes()
    {
        // Up to half a yield may be lost to the ceiling: with room for 1000 and a yield of 200,
        // collecting goes on up to 900 coin. Above that it stops, unless HasRoomForTaxes finds no
        // room at this bank level.
        if (Player[Coin] > Player.MaxCoin - Taxes.Yield(_world, Player) / 2 && !Tables.HasRoomForTaxes(Player.LevelOf(BuildingIdx.Bank), Player.MaxCoin))
            return false;
        if (Player.TaxesLeft(_world) > 0)
            return Ask("Player.TAXRECEIVE", new() { { "AD", false } });
        // The number of forced collections made today selects the price row, so the limit is
        // checked before the row is read.
        return Player.Today.ForcedTaxes < Player.Rights.MaxForcedTaxCount && IsWorth(Tables.GetSpendData(Player.Today.ForcedTaxes)!.ForcedTaxGold, 10)
            && Ask("Player.TAXFORCEDRECEIVE");
    }

    /// <summary>Work for all builders, one press after the other.</summary>
    bool Build()
    {
        if (!HasBuilders || ChooseBuilding() is not { } first || !Raise(first))
            return false;
        // The choice is made anew each round, since levels, coin and countdowns are read again. A
        // failure here only ends the loop; the first building has already made the result true.
        for (; HasBuilders && ChooseBuilding() is { } next && Raise(next); _seconds++)
            continue;
        return true;
    }

    /// <summary>
    /// The city hall first, or the bank if it is too small for that; then, of what the city hall can spare, a laboratory that has nothing
    /// to study, and whatever lags behind most.
    /// </summary>
    VoGdBuilding? ChooseBuilding()
    {
        var pressing = Player.MaxCoin < Tables.GetBuildingUpgradeCoin((int)BuildingIdx.Cityhall, Player.Level) ? BuildingIdx.Bank : BuildingIdx.Cityhall;
        // Sorting puts the pressing building at -1, a wanted laboratory at 0 and the others at
        // their level, lowest first. The first affordable one wins, so a dear building does not
        // block a cheaper one. With 900 to spare, the laboratory may cost 900 and an ordinary
        // building 300.
        return Tables.GetAllBuildings().Where(building => CanRise((BuildingIdx)building.Idx))
            .OrderBy(building => building.Idx == (int)pressing ? -1 : IsWantedLab(building) ? 0 : Player.LevelOf((BuildingIdx)building.Idx))
            .FirstOrDefault(building =>
                PriceOf(building) <= (building.Idx == (int)pressing ? Player[Coin] - Rations : IsWantedLab(building) ? Spare : Spare / Trifle));

        bool IsWantedLab(VoGdBuilding building) => building.Idx == (int)BuildingIdx.Lab && !OpenResearch.Any();
    }

    bool HasBuilders => Player.Countdowns.Count(work => work.Type == WaittingTimeType.Build) < Player.BuildSlots + Player.Rights.BuildingProgressCount;

    bool Raise(VoGdBuilding building) => Ask(new RaiseBuilding { Building = building.Idx, Wait = -1 });

    int PriceOf(VoGdBuilding building) => Tables.GetBuildingPrice(building.Idx, Player.LevelOf((BuildingIdx)building.Idx));

    /// <summary>Nobody thinks long about such a share of what he can spare.</summary>
    const int Trifle = 3;

    /// <summary>
    /// Only the city hall may rise above the player's level; the city's limit binds it too. A
    /// building already under work is left out, so several builders never get the same one.
    /// </summary>
    bool CanRise(BuildingIdx building) => Tables.GetBuilding((int)building)!.ProductLevel <= Player.Level
        && Player.LevelOf(building) < Tables.GetCity(Player.City)!.LevelLimit && (building == BuildingIdx.Cityhall || Player.LevelOf(building) < Player.Level)
        && !Player.Countdowns.Exists(work => work.Type == WaittingTimeType.Build && work.Subject == (int)building);

    /// <summary>Hourglasses are there to be turned; gold too, for the city hall.</summary>
    bool EndWaits()
    {
        foreach (var wait in Player.Countdowns)
        {
            var minutes = wait.SecondsLeft(_world) / 60;
            // Ten minutes at a rate of 2 cost 21.
            var price = minutes * (wait.Type switch
            {
                WaittingTimeType.Battle => Tables.GetWorldConfig().BattleWaittingTimePoint,
                WaittingTimeType.Technical => Tables.GetWorldConfig().ResearchWaittingTimePoint,
                WaittingTimeType.Training => Tables.GetWorldConfig().ExpIncreasePoint,
                WaittingTimeType.Strength => Tables.GetWorldConfig().ReinforcementWaittingTimePoint,
                _ => Tables.GetWorldConfig().BuildingWaittingTimePoint,
            }) + 1;
            if (minutes < 5 || !wait.Blocks || !Hourglasses.TryGetValue(wait.Type, out var glass))
                continue;
            // Hourglasses in the bag lower the price first: 15 of them against 21 leave 6 to be
            // judged as gold. With none missing, the wait is ended without asking whether it is
            // worth it.
            var missing = (int)price - (Player.FindStack(NormalItem, glass)?.Count ?? 0);
            if (missing <= 0 || IsWorth(missing, IsHall(wait) ? 4 : 10))
                return Ask("WaittingTime.INIT", new() { { "W1", wait.Id } });
        }
        return false;
    }

    /// <summary>Room for builders, trainers, heroes and things, as long as it can be had.</summary>
    bool BuyPlaces()
    {
        var start = Tables.GetPlayerConfig()!;
        // Price rows are numbered by places already bought, so the starting places are taken off;
        // the bag counts in steps of eight.
        var build = Price(Player.BuildSlots - start.DevelopBuildingCount);
        var train = Price(Player.TrainingSlots - start.DevelopTrainingCount);
        var hero = Price(Player.HeroSlots);
        var bag = Price((Player.InventorySize - start.InventoryCount) / 8);
        // Each kind is a group of its own, tried in this order until one request succeeds.
        // Trainers are added only while heroes outnumber them, and bag space only when fewer than
        // ten places are free.
        return CanPay(build.AddDevelopBuildingCountCoin, build.AddDevelopBuildingCount)
            && Ask("Player.ADDSLOT", new() { { "P1", (int)WaittingTimeType.Build } })
            || CanPay(train.AddDevelopTrainingCountCoin, train.AddDevelopTrainingCount) && Player.TrainingSlots < Player.Heroes.Count
                && Ask("Player.ADDSLOT", new() { { "P1", (int)WaittingTimeType.Training } })
            || Player.Heroes.Count >= Player.HeroPlaces && CanPay(hero.AddRecruitHeroPriceCoin, hero.AddRecruitHeroPrice) && Ask("Hero.ADDSLOT")
            || Player.BagCount > Player.InventorySize - 10 && CanPay(bag.AddInventoryCountCoin, bag.AddInventoryCount)
            && Player.InventorySize < start.MaxInventoryCount - 8
                && Ask("Player.INCREASESLOT");

        VoGdSpendTable Price(int bought) => Tables.GetSpendData(bought)!;
        // A coin price takes precedence, and gold counts only without one. If both are zero,
        // nothing is bought.
        bool CanPay(int coin, int gold) => coin > 0 ? coin <= Spare : gold > 0 && IsWorth(gold);
    }

    /// <summary>
    /// The next level also has its own demand: from level 4 to 5 with a BuildingLevelPN of 2, the
    /// laboratory must be at level 10.
    /// </summary>
    IEnumerable<VoGdResearch> OpenResearch => Tables.GetResearchData().Where(research => Player.LevelOf(BuildingIdx.Lab) >= research.BuildingLevel
        && Player.Research[research.idx] < research.MaxLevel
        && Player.LevelOf(BuildingIdx.Lab) >= (Player.Research[research.idx] + 1) * research.BuildingLevelPN);

    bool Study()
    {
        if (Player.LevelOf(BuildingIdx.Lab) == 0 || Player.IsTired(WaittingTimeType.Technical))
            return false;
        var next = OpenResearch.Where(research => Price(research) <= Player[Exploit]).MinBy(Price);
        return next is not null && Ask("Research.UPGRADE", new() { { "R1", next.idx } });

        int Price(VoGdResearch research) => Tables.GetResearchDevExp(Player.Research[research.idx], research.idx);
    }

    /// <summary>Gives exploit to the city as often as it takes it; research comes first.</summary>
    bool GiveToCity() =>
        IsOpen(Player, FeatureLevelLimit.PROMOTION) && Player.SecondsToGift(_world) == 0 && Player.Title < Tables.GetCity(Player.City)!.MaxTitleID
        && Player[Exploit] >= Tables.GetTrainingNeedRes(Player.Level)!.DonationExploit && Ask("Promotion.DONATION");

    /// <summary>For people who have nearly nothing to forgive only if the story asks for it.</summary>
    bool HoldBanquet()
    {
        var rates = Tables.GetTaxTableData();
        var baths = Player.LevelOf(BuildingIdx.Opera);
        // Without a banquet mission, loyalty of 95 is enough to stop. The building's level is
        // tested before it is used to look up the daily number.
        return baths > 0 && Player.Loyalty < (Mission?.EQuestGroupID == (int)Deed.BanquetsGiven ? Loyalty.Full : 95)
            && Player.Today.Banquets < rates.GetBanquets(baths)
            && Player[Exploit] >= rates.GetPriceOfBanquets(Player.Level, Player.Today.Banquets, count: 1) && Ask("Player.PUBLIC_OPINION", new() { { "1", 1 } });
    }

    /// <summary>
    /// The same count goes into the price and the request, so Spare must cover the whole gift.
    /// </summary>
    bool Invest() => Tables.GetCity(Player.City)!.IsInvestment == 1 && Player.SecondsToInvestment(_world) == 0 && Player.Today.Investments < 3
        && Investments.PriceOf(_world.Towns.Find(Player.City)!, 3) <= Spare && Ask(new GiveToCity { Count = 3, City = Player.City });

    bool JoinGuild()
    {
        // A pending application counts like a membership here, so no second request goes out.
        if (Player.Country == 0 || Player.Guild > 0 || Player.Application is not null)
            return false;
        var guild = _world.Guilds.Where(guild => guild.Country == Player.Country && guild.HasRoom(_world)).MaxBy(guild => guild.Level);
        return guild is not null && Ask("Guild.REQUEST", new() { { "G1", guild.Id } });
    }

    bool GiveToGuild()
    {
        if (_world.Guilds.Find(Player.Guild) is not { } guild)
            return false;
        // With 4000 to spare and 600 left of today's limit, he gives 600 rather than 800.
        var coin = Math.Min(Spare / 5, GuildResearch.LimitOf(Player) - Player.Today.Donated);
        var open = Tables.GetGuildTechList().FindAll(research => GuildResearch.IsOpen(guild, research));
        // The minimum of 500 also rules out a used-up limit, and the count check keeps the dice
        // from choosing out of an empty list.
        return coin >= 500 && open.Count > 0 && Ask(new DonateToGuild { Research = open[_world.Dice.Next(open.Count)].idx, Coin = coin });
    }
}
