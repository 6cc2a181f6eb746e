/*
 * Keeps the raid rooms in step with the replies and carries out the start of a raid. Lobby holds
 * the list of rooms and the room the player is in; the room handlers change it and then raise an
 * event or open the room popup. Making and joining a room end in EnterRoom, leaving and breaking
 * up go through LeaveRoom. ScConfederationBattleStart stores armies, seed, result, rewards and
 * log, opens the battle, and then applies rest, soldiers, bonus item and orders.
 */
namespace Tamberlow.Net;

/// <summary>Party raids: the rooms in which players gather, and the raid itself.</summary>
public sealed class NetReciveConfederaionBattle : NetReciveBase
{
    /// <summary>
    /// RoomPopup is the number under which EnterRoom opens the room's popup. SummerCity is the city
    /// whose bosses MarkBeaten records in a different way.
    /// </summary>
    const int RoomPopup = 14, SummerCity = 200;

    protected internal override Replies Commands => new()
    {
        ["CBATTLE_COUNT"] = ScBattleCount,
        ["CBATTLE_ROOMLIST"] = ScGameRoomList,
        ["CBATTLE_LEAVEGUEST"] = _ => { },
        ["CBATTLE_MAKEROOM"] = ScMakeGameRoom,
        ["CBATTLE_NEWROOM"] = ScAddGameRoom,
        ["CBATTLE_JOINROOM"] = ScJoinGameRoom,
        ["CBATTLE_ENTERROOM"] = ScAddGameRoomUser,
        ["CBATTLE_USERCOUNT"] = ScGameRoomCount,
        ["CBATTLE_BANNED"] = ScGameRoomBanned,
        ["CBATTLE_LEAVEROOM"] = ScLeaveGameRoom,
        ["CBATTLE_REMOVEROOM"] = ScRemoveGameRoom,
        ["CBATTLE_EXITROOM"] = ScUserExitGameRoom,
        ["CBATTLE_BREAKUP"] = ScBreakGameRoom,
        ["CBATTLE_START"] = ScConfederationBattleStart,
    };

    static DaoUdConfederatonBattle Lobby => User.ConfederationBattle;

    /// <summary>
    /// The room comes without its users; making and joining a room add them one by one afterwards.
    /// </summary>
    static VoUdBattleRoom GetGameRoomInfo(PartyState party) =>
        new(party.Id, party.Beast, party.Founder, party.Option, party.Members, party.Level, party.StartsWhenFull, party.Nation, party.Guild, party.HasBegun);

    static VoUdBattleUser GetUserInfo(PartyMember member) => new()
    {
        OwnerPlayerID = member.Id, NickName = member.Name, Level = member.Level, ECountryTypeID = member.Nation, GuildName = member.Guild,
        EGuildMarkID = member.Mark, MarkLevel = member.MarkLevel,
    };

    /// <summary>The counts come one by one, or all together.</summary>
    public void ScBattleCount(NetObject data)
    {
        var counts = data.GetArray("1").Read<RaidCount>();
        // A list of exactly one entry answers for a single boss, and then its odds and player
        // count are kept too. A missing player count becomes 0.
        if (counts is [var asked])
            User.BattleInfo.RaidOdds = (asked.Beast, asked.Odds?.Value, asked.Players ?? 0);
        foreach (var count in counts)
        {
            // A boss that the tables do not know is skipped, and the other counts still go out.
            if (Tables.GetBattleBoss(count.Beast) is { } boss)
                Events.ScBattleCountAction(boss.GetCombatCountKey(), count.Raids, 0);
        }
        // One count says nothing about the other bosses, so just a longer list marks the counts as
        // loaded.
        if (counts.Length > 1)
            User.BattleInfo.IsConfederationBattleCountLoaded = true;
    }

    public void ScGameRoomList(NetObject data)
    {
        // The reply replaces the list; without clearing, rooms that are gone would stay in it.
        Lobby.ClearGameRoom();
        foreach (var room in data.GetArray("List").Read<PartyState>())
            Lobby.AddRoom(GetGameRoomInfo(room));
        Events.ScJoinGuestRoomAction();
    }

