namespace Tamberlow.Net;

public sealed class NetReciveItem : NetReciveBase
{
    /// <summary>The equipment of the latest reward that went to the mailbox because the bag was full, by its row.</summary>
    public static List<int> ItemsInMailbox { get; } = [];

    /// <summary>What came into the bag with the latest reward; whoever shows it empties the list.</summary>
    public static List<VoUdItem> lastReceivedItem { get; } = [];
}
