/*
 * Opens building windows in a running city and checks which window a page gets, what an exchange
 * costs, and when prices and buttons are offered. Most tests set the static User data first, open
 * a building through Open, and read the window that VMLargePopup shows. A logging page is put at
 * the head of the Storehouse's tabs for the length of each test, as a page that needs the whole
 * window.
 */
namespace Tamberlow.Game.Tests.UI;

[Collection(RunningGame.Name)]
public sealed class BuildingWindowTests : IDisposable
{
    const string Tab = "UI_GENERAL_TEXT_EQIUPMENT";

    readonly Headless _game = GameContent.Start("city");
    /// <summary>
    /// The table's own list, which the window reads too; that is how the added tab gets there.
    /// </summary>
    readonly List<TabInfo> _tabs = Tables.GetIdxToBuildingData((int)BuildingIdx.Storehouse)!.tabInfo;

    /// <summary>
    /// The content has to be open before a template can be added. Once is enough for the class, as
    /// the template stays.
    /// </summary>
    static BuildingWindowTests()
    {
        GameContent.Open();
        GameContent.AddTemplate("Popup/LargePopup/TestWholePage", """<Object Component="LoggingTab" NeedsWholeWindow="true" />""");
    }

    public BuildingWindowTests()
    {
        User.Player._player.Level = 9;
        // The place matters: Dispose removes whatever stands at index 0.
        _tabs.Insert(0, new TabInfo { Idx = 900, Name = Tab, TapNames = { "TestWholePage" } });
    }

    public void Dispose()
    {
        // The table outlives the test, and without this each further test would find one more
        // page.
        _tabs.RemoveAt(0);
        _game.Dispose();
    }

    [Fact]
    public void A_page_that_needs_the_whole_window_gets_it_and_its_neighbours_stay_there()
    {
        Open(BuildingIdx.Bank);
        Assert.Equal(("Window", 1), Shown());

        Open(BuildingIdx.Storehouse, Tab);
        Assert.Equal(("WholeWindow", 2), Shown());
        // Z only orders the layers, so it is left out of the comparison.
        Assert.Equal(default, _game.Find<LoggingTab>("WholeWindow").Object.Position with { Z = 0 });
        // Tab1 is the neighbour of the logging page. It would do with the small window, but
        // switching tabs must not change the window.
        _game.Tap("WholeWindow/Tabs/Tab1");
        Assert.NotNull(_game.Find<SimpleBuildingInfoTab>("WholeWindow/Pages"));
        Assert.Equal(("WholeWindow", 2), Shown());

        // Another building without such a page brings the small window back.
        Open(BuildingIdx.Bank);
        Assert.Equal(("Window", 1), Shown());
        _game.Tap("Window/CloseBtn");
        Assert.False(_game.IsShown("VMLargePopup"));
    }

    [Fact]
    public void Whoever_thinks_about_laurels_is_asked_for_no_more_than_raiders_have_left()
    {
        var court = _game.Root.Add<CourtSamples>();
        court.Wallet("7f3a-octavia 3000 0");
        // Coins are plentiful, so that they do not limit the exchange.
        User.Player.UpdateCoin(1_000_000);
        User.Player.p2ePass = true;
        Open(BuildingIdx.Bank, "UI_MENU_RELICS");
        court.Relics(300);
        var bank = _game.Find<BankTab>("VMLargePopup");
        bank.amountToExchange.SetMax();
        _game.Run(0.5);
        _game.Tap(bank.btnExchange.Object);
        Assert.Equal("3,000", Asked());
        User.Player.UpdateP2EPoint(1_000);
        // The question stays open and is not tapped again: within about a second it must lower its
        // price by itself, from 3,000 to the 1,000 that are left.
        _game.Run(1.1);
        Assert.Equal("1,000", Asked());

        string Asked() => _game.Find("Prices").GetAllBelow<GeneralResourceCounter>()[0].IconHelper.Text;
    }

