/*
 * Holds one sender per feature in a singleton and offers Request methods that hand their arguments
 * to them. A call runs from a Request method to a Cs method of the sender, which puts the command
 * on the wire. The methods return nothing, so a caller gets no result from the call itself. The
 * class keeps no state besides the sender references; login, the requests after it and the start
 * of a single battle also touch the player's data or the receive flags. RequestMessage goes around
 * the senders, straight to the connection.
 */
namespace Tamberlow.Net;

/// <summary>
/// A sender for each feature; <see cref="Speaking"/> says how screens use them. The requests below are the same commands by names
/// that stay for those who know them. New commands have a line in their sender, and none here.
/// </summary>
public sealed partial class SMSendManager : Singleton<SMSendManager>
{
    /// <summary>
    /// The senders are built with the manager and, being readonly, stay the same objects for its
    /// lifetime. Their constructors run before the manager's own construction is finished, so they
    /// must not depend on it.
    /// </summary>
    public readonly NetSendArea SendArea = new();
    /// <summary>
    /// No Request method below wraps the bank, and the same goes for SendChatting; callers use
    /// these fields themselves.
    /// </summary>
    public readonly NetSendBank SendBank = new();
    public readonly NetSendBar SendBar = new();
    public readonly NetSendBattleReplay SendBattleReplay = new();
    public readonly NetSendBattleFormation SendBattleFormation = new();
    public readonly NetSendBuilding SendBuilding = new();
    public readonly NetSendCity SendCity = new();
    public readonly NetSendColony SendColony = new();
    /// <summary>
    /// The field name is shorter than its type; the requests with CBattle in their name go through
    /// it.
    /// </summary>
    public readonly NetSendConfederaionBattle SendCBattle = new();
    /// <summary>
    /// The field is spelled differently from its type, so a search for one does not find the other.
    /// </summary>
    public readonly NetSendConscription SendConsription = new();
    public readonly NetSendColosseum SendColosseum = new();
    public readonly NetSendDispatch SendDispatch = new();
    public readonly NetSendEvent SendEvent = new();
    public readonly NetSendFaceBook SendFaceBook = new();
    public readonly NetSendGuild SendGuild = new();
    public readonly NetSendHarbor SendHarbor = new();
    public readonly NetSendHero SendHero = new();
    public readonly NetSendItem SendItem = new();
    public readonly NetSendJewelry SendJewelry = new();
    public readonly NetSendMarket SendMarket = new();
    public readonly NetSendMail SendMail = new();
    public readonly NetSendOccupation SendOccupation = new();
    public readonly NetSendPlayer SendPlayer = new();
    public readonly NetSendPromotion SendPromotion = new();
    public readonly NetSendQuest SendQuest = new();
    public readonly NetSendResearch SendResearch = new();
    public readonly NetSendResourceProduct SendResourceProduct = new();
    public readonly NetSendSingleBattle SendSingleBattle = new();
    /// <summary>
    /// The methods NetSendShop declares are static, and C# reaches those through the type name, as
    /// in NetSendShop.Buy, not through this field.
    /// </summary>
    public readonly NetSendShop SendShop = new();
    public readonly NetSendSummerEvent SendSummerEvent = new();
    public readonly NetSendTax SendTax = new();
    public readonly NetSendTrade SendTrade = new();
    public readonly NetSendWaittingTime SendWaittingTime = new();
    public readonly NetSendWorkShop SendWorkShop = new();
    public readonly NetSendChatting SendChatting = new();

