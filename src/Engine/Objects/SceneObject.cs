using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>
/// A node of the running scene: a name, a place, children and components. It shows and updates what its components
/// do as long as it and all its ancestors are active.
/// </summary>
public sealed partial class SceneObject : ILiving
{
    readonly List<SceneObject> _children = [];
    readonly List<Component> _components = [];
    bool _destroyed;

    /// <summary>Creates an empty object in the running scene, below <paramref name="parent"/> or as a new root.</summary>
    public SceneObject(string name, SceneObject? parent = null) : this(name)
    {
        if (parent is null)
            EnterScene();
        else
            SetParent(parent);
    }

    SceneObject(string name) => Name = name;

    /// <summary>Creates an object outside the scene, to be filled first and to enter it when it is complete.</summary>
    internal static SceneObject Detached(string name, Vector3 position, Vector3 angles, Vector3 scale, bool isActive) => new(name)
    {
        _position = position,
        _rotation = angles == default ? Quaternion.Identity : EulerAngles.ToRotation(angles),
        _scale = scale,
        ActiveSelf = isActive,
    };

    /// <summary>Makes room for what will be added: half the work of a copy would else be to make it again and again.</summary>
    internal void Expect(int components, int children)
    {
        _components.Capacity = components;
        _children.Capacity = children;
    }

    /// <summary>The template that this object outside the scene stands for.</summary>
    internal Template? Source { get; set; }

    public string Name { get; set; }
    public SceneObject? Parent { get; private set; }
    public ItemView<SceneObject> Children => new(_children);
    public ItemView<Component> Components => new(_components);

    /// <summary>True from the call that destroys this object or one of its ancestors.</summary>
    public bool IsDestroyed => _destroyed || Parent is { IsDestroyed: true };

    /// <summary>The names from the root down to this object, joined by "/".</summary>
    public string Path => Parent is null ? Name : $"{Parent.Path}/{Name}";

    public override string ToString() => Path;

    /// <summary>Whether the object is one that <see cref="Scene.Load"/> leaves alone.</summary>
    public bool SurvivesScenes { get; set; }

    /// <summary>The place among its siblings; a value beyond the last place means the last.</summary>
    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            var siblings = Siblings;
            if (!siblings.Remove(this))
                return;
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            HierarchyVersion++;
        }
    }

    /// <summary>Grows whenever any object appears, disappears, moves in the tree or is switched on or off.</summary>
    public static int HierarchyVersion { get; private set; }

    List<SceneObject> Siblings => Parent?._children ?? Scene.RootList;

    /// <summary>Moves this object, by default keeping its local placement.</summary>
    public void SetParent(SceneObject? parent, Placement keep = Placement.Local)
    {
        if (_destroyed)
            return;
        if (parent == Parent && (parent is not null || _inScene))
        {
            if (keep == Placement.Reset)
                ResetPlace();
            return;
        }
        for (var ancestor = parent; ancestor is not null; ancestor = ancestor.Parent)
            if (ancestor == this)
                throw new InvalidOperationException($"{Path} cannot become a child of its own descendant {parent!.Path}.");

        var position = WorldPosition;
        var rotation = WorldRotation;
        var scale = WorldScale;
        Siblings.Remove(this);
        _inScene = parent is null;
        Parent = parent;
        Siblings.Add(this);
        MarkMoved();
        if (keep == Placement.World)
        {
            WorldPosition = position;
            WorldRotation = rotation;
            WorldScale = scale;
        }
        else if (keep == Placement.Reset)
            ResetPlace();

        HierarchyVersion++;
        foreach (var component in _components.ToArray())
            component.NotifyParentChanged();
        RefreshActivity();
    }

    void ResetPlace()
    {
        Position = default;
        Angles = default;
        Scale = Vector3.One;
    }

    /// <summary>
    /// Copies this object with all below it, live or of a template, under its name and "(Clone)". What is active in the
    /// copy has been created and shown when this returns.
    /// </summary>
    public SceneObject Copy(SceneObject? parent = null)
    {
        if (Source is not null)
            return Source.Instantiate(parent);
        var copy = ObjectCopier.Copy(this);
        copy.Name = Name + "(Clone)";
        copy.EnterScene(parent);
        return copy;
    }

    /// <summary>Adds a component; on an active object it is created and shown before this returns.</summary>
    public T Add<T>() where T : Component, new() => (T)Add(new T());

    public Component Add(Type type) => Add((Component)Activator.CreateInstance(type)!);

    internal Component Add(Component component)
    {
        component.Object = this;
        _components.Add(component);
        HierarchyVersion++;
        if (ActiveInHierarchy)
            Awaken([component]);
        return component;
    }

    /// <summary>Adds a component or a child to an object that is still outside the scene.</summary>
    internal void AddQuietly(Component component)
    {
        component.Object = this;
        _components.Add(component);
    }

    internal void AddQuietly(SceneObject child)
    {
        child.Parent = this;
        _children.Add(child);
    }

    internal void Remove(Component component)
    {
        _components.Remove(component);
        HierarchyVersion++;
    }

    /// <summary>
    /// Destroys the object with all below it: it is hidden at once and tests as absent; its components hear of it and
    /// its tasks end when the frame ends.
    /// </summary>
    public void Destroy()
    {
        if (_destroyed)
            return;
        _destroyed = true;
        Siblings.Remove(this);
        _inScene = false;
        HierarchyVersion++;
        RefreshActivity();
        Removals.Add(this);
    }

    public void Destroy(float afterSeconds) => Routines.Start(null, DestroyLater(afterSeconds));

    IEnumerator<IWait?> DestroyLater(float seconds)
    {
        yield return Wait.Seconds(seconds);
        Destroy();
    }

    /// <summary>Destroys the object and finishes with it before returning.</summary>
    public void DestroyNow()
    {
        Destroy();
        Removals.Finish(this);
    }

    /// <summary>Tells every component of the subtree that it is over, from the top down; what moves away lives on.</summary>
    internal void FinishDestruction()
    {
        foreach (var component in _components.ToArray())
            component.FinishDestruction();
        foreach (var child in _children.ToArray())
            if (child.Parent == this)
            {
                child._destroyed = true;
                child.FinishDestruction();
            }
    }

    /// <summary>Parts the dead: whoever still knows one of them must not keep its whole scene in memory.</summary>
    internal void Part()
    {
        Parent = null;
        if (_children.Count == 0)
            return; // as most, and many may go at once
        foreach (var child in _children)
            child.Part();
        _children.Clear();
    }
}

/// <summary>What an object keeps when it gets another parent.</summary>
public enum Placement
{
    /// <summary>Its local position, rotation and scale.</summary>
    Local,

    /// <summary>Its place on the screen.</summary>
    World,

    /// <summary>Nothing: it stands at its parent's origin, upright and at scale 1.</summary>
    Reset,
}