    public void ScMakeGameRoom(NetObject data)
    {
        var founded = data.Read<PartyFounded>();
        var room = GetGameRoomInfo(founded.Party);
        Lobby.SetCurrentJoinRoom(room);
        room.AddUser(GetUserInfo(founded.Founder));
        EnterRoom(founded.Soldiers, founded.Orders);
        // Remembers the city of the raid just founded; if the boss is unknown the former city is
        // kept.
        if (BossOf(room) is { } boss)
            Player.UpdateLastCBattleID(boss.EBattleCityID);
    }

    public void ScAddGameRoom(NetObject data)
    {
        var room = GetGameRoomInfo(data.Read<PartyState>());
        Lobby.AddRoom(room);
        Events.ScAddRoomAction(room.RoomID);
    }

    public void ScJoinGameRoom(NetObject data)
    {
        var joined = data.Read<PartyJoined>();
        var room = GetGameRoomInfo(joined.Party);
        Lobby.SetCurrentJoinRoom(room);
        foreach (var member in joined.Members)
            room.AddUser(GetUserInfo(member));
        EnterRoom(joined.Soldiers, joined.Orders);
    }

    /// <summary>
    /// Soldiers and orders are stored before the popup opens, so it finds the new numbers.
    /// </summary>
    static void EnterRoom(SoldierCounts soldiers, int orders)
    {
        NetReciveHero.UpdateHpInfo(soldiers);
        Player.UpdateMilitaryCommand(orders);
        PopupEventDispatcher.GetInstance().OpenLargePopAction(RoomPopup);
    }

    /// <summary>A player has entered; the master of the room, whose id is the room's, is told wherever he does not see it.</summary>
    public void ScAddGameRoomUser(NetObject data)
    {
        // Without a current room there is nobody to add the player to, and the message is dropped.
        if (Lobby.GetCurrentJoinRoom() is not { } room)
            return;
        room.AddUser(GetUserInfo(data.Read<PartyMember>()));
        Events.ScUpdateRoomUserAction();
        // The alarm below is for the master alone, and not while the raid screen is open.
        if (room.RoomID != Player.GetOwnerPlayerID() || VMController.GetInstance()?.AreRaidsOpen == true)
            return;
        var city = L10N.GetLang(Tables.GetBattleCity(BossOf(room)?.EBattleCityID ?? 0)?.Name);
        // Kept for the check passed along with the message: if it was 3 here and a fourth player
        // has entered since, the sizes differ and the check yields false.
        var size = room.GetUserSize();
        VMController.GetInstance()?.TopMessage(
            false, CommonUtil.ConvTagMsg(L10N.GetLang("UI_BATTLEGROUP_ALARM"), city, size, room.eobj?.MaxPlayerCount),
            () => Lobby.GetCurrentJoinRoom() == room && room.GetUserSize() == size); // the party may have marched during a battle
    }

    public void ScGameRoomCount(NetObject data)
    {
        var size = data.Read<PartySize>();
        Lobby.UpdateUserCount(size.Party, size.Members);
        Events.ScUpdateUserCountAction(size.Party);
    }

    public void ScGameRoomBanned(NetObject data)
    {
        // Only the current room is cleared; unlike LeaveRoom, a ban keeps the list of rooms.
        Lobby.ClearCurrentJoinRoom();
        Player.UpdateMilitaryCommand(data.Read<PartyLeft>().Orders);
        ShowMessage(L10N.GetLang("ERROR_PARTY_KICKED"));
        Events.ScGameRoomBannedAction();
    }

    public void ScLeaveGameRoom(NetObject data)
    {
        LeaveRoom(data.Read<PartyLeft>());
        Events.ScBreakUpGameRoomAction();
    }

    /// <summary>
    /// Shared by leaving and by a break-up. The list of rooms is emptied as well, so it stays bare
    /// until further room replies fill it.
    /// </summary>
    static void LeaveRoom(PartyLeft left)
    {
        Lobby.ClearGameRoom();
        Lobby.ClearCurrentJoinRoom();
        Player.UpdateMilitaryCommand(left.Orders);
    }

    public void ScRemoveGameRoom(NetObject data)
    {
        // One reply can name several rooms; they are gone from Lobby before the event passes the
        // same ids on.
        Lobby.RemoveRooms(data.GetDoubles("C1"));
        Events.ScRemoveGameRoomAction(data.GetDoubles("C1"));
    }

