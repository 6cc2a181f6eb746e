namespace Tamberlow.Net;

/// <summary>The account as a login tells it, and what has changed when the player comes home.</summary>
public sealed partial class NetRecivePlayer
{
    const int MainBuilding = 1, NoArmy = -1;

    public static void ScPlayerInfo(NetObject data)
    {
        var (ids, texts) = (data.GetDoubles("PD"), data.GetTexts("PS"));
        Player.UpdateOwnerPlayerID(ids[0]);
        Player.UpdateOwnerGuildID(ids[1]);
        Player.UpdateFirstPurchase(ids[4] == 0);
        Player.UpdateNickName(texts[0]);
        Player.UpdateGuildName(texts[1]);
        ReadNumbers(data.GetInts("PI"));

        Player.TimeRemainMilitaryCommandRecharge = TimerController.GetLastRecharge(Clock.UtcNow);
        Player.LinkedCodes[0] = texts[2];
        var times = data.GetLongs("PL");
        Player.NextCodeLinkTime[0] = times[0];
        Player.TimeAdFreePackExpire = times[1];
        if (times.Length > 2)
            Player.TimeRaidPackExpire = GameTime.ConvertJavaMiliSecondToDateTimeUTC(times[2]);
        User.LoadTutorialProgress();
    }

    static void ReadNumbers(int[] n)
    {
        Player.UpdateESeasonID(n[0]);
        Player.UpdateEPlayerTitleID(n[1]);
        Player.UpdateExploit(n[3]);
        Player.UpdateFame(n[4]);
        Player.UpdatePoint(n[5]);
        Player.UpdateFreePoint(n[2]);
        Player.BoughtPoint = n[5] - n[2];
        Player.UpdateMilitaryCommand(n[6]);
        Player.UpdateMaxDevelopBuildingCount(n[7]);
        Player.UpdateMaxHeroTrainingCount(n[8]);
        Player.UpdateECountryTypeID(n[9]);
        Player.UpdateECityID(n[10]);
        Player.UpdatePageIndex(n[11]);
        Player.UpdateEObjectPositionID(n[12]);
        Player.UpdateLevel(n[13], 0);
        Player.UpdateCoin(n[14]);
        Player.UpdateMaxCoin(n[15]);
        Player.UpdateFood(n[16]);
        Player.UpdateMaxFood(n[17]);
        Player.UpdateSoldierCount(n[18]);
        Player.UpdateMaxSoldierCount(n[19]);
        Player.UpdateCityLoyalty(n[20]);
        Player.UpdateEBattleCityID(n[21]);
        Player.UpdateDayBattleCount(n[22]);
        Player.UpdateHostilityValue1(n[23]);
        Player.UpdateEHostilityID1(n[24]);
        Player.UpdateHostilityValue2(n[25]);
        Player.UpdateEHostilityID2(n[26]);
        Player.UpdateHostilityValue3(n[27]);
        Player.UpdateEHostilityID3(n[28]);
        Player.UpdateTutorialIndex(n[29]);
        Player.SetProtectTime(n[30], sendNotification: true);
        Player.UpdateMigrationTime(n[31]);
        Player.UpdateTreasureBox(n[32]);
        Player.UpdateOffering(n[33]);
        Player.UpdateFreeResetHeroStat(n[35]);
        Player.UpdateTreasureBoxBuyCount(n[36]);
        Player.UpdateGameBuff(n[37]);
        Player.UpdatePushOption(n[38]);
        Player.UpdateMCBuyCount(n[39]);
        Player.UpdateDayForceBattleCount(n[40]);
        User.Item.SetMaxInventoryCount(n[41]);
        Player.UpdateTutorialChar(n[42]);
        Player.UpdateLoginDay(n[43]);
        Player.UpdateLoginReceiveRequital(n[44]);
        Player.UpdateLastCBattleID(n[45]);
        Player.UpdateLastBattleArmyID(NoArmy);
        User.Tax.SetTax(new VoUdTax { DayReceiveTaxCount = n[46], DayForcedReceiveTaxCount = n[47], ETaxEventID = n[48] });
        Player.SetTodayP2EPoint(n[49]);
        Player.SetLootingP2EPoint(n[50]);
        Player.SetExchangeNFTPoint(n[51]);
        Player.UpdateMaxRecruitHeroCount(n[52]);
        Player.UpdateHighOffering(n[53]);
        if (n.Length > 56)
            Player.UpdateAwakeningCount(n[54], n[55], n[56]);
        if (n.Length > 57)
            Player.UpdateItemResetCount(n[57]);
        if (n.Length > 58)
            Player.UpdateDayBanquet(n[58]);
        if (n.Length > 60)
            Player.UpdateP2EPoint(n[60]);
        if (n.Length > 61)
            Player.UpdateTrainingBoostCount(n[61]);
        if (n.Length > 62)
            Player.LoginBonusType1 = n[62];
        if (n.Length > 63)
            Player.LoginBonusType2 = n[63];
        if (n.Length > 64)
            Player.MaxMilitaryCommand = n[64];
    }

