/*
 * Announces guild news, almost all of it as bare signals: only the search result carries a value,
 * so other listeners read the guild's state elsewhere. That state must be written before the
 * Action method is called, because the listeners run inside the call. No signal sets off another,
 * so code that changes several things has to raise several signals.
 */
namespace Tamberlow.Core;

/// <summary>Guilds, their members, requests, research and notices.</summary>
public sealed partial class GuildEventDispatcher : Singleton<GuildEventDispatcher>
{
    /// <summary>The player was taken into a guild or has left it, or his guild has learned something: it helps him more, or less.</summary>
    public News<Action> HelpChangedEvent { get; } = new();
    /// <summary>
    /// This news uses the plain Action type, so Hear can call the handler as it is, without
    /// building a second delegate. Its listeners do not hear the join, exit or research signals, so
    /// it must be raised beside those.
    /// </summary>
    public void HelpChangedAction() => HelpChangedEvent.Listeners?.Invoke();

    public delegate void OnReciveGuildListDelegate();
    public News<OnReciveGuildListDelegate> OnReciveGuildList { get; } = new();
    public void OnReciveGuildListAction() => OnReciveGuildList.Listeners?.Invoke();

    public delegate void OnReciveGuildSearchDelegate(VoUdGuild guild);
    public News<OnReciveGuildSearchDelegate> OnReciveGuildSearchList { get; } = new();
    /// <summary>
    /// The guild is passed on unchecked, so what listeners get after a search without a hit is up
    /// to the caller.
    /// </summary>
    public void OnReciveGuildSearchListAction(VoUdGuild guild) => OnReciveGuildSearchList.Listeners?.Invoke(guild);

    public delegate void OnReciveGuildCreateDelegate();
    public News<OnReciveGuildCreateDelegate> OnReciveGuildCreate { get; } = new();
    public void OnReciveGuildCreateCompleteAction() => OnReciveGuildCreate.Listeners?.Invoke();

    public delegate void OnReciveGuildMemberListDelegate();
    public News<OnReciveGuildMemberListDelegate> OnReciveGuildMemberList { get; } = new();
    public void OnReciveGuildMemberListAction() => OnReciveGuildMemberList.Listeners?.Invoke();

    public delegate void OnReciveGuildMemberListRefreshDelegate();
    public News<OnReciveGuildMemberListRefreshDelegate> OnReciveGuildMemberListRefresh { get; } = new();
    /// <summary>
    /// A screen that registers only with OnReciveGuildMemberList is not told of this refresh.
    /// </summary>
    public void OnReciveGuildMemberListRefreshAction() => OnReciveGuildMemberListRefresh.Listeners?.Invoke();

    public delegate void OnReciveGuildRegMemberListRefreshDelegate();
    public News<OnReciveGuildRegMemberListRefreshDelegate> OnReciveGuildRegMemberListRefresh { get; } = new();
    public void OnReciveGuildRegMemberListRefreshAction() => OnReciveGuildRegMemberListRefresh.Listeners?.Invoke();

    public delegate void OnReciveGuildRequesListDelegate();
    public News<OnReciveGuildRequesListDelegate> OnReciveGuildRequestList { get; } = new();
    /// <summary>
    /// Only the word List separates this from OnReciveGuildRequestAction; both take no arguments,
    /// so a mix-up compiles and reaches the wrong listeners.
    /// </summary>
    public void OnReciveGuildRequestListAction() => OnReciveGuildRequestList.Listeners?.Invoke();

    public delegate void OnReciveGuildRequesDelegate();
    public News<OnReciveGuildRequesDelegate> OnReciveGuildRequest { get; } = new();
    public void OnReciveGuildRequestAction() => OnReciveGuildRequest.Listeners?.Invoke();

