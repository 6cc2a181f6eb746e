namespace Tamberlow.Engine;

/// <summary>Makes the layout group on its object as large as its content.</summary>
public class ContentFitter : Component
{
    /// <summary>Or only as high.</summary>
    public bool FitsWidth = true;

    protected override void OnEnabledChanged() => Layout.Forget(Object);
}
