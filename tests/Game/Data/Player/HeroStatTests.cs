/*
 * Checks how a hero's soldiers and leadership add up from its table row, level, research, city,
 * worn items and arena gear, and how an item is described for a boast. The tests put levels,
 * cities and items into the stores of a small game, and the hero's getters then gather the parts
 * by owner id. Table values are chosen so that the parts of a sum can be told apart. The hero
 * under test is row 12, whose awakened form is row 1012.
 */
namespace Tamberlow.Game.Tests.Data;

[Collection(RunningGame.Name)]
public sealed class HeroStatTests
{
    const int SetPiece = 2001, Ring = 2002, ArenaItem = 5;

    readonly UserDataManager _user = SmallGame.Start(
        SmallGame.Table("ehero.csv",
            new VoGdHero { idx = 12, SoldierCount = 100, SoldierAddCount = 10, LeaderShip = 50, AwakeningEHeroID = 1012 },
            new VoGdHero { idx = 1012, SoldierCount = 300, SoldierAddCount = 20, LeaderShip = 80 }),
        SmallGame.Table("eresearch.csv", new VoGdResearch { idx = 1, SoldierCount = 7 }, new VoGdResearch { idx = 8, SoldierCount = 5 }),
        SmallGame.Table("ecity.csv", new VoGdCity { idx = 3, EFeatureTypeID = 12, FeatureValue = 4 }),
        SmallGame.Table("epartsitem.csv",
            new VoGdPartsItem { idx = SetPiece, ESetItemID = 1, EGradeID = 1 },
            new VoGdPartsItem { idx = Ring, MainEItemStatTypeID = (int)StatType.SoldierCount, SubEItemStatTypeID = (int)StatType.Leadership }),
        SmallGame.Table("eitemgrade.csv", new VoGdItemGrade(), new VoGdItemGrade { AddAbilityCount = 1 }),
        SmallGame.Table("esetitem.csv", new VoGdSetItem
        {
            idx = 1,
            EItemAddAbilityTypeID2 = (int)AbilityType.SoldierCount, AddValue2 = 10.9,
            EItemAddAbilityTypeID3 = (int)AbilityType.AllStat, AddValue3 = 100,
            EItemAddAbilityTypeID5 = (int)AbilityType.SoldierCount, AddValue5 = 1000,
        }),
        SmallGame.Table("eitemaddabilitytype.csv", [.. Enum.GetValues<AbilityType>().Select(type => new VoGdItemAddAbilityType { idx = (int)type })]),
        SmallGame.Table("ecolosseumitem.csv", new VoGdColosseumItem { idx = ArenaItem, SoldierCount = 6, LeaderShip = 3 }));

    /// <summary>
    /// The owner id decides which items count: Wear gives everything to hero 1, so heroes 0 and 2
    /// wear nothing.
    /// </summary>
    VoUdHero Hero(double owner, int level = 1) => new() { OwnerHeroID = owner, EHeroID = 12, Level = level, LeaderShip = 5 };

    void Wear(int itemId, int count = 1, int main = 0, int sub = 0)
    {
        for (var i = 0; i < count; i++)
        {
            // Items are numbered from 1 in the order they are added, so the first can be fetched
            // as 1.0.
            var id = _user.Item.dictItemByOwner.Count + 1;
            _user.Item.AddItem(new VoUdItem { OwnerItemID = id, OwnerHeroID = 1, EItemID = itemId, EItemTypeID = 2, MainStat = main, SubStat = sub });
        }
    }

    /// <summary>
    /// The first level is in the base: level 4 gives 100 + 3 * 10 = 130, or 300 + 3 * 20 = 360 from
    /// the awakened row. A research level of -1 adds nothing and must not take soldiers away.
    /// </summary>
    [Theory]
    [InlineData(1, 0, -1, false, 100)]
    [InlineData(4, 0, 0, false, 130)]
    [InlineData(4, 2, 3, false, 130 + 2 * 7 + 3 * 5)]
    [InlineData(4, 0, 0, true, 360)]
    public void A_hero_leads_more_soldiers_by_level_and_research(int level, int research1, int research8, bool awake, int expected)
    {
        _user.Research.SetResearchLevel(1, research1);
        _user.Research.SetResearchLevel(8, research8);

        Assert.Equal(expected, Hero(0, level).GetMaxSoldierCount(awake));
    }

    /// <summary>
    /// The city's feature value of 4 brings 4 * 5 = 20 soldiers, but not when country 2 holds the
    /// city and the player belongs to country 1.
    /// </summary>
    [Theory]
    [InlineData(1, 100 + 4 * 5)]
    [InlineData(2, 100)]
    public void A_city_lends_its_soldiers_to_the_country_that_holds_it(int holder, int expected)
    {
        _user.Player.UpdateECityID(3);
        _user.Player.UpdateECountryTypeID(1);
        _user.City.AddCity(new VoUdCity { ECityID = 3, ECountryTypeID = holder });

        Assert.Equal(expected, Hero(0).GetMaxSoldierCount(false));
    }

