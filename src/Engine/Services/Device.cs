using System.Globalization;
using System.Net.NetworkInformation;
using System.Runtime.InteropServices;

namespace Tamberlow.Engine;

/// <summary>What is known of the computer that the game runs on.</summary>
public static class Device
{
    const string IdFile = "device";

    /// <summary>The system's language: English 10, Japanese 22, Thai 36, simplified Chinese 40, traditional Chinese 41.</summary>
    public static int Language => CultureInfo.CurrentUICulture switch
    {
        { TwoLetterISOLanguageName: "ja" } => 22,
        { TwoLetterISOLanguageName: "th" } => 36,
        { TwoLetterISOLanguageName: "zh" } chinese => IsTraditional(chinese.Name) ? 41 : 40,
        _ => 10,
    };

    /// <summary>Belongs to this installation alone and tells nothing else.</summary>
    public static string Id
    {
        get
        {
            try
            {
                if (DataFolder.ReadText(IdFile) is { Length: 32 } known)
                    return known;
                DataFolder.Write(IdFile, NewId);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"This installation has another name next time: {error.Message}");
            }
            return NewId;
        }
    }

    static readonly string NewId = Guid.NewGuid().ToString("N");

    public static string Model => $"{RuntimeInformation.OSArchitecture} desktop";
    public static int MemoryMegabytes => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);
    public static bool IsOnline => NetworkInterface.GetIsNetworkAvailable();

    /// <summary>The graphics card as its driver names it, empty without a window.</summary>
    public static string Graphics { get; internal set; } = "";

    public static int GraphicsMegabytes { get; internal set; } = 2048;
    public static int LargestTexture { get; internal set; } = 8192;

    static bool IsTraditional(string culture) =>
        culture.Contains("Hant", StringComparison.Ordinal) || culture is "zh-TW" or "zh-HK" or "zh-MO";
}
