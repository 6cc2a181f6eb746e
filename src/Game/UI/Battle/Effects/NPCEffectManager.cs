using System.Numerics;

namespace Tamberlow.UI;

public enum FxSetMode
{
    Random = 0,
    ChooseOnePerAttack = 1,
    Ordered = 2,
}

/// <summary>A soldier's own variants of an effect.</summary>
public sealed class EffectSet
{
    public string SetName = "";
    public FxSetMode mode = FxSetMode.ChooseOnePerAttack;
    public Template[] fxs = [];

    int selectedFx;

    public void SetFx() => selectedFx = mode == FxSetMode.Ordered ? 0 : Random.Shared.Next(fxs.Length);

    public Template GetFx()
    {
        var fx = fxs[selectedFx];
        if (mode == FxSetMode.Ordered)
            selectedFx = (selectedFx + 1) % fxs.Length;
        else if (mode == FxSetMode.Random)
            SetFx();
        return fx;
    }
}

/// <summary>The name of the three sounds of a weapon: the blow, the hit and the missile.</summary>
public sealed class SoundEffectSet
{
    public string SetName = "";
}

/// <summary>What a kind of soldier sounds like, and its own variants of effects.</summary>
public sealed class NPCEffectManager : Component
{
    /// <summary>Effects stand so much nearer than what they are shown on.</summary>
    const float Nearer = 4;

    public SoundEffectSet _soundEffectSet = new();
    public EffectSet[] EffectSets = [];

    /// <summary>The last skill came from the right: its effects are mirrored.</summary>
    static bool castedFromEnemy;

    public bool HasEffectSets => EffectSets.Length > 0;

    /// <summary>Chooses the variants for a skill that is used now, and has its lights decoded until they shine.</summary>
    public static void SetEffect(VoGdSkillEffect skillEffect, VBattleNpc npc)
    {
        castedFromEnemy = npc.IsEnemy;
        foreach (var effect in skillEffect.Effects)
        {
            effect.foundFxSet = npc.nem is { } own && effect.unitFxSet.Length > 0
                ? Array.Find(own.EffectSets, set => set.SetName == effect.unitFxSet && set.fxs.Length > 0) : null;
            effect.foundFxSet?.SetFx();
            if (effect.fx?.ValueOf(nameof(SpriteAnimation.Frames)) is string light)
                Assets.Prepare($"atlas/Battle/{light}_00");
        }
    }

    public static IEnumerator<IWait?> SpawnEffect(VoGdSkillEffect.VoGdEffect effect, SceneObject target)
    {
        if (effect.delay > 0)
            yield return Wait.Seconds(effect.delay);
        if (target.IsDestroyed)
            yield break;
        var parent = effect.targetPath.Length > 0 ? target.Find(effect.targetPath) ?? target : target;
        var depth = effect.targetPath.Length > 0 ? parent.WorldPosition.Z : target.Get<VBattleNpc>()?.MinTroopSetZ ?? target.WorldPosition.Z;
        if (effect.fx is { } fx)
            Place(fx, effect, parent, depth);
        if (effect.foundFxSet is { } variants)
            Place(variants.GetFx(), effect, parent, depth);
    }

    /// <summary>Feet or a fall stir up the ground.</summary>
    public static void Stir(SceneObject ground, Vector3 place, float size)
    {
        const float Settles = 0.6f;
        var dust = Prefabs.Create("Prefabs/Effects/Dust", ground);
        dust.Position = place;
        dust.Scale = new(size, size, 1);
        dust.Destroy(Settles);
    }

    static void Place(Template fx, VoGdSkillEffect.VoGdEffect effect, SceneObject parent, float depth)
    {
        var shown = fx.Instantiate(parent);
        var size = effect.useTargetScale ? new Vector2(shown.Scale.X, shown.Scale.Y) * effect.scale : new Vector2(effect.scale);
        shown.Position = effect.offset with { X = -effect.offset.X };
        shown.WorldPosition = shown.WorldPosition with { Z = depth };
        shown.Position -= Vector3.UnitZ * Nearer;
        shown.Scale = new(castedFromEnemy ? -size.X : size.X, size.Y, 1);
        shown.Angles = effect.useTargetRotation ? default : effect.rotation;
        shown.SetActive(true);
        shown.Destroy(effect.duration);
    }
}
