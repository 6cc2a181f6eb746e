/*
 * Fills the account from a login and brings it up to date when the player comes home. ScPlayerInfo
 * is static and takes a record that has already been read; it writes the ids and texts, lets Take
 * write the numbers, and ends with the times and the tutorial progress. ScPlayerHome answers a
 * reply of its own and treats its optional parts one by one: what is missing leaves the stored
 * state alone. ShowSummary and SetLimitedPackages serve that reply.
 */
namespace Tamberlow.Net;

/// <summary>The account as a login tells it, and what has changed when the player comes home.</summary>
public sealed partial class NetRecivePlayer
{
    /// <summary>
    /// MainBuilding is looked for among the buildings of an absence; NoArmy is written at a login
    /// as the last army in battle.
    /// </summary>
    const int MainBuilding = 1, NoArmy = -1;

    public static void ScPlayerInfo(AccountInfo account)
    {
        Player.UpdateOwnerPlayerID(account.Ids.Player);
        Player.UpdateOwnerGuildID(account.Ids.Guild);
        // The flag is turned round: 0 purchases told by the server means that the first purchase
        // is still open.
        Player.UpdateFirstPurchase(account.Ids.HasBought == 0);
        Player.UpdateNickName(account.Texts.Name);
        Player.UpdateGuildName(account.Texts.Guild);
        Take(account.Numbers);

        Player.TimeRemainMilitaryCommandRecharge = TimerController.GetLastRecharge(Clock.UtcNow);
        // Wallet and next link time share index 0 of their two arrays, so they have to be changed
        // together.
        Player.LinkedCodes[0] = account.Texts.Wallet;
        Player.NextCodeLinkTime[0] = account.Times.NextLink;
        Player.TimeAdFreePackExpire = account.Times.QuietUntil;
        // Without an end in the reply the stored expiry stays. The server counts in milliseconds,
        // which are converted to a UTC time.
        if (account.Times.RaidPackEnd is { } end)
            Player.TimeRaidPackExpire = GameTime.ConvertJavaMiliSecondToDateTimeUTC(end);
        User.LoadTutorialProgress();
    }

    /// <summary>
    /// Plain numbers are written as they come. Those that may be missing are handled at the end,
    /// and a new optional number belongs there, or its absence would overwrite a known value.
    /// </summary>
    static void Take(AccountNumbers n)
    {
        Player.UpdateESeasonID(n.Season);
        Player.UpdateEPlayerTitleID(n.Title);
        Player.UpdateExploit(n.Exploit);
        Player.UpdateFame(n.Fame);
        Player.UpdatePoint(n.Gold);
        Player.UpdateFreePoint(n.FreeGold);
        // Gold includes the free part, so the bought part is the rest: 500 gold with 120 free
        // leaves 380.
        Player.BoughtPoint = n.Gold - n.FreeGold;
        Player.UpdateMilitaryCommand(n.Orders);
        Player.UpdateMaxDevelopBuildingCount(n.Builders);
        Player.UpdateMaxHeroTrainingCount(n.Trainers);
        Player.UpdateECountryTypeID(n.Nation);
        Player.UpdateECityID(n.City);
        Player.UpdatePageIndex(n.Page);
        Player.UpdateEObjectPositionID(n.Place);
        Player.UpdateLevel(n.Level, 0);
        Player.UpdateCoin(n.Coin);
        Player.UpdateMaxCoin(n.MaxCoin);
        Player.UpdateFood(n.Food);
        Player.UpdateMaxFood(n.MaxFood);
        Player.UpdateSoldierCount(n.Soldiers);
        Player.UpdateMaxSoldierCount(n.MaxSoldiers);
        Player.UpdateCityLoyalty(n.Loyalty);
        Player.UpdateEBattleCityID(n.StageCity);
        Player.UpdateDayBattleCount(n.BattlesToday);
        Player.UpdateHostilityValue1(n.Quarrel1);
        Player.UpdateEHostilityID1(n.Hostility1);
        Player.UpdateHostilityValue2(n.Quarrel2);
        Player.UpdateEHostilityID2(n.Hostility2);
        Player.UpdateHostilityValue3(n.Quarrel3);
        Player.UpdateEHostilityID3(n.Hostility3);
        Player.UpdateTutorialIndex(n.Tutorials);
        Player.SetProtectTime(n.Peace, sendNotification: true);
        Player.UpdateMigrationTime(n.RestOfMove);
        Player.UpdateTreasureBox(n.TreasureBoxes);
        Player.UpdateOffering(n.Offerings);
        Player.UpdateFreeResetHeroStat(n.FreeTalents);
        Player.UpdateTreasureBoxBuyCount(n.TreasureBoxesBought);
        Player.UpdateGameBuff(n.FreeBattles);
        Player.UpdatePushOption(n.PushOptions);
        Player.UpdateMCBuyCount(n.OrdersBought);
        Player.UpdateDayForceBattleCount(n.PaidBattles);
        User.Item.SetMaxInventoryCount(n.BagPlaces);
        Player.UpdateTutorialChar(n.TutorialHero);
        Player.UpdateLoginDay(n.LoginDay);
        Player.UpdateLoginReceiveRequital(n.LoginGifts);
        Player.UpdateLastCBattleID(n.LastRaid);
        // The last army is not told by the server. It is reset here so that one from an earlier
        // login does not remain.
        Player.UpdateLastBattleArmyID(NoArmy);
        User.Tax.SetTax(new VoUdTax { DayReceiveTaxCount = n.TaxesLeft, DayForcedReceiveTaxCount = n.ForcedTaxes, ETaxEventID = n.TaxEvent });
        Player.SetTodayP2EPoint(n.LaurelsToday);
        Player.SetLootingP2EPoint(n.LaurelsLooted);
        Player.SetExchangeNFTPoint(n.LaurelsExchanged);
        Player.UpdateMaxRecruitHeroCount(n.HeroPlaces);
        Player.UpdateHighOffering(n.HighOfferings);
        // The three materials are updated by a single call, so they count only if all are present;
        // with one missing, all three keep their old amounts.
        if (n is { Insignia: { } insignia, Wine: { } wine, Bread: { } bread })
            Player.UpdateAwakeningCount(insignia, wine, bread);
        Take(n.Strengthened, Player.UpdateItemResetCount);
        Take(n.Banquets, Player.UpdateDayBanquet);
        Take(n.Laurels, Player.UpdateP2EPoint);
        Take(n.TrainingBoosts, Player.UpdateTrainingBoostCount);
        // These three are plain members without an update method, so the old value is written back
        // when the number is missing.
        Player.LoginBonusType1 = n.ValueDeliveries ?? Player.LoginBonusType1;
        Player.LoginBonusType2 = n.PremiumDeliveries ?? Player.LoginBonusType2;
        Player.MaxMilitaryCommand = n.MostOrders ?? Player.MaxMilitaryCommand;
    }

