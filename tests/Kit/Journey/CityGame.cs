using Tamberlow.Core;
using Tamberlow.Data;
using Tamberlow.Engine;
using Tamberlow.Net;
using Tamberlow.UI;

namespace Tamberlow.Kit;

/// <summary>A player who stands in the city, for tests that try its windows one after the other.</summary>
public sealed class CityGame : IAsyncLifetime
{
    readonly TestServer _server = new();
    readonly OwnComputer _computer = new();
    KeyTexts? _texts;
    bool _isAnswered;
    Headless? _game;

    /// <summary>The commands that the server was sent.</summary>
    public List<string> Requests { get; } = [];

    public Task InitializeAsync() => _server.InitializeAsync();

    /// <summary>The city as a player finds it in the morning: nothing is open, and no answer of the server is under way.</summary>
    public Headless Enter()
    {
        _game ??= Begin();
        _isAnswered = false;
        SMSendManager.RequestNotificationUpdate();
        _game.Await(() => _isAnswered); // and so is all that was asked before
        VMController.GetInstance()!.ForceCloseAllBackableUI();
        Requests.Clear();
        return _game;
    }

    public Task DisposeAsync()
    {
        Log.Written -= Remember;
        _game?.Dispose();
        _texts?.Dispose();
        _computer.Dispose();
        return _server.DisposeAsync();
    }

    Headless Begin()
    {
        var game = Beginning.Start(_server, new FakeSignIn("Marcia"));
        game.SignIn();
        game.TakeOffice("Marcia");
        game.Await(() => game.IsShown("TutorialPopup"));
        UserDataManager.GetInstance().UserTutorial = [.. GameDataManager.GetInstance().GetAllTutorial().Select(tutorial => tutorial.id)];
        game.Find<TutorialPopup>("TutorialPopup").ForceClosePopup();
        _texts = new("ERROR_110001", "ERROR_370003", "ERROR_370004", "UI_BUILDING_UPGRADE_CD");
        Log.Written += Remember;
        return game;
    }

    void Remember(LogLevel level, string line)
    {
        _isAnswered |= line == "Cmd = PLAYER_NOTI_INFO";
        if (line.StartsWith("RequestMessage", StringComparison.Ordinal))
            Requests.Add(line.Split(' ')[^1]);
    }
}
