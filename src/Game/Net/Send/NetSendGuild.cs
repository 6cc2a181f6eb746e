namespace Tamberlow.Net;

public sealed class NetSendGuild : NetSendBase
{
    const int OpinionsAPage = 4;

    public void CsGuildList(int pageindex, bool country1, bool country2, bool country3) =>
        Send("Guild.LIST", pageindex, country1, country2, country3);
    public void CsGuildCreate(string name, string message, int eguildmarkid, bool usingGold) =>
        Send("Guild.CREATE", name, message, eguildmarkid, usingGold);
    public void CsGuildSearch(string name) => Send("Guild.SEARCH", name);
    public void CsGuildRequest(double ownerguildid) => Send("Guild.REQUEST", ownerguildid);
    public void CsGuildSecession() => Send("Guild.SECESSION");
    public void CsGuildMasterTransmission(double ownerguildmemberid) => Send("Guild.TRANSMISSION", ownerguildmemberid);
    public void CsGuildMemeberList(int pageindex) => Send("Guild.MEMBERLIST", pageindex);
    public void CsKickGuildMember(double ownerguildmemberid) => Send("Guild.KICK", ownerguildmemberid);
    public void CsGuildMemeberMessage(string message) => Send("Guild.MMESSAGE", message);
    public void CsGuildMemberTitleUpgrade() => Send("Guild.TITLEUPGRADE");
    public void CsGuildMarkUpgrade() => Send("Guild.MARKUPGRADE");
    public void CsGuildState() => Send("Guild.STATE");
    public void CsGuildStatusMsgChange(string message) => Send("Guild.NOTICE", message);
    public void CsGuildRequestList(int pageindex) => Send("Guild.REQUESTLIST", pageindex);
    public void CsGuildReqeustCancel() => Send("Guild.REQUESTCANCEL");
    public void CsGuildReqeustAccept(double ownerguildrequestid) => Send("Guild.REQUESTACCEPT", ownerguildrequestid);
    public void CsGuildReqeustRefuse(double ownerguildrequestid) => Send("Guild.REQUESTREFUSE", ownerguildrequestid);
    public void CsGuildResearchList() => Send("Guild.RESEARCH");
    public void CsGuildResearchDonation(int researchid, int coin) => Send("Guild.DONATION", researchid, coin);
    public static void CsGuildResearchDonation() => Send("Guild.DONATION_RESET");
    public void CsGuildResearchSelect(int researchid) => Send("Guild.SELECT", researchid);
    public void CsGetGuildNotice() => Send("Guild.GUILDNOTICE");
    public void CsNewGuildNotice(string contents) => Send("Guild.NEWNOTICE", contents);
    public void CsOpinionList(int offset, int limitcount) => Send("Guild.OPINIONLIST", offset, limitcount);
    public void CsNewGuildOpinion(string title, string contents, int page) =>
        Send("Guild.NEWOPINION", title, contents, (page - 1) * OpinionsAPage, OpinionsAPage);
    public void CsDeleteGuildOpiniondouble(double ownerid, int page) =>
        Send("Guild.DELETEOPINION", ownerid, (page - 1) * OpinionsAPage, OpinionsAPage);
}
