/*
 * Plays out the wars between neighbours with a headless game on one side and another player's
 * connection on the other. FightAsync, ServeAsync and Rise are steps of the long journey and have
 * to run in that order: the first leaves the list of vassals open, the second reads the new lord
 * from it, and the last needs that lord to rebel against. The two tests enter the city afresh, and
 * change a neighbour or lord on the server while the player's game still shows the old state.
 */
using Tamberlow.Server;

namespace Tamberlow.Journeys.Tests;

// What neighbours do to each other: attacks, conquests, and a rising.
public sealed partial class WorldJourney
{
    const string Lord = "Orsin";

    readonly Neighbourhood _around = new(city);

    /// <summary>Robs one neighbour and makes another a vassal, who is protected, and then let go.</summary>
    async Task FightAsync()
    {
        // Both connections stay open until the method ends, because each neighbour has to hear of
        // her own loss.
        await using var valens = _around.Settle("Valentia", nation: 1);
        await using var drusilla = _around.Settle("Drusilla", nation: 1);
        _around.Visit(_game, "Valentia");
        _game.Tap("btnAttack");
        _around.Win(_game);
        Assert.True((await valens.HearAsync("AREA_ATTACKED")).Body.GetInt("A5") < 100_000);

        city.Pass(TimeSpan.FromHours(1));
        city.AwaitAllAnswers();
        _around.Visit(_game, "Drusilla");
        _game.Tap("btnConquer");
        _around.Win(_game);
        Assert.Equal(User.Player.GetNickName(), (await drusilla.HearAsync("AREA_OCCUPATIONED")).Body.GetObject("A2").GetObject("O1").GetText("O2"));
        _around.Visit(_game, User.Player.GetNickName());
        city.Tap("btnAffiliate");
        city.Tap("Row0");
        city.Tap("ConquestProtectBtn");
        Assert.True(_game.IsShown("Row0/Protected"));
        // Setting free asks first: Row0 stays until Okbtn answers the question, so the row is
        // checked before and after it.
        city.Tap("ConquestFreeBtn");
        Assert.True(_game.IsShown("Row0"));
        city.Tap("Answers/Okbtn");
        Assert.False(_game.IsShown("Row0"));
    }

    /// <summary>A stronger neighbour conquers the city while its owner looks at her vassals.</summary>
    async Task ServeAsync()
    {
        await using var lord = _around.Settle(Lord, nation: 1);
        // Arm with 1 goes to the side that is to lose. Here that is the player; after the conquest
        // the two are armed the other way round, so that Rise can win.
        await _around.ChangeMeAsync(player => _around.Arm(player, 1));
        await _around.ChangeAsync(Lord, player =>
        {
            Neighbourhood.Honour(player);
            _around.Arm(player);
        });
        await lord.AskAsync("AREA_OCCUPATION", "Area.OCCUPATION", new() { { "A1", User.Player.GetOwnerPlayerID() } });
        city.AwaitAllAnswers();
        Assert.Contains(Lord, _game.TextOf("Lord/Owner"), StringComparison.Ordinal);
        await _around.ChangeAsync(Lord, player => _around.Arm(player, 1));
        await _around.ChangeMeAsync(player => _around.Arm(player));
    }

    [Fact]
    public async Task Whoever_has_left_the_world_disappears_from_the_region()
    {
        _game = city.Enter(Arm);
        await using var valens = _around.Settle("Valerian", nation: 2);
        _around.Visit(_game, "Valerian");
        await valens.AskAsync("PLAYER_DELETE", "Player.DELETE");
        // The card was opened before the deletion and still offers the attack, so the game finds
        // out only now and has something to confirm.
        city.Tap("btnAttack");
        city.Tap("Okbtn");
        _game.Run(0.5);
        Assert.False(_game.IsShown("btnAttack"));
        Assert.False(_game.IsShown("Veil")); // nobody marches: it is day again
        Assert.DoesNotContain(_game.Find("VMArea(Clone)").GetAllBelow<VBtnArea>(), other => other.GetData()!.NickName == "Valerian");
    }

    [Fact]
    public async Task Whoever_is_let_go_while_he_would_rise_does_not_march_to_rule_his_lord()
    {
        _game = city.Enter(Arm);
        await _around.Settle("Lucan", nation: 1).DisposeAsync();
        await _around.ChangeMeAsync(player =>
        {
            var world = city.Server.Server.World;
            // Lord and peace are written straight into the server's world; the game learns of them
            // through the Restart that follows.
            player.Lord = world.FindPlayer("Lucan")!.Id;
            player.Protect(world, Attacks.Peace);
        });
        _game = city.Restart();
        await using var lord = city.Meet("Lucan");
        _around.Visit(_game, "Lucan");
        city.Tap("btnConquer");
        Assert.True(_game.IsShown("Okbtn")); // the peace after a defeat would end
        // Lucan lets the player go while the question is still open. The Okbtn after it must then
        // send no Area.OCCUPATION, and the peace is kept.
        await lord.AskAsync("OCCUPATION_LIBERATION", "Occupation.LIBERATION", new() { { "O1", User.Player.GetOwnerPlayerID() } });
        city.AwaitAllAnswers();
        city.Tap("Okbtn");
        _game.Run(0.5);
        Assert.DoesNotContain("Area.OCCUPATION", city.Requests);
        Assert.False(_game.IsShown("Veil"));
        Assert.True(User.Player.GetProtectTime() > 0);
    }

    void Rise()
    {
        _around.Visit(_game, Lord);
        Assert.Equal(Lord, User.Occupation.GetPlayerOccupation()!._lordPlayer?.NickName);
        _game.Tap("btnConquer");
        _game.Tap("Okbtn"); // the peace after a defeat ends
        _game.Await(() => _game.IsShown("VMBattlePlay"));
        _game.RunUntil(() => BattleResultPanel.IsOpen, 200);
        Assert.Equal(L10N.GetLang("MAIL_SET_FREE_TITLE"), _game.Find<BattleResultPanel>("ResultPopUp")._place._lbTitle.Text);
        _around.Win(_game);
        Assert.Null(User.Occupation.GetPlayerOccupation()!._lordPlayer);
    }
}
