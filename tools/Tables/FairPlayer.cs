using Tamberlow.Server;

namespace Tamberlow.Sheets;

/// <summary>
/// What a sensible player of a level brings to a battle: heroes as the recruiters offer them, equipment and research that keep up
/// with the city.
/// </summary>
public static class FairPlayer
{
    public const int Formation = 1;

    /// <summary>
    /// What gems make of attack, two awakenings of the soldiers whom a hero leads, and practice of the talents: whoever cares for
    /// heroes begins with them at about this level.
    /// </summary>
    public static double CareAt(int level) => 1 + 0.016 * Cared(level);
    public static double AwakenedAt(int level) => 1 + 0.0075 * Math.Min(Cared(level), 35);
    public static int PractisedAt(int level) => Math.Min(Cared(level), 60);

    /// <summary>
    /// Later cities grow slowly, but heroes do not: equipment is finished, gems are cut again and again, and soldiers live a
    /// second time. So much stronger is everything about an army then.
    /// </summary>
    public static double SeasonedAt(int level) => Seasoned[level];

    static readonly Curve Seasoned = new((20, 1), (30, 1.04), (45, 1.08), (58, 1.09), (62, 1.12), (70, 1.25), (80, 1.4), (100, 1.66));

    static int Cared(int level) => Math.Max(level - 14, 0);

    /// <summary>Who belongs in front: foot, then horse, craft and shot.</summary>
    static readonly int[] Order = [1, 3, 4, 2];

    public static BattleUserData LineUp(GameDataManager game, int level, Random chance) => LineUp(game, level, Recruits(game, chance, Heroes.InBattle(level)));

    /// <summary>The same with heroes of somebody's choice, in a formation that has been learned as far as the laboratory teaches it.</summary>
    public static BattleUserData LineUp(GameDataManager game, int level, IEnumerable<VoGdHero> chosen, int formation = Formation)
    {
        var heroes = FrontFirst(game, chosen, hero => hero);
        var places = game.GetBattleFormationData(formation)!.OpenSlotIndecies;
        BattleUserData player = new()
        {
            PlayerName = "Player", PlayerLevel = level, EPlayerTitleID = Math.Clamp(level / 2 - 1, 1, game.GetPlayerTitleData().Count), FormationId = formation,
            Research11 = Learned(11), Research15 = Learned(15), Research16 = Learned(16), Research17 = Learned(17),
            Research19 = Learned(19), Research20 = Learned(20), Research21 = Learned(21), Research22 = Learned(22),
            HeroDataList = [.. heroes.Select((hero, i) => Hero(hero, places[i], level))],
        };
        player.Init();
        return player;

        int Learned(int research) => Buildings.LevelOf(BuildingIdx.Lab, level) / game.GetResearchData(research)!.BuildingLevelPN;
    }

    /// <summary>A player knows twice as many heroes as fit into a line-up, and takes the best of each kind of soldier first.</summary>
    public static IEnumerable<VoGdHero> Recruits(GameDataManager game, Random chance, int count)
    {
        HashSet<VoGdHero> known = [game.GetHeroData(Stages.Starters[chance.Next(Stages.Starters.Length)])!];
        var offered = game.GetHeroData().FindAll(hero => hero.Weight > 0);
        while (known.Count < 2 * count)
            known.Add(chance.Pick(offered, hero => hero.Weight));
        return Choose(game, known, count);
    }

    /// <summary>The best of each kind of soldier first, then the second best.</summary>
    public static IEnumerable<VoGdHero> Choose(GameDataManager game, IEnumerable<VoGdHero> known, int count) =>
        known.GroupBy(hero => game.GetSolderData(hero.ESoldierID)!.ESoldierTypeID)
        .SelectMany(kind => kind.OrderByDescending(hero => hero.Grade).Select((hero, place) => (hero, place)))
        .OrderBy(choice => choice.place).ThenByDescending(choice => choice.hero.Grade).Take(count).Select(choice => choice.hero);

    public static IEnumerable<T> FrontFirst<T>(GameDataManager game, IEnumerable<T> heroes, Func<T, VoGdHero> row) =>
        heroes.OrderBy(hero => Array.IndexOf(Order, game.GetSolderData(row(hero).ESoldierID)!.ESoldierTypeID));

    static BattleHeroData Hero(VoGdHero hero, int place, int level)
    {
        var soldiers = (int)(SeasonedAt(level) * AwakenedAt(level)
            * (hero.SoldierCount + hero.SoldierAddCount * (level - 1) + Research.SoldiersAt(level) + Wares.SoldiersAt(level)));
        var attack = (int)(SeasonedAt(level) * CareAt(level) * (Wares.AttackAt(level) + Research.StrengthAt(level)));
        var defence = (int)(SeasonedAt(level) * (Wares.DefenceAt(level) + Research.StrengthAt(level)));
        return new(hero.idx)
        {
            FormationIndex = place, HeroLevel = level, SoldierTitleID = Heroes.Rank(level), SolderCount = soldiers, MaxSolderCount = soldiers,
            SumLeaderShip = hero.LeaderShip + PractisedAt(level), SumBrave = hero.Brave + PractisedAt(level),
            SumIntellect = hero.Intellect + PractisedAt(level),
            SumNormalAttack = hero.NormalAttack + attack, SumSkillAttack = hero.SkillAttack + attack, SumMagicAttack = hero.MagicAttack + attack,
            SumNormalDefence = hero.NormalDefence + defence, SumSkillDefence = hero.SkillDefence + defence, SumMagicDefence = hero.MagicDefence + defence,
        };
    }
}
