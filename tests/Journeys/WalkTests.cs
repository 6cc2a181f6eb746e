/*
 * Walks through the pages, buttons, maps, pop-ups and catalogues of the client at several levels
 * and languages, and gathers the faults it meets. The tests hand Walk a tour, and Walk enters the
 * city, listens to the log and gives the tour a Look. Each call of Look opens one thing and
 * searches it for unfilled texts, missing pictures and covered buttons. Faults are collected under
 * the name of the place and asserted only when the tour is over. The real texts and pictures are
 * in use from the constructor until Dispose.
 */
using System.Numerics;
using System.Text.RegularExpressions;
using Tamberlow.Server;
using Tamberlow.Sheets;

namespace Tamberlow.Journeys.Tests;

/// <summary>Whatever can be opened or met is opened and met: without a fault in the log, and with words in every place.</summary>
[Trait("Category", "Journey")]
public sealed partial class WalkTests : IClassFixture<CityGame>, IDisposable
{
    /// <summary>
    /// LastItem is the highest item number that Items tries, and Shelves the count of shop shelves
    /// visited, from 0 to 7.
    /// </summary>
    const int Highest = 100, Riches = 1_000_000_000, LastItem = 12_000, Shelves = 8;

    readonly CityGame _city;
    readonly IDisposable _pictures = GameContent.ShowPictures();
    readonly Pack _texts = Pack.Open(SmallPack.Of([.. Manuscript.Texts(GameContent.Folder)]))!;

    /// <summary>
    /// The pack of texts is added here and taken out again in Dispose; the two calls of Replace
    /// mirror each other and must stay a pair.
    /// </summary>
    public WalkTests(CityGame city)
    {
        _city = city;
        Assets.Replace([], [_texts]);
    }

    public void Dispose()
    {
        // The texts have to go before Speak reloads the language, or the reload would still find
        // them and leave them to whoever uses the client next.
        Assets.Replace([_texts], []);
        Speak(LanguageType.English);
        _pictures.Dispose();
    }

    static void Speak(LanguageType language)
    {
        GameConfig.GetInstance().LType = (int)language;
        L10N.ReloadLang(reloadDefault: true);
    }

    [Theory]
    [InlineData(1, false, LanguageType.Japanese)]
    [InlineData(10, false, LanguageType.Thai)]
    [InlineData(10, true, LanguageType.Chinese_Simple)]
    [InlineData(25, true, LanguageType.Chinese_Traditional)]
    [InlineData(Highest, false, LanguageType.Thai)]
    [InlineData(Highest, true, LanguageType.Japanese)]
    public void Every_page_opens_at_every_age_of_a_city(int level, bool isRich, LanguageType language) => Walk(language, level, isRich, (game, look) =>
    {
        foreach (var (name, open) in Pages.Of(level))
        {
            look(name, open);
            // Answers still on their way are awaited before the next page is named, so that a
            // fault in the log is put down to the page that caused it.
            _city.AwaitAllAnswers();
        }
    });

