using System.Numerics;

namespace Tamberlow.UI;

/// <summary>Grows with the window, so that what is painted for the design area also fills a window of another shape.</summary>
public sealed class Backdrop : Component
{
    /// <summary>What it fills by itself; by default the size of its picture.</summary>
    public Vector2 Covers;

    Vector2 _reach;
    Vector3 _scale;

    protected override void OnCreated() => _scale = Object.Scale;

    protected override void OnFrame()
    {
        if (Camera.Main is not { } camera || camera.Reach == _reach)
            return;
        _reach = camera.Reach;
        var size = Covers == default ? Object.Get<WorldSprite>()?.Size ?? Vector2.Zero : Covers;
        var beside = new Vector2(2 * Math.Abs(Object.Position.X), 0); // it fills both sides, wherever its middle stands
        var share = (_reach / Tamberlow.Engine.Screen.RootScale + beside) / Vector2.Max(size, Vector2.One);
        Object.Scale = _scale * Math.Max(Math.Max(share.X, share.Y), 1);
    }
}
