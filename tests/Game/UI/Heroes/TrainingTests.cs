/*
 * Checks the page on which heroes are trained by working it like a player and reading what its
 * controls then show. The base class brings the game, the way to open a tab and the list of
 * heroes; a test sets up the player, opens the page, chooses a hero and taps. State that is set
 * before opening is there when the page is built. What changes later reaches an open page through
 * an event, as in TellPasses, or while the game runs on, so such tests send the one or wait for
 * the other before they look again.
 */
namespace Tamberlow.Game.Tests.UI.Heroes;

/// <summary>The page on which heroes learn.</summary>
public sealed class TrainingTests : HeroPages
{
    VTrainingTab OpenSchool() => Open<VTrainingTab>(BuildingIdx.TrainingSchool1, "UI_MENU_TRAIN");

    /// <summary>The server tells whether the player has both passes.</summary>
    static void TellPasses(bool areValid)
    {
        // Both flags change before the event goes out, so whoever listens to it already reads the
        // new state.
        User.Player.korvantPass = User.Player.p2ePass = areValid;
        NetworkEventDispatcher.GetInstance().ScSeasonPassUpdateAction();
    }

    [Fact]
    public void Most_books_lift_a_hero_to_the_citys_level_and_no_further()
    {
        var lessons = OpenSchool()._goExpUpPanel;
        var hero = Rows[0].UserHeroData!;
        // The hero lacks two and a half fast lessons to the city's level. Two would leave half a
        // lesson missing, so the button for the most has to offer the third, and not a fourth.
        hero.Exp = Tables.GetTotalExp(User.Player.GetLevel() - 1) - HeroExpTimerController.GetInstance().GetFastExp(hero) * 5 / 2;
        hero.Level = User.Player.GetLevel() - 1;
        lessons.UpdateHeroInfo(hero, false);
        Assert.Equal(3, lessons._lbCountExecution.Most!());
    }

    [Fact]
    public void Lessons_that_a_pass_has_opened_are_chosen_no_more_when_it_ends()
    {
        TellPasses(true);
        var school = OpenSchool();
        Select(1);
        // The last choice in either row is one that only a pass opens, so both are taken while the
        // pass is valid.
        Game.Tap(school._tTimeSelBtns[^1].Object);
        Game.Tap(school._tTypeSelBtns[^1].Object);
        TellPasses(false);
        Assert.DoesNotContain(school._tTimeSelBtns.Concat<TrainingChoice>(school._tTypeSelBtns), way => way.IsLocked() && way._chosen.ActiveSelf);
        Assert.False(school._lbPriceGold.Object.ActiveSelf);
    }

    [Fact]
    public void A_pass_that_is_bought_beside_the_lessons_opens_them_all()
    {
        var lessons = OpenSchool()._tTimeSelBtns;
        // Without this look beforehand, the last line would also hold for a page that never locks
        // a lesson.
        Assert.Contains(lessons, lesson => lesson._spLocked.ActiveSelf);
        TellPasses(true);
        Assert.DoesNotContain(lessons, lesson => lesson._spLocked.ActiveSelf);
    }

    [Fact]
    public void Whoever_thinks_about_lessons_for_gold_reads_what_a_larger_city_pays_until_his_pass_ends()
    {
        TellPasses(true);
        // Nine places leave room for the hero, so that the start leads to the question about gold.
        User.Player.UpdateMaxHeroTrainingCount(9);
        var school = OpenSchool();
        Select(1);
        Game.Tap(school._tTimeSelBtns[^1].Object);
        Game.Tap(school._tTypeSelBtns[^1].Object);
        Game.Tap(school.btnTrainingStart.Object);
        Game.Run(0.1);
        var prices = Prices();
        // No event tells of the new level. The open popup has to notice it by itself within the
        // next 1.1 seconds.
        User.Player._player.Level++;
        Game.Run(1.1);
        Assert.NotEqual(prices, Prices());
        TellPasses(false);
        Game.Run(1.1);
        Assert.False(Game.IsShown("VMMsgPopup"));

        string Prices() =>
            string.Join(' ', Game.Find("VMMsgPopup/Contents/Prices").GetAllBelow<GeneralResourceCounter>().Select(price => price.IconHelper.Text));
    }