    /// <summary>
    /// Rows of a list count as one button, a question as one for each that asks it. What a press brings is looked at, and its
    /// buttons are pressed, too; there is always a way back. A grey button says why, while it is held or when it is let go.
    /// </summary>
    [Theory]
    [InlineData(Highest, true, LanguageType.Thai)]
    [InlineData(14, false, LanguageType.Japanese)]
    [InlineData(1, false, LanguageType.Chinese_Simple)]
    public async Task Every_button_is_pressed(int level, bool isRich, LanguageType language)
    {
        await _city.Server.AwaitIslesAsync();
        using var guide = new Robot(_city, seed: 1);
        // pressed holds the names of buttons already tried, promised those for whose sake a way
        // was queued, and silent the paths of grey buttons that gave no reason.
        HashSet<string> pressed = [], promised = [], silent = [];
        Walk(language, level, isRich, (game, look) =>
        {
            // A way is an opener and the paths to press after it. Going home and repeating the
            // presses brings back a state that cannot be kept while other buttons are tried.
            Queue<(Func<Component?> Open, string[] Presses)> ways =
                new(Elsewhere(level).Concat(Pages.Of(level)).Select(page => (page.Open, Array.Empty<string>())));
            while (ways.TryDequeue(out var way))
            {
                guide.GoHome(game);
                way.Open();
                _city.AwaitAllAnswers();
                // If a button on the way is no longer there, the repetition stops and the way is
                // dropped.
                var isThere = Array.TrueForAll(way.Presses, path => Buttons(game).Find(button => button.Path == path) is { } button && Press(game, button));
                while (isThere && !Tables.IsInBattle()
                    && Buttons(game).FindAll(button => !pressed.Contains(NameOf(button, way.Presses))) is [var next, .. var others])
                {
                    pressed.Add(NameOf(next, way.Presses));
                    // FindAll marks the others one by one, and the way is queued again only if one
                    // of them is new, which keeps the queue from growing for ever.
                    if (others.FindAll(other => promised.Add(NameOf(other, way.Presses))).Count > 0)
                        ways.Enqueue(way); // for the others
                    // Enqueue has already copied the tuple, so the queued way ends before this
                    // press while the current one goes on with it.
                    way.Presses = [.. way.Presses, next.Path];
                    look(string.Join(" > ", way.Presses), () =>
                    {
                        Press(game, next);
                        return VMController.GetInstance();
                    });
                }
            }
        });
        Assert.Equal("city", Scene.Name);
        Assert.True(silent.Count == 0, string.Join("\n", silent));

        // Tells whether a grey button explains itself, and returns true so that it can stand in
        // the condition that repeats a way.
        bool Press(Headless game, SceneObject button)
        {
            var asked = _city.Requests.Count;
            // An empty string switches the check off: the button is not grey, or its own label
            // already shows a clock or that none is left.
            var before = IsGrey(button) && !SaysWhy(button) ? Words() : "";
            var path = button.Path;
            game.Press(button);
            if (before.Length > 0)
                game.Run(0.3);
            // A reason may show only while the button is held, so the words are compared before
            // the release and once more after it. A button is silent if both are unchanged and the
            // server was asked nothing.
            var isSilent = before.Length > 0 && Words() == before;
            game.Release();
            game.Run(0.3);
            if (_city.Requests.Count > asked)
                _city.AwaitAllAnswers();
            else if (isSilent && Words() == before)
                silent.Add(path);
            return true;
        }

        // Row12/Buy and Row13/Buy both become Row/Buy, so one of them stands for the list. In a
        // message window the last press is put in front, so the same Okbtn counts anew for each
        // question. Grey and active states count apart.
        static string NameOf(SceneObject button, string[] presses) =>
            Number()
                .Replace($"{(button.Path.Contains("VMMsgPopup", StringComparison.Ordinal) ? presses.LastOrDefault() : "")} {button.Path} {IsGrey(button)}", "");

        // Buttons without words and those with a SwitchElement are not taken for grey when they
        // are unselected.
        static bool IsGrey(SceneObject button) => button.Get<UILabelButton>() is { Selected: false, Text.Length: > 0 } && button.Get<SwitchElement>() is null;

        static bool SaysWhy(SceneObject button) => button.GetAllBelow<Label>().Exists(label => ClockOrNoneLeft().IsMatch(label.Text));

        static string Words() =>
            string.Join('\n', Scene.Roots.SelectMany(root => root.GetAllBelow<Label>())
                .Where(label => label.Object.ActiveInHierarchy).Select(label => Number().Replace(label.Text, "")));
    }

