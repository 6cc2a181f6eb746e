namespace Tamberlow.Game.Tests.Data;

/// <summary>
/// Battles on tables written by hand: one hero, one kind of soldier, and no luck. Every roll is 0.5 unless a test says otherwise,
/// a blow takes 70 soldiers, and skill 1 is the soldiers' attack.
/// </summary>
sealed class SmallBattle
{
    public const int Hero = 1, Soldier = 1, NormalAttack = 1;

    public readonly GameDataManager Game = new();

    public VoGdSkill Skill { get; }
    public VoGdSoldier Soldiers => Game.GetSolderData(Soldier)!;

    public SmallBattle(VoGdSkill[]? skills = null, VoGdSkillAddEffect[]? effects = null, params int[] chances)
    {
        skills ??= [new() { idx = NormalAttack }];
        Game.Load(GameDataManagerTests.Tables(
            SmallGame.Table("ehero.csv", new VoGdHero { idx = Hero }),
            SmallGame.Table("esoldier.csv",
                new VoGdSoldier
                {
                    idx = Soldier, ESkillID = NormalAttack, IsSpirits = 1, NormalDamageTake = 1, SkillDamageTake = 1, MagicDamageTake = 1, CounterAttack = -1,
                    Critical = -1, Evasion = -1, Resist = -1,
                }),
            SmallGame.Table("eskill.csv", skills),
            SmallGame.Table("eskilladdeffect.csv", effects ?? []),
            SmallGame.Table("estatdamage.csv", new VoGdStatDamage { idx = 1, ratio = 1 }, new VoGdStatDamage { idx = 2, ratio = 1.25f }),
            SmallGame.Table("battleconfig.csv", new VoGdBattleConfig
            {
                MaxIncreaseNormalValue = 9, MaxIncreaseSkillValue = 9, MaxIncreaseMagicValue = 9,
                MaxSpirit = 200, SpiritGainOnAttack = 25, SpiritGainPerHealthLoss = 2, MinSpiritGainOnHealthLoss = 1, MaxSpiritGainOnHealthLoss = 30,
            }),
            SmallGame.Table("erandomtable.csv", [.. (chances.Length > 0 ? chances : [0]).Select(number => new RandomNumber { Number = number })])));
        Skill = Game.GetSkillData(NormalAttack)!;
    }

    /// <summary>A side with full troops on these places, each hero with the skill if there is one.</summary>
    public BattleSide Side(bool isEnemy, int[] places, int skill = 0, int soldiers = 1000) => BattleSide.Of(Game, new BattleUserData
    {
        HeroDataList = [.. places.Select(place => new BattleHeroData
        {
            FormationIndex = place, HeroId = Hero, SoldierID = Soldier, SolderCount = soldiers, MaxSolderCount = soldiers,
            SumNormalAttack = 100, SumSkillAttack = 100, SumMagicAttack = 100, SkillData = Game.GetSkillData(skill),
        })],
    }, isEnemy);

    public Battle Between(BattleSide attackers, BattleSide defenders, int seed = 0) => new(Game, attackers, defenders, seed);
    public Battle Between(int[] attackers, int[] defenders) => Between(Side(false, attackers), Side(true, defenders));
}
