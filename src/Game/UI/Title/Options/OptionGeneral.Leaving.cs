/*
 * Walks the player through giving up the account: the delete button opens a popup, its checkbox
 * unlocks the confirm button, confirming raises one more question, and the OK there leads to
 * DeleteAccount. OnLeaveClick returns whether the click was one of these, so that OnClickEvent
 * knows whether to offer it elsewhere.
 */
namespace Tamberlow.UI;

// The end of an account. It is asked twice, and nothing happens before the server has agreed.
public sealed partial class OptionGeneral
{
    public SceneObject _deleteAccountPopup = null!;
    public CheckBox _checkDeleteAccountTOS = null!;
    public UILabelButton _btnDeleteAccountConfirm = null!, _btnDeleteAccountCancel = null!;

    public void OnDeleteAccountConfirmationCheck(bool isChecked) => _btnDeleteAccountConfirm.isEnabled = isChecked;

    /// <summary>The question is closed before the settings.</summary>
    public bool OnBack()
    {
        // Read before the popup is hidden, or the result would be false each time.
        var isAsked = _deleteAccountPopup.ActiveSelf;
        _deleteAccountPopup.SetActive(false);
        return isAsked;
    }

    bool OnLeaveClick(SceneObject go)
    {
        if (go == _btnDeleteAccount.Object)
            OnDeleteAccountBtn();
        else if (go == _btnDeleteAccountCancel.Object)
            _deleteAccountPopup.SetActive(false);
        else if (go == _btnDeleteAccountConfirm.Object)
            Notice.Ask("UI_GEM_COMFIG_MESSAGE_001", "UI_OPTION_DELETEACCOUNT", DeleteAccount);
        else
            return false;
        return true;
    }

    void OnDeleteAccountBtn()
    {
        // The wallet counts only while its section is shown, as the button that unlinks it is
        // there.
        if (_wallet.ActiveSelf && HasWallet)
        {
            Notice.Show("UI_MSG_DELETEACCOUNT_WALLETERROR");
            return;
        }
        _deleteAccountPopup.SetActive(true);
        _checkDeleteAccountTOS.IsChecked = false;
        // Locks the confirm button whether or not resetting the box reports a change.
        OnDeleteAccountConfirmationCheck(false);
    }

    static void DeleteAccount()
    {
        if (SmartFoxConnection.IsConnected)
            GamebaseManager.Instance.TryDeleteAccount(Server.SendPlayer.CsDeleteAccount, DeleteAccountFailed);
        else
            DeleteAccountFailed();
    }

    static void DeleteAccountFailed() => Notice.Show("UI_MSG_DELETEACCOUNT_FAIL");
}
