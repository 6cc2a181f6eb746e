namespace Tamberlow.Core;

// What is loaded once the packs are there.
public sealed partial class AssetBundleManager
{
    const string ConnectionTable = "Data/assetbundle/version/connectionVersion.txt", PreloadList = "preload.txt";

    IEnumerator<IWait?> LoadData()
    {
        Begin(Status.LoadData);
        yield return null;
        ReadConnectionTable();
        AtlasManager.SetAtlasBasedOnDevice();
        ProcessPreload();
        yield return StartTask(InitializeGame());
        Begin(Status.Done);
        progress = 1;
        IsFullyLoaded = true;
        GameNotificationsManager.Instance.Initialize(null, null);
    }

    IEnumerator<IWait?> InitializeGame()
    {
        Begin(Status.InitializeGame);
        L10N.ReloadLang(reloadDefault: true);
        progress = 0.25f;
        for (var tables = Tables.LoadData(); tables.MoveNext();)
            yield return tables.Current as IWait;
        progress = 0.75f;
        User.Reset();
        yield return null;
        TemplateLibrary.Main.Find("Scenes/city"); // else the player would wait for it at his gate
    }

    /// <summary>The pictures of the first screens are decoded while the player still signs in.</summary>
    static void ProcessPreload()
    {
        foreach (var (_, path) in Assets.PrepareAll(Assets.Load<TextAsset>(PreloadList)?.Text ?? ""))
            Log.Warning($"There is no picture {path} to load beforehand.");
    }

    /// <summary>A release can move the game to another way of logging in.</summary>
    static void ReadConnectionTable()
    {
        if (Assets.Load<TextAsset>(ConnectionTable) is not { } table)
            return;
        try
        {
            var csv = new CSVReader(table.Text);
            csv.ReadHeader();
            if (!csv.Read())
                return;
            var loginVersion = csv.GetStrictInt("LS");
            var channelVersion = csv.GetStrictInt("CS");
            var loginServer = csv.GetString("LS_OVERWRITE");
            Config.LoginServerVersion = loginVersion;
            Config.ChannelServerVersion = channelVersion;
            Config.LoginServerOverwrite = loginServer;
        }
        catch (FormatException error)
        {
            Log.Error($"The connection table is not used: {error.Message}");
        }
    }
}
