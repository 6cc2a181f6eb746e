namespace Tamberlow.Sheets;

/// <summary>
/// What one season's pass gives: five things in turn, more of them the longer the season lasts, and one again and again after the
/// last level; each "kind:id:count". All are worth more the further a player has come.
/// </summary>
public sealed class PassPlan
{
    /// <summary>1 for the free pass, 2 and 3 for the others.</summary>
    public int season, pass;
    [Column("thing{0}")] public string[] thing = new string[5];
    public string last = "";
}

/// <summary>Prices that rise with each purchase, and rewards in long rows: passes, arena, ranking, titles.</summary>
public static class Rewards
{
    const int Purchases = 40, TrainingQueues = 6, BuildingQueues = 4, PassLevels = 30,
        PassBonuses = 8, LevelsToBonus = 2, Titles = 20, Medals = 60, Colonists = 50;

    /// <summary>Places for heroes: those that everybody has, and the most that there can be. The prices stand at the number of places.</summary>
    const int FreeHeroPlaces = 3, HeroPlaces = 16;

    const int Plan = 1001, BuilderGlass = 1005;

    public static IEnumerable<(string, string)> Tables(TableSource written)
    {
        yield return ("espendtable.csv", Sheet.Of(Enumerable.Range(0, Purchases).Select(Spend)));
        yield return ("eplayertitle.csv", Sheet.Of(Enumerable.Range(1, Titles).Select(Title)));
        yield return ("eseasonpassreward.csv", Sheet.Of(
            (from plan in written.Rows<PassPlan>("passes.csv") from step in Enumerable.Range(1, PassLevels + PassBonuses) select (plan, step))
                .Select((at, i) => Step(i + 1, at.plan, at.step)),
            ("IsBonus", step => step.RewardStep > PassLevels ? 1 : 0)));
        yield return ("ecolonyranking.csv", Sheet.Of(Enumerable.Range(1, Colonists).Select(place => new VoGdColonyRanking
        {
            idx = place, MedalCount = (int)Math.Round(Medals / Math.Sqrt(place)) + Colonists - place,
            EExplosiveID = place <= 3 ? 3 : place <= 15 ? 2 : 1, ExplosiveCount = 1 + (Colonists - place) % 16 / 4,
            EItemTypeID = 3, EItemID = Boxes.Region(8 - (place - 1) / 7), ItemCount = place <= 3 ? 4 - place : 1,
        })));
        yield return ("ecolosseumrequital.csv", Sheet.Of(Enumerable.Range(1, 101).Select(place => new VoGdColosseumRequital
        {
            idx = place, Coin = Curve.Round(50000 / Math.Sqrt(place)), Fame = Curve.Round(500 / Math.Sqrt(place)),
            EJewelryGradeID = place <= 3 ? 3 : place <= 20 ? 2 : 1, JewelryCount = place <= 10 ? 3 : 1, ColPoint = Curve.Round(500 / Math.Sqrt(place)),
        })));
        yield return ("efameranking.csv", Sheet.Of(Enumerable.Range(1, 20).Select(place => new VoGdFameRanking
        {
            // Glasses are worth more to a greater city, and plans bring insignia, wine and bread to use.
            idx = place, RewardType = [8, 1, 1, 3, 0, 0], RewardId = [0, BuilderGlass, Plan, Boxes.Region(Math.Max(9 - place, 1)), 0, 0],
            RewardNum = [Curve.Round(100 / Math.Sqrt(place)), Curve.Round(60 / Math.Sqrt(place)), Curve.Round(12 / Math.Sqrt(place)), 1, 0, 0],
        })));
        yield return ("estatdamage.csv",
            Sheet.Of(Enumerable.Range(0, 201).Select(ahead => new VoGdStatDamage { idx = ahead + 1, ratio = 1 + 0.005f * ahead })));
        yield return ("erandomtable.csv", Dice());
    }

