/*
 * Runs a headless game and checks what the city screen shows a player: buildings, seasons, farm
 * signs, night lights and walkers. Tests first set the static state in User, Clock or the game
 * tables; most then call Show, which builds VMCity from that state and runs one frame. After that
 * they let game time pass with Run and look up objects by name. xUnit makes a new instance for
 * each case, so each gets a newly started game, while changes to static tables and the clock can
 * outlive a case and are cleaned up by hand.
 */
using System.Numerics;

namespace Tamberlow.Game.Tests.UI;

[Collection(RunningGame.Name)]
public sealed class CityTests : IDisposable
{
    /// <summary>
    /// Index of the title rows that tests add for themselves. The title table outlives a case, so
    /// rows with this index are removed before new ones are added.
    /// </summary>
    const int Title = 900;

    static readonly TableSource Content = TableSource.Folder(Path.Combine(GameContent.Folder, "Data", "Tables"));
    /// <summary>
    /// Two tables are replaced by short ones with known numbers, and the rest come from the game's
    /// own folder. An empty text becomes null, so a table without content counts as missing.
    /// </summary>
    static readonly TableSource Tables = new(file => file switch
    {
        "espendtable.csv" => "idx,ForcedTaxGold\n0,5",
        "esavelimit.csv" => "idx,Level,MaxCoin\n1,1,1000\n2,2,2000",
        _ => Content.Text(file) is { Length: > 0 } text ? text : null,
    });

    readonly Headless _game = GameContent.Start(tables: Tables);

    /// <summary>The map to which the signs of farms lead.</summary>
    readonly IDisposable _farms = GameContent.AddTemplate("Area/VMResourceProductMap", "<Object />");

    public void Dispose()
    {
        // Undone in the reverse order of the field initialisers: the template was added after the
        // game had started.
        _farms.Dispose();
        _game.Dispose();
    }

    VMCity Show(int level)
    {
        // Level, season and building levels are set before the screen is made, so the city is
        // built from them and has no change to celebrate.
        User.Player._player.Level = level;
        User.Player.UpdateESeasonID((int)Enums.SeasonIdx.Spring);
        // Each building gets its own index as its level, so building 3 stands at level 3 and a
        // text can be told from its neighbours'. BuildingIdx counts from 1 and the list from 0,
        // hence i - 1.
        for (var i = 1; i <= (int)Enums.BuildingIdx.TrainingSchool3; i++)
            User.Building._building.ListBuildingLevel[i - 1] = i;
        var city = _game.Show("VMCity").Get<VMCity>()!;
        _game.RunFrame();
        return city;
    }

    [Fact]
    public void The_city_grows_with_its_hall()
    {
        Show(level: 1);
        Assert.Equal((true, true, false), (_game.IsShown("Cityhall"), _game.IsShown("House1"), _game.IsShown("Bank")));
        Assert.Contains("13", _game.TextOf("Barracks"), StringComparison.Ordinal);

        // No frame is run between this change and the assertions, so the bank must appear and the
        // hall's text must change within the call itself.
        User.Building.SetBuildingLevel((int)Enums.BuildingIdx.Cityhall, 2);

        Assert.True(_game.IsShown("Bank"));
        Assert.Contains("2", _game.TextOf("Cityhall"), StringComparison.Ordinal);
    }

    [Fact]
    public void A_season_melts_into_the_next()
    {
        var city = Show(level: 24);
        _game.Run(1);
        Assert.Null(city.Object.FindBelow("Past")); // whoever comes sees the season as it is
        // Show begins in spring, so winter comes first and spring second: both rounds are real
        // changes, and the second proves that the way back works too.
        foreach (var season in (Enums.SeasonIdx[])[Enums.SeasonIdx.Winter, Enums.SeasonIdx.Spring])
        {
            User.Player.UpdateESeasonID((int)season);
            city.UpdateSeasonEffect();
            _game.Run(1);
            var airs = city.SeasonEffect[0].Children;
            // One second in, the change is half done: the old picture is still there as "Past",
            // and the airs of both seasons are on. An air's place is its season's number minus
            // one, so 0 and 3 are the two involved.
            Assert.Equal((true, true, true), (city.Object.FindBelow("Past") is not null, airs[0].ActiveSelf, airs[3].ActiveSelf));
            // Seven seconds after the change it must be over: "Past" is gone, only the new
            // season's air is left, and it is fully opaque.
            _game.Run(6);
            Assert.Null(city.Object.FindBelow("Past"));
            Assert.Equal([(int)season], airs.Where(air => air.ActiveSelf).Select(air => air.SiblingIndex + 1));
            Assert.Equal(1, airs[(int)season - 1].Get<Panel>()!.Alpha);
        }
    }

