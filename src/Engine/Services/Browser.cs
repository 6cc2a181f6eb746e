using SDL;

namespace Tamberlow.Engine;

public static class Browser
{
    /// <summary>Opens a web page in the system's browser; any other kind of address is refused.</summary>
    public static bool Open(string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme == Uri.UriSchemeHttps && SDL3.SDL_OpenURL(uri.AbsoluteUri))
            return true;
        Log.Warning($"Not a web page that can be opened: {address}");
        return false;
    }
}
