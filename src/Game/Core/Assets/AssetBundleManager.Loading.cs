namespace Tamberlow.Core;

// What is loaded once the packs are there.
public sealed partial class AssetBundleManager
{
    const string VersionFolder = "Data/assetbundle/version/";

    IEnumerator<IWait?> LoadData()
    {
        Begin(Status.LoadData);
        yield return null;
        ReadConnectionTable();
        AtlasManager.SetAtlasBasedOnDevice();
        yield return StartTask(InitializeGame());
        Begin(Status.Done);
        (progress, IsFullyLoaded) = (1, true);
    }

    IEnumerator<IWait?> InitializeGame()
    {
        Begin(Status.InitializeGame);
        L10N.ReloadLang(reloadDefault: true);
        progress = 0.25f;
        for (var tables = GameDataManager.GetInstance().LoadData(); tables.MoveNext();)
            yield return tables.Current as IWait;
        progress = 0.75f;
        UserDataManager.GetInstance().Reset();
        yield return null;
    }

    /// <summary>A release can move the game to another way of logging in.</summary>
    static void ReadConnectionTable()
    {
        if (Assets.Load<TextAsset>(VersionFolder + "connectionVersion.txt") is not { } table)
            return;
        try
        {
            var csv = new CSVReader(table.Text);
            csv.ReadHeader();
            if (csv.Read())
                (Config.LoginServerVersion, Config.ChannelServerVersion, Config.LoginServerOverwrite) = (csv.GetStrictInt("LS"), csv.GetStrictInt("CS"), csv.GetString("LS_OVERWRITE"));
        }
        catch (FormatException error)
        {
            Log.Error($"The connection table is not used: {error.Message}");
        }
    }
}
