/*
 * Queues destroyed components and objects and runs their last callbacks, early for one through
 * Finish or for the rest in FinishAll, which calls Part only after all of them.
 */
namespace Tamberlow.Engine;

/// <summary>What was destroyed during a frame and is told so when the frame ends.</summary>
static class Removals
{
    static readonly List<object> Waiting = [];
    static readonly List<SceneObject> Told = [];

    public static void Add(object destroyed) => Waiting.Add(destroyed);

    public static void FinishAll()
    {
        // A callback may destroy more, which lands in Waiting again; the copy allows that during
        // the loop, and the rounds go on until nothing is left.
        while (Waiting.Count > 0)
        {
            var batch = Waiting.ToArray();
            Waiting.Clear();
            foreach (var destroyed in batch)
                FinishOne(destroyed);
        }
        foreach (var dead in Told)
            dead.Part();
        Told.Clear();
    }

    public static void Finish(object destroyed)
    {
        // What FinishAll has already taken off the list is not finished twice.
        if (Waiting.Remove(destroyed))
            FinishOne(destroyed);
    }

    static void FinishOne(object destroyed)
    {
        if (destroyed is not SceneObject sceneObject)
        {
            ((Component)destroyed).FinishDestruction();
            return;
        }
        sceneObject.FinishDestruction();
        Told.Add(sceneObject);
    }
}
