/*
 * Checks when a player without a nation is asked to choose one, which doors lead to that question
 * and what the oath changes. Each test enters with EnterUnsworn, which leaves the question closed,
 * calls Arrive to bring it up as a return to the city does, and answers with Later or through
 * Swear. Country 0 means unsworn, 1 to 3 are the nations, and 99 leaves the choice to fate.
 */
namespace Tamberlow.Journeys.Tests;

/// <summary>A steward whose city has grown to level 9 is asked whose city it will be.</summary>
[Trait("Category", "Journey")]
public sealed class NationJourney(CityGame city) : IClassFixture<CityGame>
{
    const string Question = "SelectFactionPopup";

    Headless _game = null!;

    static DaoUdPlayer Player => User.Player;

    Headless EnterUnsworn(int level)
    {
        var game = city.Enter(player =>
        {
            player.Build(level);
            player.Country = 0;
        });
        // Puts the question off if entering has already raised it, so each test starts without it
        // and decides itself when to arrive.
        if (game.IsShown(Question)) // already at the gate
            game.Tap("Later");
        return game;
    }

    void Arrive()
    {
        // The change of screen comes first, since the question is asked once for each arrival.
        // CheckAll alone does not bring it back after Later.
        VMController.GetInstance()!.OnChangeScreenEvent((int)ScType.City);
        TutorialChecker.CheckAll(0);
        city.AwaitAnswers();
        _game.Run(0.2);
    }

    void Swear(int nation)
    {
        _game.Tap($"FactionSelectButton{nation}");
        _game.Tap("Swear");
        _game.Tap("Okbtn");
        city.AwaitAnswers();
        _game.Run(0.5);
        // The oath has a popup of its own, which Back closes so that the caller finds the screen
        // below it.
        Assert.True(_game.IsShown("OathPopup(Clone)"));
        _game.Back();
        _game.Run(0.2);
    }

    [Fact]
    public async Task The_choice_can_wait_and_opens_the_rankings()
    {
        _game = EnterUnsworn(9);
        Arrive();
        Assert.True(_game.IsShown(Question));
        // Back does not dismiss the question. Only an answer or Later does.
        _game.Back();
        Assert.True(_game.IsShown(Question));
        _game.Tap("Later");
        TutorialChecker.CheckAll(0);
        _game.Run(0.2);
        Assert.False(_game.IsShown(Question)); // once for each arrival

        _game.Tap("Anchor/Open");
        _game.Tap("VBtnRank");
        _game.Tap("Okbtn"); // rankings need a nation
        _game.Run(0.2);
        _game.Tap("Later");

        VMController.GetInstance()!.OnChangeScreenEvent((int)ScType.World);
        city.Tap("Free/Ground"); // the map's sign that tells of the choice
        city.Tap("Later");
        Arrive();
        city.Tap("Later");

        // An open building window holds the question back. It is not lost: closing the window
        // brings it up without another arrival.
        VMLargePopup.Instance!.OpenTap((int)BuildingIdx.Bank, "", false, "");
        Arrive();
        Assert.False(_game.IsShown(Question));
        VMLargePopup.Instance.CloseLargePopup();
        _game.Run(0.2);
        Assert.True(_game.IsShown(Question));

        var gold = Player.GetPoint();
        Swear(3);
        Assert.False(_game.IsShown(Question));
        // Whoever chooses for himself gets no gold, unlike the one who leaves it to fate.
        Assert.Equal((3, gold), (Player.GetECountryTypeID(), Player.GetPoint()));
        // The player's city must belong to the chosen nation too, not just his own record.
        Assert.Equal(3, User.City.GetCity(Player.GetECityId())!.ECountryTypeID);
        Assert.False(_game.IsShown("VBtnRank/Lock")); // in the menu that is still open
        _game.Tap("VBtnRank");
        city.AwaitAnswers();
        Assert.True(_game.IsShown("VRankingTab"));

        await using var valens = city.Meet("Valens", player => player.Build(8)); // guilds are closed to him
        // Level 8 is too low even for a nation that exists.
        Assert.Equal(Server.Refusal.General, await RefusalAsync(valens, 1));
        await city.Server.ChangeAsync("Valens", player => player.Build(9));
        // At level 9 the level is no longer in the way, but 4 is not one of the nations.
        Assert.Equal(Server.Refusal.General, await RefusalAsync(valens, 4));
        await valens.AskAsync("CITY_MIGRATION", "City.SELECT_COUNTRYTYPEID", new() { { "C1", 1 } });
        // Once he has chosen nation 1, a second choice is refused with its own message, and fate
        // is no way round it.
        Assert.Equal("COUNTRYSELECT_CHOSEN", await RefusalAsync(valens, 99));

        city.Restart();
        Arrive();
        Assert.Equal(3, Player.GetECountryTypeID());
        Assert.False(_game.IsShown(Question));
    }

