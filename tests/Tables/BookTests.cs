/*
 * Holds the shipped tables to the rules of the game and shows that TableCheck notices when they
 * are broken. The tests of the shipped state read content/Data through Book.Open and look at typed
 * rows. The tests of faults take the texts from Book.Write, spoil one or more of them by file
 * name, and hand the dictionary's lookup to TableCheck.Run in place of the folder. SheetTests and
 * CurveTests work on values of their own and need no content.
 */
using System.Runtime.CompilerServices;

namespace Tamberlow.Sheets.Tests;

public class BookTests
{
    /// <summary>
    /// The compiler fills in the path of the calling source file, so the folder is found from there
    /// and not from the working directory. A caller must therefore lie two folders below the root,
    /// as tests/Tables does.
    /// </summary>
    internal static string Content([CallerFilePath] string here = "") => Path.Combine(Path.GetDirectoryName(here)!, "../../content/Data");

    [Fact]
    public void The_tables_that_ship_have_no_fault()
    {
        var (faults, names) = TableCheck.Run(Book.Open(Content()));
        Assert.Empty(faults);
        // An empty list of faults would also come from a run that looked at nothing; a known name
        // shows that cells were visited.
        Assert.Contains(names, cell => cell is { File: "ehero.csv", Name: "HERO_0396_NAME" });
    }

    [Fact]
    public void The_same_plans_make_the_same_tables() => Assert.Equal(Book.Write(Content()), Book.Write(Content()));

    /// <summary>Each chapter may be begun with the level that those before it have brought, or with the next two.</summary>
    [Fact]
    public void The_story_goes_on_at_every_level()
    {
        const int CityLevel = 2;
        var level = 1;
        var tables = Book.Open(Content());
        var quests = tables.Rows<VoGdQuest>("equest.csv").ToDictionary(quest => quest.idx);
        foreach (var chapter in tables.Rows<VoGdMainQuest>("mainquest.csv").Select(link => quests[link.targetQuestIdx]))
        {
            Assert.True(chapter.Level <= level + 2, $"From level {level} to {chapter.Level} there is no story: quest {chapter.idx}");
            // A chapter about the city's level counts with its target if that is at most two above
            // its own level. At level 5 a target of 7 brings 7, so the next chapter may ask for 9;
            // a target of 8 brings just 5. Max keeps an easier chapter from lowering what was
            // reached.
            level = Math.Max(level, chapter.EQuestGroupID == CityLevel && chapter.TargetCount <= chapter.Level + 2 ? chapter.TargetCount : chapter.Level);
        }
    }

    [Fact]
    public void Whoever_leads_an_army_leads_no_other_in_the_next_two_cities()
    {
        var captains = Book.Open(Content()).Rows<VoGdBattleArmy>("ebattlearmy.csv").Where(army => army.EBattleArmyTypeID < VoGdBattleArmy.Lord)
            .ToLookup(army => army.EBattleCityID, army => army.ImageName);
        // City 4 is compared with 5 and 6, and a name twice within one city fails too. Behind the
        // last city the lookup gives empty groups, so the range may run over the end.
        Assert.All(Enumerable.Range(1, Stages.Cities), city => Assert.Distinct(Enumerable.Range(city, 3).SelectMany(next => captains[next])));
    }

    /// <summary>Coin is worth most to small cities, and everything else to great ones.</summary>
    [Fact]
    public void Neither_answer_at_the_tax_door_is_always_the_better_one()
    {
        foreach (var visit in Book.Open(Content()).Rows<VoGdTaxEvent>("etaxevent.csv"))
            Assert.All([20, 30], level => Assert.True(Door.Worth(visit.GetOutcomes(0), level) / Door.Worth(visit.GetOutcomes(1), level) is > 0.6 and < 1.6,
                $"{visit.Tax_Name} at level {level}: {Door.Worth(visit.GetOutcomes(0), level):0.0} or {Door.Worth(visit.GetOutcomes(1), level):0.0}"));
    }

