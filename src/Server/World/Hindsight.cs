namespace Tamberlow.Server;

/// <summary>
/// Looks back at a lost battle: fights it again with one thing changed, and tells what would have won it. The cheapest remedy
/// goes first: full ranks, then more heroes, another line-up or formation, and training. Where none of these would do, it is the care for the heroes.
/// Whoever was likely to win hears of his bad luck, unless a change would have made it much surer.
/// </summary>
/// <remarks>That takes hundreds of battles, and the world does not wait for them: everything about the player is copied when it begins.</remarks>
public sealed class Hindsight
{
    /// <summary>A change is worth telling when it wins so many of ten battles, and so many more than the battle as it was.</summary>
    public const int Enough = 5;
    const int Better = 2;

    /// <summary>Victories in ten battles of an army that has just lost one.</summary>
    const int MostLikely = 9;

    /// <summary>The places of a row, and the heroes at home who are tried.</summary>
    const int Row = 3, Reserves = 3;

    /// <summary>Each line-up gets a glance of so many battles; only so many are looked at closely, in as many as put them in order.</summary>
    const int Glance = 5, Promising = 12, Look = 100;

    /// <summary>Line-ups are compared in other battles than the scouts imagine: whichever is best of many has been lucky in those.</summary>
    const int Elsewhere = Fight.Chances / Scouts.Trials / 2;

    static readonly Lesson[] Rows = [Lesson.Front, Lesson.Middle, Lesson.Rear];
    static readonly int[] MoreLevels = [1, 2, 3, 5, 8, 12, 20];

    readonly BattleUserData _marched;
    readonly Func<BattleUserData, int, bool> _wins;
    readonly int _enemyLevel, _most;
    readonly Func<int, int, bool> _isOpen;
    readonly bool _hasArmory;

    /// <summary>All heroes in full ranks.</summary>
    readonly Dictionary<double, BattleHeroData> _heroes;
    readonly double[] _places, _atHome;

    /// <summary>The other formations that the player knows.</summary>
    readonly Change[] _formations;

    /// <param name="team">what the player can change about it</param>
    /// <param name="marched">the player's army as it went into the battle</param>
    /// <param name="wins">whether such an army wins the battle when chance begins there; the world may have changed by then</param>
    /// <param name="enemyLevel">that of the strongest enemy</param>
    public Hindsight(Player player, Team team, BattleUserData marched, Func<BattleUserData, int, bool> wins, int enemyLevel)
    {
        _marched = marched;
        _wins = wins;
        _enemyLevel = enemyLevel;
        _most = team.Most;
        _isOpen = team.IsOpen;
        _hasArmory = player.LevelOf(BuildingIdx.Armory) > 0;
        double[] heroes = [.. player.Heroes.OrderByDescending(hero => hero.Level).Select(hero => hero.Id)];
        _heroes = team.Muster(heroes).ToDictionary(hero => heroes[hero.FormationIndex - 1]);
        _places = [.. team.Stand(marched.FormationId)];
        _atHome = [.. heroes.Except(_places)];
        _formations = [.. Tables.GetBattleFormationData().Where(formation => formation.idx != marched.FormationId && LineUps.Knows(player, formation))
            .Select(formation => new Change([.. team.Stand(formation.idx)], formation.idx, new(Lesson.Formation, 0, formation.idx)))];
    }

    /// <param name="enemy">the other side, fresh for each trial</param>
    public Hindsight(Player player, Team team, BattleUserData marched, Func<BattleSide> enemy)
        : this(player, team, marched, Scouts.Meet(enemy), enemy().Units.Max(unit => unit.BattleHeroData.HeroLevel))
    {
    }

    /// <summary>The lesson for a reply.</summary>
    public static Lazy<int[]> Later(Func<BattleLesson> learn) => Scouts.Imagine(() => learn().ToWire());

    public BattleLesson Learn()
    {
        var asItWas = Scouts.GetOdds(_marched, _wins); // what the scouts said before the battle
        var enough = Math.Max(Enough, asItWas + Better);
        var full = Muster(_marched.FormationId, _places, isFull: true);
        if (asItWas <= Enough)
            return FindChange(full, enough) ?? FindLevel(full, enough);
        return enough <= MostLikely && FindChange(full, enough) is { Wins: > 0 } change ? change
            : new(Lesson.Luck, Math.Min(asItWas, MostLikely)); // not all: this one was lost
    }

