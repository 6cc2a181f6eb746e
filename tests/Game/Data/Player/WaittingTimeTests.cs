/*
 * Checks the price of ending a wait early and how running timers are merged and found. xUnit
 * builds the class anew for each case, so each one starts a small game and fills its user data
 * before asking. Classes of one collection do not run side by side, which tests on a shared game
 * need.
 */
namespace Tamberlow.Game.Tests.Data;

[Collection(RunningGame.Name)]
public sealed class WaittingTimeTests
{
    readonly UserDataManager _user = SmallGame.Start(SmallGame.Table("worldconfig.csv", new VoGdWorldConfig
    {
        TaxWaittingTimePoint = 1.5f, DispatchWaittingTimePoint = 1, ResearchWaittingTimePoint = 2.5f, ExpIncreasePoint = 1,
        ReinforcementWaittingTimePoint = 1, BuildingWaittingTimePoint = 1, BattleWaittingTimePoint = 3,
    }));

    /// <summary>
    /// Type 6 with 600 seconds costs ten: three held items pay for three and points for the other
    /// seven. 59 seconds cost nothing.
    /// </summary>
    [Theory]
    [InlineData(3, 119, 5, 1002, 0, 2)]
    [InlineData(6, 600, 3, 1005, 7, 3)]
    [InlineData(6, 600, 0, 1005, 10, 0)]
    [InlineData(7, 120, 1, 1001, 5, 1)]
    [InlineData(1, 180, 9, 0, 4, 0)]
    [InlineData(4, 59, 9, 1003, 0, 0)]
    [InlineData(9, 600, 9, 0, 0, 0)]
    public void Finishing_now_costs_points_for_whole_minutes_and_items_first(int type, int seconds, int held, int item, int points, int items)
    {
        _user.Item.AddItem(new VoUdItem { OwnerItemID = 1, EItemID = item, Count = held });

        new VoUdWaittingTime(type, 0, 1, seconds).GetNeedPointAndItem(out var needPoint, out var itemId, out var needItemCount);

        Assert.Equal((points, item, items), (needPoint, itemId, needItemCount));
    }

    [Fact]
    public void A_timer_that_comes_again_keeps_what_it_is_about()
    {
        var timer = new VoUdWaittingTime(6, 9, 77, 100) { info_secondary = 4 };
        _user.WaittingTime.AddWaittingTime(timer);
        _user.WaittingTime.AddWaittingTime(new VoUdWaittingTime(6, 0, 77, 50));
        _user.WaittingTime.AddWaittingTime(new VoUdWaittingTime(6, 3, 78, 10));

        // The second timer repeats id 77, so it only sets the first object's time to 50; its 0
        // does not replace the 9.
        Assert.Same(timer, _user.WaittingTime.GetWaittingTime(6, 9));
        Assert.Equal((50, 4), (timer.RemainTime, timer.info_secondary));
        // 4 is the secondary value of timer 77, which this lookup does not match.
        Assert.Null(_user.WaittingTime.GetWaittingTime(6, 4));
        _user.WaittingTime.DeleteWaittingTimeData(77);
        Assert.Equal(78, _user.WaittingTime.GetWaittingTime(6)?.OwnerWaittingTimeID);
    }
}
