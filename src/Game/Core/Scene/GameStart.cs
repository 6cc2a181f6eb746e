namespace Tamberlow.Core;

/// <summary>The way from the start of the program to its first picture.</summary>
public static class GameStart
{
    const string FirstScene = "Login", Title = "atlas/MapObject/title";

    /// <summary>Whether the title's landscape shows; what stands before it may still be on its way.</summary>
    public static bool HasPicture => Engine.Scene.Name == FirstScene && Assets.Load<Picture>(Title) is { IsReady: true };

    /// <summary>
    /// Opens the window; meanwhile the server starts and what the first picture needs is read. False, with a line in the log,
    /// when either is impossible.
    /// </summary>
    /// <param name="hidden">For tools that only look at the picture.</param>
    public static bool Open(bool hidden = false)
    {
        LocalServer.Join(static _ => { });
        CredentialStore.Open(static _ => { }); // a key ring may ask its owner first
        var content = Task.Run(ReadContent);
        var need = GameWindow.Open("Tamberlow", hidden);
        if (!content.GetAwaiter().GetResult()) // no text of the game's own could say it
        {
            Loop.Advance(0); // what was found damaged is put aside, to be made anew
            return Refuse("Some of the game's own files are missing or damaged. Start the game again. If that does not mend them, install it anew.");
        }
        if (need is not null)
            return Refuse(L10N.GetLang(need == WindowNeed.Screen ? "ERROR_NO_SCREEN" : "ERROR_OLD_GRAPHICS"));
        Engine.Scene.Load(FirstScene);
        if (hidden)
            return true;
        GameWindow.RestoreFullScreen();
        Rehearsal.Begin();
        return true;
    }

    static bool ReadContent()
    {
        var hasPacks = PackStore.Open();
        _ = Assets.Load<Picture>(Title)?.IsReady;
        L10N.ReloadLang();
        return hasPacks && L10N.GetLang("ERROR_CONTENT_DAMAGED").Length > 0
            && TemplateLibrary.Main.Find($"Scenes/{FirstScene}") is not null && LanguageFontConfig.Instance.NormalFont is not null;
    }

    static bool Refuse(string trouble)
    {
        SystemMessage.Show("Tamberlow", trouble);
        return false;
    }
}
