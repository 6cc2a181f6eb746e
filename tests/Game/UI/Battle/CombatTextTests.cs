/*
 * Plays the words that rise over troops in battle and checks what they say and how long the battle
 * must wait for them. AddWords builds a troop from its real prefab, and TextsOf reads the labels
 * below its holders, hidden ones included. The counter of running words is static and shared
 * between troops, so the constructor resets it before each test.
 */
namespace Tamberlow.Game.Tests.UI.Battle;

[Collection(RunningGame.Name)]
public sealed class CombatTextTests : IDisposable
{
    readonly Headless _game = FieldContent.Start();

    public CombatTextTests() => CounterAnimator.ResetCounter();

    public void Dispose() => _game.Dispose();

    CounterAnimator AddWords() => Prefabs.Create<CounterAnimator>("Prefabs/Battle/BattleTroop/Troop_Player_1x1", _game.Root);

    static string[] TextsOf(CounterAnimator words) =>
        [.. words.CounterHolders.Select(holder => holder.Object.GetBelow<WorldText>(includeInactive: true)!.Text)];

    [Fact]
    public void Words_are_told_one_after_the_other_before_the_battle_goes_on()
    {
        var first = AddWords();
        var second = AddWords();
        var shown = 0;
        first.OnCounterShow += () => shown++;
        first.Play();
        Assert.Equal((1, true), (shown, CounterAnimator.CanProceed())); // nothing to tell

        first.SetNumberText("Attack", "150");
        first.SetNumberText("Spirit", "+10");
        second.SetNumberText("Attack", "7");
        first.Play();
        second.Play();
        // The empty Play raised the event at once. Now three words on two troops give a counter of
        // 2, and the event has not come a second time yet.
        Assert.Equal((1, 2), (shown, CounterAnimator.CurrentCounter));
        _game.RunUntil(() => shown == 2, 1);
        _game.RunUntil(CounterAnimator.CanProceed, 1);
        Assert.Equal(["150", "+10"], TextsOf(first)[..2]);
    }

    [Fact]
    public void More_words_than_there_is_room_for_are_dropped()
    {
        var words = AddWords();
        for (var i = 0; i < 7; i++)
            words.SetNumberText("Attack", $"{i}");
        // Seven words meet five holders: 0 to 4 keep their places, and 5 and 6 vanish instead of
        // overwriting them.
        Assert.Equal(["0", "1", "2", "3", "4"], TextsOf(words));
        words.ResetIndex();
        Assert.True(words.IsEmpty);
        words.SetTurnAndNumberText("Attack", -1, "9", 0);
        // ResetIndex sends the next word back to the first holder, where 9 replaces the old 0.
        Assert.Equal("9", TextsOf(words)[0]);
    }

    [Fact]
    public void Words_wait_while_a_battle_of_many_is_reckoned()
    {
        var words = AddWords();
        words.defer = true;
        words.SetNumberText("Attack", "5");
        words.Play();
        // While defer is set, a plain Play starts nothing that the battle must wait for;
        // Play(true) does.
        Assert.True(CounterAnimator.CanProceed());
        words.Play(true);
        Assert.False(CounterAnimator.CanProceed());
    }
}
