namespace Tamberlow.Data;

/// <summary>A hero of a player's side in a battle.</summary>
public sealed class BattleHeroData
{
    /// <summary>The place on the side's grid, 1 to 9.</summary>
    public int FormationIndex;
    public int HeroLevel, HeroId;

    /// <summary>Soldiers are a hero's health.</summary>
    public int SolderCount, MaxSolderCount;
    public int SoldierTitleID, SoldierID;
    public int SumLeaderShip, SumBrave, SumIntellect;
    public int BaseLeaderShip, BaseBrave, BaseIntellect;
    public int FightingSpirit;
    public int SumNormalAttack, SumNormalDefence, SumSkillAttack, SumSkillDefence, SumMagicAttack, SumMagicDefence;

    /// <summary>In whole percent; what follows is in shares of 1.</summary>
    public double PercentAttack, PercentDefence;
    public double DecreaseDamage, Evasion, Critical, CounterAttack, Resist;
    public VoGdSkill? SkillData;

    public BattleHeroData() { }

    public BattleHeroData(int eHeroId)
    {
        HeroId = eHeroId;
        if (Tables.GetHeroData(eHeroId) is not { } row)
            return;
        SoldierID = row.ESoldierID;
        BaseLeaderShip = row.LeaderShip;
        BaseBrave = row.Brave;
        BaseIntellect = row.Intellect;
        SkillData = Tables.GetSkillData(row.ESkillID);
    }

    public BattleHeroData Clon() => (BattleHeroData)MemberwiseClone();
}
