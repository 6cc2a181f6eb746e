/*
 * Plays the game's connection against a server that the test holds in its hands, from the zone
 * login to the loss of the line. The tests go through LogInAsync, then either read the commands
 * that arrive at Server or write messages for the game to receive. What the player would notice is
 * judged by Overlays, Popups and Scene. The game handles messages in its own time, so a test waits
 * with Until before it looks.
 */
namespace Tamberlow.Game.Tests.Net;

public sealed class SmartFoxConnectionTests : GameSession
{
    [Fact]
    public async Task The_zone_login_is_followed_by_the_players()
    {
        var zone = (await LogInAsync()).GetObject("data");
        var player = await Server.ReadAsync(MessageKind.Command);

        // The player's number travels twice in different types, here as the long 12 and in the
        // player login as the double 12.0, and a typed read of another type throws.
        Assert.Equal(("channel key", 17, 12L), (zone.GetText("chkey"), zone.GetInt("sval"), zone.GetLong("opid")));
        Assert.Equal(("Player.LOGIN", 12.0, "d41d8cd98f00b204e9800998ecf8427e", "pid", 0),
            (player.Name, player.Body.GetDouble("PlayerID"), player.Body.GetText("PlayerPW"), player.Body.GetText("pid"), player.Body.GetInt("fu")));
        Assert.False(player.Body.Has("fopid"));
        Assert.Equal(1, Overlays);
    }

    [Fact]
    public async Task After_a_minute_without_a_request_the_game_gives_a_sign_of_life()
    {
        await LogInAsync();
        Game.Time.Advance(TimeSpan.FromSeconds(50));
        Game.RunFrame();
        // This request starts the minute anew. After the next step 100 seconds have passed since
        // the login but 50 since the request, so no sign is due until the third step makes it 70.
        SMSendManager.GetInstance().RequestMarketInfo();
        Game.Time.Advance(TimeSpan.FromSeconds(50));
        Game.RunFrame();
        Game.Time.Advance(TimeSpan.FromSeconds(20));
        Game.RunFrame();
        // A second frame at the same instant must not send another PING; it would be read below in
        // the place of Player.TAXINFO.
        Game.RunFrame();
        SMSendManager.GetInstance().RequestTaxInfo();

        foreach (var command in (string[])["Player.LOGIN", "Market.INFO", "Player.PING", "Player.TAXINFO"])
            Assert.Equal(command, (await Server.ReadAsync(MessageKind.Command)).Name);
    }

    /// <summary>News may come between, and the answer to what the game asks by itself. Whoever could press again would pay twice.</summary>
    [Fact]
    public async Task Only_its_own_answer_ends_the_wait_for_a_command()
    {
        var closings = 0;
        void Count(bool all) => closings++;
        NetworkEventDispatcher.GetInstance().LoadingCloseEvent.Add(Count);
        await LogInAsync();
        SMSendManager.GetInstance().SendPlayer.CsServerTime();
        SMSendManager.GetInstance().RequestMarketInfo();
        // Closings up to here belong to the login and the requests, so the count starts again. The
        // numbers in the table are running totals: the first PLAYER_COIN makes 1, the news and the
        // second PLAYER_COIN leave it, and PLAYER_FOOD as a command makes 2.
        closings = 0;
        (MessageKind Kind, string Name, int Closings)[] answers =
            [
                (MessageKind.Command, "PLAYER_COIN", 1), (MessageKind.News, "PLAYER_FOOD", 1),
                (MessageKind.Command, "PLAYER_COIN", 1), (MessageKind.Command, "PLAYER_FOOD", 2),
            ];
        foreach (var (kind, name, expected) in answers)
        {
            await Server.Messages.WriteAsync(new(kind, name, new() { { "P1", 1 } }));
            // Neighbouring rows have different names, so what the row before left in cmd cannot
            // end this wait.
            await Until(() => SMReceiveManager.GetInstance().cmd == name);
            Assert.Equal(expected, closings);
        }
        NetworkEventDispatcher.GetInstance().LoadingCloseEvent.Remove(Count);
    }

    [Theory]
    [InlineData(MessageKind.Goodbye, LossReason.Kick)]
    [InlineData(MessageKind.Goodbye, LossReason.Idle)]
    [InlineData(MessageKind.Command, null)]
    public async Task However_the_connection_ends_the_player_hears_of_it_at_the_login(MessageKind kind, string? reason)
    {
        await LogInAsync();
        // Without a reason the line is cut with no goodbye, and the player must end up in the same
        // place.
        if (reason is not null)
            await Server.Messages.WriteAsync(new(kind, reason, []));
        Server.HangUp();
        await Until(() => Popups.Count > 0);

        Assert.Equal(["0"], Popups);
        Assert.Equal(("Login", (int)Enums.ScType.Login), (Scene.Name, Tables.ScreenChange));
        // Set to zero so that the next line tests the request alone: with no connection it must
        // not open an overlay that no answer would close.
        Overlays = 0;
        SMSendManager.GetInstance().RequestMarketInfo();
        Assert.Equal(0, Overlays);
    }

    [Fact]
    public async Task A_refused_login_ends_at_the_login()
    {
        Connection.ConnectGameServer();
        await Server.AcceptAsync();
        // The server answers in place of LogInAsync, which would wait for a login that never
        // succeeds.
        await Server.Messages.WriteAsync(new(MessageKind.Refused, "", new() { { "message", "wrong key" }, { "code", 1002 } }));
        await Until(() => Popups.Count > 0);

        Assert.False(Connection.isLoggedIn || SmartFoxConnection.IsInitialized);
    }

    [Fact]
    public async Task A_character_without_a_name_cannot_enter()
    {
        User.LoginUserNickName = "";
        // The wait is for the popup, as this login is not completed.
        await LogInAsync(() => Popups.Count > 0);

        Assert.Equal(["0 ok"], Popups);
        Assert.False(Connection.isLoggedIn);
    }
}
