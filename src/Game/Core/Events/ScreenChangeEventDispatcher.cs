namespace Tamberlow.Core;

/// <summary>Screen changes by index.</summary>
public sealed class ScreenChangeEventDispatcher : Singleton<ScreenChangeEventDispatcher>
{
    public delegate void ScreenChangeEventDelegate(int idx);
    public News<ScreenChangeEventDelegate> ScreenChangeEvent { get; } = new();
    public void ScreenChangeAction(int idx) => ScreenChangeEvent.Listeners?.Invoke(idx);
}
