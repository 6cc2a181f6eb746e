namespace Tamberlow.UI;

/// <summary>What may lie in a box: what is counted in round places, things in square ones. It can also be part of another screen.</summary>
public class BoxInfoPopup : BasePopup
{
    /// <summary>Whether it is a part of another screen.</summary>
    public bool _asContent;
    public SceneObject? _btnX;
    public Label _lbTitle = null!, _lbName = null!;
    public Sprite _sprPackageImg = null!;
    public GeneralResourceCounter[] resourcesRound = [];
    public DragItemButton[] resourcesRect = [];

    protected VoGdTreasureBoxItem? _boxItemData;

    static GameDataManager Tables => GameDataManager.GetInstance();

    /// <summary>Opens for a box; false when there is no such box.</summary>
    public bool OpenPopup(int box)
    {
        if (Tables.GetTreasureBoxItemIData(box) is not { } row)
        {
            ClosePopup(false);
            return false;
        }
        base.OpenPopup();
        UpdateRewards(row);
        return true;
    }

    /// <summary>Without a box there is nothing to open.</summary>
    public override void OpenPopup() { }

    public virtual void UpdateRewards(VoGdTreasureBoxItem box)
    {
        _boxItemData = box;
        (_lbTitle.Text, _lbName.Text) = ("", L10N.GetLang(box.Name));
        _sprPackageImg.SpriteName = _sprPackageImg.FullNameOf(box.ImageName);
        var rewards = box.GetAllResourcesPossible().ToLookup(reward => reward.resourceType > AllResourceType.BoxItem);
        Fill(resourcesRound, rewards[true], (place, reward) => place.SetContentsOnly((int)reward.resourceType, CommonUtil.ConvNumToStr(reward.count), reward.ItemId));
        Fill(resourcesRect, rewards[false], (place, reward) =>
        {
            if (Tables.GetItemData((int)reward.resourceType, reward.ItemId) is { } item)
                place.UpdateInfo(item, reward.count);
        });
    }

    public override bool OnBack() => !_asContent && base.OnBack();

    public virtual void OnClickEvent(SceneObject go) => ClosePopup(false);

    protected override void OnCreated() => _btnX?.OnClick(OnClickEvent);

    /// <summary>Shows as many rewards as there are places, and hides the places that are left over.</summary>
    static void Fill<T>(T[] places, IEnumerable<ResourcePair> rewards, Action<T, ResourcePair> show) where T : Component
    {
        using var next = rewards.GetEnumerator();
        foreach (var place in places)
        {
            var isFilled = next.MoveNext();
            place.Object.SetActive(isFilled);
            if (isFilled)
                show(place, next.Current);
        }
    }
}

/// <summary>Shows equipment that can be won.</summary>
public sealed class RewardItemInfoPopup : BasePopup
{
    public ItemInfoSection _itemSection = null!;

    public void SetupItemInfo(VoGdPartsItem item)
    {
        _itemSection.Initialize();
        _itemSection.SelectItem(item, (int)AllResourceType.PartsItem);
    }
}
