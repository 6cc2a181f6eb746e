/*
 * Compares a page that stayed open during an event with the same page opened afresh, and reports
 * the texts and grey pictures that differ. Follow enters a prepared city, opens one page and goes
 * through the events in order: let it happen, settle, read, open anew, read again. Change alters
 * the player on the server, and Fill alters the game's own store as well. The events build on each
 * other, as a lord must be there before he is lost, so their order matters. Clocks and some places
 * that differ for other reasons are left out.
 */
using System.Text.RegularExpressions;
using Tamberlow.Server;
using Manuscript = Tamberlow.Sheets.Manuscript;
using SmallPack = Tamberlow.Sheets.SmallPack;

namespace Tamberlow.Desktop.Tests;

/// <summary>The world goes on while somebody looks at a page, which must show what it would show if it was opened now.</summary>
public sealed partial class OpenPageTests(CityGame city) : IClassFixture<CityGame>, IClassFixture<OpenPageTests.Words>
{
    /// <summary>
    /// Read uses this as the key for any title, wherever its window hangs, so that Follow can look
    /// it up.
    /// </summary>
    const string Title = "TitlePlate/Title";

    /// <summary>The senate comes with the next one.</summary>
    const int Level = 30;

    /// <summary>
    /// The waits must end before the season does: the event that lingers 5 minutes comes first and
    /// stays below the 9 that Enter leaves until five o'clock.
    /// </summary>
    const int MinutesOfWork = 5, MinutesToMorning = 9;

    Headless _game = null!;

    World World => city.Server.Server.World;

    Player Neighbour => World.Players.First(other => other.IsComputer && other.City == World.FindPlayer(User.Player.GetNickName())!.City);

    /// <summary>What can happen to somebody who only looks on, one thing after the other.</summary>
    (string What, Action Happen)[] Events =>
    [
        ("the stores are full", () => Fill(5_000_000)),
        ("raiders were there", () =>
        {
            Change(player =>
            {
                player.Heroes.ForEach(hero => hero.Soldiers /= 3);
                player.TellSoldiers(World);
            });
            // The stores fall from 5,000,000 to 5, so the page has to follow a loss as well as a
            // gain.
            Fill(5);
        }),
        ("the city hall rises", RaiseHall),
        ("all other buildings rise", () => Raise([.. Tables.GetAllBuildings()
            .Where(building => building.ProductLevel <= Level && building.Idx != (int)BuildingIdx.Cityhall)])),
        ("a title is won", () =>
        {
            User.Player.UpdateFame(3_000);
            Change(player => player[AllResourceType.Fame] = 3_000);
        }),
        ("both passes are bought", () =>
        {
            // The raid left 5 in each store, so the purse is filled again before the passes are
            // paid.
            Fill(100_000);
            foreach (var pass in new[] { SHOP_ITEMTYPE.KORVANT_PASS1, SHOP_ITEMTYPE.P2E_PASS1 })
                NetSendShop.CsBuyWithGold(Tables.Shop.GetFirstItemWithType((int)pass)!.idx);
        }),
        ("a hero has learned", () =>
        {
            Change(player =>
            {
                player.Heroes[^1].SetLevel(player.Heroes[^1].Level + 1);
                player.TellSoldiers(World);
            });
            SMSendManager.GetInstance().SendHero.CsHeroCheck(User.Hero.GetAllHero()[^1].OwnerHeroID);
        }),
        ("recruits have come, as a mission asked", () => Change(player =>
        {
            player[AllResourceType.Soldier] += 3_000;
            player.TellSoldiers(World);
            player.Did(Deed.SoldiersRecruited, 3_000);
        })),
        ("the city has a lord, and a vassal", () => Change(player =>
        {
            // One neighbour plays both parts, lord and vassal of the same player. Change looks
            // after the player; the other record is written through World.Touch.
            player.Lord = Neighbour.Id;
            World.Touch(Neighbour).Lord = player.Id;
            World.Tell(player, "AREA_OCCUPATIONED", new CityConquered { Soldiers = player.Soldiers(World), Allegiance = Vassals.Describe(World, player) });
        })),
        ("both are free, and all waits are over", () =>
        {
            Change(player =>
            {
                Vassals.SetFree(World, player);
                Vassals.SetFree(World, Neighbour);
                Vassals.TellLoss(World, player, Neighbour);
            });
            city.Linger(TimeSpan.FromMinutes(MinutesOfWork));
        }),
        ("a season begins in a richer city, and the passes have ended", () =>
        {
            Change(player => World.Touch(World.Towns.Find(player.City)!).Prosperity += 1_000);
            city.Linger(TimeSpan.FromMinutes(MinutesToMorning));
        }),
        ("the guild sends its member away", () => Change(player =>
        {
            // The message carries the guild's number, so it has to go out before the number is set
            // to 0.
            World.Tell(player, "GUILD_KICKED", new() { { "G1", player.Guild } });
            player.Guild = 0;
        })),
        ("another guild takes him in", () => Change(player => Guilds.TakeIn(World, World.Add(new Guild
        {
            Id = World.Guilds.NextId, Name = $"Friends of {player.Name}", Country = player.Country, Mark = 5, Master = Neighbour.Id,
            Levels = [.. Enumerable.Repeat(10, Guild.Fund)],
        }), player, by: Neighbour))),
    ];

