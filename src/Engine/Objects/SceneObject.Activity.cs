using System.Runtime.ExceptionServices;

namespace Tamberlow.Engine;

public sealed partial class SceneObject
{
    bool _inScene;

    /// <summary>The object's own switch; it counts only while every ancestor is active too.</summary>
    public bool ActiveSelf { get; private set; } = true;

    public bool ActiveInHierarchy { get; private set; }

    public void SetActive(bool active)
    {
        if (ActiveSelf == active)
            return;
        ActiveSelf = active;
        HierarchyVersion++;
        RefreshActivity();
    }

    /// <summary>Brings an object that was built outside the scene into it, as a root or below another object.</summary>
    internal void EnterScene(SceneObject? parent = null)
    {
        Parent = parent;
        _inScene = parent is null;
        Siblings.Add(this);
        HierarchyVersion++;
        RefreshActivity();
    }

    void RefreshActivity()
    {
        var active = ActiveSelf && !_destroyed && (Parent?.ActiveInHierarchy ?? _inScene);
        if (active == ActiveInHierarchy)
            return;
        var changed = new List<Component>();
        MarkActivity(active, changed);
        if (active)
            Awaken(changed);
        else
            foreach (var component in changed)
                component.Hide();
    }

    /// <summary>Collects what changes, children before parents and otherwise in written order.</summary>
    void MarkActivity(bool active, List<Component> changed)
    {
        ActiveInHierarchy = active;
        foreach (var child in _children)
            if (child.ActiveSelf && child.ActiveInHierarchy != active)
                child.MarkActivity(active, changed);
        changed.AddRange(_components);
    }

    /// <summary>Creates all that is active for the first time, then shows what is still active.</summary>
    static void Awaken(List<Component> components)
    {
        Exception? first = null;
        foreach (var component in components)
            try
            {
                component.Create();
            }
            catch (Exception error)
            {
                Keep(error, ref first);
            }
        foreach (var component in components)
            try
            {
                component.Show();
            }
            catch (Exception error)
            {
                Keep(error, ref first);
            }
        if (first is not null)
            ExceptionDispatchInfo.Throw(first);
    }

    /// <summary>The first error reaches the caller, once all others have had their turn; later ones are logged.</summary>
    static void Keep(Exception error, ref Exception? first)
    {
        if (first is not null)
            Log.Fault(error.ToString());
        first ??= error;
    }
}
