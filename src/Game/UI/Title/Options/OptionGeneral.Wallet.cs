/*
 * Shows the player's wallet code and lets him link or unlink it. Field, buttons and colour all
 * follow from HasWallet, which treats a null code as no wallet. A confirmed click only sends the
 * request; the page is redrawn by UpdateBankAccount when the link change event arrives.
 */
namespace Tamberlow.UI;

// The wallet on the partner's platform, if there is a partner.
public sealed partial class OptionGeneral
{
    public SceneObject _wallet = null!;
    public InputField _inputBankAccount = null!;
    public Sprite _bgBankAccount = null!;

    /// <summary>Its on state is the button that links, its off state the one that unlinks.</summary>
    public SwitchToggleGroupSimple _linkBankAccountGroup = new();

    static string WalletCode => User.Player.LinkedCodes[0] ?? "";
    static bool HasWallet => WalletCode.Length > 0;

    /// <summary>The time until the wallet may be changed.</summary>
    static TimeSpan WalletRest => GameTime.ConvertJavaMiliSecondToDateTimeUTC(User.Player.NextCodeLinkTime[0]) - Clock.UtcNow;

    public void UpdateBankAccount()
    {
        _wallet.SetActive(Config.WalletURL.Length > 0);
        _inputBankAccount.Text = WalletCode;
        _inputBankAccount.Enabled = !HasWallet;
        // Comes before CurrentObj is read below, which has to be the unlinking button by then.
        _linkBankAccountGroup.Toggle(!HasWallet);
        _bgBankAccount.colorConfig = ColorTemplateConfig.Instance.Get(HasWallet ? "Disable" : "None");
        if (HasWallet)
            _linkBankAccountGroup.CurrentObj!.Get<UILabelButton>()!.Selected = WalletRest <= TimeSpan.Zero;
        else
            OnBankAccountSubmit(_inputBankAccount.Text);
    }

    public void OnBankAccountSubmit(string text)
    {
        // Spaces alone do not unlock the button: they trim to length 0.
        if (!HasWallet)
            _linkBankAccountGroup.elementWhenEnabled!.Get<UILabelButton>()!.isEnabled = text.Trim().Length > 0;
    }

    bool OnWalletClick(SceneObject go)
    {
        // Only the button now shown counts. WalletRest falls to zero or below once the waiting
        // time is over; before that, a click on unlinking is answered with the time left.
        if (go != _linkBankAccountGroup.CurrentObj)
            return false;
        if (!HasWallet)
            Notice.Ask("UI_MSG_P2E_LINKCONFIRM", "UI_OPTION_LINK", () => Server.SendBank.CsSendLinkWalletSimple(_inputBankAccount.Text));
        else if (WalletRest <= TimeSpan.Zero)
            Notice.Ask("UI_MSG_P2E_UNLINKCONFIRM", onOk: () => Server.SendBank.CsSendLinkWalletSimple(""));
        else
            Notice.ShowText($"{L10N.GetLang("UI_MSG_P2E_UNLINKERROR")}\n{CommonUtil.SecondsToStringDHM(WalletRest, false)}");
        return true;
    }
}