    /// <summary>Where people stay for long, beside the pages.</summary>
    IEnumerable<(string Name, Func<Component?> Open)> Windows()
    {
        // Each entry holds the way to open its window and not the window itself, because Follow
        // calls it again after an event.
        foreach (var shelf in Enum.GetValues<VShoppingPopup.Category>())
            yield return ($"Shop, {shelf}", () => Show<VShoppingPopup>(() => View.ShowShopPopup((int)shelf, savePreviousPopup: false)));
        yield return ("Pass", () => Show<BattlePassPopup>(() => BattlePassPopup.OpenPopup(isProgress: true)));
        yield return ("What passes give", () => Show<BattlePassPopup>(() => BattlePassPopup.OpenPopup(isProgress: false)));
        yield return ("Season", () => Show<VSeasonPopup>(VSeasonPopup.Open));
        yield return ("Wheel", () => Show<RoulettePopup>(() => View.ShowRoulettePopup()));
        yield return ("Recruits", () => Show<RecruitPopup>(PopupEventDispatcher.GetInstance().OpenSolderPopupAction));
        yield return ("Orders", () => Show<TwoPurchaseOptionPopup>(Check.GetInstance().BuyMC));
        yield return ("Waits", () => Show<VUIWaitingTime>(() => Scene.Get<VUIWaitingTime>(includeInactive: true)!.Open()));
        yield return ("Hero", () => HeroInfoPopup.Open(User.Hero.GetAllHero()[^1]));
        yield return ("Own city", () => Visit(place => place.isMyCity));
        yield return ("Neighbour", () => Visit(place => !place.isMyCity));
        yield return ("Army", () => Meet(new(101, null)));
        yield return ("Beast", () => Meet(new(-1, Tables.GetBattleBosses()[^1])));
    }

    static VMController View => VMController.GetInstance()!;

    static T? Show<T>(Action open) where T : Component
    {
        open();
        // Inactive ones are found too, so a window that did not open comes back all the same and
        // Follow can name it in its failure.
        return Scene.Get<T>(includeInactive: true);
    }

    /// <summary>Opens a city's card on the map of the surroundings.</summary>
    VAreaPopup? Visit(Predicate<VBtnArea> isMeant)
    {
        _game.Settle();
        if (Scene.Get<VMArea>() is null)
            city.Tap("VBtnLocal");
        city.Tap(Scene.Get<VMArea>()!.Object.GetAllBelow<VBtnArea>().Find(isMeant)!.Object.Name);
        return Scene.Get<VAreaPopup>();
    }

    static VBattlePopup Meet(BattleNpcData enemy)
    {
        var window = (VBattlePopup)BasePopup.CreatePopup("Popup/VBattlePopup");
        window.AddEvent();
        window.OnBattleStarted(enemy);
        return window;
    }

