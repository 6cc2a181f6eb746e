namespace Tamberlow.Data;

/// <summary>What a chat message is about. The server's news have further numbers.</summary>
public static class ChatKind
{
    public const int PlayerMessage = -1, GameMasterNotice = 0, SoldiersNeeded = 3, RaidInvitation = 301, ItemBoast = 600;
}
