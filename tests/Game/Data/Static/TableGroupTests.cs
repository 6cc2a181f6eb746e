/*
 * Feeds single table readers a few lines of CSV and checks what their lookups make of them. Files
 * and columns that a test has no use for are often left out, since a missing table counts as empty
 * and the readers tested that way take a missing column as unset. What a lookup gives when it
 * finds nothing differs from one to the next: 0, -1, null, an empty list or the last row. Callers
 * can rely on these answers, so each is checked on its own.
 */
using System.Globalization;

namespace Tamberlow.Game.Tests.Data;

public class TableGroupTests
{
    static TableSource Tables(params (string, string)[] tables) => TableSource.Of(tables);

    [Fact]
    public void A_missing_table_is_empty_and_a_missing_layout_is_an_error()
    {
        var none = Tables();
        Assert.Empty(new DaoGdBuilding(none).GetAllBuildings());
        Assert.Equal(0, new DaoGdWorldConfig(none).GetWorldConfig().GuildCreateCostCoin);
        Assert.Contains("VoTutorial.xml", Assert.Throws<TableException>(() => new DaoGdTutorial(none)).Message, StringComparison.Ordinal);
    }

    [Fact]
    public void A_bad_cell_is_named_by_file_line_and_column()
    {
        var error =
            Assert.Throws<TableException>(() => new DaoGdTrade(Tables(("etrade.csv", "idx,ReceiveTraderCount,SendTraderCount,TraderCount\n1,1,1,1\n2,1,,1"))));
        Assert.Contains("etrade.csv, line 3, column \"SendTraderCount\"", error.Message, StringComparison.Ordinal);
    }

    [Fact]
    public void The_last_row_of_a_table_of_settings_counts_whole()
    {
        var config =
            new DaoGdWorldConfig(Tables(("worldconfig.csv", "idx,MinFoodPrice,FreeDraftCount,WaitingTimeNPCBattle \n1,0.5,3,7\n2,,5,9"))).GetWorldConfig();
        // The empty price in row 2 gives 0 and does not fall back to the 0.5 of row 1. The last
        // header ends in a space, which is part of the name, and its column fills ccccc.
        Assert.Equal((2, 0f, 5, 9), (config.idx, config.MinFoodPrice, config.DailyFreeDraftCount, config.ccccc));
    }

    [Fact]
    public void Building_prices_are_found_by_level_and_column()
    {
        var buildings = new DaoGdBuilding(Tables(
            ("ebuilding.csv", "idx,Name,ProductLevel,SpriteName,FeatureDesc,HelpKey\n1,A,1,,,\n13,B,5,b,,"),
            ("ebuildingdevelopcoin.csv", "idx,Level,EBuildingDevelopCoin1,EBuildingDevelopCoin25\n1,2,100,900"),
            ("ebuildingdeveloptime.csv", "idx,Level,EBuildingDevelopTime1\n1,2,60\n2,2,70")));
        Assert.Equal(100, buildings.GetBuildingUpgradeCoin(1, 2));
        Assert.Equal(900, buildings.GetBuildingUpgradeCoin(25, 2));
        // Building 26 has no column and level 3 no row; both give a price of 0, not an error.
        Assert.Equal((0, 0, 0), (buildings.GetBuildingUpgradeCoin(0, 2), buildings.GetBuildingUpgradeCoin(26, 2), buildings.GetBuildingUpgradeCoin(1, 3)));
        // Here the level comes first and the building second, the other way round than for the
        // price. Two rows have level 2 and the first wins with 60; a time that is not found is -1,
        // so it cannot be taken for a wait of 0.
        Assert.Equal((60, -1, -1), (buildings.GetBuildingDevTime(2, 1), buildings.GetBuildingDevTime(3, 1), buildings.GetBuildingDevTime(2, 26)));
        // A building is offered from its ProductLevel on: A needs 1, B needs 5.
        Assert.Single(buildings.GetCreateBuildingData(4));
        Assert.Equal(2, buildings.GetCreateBuildingData(5).Count);
    }