    [Fact]
    public void Whatever_happens_an_open_page_shows_what_it_would_show_if_it_was_opened_now()
    {
        Enter(Level);
        // The part after the last comma decides: of two pages called "A, C" and "B, C" only the
        // first is followed. A name without a comma counts as a whole.
        var pages = Pages.Of(Level).DistinctBy(page => page.Name.Split(',')[^1]).ToList(); // all houses have the same tabs
        AssertFresh(pages.Concat(Windows()).SelectMany(page => Follow(page.Name, page.Open, Level, Events)));
    }

    [Theory]
    [InlineData("Waits"), InlineData("Hero")]
    public void Whoever_looks_on_while_a_village_becomes_a_city_finds_every_new_door_open(string window)
    {
        const int Village = 3, City = 20;
        // From 3 to 20 these are 17 events, levels 4 to 20. They can share RaiseHall because it
        // goes one up from the level it finds.
        var levels = Enumerable.Range(Village + 1, City - Village).Select<int, (string, Action)>(level => ($"the city has level {level}", RaiseHall));
        AssertFresh(Follow(window, Windows().First(other => other.Name == window).Open, Village, [.. levels]));
    }

    static void AssertFresh(IEnumerable<string> differences)
    {
        var stale = string.Join('\n', differences);
        Assert.True(stale.Length == 0, stale);
    }

    /// <summary>Lets things happen before an open page, and tells what it then shows and would not show anew.</summary>
    HashSet<string> Follow(string name, Func<Component?> open, int level, (string What, Action Happen)[] events)
    {
        HashSet<string> stale = [];
        Enter(level);
        var window = Open(open);
        Assert.True(window.ActiveInHierarchy, $"{name} does not open");
        foreach (var (what, happen) in events)
        {
            happen();
            Settle(window);
            if (!window.ActiveInHierarchy) // a guild's pages are for its members
                break;
            var stayed = Read(window);
            // The fresh page takes the place of the old one for the next event, so a difference is
            // blamed on the event that caused it and not on those that follow.
            window = Open(open);
            var anew = Read(window);
            if (stayed.GetValueOrDefault(Title) == anew.GetValueOrDefault(Title)) // else it has led elsewhere
                stale.UnionWith(from place in stayed.Keys.Union(anew.Keys)
                    where stayed.GetValueOrDefault(place) != anew.GetValueOrDefault(place) && !Other().IsMatch(place)
                    select $"{name}, when {what}: {place} says {stayed.GetValueOrDefault(place)} and not {anew.GetValueOrDefault(place)}");
        }
        return stale;
    }

    /// <summary>It is early on the last day of a pass, and the next season comes at five.</summary>
    void Enter(int level)
    {
        const int LastDayOfPass = 27;
        // The time to pass until 04:51, nine minutes before five. 29 is five o'clock on the next
        // day, which keeps the difference above zero: at 12:00 it is 16.85 hours, and at 03:00 it
        // is 25.85, of which % 24 leaves 1.85.
        city.Server.PassAsync(TimeSpan.FromHours((29 - MinutesToMorning / 60.0 - World.Now.TimeOfDay.TotalHours) % 24)).Wait();
        _game = city.Enter(player =>
        {
            player.OpenAllDoors(World, level, purse: 50_000);
            player.SeasonsSince = World.Day - LastDayOfPass;
            player.Loyalty = 60;
            foreach (var work in new[] { WaittingTimeType.Strength, WaittingTimeType.Technical, WaittingTimeType.Training, WaittingTimeType.Battle })
                player.Start(World, work, MinutesOfWork * 60, 0, 0);
            var tomorrow = World.Milliseconds + (long)TimeSpan.FromDays(1).TotalMilliseconds;
            World.Touch(World.Players.First(other => other.IsComputer)).Caravan = new(Id: 1, To: player.Id, Profit: 1_000, Merchants: 1, Due: tomorrow);
        });
    }

    SceneObject Open(Func<Component?> open)
    {
        // Everything is closed first, so that the second reading comes from a page that was really
        // opened again.
        View.ForceCloseAllBackableUI();
        var window = open()!.Object;
        Settle(window);
        return window;
    }

    /// <summary>Waits until the page asks nothing more and no number counts up. Answers also come while somebody reads the news before it.</summary>
    void Settle(SceneObject window)
    {
        int asked;
        do
        {
            // Counted before the answers come: if the number has grown after the round, an answer
            // led to a new question and another round is due. Only when it has not is HasReadNews
            // asked, and a closed popup also means another round.
            asked = city.Requests.Count;
            city.AwaitAnswers();
            _game.Stall(1);
            _game.Run(0.1);
        }
        while (city.Requests.Count > asked || HasReadNews(window));
    }