    /// <summary>
    /// The bonuses for 2, 3 and 5 pieces add up and lose their fraction at the end: five pieces
    /// give 10.9 + 1000, counted as 1010. AllStat raises courage but not soldiers, so the third
    /// piece leaves the 10 as it is. Seven pieces are counted as seven and give no bonus.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 0)]
    [InlineData(2, 10, 0)]
    [InlineData(3, 10, 100)]
    [InlineData(4, 10, 100)]
    [InlineData(5, 1010, 100)]
    [InlineData(6, 1010, 100)]
    [InlineData(7, 0, 0)]
    public void A_set_adds_by_the_pieces_worn(int pieces, int soldiers, int courage)
    {
        Config.Update_SetItem = true;
        Wear(SetPiece, pieces);

        Assert.Equal(100 + soldiers, Hero(1).GetMaxSoldierCount(false));
        Assert.Equal(courage, _user.GetItemStat(Hero(1), (int)StatType.Courage));
        Assert.Equal(pieces, _user.GetCheckSetItemWearNumber(1, 1));
    }

    /// <summary>
    /// The ring's main stat is soldiers and its sub stat leadership. The ability of 12.9 counts as
    /// 12, and AllStat adds its 2 to leadership but not to soldiers. Awakening changes the base
    /// from 50 to 80 and nothing else.
    /// </summary>
    [Fact]
    public void Items_add_their_stats_and_abilities_to_the_hero_that_wears_them()
    {
        Config.Update_SetItem = true;
        Wear(Ring, main: 30, sub: 4);
        _user.Item.GetItem(1.0)!.SetAddAbility(2, (int)AbilityType.SoldierCount, 12.9);
        _user.Item.GetItem(1.0)!.SetAddAbility(3, (int)AbilityType.AllStat, 2);

        Assert.Equal(100 + 30 + 12, Hero(1).GetMaxSoldierCount(false));
        Assert.Equal(50 + 5 + 4 + 2, Hero(1).GetTotalLeadership(false));
        Assert.Equal(80 + 5 + 4 + 2, Hero(1).GetTotalLeadership(true));
        Assert.Equal(100, Hero(2).GetMaxSoldierCount(false));
        // For NormalAttack soldiers are worth a quarter, leadership counts in full and AllStat
        // three times: 10.5 + 4 + 6 = 20.5.
        Assert.Equal((30 + 12) / 4.0 + 4 + 3 * 2, _user.Item.GetItem(1.0)!.GetWorth(StatType.NormalAttack));
    }

    [Fact]
    public void The_arena_counts_its_own_part_only_for_the_players_heroes()
    {
        Config.Update_Colosseum = true;
        var hero = Hero(1);
        hero.ColoSoldierCount = 2;
        // 0 and -1 are empty places, so two items count, with 6 soldiers and 3 leadership each.
        hero.EColosseumItemID = [ArenaItem, 0, -1, -1, ArenaItem];

        // The arena's own soldier count of 2 is multiplied by the row's SoldierAddCount of 10.
        Assert.Equal(100 + 2 * 10 + 2 * 6, hero.GetMaxSoldierCount(false));
        Assert.Equal(6, hero.GetOnlyColoLeadership());
        // An owner id of 0 means that the hero is not one of the player's, and the whole arena
        // part falls away.
        hero.OwnerHeroID = 0;
        Assert.Equal(100, hero.GetMaxSoldierCount(false));
    }

    [Fact]
    public void A_boast_tells_the_item_in_fifteen_fields()
    {
        var sword = new VoUdItem
        {
            EItemTypeID = (int)ItemType.PartsItem, EItemID = Ring, Level = 3, MainStat = 4, SubStat = 5, EJewelryID = [4001, 0, -1, -1],
        };
        sword.SetAddAbility(1, (int)AbilityType.Critical, 0.05);

        // The order is item, level, main and sub stat, three pairs of ability and strength, four
        // jewels and the number passed in. The strength 0.05 is told as 5. This item's grade has
        // no abilities, so the kinds read -1 while the strength is still told.
        Assert.Equal("2002 3 4 5 -1 5 -1 0 -1 0 4001 0 -1 -1 2", string.Join(' ', UserDataManager.DescribeItem(sword, 2)));
        sword.EItemID = SetPiece; // its grade has strengths of its own
        Assert.Equal($"2001 3 4 5 {(int)AbilityType.Critical} 5 0 0 0 0 4001 0 -1 -1 2", string.Join(' ', UserDataManager.DescribeItem(sword, 2)));
    }
}
