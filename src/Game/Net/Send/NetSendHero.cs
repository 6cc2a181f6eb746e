/*
 * Sends the commands for listing, recruiting, training, resetting and awakening heroes. Calls that
 * need only a hero id go by command name, and those with further values as typed messages whose
 * type selects the command. Hero ids are mostly doubles, which hold whole numbers exactly up to
 * 2^53.
 */
namespace Tamberlow.Net;

public sealed class NetSendHero : NetSendBase
{
    /// <summary>
    /// Pages by offset, not page number: offset 20 with limitcount 10 asks for ten heroes from
    /// position 20. The serving filter is an int, not a bool.
    /// </summary>
    public void CsHeroList(int isrecruit, int offset, int limitcount) =>
        Send(new ListHeroes { Serving = isrecruit, First = offset, Count = limitcount });
    public void CsScoutList(bool forced) => Send("Hero.SCOUTLIST", forced);
    public void CsTrainingStart(double ownerheroid, int etrainingtimeid, int etrainingtypeid) =>
        Send(new StartTraining { Hero = ownerheroid, Length = etrainingtimeid, Intensity = etrainingtypeid });
    public void CsTrainingEnd(double ownerheroid) => Send("Hero.END", ownerheroid);
    public void CsChangeTrainingType(double ownerheroid, int etrainingtypeid) =>
        Send(new ChangeTraining { Hero = ownerheroid, Intensity = etrainingtypeid });
    /// <summary>
    /// Takes the same arguments as the next method; only the message type decides whether the
    /// lessons are sent as books or as a paid master.
    /// </summary>
    public void CsExploitAddExp(double ownerheroid, int timeExcuted) => Send(new ReadBooks { Hero = ownerheroid, Lessons = timeExcuted });
    public void CsPointAddExp(double ownerheroid, int timeExcuted) => Send(new PayMaster { Hero = ownerheroid, Lessons = timeExcuted });
    /// <summary>
    /// Takes a long, unlike the neighbouring calls, so a caller holding the id as a double must
    /// cast it.
    /// </summary>
    public void CsHeroRecruit(long ownerheroid) => Send("Hero.RECRUIT", ownerheroid);
    public void CsHeroFire(double ownerheroid) => Send("Hero.FIRE", ownerheroid);
    public void CsHeroCheck(double ownerheroid) => Send("Hero.CHECK", ownerheroid);
    public void CsHeroRebirth(double ownerheroid) => Send("Hero.REBIRTH", ownerheroid);
    public void CsResetStatPotential(double ownerheroid) => Send("Hero.CHANGEPOTEN", ownerheroid);
    /// <summary>
    /// Carries a way of resetting as well as the hero, so it needs a typed message; the change call
    /// below sends the hero id alone.
    /// </summary>
    public void CsResetStat(double ownerheroid, int eheroresetstatid) => Send(new PractiseTalents { Hero = ownerheroid, Way = eheroresetstatid });
    public void CsChangeStat(double ownerheroid) => Send("Hero.CHANGESTAT", ownerheroid);
    public void CsResetArmyType(double ownerheroid) => Send("Hero.CHANGESOLDIER", ownerheroid);
    public void CsAwakeningList() => Send("Hero.AWAKENING_LIST");
    /// <summary>
    /// The counts are matched by position: acount is Insignia, bcount is Wine and ccount is Bread.
    /// Arguments 1, 0, 2 send one insignia, no wine and two breads.
    /// </summary>
    public void CsAwakeningCount(double ownerheroid, int acount, int bcount, int ccount) =>
        Send(new GiveToHero { Hero = ownerheroid, Insignia = acount, Wine = bcount, Bread = ccount });
    public void CsAwakeningHero(double ownerheroid) => Send("Hero.AWAKENING", ownerheroid);
    public void CsFirstHero(int tutoidx) => Send("Hero.FIRSTHERO", tutoidx);
    public void CsAddSlot() => Send("Hero.ADDSLOT");
}
