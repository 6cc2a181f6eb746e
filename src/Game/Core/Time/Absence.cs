namespace Tamberlow.Core;

/// <summary>
/// Lets the player's countdowns catch up with the time that went by while the game stood still. The server has the last
/// word on whatever ran out meanwhile.
/// </summary>
public sealed class Absence(double seconds)
{
    readonly int _whole = (int)seconds;
    readonly float _exact = (float)seconds;

    public void CatchUp()
    {
        var player = User.Player;
        foreach (var hero in User.Hero.GetTrainHero())
            Train(hero);
        User.Harbor.remaintime = Left(User.Harbor.remaintime);
        SeasonTimer.GetInstance().UpdateCheckData();
        Server.SendPlayer.CsServerTime(); // an answer that was under way has grown old
        User.Item.CountDownLent(_whole);
        Lower(player.GetDoationRemainTime(), player.UpdateDonationRemainTime);
        foreach (var waiting in User.WaittingTime.GetAllWaittingTimeList())
            waiting.RemainTime = Left(waiting.RemainTime);
        CheckOwn(User.ResourceProduct.GetOwnMineList(), Server.SendResourceProduct.CsMineCheck);
        CheckOwn(User.ResourceProduct.GetOwnFarmList(), Server.SendResourceProduct.CsFarmCheck);
        CheckArea(User.ResourceProduct.GetFarmList(), Server.SendResourceProduct.CsFarmCheck);
        CheckArea(User.ResourceProduct.GetMineList(), Server.SendResourceProduct.CsMineCheck);
        foreach (var occupation in User.Occupation.GetOccupationList())
            occupation.SuspensionTime = Left(occupation.SuspensionTime);
        Lower(player.GetProtectTime(), player.UpdateProtectTime);
        Lower(player.GetInvestmentRemainTime(), player.UpdateInvestmentRemainTime);
        Lower(player.GetDispatchRemainTime(), player.UpdateDispatchRemainTime);
        Lower(player.GetMigrationTime(), player.UpdateMigrationTime);
        Lower(User.Colony.GetPlayerMoveWaitTime(), User.Colony.SetPlayerMoveWaitTime);
        foreach (ref var plunder in (User.Colony.GetPlayerColony()?.PlunderTime ?? []).AsSpan())
            plunder = plunder > 0 ? Math.Max(0, plunder - _exact) : plunder;
        User.WorkShop.RemainTime = Left(User.WorkShop.RemainTime);
        LowerEvent(User.SummerEvent.GetPlunderTime(), User.SummerEvent.SetPlunderTime);
        LowerEvent(User.SummerEvent.GetMoveTime(), User.SummerEvent.SetMoveTime);
        LowerEvent(User.SummerEvent.GetScanTime(), User.SummerEvent.SetScanTime);
        Lower(player.ConscriptionFreeRemainTime(), player.UpdateConscriptionFreeRemainTime);
        TimerController.Skipped.Listeners?.Invoke(_whole);
    }

    /// <summary>A hero gains what whole minutes brought; one who has finished waits for the server.</summary>
    void Train(VoUdHero hero)
    {
        if (hero.RemainTime <= _whole)
        {
            TimerController.GetInstance().InitHeroTrainingState(hero);
            return;
        }
        hero.RemainTime -= _whole;
        hero.Exp += HeroExpTimerController.GetInstance().GetPerMinuteExp(hero) * (_whole / 60);
        HeroExpTimerController.GetInstance().LevelUpCheck(hero);
    }

    /// <summary>The player's own places count no longer once the server has been asked about them.</summary>
    void CheckOwn<T>(List<T> own, Action<double> check) where T : ProductionSite
    {
        foreach (var site in own.FindAll(site => site.RemainTime > 0))
        {
            site.RemainTime -= _whole;
            if (site.RemainTime > 0)
                continue;
            check(site.OwnerID);
            site.RemainTime = -1;
        }
    }

    void CheckArea<T>(List<T> area, Action<double> check) where T : ProductionSite
    {
        foreach (var site in area.FindAll(site => site.RemainTime > 0))
        {
            site.RemainTime = Left(site.RemainTime);
            if (site.RemainTime > 0)
                continue;
            if (site.OwnerPlayerID == User.Player.GetOwnerPlayerID())
                check(site.OwnerID);
            else
                (site.OwnerPlayerID, site.EGuildMarkID, site.ECountryTypeID) = (-1, -1, 0);
        }
    }

    int Left(int time) => time > 0 ? Math.Max(0, time - _whole) : time;

    void Lower(int time, Action<int> update)
    {
        if (time > 0)
            update(Left(time));
    }

    void Lower(float time, Action<float> update)
    {
        if (time > 0)
            update(Math.Max(0, time - _exact));
    }

    void LowerEvent(int time, Action<int> update)
    {
        Lower(time, update);
        if (time > 0 && Left(time) == 0)
            EventBattleEventDispatcher.GetInstance().OnReceiveEventBattleUpdateAction();
    }
}
