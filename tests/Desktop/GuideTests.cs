/*
 * Drives the tutorial guide in a running city and checks which lesson comes, when it waits and
 * when it stays away. A test enters with a list of lessons already known, which replaces the
 * player's own, and has the checker look for the next one; the lesson on show is then read from
 * the guide's popup. Following a lesson means tapping its message or highlight until the guide
 * moves on or goes. Several tests also raise buildings or open popups to see how the guide shares
 * the screen with celebrations and news.
 */
namespace Tamberlow.Desktop.Tests;

/// <summary>The guide teaches one thing at a time, leads nobody into a dead end, and steps aside for whoever knows better.</summary>
public sealed class GuideTests(CityGame city) : IClassFixture<CityGame>
{
    /// <summary>
    /// These numbers are compared with the guide's current lesson and are also what the list of
    /// known lessons holds, so both have to use the same numbering.
    /// </summary>
    const int Taxes = 3, Campaign = 4, Equipment = 8, Research = 9, World = 10, Guilds = 11, Hire = 12, Formation = 13;

    static TutorialPopup? Guide => Scene.Get<TutorialPopup>();

    /// <summary>A player who was taught so much, and stands in the city.</summary>
    Headless Enter(Action<Server.Player> given, params IEnumerable<int> known)
    {
        var game = city.Enter(player =>
        {
            given(player);
            player.Give(Enums.AllResourceType.PartsItem, 1011, 1); // the clerk leads to the armoury once there is something to put on
        });
        // The list is replaced only after the city is entered, and the check comes after that, so
        // it is this list that decides the lesson on show.
        User.UserTutorial = [.. known];
        game.Run(0.2);
        TutorialChecker.CheckAll(0);
        game.Run(0.2);
        return game;
    }

    /// <summary>Does what the guide asks for, until the lesson is over.</summary>
    static void Follow(Headless game)
    {
        var lesson = Guide!.currentTutorial;
        // Ends when the lesson number changes, and also when the guide is gone, since null differs
        // from any number. A caller that needs the next lesson has to wait for it separately.
        game.Await(() =>
        {
            // A message goes before a highlight when both are shown, because the array is searched
            // in order; nothing is tapped while the loading overlay is up.
            if (!game.IsShown("VMLoading/Overlay") && Array.Find(["Message/MessageArea", "Highlight/Target"], game.IsShown) is { } next)
                game.Tap(next);
            game.Run(0.1);
            return Guide?.currentTutorial != lesson;
        });
    }