    [Fact]
    public void Clouds_go_on_only_while_somebody_sees_them()
    {
        var clouds = Show(level: 24).Clouds!.Children[0];
        var window = _game.Show("Popup/SysPopup/EndMsgPopup");
        // The city gets one frame to notice the window before the place is noted; otherwise a last
        // step of the clouds could fail the exact comparison.
        _game.RunFrame();
        var place = clouds.Position;
        _game.Run(1);
        Assert.Equal(place, clouds.Position);
        window.DestroyNow();
        _game.Run(1);
        Assert.NotEqual(place, clouds.Position);
    }

    [Fact]
    public void What_is_finished_behind_a_window_is_celebrated_when_the_city_is_seen_again()
    {
        using var texts = new KeyTexts("UI_CITY_GAIN_ROOM", "UI_CITY_GAIN_TAXES");
        Show(level: 24);
        var window = _game.Show("Popup/SysPopup/EndMsgPopup");
        // Both levels rise while the window hides the city, so neither may be celebrated yet.
        User.Building.SetBuildingLevel((int)Enums.BuildingIdx.Bank, 4);
        User.Building.SetBuildingLevel((int)Enums.BuildingIdx.House1, 9);
        _game.Run(0.5);
        Assert.False(_game.IsShown("LevelUp"));

        window.Destroy();
        // The two gains come one after the other, not together: room shortly after the window has
        // gone, taxes 1.2 seconds later.
        _game.Run(0.2);
        Assert.Contains("UI_CITY_GAIN_ROOM", _game.TextOf("LevelUp"), StringComparison.Ordinal);
        _game.Run(1.2);
        Assert.Contains("UI_CITY_GAIN_TAXES", _game.TextOf("LevelUp"), StringComparison.Ordinal);
    }

    /// <summary>
    /// Points at the middle of each building's name sign and asks the camera what lies there. Where
    /// buildings overlap, the sign must still lead to its own building and not to the one behind or
    /// in front.
    /// </summary>
    [Theory]
    [InlineData(24)]
    [InlineData(100)] // with all that the city has given itself
    public void A_sign_before_another_building_belongs_to_its_own(int level) =>
        Assert.All(Show(level).Object.GetAllBelow<Building>(), building =>
            Assert.Equal(building.Object, Camera.Main!.Pick(Camera.Main.ToScreen(building.nameLevel!.Object.WorldPosition))?.Object));

    /// <summary>The ground is cleared a few levels before.</summary>
    [Theory]
    [InlineData(38, false, false, false)]
    [InlineData(39, true, false, false)]
    [InlineData(43, false, true, false)]
    [InlineData(100, false, true, true)]
    public void The_city_gives_itself_something_to_see_every_few_levels(int level, bool isCleared, bool isThere, bool isGilded)
    {
        Show(level);
        // Site and Work take turns: at 38 neither is shown, at 39 only the cleared ground, at 43
        // only the theatre.
        Assert.Equal((isCleared, isThere), (_game.IsShown("THEATRE/Site"), _game.IsShown("THEATRE/Work")));
        // The plain colossus stands from level 35 until the golden one takes its place, so the two
        // are never expected together: at 43 the plain one, at 100 the golden.
        Assert.Equal((level >= 35 && !isGilded, isGilded), (_game.IsShown("COLOSSUS/Work"), _game.IsShown("GOLDCOLOSSUS/Work")));
    }

    [Fact]
    public void Whatever_is_announced_to_be_seen_can_be_pointed_out()
    {
        var city = Show(level: 99);
        Assert.All(GameDataManager.GetInstance().GetSights(), sight =>
        {
            // Hidden before each sight, so that the "LevelUp" found below cannot be left over from
            // the sight before.
            city.ASBuildingLvupEffect.SetActive(false);
            User.Player._player.Level = sight.Level;
            // The sight must stand before it can be pointed out, so the city is brought up to the
            // sight's own level first.
            city.CheckCreateBuilding();
            city.PointOut(sight.FeatureID, "");
            Assert.True(_game.IsShown("LevelUp"), sight.FeatureID);
        });
    }

