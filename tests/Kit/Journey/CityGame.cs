namespace Tamberlow.Kit;

/// <summary>
/// A player who stands in the city, a server with a clock of its own, and neighbours: all that a test needs to play a
/// feature as players do.
/// </summary>
public sealed class CityGame : IAsyncLifetime
{
    /// <summary>After a longer absence the game goes back to its title.</summary>
    static readonly TimeSpan LongestNap = TimeSpan.FromMinutes(10);

    readonly OwnComputer _computer = new();
    KeyTexts? _texts;
    int _players;
    string _name = "";
    Headless? _game;

    /// <summary>The commands that the server was sent.</summary>
    public List<string> Requests { get; } = [];

    public TestServer Server { get; } = new();

    public Task InitializeAsync()
    {
        GameContent.Open(); // the server gives no quest whose page is missing
        return Server.InitializeAsync();
    }

    /// <summary>The city as a player finds it in the morning: nothing is open, and no answer of the server is under way.</summary>
    public Headless Enter() => _game is null ? Enter(_ => { }) : Settle();

    /// <summary>
    /// The same for a new player, who has done with the guide, belongs to a nation and was given something before:
    /// <c>city.Enter(player => { player.Build(12); player.Earn(Coin, 50_000); player.Recruit(135); })</c>
    /// </summary>
    public Headless Enter(Action<Player> given)
    {
        _game?.Dispose();
        _players++;
        _name = _players == 1 ? "Marcia" : $"Marcia{_players}";
        Meet(_name, player =>
        {
            player.Country = 1; // the question for a nation would stand in the way
            given(player);
        }).DisposeAsync().AsTask().Wait();
        return Begin();
    }

    /// <summary>Another player in the same world, without a game: <c>await city.Meet("Valens").AskAsync("REPLY", "Some.COMMAND")</c></summary>
    public BareGame Meet(string name, Action<Player>? given = null)
    {
        var player = Wait(BareGame.SignUpAsync(Server.Server.Addresses, name));
        if (given is not null)
            Server.ChangeAsync(name, player => Gifts.Hand(Server.Server.World, player, given)).Wait();
        Wait(player.EnterAsync());
        return player;
    }

    /// <summary>Lets time go by for the server and for the game, whose computer sleeps through it.</summary>
    public void Pass(TimeSpan time)
    {
        Linger(time);
        Settle();
    }

    /// <summary>The same, but what is open stays open.</summary>
    public void Linger(TimeSpan time)
    {
        for (var left = time; left > TimeSpan.Zero; left -= LongestNap)
        {
            var nap = left < LongestNap ? left : LongestNap;
            Server.PassAsync(nap).Wait();
            _game!.Stall(nap.TotalSeconds);
        }
    }

    /// <summary>Ends the game and the server, and brings the player back into the same city.</summary>
    public Headless Restart()
    {
        _game!.Dispose();
        Server.RestartAsync().Wait();
        return Begin();
    }

    /// <summary>Ends the server under the running game, until <see cref="ReviveServer"/>.</summary>
    public void KillServer() => Server.Server.DisposeAsync().AsTask().Wait();

    /// <summary>Starts a new server with the same world, which the game finds where it looks for its own.</summary>
    public void ReviveServer()
    {
        Server.InitializeAsync().Wait();
        Server.Announce();
    }

    public Task DisposeAsync()
    {
        Log.Written -= Remember;
        _game?.Dispose();
        _texts?.Dispose();
        _computer.Dispose();
        return Server.DisposeAsync();
    }

