namespace Tamberlow.Core;

/// <summary>A component of which a scene has one, made on an object of its own when it is first asked for.</summary>
public abstract class SceneSingleton<T> : Component where T : SceneSingleton<T>, new()
{
    static T? _instance;

    public static T GetInstance() => _instance.OrNull() ?? (_instance = new SceneObject(typeof(T).Name).Add<T>());
}