    public void ScUserExitGameRoom(NetObject data)
    {
        var left = data.Read<PartyMemberLeft>();
        // A departure from a room other than the current one is ignored.
        if (Lobby.GetCurrentJoinRoom() is not { } room || room.RoomID != left.Party)
            return;
        room.RemoveUser(left.Member);
        Events.ScUpdateRoomUserAction();
    }

    public void ScBreakGameRoom(NetObject data)
    {
        var left = data.Read<PartyLeft>();
        LeaveRoom(left);
        // A party that ran out of time gets its own text; other reasons share the general one.
        ShowMessage(L10N.GetLang(left.Reason == PartyLeft.TimedOut ? "ERROR_PARTY_TIMEOUT" : "UI_BATTLEGROUP_ALARM2"));
        Events.ScBreakUpGameRoomAction();
    }

    public void ScConfederationBattleStart(NetObject data)
    {
        var raid = data.Read<RaidFought>();
        // An unknown boss gets a bare record with its id, so the steps below have an object to
        // work with.
        var boss = Tables.GetBattleBoss(raid.Beast) ?? new VoGdBattleBoss { idx = raid.Beast };
        SetUpBattle(raid, boss);
        // Has to come before the rewards are taken, as a later reset could wipe what this raid has
        // just brought.
        User.ResetBattleReward();
        User.CorpBattleIsWin = raid.Result;
        User.BattleInfo.Lesson = BattleLesson.Read(raid.Lesson?.Value);
        // Spoils need a victory, whereas the city's thanks below are taken whenever the reply has
        // them.
        if (User.CorpBattleIsWin == 1 && raid.Spoils is { } spoils)
            TakeReward(spoils);
        // Comes after TakeReward, because it adds to the awakening counters that the spoils have
        // raised.
        if (raid.Thanks is { } thanks)
            TakeCityBonus(thanks, boss);
        User.BattleLog = ReadLog(raid.Log);
        // MarkBeaten runs on a victory alone, since && stops at a defeat. Its false result is what
        // reports a first clear.
        if (User.CorpBattleIsWin == 1 && !MarkBeaten(boss))
            AnalyticsEvent.FirstRaidClear(boss.idx);
        Lobby.RemoveRoom(raid.Party);
        OpenBattle();

        TakeRest(raid.Rest);
        NetReciveHero.UpdateHpInfo(raid.Soldiers);
        // The bonus is shown when AddItem gives back an item; with null there is nothing to show.
        if (raid.Bonus is { } bonus && NetReciveItem.AddItem(bonus) is { } item)
            NetReciveSingleBattle.ShowBonusLater(new ResourcePair(1, (AllResourceType)item.EItemTypeID, item.EItemID));
        Player.UpdateMilitaryCommand(raid.Orders);
        Player.UpdateGameBuff(raid.FreeOrders);
    }

    /// <summary>
    /// A missing log gives an empty list, not null.
    /// </summary>
    internal static List<VoBattLog> ReadLog(string[]? lines) =>
    [
        .. (lines ?? []).Select(line =>
        {
            var log = new VoBattLog();
            log.SetData(line);
            return log;
        }),
    ];

    static void SetUpBattle(RaidFought raid, VoGdBattleBoss boss)
    {
        User.BattleInfo.SimultaneousBattleCount = raid.Rings;
        Tables.RandomSeed = raid.Seed;
        User.BattleInfo.NPCBattleMultiUserData = [.. raid.Troops.Select(army => army.ToArmy())];
        Player.SetPlayBattleEArmyData(new BattleNpcData(-1, boss));
        // Counts this raid on the client, from 4 to 5 for example. A count below zero is left as
        // it is.
        if (User.BattleInfo.GetArmyAttackCount(boss.GetCombatCountKey()) is var raids and >= 0) // who joined by chat may not have been told yet
            User.BattleInfo.SetArmyAttackCount(boss.GetCombatCountKey(), raids + 1);
    }

