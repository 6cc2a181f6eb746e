using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>The root of a tree of widgets: one of its units is one unit of the design area at any window size.</summary>
public class ScreenRoot : Component
{
    /// <summary>Where the design area stands in a window of another shape: (0, 0) is the lower left corner, (1, 1) the upper right one.</summary>
    public Vector2 Alignment = new(0.5f, 0.5f);

    protected override void OnCreated()
    {
        Object.Scale = new Vector3(Screen.RootScale);
        Screen.Resized += Fit;
        Fit();
    }

    protected override void OnDestroyed() => Screen.Resized -= Fit;

    /// <summary>Gives the interface camera the part of the screen that the design area fills.</summary>
    public virtual void Fit()
    {
        if (Camera.Main is { } camera)
            camera.Viewport = Screen.FitDesign(Alignment);
    }
}