    /// <summary>What can be pressed once nothing is being loaded, the ways out last. Nobody signs out: that would be the end of the walk.</summary>
    List<SceneObject> Buttons(Headless game)
    {
        SimpleDescPopup.Instance?.Close(0); // an earlier button's reason
        game.RunFrame();
        _city.AwaitLoading();
        // Sorting by a truth value puts false first and keeps the order otherwise, so the buttons
        // that leave a window are tried after the rest.
        return
        [
            .. Scene.Roots.SelectMany(root => root.GetAllBelow<BoxCollider>()).Where(Reach.Has).Select(collider => collider.Object)
                .Where(button => button.Name is not ("SignOut" or "ChangeLanguage" or "Delete"))
                .OrderBy(button => button.Name is "Ground" or "Okbtn" || button.Name.Contains("Close", StringComparison.OrdinalIgnoreCase)),
        ];
    }

    /// <summary>The ways from the city to the maps.</summary>
    static readonly string[][] Maps = [["VBtnLocal"], ["VBtnLocal", "ButtonFarm"], ["VBtnLocal", "ButtonMine"], ["VBtnWorld"], ["VBtBattle"], ["VBtnColony"]];

    /// <summary>The maps and the shelves of the shop.</summary>
    IEnumerable<(string Name, Func<Component?> Open)> Elsewhere(int level)
    {
        // The empty way is the city itself; below the highest level it is the only one. The
        // openers here return null, so they are called directly and not through look, which would
        // report that nothing opened.
        foreach (var way in level < Highest ? [[]] : Maps.Prepend([]))
            yield return (string.Join('/', way), () =>
            {
                Array.ForEach(way, _city.Tap);
                return null;
            });
        for (var visit = 1; visit <= 6 && level == Highest; visit++) // most buttons ask something, which ends a visit
            yield return ($"The summer isles, {visit}", () =>
            {
                // The game's clock runs on, and would soon hide the way.
                UIEventDispatcher.GetInstance().OnShowLoadChangeSceneAction((int)ScType.SummerBattleEvent);
                _city.AwaitAllAnswers();
                return null;
            });
        foreach (var shelf in Enumerable.Range(0, Shelves))
            yield return ($"Shop, {shelf}", () =>
            {
                VMController.GetInstance()!.ShowShopPopup(shelf, savePreviousPopup: false);
                return null;
            });
    }

    /// <summary>Wherever a place lies on its map, the player can bring it out from under the buttons, and its card opens.</summary>
    [Fact]
    public async Task Every_place_of_the_maps_shows_its_card()
    {
        await _city.Server.AwaitIslesAsync();
        using var guide = new Robot(_city, seed: 1);
        Walk(LanguageType.Chinese_Simple, Highest, isRich: true, (game, look) =>
        {
            // The battle map is left out and the summer isles are added, for which the test has
            // waited at its start.
            foreach (var way in Maps.Where(way => way is not ["VBtBattle"]).Append(["VBtEventBattle"]))
            {
                guide.GoHome(game);
                Array.ForEach(way, _city.Tap);
                // The places are gathered anew in each turn and picked by index, so no object is
                // held while a card opens and closes.
                for (var i = 0; i < Places().Count; i++)
                {
                    var map = Scene.Get<PlaceMap>()!;
                    var place = Places()[i];
                    look(place.Path, () =>
                    {
                        // Moves the map against the place's own position, enlarged by the zoom,
                        // which brings the place to the middle: at (100, 50) and a zoom of 2 the
                        // map goes to (-200, -100).
                        var at = map.zoomTarget!.ToLocal(place.WorldPosition);
                        var near = map._maxZoomInScale;
                        map.SetZoomOnPos(new Vector2(at.X, at.Y) * -near, near);
                        game.RunFrame();
                        game.Tap(place);
                        _city.AwaitAllAnswers();
                        // Isles show their card on the map and open no pop-up. If neither is
                        // there, this gives null, and Walk reports that the place does not open.
                        return ShownPopups.IsEmpty && map.Object.ActiveInHierarchy ? Scene.Get<SummerPlaceCard>() : VMController.GetInstance();
                    });
                    game.Back();
                    _city.AwaitAllAnswers();
                }
            }
        });

        static List<SceneObject> Places() =>
        [
            .. Scene.Get<PlaceMap>()!.Object.GetAllBelow<MapLocationList>()
                .SelectMany(list => list.Object.Children.Where(place => place.ActiveSelf && place.Get<PointerListener>() is not null)),
            .. Scene.Get<PlaceMap>()!.Object.GetAllBelow<VBtnEventBattleObject>().Select(isle => isle.Object),
        ];
    }

