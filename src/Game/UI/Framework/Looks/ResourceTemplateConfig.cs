namespace Tamberlow.UI;

/// <summary>How a resource or a single item is shown: its icon, its name and the shape of its frame.</summary>
public sealed class ResourceTemplate
{
    /// <summary>A value of <see cref="AllResourceType"/>, or an item's id.</summary>
    public int ResourceTypeID = -1;
    public bool bItemResource;
    public string IconSprite_Name = "", L10N_String = "";

    public string GetFrame(bool big) => ResourceTemplateConfig.GetFrame(bItemResource, big);
}

public sealed class ResourceFrameDef
{
    public ResourceFrameType Type;
    public string FrameSpriteName = "";
}

/// <summary>The looks of everything that can be paid, won or held.</summary>
public sealed class ResourceTemplateConfig : SingletonScriptableObject<ResourceTemplateConfig>
{
    public ResourceFrameDef[] FrameDefs = [];
    public ResourceTemplate[] Configs = [];

    /// <summary>Resources sit in circles, items in squares.</summary>
    public static string GetFrame(bool isItem, bool big)
    {
        var type = (ResourceFrameType)((big ? 2 : 0) + (isItem ? 1 : 0));
        return Array.Find(Instance.FrameDefs, frame => frame.Type == type)?.FrameSpriteName ?? "";
    }

    /// <summary>The item id takes no part: all items of a type look the same here. A price may be an item's id instead of a type.</summary>
    public ResourceTemplate? Get(int resourceTypeId, int itemId = -1) =>
        Array.Find(Configs, template => template.ResourceTypeID == resourceTypeId)
        ?? (Tables.GetNormalItemData(resourceTypeId) is { } item
            ? new() { ResourceTypeID = item.idx, bItemResource = true, IconSprite_Name = item.ImageName, L10N_String = item.Name }
            : null);

    public ResourceTemplate? Get(AllResourceType type, int itemId = -1) => Get((int)type, itemId);
}
