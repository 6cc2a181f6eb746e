namespace Tamberlow.Core;

/// <summary>A farm or mine was chosen on its map.</summary>
public sealed class ResourceProductEventDispatcher : Singleton<ResourceProductEventDispatcher>
{
    public delegate void FarmClickEventDelegate(VoUdFarm data);
    public News<FarmClickEventDelegate> FarmClickEvent { get; } = new();
    public void FarmClickAction(VoUdFarm data) => FarmClickEvent.Listeners?.Invoke(data);

    public delegate void MineClickEventDelegate(VoUdMine data);
    public News<MineClickEventDelegate> MineClickEvent { get; } = new();
    public void MineClickAction(VoUdMine data) => MineClickEvent.Listeners?.Invoke(data);
}
