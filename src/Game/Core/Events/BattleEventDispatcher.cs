namespace Tamberlow.Core;

/// <summary>Stages, battle results and the fame ranking.</summary>
public sealed class BattleEventDispatcher : Singleton<BattleEventDispatcher>
{
    public delegate void BattleMapOpenEventDelegate(int idx);
    public event BattleMapOpenEventDelegate? BattleMapOpenEvent;
    public void BattleMapOpenAction(int idx) => BattleMapOpenEvent?.Invoke(idx);

    public delegate void BattleNpcSelectEventDelegate(NPCUnitNode.NPCUnitNodeData data);
    public event BattleNpcSelectEventDelegate? BattleNpcSelectEvent;
    public void BattleNpcSelectAction(NPCUnitNode.NPCUnitNodeData data) => BattleNpcSelectEvent?.Invoke(data);

    public delegate void SingleBattlePlayEventDelegate();
    public event SingleBattlePlayEventDelegate? SingleBattlePlayEvent;
    public void SingleBattlePlayAction() => SingleBattlePlayEvent?.Invoke();

    public delegate void OpenBattleMapMovePopDelegate();
    public event OpenBattleMapMovePopDelegate? OpenBattleMapMoveEvent;
    public void OpenBattleMapMoveAction() => OpenBattleMapMoveEvent?.Invoke();

    public delegate void CloseBattleMapMovePopDelegate();
    public event CloseBattleMapMovePopDelegate? CloseBattleMapMoveEvent;
    public void ClosenBattleMapMoveAction() => CloseBattleMapMoveEvent?.Invoke();

    /// <summary><c>iswin</c> is the result code (6 to 10 are victories), the others are hit points left.</summary>
    public delegate void ScBattleResultDelegate(int iswin, int attHp, int defHp);
    public event ScBattleResultDelegate? ScBattleResultEvent;
    public void ScBattleResultAction(int iswin, int attHp, int defHp) => ScBattleResultEvent?.Invoke(iswin, attHp, defHp);

    public delegate void BattleGroupResultDelegate(int rType);
    public event BattleGroupResultDelegate? BattleGroupResultEvent;
    public void ScBattleGroupResultAction(int rType) => BattleGroupResultEvent?.Invoke(rType);

    public delegate void ScConfederationBattleStartDelegate();
    public event ScConfederationBattleStartDelegate? ScConfederationBattleStartEvent;
    public void ScConfederationBattleStartAction() => ScConfederationBattleStartEvent?.Invoke();

    public delegate void HBattleTestEventDelegate();
    public event HBattleTestEventDelegate? HBattleTestEvent;
    public void HBattleTestAction() => HBattleTestEvent?.Invoke();

    public delegate void OnShowFameRankingDelegate(int ecountrytypeid, int fp);
    public event OnShowFameRankingDelegate? OnShowFameRankingEvent;
    public void OnShowFameRankingAction(int ecountrytypeid, int fp) => OnShowFameRankingEvent?.Invoke(ecountrytypeid, fp);

    public delegate void OnShowFameRequitalDelegate();
    public event OnShowFameRequitalDelegate? OnShowFameRequitalEvent;
    public void OnShowFameRequitalAction() => OnShowFameRequitalEvent?.Invoke();
}