    /// <summary>
    /// Adding a slot belongs to the player's sender, while resetting or checking a waiting time
    /// goes through NetSendWaittingTime.
    /// </summary>
    public void RequestAddWaittingTimeSlot(int ewaittingtimetypeid) => SendPlayer.CsAddWaittingTimeSlot(ewaittingtimetypeid);
    public void RequestChangePlayerNickName(string nickname) => SendPlayer.CsChangeNickName(nickname);
    public void RequestChangePlayerMessage(string msg) => SendPlayer.CsChangeMessage(msg);
    public void RequestPlayerSuspension(int typeid) => SendPlayer.CsSuspension(typeid);
    public void RequestPlayerEndSuspension() => SendPlayer.CsEndSuspension();
    public void RequestPlayerTutorialIndex(int index, bool skip) => SendPlayer.CsTutorialIndex(index, skip);
    public void RequestBuyTreasureBox(int count) => SendPlayer.CsBuyTreasureBox(count);
    public void RequestOpenTreasureBox() => SendPlayer.CsOpenTreasureBox();
    /// <summary>
    /// Several names here begin with Reqeust instead of Request. The spelling is what callers
    /// compile against, so search for both before renaming or removing a method.
    /// </summary>
    public void ReqeustSavePushOption(int Option) => SendPlayer.CsSavePushOption(Option);
    public void RequestBuyMilitaryCommand(int count, bool flag) => SendPlayer.CsBuyMilitaryCommand(count, flag);
    public void RequestServerTime() => SendPlayer.CsServerTime();
    /// <summary>
    /// Three ints in a row: the compiler accepts them in any order, so keep type, country and page
    /// in the same order in the call and in the sender.
    /// </summary>
    public void RequestRanking(int rankingtypeid, int ecountrytypeid, int page) =>
        SendPlayer.CsPlayerRanking(rankingtypeid, ecountrytypeid, page);
    public void ReqeustRankingPlayerInfo(double ownerplayerid) => SendPlayer.CsRankingPlayerInfo(ownerplayerid);
    public void ReqeustRankingPlayerResearch(int rakingtypeid, string nickname) =>
        SendPlayer.CsRankingPlayerResearch(rakingtypeid, nickname);
    public void ReqeustRouletteInfo() => SendPlayer.CsRouletteInfo();
    /// <summary>
    /// A byte holds 0 to 255, so a caller with an int has to cast; in an unchecked cast 256 becomes
    /// 0.
    /// </summary>
    public void ReqeustRouletteStart(byte spinType) => SendPlayer.CsRouletteStart(spinType);
    public void ReqeustBuyOffering(int count) => SendPlayer.CsBuyOffering(count);
    /// <summary>
    /// The high roulette has its own info, start and offering requests. Its start takes no spin
    /// type, unlike the ordinary one.
    /// </summary>
    public void ReqeustHighRouletteInfo() => SendPlayer.CsHighRouletteInfo();
    public void ReqeustHighRouletteStart() => SendPlayer.CsHighRouletteStart();
    public void ReqeustBuyHighOffering(int count) => SendPlayer.CsBuyHighOffering(count);
    public void RequestIncreaseInventorySlot() => SendPlayer.CsIncreaseInventorySlot();
    public void RequestReceiveCoupon(string num) => SendPlayer.CsReceiveCoupon(num);
    public void RequestGoogleReview() => SendPlayer.CsGoogleReview();
    public void RequestFameRanking(int typeid) => SendPlayer.CsFameRanking(typeid);
    public void RequestFameRankingRequital() => SendPlayer.CsFameRankingRequital();
    public void RequestReloadPoint() => SendPlayer.CsReloadPoint();
    public void RequestJarInfo() => SendPlayer.CsJarInfo();
    /// <summary>
    /// iscash is a bool here but an int in RequestItemUpgrade, so the two cannot be passed on to
    /// each other without a conversion.
    /// </summary>
    public void RequestJarOpen(int idx, bool iscash) => SendPlayer.CsJarOpen(idx, iscash);
    public void RequestInitJarTable() => SendPlayer.CsInitJarTable();
    public void RequestTransMigrate(double ownerplayerid) => SendPlayer.CsTransMigrate(ownerplayerid);
    /// <summary>
    /// The static requests fetch the manager themselves, so a caller needs no instance; they end at
    /// the same SendPlayer as the instance methods above.
    /// </summary>
    public static void RequestPlayerHome() => GetInstance().SendPlayer.CsPlayerHome();
    public static void RequestNotificationUpdate() => GetInstance().SendPlayer.CsNotificationUpdate();
    /// <summary>
    /// The value is passed on as it is, with no shift or mask applied, so the caller must supply it
    /// in the form the sender expects.
    /// </summary>
    public static void SendReadNotification(int bit) => GetInstance().SendPlayer.CsSendReadNotification(bit);
    public static void RequestPassInfo() => GetInstance().SendPlayer.CsPassInfo();
    /// <summary>
    /// The reward and its bonus are two separate requests with the same byte argument; claiming one
    /// does not send the other.
    /// </summary>
    public static void RequestPassReward(byte passtype) => GetInstance().SendPlayer.CsPassReward(passtype);
    public static void RequestPassRewardBonus(byte passtype) => GetInstance().SendPlayer.CsPassRewardBonus(passtype);

    /// <summary>
    /// AfterLoginNeededInfos sends the same command after login and when a day begins, so a screen
    /// calling this asks again.
    /// </summary>
    public void RequestTaxInfo() => SendTax.CsTaxInfo();
    public void RequestTaxReceive(bool adWatched) => SendTax.CsTaxReceive(adWatched);
    /// <summary>
    /// A command of its own, Player.TAXFORCEDRECEIVE, with no argument; it is not RequestTaxReceive
    /// with another flag.
    /// </summary>
    public void RequestForcedTaxReceive() => SendTax.CsForcedTaxReceive();
    public void RequestChoiceTaxEvent(int choicenumber) => SendTax.CsChoiceEvent(choicenumber);

    public void RequestTradeInfo() => SendTrade.CsTradeInfo();
    public void RequestTradeSend(double ownerplayerid) => SendTrade.CsTradeSend(ownerplayerid);
    public void RequestTradeSendCancel() => SendTrade.CsTradeSendCancel();
    /// <summary>
    /// Wraps the one id in an array, since the command carries arrays: 42 goes out as [42]. A
    /// literal null picks the array overload, as a double cannot be null.
    /// </summary>
    public void RequestTradeReceiveAccept(double ownertradedealerid) => SendTrade.CsTradeReceiveAccept([ownertradedealerid]);
    /// <summary>
    /// The sender drops a null array without sending, and still sends an empty one. A caller
    /// waiting for an answer must not expect one after passing null.
    /// </summary>
    public void RequestTradeReceiveAccept(double[]? ownertradestateids) => SendTrade.CsTradeReceiveAccept(ownertradestateids);
    /// <summary>
    /// Refusing wraps a single id the same way, so both overloads end in the same command,
    /// Trade.RREFUSE.
    /// </summary>
    public void RequestTradeReceiveRefuse(double ownertradedealerid) => SendTrade.CsTradeReceiveRefuse([ownertradedealerid]);
    public void RequestTradeReceiveRefuse(double[]? ownertradestateids) => SendTrade.CsTradeReceiveRefuse(ownertradestateids);
    public void RequestTradeForceTrade(bool watchAd) => SendTrade.CsTradeForceTrade(watchAd);

    public void RequestMarketInfo() => SendMarket.CsMarketInfo();
    /// <summary>
    /// Whether food is bought or sold depends on the method called; the amount itself is passed on
    /// unchanged.
    /// </summary>
    public void RequestMarketBuy(int food) => SendMarket.CsMarketBuy(food);
    public void RequestMarketSell(int food) => SendMarket.CsMarketSell(food);
    public void RequestMarketBlack(int food, int typeid) => SendMarket.CsMarketBlack(food, typeid);

