/*
 * Opens the hero, training, line-up and equipment pages in a headless city and checks what they
 * show, refuse and keep. The constructor loads the samples, clears the waiting times and lines up
 * the heroes; a test then opens a page with Open, chooses a hero with Select and reads the page's
 * fields. Many tests change the shared User data behind an open page, then announce it through
 * NetworkEventDispatcher or let time pass, and expect the page to follow. Such data must be set
 * before the announcement, and a frame must run where a window is opened or closed.
 */
using System.Numerics;

namespace Tamberlow.Game.Tests.UI;

/// <summary>What the pages of the heroes show and refuse, for a player of level 24 with seven heroes.</summary>
[Collection(RunningGame.Name)]
public sealed class HeroScreenTests : IDisposable
{
    readonly Headless _game = GameContent.Start("city");

    /// <summary>
    /// The column exists once a page that has one is open, so Open comes before this and Rows.
    /// </summary>
    static HeroSelectPanel Column => HeroSelectPanel.Instance!;
    /// <summary>
    /// Built anew at each call from the rows in view, so an index can mean another hero after the
    /// list has changed.
    /// </summary>
    static List<HeroButton_Equipment> Rows => [.. Column._heroListTab.GetButtons().OfType<HeroButton_Equipment>().Where(row => row.Object.ActiveInHierarchy)];

