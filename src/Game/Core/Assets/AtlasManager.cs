namespace Tamberlow.Core;

/// <summary>Small computers draw from pictures of half the size.</summary>
public static class AtlasManager
{
    const string Small = "_LowEnd", Large = "_HighEnd", Extension = ".atlas";

    /// <summary>Judges the computer; once there is a window, its graphics card is known.</summary>
    public static void init() =>
        Config.isLowEndDevice = IsLowEnd(Device.LargestTexture, Device.GraphicsMegabytes, Device.MemoryMegabytes);

    public static bool IsLowEnd(int largestTexture, int graphicsMegabytes, int memoryMegabytes) =>
        largestTexture < 8192 || graphicsMegabytes < 900 || memoryMegabytes < 2048;

    public static void SetAtlasBasedOnDevice()
    {
        init();
        foreach (var small in PackStore.Files.Where(file => file.EndsWith(Small + Extension, StringComparison.Ordinal)))
        {
            var path = small[..^(Small + Extension).Length];
            Assets.Load<Atlas>(path)?.Replacement = Assets.Load<Atlas>(path + (Config.isLowEndDevice ? Small : Large));
        }
    }
}
