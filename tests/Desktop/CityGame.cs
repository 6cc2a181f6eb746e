/*
 * Holds one running game and its test server for the tests of a class. InitializeAsync starts the
 * server, the first Enter signs in and clears the tutorials away, and later calls return the same
 * game in whatever state the tests left it. From then on Remember collects commands out of the
 * log. DisposeAsync undoes the changes to the static log and addresses.
 */
using Tamberlow.Core;
using Tamberlow.Data;
using Tamberlow.Engine;
using Tamberlow.UI;

namespace Tamberlow.Desktop.Tests;

/// <summary>A player who stands in the city, for tests that try its windows one after the other.</summary>
public sealed class CityGame : IAsyncLifetime
{
    /// <summary>Texts that say their own keys.</summary>
    static readonly string[] Keys = ["ERROR_110001", "ERROR_370004", "UI_BUILDING_UPGRADE_CD"];

    readonly TestServer _server = new();
    /// <summary>
    /// Read when the fixture is constructed, before the server starts, so that DisposeAsync can put
    /// the same addresses back.
    /// </summary>
    readonly ServerAddresses _before = ServerAddresses.Current;
    Headless? _game;

    /// <summary>The commands that the server was sent.</summary>
    public List<string> Requests { get; } = [];

    public Task InitializeAsync() => _server.InitializeAsync();

    /// <summary>Enters the city, once.</summary>
    public Headless Enter()
    {
        if (_game is not null)
            return _game;
        _game = Beginning.Start(_server, new FakeSignIn("Marcia"));
        _game.SignIn();
        _game.TakeOffice("Marcia");
        UserDataManager.GetInstance().UserTutorial = [.. GameDataManager.GetInstance().GetAllTutorial().Select(tutorial => tutorial.id)];
        _game.Await(() => _game.IsShown("TutorialPopup"));
        _game.Find<TutorialPopup>("TutorialPopup").ForceClosePopup();
        // The pack must be added before ReloadLang, which then reads each key as its own text.
        Assets.Add(Pack.Open(SmallPack.Of(("Data/assetbundle/lang/lang_en.txt", string.Join('\n', Keys.Select(key => $"{key}|{key}")))))!);
        L10N.ReloadLang(reloadDefault: true);
        // Subscribed last, so commands sent while signing in are not in Requests.
        Log.Written += Remember;
        return _game;
    }

    public Task DisposeAsync()
    {
        Log.Written -= Remember;
        _game?.Dispose();
        ServerAddresses.Current = _before;
        return _server.DisposeAsync();
    }

    void Remember(LogLevel level, string line)
    {
        // The last word of the line is kept as the command's name.
        if (line.StartsWith("RequestMessage", StringComparison.Ordinal))
            Requests.Add(line.Split(' ')[^1]);
    }
}
