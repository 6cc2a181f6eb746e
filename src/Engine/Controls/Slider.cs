using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>A bar that shows a share from 0 to 1; the player drags it where its object has a collider.</summary>
public class Slider : Control
{
    /// <summary>The part that grows with the value. A filled sprite is filled, any other widget gets its full size as a share.</summary>
    public Widget? Fill;

    /// <summary>The length of a stretched fill at the value 1; 0 takes the one that it has at first.</summary>
    public float FullSize;

    /// <summary>Moves along the bar with the value.</summary>
    public SceneObject? Thumb;

    /// <summary>How far the collider reaches beyond each end of the bar, where half of the thumb stands.</summary>
    public float Overhang;

    public bool IsVertical;

    /// <summary>Whether 0 is at the right or upper end.</summary>
    public bool IsInverted;

    /// <summary>How far the player can drag; code may set any value from 0 to 1.</summary>
    public float Lowest, Highest = 1;

    /// <summary>The number of steps between which the player's drag snaps; below 2 it moves freely.</summary>
    public int Steps;

    public Action<float>? Changed;

    float _value;

    public float Value
    {
        get => _value;
        set
        {
            var next = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
            if (next == _value)
                return;
            _value = next;
            Refresh();
            Changed?.Invoke(next);
        }
    }

    protected internal override bool TakesDrags => true;

    protected override void OnCreated() => Refresh();

    protected internal override void OnPress(bool down)
    {
        if (down)
            Follow();
    }

    protected internal override void OnDrag(Vector2 way) => Follow();

    /// <summary>Takes the value below the pointer.</summary>
    void Follow()
    {
        if (Object.Get<BoxCollider>() is not { } collider || Camera.Main is not { } camera)
            return;
        var point = Object.ToLocal(camera.ToWorld(Pointing.At(Object))) - collider.Center;
        var share = 0.5f + (IsVertical ? point.Y : point.X) / GetLength(collider);
        if (IsInverted)
            share = 1 - share;
        if (Steps > 1)
            share = MathF.Round(share * (Steps - 1)) / (Steps - 1);
        Value = Math.Clamp(share, Lowest, Math.Max(Lowest, Highest));
    }

    float GetLength(BoxCollider collider) => (IsVertical ? collider.Size.Y : collider.Size.X) - 2 * Overhang;

    /// <summary>Draws the bar anew, as after a change of its parts.</summary>
    public void Refresh()
    {
        if (Fill is Sprite { Kind: SpriteKind.Filled } sprite)
            sprite.FillAmount = _value;
        else if (Fill is not null)
            Stretch(Fill.Object);
        if (Thumb is not null && Object.Get<BoxCollider>() is { } collider)
            MoveThumb(Thumb, collider);
    }

    void Stretch(SceneObject fill)
    {
        if (FullSize == 0)
            FullSize = IsVertical ? fill.Scale.Y : fill.Scale.X;
        fill.Scale = IsVertical ? fill.Scale with { Y = FullSize * _value } : fill.Scale with { X = FullSize * _value };
    }

    void MoveThumb(SceneObject thumb, BoxCollider collider)
    {
        var way = (IsInverted ? 0.5f - _value : _value - 0.5f) * GetLength(collider);
        var end = collider.Center + (IsVertical ? new Vector3(0, way, 0) : new Vector3(way, 0, 0));
        var place = thumb.Parent!.ToLocal(Object.ToWorld(end));
        thumb.Position = IsVertical ? thumb.Position with { Y = place.Y } : thumb.Position with { X = place.X };
    }
}
