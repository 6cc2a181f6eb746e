/*
 * Stores the timed and seasonal side of the player's state: remaining times, pass points and
 * rewards, game buffs and the jar lottery. Nothing here counts down by itself; callers hand in
 * each new remainder, and the protection and merchant times also cancel their local notification
 * when they run out. Pass levels and shares are worked out from CurrentPassPoint on each call
 * rather than stored. For the jars, UpdateJarReceiveState has to build the items before
 * SetJarTable and SetJarPN can fill them.
 */
namespace Tamberlow.Data;

/// <summary>Countdowns in seconds, the season pass, the jar lottery and the game buffs.</summary>
public sealed partial class DaoUdPlayer
{
    /// <summary>
    /// The regular track is 31 * 100 = 3100 points long. PassLevels is also the step that
    /// GetFirstBonusPassRewardIndex gives until it has been received.
    /// </summary>
    const int PassPointsPerLevel = 100, PassLevels = 31;
    const int FreePass = 1, KorvantPass = 2, P2EPass = 3;
    const int GameBuffs = 5;

    public VoUdPromotion _promotion = new();
    public VoUdDispatch _dispatch = new();
    public VoUdInvestment _investment = new();
    public VoUdConscription _conscription = new();

    public DateTime TimeRemainMilitaryCommandRecharge;

    /// <summary>The moment of which the login has told, on the server's clock, until the city is there.</summary>
    public DateTime SignedIn { get; set; }

    /// <summary>Milliseconds since 1970, UTC.</summary>
    public long TimeAdFreePackExpire;
    /// <summary>
    /// A DateTime, while the expiry of the ad-free pack is a count of milliseconds, so the two
    /// cannot be compared without converting one.
    /// </summary>
    public DateTime TimeRaidPackExpire;

    public int CurrentSeasonIdx, CurrentPassPoint;

    /// <summary>The last step received of each track.</summary>
    public int freePassRewarded, korvantPassRewarded, p2ePassRewarded;
    public bool korvantPass, p2ePass;

    /// <summary>Buffs of the harbour war.</summary>
    public double AttBuff, DefBuff;

    public int GetProtectTime() => _player.ProtectTime;

    /// <summary>
    /// The notification goes out under the same type and id that UpdateProtectTime cancels, so the
    /// two methods have to keep using the same pair.
    /// </summary>
    public void SetProtectTime(int seconds, bool sendNotification)
    {
        _player.ProtectTime = seconds;
        if (sendNotification)
            LocalNotifications.Schedule(NotificationType.Local_Armistice, LocalNotifications.OnlyOne, seconds);
    }

    public void UpdateProtectTime(int seconds)
    {
        _player.ProtectTime = seconds;
        // Only a remainder of exactly 0 cancels; any other value leaves a scheduled notification
        // standing.
        if (seconds == 0)
            LocalNotifications.Cancel(NotificationType.Local_Armistice, LocalNotifications.OnlyOne);
    }

    public void InitProtectTime() => _player.ProtectTime = 0;

    public VoUdDispatch GetDispatch() => _dispatch;

    /// <summary>
    /// Copies field by field into the existing object, so whoever holds the result of GetDispatch
    /// sees the new values. The notification is not touched here.
    /// </summary>
    public void SetDispatch(VoUdDispatch from)
    {
        _dispatch.RemainTime = from.RemainTime;
        _dispatch.IsWait = from.IsWait;
        _dispatch.DealerStatus1 = from.DealerStatus1;
        _dispatch.DealerStatus2 = from.DealerStatus2;
        _dispatch.DealerStatus3 = from.DealerStatus3;
        _dispatch.DealerStatus4 = from.DealerStatus4;
        _dispatch.NextDealerTime = from.NextDealerTime;
    }

    public void InitDispatchRemainTime()
    {
        _dispatch.IsWait = false;
        // Goes through the update method, because that also cancels the merchant's notification.
        UpdateDispatchRemainTime(0);
    }

    public float GetDispatchRemainTime() => _dispatch.RemainTime;

