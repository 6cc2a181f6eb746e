namespace Tamberlow.Core;

/// <summary>Screen changes by index.</summary>
public sealed class ScreenChangeEventDispatcher : Singleton<ScreenChangeEventDispatcher>
{
    public delegate void ScreenChangeEventDelegate(int idx);
    public event ScreenChangeEventDelegate? ScreenChangeEvent;
    public void ScreenChangeAction(int idx) => ScreenChangeEvent?.Invoke(idx);
}