    Headless Begin()
    {
        _game = Beginning.Start(Server, new FakeSignIn(_name) { LastProvider = "guest" });
        _game.EnterCity();
        _game.DismissTheGuide();
        _texts ??= new(
            "ERROR_110001", "UI_BANK_TOO_SMALL", "ERROR_370003", "ERROR_370004", "MSG_GENERAL_MAXREACHED",
            "UI_BUILDING_UPGRADE_CD", "MAIL_STORAGE_FULL", "UI_LOCKED_NEED_FACTION",
            "UI_MARKET_FOOD_FULL", "UI_MARKET_COINS_FULL", "UI_MARKET_NO_COINS", "UI_MARKET_NO_FOOD", "UI_MARKET_NOTHING_LEFT", "UI_MARKET_BLACK_SELL",
            "UI_TRADE_CHOOSE", "UI_TRADE_REFUSE", "ERROR_NO_MERCHANT_FREE", "UI_MESSAGE_UNLOCK", "UI_COLONY_CHARGE_HIT",
            "UI_COLONY_OWN_CAMP_LOST", "UI_COLONY_WON", "UI_PORTWAR_TIP_GL",
            "UI_FORMATION_ALLKNOWN", "UI_GENERAL_TEXT_MAX", "UI_BANNED_GUILD", "ERROR_50701", "ERROR_210001", "ERROR_290005", "lb_DraftText",
            "ERROR_ARENA_NO_GEAR", "ERROR_ARENA_PLACE_FREE", "ERROR_NO_GEM_CHOSEN", "UI_EQUIPMENT_JEWELY_1", "UI_SEASON_3", "UI_WINTEREvent_BEGIN",
            "UI_MSG_DELETEACCOUNT_SUCCESS", "ITEMTYPE_DESC_FAME", "UI_RESOURCE_REMAIN");
        Log.Written -= Remember;
        Log.Written += Remember;
        return Settle();
    }

    /// <summary>Lets the server answer all that the game has asked by now.</summary>
    public void AwaitAnswers() => _game!.AwaitAnswers();

    /// <summary>Lets every answer arrive, and what the answers make the game ask.</summary>
    public void AwaitAllAnswers()
    {
        AwaitAnswers();
        AwaitAnswers();
        AwaitLoading(); // news may come between
        _game!.Run(0.1);
    }

    /// <summary>Where the purse that the game shows is not the one that the server has written down, as "120 Coin and not 100"; else nothing.</summary>
    public string ComparePurse()
    {
        var own = User.Player;
        (AllResourceType Kind, int Amount)[] purse =
            [
                (AllResourceType.Coin, own.GetCoin()), (AllResourceType.Food, own.GetFood()),
                (AllResourceType.Exploit, own.GetExploit()), (AllResourceType.Point, own.GetPoint()),
            ];
        var server = Server.Server;
        var kept = server.Queue.Do(() => server.World.Players.Find(own.GetOwnerPlayerID()) is { } player
            ? Array.ConvertAll(purse, one => player[one.Kind]) : []).Result;
        return string.Join(", ",
            purse.Zip(kept).Where(pair => pair.First.Amount != pair.Second).Select(pair => $"{pair.First.Amount} {pair.First.Kind} and not {pair.Second}"));
    }

    /// <summary>Lets the game's own wait for the server end: nothing can be pressed before.</summary>
    public void AwaitLoading() => _game!.Await(() => !IsLoading);

    bool IsLoading => _game!.IsShown("VMLoading/Overlay");

    /// <summary>Taps something as soon as it is shown, no faster than a hand can and when nothing is being loaded, and lets the server answer.</summary>
    public void Tap(string name)
    {
        _game!.Stall(0.3);
        _game.Await(() => _game.IsShown(name) && !IsLoading);
        _game.Tap(name);
        AwaitAllAnswers();
    }

    Headless Settle()
    {
        AwaitAnswers();
        VMController.GetInstance()!.ForceCloseAllBackableUI();
        GameConfig.GetInstance().IsBuildingUpgraded = false; // an earlier test's news would come now
        Requests.Clear();
        return _game!;
    }

    void Remember(LogLevel level, string line)
    {
        if (line.StartsWith("RequestMessage", StringComparison.Ordinal) && !line.EndsWith(Beginning.Ping, StringComparison.Ordinal))
            Requests.Add(line.Split(' ')[^1]);
    }

    static T Wait<T>(Task<T> task) => task.GetAwaiter().GetResult();
}
