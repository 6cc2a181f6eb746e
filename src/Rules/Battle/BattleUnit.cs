namespace Tamberlow.Data;

/// <summary>A hero with its soldiers in a battle. The soldiers are its health.</summary>
public sealed partial class BattleUnit
{
    public readonly VoGdHero hero;
    public readonly VoGdSoldier heroSoldier;

    /// <summary>What the soldiers do every turn, and what the hero does when it has the spirit for it.</summary>
    public readonly VoGdSkill heroSkillNormalAttack;
    public readonly VoGdSkill? heroSkill;

    /// <summary>The hero's record, and the place in a computer's army that it comes from.</summary>
    public readonly BattleHeroData BattleHeroData;
    public readonly VoGdBattleNPCInfo? BattleNpcHeroData;

    public readonly bool IsEnemy;
    public readonly float ResistRate, EvasionRate, CountAttackRate, CriticalRate;

    /// <summary>What the unit is worth in each kind of damage.</summary>
    public readonly BattlePower Normal, Skill, Magic;
    public readonly float HealFactor;

    readonly VoGdBattleConfig _config;

    /// <summary>The place on the side's grid, 1 to 9: three columns from the front to the rear.</summary>
    public int Index => BattleHeroData.FormationIndex;
    public int MaxSolderCount => BattleHeroData.MaxSolderCount;
    public int SumLeaderShip => BattleHeroData.SumLeaderShip;
    public int SumBrave => BattleHeroData.SumBrave;
    public int SumInt => BattleHeroData.SumIntellect;

    /// <summary>The soldiers take spirit from a comrade's skill.</summary>
    public bool IsSpirit => heroSoldier.IsSpirits > 0;

    BattleUnit(GameDataManager tables, VoGdHero hero, VoGdSoldier soldier, VoGdSkill attack, BattleHeroData entry,
        VoGdBattleNPCInfo? npc, BattleBonus bonus, double atkBuff, double defBuff, bool isEnemy)
    {
        this.hero = hero;
        heroSoldier = soldier;
        heroSkillNormalAttack = attack;
        heroSkill = entry.SkillData;
        BattleHeroData = entry;
        BattleNpcHeroData = npc;
        IsEnemy = isEnemy;
        _config = tables.GetBattleConfig() ?? new();
        Effects = new(this, tables);
        CurSolderCount = _came = entry.SolderCount;
        CurSoldierPercent = Share(CurSolderCount);

        ResistRate = (float)(entry.Resist + soldier.Resist);
        EvasionRate = (float)(entry.Evasion + soldier.Evasion);
        CountAttackRate = (float)(entry.CounterAttack + soldier.CounterAttack);
        CriticalRate = (float)(entry.Critical + soldier.Critical);

        var attacks = (float)(atkBuff * 0.01 + 1);
        var defends = (float)(defBuff * 0.01 + 1);
        var spared = 1 - bonus.DamageDecrease - (float)entry.DecreaseDamage;
        Normal = Power(soldier.NormalAttack, entry.SumNormalAttack, soldier.NormalDefence, entry.SumNormalDefence, bonus.Normal, soldier.NormalDamageTake);
        Skill = Power(soldier.SkillAttack, entry.SumSkillAttack, soldier.SkillDefence, entry.SumSkillDefence, bonus.Skill, soldier.SkillDamageTake);
        Magic = Power(soldier.MagicAttack, entry.SumMagicAttack, soldier.MagicDefence, entry.SumMagicDefence, bonus.Magic, soldier.MagicDamageTake);
        HealFactor = Magic.AttackFactor * ((entry.SumIntellect * 0.1f + entry.BaseIntellect) * 0.01f);

        // Soldiers count once for each rank.
        BattlePower Power(float attack, int heroAttack, float defence, int heroDefence, BattleBonus.Kind kind, float taken) => new(
            (attack * entry.SoldierTitleID + heroAttack) * attacks + entry.HeroLevel,
            (defence * entry.SoldierTitleID + heroDefence) * defends,
            kind.Dealt, kind.TakenByTitle * spared * kind.TakenInFormation * taken);
    }

    /// <summary>A player's hero; none when it leads nobody or the tables do not know it.</summary>
    internal static BattleUnit? Of(GameDataManager tables, BattleUserData side, BattleHeroData entry, BattleBonus bonus, bool isEnemy) =>
        Of(tables, entry, null, bonus, side.AtkBuff + entry.PercentAttack, side.DefBuff + entry.PercentDefence, isEnemy);

    /// <summary>A place in a computer's army; none when it is empty.</summary>
    internal static BattleUnit? Of(GameDataManager tables, VoGdBattleNPCInfo place, int index) => Of(tables, new BattleHeroData
    {
        FormationIndex = index, HeroId = place.EHeroID, HeroLevel = place.NPCLevel, SkillData = tables.GetSkillData(place.ESkillID),
        SoldierID = place.ESoldierID, SoldierTitleID = place.ESoldierTitleID, SolderCount = place.CurSolderCount, MaxSolderCount = place.MaxSolderCount,
        BaseLeaderShip = place.DefaultLeaderShip, BaseBrave = place.DefaultBrave, BaseIntellect = place.DefaultIntellect,
        SumLeaderShip = place.DefaultLeaderShip + place.AddLeaderShip, SumBrave = place.DefaultBrave + place.AddBrave,
        SumIntellect = place.DefaultIntellect + place.AddIntellect,
        SumNormalAttack = place.SumNormalAttack, SumSkillAttack = place.SumSkillAttack, SumMagicAttack = place.SumMagicAttack,
        SumNormalDefence = place.SumNormalDefence, SumSkillDefence = place.SumSkillDefence, SumMagicDefence = place.SumMagicDefence,
    }, place, BattleBonus.None, 0, 0, true);

    static BattleUnit? Of(GameDataManager tables, BattleHeroData entry, VoGdBattleNPCInfo? npc, BattleBonus bonus, double atkBuff, double defBuff, bool isEnemy)
    {
        if (entry.SolderCount < 1 || entry.FormationIndex is < 1 or > BattleSide.Places)
            return null;
        return tables.GetHeroData(entry.HeroId) is { } hero && tables.GetSolderData(entry.SoldierID) is { } soldier
            && tables.GetSkillData(soldier.ESkillID) is { } attack
            ? new(tables, hero, soldier, attack, entry, npc, bonus, atkBuff, defBuff, isEnemy)
            : null;
    }
}
