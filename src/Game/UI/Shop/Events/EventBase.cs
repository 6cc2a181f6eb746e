namespace Tamberlow.UI;

/// <summary>
/// Announces an event. A press does what the click action beside it says or, while the event is not open to the player, tells
/// what is missing.
/// </summary>
public abstract class EventBase : Component
{
    protected bool isAvailable { get; private set; }

    public VoUdEventBanner? targetEvent { get; set; }

    static int Level => User.Player.GetLevel();

    public virtual void SetEvent(VoUdEventBanner eventBanner)
    {
        targetEvent = eventBanner;
        CheckAvailablity(Level);
    }

    public void CheckAvailablity(int level)
    {
        isAvailable = targetEvent?.IsAvailable(level) == true;
        OnAvailablityUpdate();
    }

    protected virtual void OnAvailablityUpdate() { }

    void OnClickInternal(SceneObject go)
    {
        CheckAvailablity(Level); // it may have begun since
        if (isAvailable || targetEvent is null)
        {
            Object.Get<OnEventObjectClickBase>()?.OnClickEvent(go);
            return;
        }
        SimpleDescPopup.Tell(Object, Explain());
    }

    /// <summary>What it is called, and what keeps the player from it.</summary>
    string Explain()
    {
        var lines = new List<string>();
        if (Tables.GetSeasonEvent(targetEvent!.eventId) is { } season)
            lines.Add(L10N.GetLang(season.Name));
        if (targetEvent.startTime > Clock.UtcNow)
            lines.AddRange([targetEvent.GetEventTimeLeftString(), targetEvent.GetEventPeriod()]);
        if (Level < targetEvent.startLevel)
            lines.Add(CommonUtil.ConvTagMsg(L10N.GetLang("UI_STAGEGROUP_HARDMODE_REQUIREMENT_LEVEL"), targetEvent.startLevel));
        return string.Join('\n', lines);
    }

    protected override void OnCreated()
    {
        Object.OnClick(OnClickInternal);
        Object.OnPress((go, begins) => SimpleDescPopup.Press(go, begins, targetEvent is null ? "" : Explain()));
        this.Hear(NetworkEventDispatcher.GetInstance().UpdateUserLevelEvent, CheckAvailablity);
    }
}
