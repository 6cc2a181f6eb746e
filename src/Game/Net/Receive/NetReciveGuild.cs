/*
 * Keeps the player's guild, its members, applications, research and notice board in step with the
 * server. A reply is looked up in Commands, its records are turned into Vo objects by the Convert
 * methods, the result goes into the shared User.Guild, and an event on GuildEventDispatcher then
 * tells the screens. Storing comes before the event, so listeners find the new state. Some
 * handlers send a further request, for members or applications, whose answer arrives later through
 * its own handler here.
 */
namespace Tamberlow.Net;

public sealed class NetReciveGuild : NetReciveBase
{
    /// <summary>
    /// The title the player is left with after handing the guild to another member.
    /// </summary>
    const int MemberTitle = 1;

    /// <summary>
    /// Builds a new table each time it is read. Two title commands share one handler, because both
    /// replies are read as the same kind of change; the search and select entries are short enough
    /// to stand in the table itself.
    /// </summary>
    protected internal override Replies Commands => new()
    {
        ["GUILD_LIST"] = ScGuildList,
        ["GUILD_CREATE"] = ScGuildCreate,
        ["GUILD_SEARCH"] = data => GuildEvents.OnReciveGuildSearchListAction(ConvertGuild(data.GetObject("G1").Read<GuildInfo>())),
        ["GUILD_REQUEST"] = ScGuildReqeust,
        ["GUILD_SECESSION"] = ScGuildSecession,
        ["GUILD_RELEASE"] = ScGuildRelease,
        ["GUILD_TRANSMISSION"] = ScMasterTransmission,
        ["GUILD_TITLECHANGE"] = ScGuildTitleUpgrade,
        ["GUILD_TITLEUPGRADE"] = ScGuildTitleUpgrade,
        ["GUILD_MEMBER"] = ScGuildMemberList,
        ["GUILD_KICK"] = ScGuildMemberKick,
        ["GUILD_KICKED"] = ScGuildKiked,
        ["GUILD_MMESSAGE"] = ScGuildMemberMessage,
        ["GUILD_MARK"] = ScGuildMarkUpgrade,
        ["GUILD_STATE"] = ScGuildState,
        ["GUILD_NOTICE"] = ScGuildNotice,
        ["GUILD_REQUESTLIST"] = ScGuildRequestList,
        ["GUILD_REQUESTCANCEL"] = ScGuildRequestCancel,
        ["GUILD_REQUESTACCEPT"] = ScGuildRequestAccept,
        ["GUILD_JOIN"] = ScGuildRequestJoin,
        ["GUILD_REQUESTREFUSE"] = ScGuildRequestRefuse,
        ["GUILD_REFUSED"] = ScGuildRequestRefused,
        ["GUILD_RESEARCH"] = ScGuildResearch,
        ["GUILD_DONATION"] = ScGuildResearchDonation,
        ["GUILD_SELECT"] = data => Guild.UpdateSelectResearchID(data.GetInt("G1")),
        ["GUILD_DONATION_REST"] = ScGuildResearchDonationReset,
        ["GUILD_GUILDNOTICE"] = ScSetGuildNotice,
        ["GUILD_NEWNOTICE"] = ScNewGuildNotice,
        ["GUILD_OPINIONLIST"] = ScOpinionList,
        ["GUILD_NEWOPINION"] = ScNewOpinion,
        ["GUILD_DELETEOPINION"] = ScDeleteOpinion,
    };

    /// <summary>
    /// Looked up on each use and not kept in a field, so the handlers work on whatever User.Guild
    /// holds at that moment.
    /// </summary>
    static DaoUdGuild Guild => User.Guild;
    static GuildEventDispatcher GuildEvents => GuildEventDispatcher.GetInstance();

    /// <summary>
    /// Builds a separate guild object and stores nothing; the caller decides whether it becomes the
    /// player's guild or an entry in the list. Notice and founder details may be absent in the
    /// reply and then become empty text or 0, so that later code meets no null in them.
    /// </summary>
    public static VoUdGuild ConvertGuild(GuildInfo data)
    {
        var guild = new VoUdGuild
        {
            OwnerGuildID = data.Id, GuildName = data.Name, Level = data.Level, EGuildMarkID = data.Emblem, MarkLevel = data.EmblemLevel,
            ECountryTypeID = data.Nation, MemberCount = data.Members, MaxMemberCount = data.Places, MasterNickName = data.Master,
            GuildMessage = L10N.Said(data.Words), GuildNotice = data.Notice ?? "", NoticeWriter = data.NoticeWriter ?? "", NoticeTime = data.NoticeTime ?? 0,
            CreaterNickName = data.Founder ?? "", CreateTime = data.Founded ?? 0,
        };
        // The fund has the same shape as a research, a level and an amount of coin, and is put
        // behind the last one. With 5 researches they fill slots 0 to 4 and the fund gets slot 5,
        // so its place depends on how many researches the server sends.
        Take(guild, [.. data.Research, new() { Level = data.FundLevel, Coin = data.Fund }]);
        return guild;
    }

