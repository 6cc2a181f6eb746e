/*
 * Spreads changes of the player's resources, level, title, notifications and waiting times to the
 * listeners. Events for current amounts hand the number over, while those for maximums are bare
 * signals, so the stored maximum must be set before the raise. Values are passed on without a
 * range check or a comparison with the previous one, so raising the same value twice calls
 * listeners twice. Each event has its own listeners within one dispatcher instance.
 */
namespace Tamberlow.Core;

public sealed partial class NetworkEventDispatcher
{
    // Player values

    public delegate void UpdateCoinEventDelegate(int val);
    public News<UpdateCoinEventDelegate> UpdateCoinUpdateEvent { get; } = new();
    /// <summary>
    /// Raises UpdateCoinUpdateEvent only. A display showing coins against their maximum must also
    /// listen to UpdateMaxCoinUpdateEvent, since neither raise triggers the other.
    /// </summary>
    public void UpdateCoinUpdateAction(int val) => UpdateCoinUpdateEvent.Listeners?.Invoke(val);

    public delegate void UpdateP2EPointEventDelegate(int val);
    public News<UpdateP2EPointEventDelegate> UpdateP2EPointUpdateEvent { get; } = new();
    public void UpdateP2EPointUpdateAction(int val) => UpdateP2EPointUpdateEvent.Listeners?.Invoke(val);

    public delegate void UpdateMaxCoinEventDelegate();
    public News<UpdateMaxCoinEventDelegate> UpdateMaxCoinUpdateEvent { get; } = new();
    public void UpdateMaxCoinUpdateAction() => UpdateMaxCoinUpdateEvent.Listeners?.Invoke();

    public delegate void UpdateFoodEventDelegate(int val);
    public News<UpdateFoodEventDelegate> UpdateFoodUpdateEvent { get; } = new();
    public void UpdateFoodUpdateAction(int val) => UpdateFoodUpdateEvent.Listeners?.Invoke(val);

    public delegate void UpdateMaxFoodEventDelegate();
    public News<UpdateMaxFoodEventDelegate> UpdateMaxFoodUpdateEvent { get; } = new();
    public void UpdateMaxFoodUpdateAction() => UpdateMaxFoodUpdateEvent.Listeners?.Invoke();

    public delegate void UpdateUserLevelEventDelegate(int val);
    public News<UpdateUserLevelEventDelegate> UpdateUserLevelEvent { get; } = new();
    public void UpdateUserLevelAction(int val) => UpdateUserLevelEvent.Listeners?.Invoke(val);

    public delegate void UpdatePointEventDelegate(int val);
    public News<UpdatePointEventDelegate> UpdatePointEvent { get; } = new();
    public void UpdatePointAction(int val) => UpdatePointEvent.Listeners?.Invoke(val);

    public delegate void UpdateGameBuffEventDelegate();
    public News<UpdateGameBuffEventDelegate> UpdateGameBuffEvent { get; } = new();
    public void UpdateGameBuffAction() => UpdateGameBuffEvent.Listeners?.Invoke();

    public delegate void UpdateSoldierEventDelegate(int val);
    public News<UpdateSoldierEventDelegate> UpdateSoldierEvent { get; } = new();
    /// <summary>
    /// The method is spelled Solder, as is UpdateMaxSolderAction, while both events are spelled
    /// Soldier.
    /// </summary>
    public void UpdateSolderAction(int val) => UpdateSoldierEvent.Listeners?.Invoke(val);

    public delegate void UpdateMaxSoldierEventDelegate();
    public News<UpdateMaxSoldierEventDelegate> UpdateMaxSoldierEvent { get; } = new();
    public void UpdateMaxSolderAction() => UpdateMaxSoldierEvent.Listeners?.Invoke();

    public delegate void UpdateCommendEventDelegate(int val);
    public News<UpdateCommendEventDelegate> UpdateCommendEvent { get; } = new();
    public void UpdateCommendAction(int val) => UpdateCommendEvent.Listeners?.Invoke(val);

