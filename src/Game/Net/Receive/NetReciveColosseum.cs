/*
 * Applies arena replies to the client's state and then tells the screens. Commands maps reply
 * names to handlers; a handler reads a typed record, writes the new values to Store, Player or
 * User, and raises an event through Arena or Events, or opens a fight. Amounts such as gold and
 * arena points arrive as new totals, so a handler that reports a gain must subtract the old total
 * before overwriting it. Battles and replays share SetBattle, which fills the static fight state,
 * and ShowFight, which must come after it.
 */
namespace Tamberlow.Net;

/// <summary>The arena.</summary>
public sealed class NetReciveColosseum : NetReciveBase
{
    /// <summary>
    /// Item and Hero go first in OnBuyArenaItemAction and say which kind of id follows. None is
    /// what an arrange reply sends for no hero or no former place, while Store takes 0 for an empty
    /// place.
    /// </summary>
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

    /// <summary>
    /// LastPoints is not filled here; ScColosseumBattle works it out from the change in ranking
    /// points.
    /// </summary>
    static VoUdColosseumPlayer ConvertPlayer(ArenaState own) => new()
    {
        RankingPoint = own.Numbers.Points, StatPoint = own.Numbers.ArenaPoints, BattleCountOfDay = own.Numbers.FightsToday,
        MaxBattleCount = own.Numbers.MostFights, RemainBattleTime = own.Numbers.Rest, Ranking = own.Numbers.Place, RandomCount = own.Numbers.Trials,
        TodayPullCount = own.Numbers.TrialsToday, ReceiveRequital = own.IsPaid,
    };

    static VoUdColosseumItem ConvertItem(ArenaGearState gear) => new() { OwnerColosseumItemID = gear.Id, EColosseumItemID = gear.Kind, Count = gear.Count };

    static VoUdColosseumReplay ConvertReplay(ArenaFightState fight) => new()
    {
        OwnerColosseumReplayID = fight.Id, StartTime = fight.Time, AttackNickName = fight.Attacker, AttackPlayerID = fight.AttackerId,
        DefenceNickName = fight.Defender, DefencePlayerID = fight.DefenderId, IsWin = fight.Result, Ranking = fight.Place,
    };

    public void ScColosseumInfo(NetObject data)
    {
        var info = data.Read<ArenaInfo>();
        Store.SetPlayerColosseum(ConvertPlayer(info.Own));
        SetOpponents(info.Rivals.Value);
        // The reply brings the list of fights anew, so those of an earlier reply are dropped
        // before the loop adds to it.
        Store.ClearReplayList();
        foreach (var fight in info.Fights)
            Store.AddReplay(ConvertReplay(fight));
        // Raised last, so that listeners find the player, rivals and replays already in place.
        Arena.OnBattleArenaIinfoAction();
    }

    public void ScColosseumBuyCount(NetObject data)
    {
        var added = data.Read<ArenaFightAdded>();
        Store.SetMaxBattleCount(added.MostFights);
        Player.UpdatePoint(added.Gold);
    }