    public static VoUdGuildMember ConvertGuildMember(GuildMember data) => new()
    {
        OwnerGuildMemberID = data.Id, OwnerGuildID = data.Guild, MemberName = data.Name, ECityID = data.City, Level = data.Level, EPlayerTitleID = data.Title,
        DonationCoin = data.Donated, EGuildTitleID = data.Rank, Ranking = data.Place, MemberMessage = L10N.Said(data.Words),
        DayDonationCoin = data.DonatedToday, LastConnectTime = data.Seen, LastLogoutTime = data.Left, JoinDate = data.Joined,
    };

    /// <summary>
    /// An application may come without a message, which becomes empty text before L10N.Said gets
    /// it.
    /// </summary>
    public static VoUdGuildRequest ConvertGuildRequest(GuildApplication data) => new()
    {
        OwnerGuildRequestID = data.Id, OwnerGuildID = data.Guild, Level = data.Level, Name = data.Name, ECityID = data.City, EObjectPositionID = data.Place,
        EPlayerTitleID = data.Title, Message = L10N.Said(data.Words ?? ""),
    };

    public static VoUdGuildMemberOpinion ConvertGuildOpinion(GuildOpinion data) => new()
    {
        OwnerGuildMemberOpinionID = data.Id, OwnerGuildMemberID = data.Writer, NickName = data.Name, Title = data.Title, Contents = L10N.Said(data.Text),
        InsertTime = data.Written,
    };

    /// <summary>The player's guild stands first, but for the guild that the player asks to join.</summary>
    public void ScGuildList(NetObject data)
    {
        var list = data.Read<GuildsListed>();
        foreach (var guild in list.Guilds)
            Guild.AddGuild(ConvertGuild(guild), -1);
        // The player's own guild is added again at place 0 after the others, because the loop adds
        // guilds in the server's order, wherever the own one falls.
        if (Guild.GetPlayerGuild() is { } own)
            Guild.AddGuild(own, 0);
        Guild.SetTotalCount(list.Count);
        if (list.Membership is { } membership)
            Guild.SetPlayerGuildMember(ConvertGuildMember(membership));
        // Needs both the application and the guild it is meant for. This guild is placed at 0
        // after the player's own was, and so comes to stand before it.
        if (list is { Application: { } application, Hoped: { } hoped })
        {
            Guild.SetPlayerGuildRequest(ConvertGuildRequest(application));
            Guild.AddGuild(ConvertGuild(hoped), 0);
        }
        GuildEvents.OnReciveGuildListAction();
    }

    public void ScGuildCreate(NetObject data)
    {
        var founded = data.Read<GuildFounded>();
        Guild.SetPlayerGuild(ConvertGuild(founded.Guild));
        Player.UpdateExploit(founded.Exploit);
        Player.UpdatePoint(founded.Gold);
        Player.UpdateCoin(founded.Coin);
        // The handler takes only the guild and the balances from this reply, so the members are
        // asked for separately and arrive through ScGuildMemberList.
        AskForMembers();
        GuildEvents.OnReciveGuildCreateCompleteAction();
    }

    public void ScGuildReqeust(NetObject data)
    {
        // Here the application is the player's own, kept apart from those that others send to the
        // player's guild.
        Guild.SetPlayerGuildRequest(ConvertGuildRequest(data.GetObject("G1").Read<GuildApplication>()));
        GuildEvents.OnReciveGuildRequestAction();
    }

    public void ScGuildSecession(NetObject data)
    {
        Guild.GuildSecession(data.GetDouble("G1"));
        GuildEvents.OnReciveGuildRequestExitAction();
    }

    public void ScGuildRelease(NetObject data)
    {
        Guild.GuildRelease(data.GetDouble("G1"));
        GuildEvents.OnReciveGuildRequestExitAction();
    }

