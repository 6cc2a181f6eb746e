namespace Tamberlow.Platform;

/// <summary>Advertisements of the game's own world. There is always one, and nobody learns who watches.</summary>
public sealed class HouseAds : IAdService
{
    public void Initialize(Action<int> done) => done(0);

    public void Load(string unit, Action<int> done) => done(0);

    public void Show(string unit, Action<AdEvent> tell) => HouseAdPopup.Show(tell);
}
