using Tamberlow.Core;
using Tamberlow.Engine;

namespace Tamberlow.Shot;

/// <summary>Puts templates on a screen and takes their picture.</summary>
static class Photographer
{
    const float FrameTime = 1 / 60f;

    static readonly Dictionary<string, Enums.LanguageType> Languages = new()
    {
        ["en"] = Enums.LanguageType.English, ["ja"] = Enums.LanguageType.Japanese, ["th"] = Enums.LanguageType.Thai,
        ["zh-Hans"] = Enums.LanguageType.Chinese_Simple, ["zh-Hant"] = Enums.LanguageType.Chinese_Traditional,
    };

    public static int Run(Arguments arguments)
    {
        using var screen = VirtualScreen.StartIfNeeded();
        if (!GameWindow.Open("Tamberlow", hidden: true))
            return 1;
        var faults = 0;
        Log.Written += (level, _) => faults += level == LogLevel.Error ? 1 : 0;
        Assets.Open(Content.Packs);
        L10N.Use(Languages.GetValueOrDefault(arguments.Language, Enums.LanguageType.English));
        TemplateLibrary.Main = Content.Templates;
        Samples.Prepare();
        Screen.Resize(arguments.Width, arguments.Height);
        var names = Content.Find(arguments.Name);
        if (names.Length == 0)
            Log.Error($"There is no template or folder {arguments.Name}.");
        else
            Show(names);
        Wait(arguments.After);
        Snapshot.Save(arguments.Output);
        GameWindow.Close();
        return faults == 0 ? 0 : 1;
    }

    static void Show(string[] names)
    {
        new SceneObject("Camera").Add<Camera>();
        var root = new SceneObject("Screen");
        root.Add<ScreenRoot>();
        if (names.Length == 1)
            TemplateLibrary.Main.Find(names[0])?.Instantiate(root);
        else
            Sheet.Fill(root, names);
        L10N.SetLang(root, keepTextIfNotFound: true);
    }

    /// <summary>Lets time pass and every picture arrive.</summary>
    static void Wait(float seconds)
    {
        for (var time = 0f; time < seconds || Snapshot.IsIncomplete; time += FrameTime)
        {
            Loop.Advance(FrameTime);
            Snapshot.Prepare();
        }
    }
}
