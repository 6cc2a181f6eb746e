namespace Tamberlow.Core;

/// <summary>Quest progress.</summary>
public sealed class QuestEventDispatcher : Singleton<QuestEventDispatcher>
{
    public delegate void OnQuestUpdateDelegate();
    public News<OnQuestUpdateDelegate> OnQuestUpdateEvent { get; } = new();
    public void OnQuestUpdateEventAction() => OnQuestUpdateEvent.Listeners?.Invoke();
}