    [Fact]
    public void A_line_up_reads_its_nine_places_and_is_copied_whole()
    {
        var info = new DaoGdBattleInfo(Tables(("ebattlenpc.csv", "idx,Name,NPCLevel,EHeroID1,AddBrave1,EHeroID2\n7,N,3,396,4,398")));
        var row = info.GetBattleNpc(7)!;
        // The table has columns for two heroes only, and the other places are still there with
        // hero 0.
        Assert.Equal([396, 398, 0, 0, 0, 0, 0, 0, 0], row.ListBattleNPCInfo.Select(slot => slot.EHeroID));
        Assert.Equal(4, row.ListBattleNPCInfo[0].AddBrave);
        Assert.Equal(0, row.GetTotalHp());

        var copy = row.Clon();
        copy.ListBattleNPCInfo[0].CurSolderCount = 100;
        copy.ListBattleNPCInfo[2].CurSolderCount = 250;
        // Slots without a hero count too: 100 and 250 make 350.
        Assert.Equal(350, copy.GetTotalHp());
        copy.ListBattleNPCInfo[2].CurSolderCount = 0;
        // The total is kept once it has been reckoned, so emptying a slot afterwards does not
        // lower it.
        Assert.Equal(350, copy.GetTotalHp());
        // The slots themselves are copied, so soldiers put into the copy do not show up in the
        // row.
        Assert.Equal(0, row.ListBattleNPCInfo[0].CurSolderCount);
        Assert.All(VoGdBattleNPC.CreateDummy().ListBattleNPCInfo, slot => Assert.Equal((0, 1), (slot.EHeroID, slot.NPCLevel)));
    }

    [Fact]
    public void Stage_armies_and_bosses_share_a_clear_record()
    {
        var info = new DaoGdBattleInfo(Tables(
            ("ebattlearmy.csv", "idx,EBattleCityID,ClearInfoIndex,FrontEBattleArmyID,FrontEBattleArmyIDUpto\n31,4,1,0,\n33,4,2,12,\n32,4,3,12,14"),
            ("ebattleboss.csv", "idx,EBattleCityID,ClearInfoIndex\n7,4,9"),
            ("ebossarmy.csv", "idx,ArmyCount,EBattleArmyID1,EBattleArmyID2,EBattleArmyID3\n7,4,101,0,103\n8,0,101,,"),
            ("ebattlecity.csv", "idx,BackBattleCityID\n1,0\n2,1\n3,2\n4,2")));
        // An army is found by its city and clear index. A boss shares these numbers and comes back
        // as its negative idx, here -7, and an index that neither has gives 0.
        Assert.Equal((33, -7, 0), (info.GetEBattleArmyID(4, 2), info.GetEBattleArmyID(4, 9), info.GetEBattleArmyID(4, 5)));
        // The last army is the one with the largest idx, not the last row, which is 32, nor the
        // highest clear index, which is 32 as well.
        Assert.Equal(33, info.GetLastArmyData(4)?.idx);
        // An empty upper end takes the value of FrontEBattleArmyID, so the range 12 to 12 holds
        // one army.
        Assert.Equal((12, 14), (info.GetArmyData(33)!.FrontEBattleArmyIDUpto, info.GetArmyData(32)!.FrontEBattleArmyIDUpto));
        // ArmyCount sets the length of the list. The first 0 ends the armies, so 103 is dropped
        // and the rest is filled with 0.
        Assert.Equal([101, 0, 0, 0], info.GetBossArmy(7)!.GetBattleArmyID());
        Assert.Empty(info.GetBossArmy(8)!.GetBattleArmyID());
        Assert.Equal([2], info.GetBackBattleCity(4).Select(c => c.idx));
        // The same column read the other way: cities 3 and 4 both name 2 as the one behind them.
        Assert.Equal([3, 4], info.GetNextBattleCities(2).Select(c => c.idx));
        Assert.Empty(info.GetBackBattleCity(18));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(4, 1)]
    [InlineData(19, 3)]
    [InlineData(30, 5)]
    public void Levels_open_the_slots_of_a_line_up(int level, int slots)
    {
        var formations = new DaoGdBattleFormation(Tables(("ebattleformationpreset.csv",
            "idx,CoinUnlock,PointUnlock,OpenSlotLevel1,OpenSlotLevel2,OpenSlotLevel3,OpenSlotLevel4,OpenSlotLevel5\n1,0,0,1,5,10,20,30")));
        var preset = formations.GetBattlePresetData(1)!;
        // A slot is open once the level reaches its number: 19 has passed 1, 5 and 10 but not 20,
        // which makes three.
        Assert.Equal(slots, preset.GetSlots(level));
        // A slot past the fifth gets the level of the last one, and slot 0 gives -1.
        Assert.Equal((30, 5, -1), (preset.GetUnlockLevel(7), preset.GetUnlockLevel(2), preset.GetUnlockLevel(0)));
    }