    [Fact]
    public void What_comes_unasked_can_be_read() => Walk(LanguageType.Japanese, Highest, isRich: true, (game, look) =>
    {
        foreach (var (name, open) in News())
        {
            look(name, open);
            VMController.GetInstance()!.ForceCloseAllBackableUI();
        }
    });

    /// <summary>
    /// One item number as a sample for each kind that needs one; other kinds get 0 from
    /// GetValueOrDefault.
    /// </summary>
    static readonly Dictionary<AllResourceType, int> Things = new()
    {
        [AllResourceType.NormalItem] = 1005, [AllResourceType.PartsItem] = 1011, [AllResourceType.BoxItem] = 2001,
        [AllResourceType.Jewerly] = 4001, [AllResourceType.Hero] = 135,
    };

    static IEnumerable<(string Name, Func<Component?> Open)> News()
    {
        foreach (var kind in Enum.GetValues<AllResourceType>().Where(kind => kind is > AllResourceType.NONE and < AllResourceType.RESOURCE_SIZE))
            yield return ($"A reward of {kind}", () =>
            {
                PopupEventDispatcher.GetInstance()
                    .OpenAlarmResourceEventAction(
                        [new(3, kind, Things.GetValueOrDefault(kind)), new(1, AllResourceType.BoxItem, Things[AllResourceType.BoxItem])], "");
                return Scene.Get<ResourceListPopup>();
            });
        // Visits are numbered from one without a gap, so the first number missing from the table
        // ends the loop.
        for (var visit = 1; Tables.GetTaxEventData(visit) is not null; visit++)
        {
            // Closures share the variable of a for loop, so the opener takes a copy that stays the
            // same when the loop goes on.
            var id = visit;
            yield return ($"Visit {id}", () =>
            {
                VMLargePopup.Instance!.OpenLargePopup((int)BuildingIdx.Cityhall, "", false, "");
                User.Tax.UpdateETaxEventID(id);
                NetworkEventDispatcher.GetInstance().TaxEventResultAction();
                return Scene.Get<TaxEventPopup>();
            });
        }
        for (var level = 1; level <= Highest; level++)
        {
            var buildings = Tables.GetImportantBuildingUnlocked(level);
            var features = Tables.GetUnlockedFeaturesList(level);
            // Levels that unlock nothing have no news and are passed over.
            if (buildings.Count + features.Count > 0)
                yield return ($"News at level {level}", () =>
                {
                    var news = Scene.Get<NewFeaturePopup>(includeInactive: true)!;
                    news.Initialize(buildings, features);
                    news.OpenPopup();
                    return news;
                });
        }
        foreach (var season in Enum.GetValues<SeasonIdx>().Where(season => season > 0))
            yield return ($"{season}", () =>
            {
                User.Player.UpdateESeasonID((int)season);
                VSeasonPopup.Open();
                return Scene.Get<VSeasonPopup>();
            });
        yield return ("What has happened meanwhile", () =>
        {
            // The lists belong together by position: building 1 goes with level 9, building 2 with
            // level 8, and the one hero with his experience before and after.
            VMController.GetInstance()!.OpenSummaryPopup(new()
            {
                winCount = 2, loseCount = 1, coinLost = 9, foodLost = 9, lordNameConquered = "Valens", mineCoin = 9, farmFood = 9, buildingIndexes = [1, 2],
                buildingLevels = [9, 8], ownerHeroIDs = [User.Hero.GetAllHero()[0].OwnerHeroID], previousExp = [0], currentExp = [500],
            });
            return Scene.Get<VSummaryPopup>();
        });
    }

