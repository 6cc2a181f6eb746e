using System.Globalization;

namespace Tamberlow.UI;

/// <summary>
/// The slot in which every item of the game is shown: one that the player owns, one that is only offered or promised, or none.
/// </summary>
public class DragItemButton : BaseDragButton
{
    const float EmptyAlpha = 0.25f;

    static Atlas? itemIconAtlas, shopItemIconAtlas;

    public Label? _lbEquipped, _lbStack;

    /// <summary>The sign of an empty slot.</summary>
    public Sprite? _spItemType;

    /// <summary>Its colour tells the grade.</summary>
    public Sprite _spBackground = null!;
    public Sprite? _spFrameDefault, _spFrameSelected;

    /// <summary>Whether the item is explained while the slot is pressed.</summary>
    public bool _showInfoOnDrag;

    /// <summary>Whether the slot is large enough for the item's large picture.</summary>
    public bool isLarge;

    public static Atlas? ItemIconAtlas => itemIconAtlas ??= Assets.Load<Atlas>("atlas/UI/Atlas_item");
    public static Atlas? ShopItemIconAtlas => shopItemIconAtlas ??= Assets.Load<Atlas>("atlas/UI/Atlas_ShopProduct");

    /// <summary>The player's item, or none for one that is only shown.</summary>
    public VoUdItem? ItemUserInfo { get; protected set; }
    public VoGdItemBase? ItemGameInfo { get; protected set; }

    /// <summary>Shows an item's values beside the pointer.</summary>
    public static void OpenInfoPopup(VoGdItemBase? item, SceneObject beside) => ItemInfoDescPopup.Instance?.Open(item, beside);

    public static void CloseInfoPopup() => ItemInfoDescPopup.Instance?.Close(0);

    public static bool IsInfoPopupOpen() => ItemInfoDescPopup.Instance?.Object.ActiveInHierarchy == true;

    /// <summary>Shows something that is not owned; without a count below 1 it has no number.</summary>
    public void UpdateInfo(VoGdItemBase item, int count)
    {
        ItemGameInfo = item;
        Fill(item.EItemTypeID, item.idx);
        SetIcon(item.ImageName, null);
        _lbEquipped?.Object.SetActive(false);
        ShowStack(count > 0, count);
    }

    /// <summary>Shows something that the player owns.</summary>
    public virtual void UpdateInfo(VoUdItem item, int count)
    {
        var isWearable = item.Part is { IsComposition: not 1 };
        ItemUserInfo = item;
        ItemGameInfo = item.EItemTypeID switch
        {
            (int)AllResourceType.BoxItem => Tables.GetTreasureBoxItemIData(item.EItemID),
            (int)AllResourceType.NormalItem => Tables.GetNormalItemData(item.EItemID),
            _ => item.Part,
        };
        Fill(item.EItemTypeID, item.EItemID);
        SetIcon(ItemGameInfo?.ImageName ?? "", null);
        _lbEquipped?.Object.SetActive(isWearable && item.OwnerHeroID > 0);
        ShowStack(!isWearable, item.Count);
    }

    public override void UpdateGeneralInfo(object info)
    {
        if (info is VoUdItem item)
            UpdateInfo(item, item.Count);
    }

    /// <summary>Shows the same item again, after it has changed.</summary>
    public virtual void Refresh()
    {
        if (ItemUserInfo is not null)
            UpdateGeneralInfo(ItemUserInfo);
    }

    public override void SetEmptySlot()
    {
        isEmpty = true;
        foreach (var part in new Widget?[] { _spIcon, _spBackground, _lbEquipped, _lbStack })
            part?.Object.SetActive(false);
        _spItemType?.Object.SetActive(true);
        _spFrameDefault?.Alpha = _spItemType is null ? _spFrameDefault.Alpha : EmptyAlpha;
    }

    public override void SetIcon(string spIconName, object? additionalInfo)
    {
        _spIcon!.Atlas = ItemIconAtlas;
        _spIcon.SpriteName = isLarge ? _spIcon.FullNameOf(spIconName) : spIconName;
    }

    public override bool IsSame(object info) => Equals(ItemUserInfo, info);

    public void SetBackgroundColor(int itemType, int itemId)
    {
        _spBackground.Object.SetActive(true);
        _spBackground.SpriteName = VoGdItemBase.GetItemRarityBackgroundName(itemType, itemId);
    }

    public override void Select()
    {
        base.Select();
        _spFrameSelected?.Object.SetActive(true);
    }

    public override void UnSelect()
    {
        base.UnSelect();
        _spFrameSelected?.Object.SetActive(false);
    }

    /// <summary>Whether this is a piece, of which several make one whole thing, and whether there are enough of them.</summary>
    public bool IsComposition() => ItemGameInfo is VoGdNormalItem { IsComposition: 1 };
    public bool IsCompositionReady() => IsComposition() && ItemUserInfo?.Count >= ((VoGdNormalItem)ItemGameInfo!).CompositionCount;

    public string GetStack() => _lbStack?.Text ?? "";

    public void SetGrayColorSchemes(ColorTemplate? background, ColorTemplate? icon, ColorTemplate? frames)
    {
        _spBackground.colorConfig = background;
        _spIcon?.colorConfig = icon;
        _spFrameDefault?.colorConfig = frames;
        _spFrameSelected?.colorConfig = frames;
    }

    protected override void OnCreated()
    {
        _spFrameSelected?.Object.SetActive(isSelected);
        if (_lbEquipped is not null)
            L10N.NamedLabel(_lbEquipped);
        if (_showInfoOnDrag)
            Object.OnPress(OnPressEvent);
    }

    void OnPressEvent(SceneObject go, bool pressed)
    {
        if (!pressed)
            CloseInfoPopup();
        else if (!isEmpty)
            OpenInfoPopup(ItemGameInfo, Object);
    }

    void Fill(int type, int id)
    {
        isEmpty = false;
        _spIcon!.Object.SetActive(true);
        _spItemType?.Object.SetActive(false);
        _spFrameDefault?.Alpha = 1;
        SetBackgroundColor(type, id);
    }

    void ShowStack(bool isShown, int count)
    {
        _lbStack?.Object.SetActive(isShown);
        _lbStack?.Text = string.Create(CultureInfo.InvariantCulture, $"x{count}");
    }
}
