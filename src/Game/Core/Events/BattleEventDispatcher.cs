namespace Tamberlow.Core;

/// <summary>Stages, battle results and the fame ranking.</summary>
public sealed partial class BattleEventDispatcher : Singleton<BattleEventDispatcher>
{
    public delegate void BattleNpcSelectEventDelegate(NPCUnitNode.NPCUnitNodeData data);
    public News<BattleNpcSelectEventDelegate> BattleNpcSelectEvent { get; } = new();
    public void BattleNpcSelectAction(NPCUnitNode.NPCUnitNodeData data) => BattleNpcSelectEvent.Listeners?.Invoke(data);

    /// <summary>A lord has fallen, and the player follows the road behind his city.</summary>
    public News<Action<int>> RoadFollowedEvent { get; } = new();
    public void RoadFollowedAction(int city) => RoadFollowedEvent.Listeners?.Invoke(city);

    /// <summary><c>iswin</c> is the result code (6 to 10 are victories), the others are hit points left.</summary>
    public delegate void ScBattleResultDelegate(int iswin, int attHp, int defHp);
    public News<ScBattleResultDelegate> ScBattleResultEvent { get; } = new();
    public void ScBattleResultAction(int iswin, int attHp, int defHp) => ScBattleResultEvent.Listeners?.Invoke(iswin, attHp, defHp);

    public delegate void OnShowFameRankingDelegate(int ecountrytypeid, int fp);
    public News<OnShowFameRankingDelegate> OnShowFameRankingEvent { get; } = new();
    public void OnShowFameRankingAction(int ecountrytypeid, int fp) => OnShowFameRankingEvent.Listeners?.Invoke(ecountrytypeid, fp);

    public delegate void OnShowFameRequitalDelegate();
    public News<OnShowFameRequitalDelegate> OnShowFameRequitalEvent { get; } = new();
    public void OnShowFameRequitalAction() => OnShowFameRequitalEvent.Listeners?.Invoke();
}
