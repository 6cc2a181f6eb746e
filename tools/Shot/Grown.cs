using Tamberlow.Data;
using Tamberlow.Server;
using Tamberlow.Simulation;
using static Tamberlow.Core.Enums.AllResourceType;

namespace Tamberlow.Shot;

/// <summary>A player who has come to a level in all that he does: his heroes, the campaign and the missions are as far as his city.</summary>
static class Grown
{
    const int LevelsToAwaken = 25, LevelsToGrade = 15, FirstGrade = 3, Locked = -1;

    /// <summary>Victories of ten for which somebody marches.</summary>
    const int Sure = 7;

    public static void Provide(Server.World world, Player player, int level, int nation, int purse)
    {
        var home = player.City;
        Usual.Provide(player, level, nation, new(level + nation), grade: Math.Max(FirstGrade, level / LevelsToGrade));
        foreach (var hero in player.Heroes)
        {
            Ripen(hero, level);
            Equip(player, hero, level);
        }
        player.City = home; // he moves like everybody whose city has become too small
        player.LevelAnnounced = level; // what each level brought was read long ago
        player.OpenAllDoors(world, level, purse);
        player[Soldier] = player.MaxSoldiers / 2 + player.Heroes.Sum(hero => hero.MaxSoldiers(world, player)); // those of the heroes leave the barracks at once
        player[Fame] = Tables.GetPlayerTitleData(player.Title)!.Fame / 10 * 11; // each night takes a little
        March(world, player, level);
        foreach (var quest in Tables.GetAllEQuest().Where(quest => !quest.IsDaily && quest.Level < level))
            if ((Deed)quest.EQuestGroupID != Deed.StageCityTaken || player.CitiesTaken.Contains(quest.TargetCount))
                player.Quests.Add(quest.idx);
    }

    /// <summary>Heroes practise as long as they learn from it, awaken and live again.</summary>
    static void Ripen(Hero hero, int level)
    {
        hero.Potential = hero.GetMaxPotential();
        hero.Leadership = hero.Courage = hero.Intelligence = level + hero.Potential;
        while (Tables.GetHeroData(hero.Kind)! is var row && row.AwakeningLevel < level / LevelsToAwaken && Tables.GetHeroData(row.AwakeningEHeroID) is { } form)
            hero.Kind = form.idx;
        while (Awakening.CanBeginAgain(hero))
            hero.Rebirths++;
    }

    /// <summary>
    /// The smith has come two thirds of the way, and each socket holds a gem for the blows of the hero's soldiers: from level 10
    /// on, and a finer one every twenty levels.
    /// </summary>
    static void Equip(Player player, Hero hero, int level)
    {
        var gem = Tables.GetJewelry((int)Tables.GetSolderData(Tables.GetHeroData(hero.Kind)!.ESoldierID)!.Blow, (level + 10) / 20)?.idx ?? Locked;
        foreach (var item in player.Items.Where(item => item.Wearer == hero.Id))
        {
            item.SetLevel(level * 2 / 3);
            Array.Fill(item.Sockets, gem, 0, Tables.GetJewelrySlotCnt(Tables.GetPartItemData(item.Kind)!.EGradeID));
        }
    }

    /// <summary>All armies up to a level are beaten, and beyond it all whom the player was sure to beat: the next battle is an open one.</summary>
    static void March(Server.World world, Player player, int level)
    {
        var own = player.GetArmy(world, player.LineUp.Heroes, (_, most) => most);
        foreach (var army in Tables.GetBattleArmyList().Where(army => !SeasonRoads.IsOnRoad(army.EBattleCityID) && StageBattles.CanReach(player, army)))
        {
            if (Tables.GetBattleNpcReadonly(army.idx)!.NPCLevel > level && Scouts.GetOdds(own, army.idx) < Sure)
                continue;
            player.Beaten.Add(army.idx);
            player.StageCity = army.EBattleCityID;
            if (army.EBattleArmyTypeID == VoGdBattleArmy.Lord)
                player.Took(army.EBattleCityID);
        }
    }
}
