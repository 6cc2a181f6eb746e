/*
 * Tours the pages, buttons, help texts, heroes, armies and items of the game and gathers what goes
 * wrong. Each test hands Walk a tour, and Walk hands the tour a function that opens one thing,
 * waits, and notes a window that is missing, a label without its words or an error in the log.
 * Pages, Elsewhere and Items list what there is to open, and Provide equips the player for it.
 * Walk checks its findings only at the end, so one run tells them all. It changes the static
 * texts, language and log for the time of the tour and puts them back afterwards.
 */
using System.Text.RegularExpressions;
using Tamberlow.Core;
using Tamberlow.Data;
using Tamberlow.Engine;
using Tamberlow.Kit;
using Tamberlow.Server;
using Tamberlow.Tables;
using Tamberlow.UI;
using static Tamberlow.Core.Enums;

namespace Tamberlow.Desktop.Tests;

/// <summary>Whatever can be opened or met is opened and met: without a fault in the log, and with words in every place.</summary>
public sealed partial class WalkTests(CityGame city) : IClassFixture<CityGame>
{
    const int Highest = 80, Riches = 1_000_000_000, LastItem = 12_000, Shelves = 8;

    static GameDataManager Tables => GameDataManager.GetInstance();

    [Theory]
    [InlineData(1, false, LanguageType.Japanese)]
    [InlineData(10, false, LanguageType.Thai)]
    [InlineData(10, true, LanguageType.Chinese_Simple)]
    [InlineData(25, true, LanguageType.Chinese_Traditional)]
    [InlineData(Highest, false, LanguageType.Thai)]
    [InlineData(Highest, true, LanguageType.Japanese)]
    public void Every_page_opens_at_every_age_of_a_city(int level, bool isRich, LanguageType language)
    {
        var game = city.Enter(player => Provide(player, level, isRich));
        Walk(game, language, look =>
        {
            foreach (var (name, open) in Pages(level))
                look(name, open);
        }, city.AwaitAllAnswers);
    }

    /// <summary>Rows of a list count as one button. What a press brings is looked at, too, and there is always a way back.</summary>
    [Fact]
    public void Every_button_is_pressed()
    {
        var game = city.Enter(player => Provide(player, Highest, isRich: true));
        using var guide = new Robot(city, seed: 1);
        // Holds the paths of buttons without their digits, for the whole walk: Row0/Card0 and
        // Row3/Card1 are both Row/Card, and a button met in one place is not pressed again in
        // another.
        HashSet<string> pressed = [];
        Walk(game, LanguageType.Thai, look =>
        {
            // A press can lead anywhere, so each round goes home, opens the place again and takes
            // the next button not yet pressed, until there is none. If a press ends at the login,
            // the remaining rounds are skipped, and the check of the scene below fails.
            foreach (var (name, open) in Elsewhere().Concat(Pages(Highest)))
                while (Scene.Name != "Login" && FindNew(open) is { } button)
                    look($"{name}: {button.Path}", () =>
                    {
                        game.Tap(button);
                        game.Run(0.3);
                        // Many presses open no window. The camera then stands for the scene, so
                        // that such a press does not count as something that failed to open.
                        return ShownPopups.Popups.LastOrDefault() ?? (Component?)Camera.Main;
                    });
        }, city.AwaitAllAnswers);
        Assert.Equal("city", Scene.Name);

        SceneObject? FindNew(Func<Component?> open)
        {
            guide.GoHome(game);
            open();
            game.Run(1);
            city.AwaitAllAnswers();
            // Add is true only for a path that is new, so looking for a button also marks it as
            // pressed. The search stops at the first one, and the others stay unmarked for later
            // rounds.
            return Scene.Roots.SelectMany(root => root.GetAllBelow<BoxCollider>()).Where(Reach.Has).Select(collider => collider.Object)
                .FirstOrDefault(button => pressed.Add(Number().Replace(button.Path, "")));
        }
    }

