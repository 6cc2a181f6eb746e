namespace Tamberlow.Core;

/// <summary>A table that designers write, one for each class, read from the packs when it is first asked for.</summary>
public abstract class SingletonScriptableObject<T> : ConfigurationObject where T : SingletonScriptableObject<T>, new()
{
    static T? _instance;

    static SingletonScriptableObject() => Assets.Replaced += () => _instance = null;

    /// <summary>Empty as long as no pack holds it.</summary>
    public static T Instance => _instance ?? Load() ?? new T();

    protected virtual void Init() { }

    static T? Load()
    {
        _instance = Assets.Load<T>($"Data/{typeof(T).Name}.asset");
        _instance?.Init();
        return _instance;
    }
}
