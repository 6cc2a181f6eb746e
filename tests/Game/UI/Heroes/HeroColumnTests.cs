/*
 * Watches the rows of HeroSelectPanel and the popups reached from them. The rows are read anew
 * through Rows after a page has changed, because each page can show the column in its own form.
 * Three things are followed: who is chosen, which next step a row offers, and what the popups tell
 * of level, skill, soldiers and equipment. Some changes are announced by an event, while others
 * must be noticed without one.
 */
namespace Tamberlow.Game.Tests.UI.Heroes;

/// <summary>The column of heroes beside each page, and what one reads of a hero.</summary>
public sealed class HeroColumnTests : HeroPages
{
    [Fact]
    public void The_column_keeps_who_was_chosen_and_shows_what_helps_each_hero_next()
    {
        // Level 15 gives the line-up a fifth place, and so the fifth hero, who stands nowhere yet,
        // is told to take one.
        SetLaboratory(15);
        Open<VTrainingTab>(BuildingIdx.TrainingSchool1, "UI_MENU_TRAIN");
        Assert.Equal(["UI_HERO_STEP_EQUIP", "UI_HERO_STEP_TRAIN", "UI_HERO_STEP_TRAIN", "UI_HERO_STEP_TRAIN", "UI_HERO_STEP_PLACE"],
            Rows.Take(5).Select(row => row.Step?.Text ?? ""));

        Select(4);
        Game.Tap(Rows[4]._step.Object); // to the line-up, where he is chosen already
        Game.RunFrame();
        Assert.Equal(("UI_MENU_LINEUP", 5), (VMLargePopup.Instance!._curTabName, HeroSelectPanel.SelectedButton!.UserHeroData!.OwnerHeroID));
        // He is chosen already, so this tap opens his details instead of choosing him. The details
        // button further down does both at once for a hero who was not chosen.
        Game.Tap(Rows[4].Object); // a second time
        Game.RunFrame();
        Assert.True(Game.IsShown("HeroInfoPopup(Clone)"));
        Game.Back();
        Game.Tap(Rows[2]._btnDetails!);
        Game.RunFrame();
        Assert.Equal((true, 3), (Game.IsShown("HeroInfoPopup(Clone)"), HeroSelectPanel.SelectedButton!.UserHeroData!.OwnerHeroID));
    }

    [Fact]
    public void A_hero_who_has_learned_all_that_the_city_could_teach_him_can_learn_again_once_it_has_grown()
    {
        SetLaboratory(15);
        Open<AwakenTap>(BuildingIdx.TrainingSchool1, "UI_GENERAL_PROMOTE");
        var level = User.Player.GetLevel();
        // With each hero at the player's level there is nothing left to train. One more level of
        // the city hall lifts that bound, and the rows must show it though no event is raised
        // here.
        foreach (var hero in User.Hero.GetAllActiveHeros())
            hero.Level = level;
        NetworkEventDispatcher.GetInstance().ScHeroCheckAction();
        Assert.DoesNotContain("UI_HERO_STEP_TRAIN", Steps());
        User.Building.SetBuildingLevel((int)BuildingIdx.Cityhall, level + 1);
        Assert.Contains("UI_HERO_STEP_TRAIN", Steps());

        static IEnumerable<string?> Steps() => Rows.Select(row => row.Step?.Text);
    }