    [Fact]
    public void Colonies_and_isles_lead_to_the_choice()
    {
        // High enough for the summer event, so that it is the missing nation which stops the
        // player and not his level.
        _game = EnterUnsworn(Tables.GetFeatureUnlockLevel("SUMMEREVENT"));
        Arrive();
        city.Tap("Later");
        city.Tap("VBtnColony");
        city.Tap("Okbtn");
        city.Tap("Later");
        SMSendManager.GetInstance().SendSummerEvent.CsSEventJoin(); // their own door opens on one evening in four days
        city.Tap("Okbtn");
        Assert.True(_game.IsShown(Question));
    }

    [Fact]
    public void Who_swears_before_the_sea_sees_the_cities_of_the_nations_at_once()
    {
        _game = EnterUnsworn(9);
        Arrive();
        city.Tap("Later");
        city.Tap("VBtnWorld");
        // Before the oath the map shows only cities without a nation. After it, without leaving
        // the map, the cities are others and exactly one bears the owner's mark.
        Assert.All(Cities(), town => Assert.Equal(0, town.GetUserData().ECountryTypeID));
        city.Tap("Free/Ground");
        Swear(2);
        Assert.All(Cities(), town => Assert.True(town.GetData().idx > 2));
        Assert.Equal(Player.GetECityId(), Cities().Single(town => town.OwnerMark.ActiveSelf).GetData().idx);

        List<VBtnWorld> Cities() => _game.Find("VMWorld").GetAllBelow<VBtnWorld>();
    }

    [Fact]
    public void Who_swears_among_his_neighbours_sees_the_new_ones()
    {
        _game = EnterUnsworn(9);
        Arrive();
        city.Tap("Later");
        city.Tap("VBtnLocal");
        VMController.GetInstance()!.AskForNation(); // as the rankings do
        _game.Run(0.2);
        Swear(2);
        Assert.Equal(Tables.GetCity(Player.GetECityId())!.Name, VUIAreaNavBar.Instance!.GetCurrentCityName());
        // The neighbours on the open map must be drawn anew, with the player's own city among
        // them.
        Assert.Contains(_game.Find("VMArea").GetAllBelow<VBtnArea>(), neighbour => neighbour.isMyCity);
    }

    [Fact]
    public void Fate_adds_a_gift()
    {
        _game = EnterUnsworn(11);
        var gold = Player.GetPoint();
        // Set before arriving, because it makes the arrival announce new features first. Closing
        // that popup is enough to bring up the question, so Swear needs no second Arrive.
        GameConfig.GetInstance().IsBuildingUpgraded = true;
        Arrive();
        Assert.True(_game.IsShown("NewFeaturePopup"));
        Assert.False(_game.IsShown(Question)); // first what the level has brought
        _game.Back();
        Swear(99);
        // Fate is sent as 99 but must end in a real nation, and the gold for it comes on top.
        Assert.InRange(Player.GetECountryTypeID(), 1, 3);
        Assert.Equal(gold + Tables.GetWorldConfig().MigrationPoint, Player.GetPoint());
    }

    static Task<string> RefusalAsync(BareGame game, int nation) => game.BeRefusedAsync("City.SELECT_COUNTRYTYPEID", new() { { "C1", nation } });
}
