namespace Tamberlow.Tables;

/// <summary>Prices that rise with each purchase, and rewards in long rows: passes, arena, ranking, titles.</summary>
public static class Rewards
{
    const int Purchases = 40, TrainingQueues = 6, BuildingQueues = 4, HeroPlaces = 16, PassSteps = 31, Titles = 20;

    /// <summary>What the steps of a season pass give in turn, for the free pass and for each of the two others.</summary>
    static readonly string[][] Pass =
    [
        ["5:0:1000", "1:1005:5", "4:0:1000", "9:0:3", "1:1006:1"],
        ["8:0:20", "3:2003:1", "1:1006:3", "10:0:5", "14:4009:1"],
        ["8:0:30", "1:1013:1", "3:2005:1", "11:0:20", "14:4010:1"],
    ];

    public static IEnumerable<(string, string)> Tables(TableSource written)
    {
        yield return ("espendtable.csv", Sheet.Of(Enumerable.Range(0, Purchases).Select(Spend)));
        yield return ("eplayertitle.csv", Sheet.Of(Enumerable.Range(1, Titles).Select(Title)));
        yield return ("eseasonpassreward.csv", Sheet.Of(
            (from season in Enumerable.Range(1, 4) from pass in Enumerable.Range(1, 3) from step in Enumerable.Range(1, PassSteps + 1) select (season, pass, step)).Select((at, i) => Step(i + 1, at.season, at.pass, at.step)),
            ("IsBonus", step => step.RewardStep > PassSteps ? 1 : 0)));
        yield return ("ecolosseumrequital.csv", Sheet.Of(Enumerable.Range(1, 101).Select(place => new VoGdColosseumRequital
        {
            idx = place, Coin = Curve.Round(50000 / Math.Sqrt(place)), Fame = Curve.Round(500 / Math.Sqrt(place)), EJewelryGradeID = place <= 3 ? 3 : place <= 20 ? 2 : 1,
            JewelryCount = place <= 10 ? 3 : 1, ColPoint = Curve.Round(500 / Math.Sqrt(place)),
        })));
        yield return ("efameranking.csv", Sheet.Of(Enumerable.Range(1, 10).Select(place => new VoGdFameRanking
        {
            idx = place, RewardType = [8, 5, 6, 3, 0, 0], RewardId = [0, 0, 0, Boxes.Region(Math.Max(9 - place, 1)), 0, 0],
            RewardNum = [Curve.Round(300.0 / place), Curve.Round(100000.0 / place), Curve.Round(5000.0 / place), 1, 0, 0],
        })));
        yield return ("estatdamage.csv", Sheet.Of(Enumerable.Range(0, 101).Select(ahead => new VoGdStatDamage { idx = ahead + 1, ratio = 1 + 0.005f * ahead })));
        yield return ("erandomtable.csv", Dice());
    }

    static VoGdSpendTable Spend(int bought) => new()
    {
        idx = bought + 1, ForcedTaxGold = 5 + 3 * bought, ForcedTaxIncreaseCoinRate = 100 + 5 * Math.Min(bought, 10), MilitaryCommandGold = 2 + bought / 5,
        ForceAttackPoint = 5 + bought, ForceAttackPointElite = 10 + 10 * bought, ForceAttackPointBoss = 20 + 20 * bought, ResetAddAbilityPrice = Math.Min(5 + 5 * bought, 50),
        AddDevelopBuildingCountCoin = bought < 2 ? 5000 * (int)Math.Pow(10, bought) : 0, AddDevelopBuildingCount = bought < BuildingQueues ? 100 * bought : 0,
        AddDevelopTrainingCountCoin = bought < 3 ? 3000 * (int)Math.Pow(8, bought) : 0, AddDevelopTrainingCount = bought < TrainingQueues ? 50 * bought : -1,
        AddInventoryCountCoin = bought < 5 ? 2000 << bought : 0, AddInventoryCount = bought < 5 ? 0 : 10 * bought,
        AddRecruitHeroPriceCoin = bought < HeroPlaces / 2 ? 2000 << bought : 0, AddRecruitHeroPrice = bought < HeroPlaces ? 20 * bought : 0,
    };

    /// <summary>A title for every second level: fame comes from gifts to the city, quests and victories.</summary>
    static VoGdPlayerTitle Title(int title)
    {
        var level = title == 1 ? 1 : 2 * title + 2;
        var fame = title == 1 ? 0 : Enumerable.Range(1, level).Sum(l => Pace.ExploitADay(l) * Pace.DaysAt(l) * 0.03);
        return new()
        {
            idx = title, Name = $"TITLE_{title:D2}_NAME", Fame = Curve.Round(fame), Pay = Curve.Round(Pace.Tax(level)), HeroCount = title / 2, PartsCityCount = title / 5,
            FarmCount = title < 3 ? 1 : 2, MineCount = title < 5 ? 1 : 2, DailyDownFame = title < 10 ? 0 : Curve.Round(fame * 0.002),
            NormalDamageIncreaseRate = 0.005f * title, SkillDamageIncreaseRate = 0.005f * title, MagicDamageIncreaseRate = 0.005f * title,
            NormalDamageDecreaseRate = 0.003f * title, SkillDamageDecreaseRate = 0.003f * title, MagicDamageDecreaseRate = 0.003f * title,
        };
    }

    static VoGdBattlePassReward Step(int idx, int season, int pass, int step)
    {
        var reward = Reward.Parse(Pass[pass - 1][(step - 1) % 5]);
        return new()
        {
            Idx = idx, SeasonID = season, PassType = pass, RewardStep = step, PassPoint = 100 * step,
            RewardType = [reward.Kind, 0, 0, 0, 0], RewardsID = [reward.Id, 0, 0, 0, 0], RewardCount = [reward.Count * (1 + step / 10), 0, 0, 0, 0],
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
