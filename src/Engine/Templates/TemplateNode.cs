using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>One object of a template: its place, its components with what their fields hold, and what stands below it.</summary>
sealed class TemplateNode
{
    public string Name = "";
    public Vector3 Position, Scale = Vector3.One, Angles;
    public bool IsActive = true;
    public readonly List<TemplateComponent> Components = [];
    public readonly List<TemplateNode> Children = [];
    public TemplateNode? Parent;

    /// <summary>The element that put it there; for the top of an included template, the including one.</summary>
    public string File = "";
    public int Line;

    /// <summary>The place in the written order of the finished template.</summary>
    public int Index;

    public TemplateNode Top => Parent?.Top ?? this;

    /// <summary>Whether a field of a type can refer to this object.</summary>
    public bool Has(Type type) => type == typeof(SceneObject) || Components.Exists(component => component.Type.IsAssignableTo(type));

    public void Add(TemplateNode child)
    {
        child.Parent = this;
        Children.Add(child);
    }

    public int Number(int next)
    {
        Index = next++;
        foreach (var child in Children)
            next = child.Number(next);
        return next;
    }

    /// <summary>The first node of a name below this one; direct children go before deeper ones.</summary>
    public TemplateNode? FindBelow(string name)
    {
        foreach (var child in Children)
            if (child.Name == name)
                return child;
        foreach (var child in Children)
            if (child.FindBelow(name) is { } found)
                return found;
        return null;
    }

    /// <summary>The node at a path whose first name may stand at any depth.</summary>
    public TemplateNode? Find(string path)
    {
        var names = path.Split('/');
        var place = FindBelow(names[0]);
        for (var i = 1; i < names.Length; i++)
            place = place?.Children.Find(child => child.Name == names[i]);
        return place;
    }

    /// <summary>Creates the object with all below it outside the scene, the fields still empty.</summary>
    public SceneObject Create(SceneObject[] copy)
    {
        var created = SceneObject.Detached(Name, Position, Angles, Scale, IsActive);
        created.Expect(Components.Count, Children.Count);
        copy[Index] = created;
        foreach (var component in Components)
            created.AddQuietly((Component)Activator.CreateInstance(component.Type)!);
        foreach (var child in Children)
            created.AddQuietly(child.Create(copy));
        return created;
    }

    public void Fill(SceneObject[] copy)
    {
        var created = copy[Index];
        for (var i = 0; i < Components.Count; i++)
            foreach (var field in Components[i].Fields)
                field.Member.Set(created.Components[i], field.Value.In(copy));
        foreach (var child in Children)
            child.Fill(copy);
    }
}

sealed class TemplateComponent(Type type)
{
    public Type Type { get; } = type;
    public FilledFields Fields { get; } = [];
}
