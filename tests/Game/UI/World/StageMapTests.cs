/*
 * Plays through the campaign: which army can be fought, where CampaignRoad leads next, how the
 * battle map is drawn and what the choice of chapters allows. The constructor starts a game with
 * nothing beaten at level 60. Tests then set progress with Beat and running events with Celebrate,
 * both of which change shared User state, and call Open to show a city. The later tests send
 * season changes and closing events to views that are already open.
 */
using Tamberlow.Art.Maps.Stages;
using static Tamberlow.UI.StageGroupData;

namespace Tamberlow.Game.Tests.UI.World;

[Collection(RunningGame.Name)]
public sealed class StageMapTests : IDisposable
{
    readonly Headless _game = GameContent.Start();
    readonly StageSamples _campaign;

    public StageMapTests()
    {
        _campaign = _game.Root.Add<StageSamples>();
        // Beat takes the number of the last beaten army, so 0 leaves everything to be fought and
        // int.MaxValue nothing.
        _campaign.Beat(0);
        User.Player._player.Level = 60;
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Uses the map that is there or makes one. The city is stored before the open event, which
    /// reads it. A city that is still closed is not shown: the map opens another, so callers that
    /// depend on the city compare _eBattleCityId.
    /// </summary>
    VMBattleMap Open(int city)
    {
        var map = _game.Root.GetBelow<VMBattleMap>() ?? Prefabs.Create<VMBattleMap>("Battle/VMBattleMap", _game.Root);
        User.Player.UpdateEBattleCityID(city);
        map.OnBattleMapOpenEvent();
        _game.RunFrame();
        return map;
    }

    static List<NPCUnitNode> Nodes(VMBattleMap map) => map.Object.GetAllBelow<NPCUnitNode>();

    /// <summary>
    /// Replaces the whole list with events that began an hour ago and end in an hour; called
    /// without events it ends them all.
    /// </summary>
    static void Celebrate(params int[] events) =>
        User.EventBanner.ListEventBanner =
        [.. events.Select(id => new VoUdEventBanner { eventId = id, startTime = Clock.UtcNow.AddHours(-1), endTime = Clock.UtcNow.AddHours(1) })];

    [Fact]
    public void Every_army_of_every_city_has_its_turn()
    {
        // The armies of both seasons are in the table too and could not be reached without their
        // events.
        Celebrate((int)SeasonIdx.Fall, (int)SeasonIdx.Winter);
        var left = Tables.GetBattleArmyList().Select(army => army.idx).ToHashSet();
        // Goes over the cities again and again, as a victory in one may open another. The start at
        // one more than the count lets the first pass run; a pass without a victory ends the loop.
        for (var before = left.Count + 1; left.Count < before;)
        {
            before = left.Count;
            // The map is opened anew after each victory, because the next army becomes available
            // only then. Cities whose opening army is unbeaten are left for a later pass.
            foreach (var city in Tables.GetBattleCity().Where(city => User.BattleInfo.GetBattleClear(city.EBattleArmyID)))
                while (Nodes(Open(city.idx)).Find(node => node is { IsAvailable: true, IsCleared: false, GameArmyInfo: not null }) is { } next)
                {
                    Assert.Equal(city.idx, next.GameArmyInfo!.EBattleCityID);
                    left.Remove(next.GameArmyInfo.idx);
                    User.BattleInfo.UpdateBattleClear(next.GameArmyInfo.idx, 1);
                }
        }
        // What is left here could never be reached by playing.
        Assert.Empty(left);
    }

    /// <summary>
    /// An army's number is its city's times a hundred plus its place there: 306 is the sixth army
    /// of city 3.
    /// </summary>
    [Theory]
    [InlineData(306, 3, 5)] // behind it
    [InlineData(506, 5, 6)] // and not into the next land, whose road begins there
    [InlineData(806, 8, 9)]
    public void The_road_leads_through_a_whole_land_first(int beaten, int from, int to)
    {
        _campaign.Beat(beaten);
        Assert.Equal(to, CampaignRoad.FindNext(from)!.idx);
    }

    [Fact]
    public void The_road_goes_on_to_the_next_lord_before_those_who_were_left_beside_it()
    {
        _campaign.Beat(1406);
        // One army in city 11 is set back to unbeaten. From 14 the road still goes on to 15, but
        // from 11 it leads to 11 itself.
        User.BattleInfo.UpdateBattleClear(1103, 0);
        Assert.Equal((15, 11), (CampaignRoad.FindNext(14)!.idx, CampaignRoad.FindNext(11)!.idx));
    }

    /// <summary>
    /// With 306 beaten, 3 and 5 are open and are their own way. With 506 beaten 11 is still closed,
    /// and the way leads to 9 instead.
    /// </summary>
    [Theory]
    [InlineData(306, 3, 3)]
    [InlineData(306, 5, 5)]
    [InlineData(506, 11, 9)]
    public void The_way_to_a_closed_city_goes_on_where_the_last_lord_fell(int beaten, int to, int way)
    {
        _campaign.Beat(beaten);
        Assert.Equal(way, CampaignRoad.FindWayTo(Tables.GetBattleCity(to)!).idx);
    }

    [Theory]
    [InlineData(true, 102)]
    [InlineData(false, 301)] // its day is over
    public void An_army_goes_on_along_the_road_of_a_season(bool isOpen, int to)
    {
        Celebrate(isOpen ? [(int)SeasonIdx.Winter] : []);
        _campaign.Beat(10106);
        // While winter is open Follow stays on its road, from 101 to 102; otherwise it returns to
        // the campaign at 301, where FindNext points in both cases.
        Assert.Equal((to, 301), (CampaignRoad.Follow(101)!.idx, CampaignRoad.FindNext(101)!.idx));
    }

    [Fact]
    public void An_army_stays_where_a_beast_has_come_out()
    {
        var beast = Tables.GetBattleBosses()[0];
        // The beast comes out after the later of its two armies. One army before that the road
        // goes on, and with it beaten Follow returns null.
        var lord = Math.Max(beast.FrontEBattleArmyID, beast.FrontEBattleArmyIDUpto);
        _campaign.Beat(lord - 1);
        Assert.NotNull(CampaignRoad.Follow(beast.EBattleCityID));
        _campaign.Beat(lord);
        Assert.Null(CampaignRoad.Follow(beast.EBattleCityID));
    }

    [Fact]
    public void Armies_stand_in_columns_with_roads_to_what_lies_before_them()
    {
        using var texts = new KeyTexts(("UI_STAGE_BEAT_FIRST", "{1} first"));
        // 2305 is the last beaten army, so the swords must stand over 2306 and over no other.
        _campaign.Beat(2305);
        var nodes = Nodes(Open(23));
        // Two armies share the second column. Each army but the first has one road, which leads
        // back to what must be beaten before it.
        Assert.Equal([0, 1, 1, 2, 3, 4, 5], nodes.Select(node => node.Depth));
        Assert.Equal([0, 1, 1, 1, 1, 1, 1], nodes.Select(node => node.Lines.Count(line => line.Object.ActiveSelf)));
        // Sorting changes nothing, so the nodes come from left to right; the test of the bridges
        // relies on it.
        Assert.Equal(nodes.Select(node => node.Object.WorldPosition.X).Order(), nodes.Select(node => node.Object.WorldPosition.X));
        var next = Assert.Single(nodes, node => node._spriteTopBattleCursor.Object.ActiveSelf);
        Assert.Equal(2306, next.GameArmyInfo!.idx);
        var touch = next.Object.Get<BoxCollider>()!;
        var swords = next.Object.ToLocal(next._spriteTopBattleCursor.Object.WorldPosition);
        Assert.InRange(swords.Y, touch.Center.Y, touch.Center.Y + touch.Size.Y / 2); // the swords take a click, too

        _game.Show("UI/Parts/Tooltips");
        // The last army is still closed, and its tooltip must name the one right before it.
        _game.Tap(nodes[^1].Object);
        Assert.Equal($"{nodes[^2]._lbName.Text} first", SimpleDescPopup.Instance!._desc.Text);

        // Another city uses the same nodes, and leaves none of the first one's roads.
        nodes = Nodes(Open(1));
        Assert.Equal([0, 1, 1, 1, 1, 1], nodes.Select(node => node.Lines.Count(line => line.Object.ActiveSelf)));
    }

    [Fact]
    public void Bridges_carry_the_road_of_the_armies()
    {
        const int BesideRiver = 110;
        using var pictures = GameContent.ShowPictures();
        Celebrate((int)SeasonIdx.Fall, (int)SeasonIdx.Winter);
        _campaign.Beat(int.MaxValue);
        var bridges = 0;
        foreach (var city in Tables.GetBattleCity())
        {
            // Cities whose picture has no bridge are passed over; of several bridges the first is
            // taken.
            if (StageMap.Of(city.BattleCityBackGroundID).Layers.FirstOrDefault(layer =>
                layer.Sprite.StartsWith("bridge", StringComparison.Ordinal)) is not { } bridge)
                continue;
            var map = Open(city.idx);
            if (map._eBattleCityId != city.idx)
                continue;
            bridges++;
            // Brings each army into the coordinates of the picture's layers, which count from the
            // upper left with Y downwards: (-221, 45) on the ground becomes (1000, 600).
            var armies = Nodes(map).ConvertAll(node => map._ground.Object.ToLocal(node.Object.WorldPosition))
                .ConvertAll(place => (X: 1221 + place.X, Y: 645 - place.Y));
            // As the armies come from left to right, the last one before the bridge and the first
            // one behind it are its neighbours. Both must stand at its height, within 3, and more
            // than 110 to its side.
            var before = armies.FindLast(army => army.X < bridge.X);
            var behind = armies.Find(army => army.X > bridge.X);
            Assert.All([before, behind],
                army => Assert.True(Math.Abs(army.Y - bridge.Y) < 3 && Math.Abs(army.X - bridge.X) > BesideRiver, $"{city.idx}: {army} beside {bridge}"));
        }
        // Without this the test would also pass if no bridge had been looked at.
        Assert.True(bridges > 10);
    }

    [Fact]
    public void Snow_comes_to_the_campaign_s_maps_where_it_comes_to_their_battles()
    {
        using var pictures = GameContent.ShowPictures();
        _campaign.Beat(int.MaxValue);
        foreach (var group in StageGroupConfig.Instance.StageGroupDatas.Where(group => group.reqEvent < 1))
        {
            var ground = Open(group.startEBattleCityIdx)._ground;
            // The region is the second part of the picture's name, between the underscores; the
            // names of the other pictures are built from it.
            var region = ground._picture.Picture!.Name.Split('_')[1];
            var chapter = new StageGroupData { stageGroupBGSprite = Assets.Load<Picture>($"atlas/MapObject/stage_{region}") };
            var green = Land();
            // Only regions whose battles have a snowy picture turn white; in the others winter
            // must leave all names as they were.
            var isWhite = Assets.Has<Picture>($"atlas/MapObject/battle_{region}_snow");
            Wake(SeasonIdx.Winter); // while somebody looks
            Assert.Equal(green.Select(name => isWhite ? $"{name}_snow" : name), Land());
            Wake(SeasonIdx.Fall);
            // Autumn is checked on the last two names only: the ground gets its own picture, while
            // that of the chapter stays green.
            Assert.Equal(isWhite ? [$"{green[^2]}_autumn", green[^1]] : green[^2..], Land()[^2..]);
            Wake(SeasonIdx.Spring);
            Assert.Equal(green, Land());

            // Reads the names anew at each call: first the visible layers, then the ground, then
            // the chapter. The check of autumn counts from the end and needs this order.
            string[] Land() =>
                [.. ground.Object.Children.Where(part => part.ActiveSelf && part.Name.StartsWith("Layer", StringComparison.Ordinal))
                    .Select(part => part.Get<WorldSprite>()!.Picture!).Append(ground._picture.Picture!).Append(chapter.Land!).Select(picture => picture.Name)];
        }

        static void Wake(SeasonIdx season)
        {
            // The season has to be stored before the reset is announced, since the open map looks
            // it up then.
            User.Player.UpdateESeasonID((int)season);
            NetworkEventDispatcher.GetInstance().DailyResetAction();
        }
    }

    [Fact]
    public void A_chapter_opens_with_its_first_city()
    {
        foreach (var group in StageGroupConfig.Instance.StageGroupDatas)
        {
            // A chapter asks for the same army as its first city. DefaultIfEmpty makes 0 of a
            // chapter that asks for none, which matches a first city without one.
            Assert.Equal([Tables.GetBattleCity(group.startEBattleCityIdx)!.EBattleArmyID], group.reqEBattleArmyIdx.DefaultIfEmpty());
            Assert.Equal(group.reqEvent > 0 ? StatusFlag.EVENT_REQ_NO_EVENT : group.startEBattleCityIdx == 1 ? StatusFlag.OPEN : StatusFlag.STAGE_REQ,
                group.GetStatus());
        }
        // WINTEREVENT stands twice because two chapters share its level; the order is that of the
        // chapters.
        int[] levels = [.. new[] { "HARDMAP", "WINTEREVENT", "WINTEREVENT" }.Select(Tables.GetFeatureUnlockLevel)];
        Assert.Equal(levels, StageGroupConfig.Instance.StageGroupDatas.Select(group => group.reqLevel).Where(level => level > 0)); // as their news says
        // getDefault is off, so that a city without a chapter gives null and not some other
        // chapter.
        Assert.All(Tables.GetBattleCity(), city => Assert.NotNull(StageGroupConfig.Instance.GetFromEBattleCityIdx(city.idx, getDefault: false)));
        // City 23 is closed at the start, and the map falls back to city 1.
        Assert.Equal(1, Open(23)._eBattleCityId); // nobody comes there yet
    }

    [Fact]
    public void The_road_of_a_season_is_left_when_it_closes_and_does_not_move_the_campaign()
    {
        const int Candles = 100;
        Celebrate((int)SeasonIdx.Winter);
        User.Player._winterFlg = 1;
        var map = Open(1);
        VUIStageNavBar.GoTo(Tables.GetBattleCity(Candles)!);
        map.OnBattleMapOpenEvent();
        // The map shows the season's city, while the player's own place in the campaign stays at
        // 1.
        Assert.Equal((Candles, 1), (map._eBattleCityId, User.Player.GetEBattleCityID()));

        SMReceiveManager.GetInstance().OnExtensionResponse(NetMessage.Command("WEVENT_CLOSE"));
        Assert.Equal((int)ScType.City, Tables.ScreenChange);
        Assert.Equal(1, Open(1)._eBattleCityId);
        VUIStageNavBar.GoTo(Tables.GetBattleCity(Candles)!); // in a choice that was open meanwhile
        // With the event closed, GoTo must neither change the screen nor set a road.
        Assert.Equal(((int)ScType.City, (SeasonIdx?)null), (Tables.ScreenChange, GameDataManager.Road));
    }

    [Fact]
    public void A_season_s_chapter_closes_in_the_open_choice_too()
    {
        _campaign.Beat(int.MaxValue);
        Celebrate((int)SeasonIdx.Winter);
        var popup = Prefabs.Create<BattleStageSelectPopup>("Popup/FullScreenPopup/BattleStageSelectPopup", _game.Root);
        popup.OpenPopup(StageGroupConfig.Instance.Get(1)!);
        var winter = popup.Object.GetAllBelow<StageGroupButton>().Find(tab => tab.data?.reqEvent == (int)SeasonIdx.Winter)!;
        Assert.True(winter.IsOpen);
        // A start in the future closes the event; the tab notices it at the daily reset, without
        // the popup being opened again.
        User.EventBanner.ListEventBanner[0].startTime = Clock.UtcNow.AddMinutes(30); // four days later, in truth
        NetworkEventDispatcher.GetInstance().DailyResetAction();
        Assert.False(winter.IsOpen);
    }

    [Theory]
    [InlineData(1, 2, StatusFlag.EVENT_REQ_FUTURE_EVENT)]
    [InlineData(-2, -1, StatusFlag.EVENT_REQ_NO_EVENT)]
    [InlineData(-1, 1, StatusFlag.OPEN)]
    public void An_event_has_its_time(int begins, int ends, StatusFlag expected)
    {
        User.EventBanner.ListEventBanner = [new() { eventId = 7, startTime = Clock.UtcNow.AddHours(begins), endTime = Clock.UtcNow.AddHours(ends) }];
        // Times are hours from now: an event that is over counts like none at all, one to come has
        // a flag of its own.
        Assert.Equal(expected, new StageGroupData { reqEvent = 7 }.GetStatus());
        // Missing conditions add up. No event 8 is listed, and level 61 is one above the 60 set in
        // the constructor.
        Assert.Equal(StatusFlag.EVENT_REQ_NO_EVENT | StatusFlag.LEVEL_REQ, new StageGroupData { reqEvent = 8, reqLevel = 61 }.GetStatus());
    }

    [Fact]
    public void The_choice_tells_what_is_missing_and_leads_only_where_one_may_go()
    {
        _campaign.Beat(304);
        User.Player.UpdateEBattleCityID(3);
        var popup = Prefabs.Create<BattleStageSelectPopup>("Popup/FullScreenPopup/BattleStageSelectPopup", _game.Root);
        List<int> chosen = [];
        popup.OnStageSelectedEvent += (_, city, _) => chosen.Add(city.idx);
        popup.OpenPopup(StageGroupConfig.Instance.Get(1)!);
        _game.Run(0.1);

        BattleStageNode City(int idx) => popup.Object.GetAllBelow<BattleStageNode>().Find(node => node.City.idx == idx)!;
        // The bar covers what is still to be done: four of six armies beaten leave a third of it
        // filled.
        Assert.Equal(("4 / 6", 1 - 4 / 6f), (City(3)._lbProgress.Text, City(3)._sprProgress.FillAmount));
        // City 5 needs all six armies of city 3, and only four are beaten, so the tap chooses
        // nothing.
        _game.Tap(City(5).Object);
        Assert.Empty(chosen);
        // A locked tab must leave the first chapter checked and its cities in view.
        _game.Tap("Chapter1"); // the second chapter is locked
        _game.Run(0.1);
        Assert.True(City(5).Object.ActiveInHierarchy);
        Assert.Equal(["Chapter0"], popup.Object.GetAllBelow<StageGroupButton>().Where(tab => tab.checkbox.IsChecked).Select(tab => tab.Object.Name));
        // City 4 is open already: the tap reports it once and closes the choice.
        _game.Tap(City(4).Object);
        Assert.Equal([4], chosen);
        _game.Run(0.1);
        Assert.False(_game.IsShown("BattleStageSelectPopup"));
    }

    [Fact]
    public void The_arrows_follow_a_long_road()
    {
        const int OldEnemies = 9;
        var popup = Prefabs.Create<BattleStageSelectPopup>("Popup/FullScreenPopup/BattleStageSelectPopup", _game.Root);
        popup.OpenPopup(StageGroupConfig.Instance.Get(OldEnemies)!);
        _game.Run(0.1);
        float Place() => popup._nodeGroupList.Object.WorldPosition.X;
        var start = Place();
        _game.Tap("After");
        // A second is enough for the list to glide to its new place. A smaller X means that it has
        // moved left, and Before must bring it back to within 1.
        _game.Run(1);
        Assert.True(Place() < start);
        _game.Tap("Before");
        _game.Run(1);
        Assert.Equal(start, Place(), 1f);
    }
}
