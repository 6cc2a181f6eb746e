namespace Tamberlow.Platform;

/// <summary>Knows who the player is. What it is asked for it answers later, on the main thread; an error of 0 is success.</summary>
public interface ISignInService
{
    const int NotSupported = 10;

    /// <summary>The ways to sign in that are set up here: "guest", "google", "appleid", "facebook".</summary>
    IReadOnlyList<string> Providers { get; }

    /// <summary>How the player signed in last; empty before the first time.</summary>
    string LastProvider { get; }

    void Initialize(string language, Action<LaunchResult> done);

    void SignIn(string provider, Action<SignInResult> done);

    void SignOut(Action<int> done);

    /// <summary>The game's server does not take the account's token. True when the service sees to it together with the player.</summary>
    bool TakeRefusal() => false;

    /// <summary>Marks the account for deletion.</summary>
    void BeginWithdrawal(Action<int> done);

    /// <summary>Deletes the account at once.</summary>
    void Withdraw(Action<int> done);

    /// <summary>Asks for messages of the game's operators, those that advertise, and those at night.</summary>
    void RegisterPush(bool push, bool advertising, bool atNight, Action<int> done);

    /// <summary>Whether those messages can reach this device.</summary>
    bool SendsMessages => false;

    /// <summary>The providers besides the first that open this account.</summary>
    IReadOnlyList<string> Linked => [];

    /// <summary>Lets another provider open this account too.</summary>
    void Link(string provider, Action<LinkResult> done) => done(new(NotSupported));

    /// <summary>The same for one that opens another account so far, with the ticket that its refusal has brought.</summary>
    void LinkForcibly(string ticket, Action<int> done) => done(NotSupported);

    void Unlink(string provider, Action<int> done) => done(NotSupported);

    /// <summary>Hears who plays on which channel; for services that keep statistics.</summary>
    void SetGameUserData(int level, string channelId, string characterId) { }

    /// <summary>Hears of each new level; the time is milliseconds since 1970, UTC.</summary>
    void TraceLevelUp(int level, long time) { }
}

/// <summary>Whether the service lets the game start: a status, or an error. An old version is told where a new one is.</summary>
public sealed record LaunchResult(int Status, int Error = 0, string? UpdateMessage = null, string UpdateAddress = "");

/// <param name="Error">0 for success</param>
/// <param name="Ticket">for <see cref="ISignInService.LinkForcibly"/>, if the provider belongs to another account</param>
public sealed record LinkResult(int Error, string Ticket = "");

public sealed record SignInResult(int Error, Identity? Identity = null, Ban? Ban = null);

/// <param name="UserId">The account's name.</param>
/// <param name="AccessToken">Proves to the game's servers that the player owns the account.</param>
/// <param name="LastLogin">0 for somebody who has never been here.</param>
/// <param name="IsLeaving">The account is marked for deletion.</param>
public sealed record Identity(string UserId, string AccessToken, long LastLogin, bool IsLeaving);

/// <summary>Why an account is closed; the times are milliseconds since 1970, UTC.</summary>
public sealed record Ban(string Type, long Begin, long End, string Message, string Support, string SupportAddress);
