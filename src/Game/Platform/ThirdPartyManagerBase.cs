namespace Tamberlow.Platform;

/// <summary>The one keeper of an outside service, which outlives scenes.</summary>
public abstract class ThirdPartyManagerBase<T> : Component where T : ThirdPartyManagerBase<T>, new()
{
    static T? _instance;

    public static T Instance => _instance.OrNull() ?? (_instance = new SceneObject("ThridPartyManagers") { SurvivesScenes = true }.Add<T>());

    /// <summary>The service is ready to be used.</summary>
    public bool bInitialized { get; protected set; }

    /// <summary>Starts the service; once it runs, there is nothing left to do but to say so.</summary>
    public virtual void Initialize(Action? onSuccess, Action? onFail)
    {
        if (bInitialized)
            onSuccess?.Invoke();
        else
            StartService(onSuccess, onFail);
    }

    protected abstract void StartService(Action? onSuccess, Action? onFail);
}
