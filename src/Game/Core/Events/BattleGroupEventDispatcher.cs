namespace Tamberlow.Core;

/// <summary>Attacks and defences within one battle; each battle owns its own.</summary>
public sealed partial class BattleGroupEventDispatcher
{
    public News<NpcEventDelegate> NpcDefenseEvent { get; } = new();
    public void NpcDefenseAction(VBattleNpc npc) => NpcDefenseEvent.Listeners?.Invoke(npc);
}