    public delegate void UpdatePubliclyEventDelegate(int val);
    public News<UpdatePubliclyEventDelegate> UpdatePubliclyEvent { get; } = new();
    /// <summary>
    /// Raises UpdatePubliclyEvent: method and event have different names, so look for both when
    /// tracing who changes this value and who shows it.
    /// </summary>
    public void UpdateExploitAction(int val) => UpdatePubliclyEvent.Listeners?.Invoke(val);

    public delegate void UpdateEPlayerTitleIDDelegate();
    public News<UpdateEPlayerTitleIDDelegate> UpdateEPlayerTitleIDEvent { get; } = new();
    public void UpdateEPlayerTitleIDAction() => UpdateEPlayerTitleIDEvent.Listeners?.Invoke();

    public delegate void ScPlayerCityHomeDelegate();
    public News<ScPlayerCityHomeDelegate> ScPlayerCityHomeEvent { get; } = new();
    public void ScPlayerCityHomeAction() => ScPlayerCityHomeEvent.Listeners?.Invoke();

    /// <summary>Bits: 1 mail, 2 guild news, 4 daily quest, 16 roulette, 32 attendance reward.</summary>
    public delegate void ScHomeNotificationsDelegate(int flag);
    public News<ScHomeNotificationsDelegate> ScHomeNotificationsEvent { get; } = new();
    /// <summary>
    /// The bits add up: 5 is 1 + 4, mail and daily quest, and 49 is 1 + 16 + 32, mail, roulette and
    /// attendance reward. Listeners should test single bits with &amp;, not compare the whole
    /// number, because several can be set at once. With 0 the listeners are still called, which
    /// lets them clear their marks.
    /// </summary>
    public void ScHomeNotificationsAction(int flag) => ScHomeNotificationsEvent.Listeners?.Invoke(flag);

    public delegate void ScBuildingUiNotificationsDelegate();
    public News<ScBuildingUiNotificationsDelegate> ScBuildingUiNotificationsEvent { get; } = new();
    public void ScBuildingUiNotificationsAction() => ScBuildingUiNotificationsEvent.Listeners?.Invoke();

    // Waiting times and slots

    public delegate void UpdateMaxDevelopBuildingCountEventDelegate();
    public News<UpdateMaxDevelopBuildingCountEventDelegate> UpdateMaxDevelopBuildingCountEvent { get; } = new();
    /// <summary>
    /// Passes no count; listeners have to read the new building limit themselves.
    /// </summary>
    public void UpdateMaxDevelopBuildingCountAction() => UpdateMaxDevelopBuildingCountEvent.Listeners?.Invoke();

    public delegate void ScWaittingTimeInitDelegate();
    public News<ScWaittingTimeInitDelegate> ScWaittingTimeInitEvent { get; } = new();
    /// <summary>
    /// Shares its name with the overload that takes a list, and the argument decides the event:
    /// without one, ScWaittingTimeInitEvent is raised.
    /// </summary>
    public void ScWaittingTimeInitAction() => ScWaittingTimeInitEvent.Listeners?.Invoke();

    /// <summary>These waiting times are over; the list is new and may be empty.</summary>
    public delegate void ScWaittingTimeCompleteDelegate(List<VoUdWaittingTime> listCompleted);
    public News<ScWaittingTimeCompleteDelegate> ScWaittingTimeCompleteEvent { get; } = new();
    /// <summary>
    /// Raises ScWaittingTimeCompleteEvent, not the Init event its name suggests. An empty list
    /// still reaches the listeners, so they must not assume a first entry. They share the one list
    /// object, so a listener that removes entries takes them from those called after it.
    /// </summary>
    public void ScWaittingTimeInitAction(List<VoUdWaittingTime> listCompleted) => ScWaittingTimeCompleteEvent.Listeners?.Invoke(listCompleted);
}
