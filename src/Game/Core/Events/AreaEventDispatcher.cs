/*
 * Passes city taps and refresh requests on to the listeners registered at that moment. A raise
 * without listeners does nothing, and it keeps nothing for those that register later.
 */
namespace Tamberlow.Core;

/// <summary>The area around a city, where players occupy each other.</summary>
public sealed class AreaEventDispatcher : Singleton<AreaEventDispatcher>
{
    public delegate void CityClickEventDelegate(VAreaPopup.AreaPopupType type, VoUdOccupation data);
    public News<CityClickEventDelegate> CityClickEvent { get; } = new();
    public void OnTouchCity(VAreaPopup.AreaPopupType type, VoUdOccupation data) => CityClickEvent.Listeners?.Invoke(type, data);

    public delegate void CityRefreshEventDelegate();
    public News<CityRefreshEventDelegate> CityRefreshEvent { get; } = new();
    public void OnCityRefreshEventAction() => CityRefreshEvent.Listeners?.Invoke();
}
