namespace Tamberlow.UI;

/// <summary>Announces an event. A press does what the click action beside it says.</summary>
public abstract class EventBase : Component
{
    protected bool isAvailable { get; private set; }

    public VoUdEventBanner? targetEvent { get; set; }

    public virtual void SetEvent(VoUdEventBanner eventBanner)
    {
        targetEvent = eventBanner;
        CheckAvailablity(UserDataManager.GetInstance().Player.GetLevel());
    }

    public void CheckAvailablity(int level)
    {
        isAvailable = targetEvent?.IsAvailable(level) == true;
        OnAvailablityUpdate();
    }

    protected virtual void OnAvailablityUpdate() { }

    protected virtual void OnClickInternal(SceneObject go) => Object.Get<OnEventObjectClickBase>()?.OnClickEvent(go);

    protected override void OnCreated()
    {
        Object.OnClick(OnClickInternal);
        this.Hear(NetworkEventDispatcher.GetInstance().UpdateUserLevelEvent, CheckAvailablity);
    }
}