    [Theory]
    [InlineData(0)] // the rows are too few
    [InlineData(1)]
    public void Whoever_was_chosen_stays_so_when_somebody_joins_above_him(int left)
    {
        Open<AwakenTap>(BuildingIdx.TrainingSchool1, "UI_GENERAL_PROMOTE");
        Select(2);
        var chosen = HeroSelectPanel.SelectedButton!.UserHeroData;
        // With 0 nobody leaves and the column has to grow by a row. With 1 the last hero goes as
        // the new one comes, so the number stays the same and just the order moves.
        foreach (var hero in User.Hero.GetAllHero().TakeLast(left))
            hero.IsRecruit = 0;
        User.Hero.SetHero(new() { OwnerHeroID = 99, EHeroID = 49, Level = 1, IsRecruit = 1 }, IsAddFirst: true);
        NetworkEventDispatcher.GetInstance().ScHeroListAction();
        // The very same hero must stay chosen, not the same row: the newcomer is put first and
        // pushes him down by one.
        Assert.Same(chosen, HeroSelectPanel.SelectedButton?.UserHeroData);
        Assert.Equal([chosen], Rows.Where(row => row.itemSelected!.IsChecked).Select(row => row.UserHeroData));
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
        // The sample items would disturb the comparison, so the hero is left with the one thing he
        // wears and the one that lies in the bag.
        User.Item.dictItemByOwner.Clear();
        Add(1, worn, hero.OwnerHeroID, gem);
        Add(2, found, 0, 0);
        Assert.Equal(step, HeroStep.Of(hero)?.Text);

        static void Add(double id, int kind, double wearer, int gem)
        {
            // The stats are the initial ones of the kind, so the outcome rests on the kind and the
            // gem alone: 1013 is better than 1011, but not when the worn 1011 holds gem 4003.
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
        Open<BaseTab>(building, tab);
        Assert.Equal([shown], new[] { "Experience", "Worn" }.Where(Game.IsShown));
        // Part types count from one and slots from zero. Two things of one type name their slot
        // once, and since the order is compared too, the pieces must come in the order of their
        // slots. On the training page no slot may hold anything.
        var worn = User.Item.GetOwnerHeroItem(2).Select(item => Tables.GetPartItemData(item.EItemID)!.EPartsTypeID - 1);
        Assert.Equal(shown == "Worn" ? worn.Distinct() : [],
            Rows[1]._btnEquippedItems.Index().Where(slot => slot.Item.ItemUserInfo is not null).Select(slot => slot.Index));
    }

    [Theory]
    [InlineData("NowSkill", "UI_HERO_SKILL")]
    [InlineData("ThenSkill", "UI_HERO_SKILL")]
    [InlineData("NowTroop", "UI_HERO_SOLDIERS")]
    [InlineData("ThenTroop", "UI_HERO_SOLDIERS")]
    public void Both_forms_of_a_hero_tell_of_skill_and_soldiers(string touched, string title)
    {
        // The title's key serves as its own text, so the check does not hang on a translation.
        using var texts = new KeyTexts(title);
        Open<AwakenTap>(BuildingIdx.TrainingSchool1, "UI_GENERAL_PROMOTE");
        Select(0);
        Game.Tap(touched);
        Game.RunFrame();
        Assert.Equal(title, Game.Find<HeroSoldierPopup>("HeroSoldierPopup(Clone)")._lbTitle.Text);
    }

    /// <summary>
    /// Shares are shown with one decimal at most, and a whole number without any: 30% and 149.1%.
    /// The skill may have further effects, so it is enough that one of them shows the share.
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
        // The right side is worked out before anything is assigned, so GetTotalExp still gets the
        // old level. Its result is where the new level begins, and 7 more shows as "7 /". No event
        // follows; the open window must notice by itself within the time that is run.
        var info = HeroInfoPopup.Open(hero).heroInfoSection;
        (hero.Level, hero.Exp) = (hero.Level + 1, Tables.GetTotalExp(hero.Level) + 7);
        Game.Run(1.5);
        Assert.Equal($"{hero.Level}", info._lbHeroLevel.Text);
        Assert.StartsWith("7 /", info._lbHeroExp.Text, StringComparison.Ordinal);
    }

    [Fact]
    public void What_a_hero_wears_is_shown_as_it_is_while_it_is_held()
    {
        // The templates keep just the argument that matters, and all eight regions share one name,
        // so the check holds wherever the piece is found.
        using var texts = new KeyTexts(
        [
            ("ITEM_FOUND_IN", "From the {1}"), .. Enumerable.Range(1, 8).Select(region => ($"CHEST_{region}_NAME", "chest")),
            .. Enumerable.Range(1, 8).Select(place => ($"PARTSTYPE_{place}_NAME", $"Place {place}")),
        ]);
        var slots = HeroInfoPopup.Open(User.Hero.GetHero(2)!).heroInfoSection._t2ItemBtn;
        var slot = slots.First(slot => !slot.IsEmpty);
        Game.RunFrame();
        PointerListener.Of(slot.Object).Press(true);
        Assert.Equal(CommonUtil.GetItemNameFormat((VoGdPartsItem)slot.ItemGameInfo!, slot.ItemUserInfo),
            ItemInfoDescPopup.Instance!.itemInfoGo!.lb_ItemName.Text);
        Assert.Contains("From the chest", ItemInfoDescPopup.Instance.itemInfoGo.lb_itemDesc.Text, StringComparison.Ordinal);
        PointerListener.Of(slot.Object).Press(false);

        // The last empty slot is taken, and there must be one, as -1 would fail as an index. Slots
        // count from zero and the place names from one, so slot 7 is "Place 8".
        var empty = Array.FindLastIndex(slots, other => other.IsEmpty);
        PointerListener.Of(slots[empty].Object).Click(); // leads to what could lie there
        Assert.Equal((true, false), (VMLargePopup.Instance!.IsOpen((int)BuildingIdx.Armory), Game.IsShown("HeroInfoPopup(Clone)")));
        Game.Run(0.1);
        Assert.Equal($"Place {empty + 1}", Game.Find<ItemEquipPanel>("VMLargePopup")._lbPlace.Text);
    }
}
