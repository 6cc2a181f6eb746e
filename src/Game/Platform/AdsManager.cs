/*
 * Keeps a reward advertisement loaded for each unit and shows it to whoever asks. StartService
 * fills loadedAds once the service answers without an error; from then on the load, show and timer
 * callbacks share one AdStatus per unit. ShowReward stores the handler and either shows at once or
 * starts a load, after which OnLoaded shows the advertisement if a handler still waits. OnShown
 * then rewards, tries again or fails, and loads the next one after closing. A stored handler is
 * taken out by Release before it is called, so it hears at most one answer.
 */
namespace Tamberlow.Platform;

/// <summary>Advertisements for a reward: keeps one of each unit ready and tells whoever asked how it went.</summary>
public sealed class AdsManager : ThirdPartyManagerBase<AdsManager>
{
    const int MaxInitializeAttempt = 5, MaxLoadingAttempt = 5, MaxDisplayAttempt = 3;
    const int NothingToShow = 204, DisplayFailed = -4205;

    /// <summary>After this time the overlay tells the player that nothing came.</summary>
    const double LongestWait = 15;

    sealed class AdStatus
    {
        public int loadingAttempt, displayAttempt;
        public bool isLoaded, isLoading, isShown, noMoreAds;
        public IAdsRewardHandler? handler;
        public double askedAt;
    }

    /// <summary>
    /// Empty until the service has started, so ShowReward refuses a request that comes earlier.
    /// </summary>
    readonly Dictionary<string, AdStatus> loadedAds = [];

    /// <summary>Where the advertisements come from: the game itself, unless another service is set up.</summary>
    public static IAdService Service { get; set; } = new HouseAds();

    /// <summary>The service's name for a unit.</summary>
    public static string UnitOf(AdsUnit unit) => unit.ToString().TrimStart('_');

    /// <summary>Shows an advertisement now, or as soon as it is loaded; then the answer is false.</summary>
    public bool ShowReward(string adUnitId, IAdsRewardHandler caller)
    {
        if (!loadedAds.TryGetValue(adUnitId, out var ad))
        {
            caller.OnWatchFailed("Ads not ready. try later", false);
            return false;
        }
        ad.handler = caller;
        if (ad.isLoaded)
        {
            Show(adUnitId, ad);
            return true;
        }
        // The overlay opens before the load because LoadReward can fail at once and Fail closes
        // it; opened afterwards, it would stay.
        NetworkEventDispatcher.GetInstance().LoadingOpenAction(null);
        LoadReward(adUnitId, ad);
        // The time marks this request. If one is made at 10 and another at 18, the timer that ends
        // at 25 finds 18 and does nothing; the one that ends at 33 counts.
        var asked = ad.askedAt = Clock.Now;
        After(LongestWait, () =>
        {
            if (ad.askedAt == asked && !ad.isShown)
                Release(ad)?.OnWatchFailed("Ads not ready. try later", false);
        });
        return false;
    }

    /// <summary>Whoever asked is gone.</summary>
    public void CancelReward(string adUnitId, IAdsRewardHandler caller)
    {
        if (loadedAds.TryGetValue(adUnitId, out var ad) && ad.handler == caller)
            Forget(ad);
    }

    protected override void StartService(Action? onSuccess, Action? onFail) => StartService(onSuccess, onFail, 1);

    void StartService(Action? onSuccess, Action? onFail, int attempt) => Service.Initialize(error =>
    {
        if (error == 0)
        {
            bInitialized = true;
            // On the first start the units have no entry yet, so a ShowReward called from within
            // onSuccess fails as not ready.
            onSuccess?.Invoke();
            foreach (var unit in Enum.GetValues<AdsUnit>())
                LoadReward(UnitOf(unit), loadedAds[UnitOf(unit)] = new());
        }
        else if (attempt == MaxInitializeAttempt)
            onFail?.Invoke();
        else
            After(0.5, () => StartService(onSuccess, onFail, attempt + 1));
    });

    void After(double seconds, Action action)
    {
        StartTask(Wait());
        IEnumerator<IWait?> Wait()
        {
            yield return Engine.Wait.RealSeconds(seconds);
            action();
        }
    }

