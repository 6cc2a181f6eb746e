using static Tamberlow.Data.BoardGroup;

namespace Tamberlow.UI;

// Where the rings stand, how large they are, and from how near they are seen.
public sealed partial class VMultiBattle
{
    /// <summary>A ring's room where the board has three in a row, and how far the nearest ones are from its lower edge.</summary>
    const float Width = 512, Height = 242, Foot = 30;

    /// <summary>How much smaller everything is a row farther away.</summary>
    const float Distance = 0.08f;

    /// <summary>So many rings in a row are more than one can follow.</summary>
    const int Crowd = 3;

    /// <summary>How much more room there is behind the player's own ring among many.</summary>
    const float Spread = 45;

    /// <summary>The ring that all look at.</summary>
    VMultiBattleGroup? _first;

    /// <summary>Between two rings of a row.</summary>
    float _distance;

    /// <summary>How high above the board's lower edge the farthest row stands, and its heads are.</summary>
    (float Feet, float Heads) _farthest = (1, 1);

    /// <summary>A square of rings, the more the smaller. Among many, the player's own is in their middle.</summary>
    void SetNpc()
    {
        var size = Math.Max(1, (int)MathF.Round(MathF.Sqrt(_battle.Groups.Length)));
        var scale = 3f / size;
        var rows = new BoardRows(size, Math.Min(Math.Max(_battle.Troops[Attacking].Count, _battle.Troops[Defending].Count), _battle.Groups.Length));
        var own = Array.FindIndex(_battle.Groups, group => Array.Exists(group.Troops, IsOwn));
        var isCrowd = size >= Crowd && own >= 0;
        int[] places = [.. Enumerable.Range(0, _battle.Groups.Length)];
        if (isCrowd)
            (places[own], places[rows.Middle]) = (places[rows.Middle], places[own]);

        var free = scale * Height * (size - rows.Count);
        var start = scale * Foot;
        if (_battleType == MultiBattleType.Raid)
            _lair.ComeForward(free); // the beast needs the room behind them
        else
            start += free / 6;
        var last = start + scale * Height * (rows.Count - 1) + (isCrowd ? Spread : 0);
        _distance = scale * Width;
        _farthest = (last, last + scale * Height);

        _battleUnitPanels = Array.ConvertAll(_battle.Groups, CreateRing);
        foreach (var ring in _battleUnitPanels)
        {
            var (behind, aside) = rows.Find(places[ring.GroupNo]);
            var isBehindOwn = isCrowd && behind > rows.Find(rows.Middle).Behind;
            var height = start + scale * Height * behind + (isBehindOwn ? Spread : 0);
            ring.Stand(new(_distance * aside, height, 100 * behind), scale * (1 - Distance * behind));
            ring.Refresh(currentOwnerPlayerID);
        }
        PutOneFirst();
        ListTroops();
        Approach();
    }

    VMultiBattleGroup CreateRing(BoardGroup group)
    {
        var ring = Prefabs.Create<VMultiBattleGroup>(GroupTemplate, _field);
        ring.InitializeMultiBattleGroup(group, isPlayerDefender);
        ring.HpShown += OnGroupHpChanged;
        return ring;
    }

    /// <summary>Whoever leaves a ring for good leaves no gap: the others of its row close up.</summary>
    void CloseRanks()
    {
        foreach (var row in _battleUnitPanels.Where(ring => !Array.TrueForAll(_battle.Groups[ring.GroupNo].Troops, troop => troop is null))
            .GroupBy(ring => ring.Foot.Z))
        {
            VMultiBattleGroup[] rings = [.. row.OrderBy(ring => ring.Foot.X)];
            foreach (var (place, ring) in rings.Index())
                ring.StandAt(_distance * (place - (rings.Length - 1) / 2f));
        }
    }

    bool IsOwn(BoardTroop? troop) => troop?.Player?.OwnerPlayerID == currentOwnerPlayerID;

    /// <summary>In a crowd one fight is the largest, and the only one that speaks: the player's own, and once he has fought, one that still goes on.</summary>
    void PutOneFirst()
    {
        if (_battleUnitPanels.Length < Crowd * Crowd)
            return;
        var own = Array.Find(_battleUnitPanels, ring => Array.Exists(_battle.Groups[ring.GroupNo].Troops, IsOwn));
        _first = own ?? (_first is { IsFighting: true } ? _first : Array.Find(_battleUnitPanels, ring => ring.IsFighting) ?? _first);
        foreach (var ring in _battleUnitPanels)
            ring.StandOut(ring == _first);
    }

    /// <summary>The fight fills the room that the lists leave: whoever folds them sees it from nearer.</summary>
    void Approach()
    {
        const float Time = 0.4f, Ground = 800, Sight = 1100, SightOfLair = 900;
        var left = _attackerList.Room;
        var right = _defenderList.Room;
        var time = _isStart ? Time : 0;
        var byWidth = (UIRoot.TargetWidth - left - right) / (Crowd * Width);
        var byHeight = Math.Min(Ground / _farthest.Feet, (_battleType == MultiBattleType.Raid ? SightOfLair : Sight) / _farthest.Heads);
        var nearness = Math.Min(byWidth, byHeight);
        TweenScale.Begin(_field, time, _field.Scale with { X = nearness, Y = nearness });
        TweenPosition.Begin(_field, time, _field.Position with { X = (left - right) / 2 });
    }
}
