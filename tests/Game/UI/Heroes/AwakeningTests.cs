/*
 * Drives the windows for gifts, talents, soldiers and rebirth inside the running game. A case
 * changes the user data in place, opens a window by its static Open or from the page, raises an
 * event on NetworkEventDispatcher or taps a button, and reads the widgets. The data is changed
 * before the event, so that whoever listens finds the new values. Where a window has to come or
 * go, a frame is run between two steps.
 */
namespace Tamberlow.Game.Tests.UI.Heroes;

/// <summary>The windows in which a hero is given gifts, practises his talents, calls other soldiers and begins a new life.</summary>
public sealed class AwakeningTests : HeroPages
{
    AwakenTap OpenPage() => Open<AwakenTap>(BuildingIdx.TrainingSchool1, "UI_GENERAL_PROMOTE");

    /// <summary>Nothing is lost by a knob that stands a hair too low, and what was given cannot be taken back.</summary>
    [Theory]
    [InlineData(40, 100, 30, 30, "70/100")]
    [InlineData(40, 100, 80, 60, "100/100")]
    [InlineData(100, 100, 80, 0, "100/100")]
    [InlineData(120, 100, 80, 0, "100/100")] // from days when the hero asked for more
    public void Gifts_end_where_the_bowl_is_full(int given, int needed, int held, int taken, string count)
    {
        var gift = Game.Show("UI/Heroes/Gift").Get<GiftSlider>()!;
        gift.Show(given, needed, held);
        // What is taken is the smaller of what is held and what is still missing, and not less
        // than zero: 40 of 100 with 80 held takes 60, while 120 of 100 takes 0 and the count still
        // reads 100/100.
        gift.TakeAll();
        Assert.Equal((taken, count), (gift.Assigned, gift._count.Text));
        gift._slider.Value = 0;
        Assert.Equal(0, gift.Assigned);
    }

    /// <summary>
    /// The front bar holds the smaller share and the other bar the larger one. With a limit of 50,
    /// 40 to 45 gives 0.8 and 0.9 in green, and 40 to 35 gives 0.7 and 0.8 in red. A value of 52 is
    /// cut to 1, and a try that reaches 50 reads MAX.
    /// </summary>
    [Theory]
    [InlineData(40, 45, "90%", 0.8f, 0.9f, "gauge_green")]
    [InlineData(40, 35, "70%", 0.7f, 0.8f, "gauge_red")]
    [InlineData(52, 50, "MAX", 1, 1, "gauge_red")]
    public void A_try_shows_what_it_would_change(int now, int then, string share, float front, float change, string colour)
    {
        var talent = Game.Show("UI/Heroes/TalentBar").Get<PreviewRerolledStat>()!;
        talent.SetRerolledStat("UI_HERO_ATK", 64, now, then, 50);
        Assert.Equal((share, front, change, colour),
            (talent.lbStatPercent.Text, talent.spCurrent.Value, talent.spAfterChange.Value, talent._change.SpriteName));
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(0, true)]
    public void Practice_says_when_nothing_is_left_to_learn(int left, bool isFull)
    {
        var hero = User.Hero.GetHero(2)!;
        // A talent can grow to the hero's level plus his potential. Two stand at that limit, so
        // the third alone decides: one point below it keeps the first roll enabled, none shows the
        // notice instead.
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
        Game.RunFrame();
        // The last way can be chosen while the pass holds. Once it is over the choice falls back
        // to the first way, and the check below would also notice two ways marked at once.
        Game.Tap(ways[^1].Object);
        User.Player.korvantPass = false;
        NetworkEventDispatcher.GetInstance().ScSeasonPassUpdateAction();
        Assert.Equal([ways[0]], ways.Where(way => way.itemSelected!.IsChecked));
    }

    [Fact]
    public void New_talents_are_let_go_only_after_a_question()
    {
        // The hero must already wait with new talents when the window opens, or leaving it would
        // have nothing to ask. The three ways out differ: cancel keeps window and talents, closing
        // from outside keeps the talents without a window, and consent clears the flag and
        // destroys the window.
        var hero = User.Hero.GetHero(2)!;
        hero.NewLeaderShip = 30;
        hero.WaittingResetStat = true;
        var popup = Awaken_OptimizeStatPopup.Open(hero);
        Game.RunFrame();
        Game.Back();
        Game.RunFrame();
        Game.Tap("Answers/CancelBtn");
        Game.RunFrame();
        Assert.Equal((true, true), (popup.Object.ActiveSelf, hero.WaittingResetStat));
        Game.Back();
        Game.RunFrame();
        VMController.GetInstance()!.ClosePopups(); // a raid begins, and the question goes with its window
        Game.RunFrame();
        Assert.Equal((true, true), (ShownPopups.IsEmpty, hero.WaittingResetStat));
        popup = Awaken_OptimizeStatPopup.Open(hero);
        Game.RunFrame();
        Game.Back();
        Game.RunFrame();
        Game.Tap("Answers/Okbtn");
        Game.RunFrame();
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
        Awaken_OptimizeStatPopup.Open(hero);
        var gifts = Awaken_AscensionPopup.Open(hero);
        Game.RunFrame();
        Game.Tap(gifts._btnUseMax.Object);
        Assert.NotEqual(0, gifts.Gifts.Sum(gift => gift.Assigned));
        VMController.GetInstance()!.ClosePopups();
        Game.RunFrame();
        Assert.Equal((true, true), (ShownPopups.IsEmpty, hero.WaittingResetStat));
    }

