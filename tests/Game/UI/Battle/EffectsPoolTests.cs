/*
 * Checks that the effects pool reuses what it is given back, makes more when it runs out, and
 * stays the only one. Effects are asked for through the instance, managers through static methods
 * that keep their position between calls until Reset.
 */
namespace Tamberlow.Game.Tests.UI.Battle;

[Collection(RunningGame.Name)]
public sealed class EffectsPoolTests : IDisposable
{
    readonly Headless _game = FieldContent.Start();
    /// <summary>
    /// Field initializers run from top to bottom, so the game is running before the pool is
    /// created.
    /// </summary>
    readonly EffectsPool _pool = Prefabs.Create<EffectsPool>("Battle/Effect/EffectsPool", null);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void What_is_given_back_is_used_again()
    {
        var stars = _pool.GetEffect("Stun")!;
        stars.SetParent(_game.Root);
        Assert.True(stars.ActiveInHierarchy);
        _pool.ReleaseEffect("Stun", stars);
        Assert.False(stars.ActiveInHierarchy);
        // The test does not rely on the pool's order: the returned stars need only be among the
        // next five.
        Assert.Contains(stars, Enumerable.Range(0, 5).Select(_ => _pool.GetEffect("Stun")));
        Assert.NotNull(_pool.GetEffect("Stun")); // a sixth one is made
        Assert.Null(_pool.GetEffect("Sneezing"));
        Assert.Null(_pool.GetOnApplySound(99));
    }

    [Fact]
    public void Managers_are_handed_out_in_order_and_more_are_made()
    {
        var first = EffectsPool.GetEffectManager();
        var all = Enumerable.Range(1, 50).Select(_ => EffectsPool.GetEffectManager()).Prepend(first).ToArray();
        // The first manager and fifty more make 51, and none may be handed out twice.
        Assert.Equal(51, all.Distinct().Count());
        EffectsPool.Reset();
        Assert.Same(first, EffectsPool.GetEffectManager());
    }

    [Fact]
    public void There_is_one_pool()
    {
        Prefabs.Create("Battle/Effect/EffectsPool", null);
        _game.RunFrame();
        Assert.Same(_pool, EffectsPool.Instance);
    }
}