    public void RequestDispatchInfo() => SendDispatch.CsDispatchInfo();
    public void RequestDispatchStart(int edispatchdealerid) => SendDispatch.CsDispatchStart(edispatchdealerid);
    /// <summary>
    /// Reaches CsDispatchInit; the name differs from the sender's, so a search for DispatchInit
    /// does not find this method.
    /// </summary>
    public void RequestDispatchInInt() => SendDispatch.CsDispatchInit();
    public void RequestDispatchSell(double owneritemid) => SendDispatch.CsDispatchItemSell(owneritemid);
    /// <summary>
    /// Takes a dealer type, where RequestDispatchStart takes a dispatch dealer id. Both are ints,
    /// so the compiler will not catch one used for the other.
    /// </summary>
    public void RequestDispatchMoveDealer(int edealertypeid) => SendDispatch.CsDispatchMoveDealer(edealertypeid);

    /// <summary>
    /// This is the paid way, as it calls CsConsriptionBuy with the number of soldiers; the free way
    /// is the next request and names no number.
    /// </summary>
    public void RequestConriptionSoldier(int soldiercount) => SendConsription.CsConsriptionBuy(soldiercount);
    public void RequestConsriptionFree() => SendConsription.CsConsriptionFree();

    /// <summary>
    /// AfterLoginNeededInfos clears the flag netRecivePromotion.isInfoReceived without sending this
    /// request, so asking for the info is left to whoever needs it.
    /// </summary>
    public void RequestPromotionInfo() => SendPromotion.CsPromotionInfo();
    public void RequestReceivePay() => SendPromotion.CsReceivePay();
    public void RequestDonation() => SendPromotion.CsDonation();

    public void RequestResearchInfo() => SendResearch.CsResearchInfo();
    public void RequestResearchUpgrade(int eresearchid) => SendResearch.CsResearchUpgrade(eresearchid);

    /// <summary>
    /// The building goes by an int id, the waiting-time slot by a double id. An int converts to
    /// double silently, but the reverse needs a cast, so swapped variables of these types do not
    /// compile.
    /// </summary>
    public void RequestBuildingUpgrade(int ebuildingid, double ownerwaittingtimeid) =>
        SendBuilding.CsBuildingUpgrade(ebuildingid, ownerwaittingtimeid);

    public void RequestBarInfo() => SendBar.CsBarInfo();
    public void RequestRefreshBar() => SendBar.CsRefreshBar();
    public void RequestTalkingBar() => SendBar.CsTalkingBar();

    public void RequestWaittingTimeInit(double ownerwaittingtimeid) => SendWaittingTime.CsWaittingTimeInit(ownerwaittingtimeid);
    /// <summary>
    /// CsWaittingTimeCheck is static, so it is called on the type; calling it through
    /// SendWaittingTime would not compile.
    /// </summary>
    public void RequestWaittingTimeCheck() => NetSendWaittingTime.CsWaittingTimeCheck();

    /// <summary>
    /// Asks for a stretch of the list by offset and limitcount, whereas guild, mail and area lists
    /// take a page index. isrecruit is a flag carried as an int.
    /// </summary>
    public void RequestHeroList(int isrecruit, int offset, int limitcount) => SendHero.CsHeroList(isrecruit, offset, limitcount);
    /// <summary>
    /// The training time id comes before the training type id. Both are ints, so a swap would
    /// compile and send the wrong pair.
    /// </summary>
    public void RequestTrainingStart(double ownerheroid, int etrainingtimeid, int etrainingtypeid) =>
        SendHero.CsTrainingStart(ownerheroid, etrainingtimeid, etrainingtypeid);
    public void RequestTrainingEnd(double ownerheroid) => SendHero.CsTrainingEnd(ownerheroid);
    /// <summary>
    /// Experience from exploits and from points are two commands with the same arguments, so the
    /// choice of method alone decides which is used.
    /// </summary>
    public void RequestExploitAddExp(double ownerheroid, int timeExcuted) => SendHero.CsExploitAddExp(ownerheroid, timeExcuted);
    public void RequestPointAddExp(double ownerheroid, int timeExcuted) => SendHero.CsPointAddExp(ownerheroid, timeExcuted);
    /// <summary>
    /// Takes a long where the other hero requests take the id as a double. A caller holding a
    /// double must cast; above 9007199254740992 a double cannot hold every whole number, so such
    /// ids could already have been rounded.
    /// </summary>
    public void RequestHeroRecruit(long ownerheroid) => SendHero.CsHeroRecruit(ownerheroid);
    public void RequestHeroFire(double ownerheroid) => SendHero.CsHeroFire(ownerheroid);
    public void RequestHeroRebirth(double ownerheroid) => SendHero.CsHeroRebirth(ownerheroid);
    public void RequestHeroStateCheck(double ownerheroid) => SendHero.CsHeroCheck(ownerheroid);
    /// <summary>
    /// Resetting names the kind of reset besides the hero; RequestHeroChangeStat takes the hero
    /// alone.
    /// </summary>
    public void RequestHeroResetStat(double ownerheroid, int eheroresetstatid) =>
        SendHero.CsResetStat(ownerheroid, eheroresetstatid);
    public void RequestHeroChangeStat(double ownerheroid) => SendHero.CsChangeStat(ownerheroid);
    public void RequestAwakeningList() => SendHero.CsAwakeningList();
    /// <summary>
    /// The three counts travel in one request and are told apart by position only, so their order
    /// must match the sender's.
    /// </summary>
    public void RequestAwakeningCount(double ownerheroid, int acount, int bcount, int ccount) =>
        SendHero.CsAwakeningCount(ownerheroid, acount, bcount, ccount);
    public void RequestAwakeningHero(double ownerheroid) => SendHero.CsAwakeningHero(ownerheroid);
    public void RequestFirstHero(int tutoidx) => SendHero.CsFirstHero(tutoidx);
    public void RequestAddSlot() => SendHero.CsAddSlot();

