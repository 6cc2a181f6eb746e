namespace Tamberlow.UI;

public partial class NPCUnitNode
{
    /// <summary>Whom a node of the stage map leads to: an army or a boss.</summary>
    public sealed record NPCUnitNodeData(VoUdBattleInfo? UserArmyInfo, VoGdBattleArmy? GameArmyInfo, VoGdBattleBoss? GameBattleBoss);
}
