namespace Tamberlow.Engine;

/// <summary>What the player saw when it was taken, all over the window: whatever comes next can grow out of it. Without a window it is nothing.</summary>
public sealed class LastView : Widget
{
    ViewTexture? _picture;

    internal override Rect Bounds => new(-0.5f, -0.5f, 1, 1);

    public void Take()
    {
        var picture = GameWindow.IsOpen ? new ViewTexture(Screen.Width, Screen.Height) : null; // may show the one before
        Forget();
        _picture = picture;
    }

    public void Forget()
    {
        _picture?.Forget();
        _picture = null;
        MarkChanged();
    }

    protected override void OnDestroyed() => Forget();

    /// <summary>Wherever its object stands, each of its pixels is where it was.</summary>
    internal override void Draw(QuadList quads, in Axes axes, float alpha)
    {
        if (_picture is not { Size: var size })
            return;
        var (width, height) = (Screen.Width, Screen.Height);
        quads.Add(_picture, new Tone(Color with { A = Color.A * alpha }), new(new(0, 0), new(0, 0)), new(new(width, 0), new(size.X, 0)),
            new(new(width, height), size), new(new(0, height), new(0, size.Y)));
    }
}