    /// <summary>
    /// The parts type comes last here, after offset and limitcount; as all three are ints, putting
    /// the type first would compile and ask for the wrong stretch.
    /// </summary>
    public void RequestItemPartsList(int offset, int limitcount, int epartstypeid) =>
        SendItem.CsItemPartsList(offset, limitcount, epartstypeid);
    public void RequestEquipItemList(int offset, int limitcount) => SendItem.CsEquipItemList(offset, limitcount);
    /// <summary>
    /// Names the hero and no item, unlike RequestItemDismount, which names the item and no hero.
    /// </summary>
    public void RequestItemAllDismount(double ownerheroid) => SendItem.CsItemAllDismount(ownerheroid);
    public void RequestItemEquip(double ownerheroid, double owneritemid) => SendItem.CsItemEquip(ownerheroid, owneritemid);
    public void RequestItemDismount(double owneritemid) => SendItem.CsItemDismount(owneritemid);
    public void RequestItemSell(double owneritemid, int count) => SendItem.CsItemSell(owneritemid, count);
    /// <summary>
    /// Buying names the item by eitemid, with the type of shop; selling, upgrading and opening name
    /// it by owneritemid. The ids are of different kinds, though an int would pass for either.
    /// </summary>
    public void RequestItemBuy(int eitemid, int shoptypeid) => SendItem.CsItemBuy(eitemid, shoptypeid);
    public void RequestItemUpgrade(double owneritemid, int iscash, int enhanceCount) =>
        SendItem.CsItemUpgrade(owneritemid, iscash, enhanceCount);
    public void RequestItemDowngrade(double owneritemid, bool isinitlevel) => SendItem.CsItemDowngrade(owneritemid, isinitlevel);
    public void RequestItemList(int eitemtypeid, bool loadrecruitherolist) =>
        SendItem.CsItemList(eitemtypeid, loadrecruitherolist);
    public void RequestItemRegister(double owneritemid) => SendItem.CsItemRegister(owneritemid);
    public void RequestItemOpen(double owneritemid, int countOpen) => SendItem.CsItemOpen(owneritemid, countOpen);
    public void RequestCashItemList(int eitemtypeid) => SendItem.CsCashItemList(eitemtypeid);
    /// <summary>
    /// The two flags are independent, so one request can ask for items, heroes or both.
    /// </summary>
    public void RequestReinforcememtInfo(bool loaditem, bool loadhero) => SendItem.CsReinforcememtInfo(loaditem, loadhero);
    public void RequestItemResetAddAbility(double owneritemid) => SendItem.CsItemResetAddAbility(owneritemid);
    /// <summary>
    /// The source hero comes first and the target second; both are doubles, so reversing them
    /// compiles and turns the exchange round.
    /// </summary>
    public void RequestChangeAllItem(double srcheroid, double targetheroid) => SendItem.CsChangeAllItem(srcheroid, targetheroid);

    public void RequestJewelryList() => SendJewelry.CsJewelryList();
    public void RequestJewelryEquip(double owneritemid, int ejewelryid, int positionid) =>
        SendJewelry.CsJewelryEquip(owneritemid, ejewelryid, positionid);
    /// <summary>
    /// Besides passing on, this writes a log entry, so it cannot be replaced by a direct call to
    /// the sender without losing that trace.
    /// </summary>
    public void RequestJewelryDismount(double owneritemid, int ejewelryid)
    {
        // Logged before the send, so the attempt is on record even if sending throws. For jewel 7
        // in item 42 the entry reads "Try dismount 7 from 42".
        Log.Warning($"Try dismount {ejewelryid} from {owneritemid}");
        // The sender takes the item first and the jewel second, the reverse of the log text, and
        // no position, which equipping does need.
        SendJewelry.CsJewelryDismount(owneritemid, ejewelryid);
    }
    public void RequestJewelryComposition(int ejewelryid, int countComposition) =>
        SendJewelry.CsJewelryComposition(ejewelryid, countComposition);
    /// <summary>
    /// Source, target and count are all ints; a count passed as the target would compile and name
    /// another jewel.
    /// </summary>
    public void RequestJewelryChange(int src, int target, int count) => SendJewelry.CsJewelryChange(src, target, count);
    public void RequestJewelryBuy(int ejewelryid, int count) => SendJewelry.CsJewelryBuy(ejewelryid, count);
    /// <summary>
    /// Names the item and a position in it, with no jewel id, since it is the position that is
    /// opened.
    /// </summary>
    public void RequestJewelryOpen(double owneritemid, int positionid) => SendJewelry.CsJewelryOpen(owneritemid, positionid);

    public void RequestBattleFormationInfo() => SendBattleFormation.CsBattleFormationInfo();

    /// <summary>
    /// The start of a battle is RequestSingleBattleStart, which records the army's city on the
    /// player before sending. Calling CsBattleStart directly would skip that record.
    /// </summary>
    public void RequestBattleAreaInfo(int ebattlecityid) => SendSingleBattle.CsBattleAreaInfo(ebattlecityid);
    public void RequestSingleBattleCount(int ebattlearmyid) => SendSingleBattle.CsBattleCount(ebattlearmyid);

    public void RequestReplayList(int ebattlearmyid) => SendBattleReplay.CsBattleReplayList(ebattlearmyid);
    /// <summary>
    /// A replay is named by its own id together with the army's, so a caller must keep the army id
    /// from the list request.
    /// </summary>
    public void RequestReplayInfo(double ownerbattlereplayid, int ebattlearmyid) =>
        SendBattleReplay.CsBattleReplayInfo(ownerbattlereplayid, ebattlearmyid);

