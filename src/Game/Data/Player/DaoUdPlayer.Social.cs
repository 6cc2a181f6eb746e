/*
 * Covers the player's rankings, season roads, guild, linked account and reward messages. Guild,
 * notice, login and message calls write through to _player, while the rankings, event flags and
 * account have fields here. Ranking lists are cleared and then filled by rank type.
 * ServerEventRequital turns reward arrays into text and pushes it on a stack. UpdateOwnerGuild
 * also reaches outside the data: it may close the guild screen, passes on the guild mark and
 * announces a change of guild.
 */
namespace Tamberlow.Data;

/// <summary>Rankings, guild, the linked social account, server events and login rewards.</summary>
public sealed partial class DaoUdPlayer
{
    /// <summary>
    /// The guild id of a player without a guild; UpdateOwnerGuild stores it when given null.
    /// </summary>
    const double NoGuild = -1;

    /// <summary>What the places of an event's rewards hold, by their text keys.</summary>
    static readonly string[] EventRewards =
    [
        "UI_REWARD_0017_TYPE", "UI_REWARD_0013_TYPE", "UI_REWARD_0015_TYPE", "UI_REWARD_0016_TYPE", "UI_REWARD_0014_TYPE",
        "UI_REWARD_0018_TYPE", "UI_REWARD_0024_TYPE", "UI_REWARD_0012_TYPE", "UI_REWARD_0025_TYPE", "UI_REWARD_0022_TYPE",
        "UI_REWARD_0023_TYPE", "UI_REWARD_0020_TYPE",
        "UI_SETTLEMENT_TEAM_TOKEN_0001", "UI_SETTLEMENT_TEAM_TOKEN_0002", "UI_SETTLEMENT_TEAM_TOKEN_0003",
    ];

    /// <summary>
    /// These counts come right after the 15 places of EventRewards, at indexes 15 to 17 of a reward
    /// array.
    /// </summary>
    static readonly string[] EventAwakeningRewards = ["Awake_heroItems1", "Awake_heroItems2", "Awake_heroItems3"];

    /// <summary>The two lists of each ranking, by its type.</summary>
    public List<VoUdMainRanking>[] TotalRanking = [[], []], GreenRanking = [[], []], RedRanking = [[], []], BlueRanking = [[], []];
    public List<VoUdPointRanking> FameRanking = [];

    /// <summary>1 while the event is open.</summary>
    public int _winterFlg, _autumnFlg;
    public int _eventFlg, _worldFlg;
    /// <summary>
    /// StageCity reads and writes these while the matching season button counts as clicked.
    /// </summary>
    public int _winterEventMapID, _autmnEventMapID;

    /// <summary>Only autumn and winter have roads of their own.</summary>
    public bool IsRoadOpen(SeasonIdx season) => season switch { SeasonIdx.Winter => _winterFlg > 0, SeasonIdx.Fall => _autumnFlg > 0, _ => false };

    /// <summary>Where the player is on the stage map: on the campaign's road, or on that of the season by whose button he came.</summary>
    public int StageCity
    {
        // Winter is tested before autumn here and in the setter, so a position is read from the
        // place where it was written, even if both flags are set.
        get => GameDataManager.IsWBattleClick ? _winterEventMapID : GameDataManager.IsAutmnBattleClick ? _autmnEventMapID : GetEBattleCityID();
        set
        {
            if (GameDataManager.IsWBattleClick)
                _winterEventMapID = value;
            else if (GameDataManager.IsAutmnBattleClick)
                _autmnEventMapID = value;
            else
                UpdateEBattleCityID(value);
        }
    }

    /// <summary>The player's guild holds a harbour.</summary>
    public bool _ownHarbor;

    /// <summary>The mornings that still bring what was bought for a month.</summary>
    public int LoginBonusType1, LoginBonusType2;
    public string[] LinkedCodes = [""];
    public long[] NextCodeLinkTime = [0];

    public VoUdFaceBook _facebook = new();

    public void ReceiveDeliveries(int mornings)
    {
        // Stops at 0, so 3 mornings left and 5 gone by give 0 rather than -2.
        LoginBonusType1 = Math.Max(0, LoginBonusType1 - mornings);
        LoginBonusType2 = Math.Max(0, LoginBonusType2 - mornings);
    }

    /// <summary>
    /// Empties the lists in place, so a list obtained earlier from GetTotalRanking becomes empty
    /// too.
    /// </summary>
    public void ClearTotalRanking() => Clear(TotalRanking);
    public void ClearGreenRanking() => Clear(GreenRanking);
    public void ClearRedRanking() => Clear(RedRanking);
    public void ClearBlueRanking() => Clear(BlueRanking);

