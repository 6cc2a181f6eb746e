namespace Tamberlow.UI;

/// <summary>Listening to what the pointer does to an object; a handler is never registered twice.</summary>
public static class PointerExtensions
{
    public static void OnClick(this SceneObject target, Action<SceneObject> handler)
    {
        var listener = PointerListener.Of(target);
        listener.Clicked -= handler;
        listener.Clicked += handler;
    }

    public static void OnPress(this SceneObject target, Action<SceneObject, bool> handler)
    {
        var listener = PointerListener.Of(target);
        listener.Pressed -= handler;
        listener.Pressed += handler;
    }

    /// <summary>Hears the clicks on everything below that the pointer can hit, hidden things included.</summary>
    public static void OnAnyClick(this SceneObject root, Action<SceneObject> handler) =>
        root.ForEachCollider(target => target.OnClick(handler));

    public static void OnAnyPress(this SceneObject root, Action<SceneObject, bool> handler) =>
        root.ForEachCollider(target => target.OnPress(handler));

    public static void IgnoreClick(this SceneObject? target, Action<SceneObject> handler)
    {
        if (target?.Get<PointerListener>() is { } listener)
            listener.Clicked -= handler;
    }

    /// <summary>Lets a place on a map be pressed on all of its sign as well, which is as long as the name and stands before its neighbours.</summary>
    public static void FeelOnSign(this SceneObject place, Sprite ground)
    {
        var area = place.Components.OfType<BoxCollider>().ElementAtOrDefault(1) ?? place.Add<BoxCollider>();
        var sign = ground.Object.Parent!;
        area.Center = sign.Position;
        area.Size = ground.Object.Scale * sign.Scale;
    }

    public static void RemoveListeners(this SceneObject? target) => target?.Get<PointerListener>()?.RemoveAll();

    static void ForEachCollider(this SceneObject root, Action<SceneObject> action)
    {
        foreach (var collider in root.GetAllBelow<BoxCollider>(includeInactive: true))
            action(collider.Object);
    }
}
