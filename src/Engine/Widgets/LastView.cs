using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>What the player saw when it was taken, all over the window: whatever comes next can grow out of it. Without a window it is nothing.</summary>
public sealed class LastView : Widget
{
    /// <summary>The second is for a view in which the first is still seen. They are kept: room for them takes longer than drawing.</summary>
    ViewTexture? _picture, _other;

    internal override Rect Bounds => new(-0.5f, -0.5f, 1, 1);

    /// <summary>Makes room for both, while the player waits anyway.</summary>
    public void Prepare()
    {
        Take();
        (_picture, _other) = (_other, _picture);
        Take();
    }

    public void Take()
    {
        if (!GameWindow.IsOpen)
            return;
        if (Object.ActiveInHierarchy)
            (_picture, _other) = (_other, _picture);
        var size = new Vector2(Screen.Width, Screen.Height);
        if (_picture?.Size != size)
        {
            _picture?.Forget();
            _picture = new(size);
        }
        GameWindow.Renderer.Keep(_picture);
        MarkChanged();
    }

    protected override void OnDestroyed()
    {
        _picture?.Forget();
        _other?.Forget();
    }

    /// <summary>Wherever its object stands, each of its pixels is where it was.</summary>
    internal override void Draw(QuadList quads, in Axes axes, float alpha)
    {
        if (_picture is not { Size: var size })
            return;
        var width = Screen.Width;
        var height = Screen.Height;
        quads.Add(_picture, new Tone(Color with { A = Color.A * alpha }), new(new(0, 0), new(0, 0)), new(new(width, 0), new(size.X, 0)),
            new(new(width, height), size), new(new(0, height), new(0, size.Y)));
    }
}
