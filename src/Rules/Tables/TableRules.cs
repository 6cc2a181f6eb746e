/*
 * Checks the loaded tables against what the game's code relies on, such as fixed row numbers,
 * ranges, two-way links and chains of rows. Each group of rules yields pairs: whether the rule
 * holds, and the message to give if it does not. Broken runs the groups one after another and
 * returns only the messages of broken rules. The rules do not depend on each other, so one fault
 * in a table can bring several messages. Lookups that may find nothing are mostly written so that
 * a missing row makes the rule fail.
 */
namespace Tamberlow.Data;

/// <summary>What the game takes for granted about the tables, beyond single cells.</summary>
static partial class TableRules
{
    /// <summary>
    /// Gives one message for each rule that does not hold; an empty result means that the tables
    /// passed.
    /// </summary>
    public static IEnumerable<string> Broken(GameDataManager game)
    {
        // The spreads run each group to its end here, so the tables are read during the call to
        // Broken, and an exception from a rule leaves from that call. The order of the groups is
        // the order of the messages.
        IEnumerable<(bool Holds, string Otherwise)> rules =
        [
            .. Kinds(game), .. Numbers(game), .. Colonies(game), .. Isles(game), .. Pages(game), .. Armies(game), .. Chains(game),
            .. Differences(game), .. Agreements(game),
        ];
        // Only this filter waits for the caller; going through the result twice does not check the
        // tables again.
        return rules.Where(rule => !rule.Holds).Select(rule => rule.Otherwise);
    }

    /// <summary>Rows that the rules know by their numbers.</summary>
    static IEnumerable<(bool Holds, string Otherwise)> Kinds(GameDataManager game)
    {
        // The number of NONE serves as the count of rows that must be there; further rows may
        // follow.
        yield return (game._levelLimit.GetFeatureLevels().Count >= (int)FeatureLevelLimit.NONE,
            "efeatureLimit.csv: the first rows must be the features of Enums.FeatureLevelLimit, in order");
        // Sorting makes the order of rows irrelevant, while a gap, a fourth row or a double still
        // fails: 1, 2, 2, 3 is not 1, 2, 3.
        yield return (game._vip.GetAllVIPData().Select(v => v.PassType).Order().SequenceEqual([1, 2, 3]),
            "evip.csv: there must be one row each for pass types 1, 2 and 3");
        yield return (Enumerable.Range(1, 4).All(season => game.GetSessionData(season) != null), "eseason.csv: the seasons are 1 to 4");
        yield return (game.GetPlayerConfig() != null, "playerconfig.csv: a new player needs a row");
        yield return (game.GetBattleConfig() != null, "battleconfig.csv: battles need a row");
        // The sorted ids must be exactly 1 to Kinds, without gaps, doubles or extras. The message
        // writes the upper end out, so it has to be changed along with the constant; the same goes
        // for the researches below.
        yield return (game.GetAllBuildings().Select(b => b.Idx).Order().SequenceEqual(Enumerable.Range(1, DaoGdBuilding.Kinds)),
            "ebuilding.csv: the buildings are 1 to 25");
        yield return (game.GetResearchData().Select(r => r.idx).Order().SequenceEqual(Enumerable.Range(1, DaoGdResearch.Kinds)),
            "eresearch.csv: the researches are 1 to 22");
        yield return (game.GetSolderData().All(s => s.idx <= 999), "esoldier.csv: ids end at 999");
        yield return (game._item.GetItemGradeData(6) != null, "eitemgrade.csv: there are seven grades, lowest first");
        // The kinds come from the enum itself, so a new member of ChatType needs a row at once,
        // unless it is excepted here like System and AllCombined.
        yield return (Enum.GetValues<ChatType>().Where(kind => kind is not (ChatType.System or ChatType.AllCombined))
            .All(kind => game.GetTimeLimit((int)kind) is not null),
            "cChatTimeLimit.csv: a kind of message that players send has no limit");
        // This list is kept by hand: when a rule starts to write a letter of another kind, its
        // number must be added for the check to cover it.
        yield return (new[]
        {
            1, 2, 4, 5, 6, 7, 8, 9, 10, 11, 17, 18, 19, 20, 21, 22, 44, 47, 67, 68, 100, 101, 200, 201,
        }.All(kind => game.GetMailEventType(kind) is not null), "emaileventtype.csv: a kind of letter that the rules write is missing; it would never be seen");
    }

