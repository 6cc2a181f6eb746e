namespace Tamberlow.Core;

/// <summary>
/// Lets the player's countdowns catch up with the time that went by while the game stood still. The server has the last
/// word on whatever ran out meanwhile.
/// </summary>
public sealed class Absence(double seconds)
{
    readonly int _seconds = (int)seconds;
    readonly Elapsed _time = new(seconds);

    public void CatchUp()
    {
        foreach (var hero in User.Hero.GetTrainHero())
            Train(hero);
        SeasonTimer.GetInstance().UpdateCheckData();
        Server.SendPlayer.CsServerTime(); // an answer that was under way has grown old
        _time.CountDownWorks();
        _time.CountDown();
        _time.CountDownOwn(User.ResourceProduct.GetOwnMineList(), Server.SendResourceProduct.CsMineCheck);
        _time.CountDownOwn(User.ResourceProduct.GetOwnFarmList(), Server.SendResourceProduct.CsFarmCheck);
        _time.CountDown(User.ResourceProduct.GetFarmList(), farm => EndOccupation(farm, Server.SendResourceProduct.CsFarmCheck));
        _time.CountDown(User.ResourceProduct.GetMineList(), mine => EndOccupation(mine, Server.SendResourceProduct.CsMineCheck));
        TimerController.Skipped.Listeners?.Invoke(_seconds);
    }

    /// <summary>A hero gains what whole minutes brought; one who has finished waits for the server.</summary>
    void Train(VoUdHero hero)
    {
        if (hero.RemainTime <= _seconds)
        {
            TimerController.GetInstance().InitHeroTrainingState(hero);
            return;
        }
        hero.RemainTime -= _seconds;
        hero.Exp += HeroExpTimerController.GetInstance().GetPerMinuteExp(hero) * (_seconds / 60);
        HeroExpTimerController.GetInstance().LevelUpCheck(hero);
    }

    static void EndOccupation(ProductionSite site, Action<double> check)
    {
        if (site.OwnerPlayerID == User.Player.GetOwnerPlayerID())
            check(site.OwnerID);
        else
            site.BecomeFree();
    }
}
