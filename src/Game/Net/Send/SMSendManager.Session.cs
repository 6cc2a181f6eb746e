namespace Tamberlow.Net;

// Requests that do more than pass on.
public sealed partial class SMSendManager
{
    /// <summary>Enters the game world; a character that moves off a merged channel still logs in with its old one.</summary>
    public void RequestPlayerLogin()
    {
        var user = UserDataManager.GetInstance();
        if (user.GetUserChannel(Config.IsMergeChannel ? Config.MergeSourceChannel : user.SelectChannel) is { } channel)
            user.UserChannelIdx = channel.Idx;
        SendPlayer.CsPlayerLogin(user.UserChannelIdx, user.SKey);
    }

    /// <summary>What every session needs to know once the player is in, and again when a day begins.</summary>
    public void AfterLoginNeededInfos()
    {
        SendTax.CsTaxInfo();
        SendQuest.CsQuestInfo();
        if (UserDataManager.GetInstance().Player.GetOwnerGuildID() != -1)
            SendGuild.CsGetGuildNotice();
        SMReceiveManager.GetInstance().netReciveOccupation.isInfoReceived = false;
        SMReceiveManager.GetInstance().netRecivePromotion.isInfoReceived = false;
    }

    public void RequestSingleBattleStart(int ebattlearmyid, bool forceattack, bool adWatched)
    {
        var player = UserDataManager.GetInstance().Player;
        if (GameDataManager.GetInstance().GetBattleArmyData(ebattlearmyid) is { } army)
        {
            player.StageCity = army.EBattleCityID;
            if (GameDataManager.GetInstance().GetBattleBossToCityID(army.EBattleCityID) is { } boss)
                player.UpdateLastCBattleID(boss.EBattleCityID);
        }
        SendSingleBattle.CsBattleStart(ebattlearmyid, forceattack, adWatched);
    }
}
