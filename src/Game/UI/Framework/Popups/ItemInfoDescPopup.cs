using System.Numerics;

namespace Tamberlow.UI;

/// <summary>Shows an item's values while the player holds it down.</summary>
public sealed class ItemInfoDescPopup : TooltipPopup<ItemInfoDescPopup>
{
    const float MostHeight = 1000, Edge = 24;

    public ItemInfoSection? itemInfoGo;

    public void Open(VoGdItemBase? item, SceneObject go)
    {
        if (item is not null)
            Open(go, section => section.SelectItem(item, item.EItemTypeID));
    }

    /// <summary>Shows one of the player's things as it is, with its level and gems.</summary>
    public void Open(VoUdItem item, SceneObject go) => Open(go, section => section.SelectItem(item));

    void Open(SceneObject go, Action<ItemInfoSection> fill)
    {
        Remember(go);
        Appear();
        var section = itemInfoGo!;
        fill(section);
        PlaceBesideTouch(new Vector2(section.GetWidth(), section.GetHeight()) / 1.5f);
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