    public void RequestCBattleCount(int ebattlecityid) => SendCBattle.CsCBattleCount(ebattlecityid);
    /// <summary>
    /// Static, and takes no city: it asks for all counts in one request, where RequestCBattleCount
    /// asks for one city.
    /// </summary>
    public static void RequestCBattleCountAll() => GetInstance().SendCBattle.CsCBattleAllCount();
    public void RequestCBattleJoinLobby() => SendCBattle.CsJoinLobby();
    public void RequestCBattleExitLobby() => SendCBattle.CsExitLobby();
    public void RequestCBattleMakeGameRoom(int eBossID, int limitlevel, int croomoptionid, bool autostart) =>
        SendCBattle.CsMakeGameRoom(eBossID, limitlevel, croomoptionid, autostart);
    public void RequestCBattleJoinGameRoom(double croomid) => SendCBattle.CsJoinGameRoom(croomid);
    /// <summary>
    /// Joining and leaving name the room; breaking up, kicking and starting carry no room id, so
    /// those requests do not say which room is meant.
    /// </summary>
    public void RequestCBattleLeaveGameRoom(double croomid) => SendCBattle.CsLeaveGameRoom(croomid);
    public void RequestCBattleBreakUpGameRoom() => SendCBattle.CsBreakUpGameRoom();
    public void RequestCBattleKickUser(double ownerplayerid) => SendCBattle.CsKickUser(ownerplayerid);
    public void RequestCBattleGameStart() => SendCBattle.CsGameStart();

    public void RequestColosseumInfo() => SendColosseum.CsColosseumInfo();
    public void RequestColosseumBuyCount() => SendColosseum.CsColosseumBuyCount();
    public void RequestColosseumReceiveRequital(int typeid) => SendColosseum.CsColosseumReceiveRequital(typeid);
    public void RequestColosseumInitTime() => SendColosseum.CsColosseumInitTime();
    public void RequestColosseumBattle(double ownerplayerid) => SendColosseum.CsColosseumBattle(ownerplayerid);
    public void RequestColosseumReplay(double replayid) => SendColosseum.CsColosseumReplay(replayid);
    public void RequestColosseumBuyItem(int itemid) => SendColosseum.CsColosseumBuyItem(itemid);
    public void RequestColosseumHeroInfo() => SendColosseum.CsColosseumHeroInfo();
    /// <summary>
    /// After the hero id come ten ints in a row, which the compiler accepts in any order. Keep the
    /// order the same here, in the call and in the sender: soldiers, three traits, then attack and
    /// defence for normal, skill and magic.
    /// </summary>
    public void RequestColosseumSetHeroStat(
        double heroid, int soldiercount, int leadership, int brave, int intellect, int normalattack, int normaldefence,
        int skillattack, int skilldefence, int magicattack, int magicdefence) =>
        SendColosseum.CsColosseumSetHeroStat(
            heroid, soldiercount, leadership, brave, intellect, normalattack, normaldefence,
            skillattack, skilldefence, magicattack, magicdefence);
    public void RequestColosseumReturnHeroStat(double heroid, int typeid) =>
        SendColosseum.CsColosseumReturnHeroStat(heroid, typeid);
    /// <summary>
    /// The parameter is spelled heorid here and heroid in the stat requests above, which matters to
    /// callers using named arguments.
    /// </summary>
    public void RequestColosseumItemEquip(double heorid, int itemid, int idx) =>
        SendColosseum.CsColosseumItemEquip(heorid, itemid, idx);
    /// <summary>
    /// Releasing names the slot index alone, so it does not tell which item the caller believes is
    /// there.
    /// </summary>
    public void RequestColosseumItemRelease(double heorid, int idx) => SendColosseum.CsColosseumItemRelease(heorid, idx);
    public void RequestColosseumOpenSlot(double heorid, int idx) => SendColosseum.CsColosseumOpenSlot(heorid, idx);
    public void RequestColosseumInitSlot(double heorid) => SendColosseum.CsColosseumInitSlot(heorid);
    public void RequestColosseumRandom(double heorid) => SendColosseum.CsColosseumRandom(heorid);
    public void RequestColosseumSetRandomStat(double heorid) => SendColosseum.CsColosseumSetRandomStat(heorid);
    public void RequestColosseumBattleFormationInfo() => SendColosseum.CsColosseumBattleFormationInfo();
    public void RequestColosseumSelectFormationInfo(int ebattleformationid) =>
        SendColosseum.CsColosseumSelectFormationInfo(ebattleformationid);
    /// <summary>
    /// Sends one placement at a time, unlike RequestBattleFormationArrange, which sends nothing.
    /// The formation id is also an int here and a double there.
    /// </summary>
    public void RequestColosseumArrangeHero(int ebattleformationid, double ownerheroid, int positionindex) =>
        SendColosseum.CsColosseumArrangeHero(ebattleformationid, ownerheroid, positionindex);

    /// <summary>
    /// The list comes from the sender's CsAreaInfo; there is no separate list method behind this
    /// name.
    /// </summary>
    public void RequestAreaList(int ecityid, int pageindex) => SendArea.CsAreaInfo(ecityid, pageindex);
    public void RequestAreaAttack(double ownerplayerid) => SendArea.CsAreaAttack(ownerplayerid);
    public void RequestAreaOccupation(double ownerplayerid) => SendArea.CsAreaOccupation(ownerplayerid);
    public void RequestAreaPlayerInfo(double ownerplayerid) => SendArea.CsAreaPlayerInfo(ownerplayerid);

    public void ReqeustCityList(int pageindex) => SendCity.CsCityList(pageindex);
    public void ReqeustCityMigration(int ecityid) => SendCity.CsCityMigration(ecityid);
    public void ReqeustInitMigrationTime() => SendCity.CsInitMigrationTime();
    /// <summary>
    /// The count comes before the city, while other city requests start with the city. Both are
    /// ints: 5 for city 3 is (5, 3), and (3, 5) would compile too.
    /// </summary>
    public void ReqeustCityInventment(int count, int city_id) => SendCity.CsCityInvenstment(count, city_id);
    public void RequestSelectCountryTypeID(int ecountrytypeid) => SendCity.CsSelectCountryTypeID(ecountrytypeid);

