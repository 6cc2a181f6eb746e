namespace Tamberlow.Core;

/// <summary>Small computers draw from pictures of half the size.</summary>
public static class AtlasManager
{
    static readonly string[] Atlases = ["atlas/UI/Atlas_Merged", "atlas/UI/Atlas_item", "atlas/City", "atlas/Map", "atlas/Battle"];

    /// <summary>Judges the computer; once there is a window, its graphics card is known.</summary>
    public static void init() =>
        Config.isLowEndDevice = IsLowEnd(Device.LargestTexture, Device.GraphicsMegabytes, Device.MemoryMegabytes);

    public static bool IsLowEnd(int largestTexture, int graphicsMegabytes, int memoryMegabytes) =>
        largestTexture < 8192 || graphicsMegabytes < 900 || memoryMegabytes < 2048;

    public static void SetAtlasBasedOnDevice()
    {
        init();
        foreach (var path in Atlases)
            if (Assets.Load<Atlas>(path) is { } atlas)
                atlas.Replacement = Assets.Load<Atlas>(path + (Config.isLowEndDevice ? "_LowEnd" : "_HighEnd"));
            else
                Log.Warning($"There is no atlas {path}.");
    }
}