    void LoadReward(string unit, AdStatus ad)
    {
        if (ad.noMoreAds)
        {
            Fail(ad, "No more ads at this point. try later", NothingToShow);
            return;
        }
        // A load or one of its retries is under way, and OnLoaded will serve the handler that is
        // stored by then.
        if (ad.isLoading)
            return;
        ad.loadingAttempt = 0;
        ad.isLoaded = false;
        ad.isLoading = true;
        Service.Load(unit, error => OnLoaded(unit, ad, error));
    }

    void OnLoaded(string unit, AdStatus ad, int error)
    {
        if (error != 0 && ad.loadingAttempt + 1 < MaxLoadingAttempt)
        {
            ad.loadingAttempt++;
            // Waits of 2, 4, 8 and 16 seconds lie between the five loads. The retry asks the
            // service directly, because isLoading is still true and LoadReward would return at it.
            After(Math.Pow(2, ad.loadingAttempt), () => Service.Load(unit, next => OnLoaded(unit, ad, next)));
            return;
        }
        ad.loadingAttempt = 0;
        ad.isLoaded = error == 0;
        ad.isLoading = false;
        // Once set, this stays for the status, and later calls of LoadReward fail without asking
        // the service.
        ad.noMoreAds |= error == NothingToShow;
        if (error != 0)
            Fail(ad, ad.noMoreAds ? "No more ads at this point. try later" : "Ads not ready. try later", error);
        else if (ad.handler is not null)
            Show(unit, ad);
    }

    void Show(string unit, AdStatus ad)
    {
        NetworkEventDispatcher.GetInstance().LoadingCloseAction(false);
        FirebaseManager.Instance.SetCustomData("ShowingAds", "True");
        ad.isLoaded = false;
        ad.isShown = true;
        Service.Show(unit, happened => OnShown(unit, ad, happened));
    }

    void OnShown(string unit, AdStatus ad, AdEvent happened)
    {
        ad.isShown = happened is AdEvent.Displayed or AdEvent.Rewarded;
        if (happened == AdEvent.Failed)
        {
            // The handler is kept through the first two failures, so OnLoaded shows the reloaded
            // advertisement by itself; the third failure gives up.
            ad.displayAttempt++;
            if (ad.displayAttempt < MaxDisplayAttempt)
            {
                LoadReward(unit, ad);
                return;
            }
            Fail(ad, "Ads can not be played at this moment.", DisplayFailed);
        }
        ad.displayAttempt = 0;
        // This empties the handler, so the Closed that follows a reward finds nobody to tell of a
        // failure. A handler still present at Closed means that no reward came.
        if (happened == AdEvent.Rewarded)
            Release(ad)?.OnReward(new(unit, 1));
        if (happened != AdEvent.Closed)
            return;
        if (Release(ad) is { } handler)
        {
            Tell("ERROR_WATCHAD_FAIL");
            handler.OnWatchFailed(L10N.GetLang("ERROR_WATCHAD_FAIL"), false);
        }
        LoadReward(unit, ad);
    }

    /// <summary>There will be no advertisement; only somebody who waits for it hears why.</summary>
    static void Fail(AdStatus ad, string reason, int error)
    {
        // The handler is cleared before it is called, so a new request made from within
        // OnWatchFailed is not wiped out.
        if (Release(ad) is not { } handler)
            return;
        NetworkEventDispatcher.GetInstance().LoadingCloseAction(false);
        handler.OnWatchFailed(reason, ad.noMoreAds);
        Tell(error switch { DisplayFailed => "MSG_ERROR_ADDISPLAYFAILED", NothingToShow => "MSG_ERROR_NOADS", _ => "MSG_ERROR_NETWORK_ERROR" });
    }

    static void Tell(string key) =>
        PopupEventDispatcher.GetInstance().OpenErrorPopupEventAction(L10N.GetLang(key), 0, L10N.GetLang(key), "", null);

    static IAdsRewardHandler? Release(AdStatus ad)
    {
        var handler = ad.handler;
        Forget(ad);
        return handler;
    }

    static void Forget(AdStatus ad)
    {
        ad.handler = null;
        FirebaseManager.Instance.SetCustomData("ShowingAds", "False");
    }
}
