namespace Tamberlow.Data;

/// <summary>How often an item of the medal shop was bought.</summary>
public sealed class VoUdColonyItem(int itemid, int count)
{
    public int EMedalShopItemID = itemid, Count = count;
}

public sealed class VoUdColonyRanking
{
    public int Ranking;
    public string NickName = "";
    public int Level, ColonyPoint;
    public double OwnerPlayerID;
    public bool IsReceiveRequital;
}
