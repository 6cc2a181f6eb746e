namespace Tamberlow.Core;

/// <summary>Attacks and defences within one battle; each battle owns its own.</summary>
public sealed class BattleGroupEventDispatcher
{
    public delegate void NpcEventDelegate(VBattleNpc npc);
    public News<NpcEventDelegate> NpcAtkEvent { get; } = new();
    public void NpcAtkAction(VBattleNpc npc) => NpcAtkEvent.Listeners?.Invoke(npc);

    public News<NpcEventDelegate> NpcDefenseEvent { get; } = new();
    public void NpcDefenseAction(VBattleNpc npc) => NpcDefenseEvent.Listeners?.Invoke(npc);
}
