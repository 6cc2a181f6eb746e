/*
 * Draws one reward from a ResourcePair: an icon, a frame and a name with its count.
 * UpdateGeneralInfo stores the pair and chooses by its type: items go through ShowItem, bare text
 * hides the picture, and the rest goes to SetInfo, which works from a template. The item and
 * template paths meet in ShowPicture for the icon and GetTypeName for the words. RewardItemButton
 * lets this run first, then uses up matching entries of NetReciveItem.ItemsInMailbox to decide
 * whether to show the mail mark.
 */
using System.Globalization;

namespace Tamberlow.UI;

/// <summary>One line or icon of a reward: picture, frame, rarity and a name with its count.</summary>
public class MailItemButton : BaseDragButton
{
    /// <summary>
    /// Shared by all rows and loaded on first use through the properties below; a load that gave
    /// null is tried again at the next use.
    /// </summary>
    static Atlas? _heroAtlas, _resourceAtlas, _itemAtlas;

    public Label _lbItemName = null!;
    public Sprite _spItemBackground = null!;

    /// <summary>The round frame of resources and heroes, and the square one of items and jewels.</summary>
    public SceneObject _goRound = null!, _goRectangle = null!;

    /// <summary>
    /// SetInfo replaces this with a pair built from its template, so it need not be the object that
    /// UpdateGeneralInfo was given.
    /// </summary>
    public ResourcePair ResourceInfo { get; private set; }

    /// <summary>The item's row, for equipment and treasure boxes.</summary>
    public VoGdItemBase? ItemInfo { get; private set; }

    static Atlas? HeroAtlas => _heroAtlas ??= Assets.Load<Atlas>("atlas/UI/Atlas_HeroPortrait.prefab");
    static Atlas? ResourceAtlas => _resourceAtlas ??= Assets.Load<Atlas>("atlas/UI/Atlas_Merged.prefab");
    static Atlas? ItemAtlas => _itemAtlas ??= Assets.Load<Atlas>("atlas/UI/Atlas_item.prefab");

    /// <summary>The icon of a resource or an item; null when the item has no row.</summary>
    public static string? GetIconName(AllResourceType type, int itemID, out string background)
    {
        // A received part has the same rows and frames as any other part, so both kinds are looked
        // up as PartsItem.
        var kind = type == AllResourceType.PartsItemReceived ? AllResourceType.PartsItem : type;
        background = VoGdItemBase.GetItemRarityBackgroundName((int)kind, itemID);
        return kind switch
        {
            AllResourceType.NormalItem => Tables.GetNormalItemData(itemID)?.ImageName,
            AllResourceType.PartsItem => Tables.GetPartItemData(itemID)?.ImageName,
            AllResourceType.BoxItem => Tables.GetTreasureBoxItemIData(itemID)?.ImageName,
            AllResourceType.Jewerly => Tables.GetJewelry(itemID)?.IconName,
            AllResourceType.Hero => Tables.GetHeroData(itemID)?.GetImageName(),
            _ => ResourceTemplateConfig.Instance.Get(kind)?.IconSprite_Name ?? "",
        };
    }

    /// <summary>The name with the count: "Iron x3 " for items, "+1,500 Coins" for resources.</summary>
    public static string GetTypeName(AllResourceType type, object index, int number)
    {
        // The index is an object because OnlyStringDefined passes its text here; anything that is
        // not a boxed int becomes -1 for the table lookups.
        var id = index as int? ?? -1;
        var itemName = type switch
        {
            AllResourceType.NormalItem or AllResourceType.NonEnumDefinedItemResource => Tables.GetNormalItemData(id)?.Name,
            AllResourceType.PartsItem or AllResourceType.PartsItemReceived => Tables.GetPartItemData(id)?.Name,
            AllResourceType.BoxItem => Tables.GetTreasureBoxItemIData(id)?.Name,
            AllResourceType.Jewerly => Tables.GetJewelry(id)?.GetNameWithLevel(),
            AllResourceType.Hero => Tables.GetHeroData(id)?.Name,
            _ => null,
        };
        // An item without a row has no name here and falls through to the resource wording below.
        if (itemName is not null)
            return L10N.GetLang(itemName, true) + (number >= 2 ? $" x{number} " : "");
        var name = type == AllResourceType.OnlyStringDefined ? $"{index}" : L10N.GetLang(ResourceTemplateConfig.Instance.Get(type)?.L10N_String, true);
        // The invariant culture keeps the comma as separator on every device: 1500 gives "+1,500",
        // while 0 gets no plus sign.
        return string.Create(CultureInfo.InvariantCulture, $"{(number >= 1 ? "+" : "")}{number:N0} {name}");
    }

