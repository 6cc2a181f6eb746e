namespace Tamberlow.UI;

/// <summary>The wheel of fortune.</summary>
public partial class RoulettePopup : BasePopup
{
    static RoulettePopup? _instance;

    public static bool IsOpen => GetInstance() is { Object.ActiveInHierarchy: true };

    public static RoulettePopup? GetInstance() => _instance.OrNull();

    /// <summary>Turns the wheel to the prize that the server has drawn.</summary>
    public void OnServerSpin(int target, List<ResourcePair>? rewards) { }

    protected override void OnCreated() => _instance = this;
}
