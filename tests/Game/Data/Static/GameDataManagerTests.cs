/*
 * Feeds small tables and layouts, written out as text, to the game's static data and checks the
 * answers. Load fills a fresh GameDataManager, while the tests of help, tutorials and building
 * layouts make just the one reader they need from a TableSource. TreasureBoxTests fills the static
 * Tables instead, so it joins the collection of tests that share the running game and do not run
 * side by side.
 */
namespace Tamberlow.Game.Tests.Data;

public class GameDataManagerTests
{
    /// <summary>A few tables beside the layouts that must be there.</summary>
    internal static TableSource Tables(params (string, string)[] tables) =>
        TableSource.Of([("VoUiBuilding2.xml", "<a/>"), ("VoTutorial.xml", "<a/>"), ("VoHelp.xml", "<a/>"), .. tables]);

    static GameDataManager Load(params (string, string)[] tables)
    {
        var game = new GameDataManager();
        game.Load(Tables(tables));
        return game;
    }

    /// <summary>
    /// ReplacePWords gives lower case even where it masks nothing, while MaskPWords then gives the
    /// text back as it was. The check also finds oaf across the spaces of "So a Friend", which
    /// masking leaves alone, and a tab is not passed over as a space is.
    /// </summary>
    [Theory]
    [InlineData("You OAF", true, "you ***", "you ***")]
    [InlineData("So a Friend", true, "so a friend", "So a Friend")]
    [InlineData("loafers and oafs", true, "l***ers and ***s", "l***ers and ***s")]
    [InlineData("O\tAF", false, "o\taf", "O\tAF")]
    [InlineData("NOBODY", false, "nobody", "NOBODY")]
    public void Prohibited_words_are_found_and_masked(string text, bool isFound, string masked, string read)
    {
        // The blank lines at the end must not become words: an empty word is part of every text,
        // and NOBODY would then be found.
        var game = Load(("prohibited words.csv", "oaf\r\noafish\r\n\r\n"));
        Assert.Equal(isFound, game.CheckHasPWords(text));
        Assert.Equal(masked, game.ReplacePWords(text));
        Assert.Equal(read, game.MaskPWords(text));
    }

    [Fact]
    public void Features_open_at_their_level()
    {
        var game = Load(("efeatureLimit.csv", "idx,Level,FeatureID,SpriteName\n1,10,FARM,farm\n2,15,MINE,\n3,15,X,x"));
        Assert.True(game.IsFeatureUnlocked(FeatureLevelLimit.FARM, 10));
        Assert.False(game.IsFeatureUnlocked(FeatureLevelLimit.FARM, 9));
        Assert.Equal((15, 0), (game.GetFeatureUnlockLevel("X"), game.GetFeatureUnlockLevel("nothing")));
        // Row 2 opens at 15 too but has no sprite name, and row 1 belongs to level 10, so only row
        // 3 is left.
        Assert.Equal([3], game.GetFeaturesUnlocked(15).Select(f => f.idx));
        Assert.Equal(2, game.GetUnlockedFeaturesList(15).Count);
    }

    /// <summary>
    /// At 1.5 a minute, two minutes make 3 and the extra point makes 4. Three minutes make 4.5 and
    /// end at 5, so the half is lost.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(2, 4)]
    [InlineData(3, 5)]
    public void Ending_a_wait_always_costs_a_point_more(int minutes, int points) =>
        Assert.Equal(points, Load(("worldconfig.csv", "BuildingWaittingTimePoint\n1.5")).GetCostPointToBuildingUpgrade(minutes));

    [Fact]
    public void Status_effects_answer_for_all_bits_asked()
    {
        VoGdSkillAddEffect effect = new() { StackType = 7, TargetDamageType = 4 };
        Assert.True(effect.IsStackType(EffectStackType.Buff | EffectStackType.Stackable));
        Assert.False(effect.IsStackType(EffectStackType.ExpireAtHit));
        // The mask 4 has only its third bit set, and of the numbers 1 to 3 only 3 matches it. 0
        // matches as well, without a bit of its own.
        Assert.Equal([true, false, false, true], Enumerable.Range(0, 4).Select(effect.TargetDamageTypeMaching));
    }

