namespace Tamberlow.Data;

/// <summary>A running timer of the city: research, training, an upgrade.</summary>
public sealed class VoUdWaittingTime
{
    public double OwnerWaittingTimeID = -1;

    /// <summary>Seconds left.</summary>
    public int RemainTime;

    /// <summary>One of <see cref="Enums.WaittingTimeType"/>.</summary>
    public int EWaittingTimeTypeID;
    public int IsWait;

    /// <summary>What the timer is about: for an upgrade the building, and the level it reaches.</summary>
    public int info_id, info_secondary;

    public VoUdWaittingTime() { }

    public VoUdWaittingTime(int type, int add, double id, int time)
    {
        EWaittingTimeTypeID = type;
        info_id = add;
        OwnerWaittingTimeID = id;
        RemainTime = time;
    }

    /// <summary>What the timer is about stays as it is.</summary>
    public void SetOwnerWaittingTime(VoUdWaittingTime from)
    {
        OwnerWaittingTimeID = from.OwnerWaittingTimeID;
        RemainTime = from.RemainTime;
        EWaittingTimeTypeID = from.EWaittingTimeTypeID;
        IsWait = from.IsWait;
    }

    public void UpdateRemainTime(int time) => RemainTime = time;
    public void UpdateIsWait(int isWait) => IsWait = isWait;
    public bool IsSameID(double id) => OwnerWaittingTimeID == id;

    /// <summary>What it costs to finish now. Every speed-up item that is held saves a point.</summary>
    public void GetNeedPointAndItem(out int needPoint, out int itemID, out int needItemCount)
    {
        (needPoint, itemID) = Tables.GetWaitPrice((Enums.WaittingTimeType)EWaittingTimeTypeID, RemainTime);
        needItemCount = 0;
        if (itemID == 0)
            return;
        needItemCount = Math.Min(needPoint, User.Item.GetCount(itemID));
        needPoint -= needItemCount;
    }
}
