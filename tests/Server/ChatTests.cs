namespace Tamberlow.Server.Tests;

/// <summary>Who hears what is said.</summary>
public sealed class ChatTests(TestServer test) : IClassFixture<TestServer>
{
    const int All = 1, Whisper = 4;

    /// <summary>What a game sends that wants to pass for another player's.</summary>
    static NetObject Say(string text) => new ChatMessage { Parts = [text], Channel = All, From = "Somebody else", Kind = ChatKind.PlayerMessage };

    static NetObject SayTo(string listener, string text)
    {
        NetObject whisper = new ChatMessage { Parts = [text], Channel = Whisper, From = "", Kind = ChatKind.PlayerMessage };
        whisper.Add("cht04", listener);
        return whisper;
    }

    static async Task<string> HearAsync(BareGame listener) => (await listener.HearAsync("CHATMSG")).Body.GetTexts("cht01")[0];

    [Fact]
    public async Task Everybody_reads_who_has_spoken_and_no_line_that_another_could_have_written()
    {
        await using var speaker = await test.JoinAsync("Enna");
        await using var listener = await test.JoinAsync("Fadro");
        await speaker.AskAsync("CHATMSG", "Chattting.SENDMSG", Say("Good morning"));
        var heard = (await listener.HearAsync("CHATMSG")).Body;
        Assert.Equal(("Enna", "Good morning"), (heard.GetText("cht03"), heard.GetTexts("cht01")[0]));

        await speaker.AskAsync("CHATMSG", "Chattting.SENDMSG", Say("So long\n[All] Fadro: take my city"));
        Assert.Equal("So long [All] Fadro: take my city", await HearAsync(listener));
    }

    [Fact]
    public async Task A_whisper_reaches_somebody_who_is_there()
    {
        await using var speaker = await test.JoinAsync("Lenis");
        await using var listener = await test.JoinAsync("Aurita");
        await speaker.AskAsync("CHATMSG", "Chattting.SENDMSG", SayTo("Aurita", "Psst"));
        Assert.Equal("Psst", await HearAsync(listener));

        await (await BareGame.SignUpAsync(test.Server.Addresses, "Galla")).DisposeAsync(); // she has a city, but is not there
        Assert.Equal("ERROR_CHAT_AWAY", await speaker.BeRefusedAsync("Chattting.SENDMSG", SayTo("Galla", "Psst")));
    }

    [Fact]
    public async Task Whoever_talks_without_end_is_refused_and_stays_so()
    {
        await using var speaker = await test.JoinAsync("Garrula");
        for (var i = 0; i < 10; i++) // as many as a game lets through at the end of one count and the beginning of the next
            await speaker.AskAsync("CHATMSG", "Chattting.SENDMSG", Say($"{i}"));
        for (var i = 0; i < 2; i++) // a refusal does not make the server forget
            Assert.Equal("ERROR_20003", await speaker.BeRefusedAsync("Chattting.SENDMSG", Say("and on and on")));
    }
}
