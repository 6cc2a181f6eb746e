/*
 * Compares the server's stamp with the installed one and, when they differ, fetches the release's
 * table, downloads the packs that the store lacks, installs them and goes on to LoadData. The
 * steps are coroutines that share the request field: Fetch fills it, Begin empties it. Each
 * failure yields a wait from End that never completes, so the lines after such a yield are not
 * reached and need no check of their own.
 */
using System.Globalization;

namespace Tamberlow.Core;

// The way to the newest release of the packs. Whatever goes wrong on it, the player is told and the installed packs stay.
public sealed partial class AssetBundleManager
{
    /// <summary>Seconds without a single byte after which a download has failed.</summary>
    const float Patience = 20;

    const double Megabyte = 1 << 20;

    static string ABDataAddress => $"{GeneratedConfig.ABServer}/android/{GameConfig.GetInstance().GameVersion}/";

    /// <summary>Fetches the packs that are new, if the player agrees, and loads the game.</summary>
    public IEnumerator<IWait?> StartUpdateSequence()
    {
        Begin(Status.DownloadServerVersion);
        yield return Fetch(PackStore.StampFile);
        if (!request!.Succeeded)
            yield return EndUnreachable();
        if (request.Text != version)
            yield return StartTask(Update(request.Text));
        yield return StartTask(LoadData());
    }

    IEnumerator<IWait?> Update(string stamp)
    {
        yield return Fetch(PackStore.TableFile);
        if (!request!.Succeeded)
            yield return EndUnreachable();
        // Taken out before Begin, which sets request to null. With request gone, GetProgress falls
        // back to the progress that Download counts up.
        var table = request.Bytes;
        Begin(Status.CheckServerVersion);
        if (PackVersion.ReadRelease(table) is not { } release)
        {
            yield return EndUnfinished();
            yield break;
        }
        var missing = Array.FindAll(release, pack => !PackStore.Has(pack));
        // Where the current server has a Program, a missing pack is not fetched but ends the game
        // as damaged content.
        if (missing.Length > 0)
            yield return ServerAddresses.Current.Program.Length > 0 ? EndBroken() : StartTask(Download(missing));
        if (!TryInstall(stamp, table))
            yield return EndUnfinished();
    }

    IEnumerator<IWait?> Download(PackVersion[] packs)
    {
        // All the sizes are asked for at once and then awaited in turn; with four packs each
        // answer adds 0.25 to the progress.
        var heads = Array.ConvertAll(packs, pack => Http.Head(ABDataAddress + PathOf(pack), idleTimeout: Patience));
        foreach (var head in heads)
        {
            yield return head;
            progress += 1f / heads.Length;
        }
        if (!Array.TrueForAll(heads, head => head.Succeeded))
            yield return EndUnreachable();
        // A missing or unreadable length counts as 0, so the sum can be less than what is really
        // loaded.
        var size = heads.Sum(head => long.TryParse(head.Header("Content-Length"), CultureInfo.InvariantCulture, out var length) ? length : 0);
        yield return Ask(size);

        Begin(Status.DownloadAssets);
        var received = 0L;
        foreach (var pack in packs)
        {
            if (PackStore.Has(pack))
                continue; // another window was faster
            yield return Fetch(PathOf(pack));
            if (!request!.Succeeded)
                yield return EndUnreachable();
            received += request.ReceivedBytes;
            statusDesc = $"{received} / {size}";
            var keeping = PackStore.KeepAsync(pack, request.Bytes);
            yield return Wait.Until(() => keeping.IsCompleted);
            // A task that succeeded has no Exception, so the loop goes on; a failed one wraps its
            // error in an AggregateException, hence the inner one.
            if (keeping.Exception is not { InnerException: { } error })
                continue;
            Log.Error(error.Message);
            yield return error is InvalidDataException ? EndUnfinished() : End("ERROR_INITIALIZE_LOADING", "ERROR_CRITICAL");
        }
    }

    /// <summary>Waits for the player's consent; without it the program ends.</summary>
    static IWait Ask(long size)
    {
        var agreed = false;
        // 5242880 bytes become " 5.00MB"; the lower bound keeps a tiny or unknown size from
        // showing as 0.00.
        var amount = string.Format(CultureInfo.InvariantCulture, "{0: 0.00}MB", Math.Max(0.01, size / Megabyte));
        PopupEventDispatcher.GetInstance().OpenMsgPopupAction(
            1, CommonUtil.ConvTagMsg(L10N.GetLang("NETWORK_DATA_NEEDED"), amount), L10N.GetLang("NETWORK_DATA_WARNING"), () => agreed = true, App.Quit, []);
        return Wait.Until(() => agreed);
    }

    bool TryInstall(string stamp, byte[] table)
    {
        try
        {
            PackStore.Install(stamp, table);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The new packs cannot be installed: {error.Message}");
        }
        // Success is judged by the stamp now in use, so a caught error that left the old one gives
        // false.
        return version == stamp;
    }

    /// <summary>
    /// Replaces the previous request, so callers must read its answer before they fetch again.
    /// </summary>
    HttpRequest Fetch(string path) => request = Http.Get(ABDataAddress + path, idleTimeout: Patience);

    static string PathOf(PackVersion pack) => $"{pack.Version}/{pack.Pack}.zip";

    static IWait EndUnreachable() => PackStore.IsBroken ? EndBroken() : End("NETWORK_Unstable3", "NETWORK_Unstable2");

    static IWait EndUnfinished() => PackStore.IsBroken ? EndBroken() : End("ERROR_LOADING_VERSION", "ERROR_CRITICAL");

    /// <summary>The local server has no other packs than the game.</summary>
    static IWait EndBroken() => End("ERROR_CONTENT_DAMAGED", "ERROR_CRITICAL");
}
