namespace Tamberlow.Data;

/// <summary>What a player's title, research and formation do for every hero of the side. A computer's army has nothing of it.</summary>
public sealed class BattleBonus
{
    const int NormalDefence = 1, NormalAttack = 2, SkillAttack = 3, SkillDefence = 5, MagicAttack = 6, MagicDefence = 7, AllDefence = 8;

    /// <summary>The research whose level counts in a formation, and which teaches it.</summary>
    public static int ResearchOf(int formation) => formation switch
    {
        NormalDefence => 15, NormalAttack => 16, SkillAttack => 17, SkillDefence => 19, MagicAttack => 20, MagicDefence => 21, AllDefence => 22, _ => 0,
    };

    /// <summary>The share of damage that a level of a research adds or keeps off. The table has some of them in the row of another research.</summary>
    public static float RateOf(GameDataManager tables, int research)
    {
        return research switch
        {
            11 => Row(11).DamageDecreaseRate,
            15 => Row(15).DefaultResist,
            16 => Row(19).NormalAttackRate,
            17 => Row(20).SkillAttackRate,
            19 => Row(16).DefaultEavsion,
            20 => Row(21).MagicAttackRate,
            21 => Row(17).DefaultCounterAttack,
            22 => Row(22).DefenceRate,
            _ => 0,
        };

        VoGdResearch Row(int id) => tables.GetResearchData(id) ?? new();
    }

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
        var wall = Research(22, side.Research22);
        DamageDecrease = Research(11, side.Research11);
        Normal = new(
            (1 + title.NormalDamageIncreaseRate) * Dealt(NormalAttack, Research(16, side.Research16)),
            1 - title.NormalDamageDecreaseRate, Taken(NormalDefence, Research(15, side.Research15)));
        Skill = new(
            (1 + title.SkillDamageIncreaseRate) * Dealt(SkillAttack, Research(17, side.Research17)),
            1 - title.SkillDamageDecreaseRate, Taken(SkillDefence, Research(19, side.Research19)));
        Magic = new(
            (1 + title.MagicDamageIncreaseRate) * Dealt(MagicAttack, Research(20, side.Research20)),
            1 - title.MagicDamageDecreaseRate, Taken(MagicDefence, Research(21, side.Research21)));

        float Research(int id, int level) => MathF.Max(0, RateOf(tables, id) * level);
        float Dealt(int formation, float bonus) => side.FormationId == formation ? bonus + 1 : 1;
        float Taken(int formation, float bonus) => side.FormationId == AllDefence ? 1 - wall : side.FormationId == formation ? 1 - bonus : 1;
    }
}
