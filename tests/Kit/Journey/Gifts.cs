using Tamberlow.Data;
using Tamberlow.Server;
using static Tamberlow.Core.Enums;

namespace Tamberlow.Kit;

/// <summary>What a test gives to a player before the game begins, beside what the server's player has for it: Earn, Recruit, Give.</summary>
public static class Gifts
{
    /// <summary>Builds the whole city as high as this level allows.</summary>
    public static void Build(this Player player, int level)
    {
        player.Raise(BuildingIdx.Cityhall, level);
        foreach (var building in GameDataManager.GetInstance().GetAllBuildings().Where(building => building.ProductLevel <= level))
            player.Raise((BuildingIdx)building.Idx, level);
    }

    /// <summary>Gives, moves a player whose city has become too small for it, and lets the heroes take soldiers from the barracks.</summary>
    public static void Hand(World world, Player player, Action<Player> given)
    {
        given(player);
        var tables = GameDataManager.GetInstance();
        if (tables.GetCity(player.City)!.LevelLimit <= player.Level)
        {
            var homes = tables.GetCities().GetCities().FindAll(city => city.LevelLimit > player.Level && city.LevelMinimum <= player.Level);
            Towns.Settle(world, player, (homes.Find(city => city.MaxTitleID > player.Title) ?? homes[0]).idx);
        }
        player.Muster(world);
        Rules.ForEach(feature => feature.Notice(world, player)); // else the news of a new title would come at any moment
    }
}
