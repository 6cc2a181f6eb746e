/*
 * Holds the table that leads every player reply to its handler, and the handlers that change a few
 * values of the account. Short replies are dealt with inside the table; the rest read a typed
 * record or a field, write to Player, User.Item, User.Occupation or User.Colony and then tell the
 * screens. Amounts arrive as new totals, so a handler that shows a gain or compares ranks has to
 * take the old value before it writes. The handlers share no fields of this class, only the
 * account itself.
 */
namespace Tamberlow.Net;

/// <summary>The player's account at the login, and replies that change single values of it.</summary>
public sealed partial class NetRecivePlayer : NetReciveBase
{
    /// <summary>
    /// The field names differ between replies, so they cannot be exchanged: PLAYER_NOTI_INFO has
    /// its number under NOTI and PLAYER_READ_NOTI under 1, though both raise the same event.
    /// SEASONPASS_REWARD and SEASONPASS_BONUS share one handler, and two replies are accepted
    /// without effect.
    /// </summary>
    protected internal override Replies Commands => new()
    {
        ["PLAYER_HOME"] = ScPlayerHome,
        ["PLAYER_SERVERTIME"] = data => GameTime.GetInstance().UpdateServerTime(data.GetLong("P1")),
        ["PLAYER_NOTI_INFO"] = data => Events.ScHomeNotificationsAction(data.GetInt("NOTI")),
        ["PLAYER_READ_NOTI"] = data => Events.ScHomeNotificationsAction(data.GetInt("1")),
        ["PLAYER_REWARD_AD"] = ScPlayerReward_AD,

        ["PLAYER_COIN"] = data => Player.UpdateCoin(data.GetInt("P1")),
        ["PLAYER_POINT"] = data => Player.UpdatePoint(data.GetInt("P1")),
        ["PLAYER_RELOADPOINT"] = data => Player.UpdatePoint(data.GetInt("P1")),
        ["PLAYER_FOOD"] = data => Player.UpdateFood(data.GetInt("P1")),
        ["PLAYER_NICKNAME"] = data => Player.UpdateNickName(data.GetText("P1")),
        ["PLAYER_MESSAGE"] = ScPlayerMessage,
        ["PLAYER_VIP"] = data => Player.UpdateEVIPID(data.GetInt("P1")),
        ["PLAYER_BUFFCHECK"] = data => Player.UpdateGameBuff(data.GetInt("P1")),
        ["PLAYER_RECOMMEND"] = data => Player.UpdatePoint(data.GetInt("P1")),
        ["OPTION"] = data => Player.UpdatePushOption(data.GetInt("P1")),
        ["Pt_BillingKey"] = data => Events.ScBillingKeyAction(data.GetText("P1")),
        ["sumpt"] = ScSumPoint,
        ["PLAYER_DEVELOPSLOT"] = ScPlayerDevelopSlotInfo,
        ["PLAYER_TITLE"] = ScPlayerTitle,
        ["PLAYER_SUSPENSION"] = ScPlayerSuspension,
        ["PLAYER_ENDSUSPENSION"] = ScPlayerEndSuspension,
        ["PLAYER_TUTORIAL"] = ScPlayerTutorialIndex,
        ["PLAYER_BUYTBOX"] = ScBuyTreasureBox,
        ["PLAYER_OPENTBOX"] = data => Player.UpdateTreasureBox(data.GetInt("P1")),
        ["PLAYER_BUYMC"] = ScBuyMilitartyCommand,
        ["GMEVENT_ERROR"] = ScGMEventError,
        ["INVENTORY_SLOT"] = ScIncreaseInventorySlot,
        ["PLAYER_GOOGLEREVIEW"] = ScGoogleReview,
        ["PLAYER_PUBLIC_OPINION"] = ScOnPublicOpinionBuy,
        ["PLAYER_COUPON"] = ScReceiveCoupon,
        ["PLAYER_USE_COUPON"] = _ => Events.ScUseCouponAction(),

        ["PLAYER_RANKING"] = ScPlayerRanking,
        ["PLAYER_RINFO"] = ScRankingPlayerInfo,
        ["PLAYER_RRESEARCH"] = ScRankingPlayerResearch,
        ["PLAYER_FAMERANKING"] = ScFameRankingList,
        ["PLAYER_RANKINGREQUITAL"] = ScRankingRequital,
        ["PLAYER_ROULETTEINFO"] = data => Player.UpdateOffering(data.GetInt("1")),
        ["PLAYER_ROULETTE"] = ScRouletteStart,
        ["PLAYER_BUYOFFERING"] = _ => { },
        ["PLAYER_HIGHROULETTEINFO"] = _ => { },
        ["PLAYER_HIGHROULETTE"] = ScHighRouletteStart,
        ["PLAYER_BUYHIGHOFFERING"] = ScHighBuyOffering,
        ["PLAYER_CHECK_ATTENDANCE"] = ScCheckAttendance,
        ["EVENT_JARINFO"] = ScJarInfo,
        ["EVENT_JAROPEN"] = ScJarOpen,
        ["EVENT_JARINIT"] = ScInitJarTable,
        ["SEASONPASS_INFO"] = ScSeasonPassInfo,
        ["SEASONPASS_REWARD"] = ScSeasonPassReward,
        ["SEASONPASS_BONUS"] = ScSeasonPassReward,
    };

