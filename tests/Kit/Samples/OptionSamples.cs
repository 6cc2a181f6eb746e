/*
 * Opens the settings and related popups in chosen states by writing to static configuration and
 * user data first. Page sets the plain state with a guest account and shows one settings page;
 * Partners, Invite and Leave build on it. Merge and Teach use popups of their own and do not need
 * Page.
 */
namespace Tamberlow.Kit;

/// <summary>The settings' pages, here or where the game has partners.</summary>
public sealed class OptionSamples : Component
{
    /// <summary>
    /// Resets the addresses and the sign-in service on each call, so whatever Partners has set does
    /// not outlast the next Page.
    /// </summary>
    public void Page(int page)
    {
        User.UserLoginId = "4f7a20c1b3e94d07a6c58812d90ef3b7";
        Config.SupportURL = "";
        Config.TermsURL = "";
        Config.PrivacyURL = "";
        Config.WalletURL = "";
        GamebaseManager.Service = new GuestAccount();
        Object.Get<VOptionPopup>()!.OpenPopupSelected((VOptionPopup.SettingMenu)page);
    }

    /// <summary>A game with other accounts, a wallet and pages in the web.</summary>
    public void Partners()
    {
        // Goes first because Page would overwrite the addresses and the service set below.
        Page(0);
        Config.SupportURL = "https://example.org";
        Config.TermsURL = "https://example.org";
        Config.PrivacyURL = "https://example.org";
        Config.WalletURL = "https://example.org";
        GamebaseManager.Service =
            new FakeSignIn("Octavia") { Providers = ["guest", "google", "appleid", "facebook"], Linked = ["google"], SendsMessages = true };
        // The page was already opened with the guest's settings, so its buttons are switched on by
        // hand and Initialize runs again to take in the new service.
        var page = Object.GetBelow<OptionGeneral>()!;
        foreach (var button in page._pages.Children)
            button.SetActive(true);
        page._pages.SetActive(true);
        page.Initialize();
    }

    /// <summary>Four friends came, and two of them have proved themselves.</summary>
    public void Invite()
    {
        // One moment serves both the banner and the reply, where it is given in milliseconds, so
        // the two cannot disagree about the time left.
        var ends = Clock.UtcNow + new TimeSpan(3, 4, 5, 30);
        User.BattleInfo.AddBattleInfoList(3, []);
        User.BattleInfo.AddBattleInfoList(8, [new() { EBattleArmyID = Invitation.Goal, IsClear = 1 }]);
        User.EventBanner.ListEventBanner = [new() { eventId = Invitation.Event, endTime = ends }];
        // The battle and banner entries are in place before the page opens; the friends' reply
        // comes after, as it is handed to the opened page.
        Page((int)VOptionPopup.SettingMenu.FriendReferral);
        Object.GetBelow<OptionFriendReferral>()!.ScEventFriendInfo(new()
        {
            { "1", "7B2F04AC" }, { "2", "3E91D07F" }, { "3", "Orsin" }, { "4", 4 }, { "5", 2 }, { "6", new DateTimeOffset(ends).ToUnixTimeMilliseconds() },
        });
    }

    /// <summary>Two cities, of which one can stay.</summary>
    public void Merge()
    {
        Config.MergeServerIdx = [1, 2];
        User.UserChannel = [new() { ChannelId = 1, NickName = "Octavia", herotype = 2 }, new() { ChannelId = 2, NickName = "Livia", herotype = 3 }];
        Object.Get<VServerChange>()!.SetData();
        // The list is static, so it is emptied once SetData has run, or later samples would still
        // find a merge pending.
        Config.MergeServerIdx = [];
    }

    public void Teach(int lesson)
    {
        // Emptied before the lesson opens, so no entry from an earlier lesson remains.
        User.UserTutorial = [];
        Object.Get<TutorialPopup>()!.OpenTutorial(lesson);
    }

    /// <summary>The question before the end.</summary>
    public void Leave()
    {
        Page(0);
        // Clicks the delete button through the page's own handler, which needs the general page
        // that Page(0) has opened.
        Object.GetBelow<OptionGeneral>()!.OnClickEvent(Object.GetBelow<OptionGeneral>()!._btnDeleteAccount.Object);
    }
}
