/*
 * Tells listeners at once which building was tapped or has gained a level. Neither idx nor tap is
 * checked here, so listeners must cope with values they do not know.
 */
namespace Tamberlow.Core;

/// <summary>Buildings tapped and grown.</summary>
public sealed class CityEventDispatcher : Singleton<CityEventDispatcher>
{
    /// <summary>An empty <c>tap</c> opens the building's first tab.</summary>
    public delegate void BuildingClickEventDelegate(int idx, string tap);
    public News<BuildingClickEventDelegate> BClickEvent { get; } = new();
    public void BuildingClickAction(int idx, string tap) => BClickEvent.Listeners?.Invoke(idx, tap);

    public delegate void BuildingLevelupEventDelegate(int idx);
    public News<BuildingLevelupEventDelegate> BLevelUpEvent { get; } = new();
    public void BLevelUpAction(int idx) => BLevelUpEvent.Listeners?.Invoke(idx);
}
