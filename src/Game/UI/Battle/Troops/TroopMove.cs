using System.Numerics;

namespace Tamberlow.UI;

/// <summary>
/// Takes the men of a troop out of their places and back, nobody quite together with the next. Who falls on the way lies where he
/// fell.
/// </summary>
public sealed class TroopMove : Tween
{
    /// <summary>The last man to move is so much later than the first.</summary>
    const float Uneven = 0.05f;

    /// <summary>An object, for the code of a list of structures would be compiled in the midst of the first battle.</summary>
    sealed record Man(SceneObject Figure, Vector3 Place, float Lag);

    Man[] _men = [];
    Func<float, float, Vector2> _way = (_, _) => default;

    /// <summary>Crouches, gathers speed, carries its weight into the enemy, and springs back.</summary>
    /// <param name="hop">how high the men leap on their way; engines and elephants do not</param>
    /// <param name="blow">the seconds after which their weapons come down</param>
    public static TroopMove Charge(VBattleNpc troop, Vector2 way, float hop, float blow, float pace)
    {
        const float Crouch = 0.05f, Gather = 1.8f, Push = 0.03f, Follow = 0.1f, Return = 0.45f;
        var whole = blow + Follow + Return;
        return Begin(troop, whole / pace, (share, lag) =>
        {
            var time = share * whole;
            if (time < blow)
            {
                var forward = Math.Max(0, (time - lag) / (blow - lag));
                return way * (MathF.Pow(forward, Gather) - Crouch * Arch(forward * 2.5f)) + new Vector2(0, hop * Arch((forward - 0.25f) / 0.75f));
            }
            var pushed = way * (1 + Push * MathF.Sqrt(Math.Min((time - blow) / Follow, 1)));
            var back = Math.Clamp((time - blow - Follow - lag) / (Return - Uneven), 0, 1);
            return pushed * (1 - back * back * (3 - 2 * back)) + new Vector2(0, hop / 2 * Arch(back));
        });
    }

    /// <summary>Gives way to a blow, and regains its ground.</summary>
    public static void Yield(VBattleNpc troop, Vector2 way, float pace)
    {
        const float Time = 0.5f, Struck = 0.14f;
        if (troop.TroopSet.Get<TroopMove>() is not { IsPlaying: true })
            Begin(troop, Time / pace, (share, lag) => way * (share < Struck
                ? MathF.Sqrt(share / Struck) * (1 - 4 * lag)
                : (1 - 4 * lag) * MathF.Pow(Math.Clamp(1 - (share - Struck) / (1 - Struck), 0, 1), 2)));
    }

    static TroopMove Begin(VBattleNpc troop, float duration, Func<float, float, Vector2> way)
    {
        var move = Begin<TroopMove>(troop.TroopSet, duration);
        move.Curve = Curve.Linear;
        if (move._men.Length == 0)
            move._men = [.. troop.units.Select((man, i) => new Man(man.Object, man.Object.Position, Uneven * (i * 4 % 9) / 8))];
        move._way = way;
        return move;
    }

    protected override void Apply(float factor)
    {
        var scale = Object.Scale;
        foreach (var (figure, place, lag) in _men)
        {
            if (figure.Parent != Object)
                continue;
            var way = factor < 1 ? _way(factor, lag) : default;
            figure.Position = place + new Vector3(way.X / scale.X, way.Y / scale.Y, 0);
        }
    }

    static float Arch(float share) => share is > 0 and < 1 ? MathF.Sin(share * MathF.PI) : 0;
}
