/*
 * Sends the guild commands: finding and founding guilds, membership, requests, research, notices
 * and opinions. Calls with at most one value go by command name, the rest as typed messages whose
 * type selects the command. Opinion calls convert a page number to an offset when writing or
 * erasing, but the list call expects the caller to have done so.
 */
namespace Tamberlow.Net;

public sealed class NetSendGuild : NetSendBase
{
    /// <summary>
    /// Page size used for the offset and the count of the write and erase calls; callers of the
    /// opinion list must use the same size for their pages to line up.
    /// </summary>
    const int OpinionsAPage = 4;

    public void CsGuildList(int pageindex, bool country1, bool country2, bool country3) =>
        Send(new ListGuilds { Page = pageindex, Nation1 = country1, Nation2 = country2, Nation3 = country3 });
    public void CsGuildCreate(string name, string message, int eguildmarkid, bool usingGold) =>
        Send(new FoundGuild { Name = name, Words = message, Emblem = eguildmarkid, ForGold = usingGold });
    public void CsGuildSearch(string name) => Send("Guild.SEARCH", name);
    public void CsGuildRequest(double ownerguildid) => Send("Guild.REQUEST", ownerguildid);
    public void CsGuildSecession() => Send("Guild.SECESSION");
    public void CsGuildMasterTransmission(double ownerguildmemberid) => Send("Guild.TRANSMISSION", ownerguildmemberid);
    public void CsGuildMemeberList(int pageindex) => Send("Guild.MEMBERLIST", pageindex);
    /// <summary>
    /// Requests page 0 of the same member list as above, but without the loading overlay, whatever
    /// the command's form says.
    /// </summary>
    public void CsLookForMembers() => SendQuietly("Guild.MEMBERLIST", 0);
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
    public void CsGuildResearchDonation(int researchid, int coin) => Send(new DonateToGuild { Research = researchid, Coin = coin });
    /// <summary>
    /// Despite sharing a name with the donation above, this overload donates nothing: it sends the
    /// reset command. Dropping the arguments by mistake therefore still compiles and does something
    /// else.
    /// </summary>
    public static void CsGuildResearchDonation() => Send("Guild.DONATION_RESET");
    public void CsGuildResearchSelect(int researchid) => Send("Guild.SELECT", researchid);
    public void CsGetGuildNotice() => Send("Guild.GUILDNOTICE");
    public void CsNewGuildNotice(string contents) => Send("Guild.NEWNOTICE", contents);
    /// <summary>
    /// Takes a raw offset, not a page: with four opinions a page, page 3 starts at offset 8.
    /// </summary>
    public void CsOpinionList(int offset, int limitcount) => Send(new ListOpinions { Offset = offset, Count = limitcount });
    /// <summary>
    /// Pages count from 1, so page 1 gives offset 0 and page 3 gives (3 - 1) * 4 = 8. The offset
    /// and count go along with the new opinion to name the page.
    /// </summary>
    public void CsNewGuildOpinion(string title, string contents, int page) =>
        Send(new WriteOpinion { Title = title, Text = contents, Offset = (page - 1) * OpinionsAPage, Count = OpinionsAPage });
    /// <summary>
    /// Uses the same page arithmetic as writing: page 2 gives offset 4 and count 4.
    /// </summary>
    public void CsDeleteGuildOpiniondouble(double ownerid, int page) =>
        Send(new EraseOpinion { Opinion = ownerid, Offset = (page - 1) * OpinionsAPage, Count = OpinionsAPage });
}
