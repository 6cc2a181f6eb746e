namespace Tamberlow.Data;

// Whom a skill reaches.
public sealed partial class Battle
{
    const int Rows = 3;

    /// <summary>At whom a skill aims on a side, by the numbers of its table.</summary>
    enum Pick { Self = 1, Front, Rear, Anybody, AnyTwo, AnyThree, Weakest, TwoWeakest, ThreeWeakest, MiddleOrFront, MiddleOrRear }

    /// <summary>How far it reaches around them, by the same.</summary>
    enum Area { Row = 1, Column, Cross, Diagonal, All }

    /// <summary>By place, who stands diagonally to it.</summary>
    static readonly int[][] _diagonalTargets = [[5], [4, 6], [5], [2, 8], [1, 3, 7, 9], [2, 8], [5], [4, 6], [5]];

    /// <summary>By the row of who strikes, the places in the order in which they are tried.</summary>
    static readonly int[][] _frontMiddleTargetOrder = [[4, 1, 7, 5, 6, 2, 3, 8, 9], [5, 2, 8, 4, 6, 1, 3, 7, 9], [6, 3, 9, 4, 5, 1, 2, 7, 8]];
    static readonly int[][] _rearMiddleTargetOrder = [[4, 7, 1, 6, 5, 9, 8, 3, 2], [5, 8, 2, 4, 6, 9, 7, 3, 1], [6, 9, 3, 5, 4, 8, 7, 2, 1]];

    readonly List<BattleUnit> _candidates = [];

    /// <summary>Whom the action reaches: enemies first, then comrades.</summary>
    public List<BattleUnit> Targets { get; } = [];

    /// <summary>At whom the skill aims, on both sides.</summary>
    public List<BattleUnit> Aims { get; } = [];

    /// <summary>The enemy at whom the skill aims; others stand around it.</summary>
    public BattleUnit? AttTargetNpc { get; private set; }

    void FindTargets(BattleUnit acting)
    {
        Targets.Clear();
        Aims.Clear();
        var own = SideOf(acting);
        AttTargetNpc = Reach((Pick)HeroSkill.EnemyTargetID, (Area)HeroSkill.EnemyAreaID, acting, Other(own));
        _enemiesReached = Targets.Count;
        Reach((Pick)HeroSkill.ArmyTargetID, (Area)HeroSkill.ArmyAreaID, acting, own);
        IsTargetNpcHasSelf = Targets.Contains(acting);
    }

    /// <summary>The places that the action reaches around those at whom it aims, whether anybody stands there or not.</summary>
    public IEnumerable<(bool IsEnemy, int Place)> GetPlacesAround()
    {
        foreach (var aim in Aims)
        {
            var (pick, area) = aim.IsEnemy == AttNpc!.IsEnemy
                ? (HeroSkill.ArmyTargetID, HeroSkill.ArmyAreaID) : (HeroSkill.EnemyTargetID, HeroSkill.EnemyAreaID);
            for (var place = 1; place <= BattleSide.Places; place++)
                if (!IsForSeveral((Pick)pick) && IsReached((Area)area, place, aim.Index))
                    yield return (aim.IsEnemy, place);
        }
    }

    /// <summary>Who aims at several reaches nobody around them.</summary>
    static bool IsForSeveral(Pick pick) => pick is Pick.AnyTwo or Pick.AnyThree or Pick.TwoWeakest or Pick.ThreeWeakest;

    /// <summary>Adds whom the action reaches on one side, and returns the first at whom it aims.</summary>
    BattleUnit? Reach(Pick pick, Area area, BattleUnit acting, BattleSide side)
    {
        var first = Aims.Count;
        var units = side.Present;
        if (FindByPlace(pick, acting, side) is { } found)
        {
            Aims.Add(found);
            AddArea(area, found, units);
            Targets.Add(found); // after those around him
            return found;
        }

        if (pick is >= Pick.Anybody and <= Pick.AnyThree)
            AimAtAny(pick - Pick.Anybody + 1, units);
        else if (pick is >= Pick.Weakest and <= Pick.ThreeWeakest)
            AimAtWeakest(pick - Pick.Weakest + 1, units);
        if (Aims.Count == first)
            return null;
        for (var i = first; i < Aims.Count; i++)
            Targets.Add(Aims[i]);
        if (!IsForSeveral(pick))
            AddArea(area, Aims[first], units);
        return Aims[first];
    }

