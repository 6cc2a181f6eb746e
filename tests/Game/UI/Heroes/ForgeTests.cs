/*
 * Follows the forge tab and its popups while something changes beside them: the pass, the
 * cooldown, the daily count or the level of a piece. Each case opens the window first or keeps it
 * open, changes the user data, and then raises the matching event or runs the timer's listeners.
 * The same widgets are read before and after, so a window that does not listen fails.
 */
namespace Tamberlow.Game.Tests.UI.Heroes;

/// <summary>The page on which the smith makes equipment better.</summary>
public sealed class ForgeTests : HeroPages
{
    EquipmentEnhanceTab OpenForge() => Open<EquipmentEnhanceTab>(BuildingIdx.Armory, "UI_GENERAL_ENHANCE");

    /// <summary>The server tells whether the player has the pass with which every blow holds.</summary>
    static void TellPass(bool isValid)
    {
        // The flag is set before the event, because listeners look at it when they are called.
        User.Player.korvantPass = isValid;
        NetworkEventDispatcher.GetInstance().ScSeasonPassUpdateAction();
    }

    [Fact]
    public void A_pass_that_is_bought_beside_the_forge_makes_blows_sure()
    {
        var sureness = OpenForge().checkGuaranteedEnhance;
        Assert.False(sureness.Enabled);
        TellPass(true);
        Assert.True(sureness.Enabled);
    }

    [Fact]
    public void A_smith_whose_pass_is_over_is_sure_no_more()
    {
        // The pass has to come first, since the box for sure blows is disabled without it.
        TellPass(true);
        var forge = OpenForge();
        forge.checkGuaranteedEnhance.IsChecked = true;
        var blows = ConfirmEnhancePopup.Open(User.Item.GetPartsItem()[0], isSure: true);
        Assert.Equal(["100%", "100%"], Chances());
        TellPass(false);
        Assert.False(forge.checkGuaranteedEnhance.IsChecked);
        Assert.DoesNotContain("100%", Chances());

        // Reads both labels anew at each call, so the page and the popup are compared as they
        // stand at that moment.
        string[] Chances() => [forge.lbEnhanceProbability.Text, blows.lbEnhanceProbability.Text];
    }

    [Fact]
    public void The_smith_goes_on_when_the_forge_has_cooled_by_itself()
    {
        OpenForge();
        // While the forge cools, the button that resets the cooldown takes the place of the one
        // that strikes, and the price is hidden. Clearing the list and raising the event must turn
        // all three round.
        User.WaittingTime.AddWaittingTime(new() { OwnerWaittingTimeID = 9, EWaittingTimeTypeID = (int)WaittingTimeType.Strength, RemainTime = 5, IsWait = 1 });
        var popup = ConfirmEnhancePopup.Open(User.Item.GetPartsItem()[0], isSure: false);
        Assert.Equal((false, true, false),
            (popup.btnEnhance.Object.ActiveSelf, popup.btnResetCooldown.Object.ActiveSelf, popup.costNormalEnhance.Object.ActiveSelf));
        User.WaittingTime._listwaittingtime.Clear();
        NetworkEventDispatcher.GetInstance().ScWaittingTimeInitAction([]);
        Assert.Equal((true, false, true),
            (popup.btnEnhance.Object.ActiveSelf, popup.btnResetCooldown.Object.ActiveSelf, popup.costNormalEnhance.Object.ActiveSelf));
    }

    [Fact]
    public void A_forge_that_cools_bears_more_blows()
    {
        OpenForge();
        User.WaittingTime.AddWaittingTime(new()
        {
            OwnerWaittingTimeID = 9, EWaittingTimeTypeID = (int)WaittingTimeType.Strength, RemainTime = Tables.GetWorldConfig().ReinforcmentTime - 30,
        });
        // The piece needs room for at least two levels below the refinery's, or that room and not
        // the cooldown would hold the limit at 1.
        var piece = User.Item.GetPartsItem().Find(item => item.Level + 1 < User.Building.GetRefineryBuildingLevel())!;
        var blows = ConfirmEnhancePopup.Open(piece, isSure: false).inputCountEnhance;
        Assert.Equal(1, blows.GetLimit());
        // At first the remaining time is 30 short of ReinforcmentTime, which leaves one blow.
        // Taking off 60 makes it 90 short, and a second blow fits. The listeners are called by
        // hand instead of waiting for the timer.
        User.WaittingTime._listwaittingtime[0].RemainTime -= 60;
        TimerController.OnUpdate.Listeners!();
        Assert.Equal(2, blows.GetLimit());
    }

    [Fact]
    public void Other_strengths_cost_as_little_in_the_morning_as_the_window_says()
    {
        var piece = User.Item.GetPartsItem()[0];
        // The popup opens with five resets counted, so its first price belongs to them. The new
        // day must bring it to the price in row 0.
        User.Player.UpdateItemResetCount(5);
        var price = ConfirmAbilityAdjustPopup.Open(piece, piece.Part!).costAdjustAbility;
        User.ResetDailyData();
        NetworkEventDispatcher.GetInstance().DailyResetAction();
        Assert.Equal($"{Tables.GetSpendData(0)!.ResetAddAbilityPrice}", price.Text);
    }

    [Fact]
    public void A_piece_that_can_take_no_more_makes_room_on_the_anvil_for_the_next()
    {
        using var texts = new KeyTexts("UI_FORGE_AGAIN", "UI_FORGE_NEXT");
        OpenForge();
        var piece = User.Item.GetPartsItem().Find(EquipmentEnhanceTab.CanBeEnhanced)!;
        var popup = ConfirmEnhancePopup.Open(piece, isSure: false);
        NetworkEventDispatcher.GetInstance().ScItemUpgradeAction(0, 0);
        Assert.Equal("UI_FORGE_AGAIN", popup.btnBack.Text);

        // At the refinery's level the piece can rise no further, so the same button now offers the
        // next one. The check after the tap tells pieces apart by level, so the next piece must
        // have another level than this one.
        piece.Level = User.Building.GetRefineryBuildingLevel();
        NetworkEventDispatcher.GetInstance().ScItemUpgradeAction(0, 1);
        Assert.Equal("UI_FORGE_NEXT", popup.btnBack.Text);
        Game.Tap("btnBack");
        Assert.NotEqual($"+{piece.Level}", popup._lbItemLevel.Text);
        Assert.True(popup.inputCountEnhance.count > 0);
    }
}
