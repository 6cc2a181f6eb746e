/*
 * Tries the card of an enemy camp, the shares of the nations and the popup for a waiting caravan.
 * ShowCard builds the sample colonies, the HUD, the list and the card, sets where the player
 * stands and meets a camp. The tests then raise events of ColonyEventDispatcher and check whether
 * the card stays or goes. Each test that needs a game starts and ends its own, as the shares are
 * plain arithmetic and need none.
 */
namespace Tamberlow.Game.Tests.UI.World;

/// <summary>The samples' fort, seen from the village next door and from its own walls.</summary>
[Collection(RunningGame.Name)]
public sealed class CampTests
{
    const int Village = 9, Fort = 5;

    [Theory]
    [InlineData(Village, true)]
    [InlineData(Fort, false)] // whoever has moved in cannot attack his neighbours there
    public void Only_camps_next_door_can_be_attacked(int standsAt, bool isInReach)
    {
        using var game = GameContent.Start();
        var card = ShowCard(game, standsAt);
        Assert.Equal((isInReach, isInReach), (card._btnAttack.Selected, card._btnBomb.Selected));
    }

    [Fact]
    public void The_card_stays_for_the_next_charge_until_the_camp_has_fallen()
    {
        using var game = GameContent.Start();
        var card = ShowCard(game, Village);
        var events = ColonyEventDispatcher.GetInstance();
        events.OnReciveColonyBombAttackAction(1);
        Assert.Equal((true, true), (card.Object.ActiveSelf, SimpleDescPopup.Instance!.Object.ActiveSelf));
        // The first charge left camps standing, so the card stayed; with the list empty the same
        // event must close it.
        User.Colony.ClearColonyPlayers();
        events.OnReciveColonyBombAttackAction(1);
        Assert.False(card.Object.ActiveSelf);
    }

    [Fact]
    public void The_card_of_a_camp_that_has_moved_on_goes_when_it_is_attacked()
    {
        using var game = GameContent.Start();
        var card = ShowCard(game, Village);
        card._chargePopup.OpenPopup();
        // The copy keeps the camps when the list is cleared, so that one of them can be shown
        // again below.
        var camps = User.Colony.GetColonyPlayers().ToList();
        User.Colony.ClearColonyPlayers();
        ColonyEventDispatcher.GetInstance().OnReciveColonyBattleFailedAction();
        Assert.False(card.Object.ActiveSelf);
        // Shown again, the card must not bring back the charge popup that was open when it closed.
        card.OnShow(camps[0]);
        card.Object.SetActive(true);
        Assert.False(card._chargePopup.Object.ActiveSelf); // it was chosen for the one that has gone
    }

    /// <summary>
    /// Rounding down and giving the missing percent to the largest remainders fits these rows:
    /// 33.5, 32.9 and 33.6 become 33, 32 and 33, and the two missing go to .9 and .6. Of equal
    /// remainders the first wins, as with 13 and 12. No points at all give zeros, and 900,000,000
    /// times a hundred would not fit an int.
    /// </summary>
    [Theory]
    [InlineData(new[] { 0, 0, 0 }, new[] { 0, 0, 0 })]
    [InlineData(new[] { 125, 750, 125 }, new[] { 13, 75, 12 })]
    [InlineData(new[] { 335, 329, 336 }, new[] { 33, 33, 34 })]
    [InlineData(new[] { 900_000_000, 1, 1 }, new[] { 100, 0, 0 })]
    public void What_the_nations_have_won_makes_a_hundred_percent(int[] points, int[] shares) => Assert.Equal(shares, VColonyCountryTab.GetShares(points));

    [Fact]
    public void Whoever_waits_beside_the_road_sees_when_the_carts_have_rested()
    {
        using var game = GameContent.Start();
        Samples.Begin();
        User.Colony._playercolony = new() { MoveRemainTime = 1 };
        ColonyVisitPopup.Ask(Tables.GetColonyCity(Fort)!, () => { }, () => { });
        game.RunFrame();
        var go = game.Find("btnGo").Get<UIButtonBase>()!;
        Assert.False(go.Selected);
        User.Colony.SetPlayerMoveWaitTime(0);
        // The button is renewed by the tick, so the waiting time is set to zero before it.
        TimerController.OnUpdate.Listeners!();
        Assert.True(go.Selected);
    }

    static VColonyListPopup ShowCard(Headless game, int standsAt)
    {
        var colonies = game.Root.Add<ColonySamples>();
        Samples.Begin();
        Prefabs.Create("UI/Hud/Main", game.Root);
        Prefabs.Create("Colony/ColonyList", game.Root);
        Prefabs.Create("UI/Parts/Tooltips", game.Root);
        var card = Prefabs.Create("Popup/VColonyListPopup", game.Root).Get<VColonyListPopup>()!;
        colonies.Look(4);
        // The player's place is set before Meet, because the card decides by it whether the camp
        // is in reach.
        User.Colony.SetPlayerEColonyCityID(standsAt);
        colonies.Meet(1);
        return card;
    }
}
