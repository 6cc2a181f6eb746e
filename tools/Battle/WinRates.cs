namespace Tamberlow.Battles;

/// <summary>How often a fair line-up wins against the stage armies: of the level that they ask for, and two levels lower.</summary>
public static class WinRates
{
    /// <param name="battles">for each army</param>
    public static void Print(GameDataManager game, int battles)
    {
        Console.WriteLine("region  armies 1 to 6 of its cities                 all   two levels lower  turns  up to the last  soldiers left");
        foreach (var region in game.GetBattleCity().GroupBy(city => city.CityGroup))
        {
            var armies = region.SelectMany(city => game.GetArmyDatas(city.idx)).ToArray();
            var fair = armies.Select(army => (Place: army.PositionID, Result: Fight(game, army.idx, 0, battles))).ToArray();
            var places = fair.GroupBy(fight => fight.Place, fight => fight.Result.Won).OrderBy(place => place.Key).Select(place => $"{place.Average(),5:P0}");
            var won = fair.Average(fight => fight.Result.Won);
            var lower = armies.Average(army => Fight(game, army.idx, -2, battles).Won);
            var turns = fair.Average(fight => fight.Result.Turns);
            var undecided = fair.Average(fight => fight.Result.Undecided);
            var left = fair.Average(fight => fight.Result.Left);
            Console.WriteLine($"{region.Key,6}  {string.Join("  ", places)}  {won,8:P0}  {lower,16:P0}  {turns,5:0}  {undecided,14:P0}  {left,13:P0}");
        }
    }

    /// <param name="levels">how far the player is above the army</param>
    /// <param name="share">of the player's soldiers that come</param>
    /// <returns>Undecided is the share of battles that the last turn has ended</returns>
    public static (double Won, double Turns, double Undecided, double Left) Fight(GameDataManager game, int army, int levels, int battles, double share = 1)
    {
        var chance = new Random(army);
        var won = 0;
        var turns = 0;
        var undecided = 0;
        var left = 0.0;
        var enemy = new BattleNpcData(army, null).GetArmyData()!;
        for (var i = 0; i < battles; i++)
        {
            var player = FairPlayer.LineUp(game, Math.Max(enemy.NPCLevel + levels, 1), chance);
            player.HeroDataList.ForEach(hero => hero.SolderCount = (int)(hero.SolderCount * share));
            var battle = new Battle(game, BattleSide.Of(game, player, false), BattleSide.Of(game, enemy.Clon()), chance.Next(10_000));
            battle.Play();
            turns += battle.TurnCount;
            undecided += battle.Result == Battle.TurnLimit ? 1 : 0;
            if (!battle.IsVictory)
                continue;
            won++;
            left += (double)battle.Attackers.Soldiers / battle.Attackers.Strength;
        }
        return ((double)won / battles, (double)turns / battles, (double)undecided / battles, left / Math.Max(won, 1));
    }
}
