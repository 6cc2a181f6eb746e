/*
 * Checks how AdsManager loads and shows rewarded videos and what it tells the one who waits for
 * the reward. FakeAds decides how many loads fail and hands the events of the screen to the test,
 * while Viewer writes down what it hears. Initialize starts the loading, ShowReward asks for the
 * video, and the clock of the headless game drives the pauses between attempts.
 */
namespace Tamberlow.Game.Tests.Platform;

[Collection(RunningGame.Name)]
public sealed class AdsManagerTests : IDisposable
{
    const int NothingToShow = 204;

    static readonly string Unit = AdsManager.UnitOf(Enums.AdsUnit._RewardedVideo);

    readonly Headless _game = new();
    readonly FakeAds _ads = new();
    readonly Viewer _viewer = new();

    public AdsManagerTests() => AdsManager.Service = _ads;

    public void Dispose() => _game.Dispose();

    sealed class Viewer : IAdsRewardHandler
    {
        public List<string> Heard { get; } = [];

        public void OnReward(AdReward reward) => Heard.Add("reward");
        public void OnWatchFailed(string error, bool noMoreAds) => Heard.Add(noMoreAds ? "nothing left" : "failed");
    }

    /// <summary>Fails as often as asked, then shows what the test lets happen.</summary>
    sealed class FakeAds : IAdService
    {
        public int Error, Failures, Loads;
        public Action<AdEvent>? Screen;

        public void Initialize(Action<int> done) => done(0);

        public void Load(string unit, Action<int> done)
        {
            Loads++;
            // Compares before it counts down: with Failures at 1 the first load fails and the
            // second succeeds. Below zero the loads go on succeeding.
            done(Failures-- > 0 ? Error : 0);
        }

        public void Show(string unit, Action<AdEvent> tell) => Screen = tell;
    }

    [Theory]
    [InlineData("reward", AdEvent.Displayed, AdEvent.Rewarded, AdEvent.Closed)]
    [InlineData("failed", AdEvent.Displayed, AdEvent.Closed)]
    public void Only_who_watches_to_the_end_is_rewarded(string result, params AdEvent[] events)
    {
        AdsManager.Instance.Initialize(null, null);
        Assert.True(AdsManager.Instance.ShowReward(Unit, _viewer));
        // Taken after the video has come up, so that the count at the end shows one new load for
        // the next video, with or without a reward.
        var loads = _ads.Loads;
        foreach (var happened in events)
            _ads.Screen!(happened);
        // One word in all: closing after the reward must not add a failure.
        Assert.Equal([result], _viewer.Heard);
        Assert.Equal(loads + 1, _ads.Loads);
    }

    [Theory]
    [InlineData(1, 2, "")]
    [InlineData(5, 15, "failed")]
    public void Failed_loads_are_tried_again_with_growing_pauses(int failures, double seconds, string result)
    {
        _ads.Failures = failures;
        _ads.Error = 1;
        AdsManager.Instance.Initialize(null, null);
        // False means that nothing is ready yet, but the viewer is kept waiting and needs no
        // second call.
        Assert.False(AdsManager.Instance.ShowReward(Unit, _viewer));
        // Half a second before and half a second after pin the moment down: between 1.5 and 2.5
        // seconds for one failure, between 14.5 and 15.5 for five.
        _game.Run(seconds - 0.5);
        Assert.Empty(_viewer.Heard);
        Assert.Null(_ads.Screen);
        _game.Run(seconds: 1);
        Assert.Equal(result, string.Concat(_viewer.Heard));
        // With no words expected the video must be on the screen; after a failure it must never
        // have come up.
        Assert.Equal(result.Length == 0, _ads.Screen is not null);
    }

    [Fact]
    public void A_service_with_nothing_to_show_is_not_asked_again()
    {
        _ads.Failures = 5;
        _ads.Error = NothingToShow;
        AdsManager.Instance.Initialize(null, null);
        _game.Run(seconds: 31);
        Assert.False(AdsManager.Instance.ShowReward(Unit, _viewer));
        // The viewer hears at once, as no time passes after ShowReward, and the five loads include
        // any that the call itself made.
        Assert.Equal((5, "nothing left"), (_ads.Loads, Assert.Single(_viewer.Heard)));
    }

    [Fact]
    public void Whoever_has_gone_hears_nothing()
    {
        AdsManager.Instance.Initialize(null, null);
        AdsManager.Instance.ShowReward(Unit, _viewer);
        // A cancel from someone who is not waiting has to pass quietly; the next line takes back
        // the real request.
        AdsManager.Instance.CancelReward(Unit, new Viewer());
        AdsManager.Instance.CancelReward(Unit, _viewer);
        // The video is still running, so its reward comes in after the viewer has gone.
        _ads.Screen!(AdEvent.Rewarded);
        Assert.Empty(_viewer.Heard);
    }
}
