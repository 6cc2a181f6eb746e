/*
 * Plays whole encounters between players of one city: battle, conquest, vassalage, freedom and
 * bought peace. Marcia plays in a headless game through its buttons, while her neighbours are bare
 * clients that ask the server directly, so both ends of an encounter can be checked. Each test
 * first sets _game with city.Enter, since Tap, Visit and Watch work on that field and the
 * neighbours are settled in her city. Between the acts Arm changes who is strong on the server,
 * and so who wins.
 */
using Tamberlow.Core;
using Tamberlow.Data;
using Tamberlow.Engine;
using Tamberlow.Kit;
using Tamberlow.Server;
using Tamberlow.UI;
using static Tamberlow.Core.Enums;

namespace Tamberlow.Desktop.Tests;

/// <summary>Marcia looks over her wall.</summary>
[Trait("Category", "Journey")]
public sealed class NeighbourJourney(CityGame city) : IClassFixture<CityGame>
{
    const int Level = 20;

    /// <summary>
    /// Set at the start of each test and again after city.Restart; the helpers below fail if they
    /// run before that.
    /// </summary>
    Headless _game = null!;

    World World => city.Server.Server.World;

    static UserDataManager User => UserDataManager.GetInstance();

    void Settle()
    {
        city.AwaitAnswers(); // some answers make the game ask for more
        city.AwaitAnswers();
        _game.Await(() => !_game.IsShown("VMLoading/Overlay")); // news may come between
        _game.Run(0.3);
    }

    void Tap(string name)
    {
        _game.Tap(name);
        Settle();
    }

    /// <summary>
    /// Finds a neighbour's button on the map by nickname and taps it by object name. A map that is
    /// already open is left first, so that each visit comes in through VBtnLocal.
    /// </summary>
    void Visit(string name)
    {
        if (_game.IsShown("VMArea(Clone)"))
        {
            _game.Back();
            Settle();
        }
        Tap("VBtnLocal");
        Tap(_game.Find("VMArea(Clone)").GetAllBelow<VBtnArea>().Find(button => button.GetData()!.NickName == name)!.Object.Name);
    }

    /// <summary>A neighbour of Marcia's, who plays elsewhere.</summary>
    BareGame Settle(string name, int nation, int soldiers) => city.Meet(name, player =>
    {
        player.Build(Level);
        (player.Country, player[AllResourceType.Coin], player[AllResourceType.Soldier]) = (nation, 100_000, soldiers);
        // He moves into the city of the game's own player, so city.Enter has to come before this.
        Towns.Settle(World, player, World.FindPlayer(User.Player.GetNickName())!.City);
    });

    /// <summary>Watches a battle to its end and goes back to the map.</summary>
    void Watch()
    {
        // The callers start the battle with _game.Tap and not with Tap, so nothing settles before
        // this wait for the battle window. The exit button may then take up to 300 seconds to
        // appear.
        _game.Await(() => _game.IsShown("VMBattlePlay(Clone)"));
        _game.RunUntil(() => _game.IsShown("btnExit"), seconds: 300);
        Tap("btnExit");
        Assert.True(_game.IsShown("VMArea(Clone)"));
    }

    [Fact]
    public async Task Two_neighbours_attack_each_other_and_both_see_it()
    {
        _game = city.Enter(player =>
        {
            player.Build(Level);
            // She wins by weight: 9,000 soldiers and a hero of level 20 against the 20 soldiers of
            // her neighbour.
            Arm(player, Level);
        });
        await using var valens = Settle("Valens", nation: 2, soldiers: 20);
        var (me, coins) = (User.Player.GetOwnerPlayerID(), User.Player.GetCoin());
        Visit("Valens");
        _game.Tap("btnAttack");
        Watch();
        Assert.True(User.Player.GetCoin() > coins);
        coins = User.Player.GetCoin();
        var news = await valens.HearAsync("AREA_ATTACKED");
        Assert.True(news.Body.GetInt("A5") < 100_000);
        await WatchLetterAsync(valens);
        Visit("Valens");
        Assert.True(_game.IsShown("GracePeriodGroup")); // he has peace now

        // Now the sides change: he gets the strong army and she keeps none, so that his attack,
        // asked for without any window, costs her coins and brings her the peace that he had
        // before.
        await ChangeAsync("Valens", player => Arm(player, Level));
        await ChangeAsync(User.Player.GetNickName(), player => Arm(player, 1));
        await valens.AskAsync("AREA_ATTACK", "Area.ATTACK", new() { { "A1", me } });
        Settle();
        Assert.Equal((true, true), (User.Player.GetCoin() < coins, User.Player.GetProtectTime() > 0));
        Assert.Matches("-[0-9]+", _game.TextOf("Ticker/Main")); // what he took
    }

