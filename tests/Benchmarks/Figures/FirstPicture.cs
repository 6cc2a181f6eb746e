using System.Diagnostics;
using Tamberlow.Core;
using Tamberlow.Engine;

namespace Tamberlow.Benchmarks.Figures;

/// <summary>The program's way from the start of its process to the first picture with all that belongs in it.</summary>
sealed class FirstPicture : IFigure
{
    public void Measure()
    {
        Assets.Open(App.FindFolder("packs")!);
        L10N.Use(Enums.LanguageType.English);
        Assets.Prepare("atlas/MapObject/title", "atlas/UI/Atlas_Merged");
        GameWindow.Open("Tamberlow", hidden: true);
        Scene.Load("Login");
        do
            Stage.Frame();
        while (Scene.Name != "Login" || Snapshot.IsIncomplete);
        Stage.Frame();
        Figure.Print("first_picture_s", (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds);
    }
}