    /// <summary>
    /// rankType is an index into two lists, so it has to be 0 or 1; another value throws. The same
    /// holds for the other colours, the overloads and the getters.
    /// </summary>
    public void AddTotalRanking(int rankType, VoUdMainRanking entry) => TotalRanking[rankType].Add(entry);
    public void AddGreenRanking(int rankType, VoUdMainRanking entry) => GreenRanking[rankType].Add(entry);
    public void AddRedRanking(int rankType, VoUdMainRanking entry) => RedRanking[rankType].Add(entry);
    public void AddBlueRanking(int rankType, VoUdMainRanking entry) => BlueRanking[rankType].Add(entry);

    public void AddTotalRanking(int rankType, List<VoUdMainRanking> entries) => TotalRanking[rankType].AddRange(entries);
    public void AddGreenRanking(int rankType, List<VoUdMainRanking> entries) => GreenRanking[rankType].AddRange(entries);
    public void AddRedRanking(int rankType, List<VoUdMainRanking> entries) => RedRanking[rankType].AddRange(entries);
    public void AddBlueRanking(int rankType, List<VoUdMainRanking> entries) => BlueRanking[rankType].AddRange(entries);

    public List<VoUdMainRanking> GetTotalRanking(int rankType) => TotalRanking[rankType];
    public List<VoUdMainRanking> GetGreenRanking(int rankType) => GreenRanking[rankType];
    public List<VoUdMainRanking> GetRedRanking(int rankType) => RedRanking[rankType];
    public List<VoUdMainRanking> GetBlueRanking(int rankType) => BlueRanking[rankType];

    static void Clear(List<VoUdMainRanking>[] ranking) => Array.ForEach(ranking, list => list.Clear());

    /// <summary>A player that is listed already keeps its place.</summary>
    public void AddFameRanking(VoUdPointRanking entry)
    {
        var index = FameRanking.FindIndex(listed => listed.OwnerPlayerID == entry.OwnerPlayerID);
        if (index >= 0)
            FameRanking[index] = entry;
        else
            FameRanking.Add(entry);
    }

    public void ClearFameRanking() => FameRanking.Clear();
    public List<VoUdPointRanking> GetFameRanking() => FameRanking;

    /// <summary>
    /// Does nothing when the player is not in the loaded fame ranking.
    /// </summary>
    public void UpdateRankingRequitalState(bool state) =>
        FameRanking.Find(entry => entry.OwnerPlayerID == _player.OwnerPlayerID)?.IsReceiveRequital = state;

    public double GetOwnerGuildID() => _player.OwnerGuildID;
    public void UpdateOwnerGuildID(double id) => _player.OwnerGuildID = id;
    public string GetGuildName() => _player.GuildName;
    public void UpdateGuildName(string name) => _player.GuildName = name;

    /// <summary>The player has joined a guild, or has none any more.</summary>
    public void UpdateOwnerGuild(VoUdGuild? guild)
    {
        // Has to run before the fields are overwritten: the old id shows that a guild is being
        // left, and the message in LeaveGuildScreen needs the old name.
        if (guild is null && _player.OwnerGuildID != NoGuild && VMFullsizePopup.Instance?.IsOpen(TabGroup.Guild) == true)
            LeaveGuildScreen();
        // Compared while the old id is still there. Going from guild 7 to none compares 7 with -1
        // and is a change; getting guild 7 again is not, though its name and mark are still
        // refreshed.
        var isAnother = _player.OwnerGuildID != (guild?.OwnerGuildID ?? NoGuild);
        _player.OwnerGuildID = guild?.OwnerGuildID ?? NoGuild;
        _player.GuildName = guild?.GuildName ?? "";
        User.ResourceProduct.UpdateEGuildMarkID(_player.OwnerPlayerID, guild?.EGuildMarkID ?? -1, guild?.MarkLevel ?? -1);
        // Comes last, so that listeners find the new id and name already stored.
        if (isAnother)
            GuildEventDispatcher.GetInstance().HelpChangedAction();
    }

    void LeaveGuildScreen()
    {
        VMFullsizePopup.Instance?.CloseLargePopup();
        var message = CommonUtil.ConvTagMsg(L10N.GetLang("UI_MSG_GUILD_NOT_ACCESSIBLE"), Label.Literal(_player.GuildName));
        PopupEventDispatcher.GetInstance().OpenMsgPopupAction(0, message, "", null, []);
    }

    public void RegisterFaceBook(double id)
    {
        _facebook.FaceBookID = id;
        _facebook.FaceBookState = 1;
    }

