namespace Tamberlow.Art.Interface;

/// <summary>Everything that frames the game: panels, buttons, icons and emblems.</summary>
public static class InterfaceKit
{
    public static void Build(Pack pack)
    {
        Sprite[] sprites =
        [
            .. Glows.Paint(),
            .. Frames.Table.Select(frame => frame.Paint()),
            .. Icon.Table().AsParallel().AsOrdered().Select(icon => icon.Paint()),
        ];
        pack.AddInterfaceAtlas("atlas/UI/Atlas_item", [.. sprites.Where(IsItem)]);
        pack.AddInterfaceAtlas("atlas/UI/Atlas_Merged", [.. sprites.Where(sprite => !IsItem(sprite))]);
        foreach (var name in new[] { "Atlas_MainUIReference", "Atlas_ShopProduct" })
            pack.AddJson($"atlas/UI/{name}.atlas", new { replacement = "atlas/UI/Atlas_Merged" });
    }

    static bool IsItem(Sprite sprite) => sprite.Name.StartsWith("Item_", StringComparison.Ordinal);
}
