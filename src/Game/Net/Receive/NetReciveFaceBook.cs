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
        Player.UpdatePoint(data.GetInt("F2"));
        Player.UpdateTreasureBox(data.GetInt("F3"));
        Player.UpdateOffering(data.GetInt("F4"));
        Player.SetFaceBookName(data.GetText("F5"));
        Player.RegisterFaceBook(data.GetDouble("F1"));
    }

    public void ScAddFriend(NetObject data)
    {
        Array.ForEach(data.GetDoubles("F1"), Player.AddFaceBookFriend);
        var points = data.GetInt("F2") - Player.GetPoint();
        Player.UpdatePoint(data.GetInt("F2"));
        var before = Player.GetFaceBookCount();
        Player.SetFaceBookCount(data.GetInt("F3"));
        if (before < FriendsForReward && data.GetInt("F3") >= FriendsForReward)
            ShowMessage($"{L10N.GetLang("UI_REWARD_0014_TYPE")}: +{points}");
        if (data.Has("F4") && NetReciveItem.AddItem(data.GetObject("F4")) is { } item)
            ShowMessage($"{L10N.GetLang(Tables.GetPartItemData(item.EItemID)?.Name)}x 1");
        if (data.Has("F5"))
        {
            var hero = NetReciveHero.AddNewHero(data.GetObject("F5"));
            ShowMessage(CommonUtil.ConvTagMsg(L10N.GetLang("FB_HERO_GET"), L10N.GetLang(Tables.GetHeroData(hero.EHeroID)?.Name)));
        }
        Player.SetFaceBookTodayCount(data.GetInt("F6"));
    }
}
