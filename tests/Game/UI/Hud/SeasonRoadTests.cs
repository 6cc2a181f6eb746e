namespace Tamberlow.Game.Tests.UI.Hud;

/// <summary>The ways into battle that are open in one season only.</summary>
public sealed class SeasonRoadTests : HudGame
{
    /// <summary>A game that begins at some hour of a season's day, for a player who may go everywhere.</summary>
    static Headless StartOn(SeasonIdx season, string time)
    {
        var midnight = new DateTimeOffset(2030, 1, 1, 0, 0, 0, TimeSpan.Zero);
        var game = new Headless(now: midnight + TimeSpan.Parse(time, null), zone: TimeZoneInfo.Utc);
        GameTime.GetInstance().SetServerReferenceTime(midnight.ToUnixTimeMilliseconds());
        User.Player._player.Level = 60;
        User.Player.UpdateESeasonID((int)season);
        return game;
    }

    /// <summary>Winter armies stand up again at eight in the evening, autumn ones at five in the afternoon.</summary>
    [Theory]
    [InlineData("VBtAreaBattle", SeasonIdx.Winter, "12:00", "UI_WINTEREvent_OPENERROR_GL")]
    [InlineData("VBtAreaBattle", SeasonIdx.Winter, "21:00", "UI_WINTEREvent_OPENERROR5_GL")]
    [InlineData("VBtAreaBattle", SeasonIdx.Fall, "12:00", "UI_WINTEREvent_OPENERROR5_GL")]
    [InlineData("VBtArousalBattle", SeasonIdx.Fall, "16:30", "ArousalBattleMsg_GL")]
    [InlineData("VBtArousalBattle", SeasonIdx.Fall, "18:00", "ArousalBattleMsg3_GL")]
    [InlineData("VBtEventBattle", SeasonIdx.Summer, "12:00", "EventBattleTIP_GL")]
    [InlineData("VBtEventBattle", SeasonIdx.Summer, "23:30", "EventBattleTIP3_GL")] // tomorrow is autumn
    public void A_battle_of_the_season_tells_when_it_begins(string button, SeasonIdx season, string time, string text)
    {
        using var game = StartOn(season, time);
        using var texts = new KeyTexts(text);
        var way = game.Show("UI/Hud/Main").GetAllBelow<BoxCollider>(includeInactive: true).First(collider => collider.Object.Name == button);
        Assert.Equal([text], MessagesOf(() => PointerListener.Of(way.Object).Click()));
    }

    /// <summary>The isles open in the evening, fifteen hours after the roads of the other seasons.</summary>
    [Theory]
    [InlineData("VBtEventBattle", SeasonIdx.Summer, "17H 00M 00S")]
    [InlineData("VBtArousalBattle", SeasonIdx.Fall, "02H 00M 00S")]
    public void Whoever_comes_a_day_too_early_hears_when_the_battle_opens(string button, SeasonIdx season, string time)
    {
        using var game = StartOn(SeasonIdx.Spring, "03:00");
        using var texts = new KeyTexts(("UI_GENERAL_NOTEVENTPERIOD", "{1}"));
        var way = game.Show("UI/Hud/Main").GetAllBelow<BoxCollider>(includeInactive: true).First(collider => collider.Object.Name == button);
        User.EventBanner.ListEventBanner = [new() { eventId = (int)season, startTime = Clock.UtcNow.AddHours(2), endTime = Clock.UtcNow.AddHours(26) }];
        Assert.EndsWith($"\n{time}", MessagesOf(() => PointerListener.Of(way.Object).Click()).Single(), StringComparison.Ordinal);
    }

    /// <summary>The isles close at eleven in the evening. The other ways into battle stay where they are.</summary>
    [Theory]
    [InlineData(SeasonIdx.Spring, "12:00", "VBtEventBattle")]
    [InlineData(SeasonIdx.Summer, "12:00", "VBtEventBattle")]
    [InlineData(SeasonIdx.Summer, "23:30", "VBtArousalBattle")]
    [InlineData(SeasonIdx.Fall, "12:00", "VBtArousalBattle")]
    [InlineData(SeasonIdx.Winter, "12:00", "VBtAreaBattle")]
    public void The_road_of_the_season_that_comes_next_stands_at_the_end(SeasonIdx season, string time, string road)
    {
        using var game = StartOn(season, time);
        game.Show("UI/Hud/Main");
        game.Run(0.1);
        var row = game.Find("VBtnArena").Parent!.Children.Where(way => way.ActiveSelf).OrderByDescending(way => way.Position.X).Select(way => way.Name);
        Assert.Equal(["VBtnArena", "VBtnColony", "VBtGuildBattle", road], row);
    }
}
