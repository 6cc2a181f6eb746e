namespace Tamberlow.Net;

/// <summary>Party raids: the rooms in which players gather, and the raid itself.</summary>
public sealed class NetReciveConfederaionBattle : NetReciveBase
{
    const int RoomPopup = 14, SummerCity = 200, TimedOut = 1;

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

    public static VoUdBattleRoom GetGameRoomInfo(NetObject data) => new(
        data.GetDouble("C4"), data.GetInt("C1"), data.GetText("C5"), data.GetInt("C3"), data.GetInt("C6"),
        data.GetInt("C2"), data.GetBool("C7"), data.GetInt("C8"), data.GetDouble("C9"), data.GetBool("C10"));

    public static VoUdBattleUser GetUserInfo(NetObject data) => new()
    {
        OwnerPlayerID = data.GetDouble("Cu1"),
        NickName = data.GetText("Cu2"),
        Level = data.GetInt("Cu3"),
        ECountryTypeID = data.GetInt("Cu4"),
        GuildName = data.GetText("Cu5"),
        EGuildMarkID = data.GetInt("Cu6"),
        MarkLevel = data.GetInt("Cu7"),
    };

    /// <summary>The counts come one by one, or all together.</summary>
    public void ScBattleCount(NetObject data)
    {
        var counts = data.GetArray("1");
        foreach (var count in counts.Objects)
        {
            if (Tables.GetBattleBoss(count.GetInt("Cb1")) is { } boss)
                Events.ScBattleCountAction(boss.GetCombatCountKey(), count.GetInt("Cb2"), 0);
        }
        if (counts.Count > 1)
            User.BattleInfo.IsConfederationBattleCountLoaded = true;
    }

    public void ScGameRoomList(NetObject data)
    {
        Lobby.ClearGameRoom();
        foreach (var room in data.GetArray("List").Objects)
            Lobby.AddRoom(GetGameRoomInfo(room));
        Events.ScJoinGuestRoomAction();
    }

    public void ScMakeGameRoom(NetObject data)
    {
        var room = GetGameRoomInfo(data.GetObject("C1"));
        Lobby.SetCurrentJoinRoom(room);
        room.AddUser(GetUserInfo(data.GetObject("C2")));
        EnterRoom(data);
        if (BossOf(room) is { } boss)
            Player.UpdateLastCBattleID(boss.EBattleCityID);
    }

    public void ScAddGameRoom(NetObject data)
    {
        var room = GetGameRoomInfo(data);
        Lobby.AddRoom(room);
        Events.ScAddRoomAction(room.RoomID);
    }

    public void ScJoinGameRoom(NetObject data)
    {
        var room = GetGameRoomInfo(data.GetObject("C1"));
        Lobby.SetCurrentJoinRoom(room);
        foreach (var member in data.GetArray("C2").Objects)
            room.AddUser(GetUserInfo(member));
        EnterRoom(data);
    }

    static void EnterRoom(NetObject data)
    {
        NetReciveHero.UpdateHpInfo(data.GetObject("C3"));
        Player.UpdateMilitaryCommand(data.GetInt("C4"));
        PopupEventDispatcher.GetInstance().OpenLargePopAction(RoomPopup);
    }

    /// <summary>A player has entered; the master of the room, whose id is the room's, is told wherever he does not see it.</summary>
    public void ScAddGameRoomUser(NetObject data)
    {
        if (Lobby.GetCurrentJoinRoom() is not { } room)
            return;
        room.AddUser(GetUserInfo(data));
        Events.ScUpdateRoomUserAction();
        if (room.RoomID != Player.GetOwnerPlayerID() || VMController.GetInstance()?.AreRaidsOpen == true)
            return;
        var city = L10N.GetLang(Tables.GetBattleCity(BossOf(room)?.EBattleCityID ?? 0)?.Name);
        VMController.GetInstance()?.TopMessage(false, CommonUtil.ConvTagMsg(
            L10N.GetLang("UI_BATTLEGROUP_ALARM"), city, room.GetUserSize(), room.eobj?.MaxPlayerCount));
    }

