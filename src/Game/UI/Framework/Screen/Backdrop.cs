using System.Numerics;

namespace Tamberlow.UI;

/// <summary>Grows with the window, so that what is painted for the design area also fills a window of another shape.</summary>
public sealed class Backdrop : Component
{
    /// <summary>What it fills by itself; by default the size of its picture.</summary>
    public Vector2 Covers;

    /// <summary>How high above its middle the line lies that keeps its place, such as the far edge of the ground on which somebody stands.</summary>
    public float Keeps;

    Vector2 _reach;
    Vector3 _place, _scale;

    protected override void OnCreated()
    {
        _place = Object.Position;
        _scale = Object.Scale;
    }

    protected override void OnFrame()
    {
        if (Camera.Main is not { } camera || camera.Reach == _reach)
            return;
        _reach = camera.Reach;
        var size = Covers == default ? Object.Get<WorldSprite>()?.Size ?? Vector2.Zero : Covers;
        var beside = new Vector2(2 * Math.Abs(Object.Position.X), 0); // it fills both sides, wherever its middle stands
        var view = _reach / Tamberlow.Engine.Screen.RootScale;
        var share = (view + beside) / Vector2.Max(size, Vector2.One);
        var growth = Math.Max(Math.Max(share.X, share.Y), 1);
        var spare = Math.Max(size.Y * growth - view.Y, 0) / 2;
        Object.Scale = _scale * new Vector3(growth, growth, 1);
        if (Keeps != 0)
            Object.Position = _place + new Vector3(0, Math.Clamp(Keeps * (1 - growth), -spare, spare), 0);
    }
}
