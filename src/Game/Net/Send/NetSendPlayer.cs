/*
 * Sends the player's commands: login and start, settings, purchases, rankings, roulettes, jars and
 * the pass. Calls with at most one value go by command name, and those with more as typed messages
 * whose type selects the command. Login is the exception in that it gathers much of its message
 * from shared state in User, Config, GameConfig and Tables, so these must be filled before it is
 * called. The badge call also reads User, to decide whether to send at all.
 */
using System.Globalization;

namespace Tamberlow.Net;

public sealed class NetSendPlayer : NetSendBase
{
    /// <summary>
    /// The id goes as text here. F0 with the invariant culture writes plain digits, so 1234567
    /// becomes "1234567" on any device; the default format would turn 1e16 into "1E+16".
    /// </summary>
    public void CsGameStart(double playerid) => Send("Player.START", playerid.ToString("F0", CultureInfo.InvariantCulture));
    public void CsServerTime() => Send("Player.SERVERTIME");
    public void CsPlayerHome() => Send("Player.HOME");
    public void CsNotificationUpdate() => Send("Player.NOTI_INFO");
    /// <summary>
    /// Sends one int as given; the caller chooses the bit, and nothing is shifted here.
    /// </summary>
    public void CsSendReadNotification(int bit) => Send("Player.READ_NOTI", bit);
    public void CsSavePushOption(int Option) => Send("Player.OPTION", Option);
    public void CsChangeNickName(string nickname) => Send("Player.NICKNAME", nickname);
    public void CsChangeMessage(string msg) => Send("Player.MESSAGE", msg);
    public void CsDeleteAccount() => Send("Player.DELETE");
    public void CsTutorialIndex(int index, bool skip) => Send(new CompleteTutorial { Step = index, IsSkipped = skip });
    public void CsSelectECountryTypeID(int typeid) => Send("Player.ECOUNTRYTYPEID", typeid);
    /// <summary>
    /// The way is fixed at 1, so callers choose only the player.
    /// </summary>
    public void CsTransMigrate(double ownerplayerid) => Send(new MoveToServer { Player = ownerplayerid, Way = 1 });
    public void CsReloadPoint() => Send("Player.RELOADPOINT");
    public void CsSumPoint() => Send("Point.SPoint");
    public void CsBillingKey() => Send("Point.BillingKey");
    public void CsGoogleReview() => Send("Player.REVIEW");
    /// <summary>
    /// Sends its code under Player.COUPON, while the static method below uses Player.USE_COUPON;
    /// the two are not interchangeable.
    /// </summary>
    public void CsReceiveCoupon(string num) => Send("Player.COUPON", num);
    public static void CsCoupon(string coupon) => Send("Player.USE_COUPON", coupon);
    public void CsAddWaittingTimeSlot(int ewaittingtimetypeid) => Send("Player.ADDSLOT", ewaittingtimetypeid);
    public void CsIncreaseInventorySlot() => Send("Player.INCREASESLOT");
    /// <summary>
    /// The flag is sent as IsAdvertised, telling an advertised purchase from an ordinary one of the
    /// same count.
    /// </summary>
    public void CsBuyMilitaryCommand(int count, bool flag) => Send(new BuyOrders { Count = count, IsAdvertised = flag });
    public void CsBuyTreasureBox(int count) => Send("Player.BUYTBOX", count);
    public void CsOpenTreasureBox() => Send("Player.OPENTBOX");
    public static void CsBuyPublicOpinion(int count) => Send("Player.PUBLIC_OPINION", count);
    public void CsSuspension(int typeid) => Send("Player.SUSPENSION", typeid);
    public void CsEndSuspension() => Send("Player.ENDSUSPENSION");
    public static void CsReward_MAIL(int id) => Send("Player.REWARD_AD", id);
    /// <summary>
    /// Three ints in the order ranking, nation, page; swapping them still compiles.
    /// </summary>
    public void CsPlayerRanking(int rankingtypeid, int ecountrytypeid, int page) =>
        Send(new ListRanking { By = rankingtypeid, Nation = ecountrytypeid, Page = page });
    public void CsRankingPlayerInfo(double ownerplayerid) => Send("Player.RINFO", ownerplayerid);
    public void CsRankingPlayerResearch(int rakingtypeid, string nickname) => Send(new FindInRanking { By = rakingtypeid, Name = nickname });
    public void CsFameRanking(int typeid) => Send("Player.FAMERANKING", typeid);
    public void CsFameRankingRequital() => Send("Player.RANKINGREQUITAL");
    public static void CsCheckAttendance() => Send("Player.CHECK_ATTENDANCE");
    public void CsRouletteInfo() => Send("Player.ROULETTEINFO");
    public void CsRouletteStart(byte spinType) => Send("Player.ROULETTE", spinType);
    public void CsBuyOffering(int count) => Send("Player.BUYOFFERING", count);
    public void CsHighRouletteInfo() => Send("Player.HIGHROULETTEINFO");
    public void CsHighRouletteStart() => Send("Player.HIGHROULETTE");
    public void CsBuyHighOffering(int count) => Send("Player.BUYHIGHOFFERING", count);
    /// <summary>
    /// The jar calls go out under the Event prefix, and the pass calls below under SPass.
    /// </summary>
    public void CsJarInfo() => Send("Event.JARINFO");
    public void CsJarOpen(int idx, bool iscash) => Send(new OpenJar { Jar = idx, ForGold = iscash });
    public void CsInitJarTable() => Send("Event.JARINIT");
    public void CsPassInfo() => Send("SPass.INFO");
    public void CsPassReward(byte passtype) => Send("SPass.REWARD", passtype);
    public void CsPassRewardBonus(byte passtype) => Send("SPass.BONUS", passtype);

    /// <summary>The key that the login service issued travels as its digest.</summary>
    public void CsPlayerLogin(double playerid, string playerpw)
    {
        // Must come before the message is built, which reads it back as System. It overwrites the
        // shared value, so later readers of User.OSType see it too.
        User.OSType = "android";
        // An empty push id is replaced by "pid", but User.push_id must not be null, since its
        // length is read. IsInvited and Friend follow the same flag: an invited player sends 1
        // with the friend's id, and others send 0 with null. The remaining values are read at the
        // moment of the call, so later changes to User do not reach this message.
        Send(new EnterWorld
        {
            Player = playerid, KeyDigest = CommonUtil.GetMD5Hash(playerpw), Hero = User.SelectHeroType, Name = User.LoginUserNickName,
            OldChannel = Config.MergeSourceChannel, PushId = User.push_id.Length > 0 ? User.push_id : "pid", System = User.OSType,
            IsGameMaster = User.IsGameMaster, Language = GameConfig.GetInstance().LType, IsInvited = Tables.isFCodeUser ? 1 : 0,
            Friend = Tables.isFCodeUser ? Tables.FCodeUserOwnerPlayerId : null,
        });
    }

    /// <summary>A building's screen was seen; only a badge that is there is taken off.</summary>
    public static void CsBuildingUiNotification(string ui)
    {
        // A name that is not in the collection sends nothing, so callers may call this on every
        // visit. The collection is only read here, not changed.
        if (User.buildingUiNotification.Contains(ui))
            Send("Player.READ_BUILDING_NOTI", ui);
    }
}
