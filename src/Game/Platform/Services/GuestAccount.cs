using System.Security.Cryptography;

namespace Tamberlow.Platform;

/// <summary>
/// The account that this computer keeps by itself: whoever plays here is its owner. Its name and its key are one secret. When
/// that is gone, the cities of this computer are there to choose from.
/// </summary>
public sealed class GuestAccount : ISignInService
{
    const string Guest = "guest", SeenKey = "guestSeen", LeavingKey = "guestLeaves", ProviderKey = "signedInWith", CityKey = "guestCity";
    const int NoAnswer = 110, Cancelled = 3001;

    public IReadOnlyList<string> Providers { get; } = [Guest];

    public string LastProvider => Preferences.GetText(ProviderKey);

    /// <summary>The first version of the game kept the name among the settings.</summary>
    static (string Name, string Key)? Known => CredentialStore.Get(Guest).Split(' ') switch
    {
        [{ Length: > 0 } name, { Length: > 0 } key] => (name, key),
        [{ Length: > 0 } key] when Preferences.GetText(Guest) is { Length: > 0 } name => (name, key),
        _ => null,
    };

    public void Initialize(string language, Action<LaunchResult> done) => done(new(200));

    public void SignIn(string provider, Action<SignInResult> done) => CredentialStore.Open(isReadable => LocalCities.List(cities =>
    {
        if (Known is { } account && !IsOfAnotherWorld(account.Name, cities))
            Enter(CredentialStore.Set(Guest, $"{account.Name} {account.Key}"), provider, done);
        else if (cities is null)
            done(new(NoAnswer));
        else if (isReadable && cities.Count == 0)
            Begin(provider, done);
        else
        {
            done(new(Cancelled));
            CityChoicePopup.Open(!isReadable ? "UI_CITIES_LOCKED" : Known is null ? "UI_CITIES_FIRST" : "UI_CITIES_REFUSED", cities, Take);
        }
    }));

    /// <summary>The account has had a city, but none of those that are here now: the player has brought his world from another computer.</summary>
    static bool IsOfAnotherWorld(string account, List<LocalCity>? cities) =>
        Preferences.Has(CityKey) && cities is { Count: > 0 } && !cities.Exists(city => city.Account == account);

    /// <summary>The account stays here, for the next time.</summary>
    public void SignOut(Action<int> done)
    {
        Preferences.Remove(ProviderKey);
        done(0);
    }

    /// <summary>The key opens nothing: it was lost by halves, or belongs to another world.</summary>
    public bool TakeRefusal()
    {
        Offer("UI_CITIES_REFUSED");
        return true;
    }

    /// <summary>
    /// Tells whether this computer has a city besides the one to which signing in leads. Once its player has signed out, that
    /// one counts too: the next player may want to begin another.
    /// </summary>
    public static void FindOthers(Action<bool> done) =>
        LocalCities.List(cities => done(cities?.Exists(city => city.Name != Preferences.GetText(CityKey) || !Preferences.Has(ProviderKey)) == true));

    /// <summary>Lets the player change to another city of this computer, or begin a new one.</summary>
    public static void Offer(string reason) => LocalCities.List(cities =>
    {
        if (cities is null)
            Notice.Show("MSG_ERROR_NETWORK_ERROR");
        else
            CityChoicePopup.Open(reason, cities, Take);
    });

    public void BeginWithdrawal(Action<int> done)
    {
        Preferences.Set(LeavingKey, 1);
        done(0);
    }

    public void Withdraw(Action<int> done)
    {
        foreach (var key in (string[])[Guest, SeenKey, LeavingKey, ProviderKey, CityKey])
            Preferences.Remove(key);
        CredentialStore.Set(Guest, "");
        done(0);
    }

    public void SetGameUserData(int level, string channelId, string characterId) => Preferences.Set(CityKey, characterId);

    /// <summary>Nobody sends messages to this computer.</summary>
    public void RegisterPush(bool push, bool advertising, bool atNight, Action<int> done) => done(0);

    /// <summary>A new account, unless another window of this player has made one in this moment.</summary>
    void Begin(string provider, Action<SignInResult> done)
    {
        Preferences.Remove(CityKey);
        Enter(CredentialStore.GetOrMake(Guest, () => $"{Guid.NewGuid():N} {NewKey()}") is not null, provider, done);
    }

    /// <summary>Nobody plays in a city whose key is gone with the program.</summary>
    static void Enter(bool isSaved, string provider, Action<SignInResult> done)
    {
        if (!isSaved || Known is not { } account)
        {
            done(new(Cancelled));
            TellUnsaved();
            return;
        }
        var member = new Identity(account.Name, account.Key, Preferences.GetInt(SeenKey), Preferences.GetInt(LeavingKey) == 1);
        Preferences.Set(SeenKey, 1);
        Preferences.Set(LeavingKey, 0);
        Preferences.Set(ProviderKey, provider);
        done(new(0, member));
    }

    /// <summary>Goes on with a city of this computer, or with a new one.</summary>
    static void Take(LocalCity? city)
    {
        var key = NewKey();
        if (city is null)
            Keep($"{Guid.NewGuid():N}", key);
        else
            LocalCities.Open(city, key, name =>
            {
                if (name is null)
                    Notice.Show("MSG_ERROR_NETWORK_ERROR");
                else
                    Keep(name, key);
            });
    }

    static void Keep(string name, string key) => CredentialStore.BeginAnewIfLocked(() =>
    {
        Preferences.Remove(CityKey);
        if (CredentialStore.Set(Guest, $"{name} {key}"))
            Scene.Get<VLogin>()?.SignIn(VLogin.LoginType.GUEST);
        else
            TellUnsaved();
    });

    static void TellUnsaved() => Notice.ShowText(CommonUtil.ConvTagMsg(L10N.GetLang("ERROR_CANNOT_SAVE"), DataFolder.Path), "ERROR_CRITICAL");

    static string NewKey() => Convert.ToHexString(RandomNumberGenerator.GetBytes(32));
}
