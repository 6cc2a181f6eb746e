using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>A bar that shows a share from 0 to 1; the player drags it where its object has a collider.</summary>
public class Slider : Control
{
    /// <summary>The part that grows with the value. A filled sprite is filled, any other widget gets its full size as a share.</summary>
    public Widget? Fill;

    /// <summary>Moves along the bar with the value.</summary>
    public SceneObject? Thumb;

    /// <summary>How far the collider reaches beyond each end of the bar, where half of the thumb stands.</summary>
    public float Overhang;

    /// <summary>How far the player can drag; code may set any value from 0 to 1.</summary>
    public float Lowest, Highest = 1;

    public Action<float>? Changed;

    /// <summary>The width of a stretched fill at the value 1, which it has at first.</summary>
    float _fullWidth;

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
        Value = Math.Clamp(0.5f + point.X / GetLength(collider), Lowest, Math.Max(Lowest, Highest));
    }

    float GetLength(BoxCollider collider) => collider.Size.X - 2 * Overhang;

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
        if (_fullWidth == 0)
            _fullWidth = fill.Scale.X;
        fill.Scale = fill.Scale with { X = _fullWidth * _value };
    }

    void MoveThumb(SceneObject thumb, BoxCollider collider)
    {
        var end = collider.Center + new Vector3((_value - 0.5f) * GetLength(collider), 0, 0);
        thumb.Position = thumb.Position with { X = thumb.Parent!.ToLocal(Object.ToWorld(end)).X };
    }
}
