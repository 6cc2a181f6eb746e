namespace Tamberlow.Data;

/// <summary>One line of a reward: so many of a kind; items name which one in <c>additionalInfo</c>.</summary>
public readonly record struct ResourcePair(int count, AllResourceType resourceType, object? additionalInfo = null)
{
    public readonly object additionalInfo = additionalInfo ?? -1;

    public int ItemId => additionalInfo as int? ?? -1;
}
