/*
 * Tests two plates, VDUnit and VBattleNpcBuff, on small templates written out in the tests. The
 * labels are found by name, so the names in a template must match those that the component and the
 * test look for. Each template is taken away at the end of its test, before the game is disposed
 * of.
 */
namespace Tamberlow.Game.Tests.UI.Battle;

/// <summary>Parts of battles of many that stand ready for templates of their own.</summary>
[Collection(RunningGame.Name)]
public sealed class UnusedPartsTests : IDisposable
{
    readonly Headless _game = GameContent.Start();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_plate_names_its_player_and_his_buffs()
    {
        using var template = GameContent.AddTemplate("Test/Plate",
            """<Object Component="VDUnit"><Label Name="UserName" /><Label Name="ABuff" /><Label Name="DBuff" /></Object>""");
        var plate = Prefabs.Create<VDUnit>("Test/Plate", _game.Root);
        // Both buffs read 0 before any value is set.
        Assert.Equal(("0", "0"), (_game.TextOf("ABuff"), _game.TextOf("DBuff")));
        plate.SetNickName("Hild");
        plate.SetAttBuff(12.5);
        // Only the attack buff was set, so the other one has to stay at 0.
        Assert.Equal(("Hild", "12.5", "0"), (_game.TextOf("UserName"), _game.TextOf("ABuff"), _game.TextOf("DBuff")));
    }

    [Fact]
    public void An_army_is_named_unless_a_player_leads_it()
    {
        using var template = GameContent.AddTemplate("Test/Buff",
            """<Object Component="VBattleNpcBuff"><Label Name="UserName" /><Panel Name="unitBuff" /></Object>""");
        var plate = Prefabs.Create<VBattleNpcBuff>("Test/Buff", _game.Root);
        Assert.False(_game.IsShown("unitBuff"));
        // Without data of a player SetName must not fail, and the label stays empty.
        plate.SetName();
        Assert.Equal("", _game.TextOf("UserName"));
        plate.NpcBattleMultiUserData = new() { PlayerName = "Hild" };
        // The name is not taken over when the data is assigned, but by the next SetName.
        plate.SetName();
        Assert.Equal("Hild", _game.TextOf("UserName"));
    }
}
