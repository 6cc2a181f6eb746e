/*
 * Puts a city at its highest levels and checks that its pages show a dash, a notice or nothing
 * where the next step would be named. The constructor prepares the player, and the tests open
 * building pages through one helper that waits out the loading overlay. The last test needs no
 * page: it checks the sets in the item table.
 */
namespace Tamberlow.Desktop.Tests;

/// <summary>Where everything is as high as it goes, no page promises more.</summary>
public sealed class FinishedCityTests : IClassFixture<CityGame>
{
    const int Highest = 100, LastTitle = 60_000;

    readonly Headless _game;

    /// <summary>
    /// xUnit runs this before each test, so a level that one test lowers is followed by a new entry
    /// for the next.
    /// </summary>
    public FinishedCityTests(CityGame city)
    {
        _game = city.Enter(player =>
        {
            player.Build(Highest);
            player[AllResourceType.Fame] = LastTitle;
            Tables.GetResearchData().ForEach(research => player.Research[research.idx] = research.MaxLevel);
            player.Heroes[0].SetLevel(Highest);
            // One rebirth is still open, but none after it, and so the level required after the
            // coming one has to read "-".
            player.Heroes[0].Rebirths = Awaken_ReincarnatePopup.MostRebirths - 1;
            player.Give(AllResourceType.PartsItem, 1011, 1);
            // The index from the end means the piece given just above; another gift in between
            // would be raised in its stead.
            player.Items[^1].SetLevel(Highest);
        });
    }

    T Open<T>(BuildingIdx building, string tab) where T : Component
    {
        VMLargePopup.Instance!.OpenLargePopup((int)building, tab, false, "");
        _game.Run(0.1);
        _game.Await(() => !_game.IsShown("VMLoading/Overlay"));
        return _game.Find<T>("VMLargePopup");
    }

    [Fact]
    public void Nothing_is_promised_beyond_the_last_level()
    {
        Assert.Equal("-", Open<VHouseTab>(BuildingIdx.House1, "UI_MENU_HOUSE")._lbNextLavyIncreased.Text);
        Assert.False(Open<TechUpgradeSection>(BuildingIdx.Lab, "UI_MENU_TECH").lb_tech_require.Object.ActiveInHierarchy);
        Assert.Equal("MSG_GENERAL_MAXREACHED", Open<VTrainingTab>(BuildingIdx.TrainingSchool1, "UI_MENU_TRAIN").panelTrainingMaxExp.Get<Label>()!.Text);
        Assert.Equal("-", Open<EquipmentEnhanceTab>(BuildingIdx.Armory, "UI_GENERAL_ENHANCE")._lbNextLevel.Text);
        Assert.Equal("-", Awaken_ReincarnatePopup.Open(User.Hero.GetAllActiveHeros()[0])._lbAfterRebornRequiredLevel.Text);
        var titles = Open<VPromotionTab>(BuildingIdx.Cityhall, "UI_PROMOTION_TITLE_PROMOTION");
        Assert.True(titles._lbCurrentFame.Object.ActiveInHierarchy); // it fades, and the title with it
        _game.Press(titles._btnDonation.Object);
        Assert.Equal("MSG_GENERAL_MAXREACHED", SimpleDescPopup.Instance!._desc.Text);
    }

    [Fact]
    public void Who_knows_every_formation_is_not_sent_to_learn_others()
    {
        _game.Tap(Open<FormationTab>(BuildingIdx.Lab, "UI_MENU_LINEUP").icon_skill);
        _game.Await(() => _game.IsShown("TechSelectPopup(Clone)"));
        Assert.Equal("UI_FORMATION_ALLKNOWN", _game.Find<TechSelectPopup>("TechSelectPopup(Clone)")._hint.Text);
    }

    [Fact]
    public void Builders_offer_themselves_while_there_is_something_to_build()
    {
        _game.Run(1);
        Assert.NotEqual((int)WaittingTimeType.Build, Idle());
        // At 99 of 100 a single house has room for one more level, which is enough for the idle
        // builders to show again.
        User.Building.SetBuildingLevel((int)BuildingIdx.House1, Highest - 1);
        _game.Run(1.1);
        Assert.Equal((int)WaittingTimeType.Build, Idle());

        int Idle() => _game.Find<VStatusLabel>("Folded/Idle").TimeData.EWaittingTimeTypeID;
    }

    /// <summary>
    /// Counts kinds of parts, not pieces: a set with two swords and a helmet would count as 2.
    /// </summary>
    [Fact]
    public void Who_wears_a_whole_set_wears_no_more_than_its_pages_count() => Assert.All(
        Tables._item.GetPartItemData().Where(piece => piece.ESetItemID > 0).GroupBy(piece => piece.ESetItemID),
        set => Assert.Equal(ItemSets.Pieces, set.DistinctBy(piece => piece.EPartsTypeID).Count()));
}
