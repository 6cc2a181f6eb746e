namespace Tamberlow.Engine;

public sealed partial class SceneObject
{
    /// <summary>The first component of a type or interface on this object.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in _components)
            if (component is T found)
                return found;
        return null;
    }

    internal Component? Get(Type type)
    {
        foreach (var component in _components)
            if (type.IsInstanceOfType(component))
                return component;
        return null;
    }

    /// <summary>The nearest component of a type or interface on this object or an ancestor.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var place = this; place is not null; place = place.Parent)
            if (place.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>The first component of a type or interface on this object or below, in hierarchy order.</summary>
    public T? GetBelow<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !ActiveInHierarchy)
            return null;
        if (Get<T>() is { } own)
            return own;
        foreach (var child in _children)
            if (child.GetBelow<T>(includeInactive) is { } found)
                return found;
        return null;
    }

    /// <summary>All components of a type or interface on this object and below, in hierarchy order.</summary>
    public List<T> GetAllBelow<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        Collect(found, includeInactive);
        return found;
    }

    void Collect<T>(List<T> found, bool includeInactive) where T : class
    {
        if (!includeInactive && !ActiveInHierarchy)
            return;
        foreach (var component in _components)
            if (component is T match)
                found.Add(match);
        foreach (var child in _children)
            child.Collect(found, includeInactive);
    }

    /// <summary>The object at a path such as "Frame/Buttons/Okbtn" below this one, inactive ones included.</summary>
    public SceneObject? Find(string path)
    {
        SceneObject? place = this;
        foreach (var name in path.Split('/'))
            place = place?._children.Find(child => child.Name == name);
        return place;
    }

    /// <summary>The first object of a name anywhere below this one, inactive ones included.</summary>
    public SceneObject? FindBelow(string name)
    {
        foreach (var child in _children)
            if ((child.Name == name ? child : child.FindBelow(name)) is { } found)
                return found;
        return null;
    }

    /// <summary>Whether this object comes later in the hierarchy, and is thus drawn over the other at equal depth.</summary>
    public bool IsAfter(SceneObject other)
    {
        var mine = this;
        var others = other;
        var depth = Depth;
        var otherDepth = other.Depth;
        for (; depth > otherDepth; depth--)
            mine = mine.Parent!;
        for (; otherDepth > depth; otherDepth--)
            others = others.Parent!;
        if (mine == others)
            return Depth > other.Depth;
        while (mine.Parent != others.Parent)
        {
            mine = mine.Parent!;
            others = others.Parent!;
        }
        return mine.SiblingIndex > others.SiblingIndex;
    }

    internal int Depth
    {
        get
        {
            var depth = 0;
            for (var place = Parent; place is not null; place = place.Parent)
                depth++;
            return depth;
        }
    }

    /// <summary>Calls a method by its name, with one argument or none, on every component that has it.</summary>
    public void Send(string method, object? argument = null)
    {
        foreach (var component in _components.ToArray())
            component.Call(method, argument);
    }

    /// <summary>Does the same on this object and all below it.</summary>
    public void Broadcast(string method, object? argument = null)
    {
        Send(method, argument);
        foreach (var child in _children.ToArray())
            child.Broadcast(method, argument);
    }
}
