/*
 * Stages a battle whose outcome is settled beforehand, lets the troops take the field, and then
 * measures frames in which they walk without fighting. FillField changes the shared player and
 * army data that StagedBattle.Prepare has set up, so it runs after that and before the screen is
 * created.
 */
using Tamberlow.Sheets;

namespace Tamberlow.Benchmarks.Figures;

/// <summary>What a frame of the fullest battle costs: eighteen troops of nine soldiers each, all of them on the march.</summary>
sealed class BattleCost : IFigure
{
    const int Army = 1706, Level = 40, Legionary = 7;

    public void Measure()
    {
        var root = Stage.Open();
        Tables.Load(Book.Open(Path.Combine(Installation.FindFolder("content")!, "Data")));
        User.Reset();
        Prefabs.Create("Battle/Effect/EffectsPool", root);
        var decided = StagedBattle.Prepare(Army, Level, 1);
        FillField();
        var screen = Prefabs.Create<VSingleBattle>("Battle/BattleType/VMBattlePlay", root);
        Stage.Frame();
        // The screen gets one frame of its own before it hears of the battle.
        StagedBattle.Announce(decided);
        screen._battleGroup.IsOpenResultPanel = true; // they march up, and then nobody gives the order to attack
        for (var i = 0; i < 200; i++)
            Stage.Frame();
        // After 200 frames of marching up, the troops of both sides are set walking again, or the
        // figures would show a field at rest.
        foreach (var troop in screen._battleGroup.GetMyNpcList().Concat(screen._battleGroup.GetEnemyNpcList()))
            troop.SetMood("WALK");
        Stage.Settle();
        Figure.Print("battle_bytes_per_frame", Stage.BytesPerFrame());
        Figure.Print("battle_draw_calls", GameWindow.DrawCalls);
        Figure.PrintMilliseconds("battle_frame_ms", Stage.Update, 300);
    }

    static void FillField()
    {
        var player = User.BattleInfo.BattleUserData!;
        var army = User.Player._BattleArmy!._GameNpcInfo!;
        var hero = player.HeroDataList[0];
        // The first place with a hero is the pattern for the army; First throws if there is none.
        // Its soldier is changed before the copying, so each copy carries it.
        var captain = army.ListBattleNPCInfo.First(place => place.EHeroID > 0);
        captain.ESoldierID = Legionary;
        army.ListBattleNPCInfo = [.. army.ListBattleNPCInfo.Select(_ => captain.Copy())];
        player.HeroDataList = [.. Enumerable.Range(1, BattleSide.Places).Select(place =>
            new BattleHeroData(hero.HeroId) { FormationIndex = place, SoldierID = Legionary, SolderCount = 100, MaxSolderCount = 100, HeroLevel = Level })];
    }
}