    public void ScGameRoomCount(NetObject data)
    {
        Lobby.UpdateUserCount(data.GetDouble("Cb1"), data.GetInt("Cb2"));
        Events.ScUpdateUserCountAction(data.GetDouble("Cb1"));
    }

    public void ScGameRoomBanned(NetObject data)
    {
        Lobby.ClearCurrentJoinRoom();
        Player.UpdateMilitaryCommand(data.GetInt("C2"));
        ShowMessage(L10N.GetLang("ERROR_PARTY_KICKED"));
        Events.ScGameRoomBannedAction();
    }

    public void ScLeaveGameRoom(NetObject data)
    {
        LeaveRoom(data);
        Events.ScBreakUpGameRoomAction();
    }

    static void LeaveRoom(NetObject data)
    {
        Lobby.ClearGameRoom();
        Lobby.ClearCurrentJoinRoom();
        Player.UpdateMilitaryCommand(data.GetInt("C2"));
    }

    public void ScRemoveGameRoom(NetObject data)
    {
        Lobby.RemoveRooms(data.GetDoubles("C1"));
        Events.ScRemoveGameRoomAction(data.GetDoubles("C1"));
    }

    public void ScUserExitGameRoom(NetObject data)
    {
        if (Lobby.GetCurrentJoinRoom() is not { } room || room.RoomID != data.GetDouble("Cb1"))
            return;
        room.RemoveUser(data.GetDouble("Cb2"));
        Events.ScUpdateRoomUserAction();
    }

    public void ScBreakGameRoom(NetObject data)
    {
        LeaveRoom(data);
        var timedOut = data.Has("C3") && data.GetByte("C3") == TimedOut;
        ShowMessage(L10N.GetLang(timedOut ? "ERROR_PARTY_TIMEOUT" : "UI_BATTLEGROUP_ALARM2"));
        Events.ScBreakUpGameRoomAction();
    }

    public void ScConfederationBattleStart(NetObject data)
    {
        var boss = Tables.GetBattleBoss(data.GetInt("C4")) ?? new VoGdBattleBoss { idx = data.GetInt("C4") };
        SetUpBattle(data, boss);
        User.ResetBattleReward();
        User.CorpBattleIsWin = data.GetInt("C6");
        if (User.CorpBattleIsWin == 1)
            TakeReward(data.GetObject("C2"));
        if (!data.IsNull("C12"))
            TakeCityBonus(data.GetObject("C12"), boss);
        User.BattleLog = ReadLog(data, "C99");
        if (User.CorpBattleIsWin == 1 && !MarkBeaten(boss))
            AnalyticsEvent.FirstRaidClear(boss.idx);
        Lobby.RemoveRoom(data.GetDouble("C3"));
        OpenBattle();

        if (data.Has("C7"))
            NewReceiveWaittingTime.AddWaittingTime(data.GetObject("C7"));
        NetReciveHero.UpdateHpInfo(data.GetObject("C8"));
        if (!data.IsNull("C9") && NetReciveItem.AddItem(data.GetObject("C9")) is { } item)
            NetReciveSingleBattle.ShowBonusLater(new ResourcePair(1, (AllResourceType)item.EItemTypeID, item.EItemID));
        Player.UpdateMilitaryCommand(data.GetInt("C10"));
        Player.UpdateGameBuff(data.GetInt("C11"));
    }

    internal static List<VoBattLog> ReadLog(NetObject data, string key)
    {
        if (!data.Has(key))
            return [];
        return [.. data.GetTexts(key).Select(line =>
        {
            var log = new VoBattLog();
            log.SetData(line);
            return log;
        })];
    }

