namespace Tamberlow.Data;

public sealed class VoUdMarket
{
    public double PrevPrice, CurrentPrice;
    public int BuildingLevel;
    [Daily] public int TradeValue;
}

public sealed class VoUdDispatch
{
    public float RemainTime;
    public bool IsWait;
    public int DealerStatus1, DealerStatus2, DealerStatus3, DealerStatus4;
    public int NextDealerTime;
}

public sealed class VoUdInvestment
{
    [Daily] public int Count;
    public float RemainTime;
}

/// <summary>Free conscriptions: how many were used today, and the seconds until the next.</summary>
public sealed class VoUdConscription
{
    [Daily] public int DayCount;
    public int RemainTime;
}

public sealed class VoUdPromotion
{
    /// <summary>The pay of the player's title can be collected.</summary>
    public bool IsReceive;

    /// <summary>Seconds until the next donation.</summary>
    public int RemainTime;
}

/// <summary>The linked account of a social network.</summary>
public sealed class VoUdFaceBook
{
    public double FaceBookID = -1;
    public string FaceBookName = "";
    public int FaceBookState, FaceBookCount, FaceBookTodayCount;
    public List<double> ListFriendID = [];
}
