/*
 * Drives the mine popup inside a headless game: a test picks a mine by its button, taps activate,
 * deactivate or collect, then reads the labels and button states. The constructor starts the game,
 * shows the popup with sample mines and runs one frame before it fetches the component; Dispose
 * ends the game after each test.
 */
namespace Tamberlow.Game.Tests.UI;

/// <summary>The mines of the wallet, whose popup nothing opens yet.</summary>
[Collection(RunningGame.Name)]
public sealed class MineTests : IDisposable
{
    readonly Headless _game = GameContent.Start();
    readonly NFTMinePopup _popup;

    public MineTests()
    {
        var mines = _game.Show("Popup/NFTMinePopup").Add<SummerSamples>();
        mines.Mines();
        _game.RunFrame();
        _popup = mines.Object.Get<NFTMinePopup>()!;
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Mines count from 1 and the buttons from 0, so Choose(6) clicks the button at index 5.
    /// </summary>
    void Choose(int mine) => _popup.OnClickEvent(_popup.dragList.GetButtons()[mine - 1].Object);

    [Fact]
    public void Two_mines_work_at_a_time()
    {
        foreach (var mine in (int[])[1, 2])
        {
            Choose(mine);
            _game.Tap("btnActivate");
        }
        var refused = 0;
        PopupEventDispatcher.OpenMsgPopupEventDelegate listener = (_, _, _, _, _, _) => refused++;
        PopupEventDispatcher.GetInstance().OpenMsgPopupEvent.Add(listener);
        // With mines 1 and 2 at work, the third activation must raise exactly one message and
        // leave the label at 2/2.
        Choose(6);
        _game.Tap("btnActivate");
        PopupEventDispatcher.GetInstance().OpenMsgPopupEvent.Remove(listener);
        Assert.Equal((1, "2/2 Active"), (refused, _popup.lbActivatedMines.Text));

        Choose(1);
        _game.Tap("btnDeactivate");
        Choose(6);
        _game.Tap("btnActivate");
        Assert.Equal(("2/2 Active", "building_NFTmine_03", "300 / 1D"), (_popup.lbActivatedMines.Text, _popup.spMine.SpriteName, _popup.lbReward.Text));
    }

    [Fact]
    public void A_working_mine_pays_at_midnight()
    {
        Choose(6);
        _game.Tap("btnActivate");
        Assert.Equal(("12:00:00", false), (_popup.lbTimeRemainForNextReward.Text, _popup.btnCollect.isEnabled));
        // The countdown stands at 12:00:00, so 12 * 3600 = 43,200 ticks stand for its seconds and
        // nobody has to wait for them.
        for (var i = 0; i < 12 * 3600; i++)
            TimerController.OnUpdate.Listeners!.Invoke();
        Assert.Equal(("150", true), (_popup.lbRewardThisRound.Text, _popup.btnCollect.isEnabled));
        _game.Tap("btnCollect");
        Assert.False(_popup.btnCollect.isEnabled);
    }
}
