/*
 * Checks deletion of the account and signing out through GamebaseManager, with a fake in the place
 * of the sign-in service. The constructor starts a small game, puts the fake in and counts the
 * message popups. The tests then compare what reached the service with what the player was told.
 */
namespace Tamberlow.Game.Tests.Platform;

[Collection(RunningGame.Name)]
public sealed class AccountTests : IDisposable
{
    const int Refused = 3601;

    /// <summary>
    /// Read before the constructor replaces the service, so that Dispose can put it back; the
    /// service is static and outlives the test.
    /// </summary>
    readonly ISignInService _before = GamebaseManager.Service;
    readonly FakeService _service = new();
    readonly Headless _game;
    int _messages;

    public AccountTests()
    {
        SmallGame.Start();
        _game = new();
        GamebaseManager.Service = _service;
        PopupEventDispatcher.GetInstance().OpenMsgPopupEvent.Add(Count);
    }

    public void Dispose()
    {
        PopupEventDispatcher.GetInstance().OpenMsgPopupEvent.Remove(Count);
        GamebaseManager.Service = _before;
        _game.Dispose();
    }

    void Count(int type, string text, string title, OnClickOK? ok, OnClickCancel? cancel, (int, int)[] resources) => _messages++;

    /// <summary>Signs nobody out before the test says so, and deletes accounts with the result that it wants.</summary>
    sealed class FakeService : ISignInService
    {
        public int Withdrawals, WithdrawalError;
        public Action<int>? SigningOut;

        public IReadOnlyList<string> Providers => [];
        public string LastProvider => "";

        public void Initialize(string language, Action<LaunchResult> done) => done(new(200));
        public void SignIn(string provider, Action<SignInResult> done) => done(new(1));
        /// <summary>
        /// Keeps the callback and leaves the sign-out pending. A second call would overwrite the
        /// first callback.
        /// </summary>
        public void SignOut(Action<int> done) => SigningOut = done;
        public void BeginWithdrawal(Action<int> done) => done(0);
        public void RegisterPush(bool push, bool advertising, bool atNight, Action<int> done) => done(0);

        public void Withdraw(Action<int> done)
        {
            Withdrawals++;
            done(WithdrawalError);
        }
    }

    [Theory]
    [InlineData(false, 0, 0, 0, 0)]
    [InlineData(true, 0, 1, 1, 1)]
    [InlineData(true, Refused, 1, 0, 1)]
    public void Only_the_player_can_have_the_account_deleted_and_is_told_once(bool isAsked, int error, int withdrawals, int successes, int messages)
    {
        _service.WithdrawalError = error;
        var succeeded = 0;
        // Stands for the player's own request. Without it both rounds below must do nothing, as
        // the first row expects.
        if (isAsked)
            GamebaseManager.Instance.TryDeleteAccount(null, null);
        // The second round finds the request used up, whether the first succeeded or was refused,
        // so withdrawals and messages stay at 1.
        for (var i = 0; i < 2; i++)
        {
            GamebaseManager.Instance.DeleteAccount(() => succeeded++, null);
            GamebaseManager.Instance.NotifyAccountDelete();
        }
        Assert.Equal((withdrawals, successes, messages), (_service.Withdrawals, succeeded, _messages));
    }

    [Fact]
    public void Signing_out_twice_is_answered_once()
    {
        List<string> heard = [];
        GamebaseManager.Instance.Logout(() => heard.Add("first"));
        GamebaseManager.Instance.Logout(() => heard.Add("second"));
        // The answer comes after both calls, so the second one met a sign-out still under way and
        // its callback is dropped.
        _service.SigningOut!(0);
        Assert.Equal(["first"], heard);
    }
}
