using System.Numerics;

namespace Tamberlow.UI;

/// <summary>Keeps a frame as large as the text on it.</summary>
public sealed class TextFrame : Component
{
    public Label Text = null!;
    public Sprite Frame = null!;

    /// <summary>The free room around the text, both sides together.</summary>
    public Vector2 Room;
    public float MinWidth;

    protected override void OnShown() => Fit();

    protected override void OnLateFrame() => Fit();

    void Fit()
    {
        var size = new Vector2(Math.Max(MinWidth, Text.Width() + Room.X), Text.Object.Scale.Y + Room.Y);
        Frame.Object.Scale = new Vector3(size, 1);
        Frame.Object.MoveTo(Text.Object.Position.X + (0.5f - Text.Pivot.Share()) * Text.Width());
    }
}
