namespace Tamberlow.UI;

/// <summary>The wheel of fortune.</summary>
public partial class RoulettePopup : BasePopup
{
    static RoulettePopup? _instance;

    public static bool IsOpen => GetInstance() is { Object.ActiveInHierarchy: true };

    public static RoulettePopup? GetInstance() => _instance.OrNull();

    protected override void OnCreated() => _instance = this;
}
