/*
 * Takes in stage battles: the map of beaten armies, the battle counts and the result of an attack.
 * ScBattleResult stores the outcome, starts the battle screen, then books victory, city bonus and
 * spoils while that screen runs. Whatever should be seen only afterwards is parked in Tables or
 * User, or opened as a popup that waits. Spoils carry new totals, so gains are worked out before
 * the totals are written to Player.
 */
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

    /// <summary>What is beaten on the stage map: a number for each city, a bit for each army.</summary>
    public static void ScBattleClearInfo2(NetObject data)
    {
        // Numbers are paired with cities by position, so the order of ClearMapCities must match
        // the server's. Zip stops at the shorter of the two.
        foreach (var (city, value) in VoGdBattleCity.ClearMapCities.Zip(data.Read<CampaignState>().Beaten))
        {
            List<VoUdBattleInfo> armies = [];
            for (var slot = 0; slot < 64; slot++)
            {
                // Bit 0 belongs to army 1. A value of 5, binary 101, marks armies 1 and 3 as
                // beaten and army 2 as not. Slots for which the table gives 0 have no army and are
                // skipped, without moving the bits of those behind them.
                if (Tables.GetEBattleArmyID(city, slot + 1) is var army and not 0)
                    armies.Add(new VoUdBattleInfo(army, ((long)value >> slot & 1) == 1));
            }
            User.BattleInfo.AddBattleInfoList(city, armies);
        }
    }

    static void ScBattleCount(NetObject data)
    {
        var info = data.Read<ArmyInfo>();
        User.BattleInfo.Odds = info.Odds;
        Events.ScBattleCountAction(info.Army, info.Battles, info.PaidBattles);
    }

    public void ScBattleResult(NetObject data)
    {
        PutOffDuringRaid();
        var attacked = data.Read<ArmyAttacked>();
        TakeOutcome(attacked.Battle);
        // An army missing from the tables is replaced by a blank one, so that the spoils are still
        // booked and the battle still shown.
        var army = Tables.GetBattleArmyData(attacked.Spoils.Army) ?? new VoGdBattleArmy();
        ShowBattle(new(BattleSource.Stage), MusicOf(army));
        TakeRest(attacked.Rest);

        Player.UpdateLastBattleArmyID(army.idx);
        // CountVictory changes the clear state and the attack count, so the order of the operands
        // matters: it runs only after a win.
        var opensWay = IsVictory(User.ResourceBattleIsWin) && CountVictory(army);
        if (attacked.Thanks is { } thanks)
            TakeCityBonus(thanks, army);
        // The bonuses for the city come before the spoils, and the result event follows both, so
        // its listeners find everything booked.
        TakeReward(attacked.Spoils);
        if (attacked.Bonus is { } thing && NetReciveItem.AddItem(thing) is { } bonus)
            ShowBonusLater(new ResourcePair(1, (AllResourceType)bonus.EItemTypeID, bonus.EItemID));
        BattleEventDispatcher.GetInstance().ScBattleResultAction(User.ResourceBattleIsWin, User.ResourceBattleAttHp, User.ResourceBattleDefHp);
        if (opensWay)
            // The battle has begun, so this waits for its end.
            PopupEventDispatcher.GetInstance().OpenMsgPopupAction(0, L10N.GetLang("UI_MSG_MOVE_NEXTSTAGE"), "",
                () => BattleEventDispatcher.GetInstance().RoadFollowedAction(army.EBattleCityID), []);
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
        // Only the first win over an army goes on to the analytics event and can open the road;
        // the attack has been counted by then in either case.
        if (wasBeaten)
            return false;
        AnalyticsEvent.FirstBattleClear(army.idx);
        // The road goes on only from a Boss, and only if the city has a next one, so the last city
        // of the map gives false.
        return army.EBattleArmyTypeID == Boss && Tables.GetNextBattleCities(army.EBattleCityID).Count > 0;
    }

    /// <summary>Everybody in the city is beaten: its people thank the player.</summary>
    static void TakeCityBonus(CityThanks thanks, VoGdBattleArmy army)
    {
        List<ResourcePair> presents = [];
        if (thanks.Thing is { } thing)
        {
            NetReciveItem.AddItem(thing);
            presents.Add(RewardOfCity(army.EBattleCityID));
        }
        // All three totals must be present, otherwise none is applied. The totals go to Player,
        // while the amounts found, 0 when absent, are only for show.
        if (Config.Update_Awaken && thanks is { Insignia: { } insignia, Wine: { } wine, Bread: { } bread })
        {
            presents.AddRange([
                new(thanks.InsigniaFound ?? 0, AllResourceType.AwakenA), new(thanks.WineFound ?? 0, AllResourceType.AwakenB),
                new(thanks.BreadFound ?? 0, AllResourceType.AwakenC),
            ]);
            Player.UpdateAwakeningCount(insignia, wine, bread);
        }
        if (Config.Update_Colosseum && thanks.Coin is { } coin)
            presents.Add(new(coin, AllResourceType.Coin));
        ShowBonusLater([.. presents]);
    }

    static void TakeReward(StageSpoils spoils)
    {
        if (spoils.Things is { } things)
        {
            foreach (var item in things)
            {
                // The first thing for which AddItem returns null ends the loop. The deletions and
                // the lists for the result screen still follow.
                if (NetReciveItem.AddItem(item) is null)
                    break;
            }
            Array.ForEach(spoils.Gone ?? [], User.Item.DeleteItem);
            User.BattleResultItemListId = spoils.ShownIds;
            User.BattleResultItemListType = spoils.ShownKinds;
            User.BattleResultItemListCount = spoils.ShownCounts;
        }
        if (spoils.Hero is { } hero)
        {
            // The new hero is kept as Comrade for the battle, and the message about the joining is
            // stored now to be shown later.
            User.BattleInfo.Comrade = NetReciveHero.AddNewHero(hero);
            var news = UIEventDispatcher.GetInstance();
            news.getItemMsg = CommonUtil.ConvTagMsgSafe(L10N.GetLang("UI_BATTLE_HERO_JOINS"), news.clearHeroName);
        }

        User.FirstReward = NetReciveItem.ScUpdateRewardArray(spoils.Rewards, false, "") ?? []; // after the things and before the totals, as the server gave it
        // Must stand before UpdateExploit: with 500 held and 560 in the reply the gain is 60, and
        // one line later it would be 0.
        User.receiveExploit = spoils.Exploit - Player.GetExploit();
        Player.UpdateExploit(spoils.Exploit);
        Player.UpdateMilitaryCommand(spoils.Orders);
        Player.UpdateGameBuff(spoils.FreeOrders);
        Player.UpdateDayForceBattleCount(spoils.PaidBattles);
        Player.UpdatePoint(spoils.Gold);
        // Leaves early when the awakening feature is off or a total is missing. Anything that
        // every battle needs has to go above this line.
        if (!Config.Update_Awaken || spoils is not { Insignia: { } insignia, Wine: { } wine, Bread: { } bread })
            return;
        Player.UpdateAwakeningCount(insignia, wine, bread);
        // Kept for the result screen; absent or negative amounts are stored as 0.
        User.AAwakeItemPerBattle = Math.Max(spoils.InsigniaFound ?? 0, 0);
        User.BAwakeItemPerBattle = Math.Max(spoils.WineFound ?? 0, 0);
        User.CAwakeItemPerBattle = Math.Max(spoils.BreadFound ?? 0, 0);
    }

    /// <summary>The battle screen tells of the bonus when the battle is over.</summary>
    internal static void ShowBonusLater(params ResourcePair[] presents)
    {
        Tables.isNpcAllClaerAlarm = true;
        Tables.NpcAllClearBonus = presents;
    }

    /// <summary>
    /// A city gives one piece of the item named in its table row. An unknown city gives an empty
    /// default pair.
    /// </summary>
    internal static ResourcePair RewardOfCity(int battleCityId) =>
        Tables.GetBattleCity(battleCityId) is { } city ? new(1, (AllResourceType)city.EItemTypeID, city.EItemID) : default;
}