    /// <summary>
    /// AfterLoginNeededInfos also clears netReciveOccupation.isInfoReceived without sending this
    /// request.
    /// </summary>
    public void RequestOccupationInfo() => SendOccupation.CsOccupationInfo();
    public void RequestOccupationLiberation(double ownerplayerid) => SendOccupation.CsOccupationLiberation(ownerplayerid);
    public void RequestSelectProtectPlayer(double ownerplayerid) => SendOccupation.CsSelectProtectPlayer(ownerplayerid);
    public void RequestReleaseProtectPlayer() => SendOccupation.CsReleaseProtectPlayer();

    /// <summary>
    /// The farm and mine requests mirror each other, and their ids are all doubles. The method
    /// chosen is what tells a farm from a mine, so a mine id given to a farm request goes out as a
    /// farm.
    /// </summary>
    public void RequestFarmList(int cityindex, int pageindex) => SendResourceProduct.CsFarmList(cityindex, pageindex);
    public void RequestFarmOccupation(double ownerfarmid) => SendResourceProduct.CsFarmOccupation(ownerfarmid);
    public void RequestFarmGiveUp(double ownerfarmid) => SendResourceProduct.CsFarmGiveUp(ownerfarmid);
    public void RequestFarmCheck(double ownerfarmid) => SendResourceProduct.CsFarmCheck(ownerfarmid);
    /// <summary>
    /// Sends Farm.INFO through Send. NetSendResourceProduct.CsLookAgain sends the same command
    /// through SendQuietly and has no request here.
    /// </summary>
    public void RequestFarmInfo(double ownerfarmid) => SendResourceProduct.CsFarmInfo(ownerfarmid);
    public void RequestMineList(int cityindex, int pageindex) => SendResourceProduct.CsMineList(cityindex, pageindex);
    public void RequestMineOccupation(double ownermineid) => SendResourceProduct.CsMineOccupation(ownermineid);
    public void RequestMineGiveUp(double ownermineid) => SendResourceProduct.CsMineGiveUp(ownermineid);
    public void RequestMineCheck(double ownermineid) => SendResourceProduct.CsMineCheck(ownermineid);
    public void RequestMineInfo(double ownermineid) => SendResourceProduct.CsMineInfo(ownermineid);

    public void RequestColonyInfo() => SendColony.CsColonyInfo();
    public void RequestColonyList(int ecolonycityid, int pageindex) => SendColony.CsColonyList(ecolonycityid, pageindex);
    public void RequestMoveColonyCity(int ecolonycityid) => SendColony.CsMoveColonyCity(ecolonycityid);
    public void RequestPlunderColonyCity(int ecolonycityid, int eplundertypeid) =>
        SendColony.CsPlunderColonyCity(ecolonycityid, eplundertypeid);
    public void RequestScanColonyCity(int ecolonycityid) => SendColony.CsScanColonyCity(ecolonycityid);
    /// <summary>
    /// The page goes along with the attack and is the last argument, as in the explosive attack
    /// below; the middle argument is a city here and an explosive there.
    /// </summary>
    public void RequestColonyAttack(double ownerplayercolonyid, int ecolonycityid, int pageIdx) =>
        SendColony.CsColonyAttack(ownerplayercolonyid, ecolonycityid, pageIdx);
    public void RequestColonyExplosiveAttack(double ownerplayercolonyid, int eexplosiceid, int colonyPage) =>
        SendColony.CsColonyExplosiveAttack(ownerplayercolonyid, eexplosiceid, colonyPage);
    public void RequestBuyColonyItem(int ecolonyitemid) => SendColony.CsBuyColonyItem(ecolonyitemid);
    public void RequestInitMoveWaitTime() => SendColony.CsInitMoveWaitTime();
    public void RequestColonyRanking(int ecountrytypeid) => SendColony.CsColonyRanking(ecountrytypeid);
    /// <summary>
    /// Concerns the colony ranking. Fame, colosseum and event rewards have requests of their own
    /// with similar names, each on another sender.
    /// </summary>
    public void RequestReceiveRankingRequital() => SendColony.CsReceiveRankingRequital();
    /// <summary>
    /// The medal shop goes through the colony sender, not through NetSendShop.
    /// </summary>
    public void RequestMadalShopItemList(int pageindex) => SendColony.CsMadalShopItemList(pageindex);
    public void RequestBuyMadalShopItem(int emedalshopitemid) => SendColony.CsBuyMadalShopItem(emedalshopitemid);
    public void RequestColonyExit() => SendColony.CsColonyExit();

    public void RequestHarborInfo(int eharborid) => SendHarbor.CsHarborInfo(eharborid);
    public void RequestHarborTransport() => SendHarbor.CsHarborTransport();
    /// <summary>
    /// Two bools side by side are easy to swap unnoticed; naming them in the call, as in isTest:
    /// false, guards against that.
    /// </summary>
    public void RequestHarborConquest(int eharborid, bool isPoint, bool isTest) =>
        SendHarbor.CsHarborConquest(eharborid, isPoint, isTest);
    public void RequestHarborGiveUp() => SendHarbor.CsHarborGiveUp();
    public void RequestHarborJoin() => SendHarbor.CsHarborJoin();
    public void RequestHarborExit() => SendHarbor.CsHarborExit();
    /// <summary>
    /// Cost type, buff type and count are all ints and are passed in this order.
    /// </summary>
    public void RequestHarborBuff(int costType, int buffType, int count) => SendHarbor.CsHarborBuff(costType, buffType, count);
    public void RequestHarborStart(int type) => SendHarbor.CsHarborStart(type);
    public void RequestHarborOpen(int type) => SendHarbor.CsHarborOpen(type);
    public void RequestHarborRemainTime() => SendHarbor.CsHarborRemainTime();

