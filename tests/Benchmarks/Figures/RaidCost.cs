/*
 * Measures the great battle three ways: its rules alone, the frames while it is fought, and the
 * frames while all troops merely walk. The last two share one screen, so their order matters: the
 * fight is measured first and then switched off. Troops, Open and FramesToGather also serve the
 * figure of page costs, which opens the same board over a running game.
 */
using Tamberlow.Sheets;

namespace Tamberlow.Benchmarks.Figures;

/// <summary>The fullest board of battles: 25 pairs of troops of nine figures each.</summary>
sealed class RaidCost : IFigure
{
    /// <summary>Until all have marched up.</summary>
    public const int FramesToGather = 150;

    const int Level = 40, Wins = 3, Fights = 600;

    public void Measure()
    {
        var root = Stage.Open();
        var game = GameDataManager.GetInstance();
        game.Load(Book.Open(Path.Combine(Installation.FindFolder("content")!, "Data")));
        var user = UserDataManager.GetInstance();
        user.Reset();
        user.Harbor.SetCurrentPort(user.Harbor.GetHarbor(1));
        Prefabs.Create("Battle/Effect/EffectsPool", root);
        var attackers = Troops(1);
        var defenders = Troops(101);
        // The troops are built anew within each run, so no battle starts with the losses of the
        // last; the building counts towards the time.
        Figure.PrintMilliseconds("raid_ms", () => new MultiBattle(game, [.. attackers.Select(player => BoardTroop.Of(game, player, isEnemy: false))],
            [.. defenders.Select(player => BoardTroop.Of(game, player, isEnemy: true))], MultiBattle.MostGroups, Wins, 1).Play(), 100);

        // The figures are read before the screen opens, and frames must go on meanwhile, since the
        // task advances with them.
        var reading = root.Get<ScreenRoot>()!.StartTask(Tamberlow.Engine.Figure.Prepare()); // as the city does
        while (!reading.IsOver)
            Stage.Frame();
        var screen = Open(root, attackers, defenders);
        // Goes on past the 150 frames for as long as the picture still lacks something.
        for (var i = 0; i < FramesToGather || Snapshot.IsIncomplete; i++)
        {
            Stage.Frame();
            Thread.Sleep(1); // nobody strikes before the ground is there, and the game's clock would run ahead of it
        }
        // A share of 0.95 picks place 570 of 600 sorted times, so only 29 frames took longer: in a
        // fight the slow frames matter, not the quickest tenth.
        Figure.Print("raid_fight_frame_ms", Figure.Milliseconds(Stage.Update, Fights, share: 0.95));
        screen.Enabled = false; // nobody gives the order for another turn
        for (var i = 0; i < 200; i++)
            Stage.Frame();
        // With the screen disabled and 200 frames gone by, the troops are set walking, which gives
        // the remaining figures a steady load.
        foreach (var troop in screen.Object.GetAllBelow<VBattleNpc>())
            troop.SetMood("WALK");
        Stage.Settle();
        Figure.Print("raid_bytes_per_frame", Stage.BytesPerFrame());
        Figure.Print("raid_draw_calls", GameWindow.DrawCalls);
        Figure.PrintMilliseconds("raid_frame_ms", Stage.Update, 300);
    }

    /// <summary>Begins the battle over whatever the player sees.</summary>
    public static VMultiBattle Open(SceneObject root, List<BattleUserData> attackers, List<BattleUserData> defenders)
    {
        var screen = Prefabs.Create<VMultiBattle>("Battle/BattleType/VMMultiBattlePlay", root);
        screen.SetBattle(attackers, defenders, 1, MultiBattleType.Harbor, MultiBattle.MostGroups, Wins);
        return screen;
    }

    /// <summary>The players of one side.</summary>
    public static List<BattleUserData> Troops(int firstId) => [.. Enumerable.Range(firstId, MultiBattle.MostGroups).Select(id =>
    {
        // The id is also the seed, so the same player comes out each time; 1 and 101 as first ids
        // keep the two sides apart.
        var player = FairPlayer.LineUp(GameDataManager.GetInstance(), Level, new Random(id));
        player.OwnerPlayerID = id;
        // Fills all places by going round the heroes: with five of them, places 1 to 9 take heroes
        // 1, 2, 3, 4, 0, 1, 2, 3, 4. Each place needs its own copy because its index is written
        // into the hero. The old list is still read while the new one is built, and replaced only
        // afterwards.
        player.HeroDataList = [.. Enumerable.Range(1, BattleSide.Places).Select(place =>
        {
            var hero = player.HeroDataList[place % player.HeroDataList.Count].Clon();
            hero.FormationIndex = place;
            return hero;
        })];
        return player;
    })];
}
