namespace Tamberlow.Data;

/// <summary>A status effect that skills put on units.</summary>
public sealed partial class VoGdSkillAddEffect
{
    public string Name = "";
    public int idx;
    public float Factor;
    /// <summary>Flags of <c>Enums.EffectStackType</c>, one <c>Enums.EffectType</c>, a bit per damage kind, flags of <c>Enums.EffectVisibility</c>.</summary>
    public int StackType, MaxStack, EffectType, TargetDamageType, Priority, Visibility;

    public bool TargetDamageTypeMaching(int targetDamageType) =>
        targetDamageType == 0 || (TargetDamageType & (1 << (targetDamageType - 1))) != 0;
}
