namespace Tamberlow.Data;

/// <summary>A status effect that skills put on units.</summary>
public sealed class VoGdSkillAddEffect
{
    public string Name = "";
    public int idx;
    public float Factor;
    /// <summary>Flags of <c>EffectStackType</c>, one <c>EffectType</c>, a bit per damage kind, flags of <c>EffectVisibility</c>.</summary>
    public int StackType, MaxStack, EffectType, TargetDamageType, Priority, Visibility;

    public bool IsStackType(EffectStackType type) => (StackType & (int)type) == (int)type;
    public bool IsEffectType(EffectType type) => EffectType == (int)type;
    public bool IsInvisible(EffectVisibility checker) => (Visibility & (int)checker) == (int)checker;
    public bool TargetDamageTypeMaching(int targetDamageType) =>
        targetDamageType == 0 || (TargetDamageType & (1 << (targetDamageType - 1))) != 0;
}
