/*
 * Follows missions and senate errands from the display through their list to the reward, along
 * with the guide, the scroll position and the maps they lead to. Missions and errands use the same
 * page, so Page and Rows serve both, and what a row holds depends on the tab opened last:
 * QuestInfo for a mission, SenateQuestInfo for an errand. Progress is made on the server, by deeds
 * in the set-up or by ChangeAsync, and the client has to catch up before the rows are read.
 */
using Tamberlow.Server;

namespace Tamberlow.Journeys.Tests;

/// <summary>Missions from the display to their reward, and an errand of the senate.</summary>
[Trait("Category", "Journey")]
public sealed class MissionJourney(CityGame city) : IClassFixture<CityGame>
{
    const int GuideToMissions = 6;

    Headless _game = null!;

    VMissionTap Page => _game.Find<VMissionTap>("VMissionTap(Clone)");

    /// <summary>
    /// Built anew at each use and limited to visible rows, since the list also keeps inactive ones.
    /// Rows[0] after a claim may thus show another quest than before, and whoever needs the old one
    /// must keep its info first.
    /// </summary>
    DragQuestButton[] Rows => [.. Page._dragListTab.GetButtons().Cast<DragQuestButton>().Where(row => row.Object.ActiveInHierarchy)];

    [Fact]
    public void Missions_and_errands_are_done_and_pay_once()
    {
        _game = city.Enter(player =>
        {
            player.Build(Tables.GetFeatureUnlockLevel("SENATE"));
            player.Did(Deed.TaxesCollected, 10);
            player[AllResourceType.Point] = 100;
        });
        Collect();
        ShowTheWay();
        RunAnErrand();
        // Describe reads the rows as errands, so the senate's tab has to be open here and again
        // after the restart.
        var before = Describe();
        _game = city.Restart();
        OpenSenate();
        Assert.Equal(before, Describe());
    }

    [Fact]
    public void The_guide_shows_the_way_to_the_missions()
    {
        _game = city.Enter(player => player.Build(5));
        // Forgetting that this guide was seen lets the check on the next line start it.
        User.UserTutorial!.Remove(GuideToMissions);
        TutorialChecker.CheckAll(0);
        _game.Await(() => _game.IsShown("Message/MessageArea"));
        _game.Tap("Message/MessageArea");
        for (var step = 0; step < 2; step++) // the menu, and the missions in it
        {
            _game.Await(() => _game.IsShown("Highlight/Target"));
            _game.Tap("Highlight/Target");
            city.AwaitAllAnswers();
        }
        Assert.True(_game.IsShown("VMissionTap"));
    }

    [Fact]
    public void The_list_stands_still_while_heroes_learn()
    {
        _game = city.Enter(player =>
        {
            player.Build(20);
            // 230 minutes are done beforehand. One more makes 231, which is not enough, and nine
            // after that make the 240 that IsDrillDone looks for.
            player.Did(Deed.MinutesTrained, 230);
            player.Heroes[0].SetLevel(19); // which he keeps for hours
            // Begins at the server's present time and lasts 60 minutes, so it still runs after the
            // ten that pass here.
            player.Heroes[0].Training = new() { Type = 1, Time = 1, Began = city.Server.Server.World.Milliseconds, Minutes = 60 };
        });
        PopupEventDispatcher.GetInstance().OpenLargePopAction((int)TabIdx.MissionTap);
        city.AwaitAllAnswers();
        // The list has to be away from its top, or a jump back to the top would go unnoticed.
        _game.Wheel(Rows[0].Object, -20);
        _game.Run(1);
        var place = Page._dragListTab._drag.Object.Position.Y;
        Learn(minutes: 1);
        Assert.Equal(place, Page._dragListTab._drag.Object.Position.Y, 1f);
        Assert.False(IsDrillDone());
        Learn(minutes: 9);
        Assert.Equal((true, false), (IsDrillDone(), Scene.Get<VUILeft>(includeInactive: true)!._goNewDailyQuest.ActiveSelf)); // who sees it needs no red dot

        void Learn(int minutes)
        {
            // The server's clock and the client's must move by the same span: minutes here, the
            // same time in seconds on the next line.
            city.Server.PassAsync(TimeSpan.FromMinutes(minutes)).Wait();
            _game.Stall(60 * minutes);
            _game.Run(1);
            city.AwaitAllAnswers();
        }

        static bool IsDrillDone() => User.Quest.GetDailyQuestList().Exists(quest => quest is { eobj.EQuestGroupID: (int)Deed.MinutesTrained, count: 240 });
    }

    [Fact]
    public void What_was_collected_makes_room_for_the_next_of_its_kind()
    {
        _game = city.Enter(player =>
        {
            player.Build(5);
            player.Did(Deed.TaxesCollected, 50);
        });
        PopupEventDispatcher.GetInstance().OpenLargePopAction((int)TabIdx.MissionTap);
        city.AwaitAllAnswers();
        // 50 collections satisfy both targets, yet only one such row may be shown at a time.
        // Single fails if the 25 stands beside the 5, or if it does not follow once the 5 is
        // collected.
        foreach (var target in (int[])[5, 25])
        {
            var row = Rows.Single(row => row is { ButtonStatus: DragQuestButton.QuestButtonStatus.REWARD,
                QuestInfo.eobj: { EQuestTypeID: 1, EQuestGroupID: (int)Deed.TaxesCollected } });
            Assert.Equal(target, row.QuestInfo!.eobj.TargetCount);
            _game.Tap(row._btnAcceptReward.Object);
            city.AwaitAllAnswers();
            _game.PressKey(Key.Enter);
            _game.Run(0.1);
        }
    }

