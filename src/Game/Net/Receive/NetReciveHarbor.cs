namespace Tamberlow.Net;

/// <summary>Harbours, and the wars that guilds fight for them.</summary>
public sealed class NetReciveHarbor : NetReciveBase
{
    const int NoGuild = -1, NoArmy = -1;

    protected internal override Replies Commands => new()
    {
        ["HARBOR_INFO"] = ScHarborInfo,
        ["HARBOR_TRANSPORT"] = ScHarborTransport,
        ["HRBOR_CONQUEST"] = ScHarborConquest,
        ["HARBOR_GIVEUP"] = _ => { },
        ["HARBOR_OPEN_MSG"] = ScHarborOpen_MSG,
        ["HARBOR_OPEN"] = ScHarborOpen,
        ["HARBOR_CLOSE"] = ScHarborClose,
        ["HARBOR_JOIN"] = ScHarborJoin,
        ["HARBOR_ENTER"] = ScHarborEnter,
        ["HARBOR_EXIT"] = ScHarborExit,
        ["HARBOR_LEAVE"] = ScHarborLeave,
        ["HARBOR_BUFF"] = ScHarborBuff,
        ["HARBOR_BUFFUPDATE"] = ScHarborBuffUpdate,
        ["HARBOR_START"] = ScHarborStart,
        ["HARBOR_STARTTIME"] = ScHarborStartTime,
        ["HARBOR_REMAINTIME"] = data => Harbor.remaintime = data.GetInt("H1"),
    };

    static DaoUdHarbor Harbor => User.Harbor;
    static WorldEventDispatcher World => WorldEventDispatcher.GetInstance();

    public void ScHarborInfo(NetObject data)
    {
        User.Guild.UpdateHarborTotalCount(data.GetInt("H1"));
        User.Guild.UpdateHarborReciveCount(data.GetInt("H2"));
        Player._ownHarbor = data.GetBool("H6");
        var holder = data.GetDouble("H3");
        Harbor.SetCurrentPort(Harbor.SetHarborInfo(
            data.GetInt("H5"), holder, holder == NoGuild ? "" : data.GetText("H4"),
            data.Has("H8") ? data.GetInt("H8") : -1, data.Has("H9") ? data.GetInt("H9") : -1,
            ReadApplied(data), data.Has("H10") ? data.GetLong("H10") : 0, data.Has("H7") && data.GetBool("H7")));
        World.OnReceivePortInforAction();
    }

    /// <summary>In the server's order; the order of the wars is that of their start.</summary>
    static List<VoUdHarborWarApplied> ReadApplied(NetObject data)
    {
        if (!data.Has("C"))
            return [];
        List<VoUdHarborWarApplied> applied = [.. data.GetArray("C").Objects.Select(guild => new VoUdHarborWarApplied
        {
            OwnerGuildID = guild.GetDouble("1"),
            GuildName = guild.GetText("2"),
            GuildEmblem = guild.GetInt("3"),
            GuildEmblemLevel = guild.GetInt("4"),
            CountryType = guild.GetInt("5"),
            StartTime = guild.GetLong("6"),
            HarborID = data.GetInt("H5"),
        })];
        foreach (var (index, war) in applied.OrderBy(war => war.StartTime).Index())
            war.Order = index + 1;
        return applied;
    }

    public void ScHarborTransport(NetObject data)
    {
        User.Guild.UpdateHarborReciveCount(data.GetInt("H1"));
        var food = Gain("H2", Player.GetFood(), Player.UpdateFood);
        var coin = Gain("H3", Player.GetCoin(), Player.UpdateCoin);
        var exploit = Gain("H4", Player.GetExploit(), Player.UpdateExploit);
        var fame = Gain("H5", Player.GetFame(), Player.UpdateFame);
        var points = Gain("H6", Player.GetPoint(), Player.UpdatePoint);
        var partnerPoints = Gain("H7", Player.GetP2EPoint(), Player.UpdateP2EPoint);
        World.OnReceivePortTransPortAction(food, coin, exploit, fame, points, partnerPoints);

        int Gain(string key, int before, Action<int> update)
        {
            update(data.GetInt(key));
            return data.GetInt(key) - before;
        }
    }

    /// <summary>The player's guild has applied for a war.</summary>
    public void ScHarborConquest(NetObject data)
    {
        Player.UpdatePoint(data.GetInt("H2"));
        User.Guild.UpdateFund(data.GetInt("H3"));
        ShowMessage(CommonUtil.ConvTagMsg(L10N.GetLang("UI_PORTWAR_DECLARED_WAR"), NameOf(data.GetInt("H1"))));
        World.OnReceivePortAppliedSuccessfulAction();
    }

    public void ScHarborOpen_MSG(NetObject data)
    {
        var begins = data.GetDouble("H2") > 0 && data.GetInt("H0") == 1;
        var text = L10N.GetLang(begins ? "UI_CHAT_SYSTEM_TEMPLATE_PORTWARSTART" : "UI_CHAT_SYSTEM_TEMPLATE_PORTWAREND");
        ShowMessage(
            CommonUtil.ConvTagMsg(text, NameOf(data.GetInt("H1")), data.GetInt("H0"), begins ? "10" : Label.Literal(data.GetText("H3"))),
            L10N.GetLang("PortWar_0001_TITLE"));
    }

    public void ScHarborOpen(NetObject data)
    {
        if (data.GetDouble("H2") <= 0)
            return;
        Player._worldFlg = 1;
        World.OnReceivePortOpenAction(1);
    }

    public void ScHarborClose(NetObject data)
    {
        Player._worldFlg = data.GetInt("H2");
        World.OnReceivePortOpenAction(-1);
    }

