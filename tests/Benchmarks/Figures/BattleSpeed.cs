/*
 * Times the bare battle rules, without window or screen. Both sides are set up once, and each run
 * plays a copy of them under a new seed, from 0 to 1999, of which the first thousand only warm up.
 */
using System.Runtime.CompilerServices;
using Tamberlow.Sheets;

namespace Tamberlow.Benchmarks.Figures;

sealed class BattleSpeed : IFigure
{
    const int Level = 40;

    /// <summary>Five heroes against nine troops, all of them too many to fall before the last turn.</summary>
    public void Measure()
    {
        // Three folders up from this source file lies the one that holds content, so the source
        // tree must still be where it was compiled.
        Tables.Load(Book.Open(Path.Combine(Path.GetDirectoryName(Here())!, "../../../content/Data")));
        var player = FairPlayer.LineUp(Tables, Level, new Random(1));
        var army = new BattleNpcData(Stages.ArmyId(Stages.Cities, Stages.ArmiesACity), null).GetArmyData()!;
        var captain = army.ListBattleNPCInfo.First(place => place.EHeroID > 0);
        // Places without a hero get their own copy of the captain.
        army.ListBattleNPCInfo = [.. army.ListBattleNPCInfo.Select(place => place.EHeroID > 0 ? place : captain.Copy())];
        foreach (var hero in player.HeroDataList)
            hero.SolderCount = hero.MaxSolderCount = 1_000_000;
        foreach (var place in army.ListBattleNPCInfo)
            place.CurSolderCount = place.MaxSolderCount = 1_000_000;

        var seed = 0;
        Figure.PrintMilliseconds("battle_ms", () =>
        {
            var battle = new Battle(Tables, BattleSide.Of(Tables, player.Clon(), false), BattleSide.Of(Tables, army.Clon()), seed);
            seed++;
            // A battle that ended early would make the figure look better than it is, so it stops
            // the measurement.
            if (battle.Play() != Battle.TurnLimit)
                throw new InvalidOperationException("This battle should reach its last turn.");
        });
    }

    /// <summary>
    /// The compiler fills in the path at the call, which is why Here is called without an argument.
    /// </summary>
    static string Here([CallerFilePath] string path = "") => path;
}
