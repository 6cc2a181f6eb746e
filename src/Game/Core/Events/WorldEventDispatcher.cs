namespace Tamberlow.Core;

/// <summary>The world map with its cities and ports.</summary>
public sealed class WorldEventDispatcher : Singleton<WorldEventDispatcher>
{
    public delegate void SwitchWorldMapPageDelegate();
    public event SwitchWorldMapPageDelegate? SwitchWorldMapPage;
    public void SwitchWorldMapPageAction() => SwitchWorldMapPage?.Invoke();

    public delegate void WorldMapCityClickDelegate(VoGdCity data, VoUdCity userData);
    public event WorldMapCityClickDelegate? WorldMapCityClick;
    public void WorldMapCityClickAction(VoGdCity data, VoUdCity userData) => WorldMapCityClick?.Invoke(data, userData);

    public delegate void WorldMapPortClickDelegate(VoGdHarbor data);
    public event WorldMapPortClickDelegate? WorldMapPortClick;
    public void WorldMapPortClickAction(VoGdHarbor data) => WorldMapPortClick?.Invoke(data);

    public delegate void WorldMapCityInvestClickDelegate(VoUdCity userData);
    public event WorldMapCityInvestClickDelegate? WorldMapCityInvestClick;
    public void WorldMapCityInvestClickAction(VoUdCity userData) => WorldMapCityInvestClick?.Invoke(userData);

    public delegate void WorldMapCityInvestSuccessDelegate();
    public event WorldMapCityInvestSuccessDelegate? WorldMapCityInvestSuccess;
    public void WorldMapCityInvestSuccessAction() => WorldMapCityInvestSuccess?.Invoke();

    public delegate void WorldMapCityMigrationSuccessDelegate(int cityId);
    public event WorldMapCityMigrationSuccessDelegate? WorldMapCityMigrationSuccess;
    public void WorldMapCityMigrationSuccessAction(int cityId) => WorldMapCityMigrationSuccess?.Invoke(cityId);

    public delegate void OnReceivePortInforDelegate();
    public event OnReceivePortInforDelegate? OnReceivePortInfor;
    public void OnReceivePortInforAction() => OnReceivePortInfor?.Invoke();

    public delegate void OnReceivePortAppliedSuccessfulDelegate();
    public event OnReceivePortAppliedSuccessfulDelegate? OnReceivePortAppliedSuccessful;
    public void OnReceivePortAppliedSuccessfulAction() => OnReceivePortAppliedSuccessful?.Invoke();

    /// <summary>What each resource gained.</summary>
    public delegate void OnReceivePortTransPortDelegate(int food, int coint, int ex, int fram, int gold, int p2e);
    public event OnReceivePortTransPortDelegate? OnReceivePortTransPort;
    public void OnReceivePortTransPortAction(int food, int coint, int ex, int fram, int gold, int p2e)
        => OnReceivePortTransPort?.Invoke(food, coint, ex, fram, gold, p2e);

    /// <summary>1: the port war is open, -1: closed.</summary>
    public delegate void OnReceivePortOpenDelegate(int state);
    public event OnReceivePortOpenDelegate? OnReceivePortOpenEvent;
    public void OnReceivePortOpenAction(int state) => OnReceivePortOpenEvent?.Invoke(state);
}
