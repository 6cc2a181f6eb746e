using System.Globalization;

namespace Tamberlow.UI;

/// <summary>What may lie in a box: what is counted in round places, things in square ones. It can also be part of another screen.</summary>
public class BoxInfoPopup : BasePopup
{
    /// <summary>Whether it is a part of another screen.</summary>
    public bool _asContent;
    public SceneObject? _btnX;
    public Label _lbTitle = null!, _lbName = null!;

    /// <summary>How likely each part of the content is.</summary>
    public Label _lbChances = null!;
    public Sprite _sprPackageImg = null!;
    public GeneralResourceCounter[] resourcesRound = [];
    public DragItemButton[] resourcesRect = [];

    protected VoGdTreasureBoxItem? _boxItemData;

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
        _lbTitle.Text = "";
        _lbName.Text = L10N.GetLang(box.Name);
        _lbChances.Text = BoxChances.Tell(box, User.Player.GetLevel());
        _sprPackageImg.SpriteName = _sprPackageImg.FullNameOf(box.ImageName);
        PackageRewardInfoSection.Fill(box, resourcesRound, resourcesRect);
    }

    public override bool OnBack() => !_asContent && base.OnBack();

    public virtual void OnClickEvent(SceneObject go) => ClosePopup(false);

    protected override void OnCreated() => _btnX?.OnClick(OnClickEvent);
}

/// <summary>Shows equipment that can be won, or that somebody else has.</summary>
public sealed class RewardItemInfoPopup : BasePopup
{
    const string Template = "Prefabs/Popup/RewardItemInfoPopup.prefab";

    public ItemInfoSection _itemSection = null!;

    /// <summary>Shows what somebody has shown in the chat; nothing when it makes no sense.</summary>
    public static void ShowBoast(string[] texts)
    {
        var part = Tables.GetPartItemData(int.TryParse(texts.FirstOrDefault(), CultureInfo.InvariantCulture, out var row) ? row : 0);
        if (ItemInfoSection.GetItemInfoForBoastItem(texts, part, out var setCount) is not { } item)
            return;
        var popup = (RewardItemInfoPopup)CreatePopup(Template);
        popup._itemSection.Initialize();
        popup._itemSection.SelectBoast(item, setCount);
        popup.OpenPopup();
    }

    public void SetupItemInfo(VoGdPartsItem item)
    {
        _itemSection.Initialize();
        _itemSection.SelectItem(item, (int)AllResourceType.PartsItem);
    }
}
