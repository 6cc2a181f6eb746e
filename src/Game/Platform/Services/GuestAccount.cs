using System.Security.Cryptography;

namespace Tamberlow.Platform;

/// <summary>The account that this computer keeps by itself: whoever plays here is its owner.</summary>
public sealed class GuestAccount : ISignInService
{
    const string Guest = "guest", NameKey = "guest", SeenKey = "guestSeen", LeavingKey = "guestLeaves", ProviderKey = "signedInWith";

    public IReadOnlyList<string> Providers { get; } = [Guest];

    public string LastProvider => Preferences.GetText(ProviderKey);

    public void Initialize(string language, Action<LaunchResult> done) => done(new(200));

    public void SignIn(string provider, Action<SignInResult> done)
    {
        if (Preferences.GetText(NameKey).Length == 0 || CredentialStore.Get(NameKey).Length == 0)
        {
            Preferences.Set(NameKey, Guid.NewGuid().ToString("N"));
            CredentialStore.Set(NameKey, Convert.ToHexString(RandomNumberGenerator.GetBytes(32)));
        }
        var member = new Identity(Preferences.GetText(NameKey), CredentialStore.Get(NameKey), Preferences.GetInt(SeenKey), Preferences.GetInt(LeavingKey) == 1);
        Preferences.Set(SeenKey, 1);
        Preferences.Set(LeavingKey, 0);
        Preferences.Set(ProviderKey, provider);
        done(new(0, member));
    }

    /// <summary>The account stays here, for the next time.</summary>
    public void SignOut(Action<int> done)
    {
        Preferences.Remove(ProviderKey);
        done(0);
    }

    public void BeginWithdrawal(Action<int> done)
    {
        Preferences.Set(LeavingKey, 1);
        done(0);
    }

    public void Withdraw(Action<int> done)
    {
        foreach (var key in (string[])[NameKey, SeenKey, LeavingKey, ProviderKey])
            Preferences.Remove(key);
        CredentialStore.Set(NameKey, "");
        done(0);
    }

    /// <summary>Nobody sends messages to this computer.</summary>
    public void RegisterPush(bool push, bool advertising, bool atNight, Action<int> done) => done(0);
}