    /// <summary>
    /// A hero of -1 stands for none chosen. Just one of the four panels may be shown, so the
    /// expected name also says that the other three are hidden.
    /// </summary>
    [Theory]
    [InlineData(0, 1, "ERROR_110006")] // as high as the city
    [InlineData(1, 1, "Choices")]
    [InlineData(1, 0, "Choices", false)] // no place is free
    [InlineData(-1, 1, "ERROR_110009")]
    public void Training_says_what_stands_in_its_way(int hero, int places, string shown, bool canStart = true)
    {
        User.Player.UpdateMaxHeroTrainingCount(places);
        var page = OpenSchool();
        if (hero < 0)
            Column.UpdateHeroInfo(null, onlySelect: true);
        else
            Select(hero);
        string[] all = ["ERROR_110006", "ERROR_110009", "Choices", "Lessons"];
        Assert.Equal([shown], all.Where(Game.IsShown));
        Assert.Equal((canStart, true), (page.btnTrainingStart.Selected, page.btnTrainingStart.isEnabledCollision)); // a grey one says why
    }

    /// <summary>
    /// The hero is already at the city's level, and the total for that level is where the next one
    /// begins. Two points short, one can still be learnt; one point short, he stands on the last
    /// point allowed and is refused.
    /// </summary>
    [Theory]
    [InlineData(2, "UI_TRAINING_GOESON")]
    [InlineData(1, "ERROR_110006")]
    public void Who_is_as_high_as_the_city_learns_on_until_the_next_level(int missing, string said)
    {
        using var texts = new KeyTexts("UI_TRAINING_GOESON", "ERROR_110006");
        HeroSamples.Train(1);
        var hero = User.Hero.GetAllActiveHeros()[0];
        (hero.Level, hero.Exp) = (User.Player.GetLevel(), Tables.GetTotalExp(User.Player.GetLevel()) - missing);
        var page = OpenSchool();
        Column.UpdateHeroInfo(Rows.Find(row => row.UserHeroData == hero)!, onlySelect: true);
        Game.RunFrame();
        Assert.Equal(said, page.panelTrainingMaxExp.Get<Label>()!.Text);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Training_warns_of_gold_that_buys_nothing(bool isNearlyAsHighAsTheCity)
    {
        var page = OpenSchool();
        if (isNearlyAsHighAsTheCity)
            User.Hero.GetHero(2)!.Exp = Tables.GetTotalExp(User.Player.GetLevel()) - 2;
        Select(1);
        // The first kind of lesson draws no warning in either case; only the dearer one, tapped
        // next, can give more than the two missing points.
        Assert.False(page._gentler.ActiveSelf);
        Game.Tap(page._tTypeSelBtns[1].Object);
        Assert.Equal(isNearlyAsHighAsTheCity, page._gentler.ActiveSelf);
    }

    [Theory]
    [InlineData(3)]
    [InlineData(4)] // these fill the width
    [InlineData(5)]
    public void The_offer_of_another_place_to_train_can_be_reached(int places)
    {
        User.Player.UpdateMaxHeroTrainingCount(places);
        var page = OpenSchool();
        var view = page._heroQueueList._drag;
        // The offer stands behind the last place, so the list is pulled far to the left and given
        // a second to come to rest.
        Game.Drag(page._heroQueueList.GetFirstItem()!.Object, -1200, 0);
        Game.Run(1);
        // The window of the view is measured in the view's own coordinates, so the button's place
        // is converted before the two are compared.
        var offer = view.Object.ToLocal(page._btnAddTraining.WorldPosition);
        Assert.True(view.Window.Contains(new(offer.X, offer.Y)));

        User.Player.UpdateMaxHeroTrainingCount(30); // nobody sells another one
        NetworkEventDispatcher.GetInstance().ScAddTrainingSlotAction();
        Assert.Equal(("0/30", false), (page._lbAddTraining.Text, page._addSign.ActiveSelf));
    }

    /// <summary>The city hall can be finished while one chooses.</summary>
    [Theory]
    [InlineData("UI_MENU_TRAIN")]
    [InlineData("UI_MENU_GETHERO")]
    public void An_open_page_asks_what_a_larger_city_pays(string tab)
    {
        // Three readings are compared: a fresh page before the city hall grows, the same page
        // afterwards without being reopened, and a fresh one again. The second must differ from
        // the first and equal the third, which shows that the open page renewed all its text and
        // not a part of it.
        var before = OpenAnew();
        User.Building.SetBuildingLevel((int)BuildingIdx.Cityhall, User.Player.GetLevel() + 1);
        var after = Read();
        VMLargePopup.Instance!.CloseLargePopup();
        Assert.NotEqual(before, after);
        Assert.Equal(OpenAnew(), after);

        string OpenAnew()
        {
            Open<BaseTab>(BuildingIdx.TrainingSchool1, tab);
            new HeroSamples().Quay(3);
            Select(1);
            return Read();
        }

        string Read() => Game.TextOf("VMLargePopup/WholeWindow");
    }
}