    public void UpdateDispatchRemainTime(float seconds)
    {
        _dispatch.RemainTime = seconds;
        // The remainder is a float that may step past zero, so negative values count as run out
        // too.
        if (seconds <= 0)
            LocalNotifications.Cancel(NotificationType.Cooltime_Merchant, LocalNotifications.OnlyOne);
    }

    public float GetMigrationTime() => _player.MirgationTime;

    public void UpdateMigrationTime(float seconds)
    {
        _player.MirgationTime = seconds;
        // The bar may not exist, and then only the value is kept. It is told after the store so
        // that it can read the new time.
        VUIAreaNavBar.Instance?.UpdateRelocateStatus();
    }

    public int GetInvestmentCount() => _investment.Count;
    public void UpdateInvestmentCount(int count) => _investment.Count = count;
    public float GetInvestmentRemainTime() => _investment.RemainTime;
    public void UpdateInvestmentRemainTime(float seconds) => _investment.RemainTime = seconds;

    public void UpdateConscriptionInfo(int count, int seconds)
    {
        _conscription.DayCount = count;
        _conscription.RemainTime = seconds;
    }

    public int ConscriptionFreeCount() => _conscription.DayCount;
    public void UpdateConscriptionFreeCount(int count) => _conscription.DayCount = count;
    public int ConscriptionFreeRemainTime() => _conscription.RemainTime;
    public void UpdateConscriptionFreeRemainTime(int seconds) => _conscription.RemainTime = seconds;

    public void UpdatePromotion(bool canReceive, int seconds)
    {
        _promotion.IsReceive = canReceive;
        _promotion.RemainTime = seconds;
    }

    /// <summary>
    /// Changes the flag alone and leaves the remaining time as it was; UpdatePromotion sets both.
    /// </summary>
    public void UpdateReceivePayState(bool canReceive) => _promotion.IsReceive = canReceive;
    public bool GetIsReceivePay() => _promotion.IsReceive;
    public void UpdateDonationRemainTime(int seconds) => _promotion.RemainTime = seconds;
    public int GetDoationRemainTime() => _promotion.RemainTime;

    /// <summary>
    /// With 250 points this gives level 2, GetCurrentBattlePassDaysValue gives the 50 points into
    /// the next level, and GetCurrentBattlePassPerDay gives 0.5. The level is not capped at
    /// PassLevels: 3250 points give 32.
    /// </summary>
    public int GetCurrentBattlePassLevel() => CurrentPassPoint / PassPointsPerLevel;
    public int GetCurrentBattlePassDaysValue() => CurrentPassPoint % PassPointsPerLevel;
    /// <summary>
    /// The cast keeps the division from being cut to a whole number. 1550 points give 0.5, and more
    /// than 3100 points give a share above 1.
    /// </summary>
    public float GetCurrentBattlePassPer() => CurrentPassPoint / (float)(PassLevels * PassPointsPerLevel);
    public float GetCurrentBattlePassPerDay() => GetCurrentBattlePassDaysValue() / (float)PassPointsPerLevel;

    /// <summary>The place, from 1, of the first step that is still to be reached. All tracks have the steps of the free one.</summary>
    public int GetCurrentBattlePassRewardIndex(int passType)
    {
        var steps = Tables.GetBattlePassRewards(CurrentSeasonIdx).Where(row => row.PassType == FreePass).ToList();
        // A step whose points are exactly reached counts as reached. With steps at 100, 200 and
        // 300 and 200 points, the result is 3; with 300 points none is left and it is 4. The
        // search takes the first match, so it relies on the table listing the steps by rising
        // points.
        var next = steps.FindIndex(row => row.PassPoint > CurrentPassPoint);
        return next < 0 ? steps.Count + 1 : next + 1;
    }

