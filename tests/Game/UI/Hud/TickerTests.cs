/*
 * Feeds the news band and reads back what it shows while simulated time runs. Tests show a fresh
 * ticker with ShowTicker first, then send news either straight to ShowMessage or, through
 * Announce, by the dispatcher's chat action, and advance the clock with Game.Run. Waits within a
 * test add up, so a change to the band's durations shifts the checks that follow.
 */
namespace Tamberlow.Game.Tests.UI.Hud;

/// <summary>The band on which news runs through the view.</summary>
public sealed class TickerTests : HudGame
{
    VUIScreenMessage ShowTicker() => Game.Show("UI/Hud/Ticker").Get<VUIScreenMessage>()!;

    static void Announce(string text, int channel = 1, int kind = ChatKind.GameMasterNotice) =>
        NetworkEventDispatcher.GetInstance().ScReceiveChatMsgAction(new VoUdChatMsg { ChatType = channel, IsSystem = kind, ChatMsg = [text] });

    [Theory]
    [InlineData(true, "the isles are open")]
    [InlineData(false, "a city has fallen")]
    public void What_is_over_when_its_turn_comes_is_not_announced(bool isTrue, string told)
    {
        var ticker = ShowTicker();
        ticker.ShowMessage(true, new VoUdChatMsg { ShowingMsg = "a city has fallen" });
        // The condition travels as a delegate with the second message. True lets it replace the
        // first within three seconds; false skips it, and the first text stays in the label.
        ticker.ShowMessage(true, new VoUdChatMsg { ShowingMsg = "the isles are open" }, () => isTrue);
        Game.Run(3);
        Assert.Equal(told, ticker.MainMessage.Text);
    }

    [Fact]
    public void Announcements_wait_for_each_other_and_small_news_gives_way()
    {
        var ticker = ShowTicker();
        Announce("one");
        Announce("two");
        Announce("just talk", kind: ChatKind.PlayerMessage);
        Game.Run(1);
        Assert.EndsWith("one", ticker.MainMessage.Text, StringComparison.Ordinal);
        Game.Run(1);
        Assert.EndsWith("two", ticker.MainMessage.Text, StringComparison.Ordinal);
        // Small news goes to SubMessage, which stays transparent while the main band is busy. The
        // same news shows at once after 11.5 seconds, when the main band is free.
        Announce("0", channel: 5, kind: 16);
        Assert.Equal(0, ticker.SubMessage.Alpha);
        Game.Run(11.5);
        Assert.Equal(0, ticker.MainMessage.Alpha);
        Announce("0", channel: 5, kind: 16);
        Assert.Equal(1, ticker.SubMessage.Alpha);
    }

    [Fact]
    public void A_battle_keeps_announcements_back()
    {
        var ticker = ShowTicker();
        Announce("before the battle");
        Announce("while it begins");
        Game.Run(0.1);
        Tables.ScreenChange = (int)ScType.SingleBattlePlay;
        Assert.Equal(0, ticker.MainMessage.Alpha);
        // The announcement already under way does not come back after the battle, but the two that
        // still wait do, in the order they came.
        Announce("after the battle");
        Game.Run(5);
        Assert.Equal(0, ticker.MainMessage.Alpha);
        Tables.ScreenChange = (int)ScType.City;
        Game.Run(1);
        Assert.EndsWith("while it begins", ticker.MainMessage.Text, StringComparison.Ordinal);
        Game.Run(1);
        Assert.EndsWith("after the battle", ticker.MainMessage.Text, StringComparison.Ordinal);

        Tables.ScreenChange = (int)ScType.HarborBattleWaitting;
        Game.RunFrame();
        Assert.False(ticker.MainMessage.Object.ActiveSelf); // it would cover how strong both sides are
        Tables.ScreenChange = (int)ScType.City;
        Game.RunFrame();
        Assert.True(ticker.MainMessage.Object.ActiveSelf);
    }

    [Fact]
    public void A_window_keeps_announcements_back_and_those_that_it_has_covered_begin_again()
    {
        var ticker = ShowTicker();
        var window = Game.Show("Popup/VSummaryPopup").Get<BasePopup>()!;
        Announce("after the window");
        Game.Run(2);
        Assert.Equal(0, ticker.MainMessage.Alpha);
        window.ClosePopup(false);
        Game.Run(1);
        Assert.EndsWith("after the window", ticker.MainMessage.Text, StringComparison.Ordinal);

        window = Game.Show("Popup/VSummaryPopup").Get<BasePopup>()!;
        // More than a full showing passes under the window. Had that time counted, nothing would
        // be left to show after closing.
        Game.Run(11.5);
        Assert.False(ticker.MainBG.Object.ActiveSelf);
        window.ClosePopup(false);
        Game.Run(1);
        Assert.Equal((true, 1), (ticker.MainBG.Object.ActiveSelf, ticker.MainBG.Alpha)); // nobody has read it yet
        Game.Run(10);
        Assert.Equal(0, ticker.MainBG.Alpha);
    }
}
