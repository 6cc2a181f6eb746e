/*
 * Shows a switch for each outside account and links or unlinks it through the sign-in service. A
 * click on an unlinked one starts AddMapping, whose answer arrives in AddMappingCallback: that
 * tries again after a pause, refreshes the page, asks whether to link by force, or reports the
 * failure. currentProvider and mappingAttempt carry the state from one attempt to the next, and
 * the loading display opened by the first stays until EndMapping.
 */
namespace Tamberlow.UI;

// Accounts of other companies that open the same city.
public sealed partial class OptionGeneral
{
    const int NoAnswer = 110, Busy = 101, BelongsToAnother = 3302, LastLink = 3402, NotRemoved = 3403, MostAttempts = 3;
    const float SecondsBetweenAttempts = 2;

    /// <summary>
    /// Matched by index with _btnLinkAccount: both need the same order, and more switches than
    /// names would run past the end in ShowLinks.
    /// </summary>
    static readonly string[] Accounts = ["google", "appleid", "facebook"];

    public SceneObject _links = null!;

    /// <summary>One for each of the companies, switched on while it is linked.</summary>
    public SwitchToggleGroup[] _btnLinkAccount = [];

    string currentProvider = "";
    int mappingAttempt;

    static ISignInService Service => GamebaseManager.Service;

    void ShowLinks()
    {
        for (var i = 0; i < _btnLinkAccount.Length; i++)
        {
            _btnLinkAccount[i].Object.SetActive(Service.Providers.Contains(Accounts[i]));
            _btnLinkAccount[i].Toggle(Service.Linked.Contains(Accounts[i]));
        }
        // Initialize reads this state to decide on _home.
        _links.SetActive(Service.Providers.Any(Accounts.Contains));
    }

    void OnLinkClick(SceneObject go)
    {
        // A click outside a switch finds no group, and an unknown group gives -1; both are
        // ignored, so account is a valid index below.
        if (go.GetAbove<SwitchToggleGroup>() is not { } link || Array.IndexOf(_btnLinkAccount, link) is not (>= 0 and var account))
            return;
        if (link.IsToggled)
            Notice.Ask("REMOVE_ACCOUNT_LINK", "REMOVE_ACCOUNT_LINK_TITLE", () => Service.Unlink(Accounts[account], OnUnlinked));
        else
        {
            mappingAttempt = 0;
            StartTask(AddMapping(Accounts[account], 0));
        }
    }

    IEnumerator<IWait?> AddMapping(string provider, float delay)
    {
        // Three requests go out, at counts 0, 1 and 2. A third busy answer starts this once more
        // with the count at 3, and it gives up without waiting.
        if (mappingAttempt == MostAttempts)
        {
            EndMapping();
            VMStartController.ErrorPopup(L10N.GetLang("ERROR_LOGIN"), L10N.GetLang("ERROR_LOGIN_TITLE"), true);
            yield break;
        }
        if (mappingAttempt == 0)
        {
            currentProvider = provider;
            NetworkEventDispatcher.GetInstance().LoadingOpenAction(null);
        }
        if (delay > 0)
            yield return Wait.Seconds(delay);
        mappingAttempt++;
        Service.Link(provider, AddMappingCallback);
    }

    void AddMappingCallback(LinkResult result)
    {
        if (result.Error is NoAnswer or Busy)
        {
            StartTask(AddMapping(currentProvider, SecondsBetweenAttempts));
            return;
        }
        EndMapping();
        if (result.Error == 0)
        {
            Log.Debug("AddMapping succeeded.");
            Initialize();
        }
        else if (result.Error == BelongsToAnother)
            Notice.Ask("ACCOUNT_ALREADY_LINKED", "ACCOUNT_ALREADY_LINKED_TITLE", () => Service.LinkForcibly(result.Ticket, OnForced));
        else
            OnForced(result.Error);
    }

    static void EndMapping() => NetworkEventDispatcher.GetInstance().LoadingCloseAction(false);

    /// <summary>
    /// Takes the answer to a forced link, and also the errors of an ordinary one that have no case
    /// of their own.
    /// </summary>
    void OnForced(int error)
    {
        if (error == 0)
            Initialize();
        else
            Notice.Show("ERROR_ACCOUNT_LINK", "ERROR_ACCOUNT_LINK_TITLE");
    }

    void OnUnlinked(int error)
    {
        if (error == 0)
        {
            Log.Debug("RemoveMapping succeeded.");
            Initialize();
            return;
        }
        var reason = error switch
        {
            LastLink => "MSG_ERROR_LINK_REQUIRED",
            NotRemoved => "MSG_ERROR_LINK_FAIL_REMOVE",
            _ => "MSG_ERROR_LINK_FAIL",
        };
        Notice.Show(reason, "ERROR_ACCOUNT_LINK_TITLE");
    }
}
