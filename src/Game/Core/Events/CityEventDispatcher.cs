namespace Tamberlow.Core;

/// <summary>Buildings tapped and grown.</summary>
public sealed class CityEventDispatcher : Singleton<CityEventDispatcher>
{
    /// <summary>An empty <c>tap</c> opens the building's first tab.</summary>
    public delegate void BuildingClickEventDelegate(int idx, string tap);
    public event BuildingClickEventDelegate? BClickEvent;
    public void BuildingClickAction(int idx, string tap) => BClickEvent?.Invoke(idx, tap);

    public delegate void BuildingLevelupEventDelegate(int idx);
    public event BuildingLevelupEventDelegate? BLevelUpEvent;
    public void BLevelUpAction(int idx) => BLevelUpEvent?.Invoke(idx);
}
