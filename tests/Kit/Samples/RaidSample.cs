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

    VMultiBattle? _screen;

    public bool IsReady => _screen?.Battle.CurrentTurn >= Until || BattleResultPanel.IsOpen;

    protected override void OnFirstFrame()
    {
        _ = GameContent.Tables; // from them follows what a sensible player has built by some level
        StagedRaid.Prepare(Beast, Level, Players, Seed, Rings);
        _screen = Prefabs.Create<VMultiBattle>("Battle/BattleType/VMMultiBattlePlay", Object);
        _screen.Open(Enums.ScType.NPCMultyBattlePlay);
    }
}
