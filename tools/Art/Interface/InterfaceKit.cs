/*
 * Fills the pack from the storehouse, then paints glows, stationery, frames and icons into one
 * merged atlas and adds two more atlas names that only point to it.
 */
using Tamberlow.Art.Interface.Items;

namespace Tamberlow.Art.Interface;

/// <summary>Everything that frames the game: panels, buttons, icons and emblems.</summary>
public static class InterfaceKit
{
    public static void Build(Pack pack)
    {
        Storehouse.Fill(pack);
        // AsOrdered keeps the icons in table order although they are painted in parallel.
        pack.AddInterfaceAtlas("atlas/UI/Atlas_Merged",
        [
            .. Glows.Paint(),
            .. Stationery.Paint(),
            .. Frames.Table.Select(frame => frame.Paint()),
            .. Icon.Table().AsParallel().AsOrdered().Select(icon => icon.Paint()),
        ]);
        foreach (var name in new[] { "Atlas_MainUIReference", "Atlas_ShopProduct" })
            pack.AddJson($"atlas/UI/{name}.atlas", new { replacement = "atlas/UI/Atlas_Merged" });
    }
}