    [Fact]
    public void A_fault_is_told_with_file_line_and_column()
    {
        var texts = Book.Write(Content());
        texts["esuspension.csv"] = "idx,Name,Hour,NeedPoints\n0,A,8,20";
        texts["eloginbonus.csv"] = "idx,type,reward_type,reward_id,reward_num\n1,1,3,9999,1,000";
        texts["etrade.csv"] = "idx,ReceiveTraderCount,SendTraderCount,TraderCount\n1,1,one,1";
        // The lookup gives null for a file that is not in the dictionary, instead of throwing.
        var faults = TableCheck.Run(new(texts.GetValueOrDefault)).Faults;
        // True sorts before false here, so the fault of etrade.csv comes first; the sort is
        // stable, so the others must come in the order in which they were reported.
        Assert.Equal(
        [
            "etrade.csv, line 2, column \"SendTraderCount\": \"one\" is no whole number",
            "esuspension.csv: nothing reads column \"NeedPoints\"",
            "eloginbonus.csv, line 2: there are more cells than columns",
            "eloginbonus.csv, line 2, column \"reward_id\": eboxitem.csv has no row 9999",
        ], faults.OrderByDescending(fault => fault.Contains("etrade", StringComparison.Ordinal)));
    }

    [Theory]
    [InlineData("esavelimit.csv", 4, 2, "esavelimit.csv: Bank gives nothing more at level 3")]
    [InlineData("ebattlenpc.csv", 8, 1, "ebattlenpc.csv: rows 201, 202 are alike")]
    [InlineData("eguildresearch.csv", 5, 1, "eguildresearch.csv: rows 4, 5 are alike")]
    [InlineData("enormalitem.csv", 13, 2, "enormalitem.csv, eboxitem.csv: rows 1201, 1202 are alike")]
    public void What_should_differ_from_the_line_before_is_refused_when_it_does_not(string file, int line, int own, string fault)
    {
        var texts = Book.Write(Content());
        var lines = texts[file].Split('\n');
        lines[line] = string.Join(',', lines[line].Split(',').Take(own).Concat(lines[line - 1].Split(',').Skip(own)));
        texts[file] = string.Join('\n', lines);
        Assert.Contains(fault, TableCheck.Run(new(texts.GetValueOrDefault)).Faults);
    }

    [Theory]
    [InlineData("etrainingtype.csv", ",10,3,2", ",10,3,3", "etrainingtype.csv: row 5 asks for 3 passes; there are 2")]
    [InlineData("enormalitem.csv", "\n1201,", "\n1200,ITEM_1201_NAME,1,100,Item_0121,1,0,0,0,0,\n1201,", "enormalitem.csv: nothing leads to row 1200")]
    [InlineData("colonyconfig.csv", ",25,", ",26,", "colonyconfig.csv: NeedLevel is 26, but COLONY opens at level 25")]
    public void What_no_player_can_reach_is_refused(string file, string cell, string other, string fault)
    {
        var texts = Book.Write(Content());
        texts[file] = texts[file].Replace(cell, other, StringComparison.Ordinal);
        // Replace changes every match, and exactly one fault is expected: a cell text that matches
        // nowhere, or in a second place that matters, fails the test.
        Assert.Equal([fault], TableCheck.Run(new(texts.GetValueOrDefault)).Faults);
    }
}

public class SheetTests
{
    [Fact]
    public void What_is_written_reads_back()
    {
        // Each of the nine slots gets numbers of its own, one of them negative, so swapped slots
        // or a lost sign would show.
        VoGdBattleNPC row = new()
        {
            idx = 7, Name = "N", NPCLevel = 3,
            ListBattleNPCInfo = [.. Enumerable.Range(1, 9).Select(place => new VoGdBattleNPCInfo { EHeroID = place, AddBrave = -place })],
        };
        var read = Assert.Single(TableSource.Of(("t.csv", Sheet.Of([row]))).Rows<VoGdBattleNPC>("t.csv"));
        Assert.Equal((7, "N", 3), (read.idx, read.Name, read.NPCLevel));
        Assert.Equal(row.ListBattleNPCInfo.Select(slot => (slot.EHeroID, slot.AddBrave)), read.ListBattleNPCInfo.Select(slot => (slot.EHeroID, slot.AddBrave)));
    }
}

public class CurveTests
{
    /// <summary>
    /// Even growth means equal factors, not equal steps: halfway between 10 and 40 lies 20, not 25.
    /// Behind the last point the last factor goes on, 90 * 90 / 40 = 202.5, which is expected as
    /// the rounded price 200. Before the first point its price holds.
    /// </summary>
    [Theory]
    [InlineData(0, 10)]
    [InlineData(1, 10)]
    [InlineData(2, 20)]
    [InlineData(3, 40)]
    [InlineData(5, 90)]
    [InlineData(7, 200)]
    public void A_curve_grows_evenly_between_its_points_and_on_behind_the_last(double x, int price) =>
        Assert.Equal(price, new Curve((1, 10), (3, 40), (5, 90)).Price(x));
}
