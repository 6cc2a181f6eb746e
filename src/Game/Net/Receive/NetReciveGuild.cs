namespace Tamberlow.Net;

public sealed class NetReciveGuild : NetReciveBase
{
    const int MemberTitle = 1, FirstResearchKey = 11;

    protected internal override Replies Commands => new()
    {
        ["GUILD_LIST"] = ScGuildList,
        ["GUILD_CREATE"] = ScGuildCreate,
        ["GUILD_SEARCH"] = data => GuildEvents.OnReciveGuildSearchListAction(ConvertGuild(data.GetObject("G1"))),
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

    static DaoUdGuild Guild => User.Guild;
    static GuildEventDispatcher GuildEvents => GuildEventDispatcher.GetInstance();

    public static VoUdGuild ConvertGuild(NetObject data)
    {
        var guild = new VoUdGuild
        {
            OwnerGuildID = data.GetDouble("G1"),
            GuildName = data.GetText("G2"),
            Level = data.GetInt("G3"),
            EGuildMarkID = data.GetInt("G4"),
            MarkLevel = data.GetInt("G5"),
            ECountryTypeID = data.GetInt("G6"),
            MemberCount = data.GetInt("G7"),
            MaxMemberCount = data.GetInt("G8"),
            MasterNickName = data.GetText("G9"),
            GuildMessage = L10N.Said(data.GetText("G10")),
            GuildNotice = data.IsNull("G31") ? "" : data.GetText("G31"),
            NoticeWriter = data.IsNull("G32") ? "" : data.GetText("G32"),
            NoticeTime = data.IsNull("G33") ? 0 : data.GetDouble("G33"),
            CreaterNickName = data.IsNull("G34") ? "" : data.GetText("G34"),
            CreateTime = data.IsNull("G35") ? 0 : data.GetLong("G35"),
        };
        var last = VoUdGuild.Researches - 1;
        ReadResearch(guild, data, last, FirstResearchKey);
        (guild._levelList[last], guild._DonationList[last]) = (data.GetInt("G36"), data.GetInt("G37"));
        return guild;
    }

    public static VoUdGuildMember ConvertGuildMember(NetObject data) => new()
    {
        OwnerGuildMemberID = data.GetDouble("G1"),
        OwnerGuildID = data.GetDouble("G2"),
        MemberName = data.GetText("G3"),
        ECityID = data.GetInt("G4"),
        Level = data.GetInt("G5"),
        EPlayerTitleID = data.GetInt("G6"),
        DonationCoin = data.GetInt("G7"),
        EGuildTitleID = data.GetInt("G8"),
        Ranking = data.GetInt("G9"),
        MemberMessage = L10N.Said(data.GetText("G10")),
        DayDonationCoin = data.GetInt("G11"),
        LastConnectTime = data.GetLong("G12"),
        LastLogoutTime = data.GetLong("G13"),
        JoinDate = data.GetLong("G14"),
    };

    public static VoUdGuildRequest ConvertGuildRequest(NetObject data) => new()
    {
        OwnerGuildRequestID = data.GetDouble("G1"),
        OwnerGuildID = data.GetDouble("G2"),
        Level = data.GetInt("G3"),
        Name = data.GetText("G4"),
        ECityID = data.GetInt("G5"),
        EObjectPositionID = data.GetInt("G6"),
        EPlayerTitleID = data.GetInt("G7"),
        Message = data.Has("G8") ? L10N.Said(data.GetText("G8")) : "",
    };

    public static VoUdGuildMemberOpinion ConvertGuildOpinion(NetObject data) => new()
    {
        OwnerGuildMemberOpinionID = data.GetDouble("G1"),
        OwnerGuildMemberID = data.GetDouble("G2"),
        NickName = data.GetText("G3"),
        Title = data.GetText("G4"),
        Contents = L10N.Said(data.GetText("G5")),
        InsertTime = data.GetDouble("G6"),
    };

    /// <summary>The player's guild stands first, but for the guild that the player asks to join.</summary>
    public void ScGuildList(NetObject data)
    {
        foreach (var guild in data.GetArray("G1").Objects)
            Guild.AddGuild(ConvertGuild(guild), -1);
        if (Guild.GetPlayerGuild() is { } own)
            Guild.AddGuild(own, 0);
        Guild.SetTotalCount(data.GetInt("G2"));
        if (data.Has("G3"))
            Guild.SetPlayerGuildMember(ConvertGuildMember(data.GetObject("G3")));
        if (data.Has("G4"))
        {
            Guild.SetPlayerGuildRequest(ConvertGuildRequest(data.GetObject("G4")));
            Guild.AddGuild(ConvertGuild(data.GetObject("G5")), 0);
        }
        GuildEvents.OnReciveGuildListAction();
    }

    public void ScGuildCreate(NetObject data)
    {
        Guild.SetPlayerGuild(ConvertGuild(data.GetObject("G1")));
        Player.UpdateExploit(data.GetInt("G2"));
        Player.UpdatePoint(data.GetInt("G4"));
        Player.UpdateCoin(data.GetInt("G5"));
        AskForMembers();
        GuildEvents.OnReciveGuildCreateCompleteAction();
    }

    public void ScGuildReqeust(NetObject data)
    {
        Guild.SetPlayerGuildRequest(ConvertGuildRequest(data.GetObject("G1")));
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
        Guild.SetPlayerGuild(ConvertGuild(data.GetObject("G1")));
        Guild.UpdatePlayerGuildTitleID(MemberTitle);
        Guild.UpdateMemberGuildTitleID(data.GetDouble("G2"), data.GetInt("G3"));
        GuildEvents.OnReciveGuildMemberListRefreshAction();
        ShowMessage(TellMaster(data.GetDouble("G2")));
    }

    static string TellMaster(double member)
    {
        var name = Guild.GetGuildMember(member)?.MemberName ?? Guild.GetPlayerGuild()?.MasterNickName ?? "";
        Guild.GetPlayerGuild()?.MasterNickName = name;
        return CommonUtil.ConvTagMsg(L10N.GetLang("MSG_KORVANT_LEADERCHNAGED"), Label.Literal(name));
    }

    /// <summary>One member gets a new title, and another may give up its own for it. A new master is told over the screen.</summary>
    public void ScGuildTitleUpgrade(NetObject data)
    {
        if (data.GetInt("G2") == VoGdGuildTitle.Master)
            VMController.GetInstance()?.TopMessage(true, TellMaster(data.GetDouble("G1")));
        Guild.UpdateMemberGuildTitleID(data.GetDouble("G1"), data.GetInt("G2"));
        if (!data.IsNull("G3"))
            Guild.UpdateMemberGuildTitleID(data.GetDouble("G3"), data.GetInt("G4"));
        GuildEvents.OnReciveGuildMemberListRefreshAction();
    }

    public void ScGuildMemberList(NetObject data)
    {
        foreach (var member in data.GetArray("List").Objects)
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
        Guild.UpgradeMarkLevel(data.GetInt("G1"), data.GetInt("G3"));
        Player.UpdatePoint(data.GetInt("G2"));
        GuildEvents.OnReciveGuildMarkLevelUpAction();
    }

    public void ScGuildState(NetObject data)
    {
        Guild.SetPlayerGuildInfo(data.GetText("G1"), data.GetDouble("G2"));
        foreach (var member in data.GetArray("G3").Objects)
            Guild.AddGuildMember(member.GetDouble("G1"), member.GetText("G2"), member.GetInt("G3"));
        GuildEvents.OnReciveGuildInforAction();
    }

    public void ScGuildNotice(NetObject data)
    {
        Guild.UpdateGuildMessage(data.GetText("G1"));
        GuildEvents.OnReciveGuildMemberListRefreshAction();
    }

    public void ScGuildRequestList(NetObject data)
    {
        AddRequests(data.GetArray("List"));
        GuildEvents.OnReciveGuildRequestListAction();
    }

    public void ScGuildRequestCancel(NetObject data)
    {
        Guild.DeletePlayerGuildRequest(data.GetDouble("G1"));
        GuildEvents.OnReciveGuildRequestCancleAction();
    }

    public void ScGuildRequestAccept(NetObject data)
    {
        Guild.AddGuildMember(ConvertGuildMember(data.GetObject("G2")));
        SetRequests(data.GetArray("G3"));
        GuildEvents.OnReciveGuildRegMemberListRefreshAction();
    }

    public void ScGuildRequestJoin(NetObject data)
    {
        Guild.SetPlayerGuild(ConvertGuild(data.GetObject("G1")));
        Guild.SetPlayerGuildMember(ConvertGuildMember(data.GetObject("G2")));
        Guild.DeletePlayerGuildRequest();
        AskForMembers();
        GuildEvents.OnReciveGuildJoinAcceptAction();
    }

    /// <summary>Of later changes the server tells by itself.</summary>
    static void AskForMembers() => SMSendManager.GetInstance().RequestGuildMemeberList(0);

    public void ScGuildRequestRefuse(NetObject data)
    {
        SetRequests(data.GetArray("G2"));
        GuildEvents.OnReciveGuildRegMemberListRefreshAction();
    }

    public void ScGuildRequestRefused(NetObject data)
    {
        Guild.DeletePlayerGuildRequest(data.GetDouble("G1"));
        GuildEvents.OnReciveGuildJoinRefuseAction();
    }

    public void ScGuildResearch(NetObject data)
    {
        if (Guild.GetPlayerGuild() is not { } guild)
            return;
        ReadResearch(guild, data, VoUdGuild.Researches, 1);
        Guild.UpdateMaxDonation(data.GetInt("G_1"));
        GuildEvents.OnGuildResearchAction();
    }

    public void ScGuildResearchDonation(NetObject data)
    {
        Guild.UpdateGuildResearchLevel(data.GetInt("G1"), data.GetInt("G2"), data.GetInt("G3"));
        Player.UpdateCoin(data.GetInt("G4"));
        Guild.UpdateTotalDonationCoin(data.GetInt("G5"));
        Guild.UpdateDayDonationCoin(data.GetInt("G6"));
        GuildEvents.OnSucessGuildTechDonationAction();
    }

    public void ScGuildResearchDonationReset(NetObject data)
    {
        Guild.UpdateMaxDonation(data.GetInt("1"));
        GuildEvents.OnSucessGuildTechDonationAction();
    }

    public void ScSetGuildNotice(NetObject data)
    {
        var guild = ConvertGuild(data.GetObject("G1"));
        Guild.SetPlayerGuild(guild);
        Guild.ClearGuildOpinion();
        AddOpinions(data.GetArray("G2"));
        guild.OpinoinSize = data.GetInt("G3");
        GuildEvents.OnReciveGuildNoticeInfoAction();
    }

    public void ScNewGuildNotice(NetObject data)
    {
        if (Guild.GetPlayerGuild() is not { } guild)
            return;
        (guild.GuildNotice, guild.NoticeWriter, guild.NoticeTime) = (data.GetText("G1"), data.GetText("G2"), data.GetDouble("G3"));
        GuildEvents.OnReciveGuildNoticeUpdateAction();
    }

    public void ScOpinionList(NetObject data)
    {
        Guild.ClearGuildOpinion();
        AddOpinions(data.GetArray("List"));
        GuildEvents.OnReciveGuildListUpdateAction();
    }

    public void ScNewOpinion(NetObject data)
    {
        Guild.AddGuildOpinion(ConvertGuildOpinion(data.GetObject("G1")));
        UpdateOpinions(data);
    }

    public void ScDeleteOpinion(NetObject data)
    {
        var opinions = Guild.GetOpinionList();
        var deleted = opinions.FindLast(opinion => opinion.OwnerGuildMemberOpinionID == data.GetDouble("G1"));
        if (deleted is not null)
            opinions.Remove(deleted);
        UpdateOpinions(data);
    }

    /// <summary>Posts that move up from the next page, and how many there are in all.</summary>
    static void UpdateOpinions(NetObject data)
    {
        AddOpinions(data.GetArray("G2"));
        if (Guild.GetPlayerGuild() is not { } guild)
            return;
        guild.OpinoinSize = data.GetInt("G3");
        GuildEvents.OnReciveGuildListUpdateAction();
    }

    static void AddOpinions(NetArray opinions)
    {
        foreach (var opinion in opinions.Objects)
            Guild.AddGuildOpinion(ConvertGuildOpinion(opinion));
    }

    static void SetRequests(NetArray requests)
    {
        Guild.DeleteAllGuildRequest();
        AddRequests(requests);
    }

    static void AddRequests(NetArray requests)
    {
        foreach (var request in requests.Objects)
            Guild.AddGuildRequest(ConvertGuildRequest(request));
    }

    /// <summary>Level and donations of each research stand under two keys in a row.</summary>
    static void ReadResearch(VoUdGuild guild, NetObject data, int count, int firstKey)
    {
        for (var i = 0; i < count; i++)
        {
            guild._levelList[i] = data.GetInt($"G{firstKey + 2 * i}");
            guild._DonationList[i] = data.GetInt($"G{firstKey + 2 * i + 1}");
        }
    }
}
