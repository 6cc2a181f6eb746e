namespace Tamberlow.Net;

/// <summary>The arena.</summary>
public sealed class NetReciveColosseum : NetReciveBase
{
    const int Item = 0, Hero = 1, None = -1;

    protected internal override Replies Commands => new()
    {
        ["COLOSSEUM_INFO"] = ScColosseumInfo,
        ["COLOSSEUM_BUYCOUNT"] = ScColosseumBuyCount,
        ["COLOSSEUM_REQUITAL"] = ScColosseumRequital,
        ["COLOSSEUM_INIT"] = ScColosseumInitTime,
        ["COLOSSEUM_BATTLE"] = ScColosseumBattle,
        ["COLOSSEUM_REPLAY"] = ScColosseumReplay,
        ["COLOSSEUM_BUY"] = ScColosseumBuyItem,
        ["COLOSSEUM_HEROINFO"] = ScColosseumHeroInfo,
        ["COLOSSEUM_SETSTAT"] = ScColosseumSetHeroStat,
        ["COLOSSEUM_RETURN"] = ScColosseumReturnHeroStat,
        ["COLOSSEUM_EQUIP"] = ScColosseumEquipItem,
        ["COLOSSEUM_RELEASE"] = ScColosseumReleaseItem,
        ["COLOSSEUM_OPENSLOT"] = ScColosseumOpenSlot,
        ["COLOSSEUM_INITSLOT"] = ScColosseumInitSlot,
        ["COLOSSEUM_RANDOM"] = ScColosseumRandom,
        ["COLOSSEUM_SETRANDOMSTAT"] = ScColosseumSetRandomStat,
        ["COLOSSEUM_FORMATION"] = ScColosseumFormationInfo,
        ["COLOSSEUM_SELECT"] = ScColosseumSelectFormation,
        ["COLOSSEUM_ARRANGE"] = ScColosseumHeroArrange,
    };

    static DaoUdColosseum Store => User.Colosseum;
    static ArenaEventDispatcher Arena => ArenaEventDispatcher.GetInstance();

    public static VoUdColosseumPlayer ConvertPlayer(NetObject data)
    {
        var n = data.GetInts("C1");
        return new VoUdColosseumPlayer
        {
            RankingPoint = n[0], StatPoint = n[1], BattleCountOfDay = n[2], MaxBattleCount = n[3],
            RemainBattleTime = n[4], Ranking = n[5], RandomCount = n[6], TodayPullCount = n[7],
            ReceiveRequital = data.GetBool("C2"),
        };
    }

    public static VoUdColosseumPlayer ConvertSimplePlayer(NetObject data) =>
        new() { OwnerPlayerID = data.GetDouble("C1"), NickName = data.GetText("C2"), EHeroID = data.GetInt("C3") };

    public static VoUdColosseumItem ConvertItem(NetObject data) =>
        new() { OwnerColosseumItemID = data.GetDouble("I1"), EColosseumItemID = data.GetInt("I2"), Count = data.GetInt("I3") };

    public static VoUdColosseumReplay ConvertReplay(NetObject data) => new()
    {
        OwnerColosseumReplayID = data.GetDouble("R1"),
        StartTime = data.GetDouble("R2"),
        AttackNickName = data.GetText("R3"),
        AttackPlayerID = data.GetDouble("R4"),
        DefenceNickName = data.GetText("R5"),
        DefencePlayerID = data.GetDouble("R6"),
        IsWin = data.GetInt("R7"),
        Ranking = data.GetInt("R8"),
    };

    public static VoUdColosseumBattleFormation ConvertBattleFormation(NetObject data) => new()
    {
        EBattleFormationID = data.GetInt("C1"),
        ListHero = [data.GetDouble("C2"), data.GetDouble("C3"), data.GetDouble("C4"), data.GetDouble("C5"), data.GetDouble("C6")],
        IsSelected = data.GetInt("C7"),
    };

    public void ScColosseumInfo(NetObject data)
    {
        Store.SetPlayerColosseum(ConvertPlayer(data.GetObject("C1")));
        SetOpponents(data.GetArray("C2"));
        Store.ClearReplayList();
        foreach (var replay in data.GetArray("C3").Objects)
            Store.AddReplay(ConvertReplay(replay));
        Arena.OnBattleArenaIinfoAction();
    }

    public void ScColosseumBuyCount(NetObject data)
    {
        Store.SetMaxBattleCount(data.GetInt("C1"));
        Player.UpdatePoint(data.GetInt("C2"));
    }

