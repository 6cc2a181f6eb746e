namespace Tamberlow.Core;

/// <summary>Brings the asset packs up to date and loads what the game needs before its first screen.</summary>
public sealed partial class AssetBundleManager : Component
{
    public enum Status
    {
        InitialCleanup, CheckClientVersion, DownloadServerVersion, CheckServerVersion, Cleanup, DownloadAssets, LoadData, PreloadData,
        InitializeGame, Done,
    }

    static AssetBundleManager? _instance;

    float progress;
    HttpRequest? request;

    public static AssetBundleManager Instance =>
        _instance.OrNull() ?? (_instance = new SceneObject(nameof(AssetBundleManager)) { SurvivesScenes = true }.Add<AssetBundleManager>());

    /// <summary>The stamp of the packs in use; empty when there are none.</summary>
    public string version => PackStore.Version;

    public Status status { get; private set; } = Status.CheckClientVersion;

    /// <summary>Further words about the step and about its progress.</summary>
    public string? statusDesc { get; private set; }
    public string? progressDesc { get; private set; }

    public bool IsFullyLoaded { get; private set; }

    /// <summary>The share of the current step that is done.</summary>
    public float GetProgress() => request?.Progress ?? progress;

    void Begin(Status step)
    {
        status = step;
        progress = 0;
        request = null;
        statusDesc = null;
        progressDesc = null;
    }

    protected override void OnFrame() =>
        progressDesc = status == Status.DownloadAssets && request is not null ? $"{request.ReceivedBytes}" : null;

    /// <summary>Without its content there is no game: the player is told why, and the program ends.</summary>
    static IWait End(string message, string title)
    {
        PopupEventDispatcher.GetInstance().OpenMsgPopupAction(0, L10N.GetLang(message), L10N.GetLang(title), App.Quit, []);
        return Wait.Until(() => false);
    }
}
