/*
 * Tells listeners about mail changes without holding any mail itself. Each News object belongs to
 * the dispatcher instance, so subscriber and raiser must use the same one. Listeners run inside
 * the raiser's call, and a raise with none attached is lost, not kept for later.
 */
namespace Tamberlow.Core;

/// <summary>Mail received, read, sent and deleted.</summary>
public sealed partial class MailEventDispatcher : Singleton<MailEventDispatcher>
{
    public delegate void OnReciveMailListDelegate();
    public News<OnReciveMailListDelegate> OnReciveMailList { get; } = new();
    public void OnReciveMailListAction() => OnReciveMailList.Listeners?.Invoke();

    /// <summary>Id 0 stands for the selected mail after its reward was taken.</summary>
    public delegate void OnReadMailDelegate(double ownerMailID);
    public News<OnReadMailDelegate> OnReadMail { get; } = new();
    /// <summary>
    /// 0 is passed on like any other id, so a listener has to test for it before looking a mail up.
    /// </summary>
    public void OnReadMailAction(double ownerMailID) => OnReadMail.Listeners?.Invoke(ownerMailID);

    public delegate void OnReceiveRewardMailDelegate();
    public News<OnReceiveRewardMailDelegate> OnReceiveReward { get; } = new();
    /// <summary>
    /// Carries no id; a listener must learn elsewhere which mail was rewarded.
    /// </summary>
    public void OnReceiveRewardAction() => OnReceiveReward.Listeners?.Invoke();

    public delegate void OnSendMailDelegate();
    public News<OnSendMailDelegate> OnSendMail { get; } = new();
    public void OnSendMailAction() => OnSendMail.Listeners?.Invoke();

    public delegate void OnDeleteMailDelegate();
    public News<OnDeleteMailDelegate> OnDeleteMail { get; } = new();
    public void OnDeleteMailAction() => OnDeleteMail.Listeners?.Invoke();

    /// <summary>False when a replay begins, true when the mail comes back.</summary>
    public delegate void OnReplayMailDelegate(bool scActive);
    public News<OnReplayMailDelegate> OnReplayMail { get; } = new();
    /// <summary>
    /// A listener that hides something on false relies on the later true to bring it back.
    /// </summary>
    public void OnReplayMailAction(bool scActive) => OnReplayMail.Listeners?.Invoke(scActive);

    public delegate void OnRequestMailListDelegate();
    public News<OnRequestMailListDelegate> OnRequestMailListEvent { get; } = new();
    public void OnRequestMailListAction() => OnRequestMailListEvent.Listeners?.Invoke();
}