    /// <summary>The player has handed over the guild.</summary>
    public void ScMasterTransmission(NetObject data)
    {
        var given = data.Read<GuildHandedOver>();
        // The guild is replaced first; then the player's title drops to MemberTitle and the
        // receiver gets the rank named in the reply. Two title calls are needed because the reply
        // gives a rank for the new master only.
        Guild.SetPlayerGuild(ConvertGuild(given.Guild));
        Guild.UpdatePlayerGuildTitleID(MemberTitle);
        Guild.UpdateMemberGuildTitleID(given.Master, given.Rank);
        // The player's rank has just changed, and with it perhaps the right to read applications,
        // so the stored ones are dropped and asked for anew.
        AskWhoWaits();
        GuildEvents.OnReciveGuildMemberListRefreshAction();
        ShowMessage(TellMaster(given.Master));
    }

    /// <summary>
    /// Finds the new master's name, writes it into the player's guild and returns the message, so a
    /// call changes data as well as text. Without a guild nothing is written.
    /// </summary>
    static string TellMaster(double member)
    {
        // The member list is asked first; if the member is not in it, the master's name already
        // stored in the guild serves, and empty text is the last resort.
        var name = Guild.GetGuildMember(member)?.MemberName ?? Guild.GetPlayerGuild()?.MasterNickName ?? "";
        Guild.GetPlayerGuild()?.MasterNickName = name;
        return CommonUtil.ConvTagMsg(L10N.GetLang("MSG_KORVANT_LEADERCHNAGED"), Label.Literal(name));
    }

    /// <summary>One member gets a new title, and another may give up its own for it. A new master is told over the screen.</summary>
    public void ScGuildTitleUpgrade(NetObject data)
    {
        var change = data.Read<GuildRankChanged>();
        // The condition passed along looks up the member's title when it is run, not here, so a
        // message about somebody who is no longer master can be told apart. The title itself is
        // stored just below.
        if (change.Rank == VoGdGuildTitle.Master)
            VMController.GetInstance()?.TopMessage(true, TellMaster(change.Member), () => IsMaster(change.Member));
        Guild.UpdateMemberGuildTitleID(change.Member, change.Rank);
        // Both values must be present, as when a master steps down for the new one; a plain
        // promotion touches one member only.
        if (change is { Other: { } other, OtherRank: { } rank })
            Guild.UpdateMemberGuildTitleID(other, rank);
        var own = Player.GetOwnerPlayerID();
        // Other may be null, and then this comparison is simply false. Only a change to the
        // player's own title makes the stored applications out of date.
        if (own == change.Member || own == change.Other)
            AskWhoWaits();
        GuildEvents.OnReciveGuildMemberListRefreshAction();
    }

    /// <summary>
    /// A member who is not in the list gives null, which does not equal the master's title, so the
    /// answer is false.
    /// </summary>
    static bool IsMaster(double member) => Guild.GetGuildMember(member)?.EGuildTitleID == VoGdGuildTitle.Master;

    /// <summary>Some ranks answer the letters of those who ask for a place. Whoever gets one reads what lies there, and whoever loses it has none.</summary>
    static void AskWhoWaits()
    {
        // Must come before the request: ScGuildRequestList only adds to the stored applications,
        // and old ones would stay beside the new.
        Guild.DeleteAllGuildRequest();
        Server.SendGuild.CsGuildRequestList(0);
    }

    public void ScGuildMemberList(NetObject data)
    {
        // Adds the members from the reply without clearing those already stored.
        foreach (var member in data.Read<GuildMembers>().Members)
            Guild.AddGuildMember(ConvertGuildMember(member));
        GuildEvents.OnReciveGuildMemberListAction();
    }

    public void ScGuildMemberKick(NetObject data)
    {
        Guild.DeleteGuildMember(data.GetDouble("G1"));
        GuildEvents.OnReciveGuildMemberListRefreshAction();
    }

    /// <summary>The guild's pages close without a word of their own: the player is told once.</summary>
    public void ScGuildKiked(NetObject data)
    {
        // Closed while the guild is still stored, so these pages are no longer open when
        // LeaveGuild takes the data away and the event goes out.
        VMController.GetInstance()?.CloseGuildPages();
        Guild.LeaveGuild(data.GetDouble("G1"));
        GuildEvents.OnReciveGuildBannedAction();
    }

    public void ScGuildMemberMessage(NetObject data)
    {
        Guild.UpdatePlayerMessage(data.GetText("G1"));
        GuildEvents.OnReciveGuildMemberListRefreshAction();
    }