    [Fact]
    public void News_of_a_title_leads_there_also_from_talents_that_wait()
    {
        var hero = User.Hero.GetHero(2)!;
        hero.NewLeaderShip = 30;
        hero.WaittingResetStat = true;
        Awaken_OptimizeStatPopup.Open(hero);
        Game.RunFrame();
        // The message comes while the talents still wait. Its button has to reach the city hall
        // with no popup left, neither the talents nor a question about them.
        PromotionMsgPopup.OpenPopupConditionally();
        Game.Run(1);
        Game.Tap("BtnPromote");
        Game.RunFrame();
        Assert.Equal((true, ""), (VMLargePopup.Instance!.IsOpen((int)BuildingIdx.Cityhall), string.Join(' ', ShownPopups.Popups)));
    }

    [Theory]
    [InlineData(50, false)]
    [InlineData(51, true)]
    public void A_hero_begins_again_when_he_has_seen_enough(int level, bool isReady)
    {
        var hero = User.Hero.GetHero(1)!;
        var window = Awaken_ReincarnatePopup.Open(hero);
        // The level changes after the window was opened, so the event must make the button read it
        // again: 50 is too low, 51 is enough.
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
        hero.RebirthCount = lives;
        NetworkEventDispatcher.GetInstance().ScHeroRebirthAction();
        Game.RunFrame();
        Assert.Equal(isOpen, Game.IsShown("Awaken_ReincarnatePopup(Clone)"));
    }

    [Fact]
    public void A_hero_who_trains_while_gifts_are_laid_down_for_him_is_shown_as_he_is()
    {
        var hero = User.Hero.GetHero(2)!;
        User.Player.UpdateAwakeningCount(99, 99, 99);
        var window = Awaken_AscensionPopup.Open(hero);
        window.OnClickEvent(window._btnUseMax.Object);
        var soldiers = hero.GetMaxSoldierCount(false);
        var gifts = window.Gifts.Sum(gift => gift.Assigned);
        hero.Level++;
        NetworkEventDispatcher.GetInstance().ScHeroCheckAction();
        // Guards the example itself: if one level did not change the number of soldiers, a label
        // that was not refreshed would pass the next check.
        Assert.NotEqual(soldiers, hero.GetMaxSoldierCount(false));
        Assert.Equal((CommonUtil.ConvNumToStr(hero.GetMaxSoldierCount(false)), gifts), (window.Gains[3].Value.Text, window.Gifts.Sum(gift => gift.Assigned)));
    }

    [Fact]
    public void A_hero_who_trains_while_other_soldiers_are_called_for_him_is_shown_as_he_is()
    {
        // The text is cut down to its argument, so that the label holds the bare level.
        using var texts = new KeyTexts(("UI_HERO_LEVEL", "{1}"));
        var hero = User.Hero.GetHero(2)!;
        RerollArmyTypePopup.Open(hero, [], () => { });
        hero.Level++;
        NetworkEventDispatcher.GetInstance().ScHeroCheckAction();
        Assert.Equal($"{hero.Level}", Game.TextOf("HeroLevel"));
    }

    /// <summary>They stand beside the hero and what an awakening would make of him.</summary>
    [Theory]
    [InlineData("NowTitle", "UI_RANK_LAST")]
    [InlineData("ThenTitle", "UI_RANK_REBORN")]
    public void Ranks_say_when_soldiers_reach_them(string rank, string when)
    {
        using var texts = new KeyTexts(when);
        OpenPage();
        Select(0);
        PointerListener.Of(Game.Find(rank)).Press(true);
        Assert.StartsWith(when, SimpleDescPopup.Instance!._desc.Text, StringComparison.Ordinal);
    }

    [Fact]
    public void After_the_last_awakening_one_reads_what_it_has_brought()
    {
        OpenPage();
        Select(1);
        var hero = HeroSelectPanel.SelectedButton!.UserHeroData!;
        var popup = Awaken_AscensionPopup.Open(hero);
        // The popup is open before the awakening, so its first row can keep the old value beside
        // the new total, and the two must differ.
        HeroSamples.Awaken();
        Assert.True(popup.Gains[0].Object.ActiveInHierarchy);
        Assert.Equal($"{hero.GetTotalLeadership(false)}", popup.Gains[0].Next.Text);
        Assert.NotEqual(popup.Gains[0].Value.Text, popup.Gains[0].Next.Text);
    }

    [Fact]
    public void Soldiers_who_were_called_after_a_walk_to_the_market_are_seen()
    {
        var page = OpenPage();
        Select(1);
        Game.Tap(page._btnReclass.Object);
        Game.RunFrame();
        var hero = HeroSelectPanel.SelectedButton!.UserHeroData!;
        var popup = Game.Find<RerollArmyTypePopup>("RerollArmyTypePopup(Clone)");
        Game.Tap(popup._btnExchange.Object);
        Game.RunFrame();
        VMLargePopup.Instance!.CloseLargePopup();
        Game.RunFrame();
        Assert.True(Game.IsShown("RerollArmyTypePopup(Clone)"));
        // Another kind of soldier than the present one is needed to see a change. The popup was
        // found before the walk, so this also shows that it still listens after its return.
        hero.ESoldierID = Tables.GetSolderData().Find(row => row.idx != hero.ESoldierID)!.idx;
        NetworkEventDispatcher.GetInstance().ScChangeSoldierAction();
        Assert.Equal(hero.ESoldierID, popup.After.Soldier?.idx);
    }
}
