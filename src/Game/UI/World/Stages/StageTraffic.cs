using System.Numerics;

namespace Tamberlow.UI;

/// <summary>Who is on the road of a stage map: trade behind the player, his soldiers on their way to the next army, and patrols beyond it.</summary>
public sealed class StageTraffic : Component
{
    /// <summary>How far from the next army one's own soldiers halt.</summary>
    const float Distance = 214;

    /// <summary>Before the first army they camp below it, where the road has room, and come from the edge of the map.</summary>
    static readonly Vector2 FirstCamp = new(62, -272), FirstWay = new(-420, -30);

    /// <summary>Units in a second.</summary>
    const float Pace = 42;

    public Wayfarer[] _traders = [];
    public Wayfarer _patrol = null!;

    /// <summary>The first soldier stands on its place, the others behind him.</summary>
    public SceneObject _army = null!;
    public Figure[] _soldiers = [];

    /// <param name="armies">all of the map, each after those that must be beaten before it</param>
    public void Show(List<NPCUnitNode> armies)
    {
        StopAllTasks();
        foreach (var (i, trader) in _traders.Index())
            Send(trader, Lane(armies, armies.Find(army => army.IsCleared), army => army.IsCleared, takesLast: i > 0));
        Send(_patrol, Lane(armies, armies.Find(army => !army.IsAvailable), army => !army.IsAvailable, takesLast: false));
        var next = armies.Find(army => army is { IsAvailable: true, IsCleared: false, GameArmyInfo: not null });
        var soldier = Tables.GetSolderData(User.Hero.GetAllActiveHeros().FirstOrDefault()?.ESoldierID ?? 0)?.SoldierUnit;
        _army.SetActive(next is not null && soldier is not null);
        if (next is null || soldier is null)
            return;
        var isFirst = next.Before.Count == 0;
        var place = PlaceOf(next);
        var from = isFirst ? place + FirstCamp + FirstWay : PlaceOf(next.Before[0]);
        StartTask(March(soldier, from, isFirst ? place + FirstCamp : place - Vector2.Normalize(place - from) * Distance));
    }

    static void Send(Wayfarer who, Vector2[] lane)
    {
        who.Object.SetActive(lane.Length > 1);
        if (lane.Length > 1)
            who.Follow(lane, lane.Length / 2);
    }

    /// <summary>The road from an army on, as far as the same holds for those along it. Where it forks, one way is taken.</summary>
    Vector2[] Lane(List<NPCUnitNode> armies, NPCUnitNode? first, Predicate<NPCUnitNode> holds, bool takesLast)
    {
        List<Vector2> lane = [];
        for (var army = first; army is not null; )
        {
            lane.Add(PlaceOf(army));
            var ways = armies.FindAll(other => holds(other) && other.Before.Contains(army));
            army = takesLast ? ways.LastOrDefault() : ways.FirstOrDefault();
        }
        return [.. lane];
    }

    IEnumerator<IWait?> March(string soldier, Vector2 from, Vector2 halt)
    {
        var (size, isLong) = NPCUnitNode.SizeOf(soldier);
        foreach (var (i, figure) in _soldiers.Index())
        {
            figure.Unit = soldier;
            figure.Object.Scale = new(size, size, 1);
            figure.Object.SetActive(i == 0 || !isLong);
        }
        _army.Position = new(from, _army.Position.Z);
        var time = Vector2.Distance(from, halt) / Pace;
        TweenPosition.Begin(_army, time, new(halt, _army.Position.Z));
        SetMood("WALK");
        yield return Wait.Seconds(time);
        SetMood("IDLE");
    }

    void SetMood(string trigger)
    {
        foreach (var figure in _soldiers)
            figure.Object.Get<Animator>()?.SetTrigger(trigger);
    }

    Vector2 PlaceOf(BaseBattleNode army)
    {
        var place = Object.ToLocal(army.Object.WorldPosition);
        return new(place.X, place.Y);
    }
}
