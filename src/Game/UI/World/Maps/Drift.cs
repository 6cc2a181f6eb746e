namespace Tamberlow.UI;

/// <summary>What is always on its way rests behind windows, for which all would else be drawn anew.</summary>
public sealed class Drift : Component
{
    protected override void OnFrame() => Object.Get<TweenPosition>()!.Enabled = !ShownPopups.AreWindowsOpen;
}
