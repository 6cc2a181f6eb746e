namespace Tamberlow.Data;

// Whom a skill reaches.
public sealed partial class Battle
{
    const int Rows = 3;

    /// <summary>How far a skill reaches around whom it aims at.</summary>
    const int Row = 1, Column = 2, Cross = 3, Diagonal = 4, All = 5;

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

    void GetSkillRangeNpc(VoGdSkill skill, BattleUnit attNpc)
    {
        Targets.Clear();
        Aims.Clear();
        var own = SideOf(attNpc);
        AttTargetNpc = Reach(skill.EnemyTargetID, skill.EnemyAreaID, attNpc, null, Other(own).Present);
        Reach(skill.ArmyTargetID, skill.ArmyAreaID, attNpc, attNpc, own.Present);
    }

    /// <summary>The places that the action reaches around those at whom it aims, whether anybody stands there or not.</summary>
    public IEnumerable<(bool IsEnemy, int Place)> GetPlacesAround()
    {
        foreach (var aim in Aims)
        {
            var (target, area) = aim.IsEnemy == AttNpc!.IsEnemy
                ? (HeroSkill.ArmyTargetID, HeroSkill.ArmyAreaID) : (HeroSkill.EnemyTargetID, HeroSkill.EnemyAreaID);
            for (var place = 1; place <= BattleSide.Places; place++)
                if (target is not (5 or 6 or 8 or 9) && IsReached(area, place, aim.Index))
                    yield return (aim.IsEnemy, place);
        }
    }

    /// <summary>Adds whom a rule for one side finds, and returns the first of them.</summary>
    /// <param name="self">who strikes, on its own side</param>
    BattleUnit? Reach(int target, int area, BattleUnit attNpc, BattleUnit? self, List<BattleUnit> units)
    {
        var first = Targets.Count;
        switch (target)
        {
            case >= 4 and <= 6:
                GetRandomNpc(target - 3, units);
                break;
            case >= 7 and <= 9:
                GetLowestHealthNpc(target - 6, units);
                break;
            default:
                return ReachAround(Pick(target, attNpc, self, units), area, units);
        }
        if (Targets.Count == first)
            return null;
        for (var i = first; i < Targets.Count; i++)
            Aims.Add(Targets[i]);
        if (target is 4 or 7)
            AddArea(area, Targets[first], units);
        return Targets[first];
    }

    BattleUnit? ReachAround(BattleUnit? main, int area, List<BattleUnit> units)
    {
        if (main == null)
            return null;
        Aims.Add(main);
        AddArea(area, main, units);
        Targets.Add(main);
        return main;
    }

    static BattleUnit? Pick(int target, BattleUnit attNpc, BattleUnit? self, List<BattleUnit> units) => target switch
    {
        1 => self,
        2 => GetFrontTurnTargetNpc(attNpc, units),
        3 => GetRearTurnTargetNpc(attNpc, units),
        10 => GetMiddleTurnTargetNpc(attNpc, units, _frontMiddleTargetOrder),
        11 => GetMiddleTurnTargetNpc(attNpc, units, _rearMiddleTargetOrder),
        _ => null,
    };

    void AddArea(int area, BattleUnit center, List<BattleUnit> units)
    {
        if (area == Cross)
        {
            AddArea(Column, center, units);
            AddArea(Row, center, units);
            return;
        }
        foreach (var unit in units)
        {
            if (unit != center && IsReached(area, unit.Index, center.Index))
                Targets.Add(unit);
        }
    }

    static bool IsReached(int area, int place, int center) => area switch
    {
        Row => IsBehindOrBefore(place, center),
        Column => IsBeside(place, center),
        Cross => IsBeside(place, center) || IsBehindOrBefore(place, center),
        Diagonal => _diagonalTargets[center - 1].Contains(place),
        _ => area == All,
    };

    static bool IsBeside(int place, int center) => (place - 1) / Rows == (center - 1) / Rows && Math.Abs(place - center) <= 1;
    static bool IsBehindOrBefore(int place, int center) => place % Rows == center % Rows && Math.Abs(place - center) <= Rows;

    static BattleUnit? GetFrontTurnTargetNpc(BattleUnit npc, List<BattleUnit> targetNpcList)
    {
        foreach (var unit in targetNpcList)
        {
            if (unit.Index % Rows == npc.Index % Rows)
                return unit;
        }
        return targetNpcList.Count > 0 ? targetNpcList[0] : null;
    }

    static BattleUnit? GetRearTurnTargetNpc(BattleUnit npc, List<BattleUnit> targetNpcList)
    {
        for (var i = targetNpcList.Count - 1; i >= 0; i--)
        {
            if (targetNpcList[i].Index % Rows == npc.Index % Rows)
                return targetNpcList[i];
        }
        return targetNpcList.Count > 0 ? targetNpcList[^1] : null;
    }

    static BattleUnit? GetMiddleTurnTargetNpc(BattleUnit npc, List<BattleUnit> targetNpcList, int[][] orders)
    {
        foreach (var place in orders[(npc.Index - 1) % Rows])
        {
            foreach (var unit in targetNpcList)
            {
                if (unit.Index == place)
                    return unit;
            }
        }
        return null;
    }

    void GetRandomNpc(int count, List<BattleUnit> targetNpcList)
    {
        Fill(targetNpcList);
        for (; count > 0 && _candidates.Count > 0; count--)
        {
            var place = Draw() % _candidates.Count;
            Targets.Add(_candidates[place]);
            _candidates.RemoveAt(place);
        }
    }

    void GetLowestHealthNpc(int count, List<BattleUnit> targetNpcList)
    {
        Fill(targetNpcList);
        SortByHealth();
        for (var i = 0; i < count && i < _candidates.Count; i++)
            Targets.Add(_candidates[i]);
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