    public void ScColosseumRequital(NetObject data)
    {
        var prize = data.Read<ArenaPrizeTaken>();
        Store._playerColosseum.ReceiveRequital = true;
        // Gold is optional in this reply; without it the present amount is written back and
        // nothing changes.
        Player.UpdatePoint(prize.Gold ?? Player.GetPoint());
        List<string> gains = [];
        // The three gains are measured before the updates below. With 500 coins held and 800 in
        // the reply the gain is 300; after UpdateCoin it would come out as 0.
        AddGain("UI_MSGBOX_PORT_PRODUCT2", prize.Coin - Player.GetCoin());
        AddGain("UI_MSGBOX_PORT_PRODUCT4", prize.Fame - Player.GetFame());
        AddGain("UI_COLOSSEUM_POINT", prize.ArenaPoints - Store.GetStatPoint());
        Player.UpdateCoin(prize.Coin);
        Store.SetStatPoint(prize.ArenaPoints);
        Player.UpdateFame(prize.Fame);
        // A gem is handed out when the feature is switched on and the reply has both its kind and
        // its count; with one of them missing the block is skipped.
        if (Config.Update_Jewelry && prize is { Gem: { } gem, Gems: { } count })
        {
            User.Item.AddJewelryCount(gem, count);
            gains.Add($"{Tables.GetJewelry(gem)?.GetNameWithLevel()} x{count}");
        }
        Arena.OnColosseumRequitalAction();
        ShowMessage(string.Join(", ", gains));

        // A gain of zero or less gets no entry, so the message lists just what has grown.
        void AddGain(string key, int gain)
        {
            if (gain > 0)
                gains.Add(CommonUtil.ConvTagMsg(L10N.GetLang(key), CommonUtil.ConvNumToStr(gain)));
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
        var fought = data.Read<RivalFought>();
        SetBattle(fought.Attackers, fought.Defenders,
            new() { Result = fought.Result, AttackersLeft = fought.AttackersLeft, DefendersLeft = fought.DefendersLeft, Seed = fought.Seed });
        User.BattleInfo.Lesson = BattleLesson.Read(fought.Lesson?.Value);
        Store.SetBattleRemainTime(fought.Rest);
        SetOpponents(fought.Rivals.Value);
        // Holds the change, not a total, and so must precede SetRankingPoint: from 1200 to 1215
        // gives 15, from 1200 to 1190 gives -10.
        Store._playerColosseum.LastPoints = fought.Points - Store._playerColosseum.RankingPoint;
        Store.SetRankingPoint(fought.Points);
        Store.SetStatPoint(fought.ArenaPoints);
        Store.SetBattleCount(fought.FightsToday);
        Store.SetRanking(fought.Place);
        // Comes last, so points, place and rivals are already the new ones when the fight opens.
        ShowFight(isReplay: false);
    }

    public void ScColosseumReplay(NetObject data)
    {
        // A declined request leaves the stored battle untouched and opens no fight.
        if (IsDeclined)
            return;
        // Stands before SetBattle, which overwrites Tables.RandomSeed, a value that raids set too.
        PutOffDuringRaid();
        var replay = data.Read<ArenaReplay>();
        // Unlike a real battle, a replay writes no points, place, rest or fight count.
        SetBattle(replay.Attackers, replay.Defenders, replay.Outcome);
        ShowFight(isReplay: true);
    }

    public void ScColosseumBuyItem(NetObject data)
    {
        var bought = data.Read<ArenaGearBought>();
        Store.SetStatPoint(bought.ArenaPoints);
        Player.UpdatePoint(bought.Gold);
        // Gear is looked at first, and a hero when there is no gear. With neither, just the points
        // and gold change and no purchase event is raised.
        if (bought.Gear is { } gear)
        {
            Store.AddItem(ConvertItem(gear));
            Arena.OnBuyArenaItemAction(Item, gear.Kind);
        }
        else if (bought.Hero is { } hero)
            Arena.OnBuyArenaItemAction(Hero, NetReciveHero.AddNewHero(hero).EHeroID);
    }

    public void ScColosseumHeroInfo(NetObject data)
    {
        foreach (var gear in data.GetArray("C2").Read<ArenaGearState>())
            Store.AddItem(ConvertItem(gear));
        Arena.OnArenaSettingInfoAction();
    }

    public void ScColosseumSetHeroStat(NetObject data)
    {
        var drilled = data.Read<HeroDrilled>();
        Store.SetStatPoint(drilled.ArenaPoints);
        // The new strength is not stored on the hero here; it travels to the listeners in the
        // event.
        Arena.OnArenaSettingStatAction(drilled.Hero, drilled.Strength);
    }

    public void ScColosseumReturnHeroStat(NetObject data)
    {
        var undone = data.Read<DrillUndone>();
        // A hero that is not found is passed over, yet the points and gold below are still
        // updated.
        User.Hero.GetHero(undone.Hero)?.InitStat();
        // Read before SetStatPoint replaces the old total: 40 points before and 65 in the reply
        // give 25 regained.
        var regained = undone.ArenaPoints - Store.GetStatPoint();
        Store.SetStatPoint(undone.ArenaPoints);
        Player.UpdatePoint(undone.Gold);
        Arena.OnArenaSettingReturnAction(undone.Hero);
        ShowRegained(regained);
    }

    public void ScColosseumEquipItem(NetObject data)
    {
        var changed = data.Read<ArenaGearChanged>();
        Store.SetEquipItem(changed.Hero, changed.Place, changed.Gear);
        Store.SetItemCount(changed.Gear, changed.Left);
        // Present when the new gear pushed other gear out of the place. Left counts are totals, so
        // they are set, not added.
        if (changed is { Former: { } former, FormerLeft: { } left })
            Store.SetItemCount(former, left);
        Arena.OnScColosseumEquipItemtAction();
    }

    public void ScColosseumReleaseItem(NetObject data)
    {
        var changed = data.Read<ArenaGearChanged>();
        // Gear 0 empties the place; the gear named in the reply is the one taken off, and its
        // count is set next.
        Store.SetEquipItem(changed.Hero, changed.Place, 0);
        Store.SetItemCount(changed.Gear, changed.Left);
        Arena.OnScColosseumEquipItemtAction();
    }

    public void ScColosseumOpenSlot(NetObject data)
    {
        var opened = data.Read<ArenaPlaceOpened>();
        // The opened place starts with gear 0, the same value that a release leaves behind.
        Store.SetEquipItem(opened.Hero, opened.Place, 0);
        Store.SetStatPoint(opened.ArenaPoints);
        Arena.OnScColosseumEquipItemtAction();
    }

    public void ScColosseumInitSlot(NetObject data)
    {
        var closed = data.Read<ArenaPlacesClosed>();
        Store.InitItemSlot(closed.Hero);
        var regained = closed.ArenaPoints - Store.GetStatPoint();
        Store.SetStatPoint(closed.ArenaPoints);
        Player.UpdatePoint(closed.Gold);
        // Gear and counts are paired by position, so gear 11 and 12 with counts 3 and 1 set 11 to
        // 3 and 12 to 1. Zip stops at the shorter array.
        foreach (var (gear, count) in closed.Gear.Zip(closed.Left))
            Store.SetItemCount(gear, count);
        Arena.OnScColosseumEquipItemtAction();
        ShowRegained(regained);
    }

    public void ScColosseumRandom(NetObject data)
    {
        var tried = data.Read<ArenaTalentsTried>();
        Player.UpdatePoint(tried.Gold);
        Store.SetRandomCount(tried.Trials, tried.TrialsToday);
        // The tried talents wait in ColoTried, in the order leadership, courage, intelligence. The
        // hero's own values stay as they are until ScColosseumSetRandomStat writes them.
        User.Hero.GetHero(tried.Hero)?.ColoTried = [tried.Leadership, tried.Courage, tried.Intelligence];
        Arena.OnArenaSettingRandomAction(tried.Hero);
    }

    public void ScColosseumSetRandomStat(NetObject data)
    {
        var kept = data.Read<ArenaTalentsKept>();
        if (User.Hero.GetHero(kept.Hero) is { } hero)
        {
            hero.ColoLeaderShip = kept.Leadership;
            hero.ColoBrave = kept.Courage;
            hero.ColoIntellect = kept.Intelligence;
            // The trial is settled once its values are kept, so the waiting ones are dropped.
            hero.ColoTried = null;
        }
        Arena.OnArenaSettingApplyAction(kept.Hero);
    }

    public void ScColosseumFormationInfo(NetObject data)
    {
        foreach (var team in data.GetArray("C1").Read<ArenaTeamState>())
            Store.AddColosseumBattleFormation(new()
            {
                EBattleFormationID = team.Formation, ListHero = [team.Hero1, team.Hero2, team.Hero3, team.Hero4, team.Hero5], IsSelected = team.IsSelected,
            });
        // Set after the loop and before the event, so whoever sees the flag finds the formations
        // loaded.
        Tables.IsColosseumBattleFormationLoadComp = true;
        Events.ScColosseumFormationInfoAction();
    }

    public void ScColosseumSelectFormation(NetObject data)
    {
        // The whole list is rewritten, which also clears the former choice. If no formation has
        // the id in C1, none stays selected.
        foreach (var formation in Store.GetBattleFormationList())
            formation.IsSelected = formation.EBattleFormationID == data.GetInt("C1") ? 1 : 0;
        Events.ScColosseumSelectFormationAction();
    }

    /// <summary>A hero takes a slot and leaves the one it had.</summary>
    public void ScColosseumHeroArrange(NetObject data)
    {
        var arranged = data.Read<ArenaTeamArranged>();
        // Moving hero 7 from place 1 to place 3 writes 7 to place 3 and then 0 to place 1. A hero
        // of None empties the place instead.
        Store.SetOwnerHeroID(arranged.Formation, arranged.Hero == None ? 0 : arranged.Hero, arranged.Place);
        // A hero that comes from outside the formation has no former place to empty.
        if (arranged.Former != None)
            Store.SetOwnerHeroID(arranged.Formation, 0, arranged.Former);
        Events.ScColosseumHeroArrangeAction();
    }

    /// <summary>
    /// Replaces the whole list of rivals, both when the arena is opened and after a battle. A rival
    /// without a level is stored with level 0.
    /// </summary>
    static void SetOpponents(RivalState[] rivals)
    {
        Store.ClearPlayersList();
        foreach (var rival in rivals)
            Store.AddOtherPlayer(new()
            {
                OwnerPlayerID = rival.Id, NickName = rival.Name, EHeroID = rival.Hero, HeroLevel = rival.Level ?? 0, Odds = rival.Odds,
            });
    }

    static void SetBattle(ArmyState own, ArmyState enemy, DuelOutcome outcome)
    {
        SetSides(own, enemy);
        // The arena hands its outcome over in the ResourceBattle fields; both callers fill them
        // before ShowFight.
        User.ResourceBattleIsWin = outcome.Result;
        User.ResourceBattleAttHp = outcome.AttackersLeft;
        User.ResourceBattleDefHp = outcome.DefendersLeft;
        Tables.RandomSeed = outcome.Seed;
    }

    static void ShowFight(bool isReplay)
    {
        Arena.OnColosseumBattleAction(false);
        ShowBattle(new(BattleSource.Arena, isReplay), AudioManager.BGM_SOUND.ARENA);
    }

    static void ShowRegained(int statPoints) => ShowMessage(CommonUtil.ConvTagMsg(L10N.GetLang("UI_COLOSSEUM_POINT"), statPoints));
}