    /// <summary>Limits that single numbers keep.</summary>
    static IEnumerable<(bool Holds, string Otherwise)> Numbers(GameDataManager game)
    {
        // The count is tested first because All is true for an empty table. Both 0 and 9999 are
        // allowed.
        yield return (game._rndTable.Count > 0 && Enumerable.Range(0, game._rndTable.Count).All(i => game.GetRandomIntVal(i) is >= 0 and <= 9999),
            "erandomtable.csv: numbers run from 0 to 9999");
        yield return (game.GetStatDamageRatio(0) > 0 && game.GetStatDamageRatio(int.MaxValue) > 0, "estatdamage.csv: ratios are above 0");
        // Asks for the numbers 1 to 100 and passes over those without a row. Equal counts hold.
        yield return (Enumerable.Range(1, 100).Select(game.GetTrade).All(post => post is null || post.TraderCount <= post.SendTraderCount),
            "etrade.csv: a trade takes no more caravans than a day has");
        // Without a config the left side is null, which is not 20, so this rule then fails too.
        yield return (game.GetPlayerConfig()?.OfferingPrice == 20, "playerconfig.csv: OfferingPrice is not the 20 gold that stand on the wheel");
        // Pass type 1 is exempt. For the others both bonuses are factors, so 0.1 written for a
        // tenth more is caught here.
        yield return (game._vip.GetAllVIPData().All(pass => pass.PassType == 1 || pass is { PvpRaidCoinBonus: >= 1, PvpRaidFoodBonus: >= 1 }),
            "evip.csv: the spoils of a pass are counted from 1: 1.1 is a tenth more");
        // Goes by the order of the list. An empty one gives null, which is not 0, and is reported.
        yield return (game.ArenaRequitalType().FirstOrDefault()?.NeedPoint == 0, "ecolosseumrequitaltype.csv: the first prize is free");
        yield return (game.GetMedalShopItem().All(item => item.EItemTypeID is >= 1 and <= 3), "emedalshopitem.csv: medals buy items, equipment and boxes");
        yield return (game.GetColonyItemAll().All(item => item.EColonyItemTypeID is >= 1 and <= 7), "ecolonyitem.csv: the kinds of goods are 1 to 7");
    }

    static IEnumerable<(bool Holds, string Otherwise)> Colonies(GameDataManager game)
    {
        // Asks for one number more than there may be, so that a colony 14 shows up. Colony 1 lies
        // at index 0.
        VoGdColonyCity?[] colonies = [.. Enumerable.Range(1, 14).Select(game.GetColonyCity)];
        // With the last of the 14 places empty, 13 filled ones can only be 1 to 13.
        yield return (colonies[^1] is null && colonies.Count(colony => colony is not null) == 13, "ecolonycity.csv: the colonies are 1 to 13");
        foreach (var colony in colonies.OfType<VoGdColonyCity>())
        {
            // Colony 5 needs a type with IsPlunder 1, colony 8 one with 0. A type that does not
            // exist gives null, which equals neither, and is reported.
            yield return (game.GetColonyCityType(colony.EColonyTypeID)?.IsPlunder == (colony.idx is >= 4 and <= 7 ? 1 : 0),
                $"ecolonycity.csv: colony {colony.idx} is plundered or not by its type; only 4 to 7 can be");
            // If colony 3 names 5, then 5 must name 3. The message goes to the colony whose way is
            // one-sided, and a neighbour that does not exist counts as such.
            yield return (colony.Neighbours.All(other => game.GetColonyCity(other)?.Neighbours.Contains(colony.idx) == true),
                $"ecolonycity.csv: a way from colony {colony.idx} does not lead back");
        }
    }

    static IEnumerable<(bool Holds, string Otherwise)> Isles(GameDataManager game)
    {
        var isles = game.GetSummerEventCity();
        // Index counts from 0, so the row at index 0 must have idx 1. The comparison with 3 binds
        // first: IsCapital must be true for the first three rows and false for the rest. A
        // capital's DefaultValue must be its own idx. This is one rule for the whole table, so its
        // message names no row.
        yield return (isles.Index().All(isle => isle.Item.idx == isle.Index + 1 && isle.Item.IsCapital == isle.Index < 3
            && (!isle.Item.IsCapital || isle.Item.DefaultValue == isle.Item.idx)),
            "esummereventcity.csv: the isles are counted from 1, and the first three are the nations' capitals");
        foreach (var isle in isles)
            yield return (isle.Neighbours.All(other => game.GetSummerEventCity(other)?.Neighbours.Contains(isle.idx) == true),
                $"esummereventcity.csv: a lane from isle {isle.idx} does not lead back");
    }

