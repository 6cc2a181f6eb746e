namespace Tamberlow.Server;

/// <summary>Heroes who fight for a player, and what he can change about it.</summary>
/// <param name="Most">so many may fight together</param>
/// <param name="Stand">the hero on each place of a formation; 0 for none</param>
/// <param name="IsOpen">whether a formation lets heroes stand on a place, counted from 0</param>
/// <param name="Muster">these heroes as they fight in full ranks, each on his place</param>
public sealed record Team(int Most, Func<int, double[]> Stand, Func<int, int, bool> IsOpen, Func<double[], List<BattleHeroData>> Muster)
{
    /// <summary>Those who march.</summary>
    /// <param name="boldness">what their attacks gain here, in percent</param>
    public static Team Of(World world, Player player, int boldness = 0) => new(
        Tables.GetBattlePresetData(player.LineUp.Number)!.GetSlots(player.LevelOf(BuildingIdx.Lab)), _ => player.LineUp.Heroes, (_, _) => true, heroes =>
        {
            var fighters = player.GetArmy(world, heroes, (_, most) => most).HeroDataList;
            fighters.ForEach(hero => hero.PercentAttack += boldness);
            return fighters;
        });

    /// <summary>Those who enter the arena, always in full ranks.</summary>
    public static Team InArena(World world, Player player) => new(
        LineUp.MostInArena, player.StandInArena, (formation, place) => Tables.GetBattleFormationData(formation)!.OpenSlotIndecies.Contains(place + 1),
        heroes => player.GetArenaArmy(world, player.ArenaFormation, heroes).HeroDataList);
}
