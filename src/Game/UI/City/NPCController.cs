/*
 * Moves a walker over a graph of path nodes. CreateNewNPC sets it on a start node and calls
 * PickNext, which chooses a neighbour and has Move begin the leg; OnFrame carries it along until
 * the leg's time is used up and calls PickNext again. At a door GoInside hides the look and
 * returns to PickNext after a delay. When PickNext is called, next is the node just reached; it
 * shifts that into prev before Move reads both.
 */
using System.Numerics;

namespace Tamberlow.UI;

/// <summary>Somebody who strolls through the city, from node to node, wherever chance leads.</summary>
public sealed class NPCController : Component
{
    const float ShortestWay = 0.00001f;

    SceneObject? visibleObject;
    NPCPathNode? prev, next;
    Vector3 objectScale, dir;
    float speed, dt;
    bool moving;

    public NPCPathNode? Next => next;
    public bool IsVisible => visibleObject is { ActiveSelf: true };

    /// <summary>Sends somebody on the way.</summary>
    public static NPCController CreateNewNPC(SceneObject holder, NPCPathNode start, Template unitPrefab, float scale, float speed)
    {
        var walker = new SceneObject("Walker", holder).Add<NPCController>();
        walker.next = start;
        walker.speed = speed;
        walker.objectScale = new Vector3(scale, scale, 1);
        walker.ChangeLook(unitPrefab);
        walker.Object.Position = walker.PlaceOf(start);
        walker.PickNext(noDelay: true);
        return walker;
    }

    public void PickNext(bool noDelay)
    {
        if (next is not { } here)
            return;
        // A null prev means the walker starts here or has just come out, so the door does not
        // swallow it again.
        if (prev is not null && here.isDestination)
        {
            GoInside(here);
            return;
        }
        // The node just left is no choice, so a walker turns back only at a dead end.
        var ways = Array.FindAll(here.connectedNodes, node => node.Object.ActiveInHierarchy && node != prev);
        if (ways.Length == 0 && prev is null)
        {
            Object.Destroy();
            return;
        }
        next = ways.Length > 0 ? ways[Random.Shared.Next(ways.Length)] : prev;
        prev = here;
        if (noDelay)
            Move();
        else
            StartTask(WaitAndAction(here.GetDelay(), Move));
    }

    protected override void OnFrame()
    {
        if (!moving)
            return;
        // dt is the time left on this leg. Taking the smaller value prevents overshooting: with
        // 0.02 left, a frame of 0.05 and speed 100, it moves 2, not 5.
        Object.Position += dir * (Math.Min(Clock.Delta, dt) * speed);
        dt -= Clock.Delta;
        if (dt > 0)
            return;
        moving = false;
        PickNext(noDelay: false);
    }

    void GoInside(NPCPathNode door)
    {
        if (door.overridePrefabs.Length > 0)
            ChangeLook(door.overridePrefabs[Random.Shared.Next(door.overridePrefabs.Length)]);
        visibleObject?.SetActive(false);
        prev = null;
        StartTask(WaitAndAction(door.GetDelay(), () => PickNext(noDelay: true)));
    }

    void Move()
    {
        var from = PlaceOf(prev!);
        var to = PlaceOf(next!);
        Object.Position = from;
        dir = to - from;
        var length = dir.Length();
        dt = length / speed;
        // Two nodes in one place would mean dividing by zero.
        dir = length > ShortestWay ? dir / length : Vector3.Zero;
        Face(dir);
        moving = true;
    }

    /// <summary>Looks are drawn going right; some have another picture for the way up the screen.</summary>
    void Face(Vector3 way)
    {
        if (visibleObject is not { } look)
            return;
        look.Scale = objectScale with { X = way.X < 0 ? -objectScale.X : objectScale.X };
        look.Find("Down")?.SetActive(way.Y <= 0);
        look.Find("Up")?.SetActive(way.Y > 0);
        // Shows the look again after GoInside has hidden it.
        look.SetActive(true);
    }

    void ChangeLook(Template look)
    {
        visibleObject?.Destroy();
        visibleObject = look.Instantiate(Object);
        visibleObject.Position = Vector3.Zero;
        visibleObject.Scale = objectScale;
    }

    Vector3 PlaceOf(NPCPathNode node) => Object.Parent!.ToLocal(node.Object.WorldPosition) with { Z = node.z };

    static IEnumerator<IWait?> WaitAndAction(float delay, Action action)
    {
        yield return Wait.Seconds(delay);
        action();
    }
}