    [Theory]
    [InlineData(12, 0)]
    [InlineData(23, 4)]
    public void At_night_a_light_burns_on_the_forum_and_before_every_building_that_stands(int hour, int lights)
    {
        // Cleared first, so that the new offset is reckoned from the real time. At 15:30, hour 23
        // gives 7:30 ahead and hour 12 gives 3:30 back.
        Clock.Ahead = default;
        Clock.Ahead = Clock.LocalNow.Date.AddHours(hour) - Clock.LocalNow;
        try
        {
            var night = Show(level: 1).Night.Object;
            _game.Run(0.2);
            Assert.Equal(lights > 0, _game.Find<Daylight>("Map").Object.Get<Panel>()!.Light != Color.White);
            Assert.Equal(lights, night.GetAllBelow<WorldSprite>().Count);
            Assert.Equal(lights > 0, _game.IsShown("Windows"));
        }
        finally
        {
            // The clock is static; without this, a failed assertion would leave later tests at the
            // wrong hour.
            Clock.Ahead = default;
        }
    }

    [Fact]
    public void A_name_leaves_no_room_for_a_seal_that_pops()
    {
        var hall = Show(level: 24).Object.GetAllBelow<Building>().Find(building => building.Object.Name == "Cityhall")!;
        var name = hall.nameLevel!.lbText.Object;
        var place = name.Position;
        hall.Celebrate();
        // A twentieth of a second leaves the seal in the middle of its pop when the new level lays
        // out the name again.
        _game.Run(0.05);
        User.Building.SetBuildingLevel((int)Enums.BuildingIdx.Cityhall, 25);
        Assert.Equal(place, name.Position);
    }

    [Fact]
    public void A_tap_opens_a_building_and_a_drag_moves_the_map_with_the_pointer()
    {
        var city = Show(level: 24);
        var opened = new List<int>();
        // Kept in a variable because the dispatcher is shared and the very same delegate has to be
        // removed at the end.
        CityEventDispatcher.BuildingClickEventDelegate listener = (building, _) => opened.Add(building);
        CityEventDispatcher.GetInstance().BClickEvent.Add(listener);
        city.SetZoomOnPos(Vector2.Zero, 1);
        var hall = _game.Find("Cityhall");
        var before = hall.WorldPosition;

        _game.Drag(hall, 120, 40);
        // Divided by the root scale to turn a distance in the world into the units of the drag, so
        // it can be compared with 120 and 40.
        var way = (hall.WorldPosition - before) / Screen.RootScale;
        Assert.Equal((120, 40), (way.X, way.Y), (a, b) => MathF.Abs(a.Item1 - b.Item1) < 12 && MathF.Abs(a.Item2 - b.Item2) < 12);
        Assert.Empty(opened);

        // Half a second later the map must be exactly where the drag left it, without gliding on.
        _game.Run(0.5);
        Assert.Equal(way, (hall.WorldPosition - before) / Screen.RootScale);
        _game.Tap(hall);
        Assert.Equal([(int)Enums.BuildingIdx.Cityhall], opened);
        CityEventDispatcher.GetInstance().BClickEvent.Remove(listener);
    }

    [Theory]
    [InlineData(24, 3, 1, "obj_signFarm", null)]
    [InlineData(24, 3, 2, "obj_signFarm", "obj_signEmpty")]
    [InlineData(8, 1, 1, "obj_signFarm", null)] // a steward's first farm
    [InlineData(5, 3, 2, null, null)]
    public void Signs_tell_which_farms_are_worked(int level, int cityId, int slots, string? first, string? second)
    {
        var titles = GameDataManager.GetInstance().GetPlayerTitleData();
        titles.RemoveAll(row => row.idx == Title);
        titles.Add(new VoGdPlayerTitle { idx = Title, FarmCount = slots });
        User.Player._player.EPlayerTitleID = Title;
        User.Player._player.ECityID = cityId;
        // 7,500 seconds are two hours (7,200) and five minutes (300), which the sign must show as
        // "2h 5m".
        User.ResourceProduct.AddOwnFarmList(new VoUdFarm { OwnerFarmID = 7, RemainTime = 7_500, PageIndex = 2 });
        Show(level);

        Assert.Equal(first, Sign("FarmBtn1"));
        Assert.Equal(second, Sign("FarmBtn2"));
        if (first is not null)
            Assert.Equal("2h 5m", _game.TextOf("FarmBtn1"));
        User.ResourceProduct.RobbedFarm(0);
        // More than a second passes, so a sign that looks again once a second has seen the loss.
        _game.Run(1.2);
        Assert.Equal(first is null ? null : "obj_signEmpty", Sign("FarmBtn1"));

        string? Sign(string slot) => _game.IsShown(slot) ? _game.Find(slot).GetBelow<Sprite>()?.SpriteName : null; // nothing hidden hears the pointer
    }

