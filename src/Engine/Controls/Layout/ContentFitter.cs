namespace Tamberlow.Engine;

/// <summary>Makes the layout group on its object as large as its content.</summary>
public class ContentFitter : Component
{
    public bool FitsWidth = true, FitsHeight = true;

    protected override void OnEnabledChanged() => Layout.Forget(Object);
}
