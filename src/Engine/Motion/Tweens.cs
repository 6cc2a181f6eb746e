/*
 * Eases one property of a scene object between From and To: the base class advances the time and
 * calls Apply with a factor, which each tween here turns into a value. The static Begin methods
 * reuse or add the tween and restart it, then take From from the object's present state and To
 * from the caller. That order works because the restart clears Delay first and so applies nothing
 * before both ends are set.
 */
using System.Numerics;

namespace Tamberlow.Engine;

public class TweenPosition : Tween
{
    public Vector3 From, To;

    public static TweenPosition Begin(SceneObject target, float duration, Vector3 to)
    {
        var tween = Begin<TweenPosition>(target, duration);
        tween.From = target.Position;
        tween.To = to;
        return tween;
    }

    protected override void Apply(float factor) => Object.Position = From + (To - From) * factor;
}

public class TweenScale : Tween
{
    public Vector3 From = Vector3.One, To = Vector3.One;

    public static TweenScale Begin(SceneObject target, float duration, Vector3 to)
    {
        var tween = Begin<TweenScale>(target, duration);
        tween.From = target.Scale;
        tween.To = to;
        return tween;
    }

    protected override void Apply(float factor) => Object.Scale = From + (To - From) * factor;
}

/// <summary>Turns through all degrees between its angles, also through many turns.</summary>
public class TweenRotation : Tween
{
    public Vector3 From, To;

    public static TweenRotation Begin(SceneObject target, float duration, Vector3 to)
    {
        var tween = Begin<TweenRotation>(target, duration);
        // Angles read as 0 to 360 and are blended as plain numbers, so the shorter way is not
        // sought: from 350 to 10 it turns back through 180, while a goal of 370 goes 20 degrees
        // forward.
        tween.From = target.Angles;
        tween.To = to;
        return tween;
    }

    protected override void Apply(float factor) => Object.Angles = From + (To - From) * factor;
}

/// <summary>Changes the colour of the widget or world sprite on its object.</summary>
public class TweenColor : Tween
{
    public Color From = Color.White, To = Color.White;

    public static TweenColor Begin(SceneObject target, float duration, Color to)
    {
        var tween = Begin<TweenColor>(target, duration);
        tween.From = Tint.Of(target);
        tween.To = to;
        return tween;
    }

    protected override void Apply(float factor) => Tint.Set(Object, Color.Lerp(From, To, factor));
}

/// <summary>Changes only the transparency, of the widget or world sprite on its object.</summary>
public class TweenAlpha : Tween
{
    public float From = 1, To = 1;

    public static TweenAlpha Begin(SceneObject target, float duration, float to)
    {
        var tween = Begin<TweenAlpha>(target, duration);
        tween.From = Tint.Of(target).A;
        tween.To = to;
        return tween;
    }

    /// <summary>
    /// Reads the present colour at every step, so that red, green and blue set meanwhile by others
    /// are kept.
    /// </summary>
    protected override void Apply(float factor) => Tint.Set(Object, Tint.Of(Object) with { A = From + (To - From) * factor });
}

/// <summary>The colour of whatever an object shows; a panel has only a transparency.</summary>
static class Tint
{
    /// <summary>
    /// The lookups must keep the same order as in Set, or a tween would start from one component's
    /// colour and change another's.
    /// </summary>
    public static Color Of(SceneObject target) =>
        target.Get<Widget>() is { } widget ? widget.Color
        : target.Get<WorldSprite>() is { } sprite ? sprite.Color
        : new Color(1, 1, 1, target.Get<Panel>()?.Alpha ?? 1);

    public static void Set(SceneObject target, Color color)
    {
        if (target.Get<Widget>() is { } widget)
            widget.Color = color;
        else if (target.Get<WorldSprite>() is { } sprite)
            sprite.Color = color;
        else if (target.Get<Panel>() is { } panel)
            panel.Alpha = color.A;
    }
}
