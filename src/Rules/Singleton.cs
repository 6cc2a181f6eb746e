namespace Tamberlow.Core;

/// <summary>An object of which a running game has one, made when it is first asked for.</summary>
public abstract class Singleton<T> where T : Singleton<T>, new()
{
    static T? _instance;

    public static T GetInstance() => _instance ??= new T();
}
