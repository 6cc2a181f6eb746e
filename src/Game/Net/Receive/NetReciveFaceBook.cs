/*
 * Copies the server's answers about a linked social account into Player. Linking stores balances,
 * name and account in one go. A friend reply adds the friends, compares the old gold and friend
 * count with the new, and passes gifts on to NetReciveItem and NetReciveHero before telling the
 * player what came.
 */
namespace Tamberlow.Net;

/// <summary>The linked account of a social network, and rewards for inviting friends.</summary>
public sealed class NetReciveFaceBook : NetReciveBase
{
    const int FriendsForReward = 10;

    protected internal override Replies Commands => new()
    {
        ["FACEBOOK_REGISTER"] = ScRigesterFaceBook,
        ["FACEBOOK_LEAVE"] = data => Player.LeaveFaceBook(data.GetInt("F1")),
        ["FACEBOOK_FRIEND"] = ScAddFriend,
    };

    public void ScRigesterFaceBook(NetObject data)
    {
        var linked = data.Read<AccountLinked>();
        Player.UpdatePoint(linked.Gold);
        Player.UpdateTreasureBox(linked.TreasureBoxes);
        Player.UpdateOffering(linked.Offerings);
        Player.SetFaceBookName(linked.Name);
        Player.RegisterFaceBook(linked.Account);
    }

    public void ScAddFriend(NetObject data)
    {
        var invited = data.Read<FriendsInvited>();
        Array.ForEach(invited.Friends, Player.AddFaceBookFriend);
        // The reply holds the new total, so the gain must be worked out before UpdatePoint
        // overwrites the old one: 500 held and 620 received shows +120.
        var points = invited.Gold - Player.GetPoint();
        Player.UpdatePoint(invited.Gold);
        var before = Player.GetFaceBookCount();
        Player.SetFaceBookCount(invited.Count);
        // True only when this reply crosses the limit: 9 to 10 or 8 to 12 shows the message, 10 to
        // 11 does not.
        if (before < FriendsForReward && invited.Count >= FriendsForReward)
            ShowMessage($"{L10N.GetLang("UI_REWARD_0014_TYPE")}: +{points}");
        if (invited.Item is { } gift && NetReciveItem.AddItem(gift) is { } item)
            ShowMessage($"{L10N.GetLang(Tables.GetPartItemData(item.EItemID)?.Name)}x 1");
        if (invited.Hero is { } recruit)
        {
            var hero = NetReciveHero.AddNewHero(recruit);
            ShowMessage(CommonUtil.ConvTagMsg(L10N.GetLang("FB_HERO_GET"), L10N.GetLang(Tables.GetHeroData(hero.EHeroID)?.Name)));
        }
        Player.SetFaceBookTodayCount(invited.Today);
    }
}
