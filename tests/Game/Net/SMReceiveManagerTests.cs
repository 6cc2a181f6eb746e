/*
 * Checks how SMReceiveManager handles refusals, unreadable replies, listeners of screens and
 * postponed replies. Most tests use a router of their own and send commands through Receive, while
 * the popup and loading listeners sit on shared dispatchers and record what the player would see.
 * The replay test uses the shared router and a started game instead, as its handler works on
 * tables and battle data.
 */
namespace Tamberlow.Game.Tests.Net;

[Collection(RunningGame.Name)]
public class SMReceiveManagerTests
{
    readonly SMReceiveManager _router = new();
    readonly List<string> _popups = [];
    int _closed;

    public SMReceiveManagerTests()
    {
        PopupEventDispatcher.GetInstance().OpenErrorPopupEvent.Add((key, _, _, _, _) => _popups.Add(key));
        NetworkEventDispatcher.GetInstance().LoadingCloseEvent.Add(_ => _closed++);
    }

    void Receive(string command, NetObject? data = null) => _router.OnExtensionResponse(NetMessage.Command(command, data));

    [Fact]
    public void A_refusal_is_shown_and_then_told_to_whoever_waits_for_it()
    {
        var told = 0;
        // Adds the number of popups open at the moment of the call. A result of 1 shows that the
        // popup came before the callback; the other order would give 0.
        _router.AddSCErrorEventCallback("ERROR_110001", () => told += _popups.Count);

        Receive("ERROR", new() { { "Message", "ERROR_110001" } });

        Assert.Equal(["ERROR_110001"], _popups);
        Assert.Equal((1, 1), (told, _closed));
    }

    [Fact]
    public void A_reply_that_cannot_be_read_tells_the_player_and_the_next_one_is_handled()
    {
        // The message is a number where a text is expected. The player gets the name of the
        // exception as the key, and the loading screen is closed for this reply as well as for the
        // next.
        Receive("ERROR", new() { { "Message", 5 } });
        Receive("ERRORMESSAGE", new() { { "Message", "closed tonight" } });

        Assert.Equal([nameof(WireException), "closed tonight"], _popups);
        Assert.Equal(2, _closed);
    }

    [Fact]
    public void Screens_hear_commands_without_a_handler_until_they_leave()
    {
        // One counter serves all the listeners, so a change in how double registration, removal or
        // NewSession works shows only as a sum other than 3.
        var heard = 0;
        void Listen(NetObject data) => heard++;
        _router.AddSCEventCallback("EVENT_FRIEND_INFO", Listen);
        _router.AddSCEventCallback("EVENT_FRIEND_INFO", Listen);
        _router.AddSCEventCallback("PLAYER_PING", Listen);

        Receive("EVENT_FRIEND_INFO");
        Receive("PLAYER_PING");
        _router.RemoveSCEventCallback("EVENT_FRIEND_INFO", Listen);
        Receive("EVENT_FRIEND_INFO");
        _router.NewSession();
        Receive("EVENT_FRIEND_INFO");

        Assert.Equal(3, heard);
    }

    [Fact]
    public void A_postponed_reply_comes_again_when_asked_for()
    {
        var busy = true;
        var handled = 0;
        // While busy the listener throws and handled keeps its value, so it counts only a run that
        // ends.
        _router.AddSCEventCallback("FIGHT", _ => handled += busy ? throw new DelayNetMessageException() : 1);

        Receive("FIGHT");
        Assert.True(_router.HasDelayedEvent);
        // Still busy, so the reply is postponed again and must not be lost. Once it has been
        // handled it leaves the queue, and no popup may report the exception.
        _router.ProcessDelayedMessage(5);
        Assert.True(_router.HasDelayedEvent);
        busy = false;
        _router.ProcessDelayedMessage(5);

        Assert.False(_router.HasDelayedEvent);
        Assert.Equal(1, handled);
        Assert.Empty(_popups);
    }

    [Fact]
    public void A_replay_that_is_declined_after_a_raid_leaves_nothing_behind()
    {
        SmallGame.Start();
        Tables.ScreenChange = (int)Enums.ScType.NPCMultyBattlePlay;
        var router = SMReceiveManager.GetInstance();
        // The router is shared, so replies and listeners left from earlier have to go first.
        router.NewSession();
        router.OnExtensionResponse(NetMessage.Command("REPLAY_INFO", new()
        {
            { "S1", "Livia" }, { "S2", new double[3] }, { "S3", new int[12] },
            { "R2", -1 }, { "R3", 77 }, { "R4", 6 }, { "R5", 500 }, { "R6", 0 },
        }));
        Assert.True(router.HasDelayedEvent);

        // Afterwards the seed, the screen and the battle data must be as if no replay had been
        // offered.
        router.PopDelayedMessage(1);

        Assert.False(router.HasDelayedEvent);
        Assert.Equal((0, (int)Enums.ScType.NPCMultyBattlePlay), (Tables.RandomSeed, Tables.CurrentScreen));
        Assert.Null(User.BattleInfo.BattleUserData);
        // The screen is kept in shared state, so it is set back to City for the tests that follow.
        Tables.ScreenChange = (int)Enums.ScType.City;
        Assert.Empty(_popups);
    }
}
