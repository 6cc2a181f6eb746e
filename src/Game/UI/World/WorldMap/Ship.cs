using System.Numerics;

namespace Tamberlow.UI;

/// <summary>A ship between two harbours.</summary>
public sealed class Ship : Traveller
{
    public WorldSprite _sprite = null!;

    protected override void Face(Vector2 way) => _sprite.FlipX = way.X > 0;
}
