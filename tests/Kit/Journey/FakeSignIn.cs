namespace Tamberlow.Kit;

/// <summary>A sign-in service that answers what a test wants: first the errors in their order, then success.</summary>
public sealed class FakeSignIn(string user, params int[] errors) : ISignInService
{
    readonly Queue<int> _errors = new(errors);

    public IReadOnlyList<string> Providers { get; init; } = ["guest"];
    public string LastProvider { get; init; } = "";
    public LaunchResult Launch { get; init; } = new(200);

    /// <summary>The ways in which somebody has tried to sign in.</summary>
    public List<string> SignIns { get; } = [];

    public void Initialize(string language, Action<LaunchResult> done) => done(Launch);

    public void SignIn(string provider, Action<SignInResult> done)
    {
        SignIns.Add(provider);
        if (_errors.TryDequeue(out var error))
            done(new(error, Ban: new("cheating", 0, 0, "", "", "")));
        else
            done(new(0, new(user, "a secret", 0, false)));
    }

    public bool SendsMessages { get; init; }
    public IReadOnlyList<string> Linked { get; set; } = [];

    /// <summary>What the next attempts to link a provider answer; then they succeed.</summary>
    public Queue<LinkResult> LinkAnswers { get; } = [];

    public void Link(string provider, Action<LinkResult> done)
    {
        var answer = LinkAnswers.TryDequeue(out var next) ? next : new(0);
        if (answer.Error == 0)
            Linked = [.. Linked, provider];
        done(answer);
    }

    public void LinkForcibly(string ticket, Action<int> done)
    {
        Linked = [.. Linked, ticket];
        done(0);
    }

    public void Unlink(string provider, Action<int> done)
    {
        Linked = [.. Linked.Where(other => other != provider)];
        done(0);
    }

    public void SignOut(Action<int> done) => done(0);
    public void BeginWithdrawal(Action<int> done) => done(0);
    public void Withdraw(Action<int> done) => done(0);
    public void RegisterPush(bool push, bool advertising, bool atNight, Action<int> done) => done(0);
}
