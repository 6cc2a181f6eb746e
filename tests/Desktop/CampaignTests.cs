/*
 * Plays one battle from the city to the map and back, through the user interface and against a
 * test server. The outcome is not fixed beforehand, so the test compares the armies open
 * afterwards with the client's own record of battle 101. Open counts those armies on the map, and
 * Node picks one by its column.
 */
using Tamberlow.Core;
using Tamberlow.Data;
using Tamberlow.Engine;
using Tamberlow.UI;
using static Tamberlow.Core.Enums;

namespace Tamberlow.Desktop.Tests;

/// <summary>The road out of the gate and back, with a server that decides the battles.</summary>
public sealed class CampaignTests(CityGame city) : IClassFixture<CityGame>
{
    static UserDataManager User => UserDataManager.GetInstance();

    [Fact]
    public void From_the_city_to_a_battle_and_back_to_the_road()
    {
        var game = city.Enter();
        game.Tap("VBtBattle");
        game.Run(0.2);
        Assert.Equal((1, false), (Open(game), game.IsShown("VBtBattle")));

        game.Tap(Node(game, 0));
        game.Await(() => game.IsShown("VBattlePopup"));
        game.Tap("StartBattle");
        game.Await(() => game.IsShown("VMBattlePlay"));
        game.RunUntil(() => BattleResultPanel.IsOpen, 120);
        game.Run(4);
        // The list of rewards is not certain to appear, and is closed only when it does.
        if (game.IsShown("ResourceListPopup"))
            game.Tap("ResourceListPopup/Okbtn");
        game.Tap("btnExit");
        game.Run(0.5);
        Assert.True(game.IsShown("VMBattleMap"));
        // A victory over 101 leaves two armies open, a defeat leaves the first one.
        Assert.Equal(User.BattleInfo.GetBattleClear(101) ? 2 : 1, Open(game));
    }

    /// <summary>How many armies can be fought now.</summary>
    static int Open(Headless game) => game.Find("VMBattleMap").GetAllBelow<NPCUnitNode>().Count(node => node is { IsAvailable: true, IsCleared: false, GameArmyInfo: not null });

    static SceneObject Node(Headless game, int column) => game.Find("VMBattleMap").GetAllBelow<NPCUnitNode>().First(node => node.Depth == column).Object;
}