    [Fact]
    public void Topics_are_found_by_their_path_and_stand_before_their_parent()
    {
        var help = new DaoGdHelp(TableSource.Of(("VoHelp.xml", """
            <Helps><Help key="City" title="t"><Help key="Taxes"><Page key="p"><Image data="i"><Text data="inner"/></Image><Text data="a" indent="7.5"/></Page></Help></Help></Helps>
            """)));
        Assert.Equal(["City"], help.GetRootHelps().Select(topic => topic.key));
        var taxes = help.GetHelp("City/Taxes")!;
        // The path to ask with leaves out the Childs step that stands in the topic's own path.
        Assert.Equal("City/Childs/Taxes", taxes.ObjPath);
        // The image gives no indent and gets 5.
        Assert.Equal([5f, 7.5f], taxes.pages![0].nodes!.Select(node => node.indent));
        Assert.Equal("inner", taxes.pages[0].nodes![0].nodes![0].data);
    }

    [Fact]
    public void Conditions_stand_in_sets_or_alone()
    {
        var tutorial = new DaoGdTutorial(TableSource.Of(("VoTutorial.xml", """
            <T><Tutorial id="3" canSkip="true"><Start><ConditionSet><Condition id="1" target="0"/><Condition id="2"></Condition></ConditionSet><ConditionSet/></Start>
            <End><Condition id="1"/><Condition id="2"/></End><Actions><Action id="0" target="HELLO"/></Actions></Tutorial></T>
            """))).GetTuto(3)!;
        // An empty set is kept as a set without conditions, so it still counts here.
        Assert.Equal([2, 0], tutorial.startConditions!.Select(set => set.Count));
        // Conditions that stand bare under End are gathered into one set.
        Assert.Equal([2], tutorial.endConditions!.Select(set => set.Count));
        Assert.Equal((-1, "", true, "HELLO"), (tutorial.saveId, tutorial.relatedIds, tutorial.canSkip, tutorial.actions![0].target));
    }

    [Fact]
    public void A_buildings_values_stand_before_its_first_tab()
    {
        var layout = new DaoUiConfig(TableSource.Of(
            ("VoUiBuilding2.xml",
                "<B><VoUiBuilding><idx>4</idx><ObjName>School</ObjName><TabInfo><Name>Train</Name><TapName>A</TapName><TapName>B</TapName><BuildingIdx>9</BuildingIdx></TabInfo><TabInfo><Name>Rest</Name><Level>5</Level></TabInfo></VoUiBuilding></B>"),
            ("uilargepopup.csv",
                "idx,Group,Name,Level,PfName,Layout,IconName,Help,PageKey,RefreshWhenTabChange\n1,5,a,1,p,true,,,,False\n2,5,b,1,p,False,,,,False\n1,6,c,1,p,False,,,,False")));
        var school = layout.GetObjNameToBuildingData("School")!;
        // The building's own idx 4 replaces the 9 that its first tab gives.
        Assert.Equal(("Train", 4), (school.DefaultTapName, school.tabInfo[0].BuildingIdx));
        Assert.Equal(["A", "B"], school.tabInfo[0].TapNames);
        // Rest asks for level 5, while Train names no level and is open already.
        Assert.Single(school.GetValidTabs(4));
        Assert.Equal(2, school.GetValidTabs(5).Count);
        // Rows a and c share idx 1 but differ in Group and Layout, and only c comes back.
        Assert.Equal(["c"], layout.GetButtonGroupData(1, 0).Select(page => page.Name));
    }

    /// <summary>
    /// The name's ending changes between 39 and 40, so those rows hold one edge exactly. Level 24
    /// gets the bare name without an ending.
    /// </summary>
    [Theory]
    [InlineData(1, "forum_humble")]
    [InlineData(3, "forum_grown")]
    [InlineData(24, "forum")]
    [InlineData(39, "forum_glorious")]
    [InlineData(40, "forum_imperial")]
    [InlineData(100, "forum_eternal")]
    public void A_picture_rises_with_its_level(int level, string picture) => Assert.Equal(picture, VoUiBuilding.GetPicture("forum", level));
}

[Collection(RunningGame.Name)]
public class TreasureBoxTests
{
    [Fact]
    public void A_box_lists_what_its_groups_hold_up_to_the_first_gap()
    {
        Tables.Load(GameDataManagerTests.Tables(
            ("eboxitem.csv", "idx,GroupId1,GroupId2,GroupId3,GroupId4\n1,10,11,0,12"),
            ("eboxitemgroup.csv", "idx,GroupID,RewardType,RewardID,MinCount,MaxCount\n1,10,5,0,1,9\n2,11,1,1006,1,2\n3,11,4,0,1,3\n4,12,5,0,1,1")));
        // Each count is the MaxCount of an entry, in the order of the groups. The 0 in the third
        // place ends the list, so group 12 and its count of 1 are not reached.
        Assert.Equal([9, 2, 3], Tables.GetTreasureBoxItemIData(1)!.GetAllResourcesPossible().Select(r => r.count));
    }
}