    /// <summary>What the same heroes could have done otherwise, and those who stayed at home.</summary>
    BattleLesson? FindChange(BattleUserData full, int enough)
    {
        if (full.TotalHp > _marched.TotalHp && Scouts.GetOdds(full, _wins) is var manned && manned >= enough)
            return new(Lesson.Ranks, manned, _marched.TotalHp, full.TotalHp);
        if (FillUp() is { } filled)
            return filled.Lesson with { Wins = Try(filled) is var together && together >= enough ? together : 0 };
        var promising = Changes().OrderByDescending(change => Try(change, Glance, Elsewhere)).Take(Promising).ToArray();
        foreach (var change in promising.OrderByDescending(change => Try(change, Look, Elsewhere)))
            if (Try(change) is var better && better >= enough)
                return change.Lesson with { Wins = better };
        return null;
    }

    BattleLesson FindLevel(BattleUserData full, int enough)
    {
        var lowest = full.HeroDataList.Select(hero => hero.HeroLevel).DefaultIfEmpty().Min(); // nobody may have marched
        foreach (var level in MoreLevels.Select(more => lowest + more))
            if (Scouts.GetOdds(Train(full.Clon(), level), _wins) is var trained && trained >= enough)
                return new(Lesson.Levels, trained, level);
        // If he lost even so, what is missing lies elsewhere. Beginners still have to learn.
        var isOldEnough = lowest + Math.Min(lowest, MoreLevels[^1]) >= _enemyLevel;
        return new(isOldEnough && _hasArmory ? Lesson.Care : Lesson.Levels, 0);
    }

    /// <summary>What could have been otherwise.</summary>
    sealed record Change(double[] Places, int Formation, BattleLesson Lesson);

    int Try(Change change, int trials = Scouts.Trials, int first = 0) => Scouts.GetOdds(Muster(change.Formation, change.Places), _wins, trials, first);

    /// <param name="isFull">else whoever marched has the soldiers that he had; whoever stayed at home would have had all</param>
    BattleUserData Muster(int formation, double[] places, bool isFull = false)
    {
        var army = _marched.Clon();
        army.FormationId = formation;
        army.HeroDataList = [];
        foreach (var (place, id) in places.Index().Where(place => place.Item > 0))
        {
            var hero = _heroes[id].Clon();
            hero.FormationIndex = place + 1;
            if (!isFull && Array.IndexOf(_places, id) is >= 0 and var before)
                hero.SolderCount = _marched.HeroDataList.Find(fighter => fighter.FormationIndex == before + 1)?.SolderCount ?? 0;
            if (hero.SolderCount > 0)
                army.HeroDataList.Add(hero);
        }
        army.Init();
        return army;
    }

    /// <summary>The line-up with as many heroes as it may have; nothing if it had them.</summary>
    Change? FillUp()
    {
        var room = _most - _places.Count(hero => hero > 0);
        if (room < 1 || _atHome.Length == 0)
            return null;
        var free = Enumerable.Range(0, _places.Length).Where(IsFree);
        return With(new(Lesson.Company, 0), [.. free.Zip(_atHome.Take(room), (place, hero) => (place, hero))]);
    }

    /// <summary>
    /// Every line-up that differs from the player's by one deed: it takes another formation, or a hero takes another row, or
    /// changes places with another one or with one at home.
    /// </summary>
    IEnumerable<Change> Changes()
    {
        foreach (var formation in _formations)
            yield return formation;
        var taken = Enumerable.Range(0, _places.Length).Where(place => _places[place] > 0).ToArray();
        foreach (var place in taken)
        {
            for (var other = place % Row; other < _places.Length; other += Row)
                if (IsFree(other))
                    yield return With(new(Rows[other / Row], 0, KindAt(place)), (other, _places[place]), (place, 0));
            foreach (var other in taken.Where(other => other > place))
                yield return With(new(Lesson.Exchange, 0, KindAt(place), KindAt(other)), (other, _places[place]), (place, _places[other]));
            foreach (var hero in _atHome.Take(Reserves))
                yield return With(new(Lesson.Substitute, 0, KindAt(place), _heroes[hero].HeroId), (place, hero));
        }
    }

    Change With(BattleLesson lesson, params (int Place, double Hero)[] changes)
    {
        double[] places = [.. _places];
        Array.ForEach(changes, change => places[change.Place] = change.Hero);
        return new(places, _marched.FormationId, lesson);
    }

    bool IsFree(int place) => _places[place] == 0 && _isOpen(_marched.FormationId, place);

    int KindAt(int place) => _heroes[_places[place]].HeroId;

    /// <summary>Every hero has at least this level, and all the soldiers that go with it.</summary>
    static BattleUserData Train(BattleUserData army, int level)
    {
        foreach (var hero in army.HeroDataList)
        {
            var more = Math.Max(0, level - hero.HeroLevel);
            hero.HeroLevel += more;
            hero.SoldierTitleID += more;
            hero.SolderCount = hero.MaxSolderCount += more * Tables.GetHeroData(hero.HeroId)!.SoldierAddCount;
        }
        return army;
    }
}
