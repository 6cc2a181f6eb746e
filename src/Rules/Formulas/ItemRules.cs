namespace Tamberlow.Data;

/// <summary>What a world's items can do.</summary>
public static class ItemRules
{
    /// <summary>Equipment has sockets for jewels, and pieces of a set add abilities.</summary>
    public static bool HasJewels, HasSets;
}
