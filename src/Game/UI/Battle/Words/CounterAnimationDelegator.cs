/*
 * Holds the callbacks that CounterAnimator sets for a word before it pops up, and runs each when
 * the matching event method is called.
 */
namespace Tamberlow.UI;

/// <summary>Passes on what happens to a word over the field. Each callback is called once.</summary>
public sealed class CounterAnimationDelegator : Component
{
    public Action? _onPopStart, _onPopEnd, _onMoveStart, _onMoveEnd, _onFadeStart, _onFadeEnd;

    public void OnPopStartEvent() => Call(ref _onPopStart);
    public void OnPopEndEvent() => Call(ref _onPopEnd);
    public void OnMoveStartEvent() => Call(ref _onMoveStart);
    public void OnMoveEndEvent() => Call(ref _onMoveEnd);
    public void OnFadeStartEvent() => Call(ref _onFadeStart);
    public void OnFadeEndEvent() => Call(ref _onFadeEnd);

    public void Forget() => _onPopStart = _onPopEnd = _onMoveStart = _onMoveEnd = _onFadeStart = _onFadeEnd = null;

    static void Call(ref Action? callback)
    {
        var called = callback;
        // Emptied before the call, so that a callback may set the same field anew without losing
        // it.
        callback = null;
        called?.Invoke();
    }
}
