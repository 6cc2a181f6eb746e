namespace Tamberlow.UI;

/// <summary>Marks objects that only designers need: they are gone when the game runs.</summary>
public sealed class UnitCreateManager : Component
{
    protected override void OnFirstFrame()
    {
        Object.Destroy();
        Enabled = false;
    }
}
