namespace Tamberlow.Data;

/// <summary>What a player's title, research and formation do for every hero of the side. A computer's army has nothing of it.</summary>
sealed class BattleBonus
{
    const int NormalDefence = 1, NormalAttack = 2, SkillAttack = 3, SkillDefence = 5, MagicAttack = 6, MagicDefence = 7, AllDefence = 8;

    /// <summary>The research whose level counts in a formation, and which teaches it.</summary>
    public static int ResearchOf(int formation) => formation switch
    {
        NormalDefence => 15, NormalAttack => 16, SkillAttack => 17, SkillDefence => 19, MagicAttack => 20, MagicDefence => 21, AllDefence => 22, _ => 0,
    };

    /// <summary>Factors for one kind of damage: dealt, and taken because of the title and of the formation.</summary>
    public readonly record struct Kind(float Dealt, float TakenByTitle, float TakenInFormation);

    public static readonly BattleBonus None = new();

    public Kind Normal { get; } = new(1, 1, 1);
    public Kind Skill { get; } = new(1, 1, 1);
    public Kind Magic { get; } = new(1, 1, 1);

    /// <summary>The share of all damage that research keeps off.</summary>
    public float DamageDecrease { get; }

    BattleBonus() { }

    public BattleBonus(GameDataManager tables, BattleUserData side)
    {
        var title = tables.GetPlayerTitleData(side.EPlayerTitleID) ?? new VoGdPlayerTitle();
        var wall = Research(22, side.Research22, row => row.DefenceRate);
        DamageDecrease = Research(11, side.Research11, row => row.DamageDecreaseRate);
        Normal = new(
            (1 + title.NormalDamageIncreaseRate) * Dealt(NormalAttack, Research(19, side.Research16, row => row.NormalAttackRate)),
            1 - title.NormalDamageDecreaseRate, Taken(NormalDefence, Research(15, side.Research15, row => row.DefaultResist)));
        Skill = new(
            (1 + title.SkillDamageIncreaseRate) * Dealt(SkillAttack, Research(20, side.Research17, row => row.SkillAttackRate)),
            1 - title.SkillDamageDecreaseRate, Taken(SkillDefence, Research(16, side.Research19, row => row.DefaultEavsion)));
        Magic = new(
            (1 + title.MagicDamageIncreaseRate) * Dealt(MagicAttack, Research(21, side.Research20, row => row.MagicAttackRate)),
            1 - title.MagicDamageDecreaseRate, Taken(MagicDefence, Research(17, side.Research21, row => row.DefaultCounterAttack)));

        float Research(int id, int level, Func<VoGdResearch, float> rate) => tables.GetResearchData(id) is { } row ? MathF.Max(0, rate(row) * level) : 0;
        float Dealt(int formation, float bonus) => side.FormationId == formation ? bonus + 1 : 1;
        float Taken(int formation, float bonus) => side.FormationId == AllDefence ? 1 - wall : side.FormationId == formation ? 1 - bonus : 1;
    }
}