    /// <summary>The map knows the words at the player's gate as they were when its page came.</summary>
    public void ScPlayerMessage(NetObject data)
    {
        var text = data.GetText("P1");
        Player.UpdateMessge(text);
        // The text is kept in two places, the account and the player's entry on the map. If the
        // map has no such entry, only the account changes.
        User.Occupation.GetUserOccupation(Player.GetOwnerPlayerID())?.Message = text;
    }

    public void ScSumPoint(NetObject data)
    {
        Player.UpdateSumPoint(data.GetDouble("sp"));
        Events.ScSumPointAction();
    }

    /// <summary>Slots after a purchase. What the passes add is missing in lower counts.</summary>
    public void ScPlayerDevelopSlotInfo(NetObject data)
    {
        var places = data.Read<WorkPlaces>();
        var training = places.Trainers;
        var building = places.Builders;
        var passes = Tables.GetVIPByLevel();
        // The comparison needs the old maximum, so it comes before the update. With 5 places, 1 of
        // them from a pass, a reply of 4 is lower and becomes 4 + 1 = 5, while a reply of 6 is
        // taken as it is. An equal count is also taken unchanged.
        Player.UpdateMaxDevelopBuildingCount(building < Player.GetMaxDevelopBuildingCount() ? building + passes.BuildingProgressCount : building);
        Player.UpdateMaxHeroTrainingCount(training < Player.GetMaxHeroTrainingCount() ? training + passes.TrainingProgressCount : training);
        Player.UpdatePoint(places.Gold);
        // Hero places and coin are optional in this reply; when missing, the old values stay. Gold
        // is always written.
        if (places.HeroPlaces is { } heroes)
            Player.UpdateMaxRecruitHeroCount(heroes);
        if (places.Coin is { } coin)
            Player.UpdateCoin(coin);
        // Both events are raised whichever count changed, since one reply carries both.
        Events.UpdateMaxDevelopBuildingCountAction();
        Events.ScAddTrainingSlotAction();
    }

    public void ScPlayerTitle(NetObject data)
    {
        // The old title and the farm and mine counts that belong to it must be read before the
        // update, because Sites looks up the player's current title.
        var before = Player.GetEPlayerTitleID();
        var sites = Sites();
        var changed = data.Read<TitleChanged>();
        Player.UpdateEPlayerTitleID(changed.Title);
        if (changed.Hero is { } hero)
            NetReciveHero.AddNewHero(hero);
        Events.UpdateEPlayerTitleIDAction();
        // Only a real change speaks to the player: a higher title may open the promotion popup, a
        // lower one shows a message, and an equal one does neither.
        if (changed.Title > before)
            PromotionMsgPopup.OpenPopupConditionally();
        else if (changed.Title < before)
            ShowMessage(L10N.GetLang("UI_MSG_FAME_TITLE_DOWNGRADE"));
        // The city's farms and mines are refreshed only if the two titles allow different numbers
        // of them, so a change of title alone is not enough.
        if (Sites() != sites)
            VMCity.GetInstance()?.updateFarmMine();

        // Without a title both counts are null, and such pairs compare as equal.
        static (int?, int?) Sites() => (Player.GetPlayerTitle()?.FarmCount, Player.GetPlayerTitle()?.MineCount);
    }

    public void ScPlayerSuspension(NetObject data)
    {
        var peace = data.Read<PeaceAgreed>();
        Player.SetProtectTime(peace.Seconds, sendNotification: true);
        // Gold is told only in some replies. When it is there, the balance is updated and the
        // player's map entry is marked as having used protection today; otherwise only the
        // protected time changes.
        if (peace.Gold is { } gold)
        {
            Player.UpdatePoint(gold);
            User.Occupation.GetUserOccupation(Player.GetOwnerPlayerID())?.HaveUsedProtectToday = true;
        }
        AreaEventDispatcher.GetInstance().OnCityRefreshEventAction();
    }

    public void ScPlayerEndSuspension(NetObject data)
    {
        Player.InitProtectTime();
        // The city is redrawn after the time is reset, so that it no longer shows the protection.
        AreaEventDispatcher.GetInstance().OnCityRefreshEventAction();
    }

