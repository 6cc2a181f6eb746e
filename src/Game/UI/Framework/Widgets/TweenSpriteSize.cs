using System.Numerics;

namespace Tamberlow.UI;

/// <summary>Changes the size of a world sprite over a time.</summary>
public sealed class TweenSpriteSize : Tween
{
    public Vector2 from, to;

    /// <summary>By default the sprite on the same object.</summary>
    public WorldSprite? sprite;

    WorldSprite Target => sprite ??= Object.Get<WorldSprite>()!;

    public static TweenSpriteSize Begin(SceneObject target, float duration, Vector2 size)
    {
        var tween = Begin<TweenSpriteSize>(target, duration);
        tween.from = tween.Target.Size;
        tween.to = size;
        return tween;
    }

    protected override void Apply(float factor) => Target.Size = from * (1 - factor) + to * factor;
}
