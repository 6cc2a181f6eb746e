namespace Tamberlow.Core;

/// <summary>Stages, battle results and the fame ranking.</summary>
public sealed class BattleEventDispatcher : Singleton<BattleEventDispatcher>
{
    public delegate void BattleMapOpenEventDelegate(int idx);
    public News<BattleMapOpenEventDelegate> BattleMapOpenEvent { get; } = new();
    public void BattleMapOpenAction(int idx) => BattleMapOpenEvent.Listeners?.Invoke(idx);

    public delegate void BattleNpcSelectEventDelegate(NPCUnitNode.NPCUnitNodeData data);
    public News<BattleNpcSelectEventDelegate> BattleNpcSelectEvent { get; } = new();
    public void BattleNpcSelectAction(NPCUnitNode.NPCUnitNodeData data) => BattleNpcSelectEvent.Listeners?.Invoke(data);

    public delegate void SingleBattlePlayEventDelegate();
    public News<SingleBattlePlayEventDelegate> SingleBattlePlayEvent { get; } = new();
    public void SingleBattlePlayAction() => SingleBattlePlayEvent.Listeners?.Invoke();

    /// <summary>A lord has fallen, and the player follows the road behind his city.</summary>
    public News<Action<int>> RoadFollowedEvent { get; } = new();
    public void RoadFollowedAction(int city) => RoadFollowedEvent.Listeners?.Invoke(city);

    public delegate void OpenBattleMapMovePopDelegate();
    public News<OpenBattleMapMovePopDelegate> OpenBattleMapMoveEvent { get; } = new();
    public void OpenBattleMapMoveAction() => OpenBattleMapMoveEvent.Listeners?.Invoke();

    public delegate void CloseBattleMapMovePopDelegate();
    public News<CloseBattleMapMovePopDelegate> CloseBattleMapMoveEvent { get; } = new();
    public void ClosenBattleMapMoveAction() => CloseBattleMapMoveEvent.Listeners?.Invoke();

    /// <summary><c>iswin</c> is the result code (6 to 10 are victories), the others are hit points left.</summary>
    public delegate void ScBattleResultDelegate(int iswin, int attHp, int defHp);
    public News<ScBattleResultDelegate> ScBattleResultEvent { get; } = new();
    public void ScBattleResultAction(int iswin, int attHp, int defHp) => ScBattleResultEvent.Listeners?.Invoke(iswin, attHp, defHp);

    public delegate void BattleGroupResultDelegate(int rType);
    public News<BattleGroupResultDelegate> BattleGroupResultEvent { get; } = new();
    public void ScBattleGroupResultAction(int rType) => BattleGroupResultEvent.Listeners?.Invoke(rType);

    public delegate void ScConfederationBattleStartDelegate();
    public News<ScConfederationBattleStartDelegate> ScConfederationBattleStartEvent { get; } = new();
    public void ScConfederationBattleStartAction() => ScConfederationBattleStartEvent.Listeners?.Invoke();

    public delegate void HBattleTestEventDelegate();
    public News<HBattleTestEventDelegate> HBattleTestEvent { get; } = new();
    public void HBattleTestAction() => HBattleTestEvent.Listeners?.Invoke();

    public delegate void OnShowFameRankingDelegate(int ecountrytypeid, int fp);
    public News<OnShowFameRankingDelegate> OnShowFameRankingEvent { get; } = new();
    public void OnShowFameRankingAction(int ecountrytypeid, int fp) => OnShowFameRankingEvent.Listeners?.Invoke(ecountrytypeid, fp);

    public delegate void OnShowFameRequitalDelegate();
    public News<OnShowFameRequitalDelegate> OnShowFameRequitalEvent { get; } = new();
    public void OnShowFameRequitalAction() => OnShowFameRequitalEvent.Listeners?.Invoke();
}
