namespace Tamberlow.Net;

public sealed class NetSendColosseum : NetSendBase
{
    public void CsColosseumInfo() => Send("Colosseum.INFO");
    public void CsColosseumBuyCount() => Send("Colosseum.BUYCOUNT");
    public void CsColosseumReceiveRequital(int typeid) => Send("Colosseum.REQUITAL", typeid);
    public void CsColosseumInitTime() => Send("Colosseum.INITTIME");
    public void CsColosseumBattle(double ownerplayerid) => Send("Colosseum.BATTLE", ownerplayerid);
    public void CsColosseumReplay(double replayid) => Send("Colosseum.REPLAY", replayid);
    public void CsColosseumBuyItem(int itemid) => Send("Colosseum.BUYITEM", itemid);
    public void CsColosseumHeroInfo() => Send("Colosseum.HEROINFO");
    public void CsColosseumSetHeroStat(
        double heroid, int soldiercount, int leadership, int brave, int intellect, int normalattack, int normaldefence,
        int skillattack, int skilldefence, int magicattack, int magicdefence) =>
        Send(
            "Colosseum.SETSTAT", heroid, soldiercount, leadership, brave, intellect, normalattack, normaldefence,
            skillattack, skilldefence, magicattack, magicdefence);
    public void CsColosseumReturnHeroStat(double heroid, int typeid) => Send("Colosseum.RETURNSTAT", heroid, typeid);
    public void CsColosseumItemEquip(double heorid, int itemid, int idx) => Send("Colosseum.EQUIP", heorid, itemid, idx);
    public void CsColosseumItemRelease(double heorid, int idx) => Send("Colosseum.RELEASE", heorid, idx);
    public void CsColosseumOpenSlot(double heorid, int idx) => Send("Colosseum.OEPNSLOT", heorid, idx);
    public void CsColosseumInitSlot(double heorid) => Send("Colosseum.INITSLOT", heorid);
    public void CsColosseumRandom(double heorid) => Send("Colosseum.RANDOM", heorid);
    public void CsColosseumSetRandomStat(double heorid) => Send("Colosseum.SETRANDOMSTAT", heorid);
    public void CsColosseumBattleFormationInfo() => Send("Colosseum.FORMATIONINFO");
    public void CsColosseumSelectFormationInfo(int ebattleformationid) => Send("Colosseum.SELECT", ebattleformationid);
    public void CsColosseumArrangeHero(int ebattleformationid, double ownerheroid, int positionindex) =>
        Send("Colosseum.ARRANGE", ebattleformationid, ownerheroid, positionindex);
}
