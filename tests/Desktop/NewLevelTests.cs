/*
 * Checks that the popup for newly opened features reaches the player after the city hall has
 * risen, whatever is on screen at that moment. Enter prepares a city whose next level is already
 * being built, Wait lets the server's clock pass the building time until the game knows the higher
 * level, and AssertHeard awaits the popup and compares its picture. The tests differ in what they
 * open or do in between; the last one pays for the levels and does not wait.
 */
namespace Tamberlow.Desktop.Tests;

/// <summary>However the city hall has risen, and whatever the player does then, he hears what its new levels have opened.</summary>
public sealed class NewLevelTests(CityGame city) : IClassFixture<CityGame>
{
    const int Level = 27, Minutes = 5;
    const string HarbourWars = "icon_LocalType_port";

    /// <summary>Harbour wars come with the next level, for which the builders need a few minutes.</summary>
    Headless Enter(int level = Level) => city.Enter(player =>
    {
        player.Build(level);
        player.Earn(AllResourceType.Point, 1000);
        player.Earn(AllResourceType.Coin, player.MaxCoin);
        player.Start(city.Server.Server.World, WaittingTimeType.Build, Minutes * 60, (int)BuildingIdx.Cityhall, level + 1);
    });

    void Wait(Headless game, int level = Level)
    {
        // Exactly the time for which Enter started the work, 5 * 60 seconds, so that it is due.
        city.Server.PassAsync(TimeSpan.FromMinutes(Minutes)).Wait();
        game.Await(() => User.Player.GetLevel() > level);
        game.Run(3); // the hall has been seen to rise, if anybody looked
    }

    void OpenHall()
    {
        VMLargePopup.Instance!.OpenTap((int)BuildingIdx.Cityhall, "", false, "");
        city.AwaitAllAnswers();
    }

    void Hurry()
    {
        city.Tap("UpgradeBtn");
        city.Tap("Answers/Okbtn");
    }

    static void AssertHeard(Headless game)
    {
        game.Await(() => game.IsShown("NewFeaturePopup")); // news lets the server answer first
        Assert.Equal(HarbourWars, game.Find<NewFeaturePopup>("NewFeaturePopup").featureUIOne.spFeature.SpriteName);
    }

    [Fact]
    public void Who_waits_for_it()
    {
        var game = Enter();
        Wait(game);
        AssertHeard(game);
    }

    [Fact]
    public void Who_reads_something_else()
    {
        var game = Enter();
        PopupEventDispatcher.GetInstance().OpenLargePopAction((int)TabIdx.MissionTap);
        Wait(game);
        // The popup holds back while the mission page is open and comes once that is left.
        Assert.False(game.IsShown("NewFeaturePopup"));
        game.Back();
        AssertHeard(game);
    }

    [Fact]
    public void Who_looks_at_an_offer_that_a_better_one_replaces()
    {
        const int BeforeOffer = 19;
        var game = Enter(BeforeOffer);
        var offers = Scene.Get<ShopLimitPurchasePanel>(includeInactive: true)!;
        offers.OpenPopup();
        Wait(game, BeforeOffer);
        Assert.Equal("offer_20", offers.dragListTab.GetButtons().Cast<ProductButton>().Single().Info!.productid);
        game.Back();
        // Only the popup is awaited here, since level 20 does not bring the harbour wars of level
        // 28.
        game.Await(() => game.IsShown("NewFeaturePopup"));
    }

    [Fact]
    public void Who_is_at_war()
    {
        var game = Enter();
        game.Tap("VBtBattle");
        game.Await(() => game.IsShown("VMBattleMap"));
        Wait(game);
        game.Back();
        AssertHeard(game);
    }

    [Fact]
    public void Who_pays_for_two_levels_and_sleeps_before_he_leaves_the_hall()
    {
        const int Night = 8 * 3600;
        var game = Enter();
        OpenHall();
        Hurry();
        // The first Hurry ended the work that Enter began, at level 28; this tap begins level 29,
        // which the second one ends.
        city.Tap("UpgradeBtn");
        Hurry();
        Assert.Equal(Level + 2, User.Player.GetLevel());

        game.Stall(Night);
        GameConfig.GetInstance().IsBuildingUpgraded = false; // another player has read his own news meanwhile
        game.EnterCity();
        game.DismissTheGuide();
        TutorialChecker.CheckAll(0);
        AssertHeard(game);
    }
}
