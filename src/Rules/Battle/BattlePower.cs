namespace Tamberlow.Data;

/// <summary>What a unit is worth in one kind of damage.</summary>
public readonly record struct BattlePower(float AttackDamage, float DefenceDamage, float AttackFactor, float DefenceFactor);
