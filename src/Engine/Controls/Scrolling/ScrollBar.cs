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

    public bool IsVertical = true;

    /// <summary>Whether the bar fades away while all content is in the window.</summary>
    public bool HidesWhenIdle = true;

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
        _grip = Along(FindPointer() - Thumb.Object.Position);
        if (MathF.Abs(_grip) * 2 <= Along(Thumb.Object.Scale))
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
        var room = Along(Track.Object.Scale) - Along(Thumb.Object.Scale);
        if (room <= 0)
            return;
        var way = (Along(FindPointer() - Track.Object.Position) - _grip) / room;
        Scroll(0.5f + (IsVertical ? -way : way));
    }

    float Along(Vector3 way) => IsVertical ? way.Y : way.X;

    Vector3 FindPointer() => Camera.Main is { } camera ? Object.ToLocal(camera.ToWorld(Pointing.At(Object))) : default;

    internal void Show(ScrollView view, float share, float length)
    {
        (View, _share, _length) = (view, share, Math.Clamp(length, 0, 1));
        if (Track is null || Thumb is null)
            return;
        Thumb.Object.SetActive(_length < 1 || !HidesWhenIdle);
        var (track, thumb) = (Track.Object, Thumb.Object);
        var room = IsVertical ? track.Scale.Y : track.Scale.X;
        var size = Math.Min(room, Math.Max(ShortestThumb, room * _length));
        var way = (room - size) * (0.5f - share);
        thumb.Scale = IsVertical ? thumb.Scale with { Y = size } : thumb.Scale with { X = size };
        thumb.Position = IsVertical ? thumb.Position with { Y = track.Position.Y + way } : thumb.Position with { X = track.Position.X - way };
    }

    void Scroll(float share)
    {
        if (View is not { IsDestroyed: false } view)
            return;
        view.Stop();
        view.ScrollTo(Math.Clamp(share, 0, 1), IsVertical);
        view.UpdateScrollBars();
    }
}
