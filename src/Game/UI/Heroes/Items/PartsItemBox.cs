using System.Globalization;

namespace Tamberlow.UI;

/// <summary>A thing that could be won, with its chance and what it is good for.</summary>
public sealed class PartsItemBox : Component
{
    public DragItemButton _btnItem = null!;
    public Label lbItemName = null!, lbItemDropRate = null!;

    /// <summary>Equipment tells its level and two values, anything else what it is for.</summary>
    public SceneObject goPartsItemInfo = null!, goOtherItemInfo = null!;
    public Label lb_Desc1 = null!, lb_Desc2 = null!, lb_MainStat1 = null!, lb_MainStat2 = null!, lb_SubStat1 = null!, lb_SubStat2 = null!, lb_DescOther = null!;

    public VoGdItemBase? ItemGameInfo { get; private set; }

    public bool IsComposition() => ItemGameInfo is VoGdNormalItem { IsComposition: 1 };

    /// <summary>Shows a thing, and the chance in percent where one is known.</summary>
    public void UpdateInfo(VoGdItemBase item, int kind, int? dropRate = null)
    {
        ItemGameInfo = item;
        _btnItem.UpdateInfo(item, 0);
        var part = kind == (int)AllResourceType.PartsItem ? item as VoGdPartsItem : null;
        goPartsItemInfo.SetActive(part is not null);
        goOtherItemInfo.SetActive(part is null);
        lbItemDropRate.Object.SetActive(dropRate is not null);
        lbItemDropRate.Text = $"{Math.Min(dropRate ?? 0, 100)}%";
        if (part is null)
        {
            lbItemName.Text = L10N.GetLang(item.Name);
            lb_DescOther.Text = L10N.GetLang(item.ItemDesc);
            return;
        }
        lbItemName.Text = part.EGradeID > 0 ? CommonUtil.GetItemNameFormat(part, null) : L10N.GetLang(part.Name); // white would not be seen here
        lb_Desc1.Text = L10N.GetLang("UI_GENERAL_TEXT_REQUIREMENT");
        lb_Desc2.Text = $"LV.{part.WearLevel}";
        ShowStat(lb_MainStat1, lb_MainStat2, part.MainEItemStatTypeID, part.MainInitialStat);
        ShowStat(lb_SubStat1, lb_SubStat2, part.SubEItemStatTypeID, part.SubInitialStat);
    }

    static void ShowStat(Label name, Label value, int stat, int amount)
    {
        name.Text = L10N.GetLang($"ITEM_EFFECT3_000{stat}");
        value.Text = amount.ToString("N0", CultureInfo.InvariantCulture);
    }
}
