namespace Tamberlow.UI;

/// <summary>The card of a place on a map. The display makes room for it.</summary>
public sealed class PlaceCard : Component
{
    protected override void OnShown() => VMMainUI.Instance?.MakeRoomForCard(true);

    protected override void OnHidden() => VMMainUI.Instance?.MakeRoomForCard(false);
}