    /// <summary>The next step to receive of those beyond the regular ones; -1 when none is left.</summary>
    public int GetFirstBonusPassRewardIndex(int passType)
    {
        var received = passType switch
        {
            KorvantPass => korvantPassRewarded,
            P2EPass => p2ePassRewarded,
            _ => freePassRewarded,
        };
        // Until step 31 is received, the answer is 31 without a look at the table. After that it
        // is the first row of this track with a higher step.
        if (received < PassLevels)
            return PassLevels;
        return Tables.GetBattlePassRewards(CurrentSeasonIdx)
            .FirstOrDefault(row => row.PassType == passType && row.RewardStep > received)?.RewardStep ?? -1;
    }

    /// <summary>Takes the five levels from three bits each.</summary>
    public void UpdateGameBuff(int packed) => SetGameBuff(buff => packed >> (3 * buff) & 7);

    /// <summary>A new day brings level 1, and level 2 in spring.</summary>
    public void ResetGameBuff() => SetGameBuff(_ => _player.ESeasonID == (int)SeasonIdx.Spring ? 2 : 1);

    /// <summary>
    /// Gives 0 for an index outside the list, and so also while no levels have been stored. The
    /// stored character turns into its number here.
    /// </summary>
    public int GetGameBuff(int idx) => idx >= 0 && idx < _player.GameBuff.Count ? _player.GameBuff[idx] : 0;

    void SetGameBuff(Func<int, int> levelOf)
    {
        // Levels are stored as characters by their number, not as digits. A packed value of 17,
        // binary 010 001, gives buff 0 level 1, buff 1 level 2 and the other three 0. The new list
        // is in place before the event, so listeners read the new levels.
        _player.GameBuff = [.. Enumerable.Range(0, GameBuffs).Select(buff => (char)levelOf(buff))];
        Events.UpdateGameBuffAction();
    }

    public int GetFreeJarCount() => _player.FreeJarCount;
    public void UpdateFreeJarCount(int count) => _player.FreeJarCount = count;
    public int GetJarCountOfBuy() => _player.JarCountOfBuy;
    public void UpdateJarCountOfBuy(int count) => _player.JarCountOfBuy = count;
    public int GetJarCountOfInit() => _player.JarCountOfInit;
    public void UpdateJarCountOfInit(int count) => _player.JarCountOfInit = count;
    public bool[] GetJarOpenState() => _player.JarOpenState;
    public List<VoUdJarItem> GetJarPN() => _player.ListJarItems;

    public void UpdateJarOpenState(int mask)
    {
        for (var jar = 0; jar < VoUdPlayer.Jars; jar++)
            _player.JarOpenState[jar] = HasBit(mask, jar);
    }

    public void UpdateJarReceiveState(int mask)
    {
        for (var jar = 0; jar < VoUdPlayer.Jars; jar++)
        {
            // Starting from an empty list, the first call appends one item per jar, and later
            // calls change the flag of the items already there, which keeps their table id and
            // count.
            if (_player.ListJarItems.Count < VoUdPlayer.Jars)
                _player.ListJarItems.Add(new VoUdJarItem(HasBit(mask, jar)));
            else
                _player.ListJarItems[jar].SetIsReveiveState(HasBit(mask, jar));
        }
    }

    /// <summary>
    /// Pairs jars and ids by position and stops at the shorter side. While the list is still empty,
    /// nothing is stored.
    /// </summary>
    public void SetJarTable(int[] eobjid)
    {
        foreach (var (jar, id) in _player.ListJarItems.Zip(eobjid))
            jar.SetJarTable(id);
    }

    /// <summary>
    /// Pairs by position like SetJarTable, so it too needs the items to exist first.
    /// </summary>
    public void SetJarPN(int[] pn)
    {
        foreach (var (jar, count) in _player.ListJarItems.Zip(pn))
            jar.SetJarPN(count);
    }

    public void ClearJarData()
    {
        Log.Info("ClearJarData()");
        _player.JarCountOfInit = _player.JarCountOfBuy = 0;
        // Puts new containers in place instead of emptying the old ones, so an array or list
        // fetched earlier keeps its old content. The empty list makes the next
        // UpdateJarReceiveState build new items. FreeJarCount is left as it is.
        _player.JarOpenState = new bool[VoUdPlayer.Jars];
        _player.ListJarItems = [];
    }
}
