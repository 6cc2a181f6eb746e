/*
 * Rows of the item tables, with the sprite names that show how rare a thing is. Items share one
 * base, and equipment extends the normal item with its grade. GetItemRarityBackgroundName first
 * looks up the grade in Tables by kind and id, then hands it to the static name builders. The
 * other classes are plain rows without logic.
 */
namespace Tamberlow.Data;

public abstract class VoGdItemBase
{
    public int idx;
    [Text] public string Name = "";
    [Sprite] public string ImageName = "";
    /// <summary>1 normal item, 2 equipment, 3 treasure box.</summary>
    public int Price, EItemTypeID;
    [Text] public string ItemDesc = "";
    public int IsReiteration;

    /// <summary>
    /// Takes a grade counted from 0 and names a frame counted from 1: grade 0 gives
    /// Frame_itemBG_01, grade 6 gives Frame_itemBG_07.
    /// </summary>
    public static string GetItemRarityBackgroundNameInternal(int idx) => $"Frame_itemBG_{idx + 1:D2}";
    /// <summary>
    /// Levels below 5 share frame 02; from there the frame moves on with the level, so 5 gives 03
    /// and 6 gives 04. The number is final, without the 1 that is added to grades.
    /// </summary>
    public static string GetGemRarityBackgroundName(int gemLevel) => $"Frame_itemBG_{(gemLevel < 5 ? 2 : gemLevel - 2):D2}";
    public static string GetItemRarityFrameBackgroundName(int idx) => $"panel_Equipment_base{idx + 1:D2}";

    /// <summary>
    /// An id that its table lacks causes no error here: a gem then counts as level 0, a box or
    /// equipment as grade 1. These fallbacks end at Frame_itemBG_02, as does any other kind.
    /// </summary>
    public static string GetItemRarityBackgroundName(int itemType, int itemID) => itemType switch
    {
        14 => GetGemRarityBackgroundName(Tables.GetJewelry(itemID)?.Level ?? 0),
        3 => GetItemRarityBackgroundNameInternal(Tables.GetTreasureBoxItemIData(itemID)?.BoxGrade ?? 1),
        2 => GetItemRarityBackgroundNameInternal(Tables.GetPartItemData(itemID)?.EGradeID ?? 1),
        _ => GetItemRarityBackgroundNameInternal(1),
    };

    public string GetItemRarityBackgroundName() => GetItemRarityBackgroundName(EItemTypeID, idx);
}

public class VoGdNormalItem : VoGdItemBase
{
    /// <summary>1: a piece; so many of them make the item named here.</summary>
    public int IsComposition;
    public int CompositionCount, CompositionEItemTypeID;
    [ItemOf("CompositionEItemTypeID")] public int CompositionEItemID;
}

/// <summary>Equipment, with a main and a sub stat.</summary>
public sealed class VoGdPartsItem : VoGdNormalItem
{
    public int IsReinforcement;
    [RowOf("epartstype.csv")] public int EPartsTypeID;
    /// <summary>0 to 6.</summary>
    public int EGradeID;
    public int WearLevel;
    [RowOf("eitemstattype.csv")] public int MainEItemStatTypeID;
    public int MainDefaultStat, MainInitialStat;
    [RowOf("eitemstattype.csv")] public int SubEItemStatTypeID;
    public int SubDefaultStat, SubInitialStat;
    [RowOf("esetitem.csv")] public int ESetItemID;

    public string GetItemRarityFrameBackgroundName() => GetItemRarityFrameBackgroundName(EGradeID);
    public string GetItemRarityIconName() => $"icon_UnitTier_{EGradeID + 1:D2}";
}

/// <summary>A kind of equipment, with what reinforcing it costs at each grade.</summary>
public sealed class VoGdPartsType
{
    public int idx;
    [Text] public string Name = "";
    public int EItemTypeID;
    /// <summary>
    /// Seven places, to match the grades 0 to 6.
    /// </summary>
    [Column("EGradeID{0}")] public int[] _listgrade = new int[7];
}

public sealed class VoGdItemStatType
{
    public int idx;
    [Text] public string Name = "";
}

public sealed class VoGdReinforcement
{
    public int idx, Level, PNValue;
}

/// <summary>What a grade of equipment opens; the row's place is the grade.</summary>
public sealed class VoGdItemGrade
{
    public int idx;
    [Text] public string Name = "";
    public int OpenJewelrySlot, AddAbilityCount, GrowthBaseLevel;
    public float GrowthDecreaseRate;
}

public sealed class VoGdItemAddAbilityType
{
    public int idx;
    [Text] public string Name = "";
}
