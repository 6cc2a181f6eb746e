namespace Tamberlow.Data;

/// <summary>The trading post's counters: how many caravans may still be received and sent today.</summary>
public sealed class VoUdTrade
{
    public int BuildingLevel, ReceiveCount, SendCount;
    public int AdCounts = 1;

    public void SetTrade(VoUdTrade from)
    {
        BuildingLevel = from.BuildingLevel;
        ReceiveCount = from.ReceiveCount;
        SendCount = from.SendCount;
        AdCounts = from.AdCounts;
    }
}