    public void ScPlayerHome(NetObject data)
    {
        User.BattlePassSeason.SetSeasonInfo([.. data.GetArray("S").Objects.Select(season => new VoUdBattlePassSeason
        {
            seasonID = season.GetInt("1"),
            startTime = season.GetLong("2"),
            endTime = season.GetLong("3"),
            korvantHalfPassStartTime = season.GetLong("4"),
            p2eHalfPassStartTime = season.GetLong("5"),
            isKorvantPassOpen = season.GetByte("6"),
            isP2ePassOpen = season.GetByte("7"),
        })]);
        if (data.Has("S1"))
            Player.korvantPass = data.GetByte("S1") == 1;
        if (data.Has("S2"))
            Player.p2ePass = data.GetByte("S2") == 1;
        if (data.Has("L"))
            SetLimitedPackages(data.GetArray("L"));
        if (data.Has("AD"))
        {
            foreach (var watched in data.GetArray("AD").Objects)
                User.AdCount.SetAdCount(watched.GetInt("1"), watched.GetInt("2"));
        }
        if (data.Has("NOTI"))
            Events.ScHomeNotificationsAction(data.GetInt("NOTI"));
        User.UpdateBuildingUINotification(data.Has("B_NOTI") ? data.GetTexts("B_NOTI") : null);
        if (data.Has("SUMMARY"))
            ShowSummary(data.GetObject("SUMMARY"));
        Events.ScPlayerCityHomeAction();
    }

    static void SetLimitedPackages(NetArray packages)
    {
        foreach (var product in Tables.Shop.GetAllData())
            product.limitedPurchasDate = default; // what is offered no more, or was offered to somebody else
        foreach (var package in packages.Objects)
        {
            NetReciveShop.SetLimit(package);
            Tables.Shop.GetItem(package.GetText("1"))?.sAvailable = true;
        }
        Events.ScShopLimitPackageAction();
    }

    /// <summary>What happened while the player was away.</summary>
    static void ShowSummary(NetObject data)
    {
        var buildings = data.Has("B") ? data.GetArray("B").Objects.ToArray() : [];
        var heroes = data.Has("H") ? data.GetArray("H").Objects.ToArray() : [];
        var summary = new SummaryPopupInfo
        {
            winCount = data.GetInt("1"),
            loseCount = data.GetInt("2"),
            coinLost = data.GetInt("3"),
            foodLost = data.GetInt("4"),
            p2eLost = data.GetInt("5"),
            lordNameConquered = data.GetText("6"),
            mineCoin = data.GetInt("7"),
            farmFood = data.GetInt("8"),
            buildingIndexes = Array.ConvertAll(buildings, building => building.GetInt("1")),
            buildingLevels = Array.ConvertAll(buildings, building => building.GetInt("2")),
            ownerHeroIDs = Array.ConvertAll(heroes, hero => hero.GetDouble("1")),
            previousExp = Array.ConvertAll(heroes, hero => hero.GetInt("2")),
            currentExp = Array.ConvertAll(heroes, hero => hero.GetInt("3")),
        };
        if (summary.buildingIndexes.Contains(MainBuilding))
            VMController.GetInstance()?.CheckNewFeaturePopup();
        TutorialChecker.CheckStartAny();
        if (!TutorialChecker.IsTeaching)
            VMController.GetInstance()?.OpenSummaryPopup(summary);
    }

    public void ScPlayerReward_AD(NetObject data)
    {
        NetReciveItem.ScUpdateRewardArray(data, true, "", null);
        User.AdCount.SetAdCount(data.GetInt("1"), data.GetInt("2"));
    }
}
