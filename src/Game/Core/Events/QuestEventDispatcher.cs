namespace Tamberlow.Core;

/// <summary>Quest progress.</summary>
public sealed class QuestEventDispatcher : Singleton<QuestEventDispatcher>
{
    public delegate void OnQuestUpdateDelegate();
    public event OnQuestUpdateDelegate? OnQuestUpdateEvent;
    public void OnQuestUpdateEventAction() => OnQuestUpdateEvent?.Invoke();
}
