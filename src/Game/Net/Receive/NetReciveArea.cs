/*
 * Brings the area map up to date from the server's replies: the neighbours on a page, the ties and
 * defences of one of them, and battles fought or suffered. A page comes first, for
 * ScAreaPlayerInfo only fills in players that AddAreaList has stored. Both handlers that show a
 * battle follow one order: PutOffDuringRaid, read, TakeOutcome, then User.BattleInfo, since
 * TakeOutcome clears the lord and vassal there. Replies carry new totals, so a gain is reckoned
 * against the old balance before that is overwritten.
 */
namespace Tamberlow.Net;

/// <summary>The players of the area map, and attacks among them.</summary>
public sealed class NetReciveArea : NetReciveBase
{
    protected internal override Replies Commands => new()
    {
        ["AREA_LIST"] = AddAreaList,
        ["AREA_INFO"] = ScAreaPlayerInfo,
        ["AREA_ATTACK"] = ScAreaAttack,
        ["AREA_ATTACKED"] = ScAreaAttacked,
        ["AREA_ATTACKEDLIEGE"] = ScAreaAttackedLiege,
        ["AREA_OCCUPATION"] = ScAreaOccupation,
        ["AREA_OCCUPATIONED"] = ScAreaOccupationed,
    };

    static VoUdOccupation ConvertSimplePlayerInfo(NeighbourState player) => new()
    {
        OwnerPlayerID = player.Id, NickName = player.Name, Level = player.Level, ECountryTypeID = player.Nation, EHostilityID = player.Hostility,
        EGuildMarkID = player.Mark, GuildMarkLevel = player.MarkLevel ?? 0, GuildName = player.Guild ?? "",
        Message = L10N.Said(player.Message), SuspensionTime = player.Peace, PageIndex = player.Page, EObjectPositionID = player.Place,
    };

    public void AddAreaList(NetObject data)
    {
        // Reading comes before clearing: a reply that cannot be read throws here and leaves the
        // old list standing.
        var page = data.Read<NeighbourPage>();
        User.Occupation.ClearOccupationList();
        foreach (var player in page.Neighbours)
            User.Occupation.AddOccupation(ConvertSimplePlayerInfo(player));
        User.Occupation.SetLastPage(page.LastPage);
        Events.ScAreaListAction();
    }

    /// <summary>Lord and lieges of a player that the area list holds.</summary>
    public void ScAreaPlayerInfo(NetObject data)
    {
        var info = data.Read<NeighbourInfo>();
        // A player who is not in the stored list is passed over without an event.
        if (User.Occupation.GetUserOccupation(info.Ties.Id) is not { } player)
            return;
        player._listLiegePlayer = [.. info.Ties.Vassals.Select(name => new VoUdOccupationPlayer { NickName = name })];
        // An id from 0 up is a lord; a negative one means that there is none, and null is handed
        // on.
        player.AddLordPlayer(info.Ties.Lord >= 0 ? new VoUdOccupationPlayer { OwnerPlayerID = info.Ties.Lord, NickName = info.Ties.LordName } : null);
        if (player.OwnerPlayerID == Player.GetOwnerPlayerID())
            player.HaveUsedProtectToday = !info.CanMakePeace;
        player.timeFameAvailable = info.FameReturns;
        player.SuspensionTime = info.Peace ?? player.SuspensionTime; // somebody may have been there since the list came
        player.Defenders = info.Defenders;
        player.Odds = info.Odds;
        player.Caravan = info.Caravan;
        player.Tribute = info.Tribute;
        player.Conquests = info.Conquests;
        player.ConquestOdds = info.ConquestOdds?.Value;
        Events.ScAreaCityInforAction(player);
    }

    public void ScAreaAttack(NetObject data)
    {
        // Throws before anything is read or stored, so a reply that is put off has changed nothing
        // and can be handled anew in full.
        PutOffDuringRaid();
        var attacked = data.Read<CityAttacked>();
        TakeOutcome(attacked.Battle);
        User.BattleInfo.Lord = User.Occupation.GetPlayerOccupation()?._lordPlayer; // a victory over him is told only after this
        TakeRest(attacked.Rest);
        TakeSpoils(attacked.Totals);
        if (attacked.Finds is { } finds)
            TakeItems(finds);
        ShowBattle(new(BattleSource.Map) { Prize = "city" }, AudioManager.BGM_SOUND.BATTLE_PVE_NORMAL);
    }