    public void ReqeustWorkShopInfo() => SendWorkShop.CsWorkShopInfo();
    public void ReqeustWorkShopArtisan() => SendWorkShop.CsWorkShopArtisan();
    public void ReqeustVisitArtisan(int eartisanid) => SendWorkShop.CsVisitArtisan(eartisanid);
    public void ReqeustResetVisitArtisan() => SendWorkShop.CsResetVisitArtisan();
    public void ReqeustEmployArtisan(int eartisanid) => SendWorkShop.CsEmployArtisan(eartisanid);
    public void ReqeustMakeShipInfo() => SendWorkShop.CsMakeShipInfo();
    public void ReqeustRebirthWorker(int idx) => SendWorkShop.CsRebirthWorker(idx);
    public void ReqeustMakeShipRoomList(int pageindex) => SendWorkShop.CsMakeShipRoomList(pageindex);
    /// <summary>
    /// The sender packs these four into a GatherShipwrights object by name, so the order matters
    /// only between the caller and CsMakeShipRoom.
    /// </summary>
    public void ReqeustMakeShipRoom(int eshipid, int limitlevel, int isguild, int eshipmakemodeid) =>
        SendWorkShop.CsMakeShipRoom(eshipid, limitlevel, isguild, eshipmakemodeid);
    /// <summary>
    /// Sends MakeShip.INIT; the name does not show that it belongs to ship making. Migration,
    /// colony moves, the colosseum and waiting-time slots have separate reset requests.
    /// </summary>
    public void RequestInitRemainTime() => SendWorkShop.CsInitRemainTime();
    public void ReqeustJoinMakeShipRoom(double roomid) => SendWorkShop.CsJoinMakeShipRoom(roomid);
    public void ReqeustCancelMakrShipRoom() => SendWorkShop.CsCancelMakrShipRoom();
    public void ReqeustStartMakeShip() => SendWorkShop.CsStartMakeShip();
    public void ReqeustLeaveMakeShipRoom() => SendWorkShop.CsLeaveMakeShipRoom();
    /// <summary>
    /// The player is kicked by player id, as in RequestCBattleKickUser; the two differ in the kind
    /// of room and the sender.
    /// </summary>
    public void ReqeustKickMakeShipRoom(double ownerplayerid) => SendWorkShop.CsKickMakeShipRoom(ownerplayerid);
    public void ReqeustChangeMakeMode(int eshipMakeModeID) => SendWorkShop.CsChangeMakeMode(eshipMakeModeID);

    /// <summary>
    /// Fixes the sender's three flags to true. A caller that needs another combination must call
    /// SendGuild.CsGuildList itself.
    /// </summary>
    public void RequestGuildList(int pageindex) => SendGuild.CsGuildList(pageindex, true, true, true);
    public void RequestGuildCreate(string name, string message, int eguildmarkid, bool usingGold) =>
        SendGuild.CsGuildCreate(name, message, eguildmarkid, usingGold);
    public void RequestGuildSearch(string name) => SendGuild.CsGuildSearch(name);
    public void RequestGuildRequest(double ownerguildid) => SendGuild.CsGuildRequest(ownerguildid);
    public void RequestGuildSecession() => SendGuild.CsGuildSecession();
    /// <summary>
    /// Takes a guild member id, as kicking a member does, not the player id used elsewhere. Both
    /// are doubles, so a mix-up compiles.
    /// </summary>
    public void RequestGuildMasterTransmission(double ownerguildmemberid) =>
        SendGuild.CsGuildMasterTransmission(ownerguildmemberid);
    public void RequestGuildMemeberList(int pageindex) => SendGuild.CsGuildMemeberList(pageindex);
    public void RequestKickGuildMember(double ownerguildmemberid) => SendGuild.CsKickGuildMember(ownerguildmemberid);
    public void RequestGuildMemeberMessage(string message) => SendGuild.CsGuildMemeberMessage(message);
    public void RequestGuildMemberTitleUpgrade() => SendGuild.CsGuildMemberTitleUpgrade();
    public void RequestGuildMarkUpgrade() => SendGuild.CsGuildMarkUpgrade();
    public void RequestGuildState() => SendGuild.CsGuildState();
    public void RequestGuildStatusMsgChange(string message) => SendGuild.CsGuildStatusMsgChange(message);
    public void RequestGuildRequestList(int pageindex) => SendGuild.CsGuildRequestList(pageindex);
    /// <summary>
    /// Cancelling takes no id, while accepting and refusing name the request to be answered.
    /// </summary>
    public void RequestGuildReqeustCancel() => SendGuild.CsGuildReqeustCancel();
    public void RequestGuildReqeustAccept(double ownerguildrequestid) => SendGuild.CsGuildReqeustAccept(ownerguildrequestid);
    public void RequestGuildReqeustRefuse(double ownerguildrequestid) => SendGuild.CsGuildReqeustRefuse(ownerguildrequestid);
    public void RequestGuildResearchList() => SendGuild.CsGuildResearchList();
    /// <summary>
    /// The research id comes first and the coins second; swapped, the call would compile and name
    /// another research.
    /// </summary>
    public void RequestGuildResearchDonation(int researchid, int coin) => SendGuild.CsGuildResearchDonation(researchid, coin);
    public void RequestGuildResearchSelect(int researchid) => SendGuild.CsGuildResearchSelect(researchid);
    /// <summary>
    /// Reads the notice. AfterLoginNeededInfos makes the same call on the sender, but only when the
    /// player's guild id is not -1.
    /// </summary>
    public void RequestGetGuildNotice() => SendGuild.CsGetGuildNotice();
    /// <summary>
    /// Despite the shared name, this overload writes: it calls CsNewGuildNotice. Adding a string
    /// argument thus turns a read into a change of the notice.
    /// </summary>
    public void RequestGetGuildNotice(string contents) => SendGuild.CsNewGuildNotice(contents);
    public void RequestOpinionList(int offset, int limitcount) => SendGuild.CsOpinionList(offset, limitcount);
    /// <summary>
    /// The page goes along with the new opinion, and with a deletion too, whereas the list itself
    /// is asked for by offset and limitcount.
    /// </summary>
    public void RequestNewGuildOpinion(string title, string contents, int page) =>
        SendGuild.CsNewGuildOpinion(title, contents, page);
    public void RequestDeleteGuildOpinion(double ownerid, int page) => SendGuild.CsDeleteGuildOpiniondouble(ownerid, page);

