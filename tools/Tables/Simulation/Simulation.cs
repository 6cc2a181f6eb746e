/*
 * Runs a server world in a temporary folder on a clock that moves only when told, and sums up each
 * day of one steward's life. Play yields days by way of Live, which goes through the habit's
 * sessions and calls Act until each is over; Act lets the steward do one thing and then waits out
 * the rest of its time. Pass moves the clock and has the clockwork catch up with it. Live takes
 * counts before and after the day and reports the differences. Dispose must be called, to let go
 * of the log and delete the folder.
 */
using Tamberlow.Core;
using Tamberlow.Net;
using Tamberlow.Server;

namespace Tamberlow.Simulation;

/// <summary>
/// A month of somebody's life in a world of its own, by the server's own rules and on a clock that needs no time: what is reached,
/// what is short, what lies idle.
/// </summary>
public sealed class Simulation : IDisposable
{
    /// <summary>How long somebody looks around before he tries again to find something worth doing, in seconds.</summary>
    const int Pause = 30;

    /// <summary>
    /// Belongs to this simulation alone; Dispose deletes it with all that is in it.
    /// </summary>
    readonly string _folder = Directory.CreateTempSubdirectory("tamberlow-month-").FullName;
    readonly StoppedClock _clock = new();
    readonly Store _store;
    readonly World _world;
    readonly Clockwork _clockwork;
    readonly Habit _habit;
    /// <summary>
    /// Day 1 counts from here, and Live derives the begin of every session from it.
    /// </summary>
    readonly DateTimeOffset _firstMorning;

    /// <param name="neighbours">how many people live around each city</param>
    /// <param name="begin">what else a new player is given</param>
    /// <param name="name">the player's, which others' records of him keep</param>
    public Simulation(Habit habit, int neighbours, Action<Player>? begin = null, int seed = 7, string name = "Steward")
    {
        // The event outlives this object, so Dispose has to take the handler off again.
        Log.Faulted += Faults.Add;
        _habit = habit;
        // Comes before the world is made, so that the world begins at this hour and not at the
        // clock's start.
        _clock.Pass(TimeSpan.FromHours(17)); // until five in the morning
        _firstMorning = _clock.GetUtcNow();
        _store = new(_folder, survivesPowerCuts: false);
        // Fixed seeds make chance repeatable from one run to the next.
        _world = new(_store, _clock) { Dice = new(seed) };
        Strengths.Dice = new(seed);
        Rules.Settle(_world, neighbours);
        _clockwork = new(_world, new(_world));
        // Has to come last: the steward is handed Pass, which needs the clockwork.
        Steward = Invite(name, begin);
    }

    public World World => _world;

    /// <summary>Another player in the same world.</summary>
    /// <param name="begin">what he is given beside the usual</param>
    public Steward Invite(string name, Action<Player>? begin)
    {
        Steward steward = new(_world, _habit, name, Pass);
        // Changes go through Change and Touch, or Live would report the row as changed without
        // being touched. Without begin, nothing is touched.
        _world.Change(() => begin?.Invoke(_world.Touch(steward.Player)));
        return steward;
    }

    /// <summary>Hears all that the server tells the steward.</summary>
    public Action<double, NetMessage>? Heard { init => Steward.Heard = value; }

    /// <summary>Errors of the server's own.</summary>
    public List<string> Faults { get; } = [];

    /// <summary>
    /// The player whose days are reported; others from Invite act only when their caller makes
    /// them.
    /// </summary>
    public Steward Steward { get; }

    /// <summary>Lets a player begin at the top of the tables, with a treasure to spend.</summary>
    public static void GiveAll(Player player)
    {
        foreach (var building in Tables.GetAllBuildings())
            player.Raise((BuildingIdx)building.Idx, Sheets.Pace.MaxLevel - 1);
        // One level below the highest, so that there is still something to research.
        foreach (var research in Tables.GetResearchData())
            player.Research[research.idx] = research.MaxLevel - 1;
        player.City = Tables.GetCities().GetCities().MaxBy(city => city.LevelLimit)!.idx;
        player.Country = 1;
        player.Title = Tables.GetPlayerTitleData().Count;
        foreach (var kind in new[] { Coin, Food, Exploit, Fame, Point, AwakenA, AwakenB, AwakenC, NFTPoint, ColPoint, Medal })
            player[kind] = 100_000_000;
        // The four of highest grade among those with a weight above 0.
        foreach (var hero in Tables.GetHeroData().FindAll(hero => hero.Weight > 0).OrderByDescending(hero => hero.Grade).Take(4))
            player.Recruit(hero.idx).SetLevel(Sheets.Pace.MaxLevel - 1);
        foreach (var army in Tables.GetBattleArmyList())
            player.Beaten.Add(army.idx);
    }

    /// <summary>
    /// Days are lived only as the result is read, and each reading starts again at day 1 while the
    /// clock has moved on. Read it once, in order.
    /// </summary>
    public IEnumerable<SimulatedDay> Play(int days) => Enumerable.Range(1, days).Select(Live);

