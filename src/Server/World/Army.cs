namespace Tamberlow.Server;

/// <summary>What a player leads into battle, as the game's rules and its messages know it.</summary>
public sealed partial class Player
{
    const int Returning = 10;

    /// <summary>What a home city can be good for, by the strength (from 1) that it adds levels of research to.</summary>
    static readonly int[][] CityFeatures = [[3], [11, 8], [4], [11, 9], [5], [11, 10]];

    /// <summary>Of those whom a hero could lead, so many citizens take up arms when their city is attacked.</summary>
    const double Citizens = 0.2;

    /// <summary>The heroes of the line-up who lead somebody.</summary>
    public BattleUserData GetArmy(World world) => GetArmy(world, 0);

    /// <summary>The same at home: nobody finds a city without defence.</summary>
    public BattleUserData GetDefence(World world) => GetArmy(world, Citizens);

    BattleUserData GetArmy(World world, double citizens) => GetArmy(world, LineUp.Formation, LineUp.Heroes,
        (_, fighter) => fighter.SolderCount = Math.Max(fighter.SolderCount, (int)(fighter.MaxSolderCount * citizens)));

    /// <summary>An army that could be, in the formation of the line-up.</summary>
    /// <param name="heroes">the hero on each place; 0 for none</param>
    /// <param name="soldiers">how many a hero leads, who could lead so many</param>
    public BattleUserData GetArmy(World world, double[] heroes, Func<Hero, int, int> soldiers) =>
        GetArmy(world, LineUp.Formation, heroes, (hero, fighter) => fighter.SolderCount = soldiers(hero, fighter.MaxSolderCount));

    /// <param name="heroes">the hero on each place; 0 for none</param>
    /// <param name="prepare">what else a hero brings along</param>
    BattleUserData GetArmy(World world, int formation, double[] heroes, Action<Hero, BattleHeroData> prepare)
    {
        var army = new BattleUserData
        {
            OwnerPlayerID = Id, PlayerName = Name, PlayerLevel = Level, EPlayerTitleID = Title, FormationId = formation,
            Research11 = Research[11], Research15 = Research[15], Research16 = Research[16], Research17 = Research[17], Research18 = Research[18],
            Research19 = Research[19], Research20 = Research[20], Research21 = Research[21], Research22 = Research[22],
            HeroDataList = [.. heroes.Index().Where(place => place.Item > 0).Select(place => GetFighter(world, GetHero(place.Item), place.Index + 1, prepare))],
        };
        army.HeroDataList.RemoveAll(hero => hero.SolderCount < 1);
        army.Init();
        return army;
    }

    /// <summary>Who fell in a battle is gone, but for those whom the healers bring back; the barracks fill up the rest.</summary>
    /// <param name="fought">the army as the battle has left it</param>
    /// <param name="nursed">the share of the fallen who come back without healers</param>
    public void TakeLosses(World world, BattleUserData fought, double nursed = 0)
    {
        var returning = Math.Min(1, nursed + Tables.GetResearchData(Returning)!.RecoveryRate * Research[Returning]);
        foreach (var fighter in fought.HeroDataList)
        {
            var hero = GetHero(LineUp.Heroes[fighter.FormationIndex - 1]);
            var left = Math.Min(hero.Soldiers, fighter.SolderCount);
            hero.Soldiers = left + (int)((hero.Soldiers - left) * returning);
        }
        Muster(world);
    }

    BattleHeroData GetFighter(World world, Hero hero, int place, Action<Hero, BattleHeroData> prepare)
    {
        var row = Tables.GetHeroData(hero.Kind)!;
        var worn = Items.Where(item => item.Wearer == hero.Id).Select(item => item.ToGame()).ToList();
        var fighter = new BattleHeroData(hero.Kind)
        {
            FormationIndex = place, HeroLevel = hero.Level, SoldierTitleID = hero.GetRank(), SoldierID = hero.SoldierKind, SolderCount = hero.Soldiers,
            MaxSolderCount = hero.MaxSoldiers(world, this), SumLeaderShip = row.LeaderShip + hero.Leadership + Worn(StatType.Leadership),
            SumBrave = row.Brave + hero.Courage + Worn(StatType.Courage), SumIntellect = row.Intellect + hero.Intelligence + Worn(StatType.Intelligence),
            SumNormalAttack = row.NormalAttack + Strength(StatType.NormalAttack, research => research.NormalAttack),
            SumNormalDefence = row.NormalDefence + Strength(StatType.NormalDefence, research => research.NormalDefence),
            SumSkillAttack = row.SkillAttack + Strength(StatType.SkillAttack, research => research.SkillAttack),
            SumSkillDefence = row.SkillDefence + Strength(StatType.SkillDefence, research => research.SkillDefence),
            SumMagicAttack = row.MagicAttack + Strength(StatType.MagicAttack, research => research.MagicAttack),
            SumMagicDefence = row.MagicDefence + Strength(StatType.MagicDefence, research => research.MagicDefence),
            PercentAttack = Ability(AbilityType.IncreaseAttack) * 100, PercentDefence = Ability(AbilityType.IncreaseDefence) * 100,
            DecreaseDamage = Ability(AbilityType.DamageReduction), Evasion = Ability(AbilityType.Evasion), Critical = Ability(AbilityType.Critical),
            CounterAttack = Ability(AbilityType.CounterAttack), Resist = Ability(AbilityType.Resist),
        };
        prepare(hero, fighter);
        return fighter;

        int Worn(StatType stat) => ItemSets.GetStat(worn, (int)stat);
        double Ability(AbilityType type) => ItemSets.GetAbility(worn, type);
        int Strength(StatType stat, Func<VoGdResearch, int> value)
        {
            var city = CityFeatures[(int)stat - 1].Sum(feature => Hero.CityFeature(world, this, feature));
            return (int)(Care * Care * (Worn(stat) + Tables.GetResearchData().Sum(research => value(research) * (Research[research.idx] + city))));
        }
    }
}
