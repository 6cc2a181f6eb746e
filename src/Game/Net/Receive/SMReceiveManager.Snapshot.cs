/*
 * Rebuilds the local state from the login reply and then leads the player into the city.
 * `TakeSnapshot` has `ReadSnapshot` store everything before it reports the login, loads the scene
 * and calls `AfterLoginNeededInfos`. The order inside `ReadSnapshot` counts, since later steps
 * read the clock and the timers that earlier ones have set. When a step fails, the rest is left
 * undone and `ReportFailure` sends the player back to the login. `ReadEvents` also answers the
 * "EVENT_BANNER" reply.
 */
namespace Tamberlow.Net;

// "PLAYER_INFO": everything that the server knows of the player, in one reply after the login.
public sealed partial class SMReceiveManager
{
    /// <summary>
    /// Hour of the day that `ReadStates` compares with the daily reset.
    /// </summary>
    const int EventsBegin = 21;

    static void TakeSnapshot(NetObject data)
    {
        ReadSnapshot(data);
        GamebaseManager.Instance.LoggedInGameServer();
        // Skips the load when the city is already the next scene.
        if (Scene.Next != "city")
            Scene.Load("city");
        Server.AfterLoginNeededInfos();
    }

    static void ReadSnapshot(NetObject data)
    {
        var arrival = data.Read<Arrival>();
        // The clock comes first, because `SignedIn` below and the comparison in `ReadStates`
        // depend on it.
        ReadTime(arrival.Midnight, (long)arrival.Now);
        ReadSwitches(arrival.Switches);
        NetRecivePlayer.ScPlayerInfo(arrival.Account);
        Player.SignedIn = GameTime.GetInstance().GetServerTime();
        NetReciveBuilding.ScBuildingInfo(data.GetObject("OwnerBuilding"));
        NewReceiveWaittingTime.ScWaittingTimeInfo(data.GetArray("OwnerWaittingTime").Read<WaitState>());
        // Counts the build timers that the line above has just stored, so it cannot move ahead of
        // it.
        Player.UpdateCurDevelopBuildingCount(User.WaittingTime.GetWaittingTimeList((int)WaittingTimeType.Build).Count);
        NetReciveHero.AddHeroList(data.GetArray("OwnerHero").Read<HeroState>());
        NetReciveBattleFormation.ScBattleFormationInfo(data.GetArray("OwnerBattleFormation"));
        NetReciveBattlePreset.ScBattlePresetInfo(data.GetArray("OwnerBattleFormationPreset"));
        if (data.Has("OwnerGuildMember"))
            User.Guild.SetPlayerGuildMember(NetReciveGuild.ConvertGuildMember(data.GetObject("OwnerGuildMember").Read<GuildMember>()));
        // A missing list is passed on as null, whereas a missing guild member above skips the call
        // altogether.
        User.ResourceProduct.SetOwnFarmList(data.Has("Farm2") ? data.GetArray("Farm2") : null);
        User.ResourceProduct.SetOwnMineList(data.Has("Mine2") ? data.GetArray("Mine2") : null);
        ReadTrade(data.GetObject("Trade").Read<TradeAtLogin>());
        if (data.Has("P2"))
            NetReciveSingleBattle.ScBattleClearInfo2(data.GetObject("P2"));
        NetReciveResearch.ScResearchInfo(data.GetObject("OwnerResearch"), false);
        Player.UpdateNotice(data.GetTexts("OwnerInfoBoard"));
        Player.UpdateSumPoint(-1);
        ReadStates(arrival.Events);
        Player.ServerEventRequital(arrival.Gifts);
        ReadEvents(data);
        NetReciveItem.ScItemList(data.GetArray("OwnerItem").Read<ItemState>());
        User.Item.SetInventoryItemCount(data.GetInt("ItemCount"));
        if (!data.IsNull("City"))
            foreach (var city in data.GetArray("City").Read<TownState>())
                User.City.AddCity(NetReciveCity.ConvertCity(city));
        // Both parts are needed, the triples and the items; if either is null, neither is read.
        if (!data.IsNull("DAILYITEM") && !data.IsNull("DAILYREQUITAL"))
            ReadDailyItems(data.GetInts("DAILYITEM"), data.GetArray("DAILYREQUITAL").Read<ItemState>());
    }

    /// <summary>Not every server tells its time here; then this computer's must do until it is asked.</summary>
    static void ReadTime(long dayStart, long now)
    {
        GameTime.GetInstance().SetServerReferenceTime(dayStart);
        // A time before the start of the day, such as 0, counts as not told and leaves the clock
        // alone. The reference time is set regardless.
        if (now >= dayStart)
            GameTime.GetInstance().UpdateServerTime(now);
    }