    [Fact]
    public void Prices_grow_with_each_purchase_up_to_the_last_row()
    {
        var spend = new DaoGdSpendTable(Tables(
            ("espendtable.csv", "idx,AddDevelopTrainingCount\n1,10\n2,20\n3,-1\n4,40"),
            ("eascensioncost.csv", "idx,Grade,Level\n1,1,0\n2,2,0\n3,3,0\n4,1,1\n5,2,1\n6,3,1")));
        // The number is that of purchases already made, so 0 reads the first row and 3 the fourth.
        // Any more stay at the last row.
        Assert.Equal([1, 3, 4, 4], new[] { 0, 2, 3, 25 }.Select(n => spend.GetSpendData(n)!.idx));
        // The first -1 ends the count, so the 40 behind it does not add a third.
        Assert.Equal(2, spend.GetMaxTrainingCount());
        Assert.Equal(5, spend.GetAscensionSpendData(2, 1)?.idx);
        // Unlike the purchases above, a level without a row is not brought down to the last one.
        Assert.Null(spend.GetAscensionSpendData(3, 9));
    }

    /// <summary>
    /// TotalExp is where a level ends: 99 is still level 1 and 100 is level 2. Less than nothing
    /// stays at 1, and 300 stays at 2, the last level in the table.
    /// </summary>
    [Theory]
    [InlineData(-5, 1)]
    [InlineData(99, 1)]
    [InlineData(100, 2)]
    [InlineData(300, 2)]
    public void Experience_makes_levels(int exp, int level) =>
        Assert.Equal(level, new DaoGdHeroExp(Tables(("eheroexp.csv", "idx,Level,Exp,TotalExp\n1,1,100,100\n2,2,200,300"))).GetLevel(exp));

    [Theory]
    [InlineData("12,0.05,0", 12)]
    [InlineData("0,0.1,0.3", 0.1f)]
    [InlineData("-5,0,0", -1)]
    public void A_research_gives_the_first_effect_that_is_set(string cells, float value)
    {
        // The first of the three cells goes to GuildMemberCount, the other two to DefaultResist
        // and DamageDecreaseRate. BuildingDestroyRate is 0.2 throughout and must not be given as
        // the value.
        var head =
            "idx,BuildingLevel,BuildingLevelPN,GuildMemberCount,NormalAttack,NormalDefence,SkillAttack,SkillDefence,MagicAttack,MagicDefence,EResearchTypeID,MaxLevel";
        var research = new DaoGdResearch(Tables(
            ("eresearch.csv",
                $"{head},BuildingDestroyRate,SoldierCountX,{"DefaultResist,DamageDecreaseRate"}\n1,1,0,{cells.Split(',')[0]},0,0,0,0,0,0,1,5,0.2,0,{cells[(cells.IndexOf(',') + 1)..]}"),
            ("eresearchdevelopexploit.csv",
                $"idx,Level,{string.Join(',', Enumerable.Range(1, 22).Select(n => $"Research{n}"))}\n1,3,{string.Join(',', Enumerable.Range(1, 22))}")));
        // Only a number above 0 counts as set, so -5 is passed over and the answer is -1 when
        // nothing is left.
        Assert.Equal(value, research.GetResearchData(1)!.GetValue());
        // The prices run from 1 to 22 like their columns, so a lookup that is one column off shows
        // at once.
        Assert.Equal((22, 0, 0), (research.GetResearchDevExp(3, 22), research.GetResearchDevExp(3, 23), research.GetResearchDevExp(4, 1)));
    }

