/*
 * Sends the arena's commands: battles, replays and purchases, then the changes made to a hero for
 * the arena, then the team's formation. Calls with one id go by command name; those with several
 * values fill a typed message, whose type selects the command. The class keeps no state, so the
 * hero id must be passed again on every call that changes a hero.
 */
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
    /// <summary>
    /// Ten ints stand in a row, so the compiler cannot catch two swapped arguments; use named
    /// arguments when calling. The message's fields are set by name, with brave going to Courage
    /// and intellect to Intelligence.
    /// </summary>
    public void CsColosseumSetHeroStat(
        double heroid, int soldiercount, int leadership, int brave, int intellect, int normalattack, int normaldefence,
        int skillattack, int skilldefence, int magicattack, int magicdefence) =>
        Send(new DrillForArena
        {
            Hero = heroid, Soldiers = soldiercount, Leadership = leadership, Courage = brave, Intelligence = intellect, NormalAttack = normalattack,
            NormalDefence = normaldefence, SkillAttack = skillattack, SkillDefence = skilldefence, MagicAttack = magicattack, MagicDefence = magicdefence,
        });
    public void CsColosseumReturnHeroStat(double heroid, int typeid) => Send(new UndoDrill { Hero = heroid, Way = typeid });
    /// <summary>
    /// The idx here, and in the release and open calls below, is sent unchanged as Place, with no
    /// range check or shift.
    /// </summary>
    public void CsColosseumItemEquip(double heorid, int itemid, int idx) => Send(new PutOnArenaGear { Hero = heorid, Gear = itemid, Place = idx });
    public void CsColosseumItemRelease(double heorid, int idx) => Send(new TakeOffArenaGear { Hero = heorid, Place = idx });
    public void CsColosseumOpenSlot(double heorid, int idx) => Send(new OpenArenaPlace { Hero = heorid, Place = idx });
    public void CsColosseumInitSlot(double heorid) => Send("Colosseum.INITSLOT", heorid);
    public void CsColosseumRandom(double heorid) => Send("Colosseum.RANDOM", heorid);
    public void CsColosseumSetRandomStat(double heorid) => Send("Colosseum.SETRANDOMSTAT", heorid);
    public void CsColosseumBattleFormationInfo() => Send("Colosseum.FORMATIONINFO");
    public void CsColosseumSelectFormationInfo(int ebattleformationid) => Send("Colosseum.SELECT", ebattleformationid);
    /// <summary>
    /// Places one hero per call, so arranging three heroes takes three calls.
    /// </summary>
    public void CsColosseumArrangeHero(int ebattleformationid, double ownerheroid, int positionindex) =>
        Send(new ArrangeArenaTeam { Formation = ebattleformationid, Hero = ownerheroid, Place = positionindex });
}