    public HeroScreenTests()
    {
        Samples.Begin();
        // No cooling or other wait is left over from the samples; tests that need one add it
        // themselves.
        User.WaittingTime._listwaittingtime.Clear();
        HeroSamples.LineUp();
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// The frame lets the tab appear before it is searched for below the popup.
    /// </summary>
    T Open<T>(BuildingIdx building, string tab) where T : class
    {
        VMLargePopup.Instance!.OpenLargePopup((int)building, tab, false, "");
        _game.RunFrame();
        return _game.Find<T>("VMLargePopup");
    }

    /// <summary>
    /// Writes the level straight into the list, where building numbers start at 1 and positions at
    /// 0. Tests that want a new level to be noticed call SetBuildingLevel instead.
    /// </summary>
    static void SetLaboratory(int level) => User.Building._building.ListBuildingLevel[(int)BuildingIdx.Lab - 1] = level;

    /// <summary>
    /// Rows count from 0 and the sample heroes from 1, so row 4 is hero 5.
    /// </summary>
    void Select(int row)
    {
        Column.UpdateHeroInfo(Rows[row], onlySelect: true);
        _game.RunFrame();
    }

    [Fact]
    public void The_column_keeps_who_was_chosen_and_shows_what_helps_each_hero_next()
    {
        // At this level the laboratory leads five heroes, so the fifth hero can be told to take a
        // place.
        SetLaboratory(15);
        Open<VTrainingTab>(BuildingIdx.TrainingSchool1, "UI_MENU_TRAIN");
        Assert.Equal(["UI_HERO_STEP_EQUIP", "UI_HERO_STEP_TRAIN", "UI_HERO_STEP_TRAIN", "UI_HERO_STEP_TRAIN", "UI_HERO_STEP_PLACE"],
            Rows.Take(5).Select(row => row.Step?.Text ?? ""));

        Select(4);
        _game.Tap(Rows[4]._step.Object); // to the line-up, where he is chosen already
        _game.RunFrame();
        Assert.Equal(("UI_MENU_LINEUP", 5), (VMLargePopup.Instance!._curTabName, HeroSelectPanel.SelectedButton!.UserHeroData!.OwnerHeroID));
        _game.Tap(Rows[4].Object); // a second time
        _game.RunFrame();
        Assert.True(_game.IsShown("HeroInfoPopup(Clone)"));
        _game.Back();
        // The details of another row choose its hero as well, so hero 3 replaces hero 5.
        _game.Tap(Rows[2]._btnDetails!);
        _game.RunFrame();
        Assert.Equal((true, 3), (_game.IsShown("HeroInfoPopup(Clone)"), HeroSelectPanel.SelectedButton!.UserHeroData!.OwnerHeroID));
    }

    [Theory]
    [InlineData(0)] // the rows are too few
    [InlineData(1)]
    public void Whoever_was_chosen_stays_so_when_somebody_joins_above_him(int left)
    {
        Open<AwakenTap>(BuildingIdx.TrainingSchool1, "UI_GENERAL_PROMOTE");
        Select(2);
        var chosen = HeroSelectPanel.SelectedButton!.UserHeroData;
        // With 0 nobody leaves and the newcomer needs one more row. With 1 the last hero goes, so
        // the number of rows stays the same and they are merely filled anew.
        foreach (var hero in User.Hero.GetAllHero().TakeLast(left))
            hero.IsRecruit = 0;
        // The newcomer goes to the top and moves the chosen hero down one row, so the choice must
        // follow the hero and not the row.
        User.Hero.SetHero(new() { OwnerHeroID = 99, EHeroID = 49, Level = 1, IsRecruit = 1 }, IsAddFirst: true);
        NetworkEventDispatcher.GetInstance().ScHeroListAction();
        Assert.Same(chosen, HeroSelectPanel.SelectedButton?.UserHeroData);
        Assert.Equal([chosen], Rows.Where(row => row.itemSelected!.IsChecked).Select(row => row.UserHeroData));
    }

    [Fact]
    public void Most_books_lift_a_hero_to_the_citys_level_and_no_further()
    {
        var lessons = Open<VTrainingTab>(BuildingIdx.TrainingSchool1, "UI_MENU_TRAIN")._goExpUpPanel;
        var hero = Rows[0].UserHeroData!;
        // The hero lacks two and a half books to the city's level. Two would not reach it, so the
        // most he may take is rounded up to 3.
        hero.Exp = Tables.GetTotalExp(User.Player.GetLevel() - 1) - HeroExpTimerController.GetInstance().GetFastExp(hero) * 5 / 2;
        hero.Level = User.Player.GetLevel() - 1;
        lessons.UpdateHeroInfo(hero, false);
        Assert.Equal(3, lessons._lbCountExecution.Most!());
    }

    [Fact]
    public void Lessons_that_a_pass_has_opened_are_chosen_no_more_when_it_ends()
    {
        // The passes are set before the page opens; otherwise the last choices would be locked and
        // could not be taken.
        User.Player.korvantPass = User.Player.p2ePass = true;
        var school = Open<VTrainingTab>(BuildingIdx.TrainingSchool1, "UI_MENU_TRAIN");
        Select(1);
        _game.Tap(school._tTimeSelBtns[^1].Object);
        _game.Tap(school._tTypeSelBtns[^1].Object);
        User.Player.korvantPass = User.Player.p2ePass = false;
        NetworkEventDispatcher.GetInstance().ScSeasonPassUpdateAction();
        // A locked choice may stay in view, but not as the chosen one, and the price in gold goes
        // with it.
        Assert.DoesNotContain(school._tTimeSelBtns.Concat<TrainingChoice>(school._tTypeSelBtns), way => way.IsLocked() && way._chosen.ActiveSelf);
        Assert.False(school._lbPriceGold.Object.ActiveSelf);
    }

    [Theory]
    [InlineData(BuildingIdx.TrainingSchool1, "UI_MENU_TRAIN")]
    [InlineData(BuildingIdx.Armory, "UI_GENERAL_ENHANCE")]
    public void A_pass_that_is_bought_from_a_page_opens_its_ways_there(BuildingIdx building, string tab)
    {
        VMLargePopup.Instance!.OpenLargePopup((int)building, tab, false, "");
        _game.RunFrame();
        Assert.False(AreWaysOpen());
        User.Player.korvantPass = true;
        User.Player.p2ePass = true;
        NetworkEventDispatcher.GetInstance().ScSeasonPassUpdateAction();
        // The page is not opened again: the announcement alone must unlock it.
        Assert.True(AreWaysOpen());

        bool AreWaysOpen() => building == BuildingIdx.Armory
            ? _game.Find<EquipmentEnhanceTab>("VMLargePopup").checkGuaranteedEnhance.Enabled
            : _game.Find<VTrainingTab>("VMLargePopup")._tTimeSelBtns.TrueForAll(way => !way._spLocked.ActiveSelf);
    }

    [Fact]
    public void Whoever_thinks_about_lessons_for_gold_reads_what_a_larger_city_pays_until_his_pass_ends()
    {
        User.Player.korvantPass = User.Player.p2ePass = true;
        // With nine places the start cannot fail for want of room, so the question with the prices
        // appears.
        User.Player.UpdateMaxHeroTrainingCount(9);
        var school = Open<VTrainingTab>(BuildingIdx.TrainingSchool1, "UI_MENU_TRAIN");
        Select(1);
        _game.Tap(school._tTimeSelBtns[^1].Object);
        _game.Tap(school._tTypeSelBtns[^1].Object);
        _game.Tap(school.btnTrainingStart.Object);
        _game.Run(0.1);
        var prices = Prices();
        // The level is raised without any announcement, so the open question must notice it by
        // itself within about a second.
        User.Player._player.Level++;
        _game.Run(1.1);
        Assert.NotEqual(prices, Prices());
        User.Player.korvantPass = User.Player.p2ePass = false;
        NetworkEventDispatcher.GetInstance().ScSeasonPassUpdateAction();
        _game.Run(1.1);
        Assert.False(_game.IsShown("VMMsgPopup"));

        string Prices() =>
            string.Join(' ', _game.Find("VMMsgPopup/Contents/Prices").GetAllBelow<GeneralResourceCounter>().Select(price => price.IconHelper.Text));
    }

    [Fact]
    public void A_smith_whose_pass_is_over_is_sure_no_more()
    {
        User.Player.korvantPass = true;
        VMLargePopup.Instance!.OpenLargePopup((int)BuildingIdx.Armory, "UI_GENERAL_ENHANCE", false, "");
        _game.RunFrame();
        var forge = _game.Find<EquipmentEnhanceTab>("VMLargePopup");
        // Both the page and the popup must show certainty first, so that its loss can be seen in
        // both.
        forge.checkGuaranteedEnhance.IsChecked = true;
        var blows = ConfirmEnhancePopup.Open(User.Item.GetPartsItem()[0], isSure: true);
        Assert.Equal(["100%", "100%"], Chances());
        User.Player.korvantPass = false;
        NetworkEventDispatcher.GetInstance().ScSeasonPassUpdateAction();
        Assert.False(forge.checkGuaranteedEnhance.IsChecked);
        Assert.DoesNotContain("100%", Chances());

        // Reads the page and the popup together; neither may go on promising 100% without the
        // pass.
        string[] Chances() => [forge.lbEnhanceProbability.Text, blows.lbEnhanceProbability.Text];
    }

    [Theory]
    [InlineData(14, 15, true)]
    [InlineData(15, 16, false)] // the fifth place is the last
    public void A_laboratory_with_room_for_somebody_more_says_so(int before, int after, bool isTold)
    {
        using var texts = new KeyTexts("UI_FORMATION_ROOM");
        // The old level is set without notice and the new one through SetBuildingLevel, so there
        // is one rise to report, from 14 to 15 or from 15 to 16.
        SetLaboratory(before);
        User.Building.SetBuildingLevel((int)BuildingIdx.Lab, after);
        _game.Run(12); // the season is announced first
        Assert.Equal(isTold, _game.Find<VUIScreenMessage>("Ticker").MainMessage.Text == "UI_FORMATION_ROOM");
    }

    [Fact]
    public void A_place_that_was_filled_before_the_laboratory_is_left_is_no_news()
    {
        using var texts = new KeyTexts("UI_FORMATION_ROOM");
        SetLaboratory(14);
        Open<VTechTap>(BuildingIdx.Lab, "UI_MENU_TECH");
        User.Building.SetBuildingLevel((int)BuildingIdx.Lab, 15);
        _game.Run(1);
        // Takes the first hero without a place in the chosen preset; a position below 0 means that
        // he has none. This fills the new place while the laboratory is still open.
        LineUpPlaces.PutIntoNextBattle(User.Hero.GetAllActiveHeros()
            .First(hero => User.BattleFormation.GetSelectedBattlePreset()!.GetHeroPosition(hero.OwnerHeroID) < 0).OwnerHeroID);
        // The news would come after the page is left, so it is awaited from here.
        _game.Back();
        _game.Run(12);
        Assert.NotEqual("UI_FORMATION_ROOM", _game.Find<VUIScreenMessage>("Ticker").MainMessage.Text);
    }

    [Theory]
    [InlineData(1011, 0, 1013, "UI_HERO_STEP_EQUIP")]
    [InlineData(1013, 0, 1011, null)]
    [InlineData(1011, 0, 1023, null)] // a bow does not help who fights with swords
    [InlineData(1023, 0, 1013, "UI_HERO_STEP_EQUIP")]
    [InlineData(1011, 4003, 1013, null)] // his gem is worth more
    public void Whoever_wears_something_hears_of_what_is_better(int worn, int gem, int found, string? step)
    {
        SetLaboratory(15);
        Open<VTrainingTab>(BuildingIdx.TrainingSchool1, "UI_MENU_TRAIN");
        var hero = Rows[0].UserHeroData!;
        // Only the two pieces added below remain, so no sample item can be the better one.
        User.Item.dictItemByOwner.Clear();
        Add(1, worn, hero.OwnerHeroID, gem);
        // A wearer of 0 means that the piece lies in the bag.
        Add(2, found, 0, 0);
        Assert.Equal(step, HeroStep.Of(hero)?.Text);

        // The stats come from the table row of the piece, so the comparison rests on kind and gem.
        // The gem goes into the first of four sockets.
        static void Add(double id, int kind, double wearer, int gem)
        {
            var row = Tables.GetPartItemData(kind)!;
            User.Item.AddItem(new()
            {
                OwnerItemID = id, EItemID = kind, EItemTypeID = (int)ItemType.PartsItem, OwnerHeroID = wearer, Count = 1, MainStat = row.MainInitialStat,
                SubStat = row.SubInitialStat, EJewelryID = [gem, 0, 0, 0],
            });
        }
    }

    [Theory]
    [InlineData(BuildingIdx.TrainingSchool1, "UI_MENU_TRAIN", "Experience")]
    [InlineData(BuildingIdx.Lab, "UI_MENU_LINEUP", "Worn")]
    public void The_column_shows_what_a_hero_learns_or_wears(BuildingIdx building, string tab, string shown)
    {
        VMLargePopup.Instance!.OpenLargePopup((int)building, tab, false, "");
        _game.RunFrame();
        Assert.Equal([shown], new[] { "Experience", "Worn" }.Where(_game.IsShown));
        // Part types count from 1 and slots from 0, hence the minus 1.
        var worn = User.Item.GetOwnerHeroItem(2).Select(item => Tables.GetPartItemData(item.EItemID)!.EPartsTypeID - 1);
        // On the training page no slot may be filled. In the line-up the filled slots must be
        // those of the worn pieces, and in the same order.
        Assert.Equal(shown == "Worn" ? worn.Distinct() : [],
            Rows[1]._btnEquippedItems.Index().Where(slot => slot.Item.ItemUserInfo is not null).Select(slot => slot.Index));
    }

    [Theory]
    [InlineData(0, 1, "ERROR_110006")] // as high as the city
    [InlineData(1, 1, "Choices")]
    [InlineData(1, 0, "Choices", false)] // no place is free
    [InlineData(-1, 1, "ERROR_110009")]
    public void Training_says_what_stands_in_its_way(int hero, int places, string shown, bool canStart = true)
    {
        User.Player.UpdateMaxHeroTrainingCount(places);
        var page = Open<VTrainingTab>(BuildingIdx.TrainingSchool1, "UI_MENU_TRAIN");
        // A negative number stands for no chosen hero, which the column is told with null.
        if (hero < 0)
            Column.UpdateHeroInfo(null, onlySelect: true);
        else
            Select(hero);
        string[] all = ["ERROR_110006", "ERROR_110009", "Choices", "Lessons"];
        // Exactly one of the four may be in view, so a message and the choices cannot stand there
        // together.
        Assert.Equal([shown], all.Where(_game.IsShown));
        Assert.Equal((canStart, true), (page.btnTrainingStart.Selected, page.btnTrainingStart.isEnabledCollision)); // a grey one says why
    }

    [Theory]
    [InlineData(2, "UI_TRAINING_GOESON")]
    [InlineData(1, "ERROR_110006")]
    public void Who_is_as_high_as_the_city_learns_on_until_the_next_level(int missing, string said)
    {
        using var texts = new KeyTexts("UI_TRAINING_GOESON", "ERROR_110006");
        HeroSamples.Train(1);
        // The experience is set a little below the total of the city's level. With 2 missing there
        // is still something to learn, while with 1 missing the hero counts as full.
        var hero = User.Hero.GetAllActiveHeros()[0];
        (hero.Level, hero.Exp) = (User.Player.GetLevel(), Tables.GetTotalExp(User.Player.GetLevel()) - missing);
        var page = Open<VTrainingTab>(BuildingIdx.TrainingSchool1, "UI_MENU_TRAIN");
        Column.UpdateHeroInfo(Rows.Find(row => row.UserHeroData == hero)!, onlySelect: true);
        _game.RunFrame();
        Assert.Equal(said, page.panelTrainingMaxExp.Get<Label>()!.Text);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Training_warns_of_gold_that_buys_nothing(bool isNearlyAsHighAsTheCity)
    {
        var page = Open<VTrainingTab>(BuildingIdx.TrainingSchool1, "UI_MENU_TRAIN");
        // Hero 2 is the one in row 1, and he lacks 2 to that total, so most of what he paid for
        // would be lost.
        if (isNearlyAsHighAsTheCity)
            User.Hero.GetHero(2)!.Exp = Tables.GetTotalExp(User.Player.GetLevel()) - 2;
        Select(1);
        // No warning stands there before a way is chosen; it may come with the second way, and
        // then for the hero who is nearly full.
        Assert.False(page._gentler.ActiveSelf);
        _game.Tap(page._tTypeSelBtns[1].Object);
        Assert.Equal(isNearlyAsHighAsTheCity, page._gentler.ActiveSelf);
    }

    [Theory]
    [InlineData(3)]
    [InlineData(4)] // these fill the width
    [InlineData(5)]
    public void The_offer_of_another_place_to_train_can_be_reached(int places)
    {
        User.Player.UpdateMaxHeroTrainingCount(places);
        var page = Open<VTrainingTab>(BuildingIdx.TrainingSchool1, "UI_MENU_TRAIN");
        var view = page._heroQueueList._drag;
        // The list is dragged far to the left and given a second to settle, so that the offer at
        // its end comes into the window.
        _game.Drag(page._heroQueueList.GetFirstItem()!.Object, -1200, 0);
        _game.Run(1);
        // The window is measured in the view's own coordinates, so the button's world position is
        // turned into those first.
        var offer = view.Object.ToLocal(page._btnAddTraining.WorldPosition);
        Assert.True(view.Window.Contains(new(offer.X, offer.Y)));

        User.Player.UpdateMaxHeroTrainingCount(30); // nobody sells another one
        NetworkEventDispatcher.GetInstance().ScAddTrainingSlotAction();
        Assert.Equal(("0/30", false), (page._lbAddTraining.Text, page._addSign.ActiveSelf));
    }

    /// <summary>Nothing is lost by a knob that stands a hair too low, and what was given cannot be taken back.</summary>
    [Theory]
    [InlineData(40, 100, 30, 30, "70/100")]
    [InlineData(40, 100, 80, 60, "100/100")]
    [InlineData(100, 100, 80, 0, "100/100")]
    [InlineData(120, 100, 80, 0, "100/100")] // from days when the hero asked for more
    public void Gifts_end_where_the_bowl_is_full(int given, int needed, int held, int taken, string count)
    {
        var gift = _game.Show("UI/Heroes/Gift").Get<GiftSlider>()!;
        // With 40 of 100 given, 30 held fit completely and make 70. Of 80 held, 60 are taken.
        // Where 120 were given already nothing is taken, and the text stops at 100/100.
        gift.Show(given, needed, held);
        gift.TakeAll();
        Assert.Equal((taken, count), (gift.Assigned, gift._count.Text));
        gift._slider.Value = 0;
        Assert.Equal(0, gift.Assigned);
    }

    [Theory]
    [InlineData(40, 45, "90%", 0.8f, 0.9f, "gauge_green")]
    [InlineData(40, 35, "70%", 0.7f, 0.8f, "gauge_red")]
    [InlineData(52, 50, "MAX", 1, 1, "gauge_red")]
    public void A_try_shows_what_it_would_change(int now, int then, string share, float front, float change, string colour)
    {
        var talent = _game.Show("UI/Heroes/TalentBar").Get<PreviewRerolledStat>()!;
        // The last number is the most the talent can reach: 40 of 50 is 0.8 and 45 is 0.9. When
        // the value falls to 35, the front bar shows the smaller share, 0.7, and the change
        // reaches back to 0.8 in red. 52 is cut to 1, and going down to 50 is still red.
        talent.SetRerolledStat("UI_HERO_ATK", 64, now, then, 50);
        Assert.Equal((share, front, change, colour),
            (talent.lbStatPercent.Text, talent.spCurrent.Value, talent.spAfterChange.Value, talent._change.SpriteName));
    }

    [Theory]
    [InlineData("NowSkill", "UI_HERO_SKILL")]
    [InlineData("ThenSkill", "UI_HERO_SKILL")]
    [InlineData("NowTroop", "UI_HERO_SOLDIERS")]
    [InlineData("ThenTroop", "UI_HERO_SOLDIERS")]
    public void Both_forms_of_a_hero_tell_of_skill_and_soldiers(string touched, string title)
    {
        Open<AwakenTap>(BuildingIdx.TrainingSchool1, "UI_GENERAL_PROMOTE");
        Select(0);
        _game.Tap(touched);
        _game.RunFrame();
        Assert.Equal(L10N.GetLang(title), _game.Find<HeroSoldierPopup>("HeroSoldierPopup(Clone)")._lbTitle.Text);
    }

    /// <summary>
    /// Contains looks for a label with exactly this text, so a share with more decimals would fail.
    /// The popup is opened without a hero of the player's.
    /// </summary>
    [Theory]
    [InlineData(31, "30%")]
    [InlineData(18, "149.1%")] // of his attack
    public void A_skill_tells_its_shares_without_crumbs(int skill, string share) =>
        Assert.Contains(share,
            HeroSoldierPopup.Open(null, 5, skill, startsWithSkill: true).Object.GetAllBelow<EffectIconUI>().Select(effect => effect.effectRate!.Text));

    [Fact]
    public void Who_learns_while_he_is_looked_at_is_shown_with_what_he_has_learned()
    {
        var hero = User.Hero.GetHero(2)!;
        // The popup is open before the hero changes. The right side of the next line is worked out
        // before the level rises, so the experience lies 7 above the total of the old level, and
        // the text begins with "7 /".
        var info = HeroInfoPopup.Open(hero).heroInfoSection;
        (hero.Level, hero.Exp) = (hero.Level + 1, Tables.GetTotalExp(hero.Level) + 7);
        // Nothing is announced here; the popup must look at the hero again by itself within this
        // time.
        _game.Run(1.5);
        Assert.Equal($"{hero.Level}", info._lbHeroLevel.Text);
        Assert.StartsWith("7 /", info._lbHeroExp.Text, StringComparison.Ordinal);
    }

    [Fact]
    public void What_a_hero_wears_is_shown_as_it_is_while_it_is_held()
    {
        // Each of the eight regions calls its chest the same, so the test need not know where the
        // piece is found.
        using var texts = new KeyTexts([("ITEM_FOUND_IN", "From the {1}"), .. Enumerable.Range(1, 8).Select(region => ($"CHEST_{region}_NAME", "chest"))]);
        var slots = HeroInfoPopup.Open(User.Hero.GetHero(2)!).heroInfoSection._t2ItemBtn;
        var slot = slots.First(slot => !slot.IsEmpty);
        _game.RunFrame();
        PointerListener.Of(slot.Object).Press(true);
        Assert.Equal(CommonUtil.GetItemNameFormat((VoGdPartsItem)slot.ItemGameInfo!, slot.ItemUserInfo),
            ItemInfoDescPopup.Instance!.itemInfoGo!.lb_ItemName.Text);
        Assert.Contains("From the chest", ItemInfoDescPopup.Instance.itemInfoGo.lb_itemDesc.Text, StringComparison.Ordinal);
        PointerListener.Of(slot.Object).Press(false);

        // The last empty slot is taken, so a page that merely opened at the first place would be
        // noticed.
        var empty = Array.FindLastIndex(slots, other => other.IsEmpty);
        PointerListener.Of(slots[empty].Object).Click(); // leads to what could lie there
        Assert.Equal((true, false), (VMLargePopup.Instance!.IsOpen((int)BuildingIdx.Armory), _game.IsShown("HeroInfoPopup(Clone)")));
        _game.Run(0.1);
        // Slots count from 0 and the names of the part types from 1.
        Assert.Equal(L10N.GetLang($"PARTSTYPE_{empty + 1}_NAME"), _game.Find<ItemEquipPanel>("VMLargePopup")._lbPlace.Text);
    }

    [Fact]
    public void A_piece_that_nobody_wears_does_not_count_as_worn()
    {
        ItemSamples.Bag();
        var page = Open<ItemEquipPanel>(BuildingIdx.Armory, "UI_GENERAL_TEXT_EQIUPMENT");
        Select(1);
        _game.Tap("Place1");
        // An empty place offers to equip, and the set text is the general one, with nothing
        // counted for the hero.
        Assert.Equal((true, L10N.GetLang("UI_ITEM_SETGRADES")), (page._btnEquip.Object.ActiveSelf, page._lbSetCount.Text));
    }

    [Fact]
    public void The_frame_of_a_chosen_thing_is_whole_after_the_bag_was_scrolled()
    {
        ItemSamples.Bag();
        Open<ItemInfoPanel>(BuildingIdx.Armory, "UI_MSGBOX_COMMON_BTN_WAREHOUSE");
        _game.Run(0.1);
        var list = ItemListPanel.Instance!;
        var bag = ItemListPanel.Instance!._drag;
        // The index equals the number of columns, so this is the first thing in the second row.
        _game.Tap(list.GetButtons()[list.columns].Object);
        bag.SetRelativePosition(0, 0);
        _game.Tap(list.GetButtons()[0].Object);
        bag.UpdateScrollBars();
        // After the choice in the first row the content must end where the window ends, to a tenth
        // of a unit, or the frame would be cut.
        Assert.Equal(bag.Window.Y + bag.Window.Height, bag.Bounds.Y + bag.Bounds.Height, 0.1f);
    }

    [Fact]
    public void A_piece_that_is_taken_off_stays_in_view()
    {
        var worn = User.Item.GetPartsItem().First(piece => piece.OwnerHeroID > 0);
        // Sixty more pieces of the same kind make the list long enough for the worn one to move
        // out of view.
        for (var id = 500; id < 560; id++)
            User.Item.AddItem(new() { OwnerItemID = id, EItemID = worn.EItemID, EItemTypeID = worn.EItemTypeID, Count = 1 });
        Open<ItemInfoPanel>(BuildingIdx.Armory, "UI_MSGBOX_COMMON_BTN_WAREHOUSE");
        _game.Run(0.1);
        var list = ItemListPanel.Instance!;
        list.FocusTo(list.GetItemFromList(worn.OwnerItemID), list.GetButtons());
        // The piece is free before the event is sent, since the list is put in order from the
        // data.
        worn.OwnerHeroID = 0;
        NetworkEventDispatcher.GetInstance().ScItemDismountAction(worn.OwnerItemID);
        _game.RunFrame();
        _game.Tap(list.GetItemFromList(worn.OwnerItemID)!.Object); // nothing cuts it off
    }

    [Fact]
    public void Who_joins_a_guild_beside_his_open_bag_can_show_it_what_he_has()
    {
        User.Player.UpdateOwnerGuildID(-1);
        var section = Open<ItemInfoPanel>(BuildingIdx.Armory, "UI_MSGBOX_COMMON_BTN_WAREHOUSE").itemInfoSection;
        _game.Run(0.1);
        // The guild changes without any announcement, so the page must look when the button is
        // tapped.
        User.Player.UpdateOwnerGuildID(5);
        _game.Tap(section.goBoast!);
        Assert.True(section.goBoastKorvant!.isEnabled);
    }

    [Fact]
    public void Who_only_closes_the_message_about_a_piece_with_gems_stays_at_his_bag()
    {
        const string Bag = "UI_MSGBOX_COMMON_BTN_WAREHOUSE";
        var panel = Open<ItemInfoPanel>(BuildingIdx.Armory, Bag);
        _game.Run(0.1);
        // The two answers are tried in this order because the second one leaves the bag, while
        // going back stays there.
        Assert.Equal((Bag, "UI_MENU_GEM"), (After(_game.Back), After(() => _game.Tap("CancelBtn"))));

        // Asks to sell, answers, and returns the name of the tab that is open afterwards.
        string After(Action answer)
        {
            _game.Tap(panel._btnSellOrUse.Object);
            _game.Run(0.1);
            answer();
            return VMLargePopup.Instance!._curTabName;
        }
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(0, true)]
    public void Practice_says_when_nothing_is_left_to_learn(int left, bool isFull)
    {
        var hero = User.Hero.GetHero(2)!;
        // A talent can grow to the level plus the potential. One point missing in one of the three
        // is enough to go on.
        var limit = hero.Level + hero.StatPotential;
        hero.LeaderShip = limit;
        hero.Brave = limit;
        hero.Intellect = limit - left;
        var popup = Awaken_OptimizeStatPopup.Open(hero);
        Assert.Equal((isFull, !isFull), (popup._nothingToLearn.ActiveSelf, popup._btnFirstRoll.isEnabled));
    }

    [Fact]
    public void Practice_that_a_pass_has_opened_is_chosen_no_more_when_it_ends()
    {
        User.Player.korvantPass = true;
        var ways = Awaken_OptimizeStatPopup.Open(User.Hero.GetHero(2)!)._t3HeroResetStatBtns;
        _game.RunFrame();
        _game.Tap(ways[^1].Object);
        User.Player.korvantPass = false;
        NetworkEventDispatcher.GetInstance().ScSeasonPassUpdateAction();
        // The choice falls back to the first way, and no other row keeps its mark.
        Assert.Equal([ways[0]], ways.Where(way => way.itemSelected!.IsChecked));
    }

    [Fact]
    public void New_talents_are_let_go_only_after_a_question()
    {
        var hero = User.Hero.GetHero(2)!;
        // These two values stand for talents that were rolled but neither taken nor refused.
        hero.NewLeaderShip = 30;
        hero.WaittingResetStat = true;
        var popup = Awaken_OptimizeStatPopup.Open(hero);
        _game.RunFrame();
        _game.Back();
        _game.RunFrame();
        // A refused question leaves both the window and the waiting talents as they were.
        _game.Tap("Answers/CancelBtn");
        _game.RunFrame();
        Assert.Equal((true, true), (popup.Object.ActiveSelf, hero.WaittingResetStat));
        _game.Back();
        _game.RunFrame();
        VMController.GetInstance()!.ClosePopups(); // a raid begins, and the question goes with its window
        _game.RunFrame();
        Assert.Equal((true, true), (ShownPopups.IsEmpty, hero.WaittingResetStat));
        // The earlier window was closed with the others, so a new one is opened on the same
        // waiting talents.
        popup = Awaken_OptimizeStatPopup.Open(hero);
        _game.RunFrame();
        _game.Back();
        _game.RunFrame();
        _game.Tap("Answers/Okbtn");
        _game.RunFrame();
        // Only the confirmed question lets the talents go, and the window with them.
        Assert.Equal((true, false), (popup.Object.IsDestroyed, hero.WaittingResetStat));
    }

    /// <summary>A raid begins as soon as the party is full.</summary>
    [Fact]
    public void Nobody_is_asked_about_talents_and_gifts_when_something_else_needs_the_view()
    {
        var hero = User.Hero.GetHero(2)!;
        hero.NewLeaderShip = 30;
        hero.WaittingResetStat = true;
        User.Player.UpdateAwakeningCount(99, 99, 99);
        // The talents wait in one window and the gifts lie in a second one, so both have a reason
        // to ask before they close.
        Awaken_OptimizeStatPopup.Open(hero);
        var gifts = Awaken_AscensionPopup.Open(hero);
        _game.RunFrame();
        _game.Tap(gifts._btnUseMax.Object);
        // Without gifts laid down the second window would have nothing to ask about, and the test
        // would prove nothing.
        Assert.NotEqual(0, gifts.Gifts.Sum(gift => gift.Assigned));
        VMController.GetInstance()!.ClosePopups();
        _game.RunFrame();
        Assert.Equal((true, true), (ShownPopups.IsEmpty, hero.WaittingResetStat));
    }

    [Fact]
    public void News_of_a_title_leads_there_also_from_talents_that_wait()
    {
        var hero = User.Hero.GetHero(2)!;
        hero.NewLeaderShip = 30;
        hero.WaittingResetStat = true;
        Awaken_OptimizeStatPopup.Open(hero);
        _game.RunFrame();
        PromotionMsgPopup.OpenPopupConditionally();
        _game.Run(1);
        _game.Tap("BtnPromote");
        _game.RunFrame();
        // The names of the popups are joined, so a failure tells which one was left open.
        Assert.Equal((true, ""), (VMLargePopup.Instance!.IsOpen((int)BuildingIdx.Cityhall), string.Join(' ', ShownPopups.Popups)));
    }

    [Theory]
    [InlineData(50, false)]
    [InlineData(51, true)]
    public void A_hero_begins_again_when_he_has_seen_enough(int level, bool isReady)
    {
        var hero = User.Hero.GetHero(1)!;
        var window = Awaken_ReincarnatePopup.Open(hero);
        // The window was opened before the level was set, so it must judge the hero again on the
        // announcement: 50 is too low and 51 is enough.
        hero.Level = level; // he trains while he is looked at
        NetworkEventDispatcher.GetInstance().ScHeroCheckAction();
        Assert.Equal(isReady, window._btnConfirmReborn.Selected);
    }

    [Theory]
    [InlineData(9, true)]
    [InlineData(10, false)]
    public void The_last_life_promises_no_other(int lives, bool isOpen)
    {
        var hero = User.Hero.GetHero(1)!;
        Awaken_ReincarnatePopup.Open(hero);
        // After the ninth life the window stays for another; after the tenth it closes by itself.
        hero.RebirthCount = lives;
        NetworkEventDispatcher.GetInstance().ScHeroRebirthAction();
        _game.RunFrame();
        Assert.Equal(isOpen, _game.IsShown("Awaken_ReincarnatePopup(Clone)"));
    }

    /// <summary>Places are numbered from 1; the line-up begins with heroes 1, 3, 2 and 4 at 1, 3, 5 and 8.</summary>
    [Theory]
    [InlineData(15, 5, 2, "Button_add", "1 5 3 0 2 0 0 4 0")]
    [InlineData(14, 5, 2, "", "1 0 3 0 2 0 0 4 0")] // the laboratory does not lead a fifth one yet
    [InlineData(9, 5, 3, "Button_swap", "1 0 5 0 2 0 0 4 0")] // he relieves another one
    [InlineData(9, 1, 3, "Button_swap", "3 0 1 0 2 0 0 4 0")] // they change places
    [InlineData(14, 1, 2, "Button_swap", "-1 1 3 0 2 0 0 4 0")] // he takes a free place
    [InlineData(9, 1, 1, "Button_close", "0 0 3 0 2 0 0 4 0")] // he leaves
    public void A_line_up_is_changed_by_hero_and_place_and_a_refused_one_comes_back(int laboratory, int hero, int place, string mark, string expected)
    {
        // In the first case hero 5 goes to the free place 2, and "1 0 3" becomes "1 5 3". At
        // laboratory 14 the same tap changes nothing. A hero who moves leaves -1 behind and one
        // who is taken out leaves 0, and the texts tell these apart.
        SetLaboratory(laboratory);
        var signs = Open<FormationTab>(BuildingIdx.Lab, "UI_MENU_LINEUP")._heroPositionBtn.Select(button => button._spCheck).ToArray();
        var lineUp = User.BattleFormation.GetSelectedBattlePreset()!;
        var before = string.Join(' ', lineUp.ListHero);
        _game.Tap("BtnEdit");
        Select(hero - 1);
        // A hidden sign counts as no mark, which is what the refused place must show before it is
        // tapped.
        Assert.Equal(mark, signs[place - 1].Object.ActiveSelf ? signs[place - 1].SpriteName : "");
        _game.Tap($"FormationHeroBtn{place}");
        Assert.Equal(expected, string.Join(' ', lineUp.ListHero));
        _game.Tap("BtnSave");

        // The server's refusal is set first and announced after; the line-up must then return to
        // what it was before the edit.
        User.BattleFormation.IsArranged = false;
        NetworkEventDispatcher.GetInstance().ScFormationArrangeAction();
        Assert.Equal(before, string.Join(' ', lineUp.ListHero));
    }

    [Fact]
    public void A_line_up_without_heroes_stays_open_and_hears_what_it_lacks()
    {
        Open<FormationTab>(BuildingIdx.Lab, "UI_MENU_LINEUP");
        _game.Tap("BtnEdit");
        // The list is emptied behind the page, so it is the saving that must refuse it: the
        // message appears and the edit goes on.
        User.BattleFormation.GetSelectedBattlePreset()!.ListHero = [0, 0, 0, 0, 0, 0, 0, 0, 0];
        _game.Tap("BtnSave");
        Assert.Equal((true, true), (_game.IsShown("VMMsgPopup"), _game.IsShown("BtnSave")));
    }

    [Fact]
    public void The_smith_goes_on_when_the_forge_has_cooled_by_itself()
    {
        Open<EquipmentEnhanceTab>(BuildingIdx.Armory, "UI_GENERAL_ENHANCE");
        // A wait that is marked as running blocks the forge, so the popup offers to cool it in
        // place of the blow and its price.
        User.WaittingTime.AddWaittingTime(new() { OwnerWaittingTimeID = 9, EWaittingTimeTypeID = (int)WaittingTimeType.Strength, RemainTime = 5, IsWait = 1 });
        var popup = ConfirmEnhancePopup.Open(User.Item.GetPartsItem()[0], isSure: false);
        Assert.Equal((false, true, false),
            (popup.btnEnhance.Object.ActiveSelf, popup.btnResetCooldown.Object.ActiveSelf, popup.costNormalEnhance.Object.ActiveSelf));
        // The wait is gone from the data before the event, and the popup must change back while it
        // is open.
        User.WaittingTime._listwaittingtime.Clear();
        NetworkEventDispatcher.GetInstance().ScWaittingTimeInitAction([]);
        Assert.Equal((true, false, true),
            (popup.btnEnhance.Object.ActiveSelf, popup.btnResetCooldown.Object.ActiveSelf, popup.costNormalEnhance.Object.ActiveSelf));
    }

    [Fact]
    public void A_forge_that_cools_bears_more_blows()
    {
        Open<EquipmentEnhanceTab>(BuildingIdx.Armory, "UI_GENERAL_ENHANCE");
        // The remaining time lies 30 seconds under the limit, which leaves room for one blow.
        User.WaittingTime.AddWaittingTime(new()
        {
            OwnerWaittingTimeID = 9, EWaittingTimeTypeID = (int)WaittingTimeType.Strength, RemainTime = Tables.GetWorldConfig().ReinforcmentTime - 30,
        });
        // The piece can rise at least two levels, so the limit comes from the heat of the forge
        // and not from the piece.
        var blows = ConfirmEnhancePopup.Open(User.Item.GetPartsItem().Find(piece => piece.Level + 1 < User.Building.GetRefineryBuildingLevel())!,
            isSure: false).inputCountEnhance;
        Assert.Equal(1, blows.GetLimit());
        // A minute less puts the time 90 seconds under the limit, and at the next tick two blows
        // must fit.
        User.WaittingTime._listwaittingtime[0].RemainTime -= 60;
        TimerController.OnUpdate.Listeners!();
        Assert.Equal(2, blows.GetLimit());
    }

    [Fact]
    public void Other_strengths_cost_as_little_in_the_morning_as_the_window_says()
    {
        var piece = User.Item.GetPartsItem()[0];
        // The window opens at the price after five changes. The daily reset puts the count back,
        // so the price must become that of row 0.
        User.Player.UpdateItemResetCount(5);
        var price = ConfirmAbilityAdjustPopup.Open(piece, piece.Part!).costAdjustAbility;
        User.ResetDailyData();
        NetworkEventDispatcher.GetInstance().DailyResetAction();
        Assert.Equal($"{Tables.GetSpendData(0)!.ResetAddAbilityPrice}", price.Text);
    }

    [Fact]
    public void A_piece_that_can_take_no_more_makes_room_on_the_anvil_for_the_next()
    {
        Open<EquipmentEnhanceTab>(BuildingIdx.Armory, "UI_GENERAL_ENHANCE");
        var piece = User.Item.GetPartsItem().Find(EquipmentEnhanceTab.CanBeEnhanced)!;
        var popup = ConfirmEnhancePopup.Open(piece, isSure: false);
        NetworkEventDispatcher.GetInstance().ScItemUpgradeAction(0, 0);
        Assert.Equal(L10N.GetLang("UI_FORGE_AGAIN"), popup.btnBack.Text);

        // The piece is now as high as the forge allows, so the same button offers the next piece
        // instead of this one again.
        piece.Level = User.Building.GetRefineryBuildingLevel();
        NetworkEventDispatcher.GetInstance().ScItemUpgradeAction(0, 1);
        Assert.Equal(L10N.GetLang("UI_FORGE_NEXT"), popup.btnBack.Text);
        _game.Tap("btnBack");
        Assert.NotEqual($"+{piece.Level}", popup._lbItemLevel.Text);
        // The next piece must come with a usable number of blows as well.
        Assert.True(popup.inputCountEnhance.count > 0);
    }

    [Fact]
    public void The_tab_pressed_again_leaves_alone_what_is_being_edited()
    {
        var page = Open<FormationTab>(BuildingIdx.Lab, "UI_MENU_LINEUP");
        var first = User.BattleFormation.GetBattlePresetList()[0];
        var second = User.BattleFormation.GetBattlePresetList()[1];
        // Both presets are compared, so an edit that is restored into the wrong one would be
        // noticed too.
        var before = string.Join(' ', first.ListHero.Concat(second.ListHero));
        _game.Tap(page._formationBtn[1].Object);
        _game.Tap("BtnEdit");
        // Opening the same tab again must neither save the edit nor replace the state that
        // BtnCancel returns to.
        Open<FormationTab>(BuildingIdx.Lab, "UI_MENU_LINEUP");
        _game.Tap("BtnCancel");
        Assert.Equal(before, string.Join(' ', first.ListHero.Concat(second.ListHero)));
    }

    [Fact]
    public void A_troop_is_carried_to_another_place_and_a_click_after_it_counts_no_more()
    {
        Open<FormationTab>(BuildingIdx.Lab, "UI_MENU_LINEUP");
        var lineUp = User.BattleFormation.GetSelectedBattlePreset()!;
        var first = _game.Find("FormationHeroBtn1");
        var second = _game.Find("FormationHeroBtn2");
        // The way is the difference between the two places, so the troop is let go right over the
        // second one.
        _game.Drag(first, second.Position.X - first.Position.X, second.Position.Y - first.Position.Y);
        Assert.True(_game.IsShown("BtnSave")); // whoever takes up a troop edits already
        Assert.Equal("-1 1 3 0 2 0 0 4 0", string.Join(' ', lineUp.ListHero));
        Select(4);
        // Hero 5 is chosen, and a click would bring him in here. So short a drag ends on the same
        // place and must not count as that click.
        _game.Drag(second, 20, 0);
        Assert.Equal("-1 1 3 0 2 0 0 4 0", string.Join(' ', lineUp.ListHero));
        _game.Drag(second, -300, 2000); // beside the window: he goes back to his place
        Assert.Equal("-1 1 3 0 2 0 0 4 0", string.Join(' ', lineUp.ListHero));
        // Carried onto the column, hero 1 leaves the line-up. The target comes first in CarryTo
        // and the start second.
        CarryTo(Rows[0].Object, second);
        Assert.DoesNotContain(1, lineUp.ListHero);
    }

    [Fact]
    public void A_troop_feels_the_pointer_up_to_its_heads_and_a_free_place_leaves_that_to_the_one_behind()
    {
        var page = Open<FormationTab>(BuildingIdx.Lab, "UI_MENU_LINEUP");
        // Pairs each place with the one before it in its row of three; the first of a row has none
        // before it and is skipped.
        foreach (var (front, behind) in page._heroPositionBtn.Index().Where(place => place.Index % 3 > 0)
            .Select(place => (place.Item, page._heroPositionBtn[place.Index - 1])))
        {
            // This point lies 160 units above the front place, scaled to the world, where its
            // heads cover the place behind. An empty front place must let the one behind take the
            // pointer.
            var heads = front.Object.WorldPosition + new Vector3(0, 160 * Screen.RootScale, 0);
            Assert.Equal((front.IsEmpty ? behind : front).Object, Camera.Main!.Pick(Camera.Main.ToScreen(heads))?.Object);
        }
    }

    /// <summary>A drag along the column scrolls it as ever, and Escape takes a troop out of the player's hand.</summary>
    [Fact]
    public void A_hero_is_carried_from_the_column_onto_the_field()
    {
        SetLaboratory(15);
        var page = Open<FormationTab>(BuildingIdx.Lab, "UI_MENU_LINEUP");
        var lineUp = User.BattleFormation.GetSelectedBattlePreset()!;
        var before = string.Join(' ', lineUp.ListHero);
        var row = Rows[4].Object;
        var free = _game.Find("FormationHeroBtn2");
        CarryTo(free, row);
        Assert.Equal(before, string.Join(' ', lineUp.ListHero)); // nothing is edited yet

        _game.Tap("BtnEdit");
        // Straight up or down along the column carries nobody.
        _game.Drag(row, 0, 200);
        Assert.Equal(before, string.Join(' ', lineUp.ListHero));
        // The drag may also start on the button inside the row.
        CarryTo(free, Rows[4]._step.Object);
        Assert.Equal(("1 5 3 0 2 0 0 4 0", false), (string.Join(' ', lineUp.ListHero), page._newcomer.Object.ActiveSelf));
        CarryTo(free, row);
        Assert.Equal("1 5 3 0 2 0 0 4 0", string.Join(' ', lineUp.ListHero)); // he stands there already

        var start = Camera.Main!.ToScreen(row.WorldPosition);
        Input.Press(start);
        // The pointer is held and moved sideways without a release, so the newcomer is seen in the
        // hand.
        Input.Move(start + new Vector2(200, 0));
        _game.RunFrame();
        Assert.True(page._newcomer.Object.ActiveSelf);
        // Going back drops the carried hero and gives up the edit too: the release that follows
        // puts nobody down, and the line-up is as it was before BtnEdit.
        _game.Back();
        Input.Release(Camera.Main.ToScreen(free.WorldPosition));
        _game.RunFrame();
        Assert.Equal((before, false), (string.Join(' ', lineUp.ListHero), page._newcomer.Object.ActiveSelf));
    }

    void CarryTo(SceneObject place, SceneObject from)
    {
        // The world distance is divided by the scale of the root to get the units that Drag counts
        // in.
        var way = (place.WorldPosition - from.WorldPosition) / Screen.RootScale;
        _game.Drag(from, way.X, way.Y);
    }

    [Fact]
    public void Whoever_is_for_hire_stands_beside_the_hero_who_was_chosen_last()
    {
        var page = Open<VRecruimentTab>(BuildingIdx.TrainingSchool1, "UI_MENU_GETHERO")._page;
        Select(1);
        Assert.False(page._faces.ActiveSelf);
        var own = User.Hero.GetHero(2)!;
        // The hero has practised up to 20, but the marks must compare the values that both were
        // born with, which come from the table.
        own.LeaderShip = 20; // the newcomer can practise, too
        var born = Tables.GetHeroData(own.EHeroID)!.LeaderShip;
        foreach (var row in Tables.GetHeroData().Where(row => row.Weight > 0))
        {
            page.Show(new() { EHeroID = row.idx, Level = 1 }, own);
            // With equal values neither side gets a mark.
            Assert.Equal((row.LeaderShip > born, row.LeaderShip < born), (page._marks[0].Object.ActiveSelf, page._otherMarks[0].Object.ActiveSelf));
        }
    }

    [Fact]
    public void After_a_hero_has_come_or_gone_the_page_is_about_those_who_are_left_to_hire()
    {
        var page = Open<VRecruimentTab>(BuildingIdx.TrainingSchool1, "UI_MENU_GETHERO");
        new HeroSamples().Quay(3);
        NetworkEventDispatcher.GetInstance().ScHeroFireAction();
        // The loop takes heroes off the list it goes through, so it runs over a copy.
        foreach (var offer in User.Hero.GetScoutedHero().ToArray())
        {
            // After each hire the choice must have moved on to the next offer, and after the last
            // one to nobody.
            Assert.Equal(offer, HeroSelectPanel.SelectedButton?.UserHeroData);
            User.Hero.RemoveHeroFromScoutList(offer.EHeroID);
            NetworkEventDispatcher.GetInstance().ScHeroRecruitAction(1);
        }
        Assert.Null(HeroSelectPanel.SelectedButton);
        Assert.Equal(L10N.GetLang("UI_HERO_ALLHIRED"), page.goNobody.Get<Label>()!.Text);
    }

    [Fact]
    public void A_hero_who_trains_while_gifts_are_laid_down_for_him_is_shown_as_he_is()
    {
        var hero = User.Hero.GetHero(2)!;
        User.Player.UpdateAwakeningCount(99, 99, 99);
        var window = Awaken_AscensionPopup.Open(hero);
        window.OnClickEvent(window._btnUseMax.Object);
        // The number and the gifts are kept from before the level rises, to compare with what the
        // window shows later.
        var soldiers = hero.GetMaxSoldierCount(false);
        var gifts = window.Gifts.Sum(gift => gift.Assigned);
        hero.Level++;
        NetworkEventDispatcher.GetInstance().ScHeroCheckAction();
        // Makes sure that the level changes the number of soldiers; otherwise the next assertion
        // would hold for a window that stood still.
        Assert.NotEqual(soldiers, hero.GetMaxSoldierCount(false));
        Assert.Equal((CommonUtil.ConvNumToStr(hero.GetMaxSoldierCount(false)), gifts), (window.Gains[3].Value.Text, window.Gifts.Sum(gift => gift.Assigned)));
    }

    /// <summary>They stand beside the hero and what an awakening would make of him.</summary>
    [Theory]
    [InlineData("NowTitle", "UI_RANK_LAST")]
    [InlineData("ThenTitle", "UI_RANK_REBORN")]
    public void Ranks_say_when_soldiers_reach_them(string rank, string when)
    {
        Open<AwakenTap>(BuildingIdx.TrainingSchool1, "UI_GENERAL_PROMOTE");
        Select(0);
        // The rank is held down and not clicked, and the explanation is read while it is.
        PointerListener.Of(_game.Find(rank)).Press(true);
        Assert.StartsWith(L10N.GetLang(when), SimpleDescPopup.Instance!._desc.Text, StringComparison.Ordinal);
    }

    [Fact]
    public void After_the_last_awakening_one_reads_what_it_has_brought()
    {
        Open<AwakenTap>(BuildingIdx.TrainingSchool1, "UI_GENERAL_PROMOTE");
        Select(1);
        var hero = HeroSelectPanel.SelectedButton!.UserHeroData!;
        var popup = Awaken_AscensionPopup.Open(hero);
        HeroSamples.Awaken();
        Assert.True(popup.Gains[0].Object.ActiveInHierarchy);
        // The window stays open and shows the new total beside the old value, which must still be
        // the one from before the awakening.
        Assert.Equal($"{hero.GetTotalLeadership(false)}", popup.Gains[0].Next.Text);
        Assert.NotEqual(popup.Gains[0].Value.Text, popup.Gains[0].Next.Text);
    }

    [Fact]
    public void Soldiers_who_were_called_after_a_walk_to_the_market_are_seen()
    {
        Open<AwakenTap>(BuildingIdx.TrainingSchool1, "UI_GENERAL_PROMOTE");
        Select(1);
        _game.Tap(_game.Find<AwakenTap>("VMLargePopup")._btnReclass.Object);
        _game.RunFrame();
        var hero = HeroSelectPanel.SelectedButton!.UserHeroData!;
        var popup = _game.Find<RerollArmyTypePopup>("RerollArmyTypePopup(Clone)");
        _game.Tap(popup._btnExchange.Object);
        _game.RunFrame();
        // The exchange has led away from the popup; closing that page must bring it back.
        VMLargePopup.Instance!.CloseLargePopup();
        _game.RunFrame();
        Assert.True(_game.IsShown("RerollArmyTypePopup(Clone)"));
        // Picks the first kind of soldier that differs from his own, so a change can be seen.
        hero.ESoldierID = Tables.GetSolderData().Find(row => row.idx != hero.ESoldierID)!.idx;
        NetworkEventDispatcher.GetInstance().ScChangeSoldierAction();
        Assert.Equal(hero.ESoldierID, popup.After.Soldier?.idx);
    }

    /// <summary>The city hall can be finished while one chooses.</summary>
    [Theory]
    [InlineData("UI_MENU_TRAIN")]
    [InlineData("UI_MENU_GETHERO")]
    public void An_open_page_asks_what_a_larger_city_pays(string tab)
    {
        // Opens the page anew, fills the quay, chooses row 1 and returns the whole text of the
        // window.
        string Read()
        {
            Open<BaseTab>(BuildingIdx.TrainingSchool1, tab);
            new HeroSamples().Quay(3);
            Select(1);
            return Page();
        }
        string Page() => _game.TextOf("VMLargePopup/WholeWindow");

        var before = Read();
        User.Building.SetBuildingLevel((int)BuildingIdx.Cityhall, User.Player.GetLevel() + 1);
        // Read from the page that was open during the change. It must differ from the text before
        // and equal that of a page opened afterwards.
        var after = Page();
        VMLargePopup.Instance!.CloseLargePopup();
        Assert.NotEqual(before, after);
        Assert.Equal(Read(), after);
    }

    [Theory]
    [InlineData("Unit_001", 3)] // foot, beside who stands in front already
    [InlineData("Unit_002", 9)] // archers
    [InlineData("Unit_006", 9)] // engines
    public void Whoever_was_hired_stands_where_his_soldiers_fight(string soldiers, int place)
    {
        const int Hired = 2;
        SetLaboratory(15);
        var lineUp = User.BattleFormation.GetSelectedBattlePreset()!;
        lineUp.BattleFormationID = 1;
        // Hero 1 alone stands in front. Foot soldiers join him at place 3, archers and engines go
        // to place 9; positions count from 0, hence the plus 1 below.
        lineUp.ListHero = [1, 0, 0, 0, 0, 0, 0, 0, 0];
        User.Hero.GetHero(Hired)!.ESoldierID = Tables.GetSolderData().Find(row => row.SoldierUnit == soldiers)!.idx;
        NetworkEventDispatcher.GetInstance().ScHeroRecruitAction(Hired); // his page has closed before the answer
        Assert.Equal((place, true), (lineUp.GetHeroPosition(Hired) + 1, _game.IsShown("WelcomePopup(Clone)")));
    }

    [Fact]
    public void The_last_hero_of_the_line_up_cannot_be_dismissed()
    {
        User.BattleFormation.GetSelectedBattlePreset()!.ListHero = [1, 0, 0, 0, 0, 0, 0, 0, 0];
        Open<VRecruimentTab>(BuildingIdx.TrainingSchool1, "UI_MENU_GETHERO");
        // Row 0 is the last hero of the line-up and must stay. Row 1 has no place in it and may
        // go, which shows that the refusal is not a general one.
        foreach (var (row, canGo) in new[] { (0, false), (1, true) })
        {
            Select(row);
            _game.Tap("OutHeroBtn");
            _game.RunFrame();
            var question = _game.Find<HeroInfoConfirmPopup>("HeroInfoConfirmPopup(Clone)");
            Assert.Equal(canGo, question._btnConfirm.Selected);
            // Closed without consent, so that the next round begins with both heroes still there.
            question.ClosePopup(false);
            _game.RunFrame();
        }
    }
}
