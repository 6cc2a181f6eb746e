using System.Numerics;
using Tamberlow.Core;
using Tamberlow.Engine;
using static Tamberlow.Core.Enums;

namespace Tamberlow.Shot;

/// <summary>Puts templates on a screen and takes their picture.</summary>
static class Photographer
{
    const float FrameTime = 1 / 60f;

    /// <summary>Neither dark nor light texts vanish on it.</summary>
    static readonly Color Ground = new(0.5f, 0.45f, 0.4f);

    static readonly Dictionary<string, LanguageType> Languages = new()
    {
        ["en"] = LanguageType.English,
        ["ja"] = LanguageType.Japanese,
        ["th"] = LanguageType.Thai,
        ["zh-Hans"] = LanguageType.Chinese_Simple,
        ["zh-Hant"] = LanguageType.Chinese_Traditional,
    };

    /// <summary>0 when the picture was made and nothing in it was reported as a fault.</summary>
    public static int Run(Arguments arguments)
    {
        using var screen = VirtualScreen.StartIfNeeded();
        if (!GameWindow.Open("Tamberlow", hidden: true))
            return 1;
        var faults = 0;
        Log.Written += (level, _) => faults += level == LogLevel.Error ? 1 : 0;
        DataFolder.Path = Directory.CreateTempSubdirectory("tamberlow-shot-").FullName;
        if (!Assets.Open(Content.Packs))
            Log.Error("Pictures and fonts are missing. \"dotnet run --project tools/Packer\" makes them.");
        TemplateLibrary.Main = Content.Templates;
        L10N.Use(Languages.GetValueOrDefault(arguments.Language, LanguageType.English));
        Samples.Prepare();
        Screen.Resize(arguments.Width, arguments.Height);
        if (Content.Find(arguments.Name) is { Length: > 0 } names)
            Take(names, arguments);
        else
            Log.Error($"There is no template or folder {arguments.Name}.");
        GameWindow.Close();
        Directory.Delete(DataFolder.Path, recursive: true);
        return faults == 0 ? 0 : 1;
    }

    static void Take(string[] names, Arguments arguments)
    {
        new SceneObject("Camera").Add<Camera>().Background = Ground;
        var root = new SceneObject("Screen");
        root.Add<ScreenRoot>();
        if (names.Length == 1)
        {
            Show(names[0], root);
            Wait(arguments.After);
            Snapshot.Save(arguments.Output);
            return;
        }
        var sheet = new Sheet(names);
        sheet.Begin(root);
        for (var i = 0; i < names.Length; i++)
        {
            var shown = Show(names[i], root);
            Wait(arguments.After);
            using var picture = Snapshot.Take();
            sheet.Add(i, picture, shown is null ? default : Around(shown, root));
            shown?.DestroyNow();
        }
        sheet.Save(arguments.Output);
    }

    /// <summary>
    /// Labels named by a key get its text; those that only the running game fills show what they are called, unless the
    /// template is played. What waits hidden for its call is shown.
    /// </summary>
    static SceneObject? Show(string name, SceneObject root)
    {
        var shown = TemplateLibrary.Main.Find(name)?.Instantiate(root);
        if (shown is null)
            return null;
        shown.SetActive(true);
        L10N.SetLang(shown, keepTextIfNotFound: true);
        if (shown.Get<Play>() is not null)
            return shown;
        foreach (var label in shown.GetAllBelow<Label>(includeInactive: true))
            if (label.Text.Length == 0)
                label.Text = label.Object.Name;
        return shown;
    }

    /// <summary>The part of the picture that a template takes up, in pixels.</summary>
    static Rect Around(SceneObject shown, SceneObject root)
    {
        if (WidgetArea.Around(shown, root) is not { } area || Camera.Main is not { } camera)
            return default;
        var low = Vector2.Max(default, camera.ToScreen(root.ToWorld(new Vector3(area.X, area.Y, 0))));
        var high = Vector2.Min(new Vector2(Screen.Width, Screen.Height), camera.ToScreen(root.ToWorld(new Vector3(area.X + area.Width, area.Y + area.Height, 0))));
        return new Rect(low.X, low.Y, high.X - low.X, high.Y - low.Y);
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
