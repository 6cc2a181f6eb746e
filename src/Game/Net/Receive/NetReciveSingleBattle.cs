namespace Tamberlow.Net;

/// <summary>Stage battles: the server decides them, the battle screen shows them again from the seed.</summary>
public sealed class NetReciveSingleBattle : NetReciveBase
{
    const int Boss = 4;

    protected internal override Replies Commands => new()
    {
        ["SINGLE_RESULT"] = ScBattleResult,
        ["SINGLE_COUNT"] = ScBattleCount,
        ["SINGLE_REWARD_AD"] = data => NetReciveItem.ScUpdateRewardArray(data, true, "", null),
    };

    public static BattleUserData ReceiveBattleData(NetObject data)
    {
        var (d, n) = (data.GetDoubles("S2"), data.GetInts("S3"));
        var side = new BattleUserData
        {
            PlayerName = data.GetText("S1"),
            OwnerPlayerID = d[0], AtkBuff = d[1], DefBuff = d[2],
            PlayerLevel = n[0], EPlayerTitleID = n[1],
            Research11 = n[2], Research15 = n[3], Research16 = n[4], Research17 = n[5], Research18 = n[6],
            Research19 = n[7], Research20 = n[8], Research21 = n[9], Research22 = n[10],
            FormationId = n[11],
            HeroDataList = [.. new[] { "S4", "S5", "S6", "S7", "S8" }.Where(data.Has).Select(key => ReceiveBattleHeroData(data.GetObject(key)))],
        };
        side.Init();
        return side;
    }

    public static BattleHeroData ReceiveBattleHeroData(NetObject data)
    {
        var (n, d) = (data.GetInts("H1"), data.GetDoubles("H2"));
        return new BattleHeroData(n[1])
        {
            FormationIndex = n[0], HeroLevel = n[2], SoldierTitleID = n[3], SolderCount = n[4],
            SumNormalAttack = n[5], SumNormalDefence = n[6], SumSkillAttack = n[7], SumSkillDefence = n[8],
            SumMagicAttack = n[9], SumMagicDefence = n[10], MaxSolderCount = n[11],
            SumLeaderShip = n[12], SumBrave = n[13], SumIntellect = n[14], SoldierID = n[15],
            DecreaseDamage = d[0], Evasion = d[1], Critical = d[2], CounterAttack = d[3], Resist = d[4],
            PercentAttack = d[5], PercentDefence = d[6],
        };
    }

    /// <summary>What is beaten on the stage map: a number for each city, a bit for each army.</summary>
    public static void ScBattleClearInfo2(NetObject data)
    {
        foreach (var (city, value) in VoGdBattleCity.ClearMapCities.Zip(data.GetDoubles("M1")))
        {
            List<VoUdBattleInfo> armies = [];
            for (var slot = 0; slot < 64; slot++)
            {
                if (Tables.GetEBattleArmyID(city, slot + 1) is var army and not 0)
                    armies.Add(new VoUdBattleInfo(army, ((long)value >> slot & 1) == 1));
            }
            User.BattleInfo.AddBattleInfoList(city, armies);
        }
    }

    static void ScBattleCount(NetObject data)
    {
        User.BattleInfo.Odds = data.Has("B4") ? data.GetInt("B4") : null;
        Events.ScBattleCountAction(data.GetInt("B1"), data.GetInt("B2"), data.GetInt("B3"));
    }

    public void ScBattleResult(NetObject data)
    {
        PutOffDuringRaid();
        User.ResetBattleReward();
        ReadBattleOutcome(data.GetObject("S1"));
        var reward = data.GetObject("S3");
        var army = Tables.GetBattleArmyData(reward.GetInt("S1")) ?? new VoGdBattleArmy();
        ShowBattle(new(BattleSource.Stage), MusicOf(army));
        if (data.Has("S2"))
            NewReceiveWaittingTime.AddWaittingTime(data.GetObject("S2"));

        Player.UpdateLastBattleArmyID(army.idx);
        var opensWay = IsVictory(User.ResourceBattleIsWin) && CountVictory(army);
        if (!data.IsNull("S5"))
            TakeCityBonus(data.GetObject("S5"), army);
        TakeReward(reward);
        if (data.Has("S4") && NetReciveItem.AddItem(data.GetObject("S4")) is { } bonus)
            ShowBonusLater(new ResourcePair(1, (AllResourceType)bonus.EItemTypeID, bonus.EItemID));
        BattleEventDispatcher.GetInstance().ScBattleResultAction(User.ResourceBattleIsWin, User.ResourceBattleAttHp, User.ResourceBattleDefHp);
        if (opensWay)
            PopupEventDispatcher.GetInstance().OpenMsgPopupAction(0, L10N.GetLang("UI_MSG_MOVE_NEXTSTAGE"), "", () => BattleEventDispatcher.GetInstance().RoadFollowedAction(army.EBattleCityID), []); // the battle has begun, so this waits for its end
    }