    SimulatedDay Live(int day)
    {
        SimulatedDay today = new(day);
        var level = Steward.Player.Level;
        var goals = CountGoals();
        var story = CountStory();
        var regions = CountRegions();
        // A copy, since the steward goes on counting in his own dictionary.
        var asked = new Dictionary<string, int>(Steward.Asked);
        Steward.BeginNewPage();
        foreach (var (hour, length) in _habit.On(day))
        {
            // Hours are those of the clock, while _firstMorning already lies at the day's begin,
            // so Morning is taken off. If it is 5 hours, hour 8 of day 2 comes 24 + 8 - 5 = 27
            // hours after _firstMorning.
            var begin = _firstMorning + TimeSpan.FromDays(day - 1) + TimeSpan.FromHours(hour) - GameDay.Morning;
            Steward.Watch(() => Pass((int)(begin - _clock.GetUtcNow()).TotalSeconds));
            Steward.Enter();
            // Ends because Act lets at least a second go by; the last act may run past the end.
            for (var end = begin + TimeSpan.FromMinutes(length); _clock.GetUtcNow() < end;)
                Act(today);
            Steward.Leave();
            Faults.AddRange(_world.Unsaved.Select(row => $"{row.GetType().Name} {row.Id} was changed without being touched, and would be forgotten"));
        }
        var now = Steward.Player;
        today.Level = now.Level;
        today.Title = now.Title;
        today.Cities = now.CitiesTaken.Count;
        today.Loyalty = now.Loyalty;
        today.Goals = CountGoals() - goals;
        today.Story = CountStory() - story;
        today.Next = DescribeStory(now);
        today.Odds = Steward.LookAhead();
        today.Match = Steward.FindMatch();
        today.Neighbours = Steward.LookAround(now.Level);
        today.Smaller = Steward.LookAround(now.Level - 5);
        // Only greater fame counts, so equals share a place: with 90, 80 and 80, both of the
        // latter are second.
        today.Rank = 1 + _world.Players.Count(other => other.Country == now.Country && other.FameIn(now.Glory.Year) > now.Glory.Fame);
        // Counts kinds of command, not calls: one that went from 5 to 7 today adds 1.
        today.Choices = Steward.Asked.Count(command => command.Value > asked.GetValueOrDefault(command.Key));
        today.News = [.. Opened(level, now.Level), .. CountRegions() > regions ? new[] { "a region" } : []];
        today.Stock = Ledger.Count(now);
        today.Ledger = Steward.Ledger;
        today.Deeds = Enum.GetValues<Deed>().ToDictionary(deed => deed, deed => CountDeeds(now, deed));
        return today;
    }

    /// <summary>Does the next thing, or looks around for one, and waits until it is done.</summary>
    void Act(SimulatedDay today)
    {
        var before = _clock.GetUtcNow();
        var seconds = Steward.Act();
        if (seconds == 0)
            today.Idle += Pause / 60.0;
        // The steward may have let time pass himself, and that is taken off: of 60 seconds with 20
        // gone, 40 remain. With nothing to do he waits for Pause.
        var left = Math.Max(seconds, seconds == 0 ? Pause : 1) - (int)(_clock.GetUtcNow() - before).TotalSeconds;
        Steward.Watch(() => Pass(Math.Max(left, 0)));
        var player = Steward.Player;
        var spent = (_clock.GetUtcNow() - before).TotalMinutes;
        today.Minutes += spent;
        // Here and below, the state at the end of the step stands for all of its minutes.
        today.Unarmed += Steward.IsUnarmed ? spent : 0;
        today.FullBank += player[Coin] >= player.MaxCoin ? spent : 0;
        today.FullStore += player[Food] > 0.9 * player.MaxFood ? spent : 0;
        today.EmptyStore += player[Food] < 0.1 * player.MaxFood ? spent : 0;
    }

    /// <summary>
    /// Puts a made-up quest to the server's own counting, with a target that no count can exceed.
    /// Where a deed needs a building, the city hall is meant.
    /// </summary>
    static int CountDeeds(Player player, Deed deed) =>
        Quests.Progress(player, new() { EQuestGroupID = (int)deed, TargetID = (int)BuildingIdx.Cityhall, TargetCount = int.MaxValue });

    /// <summary>
    /// From level 4 to 6 this lists what 5 and 6 open; without a new level it is empty.
    /// </summary>
    static IEnumerable<string> Opened(int before, int level) =>
        Enumerable.Range(before + 1, level - before).SelectMany(reached =>
            Tables.GetUnlockedFeaturesList(reached).Select(feature => feature.FeatureName)
                .Concat(Tables.GetImportantBuildingUnlocked(reached).Select(building => building.SpriteName["building_".Length..])));

    int CountStory() => Tables.GetAllEQuest().Count(quest => quest.connectedMainQuest is not null && Steward.Player.Quests.Contains(quest.idx));

    /// <summary>
    /// The level is named only while the player is still below it.
    /// </summary>
    string DescribeStory(Player player) =>
        Steward.Mission is { } next ? $"{(Deed)next.EQuestGroupID} {next.TargetCount}{(next.Level > player.Level ? $" from level {next.Level}" : "")}" : "told";

    /// <summary>
    /// One taken city is enough for its region, and further ones in the same group add nothing.
    /// </summary>
    int CountRegions() => Tables.GetBattleCity().Where(city => Steward.Player.CitiesTaken.Contains(city.idx)).DistinctBy(city => city.CityGroup).Count();

    /// <summary>
    /// A sum of unlike things, of use only as the difference between two calls.
    /// </summary>
    int CountGoals() => Steward.Player is var player ? player.Level + player.Title + player.CitiesTaken.Count + player.Quests.Count + player.Heroes.Count : 0;

    public void Pass(int seconds)
    {
        // The clock goes first, so that the clockwork finds everything due up to the new time.
        _clock.Pass(TimeSpan.FromSeconds(seconds));
        _clockwork.CatchUp();
    }

    public void Dispose()
    {
        Log.Faulted -= Faults.Add;
        // The store is closed before its folder goes, as open files can keep a folder from being
        // deleted.
        _store.Dispose();
        Directory.Delete(_folder, recursive: true);
    }
}
