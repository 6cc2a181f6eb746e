namespace Tamberlow.Data;

/// <summary>How the tables' rows are shown.</summary>
public static class RowPictures
{
    /// <summary>The name of a portrait's large form, or the plain name when the atlas lacks it.</summary>
    public static string FullNameOf(this Sprite sprite, string name) => sprite.Atlas?.Find($"{name}_full") is null ? name : $"{name}_full";

    /// <summary>Shows the large portrait where the sprite's atlas has one.</summary>
    public static void SetImageNameFull(this VoGdHero hero, Sprite spPortrait, string? imgName) =>
        spPortrait.SpriteName = spPortrait.FullNameOf(string.IsNullOrEmpty(imgName) ? hero.GetImageName() : imgName);

    public static void GetImageNameFull(this VoGdSoldier soldier, Sprite sprite) => sprite.SpriteName = sprite.FullNameOf(soldier.SoldierUnit);

    extension(ResourcePair pair)
    {
        /// <summary>How it is shown; an item that was received is looked up by whoever shows it.</summary>
        public ResourceTemplate? ResourceTemplate => pair.resourceType switch
        {
            AllResourceType.PartsItemReceived => null,
            AllResourceType.NormalItem or AllResourceType.PartsItem or AllResourceType.BoxItem or AllResourceType.NonEnumDefinedItemResource
                => ResourceTemplateConfig.Instance.Get(pair.ItemId),
            _ => ResourceTemplateConfig.Instance.Get(pair.resourceType),
        };
    }

    public static string GetIconName(this ResourcePair pair) => pair.resourceType switch
    {
        AllResourceType.PartsItem => Tables.GetPartItemData(pair.ItemId)?.ImageName,
        AllResourceType.BoxItem => Tables.GetTreasureBoxItemIData(pair.ItemId)?.ImageName,
        _ => pair.ResourceTemplate?.IconSprite_Name,
    } ?? "icon_timeLeft";
}
