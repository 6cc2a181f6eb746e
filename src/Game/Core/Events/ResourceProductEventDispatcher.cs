namespace Tamberlow.Core;

/// <summary>A farm or mine was chosen on its map.</summary>
public sealed class ResourceProductEventDispatcher : Singleton<ResourceProductEventDispatcher>
{
    public delegate void FarmClickEventDelegate(VoUdFarm data);
    public event FarmClickEventDelegate? FarmClickEvent;
    public void FarmClickAction(VoUdFarm data) => FarmClickEvent?.Invoke(data);

    public delegate void MineClickEventDelegate(VoUdMine data);
    public event MineClickEventDelegate? MineClickEvent;
    public void MineClickAction(VoUdMine data) => MineClickEvent?.Invoke(data);
}
