namespace Tamberlow.Core;

/// <summary>Mail received, read, sent and deleted.</summary>
public sealed class MailEventDispatcher : Singleton<MailEventDispatcher>
{
    public delegate void OnReciveMailListDelegate();
    public event OnReciveMailListDelegate? OnReciveMailList;
    public void OnReciveMailListAction() => OnReciveMailList?.Invoke();

    /// <summary>Id 0 stands for the selected mail after its reward was taken.</summary>
    public delegate void OnReadMailDelegate(double ownerMailID);
    public event OnReadMailDelegate? OnReadMail;
    public void OnReadMailAction(double ownerMailID) => OnReadMail?.Invoke(ownerMailID);

    public delegate void OnReceiveRewardMailDelegate();
    public event OnReceiveRewardMailDelegate? OnReceiveReward;
    public void OnReceiveRewardAction() => OnReceiveReward?.Invoke();

    public delegate void OnSendMailListDelegate();
    public event OnSendMailListDelegate? OnSendMailList;
    public void OnSendMailListAction() => OnSendMailList?.Invoke();

    public delegate void OnSendMailDelegate();
    public event OnSendMailDelegate? OnSendMail;
    public void OnSendMailAction() => OnSendMail?.Invoke();

    public delegate void OnDeleteMailDelegate();
    public event OnDeleteMailDelegate? OnDeleteMail;
    public void OnDeleteMailAction() => OnDeleteMail?.Invoke();

    /// <summary>False when a replay begins, true when the mail comes back.</summary>
    public delegate void OnReplayMailDelegate(bool scActive);
    public event OnReplayMailDelegate? OnReplayMail;
    public void OnReplayMailAction(bool scActive) => OnReplayMail?.Invoke(scActive);

    public delegate void OnRequestMailListDelegate();
    public event OnRequestMailListDelegate? OnRequestMailListEvent;
    public void OnRequestMailListAction() => OnRequestMailListEvent?.Invoke();
}
