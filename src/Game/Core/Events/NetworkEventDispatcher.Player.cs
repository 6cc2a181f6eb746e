namespace Tamberlow.Core;

public sealed partial class NetworkEventDispatcher
{
    // Player values

    public delegate void UpdateCoinEventDelegate(int val);
    public event UpdateCoinEventDelegate? UpdateCoinUpdateEvent;
    public void UpdateCoinUpdateAction(int val) => UpdateCoinUpdateEvent?.Invoke(val);

    public delegate void UpdateP2EPointEventDelegate(int val);
    public event UpdateP2EPointEventDelegate? UpdateP2EPointUpdateEvent;
    public void UpdateP2EPointUpdateAction(int val) => UpdateP2EPointUpdateEvent?.Invoke(val);

    public delegate void UpdateMaxCoinEventDelegate();
    public event UpdateMaxCoinEventDelegate? UpdateMaxCoinUpdateEvent;
    public void UpdateMaxCoinUpdateAction() => UpdateMaxCoinUpdateEvent?.Invoke();

    public delegate void UpdateFoodEventDelegate(int val);
    public event UpdateFoodEventDelegate? UpdateFoodUpdateEvent;
    public void UpdateFoodUpdateAction(int val) => UpdateFoodUpdateEvent?.Invoke(val);

    public delegate void UpdateMaxFoodEventDelegate();
    public event UpdateMaxFoodEventDelegate? UpdateMaxFoodUpdateEvent;
    public void UpdateMaxFoodUpdateAction() => UpdateMaxFoodUpdateEvent?.Invoke();

    public delegate void UpdateUserLevelEventDelegate(int val);
    public event UpdateUserLevelEventDelegate? UpdateUserLevelEvent;
    public void UpdateUserLevelAction(int val) => UpdateUserLevelEvent?.Invoke(val);

    public delegate void UpdatePointEventDelegate(int val);
    public event UpdatePointEventDelegate? UpdatePointEvent;
    public void UpdatePointAction(int val) => UpdatePointEvent?.Invoke(val);

    public delegate void UpdateGameBuffEventDelegate();
    public event UpdateGameBuffEventDelegate? UpdateGameBuffEvent;
    public void UpdateGameBuffAction() => UpdateGameBuffEvent?.Invoke();

    public delegate void UpdateSoldierEventDelegate(int val);
    public event UpdateSoldierEventDelegate? UpdateSoldierEvent;
    public void UpdateSolderAction(int val) => UpdateSoldierEvent?.Invoke(val);

    public delegate void UpdateMaxSoldierEventDelegate();
    public event UpdateMaxSoldierEventDelegate? UpdateMaxSoldierEvent;
    public void UpdateMaxSolderAction() => UpdateMaxSoldierEvent?.Invoke();

    public delegate void UpdateCommendEventDelegate(int val);
    public event UpdateCommendEventDelegate? UpdateCommendEvent;
    public void UpdateCommendAction(int val) => UpdateCommendEvent?.Invoke(val);

    public delegate void UpdatePubliclyEventDelegate(int val);
    public event UpdatePubliclyEventDelegate? UpdatePubliclyEvent;
    public void UpdateExploitAction(int val) => UpdatePubliclyEvent?.Invoke(val);

    public delegate void UpdateEPlayerTitleIDDelegate();
    public event UpdateEPlayerTitleIDDelegate? UpdateEPlayerTitleIDEvent;
    public void UpdateEPlayerTitleIDAction() => UpdateEPlayerTitleIDEvent?.Invoke();

    public delegate void ScPlayerCityHomeDelegate();
    public event ScPlayerCityHomeDelegate? ScPlayerCityHomeEvent;
    public void ScPlayerCityHomeAction() => ScPlayerCityHomeEvent?.Invoke();

    /// <summary>Bits: 1 mail, 2 guild news, 4 daily quest, 16 roulette, 32 attendance reward.</summary>
    public delegate void ScHomeNotificationsDelegate(int flag);
    public event ScHomeNotificationsDelegate? ScHomeNotificationsEvent;
    public void ScHomeNotificationsAction(int flag) => ScHomeNotificationsEvent?.Invoke(flag);

    public delegate void ScBuildingUiNotificationsDelegate();
    public event ScBuildingUiNotificationsDelegate? ScBuildingUiNotificationsEvent;
    public void ScBuildingUiNotificationsAction() => ScBuildingUiNotificationsEvent?.Invoke();

    // Waiting times and slots

    public delegate void UpdateMaxDevelopBuildingCountEventDelegate();
    public event UpdateMaxDevelopBuildingCountEventDelegate? UpdateMaxDevelopBuildingCountEvent;
    public void UpdateMaxDevelopBuildingCountAction() => UpdateMaxDevelopBuildingCountEvent?.Invoke();

    public delegate void ScWaittingTimeInitDelegate();
    public event ScWaittingTimeInitDelegate? ScWaittingTimeInitEvent;
    public void ScWaittingTimeInitAction() => ScWaittingTimeInitEvent?.Invoke();

    /// <summary>These waiting times are over; the list is new and may be empty.</summary>
    public delegate void ScWaittingTimeCompleteDelegate(List<VoUdWaittingTime> listCompleted);
    public event ScWaittingTimeCompleteDelegate? ScWaittingTimeCompleteEvent;
    public void ScWaittingTimeInitAction(List<VoUdWaittingTime> listCompleted) => ScWaittingTimeCompleteEvent?.Invoke(listCompleted);
}
