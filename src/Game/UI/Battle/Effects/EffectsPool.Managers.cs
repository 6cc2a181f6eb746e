namespace Tamberlow.UI;

// What holds the effects on a troop.
public sealed partial class EffectsPool
{
    const int FirstManagers = 50, MoreManagers = 3;

    public Template EffectManager = null!;

    readonly List<EffectsManager> _effectsPool = [];
    int lastIndex;

    /// <summary>The next one in order, empty; none without a pool.</summary>
    public static EffectsManager? GetEffectManager()
    {
        if (Instance is not { } pool)
            return null;
        if (pool.lastIndex >= pool._effectsPool.Count)
            pool.CreateManagers(MoreManagers);
        var manager = pool._effectsPool[pool.lastIndex];
        pool.lastIndex++;
        manager.Reset();
        manager.Object.SetActive(true);
        return manager;
    }

    /// <summary>Takes all of them back.</summary>
    public static void Reset()
    {
        if (Instance is not { } pool)
            return;
        foreach (var manager in pool._effectsPool)
            pool.TakeBack(manager);
        pool.lastIndex = 0;
    }

    /// <summary>Takes one back; it is used again after the next reset of all.</summary>
    public static void Reset(EffectsManager instance)
    {
        if (Instance is { } pool)
            pool.TakeBack(instance);
        else
            instance.Object.Destroy();
    }

    void TakeBack(EffectsManager manager)
    {
        manager.Reset();
        manager.Object.SetParent(Object);
        manager.Object.SetActive(false);
    }

    void CreateManagers(int count)
    {
        for (; count > 0; count--)
        {
            var manager = EffectManager.Instantiate<EffectsManager>(Object);
            manager.Object.SetActive(false);
            _effectsPool.Add(manager);
        }
    }
}
