/*
 * Plays great numbers of random battles to find any that throw, hang or run on. Run works in
 * batches: Scramble rewrites the skills and effects in the shared game data, then four threads
 * call Fight, which draws two sides and returns the battle's result code. A batch has to be over
 * before the next Scramble, because all its battles read the same tables. The game data stays
 * scrambled afterwards, so it has to be loaded again before other use.
 */
namespace Tamberlow.Battles;

/// <summary>Anybody against anybody, with skills that no designer would write: no battle may fail, wait or go on for ever.</summary>
public static class RandomBattles
{
    /// <summary>
    /// Two guards work together: MostActions stops a battle that keeps calling back, and Patience
    /// catches one that hangs without doing so. Patience covers a whole batch, not a single battle.
    /// </summary>
    const int BattlesWithTheSameSkills = 5000, MostActions = 10_000;
    static readonly TimeSpan Patience = TimeSpan.FromMinutes(1);

    /// <returns>0 when all battles have ended</returns>
    public static int Run(GameDataManager game, int battles)
    {
        // Counts battles by result code, which is the index; this needs TurnLimit to be the
        // highest code.
        var results = new int[Battle.TurnLimit + 1];
        for (var first = 0; first < battles; first += BattlesWithTheSameSkills)
        {
            // The batch's first number seeds the skills and the battle's own number seeds the
            // rest, so a battle can be repeated alone: number 12,345 needs Scramble with 10,000
            // and then Fight with 12,345.
            Scramble(game, new Random(first));
            var end = Math.Min(first + BattlesWithTheSameSkills, battles);
            var run = Task.Run(() => Parallel.For(first, end, new ParallelOptions { MaxDegreeOfParallelism = 4 },
                number => Interlocked.Increment(ref results[Fight(game, new Random(number))])));
            // Wait gives false when time runs out. If a battle throws, Wait throws an
            // AggregateException instead, and Run ends without a return value.
            if (!run.Wait(Patience))
            {
                Console.Error.WriteLine($"A battle between {first} and {first + BattlesWithTheSameSkills} does not end.");
                return 1;
            }
        }
        Console.WriteLine($"{battles:N0} battles have ended: attackers won {results[Battle.AttackerWins]:N0}, defenders {results[Battle.DefenderWins]:N0}, {results[Battle.TurnLimit]:N0} reached the last turn.");
        return results[Battle.Running];
    }

    static int Fight(GameDataManager game, Random chance)
    {
        var attackers = BattleSide.Of(game, Player(game, chance), false);
        var defenders = chance.Next(2) == 0
            ? BattleSide.Of(game, Player(game, chance), true)
            : BattleSide.Of(game, new BattleNpcData(game.GetBattleNpc()[chance.Next(game.GetBattleNpc().Count)].idx, null).GetArmyData()!);
        var battle = new Battle(game, attackers, defenders, chance.Next(int.MaxValue / 2));
        var actions = 0;
        return battle.Play(_ =>
        {
            // Counts every callback from Play, whatever its moment, so the limit is on callbacks
            // rather than on turns.
            actions++;
            if (actions > MostActions)
                throw new InvalidOperationException("A battle does not end.");
        });
    }

    /// <summary>Up to ten heroes, some of them outside the grid or in each other's places.</summary>
    static BattleUserData Player(GameDataManager game, Random chance)
    {
        var heroes = game.GetHeroData();
        // Next leaves out its upper bound, so there are 0 to 10 heroes and a side can be empty.
        // Soldier counts run from -10 to 1999 and are drawn apart from their maximum, so they can
        // exceed it.
        return new()
        {
            FormationId = chance.Next(10), EPlayerTitleID = chance.Next(30), Research11 = chance.Next(20),
            Research15 = chance.Next(20), Research22 = chance.Next(20),
            HeroDataList = [.. Enumerable.Range(0, chance.Next(11)).Select(_ => new BattleHeroData(heroes[chance.Next(heroes.Count)].idx)
            {
                FormationIndex = chance.Next(11), HeroLevel = chance.Next(100), SoldierTitleID = chance.Next(100),
                SolderCount = chance.Next(-10, 2000), MaxSolderCount = chance.Next(-10, 2000),
                SumLeaderShip = chance.Next(300), SumBrave = chance.Next(300), SumIntellect = chance.Next(300),
                SumNormalAttack = chance.Next(1000), SumSkillAttack = chance.Next(1000), SumMagicAttack = chance.Next(1000),
                SumNormalDefence = chance.Next(500), SumSkillDefence = chance.Next(500), SumMagicDefence = chance.Next(500),
                CounterAttack = chance.NextDouble(), Critical = chance.NextDouble(), Evasion = chance.NextDouble() / 2, Resist = chance.NextDouble() / 2,
                DecreaseDamage = chance.NextDouble(),
            })],
        };
    }

    /// <summary>
    /// The draws come from one generator in a fixed order, so a line added or moved here changes
    /// what every later field gets from the same seed.
    /// </summary>
    static void Scramble(GameDataManager game, Random chance)
    {
        var skills = game.GetSkillData();
        var effects = game.GetSkillAddEffectData();
        // One time in three there is no effect, written as 0; otherwise it is the idx of an
        // existing one.
        int Effect() => chance.Next(3) == 0 ? 0 : effects[chance.Next(effects.Count)].idx;
        foreach (var skill in skills)
        {
            skill.ESkillTypeID = chance.Next(6);
            skill.SuccessRate = Rate();
            skill.HitRate = Rate();
            skill.PerMissingHealthFactor = Rate() / 50;
            skill.NormalDamage = Rate();
            skill.SkillDamage = Rate();
            skill.MagicDamage = Rate();
            skill.EnemyTargetID = chance.Next(13);
            skill.EnemyAreaID = chance.Next(7);
            skill.EnemyDamageID = chance.Next(4);
            skill.ArmyTargetID = chance.Next(13);
            skill.ArmyAreaID = chance.Next(7);
            skill.EnemyAddEffectID = Effect();
            skill.EnemyAddEffectRate = Rate();
            skill.EnemyRoundCount = chance.Next(-1, 6);
            skill.ArmyAddEffectID = Effect();
            skill.ArmyAddEffectRate = Rate();
            skill.ArmyRoundCount = chance.Next(-1, 6);
            skill.EnemySpiritDownID = chance.Next(16);
            skill.EnemySpiritDownValue = chance.Next(-100, 100);
            skill.ArmySpiritUpID = chance.Next(16);
            skill.ArmySpiritUpValue = chance.Next(-100, 100);
            skill.ArmySoldierCountUpID = chance.Next(8);
            skill.ArmySoldierCountUpFactor = Rate();
            // Any skill can follow, even the same one, so chains can run in circles.
            skill.NextSkillID = skills[chance.Next(skills.Count)].idx;
            skill.NextSkillChance = Rate();
        }
        foreach (var effect in effects)
        {
            // Stretches the range to between -1 and 1.4, so factors below zero occur too.
            effect.Factor = Rate() * 2 - 1;
            effect.StackType = chance.Next(128);
            effect.MaxStack = chance.Next(-1, 6);
            effect.EffectType = chance.Next(8);
            effect.TargetDamageType = chance.Next(8);
        }

        // From 0 to just under 1.2: about one in six is above 1, more than a chance can mean.
        float Rate() => chance.NextSingle() * 1.2f;
    }
}