    /// <summary>The maps and the shelves of the shop.</summary>
    static IEnumerable<(string Name, Func<Component?> Open)> Elsewhere()
    {
        // These give back null, which FindNew does not look at. Walk would report a null as
        // something that does not open, so they can't be handed to it as they are.
        foreach (var map in (ScType[])[ScType.City, ScType.World, ScType.Local, ScType.FarmProductMap, ScType.Battle])
            yield return ($"{map}", () =>
            {
                Tables.ScreenChange = (int)map;
                return null;
            });
        foreach (var shelf in Enumerable.Range(0, Shelves))
            yield return ($"Shop, {shelf}", () =>
            {
                VMController.GetInstance()!.ShowShopPopup(shelf, savePreviousPopup: false);
                return null;
            });
    }

    /// <summary>
    /// Lists the tabs and pages that a city of this level may see and that are built. Nothing opens
    /// until the returned function is called.
    /// </summary>
    static IEnumerable<(string Name, Func<Component?> Open)> Pages(int level)
    {
        foreach (var building in Tables.GetBuildingUiList())
            foreach (var tab in building.GetValidTabs(level).Where(Built.Tab))
                yield return ($"{building.ObjName}, {tab.Name}", () =>
                {
                    VMLargePopup.Instance!.OpenLargePopup(building.idx, tab.Name, false, "");
                    return VMLargePopup.Instance;
                });
        // A page without a row in the tables is left out, as is one that needs a higher level than
        // the city has.
        foreach (var page in Enum.GetValues<TabIdx>().Where(page => Tables.GetLargePopConfigData((int)page) is { } row && row.Level <= level && Built.Page(row.PfName)))
            yield return ($"{page}", () =>
            {
                VMFullsizePopup.Instance!.OpenLargePopup((int)page);
                return VMFullsizePopup.Instance;
            });
    }

    [Fact]
    public void Everybody_and_everything_can_be_looked_at()
    {
        var game = city.Enter(player => Provide(player, Highest, isRich: true));
        Walk(game, LanguageType.Thai, look =>
        {
            foreach (var (topic, page) in Tables.RootHelps().SelectMany(WithPages))
                look($"Help, {topic.fullKeyPath}, {page.key}", () =>
                {
                    PopupEventDispatcher.GetInstance().OpenHelpPopClickAction(topic.fullKeyPath, page.key);
                    return Scene.Get<VHelpPopup>();
                });
            foreach (var row in Tables.GetHeroData())
            {
                // The hero is made up from the row of the table, so heroes whom the player does
                // not own can be looked at, too.
                var hero = new VoUdHero { EHeroID = row.idx, ESoldierID = row.ESoldierID, OwnerHeroID = 1 };
                look($"Hero {row.idx}", () => HeroInfoPopup.Open(hero));
                look($"The skill of hero {row.idx}", () => HeroSoldierPopup.Open(hero, startsWithSkill: true));
            }
            foreach (var soldier in Tables.GetSolderData())
                look($"Soldier {soldier.idx}", () => HeroSoldierPopup.Open(null, soldier.idx, 0, startsWithSkill: false));
            foreach (var army in Tables.GetBattleArmyList())
                look($"Army {army.idx}", () => Meet(army.idx, null));
            foreach (var boss in Tables.GetBattleBosses())
                look($"Raid {boss.idx}", () => Meet(-1, boss));
            foreach (var item in Items)
                look($"Item {item.EItemTypeID}, {item.idx}", () =>
                {
                    DragItemButton.OpenInfoPopup(item, VMController.GetInstance()!.Object);
                    return ItemInfoDescPopup.Instance;
                });
        }, () => { });

        // Opens the battle window for either an army or a boss: an army comes with no boss, and a
        // boss with -1 in place of an army.
        static VBattlePopup Meet(int army, VoGdBattleBoss? boss)
        {
            var window = (VBattlePopup)BasePopup.CreatePopup("Popup/VBattlePopup");
            window.OnBattleStarted(new(army, boss));
            window.OpenPopup();
            return window;
        }
    }