    BattleUnit? FindByPlace(Pick pick, BattleUnit acting, BattleSide side) => pick switch
    {
        Pick.Self when side == SideOf(acting) => acting,
        Pick.Front => FindFront(acting, side.Present),
        Pick.Rear => FindRear(acting, side.Present),
        Pick.MiddleOrFront => FindMiddle(acting, side.Present, _frontMiddleTargetOrder),
        Pick.MiddleOrRear => FindMiddle(acting, side.Present, _rearMiddleTargetOrder),
        _ => null,
    };

    void AddArea(Area area, BattleUnit center, List<BattleUnit> units)
    {
        if (area == Area.Cross)
        {
            AddArea(Area.Column, center, units);
            AddArea(Area.Row, center, units);
            return;
        }
        foreach (var unit in units)
        {
            if (unit != center && IsReached(area, unit.Index, center.Index))
                Targets.Add(unit);
        }
    }

    static bool IsReached(Area area, int place, int center) => area switch
    {
        Area.Row => IsBehindOrBefore(place, center),
        Area.Column => IsBeside(place, center),
        Area.Cross => IsBeside(place, center) || IsBehindOrBefore(place, center),
        Area.Diagonal => _diagonalTargets[center - 1].Contains(place),
        _ => area == Area.All,
    };

    static bool IsBeside(int place, int center) => (place - 1) / Rows == (center - 1) / Rows && Math.Abs(place - center) <= 1;
    static bool IsBehindOrBefore(int place, int center) => place % Rows == center % Rows && Math.Abs(place - center) <= Rows;

    /// <summary>The first in the row of who acts, or else of the whole side.</summary>
    static BattleUnit? FindFront(BattleUnit acting, List<BattleUnit> units)
    {
        foreach (var unit in units)
        {
            if (unit.Index % Rows == acting.Index % Rows)
                return unit;
        }
        return units.Count > 0 ? units[0] : null;
    }

    /// <summary>The last one there.</summary>
    static BattleUnit? FindRear(BattleUnit acting, List<BattleUnit> units)
    {
        for (var i = units.Count - 1; i >= 0; i--)
        {
            if (units[i].Index % Rows == acting.Index % Rows)
                return units[i];
        }
        return units.Count > 0 ? units[^1] : null;
    }

    static BattleUnit? FindMiddle(BattleUnit acting, List<BattleUnit> units, int[][] orders)
    {
        foreach (var place in orders[(acting.Index - 1) % Rows])
        {
            foreach (var unit in units)
            {
                if (unit.Index == place)
                    return unit;
            }
        }
        return null;
    }

    void AimAtAny(int count, List<BattleUnit> units)
    {
        Fill(units);
        for (; count > 0 && _candidates.Count > 0; count--)
        {
            var place = Draw() % _candidates.Count;
            Aims.Add(_candidates[place]);
            _candidates.RemoveAt(place);
        }
    }

    void AimAtWeakest(int count, List<BattleUnit> units)
    {
        Fill(units);
        SortByHealth();
        for (var i = 0; i < count && i < _candidates.Count; i++)
            Aims.Add(_candidates[i]);
    }

    void Fill(List<BattleUnit> units)
    {
        _candidates.Clear();
        _candidates.AddRange(units);
    }

    /// <summary>Three units are compared in pairs, more are put in one after another: which of two equals comes first is part of the rules.</summary>
    void SortByHealth()
    {
        if (_candidates.Count == 3)
        {
            Order(0, 1);
            Order(0, 2);
            Order(1, 2);
            return;
        }
        for (var i = 1; i < _candidates.Count; i++)
        {
            for (var k = i; k > 0 && Order(k - 1, k); k--) { }
        }
    }

    /// <summary>Swaps two units when the first has more of its soldiers left.</summary>
    bool Order(int first, int second)
    {
        if (!(_candidates[first].CurSoldierPercent > _candidates[second].CurSoldierPercent))
            return false;
        (_candidates[first], _candidates[second]) = (_candidates[second], _candidates[first]);
        return true;
    }
}