    [Fact]
    public void A_dealers_range_names_the_first_and_last_grade()
    {
        var head = "idx,Name,EDealerTypeID,DealerLevel,NeedCoin," + string.Join(',', Enumerable.Range(1, 8).Select(n => $"EItemID{n},ItemRate{n}"));
        var dealers = new DaoGdDispatchDealer(Tables(("edispatchdealer.csv",
            $"{head}\n1,DEALER_0001_NAME,1,1,5,0,0,1012,1,0,0,2034,1,0,0,0,0,3066,1,0,0\n2,_NAME,1,2,5,0,0,1012,1,0,0,2034,1,0,0,0,0,3066,0,0,0")));
        Assert.Equal(["C", "SS"], dealers.GetDispatchData(1)!.GetItemRange());
        // Two numbers ask for dealer type and level, one number for the idx. Item 3066 has a rate
        // of 0 in this row, so the range ends at the grade before it.
        Assert.Equal(["C", "A"], dealers.GetDispatchData(1, 2)!.GetItemRange());
        // The name is what stands before _NAME, which leaves nothing for the second dealer.
        Assert.Equal(("DEALER_0001", ""), (dealers.GetDispatchData(1)!.Name, dealers.GetDispatchData(2)!.Name));
    }

    [Fact]
    public void A_guild_research_rises_as_far_as_its_prices_go()
    {
        var guild = new DaoGdGuild(Tables(
            ("eguildresearch.csv", "idx\n1\n2\n3"),
            ("eguildresearchdevelopcoin.csv", "idx,Level,Research1,Research2,Research3\n1,1,1,100,5\n2,2,1,250,5\n3,3,1,0,5\n4,4,1,400,5")));
        // A price of 0 ends the levels: research 2 costs 100 and 250 and then 0, so it stops at 2,
        // and the 400 behind that is not reached.
        Assert.Equal([0, 4, 2, 0], new[] { 0, 1, 2, 3 }.Select(guild.GetMaxTechLevel));
    }

    [Fact]
    public void Main_quests_claim_their_quests()
    {
        var quests =
            new DaoGdQuest(Tables(("equest.csv", "idx,EQuestTypeID\n5,2\n6,2"), ("mainquest.csv", "id,targetEQuestIdx,preReqIds\n1,5,\n2,99,1\n3,6,x")));
        // Both quests start with type 2, and being the target of a main quest sets it to 0. Target
        // 99 has no quest, and loading goes on without it.
        Assert.Equal((0, 0), (quests.GetEQuest(5)!.GetEQuestTypeID(), quests.GetEQuest(6)!.GetEQuestTypeID()));
        // Nothing and a text that is not a number both become -1.
        Assert.Equal([-1, 1, -1], quests.GetMainQuests().SelectMany(q => q.preReqIndices));
    }

    /// <summary>
    /// Limit 1 ends with the day, 2 on the next Sunday and 3 on the first of the next month; 4
    /// gives the empty date. 2026-08-02 is a Sunday itself and leads to the one after. Only dates
    /// are compared, so the hour of the answer is not checked.
    /// </summary>
    [Theory]
    [InlineData(1, "2026-12-31", "2027-01-01")]
    [InlineData(2, "2026-07-29", "2026-08-02")]
    [InlineData(2, "2026-08-02", "2026-08-09")]
    [InlineData(3, "2026-12-05", "2027-01-01")]
    [InlineData(4, "2026-12-05", "0001-01-01")]
    public void Sold_out_products_come_back(int limit, string today, string next) =>
        Assert.Equal(next, $"{VoGdPurchasableItem.NextPurchase(limit, DateTime.Parse(today, CultureInfo.InvariantCulture).AddHours(13)):yyyy-MM-dd}");

    [Fact]
    public void A_wrapped_position_reads_the_random_table_from_its_start()
    {
        var dice = new DaoRandomTable(Tables(("erandomtable.csv", "idx,Number\n1,2500\n2,7\n3,9999")));
        // The position is taken modulo the number of rows: 3 comes back to the first, and 400
        // leaves 1, which is the second.
        Assert.Equal((9999, 2500, 7), (dice.GetRandomIntVal(2), dice.GetRandomIntVal(3), dice.GetRandomIntVal(400)));
        // Numbers are ten-thousandths, so 2500 is 0.25.
        Assert.Equal(0.25f, dice.GetRandom(0));
        Assert.Throws<TableException>(() => new DaoRandomTable(Tables(("erandomtable.csv", "idx,Number\n1,"))));
    }
}
