/*
 * Carries one recorded battle as plain data: who fought which army, the random seed, the attack,
 * defence and rate values, the formation with its level, and up to five heroes. Each hero's values
 * are handed over when it is made.
 */
namespace Tamberlow.Data;

/// <summary>A recorded battle of a player.</summary>
public sealed class VoUdBattleReplay
{
    public double OwnerBattleReplayID;
    public string NickName = "";
    public int PlayerLevel, EBattleArmyID, EPlayerTitleID, RandomSeed;
    public int NormalAttack, NormalDefence, SkillAttack, SkillDefence, MagicAttack, MagicDefence;
    public double ResistRate, CriticalRate, EavsionRate, CounterAttackRate;
    public double NormalAttackRate, SkillAttackRate, MagicAttackRate, DefenceRate;
    public int EBattleFormationID, BattleFormationLevel;
    /// <summary>
    /// Starts as five nulls, so check a place before reading it.
    /// </summary>
    public VoUdBattleReplayHero?[] BattleReplayHeroList = new VoUdBattleReplayHero?[5];
}

public sealed class VoUdBattleReplayHero(
    int heroId, int heroLevel, int soldierTitleId, int leaderShip, int brave, int intellect, int soldierCount)
{
    public int EHeroID = heroId, HeroLevel = heroLevel, ESoldierTitleID = soldierTitleId;
    public int LeaderShip = leaderShip, Brave = brave, Intellect = intellect, SoldierCount = soldierCount;
}
