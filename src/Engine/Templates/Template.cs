namespace Tamberlow.Engine;

/// <summary>A tree of objects to copy into the scene as often as one likes. The format is told in docs/templates.md.</summary>
public sealed class Template
{
    readonly TemplateNode _root;
    readonly int _count;
    SceneObject? _prototype;

    internal Template(string path, TemplateNode root)
    {
        Path = path;
        _root = root;
        Name = path[(path.LastIndexOf('/') + 1)..];
        _count = root.Number(0);
    }

    public string Path { get; }

    /// <summary>The last part of the path; copies are called so with "(Clone)" behind it.</summary>
    public string Name { get; }

    internal TemplateNode Root => _root;

    /// <summary>The template as an object outside the scene that never runs; fields that name a template hold it.</summary>
    public SceneObject Prototype
    {
        get
        {
            if (_prototype is null)
                Build(Name, root => (_prototype, root.Source) = (root, this));
            return _prototype!;
        }
    }

    /// <summary>What the template writes into a field of its top object, without building anything; null where it leaves the field alone.</summary>
    public object? ValueOf(string field)
    {
        foreach (var component in _root.Components)
            foreach (var filled in component.Fields)
                if (filled.Member.Name == field)
                    return filled.Value is SharedValue value ? value.In([]) : null;
        return null;
    }

    /// <summary>Copies the template into the scene. What is active in it has been created and shown when this returns.</summary>
    public SceneObject Instantiate(SceneObject? parent = null, string? name = null)
    {
        var copy = Build(name ?? Name + "(Clone)");
        copy.EnterScene(parent);
        return copy;
    }

    /// <summary>Copies the template and gives a component from the copy's top object or below.</summary>
    public T Instantiate<T>(SceneObject? parent = null) where T : class =>
        Instantiate(parent).GetBelow<T>(includeInactive: true) ?? throw new InvalidOperationException($"{Path} has no {typeof(T).Name}.");

    /// <summary>Public fields that may not be empty and were forgotten, each with the element that should have filled it.</summary>
    public IEnumerable<TemplateProblem> FindUnfilled() => UnfilledFields.In(Path, _root);

    /// <param name="name">the top object's name</param>
    /// <param name="announce">gets the top object before the fields are filled, for these may lead back to it</param>
    SceneObject Build(string name, Action<SceneObject>? announce = null)
    {
        var copy = new SceneObject[_count];
        var root = _root.Create(copy);
        root.Name = name;
        announce?.Invoke(root);
        _root.Fill(copy);
        return root;
    }
}
