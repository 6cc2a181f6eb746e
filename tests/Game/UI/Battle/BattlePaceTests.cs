/*
 * Measures how long the single-battle screen takes to tell a battle between two full line-ups.
 * Armies with five heroes are staged by seed, played to the result in game time, and the seconds
 * must lie between 30 and 60.
 */
namespace Tamberlow.Game.Tests.UI.Battle;

[Collection(RunningGame.Name)]
public sealed class BattlePaceTests : IDisposable
{
    const int Battles = 40, FullLineUp = 5, LevelOfFullLineUps = 15;

    readonly Headless _game = FieldContent.Start(framesPerSecond: 30);

    public BattlePaceTests() => Prefabs.Create("Battle/Effect/EffectsPool", null);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_fair_fight_of_five_against_five_is_told_in_30_to_60_seconds()
    {
        var armies = Tables.GetBattleNpc()
            .FindAll(army => army.NPCLevel >= LevelOfFullLineUps && army.ListBattleNPCInfo.Count(place => place.EHeroID > 0) == FullLineUp);
        // Tell also hands back the army and the turns, so that a failure names the battle that was
        // too short or too long.
        Assert.All(Enumerable.Range(0, Battles).Select(seed => Tell(armies[seed * 37 % armies.Count], seed)), battle => Assert.InRange(battle.Seconds, 30, 60));
    }

    (int Army, int Turns, double Seconds) Tell(VoGdBattleNPC army, int seed)
    {
        var decided = StagedBattle.Prepare(army.idx, army.NPCLevel, seed);
        var screen = Prefabs.Create<VSingleBattle>("Battle/BattleType/VMBattlePlay", _game.Root);
        _game.RunFrame();
        StagedBattle.Announce(decided);
        var start = Clock.Now;
        // The 300 seconds merely end the waiting; the range of 30 to 60 is checked by the caller.
        _game.RunUntil(() => BattleResultPanel.IsOpen, 300);
        var seconds = Clock.Now - start;
        screen.Object.DestroyNow();
        return (army.idx, decided.TurnCount, seconds);
    }
}
