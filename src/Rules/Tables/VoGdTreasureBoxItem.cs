namespace Tamberlow.Data;

/// <summary>A treasure box: five slots, each drawing from a reward group.</summary>
public sealed class VoGdTreasureBoxItem : VoGdItemBase
{
    public int PlayerLevel;
    [RowOf("enormalitem.csv")] public int OpenEItemID;
    public int OpenItemCount;
    [Column("GroupRate{0}")] public double[] GroupRate = new double[5];
    [Column("GroupId{0}"), RowOf("eboxitemgroup.csv", "GroupID")] public int[] GroupId = new int[5];
    [Column("MinCount{0}")] public int[] MinCount = new int[5];
    [Column("MaxCount{0}")] public int[] MaxCount = new int[5];
    [Column("Package{0}")] public byte[] Package = new byte[5];
    public int BoxGrade;

    /// <summary>Everything that the box can give, up to the first slot without a group.</summary>
    public List<ResourcePair> GetAllResourcesPossible() =>
    [
        .. GroupId.Select(id => Tables._item.GetItemGroupByIndex(id)).TakeWhile(group => group != null)
            .SelectMany(group => group!.Select(thing => new ResourcePair(thing.MaxCount, (AllResourceType)thing.RewardType, thing.RewardID))),
    ];

    /// <summary>The city's level from which on equipment of the box can be worn; 0 when none lies in it.</summary>
    public int GetWearLevel() => GetAllResourcesPossible().Where(thing => thing.resourceType == AllResourceType.PartsItem)
        .Select(thing => Tables.GetPartItemData(thing.ItemId)?.WearLevel ?? 0).DefaultIfEmpty().Min();
}

/// <summary>One thing that a reward group can give.</summary>
public sealed class VoGdTreasureBoxItemGroup
{
    public int idx, GroupID, RewardType;
    [ItemOf("RewardType")] public int RewardID;
    public int MinCount, MaxCount;
}