    [Theory]
    [InlineData(Deed.ColoniesPlundered)]
    [InlineData(Deed.BattlesAgainstPlayers)] // in winter
    public void What_is_done_abroad_is_found_from_every_map(Deed deed)
    {
        _game = city.Enter(player =>
        {
            player.Build(40);
            player.Country = 1;
        });
        Tables.ScreenChange = (int)ScType.Battle;
        city.AwaitAllAnswers();
        // An errand leads to the senate's list even from the battle map, which the row's
        // SenateQuestInfo proves. The popup is then closed so that the second deed starts from the
        // map again.
        QuestPlace.Show(new() { EQuestGroupID = (int)Deed.ErrandsRun });
        city.AwaitAllAnswers();
        Assert.NotNull(Rows[0].SenateQuestInfo);
        VMFullsizePopup.Instance!.CloseLargePopup();
        // Set by hand, so that the way to the colonies does not depend on the season of the day.
        User.Player.UpdateESeasonID((int)SeasonIdx.Winter);
        QuestPlace.Show(new() { EQuestGroupID = (int)deed });
        _game.Await(() => Tables.ScreenChange == (int)ScType.Colony);
    }

    /// <summary>A quest on the display leads to its row, and the row pays.</summary>
    void Collect()
    {
        city.Tap("Quest1");
        Assert.Equal(DragQuestButton.QuestButtonStatus.REWARD, Rows[0].ButtonStatus);
        // Keeps the quest itself, because the row shows another one after the claim.
        var quest = Rows[0].QuestInfo!;
        var coin = User.Player.GetCoin();
        // Here the reward is taken by choosing the row and pressing Enter, not by the row's own
        // button.
        _game.Tap(Rows[0].Object);
        _game.PressKey(Key.Enter);
        _game.Run(0.1);
        city.AwaitAllAnswers();
        _game.Settle();
        Assert.True(quest.isClaimed);
        Assert.Equal(coin + quest.eobj.Coin, User.Player.GetCoin());
        Assert.NotEqual(quest, Rows[0].QuestInfo);
    }

    /// <summary>An open quest leads to where it is done.</summary>
    void ShowTheWay()
    {
        _game.Tap("btnTypeNormal");
        // Looks for a mission that is still open. FindIndex gives -1 if there is none, and the
        // index below then fails.
        var open = Array.FindIndex(Rows,
            row => row is { ButtonStatus: DragQuestButton.QuestButtonStatus.START, QuestInfo.eobj.EQuestGroupID: (int)Deed.SoldiersRecruited });
        _game.Tap(Rows[open].Object);
        city.Tap("btnShow");
        Assert.Equal((int)BuildingIdx.Barracks, VMLargePopup.Instance!._curBuildingIndex);
        _game.Back();
    }

    void RunAnErrand()
    {
        OpenSenate();
        _game.Tap(Rows[0]._btnAcceptReward.Object);
        city.AwaitAllAnswers();
        // There are three errands, and after the first was accepted it is the only one that can be
        // given up.
        Assert.Equal([true, false, false], Rows.Select(row => row.ButtonStatus == DragQuestButton.QuestButtonStatus.FORFEIT));
        Assert.True(_game.IsShown("btnForceReward"));
        _game.Tap(Rows[1].Object);
        Assert.False(_game.IsShown("btnForceReward")); // gold ends the one that runs, not the one that is looked at
        // The five battles are entered on the server, which fulfils the running errand without
        // fighting them.
        city.Server.ChangeAsync(User.Player.GetNickName(), player => player.Did(Deed.StageBattlesWon, 5)).Wait();
        city.AwaitAllAnswers();
        // Goes to the ordinary missions first, because the senate's tab has to show its mark while
        // another tab is open.
        PopupEventDispatcher.GetInstance().OpenLargePopAction((int)TabIdx.MissionTap);
        city.AwaitAllAnswers();
        Assert.True(VMFullsizePopup.Instance!._vbtns.Find(tab => tab.tempData?.Idx == (int)TabIdx.MissionHardTap)!.notificiationObj!.ActiveInHierarchy);
        OpenSenate();
        Assert.False(Page._btnResetList.isEnabled); // other errands would take the prize along
        // Read before the tap, to be looked for among the player's items afterwards.
        var prize = Rows[0].SenateQuestInfo!;
        _game.Tap(Rows[0]._btnAcceptReward.Object);
        city.AwaitAllAnswers();
        _game.Tap("Okbtn");
        Assert.Equal("1/6", Page._lbCompletedQuest.Text);
        Assert.Contains(User.Item.GetPartsItem(), item => item.EItemID == prize.Item!.idx);

        // Accepts a second errand, so that the restart has to preserve a paid one and a running
        // one.
        _game.Tap(Rows[1]._btnAcceptReward.Object);
        city.AwaitAllAnswers();
    }

    void OpenSenate()
    {
        PopupEventDispatcher.GetInstance().OpenLargePopAction((int)TabIdx.MissionHardTap);
        city.AwaitAllAnswers();
    }

    /// <summary>
    /// Rows are listed in their order with errand, prize and status, so a new draw or a changed
    /// order after the restart would show as well.
    /// </summary>
    string Describe() => $"{User.Player.GetPoint()} {User.Player.GetExploit()} {Page._lbCompletedQuest.Text} "
        + string.Join(", ", Rows.Select(row => $"{row.SenateQuestInfo!.eobj!.idx} {row.SenateQuestInfo.Item!.idx} {row.ButtonStatus}"));
}