    static void SetUpBattle(NetObject data, VoGdBattleBoss boss)
    {
        User.BattleInfo.SimultaneousBattleCount = data.GetInt("C0");
        Tables.RandomSeed = data.GetInt("C5");
        User.BattleInfo.NPCBattleMultiUserData = [.. data.GetArray("C1").Read<ArmyState>().Select(army => army.ToArmy())];
        Player.SetPlayBattleEArmyData(new BattleNpcData(-1, boss));
        if (User.BattleInfo.GetArmyAttackCount(boss.GetCombatCountKey()) is var raids and >= 0) // who joined by chat may not have been told yet
            User.BattleInfo.SetArmyAttackCount(boss.GetCombatCountKey(), raids + 1);
    }

    static void TakeReward(NetObject reward)
    {
        if (!reward.IsNull("CIA"))
        {
            foreach (var item in reward.GetArray("CIA").Objects)
                NetReciveItem.AddItem(item);
            User.BattleResultItemListType = reward.GetInts("CITA");
            User.BattleResultItemListId = reward.GetInts("CIIA");
            User.BattleResultItemListCount = reward.GetInts("CICA");
            Array.ForEach(reward.GetDoubles("DA"), User.Item.DeleteItem);
        }
        if (Config.Update_Awaken)
        {
            Player.UpdateAwakeningCount(reward.GetInt("CA"), reward.GetInt("CB"), reward.GetInt("CC"));
            AddAwakeningItems(reward, "CRA", "CRB", "CRC");
        }
        if (reward.Has("CE"))
        {
            User.receiveExploit = reward.GetInt("CE") - Player.GetExploit();
            Player.UpdateExploit(reward.GetInt("CE"));
        }
        if (reward.Has("CT"))
        {
            User.receiveTresureBox = reward.GetInt("CT") - Player.GetTreasureBox();
            Player.UpdateTreasureBox(reward.GetInt("CT"));
        }
        if (reward.Has("CO"))
        {
            User.receiveOffering = reward.GetInt("CO") - Player.GetOffering();
            Player.UpdateOffering(reward.GetInt("CO"));
        }
    }

    /// <summary>Everybody in the boss's city is beaten.</summary>
    static void TakeCityBonus(NetObject bonus, VoGdBattleBoss boss)
    {
        List<ResourcePair> presents = [];
        if (!bonus.IsNull("R1"))
        {
            NetReciveItem.AddItem(bonus.GetObject("R1"));
            presents.Add(NetReciveSingleBattle.RewardOfCity(boss.EBattleCityID));
        }
        if (Config.Update_Awaken && !bonus.IsNull("R2"))
        {
            Player.UpdateAwakeningCount(
                bonus.GetInt("R2") + User.AAwakeItemPerBattle, bonus.GetInt("R3") + User.BAwakeItemPerBattle, bonus.GetInt("R4") + User.CAwakeItemPerBattle);
            AddAwakeningItems(bonus, "R5", "R6", "R7");
        }
        if (!bonus.IsNull("R8"))
            presents.Add(new(bonus.GetInt("R9"), AllResourceType.Coin));
        NetReciveSingleBattle.ShowBonusLater([.. presents]);
    }

    static void AddAwakeningItems(NetObject data, string a, string b, string c)
    {
        User.AAwakeItemPerBattle += Math.Max(data.GetInt(a), 0);
        User.BAwakeItemPerBattle += Math.Max(data.GetInt(b), 0);
        User.CAwakeItemPerBattle += Math.Max(data.GetInt(c), 0);
    }

    static bool MarkBeaten(VoGdBattleBoss boss) => boss.EBattleCityID == SummerCity
        ? User.BattleInfo.UpdateBattleClear(boss, 1)
        : User.BattleInfo.UpdateBattleClear(-boss.idx, 1);

    static void OpenBattle()
    {
        PopupEventDispatcher.GetInstance().CloseAlarmPopEventAction();
        VMController.GetInstance()?.ClosePopups();
        VMMainUI.Instance?.CloseAllSubPanels();
        Tables.ScreenChange = (int)ScType.NPCMultyBattlePlay;
        PopupEventDispatcher.GetInstance().CloseLargePopActiont();
    }

    static VoGdBattleBoss? BossOf(VoUdBattleRoom room) => Tables.GetBattleBoss(room.eobj?.idx ?? 0);
}
