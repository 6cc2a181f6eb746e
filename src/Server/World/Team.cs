namespace Tamberlow.Server;

/// <summary>Heroes who fight for a player, and what he can change about it.</summary>
/// <param name="Most">so many may fight together</param>
/// <param name="Stand">the hero on each place of a formation; 0 for none</param>
/// <param name="IsOpen">whether a formation lets heroes stand on a place, counted from 0</param>
/// <param name="Muster">the army in a formation, with the hero on each place and how many soldiers he leads, who could lead so many</param>
public sealed record Team(int Most, Func<int, double[]> Stand, Func<int, int, bool> IsOpen, Func<int, double[], Func<Hero, int, int>, BattleUserData> Muster)
{
    /// <summary>Those who march.</summary>
    /// <param name="boldness">what their attacks gain here, in percent</param>
    public static Team Of(World world, Player player, int boldness = 0) => new(
        Tables.GetBattlePresetData(player.LineUp.Number)!.GetSlots(player.LevelOf(BuildingIdx.Lab)), _ => player.LineUp.Heroes, (_, _) => true, (formation, places, soldiers) =>
        {
            var army = player.GetArmy(world, places, soldiers);
            army.FormationId = formation;
            army.HeroDataList.ForEach(hero => hero.PercentAttack += boldness);
            return army;
        });

    /// <summary>Those who enter the arena, always in full ranks.</summary>
    public static Team InArena(World world, Player player) => new(
        LineUp.MostInArena, player.StandInArena, (formation, place) => Tables.GetBattleFormationData(formation)!.OpenSlotIndecies.Contains(place + 1), (formation, places, _) => player.GetArenaArmy(world, formation, places));
}
