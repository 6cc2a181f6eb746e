namespace Tamberlow.Core;

// Whether the packs are still those that the servers speak of.
public sealed partial class AssetBundleManager
{
    HttpRequest? _recheck;

    /// <summary>Tells whether the asset server holds other packs by now.</summary>
    public void RecheckServerVersion(Action<bool>? afterCheck)
    {
        _recheck?.Abort();
        _recheck = Http.Get(ABDataAddress + PackStore.StampFile, idleTimeout: Patience);
        _recheck.Completed += answer =>
        {
            if (!answer.Succeeded)
            {
                NetworkEventDispatcher.GetInstance().LoadingCloseAction(true); // it would lie over the message
                EndUnreachable();
                return;
            }
            var isNew = answer.Text != version;
            IsFullyLoaded &= !isNew;
            afterCheck?.Invoke(isNew);
        };
    }
}