    /// <summary>
    /// Gains are kept beside the new balances. With 120 fame and a total of 150, receiveFame
    /// becomes 30; updating the balance first would make it 0. The same holds for coin, food and
    /// laurels.
    /// </summary>
    static void TakeSpoils(AttackTotals totals)
    {
        Player.UpdateMilitaryCommand(totals.Orders);
        User.receiveFame = totals.Fame - Player.GetFame();
        Player.UpdateFame(totals.Fame);
        Player.UpdateGameBuff(totals.FreeOrders);
        Player.InitProtectTime();
        User.receiveCoin = totals.Coin - Player.GetCoin();
        Player.UpdateCoin(totals.Coin);
        User.receiveFood = totals.Food - Player.GetFood();
        Player.UpdateFood(totals.Food);
        User.receiveP2EPoint = totals.Laurels - Player.GetP2EPoint();
        Player.UpdateP2EPoint(totals.Laurels);
        Player.SetLootingP2EPoint(Player.GetLootingP2EPoint() + User.receiveP2EPoint);
        Player.SetTodayP2EPoint(totals.LaurelsToday);
    }

    static void TakeItems(AttackFinds finds)
    {
        if (finds is { Insignia: { } insignia, Wine: { } wine, Bread: { } bread })
        {
            // A count that has gone down shows as a gain of 0, not less: from 5 to 3 gives Max(-2,
            // 0) = 0, while the stored count still becomes 3.
            User.AAwakeItemPerBattle = Math.Max(insignia - Player.GetAwakeningCount_A(), 0);
            User.BAwakeItemPerBattle = Math.Max(wine - Player.GetAwakeningCount_B(), 0);
            User.CAwakeItemPerBattle = Math.Max(bread - Player.GetAwakeningCount_C(), 0);
            Player.UpdateAwakeningCount(insignia, wine, bread);
        }
        if (finds.Things is not { } things)
            return;
        NetReciveItem.ScItemList(things);
        User.Item.DeleteItem(finds.Gone ?? 0);
        User.BattleResultItemListId = [finds.ThingId ?? 0];
        User.BattleResultItemListType = [finds.ThingKind ?? 0];
        User.BattleResultItemListCount = [finds.Bread ?? 0];
    }

    /// <summary>Another player has attacked this one.</summary>
    public void ScAreaAttacked(NetObject data)
    {
        var defended = data.Read<CityDefended>();
        TakeSoldiers(defended);
        // Without a Peace value protection is set to 0, whereas a missing balance below falls back
        // on the present one and so stays unchanged.
        Player.SetProtectTime(defended.Peace ?? 0, sendNotification: false);
        Player.UpdateCoin(defended.Coin ?? Player.GetCoin());
        Player.UpdateFood(defended.Food ?? Player.GetFood());
        Player.UpdateP2EPoint(defended.Laurels ?? Player.GetP2EPoint());
        AreaEventDispatcher.GetInstance().OnCityRefreshEventAction();
    }

    public void ScAreaAttackedLiege(NetObject data) => TakeSoldiers(data.Read<CityDefended>());

    static void TakeSoldiers(CityDefended defended)
    {
        if (defended.Soldiers is { } soldiers)
            NetReciveHero.UpdateHpInfo(soldiers);
    }

    /// <summary>The attack that makes another player a liege.</summary>
    public void ScAreaOccupation(NetObject data)
    {
        PutOffDuringRaid();
        var tried = data.Read<ConquestTried>();
        TakeOutcome(tried.Battle);
        TakeRest(tried.Rest);
        Player.UpdateMilitaryCommand(tried.Totals.Orders);
        // Kept before AddPlayerOccupation puts the new ties in place, as both the lord and the new
        // vassal are found from the old ones.
        var before = User.Occupation.GetPlayerOccupation();
        User.BattleInfo.Lord = before?._lordPlayer;
        var now = NetReciveOccupation.ConvertOccupation(tried.Totals.Allegiance);
        // The new vassal is the first liege missing from the old list: with 11 and 12 before and
        // 11, 12 and 15 now, it is 15. Without an old record the comparison gives null, which is
        // not true, so the first liege counts as new.
        User.BattleInfo.Vassal = now._listLiegePlayer.Find(vassal => before?._listLiegePlayer.Exists(old => old.OwnerPlayerID == vassal.OwnerPlayerID) != true);
        User.Occupation.AddPlayerOccupation(now);
        Player.UpdateGameBuff(tried.Totals.FreeOrders);
        ShowBattle(new(BattleSource.Map) { Prize = "city" }, AudioManager.BGM_SOUND.BATTLE_PVE_NORMAL);
        // ShowBattle may return early for a player who declines battles, but this event is raised
        // all the same.
        Events.ScOccupationAction();
    }

    /// <summary>The player has a lord now, and reads over the screen who it is.</summary>
    public void ScAreaOccupationed(NetObject data)
    {
        var conquered = data.Read<CityConquered>();
        NetReciveHero.UpdateHpInfo(conquered.Soldiers);
        var own = NetReciveOccupation.ConvertOccupation(conquered.Allegiance);
        User.Occupation.AddPlayerOccupation(own);
        if (own._lordPlayer is { } lord)
            VMController.GetInstance()?.TopMessage(true, CommonUtil.ConvTagMsg(L10N.GetLang("MAIL_DEF_CONQUEST"), Label.Literal(lord.NickName)));
        Events.ScOccupationAction();
    }
}
