/*
 * Handles harbour ownership, the shares paid out from it and the course of a guild war. A player
 * joins a lobby, where both teams are stored in the shared User.Harbor; fighters who come, leave
 * or buy strength then change those teams through TeamOf. The start reply stores everything the
 * battle needs and only then switches the screen. World map matters are announced through
 * WorldEventDispatcher, lobby matters through Events.
 */
namespace Tamberlow.Net;

/// <summary>Harbours, and the wars that guilds fight for them.</summary>
public sealed class NetReciveHarbor : NetReciveBase
{
    /// <summary>
    /// Both mean none: NoGuild in the holder of a harbour, NoArmy in the garrison of a lobby whose
    /// defenders are a guild.
    /// </summary>
    const int NoGuild = -1, NoArmy = -1;

    /// <summary>
    /// A reply to giving up a harbour is listed with an empty handler, so it is known but changes
    /// nothing. The remaining time is a plain number and is stored on the spot.
    /// </summary>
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
        var info = data.Read<HarbourInfo>();
        User.Guild.UpdateHarborTotalCount(info.Shares);
        User.Guild.UpdateHarborReciveCount(info.SharesTaken);
        Player._ownHarbor = info.HasHarbour;
        // Without a holder the name is blanked, even if the reply carries one. Absent marks become
        // -1, an absent count 0 and an absent flag false.
        Harbor.SetCurrentPort(Harbor.SetHarborInfo(
            info.Harbour, info.Holder, info.Holder == NoGuild ? "" : info.HolderName ?? "", info.Mark ?? -1, info.MarkLevel ?? -1,
            ReadApplied(info), info.Taken ?? 0, info.HasFought ?? false));
        World.OnReceivePortInforAction();
    }

    /// <summary>In the server's order; the order of the wars is that of their start.</summary>
    static List<VoUdHarborWarApplied> ReadApplied(HarbourInfo info)
    {
        // Without challengers the list is empty. The start time is filled in here because the
        // numbering below sorts by it.
        List<VoUdHarborWarApplied> applied = [.. (info.Challengers ?? []).Select(guild => new VoUdHarborWarApplied
        {
            OwnerGuildID = guild.Guild, GuildName = guild.Name, GuildEmblem = guild.Mark, GuildEmblemLevel = guild.MarkLevel, CountryType = guild.Nation,
            StartTime = guild.Begins, HarborID = info.Harbour,
        })];
        // Sorting yields a new sequence of the same objects, so numbering them leaves the list as
        // it was. Start times 300, 100 and 200 get Order 3, 1 and 2; equal times keep the server's
        // order.
        foreach (var (index, war) in applied.OrderBy(war => war.StartTime).Index())
            war.Order = index + 1;
        return applied;
    }

    public void ScHarborTransport(NetObject data)
    {
        var taken = data.Read<HarbourShareTaken>();
        User.Guild.UpdateHarborReciveCount(taken.SharesTaken);
        // Arguments are evaluated from left to right, so the old balance is read before Gain calls
        // the update.
        var food = Gain(taken.Food, Player.GetFood(), Player.UpdateFood);
        var coin = Gain(taken.Coin, Player.GetCoin(), Player.UpdateCoin);
        var exploit = Gain(taken.Exploit, Player.GetExploit(), Player.UpdateExploit);
        var fame = Gain(taken.Fame, Player.GetFame(), Player.UpdateFame);
        var points = Gain(taken.Gold, Player.GetPoint(), Player.UpdatePoint);
        var partnerPoints = Gain(taken.Laurels, Player.GetP2EPoint(), Player.UpdateP2EPoint);
        World.OnReceivePortTransPortAction(food, coin, exploit, fame, points, partnerPoints);

        // Stores the new total and returns the difference for the display: 1000 now and 800 before
        // gives 200.
        static int Gain(int total, int before, Action<int> update)
        {
            update(total);
            return total - before;
        }
    }

    /// <summary>The player's guild has applied for a war.</summary>
    public void ScHarborConquest(NetObject data)
    {
        var declared = data.Read<WarDeclared>();
        Player.UpdatePoint(declared.Gold);
        User.Guild.UpdateFund(declared.Fund);
        ShowMessage(CommonUtil.ConvTagMsg(L10N.GetLang("UI_PORTWAR_DECLARED_WAR"), NameOf(declared.Harbour)));
        World.OnReceivePortAppliedSuccessfulAction();
    }

    public void ScHarborOpen_MSG(NetObject data)
    {
        var call = data.Read<HarbourCall>();
        // Both conditions are needed for a start. Guild 7 with Begins 1 announces the war; Guild
        // 0, or Begins 0, picks the closing text, in which the name from the reply fills the last
        // tag.
        var begins = call.Guild > 0 && call.Begins == 1;
        var text = CommonUtil.ConvTagMsg(L10N.GetLang(begins ? "UI_CHAT_SYSTEM_TEMPLATE_PORTWARSTART" : "UI_CHAT_SYSTEM_TEMPLATE_PORTWAREND"),
            NameOf(call.Harbour), call.Begins, begins ? "10" : Label.Literal(call.Name));
        var title = L10N.GetLang("PortWar_0001_TITLE");
        // A start goes to the world map as a call, an end is shown as an ordinary message.
        if (begins)
            World.OnReceivePortCallAction(text, title);
        else
            ShowMessage(text, title);
    }

    public void ScHarborOpen(NetObject data)
    {
        // Without a positive value in H2 the reply is passed over, and neither flag nor event
        // changes.
        if (data.GetDouble("H2") <= 0)
            return;
        Player._worldFlg = 1;
        World.OnReceivePortOpenAction(1);
    }

    public void ScHarborClose(NetObject data)
    {
        // The flag is taken from the reply and not simply set to zero, while the event gets -1 in
        // either case.
        Player._worldFlg = data.Read<HarbourClosed>().IsOpen;
        World.OnReceivePortOpenAction(-1);
    }

    /// <summary>The player enters the lobby of a war.</summary>
    public void ScHarborJoin(NetObject data)
    {
        var joined = data.Read<GatheringJoined>();
        Harbor.SetCurrentPort(Harbor.SetHarborInfoEmpty(joined.Harbour));
        // A garrison makes up the home team by itself, and the defending guild's fields are then
        // not read. Otherwise the team is built from them, and Muster also looks for the player
        // among the defenders.
        Harbor.SetHomeTeam(joined.Garrison != NoArmy
            ? new(joined.Garrison)
            : new(
                joined.DefendingGuild, joined.DefendersName, joined.DefendersMark, joined.DefendersMarkLevel, joined.DefendersLevel,
                Muster(joined.Defenders), joined.DefendersNation, joined.DefendersAttack, joined.DefendersDefence));
        Harbor.SetAwayTeam(new(
            joined.AttackingGuild, joined.AttackersName, joined.AttackersMark, joined.AttackersMarkLevel, joined.AttackersLevel,
            Muster(joined.Attackers), joined.AttackersNation, joined.AttackersAttack, joined.AttackersDefence));
        NetReciveHero.UpdateHpInfo(joined.Soldiers);
        Harbor.remaintime = joined.SecondsLeft;
        // Comes last, so teams, soldiers and remaining time are in place when the lobby screen is
        // asked for.
        Tables.ScreenChange = (int)ScType.HarborBattleWaitting;
    }

    /// <summary>
    /// Converts the armies and, if the player is among them, copies that army's strength into
    /// Player. ScHarborBuff later compares against these values to see what a purchase changed.
    /// </summary>
    static List<BattleUserData> Muster(ArmyState[] armies)
    {
        List<BattleUserData> players = [.. armies.Select(army => army.ToArmy())];
        if (players.Find(player => player.OwnerPlayerID == Player.GetOwnerPlayerID()) is { } own)
        {
            Player.AttBuff = own.AtkBuff;
            Player.DefBuff = own.DefBuff;
        }
        return players;
    }

    public void ScHarborEnter(NetObject data)
    {
        var came = data.Read<FighterCame>();
        // A guild that is on neither side gives no team and nothing is added, though the event
        // still goes out.
        TeamOf(came.Guild)?.AddBattleUserData(came.Army.ToArmy());
        Events.ScHarborEnterAction();
    }

    /// <summary>Whoever asks to leave in the moment in which the fight begins has fought, and sees it; whoever was sent home meanwhile is there.</summary>
    public void ScHarborExit(NetObject data)
    {
        if (Tables.CurrentScreen != (int)ScType.HarborBattleWaitting)
            return;
        Harbor.DeleteHarborBattleData();
        Tables.ScreenChange = Tables.OldScreenIndex;
    }

    public void ScHarborLeave(NetObject data)
    {
        var left = data.Read<FighterLeft>();
        TeamOf(left.Guild)?.DeleteBattleUserData(left.Fighter);
        Events.ScHarborLeaveAction();
    }

    public void ScHarborBuff(NetObject data)
    {
        var bought = data.Read<SideStrengthened>();
        Player.UpdatePoint(bought.Gold);
        Player.UpdateExploit(bought.Exploit);
        User.Guild.UpdateFund(bought.Fund);
        // Both comparisons must be made before the new values are stored, or they would find no
        // difference and the event would report no change.
        var attackChanged = bought.Attack != Player.AttBuff;
        var defenceChanged = bought.Defence != Player.DefBuff;
        Player.AttBuff = bought.Attack;
        Player.DefBuff = bought.Defence;
        TeamOf(bought.Guild)?.UpdateBuff(bought.Player, bought.Attack, bought.Defence, bought.SideAttack, bought.SideDefence);
        Events.ScHarborBuffAction(attackChanged, defenceChanged, bought.IsBought);
    }

    public void ScHarborBuffUpdate(NetObject data)
    {
        var stronger = data.Read<SideStronger>();
        // Changes only the team. Unlike ScHarborBuff it leaves the player's balances and own
        // strength alone.
        TeamOf(stronger.Guild)?.UpdateBuff(stronger.Player, stronger.Attack, stronger.Defence, stronger.SideAttack, stronger.SideDefence);
        Events.ScHarborBuffUpdateAction();
    }

    public void ScHarborStart(NetObject data)
    {
        var fought = data.Read<HarbourFought>();
        User.BattleInfo.SimultaneousBattleCount = fought.Rings;
        User.HarborBattleWin = fought.Result;
        // Seed, soldiers, log and rewards are all stored before the screen changes to the battle,
        // which is to be shown from them.
        Tables.RandomSeed = fought.Seed;
        NetReciveHero.UpdateHpInfo(fought.Soldiers);
        User.BattleLog = NetReciveConfederaionBattle.ReadLog(fought.Log);
        // No rewards may come back as null, which becomes an empty list here.
        Harbor.PrepareBatttle(NetReciveItem.ScUpdateRewardArray(fought.Rewards, false, "") ?? []);
        PopupEventDispatcher.GetInstance().CloseLargePopActiont();
        Tables.ScreenChange = (int)ScType.HarborBattleStart;
    }

    /// <summary>Tells when the next war begins, to the minute.</summary>
    public void ScHarborStartTime(NetObject data)
    {
        var later = data.Read<HarbourWarLater>();
        var time = GameTime.GetRemainDayTime(later.Seconds);
        // With all parts at zero the filter below would leave a message without any time, so the
        // third part is raised to 1.
        if (time.TrueForAll(part => part == 0))
            time[2] = 1;
        string[] keys = ["UI_PORTWAR_TIP1_GL", "UI_PORTWAR_TIP2_GL", "UI_PORTWAR_TIP3_GL"];
        // Pairs each part with its text by position and drops zeros: 0, 2 and 5 give only the
        // second and third texts.
        var parts = keys.Zip(time).Where(part => part.Second > 0).Select(part => CommonUtil.ConvTagMsg(L10N.GetLang(part.First), part.Second));
        ShowMessage(CommonUtil.ConvTagMsg(L10N.GetLang("UI_PORTWAR_TIP_GL"), NameOf(later.Harbour), string.Join(' ', parts)));
    }

    /// <summary>
    /// Home is checked before away. A guild on neither side gives null, which callers must allow
    /// for.
    /// </summary>
    static VoUdHarborBattleTeam? TeamOf(double guildId) =>
        Harbor.IsHomeTeam(guildId) ? Harbor.GetHomeTeam() : Harbor.IsAwayTeam(guildId) ? Harbor.GetAwayTeam() : null;

    static string NameOf(int harborId) => L10N.GetLang(Tables.GetHarbor(harborId)?.Name);
}
