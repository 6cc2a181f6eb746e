using System.Numerics;

namespace Tamberlow.UI;

/// <summary>Shows an item's values while the player holds it down.</summary>
public sealed class ItemInfoDescPopup : TooltipPopup<ItemInfoDescPopup>
{
    const float MostHeight = 1000, Edge = 24;

    public ItemInfoSection? itemInfoGo;

    public void Open(VoGdItemBase? item, SceneObject go)
    {
        Remember(go);
        StopClosing();
        if (item is null)
            return;
        Appear();
        itemInfoGo!.SelectItem(item, item.EItemTypeID);
        PlaceBesideTouch(new Vector2(itemInfoGo.GetWidth(), itemInfoGo.GetHeight()) / 1.5f);
        KeepInView();
    }

    protected override void OnCreated()
    {
        itemInfoGo ??= Prefabs.Create<ItemInfoSection>("Prefabs/UI/ItemInfoSection.prefab", _offset);
        itemInfoGo.Initialize(MostHeight);
        base.OnCreated();
    }

    /// <summary>A long explanation may be higher than the room beside the pointer.</summary>
    void KeepInView()
    {
        var room = UIRoot.TargetHeight / 2 - Edge - itemInfoGo!.GetHeight() / 2;
        _offset.MoveTo(y: Math.Clamp(_offset.Position.Y, -room, room));
    }

    protected override void CloseOther() => SimpleDescPopup.Instance?.Close(0.5f);
}
