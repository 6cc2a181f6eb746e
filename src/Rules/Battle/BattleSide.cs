namespace Tamberlow.Data;

/// <summary>One side of a battle on its grid of three by three.</summary>
public sealed class BattleSide
{
    public const int Places = 9;

    readonly List<BattleUnit> _standing = [];
    int _place;

    public BattleSide(IEnumerable<BattleUnit> units)
    {
        Present = Units;
        foreach (var unit in units)
        {
            var place = Units.Count;
            while (place > 0 && Units[place - 1].Index > unit.Index)
                place--;
            Units.Insert(place, unit);
        }
        Strength = Soldiers;
    }

    /// <summary>Who stands, from the first place to the last.</summary>
    public List<BattleUnit> Units { get; } = new(Places);

    /// <summary>Whom actions can reach: everybody, unless a battle of many leaves out those who have just fallen.</summary>
    public List<BattleUnit> Present { get; private set; }

    /// <summary>Soldiers at the start.</summary>
    public int Strength { get; }

    public int Soldiers
    {
        get
        {
            var sum = 0;
            foreach (var unit in Units)
                sum += unit.CurSolderCount;
            return sum;
        }
    }

    /// <summary>Those of the start who still stand. Whom healers bring along beyond that goes home after the battle.</summary>
    public int Survivors => Units.Sum(unit => unit.Survivors);

    /// <summary>A player's heroes. They lose their soldiers in the record that they come from: fight with a copy of it.</summary>
    public static BattleSide Of(GameDataManager tables, BattleUserData player, bool isEnemy)
    {
        var bonus = new BattleBonus(tables, player);
        return new(player.HeroDataList.Select(hero => BattleUnit.Of(tables, player, hero, bonus, isEnemy)).OfType<BattleUnit>());
    }

    /// <summary>A computer's army. It loses its soldiers in the record that it comes from: fight with a copy of it.</summary>
    public static BattleSide Of(GameDataManager tables, VoGdBattleNPC army) =>
        new(army.ListBattleNPCInfo.Select((place, i) => BattleUnit.Of(tables, place, i + 1)).OfType<BattleUnit>());

    /// <summary>Units act by their places, over and over; none when nobody stands.</summary>
    public BattleUnit? NextUnit()
    {
        for (var looked = 0; looked < Places; looked++)
        {
            _place = _place % Places + 1;
            foreach (var unit in Units)
            {
                if (unit.Index == _place)
                    return unit;
            }
        }
        return null;
    }

    /// <summary>The first place is next.</summary>
    public void Restart() => _place = 0;

    public void Gather() => Present = Units;

    public void LeaveOutFallen()
    {
        _standing.Clear();
        foreach (var unit in Units)
        {
            if (unit.IsAlive)
                _standing.Add(unit);
        }
        Present = _standing;
    }

    /// <summary>Whoever has fallen may leave, whether it was seen or not.</summary>
    public void Bury()
    {
        foreach (var unit in Units)
            unit.IsDeadAnimPlayed |= !unit.IsAlive;
    }

    /// <summary>Takes out who has fallen.</summary>
    public void RemoveFallen()
    {
        for (var i = Units.Count - 1; i >= 0; i--)
        {
            if (Units[i].IsDeadAnimPlayed)
                Units.RemoveAt(i);
        }
    }
}