    [Fact]
    public void Whoever_buys_a_pass_in_the_bank_reads_at_once_what_an_exchange_costs_with_it()
    {
        var court = _game.Root.Add<CourtSamples>();
        court.Wallet("7f3a-octavia 3000 1000");
        User.Player.UpdateCoin(1_000_000);
        Open(BuildingIdx.Bank, "UI_MENU_RELICS");
        court.Relics(300);
        var bank = _game.Find<BankTab>("VMLargePopup");
        Assert.False(bank.btnExchange.Selected); // the week takes no more
        User.Player.p2ePass = true;
        // Setting the pass tells nobody; the open tab learns of it by this event. No frame runs
        // before the check, so the tab must answer within the call.
        NetworkEventDispatcher.GetInstance().ScSeasonPassUpdateAction();
        Assert.Equal((true, "100,000"), (bank.btnExchange.Selected, bank.costExchangeCoin.Text));
    }

    [Fact]
    public void Where_no_higher_title_is_given_the_way_leads_to_the_world_map()
    {
        var court = _game.Root.Add<CourtSamples>();
        court.Live(5);
        court.Title("8 300");
        Open(BuildingIdx.Cityhall, "UI_PROMOTION_TITLE_PROMOTION");
        _game.Run(0.1);
        _game.Tap("Limit/World");
        Assert.Equal(((int)ScType.World, false), (Tables.ScreenChange, _game.IsShown("VMLargePopup")));
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(0, false)]
    public void Taxes_are_asked_for_again_only_while_the_citizens_can_pay(int left, bool isOffered)
    {
        // With 1 left the count is one below the maximum and the button is offered; with 0 left it
        // has reached the maximum.
        User.Tax.UpdateDayForcedReceiveTaxCount(Tables.GetVIPByLevel().MaxForcedTaxCount - left);
        Assert.Equal(isOffered, _game.Show("Popup/LargePopup/VTaxTab").Get<VTaxTab>()!.btnTaxForceReceive.Selected);
    }

    /// <summary>
    /// Level 99 can still be raised, unless that is already under way with 60 seconds to go; level
    /// 100 is the last.
    /// </summary>
    [Theory]
    [InlineData(99, 0, true)]
    [InlineData(99, 60, false)]
    [InlineData(100, 0, false)]
    public void Nothing_is_asked_for_a_level_that_is_paid_already_or_does_not_exist(int level, int secondsLeft, bool hasPrice)
    {
        User.Building.SetBuildingLevel((int)BuildingIdx.House1, level);
        if (secondsLeft > 0)
            User.WaittingTime.AddWaittingTime(new((int)WaittingTimeType.Build, (int)BuildingIdx.House1, 1, secondsLeft));
        Open(BuildingIdx.House1);
        _game.Run(0.1);
        var window = Scene.Get<BuildingWindow>()!;
        var house = Scene.Get<VBtnHouseTab>()!;
        SceneObject[] shown =
        [
            window._lbBuildingUpgradeCost.Object, window._lbBuildingUpgradeTime.Object, house._buildingCost.Object, house._buildingTime.Object,
        ];
        // The window and its house tab show cost and time separately, and the four must agree.
        Assert.All(shown, part => Assert.Equal(hasPrice, part.ActiveInHierarchy));
    }

    void Open(BuildingIdx building, string tab = "")
    {
        VMLargePopup.Instance!.OpenLargePopup((int)building, tab, false, "");
        // The window gets one frame to settle before a test looks at it.
        _game.RunFrame();
    }

    (string, int) Shown()
    {
        // Exactly one window may be found, so this also fails when the small and the whole window
        // stand side by side.
        var window = Assert.Single(VMLargePopup.Instance!.Object.GetAllBelow<BuildingWindow>());
        return (window.Object.Name, window._vbtns.Count(tab => tab.Object.ActiveSelf));
    }
}
