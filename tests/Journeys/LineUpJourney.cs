/*
 * Checks that the odds shown beside an enemy army follow the player's own line-up. Both tests
 * enter through EnterWithVeteranAtHome, which gives a strong hero who does not stand in the
 * line-up yet, and reach the line-up from an army's card, a farm's card or a lost battle.
 * IScouted.Shown is the card whose odds are read, before and after the change.
 */
namespace Tamberlow.Journeys.Tests;

/// <summary>From the card of an army to one's own, and back with better odds.</summary>
[Trait("Category", "Journey")]
public sealed class LineUpJourney(CityGame city) : IClassFixture<CityGame>
{
    const int Veteran = 135, FirstCity = 1;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Scouts_judge_each_change_of_the_line_up_against_the_army_that_waits(bool isOnFarm)
    {
        var game = EnterWithVeteranAtHome();
        if (isOnFarm)
            GoToFarm();
        else
            GoToArmy(game);
        Assert.True(game.IsShown("Enemy"));
        // Kept as a number before the edit, because Shown is read again after saving and must then
        // give higher odds.
        var alone = IScouted.Shown!.Odds;

        city.Tap("BtnEdit");
        Assert.False(game.IsShown("Enemy")); // nobody scouts for a line-up that may not come to be
        game.Tap(HeroSelectPanel.Instance!._heroListTab.GetButtons().OfType<BaseHeroButton>().First(row => row.UserHeroData?.EHeroID == Veteran).Object);
        city.AwaitAnswers();
        // The hero is tapped first and the place second. Taking an empty place adds him to the
        // line-up, so nobody is replaced and the odds can only be compared as with and without
        // him.
        city.Tap(game.Find("Board").GetAllBelow<VBtnHeroFormationPosition>().First(place => place.IsEmpty).Object.Name);
        city.Tap("BtnSave");
        city.AwaitAllAnswers();
        Assert.True(game.IsShown("Enemy"));
        Assert.True(alone < IScouted.Shown.Odds, $"{alone} < {IScouted.Shown.Odds}");
        game.Back();
        // Back must lead to the card one came from: the resource popup for a farm, another one for
        // an army.
        Assert.Equal(isOnFarm, IScouted.Shown is VResourcePopup);
    }

    [Fact]
    public void Whoever_looks_at_the_line_up_after_a_defeat_sees_the_odds_of_the_next_battle()
    {
        var game = EnterWithVeteranAtHome(beaten: 4);
        GoToArmy(game);
        game.Back();
        city.Tap("StartBattle");
        game.RunUntil(() => BattleResultPanel.IsOpen, 600);
        game.Settle();
        city.Tap("Remedy");
        Assert.True(game.IsShown("Enemy"));
        game.Back();
        Assert.True(game.IsShown("VBattlePopup"));
    }

    /// <param name="beaten">cities on the road; the more, the less can the others do</param>
    Headless EnterWithVeteranAtHome(int beaten = 1) => city.Enter(player =>
    {
        player.Build(12);
        player.Recruit(Veteran);
        // The last hero in the list is the veteran, so this has to follow Recruit.
        player.Heroes[^1].SetLevel(40);
        player[AllResourceType.Soldier] = player.MaxSoldiers;
        player.Beaten.UnionWith(Enumerable.Range(FirstCity, beaten).SelectMany(Tables.GetArmyDatas).Select(army => army.idx));
        // The first city that is not beaten. With beaten at 4, the armies of cities 1 to 4 are
        // marked as beaten and the stage stands at city 5.
        player.StageCity = FirstCity + beaten;
    });

    void GoToArmy(Headless game)
    {
        city.Tap("VBtBattle");
        game.PressKey(Key.Enter);
        game.Await(() => game.IsShown("VBattlePopup"));
        city.Tap("LineUp");
    }

    /// <summary>To the one with the strongest guards.</summary>
    void GoToFarm()
    {
        // Setting the screen changes the map, and its sites can be searched only after the answers
        // are in.
        Tables.ScreenChange = (int)Enums.ScType.FarmProductMap;
        city.AwaitAllAnswers();
        city.Tap(VMController.GetInstance()!.Object.GetAllBelow<VBtnSite>().MaxBy(site => site.Data.Level)!.Object.Name);
        city.AwaitAllAnswers();
        city.Tap("Soldiers");
    }
}
