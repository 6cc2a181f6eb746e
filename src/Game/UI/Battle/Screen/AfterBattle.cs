namespace Tamberlow.UI;

/// <summary>What the player is told when he comes back from a battle of any kind.</summary>
public static class AfterBattle
{
    /// <param name="isOwn">the player has really fought: thinned ranks are worth a word</param>
    /// <param name="leave">changes the screen</param>
    public static void End(bool isOwn, Action leave)
    {
        var (user, tables, news) = (UserDataManager.GetInstance(), GameDataManager.GetInstance(), UIEventDispatcher.GetInstance());
        user.ResetBattleReward();
        if (isOwn && tables.IsFullHP == 0)
        {
            if (user.ChatMsgList.FirstOrDefault(line => line.IsSystem == ChatKind.SoldiersNeeded) is { } earlier)
                user.ChatMsgList.Remove(earlier); // said after every battle, it would leave no room for what people say
            NetReciveChatting.OnChatReceive(new VoUdChatMsg { IsSystem = ChatKind.SoldiersNeeded, ChatType = 1, ChatTime = $"{Clock.LocalNow:HH:mm:ss}" });
        }
        leave();
        user.Player.UpdateSoldierCount(user.Player.GetSoldierCount());
        if (string.IsNullOrEmpty(news.getItemMsg))
            return;
        VMController.GetInstance()?.TopMessage(false, news.getItemMsg);
        news.getItemMsg = "";
    }
}
