namespace Tamberlow.Net;

public sealed class NetSendHero : NetSendBase
{
    public void CsHeroList(int isrecruit, int offset, int limitcount) => Send("Hero.LIST", isrecruit, offset, limitcount);
    public void CsScoutList(bool forced) => Send("Hero.SCOUTLIST", forced);
    public void CsTrainingStart(double ownerheroid, int etrainingtimeid, int etrainingtypeid) =>
        Send("Hero.START", ownerheroid, etrainingtimeid, etrainingtypeid);
    public void CsTrainingEnd(double ownerheroid) => Send("Hero.END", ownerheroid);
    public void CsChangeTrainingType(double ownerheroid, int etrainingtypeid) => Send("Hero.TYPE", ownerheroid, etrainingtypeid);
    public void CsExploitAddExp(double ownerheroid, int timeExcuted) => Send("Hero.ADDEXPLOIT", ownerheroid, timeExcuted);
    public void CsPointAddExp(double ownerheroid, int timeExcuted) => Send("Hero.ADDPOINT", ownerheroid, timeExcuted);
    public void CsHeroRecruit(long ownerheroid) => Send("Hero.RECRUIT", ownerheroid);
    public void CsHeroFire(double ownerheroid) => Send("Hero.FIRE", ownerheroid);
    public void CsHeroCheck(double ownerheroid) => Send("Hero.CHECK", ownerheroid);
    public void CsHeroRebirth(double ownerheroid) => Send("Hero.REBIRTH", ownerheroid);
    public void CsResetStatPotential(double ownerheroid) => Send("Hero.CHANGEPOTEN", ownerheroid);
    public void CsResetStat(double ownerheroid, int eheroresetstatid) => Send("Hero.RESETSTAT", ownerheroid, eheroresetstatid);
    public void CsChangeStat(double ownerheroid) => Send("Hero.CHANGESTAT", ownerheroid);
    public void CsResetArmyType(double ownerheroid) => Send("Hero.CHANGESOLDIER", ownerheroid);
    public void CsAwakeningList() => Send("Hero.AWAKENING_LIST");
    public void CsAwakeningCount(double ownerheroid, int acount, int bcount, int ccount) =>
        Send("Hero.AWAKENING_COUNT", ownerheroid, acount, bcount, ccount);
    public void CsAwakeningHero(double ownerheroid) => Send("Hero.AWAKENING", ownerheroid);
    public void CsFirstHero(int tutoidx) => Send("Hero.FIRSTHERO", tutoidx);
    public void CsAddSlot() => Send("Hero.ADDSLOT");
}
