using System.Numerics;

namespace Tamberlow.UI;

/// <summary>One thing that lay in a box, with its name below. Pressing it tells what it is.</summary>
public sealed class BoxFind : RewardItemButton
{
    /// <summary>From this grade on, a piece has a light of its own.</summary>
    const int Fine = 3;

    /// <summary>The light behind a fine piece.</summary>
    public SceneObject _halo = null!;

    /// <summary>Where it belongs, and how large it is there.</summary>
    public Vector3 Place { get; set; }
    public float Size { get; set; } = 1;

    /// <summary>The grade of a piece of equipment, else 0.</summary>
    public int Grade => (ItemInfo as VoGdPartsItem)?.EGradeID ?? 0;

    public bool IsFine => Grade >= Fine;

    /// <summary>What is worth more is shown later: what is counted, gems and boxes, equipment by its grade.</summary>
    public int Worth => ItemInfo is VoGdPartsItem ? 2 + Grade : ResourceInfo.resourceType is AllResourceType.Jewerly or AllResourceType.BoxItem ? 1 : 0;

    public override void UpdateGeneralInfo(object info)
    {
        base.UpdateGeneralInfo(info);
        _halo.SetActive(IsFine);
    }

    /// <summary>Tells what it is for as long as it is pressed.</summary>
    public void Explain(bool isPressed)
    {
        if (!isPressed)
            DragItemButton.CloseInfoPopup();
        else if (ItemInfo is VoGdPartsItem piece)
            DragItemButton.OpenInfoPopup(piece, Object);
        if (ItemInfo is not VoGdPartsItem)
            SimpleDescPopup.Press(Object, isPressed, CommonUtil.GetResourceDesc((int)ResourceInfo.resourceType, ResourceInfo.ItemId));
    }

    public void Rise(Vector3 start, float seconds)
    {
        Object.SetActive(true);
        Object.Position = start with { Z = Place.Z };
        Object.Scale = new(0.1f, 0.1f, 1);
        TweenPosition.Begin(Object, seconds, Place).Curve = Curve.EaseOut;
        TweenScale.Begin(Object, seconds, new(Size, Size, 1)).Curve = Curve.EaseOutBack;
    }

    /// <summary>Ends its way, or spares it.</summary>
    public void Stay()
    {
        Object.SetActive(true);
        Object.Get<TweenPosition>()?.Stop();
        Object.Get<TweenScale>()?.Stop();
        Object.Position = Place;
        Object.Scale = new(Size, Size, 1);
    }
}
