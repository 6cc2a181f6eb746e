using Tamberlow.Data;
using Tamberlow.Server;
using Tamberlow.Simulation;
using Tamberlow.Tables;
using static Tamberlow.Core.Enums.AllResourceType;

namespace Tamberlow.Shot;

/// <summary>A player who has come to a level in all that he does: his heroes, the campaign and the missions are as far as his city.</summary>
static class Grown
{
    const int LevelsToAwaken = 25, LevelsToGrade = 15, FirstGrade = 3;

    static GameDataManager Tables => GameDataManager.GetInstance();

    public static void Provide(Server.World world, Player player, int level, int nation, int purse)
    {
        var home = player.City;
        Usual.Provide(player, level, nation, new(level + nation), grade: Math.Max(FirstGrade, level / LevelsToGrade));
        player.Heroes.ForEach(hero => Ripen(hero, level));
        player.City = home; // he moves like everybody whose city has become too small
        player.OpenAllDoors(world, level, purse);
        player[Soldier] = player.MaxSoldiers / 2 + player.Heroes.Sum(hero => hero.MaxSoldiers(world, player)); // those of the heroes leave the barracks at once
        player[Fame] = Tables.GetPlayerTitleData(player.Title)!.Fame / 10 * 11; // each night takes a little
        March(player, level);
        foreach (var quest in Tables.GetAllEQuest().Where(quest => !quest.IsDaily && quest.Level < level))
            if ((Deed)quest.EQuestGroupID != Deed.StageCityTaken || player.CitiesTaken.Contains(quest.TargetCount))
                player.Quests.Add(quest.idx);
    }

    /// <summary>Heroes practise, awaken and live again.</summary>
    static void Ripen(Hero hero, int level)
    {
        hero.Leadership = hero.Courage = hero.Intelligence = FairPlayer.PractisedAt(level);
        while (Tables.GetHeroData(hero.Kind)! is var row && row.AwakeningLevel < level / LevelsToAwaken && Tables.GetHeroData(row.AwakeningEHeroID) is { } form)
            hero.Kind = form.idx;
        while (Awakening.CanBeginAgain(hero))
            hero.Rebirths++;
    }

    /// <summary>All armies up to a level are beaten.</summary>
    static void March(Player player, int level)
    {
        foreach (var army in Tables.GetBattleArmyList().Where(army => !SeasonRoads.IsOnRoad(army.EBattleCityID) && StageBattles.CanReach(player, army)))
        {
            if (Tables.GetBattleNpcReadonly(army.idx)!.NPCLevel > level)
                continue;
            player.Beaten.Add(army.idx);
            player.StageCity = army.EBattleCityID;
            if (army.EBattleArmyTypeID == VoGdBattleArmy.Lord)
                player.Took(army.EBattleCityID);
        }
    }
}
