/*
 * Follows a FirstReply from the first question to the answer, through a wait, an error and a
 * second try. The constructor shows a template with the reply and one label as its content, and
 * asks at once, so _asked is 1 when a test begins. The tests then let time pass or call Show, and
 * compare the texts in view through Shown.
 */
namespace Tamberlow.Game.Tests.UI;

[Collection(RunningGame.Name)]
public sealed class FirstReplyTests : IDisposable
{
    readonly Headless _game = GameContent.Start();
    readonly FirstReply _reply;
    int _asked;

    /// <summary>
    /// The template is added once for the class and is not taken back, so the tests share it.
    /// </summary>
    static FirstReplyTests()
    {
        GameContent.Open();
        GameContent.AddTemplate("Test/Ships", """
            <Object>
              <Include Template="UI/Parts/FirstReply" Name="Reply" Content="@Ships" Empty="UI_NO_SHIPS" />
              <Label Name="Ships" Text="Argo" />
            </Object>
            """);
    }

    public FirstReplyTests()
    {
        _reply = _game.Show("Test/Ships").GetBelow<FirstReply>()!;
        _reply.Ask(() => _asked++);
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// A label without text is listed by the name of its object, so an empty result means that no
    /// label was found.
    /// </summary>
    string Shown => string.Join(' ', _game.Root.GetAllBelow<Label>().Select(label => label.Text.Length > 0 ? label.Text : label.Object.Name));

    [Fact]
    public void A_quick_reply_is_shown_without_a_hint_and_stays_while_more_is_asked()
    {
        _game.Run(0.2);
        Assert.Equal("", Shown);
        _reply.Show(isThereAnything: true);
        _reply.Ask(() => _asked++);
        // The second question is still open for these 20 seconds, yet neither a hint nor an offer
        // to ask again may replace what is shown.
        _game.Run(20);
        Assert.Equal(("Argo", 2), (Shown, _asked));
        _reply.Show(isThereAnything: false);
        Assert.Equal("UI_NO_SHIPS", Shown);
    }

    [Fact]
    public void Who_waits_long_reads_why_and_can_ask_again()
    {
        _game.Run(1);
        Assert.Equal("UI_GENERAL_LOADING", Shown);
        PopupEventDispatcher.GetInstance().OpenErrorPopupEventAction("ERROR_1", 0, "The harbour is closed.", "", null);
        Assert.Equal("The harbour is closed. UI_GENERAL_ASK_AGAIN", Shown);
        _game.Tap("Again");
        Assert.Equal(("", 2), (Shown, _asked));
        // The second question gets no answer at all, and after this wait the offer to ask again
        // must come back without an error.
        _game.Run(15.2);
        Assert.True(_game.IsShown("Again"));
        _reply.Show(isThereAnything: true);
        Assert.Equal("Argo", Shown);
    }
}
