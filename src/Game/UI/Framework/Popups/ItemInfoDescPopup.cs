using System.Numerics;

namespace Tamberlow.UI;

/// <summary>Shows an item's values while the player holds it down.</summary>
public sealed class ItemInfoDescPopup : TooltipPopup<ItemInfoDescPopup>
{
    const float Height = 620, GapX = 250, GapY = 200;

    public ItemInfoSection? itemInfoGo;

    public void Open(VoGdItemBase? item, SceneObject go)
    {
        Remember(go);
        StopClosing();
        if (item is null)
            return;
        Appear();
        PlaceBesideTouch(new Vector2(GapX, Height / 2 + GapY));
        itemInfoGo?.SelectItem(item);
    }

    protected override void OnCreated()
    {
        itemInfoGo ??= Prefabs.Create<ItemInfoSection>("Prefabs/UI/ItemInfoSection.prefab", _offset);
        base.OnCreated();
    }

    protected override void CloseOther() => SimpleDescPopup.Instance?.Close(0.5f);
}
