namespace Tamberlow.Core;

/// <summary>Brings the asset packs up to date, opens them and finds what is in them.</summary>
public sealed partial class AssetBundleManager : Component
{
    static AssetBundleManager? _instance;

    public static AssetBundleManager Instance => _instance ??= new SceneObject(nameof(AssetBundleManager)) { SurvivesScenes = true }.Add<AssetBundleManager>();

    /// <summary>The stamp of the installed packs; empty when there are none.</summary>
    public string version { get; private set; } = "";
}