    public void ScColosseumRequital(NetObject data)
    {
        Store._playerColosseum.ReceiveRequital = true;
        var (coin, fame, statPoint) = (data.GetInt("C1"), data.GetInt("C2"), data.GetInt("C3"));
        if (!data.IsNull("C6"))
            Player.UpdatePoint(data.GetInt("C6"));
        List<string> gains = [];
        AddGain("UI_MSGBOX_PORT_PRODUCT2", coin - Player.GetCoin());
        AddGain("UI_MSGBOX_PORT_PRODUCT4", fame - Player.GetFame());
        AddGain("UI_COLOSSEUM_POINT", statPoint - Store.GetStatPoint());
        Player.UpdateCoin(coin);
        Store.SetStatPoint(statPoint);
        Player.UpdateFame(fame);
        if (Config.Update_Jewelry && !data.IsNull("C4"))
        {
            User.Item.AddJewelryCount(data.GetInt("C4"), data.GetInt("C5"));
            gains.Add($"{Tables.GetJewelry(data.GetInt("C4"))?.GetNameWithLevel()} x{data.GetInt("C5")}");
        }
        Arena.OnColosseumRequitalAction();
        ShowMessage(string.Join(", ", gains));

        void AddGain(string key, int gain)
        {
            if (gain > 0)
                gains.Add(CommonUtil.ConvTagMsg(L10N.GetLang(key), gain));
        }
    }

    public void ScColosseumInitTime(NetObject data)
    {
        Player.UpdatePoint(data.GetInt("C1"));
        Store.InitBattleTime();
        Arena.OnColosseumInitTimeAction();
    }

    public void ScColosseumBattle(NetObject data)
    {
        SetBattle(data.GetObject("C1"), data.GetObject("C2"), data.GetInt("C3"), data.GetInt("C4"), data.GetInt("C5"), data.GetInt("C6"));
        Store.SetBattleRemainTime(data.GetInt("C7"));
        SetOpponents(data.GetArray("C8"));
        Store.SetRankingPoint(data.GetInt("C9"));
        Store.SetStatPoint(data.GetInt("C10"));
        Store.SetBattleCount(data.GetInt("C11"));
        Store.SetRanking(data.GetInt("C12"));
        ShowFight(isReplay: false);
    }

    public void ScColosseumReplay(NetObject data)
    {
        if (IsDeclined)
            return;
        PutOffDuringRaid();
        var outcome = data.GetObject("C1");
        SetBattle(data.GetObject("C2"), data.GetObject("C3"), outcome.GetInt("R4"), outcome.GetInt("R2"), outcome.GetInt("R3"), outcome.GetInt("R1"));
        ShowFight(isReplay: true);
    }

    public void ScColosseumBuyItem(NetObject data)
    {
        Store.SetStatPoint(data.GetInt("C1"));
        Player.UpdatePoint(data.GetInt("C2"));
        if (!data.IsNull("C3"))
        {
            var item = ConvertItem(data.GetObject("C3"));
            Store.AddItem(item);
            Arena.OnBuyArenaItemAction(Item, item.EColosseumItemID);
        }
        else if (!data.IsNull("C4"))
            Arena.OnBuyArenaItemAction(Hero, NetReciveHero.AddNewHero(data.GetObject("C4")).EHeroID);
    }

    public void ScColosseumHeroInfo(NetObject data)
    {
        foreach (var item in data.GetArray("C2").Objects)
            Store.AddItem(ConvertItem(item));
        Arena.OnArenaSettingInfoAction();
    }

    public void ScColosseumSetHeroStat(NetObject data)
    {
        Store.SetStatPoint(data.GetInt("C1"));
        Arena.OnArenaSettingStatAction(data.GetDouble("C2"), data.GetInts("C3"));
    }

    public void ScColosseumReturnHeroStat(NetObject data)
    {
        User.Hero.GetHero(data.GetDouble("C1"))?.InitStat();
        var regained = data.GetInt("C3") - Store.GetStatPoint();
        Store.SetStatPoint(data.GetInt("C3"));
        Player.UpdatePoint(data.GetInt("C2"));
        Arena.OnArenaSettingReturnAction(data.GetDouble("C1"));
        ShowRegained(regained);
    }