    public void ScGuildMarkUpgrade(NetObject data)
    {
        var raised = data.Read<GuildEmblemRaised>();
        Guild.UpgradeMarkLevel(raised.Level, raised.Places);
        Player.UpdatePoint(raised.Gold);
        GuildEvents.OnReciveGuildMarkLevelUpAction();
    }

    public void ScGuildState(NetObject data)
    {
        var introduction = data.Read<GuildIntroduction>();
        // Founder and date go into the guild; the loop then adds members of whom only id, name and
        // rank are given, through a shorter form of AddGuildMember than the full list uses.
        Guild.SetPlayerGuildInfo(introduction.Founder, introduction.Founded);
        foreach (var member in introduction.Ranks)
            Guild.AddGuildMember(member.Member, member.Name, member.Rank);
        GuildEvents.OnReciveGuildInforAction();
    }

    public void ScGuildNotice(NetObject data)
    {
        Guild.UpdateGuildMessage(data.GetText("G1"));
        GuildEvents.OnReciveGuildMemberListRefreshAction();
    }

    public void ScGuildRequestList(NetObject data)
    {
        // Appends only. When the request came from AskWhoWaits, the store was emptied beforehand.
        AddRequests(data.Read<GuildApplications>().Applications);
        GuildEvents.OnReciveGuildRequestListAction();
    }

    public void ScGuildRequestCancel(NetObject data)
    {
        Guild.DeletePlayerGuildRequest(data.GetDouble("G1"));
        GuildEvents.OnReciveGuildRequestCancleAction();
    }

    public void ScGuildRequestAccept(NetObject data)
    {
        var accepted = data.Read<ApplicantAccepted>();
        Guild.AddGuildMember(ConvertGuildMember(accepted.Member));
        // The reply brings the applications that are still open, so the whole store is replaced
        // and the accepted applicant needs no separate removal.
        SetRequests(accepted.Left);
        GuildEvents.OnReciveGuildRegMemberListRefreshAction();
    }

    public void ScGuildRequestJoin(NetObject data)
    {
        var joined = data.Read<GuildJoined>();
        // Guild, membership and the end of the application are stored before anything is
        // announced, so the listeners and the condition further down see a player who already
        // belongs to the guild.
        Guild.SetPlayerGuild(ConvertGuild(joined.Guild));
        Guild.SetPlayerGuildMember(ConvertGuildMember(joined.Member));
        Guild.DeletePlayerGuildRequest();
        AskForMembers();
        // Looked up before the event goes out, so that whatever its listeners do to the page
        // cannot change the answer.
        var isAtTheDoor = Scene.Get<VGuildInfoTab>() is not null; // the page where he has asked tells him itself
        GuildEvents.OnReciveGuildJoinAcceptAction();
        // Only a player who is elsewhere gets the message over the screen. Its condition compares
        // guild ids when it is run, so it holds only while the player belongs to this very guild.
        if (!isAtTheDoor)
            VMController.GetInstance()?.TopMessage(true, CommonUtil.ConvTagMsg(L10N.GetLang("MAIL_GUILD_ACCEPTED"), Label.Literal(joined.Guild.Name)),
                () => Player.GetOwnerGuildID() == joined.Guild.Id);
    }

    /// <summary>Of later changes the server tells by itself.</summary>
    static void AskForMembers() => Server.SendGuild.CsGuildMemeberList(0);

    public void ScGuildRequestRefuse(NetObject data)
    {
        // Left holds the applications that remain after the refusal and replaces the stored ones.
        SetRequests(data.Read<ApplicationAnswered>().Left);
        GuildEvents.OnReciveGuildRegMemberListRefreshAction();
    }

    public void ScGuildRequestRefused(NetObject data)
    {
        Guild.DeletePlayerGuildRequest(data.GetDouble("G1"));
        GuildEvents.OnReciveGuildJoinRefuseAction();
    }

    public void ScGuildResearch(NetObject data)
    {
        // Research is kept inside the guild object, so without a guild there is nowhere to put it
        // and the reply is dropped without an event.
        if (Guild.GetPlayerGuild() is not { } guild)
            return;
        var researches = data.Read<GuildResearches>();
        // No fund is appended here, unlike in ConvertGuild, so slots beyond the last research in
        // the reply keep what they had.
        Take(guild, researches.Research);
        Guild.UpdateMaxDonation(researches.MostADay);
        GuildEvents.OnGuildResearchAction();
    }

