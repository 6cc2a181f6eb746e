namespace Tamberlow.Net;

// "PLAYER_INFO": everything that the server knows of the player, in one reply after the login.
public sealed partial class SMReceiveManager
{
    const int EventsBegin = 21;

    static UserDataManager User => UserDataManager.GetInstance();

    static void TakeSnapshot(NetObject data)
    {
        ReadSnapshot(data);
        GamebaseManager.Instance.LoggedInGameServer();
        if (Scene.Next != "city")
            Scene.Load("city");
        SMSendManager.GetInstance().AfterLoginNeededInfos();
    }

    static void ReadSnapshot(NetObject data)
    {
        ReadTime(data.GetLong("TimeReference"), (long)data.GetDouble("Time"));
        ReadSwitches(data.GetBools("Update"));
        NetRecivePlayer.ScPlayerInfo(data.GetObject("OwnerPlayer"));
        Player.SignedIn = GameTime.GetInstance().GetServerTime();
        NetReciveBuilding.ScBuildingInfo(data.GetObject("OwnerBuilding"));
        NewReceiveWaittingTime.ScWaittingTimeInfo(data.GetArray("OwnerWaittingTime"));
        Player.UpdateCurDevelopBuildingCount(User.WaittingTime.GetWaittingTimeList((int)WaittingTimeType.Build).Count);
        NetReciveHero.AddHeroList(data.GetArray("OwnerHero"));
        NetReciveBattleFormation.ScBattleFormationInfo(data.GetArray("OwnerBattleFormation"));
        NetReciveBattlePreset.ScBattlePresetInfo(data.GetArray("OwnerBattleFormationPreset"));
        if (data.Has("OwnerGuildMember"))
            User.Guild.SetPlayerGuildMember(NetReciveGuild.ConvertGuildMember(data.GetObject("OwnerGuildMember").Read<GuildMember>()));
        User.ResourceProduct.SetOwnFarmList(data.Has("Farm2") ? data.GetArray("Farm2") : null);
        User.ResourceProduct.SetOwnMineList(data.Has("Mine2") ? data.GetArray("Mine2") : null);
        ReadTrade(data.GetObject("Trade"));
        if (data.Has("P2"))
            NetReciveSingleBattle.ScBattleClearInfo2(data.GetObject("P2"));
        NetReciveResearch.ScResearchInfo(data.GetObject("OwnerResearch"), false);
        Player.UpdateNotice(data.GetTexts("OwnerInfoBoard"));
        Player.UpdateSumPoint(-1);
        ReadStates(data.GetInts("State"));
        ReadEvents(data);
        NetReciveItem.ScItemList(data.GetArray("OwnerItem"));
        User.Item.SetInventoryItemCount(data.GetInt("ItemCount"));
        if (!data.IsNull("City"))
            foreach (var city in data.GetArray("City").Objects)
                User.City.AddCity(NetReciveCity.ConvertCity(city));
        if (!data.IsNull("DAILYITEM") && !data.IsNull("DAILYREQUITAL"))
            ReadDailyItems(data.GetInts("DAILYITEM"), data.GetArray("DAILYREQUITAL"));
    }

    /// <summary>Not every server tells its time here; then this computer's must do until it is asked.</summary>
    static void ReadTime(long dayStart, long now)
    {
        GameTime.GetInstance().SetServerReferenceTime(dayStart);
        if (now >= dayStart)
            GameTime.GetInstance().UpdateServerTime(now);
    }

    /// <summary>What the server has switched on. The first seven are always there; an older server leaves the rest alone.</summary>
    static void ReadSwitches(bool[] on)
    {
        Config.Update_Jewelry = on[0];
        Config.Update_Colosseum = on[1];
        Config.Login_Event = on[2];
        Config.Update_Awaken = on[3];
        Config.Update_SetItem = on[4];
        Config.Update_Highroulette = on[5];
        Config.Update_HardLevelMap = on[6];
        Switch(7, ref Config.Update_Bar);
        Switch(8, ref Config.Event_mine);
        Switch(9, ref Config.Event_farm);
        Switch(10, ref Config.Event_colonyPlunder);
        Switch(11, ref Config.Event_ConfederationDropItem);
        Switch(12, ref Config.Event_BuildingBroken);
        Switch(13, ref Config.Event_SoldierLost);
        Switch(14, ref Config.Event_Connect);
        Switch(15, ref Config.Event_Gm);
        Switch(16, ref Config.MoreGameFlag);

        if (on.Length > 16)
            Log.Debug("MoreGameFlag: " + Config.MoreGameFlag);

        void Switch(int index, ref bool value) => value = index < on.Length ? on[index] : value;
    }

    static void ReadTrade(NetObject data)
    {
        NetReciveTrade.ConvertTrade(data.GetObject("T1"));
        var (isSent, isReceived) = (data.GetInt("T2") >= 1, data.GetInt("T3") >= 1);
        User.Trade.InitTradeState(
            User.Trade.GetSendCount() < 1 ? DaoUdTrade.UserTradeState.IMPOSSIBLE
            : isSent ? DaoUdTrade.UserTradeState.SEND
            : isReceived ? DaoUdTrade.UserTradeState.RECEIVED
            : DaoUdTrade.UserTradeState.NORMAL);
    }

    static void ReadStates(int[] state)
    {
        GameDataManager.GetInstance().isRoulette = state[0];
        (Player._eventFlg, Player._worldFlg, Config.Special_Event) = (state[1], state[2], state[3]);
        if (state.Length > 5)
            (Player._winterFlg, Player._winterEventMapID) = (state[4], state[5]);
        if (state.Length > 6)
            Player._autumnFlg = state[6];
        if (state.Length > 7)
            Player._autmnEventMapID = state[7];
        if (state.Length > 9)
            Config.NationalIndex = state[9];
        var time = GameTime.GetInstance();
        var isDay = time.GetTargetServerDailyResetTime(EventsBegin, 0) <= time.GetTargetServerDailyResetTime(GameDay.Hour, 0);
        if (isDay && Player._eventFlg != 1)
            Player._eventFlg = -1;
    }

    static void ReadEvents(NetObject data)
    {
        Player.ServerEventRequital(data.GetArray("SEVENT"));
        if (data.Has("EventBanner"))
            User.EventBanner.SetEvent(data.GetArray("EventBanner"));
        if (!data.Has("Event"))
            return;
        foreach (var timed in data.GetArray("Event").Objects)
            User.Event.SetEvent(new()
            {
                id = timed.GetInt("1"), type = timed.GetInt("2"), startTimeSec = timed.GetLong("3"), resetTimeSec = timed.GetLong("4"),
            });
    }

    /// <summary>The day's items come as triples of id, kind and count; the screen shows three at most.</summary>
    static void ReadDailyItems(int[] triples, NetArray items)
    {
        const int Shown = 3;
        NetReciveItem.ScItemList(items);
        int[] Column(int index)
        {
            var column = new int[triples.Length / 3];
            for (var i = 0; i < Math.Min(column.Length, Shown); i++)
                column[i] = triples[i * 3 + index];
            return column;
        }
        (User.GetItemListId, User.GetItemListType, User.GetItemListCount) = (Column(0), Column(1), Column(2));
    }
}
