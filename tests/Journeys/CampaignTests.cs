/*
 * Plays a new player's campaign from the first sign-in through the guide and on from army to army
 * until a battle is lost, then strengthens the heroes and beats that same army. Next finds the
 * army to face, Fight opens its card and fights it, and RecruitAsync refills the troops on the
 * server between battles. The game lives inside the using block, while OwnComputer is disposed
 * with the test class.
 */
namespace Tamberlow.Journeys.Tests;

/// <summary>The road out of the gate, by touch, with a server that decides the battles.</summary>
[Trait("Category", "Journey")]
public sealed class CampaignTests(TestServer test) : IClassFixture<TestServer>, IDisposable
{
    const double FiveMinutes = 300;

    readonly OwnComputer _computer = new();
    Headless _game = null!;

    public void Dispose() => _computer.Dispose();

    [Fact]
    public async Task From_the_first_sign_in_to_the_first_lord_who_is_too_strong_at_first()
    {
        using (_game = Beginning.Start(test, new FakeSignIn("Marcia")))
        {
            _game.SignIn();
            _game.TakeOffice("Marcia");
            var began = Clock.Now;
            _game.FollowTheGuide();
            Assert.InRange(Clock.Now - began, 0, FiveMinutes);

            // The battle at the end of the guide counts if it was won. A defeat adds nothing, so
            // the loop recruits and tries again until there are five victories.
            var victories = _game.EndBattle() ? 1 : 0;
            for (; victories < 5; victories += Fight() ? 1 : 0)
                await RecruitAsync();
            while (Fight())
                await RecruitAsync();
            // The loop above ended with a defeat, so the army that won still stands and Next
            // returns it. Its idx is kept because Next would pass it over once it is beaten.
            var stronger = Next().GameArmyInfo!.idx;
            await test.ChangeAsync("Marcia", player => player.Heroes.ForEach(hero => hero.SetLevel(60)));
            await RecruitAsync();
            Assert.True(Fight());
            Assert.True(User.BattleInfo.GetBattleClear(stronger));
        }
    }

    /// <summary>The first army that still stands, here or in the next city.</summary>
    NPCUnitNode Next()
    {
        // When no army is left here, Find gives null; Enter then accepts the offered road and the
        // search starts again in the next city. Without that offer the assertion ends it.
        if (_game.Find("VMBattleMap").GetAllBelow<NPCUnitNode>()
            .Find(node => node is { IsAvailable: true, IsCleared: false, GameArmyInfo: not null }) is { } next)
            return next;
        Assert.True(_game.IsShown("VMMsgPopup")); // the road beyond is open
        _game.PressKey(Key.Enter);
        _game.Settle();
        return Next();
    }

    /// <summary>
    /// Returns whether the battle was won. Enter opens a card without being told which army is
    /// meant, so the name check shows that the game has picked the same one as Next.
    /// </summary>
    bool Fight()
    {
        var next = Next()._lbName.Text;
        _game.PressKey(Key.Enter);
        _game.Await(() => _game.IsShown("VBattlePopup"));
        Assert.Contains(next, _game.TextOf("VBattlePopup"), StringComparison.OrdinalIgnoreCase);
        _game.Tap("StartBattle");
        return _game.EndBattle();
    }

    /// <summary>Fills the barracks and the ranks.</summary>
    Task RecruitAsync() => test.ChangeAsync("Marcia", player =>
    {
        player[AllResourceType.Soldier] = 2_000;
        player[AllResourceType.MilitaryCommand] = 20;
        player.Muster(test.Server.World);
    });
}