    static AudioManager.BGM_SOUND MusicOf(VoGdBattleArmy army) => army.EBattleArmyTypeID switch
    {
        3 => AudioManager.BGM_SOUND.BATTLE_PVE_Elite,
        Boss => AudioManager.BGM_SOUND.BATTLE_PVE_BOSS,
        _ => AudioManager.BGM_SOUND.BATTLE_PVE_NORMAL,
    };

    /// <summary>True when a lord has fallen for the first time and the road goes on.</summary>
    static bool CountVictory(VoGdBattleArmy army)
    {
        var wasBeaten = User.BattleInfo.UpdateBattleClear(army.idx, 1);
        User.BattleInfo.UpdateArmyAttackCount(army.idx);
        if (wasBeaten)
            return false;
        AnalyticsEvent.FirstBattleClear(army.idx);
        return army.EBattleArmyTypeID == Boss && Tables.GetNextBattleCities(army.EBattleCityID).Count > 0;
    }

    /// <summary>Everybody in the city is beaten: its people thank the player.</summary>
    static void TakeCityBonus(NetObject bonus, VoGdBattleArmy army)
    {
        List<ResourcePair> presents = [];
        if (bonus.Has("R1"))
        {
            NetReciveItem.AddItem(bonus.GetObject("R1"));
            presents.Add(RewardOfCity(army.EBattleCityID));
        }
        if (Config.Update_Awaken)
        {
            presents.AddRange([new(bonus.GetInt("R5"), AllResourceType.AwakenA), new(bonus.GetInt("R6"), AllResourceType.AwakenB), new(bonus.GetInt("R7"), AllResourceType.AwakenC)]);
            Player.UpdateAwakeningCount(bonus.GetInt("R2"), bonus.GetInt("R3"), bonus.GetInt("R4"));
        }
        if (Config.Update_Colosseum && bonus.Has("R8"))
            presents.Add(new(bonus.GetInt("R9"), AllResourceType.Coin));
        ShowBonusLater([.. presents]);
    }

    static void TakeReward(NetObject reward)
    {
        if (reward.Has("SI"))
        {
            foreach (var item in reward.GetArray("SI").Objects)
            {
                if (NetReciveItem.AddItem(item) is null)
                    break;
            }
            Array.ForEach(reward.GetDoubles("SDI"), User.Item.DeleteItem);
            User.BattleResultItemListId = reward.GetInts("SII");
            User.BattleResultItemListType = reward.GetInts("SIT");
            User.BattleResultItemListCount = reward.GetInts("SIC");
        }
        if (reward.Has("S3"))
        {
            User.BattleInfo.Comrade = NetReciveHero.AddNewHero(reward.GetObject("S3"));
            var news = UIEventDispatcher.GetInstance();
            news.getItemMsg = CommonUtil.ConvTagMsgSafe(L10N.GetLang("UI_BATTLE_HERO_JOINS"), news.clearHeroName);
        }

        User.FirstReward = NetReciveItem.ScUpdateRewardArray(reward, false, "", null) ?? []; // after the things and before the totals, as the server gave it
        User.receiveExploit = reward.GetInt("S4") - Player.GetExploit();
        Player.UpdateExploit(reward.GetInt("S4"));
        Player.UpdateMilitaryCommand(reward.GetInt("S5"));
        Player.UpdateGameBuff(reward.GetInt("S6"));
        Player.UpdateDayForceBattleCount(reward.GetInt("S7"));
        Player.UpdatePoint(reward.GetInt("S8"));
        if (!Config.Update_Awaken || !reward.Has("S9"))
            return;
        Player.UpdateAwakeningCount(reward.GetInt("S9"), reward.GetInt("S10"), reward.GetInt("S11"));
        User.AAwakeItemPerBattle = Math.Max(reward.GetInt("S12"), 0);
        User.BAwakeItemPerBattle = Math.Max(reward.GetInt("S13"), 0);
        User.CAwakeItemPerBattle = Math.Max(reward.GetInt("S14"), 0);
    }

    /// <summary>The battle screen tells of the bonus when the battle is over.</summary>
    internal static void ShowBonusLater(params ResourcePair[] presents)
    {
        Tables.isNpcAllClaerAlarm = true;
        Tables.NpcAllClearBonus = presents;
    }

    internal static ResourcePair RewardOfCity(int battleCityId) =>
        Tables.GetBattleCity(battleCityId) is { } city ? new(1, (AllResourceType)city.EItemTypeID, city.EItemID) : default;
}
