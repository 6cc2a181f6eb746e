namespace Tamberlow.UI;

/// <summary>A hero's troop: a unit in a battle, or soldiers who stand about in a page.</summary>
public sealed partial class VBattleNpc : Component
{
    const string ATTACK = "ATTACK", DIE = "DIE";

    /// <summary>Holds the figures.</summary>
    public SceneObject TroopSet = null!;

    /// <summary>What the rules know of the unit; none outside of battle.</summary>
    public BattleUnit? Unit { get; private set; }

    public bool IsEnemy => Unit?.IsEnemy == true;
}
