/*
 * Finds places where rows or levels that should differ do not. Upgrades compares each building's
 * numbers at neighbouring levels, Pieces compares equipment of one name in order of grade, and
 * Likenesses hands rows to Unlike, which groups them by what a player would see. Differences joins
 * the three and adds a rule for levels that open nothing. The results are pairs of a verdict and a
 * message, which Broken filters.
 */
namespace Tamberlow.Data;

// What must not be the same: a level and the next, a row and another.
static partial class TableRules
{
    /// <summary>Until the first of these levels each opens a building, a feature or a research, and until the second every third one does.</summary>
    const int EachOpens = 25, ThirdOpens = 40;

    /// <summary>
    /// Range(2, 39) runs over levels 2 to 40. Up to 25 a level must open something itself; from 26
    /// on, an opening at one of the two levels before is enough. If 28 opens something, 29 and 30
    /// hold as well, but 31 is reported unless it opens something of its own.
    /// </summary>
    static IEnumerable<(bool Holds, string Otherwise)> Differences(GameDataManager game) =>
        Upgrades(game).Concat(Likenesses(game)).Concat(Pieces(game)).Concat(Enumerable.Range(2, ThirdOpens - 1).Select(level => (
            Opens(game, level) || (level > EachOpens && (Opens(game, level - 1) || Opens(game, level - 2))), $"level {level} opens nothing")));

    /// <summary>
    /// A building or a research counts only at the very level it names, not at later ones;
    /// otherwise one early building would satisfy the rule for all levels after it.
    /// </summary>
    static bool Opens(GameDataManager game, int level) =>
        game.GetAllBuildings().Exists(building => building.ProductLevel == level) || game.GetUnlockedFeaturesList(level).Count > 0
        || game.GetResearchData().Exists(research => research.BuildingLevel == level);

    /// <summary>The numbers that a player sees grow with each building.</summary>
    static IEnumerable<(bool, string)> Upgrades(GameDataManager game)
    {
        // Both settings are fetched once and captured by the functions below, which run again for
        // each level.
        var tax = game.GetTaxTableData();
        // Where a rate is multiplied by the level, the number grows exactly when the rate is above
        // 0, so those entries really test the rate. The Lab's number is a sum over the researches:
        // one whose BuildingLevel is still ahead adds 0, and one at its MaxLevel adds no more, so
        // some research must gain at each level.
        var world = game.GetWorldConfig();
        (BuildingIdx Building, string File, Func<int, float> Value)[] numbers =
        [
            (BuildingIdx.Bank, "esavelimit.csv", level => game.GetSaveLimitData(level)!.MaxCoin),
            (BuildingIdx.Storehouse, "esavelimit.csv", level => game.GetSaveLimitData(level)!.MaxFood),
            (BuildingIdx.Barracks, "esavelimit.csv", level => game.GetSaveLimitData(level)!.MaxSoldierCount),
            (BuildingIdx.Barracks, "esavelimit.csv", level => game.GetSaveLimitData(level)!.FreeSoliderCount),
            (BuildingIdx.TrainingSchool1, "etrainingexp.csv", level => game.GetTrainingExp(level)!.DefaultExp / 60), // heroes learn by the minute
            (BuildingIdx.TrainingSchool2, "etrainingexp.csv", level => game.GetTrainingExp(level)!.DefaultExp2 / 60),
            (BuildingIdx.TrainingSchool3, "etrainingexp.csv", level => game.GetTrainingExp(level)!.DefaultExp3 / 60),
            (BuildingIdx.Market, "emarket.csv", level => game.GetMaxTradeValue(level)),
            (BuildingIdx.Lab, "eresearch.csv", level =>
                game.GetResearchData().Sum(research => research.BuildingLevel > level ? 0 : Math.Min(level / research.BuildingLevelPN, research.MaxLevel))),
            (BuildingIdx.House1, "taxconfig.csv", level => tax.LevelProductValue * level),
            (BuildingIdx.Temple, "taxconfig.csv", level => tax.TempleLevelEffect * level),
            (BuildingIdx.Opera, "taxconfig.csv", level => tax.TheaterReceiveJewelryRate1 * level),
            (BuildingIdx.Trading, "worldconfig.csv", level => world.TraderDefaultProfit * level),
        ];
        // The save limits decide how far all the numbers are compared: with rows 1 to 30, level
        // runs from 1 to 29 and the last comparison is 30 against 29. The other tables must
        // therefore have a row for each of these levels. The numbers must truly grow; equal ones
        // are reported. The range ends one below int.MaxValue, so level + 1 cannot overflow.
        return from number in numbers
            from level in Enumerable.Range(1, int.MaxValue - 1).TakeWhile(level => game.GetSaveLimitData(level + 1) != null)
            select (number.Value(level + 1) > number.Value(level), $"{number.File}: {number.Building} gives nothing more at level {level + 1}");
    }

