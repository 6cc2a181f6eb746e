namespace Tamberlow.Net;

// Requests that do more than pass on.
public sealed partial class SMSendManager
{
    /// <summary>Enters the game world; a character that moves off a merged channel still logs in with its old one.</summary>
    public void RequestPlayerLogin()
    {
        if (User.GetUserChannel(Config.IsMergeChannel ? Config.MergeSourceChannel : User.SelectChannel) is { } channel)
            User.UserChannelIdx = channel.Idx;
        SendPlayer.CsPlayerLogin(User.UserChannelIdx, User.SKey);
    }

    /// <summary>What every session needs to know once the player is in, and again when a day begins.</summary>
    public void AfterLoginNeededInfos()
    {
        SendTax.CsTaxInfo();
        SendQuest.CsQuestInfo();
        if (User.Player.GetOwnerGuildID() != -1)
            SendGuild.CsGetGuildNotice();
        SMReceiveManager.GetInstance().netReciveOccupation.isInfoReceived = false;
        SMReceiveManager.GetInstance().netRecivePromotion.isInfoReceived = false;
    }

    public void RequestSingleBattleStart(int ebattlearmyid, bool forceattack, bool adWatched)
    {
        var player = User.Player;
        if (Tables.GetBattleArmyData(ebattlearmyid) is { } army)
        {
            player.StageCity = army.EBattleCityID;
            if (Tables.GetBattleBossToCityID(army.EBattleCityID) is { } boss)
                player.UpdateLastCBattleID(boss.EBattleCityID);
        }
        SendSingleBattle.CsBattleStart(ebattlearmyid, forceattack, adWatched);
    }
}
