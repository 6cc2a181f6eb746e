/*
 * Turns the numbers of items and resources into names, grade colours and tooltips in the player's
 * language. GetResourceDesc is the centre: it tells item ids from resource types, takes names and
 * descriptions as text keys from the Tables or from the Resources table, translates them through
 * L10N and lets Describe join them with the count. Item names go through GetItemNameFormat
 * instead, which wraps them in a colour tag. Counts are read from User at each call, so a text is
 * right only for the moment when it was made.
 */
using static Tamberlow.Core.Enums.AllResourceType;

namespace Tamberlow.Core;

// What items and resources are called, and how much of them the player has.
public static partial class CommonUtil
{
    /// <summary>
    /// Item ids start where the resource types end, so one number can stand for either. The upper
    /// bound is exclusive: 1999 is the last number read as an item.
    /// </summary>
    const int FirstItemId = (int)RESOURCE_SIZE, ItemIdsEnd = 2000;

    /// <summary>
    /// Name and Description are text keys, not texts, and are translated at each call, so a change
    /// of language needs no rebuilding here. Count is a function because the table is built only
    /// once, while the amounts change. A null Count makes the tooltip leave the amount out. A type
    /// without an entry gets an empty tooltip.
    /// </summary>
    static readonly Dictionary<AllResourceType, (string Name, string Description, Func<int>? Count)> Resources = new()
    {
        [Food] = ("ITEMTYPE_NAME4", "", () => Player.GetFood()),
        [Coin] = ("ITEMTYPE_NAME5", "", () => Player.GetCoin()),
        [Exploit] = ("ITEMTYPE_NAME6", "", () => Player.GetExploit()),
        [Fame] = ("ITEMTYPE_NAME7", "ITEMTYPE_DESC_FAME", () => Player.GetFame()),
        [Point] = ("ITEMTYPE_NAME8", "", () => Player.GetPoint()),
        [MilitaryCommand] = ("ITEMTYPE_NAME9", "ITEMTYPE_DESC_BATTLECOMMAND", () => Player.GetMilitaryCommand()),
        [AwakenA] = ("ITEMTYPE_NAME10", "ITEMTYPE_DESC_ASCENSION", () => Player.GetAwakeningCount_A()),
        [AwakenB] = ("ITEMTYPE_NAME11", "ITEMTYPE_DESC_ASCENSION", () => Player.GetAwakeningCount_B()),
        [AwakenC] = ("ITEMTYPE_NAME12", "ITEMTYPE_DESC_ASCENSION", () => Player.GetAwakeningCount_C()),
        [KorvantPoint] = ("UI_PORTWAR_BUFF_KORVANTFUND", "ITEMTYPE_DESC_KORVANTFUND", () => User.Guild.GetFund()),
        [Jewerly] = ("UI_MENU_GEM", "ITEMTYPE_DESC_TAXGEM", null),
        [Cart] = ("ITEMTYPE_NAME16", "COLONYITEM_5_DESC", null),
        [Medal] = ("ITEMTYPE_NAME17", "ITEMTYPE_DESC_MEDAL", null),
        [Trumpet] = ("ITEMTYPE_NAME18", "COLONYITEM_4_DESC", null),
        [ExplosiveA] = ("ITEMTYPE_NAME19", "COLONYITEM_1_DESC", null),
        [ExplosiveB] = ("ITEMTYPE_NAME20", "COLONYITEM_2_DESC", null),
        [ExplosiveC] = ("ITEMTYPE_NAME21", "COLONYITEM_3_DESC", null),
        [ColPoint] = ("ITEMTYPE_NAME26", "ITEMTYPE_DESC_ARENA", null),
        [NFTPoint] = ("UI_RESOURCE_P2EPOINT", "ITEMTYPE_DESC_P2EPOINT", () => Player.p2ePoint),
        [PassPoint] = ("UI_BATTLEPASS_PASSPOINT", "ITEMTYPE_DESC_PASSEXP", null),
        [Soldier] = ("ITEMTYPE_NAME3", "", () => Player.GetSoldierCount()),
        [EXP] = ("UI_HERO_EXP", "ITEMTYPE_DESC_HEROEXP", null),
        [PublicOpinion] = ("lb_loyaltyLabel", "ITEMTYPE_DESC_PUBLICOPINION", () => Player.GetCityLoyalty()),
    };

    public static readonly BuildingIdx[] Houses =
    [
        BuildingIdx.House1, BuildingIdx.House2, BuildingIdx.House3, BuildingIdx.House4, BuildingIdx.House5,
        BuildingIdx.House6, BuildingIdx.House7, BuildingIdx.House8, BuildingIdx.House9, BuildingIdx.House10,
    ];