    [Fact]
    public async Task She_rules_a_neighbour_is_ruled_herself_and_rises()
    {
        _game = city.Enter(player =>
        {
            player.Build(Level);
            Honour(player);
            Arm(player, Level);
        });
        await using var drusilla = Settle("Drusilla", nation: 1, soldiers: 20);
        await using var orsin = Settle("Orsin", nation: 1, soldiers: 20);
        Visit("Drusilla");
        _game.Tap("btnConquer");
        Watch();
        Assert.Equal(User.Player.GetNickName(), (await drusilla.HearAsync("AREA_OCCUPATIONED")).Body.GetObject("A2").GetObject("O1").GetText("O2"));
        Visit("Drusilla");
        Assert.True(_game.IsShown("GracePeriodGroup"));
        city.Pass(TimeSpan.FromHours(9));
        Settle();
        Visit("Drusilla");
        Tap("btnAffiliate");
        Tap("Row0");
        Tap("ConquestProtectBtn");
        Assert.True(_game.IsShown("Row0/Protected"));
        Tap("ConquestFreeBtn");
        // Drusilla was the only conquest of this test, so no first row is left once she is free.
        Assert.False(_game.IsShown("Row0"));

        await ChangeAsync(User.Player.GetNickName(), player => Arm(player, 1));
        // Orsin needs the title as well as the army, because he is to become a lord.
        await ChangeAsync("Orsin", player =>
        {
            Honour(player);
            Arm(player, Level);
        });
        await orsin.AskAsync("AREA_OCCUPATION", "Area.OCCUPATION", new() { { "A1", User.Player.GetOwnerPlayerID() } });
        Settle();
        Assert.Contains("Orsin", _game.TextOf("Lord/Owner"), StringComparison.Ordinal); // while she looks
        await ChangeAsync("Orsin", player => Arm(player, 1));
        await ChangeAsync(User.Player.GetNickName(), player => Arm(player, Level));
        // The restart gives a new Headless, which has to replace the old one before the next tap.
        _game = city.Restart();
        Visit("Orsin");
        _game.Tap("btnConquer");
        _game.Tap("Okbtn"); // her own peace ends
        Watch();
        // Freedom is checked twice: the game knows no lord any more, and on the server 0 stands
        // for none.
        Assert.Null(User.Occupation.GetPlayerOccupation()!._lordPlayer);
        Assert.Equal(0, World.FindPlayer(User.Player.GetNickName())!.Lord);
    }

    /// <summary>A title that allows vassals.</summary>
    static void Honour(Player player) => (player.Title, player[AllResourceType.Fame]) = (9, 2 * GameDataManager.GetInstance().GetPlayerTitleData(9)!.Fame);

    Task ChangeAsync(string name, Action<Player> change) => city.Server.ChangeAsync(name, change);

    /// <summary>An army that is worth its leader's level.</summary>
    void Arm(Player player, int level)
    {
        (player.Heroes[0].Level, player.Heroes[0].Soldiers, player[AllResourceType.Soldier]) = (level, 0, level > 1 ? 9_000 : 0);
        // Any level above 1 brings 9,000 soldiers and level 1 brings none. The hero's own soldiers
        // are set to 0 before the muster, so nothing is left of an army from an earlier call.
        player.Muster(World);
    }

    /// <summary>The newest report of a battle can be watched again.</summary>
    static async Task WatchLetterAsync(BareGame player)
    {
        const int Reports = 2;
        // The first letter of the list gives its MS8, by which the replay is then asked for.
        var letter = (await player.AskAsync("MAIL_RECEIVELIST", "Mail.RECEIVELIST", new() { { "M1", 0 }, { "M2", Reports } })).GetArray("M1").GetObject(0);
        var replay = await player.AskAsync("MAIL_REPLAY", "Mail.REPLAY", new() { { "M1", letter.GetDouble("MS8") } });
        Assert.True(replay.Has("M6"));
    }

    [Fact]
    public void She_writes_at_her_gate_and_asks_for_peace()
    {
        _game = city.Enter(player =>
        {
            player.Build(Level);
            player[AllResourceType.Point] = 500;
        });
        Visit(User.Player.GetNickName());
        _game.Tap("OwnMessage");
        _game.Type("Mind the [dog].");
        _game.PressKey(Key.Enter);
        Tap("Okbtn");
        Assert.Equal("Mind the [dog].", User.Player.GetMessge());

        Tap("btnTruce");
        Tap("Option2");
        Tap("btnConfirm");
        Tap("Okbtn");
        // Three days are 72 hours; the hour below leaves room for the time that passes while the
        // game settles.
        Assert.InRange(User.Player.GetProtectTime(), 71 * 3600, 72 * 3600);
        // The peace has cost 120 of the 500 points.
        Assert.Equal((380, true), (User.Player.GetPoint(), _game.IsShown("GracePeriodGroup_Player")));

        Tap("btnCancelGrace");
        Tap("Okbtn");
        Assert.Equal((0, true), (User.Player.GetProtectTime(), _game.IsShown("btnTruce")));
        Visit(User.Player.GetNickName());
        Tap("btnTruce");
        Assert.False(_game.IsShown("btnConfirm")); // once a day
        Tap("Okbtn");

        Tap("btnAffiliate");
        Assert.True(_game.IsShown("VOccupationTab(Clone)"));
        Tap("ToRegion");
        Assert.True(_game.IsShown("VMArea(Clone)"));
        _game.Back();
        Settle();
        Assert.True(_game.IsShown("VMCity"));
    }

    [Fact]
    public void The_herald_brings_a_night_of_peace()
    {
        _game = city.Enter(player => player.Build(Level));
        Visit(User.Player.GetNickName());
        Tap("btnTruce");
        Tap("Option0");
        _game.Tap("btnWatch");
        _game.Await(() => User.Player.GetProtectTime() > 0);
        Settle();
        Assert.InRange(User.Player.GetProtectTime(), 7 * 3600, 8 * 3600);
        Assert.False(_game.IsShown("Armistice"));
    }
}
