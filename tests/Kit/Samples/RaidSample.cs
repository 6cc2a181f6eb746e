using Tamberlow.Core;
using Tamberlow.Data;
using Tamberlow.Engine;
using Tamberlow.Tables;
using Tamberlow.UI;

namespace Tamberlow.Kit;

/// <summary>Fights a raid up to a turn, or to its end.</summary>
public sealed class RaidSample : Component, ISample
{
    /// <summary>The beast, the players and their level, where chance begins, the rings, and the turn to wait for.</summary>
    public int Beast = 1, Players = 5, Level = 12, Seed, Rings, Until = 3;

    /// <summary>Half of the players are another guild, which holds a harbour.</summary>
    public bool IsWar;

    VMultiBattle? _screen;

    public bool IsReady => _screen?.Battle.CurrentTurn >= Until || BattleResultPanel.IsOpen;

    protected override void OnFirstFrame()
    {
        _ = GameContent.Tables; // from them follows what a sensible player has built by some level
        StagedRaid.Prepare(Beast, Level, Players, Seed, Rings);
        if (IsWar)
            StagedRaid.Divide();
        _screen = Prefabs.Create<VMultiBattle>("Battle/BattleType/VMMultiBattlePlay", Object);
        _screen.Open(IsWar ? Enums.ScType.HarborBattleStart : Enums.ScType.NPCMultyBattlePlay);
    }
}