    /// <summary>A finer piece of the same make is worth more.</summary>
    static IEnumerable<(bool, string)> Pieces(GameDataManager game) =>
        from make in game._item.GetPartItemData().GroupBy(piece => piece.Name)
        from pair in make.OrderBy(piece => piece.EGradeID).Zip(make.OrderBy(piece => piece.EGradeID).Skip(1))
        select (pair.Second.MainInitialStat > pair.First.MainInitialStat, $"epartsitem.csv: piece {pair.Second.idx} is no better than {pair.First.idx}");

    /// <summary>Rows that a player could not tell apart.</summary>
    static IEnumerable<(bool, string)> Likenesses(GameDataManager game) =>
    [
        .. Unlike("eplayertitle.csv", game.GetPlayerTitleData(), title => title.idx,
            title => (title.HeroCount, title.PartsCityCount, title.FarmCount, title.MineCount)),
        .. Unlike("enormalitem.csv, eboxitem.csv", game._item.GetGoodsAndBoxes(), thing => thing.idx, thing => thing.ImageName),
        .. Unlike("eguildresearch.csv", game.GetGuildTechList(), research => research.idx, research => research.Name),
        .. Unlike("eseasonpassreward.csv", game._battlePassReward.GetRewardsList().GroupBy(step => (step.SeasonID, step.PassType)), pass => pass.First().Idx,
            pass => string.Join(' ', pass.Select(step => $"{step.RewardType[0]}:{step.RewardsID[0]}:{step.RewardCount[0]}"))),
        .. Unlike("ecolonyranking.csv", Enumerable.Range(1, int.MaxValue - 1).Select(game.GetColonyRankRequital).TakeWhile(place => place != null),
            place => place!.idx, place => (place!.MedalCount, place.EExplosiveID, place.ExplosiveCount, place.EItemID, place.ItemCount)),
        .. Unlike("eskill.csv", game.GetHeroData().Where(hero => hero.Weight > 0).Select(hero => game.GetSkillData(hero.ESkillID)!), skill => skill.idx,
            skill => (Whom: (skill.EnemyTargetID, skill.EnemyAreaID, skill.ArmyTargetID, skill.ArmyAreaID),
                Effects: (skill.EnemyAddEffectID, skill.ArmyAddEffectID, skill.NextSkillID),
                Spirit: (skill.EnemySpiritDownID, skill.ArmySpiritUpID), skill.ArmySoldierCountUpID, skill.GetDamage())),
        .. game.GetBattleCity().SelectMany(city =>
            Unlike("ebattlenpc.csv", game.GetArmyDatas(city.idx).Select(army => game.GetBattleNpcReadonly(army.idx)!), army => army.idx,
                army => string.Join(' ', army.ListBattleNPCInfo.Select(unit => unit.ESoldierID)))),
    ];

    /// <summary>
    /// Gives one result for each distinct look, not for each row: if 3, 7 and 9 look the same, a
    /// single message names all three. Looks are compared with default equality, so they must be
    /// tuples or strings; an array would equal only itself, which is why callers join lists into
    /// text. Rows are not made distinct first, so a skill shared by two heroes of the list is
    /// reported with its id twice.
    /// </summary>
    static IEnumerable<(bool, string)> Unlike<T, TLook>(string file, IEnumerable<T> rows, Func<T, int> id, Func<T, TLook> look) =>
        rows.GroupBy(look).Select(same => (same.Count() == 1, $"{file}: rows {string.Join(", ", same.Select(id))} are alike"));
}
