using System.Globalization;

namespace Tamberlow.UI;

/// <summary>Tells how likely each part of a box's content is. Within a part, all things are equally likely.</summary>
public static class BoxChances
{
    /// <summary>A line for each part, or nothing for a package, whose content is certain.</summary>
    public static string Tell(VoGdTreasureBoxItem box, int cityLevel)
    {
        var parts = box.GroupId.Zip(box.GroupRate, (id, rate) => (Things: Tables._item.GetItemGroupByIndex(id), Rate: rate))
            .Where(part => part.Things is { Count: > 0 }).ToList();
        return parts.TrueForAll(part => part is { Rate: >= 1, Things.Count: 1 } && part.Things[0].MinCount == part.Things[0].MaxCount)
            ? ""
            : string.Join('\n',
                parts.Select(part => string.Create(CultureInfo.InvariantCulture, $"{part.Rate * 100:0.#}%  {NameOf(part.Things!, cityLevel)}")));
    }

    static string NameOf(List<VoGdTreasureBoxItemGroup> things, int cityLevel) => (AllResourceType)things[0].RewardType switch
    {
        AllResourceType.PartsItem => CommonUtil.WriteForm(
            "UI_RESOURCE_REMAIN_NODESC", "{1}: {2}", $"{L10N.GetLang("UI_GENERAL_TEXT_EQIUPMENT")}{LevelOf(things, cityLevel)}", GradesOf(things)),
        AllResourceType.Jewerly => L10N.GetLang("UI_MENU_GEM"),
        AllResourceType.NormalItem or AllResourceType.BoxItem when things.Count > 1 => L10N.GetLang("UI_BAG_GOODS"),
        var kind and (AllResourceType.NormalItem or AllResourceType.BoxItem) => L10N.GetLang(Tables.GetItemData((int)kind, things[0].RewardID)?.Name),
        var kind => $"{AmountOf(things[0])} {L10N.GetLang(ResourceTemplateConfig.Instance.Get(kind)?.L10N_String)}",
    };

    static string AmountOf(VoGdTreasureBoxItemGroup thing) => $"{CommonUtil.ConvNumToStr(thing.MinCount)} – {CommonUtil.ConvNumToStr(thing.MaxCount)}";

    /// <summary>From which level of the city on it can be worn, for whoever has to wait for that.</summary>
    static string LevelOf(List<VoGdTreasureBoxItemGroup> things, int cityLevel)
    {
        var level = things.Min(thing => Tables.GetPartItemData(thing.RewardID)?.WearLevel ?? 0);
        return level > cityLevel ? $" LV.{level}" : "";
    }

    static string GradesOf(List<VoGdTreasureBoxItemGroup> things) => CommonUtil.WriteList(
        things.Select(thing => Tables.GetPartItemData(thing.RewardID)?.EGradeID ?? 0).Distinct()
            .Order().Select(grade => L10N.GetLang($"ITEMGRADE_{grade + 1}_NAME")));
}