    /// <summary>
    /// The received list can be narrowed by a mail type; the list of sent mail takes the page
    /// alone.
    /// </summary>
    public void RequestReceiveMailList(int pageindex, int typeid) => SendMail.CsReceiveMailList(pageindex, typeid);
    public void RequestSendMailList(int pageindex) => SendMail.CsSendMailList(pageindex);
    public void RequestMailRead(double ownermailid) => SendMail.CsMailRead(ownermailid);
    public void RequestDeleteReceiveMail(double mailid, int mailtypeid) => SendMail.CsDeleteReceiveMail(mailid, mailtypeid);
    public void RequestMailSend(string nickname, string title, string contents, bool sendguildmember) =>
        SendMail.CsMailSend(nickname, title, contents, sendguildmember);
    public void RequestMailBattleReplay(double ownermailreplayid) => SendMail.CsMailBattleReplay(ownermailreplayid);
    /// <summary>
    /// Claims the reward of one mail; the false says that the id counts and not the whole box.
    /// </summary>
    public void RequestSystemMailRewardReceived(double ownerMailID) => SendMail.CsMailRewardReceived(ownerMailID, false);
    /// <summary>
    /// The true asks for all rewards at once, and the 0 merely fills the place of the mail id.
    /// </summary>
    public void RequestSystemMailReceiveAllRewards() => SendMail.CsMailRewardReceived(0, true);

    public void RequestRegisterFaceBook(double facebookid, string facebookname) =>
        SendFaceBook.CsRegisterFaceBook(facebookid, facebookname);
    public void RequestLeaveFaceBook(int type) => SendFaceBook.CsLeaveFaceBook(type);
    /// <summary>
    /// Takes an array, so several friends go in one request; a single id has to be wrapped by the
    /// caller.
    /// </summary>
    public void RequestAddFriend(double[] facebookid) => SendFaceBook.CsAddFriend(facebookid);

    public void RequestEventInfo(int type) => SendEvent.CsEventInfo(type);
    public void RequestReceiveRequital(int type) => SendEvent.CsReceiveRequital(type);

    public void RequestSEventJoin() => SendSummerEvent.CsSEventJoin();
    public void RequestSEventExit() => SendSummerEvent.CsSEventExit();
    public void RequestSEventMove(int ecityid) => SendSummerEvent.CsSEventMove(ecityid);
    public void RequestSEventPlunder() => SendSummerEvent.CsSEventPlunder();
    /// <summary>
    /// The city id ends up in the Isle field of the UseSkill object, which is where to look for it
    /// when following the request.
    /// </summary>
    public void RequestSEventSkill(int skilltype, int ecityid) => SendSummerEvent.CsSEventSkill(skilltype, ecityid);
    public void RequestSEventBuff(int type) => SendSummerEvent.CsSEventBuff(type);
    public void RequestSEventScan() => SendSummerEvent.CsSEventScan();
    public void RequestSEventBuySkill(int typeid) => SendSummerEvent.CsSEventBuySkill(typeid);

    /// <summary>
    /// AfterLoginNeededInfos sends this too, through the sender, after login and at the start of a
    /// day; daily and senate quests are not asked for there.
    /// </summary>
    public void RequestQuestInfo() => SendQuest.CsQuestInfo();
    public void RequestQuestRequital(int equestid) => SendQuest.CsQuestReceiveRequital(equestid);
    public void RequestDailyQuestInfo() => SendQuest.CsDailyQuestInfo();
    public void RequestDailyQuestRequital(int equestid) => SendQuest.CsDailyQuestRequital(equestid);
    public void RequestSenateQuestInfo() => SendQuest.CsSenateQuestInfo();
    /// <summary>
    /// Accepting names the quest by index. The later senate requests carry no argument, so they
    /// cannot say which quest they mean.
    /// </summary>
    public void RequestSenateQuestAccept(int index) => SendQuest.CsSenateQuestAccept(index);
    public void RequestSenateQuestRequital() => SendQuest.CsSenateQuestRequital();
    public void RequestGiveUpSenateQuest() => SendQuest.CsGiveUpSenateQuest();
    public void RequestSenateQuestReset() => SendQuest.CsSenateQuestReset();
    public void RequestSenateQuestClear() => SendQuest.CsSenateQuestClear();

    /// <summary>For game masters.</summary>
    public void RequestEntityRefresh(int id) => RequestMessage("GM.ENTITYREFRESH", new() { { "ID", id } });

    /// <summary>
    /// Sends a ready-made NetObject under any protocol name, past the senders and their typed
    /// methods. The caller is thus responsible for the keys and value types; RequestEntityRefresh
    /// uses it with the single key ID.
    /// </summary>
    public void RequestMessage(string protocol, NetObject data) => SmartFoxConnection.getInstance().RequestMessage(protocol, data);

    /// <summary>Heroes are placed with the whole line-up, so a single one sends nothing.</summary>
    public void RequestBattleFormationArrange(double ownerbattleformationid, double ownerheroid, int positionindex) { }
}