    /// <summary>
    /// Tries each id up to LastItem for the three kinds. The ids have gaps, and OfType drops the
    /// nulls.
    /// </summary>
    static IEnumerable<VoGdItemBase> Items => Enumerable.Range(1, 3).SelectMany(kind => Enumerable.Range(1, LastItem).Select(id => Tables.GetItemData(kind, id)).OfType<VoGdItemBase>());

    /// <summary>Opens one thing after the other in a language of the game, and tells all that was wrong.</summary>
    static void Walk(Headless game, LanguageType language, Action<Action<string, Func<Component?>>> tour, Action wait)
    {
        // The texts are packed from the manuscript in the game's folder, so the tour reads the
        // words as they are written there.
        var texts = Pack.Open(SmallPack.Of([.. Manuscript.Texts(GameContent.Folder)]))!;
        HashSet<string> faults = [];
        var place = "";
        Assets.Replace([], [texts]);
        L10N.Use(language);
        Log.Written += Hear;
        try
        {
            tour(Look);
        }
        finally
        {
            // The log is let go before the texts are taken away, so that faults in putting things
            // back don't count as faults of the last place. As this is in a finally, a tour that
            // throws doesn't leave its language to the next test.
            Log.Written -= Hear;
            Assets.Replace([texts], []);
            L10N.ReloadLang(reloadDefault: true);
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        void Look(string name, Func<Component?> open)
        {
            // Set before opening, because Hear puts this name in front of errors that are logged
            // while the window opens.
            place = name;
            var window = open()?.Object;
            game.Run(0.1);
            wait();
            // Catches both a window that was never made and one that is there but hidden.
            if (window?.ActiveInHierarchy != true)
                faults.Add($"{place} does not open");
            // Labels are read only after a few frames and the answers, when their texts have been
            // filled in. UI_MENU_MARKET or a left-over {0} is reported; a plain OK is not, as it
            // has no underscore.
            faults.UnionWith(
                from label in window?.GetAllBelow<Label>() ?? []
                where Key().IsMatch(label.Text)
                select $"{place}: {label.Object.Path} says {label.Text}");
            // Closes what was opened, so that the next place doesn't start beneath this window.
            VMController.GetInstance()!.ForceCloseAllBackableUI();
        }

        void Hear(LogLevel severity, string line)
        {
            // Errors about missing pictures are let through, since the tour is about faults and
            // words.
            if (severity == LogLevel.Error && !Robot.IsPictureMissing(line))
                faults.Add($"{place}: {line}");
        }
    }

    /// <summary>
    /// Gives the pages of a topic first and then those of the topics below it, to any depth. A
    /// topic may lack either list, and null counts as empty.
    /// </summary>
    static IEnumerable<(VoGdHelp Topic, VoGdHelp.Page Page)> WithPages(VoGdHelp topic) =>
        (topic.pages ?? []).Select(page => (topic, page)).Concat((topic.helps ?? []).SelectMany(WithPages));

    /// <summary>The name of a text, or a gap in one, that nobody has filled.</summary>
    [GeneratedRegex(@"\b[A-Z]{2,}_[A-Z0-9_]+\b|\{\d\}")]
    private static partial Regex Key();

    [GeneratedRegex(@"\d+")]
    private static partial Regex Number();

    static void Provide(Player player, int level, bool isRich)
    {
        player.Build(level);
        // A poor player has only what Build gives.
        if (!isRich)
            return;
        foreach (var kind in (AllResourceType[])[AllResourceType.Coin, AllResourceType.Food, AllResourceType.Exploit, AllResourceType.Soldier, AllResourceType.Point, AllResourceType.Medal])
            player[kind] = Riches;
        for (var other = 0; other < 3; other++)
            player.Recruit(135);
        // Comes after the recruiting, so that the three new heroes are raised to the level, too.
        player.Heroes.ForEach(hero => hero.SetLevel(level));
        foreach (var (kind, item) in ((AllResourceType, int)[])[(AllResourceType.NormalItem, 1005), (AllResourceType.NormalItem, 1013), (AllResourceType.BoxItem, 2001), (AllResourceType.PartsItem, 1011), (AllResourceType.PartsItem, 1017), (AllResourceType.Jewerly, 4001)])
            player.Give(kind, item, 6);
    }
}
