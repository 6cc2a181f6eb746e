namespace Tamberlow.Core;

/// <summary>The world map with its cities and ports.</summary>
public sealed partial class WorldEventDispatcher : Singleton<WorldEventDispatcher>
{
    public delegate void WorldMapCityClickDelegate(VoGdCity data, VoUdCity userData);
    public News<WorldMapCityClickDelegate> WorldMapCityClick { get; } = new();
    public void WorldMapCityClickAction(VoGdCity data, VoUdCity userData) => WorldMapCityClick.Listeners?.Invoke(data, userData);

    public delegate void WorldMapPortClickDelegate(VoGdHarbor data);
    public News<WorldMapPortClickDelegate> WorldMapPortClick { get; } = new();
    public void WorldMapPortClickAction(VoGdHarbor data) => WorldMapPortClick.Listeners?.Invoke(data);

    public delegate void WorldMapCityInvestSuccessDelegate();
    public News<WorldMapCityInvestSuccessDelegate> WorldMapCityInvestSuccess { get; } = new();
    public void WorldMapCityInvestSuccessAction() => WorldMapCityInvestSuccess.Listeners?.Invoke();

    public delegate void WorldMapCityMigrationSuccessDelegate(int cityId);
    public News<WorldMapCityMigrationSuccessDelegate> WorldMapCityMigrationSuccess { get; } = new();
    public void WorldMapCityMigrationSuccessAction(int cityId) => WorldMapCityMigrationSuccess.Listeners?.Invoke(cityId);

    public delegate void OnReceivePortInforDelegate();
    public News<OnReceivePortInforDelegate> OnReceivePortInfor { get; } = new();
    public void OnReceivePortInforAction() => OnReceivePortInfor.Listeners?.Invoke();

    public delegate void OnReceivePortAppliedSuccessfulDelegate();
    public News<OnReceivePortAppliedSuccessfulDelegate> OnReceivePortAppliedSuccessful { get; } = new();
    public void OnReceivePortAppliedSuccessfulAction() => OnReceivePortAppliedSuccessful.Listeners?.Invoke();

    /// <summary>What each resource gained.</summary>
    public delegate void OnReceivePortTransPortDelegate(int food, int coint, int ex, int fram, int gold, int p2e);
    public News<OnReceivePortTransPortDelegate> OnReceivePortTransPort { get; } = new();
    public void OnReceivePortTransPortAction(int food, int coint, int ex, int fram, int gold, int p2e)
        => OnReceivePortTransPort.Listeners?.Invoke(food, coint, ex, fram, gold, p2e);

    /// <summary>1: the port war is open, -1: closed.</summary>
    public delegate void OnReceivePortOpenDelegate(int state);
    public News<OnReceivePortOpenDelegate> OnReceivePortOpenEvent { get; } = new();
    public void OnReceivePortOpenAction(int state) => OnReceivePortOpenEvent.Listeners?.Invoke(state);

    /// <summary>The player's guild gathers for a fight.</summary>
    public delegate void OnReceivePortCallDelegate(string text, string title);
    public News<OnReceivePortCallDelegate> OnReceivePortCall { get; } = new();
    public void OnReceivePortCallAction(string text, string title) => OnReceivePortCall.Listeners?.Invoke(text, title);
}
