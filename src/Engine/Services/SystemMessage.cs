using SDL;

namespace Tamberlow.Engine;

/// <summary>What the game cannot say in its window, because it has none.</summary>
public static unsafe class SystemMessage
{
    /// <summary>Tells it in the terminal, and in the desktop's own message box to whoever sees no terminal. The game waits until he has read it.</summary>
    public static void Show(string title, string text)
    {
        Log.Error(text);
        SDL3.SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text, null);
    }
}