    public void ScPlayerTutorialIndex(NetObject data)
    {
        Player.UpdateTutorialIndex(data.GetInt("P1"));
        // The reply may bring rewards beside the tutorial index, and they are read from the same
        // data.
        NetReciveItem.ScUpdateRewardArray(data, false, "", null);
    }

    public void ScBuyTreasureBox(NetObject data)
    {
        var bought = data.Read<TreasureBoxesBought>();
        Player.UpdateTreasureBox(bought.Boxes);
        Player.UpdatePoint(bought.Gold);
        Player.UpdateTreasureBoxBuyCount(bought.Today);
    }

    public void ScBuyMilitartyCommand(NetObject data)
    {
        var bought = data.Read<OrdersBought>();
        // The gain is taken against the old count before it is overwritten: 12 held and 20 told
        // shows 8. If the count has not risen, no gain is shown, but gold and today's purchases
        // are still updated.
        var gained = bought.Orders - Player.GetMilitaryCommand();
        Player.UpdateMilitaryCommand(bought.Orders);
        if (gained > 0)
            ShowGains(new ResourcePair(gained, AllResourceType.MilitaryCommand));
        Player.UpdatePoint(bought.Gold);
        Player.UpdateMCBuyCount(bought.Today);
    }

    public void ScIncreaseInventorySlot(NetObject data)
    {
        var grown = data.Read<BagGrown>();
        User.Item.SetMaxInventoryCount(grown.Places);
        Player.UpdatePoint(grown.Gold);
        Player.UpdateCoin(grown.Coin);
        Events.ScIncreaseInventorySlotAction();
    }

    public void ScGoogleReview(NetObject data)
    {
        // P1 is the new total of boxes, so the message needs the old count first: 7 held and 10
        // told gives 3.
        var gained = data.GetInt("P1") - Player.GetTreasureBox();
        Player.UpdateTreasureBox(data.GetInt("P1"));
        ShowMessage(CommonUtil.ConvTagMsg(L10N.GetLang("UI_REVIEW_CONFIRM"), gained));
    }

    /// <summary>A banquet raises the city's loyalty.</summary>
    public void ScOnPublicOpinionBuy(NetObject data)
    {
        var given = data.Read<BanquetsGiven>();
        // The difference must be taken before the loyalty is written, or it would come out as 0. A
        // rise from 60 to 75 is shown as 15.
        var gained = given.Loyalty - Player.GetCityLoyalty();
        Player.UpdateExploit(given.Exploit);
        Player.UpdateCityLoyalty(given.Loyalty);
        Player.UpdateDayBanquet(given.Today);
        ShowGains(new ResourcePair(gained, AllResourceType.PublicOpinion));
        Events.ScBuyPublicOpinionAction();
    }

    public void ScGMEventError(NetObject data)
    {
        // The wait comes in milliseconds and is split into minutes and remaining seconds: 125000
        // is shown as 2 and 5.
        var wait = TimeSpan.FromMilliseconds(data.GetDouble("A1"));
        ShowMessage(CommonUtil.ConvTagMsg(L10N.GetLang("EVENT_GM_ERROR_WAITINGTIME"), wait.Minutes, wait.Seconds));
    }

    public void ScReceiveCoupon(NetObject data)
    {
        // Totals and gains come separately in this reply, so the account can be written first and
        // no old values are needed.
        var paid = data.Read<CouponPaid>();
        Player.UpdateTreasureBox(paid.TreasureBoxes);
        User.Colony.SetPlayerMedal(paid.Medals);
        Player.UpdateCoin(paid.Coin);
        Player.UpdateOffering(paid.Offerings);
        Player.UpdatePoint(paid.Gold);

        List<ResourcePair> gains = [];
        // The item part counts only if all five values are present. The item list is then taken
        // over and the used item deleted, even if the tables do not know the item gained; in that
        // case it is just not shown.
        if (paid is { Items: { } items, Used: { } used, Kind: { } kind, Id: { } id, Amount: { } amount })
        {
            NetReciveItem.ScItemList(items);
            User.Item.DeleteItem(used);
            if (Tables.GetItemData(kind, id) is not null)
                gains.Add(new ResourcePair(amount, (AllResourceType)kind, id));
        }
        // Gains of 0 are left out, so a coupon that pays only gold shows a single entry. The
        // entries are gathered and shown in one call, with the item first, then coin, then gold.
        if (paid.CoinGained > 0)
            gains.Add(new ResourcePair(paid.CoinGained, AllResourceType.Coin));
        if (paid.GoldGained > 0)
            gains.Add(new ResourcePair(paid.GoldGained, AllResourceType.Point));
        ShowGains([.. gains]);
    }
}
