namespace Tamberlow.Core;

// Whether the packs are still those that the servers speak of.
public sealed partial class AssetBundleManager
{
    HttpRequest? _recheck;

    static string ABDataAddress => $"{GeneratedConfig.ABServer}/android/{GameConfig.GetInstance().GameVersion}/";

    /// <summary>Tells whether the asset server holds other packs by now.</summary>
    public void RecheckServerVersion(Action<bool>? afterCheck)
    {
        _recheck?.Abort();
        _recheck = Http.Get(ABDataAddress + "versions.crc", idleTimeout: 15);
        _recheck.Completed += answer =>
        {
            if (answer.Succeeded)
                afterCheck?.Invoke(answer.Text != version);
            else
                PopupEventDispatcher.GetInstance().OpenMsgPopupAction(
                    0, L10N.GetLang("NETWORK_Unstable3"), L10N.GetLang("NETWORK_Unstable2"), App.Quit, []);
        };
    }
}