    public void ScGuildResearchDonation(NetObject data)
    {
        var donation = data.Read<GuildDonation>();
        // The values in the reply are new totals, not what this donation added: research level and
        // collected coin, the player's remaining coin, then the donated sums overall and for the
        // day. They are stored as they come.
        Guild.UpdateGuildResearchLevel(donation.Research, donation.Level, donation.Collected);
        Player.UpdateCoin(donation.Coin);
        Guild.UpdateTotalDonationCoin(donation.Donated);
        Guild.UpdateDayDonationCoin(donation.DonatedToday);
        GuildEvents.OnSucessGuildTechDonationAction();
    }

    public void ScGuildResearchDonationReset(NetObject data)
    {
        Guild.UpdateMaxDonation(data.GetInt("1"));
        // Only the daily limit changes, but the same event as after a donation makes the listeners
        // read it again.
        GuildEvents.OnSucessGuildTechDonationAction();
    }

    public void ScSetGuildNotice(NetObject data)
    {
        var board = data.Read<GuildBoardState>();
        var guild = ConvertGuild(board.Guild);
        Guild.SetPlayerGuild(guild);
        // Cleared before the reply's opinions are added, or the earlier ones would remain beside
        // them.
        Guild.ClearGuildOpinion();
        AddOpinions(board.Opinions);
        // The full number of opinions is kept apart from the list, which holds only those that
        // were sent.
        guild.OpinoinSize = board.Count;
        GuildEvents.OnReciveGuildNoticeInfoAction();
    }

    public void ScNewGuildNotice(NetObject data)
    {
        // The notice is changed inside the existing guild object; without one the reply is
        // ignored.
        if (Guild.GetPlayerGuild() is not { } guild)
            return;
        var posted = data.Read<GuildNoticePosted>();
        guild.GuildNotice = posted.Notice;
        guild.NoticeWriter = posted.Writer;
        guild.NoticeTime = posted.Time;
        GuildEvents.OnReciveGuildNoticeUpdateAction();
    }

    public void ScOpinionList(NetObject data)
    {
        // A requested list replaces the stored opinions, whereas writing or deleting one only
        // adjusts them.
        Guild.ClearGuildOpinion();
        AddOpinions(data.Read<OpinionsListed>().Opinions);
        GuildEvents.OnReciveGuildListUpdateAction();
    }

    public void ScNewOpinion(NetObject data)
    {
        var written = data.Read<OpinionWritten>();
        // The new opinion goes in ahead of the posts from Page, which UpdateOpinions adds after it
        // together with the new count.
        AddOpinions([written.Opinion]);
        UpdateOpinions(written.Page, written.Count);
    }

    public void ScDeleteOpinion(NetObject data)
    {
        var opinions = Guild.GetOpinionList();
        var erased = data.Read<OpinionErased>();
        // Searches from the end of the list. An opinion that is not stored gives null and nothing
        // is removed, yet the count and the posts that move up are still taken over.
        var deleted = opinions.FindLast(opinion => opinion.OwnerGuildMemberOpinionID == erased.Opinion);
        if (deleted is not null)
            opinions.Remove(deleted);
        UpdateOpinions(erased.Page, erased.Count);
    }

    /// <summary>Posts that move up from the next page, and how many there are in all.</summary>
    static void UpdateOpinions(GuildOpinion[] next, int count)
    {
        AddOpinions(next);
        // The posts are stored in any case; the count belongs to the guild, so without one neither
        // count nor event follows.
        if (Guild.GetPlayerGuild() is not { } guild)
            return;
        guild.OpinoinSize = count;
        GuildEvents.OnReciveGuildListUpdateAction();
    }

    static void AddOpinions(GuildOpinion[] opinions)
    {
        foreach (var opinion in opinions)
            Guild.AddGuildOpinion(ConvertGuildOpinion(opinion));
    }

    /// <summary>
    /// Replaces the stored applications, where AddRequests only appends. An empty array therefore
    /// leaves none.
    /// </summary>
    static void SetRequests(GuildApplication[] requests)
    {
        Guild.DeleteAllGuildRequest();
        AddRequests(requests);
    }

    static void AddRequests(GuildApplication[] requests)
    {
        foreach (var request in requests)
            Guild.AddGuildRequest(ConvertGuildRequest(request));
    }

    /// <summary>
    /// Entry i goes to slot i of both lists, levels in one and coin in the other, so the order of
    /// the array alone decides which research a value belongs to.
    /// </summary>
    static void Take(VoUdGuild guild, GuildResearchState[] research)
    {
        foreach (var (i, state) in research.Index())
        {
            guild._levelList[i] = state.Level;
            guild._DonationList[i] = state.Coin;
        }
    }
}
