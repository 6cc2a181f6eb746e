/*
 * Buys the season pass, takes the pass rewards, spins the wheel once and collects the gifts of two
 * days. The steps share _game and the player's purse, and run in the order the test gives them:
 * the pass has to be bought before its rewards can be taken. Each ends with city.Enter(), so that
 * the next one can start from the city's buttons.
 */
namespace Tamberlow.Journeys.Tests;

// The season pass, the wheel and the gifts of the morning.
public sealed partial class MarketStreetJourney
{
    void BuyAPass()
    {
        city.Tap("VBtnPass");
        _game.Tap("Guild/Offer/Price");
        city.Tap("Answers/Okbtn");
        // The purse held 500 gold before, so the pass has cost 300.
        Assert.Equal((true, 200), (User.Player.korvantPass, User.Player.GetPoint()));
        Assert.False(_game.IsShown("Guild/Offer/Price"));
        city.Enter();
    }

    /// <summary>One press takes all that is reached; what was taken cannot be pressed again.</summary>
    void TakeFromThePasses()
    {
        city.Tap("VBtnPass");
        city.Tap("AdsFree0/btnBattlePassReward1");
        city.Enter();
        city.Tap("VBtnPass");
        city.Tap("AdsFree0/btnBattlePassReward1");
        city.Tap("AdsFree1/btnBattlePassReward2");
        Assert.Equal((2, 2, 0), (User.Player.freePassRewarded, User.Player.korvantPassRewarded, User.Player.p2ePassRewarded));
        // Three presses, but one request: the second and third reached buttons whose reward was
        // already taken.
        Assert.Single(city.Requests, "SPass.REWARD");
        city.Enter();
    }

    void Spin()
    {
        var turns = User.Player.GetOffering();
        city.Tap("VBtnRoulette");
        city.Tap("BtnFree");
        _game.Back(); // the wheel turns still
        Assert.True(RoulettePopup.IsOpen);
        // The button comes back when the wheel has stopped, and only then is the number of turns
        // compared.
        _game.Await(() => RoulettePopup.GetInstance()!.btnFreeSpin.isEnabled);
        Assert.Equal(turns - 1, User.Player.GetOffering());
        city.Enter();
    }

    void ComeOnTwoMornings()
    {
        city.Tap("VBtnAttendance");
        Assert.True(_game.IsShown("Day1/Gift/icon_claimed"));
        Assert.False(_game.IsShown("VBtnAttendance")); // until tomorrow
        city.Enter();
        city.Pass(TimeSpan.FromDays(1));
        _game.Await(() => _game.IsShown("VBtnAttendance"));
        city.Tap("VBtnAttendance");
        Assert.True(_game.IsShown("Day2/Gift/icon_claimed"));
        city.Enter();
    }
}
