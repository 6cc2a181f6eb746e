namespace Tamberlow.Core;

/// <summary>The area around a city, where players occupy each other.</summary>
public sealed class AreaEventDispatcher : Singleton<AreaEventDispatcher>
{
    public delegate void CityClickEventDelegate(VAreaPopup.AreaPopupType type, VoUdOccupation data);
    public event CityClickEventDelegate? CityClickEvent;
    public void OnTouchCity(VAreaPopup.AreaPopupType type, VoUdOccupation data) => CityClickEvent?.Invoke(type, data);

    public delegate void CityRefreshEventDelegate();
    public event CityRefreshEventDelegate? CityRefreshEvent;
    public void OnCityRefreshEventAction() => CityRefreshEvent?.Invoke();
}
