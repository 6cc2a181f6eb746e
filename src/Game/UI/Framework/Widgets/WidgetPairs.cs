/*
 * Lets a caller treat several copies of a widget as a single one. Writes go to every copy in the
 * array, while reads ask only the first and count on the copies agreeing. ComponentPair does the
 * same for arbitrary public methods, which it finds by reflection.
 */
using System.Reflection;

namespace Tamberlow.UI;

/// <summary>Copies of one label, driven as one.</summary>
public sealed class UILabelPair
{
    public Label[] labels = [];

    public string text
    {
        // Needs at least one label, since an empty array throws here; writing to an empty array
        // does nothing.
        get => labels[0].Text;
        set => Array.ForEach(labels, label => label.Text = value);
    }

    public ColorTemplate? colorConfig
    {
        set => Array.ForEach(labels, label => label.colorConfig = value);
    }

    public int GetCounts() => labels.Length;

    public void SetActive(bool flag) => Array.ForEach(labels, label => label.Object.SetActive(flag));
}

/// <summary>Copies of one picture, driven as one.</summary>
public sealed class UISpritePair
{
    public Sprite[] sprites = [];

    public string SpriteName
    {
        set => Array.ForEach(sprites, sprite => sprite.SpriteName = value);
    }

    public ColorTemplate? colorConfig
    {
        set => Array.ForEach(sprites, sprite => sprite.colorConfig = value);
    }
}

/// <summary>Copies of one button, driven as one.</summary>
public abstract class UIButtonPair<T> where T : UIButtonBase
{
    public T[] btns = [];

    public bool Selected
    {
        // Throws when there are no buttons, just as IsEnabled does.
        get => btns[0].Selected;
        set => Array.ForEach(btns, button => button.Selected = value);
    }

    public bool IsEnabled
    {
        get => btns[0].isEnabled;
        set => Array.ForEach(btns, button => button.isEnabled = value);
    }

    public void SetActive(bool flag) => Array.ForEach(btns, button => button.Object.SetActive(flag));
}

public sealed class UILabelButtonPair : UIButtonPair<UILabelButton>;

public sealed class UISpriteButtonPair : UIButtonPair<UISpriteButton>
{
    public bool Check(SceneObject go) => Array.Exists(btns, button => button.Object == go);
}

/// <summary>Copies of any component; an operation is called on each of them by its name.</summary>
public sealed class ComponentPair<T> where T : Component
{
    public T[] components = [];

    public T[] GetArray() => components;

    public int GetCounts() => components.Length;

    /// <summary>
    /// Searches the public methods of T, not of the components' own classes, and takes the first
    /// with that name, so overloads cannot be told apart.
    /// </summary>
    public MethodInfo? GetMethods(string name) =>
        components.Length == 0 ? null : Array.Find(typeof(T).GetMethods(), method => method.Name == name);

    public void InvokeMethod(string name, params object?[] arguments)
    {
        // An unknown name or an empty array ends the call silently.
        if (GetMethods(name) is not { } method)
            return;
        // DoNotWrapExceptions lets a component's own exception through without a
        // TargetInvocationException around it. It also ends the loop, so the components after it
        // are not called.
        foreach (var component in components)
            method.Invoke(component, BindingFlags.DoNotWrapExceptions, null, arguments, null);
    }
}
