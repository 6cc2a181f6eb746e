using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>Shows which part of a scroll view's content is in its window; dragging it moves the content.</summary>
public class ScrollBar : Control
{
    const float ShortestThumb = 48;

    public Widget? Track, Thumb;

    public bool IsVertical = true;

    /// <summary>Whether the bar fades away while all content is in the window.</summary>
    public bool HidesWhenIdle = true;

    ScrollView? _view;
    float _share, _length;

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

    protected internal override void OnDrag(Vector2 way)
    {
        if (Track is null || _length >= 1)
            return;
        var room = (IsVertical ? Track.Object.Scale.Y : Track.Object.Scale.X) * (1 - _length);
        if (room > 0)
            Scroll(_share + (IsVertical ? -way.Y : way.X) / room);
    }

    internal void Show(ScrollView view, float share, float length)
    {
        (_view, _share, _length) = (view, share, Math.Clamp(length, 0, 1));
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
        if (_view is not { IsDestroyed: false } view)
            return;
        view.Stop();
        view.ScrollTo(Math.Clamp(share, 0, 1), IsVertical);
        view.UpdateScrollBars();
    }
}