    [Fact]
    public void A_title_with_a_farm_more_clears_its_place_at_once()
    {
        var titles = GameDataManager.GetInstance().GetPlayerTitleData();
        // Takes away both rows used here, 900 and 901, in case an earlier case left them.
        titles.RemoveAll(row => row.idx >= Title);
        titles.AddRange([new VoGdPlayerTitle { idx = Title, FarmCount = 1 }, new VoGdPlayerTitle { idx = Title + 1, FarmCount = 2 }]);
        User.Player._player.EPlayerTitleID = Title;
        User.Player._player.ECityID = 3;
        Show(level: 24);
        Assert.False(_game.IsShown("FarmBtn2"));

        // The new title arrives as a server message. No frame follows, so handling the message
        // must itself put up the second sign.
        SMReceiveManager.GetInstance().OnExtensionResponse(NetMessage.Command("PLAYER_TITLE", new() { { "P1", Title + 1 } }));
        Assert.Equal("obj_signEmpty", _game.Find("FarmBtn2").GetBelow<Sprite>()?.SpriteName);
    }

    [Theory]
    [InlineData(100, "0 / 1")]
    [InlineData(int.MaxValue, "1 / 1")]
    public void An_advertisement_brings_taxes_unless_the_bank_is_full(int coins, string left)
    {
        User.Player.TimeAdFreePackExpire = DateTimeOffset.MaxValue.ToUnixTimeMilliseconds();
        // At level 1 the bank holds 1,000 by the table above. 100 coins leave room, so the one
        // advertisement is used up; int.MaxValue leaves none, so it stays at "1 / 1".
        User.Building._building.ListBuildingLevel[(int)Enums.BuildingIdx.Bank - 1] = 1;
        User.Player.UpdateCoin(coins);
        _game.Show("Popup/LargePopup/VTaxTab");
        _game.RunFrame();
        _game.Tap("WatchBtn");
        Assert.Equal(left, _game.TextOf("WatchBtn/Left"));
    }

    [Fact]
    public void Walkers_turn_round_in_blind_alleys_and_vanish_behind_doors()
    {
        GameContent.AddTemplate("Test/Alley", """
            <Object>
              <NPCPathNode Name="Corner" connectedNodes="@End" delayUntillNext_Min="0.1" delayUntillNext_Max="0.1" />
              <NPCPathNode Name="End" At="100 0" connectedNodes="@Corner, @Door" delayUntillNext_Min="0.1" delayUntillNext_Max="0.1" />
              <NPCPathNode Name="Door" At="200 0" connectedNodes="@End" isDestination="true" delayUntillNext_Min="1" delayUntillNext_Max="1" />
              <Object Name="Look" />
            </Object>
            """);
        var alley = _game.Show("Test/Alley");
        var door = alley.Find("Door")!;
        var walker = NPCController.CreateNewNPC(alley, alley.Find("Corner")!.Get<NPCPathNode>()!, TemplateLibrary.Main.Find("City/Person")!, 1, 100);

        // The walker covers 100 units a second: 50 after half a second, End at 1.0, off again at
        // 1.1, and at the door by 2.1. At 2.3 it is inside and unseen.
        _game.Run(0.5);
        Assert.Equal(50, walker.Object.Position.X, 3f);
        _game.Run(1.8);
        Assert.Equal((200, false), ((int)MathF.Round(walker.Object.Position.X), walker.IsVisible));
        // With the door off, Corner is the only active neighbour of End. The walker comes out at
        // about 3.1, reaches End at 4.1 and is on its way to Corner at 4.8.
        door.SetActive(false);
        _game.Run(2.5);
        Assert.True(walker.IsVisible);
        Assert.Equal("Corner", walker.Next!.Object.Name);
    }
}
