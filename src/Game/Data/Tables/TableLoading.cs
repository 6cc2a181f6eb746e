using System.Collections;
using System.Diagnostics;

namespace Tamberlow.Data;

public static class TableLoading
{
    static readonly TableSource _packs = new(file => Assets.Load<TextAsset>($"Data/assetbundle/data/{file}")?.Text);

    extension(TableSource)
    {
        /// <summary>The tables of the open asset packs.</summary>
        public static TableSource Packs => _packs;
    }

    /// <summary>
    /// Reads all tables and gives a frame back whenever a tenth of a second has passed. With a broken table there is no game:
    /// the player is told, and the load never ends.
    /// </summary>
    public static IEnumerator LoadData(this GameDataManager tables)
    {
        var frame = Stopwatch.StartNew();
        var isBroken = false;
        foreach (var read in tables.Groups)
        {
            isBroken |= !TryRead(read, tables.Tables ?? TableSource.Packs);
            if (frame.Elapsed.TotalSeconds <= 0.1)
                continue;
            yield return null;
            frame.Restart();
        }
        if (!isBroken)
            yield break;
        PopupEventDispatcher.GetInstance().OpenMsgPopupAction(0, L10N.GetLang("ERROR_CONTENT_DAMAGED"), L10N.GetLang("ERROR_INITIALIZE_TITLE"), App.Quit, []);
        yield return Wait.Until(() => false);
    }

    static bool TryRead(Action<TableSource> read, TableSource source)
    {
        try
        {
            read(source);
            return true;
        }
        catch (TableException e)
        {
            Log.Error(e.Message);
            return false;
        }
    }
}