    [Fact]
    public void Everybody_and_everything_can_be_looked_at()
    {
        Walk(LanguageType.Thai, Highest, isRich: true, (game, look) =>
        {
            foreach (var (topic, page) in Tables.RootHelps().SelectMany(WithPages))
                See($"Help, {topic.fullKeyPath}, {page.key}", () =>
                {
                    PopupEventDispatcher.GetInstance().OpenHelpPopClickAction(topic.fullKeyPath, page.key);
                    return Scene.Get<VHelpPopup>();
                });
            foreach (var row in Tables.GetHeroData())
            {
                // The hero is made from the table row alone, so those whom the player does not own
                // can be looked at, too.
                var hero = new VoUdHero { EHeroID = row.idx, ESoldierID = row.ESoldierID, OwnerHeroID = 1 };
                See($"Hero {row.idx}", () => HeroInfoPopup.Open(hero));
                See($"The skill of hero {row.idx}", () => HeroSoldierPopup.Open(hero, startsWithSkill: true));
            }
            foreach (var soldier in Tables.GetSolderData())
                See($"Soldier {soldier.idx}", () => HeroSoldierPopup.Open(null, soldier.idx, 0, startsWithSkill: false));
            foreach (var army in Tables.GetBattleArmyList())
                See($"Army {army.idx}", () => Meet(army.idx, null));
            foreach (var boss in Tables.GetBattleBosses())
                See($"Raid {boss.idx}", () => Meet(-1, boss));
            foreach (var item in Items)
                See($"Item {item.EItemTypeID}, {item.idx}", () =>
                {
                    DragItemButton.OpenInfoPopup(item, VMController.GetInstance()!.Object);
                    return ItemInfoDescPopup.Instance;
                });

            // Closes the window after each look, so that the next one is not opened on top of it.
            void See(string name, Func<Component?> open)
            {
                look(name, open);
                VMController.GetInstance()!.ForceCloseAllBackableUI();
            }
        });

        // A window is for an army or for a raid: raids pass -1 as the army, armies pass no boss.
        static VBattlePopup Meet(int army, VoGdBattleBoss? boss)
        {
            var window = (VBattlePopup)BasePopup.CreatePopup("Popup/VBattlePopup");
            window.OnBattleStarted(new(army, boss));
            window.OpenPopup();
            return window;
        }
    }

    /// <summary>
    /// Tries the numbers from 1 to LastItem in three kinds; numbers without an item give null,
    /// which OfType drops.
    /// </summary>
    static IEnumerable<VoGdItemBase> Items =>
        Enumerable.Range(1, 3).SelectMany(kind => Enumerable.Range(1, LastItem).Select(id => Tables.GetItemData(kind, id)).OfType<VoGdItemBase>());

    /// <summary>
    /// Opens something and judges the object of the component that open returns; null or an
    /// inactive object counts as not opened.
    /// </summary>
    delegate void Look(string name, Func<Component?> open);

