/*
 * Keeps harbour windows open while members, funds, levels or the remaining time change, and checks
 * that they follow. HarbourSamples sets up the harbour and opens the lobby, and the tests then
 * write to the shared User data or hand in server replies. PassSecond makes the windows look at
 * the new data; where a message opens or closes, a short Run follows before the assertion.
 */
namespace Tamberlow.Game.Tests.UI;

/// <summary>Harbour pages that stay open while something changes.</summary>
[Collection(RunningGame.Name)]
public sealed class HarbourTests : IDisposable
{
    readonly Headless _game = GameContent.Start("city");
    readonly HarbourSamples _harbours;

    public HarbourTests() => _harbours = _game.Root.Add<HarbourSamples>();

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Calls the listeners of the second timer directly, so the windows update without a second of
    /// game time. Somebody must be listening, or the call fails.
    /// </summary>
    static void PassSecond() => TimerController.OnUpdate.Listeners!();

    [Fact]
    public void Whoever_waits_at_a_harbour_sees_members_come_and_pay()
    {
        var window = _game.Show("Popup/VPortPopup").Get<VPortPopup>()!;
        var harbour = Tables.GetHarbor(5)!;
        window.Object.Add<HarbourSamples>().Meet("5 3 14 0 2");
        // One member too few and an empty fund: the button is hidden.
        User.Guild.GetPlayerGuild()!.MemberCount = harbour.RequiredKorvantMember - 1;
        User.Guild.UpdateFund(0);
        PassSecond();
        Assert.False(window.btnApplyPortWar.Object.ActiveSelf);
        User.Guild.GetPlayerGuild()!.MemberCount++;
        // Member count and fund now match the demands exactly, so both limits include the value
        // itself.
        User.Guild.UpdateFund(harbour.BattleCostCoin);
        PassSecond();
        Assert.Equal((true, true), (window.btnApplyPortWar.Object.ActiveSelf, window.btnApplyPortWar.Selected));
    }

    [Fact]
    public void Strength_costs_on_the_quay_what_it_says_and_nobody_buys_as_much_again_unasked()
    {
        _harbours.Gather(300);
        _game.Run(0.1);
        var lobby = _game.Root.GetBelow<VHarborBattleLobby>()!;
        var harbour = User.Harbor.GetPortData().EHarbor!;
        // The price is the level times the cost in the table. The level rises while the lobby is
        // open, so the button must work it out again.
        User.Player.UpdateLevel(User.Player.GetLevel() + 1, 0);
        PassSecond();
        Assert.Equal(CommonUtil.ConvNumToStr(User.Player.GetLevel() * harbour.BuffCostExplotPN), lobby.btnUseexploit.Text);

        PointerListener.Of(lobby.btnKorvantfund.Object).Click();
        // Five are chosen and bought. When the popup opens again the count must be back at 1, with
        // the price of one.
        lobby._counter.SetCount(5);
        PointerListener.Of(lobby.KorvantFundPopupConfirm.Object).Click();
        PointerListener.Of(lobby.btnKorvantfund.Object).Click();
        Assert.Equal((1, CommonUtil.ConvNumToStrOnlyComma(harbour.BuffCostGuildFund)), (lobby._counter.count, lobby.KorvantFundPopupCost.Text));
        // The popup was open with a price the guild could pay; with an empty fund it must close at
        // the next second.
        User.Guild.UpdateFund(0); // for something else
        PassSecond();
        Assert.False(lobby.KorvantFundPopup.ActiveSelf);
    }

    [Fact]
    public void Nobody_is_asked_in_the_last_moment_whether_he_leaves()
    {
        _harbours.Gather(31);
        _game.Run(0.1);
        _game.Root.GetBelow<VHarborBattleLobby>()!.OnBack();
        _game.Run(0.1);
        Assert.True(_game.IsShown("VMMsgPopup"));
        // With 31 seconds left the question was still asked; at 30 it must go by itself.
        User.Harbor.remaintime = 30;
        PassSecond();
        _game.Run(0.1);
        Assert.False(_game.IsShown("VMMsgPopup"));
    }

    [Fact]
    public void Nobody_is_called_to_a_fight_that_is_over()
    {
        var replies = SMReceiveManager.GetInstance().netReciveHarbor;
        // The harbour is opened first and the call to it comes after, so that the message concerns
        // a fight that is going on.
        replies.ScHarborOpen(new() { { "H2", 1.0 } });
        replies.ScHarborOpen_MSG(new HarbourCall { Begins = 1, Harbour = 2, Guild = 1, Name = "Tide Runners" });
        PassSecond();
        _game.Run(0.1);
        Assert.True(_game.IsShown("VMMsgPopup"));
        // The harbour that was called to closes, and the message must go without an answer.
        replies.ScHarborClose(new HarbourClosed { Harbour = 2 });
        PassSecond();
        _game.Run(0.1);
        Assert.False(_game.IsShown("VMMsgPopup"));
    }
}
