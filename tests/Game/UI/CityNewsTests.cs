/*
 * Checks how a city tells its lord what is new: announcements of buildings and features, the
 * guide, marks on buildings, the summary, and how these wait for each other. The constructor
 * enters the city, and tests then set the static User data, trigger a change or queue a popup, and
 * run frames before they look. FinishTheGuide takes the lessons out of the way, while
 * ComeHomeToLearnResearch leaves one to be taught. Popups are queued, so one that is not shown at
 * once may still come when the one before it closes.
 */
namespace Tamberlow.Game.Tests.UI;

[Collection(RunningGame.Name)]
public sealed class CityNewsTests : IDisposable
{
    readonly Headless _game = GameContent.Start("city");

    public CityNewsTests()
    {
        Tables.ScreenChange = (int)Enums.ScType.City;
        _game.RunFrame();
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Marks each lesson as learned and closes the one that may be showing, since the guide would
    /// hold back the news.
    /// </summary>
    static void FinishTheGuide()
    {
        User.UserTutorial = [.. Tables.GetAllTutorial().Select(tutorial => tutorial.id)];
        Scene.Get<TutorialPopup>(includeInactive: true)!.ForceClosePopup();
    }

    [Fact]
    public void A_new_level_shows_its_buildings_and_the_way_to_them()
    {
        FinishTheGuide();
        // 25 buildings, of which only the first stands. Raising the city hall to 2 then makes
        // others available.
        User.Building._building.ListBuildingLevel = [1, .. new int[24]];
        User.Player._player.Level = 1;
        User.Building.SetBuildingLevel((int)Enums.BuildingIdx.Cityhall, 2);
        _game.RunFrame();
        Assert.True(_game.IsShown("NewFeaturePopup/HorizontalGroup/One")); // the bank

        _game.Tap("NewFeaturePopup/HorizontalGroup/Two/Go");
        Assert.False(_game.IsShown("NewFeaturePopup"));
        // The second entry is the storehouse; its button must close the news and open that window.
        Assert.True(VMLargePopup.Instance!.IsOpen((int)Enums.BuildingIdx.Storehouse));
    }

    [Fact]
    public void News_from_beyond_the_walls_lead_there()
    {
        var news = Scene.Get<NewFeaturePopup>(includeInactive: true)!;
        // The first list takes buildings, the second features. The ID decides where the button
        // leads, here to the farms.
        news.Initialize([], [new() { FeatureNameUI = "FEATURE_FARM_NAME", FeatureID = "FARM" }]);
        BasePopup.OpenPopupQueued(news);
        _game.RunFrame();
        _game.Tap("NewFeaturePopup/HorizontalGroup/One/Go");
        Assert.Equal((int)Enums.ScType.FarmProductMap, Tables.ScreenChange);
    }

    [Fact]
    public void A_sight_is_shown_where_it_stands_before_more_news_covers_it()
    {
        using var texts = new KeyTexts("FEATURE_COLOSSUS_NAME");
        var colossus = Tables.GetSights().Find(sight => sight.FeatureID == "COLOSSUS")!;
        // The player needs the level of the colossus, or it would not stand in the city yet.
        User.Player._player.Level = colossus.Level;
        _game.Show("VMCity");
        var news = Scene.Get<NewFeaturePopup>(includeInactive: true)!;
        // Three pieces of news meet a popup with two places, so one is left over that must wait.
        news.Initialize([], [colossus, .. Tables.GetSights().Except([colossus]).Take(2)]);
        BasePopup.OpenPopupQueued(news);
        _game.RunFrame();
        _game.Tap("NewFeaturePopup/HorizontalGroup/One/Go");
        _game.Run(0.5);
        Assert.Contains("FEATURE_COLOSSUS_NAME", _game.TextOf("LevelUp"), StringComparison.Ordinal);
        Assert.False(_game.IsShown("NewFeaturePopup"));
        // The sight has had its moment, and the remaining news comes back by itself.
        _game.Run(2.5);
        Assert.True(_game.IsShown("NewFeaturePopup"));
    }

    /// <summary>Missions show the way from anywhere, and farms are taken at home.</summary>
    [Theory]
    [InlineData(Enums.ScType.World, Enums.ScType.FarmProductMap)]
    [InlineData(Enums.ScType.Battle, Enums.ScType.MineProductMap)]
    [InlineData(Enums.ScType.FarmProductMap, Enums.ScType.FarmProductMap)]
    public void The_way_to_farms_and_mines_leads_to_those_of_ones_own_region(Enums.ScType from, Enums.ScType to)
    {
        const int Abroad = 3;
        User.Player._player.ECityID = 1;
        Tables.ScreenChange = (int)from;
        _game.RunFrame();
        // Set only after the screen has changed, so that the player is looking at a foreign region
        // when he asks for the way. In the third row the screen stays the same, and the region
        // must change all the same.
        User.currentArerIndex = Abroad;
        VUIBottomLeft.GoTo(to);
        _game.RunFrame();
        Assert.Equal(((int)to, User.Player.GetECityId()), (Tables.CurrentScreen, User.currentArerIndex));
        Assert.Equal(Tables.GetCity(User.Player.GetECityId())!.Name, VUIAreaNavBar.Instance!.GetCurrentCityName());
    }

    [Fact]
    public void Who_has_outgrown_the_city_is_led_to_the_greater_ones()
    {
        User.UserTutorial = [.. Tables.GetAllTutorial().Select(tutorial => tutorial.id)];
        User.Player._player.ECityID = 1;
        // The assignment runs from right to left: player and city hall both get the highest level
        // this city allows.
        User.Building._building.ListBuildingLevel[0] = User.Player._player.Level = Tables.GetCity(User.Player.GetECityId())!.LevelLimit;
        // At that limit the upgrade turns into a question, and a yes leads to the world map.
        VMLargePopup.Instance!.UpgradeBuilding((int)Enums.BuildingIdx.Cityhall);
        _game.RunFrame();
        _game.Tap("VMMsgPopup/Contents/Answers/Okbtn");
        Assert.Equal((int)Enums.ScType.World, Tables.ScreenChange);
    }

    /// <summary>News may have to wait for days, until the guide is done.</summary>
    [Fact]
    public void What_has_been_raised_meanwhile_is_no_news()
    {
        User.Player._player.Level = 2;
        // Level 2 alone would be news, but both buildings have been raised already, so the check
        // must return false. The list starts at building 1, hence the minus one.
        foreach (var building in (Enums.BuildingIdx[])[Enums.BuildingIdx.Bank, Enums.BuildingIdx.Storehouse])
            User.Building._building.ListBuildingLevel[(int)building - 1] = 2;
        Assert.False(VMController.GetInstance()!.CheckNewFeaturePopup());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // as by the news of a title
    public void What_does_not_fit_into_the_announcement_comes_after_it(bool isCalledAway)
    {
        using var texts = new KeyTexts("First", "Second", "Third");
        var news = Scene.Get<NewFeaturePopup>(includeInactive: true)!;
        news.Initialize([.. new[] { "First", "Second", "Third" }.Select(name => new VoGdBuilding { Name = name })], []);
        BasePopup.OpenPopupQueued(news);
        _game.RunFrame();
        Assert.Contains("Second", _game.TextOf("NewFeaturePopup"), StringComparison.Ordinal);

        // Both ways of closing must hand on to the third piece of news: being closed with the
        // other popups, and the back key.
        if (isCalledAway)
            VMController.GetInstance()!.ClosePopups();
        else
            _game.Back();
        _game.RunFrame();
        Assert.Contains("Third", _game.TextOf("NewFeaturePopup"), StringComparison.Ordinal);
        Assert.DoesNotContain("Second", _game.TextOf("NewFeaturePopup"), StringComparison.Ordinal);
        // Nothing is left after the third, so the popup must not come again.
        _game.Back();
        Assert.False(_game.IsShown("NewFeaturePopup"));
    }

    [Fact]
    public void More_news_waits_until_the_player_has_seen_what_the_first_led_to()
    {
        FinishTheGuide();
        var titles = Tables.GetFeatureUnlock(FeatureLevelLimit.PROMOTION)!;
        // The feature is open from this level on, so its button can lead to the page of titles in
        // the city hall.
        User.Player._player.Level = titles.Level;
        User.Player._player.EPlayerTitleID = 1;
        var news = Scene.Get<NewFeaturePopup>(includeInactive: true)!;
        news.Initialize([], [titles, new() { FeatureNameUI = "Second" }, new() { FeatureNameUI = "Third" }]);
        BasePopup.OpenPopupQueued(news);
        _game.RunFrame();
        _game.Tap("NewFeaturePopup/HorizontalGroup/One/Go");
        _game.Run(1);
        Assert.True(VMLargePopup.Instance!.IsOpen((int)Enums.BuildingIdx.Cityhall));
        // One piece of news is still left, but it must not cover the window that the first one
        // opened.
        Assert.False(_game.IsShown("NewFeaturePopup"));

        // Closing the city hall is what lets the rest come.
        _game.Back();
        _game.Run(1);
        Assert.True(_game.IsShown("NewFeaturePopup"));
    }

    [Fact]
    public void News_that_has_waited_for_a_reward_is_not_lost_on_the_way_to_the_bag()
    {
        FinishTheGuide();
        // The armory must stand, because the reward's button leads to it.
        User.Building._building.ListBuildingLevel[(int)Enums.BuildingIdx.Armory - 1] = 1;
        NetReciveItem.lastReceivedItem.Add(new VoUdItem());
        PopupEventDispatcher.GetInstance().OpenAlarmResourceEventAction([new(1, Enums.AllResourceType.BoxItem, 1)], "");
        User.Player._player.Level = 2;
        // The check says that there is news, yet the reward is still open and keeps it waiting.
        Assert.True(VMController.GetInstance()!.CheckNewFeaturePopup());
        _game.RunFrame();
        Assert.False(_game.IsShown("NewFeaturePopup"));

        _game.Tap("Warehouse");
        _game.RunFrame();
        Assert.True(VMLargePopup.Instance!.IsOpen((int)Enums.BuildingIdx.Armory));
        // The news has now waited for the reward and for the armory; closing the latter must bring
        // it.
        _game.Back();
        _game.RunFrame();

        Assert.True(_game.IsShown("NewFeaturePopup"));
    }

    [Fact]
    public void The_arch_grows_with_the_lords_who_are_beaten()
    {
        using var texts = new KeyTexts("UI_CITY_ARCH_GROWN");
        // The lord of a chapter is the last army of the city in which the chapter ends.
        var lords = Array.ConvertAll(StageGroupConfig.Instance.StageGroupDatas, chapter => Tables.GetLastArmyData(chapter.endEBattleCityIdx)!);
        foreach (var lord in lords)
            User.BattleInfo.AddBattleInfoList(lord.EBattleCityID, [new(lord.idx, isClear: lord == lords[8])]); // an old enemy, who was beaten before
        var city = _game.Show("VMCity");
        ComeHome();
        // One later lord is beaten, but the first is not, and that must not raise the arch.
        Assert.False(_game.IsShown("Arch"));

        User.BattleInfo.UpdateBattleClear(lords[0].idx, 1);
        ComeHome();
        Assert.True(_game.IsShown("Arch"));
        Assert.Contains("UI_CITY_ARCH_GROWN", _game.TextOf("LevelUp"), StringComparison.Ordinal);

        // Hides and shows the city so that it looks at the victories anew. In this test it takes
        // the place of the class's method of the same name.
        void ComeHome()
        {
            city.SetActive(false);
            city.SetActive(true);
            _game.Run(0.2);
        }
    }

    [Fact]
    public void A_marked_building_says_what_is_new_in_it()
    {
        const string Titles = "UI_PROMOTION_TITLE_PROMOTION";
        using var texts = new KeyTexts(("lb_TaxDaily", "Taxes"), (Titles, "Titles"), ("UI_BUILDING_NEWS", "New: {1}"));
        // The notice about collecting is told by the text of the daily tax, so the expected word
        // is Taxes and not the key of the notice.
        User.buildingUiNotification = ["UI_GENERAL_COLLECT", Titles];
        User.Player._player.Level = 1;
        ComeHome();
        VMCity.GetInstance()!.UpdateBuildingNotification();
        PointerListener.Of(_game.Find("Cityhall")).Press(true);
        _game.RunFrame();
        Assert.Contains("New: Taxes", _game.TextOf("SimpleDescPopup"), StringComparison.Ordinal);
        Assert.DoesNotContain("Titles", _game.TextOf("SimpleDescPopup"), StringComparison.Ordinal); // they come with the fifth level
    }

    void ComeHome()
    {
        // The constructor has already chosen the city, so the way over the world makes the second
        // assignment a change.
        Tables.ScreenChange = (int)Enums.ScType.World;
        Tables.ScreenChange = (int)Enums.ScType.City;
        _game.RunFrame();
    }

    /// <summary>The lesson about the laboratory is the only one left.</summary>
    void ComeHomeToLearnResearch()
    {
        // Two lessons stay open, the one about research and the first steps, which count as
        // declined if they are missing while others are done.
        const int Research = 9, FirstSteps = 15;
        User.Player._player.Level = 6;
        User.Building._building.ListBuildingLevel[(int)Enums.BuildingIdx.Lab - 1] = 1;
        // The list of lessons is replaced only after coming home, and the calling test then does
        // what starts the lesson.
        ComeHome();
        // Whoever declined those is taught nothing.
        User.UserTutorial = [.. Tables.GetAllTutorial().Select(tutorial => tutorial.id).Where(id => id is not (Research or FirstSteps))];
    }

    [Fact]
    public void After_a_restart_the_guide_leads_back_to_where_he_was()
    {
        User.Player._player.Level = 1;
        // Lesson 1 is learned, so the guide has to go on with 2, which takes place in the city
        // hall.
        User.UserTutorial = [1];
        ComeHome();
        _game.Run(0.5);
        _game.Tap("Highlight/Target");
        _game.Run(0.5);
        Assert.True(VMLargePopup.Instance!.IsOpen((int)Enums.BuildingIdx.Cityhall));
        Assert.Equal(2, _game.Find<TutorialPopup>("TutorialPopup").currentTutorial);
    }

    [Fact]
    public void Who_knows_the_way_is_not_shown_it_at_the_next_start()
    {
        User.Player._player.Level = 1;
        User.UserTutorial = [1];
        ComeHome();
        _game.Run(0.5);
        _game.Tap("TutorialPopup/Skip/SkipBtn");
        // The field is static and would otherwise still hold where the guide led before.
        TutorialChecker._ledTo = -1; // another start
        ComeHome();
        _game.Run(0.5);
        // A highlight is allowed from lesson 4 on; only the earlier ones, which show the skipped
        // way, must stay away.
        Assert.False(_game.IsShown("Highlight/Target") && _game.Find<TutorialPopup>("TutorialPopup").currentTutorial < 4);
    }

    [Fact]
    public void The_guide_waits_for_a_window_that_a_slow_answer_opens()
    {
        var loading = VMController.GetInstance()!.GoVmLoading!;
        loading.OpenLoading("");
        // The button belongs to a window that is not open yet, so the guide has nothing to point
        // at.
        Scene.Get<TutorialPopup>(includeInactive: true)!.ShowWay("VMLargePopup/UpgradeBtn");
        // The guide must keep looking through five seconds of loading and not give up.
        _game.Run(5);
        loading.CloseLoading(forceClose: true);
        CityEventDispatcher.GetInstance().BuildingClickAction((int)Enums.BuildingIdx.Cityhall, "");
        _game.Run(0.5);
        Assert.True(_game.IsShown("Highlight/Target"));
    }

    [Fact]
    public void Windows_close_before_the_guide_shows_something_in_the_city()
    {
        ComeHomeToLearnResearch();
        CityEventDispatcher.GetInstance().BuildingClickAction((int)Enums.BuildingIdx.Cityhall, "");
        _game.Run(0.5);
        // The laboratory stands in the city, and the open city hall would cover it.
        Assert.False(_game.IsShown("VMLargePopup"));

        // The guide may speak before it points. Space goes on to the next words, and the limit of
        // 3 keeps the loop from running on if the message never closes.
        for (var words = 0; words < 3 && _game.IsShown("Message/MessageArea"); words++)
        {
            _game.PressKey(Key.Space);
            _game.Run(0.3);
        }
        _game.Tap("Highlight/Target");
        _game.Run(0.1);
        Assert.True(VMLargePopup.Instance!.IsOpen((int)Enums.BuildingIdx.Lab));
    }

    [Fact]
    public void The_guide_waits_until_missions_are_read()
    {
        ComeHomeToLearnResearch();
        PopupEventDispatcher.GetInstance().OpenLargePopAction((int)Enums.TabIdx.MissionTap);
        // The lesson is due, but the open page of missions holds it back.
        TutorialChecker.CheckAll(0);
        _game.Run(0.5);
        Assert.True(_game.IsShown("VMFullsizePopup"));
        Assert.False(TutorialChecker.IsTeaching);

        _game.Back();
        _game.Run(0.5);
        // The test does not ask for lessons again: closing the page must be enough to start one.
        Assert.True(TutorialChecker.IsTeaching);
    }

    [Fact]
    public void News_kept_during_the_guide_waits_for_the_end_of_a_building_window()
    {
        User.Player._player.Level = 2;
        CityEventDispatcher.GetInstance().BuildingClickAction((int)Enums.BuildingIdx.Storehouse, "");
        // This flag keeps the news in mind; it must survive the open window and be cleared only
        // once the news is shown.
        GameConfig.GetInstance().IsBuildingUpgraded = true;
        for (var frame = 0; frame < 5; frame++)
            _game.RunFrame();
        Assert.False(_game.IsShown("NewFeaturePopup"));

        VMLargePopup.Instance!.CloseLargePopup();
        _game.RunFrame();
        _game.RunFrame();
        Assert.True(_game.IsShown("NewFeaturePopup"));
        Assert.False(GameConfig.GetInstance().IsBuildingUpgraded);
    }

    /// <summary>Whatever the season hides has its way when it comes.</summary>
    [Fact]
    public void What_a_level_brings_is_a_click_away()
    {
        var news = Scene.Get<NewFeaturePopup>(includeInactive: true)!.featureUIOne;
        // The query is lazy and runs inside the assertion. Each feature is shown in the same slot
        // and its button read at once, so the two steps must stay together, and a second run would
        // show them all again.
        var lost = Tables._levelLimit.GetFeatureLevels().Where(feature =>
        {
            news.Show(feature);
            return !news.btnCheck.Object.ActiveSelf;
        });
        // Only the two events of a season may lack a button; sorting makes the result independent
        // of the table's order.
        Assert.Equal(["SUMMEREVENT", "WINTEREVENT"], lost.Select(feature => feature.FeatureID).Order());
    }

    [Theory]
    [InlineData(Enums.TabIdx.Mail_SYSTEM, true)]
    [InlineData(Enums.TabIdx.MissionTap, false)]
    public void A_replay_hides_the_mail_it_comes_from_until_its_end(Enums.TabIdx page, bool isMail)
    {
        PopupEventDispatcher.GetInstance().OpenLargePopAction((int)page);
        var window = VMFullsizePopup.Instance!.Object;
        MailEventDispatcher.GetInstance().OnReplayMailAction(false);
        // False announces the start of the replay and true its end. Only the mail gives way in
        // between; the missions stay visible.
        Assert.Equal(!isMail, window.ActiveSelf);
        MailEventDispatcher.GetInstance().OnReplayMailAction(true);
        Assert.True(window.ActiveSelf);
    }

    /// <summary>
    /// Each row gains 10 points: 90 reaches 100 and is told, 80 reaches only 90. Beyond the last
    /// level 3,100 brings nothing, while 3,200 does.
    /// </summary>
    [Theory]
    [InlineData(90, true)]
    [InlineData(80, false)]
    [InlineData(3090, false)] // behind the last level, gifts are rarer
    [InlineData(3190, true)]
    public void A_new_level_of_the_season_pass_is_told(int points, bool isTold)
    {
        User.Player.CurrentSeasonIdx = 1;
        User.Player.CurrentPassPoint = points;
        // Entry 3 holds the gain and entry 4 the new total, which has to match the points set
        // above plus that gain.
        var reward = new NetObject { { "1", (byte)Enums.AllResourceType.PassPoint }, { "2", 0 }, { "3", 10 }, { "4", points + 10 } };
        SMReceiveManager.GetInstance().OnExtensionResponse(NetMessage.Command("QUEST_REQUITAL", new()
        {
            { "Q1", new NetObject { { "R", new NetArray([reward]) } } }, { "Q2", new NetObject { { "1", 1 }, { "2", 1 }, { "3", 2 } } },
        }));
        _game.RunFrame();
        // The list of rewards comes first, and the message about the new level can be seen only
        // after it is confirmed.
        _game.Tap("ResourceListPopup/Okbtn");
        _game.RunFrame();
        Assert.Equal(isTold, _game.IsShown("VMMsgPopup"));
    }

    /// <summary>
    /// One column is 900 wide and both together 1700. The first row has only news, the second only
    /// battles, and lost coins add a line to the battles.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 8_000, 900, false, true)]
    [InlineData(2, 1, 0, 0, 900, true, false)]
    [InlineData(2, 1, 500, 8_000, 1700, true, true)]
    public void The_summary_is_as_wide_as_there_is_to_tell(int won, int lost, int coins, int food, float width, bool battles, bool news)
    {
        VMController.GetInstance()!.OpenSummaryPopup(new SummaryPopupInfo { winCount = won, loseCount = lost, coinLost = coins, farmFood = food });
        _game.RunFrame();
        Assert.Equal(width, _game.Find<VSummaryPopup>("VSummaryPopup").bgSprite.Object.Scale.X);
        Assert.Equal((battles, coins > 0, news),
            (_game.IsShown("VSummaryPopup/Battles"), _game.IsShown("VSummaryPopup/Battles/Taken"), _game.IsShown("VSummaryPopup/News")));
        _game.Tap("Button_close");
        Assert.False(_game.IsShown("VSummaryPopup"));
    }

    /// <summary>As the bars of the heroes' own pages do, in hundredths of a level.</summary>
    [Theory]
    [InlineData(10, 0, 10, 50, "+50%")]
    [InlineData(10, 90, 11, 20, "+30%")]
    public void The_summary_tells_how_far_heroes_have_come(int levelBefore, int before, int levelNow, int now, string told)
    {
        User.Player._player.Level = 40;
        // The hero already has the new level, while the popup is given the experience before and
        // after.
        User.Hero._listhero.Add(new() { OwnerHeroID = 7, EHeroID = 135, Level = levelNow });
        VMController.GetInstance()!.OpenSummaryPopup(
            new SummaryPopupInfo { ownerHeroIDs = [7], previousExp = [Exp(levelBefore, before)], currentExp = [Exp(levelNow, now)] });
        _game.RunFrame();
        Assert.Equal(told, _game.TextOf("Row/More"));

        // The total at the start of the level plus a share of the step to the next. It multiplies
        // before it divides, as whole numbers would otherwise turn a share below 100 percent into
        // 0.
        int Exp(int level, int percent) => Tables.GetTotalExp(level - 1) + (Tables.GetTotalExp(level) - Tables.GetTotalExp(level - 1)) * percent / 100;
    }
}