    /// <summary>
    /// Parts of the spoils that are absent leave their totals alone. The received amounts are
    /// differences, so they are taken before the update: exploit 900 held and 950 sent gives 50.
    /// </summary>
    static void TakeReward(RaidSpoils spoils)
    {
        if (spoils.Things is { } things)
        {
            foreach (var item in things)
                NetReciveItem.AddItem(item);
            User.BattleResultItemListType = spoils.ShownKinds;
            User.BattleResultItemListId = spoils.ShownIds;
            User.BattleResultItemListCount = spoils.ShownCounts;
            // Runs after the new items are added; a missing list deletes nothing.
            Array.ForEach(spoils.Gone ?? [], User.Item.DeleteItem);
        }
        if (Config.Update_Awaken && spoils is { Insignia: { } insignia, Wine: { } wine, Bread: { } bread })
        {
            Player.UpdateAwakeningCount(insignia, wine, bread);
            AddAwakeningItems(spoils.InsigniaFound, spoils.WineFound, spoils.BreadFound);
        }
        if (spoils.Exploit is { } exploit)
        {
            User.receiveExploit = exploit - Player.GetExploit();
            Player.UpdateExploit(exploit);
        }
        if (spoils.TreasureBoxes is { } boxes)
        {
            User.receiveTresureBox = boxes - Player.GetTreasureBox();
            Player.UpdateTreasureBox(boxes);
        }
        if (spoils.Offerings is { } offerings)
        {
            User.receiveOffering = offerings - Player.GetOffering();
            Player.UpdateOffering(offerings);
        }
    }

    /// <summary>Everybody in the boss's city is beaten.</summary>
    static void TakeCityBonus(CityThanks thanks, VoGdBattleBoss boss)
    {
        List<ResourcePair> presents = [];
        if (thanks.Thing is { } thing)
        {
            NetReciveItem.AddItem(thing);
            presents.Add(NetReciveSingleBattle.RewardOfCity(boss.EBattleCityID));
        }
        if (Config.Update_Awaken && thanks is { Insignia: { } insignia, Wine: { } wine, Bread: { } bread })
        {
            // The totals sent are raised by what the counters hold so far: 10 insignia and 2 from
            // the spoils make 12. It must precede AddAwakeningItems, or this bonus's own finds
            // would be added on top.
            Player.UpdateAwakeningCount(insignia + User.AAwakeItemPerBattle, wine + User.BAwakeItemPerBattle, bread + User.CAwakeItemPerBattle);
            AddAwakeningItems(thanks.InsigniaFound, thanks.WineFound, thanks.BreadFound);
        }
        if (thanks.Coin is { } coin)
            presents.Add(new(coin, AllResourceType.Coin));
        NetReciveSingleBattle.ShowBonusLater([.. presents]);
    }

    /// <summary>
    /// Adds to the counters, so spoils and city bonus sum up. A missing or negative count adds 0.
    /// </summary>
    static void AddAwakeningItems(int? insignia, int? wine, int? bread)
    {
        User.AAwakeItemPerBattle += Math.Max(insignia ?? 0, 0);
        User.BAwakeItemPerBattle += Math.Max(wine ?? 0, 0);
        User.CAwakeItemPerBattle += Math.Max(bread ?? 0, 0);
    }

    /// <summary>
    /// Bosses of SummerCity are recorded by the boss itself, others by their negated id, so boss 12
    /// is stored under -12.
    /// </summary>
    static bool MarkBeaten(VoGdBattleBoss boss) => boss.EBattleCityID == SummerCity
        ? User.BattleInfo.UpdateBattleClear(boss, 1)
        : User.BattleInfo.UpdateBattleClear(-boss.idx, 1);

    /// <summary>
    /// Alarm, popups and sub panels are closed before the screen changes, and the large popup,
    /// which EnterRoom opened for the room, goes last.
    /// </summary>
    static void OpenBattle()
    {
        PopupEventDispatcher.GetInstance().CloseAlarmPopEventAction();
        VMController.GetInstance()?.ClosePopups();
        VMMainUI.Instance?.CloseAllSubPanels();
        Tables.ScreenChange = (int)ScType.NPCMultyBattlePlay;
        PopupEventDispatcher.GetInstance().CloseLargePopActiont();
    }

    /// <summary>
    /// A room without boss data looks up id 0, and callers must be ready for null.
    /// </summary>
    static VoGdBattleBoss? BossOf(VoUdBattleRoom room) => Tables.GetBattleBoss(room.eobj?.idx ?? 0);
}
