/*
 * Keeps a simulated player's heroes, their equipment and the research levels, and turns them into
 * a side that can fight. The caller fills Known, each hero's Worn and Research; nothing is cached,
 * so every call reckons from what stands there now. LineUp lets InBattle choose who fights, orders
 * them front first and has Unit add up each one's strengths from the hero's row, the worn pieces
 * and what was learned.
 */
namespace Tamberlow.Tables;

/// <summary>A simulated player's heroes with what they wear and know.</summary>
sealed class Troops(GameDataManager game)
{
    /// <summary>
    /// A strength grows by a fixed step for each level: 20 at first and 3 a level make 50 at level
    /// 10. Where the main and the sub stat are of the same type, both count.
    /// </summary>
    public sealed class Piece(VoGdPartsItem row)
    {
        public VoGdPartsItem Row => row;
        public int Level { get; set; }

        /// <summary>What the piece gives of a strength.</summary>
        public int Stat(int type) =>
            (row.MainEItemStatTypeID == type ? row.MainInitialStat + row.MainDefaultStat * Level : 0) + (row.SubEItemStatTypeID == type ? row.SubInitialStat + row.SubDefaultStat * Level : 0);
    }

    public sealed class Hero(VoGdHero row)
    {
        public VoGdHero Row => row;

        /// <summary>By the part of the body, from 1.</summary>
        public Piece?[] Worn { get; } = new Piece?[Parts + 1];

        /// <summary>
        /// Empty places give 0, as does place 0, which exists only so that parts can count from 1.
        /// </summary>
        public int Stat(int type) => Worn.Sum(piece => piece?.Stat(type) ?? 0);
    }

    public const int Parts = 6;
    const int Soldiers = 7;

    public List<Hero> Known { get; } = [];
    /// <summary>
    /// Levels by the idx of the research, hence one place more than there are kinds; Learned
    /// multiplies them.
    /// </summary>
    public int[] Research { get; } = new int[DaoGdResearch.Kinds + 1];

    /// <summary>Who fights, chosen as a sensible player would.</summary>
    public IEnumerable<Hero> InBattle(int level) =>
        FairPlayer.Choose(game, Known.Select(hero => hero.Row), Heroes.InBattle(level)).Select(row => Known.Find(hero => hero.Row == row)!);

    /// <summary>
    /// A hero of level 1 has the row's bare count; at level 10 SoldierAddCount comes on top nine
    /// times, then equipment and research.
    /// </summary>
    public int MaxSoldiers(Hero hero, int heroLevel) => hero.Row.SoldierCount + hero.Row.SoldierAddCount * (heroLevel - 1) + hero.Stat(Soldiers) + Learned(research => research.SoldierCount);

    public int Capacity(int level, int heroLevel) => InBattle(level).Sum(hero => MaxSoldiers(hero, heroLevel));

    /// <param name="manned">the share of soldiers that there are</param>
    public BattleUserData LineUp(int level, int heroLevel, int title, double manned)
    {
        // The hero at position i from the front takes the i-th open slot, so the formation must
        // have at least as many open slots as heroes who fight.
        var places = game.GetBattleFormationData(FairPlayer.Formation)!.OpenSlotIndecies;
        BattleUserData side = new()
        {
            PlayerLevel = level, EPlayerTitleID = title, FormationId = FairPlayer.Formation, Research11 = Research[11], Research15 = Research[15],
            HeroDataList = [.. FairPlayer.FrontFirst(game, InBattle(level), hero => hero.Row).Select((hero, i) => Unit(hero, places[i], heroLevel, manned))],
        };
        side.Init();
        return side;
    }

    BattleHeroData Unit(Hero hero, int place, int level, double manned)
    {
        // The full number stays as the maximum while the share is cut to whole soldiers: 150 at
        // 0.333 make 49 of 150.
        var (row, soldiers) = (hero.Row, MaxSoldiers(hero, level));
        return new(row.idx)
        {
            FormationIndex = place, HeroLevel = level, SoldierTitleID = level, SolderCount = (int)(soldiers * manned), MaxSolderCount = soldiers,
            SumLeaderShip = row.LeaderShip + hero.Stat(15), SumBrave = row.Brave + hero.Stat(16), SumIntellect = row.Intellect + hero.Stat(17),
            SumNormalAttack = row.NormalAttack + hero.Stat(1) + Learned(research => research.NormalAttack), SumNormalDefence = row.NormalDefence + hero.Stat(2) + Learned(research => research.NormalDefence),
            SumSkillAttack = row.SkillAttack + hero.Stat(3) + Learned(research => research.SkillAttack), SumSkillDefence = row.SkillDefence + hero.Stat(4) + Learned(research => research.SkillDefence),
            SumMagicAttack = row.MagicAttack + hero.Stat(5) + Learned(research => research.MagicAttack), SumMagicDefence = row.MagicDefence + hero.Stat(6) + Learned(research => research.MagicDefence),
        };
    }

    /// <summary>
    /// Level times value over all research: level 3 of one that gives 5 adds 15, and level 0 adds
    /// nothing.
    /// </summary>
    int Learned(Func<VoGdResearch, int> value) => game.GetResearchData().Sum(research => Research[research.idx] * value(research));

    /// <summary>The pieces that suit a hero: a weapon and a standard for the damage that its soldiers deal, and what everybody wears.</summary>
    public static int[] Suits(VoGdSoldier soldier) => soldier switch
    {
        { SkillAttack: > 0 } => [2, 4, 5, 6, 7, 9],
        { MagicAttack: > 0 } => [3, 4, 5, 6, 7, 10],
        _ => [1, 4, 5, 6, 7, 8],
    };
}
