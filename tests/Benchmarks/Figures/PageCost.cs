namespace Tamberlow.Benchmarks.Figures;

/// <summary>
/// The longest frames of all pages and maps, in a great city with a server: when each is opened for the first time, with all that is
/// read and compiled but once, and later. Tells which pages take longer than a frame of the game's own work may.
/// </summary>
sealed class PageCost : IFigure
{
    const string Player = "Marcia";
    const int Level = 60, Riches = 1_000_000, Things = 400, Frames = 20, Openings = 4;
    const double Longest = 4;

    public void Measure()
    {
        TestData.UseOwnFolder();
        Stage.Open();
        Tables.Load(TableSource.Packs);
        Rehearsal.Run(); // as at the title
        var server = new TestServer();
        server.InitializeAsync().Wait();
        server.Announce();
        Loop.Draw += () => // as the window does
        {
            Snapshot.Prepare();
            YoungMemory.ClearBeside();
        };
        using (var game = Enter(server))
        {
            var first = 0.0;
            foreach (var (name, open, close) in Pages())
            {
                first = Math.Max(first, Open(game, open, close));
                if (Enumerable.Range(0, Openings).Min(_ => Open(game, open, close)) is > Longest and var later)
                    Figure.Print($"page_{name}_ms", later);
            }
            Figure.Print("page_first_open_ms", first);
            Figure.Print("raid_open_ms", OpenRaid(game));
        }
        server.DisposeAsync().Wait();
    }

    static Headless Enter(TestServer server)
    {
        BareGame.SignUpAsync(server.Server.Addresses, Player).Result.DisposeAsync().AsTask().Wait();
        server.ChangeAsync(Player, player => Gifts.Hand(server.Server.World, player, given =>
        {
            given.Country = 1;
            given.OpenAllDoors(server.Server.World, Level, Riches);
            var parts = Tables._item.GetPartItemData();
            for (var i = 0; i < Things; i++)
                given.Give(AllResourceType.PartsItem, parts[i * 7 % parts.Count].idx, 1);
        })).Wait();
        new FakeSignIn(Player) { LastProvider = "guest" }.Introduce();
        var game = new Headless("Login", now: server.Clock.GetUtcNow());
        game.EnterCity();
        game.DismissTheGuide();
        game.Settle();
        return game;
    }

    static IEnumerable<(string Name, Action Open, Action Close)> Pages()
    {
        foreach (var building in Tables.GetAllBuildings())
            foreach (var tab in Tables.GetIdxToBuildingData(building.Idx)!.GetValidTabs(Level).Where(VMLargePopup.IsOffered))
                yield return ($"{(BuildingIdx)building.Idx}_{tab.Name}", () => VMLargePopup.Instance!.OpenLargePopup(building.Idx, tab.Name, false, ""),
                    () => VMLargePopup.Instance!.CloseLargePopup());
        foreach (var page in Enum.GetValues<TabIdx>())
            yield return ($"{page}", () => VMFullsizePopup.Instance!.OpenLargePopup((int)page), () => VMFullsizePopup.Instance!.CloseLargePopup());
        foreach (var map in (ScType[])[ScType.Local, ScType.World, ScType.Battle, ScType.FarmProductMap, ScType.MineProductMap])
            yield return ($"{map}", () => VUIBottomLeft.GoTo(map), () => VUIBottomLeft.GoTo(ScType.City));
    }

    /// <summary>The longest frame until all troops of the fullest board stand.</summary>
    static double OpenRaid(Headless game)
    {
        User.Harbor.SetCurrentPort(User.Harbor.GetHarbor(1));
        var attackers = RaidCost.Troops(1);
        var defenders = RaidCost.Troops(101);
        return Open(game, () => RaidCost.Open(game.Root, attackers, defenders), () => { }, RaidCost.FramesToGather);
    }

    /// <summary>The longest frame on the way there and back, where the player finds the place that he had left.</summary>
    static double Open(Headless game, Action open, Action close, int frames = Frames) =>
        Math.Max(Follow(game, open, frames), Follow(game, close, Frames));

    /// <summary>The longest frame until the server has answered.</summary>
    static double Follow(Headless game, Action step, int frames)
    {
        MainThread.Post(step); // within the frame, as a click
        var longest = WorkTime.MillisecondsOf(game.RunFrame);
        for (var frame = 1; frame < frames; frame++)
        {
            Thread.Sleep(2);
            longest = Math.Max(longest, WorkTime.MillisecondsOf(game.RunFrame));
        }
        return longest;
    }
}