    public override void UpdateGeneralInfo(object info)
    {
        ResourceInfo = (ResourcePair)info;
        ItemInfo = null;
        isEmpty = false;
        switch (ResourceInfo.resourceType)
        {
            case AllResourceType.PartsItemReceived:
                // Here additionalInfo is the id of an owned item, unboxed as exactly a double, and
                // not a table row; the row comes from the item found, or is -1 if there is none.
                ItemInfo = User.Item.GetItem((double)ResourceInfo.additionalInfo)?.Part;
                ShowItem(AllResourceType.PartsItemReceived, ItemInfo?.idx ?? -1);
                break;
            case AllResourceType.OnlyStringDefined:
                HidePicture();
                _lbItemName.Text = GetTypeName(ResourceInfo.resourceType, ResourceInfo.additionalInfo, ResourceInfo.count);
                break;
            case AllResourceType.NonEnumDefinedItemResource:
                // Shown as NormalItem because GetIconName has no case of its own for this type and
                // would look for a resource template instead.
                ShowItem(AllResourceType.NormalItem, ResourceInfo.ItemId);
                break;
            case AllResourceType.NormalItem or AllResourceType.PartsItem or AllResourceType.BoxItem or AllResourceType.Jewerly:
                ItemInfo = ResourceInfo.resourceType == AllResourceType.NormalItem
                    ? null : Tables.GetItemData((int)ResourceInfo.resourceType, ResourceInfo.ItemId);
                ShowItem(ResourceInfo.resourceType, ResourceInfo.ItemId);
                break;
            default:
                SetInfo(ResourceInfo.ItemId, ResourceInfo.count, ResourceInfo.ResourceTemplate);
                break;
        }
    }

    /// <summary>Shows an amount of what a template describes.</summary>
    public void SetInfo(int itemIndex, int number, ResourceTemplate? template)
    {
        ItemInfo = null;
        if (template is null)
        {
            HidePicture();
            return;
        }
        var type = (AllResourceType)template.ResourceTypeID;
        ResourceInfo = new ResourcePair(number, type, itemIndex);
        SetGrayscale(false);
        Object.SetActive(true);
        // Jewels count as items whatever their template's flag says, which gives them the item
        // atlas and the square frame.
        var isItem = type == AllResourceType.Jewerly || template.bItemResource;
        ShowPicture(type == AllResourceType.Hero ? HeroAtlas : isItem ? ItemAtlas : ResourceAtlas, type, itemIndex, isItem);
        _lbItemName.Text = GetTypeName(type, itemIndex, number);
    }

    /// <summary>
    /// If the colour template is missing the picture keeps its look, but the label's opacity still
    /// changes.
    /// </summary>
    public void SetGrayscale(bool setGrayScale)
    {
        if (ColorTemplateConfig.Instance.Get(setGrayScale ? "Disable" : "None") is { } look)
            UIGrayScaler.SetGrayScaled(Object, look.GrayScale, look.Brightness, [_lbItemName.Object.Name]);
        _lbItemName.Color = Color.White with { A = setGrayScale ? 0.7f : 1 }; // also what was taken can be read
    }

    /// <summary>
    /// Reads the count from ResourceInfo, which must therefore be set before the call.
    /// </summary>
    void ShowItem(AllResourceType type, int id)
    {
        ShowPicture(ItemAtlas, type, id, isItem: true);
        _lbItemName.Text = GetTypeName(type, id, ResourceInfo.count);
    }

    void ShowPicture(Atlas? atlas, AllResourceType type, int id, bool isItem)
    {
        var icon = GetIconName(type, id, out var background);
        _spIcon?.Atlas = atlas;
        SetIcon(icon ?? "", null);
        _spItemBackground.SpriteName = background;
        // At most one frame is visible: without an icon name the picture and both frames are
        // hidden.
        _spIcon?.Object.SetActive(!string.IsNullOrEmpty(icon));
        _goRound.SetActive(!string.IsNullOrEmpty(icon) && !isItem);
        _goRectangle.SetActive(!string.IsNullOrEmpty(icon) && isItem);
    }

    void HidePicture()
    {
        _spIcon?.Object.SetActive(false);
        _goRound.SetActive(false);
        _goRectangle.SetActive(false);
    }
}

/// <summary>A reward that also tells when the bag was full and it lies in the mailbox.</summary>
public class RewardItemButton : MailItemButton
{
    public Sprite spMail = null!;
    public HelperLabelWithIcon lbNameWithMailIcon = null!;

    /// <summary>
    /// The base call comes first because the item, its type and the label's text are all read
    /// afterwards.
    /// </summary>
    public override void UpdateGeneralInfo(object info)
    {
        base.UpdateGeneralInfo(info);
        spMail.Object.SetActive(false);
        if (ResourceInfo.resourceType != AllResourceType.PartsItem || ItemInfo is not { idx: > 0 } item)
            return;
        // Looking also consumes: with 7, 7, 9 in the list, a row for item 7 removes both sevens
        // and shows the mark, and the next row filled for item 7 finds none and shows no mark.
        var inMailbox = NetReciveItem.ItemsInMailbox.RemoveAll(id => id == item.idx); // a line stands for all of a kind
        if (inMailbox == 0)
            return;
        spMail.Object.SetActive(true);
        lbNameWithMailIcon.Setup(_lbItemName.Text, spMail.SpriteName);
    }
}
