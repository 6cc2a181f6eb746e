/*
 * Brings a player to the state that is usual at a level, overwriting country, city, title, line-up
 * and resources. The order matters: buildings are raised first because research reads the level of
 * the Lab, and heroes are recruited before they can be placed and dressed. The resources come
 * last, measured by the player's own limits.
 */
using Tamberlow.Server;
using Tamberlow.Sheets;

namespace Tamberlow.Simulation;

/// <summary>A player who has come to a level as most do: a city, a line-up and equipment that keep up with it.</summary>
public static class Usual
{
    /// <param name="grade">of the seven that equipment has</param>
    public static void Provide(Player player, int level, int nation, Random chance, int grade = 3)
    {
        player.Country = nation;
        // Of the cities already open at this level, the one that reaches furthest; at least one
        // must be open.
        player.City = Tables.GetCities().GetCities().Where(city => city.LevelMinimum <= level).MaxBy(city => city.LevelLimit)!.idx;
        foreach (var building in Tables.GetAllBuildings().Where(building => building.ProductLevel <= level))
            player.Raise((BuildingIdx)building.Idx, level);
        // Whole division, held within the table: level 1 gives title 1, level 21 gives 9 if there
        // are so many.
        player.Title = Math.Clamp(level / 2 - 1, 1, Tables.GetPlayerTitleData().Count);
        // A Lab of level 20 with a BuildingLevelPN of 5 allows level 4, or less where MaxLevel is
        // lower.
        foreach (var research in Tables.GetResearchData().Where(research => research.BuildingLevel <= player.LevelOf(BuildingIdx.Lab)))
            player.Research[research.idx] = Math.Min(research.MaxLevel, player.LevelOf(BuildingIdx.Lab) / research.BuildingLevelPN);
        player.Heroes.Clear();
        var places = Tables.GetBattleFormationData(player.LineUp.Formation)!.OpenSlotIndecies;
        // A new array, so that no id of a hero cleared above stays in the line-up.
        player.LineUp.Heroes = new double[LineUp.Places];
        foreach (var (i, row) in FairPlayer.FrontFirst(Tables,
            FairPlayer.Recruits(Tables, chance, Tamberlow.Sheets.Heroes.InBattle(level)), row => row).Index())
        {
            var hero = player.Recruit(row.idx);
            hero.SetLevel(level);
            // Slots count from 1 and the array from 0: slot 5 is index 4.
            player.LineUp.Heroes[places[i] - 1] = hero.Id;
            Dress(player, hero, level, grade);
        }
        player[Coin] = player.MaxCoin / 2;
        player[Food] = player.MaxFood / 2;
        player[Soldier] = 2 * player.MaxSoldiers;
        player[Exploit] = (int)Pace.ExploitADay(level);
        player[Point] = 500;
    }

    static void Dress(Player player, Hero hero, int level, int grade)
    {
        // For each part, the piece of this grade with the highest WearLevel that the hero may
        // already wear.
        foreach (var part in Tables._item.GetPartItemData().Where(piece => piece.IsReinforcement == 1 && piece.EGradeID == grade && piece.WearLevel <= level)
            .GroupBy(piece => piece.EPartsTypeID))
        {
            player.Give(PartsItem, part.MaxBy(piece => piece.WearLevel)!.idx, 1);
            // Relies on Give having put the new piece at the end of Items.
            player.Items[^1].Wearer = hero.Id;
            player.Items[^1].SetLevel(level);
        }
    }
}
