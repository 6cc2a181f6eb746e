namespace Tamberlow.Platform;

/// <summary>Brings advertisements that give a reward. It answers later, on the main thread; an error of 0 is success.</summary>
public interface IAdService
{
    void Initialize(Action<int> done);

    /// <summary>Fetches the next advertisement of a unit.</summary>
    void Load(string unit, Action<int> done);

    /// <summary>Shows what was loaded, and tells how it goes: a reward comes before the end.</summary>
    void Show(string unit, Action<AdEvent> tell);
}

public enum AdEvent
{
    Displayed, Failed, Rewarded, Closed,
}
