namespace Tamberlow.UI;

/// <summary>What the player is told when he comes back from a battle of any kind.</summary>
public static class AfterBattle
{
    /// <param name="isOwn">the player has really fought: thinned ranks are worth a word</param>
    /// <param name="leave">changes the screen</param>
    public static void End(bool isOwn, Action leave)
    {
        var news = UIEventDispatcher.GetInstance();
        User.ResetBattleReward();
        if (isOwn && Tables.IsFullHP == 0)
        {
            if (User.ChatMsgList.FirstOrDefault(line => line.IsSystem == ChatKind.SoldiersNeeded) is { } earlier)
                User.ChatMsgList.Remove(earlier); // said after every battle, it would leave no room for what people say
            NetReciveChatting.OnChatReceive(new VoUdChatMsg { IsSystem = ChatKind.SoldiersNeeded, ChatType = 1, ChatTime = $"{Clock.LocalNow:HH:mm:ss}" });
        }
        leave();
        User.Player.UpdateSoldierCount(User.Player.GetSoldierCount());
        if (string.IsNullOrEmpty(news.getItemMsg))
            return;
        VMController.GetInstance()?.TopMessage(false, news.getItemMsg);
        news.getItemMsg = "";
    }
}
