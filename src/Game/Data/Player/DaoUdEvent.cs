namespace Tamberlow.Data;

public sealed class DaoUdEvent
{
    public List<VoUdEventBase> Events = [];

    public void Reset() => Events.Clear();
    public void SetEvent(VoUdEventBase e) => Events.Merge(e, held => held.id == e.id, held => held.Set(e));
    public VoUdEventBase? GetEvent(int id) => Events.Find(e => e.id == id);
    public T? GetEvent<T>(int id) where T : VoUdEventBase => GetEvent(id) as T;

    public bool HasOnGoingEventOfType(int type)
    {
        var now = GameTime.GetTimeMillis(Clock.UtcNow);
        return Events.Exists(e => e.type == type && e.startTimeSec < now && now < e.resetTimeSec);
    }
}
