/*
 * Fills the general settings page and hands its clicks on. OnCreated sets up texts, web buttons
 * and listeners once, while Initialize shows what can change and runs again after an account was
 * linked or unlinked. OnClickEvent tries the page's own buttons, then OnLeaveClick and
 * OnWalletClick, which return whether they took the click, and last OnLinkClick.
 */
namespace Tamberlow.UI;

/// <summary>Who the player is, in which language the game speaks, and the ways out. What leads to nowhere here is not shown.</summary>
public sealed partial class OptionGeneral : OptionContentBase, IBackableUI
{
    public Label _name = null!, _accountId = null!, _gameversion = null!, _language = null!;
    public SceneObject _copyId = null!, _copyVersion = null!;
    public Sprite _portrait = null!;
    public UILabelButton _btnCSContact = null!, _btnLanguage = null!, _btnTOS = null!, _btnPrivacyPolicy = null!,
        _btnGoToStart = null!, _btnLogout = null!, _btnDeleteAccount = null!;
    public VSelectLanguage _languagePopup = null!;

    /// <summary>The buttons that open web pages.</summary>
    public SceneObject _pages = null!;

    /// <summary>Told instead of the links where the city belongs to this computer alone.</summary>
    public SceneObject _home = null!;

    public override void Initialize()
    {
        _name.Text = Label.Literal(User.Player.GetNickName());
        var firstHero = User.Hero.GetAllHero().MinBy(hero => hero.OwnerHeroID); // who came first, wherever he stands in the list by now
        // Without heroes firstHero is null and id 0 is looked up; if that has no row either, the
        // name is just "_full".
        _portrait.SpriteName = $"{Tables.GetHeroData(firstHero?.EHeroID ?? 0)?.GetImageName()}_full";
        ShowLinks();
        UpdateBankAccount();
        // Has to follow ShowLinks and UpdateBankAccount, which set the two states read here.
        _home.SetActive(!_links.ActiveSelf && !_wallet.ActiveSelf);
        _deleteAccountPopup.SetActive(false);
    }

    public override void OnClickEvent(SceneObject go)
    {
        base.OnClickEvent(go);
        if (go == _btnGoToStart.Object)
            CommonUtil.GoToStart();
        else if (go == _btnLogout.Object)
            Notice.Ask("UI_OPTION_MSGLOGOUT", onOk: CommonUtil.Logout);
        else if (go == _btnLanguage.Object)
            _languagePopup.OpenPopup();
        else if (go == _btnCSContact.Object)
            Browser.Open(Config.SupportURL);
        else if (go == _btnTOS.Object)
            Browser.Open(Config.TermsURL);
        else if (go == _btnPrivacyPolicy.Object)
            Browser.Open(Config.PrivacyURL);
        else if (go == _copyId)
            Copy(User.UserLoginId);
        else if (go == _copyVersion)
            Copy(Config.GetFullVersion());
        else if (!OnLeaveClick(go) && !OnWalletClick(go))
            OnLinkClick(go);
    }

    protected override void OnCreated()
    {
        _languagePopup.OpenPopup(); // it learns its language only when it is shown
        _languagePopup.ClosePopup(false);
        base.OnCreated();
        _accountId.Text = Label.Literal(User.UserLoginId);
        _gameversion.Text = Config.GetFullVersion();
        _language.Text = _languagePopup.CurrentLanguage;
        foreach (var (button, address) in new[] { (_btnCSContact, Config.SupportURL), (_btnTOS, Config.TermsURL), (_btnPrivacyPolicy, Config.PrivacyURL) })
            button.Object.SetActive(address.Length > 0);
        // Has to follow the loop, which hides the buttons without an address; one child left on is
        // enough to keep the group.
        _pages.SetActive(_pages.Children.Any(button => button.ActiveSelf));
        _inputBankAccount.Placeholder = L10N.GetLang("UI_BANK_WALLET_CODE");
        _inputBankAccount.Changed = OnBankAccountSubmit;
        _checkDeleteAccountTOS.Changed = OnDeleteAccountConfirmationCheck;
        // Redrawing the wallet is enough: _home depends on whether the section is shown, which
        // comes from Config.WalletURL and not from the link.
        this.Hear(NetworkEventDispatcher.GetInstance().ScBankAccountLinkChangedEvent, _ => UpdateBankAccount());
    }

    static void Copy(string text)
    {
        Clipboard.Text = text;
        // Without a VMController the text is still copied, and only the message is left out.
        VMController.GetInstance()?.TopMessage(false, L10N.GetLang("UI_OPTION_COPIED"));
    }
}