    /// <summary>The player enters the lobby of a war.</summary>
    public void ScHarborJoin(NetObject data)
    {
        Harbor.SetCurrentPort(Harbor.SetHarborInfoEmpty(data.GetInt("H1")));
        Harbor.SetHomeTeam(data.GetInt("H2") is var garrison and not NoArmy
            ? new VoUdHarborBattleTeam(garrison)
            : ReadTeam(data, ["H3", "H4", "H5", "H22", "H6", "H7", "H20", "H24", "H26"]));
        Harbor.SetAwayTeam(ReadTeam(data, ["H8", "H9", "H10", "H23", "H11", "H12", "H21", "H25", "H27"]));
        NetReciveHero.UpdateHpInfo(data.GetObject("H13"));
        Harbor.remaintime = data.GetInt("H14");
        Tables.ScreenChange = (int)ScType.HarborBattleWaitting;
    }

    /// <summary>Keys of guild, name, mark, mark level, level, players, country, attack buff and defence buff.</summary>
    static VoUdHarborBattleTeam ReadTeam(NetObject data, string[] k)
    {
        List<BattleUserData> players = [.. data.GetArray(k[5]).Read<ArmyState>().Select(army => army.ToArmy())];
        if (players.Find(player => player.OwnerPlayerID == Player.GetOwnerPlayerID()) is { } own)
            (Player.AttBuff, Player.DefBuff) = (own.AtkBuff, own.DefBuff);
        return new VoUdHarborBattleTeam(
            data.GetDouble(k[0]), data.GetText(k[1]), data.GetInt(k[2]), data.GetInt(k[3]), data.GetInt(k[4]),
            players, data.GetInt(k[6]), data.GetInt(k[7]), data.GetInt(k[8]));
    }

    public void ScHarborEnter(NetObject data)
    {
        var player = data.GetObject("H2").Read<ArmyState>().ToArmy();
        TeamOf(data.GetDouble("H1"))?.AddBattleUserData(player);
        Events.ScHarborEnterAction();
    }

    /// <summary>Whoever asks to leave in the moment in which the fight begins has fought, and sees it.</summary>
    public void ScHarborExit(NetObject data)
    {
        if (Tables.CurrentScreen == (int)ScType.HarborBattleStart)
            return;
        Harbor.DeleteHarborBattleData();
        Tables.ScreenChange = Tables.OldScreenIndex;
    }

    public void ScHarborLeave(NetObject data)
    {
        TeamOf(data.GetDouble("H2"))?.DeleteBattleUserData(data.GetDouble("H1"));
        Events.ScHarborLeaveAction();
    }

    public void ScHarborBuff(NetObject data)
    {
        Player.UpdatePoint(data.GetInt("H2"));
        Player.UpdateExploit(data.GetInt("H1"));
        User.Guild.UpdateFund(data.GetInt("H10"));
        var (attack, defence) = (data.GetInt("H3"), data.GetInt("H4"));
        var (attackChanged, defenceChanged) = (attack != Player.AttBuff, defence != Player.DefBuff);
        (Player.AttBuff, Player.DefBuff) = (attack, defence);
        TeamOf(data.GetDouble("H6"))?.UpdateBuff(data.GetDouble("H5"), attack, defence, data.GetInt("H8"), data.GetInt("H9"));
        Events.ScHarborBuffAction(attackChanged, defenceChanged, data.GetBool("H7"));
    }

    public void ScHarborBuffUpdate(NetObject data)
    {
        TeamOf(data.GetDouble("H4"))?.UpdateBuff(
            data.GetDouble("H3"), data.GetInt("H1"), data.GetInt("H2"), data.GetInt("H5"), data.GetInt("H6"));
        Events.ScHarborBuffUpdateAction();
    }

    public void ScHarborStart(NetObject data)
    {
        User.BattleInfo.SimultaneousBattleCount = data.GetInt("H0");
        User.HarborBattleWin = data.GetInt("H1");
        Tables.RandomSeed = data.GetInt("H4");
        NetReciveHero.UpdateHpInfo(data.GetObject("H5"));
        User.BattleLog = NetReciveConfederaionBattle.ReadLog(data, "H99");
        Harbor.PrepareBatttle(NetReciveItem.ScUpdateRewardArray(data, false, "", null) ?? []);
        PopupEventDispatcher.GetInstance().CloseLargePopActiont();
        Tables.ScreenChange = (int)ScType.HarborBattleStart;
    }

    /// <summary>Tells when the next war begins, to the minute.</summary>
    public void ScHarborStartTime(NetObject data)
    {
        var time = GameTime.GetRemainDayTime(data.GetInt("H1"));
        if (time.TrueForAll(part => part == 0))
            time[2] = 1;
        string[] keys = ["UI_PORTWAR_TIP1_GL", "UI_PORTWAR_TIP2_GL", "UI_PORTWAR_TIP3_GL"];
        var parts = keys.Zip(time).Where(part => part.Second > 0).Select(part => CommonUtil.ConvTagMsg(L10N.GetLang(part.First), part.Second));
        ShowMessage(CommonUtil.ConvTagMsg(L10N.GetLang("UI_PORTWAR_TIP_GL"), NameOf(data.GetInt("H2")), string.Join(' ', parts)));
    }

    static VoUdHarborBattleTeam? TeamOf(double guildId) =>
        Harbor.IsHomeTeam(guildId) ? Harbor.GetHomeTeam() : Harbor.IsAwayTeam(guildId) ? Harbor.GetAwayTeam() : null;

    static string NameOf(int harborId) => L10N.GetLang(Tables.GetHarbor(harborId)?.Name);
}