    /// <summary>
    /// Changes the state alone; the id, name, counts and friends stay, whereas RegisterFaceBook
    /// sets id and state together.
    /// </summary>
    public void LeaveFaceBook(int state) => SetFaceBookState(state);
    public void SetFaceBookState(int state) => _facebook.FaceBookState = state;
    public int GetFaceBookState() => _facebook.FaceBookState;
    public void SetFaceBookID(double id) => _facebook.FaceBookID = id;
    public double GetFaceBookID() => _facebook.FaceBookID;
    public void SetFaceBookName(string name) => _facebook.FaceBookName = name;
    public string GetFaceBookName() => _facebook.FaceBookName;
    public void SetFaceBookCount(int count) => _facebook.FaceBookCount = count;
    public int GetFaceBookCount() => _facebook.FaceBookCount;
    public void SetFaceBookTodayCount(int count) => _facebook.FaceBookTodayCount = count;
    public int GetFaceBookTodayCount() => _facebook.FaceBookTodayCount;
    public void AddFaceBookFriend(double id) => _facebook.ListFriendID.Add(id);
    public List<double> GetFaceBookFriend() => _facebook.ListFriendID;
    public int FaceBookFriendCount() => _facebook.ListFriendID.Count;

    /// <summary>Turns the rewards of finished events into messages, of which the main screen shows the last first.</summary>
    public void ServerEventRequital(NetArray array)
    {
        // Without finished events an empty message is pushed, so the stack gains at least one
        // entry per call.
        if (array.Count == 0)
            PushTimeEventMsg("");
        // One message per event, its rewards joined by commas; an event that yields no texts gives
        // an empty message.
        for (var i = 0; i < array.Count; i++)
            PushTimeEventMsg(string.Join(", ", GetEventRewardTexts(array.GetInts(i))));
    }

    /// <summary>
    /// Reads a reward array in three stretches: amounts at indexes 0 to 14, awakening items at 15
    /// to 17, and groups of three from 18 on. The position decides the meaning, so adding a key to
    /// either table moves whatever comes after it.
    /// </summary>
    static IEnumerable<string> GetEventRewardTexts(int[] rewards)
    {
        // The smaller length allows short arrays: with 12 entries, 12 are read and the later loops
        // find nothing.
        var amounts = Math.Min(rewards.Length, EventRewards.Length);
        for (var i = 0; i < amounts; i++)
        {
            // An amount of 0 means that this reward was not given, so it gets no text.
            if (rewards[i] > 0)
                yield return $"{L10N.GetLang(EventRewards[i])}: {rewards[i]}";
        }

        // Tests the length at each step, so an array of 16 entries gives index 15 and stops.
        for (var i = 0; i < EventAwakeningRewards.Length && EventRewards.Length + i < rewards.Length; i++)
        {
            if (rewards[EventRewards.Length + i] is var count and > 0)
                yield return CommonUtil.ConvTagMsg(L10N.GetLang(EventAwakeningRewards[i]), count);
        }

        // Items follow as kind, id and count.
        for (var i = EventRewards.Length + EventAwakeningRewards.Length; i + 2 < rewards.Length; i += 3)
        {
            // The loop needs a whole group: with 23 entries, 18 to 20 are read and the remaining
            // two are dropped. An item that the tables do not know is passed over, and the count
            // is shown without a test for 0.
            if (Tables.GetItemData(rewards[i], rewards[i + 1]) is { } item)
                yield return $"{L10N.GetLang(item.Name)} x{rewards[i + 2]}";
        }
    }

    public void PushTimeEventMsg(string msg) => _player.TimeEventMsg.Push(msg);
    public Stack<string> GetTimeEventMsgList() => _player.TimeEventMsg;

    public void UpdateNotice(string[] lines) => _player.noticeAry = lines;
    public string[] GetNotice() => _player.noticeAry;

    public void UpdateLoginDay(int day) => _player.LoginDay = day;
    public int GetLoginDay() => _player.LoginDay;

    /// <summary>A set bit means that the day's reward was taken.</summary>
    public void UpdateLoginReceiveRequital(int mask)
    {
        // The list holds the opposite of the bit: true means still to be collected. A mask of 5
        // has bits 0 and 2 set, so the first and third days become false and the others true.
        for (var day = 0; day < VoUdPlayer.LoginDays; day++)
            _player.ListLoginReceiveRequital[day] = !HasBit(mask, day);
    }

    /// <summary>
    /// Days count from 1 here but the list from 0, so day must lie between 1 and
    /// VoUdPlayer.LoginDays.
    /// </summary>
    public bool GetLoginReceiveRequital(int day) => _player.ListLoginReceiveRequital[day - 1];

    /// <summary>
    /// The shift binds tighter than the &amp;, so the wanted bit is moved to the lowest place and
    /// then isolated: for mask 5 and bit 2, 5 &gt;&gt; 2 is 1, which gives true.
    /// </summary>
    static bool HasBit(int mask, int bit) => (mask >> bit & 1) == 1;
}
