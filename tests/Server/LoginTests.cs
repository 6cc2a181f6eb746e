/*
 * Follows a player from the first sign-in to the open game. Requests to the login server open an
 * account and create its character, which then holds the session key with which ConnectAsync or
 * EnterAsync reaches the game server. SignInAsync does the first half for the tests that start
 * from a finished character. All tests of the class share one server, so accounts and names that
 * one test has taken stay taken for the next.
 */
using System.Text;

namespace Tamberlow.Server.Tests;

public sealed class LoginTests(TestServer test) : IClassFixture<TestServer>
{
    /// <summary>
    /// These are the results of the login server. Taken is also the answer to a name that is not
    /// allowed at all.
    /// </summary>
    const int Success = 1, Taken = 2, ChannelWrong = 3, NoCharacter = 5, KeyWrong = 10, TokenWrong = 12;

    BareGame NewGame(string account, string key = "a secret") => new(test.Server.Addresses, account, key);

    /// <summary>
    /// The first sign-in with an unknown account creates it. The character gets the same name as
    /// the account, so that name must still be free on the server.
    /// </summary>
    async Task<BareGame> SignInAsync(string name)
    {
        var game = NewGame(name);
        Assert.Equal(Success, await game.SignInAsync());
        Assert.Equal(Success, await game.CreateAsync(name));
        return game;
    }

    [Fact]
    public async Task An_account_opens_only_with_its_own_key()
    {
        await using var livia = await SignInAsync("Livia");
        Assert.Equal(KeyWrong, await NewGame("Livia", "another").SignInAsync());
        Assert.Equal(Success, await NewGame("Livia").SignInAsync());
    }

    [Fact]
    public async Task Windows_that_sign_in_for_the_first_time_at_once_share_an_account() =>
        Assert.All(await Task.WhenAll(Enumerable.Range(0, 4).Select(_ => NewGame("Gemina").SignInAsync())), result => Assert.Equal(Success, result));

    /// <summary>
    /// This game has not signed in and so has no token. That is noticed before the uid or the nick
    /// in the request counts for anything.
    /// </summary>
    [Theory]
    [InlineData(3, TokenWrong)]
    [InlineData(5, TokenWrong)]
    public async Task Nothing_is_answered_without_a_token(int command, int result) =>
        Assert.Equal(result, (int)(await NewGame("Nobody").PostAsync(command, new { cidx = 1, uid = 1, htype = 1, nick = "Nobody" }))["result"]!);

    /// <summary>
    /// The rows go from an empty body over wrong shapes and an unknown command to fields of the
    /// wrong type. The last is well-formed JSON, but half a surrogate pair is no valid text.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("null")]
    [InlineData("[1]")]
    [InlineData("""{"game":1,"cmd":1}""")]
    [InlineData("""{"game":1,"cmd":1,"payload":[]}""")]
    [InlineData("""{"game":1,"cmd":99,"payload":{}}""")]
    [InlineData("""{"game":1,"cmd":1,"payload":{"gb_id":{},"key":7}}""")]
    [InlineData("""{"game":1,"cmd":1,"payload":{"gb_id":"\ud800","key":"k"}}""")]
    public async Task What_is_no_request_is_refused_with_a_reason(string body)
    {
        SharedSecret.Learn(test.Server.Addresses);
        using var answer = await BareGame.Http.PostAsync(test.Server.Addresses.LoginServer, new StringContent(body));
        Assert.Equal(System.Net.HttpStatusCode.BadRequest, answer.StatusCode);
        Assert.NotEmpty(await answer.Content.ReadAsStringAsync());
    }

    [Fact]
    public async Task A_command_before_the_login_ends_the_connection()
    {
        await using var game = await SignInAsync("Hasto");
        await game.OpenAsync();
        // Before the login the server closes the connection without an answer. After ConnectAsync
        // the same command gets a proper refusal, because the player has not entered yet.
        await game.SendAsync("Player.HOME");
        await Assert.ThrowsAsync<IOException>(() => game.HearAsync("PLAYER_HOME"));
        await game.ConnectAsync();
        Assert.Equal(Refusal.General, await game.BeRefusedAsync("Player.HOME"));
    }

    [Fact]
    public async Task A_character_has_a_name_of_its_own_and_is_the_only_one()
    {
        await using var first = await SignInAsync("Sabra");
        await using var second = NewGame("somebody");
        await second.SignInAsync();
        // The token is good here, so the answer is about the missing character.
        Assert.Equal(NoCharacter, (int)(await second.PostAsync(3, new { cidx = 1, uid = 0 }))["result"]!);
        // Names that differ only in capitals are the same name. One letter, a line break, an
        // invisible space and no name at all are turned down too, and none of these tries uses up
        // the account's one character.
        Assert.Equal(Taken, await second.CreateAsync("sabra"));
        Assert.Equal(Taken, await second.CreateAsync("x"));
        Assert.Equal(Taken, await second.CreateAsync("Sab\nra"));
        Assert.Equal(Taken, await second.CreateAsync("Sab\u200bra"));
        Assert.Equal(Taken, await second.CreateAsync(null));
        Assert.Equal(Success, await second.CreateAsync("Perrin"));
        Assert.Equal(ChannelWrong, await second.CreateAsync("Perrin II"));
    }

    [Fact]
    public async Task A_session_key_that_is_wrong_stolen_or_used_opens_nothing()
    {
        await using var owner = await SignInAsync("Nerio");
        await using var thief = await SignInAsync("Vorro");
        var key = (string)owner.Character["sKey"]!;

        Assert.Contains("session key", await owner.ConnectAsync(sessionKey: "guessed"));
        // The key is real and unused but belongs to another account. The failed tries do not spend
        // it: the owner can still enter, and only after that is it used up.
        Assert.Contains("session key", await thief.ConnectAsync(sessionKey: key));
        Assert.Contains("channel", await owner.ConnectAsync(channelKey: "guessed"));
        Assert.Contains("tables", await owner.ConnectAsync(wrongBy: 1));
        await owner.EnterAsync();
        Assert.Contains("used up", await owner.ConnectAsync(sessionKey: key));
    }

    [Fact]
    public async Task Whoever_enters_again_ends_the_first_session()
    {
        await using var first = await SignInAsync("Talvo");
        await first.EnterAsync();
        await using var second = NewGame("Talvo");
        await second.SignInAsync();
        await second.EnterAsync();
        // The first connection is told why it ends, and the second goes on working.
        Assert.Equal(MessageKind.Goodbye, (await first.HearAsync(LossReason.Kick)).Kind);
        await second.AskAsync("PLAYER_PING", "Player.PING");
    }

    [Fact]
    public async Task No_secret_is_written_down()
    {
        await using var game = NewGame("Verina", "correct horse");
        await game.SignInAsync();
        await game.CreateAsync("Verina");
        var key = (string)game.Character["sKey"]!;
        await game.EnterAsync();

        var files = test.ReadFiles().AsSpan();
        // The name must be found first. It proves that the files do hold this player, without
        // which finding no secret would mean nothing.
        Assert.True(files.IndexOf(Encoding.UTF8.GetBytes("Verina")) > 0);
        // The secrets are the account's key, the session key, the token and the MD5 hash of the
        // session key, each searched for as UTF-8 bytes.
        foreach (var secret in (string[])["correct horse", key, game.Token, Core.CommonUtil.GetMD5Hash(key)])
            Assert.Equal(-1, files.IndexOf(Encoding.UTF8.GetBytes(secret)));
    }
}