    /// <summary>Goes through a city in one of the game's languages, and tells all that was wrong with what was looked at.</summary>
    void Walk(LanguageType language, int level, bool isRich, Action<Headless, Look> tour)
    {
        HashSet<string> faults = [];
        var place = "";
        Speak(language);
        var game = _city.Enter(player => Provide(player, level, isRich));
        // Listening starts after the player has entered, so only what the tour brings about is
        // counted. The finally block ends it even if the tour throws, or the handler would go on
        // hearing later tests.
        Log.Written += Hear;
        try
        {
            tour(game, LookAt);
        }
        finally
        {
            Log.Written -= Hear;
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        void LookAt(string name, Func<Component?> open)
        {
            // Set before anything opens, because Hear uses it to name the place of a line that is
            // logged meanwhile.
            place = name;
            var window = open()?.Object;
            game.Run(0.1);
            _city.AwaitLoading();
            if (window?.ActiveInHierarchy == true)
                faults.UnionWith(WrongWords(window).Concat(MissingPictures(window)).Concat(DeadMiddles(window)).Select(fault => $"{place}: {fault}"));
            else
                faults.Add($"{place} does not open");
        }

        void Hear(LogLevel severity, string line)
        {
            // A general refusal by the server counts as a fault whatever its severity; other lines
            // count from a warning upwards.
            if (severity >= LogLevel.Warning || line == $"SystemError = {Refusal.General}")
                faults.Add($"{place}: {line}");
        }
    }

    static IEnumerable<string> WrongWords(SceneObject window) =>
        from label in window.GetAllBelow<Label>()
        where Key().IsMatch(label.Text)
        select $"{label.Object.Path} says {label.Text}";

    /// <summary>Many names of pictures are put together by code.</summary>
    static IEnumerable<string> MissingPictures(SceneObject window) =>
        from sprite in window.GetAllBelow<Sprite>()
        where sprite.SpriteName.Length > 0 && sprite.Atlas?.Has(sprite.SpriteName) != true
        select $"{sprite.Object.Path} has no picture {sprite.SpriteName}";

    /// <summary>A price that explains itself takes the clicks of the button on which it stands.</summary>
    static IEnumerable<string> DeadMiddles(SceneObject window) =>
        from button in window.GetAllBelow<Button>()
        let collider = button.Object.Get<BoxCollider>()
        where collider is { Enabled: true }
        let hit = Camera.Main!.Pick(Camera.Main.ToScreen(button.Object.ToWorld(collider.Center)))?.Object
        where hit?.Get<GeneralResourceCounterBase>() is not null && hit.GetAbove<IClosablePopup>() == button.Object.GetAbove<IClosablePopup>()
        select $"{button.Object.Path} cannot be pressed in its middle, for {hit.Path} is there";

    /// <summary>
    /// Gives a topic's own pages first and then, by calling itself, those of the topics below; a
    /// missing list counts as empty.
    /// </summary>
    static IEnumerable<(VoGdHelp Topic, VoGdHelp.Page Page)> WithPages(VoGdHelp topic) =>
        (topic.pages ?? []).Select(page => (topic, page)).Concat((topic.helps ?? []).SelectMany(WithPages));

    /// <summary>The name of a text, or a gap in one, that nobody has filled.</summary>
    [GeneratedRegex(@"\b[A-Z]{2,}_[A-Z0-9_]+\b|\{\d\}")]
    private static partial Regex Key();

    [GeneratedRegex(@"\d+")]
    private static partial Regex Number();

    /// <summary>What a button needs no other words for: 00:19:59, or 0 / 2.</summary>
    [GeneratedRegex(@"\d:\d\d|\b0 ?/")]
    private static partial Regex ClockOrNoneLeft();

    static void Provide(Player player, int level, bool isRich)
    {
        player.Build(level);
        if (!isRich)
            return;
        foreach (var kind in (AllResourceType[])
        [
            AllResourceType.Coin, AllResourceType.Food, AllResourceType.Exploit, AllResourceType.Soldier, AllResourceType.Point, AllResourceType.Medal,
        ])
            player[kind] = Riches;
        // The heroes are recruited before the levels are set, so that they are raised together
        // with those the player had.
        for (var other = 0; other < 3; other++)
            player.Recruit(135);
        player.Heroes.ForEach(hero => hero.SetLevel(level));
        foreach (var (kind, item) in ((AllResourceType, int)[])
        [
            (AllResourceType.NormalItem, 1005), (AllResourceType.NormalItem, 1013), (AllResourceType.BoxItem, 2001),
            (AllResourceType.PartsItem, 1011), (AllResourceType.PartsItem, 1017), (AllResourceType.Jewerly, 4001),
        ])
            player.Give(kind, item, 6);
    }
}