    static bool HasReadNews(SceneObject window)
    {
        // Takes the last popup that does not lie in the watched window and closes it, one for each
        // call; true tells Settle to look again.
        var news = ShownPopups.Popups.LastOrDefault(popup => !popup.Object.Path.StartsWith(window.Path, StringComparison.Ordinal));
        news?.ClosePopup(false);
        return news is not null;
    }

    void Change(Action<Player> change) => city.Server.ChangeAsync(User.Player.GetNickName(), player =>
    {
        change(player);
        Rules.ForEach(feature => feature.Notice(World, player));
    }).Wait();

    void RaiseHall() => Raise(Tables.GetBuilding((int)BuildingIdx.Cityhall)!);

    void Raise(params VoGdBuilding[] buildings)
    {
        // Each work lasts one second and leads one level above the present one; the two seconds
        // that pass afterwards finish them all.
        Change(player => Array.ForEach(buildings,
            building => player.Start(World, WaittingTimeType.Build, 1, building.Idx, player.LevelOf((BuildingIdx)building.Idx) + 1)));
        city.Server.PassAsync(TimeSpan.FromSeconds(2)).Wait();
    }

    /// <summary>The game hears of its purse with many replies, which all end in the same store.</summary>
    void Fill(int amount)
    {
        Change(player =>
        {
            foreach (var kind in new[] { AllResourceType.Coin, AllResourceType.Food, AllResourceType.Exploit, AllResourceType.Point })
                player[kind] = amount;
        });
        // The game's own store gets the same amounts as the server's, so later answers do not
        // contradict it.
        User.Player.UpdateCoin(amount);
        User.Player.UpdateFood(amount);
        User.Player.UpdateExploit(amount);
        User.Player.UpdatePoint(amount);
    }

    /// <summary>All words and all that is grey, without the clocks.</summary>
    static Dictionary<string, string> Read(SceneObject window)
    {
        // Several labels can share a path, so their texts are joined under one key in the order
        // found.
        var seen = window.GetAllBelow<Label>().GroupBy(label => PlaceOf(label))
            .ToDictionary(labels => labels.Key, labels => string.Join(" | ", labels.Select(label => Time().Replace(label.Text, ""))));
        // Only grey sprites get an entry. One that turns grey or loses it thus differs by a
        // missing key.
        foreach (var sprite in window.GetAllBelow<Sprite>().Where(sprite => sprite.grayScale > 0))
            seen[$"{PlaceOf(sprite)} (a picture)"] = "grey";
        return seen;

        string PlaceOf(Component part) => part.Object.Path.EndsWith(Title, StringComparison.Ordinal) ? Title : part.Object.Path[window.Path.Length..];
    }

    /// <summary>What celebrates the event, and what others have done by the time at which the server was asked.</summary>
    [GeneratedRegex("Raised/|Wreath/|RankingEntry|PanelGuild|Own/(Fame|Object/Rank)")]
    private static partial Regex Other();

    /// <summary>
    /// Cuts out clocks such as 12:30:05 and spans such as 5 min or 0D 01H 30M, which can differ
    /// between two readings. The \b spares a number before a longer word, as in 5 men.
    /// </summary>
    [GeneratedRegex(@"\d+(:\d\d)+|\d+ ?([DHMSdhms]|min)\b")]
    private static partial Regex Time();

    /// <summary>All texts of the game, which other tests can do without.</summary>
    public sealed class Words : IDisposable
    {
        /// <summary>
        /// The constructor adds the pack before the first test of the class and Dispose takes it
        /// out after the last.
        /// </summary>
        readonly Pack _texts = Pack.Open(SmallPack.Of([.. Manuscript.Texts(GameContent.Folder)]))!;

        public Words() => Use([], [_texts]);

        public void Dispose() => Use([_texts], []);

        static void Use(Pack[] old, Pack[] texts)
        {
            Assets.Replace(old, texts);
            L10N.ReloadLang(reloadDefault: true);
        }
    }
}
