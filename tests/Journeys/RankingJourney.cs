/*
 * Drives the ranking pages of a headless client against a running server and asserts what the
 * player sees there. A test gets its game from city.Enter, whose lambda prepares the player on the
 * server, then shows a page with Open and taps objects by name. Earn and TurnCaravanAway change
 * the player on the server behind the client's back. Their effect is therefore asserted only after
 * answers were awaited or the page was opened again, since the client has to hear of it first.
 */
namespace Tamberlow.Journeys.Tests;

/// <summary>A steward looks at those above him, and climbs.</summary>
[Trait("Category", "Journey")]
public sealed class RankingJourney(CityGame city) : IClassFixture<CityGame>
{
    const int League = 2;

    Headless _game = null!;

    void Open(TabIdx page)
    {
        PopupEventDispatcher.GetInstance().OpenLargePopAction((int)page);
        city.AwaitAllAnswers();
    }

    /// <summary>
    /// Blocks until the server has made the change, but does not wait for the client to learn of
    /// it; that is left to the caller.
    /// </summary>
    void Earn(int fame) => city.Server.ChangeAsync(User.Player.GetNickName(), player => player.Earn(AllResourceType.Fame, fame)).Wait();

    void TurnCaravanAway()
    {
        city.Server.ChangeAsync(User.Player.GetNickName(), player =>
        {
            // The message takes the caravan's Id, so it has to be built before Caravan becomes
            // null.
            city.Server.Server.World.Tell(player, "TRADE_SREFUSE", new() { { "T1", player.Caravan!.Id } });
            player.Caravan = null;
        }).Wait();
        city.AwaitAllAnswers();
    }

    [Fact]
    public void From_the_end_of_the_list_to_a_prize()
    {
        // Buildings counts from zero and BuildingIdx from one, hence the minus one.
        _game = city.Enter(player => (player.Country, player.Buildings[(int)BuildingIdx.Trading - 1]) = (League, 1));
        Open(TabIdx.Ranking);
        var list = _game.Find<VRankingTab>("Page");
        var before = list._myRanking.Info!.Rank;
        Assert.Equal(10, list.GetCurrentlyActiveButtonsCount());
        _game.Tap("Filters/Type");
        Assert.True(_game.IsShown("Filters/Types"));
        city.Tap("RankingEntry5/Player");
        Assert.False(_game.IsShown("Filters/Types")); // whoever looks at a player has chosen no other order
        // Scrolling towards the end of the ten loaded rows makes the list ask for more, so at
        // least twenty are active afterwards.
        _game.Wheel(list.GetButtons()[0].Object, -20);
        _game.Run(1);
        city.AwaitAllAnswers();
        Assert.True(list.GetCurrentlyActiveButtonsCount() >= 20);
        city.Tap("Nation1");
        city.Tap("Nation3"); // the League alone is left
        Assert.All(list.GetButtons().Cast<RankingEntry>().Where(row => row.Object.ActiveInHierarchy), row => Assert.Equal(League, row.Info!.Country));

        _game.Tap("Search");
        // The name comes from a row that passed the filter, so the search has somebody to find,
        // and exactly one row must remain.
        _game.Type(((RankingEntry)list.GetButtons()[4]).Info!.Name);
        city.Tap("Find");
        Assert.Equal(1, list.GetCurrentlyActiveButtonsCount());
        city.Tap("TradeBtn");
        _game.Tap("Okbtn");
        Assert.False(_game.Find<UILabelButton>("TradeBtn").Selected); // one caravan at a time
        TurnCaravanAway();
        Assert.True(_game.Find<UILabelButton>("TradeBtn").Selected); // nobody wanted it
        city.Tap("HerosBtn");
        var soldiers = _game.Find("hero0").GetBelow<RankRewardButton>()!._soldiers.Text;
        city.Tap("hero0/Hero");
        var hero = _game.Find<HeroInfoPopup>("HeroInfoPopup(Clone)").heroInfoSection;
        Assert.Equal($"{soldiers} / {soldiers}", hero._lbHeroSoldier.Text); // whatever one's own heroes could lead
        _game.Back();
        Assert.True(_game.IsShown("SquadPopup(Clone)/Heroes"));
        _game.Back();

        Earn(100_000);
        Open(TabIdx.Ranking);
        // A better place is a smaller number, so more fame must bring the rank below the one noted
        // at the start.
        Assert.True(_game.Find<VRankingTab>("Page")._myRanking.Info!.Rank < before);
    }

    [Fact]
    public void Who_rises_meanwhile_moves_the_others_and_hides_nobody()
    {
        _game = city.Enter(player => player.Country = League);
        Open(TabIdx.Ranking);
        var list = _game.Find<VRankingTab>("Page");
        Earn(100_000_000); // the tenth becomes the eleventh, who is on the next page
        city.AwaitAnswers(); // titles follow the next command
        _game.Await(() => _game.IsShown("PromotionMsgPopup"));
        _game.Back();
        _game.Wheel(list.GetButtons()[0].Object, -20);
        _game.Await(() => ((RankingEntry)list.GetButtons()[0]).Info!.Name == User.Player.GetNickName());
        // The first rows were loaded before the player rose and the later ones after it, so a
        // player pushed down by one place could be delivered twice. Equal counts with and without
        // duplicates rule that out; inactive rows are left aside, as nobody sees them.
        var names = list.GetButtons().Cast<RankingEntry>().Where(row => row.Object.ActiveInHierarchy).Select(row => row.Info!.Name).ToList();
        Assert.Equal(names.Count, names.Distinct().Count());
    }

    [Fact]
    public void Without_a_nation_menu_and_news_tell_when_one_is_chosen()
    {
        _game = city.Enter(player => player.Country = 0);
        city.Tap("Anchor/Open");
        city.Tap("VBtnRank");
        ReadWhy();
        Scene.Get<NewFeaturePopup>(includeInactive: true)!.Initialize([], [Tables.GetFeatureUnlock(FeatureLevelLimit.KORVANT)!]);
        BasePopup.OpenPopupQueued(Scene.Get<NewFeaturePopup>(includeInactive: true)!);
        city.Tap("NewFeaturePopup/HorizontalGroup/One/Go");
        ReadWhy();

        void ReadWhy()
        {
            Assert.Contains("UI_LOCKED_NEED_FACTION", _game.TextOf("VMMsgPopup"), StringComparison.Ordinal);
            _game.Tap("Okbtn");
        }
    }

    [Fact]
    public async Task Winter_pays_once()
    {
        // The season is reached before the player enters; if it is winter already, no day passes.
        while (city.Server.Server.World.Season != (int)SeasonIdx.Winter)
            await city.Server.PassAsync(TimeSpan.FromDays(1));
        _game = city.Enter(player =>
        {
            player.Country = League;
            player.Earn(AllResourceType.Fame, 200_000_000); // others have risen here, too
        });
        var gold = User.Player.GetPoint();
        Open(TabIdx.Ranking_WEEKLY);
        city.Tap("Collect");
        Assert.Equal(gold + 100, User.Player.GetPoint());
        city.Tap("ResourceListPopup/Okbtn");
        city.Tap("Nation1"); // another nation's list does not know it
        Assert.False(_game.Find<UILabelButton>("Collect").isEnabled);
        // The page is closed and opened once more to show that the button stays disabled because
        // the prize is paid, not just because another nation was chosen.
        _game.Back();
        Open(TabIdx.Ranking_WEEKLY);
        Assert.False(_game.Find<UILabelButton>("Collect").isEnabled);
    }
}