    [Fact]
    public void Whoever_knows_the_way_is_shown_nothing()
    {
        var game = Enter(_ => { });
        Assert.True(game.IsShown("TutorialSkipMsgPopup"));
        game.Back();
        city.Tap("CancelBtn");
        Assert.False(game.IsShown("TutorialPopup"));
        game.Tap("Cityhall"); // nothing lies over the city
        Assert.True(game.IsShown("VMLargePopup"));
        game.Back();
        city.AwaitAllAnswers(); // the guide waits for them, too
        game.Run(5);
        Assert.False(game.IsShown("TutorialPopup"));
        Assert.Equal(Enumerable.Range(1, 15), User.UserTutorial!.Order()); // nor later, when there is more to learn
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Only_those_who_have_not_asked_a_guild_are_sent_to_find_one(bool hasAsked)
    {
        var game = Enter(
            player =>
            {
                player.Build(9);
                player.Country = 1;
            },
            Enumerable.Range(1, 14));
        // The request is set before the guild lesson is taken off the known list, so the check
        // below sees both at once.
        User.Guild.SetPlayerGuildRequest(hasAsked ? new() : null);
        User.UserTutorial!.Remove(Guilds);
        TutorialChecker.CheckAll(0);
        game.Run(0.2);
        Assert.Equal(hasAsked ? null : Guilds, Guide?.currentTutorial);
    }

    [Fact]
    public void Whoever_does_not_is_greeted()
    {
        var game = Enter(_ => { });
        city.Tap("TutorialSkipMsgPopup(Clone)/Okbtn");
        Assert.False(game.IsShown("TutorialSkipMsgPopup"));
        Assert.True(game.IsShown("Message/MessageArea"));
    }

    [Fact]
    [Trait("Category", "Journey")]
    public void Every_lesson_of_a_grown_city_comes_once_and_ends()
    {
        var game = Enter(
            player =>
            {
                player.Build(12);
                player.Recruit(135);
            },
            Enumerable.Range(1, 7));
        List<int> lessons = [];
        while (Guide is { } guide)
        {
            lessons.Add(guide.currentTutorial);
            // Bounds the loop: a lesson that kept coming back would otherwise hold the test here
            // for good.
            Assert.True(lessons.Count < 20);
            game.Back(); // nothing happens
            Assert.Equal(lessons[^1], guide.currentTutorial);
            Follow(game);
            city.AwaitAllAnswers();
            if (lessons[^1] == Research)
                Assert.Equal("UI_MENU_TECH", VMLargePopup.Instance!._curTabName); // not the page beside it
            // Brings the game back to the bare city after a lesson has led into some page, so that
            // the next check starts from the same place.
            Tables.ScreenChange = (int)Enums.ScType.City;
            VMController.GetInstance()!.ForceCloseAllBackableUI();
            game.Run(0.5);
            TutorialChecker.CheckAll(0);
            game.Run(0.5);
        }
        // Equal only if no number came twice, as 8, 9, 8 would differ from 8, 9.
        Assert.Equal(lessons.Distinct(), lessons);
        Assert.Contains(Formation, lessons);
        Assert.DoesNotContain(Hire, lessons); // there are two already
        // Hire lies within 1 to 14, so it has to be known at the end although it was not shown.
        Assert.Empty(Enumerable.Range(1, 14).Except(User.UserTutorial!));
    }

    [Fact]
    public void Whoever_looks_at_rewards_is_not_interrupted()
    {
        // With all fifteen known, no lesson starts on entry; the list is cut to seven only once
        // the rewards are open.
        var game = Enter(player => player.Build(5), Enumerable.Range(1, 15));
        Scene.Get<ResourceListPopup>(includeInactive: true)!.ResourceListPopupOpen([], "Thank you");
        User.UserTutorial = [.. Enumerable.Range(1, 7)];
        TutorialChecker.CheckAll(0);
        game.Run(0.2);
        Assert.Null(Guide);
        game.Back();
        game.Run(0.2);
        Assert.Equal(Equipment, Guide!.currentTutorial);
    }

    [Fact]
    public void What_rises_in_the_city_is_never_seen_in_the_guides_shade()
    {
        var game = Enter(player => player.Build(5), Enumerable.Range(1, 7));
        var raised = VMCity.GetInstance()!;
        User.Building.SetBuildingLevel((int)Enums.BuildingIdx.Bank, 6);
        game.Run(0.1);
        Assert.True(raised.IsCelebrating);
        game.Tap("Message/MessageArea"); // quicker than anybody reads
        // Tapping the message early makes the shade due while the bank may still be celebrating;
        // by the time it is there, the celebration has to be over.
        game.RunUntil(() => Guide!.HasShade, 3);
        Assert.False(raised.IsCelebrating);

        // Raised under the shade, the bank has to wait. Its celebration may begin only after the
        // highlight is tapped and the pages are closed.
        User.Building.SetBuildingLevel((int)Enums.BuildingIdx.Bank, 7);
        game.Run(1);
        Assert.False(raised.IsCelebrating);
        game.Tap("Highlight/Target");
        VMController.GetInstance()!.ForceCloseAllBackableUI();
        game.RunUntil(() => raised.IsCelebrating, 3);
    }

    [Fact]
    public void However_much_was_raised_the_guide_goes_on_soon()
    {
        var game = Enter(player => player.Build(5), Enumerable.Range(1, 7));
        foreach (var building in new[] { Enums.BuildingIdx.Bank, Enums.BuildingIdx.Barracks, Enums.BuildingIdx.Storehouse, Enums.BuildingIdx.Armory })
            User.Building.SetBuildingLevel((int)building, 6);
        game.Run(0.1);
        game.Tap("Message/MessageArea");
        // Four raised buildings get the same limit of 3 as the single one in the test above, so
        // their celebrations may not add up to a longer wait.
        game.RunUntil(() => Guide!.HasShade, 3);
    }

    [Fact]
    public void Levels_raised_in_a_row_are_celebrated_once()
    {
        var game = Enter(player => player.Build(5), Enumerable.Range(1, 15));
        // No game time passes between levels 6, 7, 8 and 9. One celebration has to serve for all
        // four and be over 2.1 seconds after the last.
        for (var level = 6; level <= 9; level++)
            User.Building.SetBuildingLevel((int)Enums.BuildingIdx.Bank, level);
        game.Run(0.1);
        Assert.True(VMCity.GetInstance()!.IsCelebrating);
        game.Run(2);
        Assert.False(VMCity.GetInstance()!.IsCelebrating);
    }

    [Fact]
    public void The_hall_is_seen_to_rise_before_its_news_is_told()
    {
        var game = Enter(player => player.Build(5), Enumerable.Range(1, 15));
        // The bank's page covers the city while the hall rises, so for a whole second no news may
        // appear; closing the page lets the celebration start, and the news follows it.
        CityEventDispatcher.GetInstance().BuildingClickAction((int)Enums.BuildingIdx.Bank, "");
        User.Building.SetBuildingLevel((int)Enums.BuildingIdx.Cityhall, 6);
        game.Run(1);
        Assert.False(game.IsShown("NewFeaturePopup"));
        game.Back();
        game.Run(0.5);
        Assert.True(VMCity.GetInstance()!.IsCelebrating);
        Assert.False(game.IsShown("NewFeaturePopup"));
        game.RunUntil(() => game.IsShown("NewFeaturePopup"), 5);
        Assert.False(VMCity.GetInstance()!.IsCelebrating);
    }

    [Fact]
    public void Whoever_needs_no_guide_reads_what_a_new_version_has_brought()
    {
        var game = Enter(_ => { }, Enumerable.Range(1, 15));
        game.Tap("VBtBattle");
        game.Await(() => game.IsShown("VMBattleMap"));
        // Set while the battle map is shown, so that it is the return to the city that finds the
        // older version.
        GameConfig.GetInstance().LastUpdatedVersion = "0.9";
        game.Back();
        game.Await(() => game.IsShown("VMCity"));
        city.AwaitAllAnswers();
        Assert.True(game.IsShown("UpdateNoticePopup"));
    }

    [Fact]
    public async Task Whoever_comes_with_the_first_taxes_is_answered_before_the_guide_leads_on()
    {
        var game = Enter(_ => { }, 1, 2);
        Follow(game); // to the city hall
        game.Await(() => Guide is { currentTutorial: Taxes });
        // The event is put on the server after the tax lesson has started and before it is
        // followed, so that it is there when the taxes come in.
        await city.Server.ChangeAsync(User.Player.GetNickName(), player => player.TaxEvent = 11);
        Follow(game);
        game.Await(() => game.IsShown("TaxEventPopup"));
        if (game.IsShown("ResourceListPopup"))
            game.Back(); // a gem lay among the coins
        city.AwaitAllAnswers(); // news that came later would pass for the answer to his question
        game.Run(1);
        Assert.Null(Guide);
        city.Tap("TaxEventRadioBtn1");
        Assert.Null(Guide); // the outcome is read first
        game.Back();
        game.Run(0.2);
        Assert.Equal(Campaign, Guide!.currentTutorial);
    }

    [Fact]
    public void Whoever_is_led_to_a_building_can_look_at_it_before_the_next_lesson()
    {
        // Of the lessons up to Hire only Research, World and Guilds are left, which makes Research
        // the first and World the one after it.
        var game = Enter(player => player.Build(6), 1, 2, 3, 4, 5, 6, 7, Equipment, Hire);
        Assert.Equal(Research, Guide!.currentTutorial);
        Follow(game);
        city.AwaitAllAnswers();
        game.Run(1);
        Assert.Equal((true, false), (game.IsShown("VMLargePopup"), Guide is not null));
        game.Back();
        game.Await(() => Guide is { currentTutorial: World });
    }

    [Fact]
    public void A_lesson_that_was_broken_off_comes_again_and_can_be_skipped()
    {
        var game = Enter(player => player.Build(5), Enumerable.Range(1, 7));
        game.Tap("Message/MessageArea");
        Assert.Equal(Equipment, Guide!.currentTutorial);
        game = city.Restart();
        User.UserTutorial = [.. Enumerable.Range(1, 7)];
        TutorialChecker.CheckAll(0);
        game.Await(() => Guide is not null);
        Assert.Equal(Equipment, Guide!.currentTutorial);
        city.Tap("SkipBtn");
        Assert.Null(Guide);

        // The known list is not set again here, so what the skip has left in it decides which
        // lesson comes next.
        TutorialChecker.CheckAll(0);
        game.Await(() => Guide is not null);
        Follow(game); // he shows the way to the school
        game.Await(() => Guide is { currentTutorial: Hire }); // the school's page comes first
        Follow(game);
        Assert.True(game.IsShown("VRecruimentTab"));
    }
}