    public delegate void OnReciveGuildRequesCancleDelegate();
    public News<OnReciveGuildRequesCancleDelegate> OnReciveGuildRequestCancle { get; } = new();
    public void OnReciveGuildRequestCancleAction() => OnReciveGuildRequestCancle.Listeners?.Invoke();

    public delegate void OnReciveGuildExitDelegate();
    public News<OnReciveGuildExitDelegate> OnReciveGuildRequestExit { get; } = new();
    public void OnReciveGuildRequestExitAction() => OnReciveGuildRequestExit.Listeners?.Invoke();

    public delegate void OnReciveGuildMarkLevelUpDelegate();
    public News<OnReciveGuildMarkLevelUpDelegate> OnReciveGuildMarkLevelUp { get; } = new();
    public void OnReciveGuildMarkLevelUpAction() => OnReciveGuildMarkLevelUp.Listeners?.Invoke();

    public delegate void OnReciveGuildResearchDelegate();
    public News<OnReciveGuildResearchDelegate> OnReciveGuildResearch { get; } = new();
    /// <summary>
    /// HelpChangedEvent is not raised from here, so research that alters the guild's help needs a
    /// call to HelpChangedAction as well.
    /// </summary>
    public void OnGuildResearchAction() => OnReciveGuildResearch.Listeners?.Invoke();

    public delegate void OnReciveSucessGuildTechDonationDelegate();
    public News<OnReciveSucessGuildTechDonationDelegate> OnReciveSucessGuildTechDonation { get; } = new();
    public void OnSucessGuildTechDonationAction() => OnReciveSucessGuildTechDonation.Listeners?.Invoke();

    public delegate void OnReciveGuildBannedDelegate();
    public News<OnReciveGuildBannedDelegate> OnReciveGuildBanned { get; } = new();
    /// <summary>
    /// Reaches neither the listeners of the exit signal nor those of HelpChangedEvent; the caller
    /// raises these too when they must know.
    /// </summary>
    public void OnReciveGuildBannedAction() => OnReciveGuildBanned.Listeners?.Invoke();

    public delegate void OnReciveGuildJoinAcceptDelegate();
    public News<OnReciveGuildJoinAcceptDelegate> OnReciveGuildJoinAccept { get; } = new();
    /// <summary>
    /// Acceptance and refusal are two events, so a listener that waits for the answer must register
    /// with both.
    /// </summary>
    public void OnReciveGuildJoinAcceptAction() => OnReciveGuildJoinAccept.Listeners?.Invoke();

    public delegate void OnReciveGuildJoinRefuseDelegate();
    public News<OnReciveGuildJoinRefuseDelegate> OnReciveGuildJoinRefuse { get; } = new();
    public void OnReciveGuildJoinRefuseAction() => OnReciveGuildJoinRefuse.Listeners?.Invoke();

    public delegate void OnReciveGuildNoticeInfoDelegate();
    public News<OnReciveGuildNoticeInfoDelegate> OnReciveGuildNoticeInfo { get; } = new();
    public void OnReciveGuildNoticeInfoAction() => OnReciveGuildNoticeInfo.Listeners?.Invoke();

    public delegate void OnReciveGuildNoticeUpdateDelegate();
    public News<OnReciveGuildNoticeUpdateDelegate> OnReciveGuildNoticeUpdate { get; } = new();
    /// <summary>
    /// Listeners of OnReciveGuildNoticeInfo are not called for an update.
    /// </summary>
    public void OnReciveGuildNoticeUpdateAction() => OnReciveGuildNoticeUpdate.Listeners?.Invoke();

    /// <summary>The members' opinions changed.</summary>
    public delegate void OnReciveGuildListUpdateDelegate();
    public News<OnReciveGuildListUpdateDelegate> OnReciveGuildListUpdate { get; } = new();
    /// <summary>
    /// Does not say whose opinion changed, so listeners have to read them all again.
    /// </summary>
    public void OnReciveGuildListUpdateAction() => OnReciveGuildListUpdate.Listeners?.Invoke();
}
