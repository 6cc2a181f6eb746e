/*
 * Checks the waiting panel, folded and unfolded, against timers, heroes in training and free
 * places. Tests put these into the shared User data, then let ShowHud build the display and tap
 * BtnUIWaitOpen; the lines are read a frame later. The last test goes the other way: the display
 * stands first and a server message changes the data.
 */
namespace Tamberlow.Game.Tests.UI.Hud;

/// <summary>The list of all that goes on in the city and of what could begin.</summary>
public sealed class WaitingTests : HudGame
{
    [Fact]
    public void Waiting_times_tell_what_runs_and_what_could()
    {
        User.Player.UpdateMaxDevelopBuildingCount(1);
        User.Player.UpdateCurDevelopBuildingCount(1);
        User.Player.UpdateMaxHeroTrainingCount(1);
        User.Tax._tax.DayReceiveTaxCount = 0;
        // The arguments are type, subject, id and seconds: 3725 is 1 hour, 2 minutes and 5
        // seconds, hence [01:02:05] below. The Strength timer is in neither expected list.
        User.WaittingTime.AddWaittingTime(new((int)WaittingTimeType.Build, 9, 1, 3725));
        User.WaittingTime.AddWaittingTime(new((int)WaittingTimeType.Strength, 0, 2, 60));
        User.WaittingTime.AddWaittingTime(new((int)WaittingTimeType.Battle, 0, 3, 600) { IsWait = 1 });
        ShowHud();
        var panel = Game.Find<VUIWaitingTime>("Waiting");

        Assert.Contains("[01:02:05]", Game.TextOf("Folded/Running"), StringComparison.Ordinal);
        Assert.Equal(WaittingTimeType.Training, Kind(panel._IdleTimeMsgSmall));
        Game.Tap("BtnUIWaitOpen");
        Game.RunFrame();
        Assert.Equal([WaittingTimeType.Build, WaittingTimeType.Tax, WaittingTimeType.Battle],
            panel._waitingDragPanel.GetButtons().Select(Kind));
        Assert.Contains("[10:00]", ((VStatusLabel)panel._waitingDragPanel.GetButtons()[^1]).SubText, StringComparison.Ordinal); // the army rests
        Assert.Equal(
            [WaittingTimeType.Build, WaittingTimeType.Trade, WaittingTimeType.Technical, WaittingTimeType.Training],
            panel._idleDragPanel.GetButtons().Select(Kind));

        // Ending timer 1 moves the folded line on from Build to Tax. The first OnBack then folds
        // the list; the second finds nothing to close and returns false.
        panel.HandleFinished([User.WaittingTime.GetWaittingTimeData(1)!]);
        Assert.Equal(WaittingTimeType.Tax, Kind(panel._WaitingTimeMsgSmall));
        Assert.True(panel.OnBack());
        Assert.False(panel.OnBack());

        static WaittingTimeType Kind(BaseDragButton line) => (WaittingTimeType)((VStatusLabel)line).TimeData.EWaittingTimeTypeID;
    }

    [Fact]
    public void The_longest_lists_of_works_end_above_the_menus_button()
    {
        User.Tax._tax.DayReceiveTaxCount = 3;
        // Nine places for eight pupils leave one free while eight lines run.
        User.Player.UpdateMaxHeroTrainingCount(9);
        foreach (var hero in Enumerable.Range(1, 8))
            User.Hero._listhero.Add(new() { OwnerHeroID = hero, EHeroID = 135, ETrainingTypeID = 1, RemainTime = 7200 });
        ShowHud();
        Game.Tap("BtnUIWaitOpen");
        Game.RunFrame();
        var panel = Game.Find<VUIWaitingTime>("Waiting");
        Assert.Equal((6, 8), (panel._idleDragPanel.GetButtonsCount(), panel._waitingDragPanel.GetButtonsCount()));
        var ground = panel._spLargeGround.Object;
        var menu = Scene.Get<VUILeft>(includeInactive: true)!._buttonOpen;
        // The division turns world distance into layout units, and subtracting the ground's height
        // gives the gap from its lower edge to the button's centre. Less than half the collider
        // would mean that they overlap.
        var between = (ground.WorldPosition.Y - menu.WorldPosition.Y) / Engine.Screen.RootScale - ground.Scale.Y;
        Assert.InRange(between, menu.Get<BoxCollider>()!.Size.Y / 2, 100);
    }

    [Fact]
    public void Gold_ends_the_drillmasters_rest_and_no_heros_lessons()
    {
        const int Hero = 135;
        User.Hero._listhero.Add(new() { EHeroID = Hero, ETrainingTypeID = 1, RemainTime = 7200 });
        User.WaittingTime.AddWaittingTime(new((int)WaittingTimeType.Training, 0, 1, 600) { IsWait = 1 });
        ShowHud();
        Game.Tap("BtnUIWaitOpen");
        Game.RunFrame();
        // A lookup rather than a dictionary, because several lines may share info_id 0; IsWait
        // then picks the rest out of them.
        var lines = Game.Find<VUIWaitingTime>("Waiting")._waitingDragPanel.GetButtons().Cast<VStatusLabel>().ToLookup(line => line.TimeData.info_id);
        Assert.Empty(MessagesOf(() => Game.Tap(lines[Hero].Single().Object)));
        Assert.Single(MessagesOf(() => Game.Tap(lines[0].Single(line => line.TimeData.IsWait == 1).Object)));
    }

    [Fact]
    public void Builders_are_free_when_the_server_says_so()
    {
        ShowHud();
        User.WaittingTime.AddWaittingTime(new((int)WaittingTimeType.Build, 9, 1, 3));
        User.WaittingTime.AddWaittingTime(new((int)WaittingTimeType.Build, 8, 2, 3));
        User.WaittingTime.AddWaittingTime(new((int)WaittingTimeType.Technical, 0, 3, 3));
        User.Player.UpdateCurDevelopBuildingCount(2);

        // Ids 1 and 2 are the two builds and 3 is the Technical timer, so the count falls from two
        // to zero and must not drop again for the third.
        SMReceiveManager.GetInstance().OnExtensionResponse(
            NetMessage.Command("WAITTINGTIME_CHECK", new() { { "L", new NetArray([Over(1, 6, 9), Over(2, 6, 8), Over(3, 3, 0)]) } }));

        Assert.Equal(0, User.Player.GetCurDevelopBuildingCount());

        static NetObject Over(double id, int type, int subject) =>
            new() { { "W1", id }, { "W2", type }, { "W3", 0 }, { "W4", 1 }, { "W5", subject }, { "W6", 11 } };
    }
}
