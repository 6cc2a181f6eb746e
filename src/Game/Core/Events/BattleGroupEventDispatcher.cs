namespace Tamberlow.Core;

/// <summary>Attacks and defences within one battle; each battle owns its own.</summary>
public sealed class BattleGroupEventDispatcher
{
    public delegate void NpcEventDelegate(VBattleNpc npc);
    public event NpcEventDelegate? NpcAtkEvent;
    public void NpcAtkAction(VBattleNpc npc) => NpcAtkEvent?.Invoke(npc);

    public event NpcEventDelegate? NpcDefenseEvent;
    public void NpcDefenseAction(VBattleNpc npc) => NpcDefenseEvent?.Invoke(npc);
}
