using System.Text.RegularExpressions;

namespace Tamberlow.Desktop.Tests;

/// <summary>The city goes on while somebody looks at a page, which must show what it would show if it was opened now.</summary>
public sealed partial class OpenPageTests(CityGame city) : IClassFixture<CityGame>
{
    const int Level = 20;

    Headless _game = null!;

    [Theory]
    [InlineData(BuildingIdx.Market, "UI_MENU_MARKET")]
    [InlineData(BuildingIdx.Barracks, "UI_MENU_Draft")]
    [InlineData(BuildingIdx.Opera, "UI_MENU_BATH")]
    [InlineData(BuildingIdx.House1, "UI_MENU_INFO")]
    [InlineData(BuildingIdx.Cityhall, "UI_GENERAL_AFFILIATE")]
    [InlineData(BuildingIdx.Armory, "UI_GENERAL_TEXT_EQIUPMENT")]
    [InlineData(BuildingIdx.TrainingSchool1, "UI_GENERAL_PROMOTE")] // from level 23 on, heroes change their troops
    public void A_page_of_a_building_follows_purse_title_and_city(BuildingIdx building, string tab)
    {
        _game = city.Enter(player => player.Build(Level));
        Open();
        foreach (var (amount, fame) in new[] { (5, 3_000), (5_000_000, 0), (5_000, 0) })
        {
            Happen(building, amount, fame);
            var stayed = Read();
            Open();
            Assert.Equal(Read(), stayed);
        }

        void Open()
        {
            VMLargePopup.Instance!.CloseLargePopup();
            VMLargePopup.Instance.OpenLargePopup((int)building, tab, false, "");
            city.AwaitAllAnswers();
        }
    }

    [Fact]
    public async Task Whoever_sees_a_caravan_come_needs_no_badge_for_it()
    {
        const string Caravans = "UI_MENU_Trading";
        _game = city.Enter(player => player.Build(Level));
        VMLargePopup.Instance!.OpenLargePopup((int)BuildingIdx.Trading, Caravans, false, "");
        city.AwaitAllAnswers();
        await using var sender = city.Meet("Valens", player => player.Build(Level));
        await sender.AskAsync("TRADE_SEND", "Trade.SEND", new() { { "T1", User.Player.GetOwnerPlayerID() } });
        _game.Await(() => User.Trade.GetReceiveDealerCount() > 0);
        city.AwaitAllAnswers();
        Assert.False(User.HasNews(Caravans));
    }

    [Fact]
    public void The_senate_can_be_called_on_as_soon_as_the_city_is_large_enough()
    {
        _game = city.Enter(player => player.Build(Tables.GetFeatureUnlockLevel("SENATE") - 1));
        VMFullsizePopup.Instance!.OpenLargePopup((int)TabIdx.MissionTap);
        city.AwaitAllAnswers();
        var senate = VMFullsizePopup.Instance._vbtns.Find(tab => tab.tempData?.Idx == (int)TabIdx.MissionHardTap)!;
        Assert.False(senate.IsAvailable());
        Happen(BuildingIdx.NONE, 5_000, 0);
        Assert.True(senate.IsAvailable());
    }

    [Theory]
    [InlineData(TabIdx.Ranking)]
    [InlineData(TabIdx.Ranking_WEEKLY)]
    public void The_player_s_own_line_of_a_ranking_rises_with_the_city(TabIdx ranking)
    {
        _game = city.Enter(player => player.Build(Level));
        VMFullsizePopup.Instance!.OpenLargePopup((int)ranking);
        city.AwaitAllAnswers();
        Happen(BuildingIdx.NONE, 5_000, 0);
        Assert.Equal(Level + 1, _game.Find<RankingEntry>("Own").Info!.Level);
    }

    [Fact]
    public void Whoever_gains_a_title_in_the_arena_reads_anew_what_a_victory_is_worth()
    {
        _game = city.Enter(player => player.Build(Level));
        VMFullsizePopup.Instance!.OpenLargePopup((int)TabIdx.Arena);
        city.AwaitAllAnswers();
        city.Requests.Clear();
        Happen(BuildingIdx.NONE, 5_000, 3_000);
        Assert.Contains("Colosseum.INFO", city.Requests);
    }

    /// <summary>All other buildings are finished, and the player is left with so much, and so famous.</summary>
    void Happen(BuildingIdx open, int amount, int fame)
    {
        var world = city.Server.Server.World;
        city.Server.ChangeAsync(User.Player.GetNickName(), player =>
        {
            foreach (var building in Tables.GetAllBuildings().Where(building => building.Idx != (int)open))
                player.Start(world, WaittingTimeType.Build, 1, building.Idx, player.LevelOf((BuildingIdx)building.Idx) + 1);
            player[AllResourceType.Fame] = fame;
            foreach (var (kind, news) in new[] { (AllResourceType.Coin, "PLAYER_COIN"), (AllResourceType.Food, "PLAYER_FOOD") })
                world.Tell(player, news, new() { { "P1", player[kind] = amount } });
        }).Wait();
        city.Server.PassAsync(TimeSpan.FromSeconds(2)).Wait();
        city.AwaitAllAnswers();
        _game.Settle();
    }

    /// <summary>All words and all that is grey, without the clocks.</summary>
    static string[] Read()
    {
        var page = VMLargePopup.Instance!.Object;
        return
        [
            .. page.GetAllBelow<Label>().Select(label => $"{label.Object.Path}: {Time().Replace(label.Text, "")}"),
            .. page.GetAllBelow<Sprite>().Where(sprite => sprite.grayScale > 0).Select(sprite => $"{sprite.Object.Path} is grey"),
        ];
    }

    [GeneratedRegex(@"\d+(:\d\d)+")]
    private static partial Regex Time();
}
