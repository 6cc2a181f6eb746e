using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>
/// Shows which part of a scroll view's content is in its window; dragging the thumb moves the content, and a press beside it
/// brings it there.
/// </summary>
public class ScrollBar : Control
{
    const float ShortestThumb = 48;

    public Widget? Track, Thumb;

    float _share, _length;

    /// <summary>Where the thumb is held, counted from its middle.</summary>
    float _grip;

    /// <summary>What it scrolls.</summary>
    internal ScrollView? View { get; private set; }

    /// <summary>The content's place: 0 at its start, 1 at its end.</summary>
    public float Value
    {
        get => _share;
        set => Scroll(value);
    }

    /// <summary>The transparency of the whole bar.</summary>
    public float Alpha
    {
        get => Thumb?.Alpha ?? 0;
        set
        {
            if (Track is not null)
                Track.Alpha = value;
            if (Thumb is not null)
                Thumb.Alpha = value;
        }
    }

    protected internal override bool TakesDrags => true;

    protected internal override void OnPress(bool down)
    {
        if (!down || Thumb is null)
            return;
        _grip = FindPointer() - Thumb.Object.Position.Y;
        if (MathF.Abs(_grip) * 2 <= Thumb.Object.Scale.Y)
            return;
        _grip = 0;
        Follow();
    }

    protected internal override void OnDrag(Vector2 way) => Follow();

    /// <summary>Keeps the thumb below the pointer.</summary>
    void Follow()
    {
        if (Track is null || Thumb is null || _length >= 1)
            return;
        var room = Track.Object.Scale.Y - Thumb.Object.Scale.Y;
        if (room > 0)
            Scroll(0.5f - (FindPointer() - Track.Object.Position.Y - _grip) / room);
    }

    float FindPointer() => Camera.Main is { } camera ? Object.ToLocal(camera.ToWorld(Pointing.At(Object))).Y : 0;

    internal void Show(ScrollView view, float share, float length)
    {
        View = view;
        _share = share;
        _length = Math.Clamp(length, 0, 1);
        if (Track is null || Thumb is null)
            return;
        var track = Track.Object;
        var thumb = Thumb.Object;
        thumb.SetActive(_length < 1);
        var size = Math.Min(track.Scale.Y, Math.Max(ShortestThumb, track.Scale.Y * _length));
        thumb.Scale = thumb.Scale with { Y = size };
        thumb.Position = thumb.Position with { Y = track.Position.Y + (track.Scale.Y - size) * (0.5f - share) };
    }

    void Scroll(float share)
    {
        if (View is not { IsDestroyed: false } view)
            return;
        view.Stop();
        view.ScrollTo(Math.Clamp(share, 0, 1));
        view.UpdateScrollBars();
    }
}
