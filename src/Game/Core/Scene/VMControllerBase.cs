namespace Tamberlow.Core;

/// <summary>The top object of a scene. It gives the back key to what lies in front.</summary>
public abstract class VMControllerBase : Component
{
    const string EndPopupPath = "Prefabs/Popup/SysPopup/EndMsgPopup.prefab";

    static VMControllerBase? _instance;

    SceneObject? _endPopup;

    public static VMControllerBase? GetInstance() => _instance.OrNull();

    /// <summary>The current controller if it is of this type.</summary>
    public static T? GetInstance<T>() where T : VMControllerBase => GetInstance() as T;

    /// <summary>Closes the front-most thing that takes the key, else asks whether to quit.</summary>
    public virtual void OnBackKeyEvent()
    {
        if (!BackableUIs().Exists(element => element.OnBack()))
            OpenEndPopup();
    }

    public void ForceCloseAllBackableUI() => BackableUIs().ForEach(element => element.OnBack());

    /// <summary>Closes the first such element and all in front of it; without one, nothing.</summary>
    public void ForceCloseUpto<T>()
    {
        var elements = BackableUIs();
        elements.Take(elements.FindIndex(element => element is T) + 1).ToList().ForEach(element => element.OnBack());
    }

    /// <summary>Closes all in front of the first such element; without one, nothing.</summary>
    public void ForceCloseUntil<T>()
    {
        var elements = BackableUIs();
        elements.Take(elements.FindIndex(element => element is T)).ToList().ForEach(element => element.OnBack());
    }

    public void OpenEndPopup()
    {
        var events = UIEventDispatcher.GetInstance();
        events.endPopOpened = _endPopup is null || !events.endPopOpened;
        _endPopup ??= Prefabs.Create(EndPopupPath, Object);
        _endPopup.SetActive(events.endPopOpened);
    }

    protected override void OnShown() => _instance = this;

    protected override void OnDestroyed()
    {
        if (_instance == this)
            _instance = null;
    }

    protected override void OnFrame()
    {
        if (Input.BackPressed)
            OnBackKeyEvent();
        if (Input.ConfirmPressed)
            MainButton.Press(Object);
    }

    /// <summary>What can be closed, the front-most first; of one depth, in the order of the scene.</summary>
    List<IBackableUI> BackableUIs() =>
        [.. Object.GetAllBelow<IBackableUI>().OrderBy(element => ((Component)element).Object.WorldPosition.Z)];
}