    static VoGdSpendTable Spend(int bought) => new()
    {
        idx = bought + 1, ForcedTaxGold = 20 + 20 * bought, ForcedTaxIncreaseCoinRate = 150 + 20 * Math.Min(bought, 5), MilitaryCommandGold = 2 + bought / 5,
        ForceAttackPoint = 5 + bought, ForceAttackPointElite = 10 + 10 * bought, ForceAttackPointBoss = 20 + 20 * bought,
        ResetAddAbilityPrice = Math.Min(5 + 5 * bought, 50),
        AddDevelopBuildingCountCoin = bought < 2 ? 5000 * (int)Math.Pow(10, bought) : 0, AddDevelopBuildingCount = bought < BuildingQueues ? 100 * bought : 0,
        AddDevelopTrainingCountCoin = bought < 3 ? 3000 * (int)Math.Pow(8, bought) : 0, AddDevelopTrainingCount = bought < TrainingQueues ? 50 * bought : -1,
        AddInventoryCountCoin = bought < 5 ? 2000 << bought : 0, AddInventoryCount = bought < 5 ? 0 : 10 * bought,
        AddRecruitHeroPriceCoin = bought < HeroPlaces / 2 ? 2000 << Math.Max(bought - FreeHeroPlaces, 0) : 0,
        AddRecruitHeroPrice = bought < HeroPlaces ? 20 * Math.Max(bought - FreeHeroPlaces, 0) : 0,
    };

    /// <summary>The levels at which somebody has the last titles' fame: they are for those who have ruled for months.</summary>
    static readonly int[] LastTitles = [35, 40, 45, 51, 59];

    /// <summary>
    /// A title for every second level at first, and with each something new: a hero's place, a farm, a mine or a vassal. The
    /// first vassal comes before conquest opens. Fame comes from gifts to the city, quests and victories.
    /// </summary>
    static VoGdPlayerTitle Title(int title)
    {
        var level = title == 1 ? 1 : title + LastTitles.Length > Titles ? LastTitles[title + LastTitles.Length - Titles - 1] : 2 * title + 2;
        var fame = title == 1 ? 0 : Enumerable.Range(1, level).Sum(l => Pace.ExploitADay(l) * Pace.DaysAt(l) * 0.04);
        return new()
        {
            idx = title, Name = $"TITLE_{title:D2}_NAME", Fame = Curve.Round(fame), Pay = Curve.Round(Pace.Tax(level) / 2),
            HeroCount = title / 2, PartsCityCount = title < 5 ? 0 : Math.Max(title - 5, 2) / 2,
            FarmCount = title < 3 ? 1 : 2, MineCount = title < 7 ? 1 : 2, DailyDownFame = title < 10 ? 0 : Curve.Round(fame * 0.002),
            NormalDamageIncreaseRate = 0.005f * title, SkillDamageIncreaseRate = 0.005f * title, MagicDamageIncreaseRate = 0.005f * title,
            NormalDamageDecreaseRate = 0.003f * title, SkillDamageDecreaseRate = 0.003f * title, MagicDamageDecreaseRate = 0.003f * title,
        };
    }

    static VoGdBattlePassReward Step(int idx, PassPlan plan, int step)
    {
        var bonus = step - PassLevels;
        var reward = Reward.Parse(bonus > 0 ? plan.last : plan.thing[(step - 1) % plan.thing.Length]);
        return new()
        {
            Idx = idx, SeasonID = plan.season, PassType = plan.pass, RewardStep = step,
            PassPoint = 100 * (bonus > 0 ? PassLevels + LevelsToBonus * bonus : step), RewardType = [reward.Kind, 0, 0, 0, 0],
            RewardsID = [reward.Id, 0, 0, 0, 0], RewardCount = [reward.Count * (bonus > 0 ? 1 : 1 + step / 10), 0, 0, 0, 0],
        };
    }

    /// <summary>Ten thousand throws, each number from 0 to 9999 once, shuffled the same way every time.</summary>
    static string Dice()
    {
        var numbers = Enumerable.Range(0, 10000).ToArray();
        new Random(1).Shuffle(numbers);
        return Sheet.Of(numbers.Select(number => new RandomNumber { Number = number }));
    }
}
