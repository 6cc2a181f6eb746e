namespace Tamberlow.Core;

/// <summary>Guilds, their members, requests, research and notices.</summary>
public sealed class GuildEventDispatcher : Singleton<GuildEventDispatcher>
{
    public delegate void OnReciveGuildListDelegate();
    public event OnReciveGuildListDelegate? OnReciveGuildList;
    public void OnReciveGuildListAction() => OnReciveGuildList?.Invoke();

    public delegate void OnReciveGuildSearchDelegate(VoUdGuild guild);
    public event OnReciveGuildSearchDelegate? OnReciveGuildSearchList;
    public void OnReciveGuildSearchListAction(VoUdGuild guild) => OnReciveGuildSearchList?.Invoke(guild);

    public delegate void OnReciveGuildCreateDelegate();
    public event OnReciveGuildCreateDelegate? OnReciveGuildCreate;
    public void OnReciveGuildCreateCompleteAction() => OnReciveGuildCreate?.Invoke();

    public delegate void OnReciveGuildMemberListDelegate();
    public event OnReciveGuildMemberListDelegate? OnReciveGuildMemberList;
    public void OnReciveGuildMemberListAction() => OnReciveGuildMemberList?.Invoke();

    public delegate void OnReciveGuildMemberListRefreshDelegate();
    public event OnReciveGuildMemberListRefreshDelegate? OnReciveGuildMemberListRefresh;
    public void OnReciveGuildMemberListRefreshAction() => OnReciveGuildMemberListRefresh?.Invoke();

    public delegate void OnReciveGuildRegMemberListRefreshDelegate();
    public event OnReciveGuildRegMemberListRefreshDelegate? OnReciveGuildRegMemberListRefresh;
    public void OnReciveGuildRegMemberListRefreshAction() => OnReciveGuildRegMemberListRefresh?.Invoke();

    public delegate void OnReciveGuildRequesListDelegate();
    public event OnReciveGuildRequesListDelegate? OnReciveGuildRequestList;
    public void OnReciveGuildRequestListAction() => OnReciveGuildRequestList?.Invoke();

    public delegate void OnReciveGuildRequesDelegate();
    public event OnReciveGuildRequesDelegate? OnReciveGuildRequest;
    public void OnReciveGuildRequestAction() => OnReciveGuildRequest?.Invoke();

    public delegate void OnReciveGuildRequesCancleDelegate();
    public event OnReciveGuildRequesCancleDelegate? OnReciveGuildRequestCancle;
    public void OnReciveGuildRequestCancleAction() => OnReciveGuildRequestCancle?.Invoke();

    public delegate void OnReciveGuildExitDelegate();
    public event OnReciveGuildExitDelegate? OnReciveGuildRequestExit;
    public void OnReciveGuildRequestExitAction() => OnReciveGuildRequestExit?.Invoke();

    public delegate void OnReciveGuildMarkLevelUpDelegate();
    public event OnReciveGuildMarkLevelUpDelegate? OnReciveGuildMarkLevelUp;
    public void OnReciveGuildMarkLevelUpAction() => OnReciveGuildMarkLevelUp?.Invoke();

    public delegate void OnReciveGuildResearchDelegate();
    public event OnReciveGuildResearchDelegate? OnReciveGuildResearch;
    public void OnGuildResearchAction() => OnReciveGuildResearch?.Invoke();

    public delegate void OnReciveSucessGuildTechDonationDelegate();
    public event OnReciveSucessGuildTechDonationDelegate? OnReciveSucessGuildTechDonation;
    public void OnSucessGuildTechDonationAction() => OnReciveSucessGuildTechDonation?.Invoke();

    public delegate void OnReciveGuildInforDonationDelegate();
    public event OnReciveGuildInforDonationDelegate? OnReciveGuildInfor;
    public void OnReciveGuildInforAction() => OnReciveGuildInfor?.Invoke();

    public delegate void OnReciveGuildBannedDelegate();
    public event OnReciveGuildBannedDelegate? OnReciveGuildBanned;
    public void OnReciveGuildBannedAction() => OnReciveGuildBanned?.Invoke();

    public delegate void OnReciveGuildJoinAcceptDelegate();
    public event OnReciveGuildJoinAcceptDelegate? OnReciveGuildJoinAccept;
    public void OnReciveGuildJoinAcceptAction() => OnReciveGuildJoinAccept?.Invoke();

    public delegate void OnReciveGuildJoinRefuseDelegate();
    public event OnReciveGuildJoinRefuseDelegate? OnReciveGuildJoinRefuse;
    public void OnReciveGuildJoinRefuseAction() => OnReciveGuildJoinRefuse?.Invoke();

    public delegate void OnReciveGuildNoticeInfoDelegate();
    public event OnReciveGuildNoticeInfoDelegate? OnReciveGuildNoticeInfo;
    public void OnReciveGuildNoticeInfoAction() => OnReciveGuildNoticeInfo?.Invoke();

    public delegate void OnReciveGuildNoticeUpdateDelegate();
    public event OnReciveGuildNoticeUpdateDelegate? OnReciveGuildNoticeUpdate;
    public void OnReciveGuildNoticeUpdateAction() => OnReciveGuildNoticeUpdate?.Invoke();

    /// <summary>The members' opinions changed.</summary>
    public delegate void OnReciveGuildListUpdateDelegate();
    public event OnReciveGuildListUpdateDelegate? OnReciveGuildListUpdate;
    public void OnReciveGuildListUpdateAction() => OnReciveGuildListUpdate?.Invoke();
}
