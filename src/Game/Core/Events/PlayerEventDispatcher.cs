namespace Tamberlow.Core;

/// <summary>The player's fame.</summary>
public sealed class PlayerEventDispatcher : Singleton<PlayerEventDispatcher>
{
    /// <summary>Raised at every setting, also of an equal value.</summary>
    public delegate void FameUpdatedDelegate(int oldFame, int newFame);
    public News<FameUpdatedDelegate> FameUpdatedEvent { get; } = new();
    public void FameUpdatedAction(int oldFame, int newFame) => FameUpdatedEvent.Listeners?.Invoke(oldFame, newFame);
}