    public void ScColosseumEquipItem(NetObject data)
    {
        Store.SetEquipItem(data.GetDouble("C1"), data.GetInt("C2"), data.GetInt("C3"));
        Store.SetItemCount(data.GetInt("C3"), data.GetInt("C4"));
        if (!data.IsNull("C5"))
            Store.SetItemCount(data.GetInt("C5"), data.GetInt("C6"));
        Arena.OnScColosseumEquipItemtAction();
    }

    public void ScColosseumReleaseItem(NetObject data)
    {
        Store.SetEquipItem(data.GetDouble("C1"), data.GetInt("C2"), 0);
        Store.SetItemCount(data.GetInt("C3"), data.GetInt("C4"));
        Arena.OnScColosseumEquipItemtAction();
    }

    public void ScColosseumOpenSlot(NetObject data)
    {
        Store.SetEquipItem(data.GetDouble("C1"), data.GetInt("C2"), 0);
        Store.SetStatPoint(data.GetInt("C3"));
        Arena.OnScColosseumEquipItemtAction();
    }

    public void ScColosseumInitSlot(NetObject data)
    {
        Store.InitItemSlot(data.GetDouble("C1"));
        var regained = data.GetInt("C2") - Store.GetStatPoint();
        Store.SetStatPoint(data.GetInt("C2"));
        Player.UpdatePoint(data.GetInt("C3"));
        foreach (var (item, count) in data.GetInts("C4").Zip(data.GetInts("C5")))
            Store.SetItemCount(item, count);
        Arena.OnScColosseumEquipItemtAction();
        ShowRegained(regained);
    }

    public void ScColosseumRandom(NetObject data)
    {
        Player.UpdatePoint(data.GetInt("C1"));
        Store.SetRandomCount(data.GetInt("C2"), data.GetInt("C3"));
        User.Hero.GetHero(data.GetDouble("C4"))?.ColoTried = [data.GetInt("C5"), data.GetInt("C6"), data.GetInt("C7")];
        Arena.OnArenaSettingRandomAction(data.GetDouble("C4"));
    }

    public void ScColosseumSetRandomStat(NetObject data)
    {
        if (User.Hero.GetHero(data.GetDouble("C1")) is { } hero)
            (hero.ColoLeaderShip, hero.ColoBrave, hero.ColoIntellect, hero.ColoTried) = (data.GetInt("C2"), data.GetInt("C3"), data.GetInt("C4"), null);
        Arena.OnArenaSettingApplyAction(data.GetDouble("C1"));
    }

    public void ScColosseumFormationInfo(NetObject data)
    {
        foreach (var formation in data.GetArray("C1").Objects)
            Store.AddColosseumBattleFormation(ConvertBattleFormation(formation));
        Tables.IsColosseumBattleFormationLoadComp = true;
        Events.ScColosseumFormationInfoAction();
    }

    public void ScColosseumSelectFormation(NetObject data)
    {
        foreach (var formation in Store.GetBattleFormationList())
            formation.IsSelected = formation.EBattleFormationID == data.GetInt("C1") ? 1 : 0;
        Events.ScColosseumSelectFormationAction();
    }

    /// <summary>A hero takes a slot and leaves the one it had.</summary>
    public void ScColosseumHeroArrange(NetObject data)
    {
        var (formation, hero, former) = (data.GetInt("C1"), data.GetDouble("C2"), data.GetInt("C4"));
        Store.SetOwnerHeroID(formation, hero == None ? 0 : hero, data.GetInt("C3"));
        if (former != None)
            Store.SetOwnerHeroID(formation, 0, former);
        Events.ScColosseumHeroArrangeAction();
    }

    static void SetOpponents(NetArray opponents)
    {
        Store.ClearPlayersList();
        foreach (var opponent in opponents.Objects)
            Store.AddOtherPlayer(ConvertSimplePlayer(opponent));
    }

    static void SetBattle(NetObject own, NetObject enemy, int result, int ownHp, int enemyHp, int seed)
    {
        SetSides(own.Read<ArmyState>(), enemy.Read<ArmyState>());
        (User.ResourceBattleIsWin, User.ResourceBattleAttHp, User.ResourceBattleDefHp) = (result, ownHp, enemyHp);
        Tables.RandomSeed = seed;
    }

    static void ShowFight(bool isReplay)
    {
        Arena.OnColosseumBattleAction(false);
        ShowBattle(new(BattleSource.Arena, isReplay), AudioManager.BGM_SOUND.ARENA);
    }

    static void ShowRegained(int statPoints) => ShowMessage(CommonUtil.ConvTagMsg(L10N.GetLang("UI_COLOSSEUM_POINT"), $"+{statPoints}"));
}
