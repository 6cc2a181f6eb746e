namespace Tamberlow.Core;

/// <summary>Seconds that have gone by, and what they do to all that the player waits for: one at a time, or many after a standstill.</summary>
sealed class Elapsed(double seconds)
{
    readonly int _whole = (int)seconds;
    readonly float _exact = (float)seconds;

    /// <summary>Works, what is lent, and the wait for the next gift to the city.</summary>
    public void CountDownWorks()
    {
        Lower(User.Player.GetDoationRemainTime(), User.Player.UpdateDonationRemainTime);
        foreach (var waiting in User.WaittingTime._listwaittingtime)
            waiting.RemainTime = Left(waiting.RemainTime);
        User.Item.CountDownLent(_whole);
    }

    /// <summary>All other waits that end by themselves. Heroes in training, farms and mines are asked about at their end.</summary>
    public void CountDown()
    {
        var player = User.Player;
        foreach (var occupation in User.Occupation._listOccupation)
            occupation.SuspensionTime = Left(occupation.SuspensionTime);
        Lower(player.GetProtectTime(), player.UpdateProtectTime);
        Lower(player.GetInvestmentRemainTime(), player.UpdateInvestmentRemainTime);
        Lower(player.GetDispatchRemainTime(), player.UpdateDispatchRemainTime);
        Lower(player.GetMigrationTime(), player.UpdateMigrationTime);
        Lower(User.Colony.GetPlayerMoveWaitTime(), User.Colony.SetPlayerMoveWaitTime);
        foreach (ref var plunder in (User.Colony._playercolony?.PlunderTime ?? []).AsSpan())
            plunder = Left(plunder);
        User.WorkShop.RemainTime = Left(User.WorkShop.RemainTime);
        LowerEventTime(User.SummerEvent.GetPlunderTime(), User.SummerEvent.SetPlunderTime);
        LowerEventTime(User.SummerEvent.GetMoveTime(), User.SummerEvent.SetMoveTime);
        LowerEventTime(User.SummerEvent.GetScanTime(), User.SummerEvent.SetScanTime);
        User.Harbor.remaintime = Left(User.Harbor.remaintime);
        Lower(player.ConscriptionFreeRemainTime(), player.UpdateConscriptionFreeRemainTime);
    }

    /// <summary>Asks the server about the player's own places once their time is over, and then counts them no longer.</summary>
    public void CountDownOwn<T>(List<T> own, Action<double> check) where T : ProductionSite => CountDown(own, site =>
    {
        check(site.OwnerID);
        site.RemainTime = -1;
    });

    public void CountDown<T>(List<T> sites, Action<T> whenOver) where T : ProductionSite
    {
        foreach (var site in sites.FindAll(site => site.RemainTime > 0))
        {
            site.RemainTime = Left(site.RemainTime);
            if (site.RemainTime == 0)
                whenOver(site);
        }
    }

    int Left(int time) => time > 0 ? Math.Max(0, time - _whole) : time;

    float Left(float time) => time > 0 ? Math.Max(0, time - _exact) : time;

    void Lower(int time, Action<int> update)
    {
        if (time > 0)
            update(Left(time));
    }

    void Lower(float time, Action<float> update)
    {
        if (time > 0)
            update(Left(time));
    }

    void LowerEventTime(int time, Action<int> update)
    {
        Lower(time, update);
        if (time > 0 && Left(time) == 0)
            EventBattleEventDispatcher.GetInstance().OnReceiveEventBattleUpdateAction();
    }
}
