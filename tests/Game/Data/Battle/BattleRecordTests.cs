/*
 * Checks how table rows and user data become the armies, bosses, sides and stage maps of a battle.
 * A few tiny tables, loaded anew for each test, hold one hero, two armies, one boss and one city
 * that refer to each other by the constants below. Several tests change a copy and then read the
 * source again, because table records are shared and must stay as loaded.
 */
namespace Tamberlow.Game.Tests.Data;

[Collection(RunningGame.Name)]
public class BattleRecordTests
{
    const int City = 3, Army = 301, Boss = 7, SecondArmy = 302;

    readonly UserDataManager _user = SmallGame.Start(
        SmallGame.Table("ehero.csv", new VoGdHero { idx = 1, SoldierCount = 100, SoldierAddCount = 12, ESoldierID = 5 }),
        ("ebattlenpc.csv", $"idx,NPCLevel,AddHp,AddNormalAttack,ESoldierTitleID,EHeroID2\n{Army},3,50,9,4,1\n{SecondArmy},1,50,9,4,1"),
        SmallGame.Table("ebattlearmy.csv", new VoGdBattleArmy { idx = Army, EBattleCityID = City, EItemTypeID = 1, EItemID = 11 }),
        SmallGame.Table("ebattleboss.csv", new VoGdBattleBoss { idx = Boss, EBattleCityID = City, EItemType = [3, 0, 0, 0], EItemID = [12, 0, 0, 0] }),
        ("ebossarmy.csv", $"idx,ArmyCount,EBattleArmyID1,EBattleArmyID2\n{Boss},2,{Army},{SecondArmy}"),
        SmallGame.Table("ebattlecity.csv", new VoGdBattleCity { idx = City }),
        SmallGame.Table("enormalitem.csv", new VoGdNormalItem { idx = 11 }),
        SmallGame.Table("eboxitem.csv", new VoGdTreasureBoxItem { idx = 12 }));

    [Fact]
    public void A_stage_army_gets_its_soldiers_and_values_in_a_copy()
    {
        var army = new BattleNpcData(Army, null);
        var place = army.GetArmyData()!.ListBattleNPCInfo[1];
        // The count is 100 from the hero, 12 for each of the two levels above the first, and 50
        // from AddHp: 174. The hero stands in the second column, hence index 1.
        Assert.Equal((174, 174, 9, 4, 3), (place.MaxSolderCount, place.CurSolderCount, place.SumNormalAttack, place.ESoldierTitleID, place.NPCLevel));
        Assert.Equal((11, null), (army.nItem?.idx, army.tItem));
        Assert.Equal(174, army.GetArmyData()!.GetTotalHp());
        Assert.Equal(0, Tables.GetBattleNpcReadonly(Army)!.ListBattleNPCInfo[1].CurSolderCount);
    }

    [Fact]
    public void A_boss_brings_its_armies_and_its_own_reward()
    {
        var boss = new BattleNpcData(Army, Tables.GetBattleBoss(Boss));
        // The reward is the boss's first item, 12, and not item 11 of the army that was passed
        // along with it.
        Assert.Equal((3, 12), (boss.EItemTypeID, boss.tItem!.idx));
        var waves = boss.GetBossNpcListClone();
        // The second army has level 1 and gets no level bonus: 100 + 50 = 150.
        Assert.Equal([174, 150], waves.Select(wave => wave.GetTotalHp()));
        waves[0].ListBattleNPCInfo[1].CurSolderCount = 0;
        Assert.Equal(174, boss.GetBossNpcListClone()[0].ListBattleNPCInfo[1].CurSolderCount);
    }

    [Fact]
    public void A_side_fights_as_a_copy_without_its_owner_and_buffs()
    {
        BattleUserData side = new()
        {
            OwnerPlayerID = 5, AtkBuff = 10, DefBuff = 10, HeroDataList = [new(1) { SolderCount = 80 }, new(1) { SolderCount = 20 }],
        };
        side.Init();
        var copy = side.Clon();
        copy.HeroDataList[0].SolderCount = 0;
        // TotalHp is still 80 + 20 although the first hero of the copy is at 0 by now, so it is a
        // stored sum and does not follow later losses.
        Assert.Equal((0, 0, 0, 100), (copy.OwnerPlayerID, copy.AtkBuff, copy.DefBuff, copy.TotalHp));
        Assert.Equal((80, 5), (side.HeroDataList[0].SolderCount, copy.HeroDataList[0].SoldierID));
    }

    [Fact]
    public void The_stage_map_knows_who_is_beaten()
    {
        // A boss is recorded under its negative number, so that army 7 and boss 7 can have
        // different states: 7 is beaten here, -7 is not.
        _user.BattleInfo.AddBattleInfoList(City, [new(Army, true), new(Boss, true), new(-Boss, false)]);
        var map = new BattleMapData(City);
        Assert.Equal([Boss], map.GetBattleBossData().Select(boss => boss.idx));
        Assert.Equal(0, map.GetNpcClearData(map.GetBattleBossData()[0])!.IsClear);
        Assert.Equal(1, map.GetNpcClearData(map.GetBaseNpcData()[0])!.IsClear);
        // Armies 301 and 7 are both beaten; the later entry is returned, not the higher number.
        Assert.Equal(Boss, map.GetLastClear(City)!.EBattleArmyID);
        Assert.Null(map.GetLastClear(City + 1));
    }
}