    /// <summary>
    /// Read anew at each use, so the functions in Resources follow User.Player if it is replaced.
    /// </summary>
    static DaoUdPlayer Player => User.Player;

    public static VoGdItemBase? GetItemData(int resourceType, int resourceID) =>
        Tables.GetItemData(resourceType, resourceID);

    /// <summary>The key of an item's name.</summary>
    public static string? GetItemName(int resourceType, int resourceID) => GetItemData(resourceType, resourceID)?.Name;

    /// <summary>The tag that colours a text as items of this grade.</summary>
    public static string GetItemGradeColer(int idx) => idx switch
    {
        0 => "[FFFFFF]",
        >= 1 and <= 5 => ColorTemplateConfig.Instance.GetHexColor($"Item_Grade{idx}"),
        _ => "",
    };

    /// <summary>An item's name in the colour of its grade with its level, or with the number of pieces that make it whole.</summary>
    public static string GetItemNameFormat(VoGdPartsItem gdItem, VoUdItem? udItem)
    {
        // The colour tag opens here and each return below has to close it with "[-]". A level
        // stands inside the colour, a number of pieces behind it.
        var name = GetItemGradeColer(gdItem.EGradeID) + L10N.GetLang(gdItem.Name);
        if (udItem is null)
            return $"{name}[-]";
        // Asked before the level, so an item made of pieces shows their number whatever its level
        // is: with a CompositionCount of 30 the name ends in "[-] x 30".
        if (gdItem.IsComposition == 1)
            return $"{name}[-] x {gdItem.CompositionCount}";
        return udItem.Level < 1 ? $"{name}[-]" : $"{name} + {udItem.Level}[-]";
    }

    /// <summary>
    /// The tooltip of a resource: its name, what it is for and how much the player has. Numbers beyond the resources are
    /// items by their ids.
    /// </summary>
    public static string GetResourceDesc(int typeID, int itemID)
    {
        // Must come before the cast below, since these numbers are ids of items and itemID plays
        // no part for them. An id that the tables don't know gives an empty text.
        if (typeID is >= FirstItemId and < ItemIdsEnd)
            return Tables.GetNormalItemData(typeID) is not { } item ? "" : ConvTagMsg(
                L10N.GetLang("UI_RESOURCE_REMAIN"), L10N.GetLang(item.Name), L10N.GetLang(item.ItemDesc),
                ConvNumToStr(User.Item.GetCount(typeID)));
        // An itemID of -1 means the type as a whole. Jewerly with -1 therefore passes its own case
        // and gets the general entry from Resources, while NormalItem and BoxItem have none there
        // and end as an empty text. A missing Count becomes -1, which Describe leaves out; a count
        // of 0 is still shown.
        return ((AllResourceType)typeID, itemID) switch
        {
            (NormalItem, not -1) => L10N.GetLang(Tables.GetNormalItemData(itemID)?.ItemDesc),
            (BoxItem, not -1) => L10N.GetLang(Tables.GetTreasureBoxItemIData(itemID)?.ItemDesc),
            (Jewerly, not -1) => Tables.GetJewelry(itemID) is not { } jewel ? ""
                : Describe(jewel.GetNameWithLevel(), jewel.GetRewardGemString(), User.Item.Jewelry.GetJewelryCount(itemID)),
            var (type, _) => Resources.TryGetValue(type, out var resource)
                ? Describe(L10N.GetLang(resource.Name), L10N.GetLang(resource.Description), resource.Count?.Invoke() ?? -1)
                : "",
        };
    }

    /// <summary>
    /// Adds up the levels of the buildings in Houses; a house that is not listed there does not
    /// count.
    /// </summary>
    public static int GetTotalHouseLevel() => Houses.Sum(User.Building.GetBuildingLevel);

    /// <summary>"Gold: 5", with the colon of the player's language.</summary>
    public static string WithColon(string name, object value) => ConvTagMsg(L10N.GetLang("UI_RESOURCE_REMAIN_NODESC"), name, value);

    /// <summary>A count of -1 is left out.</summary>
    static string Describe(string name, string description, int count) => (description.Length > 0, count) switch
    {
        (false, -1) => name,
        (true, -1) => $"{name} : {description}",
        (false, _) => WithColon(name, ConvNumToStrOnlyComma(count)),
        (true, _) => ConvTagMsg(L10N.GetLang("UI_RESOURCE_REMAIN"), name, description, ConvNumToStrOnlyComma(count)),
    };
}