    /// <summary>What leads to a page finds it open.</summary>
    static IEnumerable<(bool Holds, string Otherwise)> Pages(GameDataManager game)
    {
        // A tab with an empty Help names no page and passes.
        foreach (var tab in game.GetBuildingUiList().SelectMany(building => building.tabInfo))
            yield return (tab.Help.Length == 0 || game.Help(tab.Help) != null,
                $"VoUiBuilding2.xml: tab {tab.Name} names help page {tab.Help}, which does not exist");
        foreach (var feature in game._levelLimit.GetFeatureLevels())
        {
            // BuildingID 0 means that the news leads to no building. Otherwise the building must
            // be available by the feature's level and have a tab named like the feature: a feature
            // of level 12 in a building of level 15 is reported, and so is a building that is
            // missing, since a comparison with null is false.
            yield return (feature.BuildingID == 0 || game.GetBuilding(feature.BuildingID)?.ProductLevel <= feature.Level
                && game.GetIdxToBuildingData(feature.BuildingID)?.tabInfo.Exists(tab => tab.Name == feature.FeatureID) == true,
                $"efeatureLimit.csv: the news of {feature.FeatureName} leads to building {feature.BuildingID}, which has no tab {feature.FeatureID} at level {feature.Level}");
            // Works like the rule above: 0 leads nowhere, and a missing page fails.
            yield return (feature.LargePopupID == 0 || game.GetLargePopConfigData(feature.LargePopupID)?.Level <= feature.Level,
                $"efeatureLimit.csv: the news of {feature.FeatureName} leads to page {feature.LargePopupID}, which is still closed at level {feature.Level}");
        }
    }

    static IEnumerable<(bool Holds, string Otherwise)> Armies(GameDataManager game)
    {
        // Here the table is held against code: BattleBonus decides which research a formation
        // uses, and the row has to name the same one.
        foreach (var formation in game.GetBattleFormationData())
            yield return (formation.EResearchID == BattleBonus.ResearchOf(formation.idx),
                $"ebattleformation.csv: battles read research {BattleBonus.ResearchOf(formation.idx)} for formation {formation.idx}");
        foreach (var army in game.GetBattleArmyList())
        {
            // Equal ends are a range of one army and hold.
            yield return (army.FrontEBattleArmyIDUpto >= army.FrontEBattleArmyID,
                $"ebattlearmy.csv: army {army.idx} stands behind a range of armies that ends before it begins");
            // Looks the army up by city and place and expects to get the same army back. Of two
            // armies that share a place in one city, the lookup can return only one, so the other
            // is reported.
            yield return (game.GetEBattleArmyID(army.EBattleCityID, army.ClearInfoIndex) == army.idx && army.ClearInfoIndex is >= 1 and <= 53,
                $"ebattlearmy.csv: army {army.idx} needs a place from 1 to 53 of its own in the city's clear record");
        }
    }

    /// <summary>What goes on from one row to the next.</summary>
    static IEnumerable<(bool Holds, string Otherwise)> Chains(GameDataManager game)
    {
        // A gem whose next level has no grade is the last of its chain and needs no successor.
        // Otherwise the next id must continue it: if gem 14 has level 4 and grade 5 exists, gem 15
        // must have level 5 and the same stat.
        foreach (var (id, gem) in game._item.GetJewelryList())
            yield return (game.GetJewelGrade(gem.Level + 1) == null
                || game.GetJewelry(id + 1) is { } next && next.Level == gem.Level + 1 && next.EItemStatTypeID == gem.EItemStatTypeID,
                $"ejewelry.csv: gem {id + 1} must be gem {id}, one level up");
        // A negative entry stands for no condition; 0 is looked up like other numbers. Only the
        // existence of the earlier quest is tested.
        foreach (var quest in game._quest.GetMainQuests())
            yield return (quest.preReqIndices.All(before => before < 0 || game.GetMainQuest(before) != null),
                $"mainquest.csv: main quest {quest.idx} waits for one that does not exist");
    }
}
