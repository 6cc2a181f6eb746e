using System.Diagnostics;
using Tamberlow.Engine;

namespace Tamberlow.Benchmarks.Figures;

/// <summary>The way from the start of the process to the first picture that shows all it should.</summary>
sealed class FirstPicture : IFigure
{
    public void Measure()
    {
        Stage.Open();
        Scene.Load("Login");
        do
            Stage.Frame();
        while (Scene.Name != "Login" || Snapshot.IsIncomplete);
        Stage.Frame();
        Figure.Print("first_picture_s", (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds);
    }
}
