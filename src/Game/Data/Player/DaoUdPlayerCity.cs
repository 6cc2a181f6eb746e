namespace Tamberlow.Data;

/// <summary>Prosperity and share rate of the player's home city.</summary>
public sealed class DaoUdPlayerCity : DaoUdBase
{
    public VoUdPlayerCity _voPlayerCity = new();

    public void SetProsperity(int prosperity) => _voPlayerCity.prosperity = prosperity;
    public int GetProsperity() => _voPlayerCity.prosperity;
    public void SetSharerate(int sharerate) => _voPlayerCity.sharerate = sharerate;
    public int GetSharerate() => _voPlayerCity.sharerate;
}