    /// <summary>What an older server does not send stays.</summary>
    static void Take(int? number, Action<int> update)
    {
        if (number is { } known)
            update(known);
    }

    public void ScPlayerHome(NetObject data)
    {
        var home = data.Read<Homecoming>();
        // The seasons are handed over as one new list, in the order of the reply.
        User.BattlePassSeason.SetSeasonInfo([.. home.Seasons.Select(season => new VoUdBattlePassSeason
        {
            seasonID = season.Season,
            startTime = season.Begins,
            endTime = season.Ends,
            korvantHalfPassStartTime = season.FirstAtHalf,
            p2eHalfPassStartTime = season.SecondAtHalf,
            isKorvantPassOpen = season.SellsFirst,
            isP2ePassOpen = season.SellsSecond,
        })]);
        // Ownership has three cases: 1 means owned, another number means not owned, and a missing
        // number keeps what is known. ScSeasonPassInfo differs, since there a missing track means
        // that the pass is not owned.
        if (home.HasFirstPass is { } first)
            Player.korvantPass = first == 1;
        if (home.HasSecondPass is { } second)
            Player.p2ePass = second == 1;
        // Missing offers leave the limits alone, while an empty list still goes through and clears
        // the limit of every product.
        if (home.Offers is { } offers)
            SetLimitedPackages(offers);
        // A missing list is treated as empty, so the counts that are already known remain.
        foreach (var seen in home.Advertisements ?? [])
            User.AdCount.SetAdCount(seen.Kind, seen.Count);
        if (home.Notices is { } notices)
            Events.ScHomeNotificationsAction(notices);
        User.UpdateBuildingUINotification(home.Badges);
        if (home.Absence is { } absence)
            ShowSummary(absence);
        Events.ScPlayerCityHomeAction();
    }

    static void SetLimitedPackages(ProductOffer[] packages)
    {
        // All limits are cleared before the offers are set. In the other order the new limits
        // would be wiped out at once.
        foreach (var product in Tables.Shop.GetAllData())
            product.limitedPurchasDate = default; // what is offered no more, or was offered to somebody else
        foreach (var package in packages)
            NetReciveShop.SetLimit(package);
        Events.ScShopLimitPackageAction();
    }

    /// <summary>What happened while the player was away.</summary>
    static void ShowSummary(AbsenceReport absence)
    {
        // Missing lists become empty ones, so the conversions below give empty arrays and the
        // search for the main building finds nothing.
        var buildings = absence.Buildings ?? [];
        var heroes = absence.Heroes ?? [];
        // The arrays run in parallel: the same index in buildingIndexes and buildingLevels is one
        // building, and in ownerHeroIDs, previousExp and currentExp one hero. They are made from
        // the same source array, which keeps their lengths equal.
        var summary = new SummaryPopupInfo
        {
            winCount = absence.Won, loseCount = absence.Lost, coinLost = absence.Coin, foodLost = absence.Food, p2eLost = absence.Laurels,
            lordNameConquered = absence.Lord, mineCoin = absence.Mined, farmFood = absence.Grown,
            buildingIndexes = Array.ConvertAll(buildings, building => building.Building),
            buildingLevels = Array.ConvertAll(buildings, building => building.Level), ownerHeroIDs = Array.ConvertAll(heroes, hero => hero.Hero),
            previousExp = Array.ConvertAll(heroes, hero => hero.Before), currentExp = Array.ConvertAll(heroes, hero => hero.Now),
        };
        // New features are looked for only if the main building is among those reported, and this
        // does not depend on whether the summary is shown.
        if (summary.buildingIndexes.Contains(MainBuilding))
            VMController.GetInstance()?.CheckNewFeaturePopup();
        TutorialChecker.CheckStartAny();
        // The state is read after CheckStartAny, so that a lesson begun by that call counts too.
        // While one is running the summary is not opened, and it is not kept for later.
        if (!TutorialChecker.IsTeaching)
            VMController.GetInstance()?.OpenSummaryPopup(summary);
    }

    public void ScPlayerReward_AD(NetObject data)
    {
        var heard = data.Read<MerchantHeard>();
        NetReciveItem.ScUpdateRewardArray(heard.Gifts, true, "");
        // The count in the reply replaces the old one for this kind of advertisement; it is not
        // added to it.
        User.AdCount.SetAdCount(heard.Advertisement, heard.Count);
    }
}
