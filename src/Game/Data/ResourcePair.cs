namespace Tamberlow.Data;

/// <summary>One line of a reward: so many of a kind; items name which one in <c>additionalInfo</c>.</summary>
public readonly record struct ResourcePair(int count, AllResourceType resourceType, object? additionalInfo = null)
{
    public readonly object additionalInfo = additionalInfo ?? -1;

    /// <summary>How it is shown; an item that was received is looked up by whoever shows it.</summary>
    public ResourceTemplate? ResourceTemplate => resourceType switch
    {
        AllResourceType.PartsItemReceived => null,
        AllResourceType.NormalItem or AllResourceType.PartsItem or AllResourceType.BoxItem or AllResourceType.NonEnumDefinedItemResource
            => ResourceTemplateConfig.Instance.Get(ItemId),
        _ => ResourceTemplateConfig.Instance.Get(resourceType),
    };

    public int ItemId => additionalInfo as int? ?? -1;

    public string GetIconName() => resourceType switch
    {
        AllResourceType.PartsItem => GameDataManager.GetInstance().GetPartItemData(ItemId)?.ImageName,
        AllResourceType.BoxItem => GameDataManager.GetInstance().GetTreasureBoxItemIData(ItemId)?.ImageName,
        _ => ResourceTemplate?.IconSprite_Name,
    } ?? "icon_timeLeft";
}
