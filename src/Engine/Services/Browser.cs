using System.Diagnostics;

namespace Tamberlow.Engine;

public static class Browser
{
    /// <summary>Opens a web page in the system's browser; any other kind of address is refused.</summary>
    public static bool Open(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme != Uri.UriSchemeHttps)
        {
            Log.Warning($"Not a web page that can be opened: {address}");
            return false;
        }
        return OperatingSystem.IsWindows()
            ? SystemProgram.Start(new ProcessStartInfo(uri.AbsoluteUri) { UseShellExecute = true })
            : SystemProgram.Start(OperatingSystem.IsMacOS() ? "open" : "xdg-open", uri.AbsoluteUri);
    }
}