    static void ReadSwitches(FeatureSwitches on)
    {
        // The first seven switches are overwritten at each login. Those after them may be null,
        // and then keep their present value: with `Tavern` null, an `Update_Bar` of true stays
        // true. Other handlers read these switches, as the tax replies do before they add a gem.
        Config.Update_Jewelry = on.Gems;
        Config.Update_Colosseum = on.Arena;
        Config.Login_Event = on.LoginEvent;
        Config.Update_Awaken = on.Awakening;
        Config.Update_SetItem = on.ItemSets;
        Config.Update_Highroulette = on.HighWheel;
        Config.Update_HardLevelMap = on.HardRoads;
        Config.Update_Bar = on.Tavern ?? Config.Update_Bar;
        Config.Event_mine = on.MineEvent ?? Config.Event_mine;
        Config.Event_farm = on.FarmEvent ?? Config.Event_farm;
        Config.Event_colonyPlunder = on.ColonyEvent ?? Config.Event_colonyPlunder;
        Config.Event_ConfederationDropItem = on.RaidEvent ?? Config.Event_ConfederationDropItem;
        Config.Event_BuildingBroken = on.BrokenBuildings ?? Config.Event_BuildingBroken;
        Config.Event_SoldierLost = on.LostSoldiers ?? Config.Event_SoldierLost;
        Config.Event_Connect = on.ConnectEvent ?? Config.Event_Connect;
        Config.Event_Gm = on.MastersEvent ?? Config.Event_Gm;
        Config.MoreGameFlag = on.MoreGames ?? Config.MoreGameFlag;
        if (on.MoreGames is not null)
            Log.Debug("MoreGameFlag: " + Config.MoreGameFlag);
    }

    static void ReadTrade(TradeAtLogin trade)
    {
        // The post must be stored first, because `GetSendCount` is asked right after it.
        NetReciveTrade.ConvertTrade(trade.Post);
        // The first case that fits wins. With no caravan left to send the state is IMPOSSIBLE,
        // even if one is under way or guests wait. With 2 left, 1 sent and 3 guests it is SEND,
        // since the player's own caravan goes before guests.
        User.Trade.InitTradeState(
            User.Trade.GetSendCount() < 1 ? DaoUdTrade.UserTradeState.IMPOSSIBLE
            : trade.Sent > 0 ? DaoUdTrade.UserTradeState.SEND
            : trade.Guests > 0 ? DaoUdTrade.UserTradeState.RECEIVED
            : DaoUdTrade.UserTradeState.NORMAL);
    }

    static void ReadStates(OpenEvents open)
    {
        Tables.isRoulette = open.Wheel;
        Player._eventFlg = open.Isles;
        Player._worldFlg = open.HarbourWar;
        Config.Special_Event = open.Special;
        // The season flags, their cities and the nation may be missing from the reply; each then
        // keeps its old value.
        Player._winterFlg = open.WinterRoad ?? Player._winterFlg;
        Player._winterEventMapID = open.WinterCity ?? Player._winterEventMapID;
        Player._autumnFlg = open.AutumnRoad ?? Player._autumnFlg;
        Player._autmnEventMapID = open.AutumnCity ?? Player._autmnEventMapID;
        Config.NationalIndex = open.Nation ?? Config.NationalIndex;
        var time = GameTime.GetInstance();
        // True when the target time for `EventsBegin` comes no later than the one for the daily
        // reset.
        var isDay = time.GetTargetServerDailyResetTime(EventsBegin, 0) <= time.GetTargetServerDailyResetTime(GameDay.Hour, 0);
        // By day, a flag of 0 turns into -1, while 1 stays. This must follow the assignment of
        // `_eventFlg` above, which would undo it.
        if (isDay && Player._eventFlg != 1)
            Player._eventFlg = -1;
    }

    static void ReadEvents(NetObject data)
    {
        // Banners and timed events are independent: either may be missing, and what is stored for
        // it then stays untouched.
        if (data.Has("EventBanner"))
            User.EventBanner.SetEvent(data.GetArray("EventBanner").Read<EventNotice>());
        if (!data.Has("Event"))
            return;
        foreach (var timed in data.GetArray("Event").Read<TimedEvent>())
            User.Event.SetEvent(new() { id = timed.Id, type = timed.Kind, startTimeSec = timed.Begins, resetTimeSec = timed.Ends });
    }

    /// <summary>The day's items come as triples of id, kind and count; the screen shows three at most.</summary>
    static void ReadDailyItems(int[] triples, ItemState[] items)
    {
        const int Shown = 3;
        NetReciveItem.ScItemList(items);
        int[] Column(int index)
        {
            // The column is as long as the number of whole triples, but only the first three
            // places are filled. Twelve numbers give four places, the last of them 0; a leftover
            // number that completes no triple is dropped by the division.
            var column = new int[triples.Length / 3];
            for (var i = 0; i < Math.Min(column.Length, Shown); i++)
                column[i] = triples[i * 3 + index];
            return column;
        }
        // These members are assigned here despite their names. The three arrays run parallel: the
        // same position in each belongs to the same item.
        User.GetItemListId = Column(0);
        User.GetItemListType = Column(1);
        User.GetItemListCount = Column(2);
    }
}
